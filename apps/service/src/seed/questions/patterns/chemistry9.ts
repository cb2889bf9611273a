// Sums with formulas, equations and solutions, and what the atoms, the air and a balance tell by their figures.
import { isSame } from '../figures.ts'
import { massesFor, massOf, massSum, partsOf } from '../formulas.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('化学', 'junior')

const inGrams = (grams: number) => [`${grams}克`, `${grams} g`]

/** Name, formula, an element of it with its symbol, and its share in the mass. */
const SHARES: [name: string, formula: string, element: string, symbol: string, share: number][] = [
  ['碳酸钙', 'CaCO₃', '钙', 'Ca', 0.4],
  ['氧化铜', 'CuO', '铜', 'Cu', 0.8],
  ['氧化镁', 'MgO', '镁', 'Mg', 0.6],
  ['甲烷', 'CH₄', '碳', 'C', 0.75],
  ['二氧化硫', 'SO₂', '硫', 'S', 0.5],
  ['氧化铁', 'Fe₂O₃', '铁', 'Fe', 0.7],
  ['硫酸铜', 'CuSO₄', '铜', 'Cu', 0.4],
  ['硫酸镁', 'MgSO₄', '镁', 'Mg', 0.2],
  ['硝酸铵', 'NH₄NO₃', '氮', 'N', 0.35],
  ['葡萄糖', 'C₆H₁₂O₆', '碳', 'C', 0.4],
]

const shareOf = (name: string) => SHARES.find(([known]) => known === name)!

drawn({
  id: 'chem9-mass-of-element',
  topic: '根据化学式的计算',
  figures: (dice, step): [string, number] => [
    dice.pick(SHARES.slice(step ? 3 : 0, step ? 10 : 5))[0],
    dice.whole(1, 40) * [10, 10, 5][step],
  ],
  ask: (name, grams) => {
    const [, formula, element, symbol, share] = shareOf(name)
    const whole = massOf(formula)
    const part = Math.round(whole * share)
    const mass = (grams * part) / whole
    return {
      content: [
        `${grams} 克${name}（${formula}）中含有多少克${element}元素？（${massesFor(formula)}）`,
        `小组想知道 ${grams} 克${name}（${formula}）里有多少克${element}元素。请你算一算。（${massesFor(formula)}）`,
      ],
      answer: mass,
      ways: inGrams(mass),
      keys: [[formula, `先求${element}元素占总质量的几分之几。`]],
      analysis: `<p>${formula} 的相对分子质量是 ${massSum(formula)} = ${whole}，其中${element}占 ${part}。${grams} × ${part} ÷ ${whole} = <b>${mass}</b>（克）。</p>`,
      slips: [
        [grams - mass, '计算错误', `这是其他元素的质量，题目问的是${element}元素。`],
        [grams, '规则误用', `这是整个${name}的质量，${element}元素只是其中一部分。`],
        [part, '规则误用', '这是相对质量，还要按实际的质量来换算。'],
      ],
      layers: [
        `由${name}的质量求其中${element}元素的质量。`,
        '学会用元素的质量分数。',
        '- 元素的质量分数\n- 易错：忘记乘化学式里原子的个数',
        '元素质量 = 物质质量 × 该元素的质量分数。',
        `1. 相对分子质量：${whole}。\n2. ${element}（${symbol}）占 ${part} ÷ ${whole}。\n3. ${grams} × ${part} ÷ ${whole} = **${mass}**。`,
        '纯净物的组成是固定的，所以不论取多少，各元素所占的比例都不变。',
      ],
    }
  },
  proves: (answer, name, grams) => isSame(Number(answer), grams * shareOf(name)[4]),
})

const WEIGHED =
  'H₂O CO₂ NH₃ CH₄ SO₂ NaOH H₂O₂ CaO MgO CuO CaCO₃ H₂SO₄ Na₂CO₃ Fe₂O₃ HNO₃ KMnO₄ KClO₃ NaHCO₃ CuSO₄ Al₂O₃ Ca(OH)₂ NH₄NO₃ CO(NH₂)₂ C₆H₁₂O₆ C₂H₅OH Mg(OH)₂ Ca(NO₃)₂ Al(OH)₃ (NH₄)₂SO₄ NH₄HCO₃'.split(
    ' ',
  )
