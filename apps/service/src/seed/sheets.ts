// Pages of school work as the practised pupil filled them in, with all that a marking finds on them.
import type { PaperQuestionRow, QuestionOutcome } from '#api/examPapersApi.ts'
import type { StudentProfile } from '#api/studentsApi.ts'
import { JUNIOR_SHEETS } from './juniorSheets.ts'
import { PRIMARY_SHEETS } from './primarySheets.ts'
import { SENIOR_SHEETS } from './seniorSheets.ts'
import { numbered, right, sheet } from './sheetQuestions.ts'

export interface Slip {
  cause: string
  reason: string
  /** The missing knowledge and the rule that supplies it; none where the pupil only slipped. */
  gap?: [point: string, rule: string]
  steps: string[]
  advice: string
}

export interface SheetQuestion {
  no: string
  /** The knowledge point, without `node-`; where there is none the requirement, by its name. */
  point: string
  /** Stored papers know their questions by it: once families have it, it stays as it is. */
  stem: string
  /** What stands on the page, and what should. */
  written: string
  key: string
  outcome: QuestionOutcome
  score: [earned: number, full: number]
  slip?: Slip
  /** The first marking went wrong, and a second look finds the answer right. */
  isRightAfterAll?: boolean
  /** The passage that the stem lacks until it is fetched from the page. */
  material?: string
  /** SVG markup of 300 by 200, beside the answer. */
  figure?: string
  more?: Partial<PaperQuestionRow>
}

export interface Sheet {
  subject: string
  heading: string
  questions: SheetQuestion[]
  stage: 'primary' | 'junior' | 'senior'
  /** The first and the last school year, where it isn't for the whole stage. */
  years?: [number, number]
}

const TRIANGLE =
  '<path d="M150 20 93 176H207ZM93 176 183 113" fill="none" stroke="#222" stroke-width="2.5"/><g font-size="24" font-style="italic"><text x="158" y="22">A</text><text x="68" y="190">B</text><text x="214" y="190">C</text><text x="192" y="114">D</text></g>'

const GRAPH =
  '<path d="M40 10V170H280" fill="none" stroke="#222" stroke-width="2.5"/><path d="M40 170 230 50" stroke="#1c3f94" stroke-width="3"/>'

const JUNIOR = { stage: 'junior' } as const

