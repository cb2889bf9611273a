/**
 * Holds the practice questions, written in a short form and expanded once, when the module loads,
 * into the form that is served. Each entry states its text, answer and solution; the expansion
 * adds defaults, derives further ids from the question's own id and turns the keys into key
 * points. Matching questions get their columns and their answer from one list of pairs, so these
 * cannot drift apart. What an entry states itself wins over a default.
 */
export interface KeyPoint {
  /**
   * In this bank an excerpt that stands word for word in the question's content, such as '72 km/h'
   * in the question about the train. When a stem is reworded, its keys have to follow.
   */
  text: string
  expectation: string
}

/** A question as it is served for practice. */
export interface Question {
  /**
   * Written as q-, a subject word and a topic, joined by hyphens. Other ids are cut out of it by
   * position: the second part goes into the template id, and all that follows the first two
   * characters into the knowledge point id. An id of another shape would give wrong or undefined
   * parts, and a changed id changes the derived ones too.
   */
  _id: string
  subject: string
  /**
   * Decides which further fields an entry carries. In this bank a choice has options, and a match
   * has matchPairs, matchLeft and matchOptions. The compiler does not check this link, because
   * such fields fall under the open index signature.
   */
  type: 'choice' | 'fill' | 'match' | 'essay'
  content: string
  /**
   * Its form depends on the type. A choice gives the letter of the option's position: 'B' with the
   * options 12, 15, 18 and 21 means 15, so reordering options means changing the letter. A match
   * lists its pairs in the order of the left side, like 速度→m/s|质量→kg. A fill holds one accepted
   * form, and some entries add others in answers. An essay holds a model answer.
   */
  answer: string
  /**
   * An empty array, not undefined, for an entry written without keys, so it can be looped over
   * without a check.
   */
  keyPoints: KeyPoint[]
  /** The standard solution, rich HTML. */
  analysis: string
  stage: 'primary' | 'junior' | 'senior'
  /**
   * Runs from 1 to 8 in this bank; an entry that gives none is served with 4.
   */
  difficulty: number
  /**
   * Holds one id for a question of this bank: the entry's node if it has one, otherwise one made
   * from the question's id.
   */
  knowledgePointIds: string[]
  /**
   * Made from the id and not from the text, so rewording a question leaves it as it was.
   */
  fingerprint: string
  formSource: 'cache' | 'bank' | 'realtime'
  /**
   * Lets fields such as options, answers or figureImageId through without declaring them. They are
   * read as unknown and need narrowing first, and a misspelt name in an entry raises no type
   * error.
   */
  [more: string]: unknown
}

/**
 * What an author has to write: the six picked fields are required, and asServed fills in or
 * derives the others. A match gets its required answer by spreading the result of pairs.
 */
type Written = Pick<Question, '_id' | 'subject' | 'type' | 'content' | 'answer' | 'analysis'> & {
  /** Key information of the stem and why it matters. */
  keys?: [text: string, expectation: string][]
  stage?: Question['stage']
  difficulty?: number
  /**
   * Replaces the knowledge point id that would be made from the question's id. It is taken out
   * before the rest is copied, so it is not served under this name.
   */
  node?: string
  [more: string]: unknown
}

/**
 * The entry is spread last, so a stage or difficulty of its own replaces the default; a field set
 * to undefined would do so as well. For q-math-books the derived values are fingerprint
 * fp-q-math-books, template tpl-math-01 and knowledge point node-math-books. The template id
 * therefore is the same for all questions with the same subject word.
 */
const asServed = ({ keys = [], node, ...question }: Written): Question => ({
  stage: 'junior',
  difficulty: 4,
  formSource: 'bank',
  fingerprint: `fp-${question._id}`,
  templateInfo: { template_id: `tpl-${question._id.split('-')[1]}-01` },
  knowledgePointIds: [node ?? `node-${question._id.slice(2)}`],
  keyPoints: keys.map(([text, expectation]) => ({ text, expectation })),
  ...question,
})

/**
 * Builds the fields of a matching question from lines that each hold a left side and its right
 * partner. The options are picked by (index * 3 + 2) % length: with four lines that is 2, 1, 0, 3,
 * so m/s, kg, N, Pa are offered as N, kg, m/s, Pa. Each right side turns up exactly once only if
 * the number of lines is not a multiple of 3; with three lines the index would be 2 each time. The
 * sets in this bank have four. The order is fixed, so a question looks the same on every load.
 */
