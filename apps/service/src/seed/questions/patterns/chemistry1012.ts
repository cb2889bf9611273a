// Amounts and concentrations, nuclides, rates, pH, heat and equilibrium: what figures decide from year 10 on.
import { isSame } from '../figures.ts'
import { massesFor, massOf } from '../formulas.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('化学', 'senior')

const inUnit = (amount: number, unit: string) => [`${amount} ${unit}`, `${amount}${unit}`]

const SUBSTANCES = [
  'NaOH',
  'CaCO₃',
  'CO₂',
  'CH₄',
  'H₂O',
  'H₂SO₄',
  'SO₂',
  'Fe₂O₃',
  'Na₂CO₃',
  'Al₂O₃',
  'CuSO₄',
  'C₆H₁₂O₆',
]
const MOLAR = [40, 100, 44, 16, 18, 98, 64, 160, 106, 102, 160, 180]

drawn({
  id: 'chem1012-mass-to-moles',
  topic: '物质的量',
  figures: (dice, step): [string, number] => [
    dice.pick(SUBSTANCES.slice(2 * step, 2 * step + 8)),
    dice.whole(1, 40) / [10, 10, 20][step],
  ],
  fit: (_, moles) => moles !== 1,
  ask: (formula, moles) => {
    const molar = massOf(formula)
    const grams = Number((moles * molar).toFixed(2))
    return {
      content: [
        `${grams} g ${formula} 的物质的量是多少 mol？（${massesFor(formula)}）`,
        `实验中用去 ${grams} g ${formula}。它的物质的量是多少 mol？（${massesFor(formula)}）`,
      ],
      answer: moles,
      ways: inUnit(moles, 'mol'),
      keys: [[`${grams} g`, '先求摩尔质量，再用质量除以它。']],
      analysis: `<p>${formula} 的摩尔质量是 ${molar} g/mol。n = m ÷ M = ${grams} ÷ ${molar} = <b>${moles}</b>（mol）。</p>`,
      slips: [
        [grams, '规则误用', '这是质量，还没有换算成物质的量。'],
        [Number((grams * molar).toFixed(2)), '计算错误', '应该用质量除以摩尔质量，不是相乘。'],
      ],
      layers: [
        '由质量求物质的量。',
        '掌握物质的量与质量的换算。',
        '- n = m ÷ M\n- 易错：乘除弄反',
        '摩尔质量以 g/mol 为单位时，数值等于相对分子质量（或相对原子质量）。',
        `1. M = ${molar} g/mol。\n2. n = ${grams} ÷ ${molar} = **${moles}**（mol）。`,
        '摩尔像“一打”：知道一打多重，就能从总重算出有几打。',
      ],
    }
  },
  proves: (answer, formula, moles) =>
    isSame(Number(answer) * MOLAR[SUBSTANCES.indexOf(formula)], moles * massOf(formula)),
})

drawn({
  id: 'chem1012-volume-of-gas',
  topic: '物质的量',
  figures: (dice, step): [string, number] => [
    dice.pick(['氧气', '氢气', '氮气', '二氧化碳', '甲烷']),
    dice.whole(1, 40) / [10, 10, 20][step],
  ],
  fit: (_, moles) => moles !== 1,
  ask: (gas, moles) => {
    const litres = Number((moles * 22.4).toFixed(2))
    return {
      content: [
        `标准状况下，${moles} mol ${gas}的体积约为多少 L？`,
        `一只气球里有 ${moles} mol ${gas}。把这些气体换到标准状况下，体积约为多少 L？`,
      ],
      answer: litres,
      ways: inUnit(litres, 'L'),
      keys: [['标准状况', '标准状况下，气体摩尔体积约为 22.4 L/mol。']],
      analysis: `<p>V = n × Vₘ = ${moles} × 22.4 = <b>${litres}</b>（L）。</p>`,
      slips: [
        [Number((22.4 / moles).toFixed(2)), '计算错误', '体积等于物质的量乘气体摩尔体积，不是相除。'],
        [22.4, '规则误用', '这是 1 mol 气体的体积，还要乘物质的量。'],
      ],
      layers: [
        '求标准状况下气体的体积。',
        '会用气体摩尔体积。',
        '- V = n × Vₘ\n- 易错：不在标准状况或不是气体时也用 22.4',
        '0 ℃、101 kPa 时，1 mol 任何气体的体积都约为 22.4 L。',
        `1. Vₘ 约为 22.4 L/mol。\n2. V = ${moles} × 22.4 = **${litres}**（L）。`,
        '气体分子之间的距离比分子本身大得多，所以体积和是哪种气体几乎无关。',
      ],
    }
  },
  proves: (answer, _, moles) => isSame(Number(answer) / moles, 22.4),
})

