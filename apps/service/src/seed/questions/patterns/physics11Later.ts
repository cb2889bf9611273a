// Coils and transformers, heat and light quanta, as the second term of year 11 learns them.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Defines three drawn questions for senior physics, on transformers, the first law of
 * thermodynamics and the photoelectric effect. Each builds the numbers in its question from chosen
 * figures so that the answer is a plain quotient or difference, and proves checks it by running
 * the relation in another direction.
 */
const { drawn } = patternsFor('物理', 'senior')

drawn({
  id: 'phys11b-transformer',
  topic: '交变电流与变压器',
  figures: (dice, step) => [
    dice.pick([2, 4, 5, 10, 20]),
    dice.whole(2, [20, 25, 30][step]) * 10,
    dice.pick([110, 220, 380]),
  ],
  // The primary has ratio times the secondary's turns, and ratio is at least 2, so the voltage
  // always steps down. With ratio 5, 100 turns and 220 V the coils have 500 and 100 turns and the
  // answer is 44 V.
  ask: (ratio, turns, volts) =>
    worked(
      `理想变压器的原线圈有 ${ratio * turns} 匝，副线圈有 ${turns} 匝。原线圈接在 ${volts} V 的交流电源上，副线圈两端的电压是多少伏？`,
      [`${volts} × ${turns} ÷ ${ratio * turns}`, volts / ratio, 'V'],
      [['理想变压器', '电压之比等于匝数之比。']],
      [
        [volts * ratio, '公式选取错误', '副线圈的匝数少，电压应该更低。'],
        [volts, '概念不清', '两个线圈的匝数不同，电压就不同。'],
      ],
      [
        '由匝数和原线圈的电压求副线圈的电压。',
        '练习变压器的规律。',
        '- 电压与匝数成正比\n- 易错：把比例弄反',
        '理想变压器原、副线圈的电压之比等于匝数之比。',
        '每一匝分到的电压一样多，匝数少，加起来就少。',
      ],
    ),
  // Compares volts per turn on the two coils, which an ideal transformer keeps equal.
  proves: (answer, ratio, turns, volts) => isSame(Number.parseFloat(answer) / turns, volts / (ratio * turns)),
})

drawn({
  id: 'phys11b-worked-and-heated',
  topic: '热力学第一定律',
  // Work starts at 100 J and heat ends at 90 J, so the internal energy always rises, as the
  // question says.
  figures: (dice, step) => [dice.whole(10, [40, 60, 90][step]) * 10, dice.whole(2, 9) * 10],
  ask: (work, heat) =>
    worked(
      `压缩汽缸中的气体，对它做了 ${work} J 的功，同时气体向外放出 ${heat} J 的热量。气体的内能增加了多少焦？`,
      [`${work} − ${heat}`, work - heat, 'J'],
      [['向外放出', '做功使内能增加，放热使内能减少。']],
      [
        [work + heat, '概念不清', '热量是放出去的，要减去；吸热时才相加。'],
        [work, '条件忽视', '漏掉了放出的热量。'],
      ],
      [
        '由做功和放热求气体内能的变化。',
        '练习热力学第一定律。',
        '- 内能的变化 = 外界做的功 + 吸收的热量\n- 易错：不看吸热还是放热',
        '外界对气体做功和气体吸热取正，反过来取负。',
        '内能像存款，做功存进去，放热取出来，余额就是两者的差。',
      ],
    ),
  proves: (answer, work, heat) => isSame(Number.parseFloat(answer) + heat, work),
})

drawn({
  id: 'phys11b-freed-electrons',
  topic: '光电效应',
  figures: (dice, step) => [dice.whole(20, 48), dice.whole(3, [20, 30, 40][step])],
  // Equal figures would make both wrong answers the same, since free / 5 and (bound + free) / 10
  // then agree. With 25 and 12 the photon carries 3.7 eV, the answer is 1.2 eV, and the wrong ones
  // are 2.4 and 3.7.
  fit: (bound, free) => bound !== free,
  ask: (bound, free) =>
    worked(
      `一种金属的逸出功是 ${bound / 10} eV。用光子能量为 ${(bound + free) / 10} eV 的光照射它，并把光的强度加倍。逸出的光电子最大初动能是多少 eV？`,
      [`${(bound + free) / 10} − ${bound / 10}`, free / 10, 'eV'],
      [['光的强度加倍', '强度只改变光子的数目，每个光子的能量不变。']],
      [
        [free / 5, '概念不清', '强度加倍时，光电子变多，每个光电子的最大初动能不变。'],
        [(bound + free) / 10, '条件忽视', '电子离开金属要先用掉一部分能量，也就是逸出功。'],
      ],
      [
        '求光电子的最大初动能。',
        '练习光电效应方程。',
        '- 最大初动能 = 光子能量 − 逸出功\n- 易错：以为光越强，动能越大',
        '一个电子吸收一个光子的能量，减去逸出功，剩下的是最大初动能。',
        '光更强，是来的光子更多，不是每个光子更有力气。',
      ],
    ),
  proves: (answer, bound, free) => isSame(Number.parseFloat(answer) * 10 + bound, bound + free),
})
