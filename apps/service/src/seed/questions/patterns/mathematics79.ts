/*
 * Defines a junior question on finding a linear function from two points of its graph. The drawn
 * slope, intercept and two x values pass in the same order through fit, ask and proves, so the
 * four signatures must stay aligned.
 */
import { worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'line-two-points',
  topic: '一次函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 5),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step === 2 ? -4 : 1, 2),
    dice.whole(3, step ? 6 : 4),
  ],
  // A zero intercept would make the sign slip equal the answer, and a zero left would do the same
  // for the slip that uses low as b.
  fit: (slope, start, left) => slope * start * left !== 0,
  ask: (slope, start, left, right) => {
    // Low and high follow x, not size: slope -2, start 3, x 1 and 4 give 1 and -5, so 3k = -6.
    const [low, high] = [left, right].map((x) => slope * x + start)
    const line = `y = ${slope}x + ${start}`
    return {
      content: [
        `一次函数 y = kx + b 的图象经过点 (${left}, ${low}) 和 (${right}, ${high})。求这个函数的解析式。`,
        `一条直线经过点 (${left}, ${low}) 和 (${right}, ${high})。它是哪个一次函数的图象？写出解析式。`,
      ],
      answer: line,
      ways: [`y=${slope}x+${start}`, `y=${start}+${slope}x`, `${slope}x+${start}`],
      keys: [[`经过点 (${left}, ${low}) 和 (${right}, ${high})`, '点在图象上，坐标就满足解析式，可以代进去。']],
      analysis: `<p>把两点代入 y = kx + b，两式相减得 ${right - left}k = ${high - low}，k = ${slope}，b = ${start}，所以 <b>${line}</b>。</p>`,
      slips: [
        [`y = ${slope}x + ${-start}`, '负号/符号处理错误', `求 b 时移项要变号，b 是 ${start}。`],
        [`y = ${slope}x + ${low}`, '概念混淆', `${low} 是 x = ${left} 时的函数值；b 是 x = 0 时的函数值。`],
        [`y = ${-slope}x + ${start}`, '负号/符号处理错误', '求 k 时，y 的差和 x 的差要按同样的顺序相减。'],
      ],
      layers: [
        '知道直线上的两个点，求一次函数的解析式。',
        '练习待定系数法。',
        '- 待定系数法\n- 易错：求 b 时弄错符号',
        '两点确定一条直线；两个未知的系数，需要两个方程。',
        `1. 代入两点，得到关于 k 和 b 的两个方程。\n2. 相减得 k = ${slope}。\n3. 代回去得 b = ${start}，所以 **${line}**。`,
        'k 是 x 每增加 1 时 y 的变化，所以用 y 的差除以 x 的差就能得到它。',
      ],
    }
  },
  proves: (answer, slope, start, left, right) =>
    [left, right].every((x) => worthOf(answer, { x }) === slope * x + start),
})
