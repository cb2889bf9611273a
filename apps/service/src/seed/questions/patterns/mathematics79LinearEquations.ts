import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-catch-up',
  topic: '根据情境列方程',
  // Two speeds and the head start in minutes.
  figures: (dice, step) => [
    dice.whole(5, [9, 12, 15][step]) * 10,
    dice.whole(5, [6, 8, 9][step]) * 10,
    dice.whole(3, [9, 15, 24][step]),
  ],
  fit: (gap, slow, start) => (slow * start) % gap === 0 && slow * start > gap,
  few: 15,
  ask: (gap, slow, start) => {
    const fast = slow + gap
    const time = (slow * start) / gap
    return {
      content: [
        `弟弟以每分钟 ${slow} 米的速度步行去学校，出发 ${start} 分钟后，哥哥骑车以每分钟 ${fast} 米的速度沿同一条路去追。哥哥出发后几分钟追上弟弟？`,
        `一支队伍以每分钟 ${slow} 米的速度前进，走了 ${start} 分钟后，通讯员从出发地骑车以每分钟 ${fast} 米的速度追赶。通讯员几分钟能追上队伍？`,
      ],
      answer: time,
      ways: [`${time}分钟`, `x=${time}`],
      keys: [
        [`出发 ${start} 分钟后`, `追上时，弟弟一共走了 (x + ${start}) 分钟，两人走的路程相等。`],
        [`走了 ${start} 分钟后`, `追上时，队伍一共走了 (x + ${start}) 分钟，两边走的路程相等。`],
      ],
      analysis: `<p>设 x 分钟追上，${fast}x = ${slow}(x + ${start})，${gap}x = ${slow * start}，x = <b>${time}</b>。</p>`,
      slips: [
        [fraction(slow * start, fast), '步骤跳跃', '追的时候，前面的人还在继续走。'],
        [time + start, '审题错误', '这是前面的人一共走的时间，题目问追的人用了多久。'],
        [fraction(slow * start, fast + slow), '概念混淆', '同向追赶要用速度的差，不是和。'],
      ],
      layers: [
        '后出发的人追先出发的人，求追上的时间。',
        '练习找出相等关系列方程。',
        '- 追及问题\n- 易错：忘了前面的人还在走',
        '追上的时候，两边走的路程相等。',
        `1. 设 x 分钟追上。\n2. 列方程 ${fast}x = ${slow}(x + ${start})。\n3. 得 **${time}** 分钟。`,
        '距离每分钟缩短的，正是两个速度的差。',
      ],
    }
  },
  // Walks minute by minute, in tenths where need be.
  proves: (answer, gap, slow, start) => isSame((slow + gap) * Number(answer), slow * (Number(answer) + start)),
})

drawn({
  id: 'm7m-bolts-and-nuts',
  topic: '根据情境列方程',
  figures: (dice, step) => [dice.whole(2, [9, 20, 30][step]), dice.whole(2, [9, 20, 30][step]), dice.whole(4, 24), 2],
  // Workers on bolts, on nuts, bolts a worker makes, nuts for each bolt.
  fit: (bolts, nuts, each, pairs) =>
    bolts !== nuts &&
    (each * bolts * pairs) % nuts === 0 &&
    (each * bolts * pairs) / nuts > each &&
    (each * bolts * pairs) / nuts < 40,
  few: 30,
  ask: (bolts, nuts, each, pairs) => {
    const made = (each * bolts * pairs) / nuts
    const all = bolts + nuts
    return worked(
      [
        `车间有 ${all} 名工人，每人每小时能做 ${each} 个螺栓或 ${made} 个螺母。1 个螺栓配 ${pairs} 个螺母，要使做出的正好配套，应安排多少人做螺栓？`,
        `${all} 名工人做铁皮罐头盒，每人每小时能做 ${each} 个盒身或 ${made} 个盒底。1 个盒身配 ${pairs} 个盒底，要正好配套，应安排多少人做盒身？`,
      ],
      [`${made} × ${all} ÷ (${each * pairs} + ${made})`, bolts, '人'],
      [
        [`1 个螺栓配 ${pairs} 个螺母`, `螺母的个数是螺栓的 ${pairs} 倍：${pairs} × ${each}x = ${made}(${all} − x)。`],
        [`1 个盒身配 ${pairs} 个盒底`, `盒底的个数是盒身的 ${pairs} 倍：${pairs} × ${each}x = ${made}(${all} − x)。`],
      ],
      [
        [nuts, '审题错误', '这是另外一部分人。'],
        [
          neat((made * all * pairs) / (each + made * pairs)),
          '概念混淆',
          `${pairs} 乘错了一边，少的那种要乘 ${pairs} 才和多的相等。`,
        ],
      ],
      [
        '安排人数，使两种零件正好配套。',
        '练习找配套问题里的等量关系。',
        '- 配套问题\n- 易错：倍数乘错了一边',
        `设 x 人做前一种，${all} − x 人做后一种，列方程求解。`,
        '两种零件的个数不相等，成一定的倍数，乘上倍数才能用等号连接。',
      ],
    )
  },
  proves: (answer, bolts, nuts, each, pairs) => {
    const [people, made] = [worthOf(answer), (each * bolts * pairs) / nuts]
    return people * each * pairs === (bolts + nuts - people) * made
  },
})

