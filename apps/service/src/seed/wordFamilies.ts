/*
 * Parses a plain text table of word families into two linked lists when the module loads: the
 * families with their forms, and one pair for each step from a word to the form derived from it.
 * The loop at the end fills both arrays, working through a block line by line, since a form is
 * tied to a parent already read. Pairs point to the same family and form objects that the families
 * hold, so a change to one shows in the other.
 */
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'

export interface WordForm {
  word: string
  pos: string
  posRaw: string
  posLabel: string
  zh: string
  depth: number
  parent?: string
  via?: { affix: string }
}

/**
 * The base word is also the first entry of forms, with depth 0 and no parent.
 */
export interface WordFamily {
  familyId: string
  base: string
  zh: string
  note?: string
  forms: WordForm[]
}

export interface ConversionPair {
  pairId: string
  family: WordFamily
  from: WordForm
  to: WordForm
  derivation: string
  difficulty: number
}

/** The base word with tag and meaning; below it each form with tag, meaning, the word it comes from and how it changes. */
const FAMILIES = `
care n. 关心；小心
careful adj. 小心的 care -ful
careless adj. 粗心的 care -less
carefully adv. 小心地 careful -ly
carelessness n. 粗心 careless -ness

happy adj. 快乐的
happily adv. 快乐地 happy -ly 变 y 为 i
happiness n. 幸福 happy -ness 变 y 为 i

use v. 使用
useful adj. 有用的 use -ful
useless adj. 没有用的 use -less
user n. 使用者 use -er 去掉词尾的 e

beauty n. 美；美丽
beautiful adj. 美丽的 beauty -ful 变 y 为 i
beautifully adv. 优美地 beautiful -ly

act v. 行动；表演
action n. 行动 act -ion
actor n. 演员 act -or
active adj. 积极的 act -ive
actively adv. 积极地 active -ly

safe adj. 安全的
safely adv. 安全地 safe -ly
safety n. 安全 safe -ty

help v. 帮助
helpful adj. 有帮助的 help -ful
helpless adj. 无助的 help -less
helper n. 帮手 help -er

success n. 成功
successful adj. 成功的 success -ful
successfully adv. 成功地 successful -ly

invent v. 发明
invention n. 发明物 invent -ion
inventor n. 发明家 invent -or
inventive adj. 善于发明的 invent -ive

luck n. 运气
lucky adj. 幸运的 luck -y
luckily adv. 幸好 lucky -ly 变 y 为 i

differ v. 不同；有区别
different adj. 不同的 differ -ent
difference n. 差别 differ -ence
differently adv. 不同地 different -ly

hope n. 希望
hopeful adj. 抱有希望的 hope -ful
hopeless adj. 没有希望的 hope -less
hopefully adv. 满怀希望地 hopeful -ly

create v. 创造
creation n. 创作；作品 create -ion 去掉词尾的 e
creative adj. 有创造力的 create -ive 去掉词尾的 e
creatively adv. 有创意地 creative -ly

danger n. 危险
dangerous adj. 危险的 danger -ous
dangerously adv. 危险地 dangerous -ly
endanger v. 危及 danger en-

kind adj. 善良的
kindly adv. 亲切地 kind -ly
kindness n. 善意 kind -ness

nature n. 大自然
natural adj. 自然的 nature -al 去掉词尾的 e
naturally adv. 自然地 natural -ly

decide v. 决定
decision n. 决定 decide -sion 去掉词尾的 de
decisive adj. 果断的 decide -sive 去掉词尾的 de

power n. 力量
powerful adj. 强大的 power -ful
powerless adj. 无能为力的 power -less
powerfully adv. 有力地 powerful -ly

wide adj. 宽的
widely adv. 广泛地 wide -ly
width n. 宽度 wide -th 去掉词尾的 e
widen v. 加宽 wide -en 去掉词尾的 e

comfort n. 舒适
comfortable adj. 舒适的 comfort -able
comfortably adv. 舒服地 comfortable -ly 去掉词尾的 le`

const NOTES: Partial<Record<string, string>> = {
  care: '-ful 表示「充满」，-less 表示「没有」，所以 careful 和 careless 意思相反。',
  safe: 'safety 和 safely 都保留 safe 词尾的 e。',
  wide: 'wide 里的 i 读 /aɪ/，到了 width 里读 /ɪ/。',
}

/**
 * Every tag used in the table must be one of these four, as the lookup in the loop has no
 * fallback.
 */
const POS_OF_TAG: Record<string, string> = { 'n.': 'noun', 'v.': 'verb', 'adj.': 'adjective', 'adv.': 'adverb' }

export const WORD_FAMILIES: WordFamily[] = []
export const CONVERSION_PAIRS: ConversionPair[] = []

// Blocks are separated by exactly one empty line, and the first line of each names the family.
for (const block of FAMILIES.trim().split('\n\n')) {
  // Fields are split at single spaces, so a meaning must not contain one. Only the change note at
  // the end may, because its pieces are joined again below.
  const rows = block.split('\n').map((line) => line.split(' '))
  const [[base, , gloss]] = rows
  const family: WordFamily = { familyId: `wf-${base}`, base, zh: gloss, note: NOTES[base], forms: [] }
  WORD_FAMILIES.push(family)
  for (const [word, posRaw, zh, parent, affix, ...change] of rows) {
    const pos = POS_OF_TAG[posRaw]
    // Searches only the forms read so far, so a parent must stand above its derivatives; with no
    // match the form would count as a base word.
    const from = family.forms.find((form) => form.word === parent)
    // Depth is the number of steps from the base: care 0, careful 1, carefully 2.
    const origin = from ? { depth: from.depth + 1, parent, via: { affix } } : { depth: 0 }
    const to = { word, pos, posRaw, posLabel: PART_OF_SPEECH_LABELS[pos]!, zh, ...origin }
    family.forms.push(to)
    // A base word comes from nothing, so it yields no pair.
    if (!from) continue
    const steps = change.length ? `${parent} ${change.join(' ')}，再加 ${affix}` : `${parent} 加 ${affix}`
    // A change of spelling adds 2 to the depth: carefully is 2, happily 1 + 2 = 3, luckily 2 + 2 =
    // 4. The derivation of happily reads "happy 变 y 为 i，再加 -ly → happily".
    const difficulty = to.depth + (change.length ? 2 : 0)
    CONVERSION_PAIRS.push({ pairId: `wp-${word}`, family, from, to, derivation: `${steps} → ${word}`, difficulty })
  }
}
