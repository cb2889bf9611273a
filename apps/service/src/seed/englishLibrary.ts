/** A morpheme: its written forms, the first of which is its key, and what it means. */
interface Morpheme {
  type: 'prefix' | 'root' | 'suffix' | 'free' | 'inflection'
  spellings: string[]
  meanings: string[]
  phonetics?: string
  etymology?: string
  frequencyLevel: number
}

const morphemes = (type: Morpheme['type'], frequencyLevel: number, list: string): Morpheme[] =>
  list
    .trim()
    .split('\n')
    .map((line) => {
      const [spellings = '', meanings = '', phonetics, etymology] = line.trim().split(' | ')
      return {
        type,
        frequencyLevel,
        spellings: spellings.split(' '),
        meanings: meanings.split('；'),
        phonetics,
        etymology,
      }
    })

/** Written forms | meanings | sound | origin. */
const MORPHEMES: Morpheme[] = [
  ...morphemes(
    'root',
    4,
    `port | 拿；搬运 | pɔːt | 拉丁语 portare
     spect spec | 看 | spekt | 拉丁语 specere
     dict | 说 | dɪkt | 拉丁语 dicere
     struct | 建造 | strʌkt | 拉丁语 struere
     act | 做 | ækt | 拉丁语 agere
     form | 形状 | fɔːm | 拉丁语 forma
     vis vid | 看 | vɪz | 拉丁语 videre
     press | 压 | pres | 拉丁语 premere
     scrib scribe script | 写 | skraɪb | 拉丁语 scribere
     ject | 投；扔 | dʒekt | 拉丁语 iacere
     libr | 书 | laɪbr | 拉丁语 liber`,
  ),
  ...morphemes(
    'prefix',
    3,
    `un | 不；相反
     re | 再；回 | riː
     in im | 向里；不
     ex | 向外
     trans | 转移；横穿
     sub sup | 在下面
     pre | 在前面
     con com | 一起
     de | 向下；离开
     pro | 向前
     ob | 对着
     tele | 远
     uni | 一`,
  ),
  ...morphemes(
    'suffix',
    3,
    `er or | 做这件事的人
     ion ation tion | 动作或它的结果
     able ible | 能够……的
     ive | 有……性质的
     ful | 充满……的
     less | 没有……的
     ness | 性质或状态
     ly | ……地
     ity | 性质
     ure | 行为的结果
     ary | 与……有关的地方或事物
     ant | ……的
     al | 与……有关的`,
  ),
  ...morphemes(
    'inflection',
    2,
    `ing | 正在进行
     ed | 已经发生
     s | 复数；第三人称`,
  ),
  ...morphemes(
    'free',
    2,
    `happy | 快乐的
     friend | 朋友
     help | 帮助
     use | 使用
     care | 小心
     teach | 教
     swim | 游泳
     make | 制作
     turn | 转
     borrow | 借入
     know | 知道
     time | 次；时间
     quiet | 安静的`,
  ),
]

/** A word's morphemes as they stand in it; "mak=make" where the spelling changed. */
const WORDS: Record<string, [parts: string, meaning: string]> = {
  import: ['im port', '进口'],
  export: ['ex port', '出口'],
  report: ['re port', '报告'],
  reporter: ['re port er', '记者'],
  transport: ['trans port', '运输'],
  transportation: ['trans port ation', '交通运输'],
  support: ['sup port', '支持'],
  supporter: ['sup port er', '支持者'],
  supportive: ['sup port ive', '给予支持的'],
  unsupportive: ['un sup port ive', '不支持的'],
  portable: ['port able', '便于携带的'],
  important: ['im port ant', '重要的'],
  inspect: ['in spect', '检查'],
  inspector: ['in spect or', '检查员'],
  respect: ['re spect', '尊重'],
  respectful: ['re spect ful', '恭敬的'],
  predict: ['pre dict', '预言'],
  prediction: ['pre dict ion', '预言'],
  dictionary: ['dict ion ary', '词典'],
  construct: ['con struct', '建造'],
  construction: ['con struct ion', '建设'],
  structure: ['struct ure', '结构'],
  instruct: ['in struct', '指导'],
  action: ['act ion', '行动'],
  active: ['act ive', '活跃的'],
  activity: ['act iv=ive ity', '活动'],
  actor: ['act or', '演员'],
  react: ['re act', '反应'],
  inform: ['in form', '通知'],
  information: ['in form ation', '信息'],
  uniform: ['uni form', '校服'],
  transform: ['trans form', '使改变'],
  visible: ['vis ible', '看得见的'],
  invisible: ['in vis ible', '看不见的'],
  television: ['tele vis ion', '电视'],
  express: ['ex press', '表达'],
  expression: ['ex press ion', '表情；表达'],
  pressure: ['press ure', '压力'],
  describe: ['de scribe', '描述'],
  description: ['de script ion', '描述'],
  project: ['pro ject', '项目'],
  reject: ['re ject', '拒绝'],
  subject: ['sub ject', '学科'],
  object: ['ob ject', '物体'],
  library: ['libr ary', '图书馆'],
  unhappy: ['un happy', '不快乐的'],
  happiness: ['happi=happy ness', '幸福'],
  friendly: ['friend ly', '友好的'],
  helpful: ['help ful', '有帮助的'],
  useful: ['use ful', '有用的'],
  useless: ['use less', '没用的'],
  careful: ['care ful', '小心的'],
  carefully: ['care ful ly', '小心地'],
  teacher: ['teach er', '教师'],
  swimming: ['swimm=swim ing', '游泳'],
  making: ['mak=make ing', '制作'],
  return: ['re turn', '归还；返回'],
  borrowed: ['borrow ed', '借了'],
  knows: ['know s', '知道'],
  times: ['time s', '次'],
  quietly: ['quiet ly', '安静地'],
}

