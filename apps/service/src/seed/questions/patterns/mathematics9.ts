/*
 * Registers templates for junior mathematics exercises, each of which draws random figures and
 * turns them into a Chinese question with its answer, explanation and typical wrong answers. The
 * calls to drawn run when the module is loaded, and nothing is exported. Within a template,
 * figures returns a tuple for a step of 0, 1 or 2, and fit, ask and proves name its values in that
 * same order, with proves getting the answer first. fit says which draws are usable, ask works out
 * the answer, and proves checks it against the figures, so a change to the tuple has to be carried
 * through all of them.
 */
import { fraction, gcd, isSame, numbersIn, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm9-two-roots',
  topic: '解一元二次方程',
  // The roots are drawn first and the equation is built from them, so the answer is whole by
  // construction. Step 0 starts both ranges above zero; the later steps let in negative roots.
  figures: (dice, step) => [dice.whole(step ? -9 : 1, [6, 9, 12][step]), dice.whole(step ? -9 : 2, [9, 9, 12][step])],
  // one < other keeps the roots distinct and in the order x₁, x₂. A zero root would drop the
  // constant term. Opposite roots would drop the x term, and the sign slip would then equal the
  // answer: −3 and 3 negated and swapped are −3 and 3 again.
  fit: (one, other) => one < other && one * other !== 0 && one !== -other,
  few: 30,
  // The first item of a key, here the equation, occurs word for word in the wordings under
  // content. The other templates keep to this too, so rewording a question can mean changing its
  // key as well.
  ask: (one, other) => {
    // Values are put in with their own sign after a plus, so roots 2 and 3 give "x² + -5x + 6 = 0"
    // in this string. The factors on the next line are built the same way, as "(x + -2)(x + -3)".
    const equation = `x² + ${-(one + other)}x + ${one * other} = 0`
    const factors = `(x + ${-one})(x + ${-other})`
    const rootsOf = (first: number, second: number) => `x₁ = ${first}，x₂ = ${second}`
    return {
      content: [`解方程：${equation}`, `求一元二次方程 ${equation} 的两个根。`],
      answer: rootsOf(one, other),
      ways: [`x1=${one},x2=${other}`, `x1=${other},x2=${one}`, `x=${one}或x=${other}`],
      keys: [[equation, `找两个数，积是 ${one * other}，和是 ${-(one + other)}。`]],
      analysis: `<p>${factors} = 0，所以 <b>${rootsOf(one, other)}</b>。</p>`,
      slips: [
        [rootsOf(-other, -one), '负号/符号处理错误', `由 x + ${-one} = 0 得 x = ${one}，要变号。`],
        [`x = ${one}`, '步骤跳跃', '两个因式都可能等于 0，还有一个根。'],
        [`x = ${other}`, '步骤跳跃', '两个因式都可能等于 0，还有一个根。'],
      ],
      layers: [
        '求一元二次方程的两个根。',
        '练习用因式分解法解方程。',
        '- 因式分解法\n- 易错：根的符号弄反',
        '两个因式的积是 0，至少有一个因式是 0。',
        `1. 左边分解成 ${factors}。\n2. 令每个因式等于 0。\n3. **${rootsOf(one, other)}**。`,
        '降次：把一个二次方程变成两个一次方程，就会解了。',
      ],
    }
  },
  proves: (answer, one, other) => {
    // x₁ and x₂ become plain x first, so the subscripts never reach numbersIn and just the two
    // roots are left. Each root is then put into the equation: for 2 and 3, 4 − 10 + 6 and 9 − 15
    // + 6 are both 0. The check for two different values rejects one root given twice. Whole
    // numbers allow an exact comparison.
    const roots = numbersIn(answer.replace(/x[₁₂]/g, 'x'))
    return (
      roots.length === 2 && roots[0] !== roots[1] && roots.every((x) => x * x - (one + other) * x + one * other === 0)
    )
  },
})

drawn({
  id: 'm9-equal-roots',
  topic: '根的判别式',
  // x² + bx + m = 0, then mx² + bx + c = 0
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 9][step]) * 2,
    step === 2 ? dice.whole(1, 9) : 1,
    step ? dice.pick([1, -1]) : 1,
  ],
  // b is even, so with c = 1 the remainder is 0 for every draw. With a larger c the test keeps m =
  // b² ÷ 4c whole: b = 6 and c = 9 pass with m = 1, while b = 4 and c = 9 are turned away.
  fit: (b, c) => (b * b) % (4 * c) === 0 && b !== 2,
  few: 8,
  ask: (b, c, sign) => {
    // c decides where the unknown m stands: above 1 it is the coefficient of x², otherwise the
    // constant term. Step 2 can also draw c = 1 and then gives the simpler form. proves makes the
    // same choice from c, so the two have to change together.
    const isFront = c > 1
    // One formula serves both forms, because the discriminant is b² − 4cm either way. With b = 6,
    // c = 1 gives m = 9 and c = 9 gives m = 1. The sign of the middle term disappears in the
    // square, so it is not needed here.
    const right = (b * b) / 4 / c
    const equation = isFront ? `mx² + ${sign * b}x + ${c} = 0` : `x² + ${sign * b}x + m = 0`
    return {
      content: [
        `关于 x 的一元二次方程 ${equation} 有两个相等的实数根，求 m 的值。`,
        `m 取什么值时，关于 x 的一元二次方程 ${equation} 的两个实数根相等？`,
      ],
      answer: `m = ${right}`,
      ways: [`m=${right}`, right],
      keys: [['相等', '两个相等的实数根，说明判别式等于 0。']],
      analysis: `<p>b² − 4ac = ${b * b} − ${4 * c}m = 0，<b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${-right}`, '负号/符号处理错误', '移项或者平方时符号弄错了。'],
        [`m = ${fraction(b * b, c)}`, '公式误用', '判别式是 b² − 4ac，漏了 4。'],
        [`m = ${fraction(b, 4 * c)}`, '公式误用', 'b 要平方。'],
      ],
      layers: [
        '由两个相等的实数根，求系数里的字母。',
        '练习运用根的判别式。',
        '- 根的判别式\n- 易错：漏了 4，或者忘了平方',
        'b² − 4ac 大于 0，有两个不等的实数根；等于 0，有两个相等的；小于 0，没有实数根。',
        `1. 写出 a、b、c。\n2. ${b * b} − ${4 * c}m = 0。\n3. **m = ${right}**。`,
        '求根公式里要给判别式开方；它是 0 时，加和减都一样，两个根就相等。',
      ],
    }
  },
  proves: (answer, b, c, sign) => {
    // The parabola touches the axis at its vertex.
    const m = worthOf(answer)
    // Puts the answer back in as the first or last coefficient, matching isFront in ask. For b =
    // 6, c = 9, m = 1 and a positive sign, the vertex is at x = −3 and its height is 9 − 18 + 9 =
    // 0, which is what a double root requires.
    const [first, last] = c > 1 ? [m, c] : [1, m]
    const x = (-sign * b) / (2 * first)
    return isSame(first * x * x + sign * b * x + last, 0)
  },
})