const WEIGHTS = [
  18, 44, 17, 16, 64, 40, 34, 56, 40, 80, 100, 98, 106, 160, 63, 158, 122.5, 84, 160, 102, 74, 80, 60, 180, 46, 58, 164,
  78, 132, 79,
]

drawn({
  id: 'chem9-formula-mass',
  topic: '根据化学式的计算',
  few: 10,
  figures: (dice, step) => [dice.pick(WEIGHED.slice(10 * step, 10 * step + 10))],
  ask: (formula) => {
    const mass = massOf(formula)
    const once = massOf(formula.replace(/[₀-₉]/g, ''))
    return {
      content: `${formula} 的相对分子质量是多少？（${massesFor(formula)}）`,
      answer: mass,
      ways: [`${massSum(formula)} = ${mass}`],
      keys: [[formula, '右下角的数字说明有几个原子，括号外的数字管整个括号。']],
      analysis: `<p>${massSum(formula)} = <b>${mass}</b></p>`,
      slips: [
        once !== mass && [once, '计算错误', '每种原子只算了一个，还要乘右下角的数字。'],
        [partsOf(formula).reduce((product, part) => product * part, 1), '规则误用', '不同的原子之间要相加，不是相乘。'],
      ],
      layers: [
        `求 ${formula} 的相对分子质量。`,
        '练习读化学式，按原子个数求和。',
        '- 相对分子质量\n- 易错：漏乘原子个数',
        '相对分子质量等于化学式中各原子的相对原子质量的总和。',
        `1. 数清各种原子的个数。\n2. ${massSum(formula)} = **${mass}**。`,
        '先在草稿上把每种原子的个数写出来，再相乘、相加，就不会漏。',
      ],
    }
  },
  proves: (answer, formula) => answer === String(WEIGHTS[WEIGHED.indexOf(formula)]),
})

/** Equation, then what is known and what is asked: name, formula, coefficient; and the lowest ratio of their masses. */
type Reaction = [
  equation: string,
  from: [string, string, number],
  to: [string, string, number],
  ratio: [number, number],
]
const REACTIONS: Reaction[] = [
  ['C + O₂ → CO₂', ['碳', 'C', 1], ['二氧化碳', 'CO₂', 1], [3, 11]],
  ['CaCO₃ → CaO + CO₂↑', ['碳酸钙', 'CaCO₃', 1], ['二氧化碳', 'CO₂', 1], [25, 11]],
  ['Fe + CuSO₄ → FeSO₄ + Cu', ['铁', 'Fe', 1], ['铜', 'Cu', 1], [7, 8]],
  ['CH₄ + 2O₂ → CO₂ + 2H₂O', ['甲烷', 'CH₄', 1], ['二氧化碳', 'CO₂', 1], [4, 11]],
  ['2H₂O → 2H₂↑ + O₂↑', ['水', 'H₂O', 2], ['氧气', 'O₂', 1], [9, 8]],
  ['2H₂O₂ → 2H₂O + O₂↑', ['过氧化氢', 'H₂O₂', 2], ['氧气', 'O₂', 1], [17, 8]],
  ['CH₄ + 2O₂ → CO₂ + 2H₂O', ['甲烷', 'CH₄', 1], ['水', 'H₂O', 2], [4, 9]],
  ['Fe₂O₃ + 3CO → 2Fe + 3CO₂', ['氧化铁', 'Fe₂O₃', 1], ['铁', 'Fe', 2], [10, 7]],
  ['2KMnO₄ → K₂MnO₄ + MnO₂ + O₂↑', ['高锰酸钾', 'KMnO₄', 2], ['氧气', 'O₂', 1], [79, 8]],
]