/** Which word grew out of which; a word that the library can't take apart is here all the same. */
const TREES: Record<string, string[]> = {
  port: [
    'import',
    'import/important',
    'export',
    'report',
    'report/reporter',
    'transport',
    'transport/transportation',
    'support',
    'support/supporter',
    'support/supportive',
    'support/supportive/unsupportive',
    'portable',
    'porter',
    'airport',
  ],
  spect: ['inspect', 'inspect/inspector', 'respect', 'respect/respectful', 'expect'],
  dict: ['predict', 'predict/prediction', 'dictionary'],
  struct: ['construct', 'construct/construction', 'structure', 'instruct'],
  act: ['action', 'active', 'active/activity', 'actor', 'react'],
  form: ['inform', 'inform/information', 'uniform', 'transform'],
  vis: ['visible', 'visible/invisible', 'television', 'visit'],
  press: ['express', 'express/expression', 'pressure'],
  scrib: ['describe', 'describe/description'],
  ject: ['project', 'reject', 'subject', 'object'],
}
const OTHER_MEANINGS: Record<string, string> = { porter: '搬运工', airport: '机场', expect: '期待', visit: '参观' }

/** Phrase | meanings | centre word | levels | times in the corpus | how close the words belong together. */
const COLLOCATIONS = `
  look forward to sth | 期待；盼望 | look | 初中 高中 | 18420 | 9.4
  know the way to sth | 认识去……的路 | know | 初中 | 2310 | 6.1
  match sth with sth | 把……与……配对 | match | 初中 | 1875 | 5.2
  how long | 多久；多长 | long | 初中 | 90211 | 7.7
  very well | 很好 | well | 初中 | 77120 | 5.9
  library book | 图书馆的书 | book | 初中 | 1204 | 6.8
  three times | 三次 | time | 初中 | 30122 |
  take part in sth | 参加 | take | 初中 高中 | 25610 | 10.2
  take care of sb | 照顾 | take | 初中 | 31877 | 8.9
  look after | 照顾 | look | 初中 | 14003 | 7.5
  look for | 寻找 | look | 初中 | 40115 | 6.6
  look up | 查阅；向上看 | look | 初中 | 12040 | 5.8
  be good at sth | 擅长 | good | 初中 | 20911 | 7.1
  be interested in sth | 对……感兴趣 | interested | 初中 | 33120 | 9.9
  give up | 放弃 | give | 初中 | 41209 | 8.2
  get up | 起床 | get | 初中 | 38822 | 6.4
  put on | 穿上；上演 | put | 初中 | 26110 | 6.0
  turn off | 关掉 | turn | 初中 | 11873 | 8.8
  wait for | 等候 | wait | 初中 | 44871 | 8.3
  listen to | 听 | listen | 初中 | 51230 | 9.1
  talk about | 谈论 | talk | 初中 | 60214 | 7.6
  make friends with sb | 与……交朋友 | friend | 初中 | 4120 | 9.0
  spend time doing sth | 花时间做 | spend | 初中 高中 | 8033 | 8.4
  in front of sth | 在……前面 | front | 初中 | 50987 | 9.6
  at the same time | 同时 | time | 初中 | 61244 | 9.3
  as soon as possible | 尽快 | soon | 初中 高中 | 17450 | 10.8
  on the way to sth | 在去……的路上 | way | 初中 | 9870 | 7.2
  do homework | 做作业 | homework | 初中 | 5210 | 8.0
  heavy rain | 大雨 | rain | 初中 | 7712 | 8.7
  make a decision |  | decision | 高中 | 9934 | 7.9
`

export interface Part {
  text: string
  label: string
  key: string
  start: number
  end: number
  role: 'prefix' | 'root' | 'suffix'
  gloss: string
}

const morphemeOf = (label: string) => MORPHEMES.find(({ spellings }) => spellings.includes(label))!

function roleOf({ type }: Morpheme): Part['role'] {
  if (type === 'free') return 'root'
  return type === 'inflection' ? 'suffix' : type
}

