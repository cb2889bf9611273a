// Pages of school work as young pupils fill them in. What a question tests is named as the syllabus names it.
import type { Sheet, SheetQuestion, Slip } from './sheets.ts'

/**
 * The key doubles as what the pupil wrote, so the two cannot differ, and full marks are given.
 */
export const right = (no: string, point: string, stem: string, key: string, full = 10): SheetQuestion => ({
  no,
  point,
  stem,
  written: key,
  key,
  outcome: 'correct',
  score: [full, full],
})

/**
 * The pair is what the pupil wrote, then the key. Both are strings, so the compiler will not
 * notice them swapped. There is no part credit: the score is 0 out of 10.
 */
const wrong = (
  no: string,
  point: string,
  stem: string,
  [written, key]: [string, string],
  slip: Slip,
): SheetQuestion => ({
  no,
  point,
  stem,
  written,
  key,
  outcome: 'wrong',
  score: [0, 10],
  slip,
})

/**
 * Three right and two wrong, 30 points out of 50. Each slip must explain the very answer written:
 * 8 instead of 7 means one too few was taken away. `gap` may be left out, as in the third
 * question.
 */
const firstMaths: SheetQuestion[] = [
  right('1', '整数加减法', '8 + 7 = ______。', '15'),
  wrong('2', '整数加减法', '13 − 6 = ______。', ['8', '7'], {
    cause: '计算错误',
    reason: '13 减 6 少减了 1，所以多出来 1。',
    gap: ['用加法想减法', '想一想 6 加几等于 13，那个数就是答案。'],
    steps: ['6 + 7 = 13。', '所以 13 − 6 = 7。'],
    advice: '算完减法，用加法验一验：答案加上减掉的数，是不是原来的数？',
  }),
  wrong('3', '比较数的大小', '17 和 15，哪个数大？______', ['15', '17'], {
    cause: '审题错误',
    reason: '题目问哪个数大，你写的是小的那个数。',
    steps: ['两个数的十位都是 1，要看个位。', '7 比 5 大，所以 17 大。'],
    advice: '先圈出“大”或“小”，再写答案。',
  }),
  right('4', '万以内数的认识', '1 个十和 6 个一合起来是______。', '16'),
  right('5', '整数加减法', '盒子里有 9 支蜡笔，又放进 4 支，现在一共有______支。', '13'),
]

/**
 * The wrong answers follow from their causes: 12 is 102 without its middle 0, and 300 comes from
 * taking a tonne as 100 kilograms. The right ones hold too: 2 × (8 + 5) = 26 and 48 ÷ 4 = 12.
 */
const maths: SheetQuestion[] = [
  right('1', '多位数乘法', '25 × 4 = ______。', '100'),
  wrong('2', '多位数除法', '306 ÷ 3 = ______。', ['12', '102'], {
    cause: '计算错误',
    reason: '十位上 0 除以 3 得 0，这个 0 要写在商里，不能漏掉。',
    gap: ['商中间的 0', '哪一位不够商 1，就在那一位写 0 占住位置。'],
    steps: ['百位：3 ÷ 3 = 1。', '十位：0 ÷ 3 = 0，写上 0。', '个位：6 ÷ 3 = 2，商是 102。'],
    advice: '先估一估商是几位数，算完再对一对。',
  }),
  wrong('3', '克、千克和吨', '3 吨 = ______千克。', ['300', '3000'], {
    cause: '概念混淆',
    reason: '1 吨是 1000 千克，你当成了 100 千克。',
    gap: ['吨和千克的进率', '1 吨 = 1000 千克。'],
    steps: ['1 吨是 1000 千克。', '3 吨就是 3 个 1000 千克，也就是 3000 千克。'],
    advice: '换算之前，先把两个单位的进率写在旁边。',
  }),
  right('4', '周长', '一个长方形长 8 厘米，宽 5 厘米，它的周长是______厘米。', '26'),
  right('5', '平均数', '小明 4 天一共看了 48 页书，平均每天看______页。', '12'),
]

/**
 * One slip in four questions, so 30 points out of 40. The statement's full stop is written where
 * "吗" calls for a question mark.
 */
const firstChinese: SheetQuestion[] = [
  right('1', '汉语拼音', '看拼音写词语：dà shù ______', '大树'),
  right('2', '笔画与笔顺', '“木”字一共有______画。', '4'),
  wrong('3', '词语与标点', '在句子末尾加标点：你吃饭了吗______', ['。', '？'], {
    cause: '语感依赖',
    reason: '这句话是在问别人，句子末尾要用问号。',
    gap: ['问句用问号', '句子在问别人，末尾就用问号。'],
    steps: ['句子里有“吗”，是在问别人。', '所以末尾用问号。'],
    advice: '写完一句话读一读：是在问，还是在说？',
  }),
  right('4', '词语与标点', '“大”的反义词是______。', '小'),
]

/**
 * The slip swaps two characters that look alike, so `written` and `key` differ by a single
 * component; take care when editing them.
 */
const chinese: SheetQuestion[] = [
  right('1', '多音字与形近字', '“音乐”的“乐”，拼音是______。', 'yuè'),
  wrong('2', '多音字与形近字', '把成语补充完整：守______待兔。', ['柱', '株'], {
    cause: '字词记忆错误',
    reason: '“株”是露在地面上的树桩，“柱”是支撑房屋的柱子。',
    gap: ['分清“株”和“柱”', '先想意思再选字：故事里的兔子撞在树桩上。'],
    steps: ['成语讲的是兔子撞上树桩的故事。', '树桩是“株”，所以写“守株待兔”。'],
    advice: '拿不准写哪个字时，先用每个字组一个词，再比一比意思。',
  }),
  right('3', '标点与修改句子', '把句子补完整：我们要养成讲卫生______。', '的习惯'),
  right('4', '词语与成语', '“寒冷”的反义词是______。', '炎热'),
]

/**
 * `years` holds the first and last year a sheet is meant for. The two ranges of each subject meet
 * without overlapping, 1 to 2 and 3 to 6, which gives every primary year one maths and one Chinese
 * sheet. `satisfies` checks the shape but keeps the four names as exact keys.
 */
export const PRIMARY_SHEETS = {
  firstMaths: { subject: '数学', heading: '数学练习：20 以内的数', questions: firstMaths, years: [1, 2] },
  primaryMaths: { subject: '数学', heading: '数学练习：计算和单位', questions: maths, years: [3, 6] },
  firstChinese: { subject: '语文', heading: '语文练习：拼音和词语', questions: firstChinese, years: [1, 2] },
  primaryChinese: { subject: '语文', heading: '语文练习：词语和句子', questions: chinese, years: [3, 6] },
} satisfies Record<string, Sheet>