drawn({
  id: 'chem9-mass-by-equation',
  topic: '化学方程式及其计算',
  figures: (dice, step) => [dice.whole([0, 2, 4][step], [3, 6, 8][step]), dice.whole(2, 40) / 20],
  ask: (place, times) => {
    const [equation, [from, source, sources], [to, product, products], [share]] = REACTIONS[place]
    const grams = Number((share * times).toFixed(2))
    const [left, right] = [sources * massOf(source), products * massOf(product)]
    const mass = Number(((grams * right) / left).toFixed(2))
    const single = Number(((grams * massOf(product)) / massOf(source)).toFixed(2))
    return {
      content: [
        `按 ${equation}，${grams} 克${from}完全反应，能生成多少克${to}？（${massesFor(source, product)}）`,
        `实验中有 ${grams} 克${from}完全反应：${equation}。生成的${to}是多少克？（${massesFor(source, product)}）`,
      ],
      answer: mass,
      ways: inGrams(mass),
      keys: [[equation, '质量比要用相对分子质量乘化学计量数。']],
      analysis: `<p>${from}与${to}的质量比是 ${left}∶${right}。${grams} × ${right} ÷ ${left} = <b>${mass}</b>（克）。</p>`,
      slips: [
        sources !== products && [single, '计算错误', '只用了相对分子质量，忘记乘方程式里的化学计量数。'],
        [grams, '规则误用', '守恒的是全部反应物和全部生成物的总质量，不是其中两种物质的质量。'],
        [Number(((grams * left) / right).toFixed(2)), '计算错误', '比例写反了，已知量和未知量要各自对齐。'],
      ],
      layers: [
        `由${from}的质量求${to}的质量。`,
        '学会根据化学方程式计算。',
        '- 方程式中的质量比\n- 易错：漏乘化学计量数',
        '同一个反应中，各物质的质量比是固定的。',
        `1. 写出质量比 ${left}∶${right}。\n2. 设生成 x 克，${left}∶${right} = ${grams}∶x。\n3. x = **${mass}**。`,
        '方程式像一张配料单：份数的比定了，知道一种的质量，就能算出其他的。',
      ],
    }
  },
  proves: (answer, place, times) => Math.abs(Number(answer) / REACTIONS[place][3][1] - times) < 0.001,
})

drawn({
  id: 'chem9-mass-of-gas',
  topic: '质量守恒定律',
  // Permanganate gives off a tenth of its mass at most.
  figures: (dice, step) => [dice.whole(20, 60) / (step ? 1 : 2), dice.whole(4, 20) / 10],
  fit: (before, gas) => gas * 12 < before,
  ask: (before, gas) => {
    const after = Number((before - gas).toFixed(1))
    return {
      content: [
        `加热 ${before} 克高锰酸钾，一段时间后试管里剩下 ${after} 克固体。放出了多少克氧气？`,
        `碳酸钙和稀盐酸共重 ${before} 克。把它们放在敞口的烧杯里反应，气体放完后，烧杯里剩下的物质共重 ${after} 克。放出了多少克二氧化碳？`,
      ],
      answer: gas,
      ways: inGrams(gas),
      keys: [['剩下', '减少的质量到哪里去了？']],
      analysis: `<p>反应前后总质量不变，减少的就是放出的气体：${before} − ${after} = <b>${gas}</b>（克）。</p>`,
      slips: [
        [after, '规则误用', '这是留下来的物质的质量，不是跑掉的气体。'],
        [before, '规则误用', '这是反应前的质量，反应物没有全部变成气体。'],
      ],
      layers: [
        '由反应前后的质量求放出的气体。',
        '学会用质量守恒定律推断。',
        '- 质量守恒定律\n- 易错：忘了气体也有质量',
        '参加反应的各物质的质量总和，等于生成的各物质的质量总和。',
        `1. 只有气体离开了容器。\n2. 减少的质量就是气体的质量。\n3. ${before} − ${after} = **${gas}**（克）。`,
        '看起来“变轻了”，其实一个原子也没有少，只是有些跑到了空气中。',
      ],
    }
  },
  proves: (answer, before, gas) => isSame(Number(answer) + (before - gas), before),
})