drawn({
  id: 'm7m-too-much-too-little',
  topic: '根据情境列方程',
  figures: (dice, step) => [
    dice.whole(4, [12, 25, 45][step]),
    dice.whole(3, 8),
    dice.whole(1, [1, 2, 3][step]),
    dice.whole(2, 15),
    dice.pick(['人', '物']),
  ],
  fit: (people, _, more, left) => people * more > left && left < people && people * more - left !== left,
  ask: (people, each, more, left, wanted) => {
    const lack = people * more - left
    const goods = people * each + left
    const right = wanted === '人' ? people : goods
    return worked(
      [
        `把一些练习本分给小组的同学。每人分 ${each} 本，还剩 ${left} 本；每人分 ${each + more} 本，还缺 ${lack} 本。${wanted === '人' ? '小组有多少人？' : '一共有多少本练习本？'}`,
        `几个人合买一件东西。每人出 ${each + more} 元，多出 ${lack} 元；每人出 ${each} 元，还差 ${left} 元。${wanted === '人' ? '有多少人？' : '这件东西多少元？'}`,
      ],
      [wanted === '人' ? `(${left} + ${lack}) ÷ ${more}` : `${each} × ${people} + ${left}`, right, ''],
      [
        [`还剩 ${left} 本`, `设有 x 人，练习本的总数不变：${each}x + ${left} = ${each + more}x − ${lack}。`],
        [`还差 ${left} 元`, `设有 x 人，价钱不变：${each}x + ${left} = ${each + more}x − ${lack}。`],
      ],
      [
        [
          wanted === '人' ? goods : people,
          '审题错误',
          wanted === '人' ? '这是总数，题目问人数。' : '这是人数，还要代回去求总数。',
        ],
        [
          wanted === '人' ? neat(Math.abs(lack - left) / more) : people * each - left,
          '负号/符号处理错误',
          wanted === '人' ? '一次有余，一次不足，相差的是它们的和。' : '剩下的或者差的要加上。',
        ],
      ],
      [
        '两种分法，一种有余，一种不足，求人数或总数。',
        '练习找出不变的量来列方程。',
        '- 盈不足问题\n- 易错：剩和缺的符号弄反',
        '总数不变，用两种方式表示它，再用等号连接。',
        '每人多分一些，剩下的就变成缺少的，所以两次相差的是剩和缺的和。',
      ],
    )
  },
  proves: (answer, people, each, more, left, wanted) => {
    const lack = people * more - left
    const value = worthOf(answer)
    const count = wanted === '人' ? value : (value - left) / each
    return count * each + left === count * (each + more) - lack
  },
})

drawn({
  id: 'm7-linear-equation',
  topic: '一元一次方程',
  figures: (dice, step) => [
    dice.whole(3, [7, 9, 12][step]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -5 : 1, step ? 5 : 3),
    dice.whole(step ? -9 : 1, 9),
  ],
  fit: (left, more, right, x) =>
    more * right * x !== 0 && left > right + 1 && left !== -right && left * x + more !== right * x,
  ask: (left, more, right, x) => {
    const last = left * x + more - right * x
    const equation = `${left}x + ${more} = ${right}x + ${last}`
    return {
      content: [`解方程：${equation}`, `x 取什么值时，${left}x + ${more} 和 ${right}x + ${last} 相等？`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[`${left}x + ${more}`, '把含 x 的项移到一边，常数移到另一边，移项要变号。']],
      analysis: `<p>移项，得 ${left}x + ${-right}x = ${last} + ${-more}，即 ${left - right}x = ${last - more}，<b>x = ${x}</b>。</p>`,
      slips: [
        [`x = ${fraction(last + more, left - right)}`, '负号/符号处理错误', `把 ${more} 移到右边，要变成 ${-more}。`],
        [
          `x = ${fraction(last - more, left + right)}`,
          '负号/符号处理错误',
          `把 ${right}x 移到左边，要变成 ${-right}x。`,
        ],
        [`x = ${last - more}`, '步骤跳跃', `还要除以 x 的系数 ${left - right}。`],
      ],
      layers: [
        '求使等式成立的 x。',
        '练习用移项解方程。',
        '- 解一元一次方程\n- 易错：移项忘了变号',
        '移项、合并同类项、系数化为 1。',
        `1. 移项合并，得 ${left - right}x = ${last - more}。\n2. 两边除以 ${left - right}。\n3. **x = ${x}**。`,
        '移项就是等式两边同时加上或者减去同一项，所以它会变号。',
      ],
    }
  },
  proves: (answer, left, more, right, x) =>
    isSame(left * worthOf(answer) + more, right * worthOf(answer) + (left * x + more - right * x)),
})