drawn({
  id: 'm9-sum-of-roots',
  topic: '根与系数的关系',
  // The step settles which expression is asked for. At step 0 the product is negative, so sum² − 4
  // × product is above zero and the roots are real without further care; the later steps also draw
  // positive products and rely on fit for that.
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(-12, step ? 12 : -1),
    ['和', '平方和', '平方差'][step],
  ],
  // Real roots, of which nobody needs to know more than sum and product.
  fit: (sum, product) => sum * product !== 0 && sum * sum > 4 * product && Math.abs(sum) > 1 && Math.abs(product) > 1,
  few: 60,
  ask: (sum, product, kind) => {
    const equation = `x² + ${-sum}x + ${product} = 0`
    // All three expressions are worked out and kind picks one, so these keys must match the
    // strings in figures exactly. For sum 5 and product 2 the sum of squares is 25 − 4 = 21 and
    // the squared difference is 25 − 8 = 17, although the roots themselves are irrational.
    const [right, wanted] = {
      和: [sum + product, 'x₁ + x₂ + x₁x₂'],
      平方和: [sum ** 2 - 2 * product, 'x₁² + x₂²'],
      平方差: [sum ** 2 - 4 * product, '(x₁ − x₂)²'],
    }[kind] as [number, string]
    // The multiple of x₁x₂ that is taken from (x₁ + x₂)². Zero also marks the plain sum, which has
    // its own analysis and its own pair of slips. The conditions there leave false in the slips
    // list where an entry does not belong to the kind.
    const times = { 和: 0, 平方和: 2, 平方差: 4 }[kind]!
    return {
      content: [
        `方程 ${equation} 的两个根是 x₁ 和 x₂，求 ${wanted} 的值。`,
        `已知 x₁、x₂ 是方程 ${equation} 的两个根，那么 ${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[equation, `不用解方程：x₁ + x₂ = ${sum}，x₁x₂ = ${product}。`]],
      analysis: times
        ? `<p>x₁ + x₂ = ${sum}，x₁x₂ = ${product}。${wanted} = (x₁ + x₂)² − ${times}x₁x₂ = ${sum ** 2} + ${-times * product} = <b>${right}</b>。</p>`
        : `<p>x₁ + x₂ = ${sum}，x₁x₂ = ${product}，和是 <b>${right}</b>。</p>`,
      slips: [
        times === 0 && [product - sum, '负号/符号处理错误', `两根的和是 −b/a = ${sum}，不是 ${-sum}。`],
        times === 0 && [sum, '步骤跳跃', '还要加上两根的积。'],
        times > 0 && [sum ** 2 + times * product, '负号/符号处理错误', `要减去 ${times}x₁x₂。`],
        times > 0 && [sum ** 2, '公式误用', `还要减去 ${times}x₁x₂。`],
      ],
      layers: [
        '不解方程，求含有两个根的式子的值。',
        '练习根与系数的关系。',
        '- 根与系数的关系\n- 易错：两根的和忘了变号',
        '对于 ax² + bx + c = 0，两根的和是 −b/a，积是 c/a。',
        `1. 和是 ${sum}，积是 ${product}。\n2. 把 ${wanted} 用和与积表示。\n3. 得 **${right}**。`,
        '把 (x − x₁)(x − x₂) 展开，就能看出系数和两个根的关系。',
      ],
    }
  },
  // Solves it and puts the roots in.
  proves: (answer, sum, product, kind) => {
    // fit has made sure that the value under the root is positive, so this cannot become NaN. The
    // roots are often irrational, hence isSame instead of ===. With sum 5 and product 2 they are
    // about 4.56 and 0.44, whose squares add up to 21 apart from rounding.
    const root = Math.sqrt(sum * sum - 4 * product)
    const [one, other] = [(sum + root) / 2, (sum - root) / 2]
    const value = { 和: one + other + one * other, 平方和: one ** 2 + other ** 2, 平方差: (one - other) ** 2 }[kind]!
    return isSame(worthOf(answer), value)
  },
})

drawn({
  id: 'm9-vertex',
  topic: '二次函数的图象与性质',
  // From the vertex form, then from the general one.
  figures: (dice, step) => [
    dice.pick(step === 2 ? [1, -1, 2, -2, 3] : [1, -1, 2, -2]),
    dice.whole(-6, 6),
    dice.whole(-9, 9),
    step ? 1 : 0,
  ],
  // With h = 0 the slip (−h, k) would be the right answer, and with k = 0 so would (h, −k). The
  // last condition keeps the constant term of the general form away from zero. Different absolute
  // values make it visible when the coordinates are swapped or one is used twice.
  fit: (a, h, k) => h * k !== 0 && Math.abs(h) !== Math.abs(k) && a * h * h + k !== 0,
  ask: (a, h, k, isGeneral) => {
    // The general form is a(x − h)² + k multiplied out: ax² − 2ahx + ah² + k. For a = 2, h = 3, k
    // = −5 that is 2x² − 12x + 13. The vertex form writes x + (−h), so its bracket shows the
    // opposite of h.
    const term = isGeneral ? `y = ${a}x² + ${-2 * a * h}x + ${a * h * h + k}` : `y = ${a}(x + ${-h})² + ${k}`
    // Drops a leading 1 or turns −1 into a bare minus sign. Both patterns look for the opening
    // bracket, so they act on the vertex form and leave the general form as it is.
    const written = term.replace('= 1(', '= (').replace('= -1(', '= -(')
    const right = `(${h}, ${k})`
    return {
      content: [`抛物线 ${written} 的顶点坐标是什么？`, `二次函数 ${written} 的图象的顶点在哪里？写出坐标。`],
      answer: right,
      ways: [`(${h},${k})`, `（${h}，${k}）`],
      keys: [[written, isGeneral ? '配方，或者用公式求对称轴，再代入求 y。' : '括号里等于 0 时，就到了顶点。']],
      analysis: isGeneral
        ? `<p>对称轴是 x = −b/(2a) = ${h}，代入得 y = ${k}，所以顶点是 <b>${right}</b>。</p>`
        : `<p>x + ${-h} = 0 时 x = ${h}，这时 y = ${k}，所以顶点是 <b>${right}</b>。</p>`,
      slips: [
        [
          `(${-h}, ${k})`,
          '负号/符号处理错误',
          isGeneral ? '对称轴公式前面有一个负号。' : `由 x + ${-h} = 0 求 x，要变号。`,
        ],
        isGeneral
          ? [`(${h}, ${a * h * h + k})`, '概念混淆', `${a * h * h + k} 是 x = 0 时的函数值。`]
          : [`(${h}, ${-k})`, '负号/符号处理错误', `括号外面的 ${k} 就是顶点的纵坐标，不变号。`],
      ],
      layers: [
        '求抛物线的顶点坐标。',
        '练习二次函数的图象与性质。',
        '- 顶点坐标\n- 易错：横坐标的符号',
        'y = a(x − h)² + k 的顶点是 (h, k)。',
        `1. 求出对称轴 x = ${h}。\n2. 求出这时的 y = ${k}。\n3. 顶点是 **${right}**。`,
        '平方不会是负数，等于 0 时函数取到最大或者最小，那里就是顶点。',
      ],
    }
  },
  // On both sides of the vertex the graph is equally high.
  proves: (answer, a, h, k) => {
    const [x, y] = numbersIn(answer)
    const at = (place: number) => a * place * place - 2 * a * h * place + a * h * h + k
    // The first test puts the point on the graph, the second puts it on the axis. The heights at x
    // + 1 and x − 1 differ by 4a(x − h), which is zero only for x = h because a is never 0. A
    // point elsewhere on the parabola therefore fails.
    return at(x) === y && at(x - 1) === at(x + 1)
  },
})

drawn({
  id: 'm9-best-price',
  topic: '二次函数的最值',
  // Cost, what is sold at the starting price, and how many fewer for each yuan more.
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]) * 10,
    dice.whole(1, 4) * 5,
    dice.whole(2, 10),
    dice.whole(1, 5) * 2,
  ],
  fit: (_, profit, rise, fewer) => profit + 2 * rise < 60 && rise * 2 !== profit && fewer > 0,
  // Works backwards from the answer: the rise is drawn, and sold is chosen so that the profit
  // peaks there. The profit is fewer × (profit + x)(profit + 2 × rise − x), with zeros at −profit
  // and profit + 2 × rise, whose midpoint is rise. Cost 20, profit 10, rise 5 and fewer 4 give 80
  // sold at 30 yuan and a best price of 35.
  ask: (cost, profit, rise, fewer) => {
    // The profit (profit + x)(sold − fewer x) is highest at x = rise.
    const sold = fewer * (profit + 2 * rise)
    const start = cost + profit
    // The question asks for the selling price, not for the increase, so the rise is added to the
    // starting price. The rise alone is offered as a slip.
    const right = start + rise
    return {
      content: [
        `一种商品每件进价 ${cost} 元，售价 ${start} 元时每天卖出 ${sold} 件；售价每上涨 1 元，每天少卖 ${fewer} 件。售价定为多少元时，每天的利润最大？`,
        `网店卖一种茶杯，每只成本 ${cost} 元。按每只 ${start} 元卖，每周能卖 ${sold} 只；每涨价 1 元，每周就少卖 ${fewer} 只。每只卖多少元，一周的利润最大？`,
      ],
      answer: right,
      ways: [`${right}元`, `是${right}`],
      keys: [[`少卖 ${fewer}`, `设涨价 x 元，每件利润是 (${profit} + x) 元，卖出 (${sold} − ${fewer}x) 件。`]],
      analysis: `<p>设涨价 x 元，利润 y = (${profit} + x)(${sold} − ${fewer}x) = ${-fewer}(x − ${rise})² + ${fewer * (profit + rise) ** 2}。x = ${rise} 时 y 最大，售价是 ${start} + ${rise} = <b>${right}</b>（元）。</p>`,
      slips: [
        [rise, '审题错误', '这是涨价的钱数，题目问的是售价。'],
        [start, '思路空白', `涨价以后虽然少卖一些，但每件赚得多，利润还能更大。`],
        [start + 2 * rise, '计算错误', '对称轴在两个零点的正中间，这里多算了一倍。'],
      ],
      layers: [
        '求利润最大时的售价。',
        '练习用二次函数的顶点求最值。',
        '- 最大利润\n- 易错：把涨价的钱数当成售价',
        '总利润 = 每件利润 × 件数，在抛物线的顶点处最大。',
        `1. 设涨价 x 元，写出利润的函数。\n2. 求出对称轴 x = ${rise}。\n3. 售价是 **${right}** 元。`,
        '价钱低时卖得多但赚得少，价钱高时赚得多但卖得少，最好的价钱在中间。',
      ],
    }
  },
  // Tries each price.
  proves: (answer, cost, profit, rise, fewer) => {
    // Recomputes the daily gain from the price instead of from the increase. With cost 20, profit
    // 10, rise 5 and fewer 4 it is 10 × 80 = 800 at 30 yuan, 15 × 60 = 900 at 35 and 20 × 40 = 800
    // at 40.
    const gainAt = (price: number) => (price - cost) * (fewer * (profit + 2 * rise) - fewer * (price - cost - profit))
    const best = gainAt(Number(answer))
    // Covers the whole prices from cost to cost + 99. The peak lies at cost + profit + rise, and
    // the limit of 60 in fit keeps it inside this window. Raising that limit or widening the
    // ranges in figures means checking the 100 here.
    return Array.from({ length: 100 }, (_, at) => cost + at).every((price) => gainAt(price) <= best)
  },
})

drawn({
  id: 'm9-chord',
  topic: '垂径定理',
  // A right-angled triple multiplied by a whole number stays right-angled, so all three lengths
  // are whole whichever one is asked for: 3, 4, 5 doubled is 6, 8, 10. The order matters, as ask
  // reads the values as distance, half chord and radius.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 7))
    const times = dice.whole(1, [2, 3, 3][step])
    return [a * times, b * times, c * times, ['弦长', '弦心距', '半径'][step]]
  },
  few: 12,
  ask: (distance, half, radius, wanted) => {
    const chord = 2 * half
    const right = { 弦长: chord, 弦心距: distance, 半径: radius }[wanted]!
    // The height of the arc above the chord, used where the radius is wanted. Distance 3, half
    // chord 4 and radius 5 give a span of 8 and a rise of 2; then r² = 4² + (r − 2)² leads to 4r =
    // 20 and r = 5.
    const rise = radius - distance
    return {
      content: {
        弦长: [
          `⊙O 的半径是 ${radius}，圆心 O 到弦 AB 的距离是 ${distance}。弦 AB 长多少？`,
          `在半径为 ${radius} cm 的圆中，一条弦到圆心的距离是 ${distance} cm。这条弦长多少厘米？`,
        ],
        弦心距: [
          `⊙O 的半径是 ${radius}，弦 AB 长 ${chord}。圆心 O 到 AB 的距离是多少？`,
          `在半径为 ${radius} cm 的圆中，有一条长 ${chord} cm 的弦。它到圆心的距离是多少厘米？`,
        ],
        半径: [
          `一座圆弧形桥拱的跨度是 ${chord} 米，拱高是 ${rise} 米，桥拱不超过半圆。桥拱所在圆的半径是多少米？`,
          `圆形管道里有水，水面宽 ${chord} cm，水最深处是 ${rise} cm，水面在圆心的下方。管道的半径是多少厘米？`,
        ],
      }[wanted]!,
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [
        [
          { 弦长: `${distance}`, 弦心距: `${chord}`, 半径: `${rise}` }[wanted]!,
          wanted === '半径'
            ? '半径 r、弦的一半、r 减去这个高，组成直角三角形。'
            : '半径、弦的一半、圆心到弦的距离，组成直角三角形。',
        ],
      ],
      analysis: {
        弦长: `<p>弦的一半是 √(${radius}² − ${distance}²) = ${half}，弦长是 ${half} × 2 = <b>${right}</b>。</p>`,
        弦心距: `<p>弦的一半是 ${half}，距离是 √(${radius}² − ${half}²) = <b>${right}</b>。</p>`,
        半径: `<p>设半径为 r，r² = ${half}² + (r − ${rise})²，解得 r = <b>${right}</b>。</p>`,
      }[wanted]!,
      slips: [
        wanted === '弦长' && [half, '步骤跳跃', '这是弦的一半，还要乘 2。'],
        wanted === '弦长' && [2 * (radius - distance), '概念混淆', '要用勾股定理，不能直接相减。'],
        wanted === '弦心距' && [radius - half, '概念混淆', '要用勾股定理，不能直接相减。'],
        wanted === '弦心距' && [half, '步骤跳跃', '这是弦的一半，不是圆心到弦的距离。'],
        wanted === '半径' && [half, '概念混淆', '弦不是直径，它的一半不是半径。'],
        wanted === '半径' && [distance, '审题错误', '这是圆心到弦的距离。'],
        wanted === '半径' && [2 * radius, '审题错误', '这是直径。'],
      ],
      layers: [
        `在圆中求${wanted === '弦心距' ? '圆心到弦的距离' : wanted}。`,
        '练习运用垂径定理。',
        '- 垂径定理\n- 易错：忘了弦只取一半',
        '垂直于弦的直径平分弦，所以能得到直角三角形。',
        `1. 过圆心作弦的垂线。\n2. 连接圆心和弦的一端，用勾股定理。\n3. 得 **${right}**。`,
        '圆沿直径对折会重合，所以垂直于弦的直径把弦分成相等的两半。',
      ],
    }
  },
  proves: (answer, distance, half, radius, wanted) => {
    const value = Number(answer)
    // Taking the rise from the proposed radius gives the distance from centre to chord, which must
    // close the right triangle with half the chord. The squares of r cancel, so exactly one radius
    // fits. For the chord itself the answer is halved first, and for the distance it is used as it
    // is.
    if (wanted === '半径') return isSame((value - (radius - distance)) ** 2 + half ** 2, value ** 2)
    return wanted === '弦长'
      ? isSame((value / 2) ** 2 + distance ** 2, radius ** 2)
      : isSame(value ** 2 + half ** 2, radius ** 2)
  },
})

drawn({
  id: 'm9-inscribed-angle',
  topic: '圆周角',
  // At step 0 the number is a central angle. Doubling makes it even, so that its half is whole,
  // and keeps it below 180°, as the wording with a minor arc AB requires. In the other two kinds
  // it is an angle of the figure itself and stays below 90°.
  figures: (dice, step) => [dice.whole(20, 80) * (step ? 1 : 2), ['圆周角', '直径', '四边形'][step]],
  // Some angles would make two choices coincide. With a diameter, 45° equals its complement, so
  // the slip would be right. In the quadrilateral, 60° doubled is 120°, which is also 180° − 60°.
  // For a central angle of 120°, the slip 180° − 60° repeats the other slip. The test applies to
  // every kind, whichever one a value matters for.
  fit: (angle) => angle !== 90 && angle !== 45 && angle !== 60 && angle !== 120,
  few: 50,
  ask: (angle, kind) => {
    // For a diameter, the right angle at C leaves 90° for the other two angles together, hence 90
    // − angle. In the quadrilateral, opposite angles add up to 180°.
    const right = { 圆周角: angle / 2, 直径: 90 - angle, 四边形: 180 - angle }[kind]!
    return {
      content: {
        圆周角: [
          `A、B、C 是⊙O 上的三点，点 C 在优弧 AB 上，∠AOB = ${angle}°。∠ACB 是多少度？`,
          `⊙O 中，劣弧 AB 所对的圆心角是 ${angle}°，点 C 在优弧 AB 上。求∠ACB 的度数。`,
        ],
        直径: [
          `AB 是⊙O 的直径，点 C 在⊙O 上，∠BAC = ${angle}°。∠ABC 是多少度？`,
          `点 C 在以 AB 为直径的圆上，∠CAB = ${angle}°。求∠CBA 的度数。`,
        ],
        四边形: [
          `四边形 ABCD 内接于⊙O，∠A = ${angle}°。∠C 是多少度？`,
          `圆内接四边形 ABCD 中，∠A = ${angle}°。求它的对角∠C 的度数。`,
        ],
      }[kind]!,
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        {
          圆周角: [`${angle}°`, '同弧所对的圆周角是圆心角的一半。'],
          直径: ['直径', '直径所对的圆周角是直角，所以∠ACB = 90°。'],
          四边形: [`∠A = ${angle}°`, '圆内接四边形的对角互补。'],
        }[kind] as [string, string],
      ],
      analysis: {
        圆周角: `<p>∠ACB = ${angle}° ÷ 2 = <b>${right}°</b>。</p>`,
        直径: `<p>∠ACB = 90°，所以要求的角是 90° − ${angle}° = <b>${right}°</b>。</p>`,
        四边形: `<p>∠C = 180° − ${angle}° = <b>${right}°</b>。</p>`,
      }[kind]!,
      slips: [
        [`${angle}°`, '概念混淆', kind === '圆周角' ? '圆周角是圆心角的一半，不相等。' : '这两个角不相等。'],
        kind === '圆周角' && [`${180 - angle / 2}°`, '审题错误', '这是点 C 在劣弧 AB 上时的度数。'],
        kind === '直径' && [`${180 - angle}°`, '概念混淆', '还要减去直角∠ACB。'],
        kind === '四边形' && [`${angle * 2}°`, '概念混淆', '∠C 也是圆周角，不是圆心角。'],
      ],
      layers: [
        '在圆中由一个角求另一个角。',
        '练习圆周角定理和它的推论。',
        '- 圆周角\n- 易错：圆周角和圆心角混淆',
        '圆周角等于同弧所对圆心角的一半；直径所对的圆周角是 90°；圆内接四边形的对角互补。',
        `1. 看清两个角所对的弧。\n2. 用合适的结论。\n3. 得 **${right}°**。`,
        '直径所对的圆心角是 180°，圆周角是它的一半，所以是直角。',
      ],
    }
  },
  proves: (answer, angle, kind) => {
    // As arcs: an angle at the circle has half of its arc.
    const arc = 2 * Number.parseFloat(answer)
    // parseFloat has read the number in front of the degree sign, where Number would give NaN. The
    // arc must equal the central angle, complete a semicircle, or complete the full circle. With a
    // diameter and an angle of 70° the answer is 20°, and 40 + 140 = 180.
    return { 圆周角: arc === angle, 直径: arc + 2 * angle === 180, 四边形: arc + 2 * angle === 360 }[kind]!
  },
})

drawn({
  id: 'm9-draw-two-balls',
  topic: '用列举法求概率',
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 5][step]),
    dice.whole(1, [3, 4, 5][step]),
    step === 0 ? '一个' : dice.pick(['放回', '不放回']),
  ],
  // Equal numbers of red and white would make the chance of white, one of the slips, equal to the
  // answer. Without putting back, a single red ball would make two reds impossible. Different
  // numbers, both at least 1, also mean three or more balls, so all − 1 is never 0 below.
  fit: (red, white, way) => red !== white && (way !== '不放回' || red > 1),
  few: 5,
  ask: (red, white, way) => {
    const all = red + white
    // This is false for a single draw as well as for drawing without putting back. That is why way
    // === '一个' is tested first wherever the two cases are told apart.
    const isPut = way === '放回'
    // Counts ordered draws, above and below the line alike. With 3 red and 2 white balls a single
    // draw gives 3 of 5, putting back gives 9 of 25, and not putting back gives 6 of 20.
    const right =
      way === '一个'
        ? fraction(red, all)
        : isPut
          ? fraction(red * red, all * all)
          : fraction(red * (red - 1), all * (all - 1))
    const bag = `袋中有 ${red} 个红球和 ${white} 个白球，它们除颜色外都相同`
    return {
      content:
        way === '一个'
          ? [`${bag}。从中任意摸出一个，是红球的概率是多少？`, `${bag}。小明闭着眼睛摸一个球，摸到红球的概率是多少？`]
          : [
              `${bag}。随机摸出一个球，${way}，再随机摸出一个。两次都摸到红球的概率是多少？`,
              `${bag}。先摸一个球，${isPut ? '放回搅匀后' : '不放回，接着'}再摸一个。两个都是红球的概率是多少？`,
            ],
      answer: right,
      ways: [`P=${right}`, `是${right}`],
      keys:
        way === '一个'
          ? [[bag, `一共有 ${all} 种等可能的结果。`]]
          : [[isPut ? '放回' : '不放回', isPut ? '第二次摸时，球的个数不变。' : '第二次摸时，少了一个球。']],
      analysis:
        way === '一个'
          ? `<p>一共 ${all} 个球，红球 ${red} 个，概率是 <b>${right}</b>。</p>`
          : `<p>一共有 ${all} × ${isPut ? all : all - 1} = ${isPut ? all * all : all * (all - 1)} 种等可能的结果，两次都是红球的有 ${red} × ${isPut ? red : red - 1} = ${isPut ? red * red : red * (red - 1)} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        way === '一个' && [fraction(red, white), '概念混淆', '分母是所有的结果，不是白球的个数。'],
        way === '一个' && [fraction(white, all), '审题错误', '这是摸到白球的概率。'],
        way !== '一个' && [fraction(red, all), '步骤跳跃', '这只是第一次摸到红球的概率。'],
        way !== '一个' && [
          isPut ? fraction(red * (red - 1), all * (all - 1)) : fraction(red * red, all * all),
          '审题错误',
          isPut ? '球放回去了，第二次摸时个数不变。' : '球没有放回去，第二次摸时少了一个红球。',
        ],
      ],
      layers: [
        '求摸到红球的概率。',
        '练习不重不漏地列出等可能的结果。',
        '- 列举法求概率\n- 易错：分不清放回和不放回',
        '概率 = 符合条件的结果数 ÷ 所有等可能的结果数。',
        `1. 列表或者画树状图。\n2. 数出所有结果和符合条件的结果。\n3. 得 **${right}**。`,
        '每个球被摸到的机会一样，所以数结果的个数就能求出概率。',
      ],
    }
  },
  // Lists them all.
  proves: (answer, red, white, way) => {
    // Balls are numbered from 0 and those below red are the red ones. Separate numbers keep balls
    // of the same colour apart, which is what makes the listed outcomes equally likely.
    const balls = Array.from({ length: red + white }, (_, at) => at)
    // Lists single draws as arrays of one, so that the same every test serves both cases. Without
    // putting back, second !== first excludes the same ball, not another of its colour. Three red
    // and two white then give 20 ordered pairs.
    const draws = balls.flatMap((first) =>
      way === '一个'
        ? [[first]]
        : balls.filter((second) => way === '放回' || second !== first).map((second) => [first, second]),
    )
    // Multiplies the chance by the number of draws and compares that with the number of all-red
    // draws: 3/10 × 20 = 6. isSame takes up the rounding of the decimal value.
    return isSame(worthOf(answer) * draws.length, draws.filter((draw) => draw.every((ball) => ball < red)).length)
  },
})

