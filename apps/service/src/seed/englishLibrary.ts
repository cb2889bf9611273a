/** A morpheme: its written forms, the first of which is its key, and what it means. */
interface Morpheme {
  /**
   * Roots and free words both end up as roots of a word, and inflections as suffixes, because
   * roleOf folds these five types into three roles.
   */
  type: 'prefix' | 'root' | 'suffix' | 'free' | 'inflection'
  /**
   * Any of these forms may stand in a word, but only the first identifies the morpheme: examples,
   * trees and rootMarkOf compare that one. Changing the order of the forms therefore changes the
   * key.
   */
  spellings: string[]
  /**
   * The first meaning is the gloss a part gets unless the entry in WORDS names another one after a
   * colon.
   */
  meanings: string[]
  phonetics?: string
  etymology?: string
  /**
   * Set for a whole block of the list, not for one morpheme; definitionOf counts 3 and above as
   * part of the junior syllabus.
   */
  frequencyLevel: number
}

/**
 * Turns a block of text into morphemes, one per line. The columns are split at " | " with its
 * spaces, forms at a space and meanings at the full-width "；". The line "un | 不；相反" gives the
 * forms ["un"] and the meanings ["不", "相反"].
 */
const morphemes = (type: Morpheme['type'], frequencyLevel: number, list: string): Morpheme[] =>
  list
    .trim()
    .split('\n')
    .map((line) => {
      // Trimming drops the indentation of the template text. Columns left out at the end of a line
      // stay undefined, which is why sound and origin are optional.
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
     ion ation tion sion | 动作或它的结果
     able ible | 能够……的
     ive sive | 有……性质的
     ful | 充满……的
     less | 没有……的
     ness | 性质或状态
     ly | ……地
     ity ty | 性质
     ure | 行为的结果
     ary | 与……有关的地方或事物
     ant ent | ……的
     al | 与……有关的
     ous | 有……的
     y | 有……的
     ence | 性质或状态
     th | 程度
     en | 使……变得`,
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
     quiet | 安静的
     beauty | 美
     safe | 安全的
     success | 成功
     invent | 发明
     luck | 运气
     differ | 不同
     hope | 希望
     create | 创造
     danger | 危险
     kind | 善良的
     nature | 大自然
     decide | 决定
     power | 力量
     wide | 宽的
     comfort | 舒适`,
  ),
]

/**
 * A word's morphemes as they stand in it; "mak=make" where the spelling changed, "in:不" where another meaning than the
 * first is the one that fits.
 */