drawn({
  id: 'chem9-solute-share',
  topic: '溶质的质量分数',
  figures: (dice, step): [number, number] => [
    dice.whole(2, [12, 20, 25][step]),
    dice.whole(2, 20) * [50, 20, 10][step],
  ],
  fit: (percent, whole) => (percent * whole) % 50 === 0,
  few: 40,
  ask: (percent, whole) => {
    const solute = (percent * whole) / 100
    return {
      content: [
        `把 ${solute} 克食盐完全溶解在 ${whole - solute} 克水里。所得溶液中溶质的质量分数是百分之几？`,
        `${solute} 克蔗糖全部溶于 ${whole - solute} 克水。这份糖水的溶质质量分数是百分之几？`,
      ],
      answer: `${percent}%`,
      ways: [`${percent} %`, `百分之${percent}`],
      keys: [[`${whole - solute} 克`, '这是水的质量，溶液还包括溶质。']],
      analysis: `<p>溶液重 ${solute} + ${whole - solute} = ${whole} 克。${solute} ÷ ${whole} × 100% = <b>${percent}%</b></p>`,
      slips: [
        [
          `${Number(((solute / (whole - solute)) * 100).toFixed(1))}%`,
          '规则误用',
          '要除以溶液的质量，不是除以水的质量。',
        ],
        [`${100 - percent}%`, '规则误用', '这是水所占的百分数。'],
      ],
      layers: [
        '由溶质和水的质量求溶质的质量分数。',
        '学会表示溶液的浓度。',
        '- 溶质的质量分数\n- 易错：把水当成溶液',
        '溶质的质量分数 = 溶质质量 ÷ 溶液质量 × 100%。',
        `1. 溶液：${solute} + ${whole - solute} = ${whole}（克）。\n2. ${solute} ÷ ${whole} = **${percent}%**。`,
        '溶质溶解以后看不见了，却还在溶液里，所以它的质量也要算进去。',
      ],
    }
  },
  proves: (answer, percent, whole) => isSame((Number.parseFloat(answer) * whole) / 100, (percent * whole) / 100),
})

drawn({
  id: 'chem9-salt-for-solution',
  topic: '配制氯化钠溶液',
  figures: (dice, step): [number, number] => [
    dice.whole(3, [12, 18, 25][step]),
    dice.whole(1, 20) * [50, 20, 10][step],
  ],
  fit: (percent, whole) => percent * whole >= 200,
  ask: (percent, whole) => {
    const salt = (percent * whole) / 100
    const water = Number((whole - salt).toFixed(1))
    return {
      content: `要配制 ${whole} 克溶质质量分数为 ${percent}% 的氯化钠溶液，需要多少克水？`,
      answer: water,
      ways: inGrams(water),
      keys: [[`${whole} 克`, '这是溶液的质量，包括氯化钠和水。']],
      analysis: `<p>氯化钠 ${whole} × ${percent}% = ${salt} 克，水 ${whole} − ${salt} = <b>${water}</b> 克。</p>`,
      slips: [
        [salt, '计算错误', '这是氯化钠的质量，题目问的是水。'],
        [whole, '规则误用', '这是溶液的质量，还要减去氯化钠。'],
      ],
      layers: [
        '求配制溶液要用的水。',
        '为配制溶液算好用量。',
        '- 溶液质量 = 溶质质量 + 溶剂质量\n- 易错：把溶液的质量当成水的质量',
        '溶质质量 = 溶液质量 × 溶质的质量分数。',
        `1. 氯化钠：${whole} × ${percent}% = ${salt}（克）。\n2. 水：${whole} − ${salt} = **${water}**（克）。`,
        '先算、再称、再量，最后溶解。第一步算错，后面再仔细也没有用。',
      ],
    }
  },
  proves: (answer, percent, whole) => isSame(Number(answer) / whole, 1 - percent / 100),
})

