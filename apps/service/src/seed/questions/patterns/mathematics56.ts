import { fraction, gcd, isSame, lcm, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'fraction-sum',
  topic: '分数加减法',
  // One denominator holds the other at first; in the end both share a factor.
  figures: (dice, step) => {
    const bottom = dice.whole(2, 9)
    const other = step ? dice.whole(2, 12) : bottom * dice.whole(2, 4)
    return [dice.whole(1, bottom - 1), bottom, dice.whole(1, other - 1), other, step]
  },
  fit: (top, bottom, otherTop, other, step) =>
    gcd(top, bottom) * gcd(otherTop, other) === 1 &&
    top / bottom + otherTop / other < 1 &&
    (step === 0 || (bottom % other > 0 && other % bottom > 0 && gcd(bottom, other) > 1 === (step === 2))),
  few: 50,
  ask: (top, bottom, otherTop, other) => {
    const common = lcm(bottom, other)
    const [one, two] = [(top * common) / bottom, (otherTop * common) / other]
    const sum = fraction(one + two, common)
    const unreduced = `${one + two}/${common}`
    return {
      content: [
        `计算：${top}/${bottom} + ${otherTop}/${other}`,
        `一条路，第一天修了全长的 ${top}/${bottom}，第二天修了全长的 ${otherTop}/${other}。两天一共修了全长的几分之几？`,
      ],
      answer: sum,
      ways: [unreduced, `${top}/${bottom}+${otherTop}/${other}=${sum}`, sum.replace(/(.+)\/(.+)/, '$2分之$1')],
      keys: [
        [`${top}/${bottom} + ${otherTop}/${other}`, '两个分母不同，每一份不一样大，要先通分。'],
        ['两天一共', '把两天修的合起来，用加法。'],
      ],
      analysis: `<p>${top}/${bottom} + ${otherTop}/${other} = ${one}/${common} + ${two}/${common} = ${unreduced === sum ? '' : `${unreduced} = `}<b>${sum}</b>。</p>`,
      slips: [
        [fraction(top + otherTop, bottom + other), '概念混淆', '不能分子加分子、分母加分母。'],
        [fraction(top + otherTop, common), '步骤跳跃', '通分时分母乘了几，分子也要乘几。'],
      ],
      layers: [
        '求两个异分母分数的和。',
        '练习先通分再相加。',
        '- 异分母分数加法\n- 易错：分母也相加',
        '分母相同，分数单位才相同，才能直接相加。',
        `1. ${bottom} 和 ${other} 的最小公倍数是 ${common}。\n2. 通分得 ${one}/${common} + ${two}/${common}。\n3. 得 **${sum}**。`,
        '通分就是把两个分数都切成一样大的小份，再数一共有几份。',
      ],
    }
  },
  proves: (answer, top, bottom, otherTop, other) => isSame(worthOf(answer) - otherTop / other, top / bottom),
})