drawn({
  id: 'm7-clear-fractions',
  topic: '一元一次方程',
  figures: (dice, step) => [
    dice.pick([2, 3, 4]),
    dice.pick(step ? [3, 5, 6] : [2, 4, 6]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -6 : 1, step === 2 ? 12 : 9),
  ],
  // Both fractions come out whole.
  fit: (one, other, more, x) =>
    one !== other &&
    more !== 0 &&
    x !== 0 &&
    (x + more) / one + x / other !== 0 &&
    (x + more) % one === 0 &&
    x % other === 0 &&
    x + more !== 0,
  few: 12,
  ask: (one, other, more, x) => {
    const result = (x + more) / one + x / other
    const common = (one * other) / gcd(one, other)
    const [first, second] = [common / one, common / other]
    const equation = `(x + ${more})/${one} + x/${other} = ${result}`
    return {
      content: [`解方程：${equation}`, `求方程 ${equation} 的解。`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[equation, `两边同时乘 ${common}，去掉分母；右边的 ${result} 也要乘。`]],
      analysis: `<p>两边同乘 ${common}，得 ${first > 1 ? first : ''}(x + ${more}) + ${second}x = ${common * result}，即 ${first + second}x = ${common * result - first * more}，<b>x = ${x}</b>。</p>`,
      slips: [
        [
          `x = ${fraction(result - first * more, first + second)}`,
          '步骤跳跃',
          `去分母时，右边的 ${result} 没有乘 ${common}。`,
        ],
        first > 1 && [
          `x = ${fraction(common * result - more, first + second)}`,
          '步骤跳跃',
          `${first} 要乘括号里的每一项。`,
        ],
        [`x = ${fraction(common * result + first * more, first + second)}`, '负号/符号处理错误', '移项要变号。'],
      ],
      layers: [
        '解一个带分母的方程。',
        '练习去分母。',
        '- 去分母\n- 易错：没有分母的项漏乘',
        '方程两边的每一项都乘各分母的最小公倍数。',
        `1. 两边同乘 ${common}。\n2. 去括号，移项，合并。\n3. **x = ${x}**。`,
        '两边乘同一个不为 0 的数，等式仍然成立，而且分母没有了，更好算。',
      ],
    }
  },
  proves: (answer, one, other, more, x) =>
    isSame((worthOf(answer) + more) / one + worthOf(answer) / other, (x + more) / one + x / other),
})

drawn({
  id: 'm7m-constant-from-solution',
  topic: '一元一次方程',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 7),
    dice.whole(2, 6),
    dice.whole(step ? -9 : 1, 9),
    ['常', dice.pick(['常', '系']), '系'][step],
    dice.whole(1, 9),
  ],
  fit: (x, a, m, kind) => x !== 0 && m !== 0 && (kind === '常' || (Math.abs(x) > 1 && m !== 1)) && a !== m,
  few: 80,
  ask: (x, a, m, kind, c) => {
    const isPlain = kind === '常'
    const equation = isPlain ? `${a}x + m = ${a * x + m}` : `mx + ${c} = ${m * x + c}`
    return {
      content: [`已知 x = ${x} 是方程 ${equation} 的解，求 m 的值。`],
      answer: m,
      ways: [`m=${m}`, `是${m}`],
      keys: [[`x = ${x} 是方程`, `把 x 换成 ${x}，就得到关于 m 的方程。`]],
      analysis: `<p>代入得 ${isPlain ? `${a * x} + m = ${a * x + m}` : `${x}m + ${c} = ${m * x + c}`}，m = <b>${m}</b>。</p>`,
      slips: [
        [
          isPlain ? 2 * a * x + m : neat((m * x + 2 * c) / x),
          '负号/符号处理错误',
          // With x = −1 this is what 2x = 2 leads to as well.
          x === -1 ? `${a}x 的值是 ${-a}，移到右边要变成 +${a}。` : '移项要变号。',
        ],
        Math.abs(x) > 1 && [
          isPlain ? a * x + m - a : m * x,
          '步骤跳跃',
          isPlain ? `${a}x 是 ${a} 乘 ${x}，不是 ${a}。` : `这是 ${x}m 的值，还要除以 ${x}。`,
        ],
      ],
      layers: [
        '知道方程的解，求方程中的字母。',
        '理解方程的解的意义。',
        '- 方程的解\n- 易错：把 m 当成未知数 x 去解',
        '把解代入方程，左右两边相等。',
        `1. 把 x 换成 ${x}。\n2. 解关于 m 的方程。\n3. m = **${m}**。`,
        '解就是能让等式成立的数，所以代进去以后，等式一定成立。',
      ],
    }
  },
  proves: (answer, x, a, m, kind, c) => {
    const value = worthOf(answer)
    return kind === '常' ? a * x + value === a * x + m : value * x + c === m * x + c
  },
})