export const SHEETS = {
  math1: {
    ...JUNIOR,
    subject: '数学',
    heading: '数学单元测试（一）',
    questions: numbered([
      right('math-absolute', '计算：|−5| − |−2| = ______。', '3', 10),
      right(
        'math-factor',
        '下列从左到右的变形，属于因式分解的是（　　）\nA. (x + 1)(x − 1) = x² − 1\nB. x² − 4 = (x + 2)(x − 2)\nC. x² + 2x + 3 = x(x + 2) + 3\nD. 2(x + y) = 2x + 2y',
        'B',
        10,
      ),
      {
        point: 'math-factor',
        stem: '分解因式：2x² − 8 = ______。',
        written: '2(x² − 4)',
        key: '2(x + 2)(x − 2)',
        outcome: 'partial',
        score: [3, 6],
        slip: {
          cause: '分解不彻底',
          reason: '公因式提对了，但括号里的 x² − 4 还能用平方差公式继续分解。',
          gap: ['提公因式之后继续用公式分解', '因式分解要进行到每个因式都不能再分解为止。'],
          steps: ['提出公因式 2，得 2(x² − 4)。', 'x² − 4 = x² − 2²，是平方差。', '所以 2x² − 8 = 2(x + 2)(x − 2)。'],
          advice: '每次分解完，把每个括号再看一遍：还是不是平方差或完全平方？',
        },
      },
      {
        point: 'math-isosceles',
        stem: '等腰三角形的两边长分别是 3 和 7，它的周长是 ______。',
        written: '13 或 17',
        key: '17',
        outcome: 'wrong',
        score: [0, 6],
        slip: {
          cause: '概念不清',
          reason: '想到了分两种情况，却没有检验三条边能不能围成三角形。',
          gap: ['分情况讨论之后检验三边关系', '三角形任意两边之和大于第三边。'],
          steps: ['腰是 3 时，3 + 3 < 7，围不成三角形。', '腰是 7 时，7 + 3 > 7，可以。', '周长是 7 + 7 + 3 = 17。'],
          advice: '求等腰三角形的边长时，每种情况都用较短两边之和与最长边比一比。',
        },
      },
      right('math-promotion', '一次函数 y = −2x + 4 的图象与 x 轴的交点坐标是 ______。', '(2, 0)', 12),
      {
        point: 'math-factor',
        stem: '分解因式：x² − 6x + 9 = ______。',
        written: '(3 − x)²',
        key: '(x − 3)²',
        outcome: 'wrong',
        score: [0, 6],
        isRightAfterAll: true,
      },
    ]),
  },
  math2: {
    ...JUNIOR,
    subject: '数学',
    heading: '数学单元测试（二）',
    questions: numbered(
      [
        right('math-isosceles', '等腰三角形的顶角是 80°，它的一个底角是多少度？', '50°', 12),
        {
          point: 'math-isosceles',
          stem: '如图，在△ABC 中，AB = AC，∠A = 40°，BD 平分∠ABC，交 AC 于点 D。求∠BDC 的度数。',
          written: '70°',
          key: '75°',
          outcome: 'wrong',
          score: [0, 8],
          figure: TRIANGLE,
          slip: {
            cause: '步骤跳跃',
            reason: '算出底角是 70° 就写了答案，角平分线这个条件没有用上。',
            steps: ['两个底角都是 (180° − 40°) ÷ 2 = 70°。', 'BD 平分∠ABC，∠ABD = 35°。', '∠BDC = ∠A + ∠ABD = 75°。'],
            advice: '写答案之前数一数：题目给的条件是不是每一个都用过了。',
          },
        },
        {
          point: 'math-extremum',
          stem: '已知二次函数 y = x² − 2x − 3，当 0 ≤ x ≤ 4 时，求 y 的最大值。',
          written: '',
          key: '5',
          outcome: 'blank',
          score: [0, 8],
          slip: {
            cause: '方法不会',
            reason: '这题空着：还不会在给定的范围里找二次函数的最值。',
            gap: ['比较两个端点离对称轴的远近', '抛物线开口向上时，离对称轴越远，函数值越大。'],
            steps: ['配方得 y = (x − 1)² − 4，对称轴是 x = 1。', '4 比 0 离对称轴更远。', 'x = 4 时 y 最大，是 5。'],
            advice: '遇到带范围的最值，先配方，再画草图标出对称轴和两个端点。',
          },
        },
        {
          point: 'math-factor',
          stem: '已知 a + b = 5，ab = 6，求 a²b + ab² 的值。',
          written: '30',
          key: '30',
          outcome: 'unknown',
          score: [0, 8],
          isRightAfterAll: true,
          more: { studentAnswer: '3?', confidence: 0.42, needsReview: true, outcomeNote: '末位数字没有读清' },
        },
        right('math-promotion', '一次函数的图象经过点 (0, 1) 和 (2, 5)，求它的表达式。', 'y = 2x + 1', 14),
      ],
      7,
    ),
  },
  physics: sheet(JUNIOR, '物理', '测量与运动', [
    right('physics-units', '给数字填上合适的单位：课桌的高度约是 75 ______。', 'cm', 5),
    {
      point: 'physics-bridge',
      stem: '一列长 200 m 的火车以 20 m/s 的速度通过长 1000 m 的大桥，全车通过需要多少秒？',
      written: '1000 ÷ 20 = 50 s',
      key: '60 s',
      outcome: 'wrong',
      score: [0, 10],
      slip: {
        cause: '条件遗漏',
        reason: '路程只算了桥长，漏掉了火车自己的长度。',
        steps: ['从车头上桥到车尾离桥，火车走了 1000 + 200 = 1200 m。', 't = 1200 ÷ 20 = 60 s。'],
        advice: '过桥、过隧道的题，先画出车头在开始和结束时的位置。',
      },
    },
    right('physics-bottle', '一块金属的质量是 54 g，体积是 20 cm³，求它的密度。', '2.7 g/cm³', 10),
    {
      point: 'physics-bridge',
      stem: '小车以 2 m/s 的速度做匀速直线运动，画出它在 0～5 s 内的路程—时间图象。',
      written: '（见图）',
      key: '过原点和点 (5 s, 10 m) 的线段，坐标轴标明物理量与单位',
      outcome: 'partial',
      score: [6, 10],
      figure: GRAPH,
      slip: {
        cause: '表达不规范',
        reason: '直线画对了，坐标轴上却没有物理量、单位和刻度。',
        steps: ['横轴标 t/s，纵轴标 s/m，写上刻度。', '描出 (0, 0) 和 (5, 10)，连成线段。'],
        advice: '画图象先标坐标轴，再描点连线。',
      },
      more: {
        questionType: 'drawing',
        outcomeBasis: 'drawing_check',
        drawingCheck: {
          attempt: 'drawn',
          elements: [
            { name: '过原点的直线', state: 'present' },
            { name: '坐标轴的物理量与单位', state: 'absent', note: '两条轴都没有标' },
          ],
        },
      },
    },
    right('physics-bridge', '汽车的速度是 72 km/h，合多少 m/s？', '20 m/s', 5),
  ]),
  english1: sheet(JUNIOR, '英语', '现在完成时', [
    right('english-borrow', 'She has lived in Hangzhou ______ 2019.\nA. for\nB. since\nC. at\nD. on', 'B', 5),
    {
      point: 'english-borrow',
      stem: 'I have ______ this book for two weeks.\nA. borrowed\nB. bought\nC. kept\nD. lent',
      written: 'A',
      key: 'C',
      outcome: 'wrong',
      score: [0, 5],
      slip: {
        cause: '语法错误',
        reason: 'borrow 是一下子就完成的动作，不能和 for two weeks 连用。',
        gap: ['和一段时间连用要选延续性动词', '现在完成时的肯定句带 for 或 since 时，动词要能延续。'],
        steps: ['for two weeks 是一段时间。', '“借了多久”要把 borrow 换成 keep。', 'keep 的过去分词是 kept，选 C。'],
        advice: '成对地记：borrow 换 keep，buy 换 have，leave 换 be away。',
      },
    },
    right('english-look', 'My sister is ill, so I have to look ______ her at home.', 'after', 5),
    {
      point: 'english-been',
      stem: "Tom isn't here. He has ______ to the library.",
      written: 'been',
      key: 'gone',
      outcome: 'wrong',
      score: [0, 5],
      slip: {
        cause: '词义混淆',
        reason: 'Tom 现在不在这里，是“去了还没回来”，不是“去过”。',
        gap: ['分清 have been to 和 have gone to', 'have been to 是去过并已回来，have gone to 是去了还没回来。'],
        steps: ["从 Tom isn't here 看出人还没回来。", '所以用 has gone to。'],
        advice: '选 been 还是 gone，先问一句：这个人现在在哪儿？',
      },
    },
    right('english-look', "If you don't know the word, look it ______ in a dictionary.", 'up', 5),
  ]),
  english2: {
    ...JUNIOR,
    subject: '英语',
    heading: '英语练习：书面表达',
    questions: numbered(
      [
        {
          point: 'english-been',
          stem: '书面表达：以 A Trip to Remember 为题写一篇不少于 50 词的短文，写明去了哪里、做了什么、有什么感受。',
          written:
            'I have been to Beijing last summer. I went there with my parents by train. We climbed the Great Wall and took many photo. Then we visited the Palace Museum and ate Beijing duck.',
          key: '',
          outcome: 'partial',
          score: [9, 15],
          slip: {
            cause: '要点遗漏',
            reason: '没有写自己的感受，词数也不够。',
            steps: ['把题目的三个要点列出来。', '每个要点至少写两句。'],
            advice: '动笔前把作文的要点编上号，写完逐个打勾。',
          },
          more: {
            questionType: 'essay',
            outcomeBasis: 'essay_rubric',
            essay: {
              band: 'band3',
              score: 9,
              maxScore: 15,
              words: 34,
              minWords: 50,
              comment: '经过写得清楚，顺序自然；补上感受，就能写够词数。',
              points: [
                { text: '去了哪里', covered: 'full', evidence: 'I went there with my parents by train.' },
                { text: '做了什么', covered: 'full', evidence: 'We climbed the Great Wall' },
                { text: '有什么感受', covered: 'missing' },
              ],
              dimensions: [
                { key: 'content', label: '内容', level: 3, comment: '缺一个要点' },
                { key: 'language', label: '语言', level: 3, comment: '时态和单复数各错一处' },
                { key: 'structure', label: '结构', level: 3, comment: '没有结尾' },
                { key: 'mechanics', label: '书写', level: 5 },
              ],
              issues: [
                {
                  quote: 'I have been to Beijing last summer',
                  problem: 'last summer 是确定的过去时间，要用一般过去时。',
                  better: 'I went to Beijing last summer.',
                },
                { quote: 'many photo', problem: 'many 后面的可数名词用复数。', better: 'many photos' },
              ],
              modelEssay:
                'Last summer I went to Beijing with my parents. On the first day we climbed the Great Wall. The steps were steep, but the view from the top was wonderful. The next day we visited the Palace Museum. I was tired but proud, and now I want to learn more about our history.',
            },
          },
        },
      ],
      6,
    ),
  },
  chinese: sheet(JUNIOR, '语文', '积累与阅读', [
    right('chinese-poem', '默写：______，长河落日圆。（王维《使至塞上》）', '大漠孤烟直', 4),
    right('chinese-works', '《藤野先生》选自鲁迅的哪一部散文集？', '《朝花夕拾》', 4),
    {
      point: 'chinese-sentence',
      stem: '修改病句：通过这次活动，使我懂得了合作的重要。',
      written: '把“懂得”改成“明白”。',
      key: '删去“通过”或“使”。',
      outcome: 'wrong',
      score: [0, 4],
      slip: {
        cause: '病因判断错误',
        reason: '这句话的毛病是缺主语，不是用词不当。',
        gap: ['找主干，看出成分残缺', '“通过……”和“使……”连用，句子就没有主语了。'],
        steps: ['先找主语：“这次活动”跟在介词后面，“我”跟在“使”后面，都不是主语。', '删去“通过”或“使”，主语就出来了。'],
        advice: '改病句先划出主语和谓语，再看用词。',
      },
    },
    {
      point: 'chinese-passage',
      stem: '文中的“藻、荇”实际上是什么？',
      written: '院子里水池中的水草。',
      key: '月光下竹子和柏树的影子。',
      outcome: 'wrong',
      score: [0, 4],
      material: '庭下如积水空明，水中藻、荇交横，盖竹柏影也。（苏轼《记承天寺夜游》）',
      slip: {
        cause: '信息遗漏',
        reason: '把比喻当成了实景，没有读到紧接着的“盖竹柏影也”。',
        steps: ['“如积水空明”是把月光比作水。', '“盖竹柏影也”点明水草原来是竹柏的影子。'],
        advice: '回答“指什么”的题，把这个词所在的整句话读完。',
      },
      more: { needsStemCompletion: true, stemGaps: ['原文段落'] },
    },
  ]),
  ...JUNIOR_SHEETS,
  ...PRIMARY_SHEETS,
  ...SENIOR_SHEETS,
} satisfies Record<string, Sheet>

export type SheetName = keyof typeof SHEETS

type Schooling = Pick<StudentProfile, 'stage' | 'grade'>

/** Students have those of senior school. */
export const isSheetFor = ({ stage, years }: Pick<Sheet, 'stage' | 'years'>, pupil: Schooling): boolean =>
  stage === (pupil.stage === 'university' ? 'senior' : pupil.stage) &&
  (!years || (years[0] <= pupil.grade && pupil.grade <= years[1]))

export const sheetsFor = (pupil: Schooling): SheetName[] =>
  (Object.keys(SHEETS) as SheetName[]).filter((name) => isSheetFor(SHEETS[name], pupil))
