// Where things are, and plans of a school yard: co-ordinates, bearings, scales and costs.
import { isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

// The array that figures returns reaches fit, ask and proves as their arguments in the same order,
// so adding or moving a figure means changing all of them together.
drawn({
  id: 'm7p-other-origin',
  topic: '建立坐标系描述位置',
  figures: (dice, step) => {
    // The step, 0 to 2, only moves the upper bound here; the lower bound comes from the caller, so
    // negative coordinates of the gate start at step 1.
    const one = (least: number) => dice.whole(least, [6, 7, 9][step])
    return [one(step ? -7 : 1), one(step ? -7 : 1), one(step === 2 ? -9 : -4), one(step === 2 ? -9 : -4)]
  },
  // No original coordinate may be zero, and x !== a with y !== b keeps zeros out of the answer
  // too. Ruling out x = 2a stops the new coordinate from equalling the gate's old one: with a = 3
  // and x = 6, the answer would show 3 again.
  fit: (a, b, x, y) => a * b * x * y !== 0 && x !== a && y !== b && x !== 2 * a && y !== 2 * b,
  ask: (a, b, x, y) => {
    // Old position minus new origin: a gate at (-2, 3) and a library at (5, 1) give (7, -2).
    const right = `(${x - a}, ${y - b})`
    return {
      content: [
        `在校园平面图上建立坐标系，校门的坐标是 (${a}, ${b})，图书馆的坐标是 (${x}, ${y})。如果改用校门作原点，坐标轴的方向和单位长度都不变，图书馆的坐标是什么？`,
        `一张海图上，灯塔在点 (${a}, ${b})，渔船在点 (${x}, ${y})。把原点移到灯塔，坐标轴的方向和单位长度都不变，渔船的坐标变成什么？`,
      ],
      answer: right,
      ways: [`(${x - a},${y - b})`, `是(${x - a}，${y - b})`],
      keys: [
        ['改用校门作原点', '看图书馆在校门的右边还是左边、上边还是下边，各差多少。'],
        ['把原点移到灯塔', '看渔船在灯塔的右边还是左边、上边还是下边，各差多少。'],
      ],
      analysis: `<p>横坐标相差 ${x} − ${a < 0 ? `(${a})` : a} = ${x - a}，纵坐标相差 ${y} − ${b < 0 ? `(${b})` : b} = ${y - b}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${a - x}, ${b - y})`, '负号/符号处理错误', '减反了，这是从另一个点看新原点的位置。'],
        [`(${x + a}, ${y + b})`, '负号/符号处理错误', '要减去新原点原来的坐标，不是加上。'],
      ],
      layers: [
        '换一个原点，写出另一点的新坐标。',
        '练习根据需要选取原点。',
        '- 坐标系的建立\n- 易错：减的顺序弄反',
        '新坐标 = 这个点原来的坐标 − 新原点原来的坐标。',
        `1. 横坐标相减，得 ${x - a}。\n2. 纵坐标相减，得 ${y - b}。\n3. 写成 **${right}**。`,
        '两个地方的相对位置没有变，变的只是从哪里开始数。',
      ],
    }
  },
  // Walks from the new origin.
  proves: (answer, a, b, x, y) => {
    // Adding the answer back to the gate must land on the library, so the signs read from the text
    // matter.
    const [right, up] = numbersIn(answer)
    return a + right === x && b + up === y
  },
})