drawn({
  id: 'm79t-no-solution-there',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.pick(step ? ['增', '解'] : ['解']),
  ],
  fit: (a, times) => a !== times && a !== 1,
  few: 15,
  ask: (a, times, kind) => {
    if (kind === '增')
      return worked(
        [`关于 x 的方程 m/(x − ${a}) = ${times} + x/(x − ${a}) 有增根。求 m 的值。`],
        [`${times} × 0 + ${a}`, a, ''],
        [['有增根', `增根使分母等于 0，所以增根是 x = ${a}。`]],
        [
          [times, '概念混淆', `去分母得 m = ${times}(x − ${a}) + x，再代入增根。`],
          [times * a + a, '计算错误', `x = ${a} 时，${times}(x − ${a}) 等于 0。`],
        ],
        [
          '由增根求字母。',
          '理解增根从哪里来。',
          '- 增根\n- 易错：把增根代入原来的分式方程',
          `两边乘 x − ${a}，得 m = ${times}(x − ${a}) + x；增根满足这个整式方程。`,
          '去分母时两边乘了可能是 0 的式子，所以会多出使分母为 0 的解。',
        ],
      )
    // times/(x − a) = 1 has the solution a + times.
    return {
      content: [`解方程 ${times}/(x − ${a}) = 1。`],
      answer: `x = ${a + times}`,
      ways: [a + times, `x=${a + times}`],
      keys: [[`x − ${a}`, `两边同乘 x − ${a}，去掉分母。`]],
      analysis: `<p>${times} = x − ${a}，x = ${a + times}。检验：分母是 ${times}，不是 0，所以 <b>x = ${a + times}</b>。</p>`,
      slips: [
        [`x = ${times - a}`, '负号/符号处理错误', '移项要变号。'],
        [`x = ${a}`, '推理不严谨', '这时分母是 0。'],
      ],
      layers: [
        '解分式方程。',
        '练习去分母和检验。',
        '- 分式方程\n- 易错：忘了检验',
        '两边同乘最简公分母，化成整式方程，解出后检验分母。',
        `1. 去分母：${times} = x − ${a}。\n2. 解得 x = ${a + times}。\n3. 检验，**x = ${a + times}**。`,
        '分母为 0 的值没有意义，所以解出来一定要看一看分母。',
      ],
    }
  },
  proves: (answer, a, times, kind) => {
    const value = numbersIn(answer)[0]
    // The equation without denominators holds where the denominator is 0.
    return kind === '增' ? value === times * (a - a) + a : isSame(times / (value - a), 1)
  },
})

drawn({
  id: 'm8-fraction-equation',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [6, 8, 11][step]),
    dice.whole(step ? -9 : 1, 9),
  ],
  // top/(x + more) = other/x
  fit: (top, other, more) => top !== other && more !== 0 && (other * more) % (top - other) === 0,
  few: 40,
  ask: (top, other, more) => {
    const x = (other * more) / (top - other)
    const equation = `${top}/(x + ${more}) = ${other}/x`
    return {
      content: [`解分式方程：${equation}`, `x 取什么值时，分式 ${top}/(x + ${more}) 与 ${other}/x 的值相等？`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[`(x + ${more})`, `两边同乘 x(x + ${more})，化成整式方程，最后要检验。`]],
      analysis: `<p>两边同乘 x(x + ${more})，得 ${top}x = ${other}(x + ${more})，解得 x = ${x}。检验：x = ${x} 时，x(x + ${more}) ≠ 0，所以 <b>x = ${x}</b> 是原方程的解。</p>`,
      slips: [
        [`x = ${-x}`, '负号/符号处理错误', '移项时符号弄错了，代回原方程检验一下。'],
        [`x = ${fraction(more, top - other)}`, '步骤跳跃', `去括号时，${other} 也要乘 ${more}。`],
        [`x = ${fraction(other * more, top + other)}`, '负号/符号处理错误', `${other}x 移到左边要变号。`],
      ],
      layers: [
        '求使分式方程成立的 x。',
        '练习去分母解分式方程。',
        '- 分式方程\n- 易错：去括号漏乘，或者不检验',
        '两边同乘最简公分母，化成整式方程；使分母为 0 的值不是解。',
        `1. 去分母，得 ${top}x = ${other}(x + ${more})。\n2. 解得 x = ${x}。\n3. 检验分母不为 0，**x = ${x}**。`,
        '乘的式子如果等于 0，两边就都变成 0，什么都“成立”，所以必须检验。',
      ],
    }
  },
  proves: (answer, top, other, more) => {
    const x = worthOf(answer)
    return x !== 0 && x !== -more && isSame(top / (x + more), other / x)
  },
})