/** The morphemes of a word as they stand in it, or none. */
export function partsOf(word: string): Part[] {
  let start = 0
  const [parts] = (Object.hasOwn(WORDS, word) && WORDS[word]) || []
  return (parts?.split(' ') ?? []).map((part) => {
    const [text = '', label = text] = part.split('=')
    const morpheme = morphemeOf(label)
    const place = { start, end: start + text.length }
    start = place.end
    return { text, label, key: morpheme.spellings[0]!, role: roleOf(morpheme), gloss: morpheme.meanings[0]!, ...place }
  })
}

/** The root of a word that has a tree, with its place in the word. */
export function rootMarkOf(word: string) {
  const part = partsOf(word).find(({ role, key }) => role === 'root' && Object.hasOwn(TREES, key))
  if (!part) return undefined
  const { key, text, start, end } = part
  return { rootKey: key, variant: text, start, end, treeSize: TREES[key]!.length + 1 }
}

export function treeOf(rootKey: string) {
  if (!Object.hasOwn(TREES, rootKey)) return null
  const root = morphemeOf(rootKey)
  const paths = TREES[rootKey]!
  const words = paths.map((path) => path.split('/').at(-1)!)
  return {
    rootKey,
    meaning: root.meanings.join('；'),
    treeSize: words.length + 1,
    variants: root.spellings,
    nodes: [
      { word: rootKey, depth: 1, rootMeaning: root.meanings.join('；'), isRoot: true, childCount: words.length },
      ...paths.map((path, index) => ({
        word: words[index]!,
        depth: path.split('/').length + 1,
        meaning: WORDS[words[index]!]?.[1] ?? OTHER_MEANINGS[words[index]!],
        childCount: paths.filter((other) => other.startsWith(`${path}/`)).length,
      })),
    ],
    splits: Object.fromEntries(words.filter((word) => WORDS[word]).map((word) => [word, splitOf(word)])),
  }
}

function splitOf(word: string) {
  const parts = partsOf(word)
  return {
    segments: parts.map(({ label, role, gloss }) => ({ text: label, type: role, gloss })),
    rootSeg: parts.findIndex(({ role }) => role === 'root'),
    literal: parts.map(({ gloss }) => gloss).join(' + '),
    meaning: WORDS[word]![1],
    rootMatched: true,
    quality: 'clean',
  }
}

const POSITIONS: Partial<Record<Morpheme['type'], string>> = { prefix: '词首', suffix: '词尾', inflection: '词尾' }

const definitionOf = ({ spellings, ...morpheme }: Morpheme) => {
  const key = spellings[0]!
  return {
    ...morpheme,
    key,
    morpheme: { prefix: `${key}-`, suffix: `-${key}`, inflection: `-${key}`, root: key, free: key }[morpheme.type],
    position: POSITIONS[morpheme.type],
    examples: wordsWith(key).map(({ word, meaning }) => ({ word, gloss: meaning })),
    variants: spellings.length > 1 ? { spellings } : undefined,
    inJuniorSyllabus: morpheme.frequencyLevel >= 3,
  }
}

export const definitions = MORPHEMES.map(definitionOf)

export function wordsWith(key: string): { word: string; meaning: string }[] {
  return Object.entries(WORDS)
    .filter(([word]) => partsOf(word).some((part) => part.key === key))
    .map(([word, [, meaning]]) => ({ word, meaning }))
}

const isSlot = (token: string) => token === 'sth' || token === 'sb'

const collocations = COLLOCATIONS.trim()
  .split('\n')
  .map((line) => {
    const [phrase = '', senses = '', head, levels = '', freq, pmi] = line.split('|').map((cell) => cell.trim())
    const tokens = phrase.split(' ')
    // A slot at the end is no part of what is marked; one in the middle stands for up to three words.
    const fixed = tokens.slice(0, isSlot(tokens.at(-1)!) ? -1 : undefined)
    const written = fixed.map((token, index) => {
      if (isSlot(token)) return '\\S+(?: \\S+){0,2}'
      return index === 0 ? `${token}(?:s|es|d|ed|ing)?` : token
    })
    return {
      pattern: new RegExp(`\\b${written.join('\\s+')}\\b`, 'i'),
      hit: {
        phrase,
        tokens,
        n: tokens.length,
        head,
        senses: senses ? senses.split('；') : [],
        examLevels: levels.split(' '),
        freq: Number(freq),
        pmi: pmi ? Number(pmi) : null,
      },
    }
  })

export const COLLOCATION_CATALOG = collocations.map(({ hit }) => hit)

/** The collocations that a text holds, with their places. */
export const collocationsIn = (text: string) =>
  collocations.flatMap(({ pattern, hit }) => {
    const found = pattern.exec(text)
    return found ? [{ ...hit, start: found.index, end: found.index + found[0].length }] : []
  })