drawn({
  id: 'm7p-corner-of-field',
  topic: '建立坐标系描述位置',
  // Both sides are doubled so that they are even and half of each, needed when the origin is the
  // centre, is a whole number. At step 0 the two corners share a side, so one coordinate is 0;
  // step 1 can also give opposite corners.
  figures: (dice, step) => [
    2 * dice.whole(4, [15, 30, 50][step]),
    2 * dice.whole(3, [12, 20, 30][step]),
    dice.pick([['左下', '右上'], ['左下', '右上', '左上'], ['中心']][step]),
    dice.pick(
      [
        ['右下', '左上'],
        ['右下', '左上'],
        ['右上', '左下', '左上', '右下'],
      ][step],
    ),
  ],
  // A strictly longer length keeps the answer different from the slip that swaps its coordinates.
  // The same corner can be drawn twice at step 1, which from !== to rejects.
  fit: (long, wide, from, to) => long > wide && long < 3 * wide && from !== to,
  ask: (long, wide, from, to) => {
    // Places are first measured from the bottom left corner: 右 gives the full length, 上 the full
    // width, and anything else 0. The centre has neither character and needs its own case.
    const placeOf = (name: string) =>
      name === '中心' ? [long / 2, wide / 2] : [name.startsWith('右') ? long : 0, name.endsWith('上') ? wide : 0]
    const [[x0, y0], [x1, y1]] = [placeOf(from), placeOf(to)]
    // Subtracting the origin moves it to (0, 0). On a field of 40 by 30 with the origin at the
    // centre, 左上 is (0 − 20, 30 − 15) = (-20, 15).
    const [x, y] = [x1 - x0, y1 - y0]
    const origin = from === '中心' ? '中心' : `${from}角的顶点`
    return {
      content: [
        `一块长方形场地长 ${long} 米，宽 ${wide} 米。在平面图上，长边水平放置。以它的${origin}为原点，向右为 x 轴的正方向，向上为 y 轴的正方向，1 米为单位长度。${to}角顶点的坐标是什么？`,
        `长方形花坛长 ${long} 分米，宽 ${wide} 分米，平面图上长边是水平的。取${origin}为原点，x 轴向右，y 轴向上，单位长度是 1 分米。写出${to}角顶点的坐标。`,
      ],
      answer: `(${x}, ${y})`,
      ways: [`(${x},${y})`, `${to}角是(${x}，${y})`],
      keys: [[`${origin}为原点`, `从这里出发，走到${to}角。`]],
      analysis: `<p>从原点到${to}角，水平方向是 ${x}，竖直方向是 ${y}，坐标是 <b>(${x}, ${y})</b>。</p>`,
      slips: [
        [`(${-x}, ${-y})`, '负号/符号处理错误', '向左和向下走，坐标才是负的。'],
        [`(${y}, ${x})`, '概念混淆', '先写横坐标，再写纵坐标。'],
        from === '中心' && [`(${2 * x}, ${2 * y})`, '审题错误', '原点在中心，到两边只有长和宽的一半。'],
      ],
      layers: [
        '建立坐标系，写出长方形一个顶点的坐标。',
        '练习用坐标描述位置。',
        '- 坐标的正负\n- 易错：忘了原点在哪里',
        '在原点右边，横坐标是正的；在原点上边，纵坐标是正的。',
        `1. 在图上标出原点。\n2. 看${to}角在原点的哪一边，相距多少。\n3. 写成 **(${x}, ${y})**。`,
        '同一个顶点，原点选得不同，坐标就不同，所以要先说清坐标系是怎样建立的。',
      ],
    }
  },
  // Uses a written table of corners rather than the name tests in ask, then walks from the origin
  // by the answer and compares each coordinate with the target corner.
  proves: (answer, long, wide, from, to) => {
    const corners: Record<string, number[]> = { 左下: [0, 0], 右下: [long, 0], 右上: [long, wide], 左上: [0, wide] }
    const start = from === '中心' ? [long / 2, wide / 2] : corners[from]
    return numbersIn(answer).every((step, at) => isSame(start[at] + step, corners[to][at]))
  },
})

