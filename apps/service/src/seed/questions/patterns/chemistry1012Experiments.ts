/*
 * Registers senior chemistry questions on amounts of substance, solutions, separation and the
 * nature of chemistry, through calls that run when the module loads. The calculated ones start in
 * figures, which turns dice and a step into numbers; fit states which numbers are acceptable, ask
 * writes the wording, answer and typical mistakes from them, and proves tests the answer by a
 * separate calculation. The step picks from lists of three, so it has to be 0, 1 or 2. The
 * remaining questions are fixed text rows, whose fields are separated by bars and read by
 * position.
 */
import { isSame } from '../figures.ts'
import { inUnit, massesFor, massOf } from '../formulas.ts'
import { patternsFor } from '../pattern.ts'
import { belongsTo, choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('化学', 'senior')

/**
 * The order matters twice: MOLAR is matched to this list by index, and the first pattern takes a
 * window of eight that slides by two per step. Step 0 covers NaOH to Fe₂O₃, step 2 covers H₂O to
 * glucose. Adding a substance in the middle shifts both.
 */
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

/**
 * Molar masses in g/mol, one per entry of SUBSTANCES in the same order. They are written out by
 * hand so that proves has a figure that does not come from massOf.
 */
const MOLAR = [40, 100, 44, 16, 18, 98, 64, 160, 106, 102, 160, 180]

drawn({
  id: 'chem1012-mass-to-moles',
  topic: '物质的量',
  // Amounts are tenths of a mole up to 4 at the first two steps, and twentieths up to 2 at the
  // last.
  figures: (dice, step): [string, number] => [
    dice.pick(SUBSTANCES.slice(2 * step, 2 * step + 8)),
    dice.whole(1, 40) / [10, 10, 20][step],
  ],
  // At exactly 1 mol the grams would equal the molar mass, leaving nothing to convert.
  fit: (_, moles) => moles !== 1,
  ask: (formula, moles) => {
    const molar = massOf(formula)
    // Amounts are multiples of 0.05 and these molar masses are whole, so two decimals lose
    // nothing. The rounding only strips floating-point tails, and Number drops trailing zeros:
    // 0.35 mol of H₂O gives 0.35 × 18 = 6.3.
    const grams = Number((moles * molar).toFixed(2))
    // Both wordings contain the grams exactly as the key spells them, so the hint fits either one.
    // Keep that text identical when rewording.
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
  // Since ask returns the drawn moles as the answer, this in effect compares the hand-written
  // table with massOf: for 0.5 mol of NaOH, 0.5 × 40 must match 0.5 × massOf. A formula absent
  // from SUBSTANCES would give index -1 and a product of NaN.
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
  // With 1 mol the right answer is 22.4, and both listed mistakes, 22.4 ÷ 1 and 22.4 itself, would
  // coincide with it.
  fit: (_, moles) => moles !== 1,
  ask: (gas, moles) => {
    // The smallest amount, 0.05 mol, gives 1.12 L, so two decimals hold every result exactly.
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
  // The gas is ignored because it changes only the wording. Moles start at 0.05, so the division
  // never meets zero.
  proves: (answer, _, moles) => isSame(Number(answer) / moles, 22.4),
})

drawn({
  id: 'chem1012-weigh-for-flask',
  topic: '配制一定物质的量浓度的溶液',
  // The flask is in mL and the concentration in mol/L. Of these draws, fit accepts those whose
  // mass comes to whole tenths of a gram: 250 mL of 0.1 mol/L NaOH needs 1 g and passes, while 100
  // mL of 0.1 mol/L NaCl needs 0.585 g and does not.
  figures: (dice, step): [string, number, number] => [
    dice.pick(['NaOH', 'NaCl', 'Na₂CO₃', 'CuSO₄', 'KNO₃']),
    dice.pick([100, 250, 500]),
    dice.whole(1, [10, 12, 20][step]) / [10, 10, 20][step],
  ],
  ask: (formula, flask, concentration) => {
    const molar = massOf(formula)
    // Dividing by 1000 turns mL into L. The finest case, 0.05 mol/L in 250 mL, is 0.0125 mol, so
    // neither five decimals here nor the four shown in the analysis cut anything off.
    const moles = Number(((concentration * flask) / 1000).toFixed(5))
    const grams = Number((moles * molar).toFixed(4))
    // The first mistake is the mass for a full litre and the second is a thousand times too large.
    // As no flask holds 1000 mL, neither can equal the answer.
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
  // Works backwards from grams to moles to mol/L, with the factor 1000 undoing the mL.
  proves: (answer, formula, flask, concentration) =>
    isSame((Number(answer) / massOf(formula) / flask) * 1000, concentration),
})

drawn({
  id: 'chem10e-mixing-with-water',
  topic: '配制一定物质的量浓度的溶液',
  few: 8,
  // Each step makes one more strong concentration available, from two at step 0 to all four at
  // step 2, while the larger divisor makes the weak one finer and smaller.
  figures: (dice, step): [number, number, number] => [
    [12, 18, 16, 10][dice.whole(0, step + 1)],
    [100, 250, 500][dice.whole(0, 2)],
    dice.whole(1, 12) / [2, 5, 10][step],
  ],
  // Weak must stay below half of strong. At exactly half, such as 12 to 6 mol/L in 100 mL, the
  // acid and the added water are both 50 mL, and the mistake flask − volume would be correct. The
  // second condition admits only volumes in whole tenths of a mL.
  fit: (strong, flask, weak) =>
    weak < strong / 2 && Number.isInteger(Number(((weak * flask * 10) / strong).toFixed(6))),
  ask: (strong, flask, weak) => {
    // From c₁V₁ = c₂V₂: 250 mL of 3 mol/L from 12 mol/L takes 3 × 250 ÷ 12 = 62.5 mL. One decimal
    // is exact because fit has already required it.
    const volume = Number(((weak * flask) / strong).toFixed(1))
    return {
      content: [
        `用 ${strong} mol/L 的浓溶液配制 ${flask} mL ${weak} mol/L 的稀溶液，需要浓溶液多少 mL？`,
        `实验室要把 ${strong} mol/L 的酸稀释成 ${flask} mL ${weak} mol/L 的溶液。应量取浓溶液多少 mL？`,
      ],
      answer: volume,
      ways: [`${volume} mL`, `${volume}毫升`],
      keys: [[`${strong} mol/L`, '稀释前后，溶质的物质的量不变。']],
      analysis: `<p>${strong} × V = ${weak} × ${flask}，V = <b>${volume}</b>（mL）。</p>`,
      slips: [
        [Number((flask - volume).toFixed(1)), '规则误用', '这是大约要加的水，不是浓溶液的体积。'],
        [Number(((strong * flask) / weak).toFixed(1)), '计算错误', '浓度弄反了，浓溶液的体积应当比稀溶液小。'],
      ],
      layers: [
        '求稀释时需要的浓溶液。',
        '会用稀释定律。',
        '- c₁V₁ = c₂V₂\n- 易错：把两个浓度弄反',
        '加水稀释，溶质的物质的量不变。',
        `1. ${strong} × V = ${weak} × ${flask}。\n2. V = **${volume}** mL。`,
        '先估一估：浓几倍，体积就小几倍。',
      ],
    }
  },
  // Compares the solute before and after dilution, in mmol: 62.5 × 12 and 250 × 3 are both 750.
  // Both sides are rounded first to remove floating-point noise.
  proves: (answer, strong, flask, weak) =>
    isSame(Number((Number(answer) * strong).toFixed(4)), Number((flask * weak).toFixed(4))),
})

// Five fields per row, in the order of ask's parameters: stem, key, hint, right, reason. The key
// is copied word for word from the stem.
listed({
  id: 'chem10e-errors-in-the-flask',
  topic: '配制一定物质的量浓度的溶液',
  rows: `
    定容时仰视刻度线，所配溶液的浓度会怎样？ | 仰视 | 仰视时水加多了。 | 偏低 | 溶液的体积偏大。
    没有洗涤烧杯和玻璃棒，所配溶液的浓度会怎样？ | 没有洗涤 | 有一部分溶质留在烧杯里。 | 偏低 | 溶质的物质的量变少了。
    容量瓶洗净后留有少量蒸馏水，所配溶液的浓度会怎样？ | 留有少量蒸馏水 | 后来本来就要加水。 | 不变 | 溶质和最后的体积都没有改变。
    加水超过刻度线，再用滴管吸出多余的液体，浓度会怎样？ | 吸出 | 吸出的液体里有溶质。 | 偏低 | 溶液已经配稀了，应当重新配制。
    溶解后没有冷却就转移、定容，浓度会怎样？ | 没有冷却 | 冷却以后体积会怎样？ | 偏高 | 冷却后体积变小，浓度就大了。
    定容摇匀后液面低于刻度线，又加水到刻度线，浓度会怎样？ | 又加水 | 低下去的液体沾在瓶壁上。 | 偏低 | 多加了水，体积偏大。
    转移溶液时有少量溅到瓶外，浓度会怎样？ | 溅到瓶外 | 溶质损失了。 | 偏低 | 溶质的物质的量变少了。
    称量 NaOH 时动作太慢，它吸了水，浓度会怎样？ | 吸了水 | 称得的质量里有一部分是水。 | 偏低 | 真正的 NaOH 少了。
  `,
  ask: (stem, key, hint, right, reason) => {
    // The right field must match one of these strings exactly. Otherwise the filter below would
    // list all three as mistakes and the answer would be missing from the options.
    const ways = ['偏高', '偏低', '不变']
    return {
      content: `用容量瓶配制一定物质的量浓度的溶液。${stem}`,
      options: ways,
      answer: right,
      keys: [[key, hint]],
      analysis: `<p>${reason}选：<b>${right}</b></p>`,
      slips: ways.filter((way) => way !== right).map((way) => [way, '实验缺陷', `${hint}${reason}`]),
      layers: [
        '判断操作对浓度的影响。',
        '会分析配制中的误差。',
        '- c = n ÷ V，看 n 和 V 哪个变了\n- 易错：以为容量瓶里有水会使浓度偏低',
        'n 偏小或 V 偏大，浓度偏低；n 偏大或 V 偏小，浓度偏高。',
        `1. ${hint}\n2. ${reason}\n3. 选：**${right}**`,
        '不用背结论，每次都回到 c = n ÷ V。',
      ],
    }
  },
})

// Nine fields per row: question, key phrase from it, hint, right choice with its reason, then two
// wrong choices, each followed by why it fails. A bar inside the text would shift every later
// field.
listed({
  id: 'chem10e-story-of-chemistry',
  topic: '化学科学的发展',
  rows: `
    拉瓦锡的实验怎样推翻了燃素说？ | 燃素说 | 燃素说认为燃烧时放出燃素。 | 金属燃烧后变重，空气变少 | 说明燃烧是与氧气结合，不是放出燃素。 | 金属燃烧后颜色变得更深 | 颜色说明不了有没有结合氧气。 | 金属燃烧时放出了光和热 | 燃素说也能解释光和热。
    1828 年，维勒用无机物合成了尿素。这有什么意义？ | 尿素 | 以前人们认为有机物只能来自生命体。 | 打破了无机物与有机物的界限 | 说明有机物也能人工合成。 | 证明了有机物不含碳元素 | 尿素里就含有碳元素。 | 证明了原子不能再分 | 原子能否再分与尿素无关。
    道尔顿、汤姆孙、卢瑟福和玻尔的原子模型依次改变，原因是什么？ | 依次改变 | 每个新模型都要解释新的事实。 | 出现了新的实验证据 | 如电子的发现、α 粒子散射和氢原子光谱。 | 后来的人更喜欢新东西 | 科学模型依靠证据。 | 原子自己发生了变化 | 原子没有变，变的是我们的认识。
    门捷列夫预言了未知元素的性质，后来得到证实。这说明什么？ | 得到证实 | 好的理论能做什么？ | 周期律能预测新事实 | 能预测并得到证实的理论更可靠。 | 周期律只是一种巧合 | 多种元素都与预言相符。 | 元素是他创造出来的 | 元素是自然存在的。
    1965 年，我国科学家在世界上首次人工合成了什么？ | 1965 年 | 它是一种有生物活性的蛋白质。 | 结晶牛胰岛素 | 标志着人工合成蛋白质的开始。 | 青蒿素 | 青蒿素是从青蒿中提取出来的。 | 尿素 | 尿素是维勒合成的。
    屠呦呦因为发现哪种药物获得诺贝尔奖？ | 屠呦呦 | 它能治疗疟疾。 | 青蒿素 | 挽救了许多疟疾患者的生命。 | 青霉素 | 青霉素是弗莱明发现的。 | 胰岛素 | 胰岛素用于治疗糖尿病。
    现代化学常用仪器测定分子的结构。这给化学带来了什么？ | 测定分子的结构 | 看得更清楚，就能做得更好。 | 能按需要设计新分子 | 了解结构才能设计药物和材料。 | 能改变元素的种类 | 化学反应不能改变元素。 | 不再需要元素周期表 | 周期表仍然是化学的基础。
  `,
  ask: choiceRow('推断跳跃', [
    '说明证据怎样推动化学发展。',
    '了解化学发展中的重要事件。',
    '- 新证据带来新理论\n- 易错：把发现者和成就弄混',
    '化学理论在证据的推动下不断发展。',
    '被推翻的理论不是白费，它让人知道该去检验什么。',
  ]),
})

drawn({
  id: 'chem10e-molecules-in-a-drop',
  topic: '化学科学的特征',
  few: 20,
  // All three amounts are rolled before the step selects one, so each draw uses the same number of
  // rolls. Ammonia joins the choice at step 1 and C₂H₆O at step 2.
  figures: (dice, step): [string, number] => [
    dice.pick(['H₂O', 'CO₂', 'CH₄', 'NH₃', 'C₂H₆O'].slice(0, 3 + step)),
    [dice.whole(2, 15) / 10, dice.whole(1, 30) / 20, dice.whole(1, 40) / 40][step],
  ],
  // One mole would make the answer 6.02, a number already printed in the question.
  fit: (_, moles) => moles !== 1,
  ask: (formula, moles) => {
    const grams = Number((moles * massOf(formula)).toFixed(2))
    // Only the factor before 10²³ is kept. The smallest amount, 0.025 mol, gives 0.1505, which
    // just fits four decimals.
    const count = Number((moles * 6.02).toFixed(4))
    return {
      content: `化学在原子、分子的水平上研究物质。${grams} g ${formula}（摩尔质量 ${massOf(formula)} g/mol）中约有 n × 10²³ 个分子，n 是多少？（阿伏加德罗常数取 6.02×10²³ mol⁻¹）`,
      answer: count,
      ways: [`n = ${count}`, `n 是 ${count}`],
      keys: [[`${grams} g`, '先求物质的量，再乘阿伏加德罗常数。']],
      analysis: `<p>${grams} ÷ ${massOf(formula)} = ${moles}（mol），${moles} × 6.02×10²³ = ${count}×10²³。n 是 <b>${count}</b>。</p>`,
      slips: [
        [moles, '规则误用', '这是物质的量，还要乘 6.02。'],
        [Number((grams * 6.02).toFixed(2)), '规则误用', '要用物质的量去乘，不是用质量。'],
      ],
      layers: [
        '由质量求分子的数目。',
        '把看得见的质量与看不见的分子联系起来。',
        '- N = n × Nₐ\n- 易错：直接用质量去乘',
        '1 mol 任何物质约含 6.02×10²³ 个微粒。',
        `1. n = ${moles} mol。\n2. ${moles} × 6.02 = **${count}**。`,
        '一小口水里的分子，比全世界海滩上的沙粒还多。',
      ],
    }
  },
  // The tolerance of 0.001 mol is far wider than the rounding of count, yet far narrower than the
  // 0.025 mol between neighbouring amounts. The formula and the grams play no part in this check.
  proves: (answer, _, moles) => Math.abs(Number(answer) / 6.02 - moles) < 1e-3,
})

// Same nine fields as the history rows. The equations and full-width semicolons in the last row
// are plain text within a field.
listed({
  id: 'chem10e-eyes-of-a-chemist',
  topic: '化学科学的特征',
  rows: `
    从微观上看，酒精挥发时什么改变了？ | 酒精挥发 | 分子自己变了没有？ | 分子之间的距离 | 酒精分子没有改变。 | 分子里的原子 | 原子没有改变。 | 原子里的原子核 | 化学和物理变化都不改变原子核。
    铁在潮湿空气中生锈，用化学的语言怎样表示？ | 化学的语言 | 用符号表示物质和数量。 | 化学方程式 | 方程式表示物质怎样转化。 | 一幅铁锈的照片 | 照片表示不出微观的变化。 | 一句方言 | 方言表示不出物质的数量关系。
    人工合成的塑料、药物说明化学有什么特点？ | 人工合成 | 自然界里原来没有它们。 | 能创造新的物质 | 化学既认识分子，也创造分子。 | 只能研究天然的物质 | 合成的物质也是化学研究的对象。 | 能创造新的化学元素 | 化学反应不能创造元素。
    食盐的晶体是立方体的。从微观上看，原因是什么？ | 立方体 | 离子怎样排列？ | 离子有规则地排列 | Na⁺ 和 Cl⁻ 交替排成立方的形状。 | 分子排成了立方体 | 食盐由离子构成，不由分子构成。 | 结晶时受到了挤压 | 自然生长的食盐晶体就是立方体。
    同样是碳，金刚石坚硬而石墨柔软。化学家最先想了解什么？ | 最先想了解 | 性质由什么决定？ | 原子是怎样连接的 | 结构不同，性质就不同。 | 各含哪些杂质 | 杂质不能解释两者硬度的巨大差别。 | 哪一种更早被发现 | 发现的先后不能解释性质。
    把宏观现象、微观解释和符号联系起来，下面哪组完全对应？ | 完全对应 | 逐个检查三项。 | 氢气燃烧；原子重新组合；2H₂ + O₂ = 2H₂O | 三项说的是同一件事。 | 冰融化；水分子分解；2H₂O = 2H₂ + O₂ | 冰融化时水分子没有分解。 | 食盐溶解；原子变成离子；NaCl = Na + Cl | 食盐里本来就是离子。
  `,
  ask: choiceRow('推断跳跃', [
    '从微观或符号的角度认识物质。',
    '体会化学的特征。',
    '- 宏观、微观、符号\n- 易错：把物理变化说成分子改变',
    '化学在原子、分子水平上研究物质的组成、结构、性质、转化及应用。',
    '看见一杯水，化学家的眼里有三样东西：透明的液体、无数的分子和 H₂O。',
  ]),
})

// Here wrong choices carry the label for faulty experiments instead of the one for a leap in
// reasoning used by the other nine-field rows.
listed({
  id: 'chem10e-drops-and-flames',
  topic: '物质的检验与分离',
  rows: `
    检验溶液中的 Cl⁻，用什么试剂？ | Cl⁻ | 生成不溶于稀硝酸的白色沉淀。 | 稀硝酸和硝酸银溶液 | 稀硝酸排除 CO₃²⁻ 等离子的干扰。 | 稀盐酸和硝酸银溶液 | 盐酸自己就带来了 Cl⁻。 | 稀硫酸和氯化钡溶液 | 这不能检验 Cl⁻。
    检验溶液中的 SO₄²⁻，先加什么，再加 BaCl₂ 溶液？ | SO₄²⁻ | 要排除 CO₃²⁻、Ag⁺ 等的干扰。 | 稀盐酸 | 加足量稀盐酸后无明显现象，再加 BaCl₂ 溶液。 | 稀硫酸 | 它会带来 SO₄²⁻。 | 稀硝酸 | 它能把 SO₃²⁻ 氧化成 SO₄²⁻，造成误判。
    焰色试验中，火焰呈黄色，说明有哪种元素？ | 黄色 | 食盐洒在火上也是这种颜色。 | 钠 | 钠的焰色是黄色。 | 钾 | 钾的焰色透过蓝色钴玻璃是紫色。 | 铜 | 铜的焰色是绿色。
    观察钾的焰色，为什么要透过蓝色钴玻璃？ | 钴玻璃 | 钾里常混有少量钠。 | 滤去黄光 | 避免钠的黄色掩盖紫色。 | 使火焰更热 | 钴玻璃不能改变火焰的温度。 | 防止铂丝熔化 | 钴玻璃是用来观察的。
    焰色试验前，铂丝为什么用盐酸洗后灼烧？ | 铂丝 | 上面可能沾着别的物质。 | 除去杂质 | 灼烧到与原来火焰颜色相同，再蘸取样品。 | 使铂丝更容易燃烧 | 铂丝在火焰中不燃烧。 | 使铂丝变黄 | 铂丝不会因此变黄。
    除去粗盐中的 Ca²⁺、Mg²⁺、SO₄²⁻，BaCl₂ 和 Na₂CO₃ 哪个要先加？ | 哪个要先加 | 过量的 Ba²⁺ 由谁除去？ | BaCl₂ | Na₂CO₃ 能除去 Ca²⁺，也能除去过量的 Ba²⁺。 | Na₂CO₃ | 先加它，过量的 Ba²⁺ 就除不掉了。 | 先后都可以 | 顺序错了会留下杂质。
    粗盐提纯的最后，滤液中加盐酸，是为了除去什么？ | 加盐酸 | 前面加过量的试剂还留在溶液里。 | 过量的 NaOH 和 Na₂CO₃ | 加到溶液呈中性、不再有气泡。 | 过量的 BaCl₂ | 它已经被 Na₂CO₃ 除去。 | 溶液里的 NaCl | NaCl 是我们要的。
    怎样证明 SO₄²⁻ 已经沉淀完全？ | 沉淀完全 | 再加一点沉淀剂试试。 | 取上层清液，再滴 BaCl₂ 溶液 | 没有沉淀，说明已经完全。 | 看沉淀是不是白色 | 颜色说明不了是否完全。 | 闻一闻有没有气味 | 气味说明不了是否完全。
    吸收氨气时，为什么在导管口接一个倒置的漏斗？ | 倒置的漏斗 | 氨气极易溶于水。 | 防止倒吸 | 液面一进漏斗就下降，又流回烧杯。 | 使氨气更纯 | 这是尾气处理，不是提纯。 | 防止漏斗破裂 | 目的是防止液体被吸回。
  `,
  ask: choiceRow('实验缺陷', [
    '选出检验、除杂或尾气处理的正确做法。',
    '会检验常见的离子，会设计除杂的方案。',
    '- 先排除干扰，后加的试剂除去先加的过量试剂\n- 易错：用硝酸酸化来检验 SO₄²⁻',
    '检验离子要用特征反应，并排除其他离子的干扰。',
    '每加一种试剂都要问：多加的那部分，谁来清走？',
  ]),
})

// Four fields per row: situation, key phrase from it, method, reason. The rows hold no question,
// since one shared question is passed below. The method must be spelled like a key of the object
// there, which supplies the explanation for each of the four methods.
listed({
  id: 'chem10e-which-way-to-part',
  topic: '物质的检验与分离',
  rows: `
    用四氯化碳把碘从碘水里取出来。 | 从碘水里取出来 | 萃取 | 碘在四氯化碳里的溶解度大得多。
    把互不相溶的油和水分开。 | 互不相溶 | 分液 | 用分液漏斗，先放出下层液体。
    从海水中得到蒸馏水。 | 蒸馏水 | 蒸馏 | 利用沸点不同，使水汽化再冷凝。
    除去 KNO₃ 中混有的少量 NaCl。 | KNO₃ | 重结晶 | KNO₃ 的溶解度随温度变化大，降温时析出。
    分离沸点不同、互相溶解的酒精和水，得到较浓的酒精。 | 沸点不同 | 蒸馏 | 酒精的沸点较低，先蒸出来。
    萃取以后，把下层的四氯化碳溶液和上层的水分开。 | 下层 | 分液 | 两层液体互不相溶。
    用苯从溴水中提取溴。 | 从溴水中提取 | 萃取 | 溴在苯里的溶解度比在水里大。
    提纯含有少量泥沙和食盐的苯甲酸，利用它在热水和冷水中溶解度差别很大。 | 差别很大 | 重结晶 | 热时溶解过滤，冷却后析出。
  `,
  ask: belongsTo(
    '实验缺陷',
    '应该用哪种方法？',
    {
      萃取: '萃取利用溶质在两种溶剂中溶解度的不同。',
      分液: '分液把互不相溶的两种液体分开。',
      蒸馏: '蒸馏利用沸点的不同。',
      重结晶: '重结晶利用溶解度随温度变化的不同。',
    },
    ['选择分离的方法。', '把萃取和分液当成一回事', '萃取是“搬家”，分液是“分开住”，常常先搬后分。'],
  ),
})