drawn({
  id: 'm8m-faster-than-before',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(8, [12, 16, 20][step]) * 10,
    dice.pick([1.2, 1.25, 1.5, 2]),
    dice.whole(1, [2, 3, 4][step]),
  ],
  // The distance follows from the time that is saved.
  fit: (speed, times, hours) => {
    const far = (hours * speed * times) / (times - 1)
    return Number.isInteger(neat(far)) && far <= 1500 && speed * times < 350 && Number.isInteger(neat(speed * times))
  },
  few: 15,
  ask: (speed, times, hours) => {
    const far = neat((hours * speed * times) / (times - 1))
    return worked(
      [
        `甲、乙两城相距 ${far} 千米。火车提速后，速度是原来的 ${times} 倍，全程比原来少用 ${hours} 小时。原来每小时行多少千米？`,
      ],
      [`(${far} − ${far} ÷ ${times}) ÷ ${hours}`, speed, '千米'],
      [[`少用 ${hours} 小时`, `设原来每小时行 x 千米：${far}/x − ${far}/(${times}x) = ${hours}。`]],
      [
        [neat(speed * times), '审题错误', '这是提速后的速度。'],
        far / hours !== speed * times && [neat(far / hours), '概念混淆', `${hours} 小时是少用的时间，不是全程的时间。`],
      ],
      [
        '由提速前后的时间差求速度。',
        '练习列分式方程。',
        '- 分式方程的应用\n- 易错：把时间差当成时间',
        '时间 = 路程 ÷ 速度；原来的时间 − 现在的时间 = 少用的时间。',
        '路程不变，速度变成几倍，时间就变成几分之一。',
      ],
    )
  },
  proves: (answer, speed, times, hours) => {
    const far = (hours * speed * times) / (times - 1)
    return isSame(far / worthOf(answer) - far / (worthOf(answer) * times), hours)
  },
})

drawn({
  id: 'm7-two-unknowns',
  topic: '二元一次方程组',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 9),
    dice.whole(step ? -6 : 1, 9),
    dice.whole(2, step ? 5 : 3),
    dice.whole(1, step ? 5 : 2),
    dice.whole(1, 4),
  ],
  fit: (x, y, a, b, c) => x * y !== 0 && x !== y && a !== c && a + b * c !== 0,
  ask: (x, y, a, b, c) => {
    const [first, second] = [`${a}x + ${b}y = ${a * x + b * y}`, `${c}x − y = ${c * x - y}`]
    const solution = (one: number, other: number) => `x = ${one}，y = ${other}`
    return {
      content: [`解方程组：${first}，${second}`, `x、y 同时满足 ${first} 和 ${second}。求 x 和 y 的值。`],
      answer: solution(x, y),
      ways: [`x=${x},y=${y}`, `x=${x} y=${y}`],
      keys: [[second, `y 的系数是 −1，可以先写成 y = ${c}x + ${y - c * x}，再代入。`]],
      analysis: `<p>由第二个方程得 y = ${c}x + ${y - c * x}，代入第一个方程，解得 x = ${x}，再求得 y = ${y}。所以 <b>${solution(x, y)}</b>。</p>`,
      slips: [
        [solution(y, x), '审题错误', 'x 和 y 的值写反了。'],
        [solution(x, -y), '负号/符号处理错误', '求 y 时移项要变号。'],
        [solution(-x, y), '负号/符号处理错误', '求 x 时符号弄错了，代回两个方程检验一下。'],
      ],
      layers: [
        '求同时满足两个方程的 x 和 y。',
        '练习代入消元。',
        '- 二元一次方程组\n- 易错：求出一个未知数就停下',
        '用一个未知数表示另一个，代入后就只剩一个未知数。',
        `1. 用 x 表示 y。\n2. 代入，求出 x = ${x}。\n3. **${solution(x, y)}**，代回两个方程检验。`,
        '两个方程各是一条直线，解就是它们的交点。',
      ],
    }
  },
  proves: (answer, x, y, a, b, c) => {
    const [one, other] = numbersIn(answer)
    return a * one + b * other === a * x + b * y && c * one - other === c * x - y
  },
})

