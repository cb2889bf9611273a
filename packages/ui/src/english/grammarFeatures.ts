// The sentence machine's vocabulary: what a sentence can be asked to show, and the verbs that it is built on.

type Stage = 'L1' | 'L2' | 'L3'

export interface GrammarFeature {
  k: string
  /** Short enough for a card of the ring. */
  label: string
  full: string
  /** A word form, an element added to the sentence, or a sentence pattern. */
  kind: 'form' | 'add' | 'pattern'
  /** A and B are recognised in the page, X and C by the backend alone. */
  layer: 'A' | 'B' | 'X' | 'C'
  stage: Stage
  needsSecondVerb?: true
  nearTrivial?: true
}

export const GRAMMAR_FEATURES: readonly GrammarFeature[] = [
  { k: 'past', label: '过去', full: '一般过去时', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'prog', label: '进行', full: '现在进行时', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'perf', label: '完成', full: '现在完成时', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'pastprog', label: '过进', full: '过去进行时', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'pastperf', label: '过完', full: '过去完成时', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'future', label: '将来', full: '一般将来时', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'cont', label: '续进', full: '完成进行时', kind: 'form', layer: 'A', stage: 'L3' },
  { k: 'modal', label: '情态', full: '加情态动词', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'passive', label: '被动', full: '被动语态', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'neg', label: '否定', full: '否定句', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 's3', label: '三单', full: '第三人称单数', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'pl', label: '复数', full: '名词用复数', kind: 'form', layer: 'A', stage: 'L1' },
  { k: 'infin', label: '不定', full: '用不定式', kind: 'form', layer: 'X', stage: 'L2', needsSecondVerb: true },
  { k: 'ger', label: '动名', full: '用动名词', kind: 'form', layer: 'X', stage: 'L2', needsSecondVerb: true },
  { k: 'obj', label: '加宾', full: '加一个宾语', kind: 'add', layer: 'A', stage: 'L1' },
  { k: 'time', label: '时间', full: '加时间状语', kind: 'add', layer: 'A', stage: 'L1' },
  { k: 'place', label: '地点', full: '加地点状语', kind: 'add', layer: 'A', stage: 'L1' },
  { k: 'cause', label: '原因', full: '加原因状语', kind: 'add', layer: 'A', stage: 'L2' },
  { k: 'num', label: '数词', full: '加数词', kind: 'add', layer: 'A', stage: 'L1' },
  { k: 'poss', label: '所有格', full: "名词用所有格（'s）", kind: 'add', layer: 'A', stage: 'L1' },
  { k: 'refl', label: '反身', full: '用反身代词', kind: 'add', layer: 'A', stage: 'L2' },
  { k: 'indef', label: '不定代', full: '用不定代词', kind: 'add', layer: 'A', stage: 'L2' },
  { k: 'art', label: '冠词', full: '加冠词', kind: 'add', layer: 'B', stage: 'L1', nearTrivial: true },
  { k: 'prep', label: '介词', full: '加介词短语', kind: 'add', layer: 'B', stage: 'L1', nearTrivial: true },
  { k: 'adv', label: '状语', full: '加一个状语', kind: 'add', layer: 'B', stage: 'L2', nearTrivial: true },
  { k: 'manner', label: '方式', full: '加方式状语', kind: 'add', layer: 'B', stage: 'L2', nearTrivial: true },
  { k: 'degree', label: '程度', full: '加程度状语', kind: 'add', layer: 'B', stage: 'L2', nearTrivial: true },
  { k: 'possess', label: '物主', full: '用物主代词', kind: 'add', layer: 'B', stage: 'L1', nearTrivial: true },
  { k: 'subj', label: '加主语', full: '自己加一个主语', kind: 'add', layer: 'X', stage: 'L1' },
  { k: 'purpose', label: '目的', full: '加目的状语', kind: 'add', layer: 'X', stage: 'L2', needsSecondVerb: true },
  { k: 'ques', label: '疑问', full: '一般疑问句', kind: 'pattern', layer: 'C', stage: 'L1' },
  { k: 'emph', label: '强调', full: '强调句', kind: 'pattern', layer: 'C', stage: 'L3' },
  { k: 'inv', label: '倒装', full: '倒装句', kind: 'pattern', layer: 'C', stage: 'L3' },
  { k: 'excl', label: '感叹', full: '感叹句', kind: 'pattern', layer: 'A', stage: 'L2' },
  { k: 'imper', label: '祈使', full: '祈使句', kind: 'pattern', layer: 'C', stage: 'L1' },
  { k: 'objcl', label: '宾从', full: '宾语从句', kind: 'pattern', layer: 'C', stage: 'L2' },
  { k: 'attr', label: '定从', full: '定语从句', kind: 'pattern', layer: 'C', stage: 'L2' },
  { k: 'advcl', label: '状从', full: '状语从句', kind: 'pattern', layer: 'C', stage: 'L2' },
  { k: 'there', label: '存现', full: 'there be 句型', kind: 'pattern', layer: 'C', stage: 'L1' },
  { k: 'cmp', label: '比较', full: '比较级（-er / more ＋ than）', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'sup', label: '最高', full: '最高级（the ＋ -est / most）', kind: 'form', layer: 'A', stage: 'L2' },
  { k: 'conj', label: '并列', full: '用并列连词', kind: 'pattern', layer: 'A', stage: 'L3' },
  { k: 'ifcl', label: '条件', full: 'if 条件句', kind: 'pattern', layer: 'A', stage: 'L3' },
  { k: 'result', label: '结果', full: '加结果状语', kind: 'pattern', layer: 'A', stage: 'L3' },
]

