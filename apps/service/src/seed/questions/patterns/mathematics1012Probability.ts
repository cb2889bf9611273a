/*
 * Defines question patterns on probability, counting and the binomial theorem for senior maths,
 * each handed to drawn as it is declared. Numbers flow one way: figures picks values, some
 * patterns restrict them with fit, ask turns them into wording, answer, explanation and typical
 * wrong answers, and proves recalculates the result from the same values. ask, fit and proves
 * receive the values by position, so a change in the order figures returns them must be made in
 * all of these. step indexes three-entry lists and so has to be 0, 1 or 2. The patterns share no
 * mutable state, and proves doesn't reuse results from ask.
 */
import { choose, fraction, inBrackets, isSame, neat, numbersIn, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-sample-space',
  topic: '样本空间与随机事件',
  // Two dice, whose points come to this sum
  figures: (dice, step) => [dice.whole([3, 3, 8][step], [11, 6, 11][step]), ['等于', '小于', '大于'][step]],
  few: 3,
  ask: (sum, how) => {
    // Turns 0 to 35 into ordered throws: the quotient by 6 gives the first die, the remainder the
    // second. Index 8 becomes (2, 3), and index 35 becomes (6, 6).
    const pairs = Array.from({ length: 36 }, (_, at) => [Math.floor(at / 6) + 1, (at % 6) + 1])
    // The last branch stands for 大于, so a fourth word in figures would silently be counted as
    // greater than. Both comparisons are strict.
    const good = pairs.filter(([one, other]) =>
      how === '等于' ? one + other === sum : how === '小于' ? one + other < sum : one + other > sum,
    )
    const right = good.length
    // With 小于 5 the answer is 6. The unordered slip keeps only pairs with one <= other, giving 4.
    // The boundary slip adds the throws that equal the sum, 6 − |5 − 7| = 4, giving 10. Of the two
    // conditional slips one is always false, so the list holds a non-array entry.
    return {
      content: [
        `先后抛掷两枚骰子，用 (x, y) 表示第一枚和第二枚的点数。事件“点数之和${how} ${sum}”包含多少个样本点？`,
        `一枚骰子抛掷两次，用 (x, y) 表示两次的点数。事件“两次点数之和${how} ${sum}”包含多少个样本点？`,
      ],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [['(x, y)', '(1, 2) 和 (2, 1) 是两个不同的样本点。']],
      analysis: `<p>按第一个点数列举：${good.map((pair) => `(${pair.join(', ')})`).join('、')}，共 <b>${right} 个</b>。</p>`,
      slips: [
        [
          `${good.filter(([one, other]) => one <= other).length} 个`,
          '概念混淆',
          '两个点数有先后，交换以后是另一个样本点。',
        ],
        how !== '等于' && [`${right + 6 - Math.abs(sum - 7)} 个`, '审题错误', `和等于 ${sum} 的样本点不算。`],
        how === '等于' && ['36 个', '审题错误', '这是整个样本空间的样本点的个数。'],
      ],
      layers: [
        '数一数一个事件包含多少个样本点。',
        '练习用集合表示试验的结果和事件。',
        '- 样本点与事件\n- 易错：没有区分先后',
        '试验的每个可能结果是一个样本点，事件是样本空间的子集。',
        `1. 固定第一个点数。\n2. 找出第二个点数。\n3. 共 **${right} 个**。`,
        '区分先后以后，36 个样本点的可能性都相同，才便于求概率。',
      ],
    }
  },
  // Counts with two plain loops instead of the pair list, so a mistake in the index arithmetic of
  // ask would show up here.
  proves: (answer, sum, how) => {
    let count = 0
    for (let one = 1; one <= 6; one++)
      for (let other = 1; other <= 6; other++)
        if (how === '等于' ? one + other === sum : how === '小于' ? one + other < sum : one + other > sum) count++
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10s-outcomes-of-coins',
  topic: '样本空间与随机事件',
  // The kind widens with step: first the whole sample space, then possibly an exact number of
  // heads, finally exact or at least.
  figures: (dice, step) => [
    dice.whole(3, [4, 5, 6][step]),
    dice.whole(1, 4),
    dice.pick([['全'], ['全', '恰'], ['恰', '至少']][step]),
  ],
  // The wording for 全 doesn't mention heads, so heads is pinned to 1 there; otherwise the same
  // question could come from several sets of figures. Exactly half heads, such as 2 of 4, is
  // rejected too.
  fit: (coins, heads, kind) => heads < coins && (kind !== '全' || heads === 1) && 2 * heads !== coins,
  few: 2,
  ask: (coins, heads, kind) => {
    // Builds the binomial coefficient step by step. Multiplying before dividing keeps each step a
    // whole number: for 4 coins, ways(1) is 1 × 4 / 1 = 4 and ways(2) is 4 × 3 / 2 = 6.
    const ways = (k: number): number => (k === 0 ? 1 : (ways(k - 1) * (coins - k + 1)) / k)
    const all = 2 ** coins
    // For 至少 the counts from heads up to coins are added, both ends included. With 5 coins and at
    // least 4 heads that is 5 + 1 = 6, and the explanation below removes the other 26 from 32.
    const right =
      kind === '全'
        ? all
        : kind === '恰'
          ? ways(heads)
          : Array.from({ length: coins - heads + 1 }, (_, at) => ways(heads + at)).reduce((sum, one) => sum + one, 0)
    // All three texts are built whatever the kind, and the lookup keeps one. A new kind needs an
    // entry here and in event, or the question text would contain undefined.
    const how = {
      全: `每次有 2 种结果，2 的 ${coins} 次方是 ${all}`,
      恰: `从 ${coins} 次中选出正面的位置，有 ${right} 种`,
      至少: `从全部 ${all} 个里，去掉正面不到 ${heads} 次的 ${all - right} 个`,
    }[kind]
    const event = {
      全: '样本空间一共有多少个样本点？',
      恰: `事件“恰好 ${heads} 次正面”包含多少个样本点？`,
      至少: `事件“至少 ${heads} 次正面”包含多少个样本点？`,
    }[kind]
    return {
      content: [`连续抛一枚硬币 ${coins} 次，依次记下每次是正面还是反面。${event}`],
      answer: right,
      ways: [`${right}个`, `有${right}个`],
      keys: [['依次记下', '先后次序不同，就是不同的样本点。']],
      analysis: `<p>${how}。所以是 <b>${right}</b> 个。</p>`,
      slips: [
        [
          kind === '全' ? 2 * coins : all,
          kind === '全' ? '公式误用' : '审题错误',
          kind === '全' ? '每次都有 2 种，要相乘，不是相加。' : '这是样本空间中样本点的个数。',
        ],
        [
          kind === '全' ? coins + 1 : kind === '恰' ? heads : ways(heads),
          '概念混淆',
          kind === '全'
            ? '只看了正面的次数，没有看先后。'
            : kind === '恰'
              ? '正面可以出现在不同的位置。'
              : '正面更多的情况也要算。',
        ],
      ],
      layers: [
        '数出样本点的个数。',
        '练习列出样本空间。',
        '- 样本点\n- 易错：忽略先后次序',
        '样本空间是全体可能的基本结果；随机事件是它的子集。',
        `1. 用“正”“反”依次写出结果。\n2. 数出符合的。\n3. **${right}** 个。`,
        '把先后分清楚，每个样本点的可能性才相等，以后求概率才方便。',
      ],
    }
  },
  // Writes all of them down.
  proves: (answer, coins, heads, kind) => {
    // Each number below 2 ** coins is one sequence, with a 1 for heads. toString(2) drops leading
    // zeros, which does no harm since only the ones are counted: 5 gives "101", so 2 heads.
    const counts = Array.from(
      { length: 2 ** coins },
      (_, at) => [...at.toString(2)].filter((digit) => digit === '1').length,
    )
    return (
      worthOf(answer) ===
      counts.filter((count) => kind === '全' || (kind === '恰' ? count === heads : count >= heads)).length
    )
  },
})