drawn({
  id: 'm9-hyperbola-point',
  topic: '反比例函数',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -12 : 1, 12),
    dice.whole(step === 2 ? -12 : 1, 12),
  ],
  // other = 1 would make the answer k, which is a slip, and other = x would repeat the given
  // point. With other = y the answer would be just x. The remainder test keeps the answer whole,
  // and it works for negative products too, since −12 % 4 is −0 and === treats that as 0.
  fit: (x, y, other) =>
    x * y * other !== 0 && other !== 1 && other !== x && (x * y) % other === 0 && Math.abs(x * y) > 1 && y !== other,
  few: 50,
  ask: (x, y, other) => {
    // The product of the given coordinates fixes the curve. The point (3, 4) gives k = 12, so at x
    // = 6 the answer is 2, while the slip that reckons in direct proportion gives 4 × 6 ÷ 3 = 8.
    const k = x * y
    const right = k / other
    return {
      content: [
        `反比例函数 y = k/x 的图象经过点 (${x}, ${y})。当 x = ${other} 时，y 等于多少？`,
        `点 (${x}, ${y}) 和点 (${other}, m) 都在同一个反比例函数的图象上。m 的值是多少？`,
      ],
      answer: right,
      ways: [`是${right}`, `等于${right}`],
      keys: [[`(${x}, ${y})`, `图象上每个点的横坐标乘纵坐标，都等于 k。`]],
      analysis: `<p>k = ${x < 0 ? `(${x})` : x} × ${y < 0 ? `(${y})` : y} = ${k}，${k} ÷ ${other < 0 ? `(${other})` : other} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(y * other, x), '概念混淆', '这是按正比例算的，反比例是积不变。'],
        [-right, '负号/符号处理错误', '符号弄错了，两个点的坐标之积要相等。'],
        [k, '步骤跳跃', `这是 k 的值，还要除以 ${other}。`],
      ],
      layers: [
        '由图象上一个点，求另一个点的坐标。',
        '练习反比例函数的解析式。',
        '- 反比例函数\n- 易错：和正比例混淆',
        'y = k/x 的图象上，每个点的横坐标与纵坐标的积都是 k。',
        `1. k = ${k}。\n2. 用 k 除以 ${other < 0 ? `(${other})` : other}。\n3. 得 **${right}**。`,
        '一个量变成几倍，另一个量就变成几分之一，积总是不变。',
      ],
    }
  },
  // Compares the two products instead of dividing, so k itself need not be worked out and the
  // comparison stays exact for whole answers.
  proves: (answer, x, y, other) => worthOf(answer) * other === x * y,
})

drawn({
  id: 'm9-shadow-and-area',
  topic: '相似三角形',
  // unit is the factor by which both terms of the ratio are multiplied. It starts at 2 because at
  // 1 the slip known + one − other would come out as one, the right answer.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 9][step]),
    dice.whole(1, [5, 8, 8][step]),
    dice.whole(2, [12, 9, 9][step]),
    ['影长', '边', '面积'][step],
  ],
  // one > other makes the wanted figure the larger one, as the slip texts and the area wordings
  // assume. A greatest common divisor of 1 keeps the ratio shown in its lowest terms.
  fit: (one, other, unit) => one > other && other > 1 && gcd(one, other) === 1 && unit !== one && unit !== other,
  few: 25,
  ask: (one, other, unit, kind) => {
    // The small one is known, the large one wanted.
    const known = kind === '面积' ? other * other * unit : other * unit
    // known is a multiple of other, or of its square for areas, so scaling up leaves no remainder.
    // With ratio 3∶5 and unit 4, a side of 12 becomes 20 and an area of 36 becomes 100. Forgetting
    // the square would give 36 × 5 ÷ 3 = 60.
    const right = kind === '面积' ? one * one * unit : one * unit
    return {
      content: {
        影长: [
          `同一时刻，一根 ${other} 米长的竖直竹竿影长是 ${one} 米，旁边一棵树高 ${known} 米。树的影长是多少米？`,
          `阳光下，高 ${other} 米的标杆影长 ${one} 米。同一时刻，高 ${known} 米的旗杆在平地上的影子长多少米？`,
        ],
        边: [
          `△ABC ∽ △DEF，相似比是 ${other}∶${one}，AB = ${known}。求 DE 的长。`,
          `△ABC 与△DEF 相似，AB 与 DE 是对应边，相似比是 ${other}∶${one}。AB = ${known} 时，DE 长多少？`,
        ],
        面积: [
          `△ABC ∽ △DEF，相似比是 ${other}∶${one}，△ABC 的面积是 ${known}。△DEF 的面积是多少？`,
          `两个相似三角形对应边的比是 ${other}∶${one}，小三角形的面积是 ${known}。大三角形的面积是多少？`,
        ],
      }[kind]!,
      answer: right,
      ways: [`是${right}`, `=${right}`],
      keys: [
        kind === '影长'
          ? ['同一时刻', '阳光是平行的，物高与影长组成相似三角形。']
          : [`${other}∶${one}`, kind === '面积' ? '面积比等于相似比的平方。' : '对应边的比都等于相似比。'],
      ],
      analysis: {
        影长: `<p>物高 ∶ 影长 = ${other}∶${one}，影长 = ${known} × ${one} ÷ ${other} = <b>${right}</b>（米）。</p>`,
        边: `<p>AB ∶ DE = ${other}∶${one}，DE = ${known} × ${one} ÷ ${other} = <b>${right}</b>。</p>`,
        面积: `<p>面积比是 ${other}²∶${one}² = ${other * other}∶${one * one}，${known} × ${one * one} ÷ ${other * other} = <b>${right}</b>。</p>`,
      }[kind]!,
      slips: [
        [fraction(known * other, one), '审题错误', '比的顺序弄反了，要求的应该更大。'],
        kind === '面积'
          ? [fraction(known * one, other), '公式误用', '面积比是相似比的平方。']
          : [known + one - other, '概念混淆', '相似是比相等，不是差相等。'],
      ],
      layers: [
        '利用相似求未知的量。',
        '练习运用相似比。',
        `- 相似三角形的性质\n- 易错：${kind === '面积' ? '忘了平方' : '比的顺序弄反'}`,
        '相似三角形对应边的比等于相似比，面积比等于相似比的平方。',
        `1. 写出对应的比。\n2. 代入已知的量。\n3. 得 **${right}**。`,
        '每条边都放大同样的倍数，底和高都变了，所以面积要乘两次。',
      ],
    }
  },
  // An area is turned back into a ratio of lengths by the square root: √(100 ÷ 36) must be 5 ÷ 3.
  // The other two kinds compare the lengths directly. Both go through isSame, because such ratios
  // are seldom exact in binary.
  proves: (answer, one, other, unit, kind) =>
    kind === '面积'
      ? isSame(Math.sqrt(Number(answer) / (other * other * unit)), one / other)
      : isSame(Number(answer) / (other * unit), one / other),
})

drawn({
  id: 'm9-sine-from-sides',
  topic: '锐角三角函数',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 8))
    return [a, b, c, dice.whole(1, 3), dice.pick(['sin A', 'cos A', 'tan A']), step ? 1 : 0]
  },
  few: 40,
  ask: (a, b, c, times, wanted, isHidden) => {
    // Uses the triple before scaling, since the ratios do not depend on the size. a lies opposite
    // angle A, so 3, 4, 5 gives sin A = 3/5, cos A = 4/5 and tan A = 3/4. times only changes the
    // lengths printed in the question.
    const right = { 'sin A': fraction(a, c), 'cos A': fraction(b, c), 'tan A': fraction(a, b) }[wanted]!
    const [BC, AC, AB] = [a * times, b * times, c * times]
    // When a side is hidden, it is the one that the wanted ratio needs. The tangent needs AC, so
    // AB and BC are told; sine and cosine need AB, so the two legs are told. Hiding AB for the
    // tangent would leave nothing to work out.
    const told = isHidden
      ? wanted === 'tan A'
        ? `AB = ${AB}，BC = ${BC}`
        : `AC = ${AC}，BC = ${BC}`
      : `AC = ${AC}，BC = ${BC}，AB = ${AB}`
    const rule = {
      'sin A': '∠A 的对边 BC 与斜边 AB 的比',
      'cos A': '∠A 的邻边 AC 与斜边 AB 的比',
      'tan A': '∠A 的对边 BC 与邻边 AC 的比',
    }[wanted]
    return {
      content: [
        `在 Rt△ABC 中，∠C = 90°，${told}。求 ${wanted} 的值。`,
        `△ABC 中，∠C 是直角，${told}。${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`${wanted}=${right}`.replace(' ', ''), `=${right}`],
      keys: [[wanted, `它是${rule}。`]],
      analysis: `<p>${isHidden ? (wanted === 'tan A' ? `AC = √(${AB}² − ${BC}²) = ${AC}。` : `AB = √(${AC}² + ${BC}²) = ${AB}。`) : ''}${wanted} 是${rule}，等于 <b>${right}</b>。</p>`,
      slips: [
        [
          { 'sin A': fraction(b, c), 'cos A': fraction(a, c), 'tan A': fraction(b, a) }[wanted]!,
          '概念混淆',
          '对边和邻边弄反了。',
        ],
        [
          { 'sin A': fraction(a, b), 'cos A': fraction(b, a), 'tan A': fraction(a, c) }[wanted]!,
          '概念混淆',
          wanted === 'tan A' ? '正切是对边比邻边，不用斜边。' : '正弦和余弦的分母都是斜边。',
        ],
      ],
      layers: [
        '由直角三角形的边求锐角三角函数。',
        '练习锐角三角函数的定义。',
        '- 正弦、余弦和正切\n- 易错：对边和邻边弄反',
        '正弦是对边比斜边，余弦是邻边比斜边，正切是对边比邻边。',
        `1. 找到∠A 的对边、邻边和斜边。\n2. 按定义写出比。\n3. 得 **${right}**。`,
        '角不变时，直角三角形不管多大都相似，所以这个比只由角决定。',
      ],
    }
  },
  proves: (answer, a, b, c, _, wanted) => {
    // Goes through the angle itself: atan2 finds it from the two legs, and the matching Math
    // function must then give the value of the answer. c plays no part in that, so c > a is a
    // separate check that the hypotenuse is longer than the leg. The scale is ignored because it
    // cannot alter the angle.
    const angle = Math.atan2(a, b)
    return isSame(worthOf(answer), { 'sin A': Math.sin, 'cos A': Math.cos, 'tan A': Math.tan }[wanted]!(angle)) && c > a
  },
})

