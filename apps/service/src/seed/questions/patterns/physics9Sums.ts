// More figures for year 9: heat, shared voltage and what a meter tells.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Registers the year 9 patterns for heat, series circuits, the electricity meter and gas burning,
 * all through one drawn function. Each draws the wanted result or the quantities behind it first,
 * and ask works out the givens from them, so the numbers in the text fit together. The values from
 * figures reach fit, ask and proves by position, and proves substitutes the answer back into the
 * physical relation.
 */
const { drawn } = patternsFor('物理', 'junior')

drawn({
  id: 'phys9x-how-warm-it-gets',
  topic: '比热容',
  figures: (dice, step) => [dice.whole(1, [3, 5, 8][step]), dice.whole(5, 40), dice.whole(10, 30)],
  // The final temperature stays below 95 ℃, so the water never comes near boiling.
  fit: (mass, rise, start) => rise + start < 95 && rise !== start && mass * rise !== rise + start,
  ask: (mass, rise, start) => {
    // Counts in units of 100 J to stay with integers. 2 kg warmed by 20 ℃ gives 1680, shown as 168
    // × 10³ J.
    const heat = 42 * mass * rise
    return worked(
      `${mass} kg 温度是 ${start} ℃ 的水，吸收了 ${heat / 10} × 10³ J 的热量。水的比热容是 4.2 × 10³ J/(kg·℃)，水温变成多少℃？`,
      [`${start} + ${heat / 10} × 10³ ÷ (4.2 × 10³ × ${mass})`, start + rise, '℃'],
      [['水温变成多少', `先求升高的温度：${heat / 10} ÷ (4.2 × ${mass}) = ${rise}（℃），再加上原来的温度。`]],
      [
        [rise, '条件忽视', '这是升高的温度，题目问的是后来的温度。'],
        [start + mass * rise, '条件忽视', `水有 ${mass} kg，热量要分给每一千克。`],
      ],
      [
        '由吸收的热量求后来的水温。',
        '练习用比热容求温度。',
        '- 升高的温度 = 热量 ÷（比热容 × 质量）\n- 易错：忘记加上原来的温度',
        '吸收的热量等于比热容、质量与升高的温度的乘积。',
        '“升高了”和“升高到”只差一个字，答案却不一样。',
      ],
    )
  },
  // Goes from the final temperature back to the heat in kilojoules: from 30 to 50 ℃, 4.2 × 2 × 20
  // = 168.
  proves: (answer, mass, rise, start) =>
    isSame(Number((4.2 * mass * (Number.parseFloat(answer) - start)).toFixed(6)), (42 * mass * rise) / 10),
})

drawn({
  id: 'phys9x-shared-voltage',
  topic: '串联和并联',
  figures: (dice, step) => [dice.whole(1, 4) * 5, dice.whole(1, [4, 6, 8][step]) * 5, dice.pick([0.1, 0.2, 0.3, 0.4])],
  // Equal resistors would share the voltage equally and make the wrong answer of half the supply
  // correct.
  fit: (one, other) => one !== other,
  few: 40,
  ask: (one, other, current) => {
    // Derived from the current, so the division in the solution comes out even: 10 Ω and 20 Ω at
    // 0.3 A need 9 V, of which 6 V falls on the second. Multiples of 5 times tenths need at most
    // one decimal, so two places lose nothing.
    const supply = Number(((one + other) * current).toFixed(2))
    return worked(
      `${one} Ω 和 ${other} Ω 的两个电阻串联，接在 ${supply} V 的电源上。${other} Ω 的电阻两端的电压是多少伏？`,
      [`${supply} × ${other} ÷ (${one} + ${other})`, Number((other * current).toFixed(2)), 'V'],
      [['串联', `串联时电流相等：${supply} ÷ (${one} + ${other}) = ${current}（A）。`]],
      [
        [supply, '概念不清', '并联时，每个电阻两端才都是电源电压。'],
        [Number((supply / 2).toFixed(2)), '条件忽视', '两个电阻不相等，电压不会平分。'],
        [Number((one * current).toFixed(2)), '条件忽视', `这是 ${one} Ω 的电阻两端的电压。`],
      ],
      [
        '求串联电路中一个电阻两端的电压。',
        '练习运用串联电路的规律。',
        '- 串联分压，电阻大的分得多\n- 易错：以为电压平分',
        '串联电路中电流处处相等，总电压等于各部分电压之和。',
        '像两个人分担一副担子，阻力大的那一位分到的更多。',
      ],
    )
  },
  // Ohm's law on the one resistor, 6 ÷ 20, must give the same current as on the whole circuit, 9 ÷
  // 30.
  proves: (answer, one, other, current) =>
    isSame(
      Number((Number.parseFloat(answer) / other).toFixed(6)),
      Number((((one + other) * current) / (one + other)).toFixed(6)),
    ),
})