drawn({
  id: 'm7m-two-shopping-bills',
  topic: '二元一次方程组',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(1, 5),
    dice.whole(1, 5),
    dice.whole(1, 5),
    dice.whole(1, 5),
  ],
  fit: (x, y, a, b, c, d) => x > y && a * d !== b * c && !(a === c && b === d),
  ask: (x, y, a, b, c, d) => {
    const [first, second] = [a * x + b * y, c * x + d * y]
    return worked(
      [
        `买 ${a} 支钢笔和 ${b} 个笔记本要 ${first} 元，买 ${c} 支同样的钢笔和 ${d} 个同样的笔记本要 ${second} 元。一支钢笔多少元？`,
        `${a} 张成人票和 ${b} 张学生票共 ${first} 元，${c} 张成人票和 ${d} 张学生票共 ${second} 元。一张成人票多少元？`,
      ],
      [`(${first} × ${d} − ${second} × ${b}) ÷ (${a} × ${d} − ${c} × ${b})`, x, '元'],
      [[`${first} 元`, `设两种单价是 x 元和 y 元，列方程组：${a}x + ${b}y = ${first}，${c}x + ${d}y = ${second}。`]],
      [
        [y, '审题错误', '这是另一种的单价。'],
        [neat(first / (a + b)), '概念混淆', '两种东西的价钱不同，不能平均分。'],
      ],
      [
        '由两次购物的总价求单价。',
        '练习列二元一次方程组。',
        '- 二元一次方程组的应用\n- 易错：求出的两个数对错了',
        '两个未知数需要两个等量关系；用加减消元，先去掉 y。',
        '两次买的数量不同，总价的差别就说明了每种东西的价钱。',
      ],
    )
  },
  proves: (answer, x, y, a, b, c, d) => {
    const value = worthOf(answer)
    const rest = (a * x + b * y - a * value) / b
    return isSame(c * value + d * rest, c * x + d * y)
  },
})

/** All ways to make up a length of pieces of two lengths, both of them used. */
const cuts = (whole: number, one: number, other: number) =>
  Array.from({ length: whole }, (_, at) => at + 1)
    .map((count) => [count, (whole - one * count) / other])
    .filter(([, rest]) => rest > 0 && Number.isInteger(rest))

drawn({
  id: 'm7s-cut-without-rest',
  topic: '二元一次方程组',
  figures: (dice, step) => [dice.whole(12, [24, 36, 50][step]), dice.whole(2, 5), dice.whole(3, 7)],
  fit: (whole, one, other) => {
    const count = cuts(whole, one, other).length
    return one < other && gcd(one, other) === 1 && count > 1 && count < 6
  },
  few: 20,
  ask: (whole, one, other) => {
    const found = cuts(whole, one, other)
    const all = found.map(([x, y]) => `x = ${x}，y = ${y}`).join('；')
    const count = found.length
    return {
      content: [
        `把一根 ${whole} m 长的钢管截成 ${one} m 和 ${other} m 的两种短管，每种至少有一根，正好用完。一共有几种截法？`,
      ],
      answer: `${count} 种`,
      ways: [count, `有${count}种`],
      keys: [
        [
          '正好用完',
          `设截成 x 根 ${one} m 的和 y 根 ${other} m 的，${one}x + ${other}y = ${whole}，x 和 y 都是正整数。`,
        ],
      ],
      analysis: `<p>${one}x + ${other}y = ${whole} 的正整数解：${all}。一共 <b>${count} 种</b>。</p>`,
      slips: [
        [`${count - 1} 种`, '推理不严谨', '漏了一种。让 y 从 1 开始，一个一个地试。'],
        [`${count + 1} 种`, '审题错误', 'x 和 y 都要是正整数，0 和分数都不行。'],
      ],
      layers: [
        '求二元一次方程的正整数解有几个。',
        '理解二元一次方程有许多解。',
        '- 二元一次方程的正整数解\n- 易错：漏解',
        '二元一次方程有无数个解，实际问题常常只要正整数解。',
        `1. 列方程：${one}x + ${other}y = ${whole}。\n2. 正整数解：${all}。\n3. **${count} 种**。`,
        `每找到一个解，x 加 ${other}、y 减 ${one}，就是下一个解。`,
      ],
    }
  },
  proves: (answer, whole, one, other) => {
    let count = 0
    for (let left = whole - other; left > 0; left -= other) if (left % one === 0) count++
    return Number.parseInt(answer, 10) === count
  },
})