drawn({
  id: 'chem9-thinned',
  topic: '配制溶液的技能',
  figures: (dice, step): [number, number, number] => [
    dice.whole(2, 20) * 10,
    dice.pick([10, 20, 30, 40].slice(step ? 0 : 1)),
    dice.pick([2, 4, 5, 8, 10, 15].slice(0, [4, 5, 6][step])),
  ],
  fit: (grams, strong, weak) => strong > weak && (grams * strong) % weak === 0 && grams * strong <= 1000 * weak,
  few: 40,
  ask: (grams, strong, weak) => {
    const whole = (grams * strong) / weak
    const solute = (grams * strong) / 100
    return {
      content: [
        `要把 ${grams} 克 ${strong}% 的蔗糖溶液稀释成 ${weak}% 的溶液，需要加多少克水？`,
        `实验室有 ${grams} 克 ${strong}% 的氢氧化钠溶液，想全部稀释成 ${weak}% 的溶液。应该加多少克水？`,
      ],
      answer: whole - grams,
      ways: inGrams(whole - grams),
      keys: [['稀释', '加水以后，什么没有变？']],
      analysis: `<p>溶质有 ${grams} × ${strong}% = ${solute} 克。稀释后的溶液重 ${solute} ÷ ${weak}% = ${whole} 克，加水 ${whole} − ${grams} = <b>${whole - grams}</b> 克。</p>`,
      slips: [
        [whole, '规则误用', '这是稀释后溶液的总质量，还要减去原来的溶液。'],
        [solute, '计算错误', '这是溶质的质量，不是要加的水。'],
      ],
      layers: [
        '求稀释时要加的水。',
        '抓住稀释前后不变的量。',
        '- 稀释前后溶质的质量不变\n- 易错：把稀释后的总质量当成加水量',
        '浓溶液质量 × 浓溶液的质量分数 = 稀溶液质量 × 稀溶液的质量分数。',
        `1. 溶质：${solute} 克。\n2. 稀溶液：${solute} ÷ ${weak}% = ${whole}（克）。\n3. 加水：${whole} − ${grams} = **${whole - grams}**（克）。`,
        '往果汁里加水，味道变淡了，可糖一点也没有少。',
      ],
    }
  },
  proves: (answer, grams, strong, weak) => isSame((grams * strong) / (grams + Number(answer)), weak),
})

drawn({
  id: 'chem9-what-dissolves',
  topic: '溶解度',
  figures: (dice, step): [number, number, number] => {
    const water = dice.pick(
      [
        [50, 200],
        [20, 50, 200],
        [20, 40, 50, 150, 200],
      ][step],
    )
    const most = (36 * water) / 100
    return [water, Math.ceil(most) + dice.whole(1, 30), 36]
  },
  few: 50,
  ask: (water, salt, most) => {
    const dissolved = (most * water) / 100
    const whole = Number((water + dissolved).toFixed(1))
    return {
      content: `20 ℃ 时，氯化钠的溶解度是 ${most} 克。在这个温度下，把 ${salt} 克氯化钠放进 ${water} 克水里，充分搅拌。所得溶液的质量是多少克？`,
      answer: whole,
      ways: inGrams(whole),
      keys: [[`溶解度是 ${most} 克`, `100 克水里最多溶解 ${most} 克。这里有多少水？`]],
      analysis: `<p>${water} 克水最多溶解 ${most} × ${water} ÷ 100 = ${dissolved} 克，剩下的不溶解。溶液重 ${water} + ${dissolved} = <b>${whole}</b> 克。</p>`,
      slips: [
        [water + salt, '规则误用', '没有溶解的氯化钠不属于溶液。'],
        [dissolved, '计算错误', '这只是溶解了的氯化钠，溶液还包括水。'],
      ],
      layers: [
        '判断能溶解多少，再求溶液的质量。',
        '学会用溶解度。',
        '- 溶解度\n- 易错：把没有溶解的固体也算进溶液',
        '溶解度是一定温度下，100 克溶剂里达到饱和时所溶解的质量。',
        `1. 最多溶解 ${dissolved} 克，比 ${salt} 克少。\n2. 溶液：${water} + ${dissolved} = **${whole}**（克）。`,
        '杯底沉着的盐还是固体，把它过滤掉，溶液一点也不会变。',
      ],
    }
  },
  proves: (answer, water, _, most) => isSame((Number(answer) - water) / water, most / 100),
})