drawn({
  id: 'chem1012-weigh-for-flask',
  topic: '配制一定物质的量浓度的溶液',
  figures: (dice, step): [string, number, number] => [
    dice.pick(['NaOH', 'NaCl', 'Na₂CO₃', 'CuSO₄', 'KNO₃']),
    dice.pick([100, 250, 500]),
    dice.whole(1, [10, 12, 20][step]) / [10, 10, 20][step],
  ],
  ask: (formula, flask, concentration) => {
    const molar = massOf(formula)
    const moles = Number(((concentration * flask) / 1000).toFixed(5))
    const grams = Number((moles * molar).toFixed(4))
    return {
      content: `用固体 ${formula} 配制 ${flask} mL ${concentration} mol/L 的溶液。理论上需要多少 g ${formula}？（${massesFor(formula)}）`,
      answer: grams,
      ways: inUnit(grams, 'g'),
      keys: [[`${flask} mL`, '先把体积换算成 L。']],
      analysis: `<p>n = ${concentration} × ${flask / 1000} = ${Number(moles.toFixed(4))}（mol），m = n × ${molar} = <b>${grams}</b>（g）。</p>`,
      slips: [
        [Number((concentration * molar).toFixed(3)), '规则误用', '这是配制 1 L 溶液的用量，还要乘实际的体积。'],
        [Number((concentration * flask * molar).toFixed(1)), '计算错误', '体积要用 L，不能直接用 mL 来算。'],
      ],
      layers: [
        '求配制溶液所需固体的质量。',
        '为配制溶液算好用量。',
        '- n = c × V，m = n × M\n- 易错：忘记把 mL 换算成 L',
        '物质的量浓度是每升溶液里溶质的物质的量。',
        `1. V = ${flask / 1000} L。\n2. n = c × V。\n3. m = n × M = **${grams}**（g）。`,
        '公式里的 V 是溶液的体积，不是加进去的水的体积，所以最后要在容量瓶里定容。',
      ],
    }
  },
  // A balance shows tenths of a gram.
  fit: (formula, flask, concentration) =>
    Number.isInteger(Number(((concentration * flask * massOf(formula)) / 100).toFixed(6))),
  few: 15,
  proves: (answer, formula, flask, concentration) =>
    isSame((Number(answer) / massOf(formula) / flask) * 1000, concentration),
})

/** Mass numbers of nuclides that textbooks name, with symbol and protons. */
const NUCLIDES: [name: string, symbol: string, mass: number, protons: number][] = [
  ['碳', 'C', 14, 6],
  ['氧', 'O', 18, 8],
  ['氢', 'H', 3, 1],
  ['氮', 'N', 15, 7],
  ['钠', 'Na', 23, 11],
  ['氯', 'Cl', 37, 17],
  ['氯', 'Cl', 35, 17],
  ['钴', 'Co', 60, 27],
  ['铁', 'Fe', 56, 26],
  ['碘', 'I', 131, 53],
  ['铀', 'U', 235, 92],
  ['铀', 'U', 238, 92],
]

drawn({
  id: 'chem1012-neutrons',
  topic: '原子结构与核素',
  few: 4,
  figures: (dice, step) => [dice.whole(4 * step, 4 * step + 3)],
  ask: (place) => {
    const [name, symbol, mass, protons] = NUCLIDES[place]
    const neutrons = mass - protons
    return {
      content: `${name}-${mass} 的质量数是 ${mass}，${name}元素（${symbol}）的质子数是 ${protons}。这种原子的核内有多少个中子？`,
      answer: neutrons,
      ways: [`${neutrons}个`, `${neutrons} 个中子`],
      keys: [['质量数', '质量数是质子数与中子数的和。']],
      analysis: `<p>中子数 = 质量数 − 质子数 = ${mass} − ${protons} = <b>${neutrons}</b></p>`,
      slips: [
        [mass, '规则误用', '这是质量数，还包括质子。'],
        [protons, '规则误用', '这是质子数，中子数不一定和它相等。'],
        [mass + protons, '计算错误', '质量数已经包括质子，应该相减。'],
      ],
      layers: [
        '由质量数和质子数求中子数。',
        '读懂核素。',
        '- 质量数 = 质子数 + 中子数\n- 易错：以为中子数总等于质子数',
        '质子数决定元素，质子数和中子数一起决定核素。',
        `1. 质量数 ${mass}，质子数 ${protons}。\n2. 相减得 **${neutrons}**。`,
        '同一种元素的原子，中子数可以不同，它们互为同位素。',
      ],
    }
  },
  proves: (answer, place) => Number(answer) + NUCLIDES[place][3] === NUCLIDES[place][2],
})