const FEATURES_BY_KEY = new Map(GRAMMAR_FEATURES.map((feature) => [feature.k, feature]))

export function grammarFeatureOf(key: unknown): GrammarFeature | null {
  return (typeof key === 'string' && FEATURES_BY_KEY.get(key.trim())) || null
}

export const grammarFeatureName = (key: unknown): string => grammarFeatureOf(key)?.full ?? ''

export interface SentenceVerb {
  base: string
  zh: string
  valence: 'both' | 'transitive' | 'intransitive'
  stage: Stage
  passiveOk?: false
}

export const SENTENCE_VERBS: readonly SentenceVerb[] = [
  { base: 'eat', zh: '吃', valence: 'both', stage: 'L1' },
  { base: 'drink', zh: '喝', valence: 'both', stage: 'L1' },
  { base: 'read', zh: '读', valence: 'both', stage: 'L1' },
  { base: 'write', zh: '写', valence: 'both', stage: 'L2' },
  { base: 'run', zh: '跑', valence: 'both', stage: 'L1', passiveOk: false },
  { base: 'swim', zh: '游泳', valence: 'intransitive', stage: 'L1' },
  { base: 'sing', zh: '唱', valence: 'both', stage: 'L1' },
  { base: 'dance', zh: '跳舞', valence: 'intransitive', stage: 'L1' },
  { base: 'cook', zh: '做饭', valence: 'both', stage: 'L2' },
  { base: 'clean', zh: '打扫', valence: 'both', stage: 'L2' },
  { base: 'wash', zh: '洗', valence: 'transitive', stage: 'L2' },
  { base: 'buy', zh: '买', valence: 'transitive', stage: 'L1' },
  { base: 'visit', zh: '参观', valence: 'transitive', stage: 'L2' },
  { base: 'help', zh: '帮助', valence: 'both', stage: 'L1' },
  { base: 'carry', zh: '搬', valence: 'transitive', stage: 'L2' },
  { base: 'finish', zh: '完成', valence: 'both', stage: 'L2' },
  { base: 'watch', zh: '观看', valence: 'transitive', stage: 'L1' },
  { base: 'study', zh: '学习', valence: 'both', stage: 'L2' },
  { base: 'drive', zh: '开车', valence: 'both', stage: 'L3' },
  { base: 'sleep', zh: '睡觉', valence: 'intransitive', stage: 'L1' },
  { base: 'bring', zh: '带来', valence: 'transitive', stage: 'L2' },
  { base: 'build', zh: '建造', valence: 'transitive', stage: 'L2' },
  { base: 'catch', zh: '抓住', valence: 'transitive', stage: 'L1' },
  { base: 'choose', zh: '选择', valence: 'both', stage: 'L2' },
  { base: 'come', zh: '来', valence: 'intransitive', stage: 'L1' },
  { base: 'draw', zh: '画', valence: 'both', stage: 'L1' },
  { base: 'find', zh: '找到', valence: 'transitive', stage: 'L1' },
  { base: 'fly', zh: '飞', valence: 'both', stage: 'L2', passiveOk: false },
  { base: 'forget', zh: '忘记', valence: 'both', stage: 'L2' },
  { base: 'give', zh: '给', valence: 'both', stage: 'L1' },
  { base: 'go', zh: '去', valence: 'intransitive', stage: 'L1' },
  { base: 'grow', zh: '生长', valence: 'both', stage: 'L2' },
  { base: 'hear', zh: '听见', valence: 'transitive', stage: 'L1' },
  { base: 'keep', zh: '保持', valence: 'transitive', stage: 'L2' },
  { base: 'know', zh: '知道', valence: 'transitive', stage: 'L1' },
  { base: 'leave', zh: '离开', valence: 'both', stage: 'L2' },
  { base: 'make', zh: '制作', valence: 'transitive', stage: 'L1' },
  { base: 'meet', zh: '遇见', valence: 'both', stage: 'L1' },
  { base: 'ride', zh: '骑', valence: 'both', stage: 'L2' },
  { base: 'see', zh: '看见', valence: 'transitive', stage: 'L1' },
  { base: 'speak', zh: '说', valence: 'both', stage: 'L1' },
  { base: 'take', zh: '拿', valence: 'transitive', stage: 'L1' },
  { base: 'teach', zh: '教', valence: 'both', stage: 'L2' },
  { base: 'think', zh: '想', valence: 'both', stage: 'L1' },
  { base: 'throw', zh: '扔', valence: 'transitive', stage: 'L2' },
  { base: 'wear', zh: '穿', valence: 'transitive', stage: 'L1' },
  { base: 'put', zh: '放', valence: 'transitive', stage: 'L1' },
  { base: 'sit', zh: '坐', valence: 'intransitive', stage: 'L1' },
]