drawn({
  id: 'chem9-wrong-pan',
  topic: '称量',
  figures: (dice, step): [number, number] => [dice.whole(1, [8, 12, 20][step]) * 5, dice.whole(1, 24) / 5],
  ask: (weights, rider) => {
    const real = Number((weights - rider).toFixed(1))
    const wanted = Number((weights + rider).toFixed(1))
    return {
      content: `小林用托盘天平称 ${wanted} 克固体，却把药品放在右盘，砝码放在左盘。天平平衡时，砝码共 ${weights} 克，游码在 ${rider} 克处。药品实际有多少克？`,
      answer: real,
      ways: inGrams(real),
      keys: [['药品放在右盘', '左盘的质量 = 右盘的质量 + 游码的读数。']],
      analysis: `<p>左盘是砝码，右盘是药品：${weights} = 药品 + ${rider}，药品重 <b>${real}</b> 克。</p>`,
      slips: [
        [wanted, '实验缺陷', '放反以后不能再把砝码和游码相加。'],
        [weights, '实验缺陷', '游码没有归零，它的读数也要考虑。'],
      ],
      layers: [
        '左右盘放反了，求药品的实际质量。',
        '学会分析称量中的错误。',
        '- 左物右码\n- 易错：放反以后仍然相加',
        '天平平衡时，左盘质量等于右盘质量加游码读数。',
        `1. 左盘 ${weights} 克。\n2. 右盘加游码：药品 + ${rider} 克。\n3. 药品：${weights} − ${rider} = **${real}**（克）。`,
        '移动游码，等于往右盘里添小砝码，所以它总是帮右盘的忙。',
      ],
    }
  },
  proves: (answer, weights, rider) => isSame(Number(answer) + rider, weights),
})

drawn({
  id: 'chem9-water-split',
  topic: '探究水的组成',
  few: 20,
  figures: (dice, step): [number, string] => [dice.whole(2, [24, 40, 60][step]), dice.pick(['正极', '负极'])],
  ask: (oxygen, pole) => {
    const [known, asked, gas] = pole === '正极' ? [oxygen, 2 * oxygen, '氢气'] : [2 * oxygen, oxygen, '氧气']
    const other = pole === '正极' ? '负极' : '正极'
    return {
      content: `电解水时，和电源${pole}相连的玻璃管里收集到 ${known} 毫升气体。理论上，和${other}相连的管里有多少毫升气体？`,
      answer: asked,
      ways: [`${asked}毫升`, `${asked} mL`],
      keys: [[`电源${pole}`, '正极产生氧气，负极产生氢气。']],
      analysis: `<p>氢气与氧气的体积比是 2∶1。${other}一边是${gas}，有 <b>${asked}</b> 毫升。</p>`,
      slips: [
        [known, '规则误用', '两种气体的体积不相等，氢气是氧气的 2 倍。'],
        [pole === '正极' ? oxygen / 2 : 4 * oxygen, '性质记忆错误', '把两极的气体记反了：正极是氧气，负极是氢气。'],
      ],
      layers: [
        '由一极的气体求另一极的气体。',
        '记住电解水的结果。',
        '- 正极氧气，负极氢气，体积比 1∶2\n- 易错：把两极记反',
        '水通电分解成氢气和氧气，体积比是 2∶1。',
        `1. ${pole}一边有 ${known} 毫升。\n2. ${other}一边是${gas}。\n3. 有 **${asked}** 毫升。`,
        '可以记成“正氧负氢，氧一氢二”。',
      ],
    }
  },
  proves: (answer, oxygen, pole) => Number(answer) === (pole === '正极' ? oxygen + oxygen : oxygen),
})