drawn({
  id: 'm9-turned-triangle',
  topic: '旋转与中心对称',
  // From step 1 on the turn is doubled, so that half of it is whole in 90 − turn / 2. The second
  // value is still drawn there, but only step 0 uses it. The step goes along as a figure because
  // fit, ask and proves each choose their case by it.
  figures: (dice, step) => [
    dice.whole(step ? 10 : 15, step ? 80 : 60) * (step ? 2 : 1),
    step ? dice.whole(15, 60) : dice.whole(70, 110),
    step,
  ],
  // At later steps a turn of 60° gives base angles of 60°, the same as the slip, and a turn of 90°
  // makes the two slips equal. At step 0 the angle must exceed the turn for something to be left
  // over, and an angle of twice the turn would leave exactly the turn, which is a slip.
  fit: (turn, angle, step) =>
    step ? turn !== 60 && turn !== 90 && turn !== 120 : angle > turn && angle !== 2 * turn && angle !== 90,
  few: 50,
  ask: (turn, angle, step) => {
    // First an angle beside the turn, then the foot of the isosceles triangle that a turned point makes.
    const right = step ? 90 - turn / 2 : angle - turn
    return {
      content: step
        ? [
            `把△ABC 绕点 A 旋转 ${turn}°，点 B 落在点 D 处，连接 BD。∠ABD 是多少度？`,
            `线段 OP 绕点 O 旋转 ${turn}° 得到 OQ，连接 PQ。∠OPQ 是多少度？`,
          ]
        : [
            `∠AOB = ${angle}°，射线 OA 绕点 O 向∠AOB 的内部旋转 ${turn}°，得到射线 OC。∠COB 是多少度？`,
            `∠AOB = ${angle}°，把 OA 绕点 O 朝着 OB 的方向旋转 ${turn}° 到 OD 的位置。求∠DOB 的度数。`,
          ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        [`旋转 ${turn}°`, step ? '对应点到旋转中心的距离相等，所以得到等腰三角形。' : '转过的角就是对应线段的夹角。'],
      ],
      analysis: step
        ? `<p>对应点到旋转中心的距离相等，三角形是等腰三角形，顶角是旋转角 ${turn}°，底角是 (180° − ${turn}°) ÷ 2 = <b>${right}°</b>。</p>`
        : `<p>${angle}° − ${turn}° = <b>${right}°</b>。</p>`,
      slips: [
        [`${turn}°`, '概念混淆', '这是旋转角，不是要求的角。'],
        step > 0
          ? [`${180 - turn}°`, '步骤跳跃', '这是两个底角的和，还要除以 2。']
          : [`${angle + turn}°`, '审题错误', '是向内部旋转，角变小了。'],
      ],
      layers: [
        '利用旋转的性质求角。',
        '练习旋转的性质。',
        '- 旋转\n- 易错：找错旋转角',
        '对应点到旋转中心的距离相等；对应点与旋转中心的连线所成的角，等于旋转角。',
        `1. 找到旋转中心和旋转角。\n2. ${step ? '用等腰三角形求底角' : '用角的差'}。\n3. 得 **${right}°**。`,
        '旋转只改变位置，不改变线段的长短，所以转动前后的线段相等。',
      ],
    }
  },
  proves: (answer, turn, angle, step) => {
    // Reads the number before the degree sign. In the isosceles case the turn and two equal base
    // angles must fill the triangle: a turn of 40° gives 70°, and 140 + 40 = 180. At step 0 the
    // remaining part and the turn must add up to the whole angle.
    const value = Number.parseFloat(answer)
    return step ? 2 * value + turn === 180 : value + turn === angle
  },
})