drawn({
  id: 'm8c-is-the-bill-right',
  topic: '检验解的合理性',
  // Pens at two prices; the bill may be a little off.
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole([5, 8, 11][step], [8, 12, 18][step]),
    dice.whole(8, [15, 25, 40][step]),
    dice.whole(2, 7),
    dice.pick([0, 0, 1, 2]),
  ],
  fit: (cheap, dear, count, many, off) =>
    dear - cheap > 2 && many < count - 1 && many * 2 !== count && off < dear - cheap,
  ask: (cheap, dear, count, many, off) => {
    const paid = cheap * many + dear * (count - many) + off
    const [right, wrong, other] = off
      ? ['不对，支数不是整数', '对，两种笔都买了', '不对，支数是负数']
      : ['对，两种笔都买了', '不对，支数不是整数', '不对，支数是负数']
    const found = off ? `${dear * count - paid}/${dear - cheap}` : many
    return {
      content: [
        `圆珠笔每支 ${cheap} 元，钢笔每支 ${dear} 元。小林说：“我买了 ${count} 支笔，两种都有，一共付了 ${paid} 元。”设圆珠笔买了 x 支，列方程检查，他说得对吗？`,
        `王老师买了两种笔共 ${count} 支，一种每支 ${cheap} 元，另一种每支 ${dear} 元。店员说一共 ${paid} 元。设买了每支 ${cheap} 元的 x 支，列方程检查，店员算得对吗？`,
      ],
      options: [right, wrong, other],
      answer: right,
      keys: [[`${paid} 元`, `由总价列方程 ${cheap}x + ${dear}(${count} − x) = ${paid}，看解出的 x 能不能是支数。`]],
      analysis: `<p>${cheap}x + ${dear}(${count} − x) = ${paid}，解得 x = ${found}。${off ? '支数只能是整数，所以账不对。' : `另一种买了 ${count - many} 支，都符合实际。`}选：<b>${right}</b>。</p>`,
      slips: [
        [
          wrong,
          off ? '推理不严谨' : '计算错误',
          off ? `方程有解，但 x = ${found} 不是整数，笔不能买几分之几支。` : `再解一次，x = ${many}，是整数。`,
        ],
        [other, '计算错误', `再解一次，x = ${found}，是正数。`],
      ],
      layers: [
        '列方程检查一笔账。',
        '练习检验解是否符合实际。',
        '- 解的合理性\n- 易错：解出方程就不再检验',
        '方程的解还要符合实际：支数是整数，而且不能是负数。',
        `1. 列方程：${cheap}x + ${dear}(${count} − x) = ${paid}。\n2. 解得 x = ${found}。\n3. 想一想支数能不能是这个数：**${right}**。`,
        '方程只知道数量之间的关系，不知道 x 是笔的支数，所以最后一步要由人来判断。',
      ],
    }
  },
  // Tries each number of pens.
  proves: (answer, cheap, dear, count, many, off) => {
    const paid = cheap * many + dear * (count - many) + off
    const isPossible = Array.from({ length: count - 1 }, (_, at) => at + 1).some(
      (pens) => cheap * pens + dear * (count - pens) === paid,
    )
    return answer === (isPossible ? '对，两种笔都买了' : '不对，支数不是整数')
  },
})