drawn({
  id: 'm7p-between-bearings',
  topic: '建立坐标系描述位置',
  // The four direction characters are joined into one string so that they travel as a single
  // figure; ask and proves take it apart by position.
  figures: (dice, step) => [
    dice.whole(2, 16) * 5,
    dice.whole(2, 16) * 5,
    [
      ['北', '东', '北', '西'],
      dice.pick([
        ['北', '东', '南', '东'],
        ['北', '西', '南', '西'],
      ]),
      ['北', '东', '南', '西'],
    ][step].join(''),
  ],
  // A sum of 90 would make 180 minus the sum equal to the sum, turning a slip into the right
  // answer. For 北东南西 the first angle must be larger, or the result would not stay below 180.
  fit: (one, other, sides) => one !== other && one + other !== 90 && (sides !== '北东南西' || one > other),
  few: 80,
  ask: (one, other, sides) => {
    const [up, right, side, way] = sides
    const isAcross = sides === '北东南西'
    // Three cases. Both from north, on opposite sides: 30 + 40 = 70. North and south on the same
    // side: 180 − 30 − 40 = 110. North-east and south-west: 180 − 70 + 20 = 130.
    const angle = up === side ? one + other : isAcross ? 180 - one + other : 180 - one - other
    const sum = up === side ? `${one} + ${other}` : isAcross ? `180 − ${one} + ${other}` : `180 − ${one} − ${other}`
    return {
      content: [
        `从观测站 O 看，灯塔 A 在北偏${right} ${one}° 方向，轮船 B 在${side}偏${way} ${other}° 方向。∠AOB 是多少度？（取小于 180° 的角）`,
        `救生船在点 O。遇险船 A 在它的北偏${right} ${one}° 方向，小岛 B 在它的${side}偏${way} ${other}° 方向。求∠AOB 的度数（取小于 180° 的角）。`,
      ],
      answer: `${angle}°`,
      ways: [`${angle}度`, angle],
      keys: [[`北偏${right} ${one}°`, `从正北方向起，向${right}转 ${one}°。`]],
      analysis: `<p>画出南北方向的直线，标上两个角：${sum} = <b>${angle}</b>，所以∠AOB = ${angle}°。</p>`,
      slips: [
        up !== side && [`${one + other}°`, '概念混淆', '两个角不是从同一个方向量起的，一个从正北，一个从正南。'],
        [`${Math.abs(one - other)}°`, '审题错误', '先画图，看清两个方向在南北线的哪一边。'],
        up === side && [`${180 - one - other}°`, '概念混淆', '两个角都从正北量起，中间夹的就是它们的和。'],
        isAcross && [`${180 - one - other}°`, '审题错误', '两个方向在南北线的两边，不在同一边。'],
      ],
      layers: [
        '由两个方位角，求两个方向的夹角。',
        '练习画方位角。',
        '- 方位角\n- 易错：不看从哪个方向量起',
        '“北偏东 30°”是从正北向东转 30°；南北方向在一条直线上，夹角是 180°。',
        `1. 画出南北线，标出两个方向。\n2. ${sum} = ${angle}。\n3. ∠AOB = **${angle}°**。`,
        '方位角都从南北线量起，画出这条线，角的和差就一目了然。',
      ],
    }
  },
  // Turns clockwise from the north.
  proves: (answer, one, other, sides) => {
    // East counts as positive and west as negative; a bearing from the south becomes 180 minus its
    // angle.
    const turned = (angle: number, up: string, way: string) =>
      (way === '东' ? 1 : -1) * (up === '北' ? angle : 180 - angle)
    const between = Math.abs(turned(one, sides[0], sides[1]) - turned(other, sides[2], sides[3]))
    // The difference may go the long way round. 北偏东 70° and 南偏西 20° are 70 and -160, which differ
    // by 230, so 360 − 230 = 130 is taken.
    return Number.parseFloat(answer) === Math.min(between, 360 - between)
  },
})