drawn({
  id: 'phys9x-blinking-meter',
  topic: '电功和电功率',
  figures: (dice, step) => [
    dice.pick([1200, 1600, 3200]),
    dice.whole(2, [8, 12, 20][step]) * 100,
    dice.pick([3, 5, 6, 10, 15]),
  ],
  // The meter can only blink a whole number of times. 60000 joins 1000 W to the kilowatt with 60
  // minutes to the hour: 1200 imp at 500 W for 5 min gives 50.
  fit: (blinks, power, minutes) => (blinks * power * minutes) % 60000 === 0,
  few: 20,
  ask: (blinks, power, minutes) => {
    const count = (blinks * power * minutes) / 60000
    return worked(
      `电能表上标着“${blinks} imp/(kW·h)”，就是每用 1 kW·h 的电，指示灯闪 ${blinks} 次。只让一个电热器工作，${minutes} min 内指示灯闪了 ${count} 次。电热器的功率是多少瓦？`,
      [`${count} ÷ ${blinks} × 1000 ÷ (${minutes} ÷ 60)`, power, 'W'],
      [[`闪了 ${count} 次`, `用去的电能是 ${count} ÷ ${blinks}（kW·h），时间是 ${minutes} ÷ 60（h）。`]],
      [
        [(power * minutes) / 60, '条件忽视', '这是这段时间用的电，单位是 W·h，还要除以时间。'],
        [power / 1000, '单位错误', '这是以千瓦为单位的功率。'],
      ],
      [
        '由电能表指示灯闪的次数求功率。',
        '练习用电能表测量用电器的功率。',
        '- 功率 = 电能 ÷ 时间\n- 易错：时间和电能的单位',
        '电能等于闪烁的次数除以每千瓦时闪烁的次数，功率等于电能除以时间。',
        '关掉别的电器，看着电能表数一数，就能知道家里哪样东西最费电。',
      ],
    )
  },
  // How often it would blink for such a power.
  proves: (answer, blinks, power, minutes) =>
    Math.abs(((Number.parseFloat(answer) / 1000) * minutes * blinks) / 60 - (blinks * power * minutes) / 60000) < 1e-6,
})

drawn({
  id: 'phys9x-which-fuel-for-less',
  topic: '内能、热量与热值',
  figures: (dice, step) => [dice.whole(10, [30, 50, 80][step]), dice.whole(4, 8) * 10, dice.whole(20, 60)],
  // Litres come out with at most one decimal. When the rise equals the percentage they cancel, and
  // the litres would just repeat the mass figure.
  fit: (mass, rise, percent) => (mass * rise * 10) % percent === 0 && rise !== percent,
  few: 20,
  // The mass is in tenths of a kilogram, and with these constants the other factors cancel to one.
  // So 2.5 kg warmed by 40 ℃ at 50% needs 25 × 40 ÷ 50 = 20 L.
  ask: (mass, rise, percent) => {
    // Gas of 4.2 × 10⁷ J/m³, so that a cubic metre warms 10000 kg by one degree.
    const litres = (mass * rise) / percent
    return worked(
      `燃气灶把 ${mass / 10} kg 水的温度升高 ${rise} ℃，燃气放出的热只有 ${percent}% 被水吸收。水的比热容是 4.2 × 10³ J/(kg·℃)，燃气的热值是 4.2 × 10⁷ J/m³。要烧掉多少升燃气？`,
      [`4.2 × 10³ × ${mass / 10} × ${rise} ÷ ${percent}% ÷ (4.2 × 10⁷) × 1000`, litres, 'L'],
      [[`只有 ${percent}% 被水吸收`, '燃气放出的热等于水吸收的热除以这个百分数。']],
      [
        [(mass * rise) / 100, '条件忽视', '只有一部分热被水吸收，实际要烧掉更多燃气。'],
        [litres / 1000, '单位错误', '这是以立方米为单位的体积，1 m³ = 1000 L。'],
      ],
      [
        '求烧水要用的燃气。',
        '练习把热值、比热容和效率联系起来。',
        '- 燃气放出的热 > 水吸收的热\n- 易错：忘记效率',
        '燃气的体积等于它放出的热量除以热值。',
        '火苗不要超出锅底，被水吸收的热就多一些，燃气就省一些。',
      ],
    )
  },
  // Balances joules: 0.02 m³ at half use gives 420000 J, as the water takes in. Values this large
  // need a wider tolerance than elsewhere.
  proves: (answer, mass, rise, percent) =>
    Math.abs(((Number.parseFloat(answer) / 1000) * 4.2e7 * percent) / 100 - (4.2e3 * mass * rise) / 10) < 1e-3,
})