drawn({
  id: 'm9-tangent-length',
  topic: '直线与圆的位置关系',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 7))
    const times = dice.whole(1, 3)
    return [a * times, b * times, c * times, ['切线', '切线', '内切圆'][step]]
  },
  few: 12,
  // The same figures play different parts. For a tangent, a is the radius, b the tangent length
  // and c the distance OP; for the inscribed circle, a and b are the legs and c the hypotenuse,
  // which is not told and has to be found first.
  ask: (a, b, c, kind) => {
    const isInside = kind === '内切圆'
    // The sides 3, 4, 5 give an inscribed radius of (3 + 4 − 5) ÷ 2 = 1. The division always comes
    // out whole, because in a whole right-angled triple a + b and c are both odd or both even.
    const right = isInside ? (a + b - c) / 2 : b
    return {
      content: isInside
        ? [
            `在 Rt△ABC 中，∠C = 90°，AC = ${a}，BC = ${b}。求△ABC 内切圆的半径。`,
            `直角三角形的两条直角边长分别是 ${a} 和 ${b}，它的内切圆的半径是多少？`,
          ]
        : [
            `PA 与⊙O 相切于点 A，⊙O 的半径是 ${a}，OP = ${c}。求 PA 的长。`,
            `从⊙O 外一点 P 引圆的切线，切点是 A。已知 OA = ${a}，OP = ${c}，切线长 PA 是多少？`,
          ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['切', isInside ? '圆心到三边的距离都等于半径。' : '圆的切线垂直于过切点的半径，∠OAP = 90°。']],
      analysis: isInside
        ? `<p>斜边是 √(${a}² + ${b}²) = ${c}，半径 = (${a} + ${b} − ${c}) ÷ 2 = <b>${right}</b>。</p>`
        : `<p>OA ⊥ PA，PA = √(${c}² − ${a}²) = <b>${right}</b>。</p>`,
      slips: [
        isInside && [a + b - c, '步骤跳跃', '这是内切圆的直径，还要除以 2。'],
        isInside && [fraction(c, 2), '概念混淆', '斜边的一半是外接圆的半径。'],
        !isInside && [c - a, '概念混淆', '这是点 P 到圆的最短距离，不是切线长。'],
        !isInside && [c, '概念混淆', 'OP 是斜边，不等于切线长。'],
      ],
      layers: [
        isInside ? '求直角三角形内切圆的半径。' : '求切线长。',
        '练习切线的性质。',
        `- 切线\n- 易错：${isInside ? '内切圆和外接圆混淆' : '看不出直角'}`,
        '切线垂直于过切点的半径；从圆外一点引的两条切线长相等。',
        `1. 连接圆心和切点，得到直角。\n2. ${isInside ? '用切线长相等列式' : '用勾股定理'}。\n3. 得 **${right}**。`,
        '切点是直线上离圆心最近的点，最短的是垂线段，所以半径与切线垂直。',
      ],
    }
  },
  proves: (answer, a, b, c, kind) => {
    const value = Number(answer)
    // The area of the triangle is that of the three parts around the centre.
    return kind === '内切圆' ? isSame((value * (a + b + c)) / 2, (a * b) / 2) : isSame(value ** 2 + a ** 2, c ** 2)
  },
})

