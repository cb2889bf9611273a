// The finer causes of mistakes belong to five families.

export const FAMILY_LABELS = {
  knowledge: '知识缺口',
  comprehension: '审题理解',
  reasoning: '推理断点',
  execution: '执行偏差',
  strategy: '策略不当',
} as const

export type CauseFamily = keyof typeof FAMILY_LABELS

/** The first that fits; a cause that fits none is a gap in knowledge. */
const WORDS: [CauseFamily, RegExp][] = [
  ['strategy', /思路|设计|选取|迁移|语感|单一|步骤混乱|实验缺陷/],
  ['comprehension', /审题|忽视|误读|遗漏|漏听|定位|情感|概括/],
  ['reasoning', /推理|推断|跳跃|因果|断链|片面|绝对化|过度|脱节|无依据/],
  ['execution', /计算|运算|符号|单位|拼写|配平|读数|表达|表述/],
]

export const familyOf = (cause: string): CauseFamily => WORDS.find(([, words]) => words.test(cause))?.[0] ?? 'knowledge'