drawn({
  id: 'chem1012-mean-rate',
  topic: '反应的快慢与限度',
  figures: (dice, step): [number, number, number] => [
    dice.whole(1, 9) / [10, 10, 100][step],
    dice.pick([2, 4, 5, 10]),
    dice.whole(4, 20) / 5,
  ],
  ask: (rate, minutes, left) => {
    const change = Number((rate * minutes).toFixed(2))
    const before = Number((left + change).toFixed(2))
    return {
      content: [
        `某反应物的浓度在 ${minutes} min 内从 ${before} mol/L 降到 ${left} mol/L。用它表示的平均反应速率是多少 mol/(L·min)？`,
        `反应开始时 A 的浓度是 ${before} mol/L，${minutes} min 后是 ${left} mol/L。这段时间内 v(A) 是多少 mol/(L·min)？`,
      ],
      answer: rate,
      ways: [`${rate} mol/(L·min)`],
      keys: [[`${minutes} min`, '速率是单位时间内浓度的变化。']],
      analysis: `<p>(${before} − ${left}) ÷ ${minutes} = <b>${rate}</b>（mol/(L·min)）。</p>`,
      slips: [
        [change, '规则误用', '这是浓度的变化，还要除以时间。'],
        [Number((left / minutes).toFixed(3)), '规则误用', '要用浓度的变化来算，不是用剩下的浓度。'],
      ],
      layers: [
        '由浓度的变化求平均速率。',
        '会表示反应的快慢。',
        '- v = Δc ÷ Δt\n- 易错：用剩下的浓度去除',
        '化学反应速率用单位时间内反应物浓度的减少或生成物浓度的增加来表示，取正值。',
        `1. Δc = ${before} − ${left} = ${change}。\n2. v = ${change} ÷ ${minutes} = **${rate}**。`,
        '它是这段时间的平均快慢；反应物越来越少，刚开始时通常更快。',
      ],
    }
  },
  proves: (answer, rate, minutes) => isSame(Number(answer) * minutes, rate * minutes),
})

drawn({
  id: 'chem1012-ph',
  topic: '水的电离与 pH',
  few: 4,
  figures: (dice, step): [string, number] => [
    dice.pick(
      [
        ['盐酸', '硝酸'],
        ['NaOH', 'KOH'],
        ['H₂SO₄', 'Ba(OH)₂'],
      ][step],
    ),
    dice.whole(1, step === 2 ? 3 : 4),
  ],
  ask: (solute, zeros) => {
    const isDouble = /₂/.test(solute)
    const isBase = /OH/.test(solute)
    const concentration = Number((10 ** -zeros / (isDouble ? 2 : 1)).toFixed(5))
    const ph = isBase ? 14 - zeros : zeros
    const ion = isBase ? 'OH⁻' : 'H⁺'
    return {
      content: `25 ℃ 时，${concentration} mol/L 的${/[A-Z]/.test(solute) ? ` ${solute} 溶液` : solute}的 pH 是多少？`,
      answer: ph,
      ways: [`pH=${ph}`, `pH = ${ph}`],
      keys: [[solute, '先求溶液里氢离子或氢氧根离子的浓度。']],
      analysis: `<p>c(${ion}) = 10 的 −${zeros} 次方 mol/L${isBase ? `，c(H⁺) = 10 的 −${14 - zeros} 次方 mol/L` : ''}，pH = <b>${ph}</b></p>`,
      slips: [
        [14 - ph, '规则误用', isBase ? '这是由氢氧根离子求得的，还要换算成氢离子。' : '酸溶液的 pH 小于 7。'],
        [7, '推断跳跃', '只有中性溶液在 25 ℃ 时 pH 才是 7。'],
      ],
      layers: [
        '求强酸或强碱溶液的 pH。',
        '会用水的离子积换算。',
        '- pH = −lg c(H⁺)\n- 易错：碱溶液忘了换算；二元的酸和碱忘了乘 2',
        '25 ℃ 时，c(H⁺) 与 c(OH⁻) 的乘积是 10 的 −14 次方。',
        `1. 求 c(${ion})。\n2. ${isBase ? '换算成 c(H⁺)，再求 pH' : '直接求 pH'}。\n3. pH = **${ph}**。`,
        'pH 每差 1，氢离子的浓度就差 10 倍。',
      ],
    }
  },
  proves: (answer, solute, zeros) => (/OH/.test(solute) ? 14 - Number(answer) : Number(answer)) === zeros,
})