drawn({
  id: 'm7p-lawn-with-paths',
  topic: '设计校园平面方案',
  // A price of 0 means that no cost is asked; ask and proves both test for it and then work with
  // the area alone.
  figures: (dice, step) => [
    dice.whole(20, [30, 45, 60][step]),
    dice.whole(12, [19, 30, 40][step]),
    dice.whole(1, [2, 3, 3][step]),
    step === 2 ? dice.whole(2, 6) * 5 : 0,
  ],
  fit: (long, wide) => long > wide,
  ask: (long, wide, path, price) => {
    // Moving both paths to the edges leaves one rectangle: 30 by 20 with paths of 2 gives 28 × 18
    // = 504. Subtracting each path separately gives 500, because the crossing of 2 × 2 is taken
    // off twice.
    const lawn = (long - path) * (wide - path)
    const right = price ? lawn * price : lawn
    const asked = price ? `草皮每平方米 ${price} 元，铺满其余部分需要多少元？` : '其余部分铺草皮，需要多少平方米？'
    const sum = `(${long} − ${path}) × (${wide} − ${path})${price ? ` × ${price}` : ''}`
    return worked(
      [
        `校园里有一块长 ${long} 米、宽 ${wide} 米的长方形空地。要修两条宽 ${path} 米的直路，一条与长边平行，一条与宽边平行，都通到对边。${asked}`,
        `学校设计一个长方形花园，长 ${long} 米，宽 ${wide} 米，中间修一横一竖两条宽 ${path} 米的小路，都与边平行，并通到对边。${asked}`,
      ],
      [sum, right, price ? '元' : '平方米'],
      [[`宽 ${path} 米的`, '把两条路平移到空地的边上，剩下的草地就拼成一个长方形。']],
      [
        [(long * wide - path * (long + wide)) * (price || 1), '步骤跳跃', '两条路交叉的地方减了两次，要加回来一次。'],
        [long * wide * (price || 1), '审题错误', '路上不铺草皮，要去掉。'],
        price > 0 && [lawn, '审题错误', '这是草地的面积，题目问多少元。'],
      ],
      [
        '空地上有两条交叉的路，求草地的大小或费用。',
        '练习用平移简化面积的计算。',
        '- 平移与面积\n- 易错：交叉的部分减了两次',
        '平移不改变图形的大小，所以可以把路移到边上再算。',
        '路移到哪里，占的面积都一样；移到边上，四块草地就合成了一块。',
      ],
    )
  },
  // Counts the squares of a metre that no path covers.
  proves: (answer, long, wide, path, price) => {
    // The paths lie along two edges here, which covers as much as anywhere else. Counting whole
    // squares works only while all the lengths are whole metres.
    let lawn = 0
    for (let x = 0; x < long; x++) for (let y = 0; y < wide; y++) lawn += Number(x >= path && y >= path)
    return worthOf(answer) === lawn * (price || 1)
  },
})

drawn({
  id: 'm7p-start-lines',
  topic: '设计校园平面方案',
  // The last figure is the part of a lap run: 0.5 means a single bend, 1 means both.
  figures: (dice, step) => [
    dice.pick([1, 1.1, 1.2, 1.25]),
    step ? dice.whole(2, 6) : dice.whole(1, 5),
    step === 2 ? 0.5 : 1,
  ],
  few: 20,
  ask: (lane, apart, laps) => {
    // Only the radius difference counts: 1.2 metres × 3 lanes over a full lap gives 2 × 3.14 × 3.6
    // = 22.608. Four decimals hold every exact result, since 3.14 and the lane width have at most
    // two each; Number then drops the trailing zeros.
    const right = Number((2 * 3.14 * lane * apart * laps).toFixed(4))
    const [first, last] = [`第 1 道`, `第 ${1 + apart} 道`]
    return worked(
      [
        `环形跑道由两段直道和两个半圆组成，每条跑道宽 ${lane} 米。比赛跑${laps === 1 ? '一圈' : '半圈，正好经过一个弯道'}，终点线相同，${last}的起跑线应比${first}靠前多少米？（π 取 3.14）`,
      ],
      [`${laps === 1 ? 2 : 1} × 3.14 × ${lane} × ${apart}`, right, '米'],
      [
        [
          laps === 1 ? '两个半圆' : '一个弯道',
          `直道一样长，只有弯道不同：${last}的弯道半径比${first}大 ${lane * apart} 米。`,
        ],
      ],
      [
        [lane * apart, '概念混淆', '这是半径相差的长度，弯道相差的长度还要按圆周来算。'],
        [
          Number((right * (laps === 1 ? 0.5 : 2)).toFixed(4)),
          '审题错误',
          laps === 1 ? '一圈有两个半圆，合起来是一个整圆。' : '只经过一个弯道，是半个圆。',
        ],
      ],
      [
        '求两条跑道的起跑线相差多远。',
        '用圆的周长解决场地设计的问题。',
        '- 圆的周长\n- 易错：把跑道的宽当成起跑线的差',
        '圆的周长是 2πr，半圆的弧长是 πr；半径增加多少，弧长就增加它的 2π 倍或 π 倍。',
        '弯道相差多少只和跑道的宽度有关，和操场的大小没有关系。',
      ],
    )
  },
  // With bends of any size.
  proves: (answer, lane, apart, laps) =>
    [30, 36.5].every((bend) => {
      // The straights are left out because they are equal in both lanes. Trying two inner radii
      // shows that the bend's size cancels; the small tolerance absorbs floating-point error.
      const lengthOf = (radius: number) => laps * 2 * 3.14 * radius
      return Math.abs(lengthOf(bend + lane * apart) - lengthOf(bend) - worthOf(answer)) < 1e-6
    }),
})