drawn({
  id: 'm9-arc-and-sector',
  topic: '弧长与扇形面积',
  figures: (dice, step) => [
    dice.pick([30, 45, 60, 72, 90, 120, 135, 150]),
    dice.whole(2, [12, 18, 24][step]),
    step ? dice.pick(['弧长', '面积']) : '弧长',
  ],
  // The remainder tests keep the coefficient of π in the answer whole. At radius 2 arc and area
  // have equal numbers. At angle × radius = 720 the area number equals 2 × radius, the full
  // circumference: 60° and radius 12 give 24 for both. An angle of 180 × radius would make the arc
  // number equal to the radius squared.
  fit: (angle, radius, kind) =>
    (angle * radius) % 180 === 0 &&
    (kind === '弧长' || (angle * radius * radius) % 360 === 0) &&
    radius !== 2 &&
    // No two options are the same.
    angle * radius !== 720 &&
    angle !== 180 * radius,
  few: 15,
  ask: (angle, radius, kind) => {
    const isArc = kind === '弧长'
    const [arc, area] = [(angle * radius) / 180, (angle * radius * radius) / 360]
    // A coefficient of 1 is not written, so the result can be a bare π. proves has to allow for
    // that when it reads the answer back.
    const write = (times: number) => `${times === 1 ? '' : times}π`
    const right = write(isArc ? arc : area)
    const size = `半径是 ${radius}，圆心角是 ${angle}°`
    // The order counts, since the slips refer to positions 1 and 2: first the right answer, then
    // the result of the other formula, then the whole circle. A wrong option may have a decimal:
    // 60° and radius 3 have an arc of π and an area of 1.5π.
    const options = [right, write(isArc ? area : arc), write(isArc ? radius * 2 : radius * radius)]
    return {
      content: [`扇形的${size}，它的${kind}是多少？`, `一把扇子打开后是扇形，${size}。求这个扇形的${kind}。`],
      options,
      answer: right,
      keys: [[`圆心角是 ${angle}°`, `扇形占整个圆的 ${fraction(angle, 360)}。`]],
      analysis: isArc
        ? `<p>${angle} × π × ${radius} ÷ 180 = <b>${right}</b>。</p>`
        : `<p>${angle} × π × ${radius}² ÷ 360 = <b>${right}</b>。</p>`,
      slips: [
        [options[1], '公式误用', '弧长公式和面积公式弄混了。'],
        [options[2], '步骤跳跃', `这是整个圆的${isArc ? '周长' : '面积'}，扇形只占 ${fraction(angle, 360)}。`],
      ],
      layers: [
        `求扇形的${kind}。`,
        '练习弧长和扇形面积的公式。',
        '- 扇形\n- 易错：两个公式弄混',
        '弧长 = nπr ÷ 180，扇形面积 = nπr² ÷ 360。',
        `1. 扇形占整个圆的 ${fraction(angle, 360)}。\n2. 乘整个圆的${isArc ? '周长' : '面积'}。\n3. 得 **${right}**。`,
        '圆心角占周角的几分之几，弧长和面积就各占整个圆的几分之几。',
      ],
    }
  },
  proves: (answer, angle, radius, kind) => {
    const whole = kind === '弧长' ? 2 * radius : radius * radius
    // A bare π leaves no digits once the sign is removed, and || 1 supplies its coefficient. The
    // share of the whole circle times 360 must be the angle again: for radius 3 an arc of π is 1
    // of 6, and 1 ÷ 6 × 360 = 60.
    return isSame((Number(answer.replace('π', '') || 1) / whole) * 360, angle)
  },
})