drawn({
  id: 'm10-one-of-each',
  topic: '古典概型',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, [4, 6, 8][step]),
    step ? dice.pick(['一红一白', '颜色相同']) : '一红一白',
  ],
  // With a minimum of 2 each, this rejects only 2 and 2. There 一红一白 would have two identical wrong
  // answers: 2/6 for the opposite event and 4/12 for the mixed counting, both 1/3.
  fit: (red, white) => red + white > 4,
  few: 8,
  ask: (red, white, wanted) => {
    // Unordered pairs throughout. With 3 red and 2 white there are 10 pairs, 3 × 2 = 6 of them
    // mixed and 4 of one colour. The second slip doubles only the denominator, giving 6/20.
    const all = ((red + white) * (red + white - 1)) / 2
    const good = wanted === '一红一白' ? red * white : all - red * white
    const right = fraction(good, all)
    return {
      content: [
        `袋中有 ${red} 个红球和 ${white} 个白球，大小相同。一次摸出两个球，${wanted}的概率是多少？`,
        `盒子里有 ${red} 个红球、${white} 个白球，除颜色外都相同。从中随机取出两个球，求${wanted}的概率。`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['两个球', `从 ${red + white} 个球中取两个，不分先后。`]],
      analysis: `<p>取出两个球，共 ${all} 种等可能的结果，${wanted}的有 ${good} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(all - good, all), '审题错误', `这是${wanted === '一红一白' ? '颜色相同' : '一红一白'}的概率。`],
        [fraction(good, 2 * all), '推理不严谨', '数总数时分了先后，数符合的结果时没有分。'],
      ],
      layers: [
        '求摸出两个球的颜色的概率。',
        '练习古典概型。',
        '- 古典概型\n- 易错：两次计数的方法不一致',
        '各个结果等可能时，概率等于符合的结果数除以总数。',
        `1. 共 ${all} 种。\n2. 符合的有 ${good} 种。\n3. 得 **${right}**。`,
        '分不分先后都可以，但分子和分母要用同一种数法。',
      ],
    }
  },
  // One ball after the other.
  proves: (answer, red, white, wanted) => {
    // Ordered draws double both counts, so the ratio must agree with ask: 3 red and 2 white give
    // 12 mixed out of 20, the same as 6 out of 10.
    const [all, mixed] = [(red + white) * (red + white - 1), 2 * red * white]
    return isSame(worthOf(answer), (wanted === '一红一白' ? mixed : all - mixed) / all)
  },
})

drawn({
  id: 'm10s-two-numbers-drawn',
  topic: '古典概型',
  figures: (dice, step) => [dice.whole(4, [6, 8, 10][step]), dice.pick([['偶'], ['偶', '奇'], ['奇', '积']][step])],
  few: 3,
  ask: (count, kind) => {
    // The inner length equals the outer index, so the second number is always smaller than the
    // first. Each unordered pair therefore appears once and no number meets itself; index 0 adds
    // nothing. A count of 5 gives 10 pairs.
    const pairs = Array.from({ length: count }, (_, one) =>
      Array.from({ length: one }, (_, other) => [one + 1, other + 1]),
    ).flat()
    // 偶 has no test of its own and falls through to remainder 0. For numbers 1 to 5 the counts are
    // 4 for 偶, 6 for 奇 and 7 for 积.
    const isMeant = ([a, b]: number[]) => (kind === '积' ? (a * b) % 2 === 0 : (a + b) % 2 === (kind === '奇' ? 1 : 0))
    const good = pairs.filter(isMeant).length
    const right = fraction(good, pairs.length)
    // Counting starts at 1, so an odd count has one more odd number than even ones: 1 to 5 holds 3
    // odd and 2 even.
    const odd = Math.ceil(count / 2)
    return {
      content: [
        `从 1 到 ${count} 这 ${count} 个整数中，随机取出两个不同的数。它们的${kind === '积' ? '积是偶数' : `和是${kind}数`}的概率是多少？`,
      ],
      answer: right,
      ways: [`${good}/${pairs.length}`, `概率是${right}`],
      keys: [['两个不同的数', `一共有 ${pairs.length} 种取法，每种可能性相同。`]],
      analysis: `<p>奇数有 ${odd} 个，偶数有 ${count - odd} 个。${{ 偶: '和是偶数，两个数同奇或同偶', 奇: '和是奇数，一奇一偶', 积: '积是偶数，至少有一个偶数' }[kind]}，有 ${good} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(pairs.length - good, pairs.length), '审题错误', '这是相反的事件的概率。'],
        right !== '1/2' && ['1/2', '推理不严谨', '奇偶两种情况的可能性不一定相等，要数出来。'],
        right === '1/2' && [fraction(good, count * count), '公式误用', '取出的数不同，也不分先后，总数不是平方。'],
      ],
      layers: [
        '求取出两个数的概率。',
        '练习古典概型。',
        '- 古典概型\n- 易错：凭感觉说一半',
        '概率 = 事件包含的样本点数 ÷ 样本点总数。',
        `1. 总数是 ${pairs.length}。\n2. 符合的有 ${good} 种。\n3. **${right}**。`,
        '两个数的奇偶并不独立：取走一个奇数，剩下的奇数就少了一个。',
      ],
    }
  },
  proves: (answer, count, kind) => {
    // Works from the parity counts with ordered draws, without listing pairs. For 5 numbers mixed
    // is 2 × 3 × 2 / 20 = 0.6 and bothOdd is 3 × 2 / 20 = 0.3, so an even product has 1 − 0.3 =
    // 0.7.
    const [odd, even] = [Math.ceil(count / 2), Math.floor(count / 2)]
    const mixed = (2 * odd * even) / (count * (count - 1))
    const bothOdd = (odd * (odd - 1)) / (count * (count - 1))
    return isSame(worthOf(answer), kind === '奇' ? mixed : kind === '偶' ? 1 - mixed : 1 - bothOdd)
  },
})