const pairs = (...lines: [left: string, right: string][]) => ({
  matchPairs: lines.map(([left, right]) => ({ left, right })),
  matchLeft: lines.map(([left]) => left),
  // The right side stands in another order than the left one.
  matchOptions: lines.map((_, index) => lines[(index * 3 + 2) % lines.length]![1]),
  answer: lines.map((pair) => pair.join('→')).join('|'),
})

/**
 * satisfies checks each entry against the written form and keeps type and stage as literals and
 * the keys as tuples, which asServed needs; without it they would widen to plain strings and
 * arrays. The served questions keep the order of this list. They are built once and shared by all
 * importers, so a change made to one of them is seen everywhere.
 */
export const QUESTIONS: Question[] = (
  [
    {
      _id: 'q-math-extremum',
      subject: '数学',
      type: 'choice',
      content: '已知二次函数 y = x² − 4x + 7，当 0 ≤ x ≤ 5 时，函数的最大值与最小值之和是多少？',
      options: ['12', '15', '18', '21'],
      answer: 'B',
      difficulty: 6,
      examMode: { elementText: '在给定范围内求二次函数的最值', tier: 'pt' },
      modeId: '2022|junior|初中|二次函数#pt#3f2a',
      keys: [
        ['二次函数 y = x² − 4x + 7', '要先配方，才能看出开口方向和对称轴。'],
        ['当 0 ≤ x ≤ 5 时', '范围不关于对称轴对称，两个端点离对称轴的远近不同，决定最大值在哪一端。'],
      ],
      analysis:
        '<p>配方得 y = (x − 2)² + 3，对称轴 x = 2 在范围之内，所以最小值是 3。</p><p>x = 5 离对称轴更远，最大值是 (5 − 2)² + 3 = 12。两者之和为 <b>15</b>。</p>',
    },
    {
      _id: 'q-math-books',
      subject: '数学',
      type: 'fill',
      stage: 'primary',
      difficulty: 3,
      content: '班级图书角有故事书和科普书共 120 本，其中故事书的本数是科普书的 9 倍。科普书有多少本？',
      answer: '12',
      keys: [
        ['故事书和科普书共 120 本', '120 本是两种书的总数，不是其中一种书的本数。'],
        ['故事书的本数是科普书的 9 倍', '把科普书看作 1 份，故事书就是 9 份，一共 10 份。'],
      ],
      analysis: '<p>科普书 1 份，故事书 9 份，共 10 份；120 ÷ 10 = <b>12</b>（本）。</p>',
    },
    {
      _id: 'q-math-isosceles',
      subject: '数学',
      type: 'essay',
      difficulty: 7,
      figureImageId: 'fig-isosceles',
      content: '如图，在 △ABC 中，AB = AC，点 D 在边 BC 上，且 BD = AD，DC = AC。求 ∠B 的度数，并写出理由。',
      answer: '36°',
      keys: [
        ['AB = AC', '等边对等角，∠B 与 ∠C 相等。'],
        ['BD = AD', '△ABD 是等腰三角形，∠BAD 等于 ∠B，外角 ∠ADC 是 ∠B 的 2 倍。'],
        ['DC = AC', '△ADC 也是等腰三角形，∠DAC 等于 ∠ADC。'],
      ],
      analysis:
        '<p>设 ∠B = x，则 ∠C = x，∠BAD = x，∠ADC = 2x，∠DAC = 2x。在 △ADC 中 2x + 2x + x = 180°，所以 x = <b>36°</b>。</p>',
    },
    {
      _id: 'q-math-factor',
      subject: '数学',
      type: 'fill',
      difficulty: 4,
      content: '把多项式 x³ − 4x 在有理数范围内分解因式。',
      answer: 'x(x+2)(x−2)',
      answers: ['x(x-2)(x+2)'],
      keys: [['在有理数范围内分解因式', '要分解到每个因式都不能再分解为止，提出 x 之后还要再看一步。']],
      analysis: '<p>先提公因式：x³ − 4x = x(x² − 4)；再用平方差公式，得 <b>x(x + 2)(x − 2)</b>。</p>',
    },
    {
      _id: 'q-math-cubes',
      subject: '数学',
      type: 'essay',
      stage: 'primary',
      difficulty: 6,
      figure_requirement: 'required',
      content:
        '一个长 12 厘米、宽 8 厘米、高 6 厘米的长方体木块，表面涂满红色，再切成棱长 2 厘米的小正方体。有三面是红色的小正方体共有多少块？',
      answer: '8 块',
      keys: [
        ['表面涂满红色，再切成', '先涂色后切开，切出来的面没有颜色。'],
        ['有三面是红色的小正方体', '三面露在外面的位置只有长方体的顶点。'],
      ],
      analysis: '<p>三面涂色的小正方体都在原来的顶点处，长方体有 8 个顶点，所以共有 <b>8 块</b>。</p>',
    },
    {
      _id: 'q-math-absolute',
      subject: '数学',
      type: 'match',
      difficulty: 3,
      content: '把左边的式子与它的值连起来。竖线表示绝对值。',
      ...pairs(['|−5|', '5'], ['−|3|', '−3'], ['|2 − 9| + 1', '8'], ['−|−2| · 2', '−4']),
      keys: [['竖线表示绝对值', '绝对值只管竖线里面，竖线外面的负号还在。']],
      analysis: '<p>先算绝对值，再算竖线外面的符号和运算。</p>',
    },
    {
      _id: 'q-math-promotion',
      subject: '数学',
      type: 'choice',
      difficulty: 8,
      questionKind: 'promotion_exam',
      content: '直线 y = 2x + b 经过点 (3, 10)，它与两条坐标轴围成的三角形面积是多少？',
      options: ['2', '4', '8', '16'],
      answer: 'B',
      keys: [
        ['经过点 (3, 10)', '把点的坐标代入，才能求出 b。'],
        ['与两条坐标轴围成的三角形', '两条直角边是截距的绝对值，面积不会是负数。'],
      ],
      analysis: '<p>10 = 6 + b，b = 4。直线与坐标轴交于 (0, 4) 和 (−2, 0)，面积为 ½ × 4 × 2 = <b>4</b>。</p>',
    },
    {
      _id: 'q-math-logarithm',
      subject: '数学',
      type: 'choice',
      stage: 'senior',
      difficulty: 5,
      content: '已知 2ᵃ = 5，用含 a 的式子表示 log₂ 20，结果是哪一个？',
      options: ['a + 2', '2a', 'a<sup>2</sup>', '<i>a</i> + 4'],
      answer: 'A',
      keys: [['2ᵃ = 5', '由指数式得 log₂ 5 = a，再把 20 拆成 4 × 5。']],
      analysis: '<p>log₂ 20 = log₂ 4 + log₂ 5 = 2 + a，选 <b>A</b>。</p>',
    },
    {
      _id: 'q-chinese-sentence',
      subject: '语文',
      type: 'choice',
      content: '下列句子中，没有语病的一项是哪一项？',
      options: [
        '通过这次研学活动，使我明白了合作的重要。',
        '能否坚持锻炼，是身体健康的保证。',
        '他把书架上的旧书整理得整整齐齐。',
        '春天的杭州是一年中最美丽的季节。',
      ],
      answer: 'C',
      keys: [['没有语病的一项', '要选的是正确的句子，另外三句各有一处毛病。']],
      analysis:
        '<p>A 句滥用“通过……使”，缺少主语；B 句两面对一面；D 句说“杭州是季节”，主语和宾语搭配不当。选 <b>C</b>。</p>',
    },
    {
      _id: 'q-chinese-poem',
      subject: '语文',
      type: 'fill',
      difficulty: 2,
      content: '杜甫在《望岳》的结尾写登顶的愿望：“会当凌绝顶，”请写出下一句。',
      answer: '一览众山小',
      keys: [['杜甫在《望岳》的结尾', '下一句是全诗的最后一句，写站在山顶往下看到的景象。']],
      analysis: '<p>这一句写出了不怕困难、敢于攀登的气概。</p>',
    },
    {
      _id: 'q-chinese-passage',
      subject: '语文',
      type: 'essay',
      difficulty: 5,
      passageId: 'passage-lamp',
      content:
        '外婆的窗台上有一盏旧台灯，灯罩裂了一道缝，她用白线密密地缝了起来。每次我放学晚了，远远就能看见那一小片黄色的光。后来家里换了新灯，外婆却不肯把旧灯收进柜子。她说，灯和人一样，用久了，就认得路。\n\n外婆为什么说灯“认得路”？结合短文，说说你的理解。',
      answer: '旧灯一直亮着等“我”回家，“认得路”写出了外婆对“我”的牵挂。',
      analysis: '<p>从“放学晚了”“远远就能看见”两处，可以看出灯光与等待的关系；外婆借灯说的是自己的心意。</p>',
    },
    {
      _id: 'q-chinese-works',
      subject: '语文',
      type: 'match',
      difficulty: 2,
      content: '把左边的作家与他的作品连起来。',
      ...pairs(['朱自清', '《背影》'], ['鲁迅', '《社戏》'], ['老舍', '《济南的冬天》'], ['茅盾', '《白杨礼赞》']),
      analysis: '<p>这四篇都是初中课本里的散文或小说。</p>',
    },
    {
      _id: 'q-english-borrow',
      subject: '英语',
      type: 'choice',
      content: '—How long have you ______ this library book? —For two weeks. I must return it today.',
      options: ['borrowed', 'kept', 'bought', 'lent'],
      answer: 'B',
      keys: [
        ['How long have you', '问一段时间，动词必须能够延续。'],
        ['For two weeks', '与一段时间连用时，不能用表示瞬间动作的动词。'],
      ],
      analysis: '<p>borrow 是瞬间动作，与一段时间连用时要换成能延续的 keep，选 <b>B</b>。</p>',
    },
    {
      _id: 'q-english-been',
      subject: '英语',
      type: 'fill',
      difficulty: 3,
      content: 'She ______ (be) to Hangzhou three times, so she knows the way to West Lake very well.',
      answer: 'has been',
      keys: [['three times', '去过几次，说的是到现在为止的经历。']],
      analysis: '<p>到现在为止的经历用现在完成时，主语是 she，填 <b>has been</b>。</p>',
    },
    {
      _id: 'q-english-look',
      subject: '英语',
      type: 'match',
      difficulty: 3,
      content: 'Match each phrase with its meaning.',
      ...pairs(['look after', '照顾'], ['look for', '寻找'], ['look up', '查阅'], ['look forward to', '期待']),
      analysis: '<p>look 与不同的小词搭配，意思各不相同，要整块记。</p>',
    },
    {
      _id: 'q-physics-bridge',
      subject: '物理',
      type: 'choice',
      difficulty: 5,
      content:
        '一列长 240 m 的火车以 72 km/h 的速度匀速通过一座长 760 m 的大桥，从车头上桥到车尾离桥一共用了多长时间？',
      options: ['10.5 s', '26 s', '38 s', '50 s'],
      answer: 'D',
      keys: [
        ['一列长 240 m 的火车', '火车的长度不能忽略，通过的路程是桥长加车长。'],
        ['72 km/h', '单位与米不一致，要先换算成 20 m/s。'],
        ['从车头上桥到车尾离桥', '说明要算的是完全通过的时间。'],
      ],
      analysis: '<p>路程 760 m + 240 m = 1000 m，速度 72 km/h = 20 m/s，时间为 1000 ÷ 20 = <b>50 s</b>。</p>',
    },
    {
      _id: 'q-physics-units',
      subject: '物理',
      type: 'match',
      difficulty: 1,
      content: '把物理量与它的国际单位连起来。',
      ...pairs(['速度', 'm/s'], ['质量', 'kg'], ['力', 'N'], ['压强', 'Pa']),
      keys: [['国际单位', '克、千米每小时虽然常用，却不是国际单位制的主单位。']],
      analysis: '<p>单位写对，公式就记住了一半。</p>',
    },
    {
      _id: 'q-physics-bottle',
      subject: '物理',
      type: 'essay',
      difficulty: 6,
      content:
        '一个空瓶的质量是 200 g，装满水后总质量是 700 g。把水倒尽，再装满密度为 0.8 g/cm³ 的酒精，这时瓶和酒精的总质量是多少？写出计算过程。',
      answer: '600 g',
      keys: [
        ['装满水后总质量是 700 g', '减去空瓶才是水的质量，由它可以求出瓶子的容积。'],
        ['再装满密度为 0.8 g/cm³ 的酒精', '装满，说明酒精的体积等于瓶子的容积。'],
      ],
      analysis:
        '<p>水的质量 500 g，体积 500 cm³，这就是瓶子的容积。酒精质量 0.8 × 500 = 400 g，总质量 <b>600 g</b>。</p>',
    },
    {
      _id: 'q-chemistry-reactions',
      subject: '化学',
      type: 'match',
      difficulty: 5,
      content: '把化学方程式与反应类型连起来。',
      ...pairs(
        ['2H₂ + O₂ → 2H₂O', '化合反应'],
        ['2H₂O₂ → 2H₂O + O₂↑', '分解反应'],
        ['Zn + H₂SO₄ → ZnSO₄ + H₂↑', '置换反应'],
        ['NaOH + HCl → NaCl + H₂O', '复分解反应'],
      ),
      keys: [['反应类型', '看反应物和生成物的种数，以及有没有单质。']],
      analysis: '<p>多变一是化合，一变多是分解，单质换单质是置换，两种化合物交换成分是复分解。</p>',
    },
    {
      _id: 'q-chemistry-tube',
      subject: '化学',
      type: 'choice',
      content: '实验室加热高锰酸钾制取氧气时，试管口要略向下倾斜，主要目的是什么？',
      options: ['使氧气更快排出', '防止冷凝水倒流使试管炸裂', '让药品受热更均匀', '便于观察实验现象'],
      answer: 'B',
      keys: [['加热高锰酸钾', '加热固体时，药品里的水分会变成水蒸气，在管口遇冷。']],
      analysis: '<p>管口向下，冷凝的水珠就不会流回灼热的试管底部，选 <b>B</b>。</p>',
    },
    {
      _id: 'q-chemistry-balance',
      subject: '化学',
      type: 'fill',
      difficulty: 4,
      content: '配平铝在氧气中燃烧的方程式：Al + O₂ → Al₂O₃。请依次写出三个化学计量数，用逗号隔开。',
      answer: '4,3,2',
      answers: ['4，3，2'],
      keys: [['依次写出三个化学计量数', '按方程式里的先后顺序写，1 也不能省。']],
      analysis: '<p>氧原子左边 2 个、右边 3 个，先取最小公倍数 6，再配铝原子。</p>',
    },
    {
      _id: 'q-biology-starch',
      subject: '生物',
      type: 'choice',
      content: '验证绿叶在光下制造淀粉时，先要把天竺葵放在黑暗处一昼夜。这样做的目的是什么？',
      options: ['让天竺葵充分休息', '把叶片中原有的淀粉运走耗尽', '增强叶片的呼吸作用', '使叶绿素分解'],
      answer: 'B',
      keys: [['先要把天竺葵放在黑暗处一昼夜', '实验前叶片里本来就有淀粉，会影响对结果的判断。']],
      analysis: '<p>耗尽原有的淀粉，后来检验出的淀粉才能证明是在光下新制造的，选 <b>B</b>。</p>',
    },
    {
      _id: 'q-biology-earlobe',
      subject: '生物',
      type: 'fill',
      difficulty: 6,
      content:
        '有耳垂对无耳垂是显性性状。一对都有耳垂的夫妇生了一个无耳垂的孩子，他们再生一个有耳垂孩子的可能性是几分之几？',
      answer: '3/4',
      answers: ['四分之三', '75%'],
      keys: [
        ['有耳垂对无耳垂是显性性状', '无耳垂的孩子带的是两个隐性基因。'],
        ['生了一个无耳垂的孩子', '由孩子可以推出父母各带一个隐性基因。'],
      ],
      analysis: '<p>父母的基因组成都是 Aa，后代中 AA、Aa 共占 <b>3/4</b>。</p>',
    },
    {
      _id: 'q-history-years',
      subject: '历史',
      type: 'match',
      difficulty: 3,
      content: '把历史事件与发生的年份连起来。',
      ...pairs(
        ['虎门销烟', '1839 年'],
        ['《南京条约》签订', '1842 年'],
        ['辛亥革命', '1911 年'],
        ['五四运动', '1919 年'],
      ),
      analysis: '<p>把年份放到同一条时间线上，前因后果就清楚了。</p>',
    },
    {
      _id: 'q-history-westernization',
      subject: '历史',
      type: 'essay',
      difficulty: 6,
      source: 'exam_import',
      content:
        '十九世纪六十年代，清政府中的一部分官员开办工厂、派遣留学生、筹建海军。这场运动没有使中国富强起来，为什么仍说它有进步作用？',
      answer: '它引进了西方的机器和技术，培养了人才，客观上促进了中国近代工业的产生。',
      keys: [
        ['开办工厂、派遣留学生、筹建海军', '三件事分别对应工业、人才和国防，可以作为论据。'],
        ['没有使中国富强起来', '题目已经说了局限，回答要落在进步作用上。'],
      ],
      analysis: '<p>评价历史事件要一分为二：先摆事实，再说它对后来的影响。</p>',
    },
    {
      _id: 'q-geography-globe',
      subject: '地理',
      type: 'choice',
      figureImageId: 'fig-globe',
      content: '图中的 P 点位于北纬 30°、东经 120°。关于 P 点的说法，正确的是哪一项？',
      options: ['位于西半球', '位于热带', '一年中有太阳直射现象', '位于北温带'],
      answer: 'D',
      keys: [
        ['北纬 30°', '在北回归线以北、北极圈以南，由此可以判断温度带。'],
        ['东经 120°', '在 20°W 向东到 160°E 之间，由此可以判断半球。'],
      ],
      analysis: '<p>北纬 30° 在 23.5°N 与 66.5°N 之间，属于北温带，选 <b>D</b>。</p>',
    },
    {
      _id: 'q-geography-scale',
      subject: '地理',
      type: 'fill',
      difficulty: 3,
      content: '在比例尺为 1:500000 的地图上，量得甲、乙两地相距 6 厘米。两地的实际直线距离是多少千米？',
      answer: '30',
      answers: ['30 千米', '30千米', '30km'],
      keys: [
        ['比例尺为 1:500000', '图上 1 厘米代表实地 5 千米。'],
        ['多少千米', '单位是千米，算出厘米之后还要换算。'],
      ],
      analysis: '<p>6 × 500000 = 3000000（厘米）= <b>30</b>（千米）。</p>',
    },
    {
      _id: 'q-politics-rumour',
      subject: '道法',
      type: 'choice',
      difficulty: 2,
      content: '小林在班级群里看到一条没有注明来源的“停课通知”。下面哪种做法最恰当？',
      options: ['马上转发给更多同学', '先向老师核实，再决定是否转告', '在群里开玩笑说是真的', '与自己无关，不用理会'],
      answer: 'B',
      keys: [['没有注明来源', '来源不明的消息可能是假的，传播之前要核实。']],
      analysis: '<p>网络不是法外之地，不造谣、不信谣、不传谣，选 <b>B</b>。</p>',
    },
    {
      _id: 'q-politics-freedom',
      subject: '道法',
      type: 'essay',
      difficulty: 5,
      source: 'user_contribution',
      content: '有同学说：“遵守规则就没有自由了。”请你用一个生活中的例子反驳他，并说明规则与自由的关系。',
      answer: '例如红绿灯限制了行人随时过马路，却保证了大家平安出行；规则划定自由的边界，也是自由的保障。',
      keys: [
        ['用一个生活中的例子', '只讲道理不举例子，就缺了一部分。'],
        ['说明规则与自由的关系', '既要说边界，也要说保障。'],
      ],
      analysis: '<p>先举例，再点明：社会规则划定自由的边界，也是人们享有自由的保障。</p>',
    },
    {
      _id: 'q-science-ice',
      subject: '科学',
      type: 'choice',
      stage: 'primary',
      difficulty: 1,
      content: '把装满水的玻璃瓶盖紧，放进冰箱的冷冻室，第二天瓶子裂了。这是因为水结成冰以后，体积会怎样？',
      options: ['变大', '变小', '不变'],
      answer: 'A',
      keys: [['装满水的玻璃瓶盖紧', '瓶子里没有多余的地方，体积一变，瓶子就会受力。']],
      analysis: '<p>水结冰后体积<b>变大</b>，把玻璃瓶撑裂了。</p>',
    },
    {
      _id: 'q-science-seeds',
      subject: '科学',
      type: 'essay',
      stage: 'primary',
      difficulty: 4,
      content: '小禾想知道绿豆种子发芽需不需要光。请你帮他设计一个对比实验：什么条件要改变，什么条件要保持相同？',
      answer: '只改变有没有光；种子、水、空气和温度都相同。',
      keys: [
        ['需不需要光', '要研究的是光，所以只有光这一个条件可以不同。'],
        ['对比实验', '两组要放在一起比较，其他条件必须一样才公平。'],
      ],
      analysis: '<p>一组放在亮处，一组用盒子盖住，浇同样多的水，放在同一个房间里。</p>',
    },
  ] satisfies Written[]
).map(asServed)