drawn({
  id: 'm9-where-zero',
  topic: '二次函数与一元二次方程',
  figures: (dice, step) => [dice.whole(step ? -9 : -6, 5), dice.whole(1, [7, 9, 12][step]), step],
  // The crossings are at least 2 apart. If low were 0, sum and difference would be equal and the
  // slips would match the right answer. Opposite crossings are excluded because they would put the
  // axis at x = 0 and leave the equation without an x term.
  fit: (low, high) => low < high - 1 && low !== -high && low * high !== 0,
  few: 30,
  ask: (low, high, step) => {
    // Multiplies out (x − low)(x − high). Crossings at −2 and 5 give b = −3 and c = −10. Only step
    // 2 shows this equation; the earlier steps tell the two points directly.
    const [b, c] = [-(low + high), low * high]
    const line = `y = x² + ${b}x + ${c}`
    // A number at step 2 but text with "x = " before that, which is why proves reads it through
    // worthOf. For −2 and 5 the distance is 7 and the axis is at 3/2.
    const right = step === 2 ? high - low : `x = ${fraction(low + high, 2)}`
    return {
      content:
        step === 2
          ? [
              `抛物线 ${line} 与 x 轴交于 A、B 两点。线段 AB 长多少？`,
              `二次函数 ${line} 的图象与 x 轴有两个交点，它们之间的距离是多少？`,
            ]
          : [
              `抛物线与 x 轴交于点 (${low}, 0) 和 (${high}, 0)。它的对称轴是哪条直线？`,
              `一个二次函数的图象与 x 轴的两个交点是 (${low}, 0) 和 (${high}, 0)。写出图象的对称轴。`,
            ],
      answer: right,
      ways:
        step === 2
          ? [`AB=${right}`, `是${right}`]
          : [`x=${fraction(low + high, 2)}`, `直线x=${fraction(low + high, 2)}`],
      keys: [['x 轴', step === 2 ? '交点的横坐标是方程 y = 0 的两个根。' : '两个交点关于对称轴对称。']],
      analysis:
        step === 2
          ? `<p>解 x² + ${b}x + ${c} = 0，得 x = ${low} 或 x = ${high}，距离是 <b>${right}</b>。</p>`
          : `<p>对称轴经过两个交点的中点，横坐标是两数的平均数，<b>${right}</b>。</p>`,
      slips:
        step === 2
          ? [
              [Math.abs(low + high), '概念混淆', '距离是两根的差的绝对值，不是和。'],
              [high, '步骤跳跃', '这只是一个交点的横坐标。'],
            ]
          : [
              [`x = ${low + high}`, '步骤跳跃', '两个横坐标的和还要除以 2。'],
              [`x = ${fraction(high - low, 2)}`, '概念混淆', '这是交点到对称轴的距离。'],
            ],
      layers: [
        step === 2 ? '求抛物线与 x 轴两个交点的距离。' : '由与 x 轴的交点求对称轴。',
        '练习二次函数与方程的联系。',
        '- 抛物线与 x 轴的交点\n- 易错：两根的和与差弄混',
        '抛物线与 x 轴交点的横坐标，就是方程 ax² + bx + c = 0 的根。',
        `1. 找到两个交点。\n2. ${step === 2 ? '用大的横坐标减小的' : '取中点'}。\n3. 得 **${right}**。`,
        '两个交点一样高，抛物线又是轴对称图形，所以对称轴在它们正中间。',
      ],
    }
  },
  proves: (answer, low, high, step) => {
    const value = worthOf(answer)
    // The distance must lead from one crossing to the other. The axis must be equally far from
    // both: for −2, 5 and 3/2 that is 3.5 on each side.
    return step === 2 ? low + value === high : isSame(value - low, high - value)
  },
})

drawn({
  id: 'm9-share-of-red',
  topic: '用频率估计概率',
  // red is doubled to keep every total whole: dividing by 0.4 means multiplying by 2.5, which
  // needs an even number. The other shares multiply by 10, 5, 4 or 2. A new share has to be
  // checked against this.
  figures: (dice, step) => [dice.whole(2, [9, 16, 30][step]) * 2, dice.pick([0.1, 0.2, 0.25, 0.4, 0.5])],
  few: 30,
  ask: (red, share) => {
    // Dividing by a decimal share can leave a tiny error, so the total is rounded wherever it is
    // printed and the answer is rounded on the next line. 8 red at a share of 0.4 give a total of
    // 20 and 12 others.
    const all = red / share
    const right = Math.round(all - red)
    return {
      content: [
        `袋中有 ${red} 个红球和若干个白球，它们除颜色外都相同。多次摸球后放回，摸到红球的频率稳定在 ${share} 左右。估计袋中有多少个白球？`,
        `盒子里有 ${red} 张红卡片和一些蓝卡片，大小相同。反复抽一张再放回，抽到红卡片的频率稳定在 ${share} 附近。估计有多少张蓝卡片？`,
      ],
      answer: right,
      ways: [`约${right}`, `是${right}`],
      keys: [[`稳定在 ${share}`, '大量重复试验时，可以把这个频率当作概率。']],
      analysis: `<p>总数约是 ${red} ÷ ${share} = ${Math.round(all)}，${Math.round(all)} − ${red} = <b>${right}</b>。</p>`,
      slips: [
        [Math.round(all), '审题错误', '这是总数，还要减去红色的。'],
        [Number((red * share).toFixed(2)), '概念混淆', '总数不知道，要用除法。'],
      ],
      layers: [
        '由稳定的频率估计个数。',
        '练习用频率估计概率。',
        '- 频率与概率\n- 易错：求出总数就停下',
        '试验次数很多时，频率稳定在概率附近。',
        `1. 概率约是 ${share}。\n2. 总数约是 ${Math.round(all)}。\n3. 减去红色的，得 **${right}**。`,
        '每次的结果说不准，但次数越多，频率一般越接近概率。',
      ],
    }
  },
  // Works out the share again from the answer: 8 ÷ (8 + 12) = 0.4.
  proves: (answer, red, share) => isSame(red / (red + Number(answer)), share),
})