drawn({
  id: 'm7p-scale-for-sheet',
  topic: '设计校园平面方案',
  // The step is passed on as the last figure because fit, ask and proves look up the paper size by
  // it.
  figures: (dice, step) => [
    dice.whole(6, 36) * 5,
    dice.whole(4, 24) * 5,
    dice.pick(
      [
        [20, 15],
        [25, 18],
        [40, 28],
      ][step],
    ),
    step,
  ],
  fit: (long, wide, sheet, step) => {
    // The same table of paper sizes stands in figures, ask and proves, and all of them must agree.
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    const fits = [200, 500, 1000].map((scale) => (long * 100) / scale <= width && (wide * 100) / scale <= height)
    // 1∶1000 must fit, so an answer exists, and 1∶200 must not, so there is a larger scale to show
    // as failing. A field of 90 by 60 on paper of 20 by 15 needs 45 by 30 at 1∶200, but 18 by 12
    // at 1∶500.
    return long > wide && [width, height].includes(sheet) && fits[2] && !fits[0]
  },
  few: 60,
  ask: (long, wide, _, step) => {
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    const isRoom = (scale: number) => (long * 100) / scale <= width && (wide * 100) / scale <= height
    const scales = [200, 500, 1000]
    // The scales run from the largest drawing to the smallest, so the first that fits is the best;
    // reordering them would break this. fit guarantees that find succeeds.
    const best = scales.find(isRoom)!
    const drawnAt = (scale: number) => `${(long * 100) / scale} 厘米长、${(wide * 100) / scale} 厘米宽`
    return {
      content: [
        `要把长 ${long} 米、宽 ${wide} 米的长方形操场画在长 ${width} 厘米、宽 ${height} 厘米的纸上，图要尽量大，又要画得下，纸横着用。选哪个比例尺？`,
      ],
      options: scales.map((scale) => `1∶${scale}`),
      answer: `1∶${best}`,
      keys: [['尽量大，又要画得下', '分别算出图上的长和宽，再和纸比一比。']],
      analysis: `<p>按 1∶${best} 画，图是 ${drawnAt(best)}，画得下。${best > 200 ? `按 1∶${scales[scales.indexOf(best) - 1]} 画，图是 ${drawnAt(scales[scales.indexOf(best) - 1])}，画不下。` : ''}选 <b>1∶${best}</b>。</p>`,
      slips: scales
        .filter((scale) => scale !== best)
        .map((scale) => [
          `1∶${scale}`,
          isRoom(scale) ? '审题错误' : '计算错误',
          isRoom(scale) ? `画得下，但图只有 ${drawnAt(scale)}，还可以更大。` : `图是 ${drawnAt(scale)}，纸上画不下。`,
        ]),
      layers: [
        '为一张平面图选比例尺。',
        '练习按纸的大小选择比例尺。',
        '- 比例尺\n- 易错：以为后项越大，图就越大',
        '图上距离 = 实际距离 × 比例尺；先把米化成厘米。',
        `1. ${long} 米 = ${long * 100} 厘米，${wide} 米 = ${wide * 100} 厘米。\n2. 除以比例尺的后项，得到图上的长和宽。\n3. 画得下的图里，最大的是 **1∶${best}**。`,
        '比例尺的后项越小，图画得越大，细节也越清楚，但需要更大的纸。',
      ],
    }
  },
  // Multiplies the paper up to real size instead of shrinking the field.
  proves: (answer, long, wide, _, step) => {
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    // The separator is the ratio sign ∶ used in the options, not an ordinary colon.
    const scale = Number(answer.split('∶')[1])
    const isRoom = (one: number) => width * one >= long * 100 && height * one >= wide * 100
    // The chosen scale must fit, and each one with a smaller second term must fail; larger terms
    // may fit as well.
    return isRoom(scale) && [200, 500, 1000].every((other) => other >= scale || !isRoom(other))
  },
})