/** The first elements in the order of their protons. */
const ELEMENTS = '氢氦锂铍硼碳氮氧氟氖钠镁铝硅磷硫氯氩钾钙'
const IONS: Record<string, number> = { 锂: 1, 氧: -2, 氟: -1, 钠: 1, 镁: 2, 铝: 3, 硫: -2, 氯: -1, 钾: 1, 钙: 2 }

drawn({
  id: 'chem9-electrons-of-ions',
  topic: '离子',
  few: 3,
  figures: (dice, step) => [dice.pick(Object.keys(IONS).slice([0, 3, 6][step], [4, 7, 10][step]))],
  ask: (element) => {
    const protons = ELEMENTS.indexOf(element) + 1
    const charge = IONS[element]
    const [change, verb] = [Math.abs(charge), charge > 0 ? '失去' : '得到']
    return {
      content: `${element}原子的核内有 ${protons} 个质子。它${verb} ${change} 个电子变成离子后，核外有多少个电子？`,
      answer: protons - charge,
      ways: [`${protons - charge}个`, `${protons - charge} 个电子`],
      keys: [[`${verb} ${change} 个电子`, '原子里，电子数和质子数相等。']],
      analysis: `<p>${element}原子有 ${protons} 个电子，${verb} ${change} 个以后有 <b>${protons - charge}</b> 个。</p>`,
      slips: [
        [protons, '规则误用', '变成离子以后，电子数不再等于质子数。'],
        [protons + charge, '规则误用', '得到电子要加，失去电子要减。'],
      ],
      layers: [
        '求离子的核外电子数。',
        '弄清原子怎样变成离子。',
        '- 离子的形成\n- 易错：以为质子数也跟着变',
        '原子得失电子变成离子，原子核不变。',
        `1. 原子：${protons} 个电子。\n2. ${verb} ${change} 个。\n3. 离子：**${protons - charge}** 个。`,
        '电子带负电，失去它，离子就带正电；得到它，离子就带负电。',
      ],
    }
  },
  // These ions have the electrons of the nearest noble gas.
  proves: (answer) => [2, 10, 18].includes(Number(answer)),
})

drawn({
  id: 'chem9-air-used-up',
  topic: '空气的组成',
  few: 20,
  figures: (dice, step) => [dice.whole(10, 60) * [10, 5, 5][step]],
  ask: (volume) => ({
    content: `在容积为 ${volume} 毫升、充满空气的密闭集气瓶里，足量的红磷燃烧后熄灭。冷却到室温，打开止水夹，流进瓶里的水大约是多少毫升？`,
    answer: volume / 5,
    ways: [`${volume / 5}毫升`, `约${volume / 5}毫升`],
    keys: [['足量的红磷', '红磷会把瓶里的哪种气体用掉？']],
    analysis: `<p>氧气约占空气体积的五分之一。${volume} ÷ 5 = <b>${volume / 5}</b>（毫升）。</p>`,
    slips: [
      [(volume * 4) / 5, '性质记忆错误', '这是剩下的气体的体积，主要是氮气。'],
      [volume, '推断跳跃', '氧气用掉了，其他气体还在，水不会充满整瓶。'],
    ],
    layers: [
      '由瓶子的容积求流进的水。',
      '理解测定空气中氧气含量的实验。',
      '- 氧气约占空气体积的 21%\n- 易错：把剩下的气体当成氧气',
      '氧气用掉以后，瓶内压强变小，水流进来补上它的位置。',
      `1. 用掉的是氧气。\n2. ${volume} ÷ 5 = **${volume / 5}**（毫升）。`,
      '要等冷却以后再打开夹子：热的气体占的地方大，流进来的水就少了。',
    ],
  }),
  proves: (answer, volume) => Number(answer) * 5 === volume,
})