drawn({
  id: 'm8c-fence-at-wall',
  topic: '检验解的合理性',
  since: ['初三上', '初三上', '初三上'],
  // Both solutions of the equation; the wall is long enough for one of them only.
  figures: (dice, step) => [dice.whole(3, [8, 10, 14][step]), dice.whole(5, [12, 16, 22][step]), dice.whole(1, 9)],
  fit: (less, more, spare) => more - less > 1 && spare < 2 * (more - less),
  ask: (less, more, spare) => {
    const [fence, area, wall] = [2 * (less + more), 2 * less * more, 2 * less + spare]
    return {
      content: [
        `一面墙长 ${wall} 米。用 ${fence} 米长的篱笆，靠墙围一个长方形菜园，墙作一边，其余三边是篱笆。菜园的面积是 ${area} 平方米，垂直于墙的边长多少米？`,
        `学校靠一面 ${wall} 米长的墙围长方形花圃，另外三边用了 ${fence} 米栅栏，面积是 ${area} 平方米。求垂直于墙的一边的长（米）。`,
      ],
      answer: more,
      ways: [`${more}米`, `x=${more}`],
      keys: [[`${wall} 米`, `平行于墙的边不能超过 ${wall} 米。`]],
      analysis: `<p>设垂直于墙的边长 x 米，x(${fence} − 2x) = ${area}，解得 x = ${less} 或 x = ${more}。x = ${less} 时，平行于墙的边长 ${2 * more} 米，超过墙长，舍去。所以是 <b>${more}</b> 米。</p>`,
      slips: [
        [less, '推理不严谨', `这时平行于墙的边长 ${2 * more} 米，比墙还长。`],
        [2 * less, '审题错误', '这是平行于墙的一边。'],
      ],
      layers: [
        '靠墙围长方形，由面积求边长。',
        '练习根据题意取舍方程的解。',
        '- 解的取舍\n- 易错：没用上墙的长度',
        '列方程时用了篱笆的总长和面积，墙的长度要留到检验时用。',
        `1. x(${fence} − 2x) = ${area}。\n2. 解得 x = ${less} 或 ${more}。\n3. 检查另一边是否超过 ${wall} 米，得 **${more}** 米。`,
        '两个解都满足面积的条件，但只有一个能在这面墙前围出来。',
      ],
    }
  },
  proves: (answer, less, more, spare) => {
    const side = Number(answer)
    const along = 2 * (less + more) - 2 * side
    return side * along === 2 * less * more && along <= 2 * less + spare
  },
})

drawn({
  id: 'm8c-yearly-growth',
  topic: '检验解的合理性',
  since: ['初三上', '初三上', '初三上'],
  figures: (dice, step) => [
    dice.pick([100, 200, 400, 500, 600, 800, 1000, 1500, 2000]),
    dice.pick(
      [
        [10, 20, 50],
        [10, 20, 30, 40],
        [-10, -20, -30, 5, 15, 25],
      ][step],
    ),
  ],
  fit: (first, rate) => Number.isInteger((first * (100 + rate) ** 2) / 10000),
  few: 20,
  ask: (first, rate) => {
    const last = (first * (100 + rate) ** 2) / 10000
    const [word, sign] = rate > 0 ? ['增长', '+'] : ['下降', '−']
    const size = Math.abs(rate)
    const factor = (100 + rate) / 100
    return {
      content:
        rate > 0
          ? [
              `图书馆前年借出图书 ${first} 册，今年借出 ${last} 册。这两年，每年比上一年增长的百分率相同，是多少？`,
              `一个果园前年收苹果 ${first} 吨，今年收 ${last} 吨。求这两年的年平均增长率。`,
            ]
          : [
              `一种产品原价 ${first} 元，连续两次降价后是 ${last} 元。两次降价的百分率相同，是多少？`,
              `一所学校前年用纸 ${first} 千克，今年用纸 ${last} 千克。这两年，每年比上一年下降的百分率相同，是多少？`,
            ],
      answer: `${size}%`,
      ways: [`${word}率是${size}%`, size / 100],
      keys: [[rate > 0 ? '这两年' : '百分率相同', `设百分率是 x，两次变化后是 ${first}(1 ${sign} x)²。`]],
      analysis: `<p>${first}(1 ${sign} x)² = ${last}，1 ${sign} x = ±${factor}。取正值，x = ${size / 100}，即 <b>${size}%</b>。</p>`,
      slips: [
        [
          `${Number(((Math.abs(last - first) / first) * 50).toFixed(2))}%`,
          '概念混淆',
          '第二次是在第一次的基础上变化的，不能把总的百分率除以 2。',
        ],
        [`${Number(((Math.abs(last - first) / first) * 100).toFixed(2))}%`, '审题错误', '这是两次一共变化的百分率。'],
        rate < 0 && [`${200 + rate}%`, '推理不严谨', '这是取负值得到的解，不符合实际，要舍去。'],
      ],
      layers: [
        `求连续两次${word}的百分率。`,
        '练习用一元二次方程描述变化，并取舍它的解。',
        '- 平均变化率\n- 易错：把总的变化平均分成两份',
        `起始量 × (1 ${sign} x)² = 两次变化后的量。`,
        `1. ${first}(1 ${sign} x)² = ${last}。\n2. 两边除以 ${first}，再开平方，得 1 ${sign} x = ±${factor}。\n3. 取符合实际的解，x = **${size}%**。`,
        '每次变化都以前一次的结果作为 1，所以是连着乘两次。',
      ],
    }
  },
  proves: (answer, first, rate) => {
    const step = 1 + (Math.sign(rate) * numbersIn(answer)[0]) / 100
    return step > 0 && isSame(first * step * step, (first * (100 + rate) ** 2) / 10000)
  },
})