drawn({
  id: 'm9-slope-height',
  topic: '解直角三角形',
  // Steps 0 and 1 offer the same two kinds and differ only in the range of sizes; step 2 replaces
  // 45° by the gradient. The size is doubled so that half of it, the height for 30°, is whole.
  figures: (dice, step) => [
    dice.whole(3, [20, 40, 60][step]) * 2,
    dice.pick(
      [
        ['30°', '45°'],
        ['30°', '45°'],
        ['30°', '坡度'],
      ][step],
    ),
  ],
  few: 25,
  ask: (size, kind) => {
    // size means something else in each kind: the sloping length for 30°, the level distance for
    // 45° and the height for the gradient of 1∶2. A size of 40 gives 20, 40 and 80.
    const right = kind === '30°' ? size / 2 : kind === '45°' ? size : size * 2
    return {
      content: {
        '30°': [
          `一段笔直的山坡长 ${size} 米，坡角是 30°。从坡底走到坡顶，升高了多少米？`,
          `一条笔直的登山索道长 ${size} 米，与水平面成 30° 角。它的上端比下端高多少米？`,
        ],
        '45°': [
          `在离旗杆底部 ${size} 米的平地上，测得杆顶的仰角是 45°，测角仪的高度不计。旗杆高多少米？`,
          `从地面上一点看楼顶，仰角是 45°，这点离楼底 ${size} 米，眼睛的高度不计。楼高多少米？`,
        ],
        坡度: [
          `一段堤坝的坡度是 1∶2，坝高 ${size} 米。坡面的水平宽度是多少米？`,
          `斜坡的坡度是 1∶2，从坡底到坡顶升高了 ${size} 米。水平方向前进了多少米？`,
        ],
      }[kind]!,
      answer: right,
      ways: [`${right}米`, `${right}m`],
      keys: [
        {
          '30°': ['30°', '高是 30° 角的对边，坡面是斜边，用正弦。'],
          '45°': ['45°', '高是对边，到底部的距离是邻边，用正切。'],
          坡度: ['坡度是 1∶2', '坡度是铅直高度与水平宽度的比。'],
        }[kind] as [string, string],
      ],
      analysis: {
        '30°': `<p>${size} × sin 30° = ${size} × 1/2 = <b>${right}</b>（米）。</p>`,
        '45°': `<p>${size} × tan 45° = ${size} × 1 = <b>${right}</b>（米）。</p>`,
        坡度: `<p>高 ∶ 水平宽度 = 1∶2，${size} × 2 = <b>${right}</b>（米）。</p>`,
      }[kind]!,
      slips: [
        kind !== '45°' && [kind === '30°' ? 2 * size : size / 2, '概念混淆', '一半和 2 倍弄反了。'],
        kind === '45°' && [size / 2, '公式误用', 'sin 30° 才是 1/2，tan 45° 是 1。'],
        kind === '45°' && [2 * size, '概念混淆', '仰角是 45° 时，高和水平距离相等。'],
        kind !== '45°' && [size, '概念混淆', '这两条边不相等。'],
      ],
      layers: [
        '把测量问题变成解直角三角形。',
        '练习运用特殊角和坡度。',
        '- 解直角三角形\n- 易错：用错三角函数',
        'sin 30° = 1/2，tan 45° = 1；坡度 = 铅直高度 ∶ 水平宽度。',
        `1. 画出直角三角形，标上已知的量。\n2. 选合适的三角函数。\n3. 得 **${right}** 米。`,
        '不能爬上去量的高度，量出一个角和一段距离就能算出来。',
      ],
    }
  },
  proves: (answer, size, kind) => {
    const value = Number(answer)
    // The gradient returns first because the expression below tells only 30° from everything else.
    // There the answer is turned back into an angle: 20 ÷ 40 through asin must be π/6, and equal
    // height and distance through atan must be π/4. Both are rounded values, hence isSame.
    if (kind === '坡度') return isSame(size / value, 1 / 2)
    return isSame(
      kind === '30°' ? Math.asin(value / size) : Math.atan(value / size),
      Math.PI / (kind === '30°' ? 6 : 4),
    )
  },
})

drawn({
  id: 'm9-cut-by-parallels',
  topic: '成比例线段',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(1, [5, 8, 11][step]),
    dice.whole(2, [5, 6, 9][step]),
    step === 2 ? 1 : 0,
  ],
  // The ratio is in its lowest terms and its terms differ, so EF never equals DE. The common
  // factor is also kept apart from both terms, so that it does not repeat a length already told.
  fit: (one, other, times) => one !== other && gcd(one, other) === 1 && times !== one && times !== other,
  few: 25,
  ask: (one, other, times, isWhole) => {
    // first is DE and second is EF, both multiples of the ratio. AB = 3, BC = 2 and a factor of 4
    // give DE = 12 and EF = 8. The answer is 8, or 20 when the whole length DF is asked for.
    const [first, second] = [one * times, other * times]
    const right = isWhole ? first + second : second
    return {
      content: [
        `直线 l₁ ∥ l₂ ∥ l₃，直线 a 与它们依次交于 A、B、C，直线 b 与它们依次交于 D、E、F。AB = ${one}，BC = ${other}，DE = ${first}。求 ${isWhole ? 'DF' : 'EF'} 的长。`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['∥', '平行线截两条直线，所得的对应线段成比例。']],
      analysis: `<p>AB∶BC = DE∶EF，${one}∶${other} = ${first}∶EF，EF = ${second}${isWhole ? `，DF = ${first} + ${second}` : ''}，得 <b>${right}</b>。</p>`,
      slips: [
        [
          isWhole ? second : fraction(first * one, other),
          isWhole ? '步骤跳跃' : '概念混淆',
          isWhole ? '这是 EF，还要加上 DE。' : '对应的线段弄反了。',
        ],
        [isWhole ? 2 * first + other - one : first + other - one, '概念混淆', '对应线段是比相等，不是差相等。'],
      ],
      layers: [
        '由一组平行线截得的三条线段，求另一条。',
        '练习平行线分线段成比例。',
        '- 平行线分线段成比例\n- 易错：找错对应线段',
        '两条直线被一组平行线所截，所得的对应线段成比例。',
        `1. 写出 AB∶BC = DE∶EF。\n2. 代入，EF = ${second}。\n3. 得 **${right}**。`,
        '平行线之间的距离一定，两条直线穿过时，各段总按同样的比分开。',
      ],
    }
  },
  // For DF the known DE is taken off first, so that EF ÷ DE is compared with BC ÷ AB in both
  // cases: (20 − 12) ÷ 12 is 2 ÷ 3, just like 8 ÷ 12.
  proves: (answer, one, other, times, isWhole) =>
    isSame((Number(answer) - (isWhole ? one * times : 0)) / (one * times), other / one),
})

drawn({
  id: 'm9-scaled-point',
  topic: '位似',
  // Both coordinates are doubled so that they stay whole when step 2 halves them. Step 0 stays in
  // the first quadrant and on the same side of the origin.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6) * 2,
    dice.whole(step ? -6 : 1, 6) * 2,
    step === 2 ? 0.5 : dice.pick([2, 3]),
    step ? dice.pick(['同侧', '两侧']) : '同侧',
  ],
  // A zero coordinate would not change when scaled, so the slip that leaves y alone would be the
  // right answer. Different absolute values let a swap of the two coordinates show.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  few: 50,
  ask: (x, y, times, side) => {
    // Lying on the other side of the origin is expressed by a negative factor, which then serves
    // both coordinates. The point (4, −6) halved onto the other side has factor −0.5 and becomes
    // (−2, 3).
    const factor = side === '同侧' ? times : -times
    // Also builds two of the slips, from −factor and 1 / factor. The second is left out when times
    // is 3, since dividing by 3 could print endless decimals.
    const pointOf = (by: number) => `(${x * by}, ${y * by})`
    const right = pointOf(factor)
    // Everything not above 1 is described as half, so this wording fits 0.5 and no other
    // reduction.
    const change = times > 1 ? `放大到原来的 ${times} 倍` : '缩小到原来的一半'
    return {
      content: [
        `以原点 O 为位似中心，把△ABC ${change}，对应点在原点的${side}。点 A(${x}, ${y}) 的对应点的坐标是什么？`,
        `四边形以原点为位似中心${change}，新图形与原图形在原点的${side}。顶点 P(${x}, ${y}) 变到了哪里？写出坐标。`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), right.replace('(', '（').replace(', ', '，').replace(')', '）')],
      keys: [[side, side === '同侧' ? '在原点同侧，横、纵坐标的符号不变。' : '在原点两侧，横、纵坐标的符号都要改变。']],
      analysis: `<p>横、纵坐标都乘 ${factor}，得 <b>${right}</b>。</p>`,
      slips: [
        [pointOf(-factor), '审题错误', `这个点在原点的${side === '同侧' ? '另一侧' : '同一侧'}。`],
        [`(${x * factor}, ${y})`, '步骤跳跃', '纵坐标也要变。'],
        times !== 3 && [pointOf(1 / factor), '概念混淆', '放大和缩小弄反了。'],
      ],
      layers: [
        '求位似变换后对应点的坐标。',
        '练习以原点为位似中心的变换。',
        '- 位似与坐标\n- 易错：不看对应点在哪一侧',
        '以原点为位似中心，对应点的坐标都乘相似比 k；在原点两侧时乘 −k。',
        `1. 看清是放大还是缩小。\n2. 看清在哪一侧。\n3. 得 **${right}**。`,
        '对应点与原点在一条直线上，离原点的距离按相似比变化。',
      ],
    }
  },
  // On the line through the origin, so many times as far, on the side that is told.
  proves: (answer, x, y, times, side) => {
    const [left, high] = numbersIn(answer)
    // The sign of the dot product tells whether the two points lie in opposite directions from the
    // origin. For (4, −6) and (−2, 3) it is −8 − 18 = −26, so they do. The cross products, 12 and
    // 12, show that both lie on one line through the origin, and hypot compares the distances
    // without regard to the side.
    const isOpposite = left * x + high * y < 0
    return (
      isSame(left * y, high * x) &&
      isSame(Math.hypot(left, high), times * Math.hypot(x, y)) &&
      isOpposite === (side === '两侧')
    )
  },
})