drawn({
  id: 'm10-either-event',
  topic: '概率的性质与频率',
  // In hundredths: both single ones, and together.
  figures: (dice, step) => [
    dice.whole(3, 9) * (step === 2 ? 7 : 10),
    dice.whole(2, 8) * (step ? 5 : 10),
    dice.whole(1, 8) * (step ? 5 : 10),
  ],
  // The strict comparison leaves each event some chance of happening without the other. Keeping
  // the union below 100 leaves a positive chance that neither happens, which one of the slips
  // needs.
  fit: (one, other, both) => both < Math.min(one, other) && one + other - both < 100,
  few: 20,
  ask: (one, other, both) => {
    // The sum is taken in whole hundredths and divided once at the end, which avoids adding
    // decimal fractions. For 60, 50 and 20 it is 90, so 0.9; the slips are then 1.1, 0.7 and 0.1.
    const right = (one + other - both) / 100
    return {
      content: [
        `事件 A 发生的概率是 ${one / 100}，事件 B 发生的概率是 ${other / 100}，A 和 B 同时发生的概率是 ${both / 100}。求 A、B 中至少有一个发生的概率。`,
        `随机选一名学生，他会游泳的概率是 ${one / 100}，会滑冰的概率是 ${other / 100}，两样都会的概率是 ${both / 100}。他至少会一样的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [[`${both / 100}`, '两个事件能同时发生，相加时这一部分算了两次。']],
      analysis: `<p>${one / 100} + ${other / 100} − ${both / 100} = <b>${right}</b>。</p>`,
      slips: [
        [(one + other) / 100, '推理不严谨', '两个事件不互斥，不能直接相加。'],
        [(one + other - 2 * both) / 100, '概念混淆', '这是恰好发生一个的概率。'],
        [(100 - one - other + both) / 100, '审题错误', '这是两个都不发生的概率。'],
      ],
      layers: [
        '求两个事件至少发生一个的概率。',
        '练习概率的运算法则。',
        '- 概率的加法\n- 易错：不互斥时直接相加',
        '至少发生一个的概率，等于两个概率之和，减去同时发生的概率。',
        `1. 看清两个事件能不能同时发生。\n2. 相加，再减去重复的部分。\n3. 得 **${right}**。`,
        '这和数两个集合的并集是一个道理。',
      ],
    }
  },
  // Only the one, only the other, and both.
  proves: (answer, one, other, both) => isSame(worthOf(answer) * 100, one - both + (other - both) + both),
})

drawn({
  id: 'm10s-one-of-three-ways',
  topic: '概率的性质与频率',
  // Both chances are at most 0.45, so the draw keeps at least 0.1.
  figures: (dice, step) => [
    dice.whole(5, 45) / 100,
    dice.whole(5, 45) / 100,
    ['平', dice.pick(['平', '不输']), '不输'][step],
  ],
  fit: (win, lose) => win + lose < 0.95 && win !== lose,
  ask: (win, lose, kind) => {
    // Hundredths such as 0.35 have no exact binary form, so a raw difference may carry a tiny
    // error; derived values go through neat before they enter the text.
    const draw = neat(1 - win - lose)
    // Not losing is taken as the complement of lose, not as win plus draw. With win 0.3 and lose
    // 0.2 the draw is 0.5 and not losing is 0.8; the slips for 不输 are its two halves, 0.3 and 0.5.
    const right = kind === '平' ? draw : neat(1 - lose)
    return worked(
      [
        `甲、乙下棋，甲获胜的概率是 ${win}，乙获胜的概率是 ${lose}，其余是和棋。${kind === '平' ? '下成和棋' : '甲不输'}的概率是多少？`,
      ],
      [kind === '平' ? `1 − ${win} − ${lose}` : `1 − ${lose}`, right, ''],
      [['其余是和棋', '三种结果互斥，概率的和是 1。']],
      [
        [
          kind === '平' ? neat(win + lose) : win,
          kind === '平' ? '审题错误' : '推理不严谨',
          kind === '平' ? '这是分出胜负的概率。' : '甲不输，还包括和棋。',
        ],
        [
          kind === '平' ? neat(1 - win) : draw,
          '步骤跳跃',
          kind === '平' ? '乙获胜的概率也要减去。' : '甲不输，还包括甲获胜。',
        ],
      ],
      [
        '由两种结果的概率求其余的。',
        '练习互斥事件和对立事件。',
        '- 互斥与对立\n- 易错：漏掉一种结果',
        '互斥事件至少发生一个的概率等于概率的和；对立事件的概率和是 1。',
        '所有的结果合起来是一定会发生的，所以概率的和是 1。',
      ],
    )
  },
  // Adds the remaining outcomes back and expects 1. For 不输 only lose is missing, 0.8 + 0.2; for 平
  // both wins are, 0.5 + 0.2 + 0.3.
  proves: (answer, win, lose, kind) => isSame(worthOf(answer) + lose + (kind === '平' ? win : 0), 1),
})

drawn({
  id: 'm10-exactly-one-hits',
  topic: '事件的独立性',
  // Chances are held in tenths as whole numbers, so their products are whole hundredths.
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), ['都', '恰好', '至少'][step]],
  // With a 5 the 恰好 answer would be the same whatever the other chance is: 5 × (10 − other) + 5 ×
  // other is always 50 of 100.
  fit: (one, other) => one !== other && one !== 5 && other !== 5,
  few: 30,
  ask: (one, other, kind) => {
    const both = one * other
    const none = (10 - one) * (10 - other)
    // For 7 and 4, both is 28 and none is 3 × 6 = 18, which leaves 54 for 恰好 and 82 for 至少. The
    // exclamation mark holds only while the keys match the words chosen in figures.
    const parts = { 都: both, 恰好: 100 - both - none, 至少: 100 - none }[kind]!
    const wanted = { 都: '两人都命中', 恰好: '恰好有一人命中', 至少: '至少有一人命中' }[kind]
    const work = {
      都: `${one / 10} × ${other / 10}`,
      恰好: `${one / 10} × ${(10 - other) / 10} + ${(10 - one) / 10} × ${other / 10}`,
      至少: `1 − ${(10 - one) / 10} × ${(10 - other) / 10}`,
    }[kind]
    const right = parts / 100
    // The slips depend on the kind. For 恰好 with 7 and 4 they are 0.28 (both hit) and 0.42, where
    // the half 3 × 4 is forgotten. For 至少 the slip is 0.54, exactly one hit.
    return {
      content: [
        `甲、乙两人各射击一次，命中的概率分别是 ${one / 10} 和 ${other / 10}，互不影响。${wanted}的概率是多少？`,
        `甲投篮命中的概率是 ${one / 10}，乙投篮命中的概率是 ${other / 10}，两人是否命中互不影响。各投一次，求${wanted}的概率。`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['互不影响', '两个事件相互独立，同时发生的概率等于概率的积。']],
      analysis: `<p>${work} = <b>${right}</b>。</p>`,
      slips: [
        kind !== '都' && [both / 100, '审题错误', '这是两人都命中的概率。'],
        kind === '都' && [(one + other) / 10, '公式误用', '同时发生的概率是积，不是和。'],
        kind === '都' && [none / 100, '审题错误', '这是两人都没有命中的概率。'],
        kind === '恰好' && [(one * (10 - other)) / 100, '步骤跳跃', '还有乙命中、甲没有命中的情形。'],
        kind === '至少' && [(100 - both - none) / 100, '审题错误', '两人都命中也符合“至少一人”。'],
      ],
      layers: [
        `求${wanted}的概率。`,
        '练习利用事件的独立性。',
        '- 相互独立事件\n- 易错：漏了一种情形',
        '两个事件相互独立时，它们同时发生的概率等于各自概率的积。',
        `1. 分清有哪几种情形。\n2. 列出 ${work}。\n3. 得 **${right}**。`,
        '一个人是否命中，不改变另一个人命中的可能性，所以可以相乘。',
      ],
    }
  },
  // Counts the squares of a field of ten by ten.
  proves: (answer, one, other, kind) => {
    let count = 0
    for (let row = 0; row < 10; row++)
      for (let column = 0; column < 10; column++) {
        // Rows below one are hits of the first person, columns below other hits of the second.
        // With 7 and 4 the squares with two hits number 28, and those with one hit 42 + 12 = 54.
        const hits = Number(row < one) + Number(column < other)
        if (kind === '都' ? hits === 2 : kind === '恰好' ? hits === 1 : hits > 0) count++
      }
    return isSame(worthOf(answer) * 100, count)
  },
})

drawn({
  id: 'm10s-at-least-one-works',
  topic: '事件的独立性',
  // step is passed on as a fourth value because ask and proves don't receive it otherwise, and
  // both need it to know whether a third part exists. Three parts occur only with 并.
  figures: (dice, step) => [
    dice.whole(5, 9) / 10,
    dice.whole(5, 9) / 10,
    ['并', dice.pick(['并', '串']), '并'][step],
    step,
  ],
  few: 9,
  fit: (a, b, _, step) => step < 2 || a !== b,
  ask: (a, b, kind, step) => {
    // Zero stands for no third part: it makes the factor 1 − third equal to 1 and adds nothing to
    // a sum. In a product it would wipe out the result, hence the third || 1 in the slip.
    const third = step === 2 ? 0.5 : 0
    // In parallel the system fails only if all parts fail. For 0.8 and 0.6 that gives 1 − 0.2 ×
    // 0.4 = 0.92, and with the third part 1 − 0.04 = 0.96. In series 0.8 × 0.6 = 0.48.
    const right = kind === '串' ? neat(a * b) : neat(1 - (1 - a) * (1 - b) * (1 - third))
    const parts = step === 2 ? '三个' : '两个'
    return worked(
      [
        `一个系统有${parts}互不影响的元件，正常工作的概率是 ${a}、${b}${step === 2 ? '、0.5' : ''}。${kind === '串' ? '两个都正常，系统才正常' : '只要有一个正常，系统就正常'}。系统正常的概率是多少？`,
      ],
      kind === '串'
        ? [`${a} × ${b}`, right, '']
        : [`1 − (1 − ${a}) × (1 − ${b})${step === 2 ? ' × (1 − 0.5)' : ''}`, right, ''],
      [['互不影响', kind === '串' ? '互相独立，同时发生的概率是积。' : '先求全都不正常的概率，再用 1 去减。']],
      [
        [
          kind === '串' ? neat(1 - (1 - a) * (1 - b)) : neat(a * b * (third || 1)),
          '审题错误',
          kind === '串' ? '这是至少一个正常的概率。' : '这是全都正常的概率。',
        ],
        [
          kind === '串' ? neat((a + b) / 2) : neat(a + b + third),
          '公式误用',
          kind === '串' ? '同时发生的概率是积，不是平均数。' : '概率不能这样相加，结果超过了 1。',
        ],
      ],
      [
        '求系统正常工作的概率。',
        '练习独立事件的概率。',
        '- 独立事件\n- 易错：把概率直接相加',
        '独立事件同时发生的概率等于各自概率的积。',
        '“至少有一个”的反面是“一个也没有”，从反面算只有一种情况。',
      ],
    )
  },
  // Goes through all states.
  proves: (answer, a, b, kind, step) => {
    const chances = step === 2 ? [a, b, 0.5] : [a, b]
    let works = 0
    // Each bit of state says whether one part works, so the loop meets each combination once. For
    // 0.8, 0.6 and 0.5, state 5 means first and third up, with chance 0.8 × 0.4 × 0.5 = 0.16.
    for (let state = 0; state < 2 ** chances.length; state++) {
      const up = chances.map((_, at) => ((state >> at) & 1) === 1)
      const chance = chances.reduce((all, one, at) => all * (up[at] ? one : 1 - one), 1)
      if (kind === '串' ? up.every(Boolean) : up.some(Boolean)) works += chance
    }
    // Reads the last number in the answer. The tolerance absorbs rounding from adding up to seven
    // products. If there is no number, the difference is NaN and the comparison is false.
    return Math.abs(works - numbersIn(answer).at(-1)!) < 1e-9
  },
})

drawn({
  id: 'm11-at-least-one',
  topic: '计数原理与排列组合',
  figures: (dice, step) => [
    dice.whole(3, [6, 8, 10][step]),
    dice.whole(2, [5, 6, 8][step]),
    dice.whole([2, 2, 3][step], [3, 4, 5][step]),
  ],
  // taken <= boys keeps an all-boys choice possible, so there is something to subtract. The last
  // condition keeps two slips apart: when girls × taken equals the total, choosing one girl and
  // then anyone gives the unrestricted count. With 6 boys, 3 girls and 3 taken both would be 84.
  fit: (boys, girls, taken) => taken <= boys && taken <= girls + 1 && girls * taken !== boys + girls,
  few: 14,
  ask: (boys, girls, taken) => {
    // For 5 boys, 3 girls and 2 taken: 28 − 10 = 18. The first slip gives 3 × 7 = 21, because each
    // of the 3 pairs of girls is counted twice; exactly one girl gives 3 × 5 = 15.
    const [all, without] = [choose(boys + girls, taken), choose(boys, taken)]
    const right = all - without
    return {
      content: [
        `从 ${boys} 名男生和 ${girls} 名女生中选 ${taken} 人参加志愿服务，至少有 1 名女生，有多少种选法？`,
        `兴趣小组有 ${boys} 名男生、${girls} 名女生，要选 ${taken} 人去参观科技馆，其中至少有 1 名女生。一共有多少种不同的选法？`,
      ],
      answer: `${right} 种`,
      ways: [right, `${right}种`],
      keys: [['至少有 1 名女生', '反面是“一名女生也没有”，从总数里减去它更快。']],
      analysis: `<p>从 ${boys + girls} 人中任选 ${taken} 人，有 ${all} 种；全是男生的有 ${without} 种。${all} − ${without} = <b>${right}</b>（种）。</p>`,
      slips: [
        [
          `${girls * choose(boys + girls - 1, taken - 1)} 种`,
          '推理不严谨',
          '先选 1 名女生，再从其余的人中任选，有两名或更多女生的选法会重复计算。',
        ],
        [`${all} 种`, '审题错误', '全是男生的选法没有去掉。'],
        [`${girls * choose(boys, taken - 1)} 种`, '审题错误', '这是恰好有 1 名女生的选法。'],
      ],
      layers: [
        '求至少含一名女生的选法总数。',
        '练习用反面来计数。',
        '- 组合\n- 易错：先选一名、再任选，重复计数',
        '“至少有一个”的反面是“一个也没有”，总数减去反面就是所求。',
        `1. 总数是 ${all}。\n2. 全是男生的有 ${without}。\n3. 相减，得 **${right} 种**。`,
        '每一种选法不是含有女生，就是全是男生，两类不重复也不遗漏。',
      ],
    }
  },
  // One girl, two girls, and so on.
  proves: (answer, boys, girls, taken) => {
    // Adds the cases by number of girls and starts at 1, since none is excluded. For 5 boys, 3
    // girls and 2 taken: 15 + 3 = 18.
    let sum = 0
    for (let chosen = 1; chosen <= Math.min(girls, taken); chosen++)
      sum += choose(girls, chosen) * choose(boys, taken - chosen)
    return worthOf(answer) === sum
  },
})

drawn({
  id: 'm11m-side-by-side',
  topic: '计数原理与排列组合',
  figures: (dice, step) => [
    dice.whole([3, 4, 5][step], [5, 6, 7][step]),
    dice.pick([['邻'], ['邻', '不邻'], ['不邻', '端']][step]),
  ],
  few: 3,
  ask: (people, kind) => {
    const factorial = (n: number): number => (n < 2 ? 1 : n * factorial(n - 1))
    const all = factorial(people)
    // The two neighbours count as one block, which leaves people − 1 items, and the block has two
    // inner orders. Five people give 2 × 24 = 48 of 120.
    const together = 2 * factorial(people - 1)
    // 端 has the same count as 不邻: one person has people − 2 inner places and the others any order,
    // and (n − 2) × (n − 1)! equals n! − 2 × (n − 1)!. For five people both are 72.
    const right = { 邻: together, 不邻: all - together, 端: all - together }[kind]!
    const [asked, hint, sum] = {
      邻: [
        '甲、乙两人相邻，有多少种排法？',
        '把甲、乙看作一个整体，两人之间还可以交换。',
        `2 × ${factorial(people - 1)}`,
      ],
      不邻: ['甲、乙两人不相邻，有多少种排法？', '用全部的排法减去相邻的排法。', `${all} − ${together}`],
      端: [
        '甲不站在两端，有多少种排法？',
        `甲有 ${people - 2} 个位置可选，其余的人任意排。`,
        `${people - 2} × ${factorial(people - 1)}`,
      ],
    }[kind] as [string, string, string]
    // The second slip forgets the swap inside the pair: for five people 24 instead of 48, or 120 −
    // 24 = 96 instead of 72. For 端 it forgets the choice of place and also gives 24.
    return worked(
      [`${people} 个人排成一排照相，${asked}`],
      [sum, right, '种'],
      [[kind === '端' ? '两端' : '相邻', hint]],
      [
        [all, '审题错误', '这是没有限制时的排法。'],
        [
          kind === '邻' ? factorial(people - 1) : kind === '不邻' ? all - factorial(people - 1) : factorial(people - 1),
          '步骤跳跃',
          kind === '端' ? '甲的位置还有几种选择，要乘上。' : '甲、乙两人之间还可以交换次序。',
        ],
      ],
      [
        '求有限制条件的排法。',
        '练习排列。',
        '- 相邻与不相邻\n- 易错：忘了内部的次序',
        '相邻的看作一个整体；有特殊要求的人先安排。',
        '先满足特殊的要求，剩下的人就可以自由地排。',
      ],
    )
  },
  // Counts the places of both, with the others in any order.
  proves: (answer, people, kind) => {
    let places = 0
    // Places both people in order, even for 端, where the second one is unrestricted; that way the
    // rest is always people − 2 others. Five people give 8 neighbouring placements or 12 for 端.
    for (let one = 0; one < people; one++)
      for (let other = 0; other < people; other++)
        if (one !== other)
          places += Number(
            { 邻: Math.abs(one - other) === 1, 不邻: Math.abs(one - other) > 1, 端: one > 0 && one < people - 1 }[kind],
          )
    // Stays 1 when people is 3, since one remaining person has a single order. Otherwise it grows
    // to the factorial of people − 2, so 8 × 6 = 48 for five.
    let rest = 1
    for (let n = 2; n <= people - 2; n++) rest *= n
    return worthOf(answer) === places * rest
  },
})

drawn({
  id: 'm11-binomial-term',
  topic: '二项式定理',
  // The power of x that is wanted in (ax + b)ⁿ
  figures: (dice, step) => [
    dice.whole(1, [2, 3, 3][step]),
    dice.whole(step ? -3 : 1, 3),
    dice.whole([4, 5, 6][step], [6, 7, 8][step]),
    dice.whole(2, 5),
  ],
  // If a were 1 and b were 1 or −1, the coefficient would match the binomial one apart from its
  // sign, and the first slip would lose its point. power < n makes sure that b takes part in the
  // term.
  fit: (a, b, n, power) => b !== 0 && (a > 1 || Math.abs(b) > 1) && power < n,
  few: 25,
  ask: (a, b, n, power) => {
    // x is taken from power brackets and b from the rest. For a 2, b −3, n 5 and power 2 this is
    // 10 × 4 × (−27) = −1080.
    const right = choose(n, power) * a ** power * b ** (n - power)
    const term = `(${a}x + ${b})${raised(n)}`
    const wanted = `x${raised(power)}`
    // Swapping the exponents in the same example gives 10 × 8 × 9 = 720. That slip is left out
    // when n is twice power, because both exponents are then equal and the swap changes nothing.
    // The sign slip needs a negative b.
    return {
      content: [`求 ${term} 的展开式中 ${wanted} 的系数。`, `在 ${term} 的展开式中，含 ${wanted} 的项的系数是多少？`],
      answer: right,
      ways: [`系数是${right}`, `系数为${right}`],
      keys: [['系数', '项的系数包括括号里的数的乘方，和二项式系数不同。']],
      analysis: `<p>含 ${wanted} 的项，要在 ${n} 个括号中选 ${power} 个取 x 项，其余取常数，有 ${choose(n, power)} 种选法。系数是 ${choose(n, power)} × ${a}<sup>${power}</sup> × ${inBrackets(b)}<sup>${n - power}</sup> = <b>${right}</b>。</p>`,
      slips: [
        [choose(n, power), '概念混淆', '这是二项式系数，还要乘括号里的数的乘方。'],
        b < 0 && [-right, '负号/符号处理错误', `${b} 的 ${n - power} 次方，符号弄错了。`],
        n !== 2 * power && [choose(n, power) * a ** (n - power) * b ** power, '公式误用', '两个数的指数用反了。'],
      ],
      layers: [
        '求二项展开式中一项的系数。',
        '练习用通项求指定的项。',
        '- 二项式定理\n- 易错：把二项式系数当成项的系数',
        '展开 (p + q)ⁿ 时，从 n 个括号中各取 p 或 q 相乘，再把同类项合并。',
        `1. 有 ${choose(n, power)} 种取法。\n2. 乘上两个数的乘方。\n3. 得 **${right}**。`,
        '同类项有多少个，就看有多少种取法，所以系数里有组合数。',
      ],
    }
  },
  // Multiplies out, one bracket after the other.
  proves: (answer, a, b, n, power) => {
    let terms = [1]
    // terms[k] is the coefficient of xᵏ. The added 0 makes room for the next power, and the map
    // still reads the old array, as the assignment comes last. With a 2 and b −3, [1] becomes [−3,
    // 2] and then [9, −12, 4].
    for (let turn = 0; turn < n; turn++) terms = [...terms, 0].map((term, at) => term * b + (terms[at - 1] ?? 0) * a)
    // Number cannot read the typographic minus, so it is swapped for a plain hyphen first;
    // otherwise negative answers would turn into NaN and fail.
    return Number(answer.replace('−', '-')) === terms[power]
  },
})

drawn({
  id: 'm11m-sum-of-coefficients',
  topic: '二项式定理',
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 5][step]),
    dice.whole(step ? -4 : 1, 3),
    dice.whole(3, [5, 6, 7][step]),
    step ? dice.pick(['系', '式']) : '系',
  ],
  // Sums of 0, 1 and −1 are left out because their powers hardly depend on n. A sum of 2 would
  // make both kinds of question give 2 ** n. The limit keeps results small: 5 ** 4 = 625 passes, 5
  // ** 5 = 3125 doesn't.
  fit: (a, b, n) => b !== 0 && Math.abs(a + b) > 1 && Math.abs(a + b) ** n < 2500 && a + b !== 2,
  few: 10,
  ask: (a, b, n, kind) => {
    const isAll = kind === '系'
    // Setting x to 1 leaves a + b inside the bracket. With 3, 2 and n 4 the coefficients add up to
    // 625 and the binomial ones to 16; each serves as the wrong answer to the other question.
    const right = isAll ? (a + b) ** n : 2 ** n
    const term = `(${a}x + ${b})${raised(n)}`
    return worked(
      [`${term} 的展开式中，${isAll ? '各项系数的和' : '二项式系数的和'}是多少？`],
      [isAll ? `${inBrackets(a + b)}${raised(n)}` : `2${raised(n)}`, right, ''],
      [
        [
          isAll ? '各项系数的和' : '二项式系数的和',
          isAll ? '令 x = 1，得到的就是各项系数的和。' : '二项式系数只和 n 有关，和 x 前面的数无关。',
        ],
      ],
      [
        [isAll ? 2 ** n : (a + b) ** n, '概念混淆', isAll ? '这是二项式系数的和。' : '这是各项系数的和。'],
        [isAll ? (a + b) * n : 2 * n, '公式误用', '是 n 次方，不是乘 n。'],
      ],
      [
        isAll ? '求展开式各项系数的和。' : '求二项式系数的和。',
        '分清系数和二项式系数。',
        '- 系数与二项式系数\n- 易错：两者弄混',
        '令 x = 1 得各项系数的和；二项式系数的和是 2 的 n 次方。',
        'x = 1 时，每一项都只剩下系数，加起来就是它们的和。',
      ],
    )
  },
  // Multiplies it out.
  proves: (answer, a, b, n, kind) => {
    let row = [1]
    // For 式 both a and b are replaced by 1, which yields the rows of Pascal's triangle. For 系 with
    // a 3 and b 2 the rows are [2, 3] and [4, 12, 9], whose sums 5 and 25 are the powers of a + b.
    for (let time = 0; time < n; time++)
      row = [...row, 0].map((one, at) => (kind === '系' ? b : 1) * one + (kind === '系' ? a : 1) * (row[at - 1] ?? 0))
    return worthOf(answer) === row.reduce((sum, one) => sum + one, 0)
  },
})

drawn({
  id: 'm11-total-probability',
  topic: '条件概率与全概率公式',
  figures: (dice, step) => [dice.whole(1, 9) * 10, dice.whole(1, [5, 8, 9][step]), dice.whole(1, [5, 8, 9][step])],
  // With equal shares the plain average would be correct, although it is offered as a slip. With
  // equal rates the shares would make no difference to the result.
  fit: (share, one, other) => share !== 50 && one !== other,
  ask: (share, one, other) => {
    // A share times a rate is in hundredths of a percent, so dividing by 100 gives a percentage.
    // For 30, 4 and 2: (120 + 140) / 100 = 2.6. The slips are 3, 6 and, with the rates swapped,
    // 3.4.
    const right = (share * one + (100 - share) * other) / 100
    // ways also accepts the plain decimal, 0.026 in that example. Shares are multiples of 10, so
    // it has at most three decimals, and toFixed(4) removes only floating-point residue.
    return {
      content: [
        `某厂的产品中，甲车间生产的占 ${share}%，乙车间生产的占 ${100 - share}%。甲车间的次品率是 ${one}%，乙车间的次品率是 ${other}%。从全部产品中任取一件，它是次品的概率是多少？`,
        `一家商店的灯泡，${share}% 来自甲厂，次品率是 ${one}%；其余来自乙厂，次品率是 ${other}%。任取一只灯泡，它是次品的概率是多少？`,
      ],
      answer: `${right}%`,
      ways: [Number((right / 100).toFixed(4)), `概率是${right}%`],
      keys: [[`${share}%`, '两个来源所占的比例不同，不能直接取平均。']],
      analysis: `<p>${share}% × ${one}% + ${100 - share}% × ${other}% = <b>${right}%</b>。</p>`,
      slips: [
        [`${(one + other) / 2}%`, '推理不严谨', '两个来源的产品不一样多，不能直接取平均。'],
        [`${one + other}%`, '公式误用', '每个次品率都要先乘所占的比例。'],
        [`${(share * other + (100 - share) * one) / 100}%`, '审题错误', '两个来源的次品率用反了。'],
      ],
      layers: [
        '由各来源的比例和次品率，求总的次品率。',
        '练习全概率公式。',
        '- 全概率公式\n- 易错：直接取平均',
        '把一件事按来源分成几种情形，每种情形的概率乘该情形下的条件概率，再相加。',
        `1. 甲：${share}% × ${one}%。\n2. 乙：${100 - share}% × ${other}%。\n3. 相加，得 **${right}%**。`,
        '次品不是来自甲，就是来自乙，两种情形互斥，概率可以相加。',
      ],
    }
  },
  // Counts the bad ones among ten thousand.
  proves: (answer, share, one, other) => isSame(Number.parseFloat(answer) * 100, share * one + (100 - share) * other),
})

drawn({
  id: 'm11m-second-draw',
  topic: '条件概率与全概率公式',
  figures: (dice, step) => [
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, [5, 7, 9][step]),
    ['条', dice.pick(['条', '第二']), '第二'][step],
  ],
  // Both conditions keep the answer away from one half: equal numbers give red / all = 1/2, and
  // one more red than white gives (red − 1) / (all − 1) = 1/2 once a red ball is gone.
  fit: (red, white) => red !== white && red !== white + 1,
  few: 8,
  ask: (red, white, kind) => {
    const all = red + white
    const isGiven = kind === '条'
    // Without knowledge of the first draw the two cases add up to red / all, since red × (red − 1)
    // + white × red equals red × (all − 1). With 4 red and 2 white the answers are 3/5 when the
    // first is known to be red and 4/6 otherwise.
    const right = isGiven ? fraction(red - 1, all - 1) : fraction(red, all)
    return worked(
      [
        `袋中有 ${red} 个红球和 ${white} 个白球，大小相同。不放回地依次摸出两个球。${isGiven ? '已知第一次摸到红球，第二次也摸到红球的概率是多少？' : '不知道第一次的结果，第二次摸到红球的概率是多少？'}`,
      ],
      isGiven
        ? [`(${red} − 1) ÷ (${all} − 1)`, right, '']
        : [`${red}/${all} × ${red - 1}/${all - 1} + ${white}/${all} × ${red}/${all - 1}`, right, ''],
      [
        [
          '不放回',
          isGiven
            ? `第一次摸走了一个红球，还剩 ${all - 1} 个球，其中 ${red - 1} 个是红的。`
            : '第一次可能是红球，也可能是白球，分两种情况相加。',
        ],
      ],
      [
        [
          isGiven ? fraction(red, all) : fraction(red - 1, all - 1),
          '概念混淆',
          isGiven ? '球少了一个，红球也少了一个。' : '这是已知第一次摸到红球时的概率。',
        ],
        [fraction(red * (red - 1), all * (all - 1)), '概念混淆', '这是两次都摸到红球的概率。'],
      ],
      [
        '求第二次摸到红球的概率。',
        '分清条件概率和全概率。',
        '- 条件概率\n- 易错：不看有没有已知条件',
        isGiven ? '在已知条件下，只在剩下的情况里计算。' : '全概率公式：把各种情况的概率分别求出，再相加。',
        '不知道第一次的结果时，第二个球和第一个球没有区别，机会相同。',
      ],
    )
  },
  // Goes through all pairs of balls.
  proves: (answer, red, white, kind) => {
    const all = red + white
    let [wanted, possible] = [0, 0]
    for (let one = 0; one < all; one++)
      for (let other = 0; other < all; other++)
        if (one !== other && (kind !== '条' || one < red)) {
          possible++
          wanted += Number(other < red)
        }
    return isSame(worthOf(answer), wanted / possible)
  },
})