const WORDS: Record<string, [parts: string, meaning: string]> = {
  import: ['im port', '进口'],
  export: ['ex port', '出口'],
  report: ['re:回 port', '报告'],
  reporter: ['re:回 port er', '记者'],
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
  respect: ['re:回 spect', '尊重'],
  respectful: ['re:回 spect ful', '恭敬的'],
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
  react: ['re:回 act', '反应'],
  inform: ['in form', '通知'],
  information: ['in form ation', '信息'],
  uniform: ['uni form', '校服'],
  transform: ['trans form', '使改变'],
  visible: ['vis ible', '看得见的'],
  invisible: ['in:不 vis ible', '看不见的'],
  television: ['tele vis ion', '电视'],
  express: ['ex press', '表达'],
  expression: ['ex press ion', '表情；表达'],
  pressure: ['press ure', '压力'],
  describe: ['de scribe', '描述'],
  description: ['de script ion', '描述'],
  project: ['pro ject', '项目'],
  reject: ['re:回 ject', '拒绝'],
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
  return: ['re:回 turn', '归还；返回'],
  borrowed: ['borrow ed', '借了'],
  knows: ['know s:第三人称', '知道'],
  times: ['time s', '次'],
  quietly: ['quiet ly', '安静地'],
  careless: ['care less', '粗心的'],
  carelessness: ['care less ness', '粗心'],
  happily: ['happi=happy ly', '快乐地'],
  user: ['us=use er', '使用者'],
  beautiful: ['beauti=beauty ful', '美丽的'],
  beautifully: ['beauti=beauty ful ly', '优美地'],
  actively: ['act ive ly', '积极地'],
  safely: ['safe ly', '安全地'],
  safety: ['safe ty', '安全'],
  helpless: ['help less', '无助的'],
  helper: ['help er', '帮手'],
  successful: ['success ful', '成功的'],
  successfully: ['success ful ly', '成功地'],
  invention: ['invent ion', '发明物'],
  inventor: ['invent or', '发明家'],
  inventive: ['invent ive', '善于发明的'],
  lucky: ['luck y', '幸运的'],
  luckily: ['luck i=y ly', '幸好'],
  different: ['differ ent', '不同的'],
  difference: ['differ ence', '差别'],
  differently: ['differ ent ly', '不同地'],
  hopeful: ['hope ful', '抱有希望的'],
  hopeless: ['hope less', '没有希望的'],
  hopefully: ['hope ful ly', '满怀希望地'],
  creation: ['creat=create ion', '创作；作品'],
  creative: ['creat=create ive', '有创造力的'],
  creatively: ['creat=create ive ly', '有创意地'],
  dangerous: ['danger ous', '危险的'],
  dangerously: ['danger ous ly', '危险地'],
  kindly: ['kind ly', '亲切地'],
  kindness: ['kind ness', '善意'],
  natural: ['natur=nature al', '自然的'],
  naturally: ['natur=nature al ly', '自然地'],
  decision: ['deci=decide sion', '决定'],
  decisive: ['deci=decide sive', '果断的'],
  powerful: ['power ful', '强大的'],
  powerless: ['power less', '无能为力的'],
  powerfully: ['power ful ly', '有力地'],
  widely: ['wide ly', '广泛地'],
  width: ['wid=wide th', '宽度'],
  widen: ['wid=wide en', '加宽'],
  comfortable: ['comfort able', '舒适的'],
  comfortably: ['comfort abl=able y=ly', '舒服地'],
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
/**
 * Meanings for the words in TREES that have no entry in WORDS. treeOf falls back to them; such
 * words get a node but no split.
 */
const OTHER_MEANINGS: Record<string, string> = { porter: '搬运工', expect: '期待', visit: '参观' }

/**
 * One piece of a word. In "description" the middle piece has the text and label "script", the key
 * "scrib" and the place 2 to 8, the end being exclusive. Text and label differ only where the
 * spelling changed: in "natural" they are "natur" and "nature".
 */
export interface Part {
  text: string
  label: string
  key: string
  start: number
  end: number
  role: 'prefix' | 'root' | 'suffix'
  gloss: string
}

/**
 * Looks through all written forms, so "ation" finds the morpheme whose key is "ion". If two
 * morphemes shared a form, the earlier one in MORPHEMES would win. Each label in WORDS must be
 * listed there, or partsOf throws when it reads the result.
 */
const morphemeOf = (label: string) => MORPHEMES.find(({ spellings }) => spellings.includes(label))!

function roleOf({ type }: Morpheme): Part['role'] {
  if (type === 'free') return 'root'
  return type === 'inflection' ? 'suffix' : type
}

/** The morphemes of a word as they stand in it, or none. */
export function partsOf(word: string): Part[] {
  // Runs along the word as the pieces are mapped in order. The places are right only if the
  // written pieces joined together spell the word: "swimm=swim ing" gives 0 to 5 and 5 to 8.
  let start = 0
  // The own-property check keeps a word such as "constructor" from finding what every object
  // inherits. An unknown word leaves parts undefined and ends in an empty list.
  const [parts] = (Object.hasOwn(WORDS, word) && WORDS[word]) || []
  return (parts?.split(' ') ?? []).map((part) => {
    // The colon is split off before the equals sign, so the meaning never gets into the label.
    // "re:回" gives "re" with the meaning "回"; a piece without a colon has no meaning of its own.
    const [written = '', meaning] = part.split(':')
    // Without an equals sign the label is the text itself; "mak=make" gives the text "mak" and the
    // label "make".
    const [text = '', label = text] = written.split('=')
    const morpheme = morphemeOf(label)
    // Measured by the text, not the label, because the label may be longer than what stands in the
    // word.
    const place = { start, end: start + text.length }
    start = place.end
    return {
      text,
      label,
      key: morpheme.spellings[0],
      role: roleOf(morpheme),
      gloss: meaning ?? morpheme.meanings[0],
      ...place,
    }
  })
}

/** The root of a word that has a tree, with its place in the word. */
export function rootMarkOf(word: string) {
  // A free word also has the role of a root, but no tree: "teacher" gives undefined here, as does
  // a word that partsOf doesn't know. The key is compared, so "script" leads to the tree of
  // "scrib".
  const part = partsOf(word).find(({ role, key }) => role === 'root' && Object.hasOwn(TREES, key))
  if (!part) return undefined
  const { key, text, start, end } = part
  // The root itself counts as one more than the words listed: for "description" the tree has 2
  // words, so the size is 3.
  return { rootKey: key, variant: text, start, end, treeSize: TREES[key].length + 1 }
}

/**
 * Builds the tree from its paths, or gives null for a root without one. A node's depth is the
 * number of steps in its path plus one, as the root has depth 1: "support/supportive/unsupportive"
 * has depth 4. The child count takes in descendants at any depth, so "support" has 3; the slash at
 * the end of the prefix keeps the node itself and words that merely begin alike out.
 */
export function treeOf(rootKey: string) {
  if (!Object.hasOwn(TREES, rootKey)) return null
  const root = morphemeOf(rootKey)
  const paths = TREES[rootKey]
  // Stays in step with paths, since the nodes below read both by the same index.
  const words = paths.map((path) => path.split('/').at(-1)!)
  return {
    rootKey,
    meaning: root.meanings.join('；'),
    treeSize: words.length + 1,
    variants: root.spellings,
    nodes: [
      { word: rootKey, depth: 1, rootMeaning: root.meanings.join('；'), isRoot: true, childCount: words.length },
      ...paths.map((path, index) => ({
        word: words[index],
        depth: path.split('/').length + 1,
        meaning: WORDS[words[index]]?.[1] ?? OTHER_MEANINGS[words[index]],
        childCount: paths.filter((other) => other.startsWith(`${path}/`)).length,
      })),
    ],
    splits: Object.fromEntries(words.filter((word) => WORDS[word]).map((word) => [word, splitOf(word)])),
  }
}

/**
 * Needs a word that is in WORDS, which treeOf makes sure of by filtering first. The segments show
 * labels rather than written pieces, so "activity" reads act, ive, ity. For "import" the literal
 * meaning is "向里 + 拿" and the root is segment 1.
 */
function splitOf(word: string) {
  const parts = partsOf(word)
  return {
    segments: parts.map(({ label, role, gloss }) => ({ text: label, type: role, gloss })),
    rootSeg: parts.findIndex(({ role }) => role === 'root'),
    literal: parts.map(({ gloss }) => gloss).join(' + '),
    meaning: WORDS[word][1],
    rootMatched: true,
    quality: 'clean',
  }
}

/**
 * Roots and free words are left out, so their position is undefined.
 */
const POSITIONS: Partial<Record<Morpheme['type'], string>> = { prefix: '词首', suffix: '词尾', inflection: '词尾' }

/**
 * Takes the spellings out of the morpheme before spreading the rest, so that they appear only
 * under variants, and only when there are at least two.
 */
const definitionOf = ({ spellings, ...morpheme }: Morpheme) => {
  const key = spellings[0]
  // The hyphen shows the side on which the morpheme joins: "un" becomes "un-", "er" becomes "-er"
  // and "port" stays as it is.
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

/**
 * Worked out once, when the module loads. wordsWith may stand below because function declarations
 * are hoisted, but the constants that it and definitionOf read must be set above this line.
 */
export const definitions = MORPHEMES.map(definitionOf)

/**
 * Expects the key, not just any form: "ion" also finds "information" and "decision", whereas
 * "ation" finds nothing.
 */
export function wordsWith(key: string): { word: string; meaning: string }[] {
  // Keeps the order of WORDS and takes every word apart anew on each call.
  return Object.entries(WORDS)
    .filter(([word]) => partsOf(word).some((part) => part.key === key))
    .map(([word, [, meaning]]) => ({ word, meaning }))
}