drawn({
  id: 'chem1012-copper-by-electrons',
  topic: '电解与金属的防护',
  few: 36,
  figures: (dice, step) => [dice.whole(1, 40) / [10, 20, 50][step]],
  ask: (electrons) => {
    const grams = Number((electrons * 32).toFixed(2))
    return {
      content: `用惰性电极电解足量的 CuSO₄ 溶液，电路中通过 ${electrons} mol 电子，阴极只析出铜。析出的铜是多少 g？（相对原子质量：Cu 64）`,
      answer: grams,
      ways: inUnit(grams, 'g'),
      keys: [[`${electrons} mol 电子`, '每个 Cu²⁺ 得到几个电子？']],
      analysis: `<p>Cu²⁺ + 2e⁻ = Cu。铜有 ${electrons} ÷ 2 = ${electrons / 2}（mol），重 <b>${grams}</b> g。</p>`,
      slips: [
        [grams * 2, '规则误用', '一个 Cu²⁺ 要得到 2 个电子，铜的物质的量只有电子的一半。'],
        [grams * 4, '计算错误', '应该除以 2，不是乘 2。'],
      ],
      layers: [
        '由电子的物质的量求析出的铜。',
        '用得失电子守恒计算。',
        '- Cu²⁺ + 2e⁻ = Cu\n- 易错：忘了每个离子得到 2 个电子',
        '电路中通过的电子，等于阴极上离子得到的电子。',
        `1. n(Cu) = ${electrons} ÷ 2。\n2. 乘 64 g/mol。\n3. 得 **${grams}** g。`,
        '电子像零钱：每“买”一个铜原子要付两个。',
      ],
    }
  },
  proves: (answer, electrons) => isSame((Number(answer) / 64) * 2, electrons),
})

drawn({
  id: 'chem1012-hess',
  topic: '盖斯定律',
  figures: (dice): [number, number] => [dice.whole(100, 400), dice.whole(50, 300)],
  ask: (first, second) => ({
    content: `已知：① A(g) → B(g)，ΔH₁ = ${-first - second} kJ/mol；② C(g) → B(g)，ΔH₂ = ${-second} kJ/mol。求 A(g) → C(g) 的 ΔH 是多少 kJ/mol。`,
    answer: -first,
    ways: [`${-first} kJ/mol`, `ΔH = ${-first} kJ/mol`],
    keys: [['A(g) → C(g)', '怎样组合两个已知的反应，才能消去 B？']],
    analysis: `<p>① − ② 得 A → C。ΔH = ΔH₁ − ΔH₂ = <b>${-first}</b>（kJ/mol）。</p>`,
    slips: [
      [-first - 2 * second, '规则误用', 'C 要在生成物一边，所以要减去②，不是加上。'],
      [first, '符号错误', '这个反应放热，ΔH 是负值。'],
    ],
    layers: [
      '由两个已知的焓变求第三个。',
      '会用盖斯定律。',
      '- 反应相加减，焓变也相加减\n- 易错：反应倒过来，焓变忘了变号',
      '反应的焓变只与始态和终态有关，与途径无关。',
      `1. 要消去 B，用 ① − ②。\n2. ΔH = ΔH₁ − ΔH₂。\n3. 得 **${-first}** kJ/mol。`,
      '像爬山：两点的高度差，不会因为走哪条路而改变。',
    ],
  }),
  proves: (answer, first, second) => Number(answer.replace('−', '-')) - second === -first - second,
})

drawn({
  id: 'chem1012-constant',
  topic: '化学平衡常数',
  few: 10,
  figures: (dice, step): [number, number] => [dice.whole(2, [8, 10, 20][step]), dice.whole(1, [7, 9, 12][step])],
  fit: (start, used) => used < start && (10 * used * used) % (start - used) === 0 && used !== start - used,
  ask: (start, used) => {
    const left = start - used
    const constant = (used * used) / left
    return {
      content: `一定温度下，在 1 L 密闭容器中充入 ${start} mol A，发生反应 A(g) ⇌ B(g) + C(g)。平衡时 A 还有 ${left} mol。该温度下平衡常数 K 的数值是多少？`,
      answer: constant,
      ways: [`K=${constant}`, `K = ${constant}`],
      keys: [[`A 还有 ${left} mol`, '先求反应了多少 A，再求 B 和 C 的浓度。']],
      analysis: `<p>反应的 A 是 ${used} mol，所以 B 和 C 各有 ${used} mol/L。K = ${used} × ${used} ÷ ${left} = <b>${constant}</b></p>`,
      slips: [
        [Number((used / left).toFixed(2)), '规则误用', '生成物有 B 和 C 两种，它们的浓度要相乘。'],
        [Number(((2 * used) / left).toFixed(2)), '规则误用', '生成物的浓度要相乘，不是相加。'],
      ],
      layers: [
        '由起始量和平衡量求平衡常数。',
        '会列起始、变化和平衡三行。',
        '- 平衡常数的表达式\n- 易错：把生成物的浓度相加',
        'K 等于生成物平衡浓度幂之积，除以反应物平衡浓度幂之积。',
        `1. 起始：${start}、0、0。\n2. 平衡：${left}、${used}、${used}。\n3. K = **${constant}**。`,
        '只要温度不变，从哪些起始量出发，最后算出的 K 都一样。',
      ],
    }
  },
  proves: (answer, start, used) => isSame(Number(answer) * (start - used), used ** 2),
})
