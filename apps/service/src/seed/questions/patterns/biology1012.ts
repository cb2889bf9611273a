// Sums with proteins, genes and populations, and what the parts of cells and of the body do.
import { fraction, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { belongsTo } from '../rows.ts'

/**
 * Each call below registers its pattern as a side effect while the module loads, and addPattern
 * throws if an id is used twice. The id also goes into the fingerprint or the drawing ids, so
 * renaming one cuts the tie to questions already drawn.
 */
const { drawn, listed } = patternsFor('生物', 'senior')

drawn({
  id: 'bio1012-peptide-bonds',
  topic: '蛋白质',
  // The step only raises the upper bounds. Chains start at 2 because with a single chain the first
  // slip, acids − 1, would be the right answer.
  figures: (dice, step) => [dice.whole(30, [99, 300, 600][step]), dice.whole(2, [2, 4, 6][step])],
  few: 60,
  // The figures decide which of the two stems is shown. The key text has to occur in both, since
  // asked drops a key whose text is not in the chosen stem.
  ask: (acids, chains) => {
    // Each chain has one bond fewer than it has amino acids, so 100 acids in 3 chains give 97
    // bonds, and as many water molecules.
    const bonds = acids - chains
    return {
      content: [
        `某蛋白质由 ${acids} 个氨基酸组成，含有 ${chains} 条肽链，没有环状结构。它含有多少个肽键？`,
        `${acids} 个氨基酸经脱水缩合形成 ${chains} 条链状的肽链。这个过程一共脱去多少个水分子？`,
      ],
      answer: `${bonds} 个`,
      ways: [bonds, `${bonds}个`, `${acids}-${chains}=${bonds}`],
      keys: [[`${chains} 条`, '每条肽链有两端，肽键数比这条链的氨基酸数少 1。']],
      analysis: `<p>肽键数 = 脱去的水分子数 = 氨基酸数 − 肽链数 = ${acids} − ${chains} = <b>${bonds}</b>。</p>`,
      slips: [
        [`${acids - 1} 个`, '过程断链', `这是只有一条肽链时的数目，这里有 ${chains} 条。`],
        [`${acids} 个`, '概念泛化', '肽键在两个氨基酸之间，每条链的肽键数比氨基酸数少 1。'],
      ],
      layers: [
        '由氨基酸数和肽链数求肽键数。',
        '理解脱水缩合。',
        '- 脱水缩合\n- 易错：不管有几条链，都只减 1',
        '每形成一个肽键，脱去一个水分子。',
        `1. 氨基酸 ${acids} 个。\n2. 肽链 ${chains} 条，每条少一个肽键。\n3. 得 **${bonds} 个**。`,
        '像几串珠子：每串里打的结，总比珠子少一个。',
      ],
    }
  },
  // parseFloat reads the number in front of the unit, so "97 个" gives 97, and 97 + 3 chains leads
  // back to 100 acids.
  proves: (answer, acids, chains) => Number.parseFloat(answer) + chains === acids,
})

drawn({
  id: 'bio1012-protein-mass',
  topic: '蛋白质',
  // Acids come in tens from 20 up and chains stay in single figures, so the number of waters is
  // positive at each step.
  figures: (dice, step) => [
    dice.whole(2, [12, 30, 60][step]) * 10,
    dice.whole(1, [1, 2, 4][step]),
    dice.pick([110, 120, 128, 130, 136]),
  ],
  few: 50,
  ask: (acids, chains, mean) => {
    const waters = acids - chains
    // 100 acids in 2 chains with a mean of 128 lose 98 waters: 12800 − 1764 = 11036. The second
    // slip takes off 18 for each acid and so differs from this by 18 for each chain; it can't
    // coincide with the answer.
    const mass = acids * mean - 18 * waters
    return {
      content: `某蛋白质由 ${acids} 个氨基酸形成 ${chains} 条链状的肽链，氨基酸的平均相对分子质量为 ${mean}。不考虑其他化学键，该蛋白质的相对分子质量是多少？`,
      answer: mass,
      ways: [`${acids}×${mean}-18×${waters}=${mass}`],
      keys: [[`${chains} 条`, '先求脱去多少个水分子，水的相对分子质量是 18。']],
      analysis: `<p>脱去的水分子为 ${acids} − ${chains} = ${waters}（个）。${acids} × ${mean} − 18 × ${waters} = <b>${mass}</b>。</p>`,
      slips: [
        [acids * mean, '过程断链', '这是所有氨基酸的总质量，还要减去脱去的水。'],
        [acids * mean - 18 * acids, '概念泛化', `脱去的水分子是 ${waters} 个，不是 ${acids} 个。`],
      ],
      layers: [
        '由氨基酸求蛋白质的相对分子质量。',
        '把脱水缩合用到计算里。',
        '- 蛋白质的相对分子质量\n- 易错：忘了减去脱去的水',
        '相对分子质量 = 氨基酸数 × 平均相对分子质量 − 18 × 脱去的水分子数。',
        `1. 脱水 ${waters} 个。\n2. ${acids} × ${mean} = ${acids * mean}，18 × ${waters} = ${18 * waters}。\n3. 相减得 **${mass}**。`,
        '反应前后原子没有少：蛋白质轻了的部分，正好是离开的水。',
      ],
    }
  },
  // Puts the water back and divides by the mean: (11036 + 1764) ÷ 128 = 100. The answer carries no
  // unit here, so Number can read it whole; with a unit it would give NaN and the proof would
  // fail.
  proves: (answer, acids, chains, mean) => (Number(answer) + 18 * (acids - chains)) / mean === acids,
})

/** What each kind of cross gives: the parts of four that are AA, Aa and aa. */
const CROSSES: Record<string, [number, number, number]> = {
  'Aa×Aa': [1, 2, 1],
  'Aa×aa': [0, 2, 2],
  'AA×Aa': [2, 2, 0],
}
/**
 * The order AA, Aa, aa must stay that of the tuples in CROSSES. A kind spelled otherwise, such as
 * "aA", is not found and gives undefined instead of a part.
 */
const partOf = (cross: string, kind: string): number => CROSSES[cross][['AA', 'Aa', 'aa'].indexOf(kind)]

drawn({
  id: 'bio1012-two-pairs',
  topic: '分离定律与自由组合定律',
  // Both crosses are written with A and a, so that one table serves both pairs; ask renames the
  // second. Step 0 keeps to the simpler crosses, while steps 1 and 2 draw from the same full set.
  figures: (dice, step) => [
    dice.pick(step ? Object.keys(CROSSES) : ['Aa×Aa']),
    dice.pick(step ? Object.keys(CROSSES) : ['Aa×Aa', 'Aa×aa']),
    dice.pick(['AA', 'Aa', 'aa']),
    dice.pick(['AA', 'Aa', 'aa']),
  ],
  // Drops genotypes that the cross can't produce: Aa×aa has no AA among its offspring, so the
  // product would be 0 and the question would ask for a share of nothing.
  fit: (one, two, first, second) => partOf(one, first) * partOf(two, second) > 0,
  few: 12,
  ask: (one, two, first, second) => {
    // Turns "Aa×aa" into "Bb×bb". The cross sign is left alone, so the result can still be split
    // at it.
    const asB = (text: string) => text.replaceAll('A', 'B').replaceAll('a', 'b')
    const [mother, father] = one.split('×') as [string, string]
    const [motherB, fatherB] = asB(two).split('×') as [string, string]
    const [a, b] = [partOf(one, first), partOf(two, second)]
    // The parts are quarters, so their product counts sixteenths: Aa from Aa×Aa is 2, aa from
    // Aa×aa is 2, together 4 of 16.
    const right = fraction(a * b, 16)
    const child = first + asB(second)
    // Two slips depend on the figures. The sum is left out once it reaches a whole, as with 2 + 2
    // quarters, and 1/16 is left out when it is the answer. The slip that stops after the first
    // pair needs no guard: no part in the table exceeds 2, so the second factor always makes the
    // share smaller.
    return {
      content: `两对等位基因独立遗传。亲本 ${mother}${motherB} 和 ${father}${fatherB} 杂交，后代中基因型为 ${child} 的占多少？用分数表示。`,
      answer: right,
      ways: [`${fraction(a, 4)}×${fraction(b, 4)}=${right}`],
      keys: [['独立遗传', '可以一对一对地分析，再把结果相乘。']],
      analysis: `<p>${mother} × ${father} 的后代中 ${first} 占 ${fraction(a, 4)}；${motherB} × ${fatherB} 的后代中 ${asB(second)} 占 ${fraction(b, 4)}。相乘得 <b>${right}</b>。</p>`,
      slips: [
        a + b < 4 && [fraction(a + b, 4), '遗传推断错误', '两件事同时发生，概率要相乘，不是相加。'],
        [fraction(a, 4), '过程断链', `这只是 ${first} 的比例，还要乘上 ${asB(second)} 的。`],
        a * b > 1 && ['1/16', '遗传推断错误', '各种基因型并不一样多，同一种基因型可以由几种配子组合得到。'],
      ],
      layers: [
        '求两对基因杂交后代中一种基因型的比例。',
        '练习逐对分析。',
        '- 自由组合定律\n- 易错：把两对的比例相加',
        '独立遗传的两对基因互不影响，同时出现的概率等于各自概率的积。',
        `1. ${first} 占 ${fraction(a, 4)}。\n2. ${asB(second)} 占 ${fraction(b, 4)}。\n3. 相乘得 **${right}**。`,
        '不必画十六格的大表，拆成两张四格的小表就够了。',
      ],
    }
  },
  // Counts among all sixteen ways in which an egg and a sperm can meet.
  proves: (answer, one, two, first, second) => {
    // Pairs each letter of one parent with each of the other, which gives four children per cross.
    // Sorting puts the capital first, so "aA" and "Aa" count as the same genotype.
    const childrenOf = (cross: string) => {
      const [mother, father] = cross.split('×') as [string, string]
      return [...mother].flatMap((gene) => [...father].map((other) => [gene, other].sort().join('')))
    }
    // Joins each child of the first pair with each of the second, which gives 4 × 4 booleans. They
    // don't use the CROSSES table, so a wrong entry there would show up.
    const met = childrenOf(one).flatMap((a) => childrenOf(two).map((b) => a === first && b === second))
    // Compares the answer's value with the share of hits, such as 4 ÷ 16 = 0.25. The small
    // tolerance allows for fractions that floating point can't hold exactly.
    return Math.abs(worthOf(answer) - met.filter(Boolean).length / met.length) < 1e-9
  },
})

drawn({
  id: 'bio1012-base-pairs',
  topic: 'DNA的结构与复制',
  figures: (dice, step) => [
    dice.pick(['A', 'T', 'G', 'C']),
    dice.whole(11, 39),
    dice.pick(step ? ['A', 'T', 'G', 'C'] : ['A', 'G']),
  ],
  // At 25% all four bases are equally common, so the slip would equal the answer. The same base
  // twice would ask for the figure already given.
  fit: (known, share, sought) => known !== sought && share !== 25,
  ask: (known, share, sought) => {
    const partner: Record<string, string> = { A: 'T', T: 'A', G: 'C', C: 'G' }
    const isPartner = partner[known] === sought
    // Partners have equal shares; two bases that don't pair make up half. With A at 30%, T has 30%
    // and G has 20%. Shares stay below 50, so the difference is positive.
    const right = isPartner ? share : 50 - share
    return {
      content: `某双链 DNA 分子中，${known} 占全部碱基的 ${share}%。${sought} 占全部碱基的百分之几？`,
      answer: `${right}%`,
      ways: [`${sought}占${right}%`],
      keys: [['双链 DNA', 'A 与 T 配对，G 与 C 配对，配对的碱基数目相等。']],
      analysis: isPartner
        ? `<p>${known} 与 ${sought} 配对，数目相等，所以 ${sought} 也占 <b>${right}%</b>。</p>`
        : `<p>${known} 与 ${partner[known]} 各占 ${share}%，一共 ${2 * share}%。剩下的 ${100 - 2 * share}% 是另外两种，${sought} 占一半，即 <b>${right}%</b>。</p>`,
      slips: [
        [
          `${isPartner ? 50 - share : share}%`,
          '过程断链',
          isPartner
            ? `${sought} 与 ${known} 配对，两者相等。`
            : `与 ${known} 相等的是 ${partner[known]}，不是 ${sought}。`,
        ],
        [`${100 - share}%`, '概念泛化', `这是除 ${known} 以外三种碱基的总和。`],
      ],
      layers: [
        '由一种碱基的比例求另一种的。',
        '运用碱基互补配对原则。',
        '- 碱基互补配对\n- 易错：把四种碱基看成平均分',
        '双链 DNA 中 A = T，G = C，所以 A + G = 50%。',
        `1. ${known} 占 ${share}%。\n2. ${isPartner ? '配对的碱基相等' : '不配对的两种加起来占 50%'}。\n3. 得 **${right}%**。`,
        '知道一种，就知道四种：这就是配对的妙处。',
      ],
    }
  },
  // Works from the two groups, A with T and G with C, rather than from the partner table. As fit
  // rules out equal bases, two in the same group must be partners. Otherwise the answer is half of
  // what the known pair leaves: (100 − 60) ÷ 2 = 20.
  proves: (answer, known, share, sought) => {
    const isWeak = (base: string) => 'AT'.includes(base)
    const rest = (100 - 2 * share) / 2
    return Number.parseFloat(answer) === (isWeak(known) === isWeak(sought) ? share : rest)
  },
})

drawn({
  id: 'bio1012-gene-frequency',
  topic: '自然选择与基因频率',
  // The third count is what remains of 100 individuals, or of 200 at step 2. It may come out as
  // zero or negative; fit then has the figures drawn again.
  figures: (dice, step) => {
    const dominant = dice.whole(1, 12) * (step ? 5 : 10)
    const mixed = dice.whole(1, 8) * (step ? 10 : 20)
    return [dominant, mixed, (step === 2 ? 200 : 100) - dominant - mixed]
  },
  // Equal numbers of AA and aa give 50% whatever the number of Aa, so they are left out. The last
  // condition keeps the frequency a whole percentage.
  fit: (dominant, mixed, recessive) =>
    recessive > 0 && dominant !== recessive && ((2 * dominant + mixed) * 50) % (dominant + mixed + recessive) === 0,
  few: 12,
  ask: (dominant, mixed, recessive) => {
    const all = dominant + mixed + recessive
    // With 30 AA, 20 Aa and 50 aa there are 80 A among 200 genes, which is 40%. The factor is 50
    // instead of 100 because each individual has two genes.
    const share = ((2 * dominant + mixed) * 50) / all
    // The two slips lie on either side of the answer: 30% are AA and 50% have an A, with 40%
    // halfway between. Since there is at least some Aa, neither can equal it.
    return {
      content: `调查一个种群的 ${all} 个个体，基因型为 AA、Aa、aa 的分别有 ${dominant}、${mixed}、${recessive} 个。基因 A 的频率是百分之几？`,
      answer: `${share}%`,
      ways: [`(${2 * dominant}+${mixed})÷${2 * all}=${share}%`],
      keys: [['基因 A 的频率', '每个个体有两个基因，AA 有两个 A，Aa 有一个。']],
      analysis: `<p>A 有 ${dominant} × 2 + ${mixed} = ${2 * dominant + mixed}（个），全部基因有 ${2 * all} 个，A 占 <b>${share}%</b>。</p>`,
      slips: [
        [`${(dominant * 100) / all}%`, '过程断链', '这是 AA 个体的比例，Aa 个体也有一个 A。'],
        [`${((dominant + mixed) * 100) / all}%`, '概念泛化', '这是有 A 的个体的比例，不是基因 A 的比例。'],
      ],
      layers: [
        '由各基因型的个体数求基因频率。',
        '用基因频率描述种群。',
        '- 基因频率\n- 易错：数了个体，没有数基因',
        '基因频率 = 这种基因的数目 ÷ 它和全部等位基因的总数。',
        `1. A 有 ${2 * dominant + mixed} 个。\n2. 全部基因有 ${2 * all} 个。\n3. 得 **${share}%**。`,
        '进化的实质，就是这个百分数在一代代中改变。',
      ],
    }
  },
  // Turns the percentage back into a number of A genes, 0.4 × 200 = 80, and takes off those
  // counted, 60 + 20. Dividing by 100 may leave a rounding error, hence the tolerance.
  proves: (answer, dominant, mixed, recessive) =>
    Math.abs((Number.parseFloat(answer) / 100) * 2 * (dominant + mixed + recessive) - 2 * dominant - mixed) < 1e-9,
})

drawn({
  id: 'bio1012-marked-animals',
  topic: '种群的特征与数量变化',
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 12][step]) * 10,
    dice.whole(3, [6, 12, 20][step]) * 10,
    dice.whole(2, [5, 12, 19][step]),
  ],
  // The estimate must be whole. With the recaptured marked animals below half of both catches, it
  // exceeds twice either catch and therefore their sum. So both slips, which are at most that sum,
  // stay below the answer.
  fit: (marked, caught, again) => again < caught / 2 && again < marked / 2 && (marked * caught) % again === 0,
  few: 40,
  ask: (marked, caught, again) => {
    // 50 marked, 40 caught and 8 of them marked give 50 × 40 ÷ 8 = 250, well above the 90 and 82
    // of the slips.
    const all = (marked * caught) / again
    return {
      content: `用标记重捕法调查某草地的田鼠：第一次捕获 ${marked} 只，全部标记后放回；几天后再捕获 ${caught} 只，其中有标记的 ${again} 只。估算这片草地有多少只田鼠？`,
      answer: `${all} 只`,
      ways: [all, `${all}只`, `${marked}×${caught}÷${again}=${all}`],
      keys: [['有标记的', '有标记的占重捕的几分之几，就约占全部田鼠的几分之几。']],
      analysis: `<p>N ÷ ${marked} = ${caught} ÷ ${again}，N = ${marked} × ${caught} ÷ ${again} = <b>${all}</b>（只）。</p>`,
      slips: [
        [`${marked + caught - again} 只`, '概念泛化', '这是两次一共见过的不同田鼠，不是草地上的全部田鼠。'],
        [`${marked + caught} 只`, '过程断链', '不能把两次捕到的相加，还有许多田鼠没有被捕到。'],
      ],
      layers: [
        '由两次捕捉的结果估算种群数量。',
        '理解标记重捕法。',
        '- 标记重捕法\n- 易错：把两次捕获的数目相加',
        '种群数量 = 第一次标记数 × 第二次捕获数 ÷ 其中有标记的数目。',
        `1. 标记 ${marked} 只，重捕 ${caught} 只，有标记 ${again} 只。\n2. ${marked} × ${caught} ÷ ${again}。\n3. 得 **${all} 只**。`,
        '如果标记脱落了，有标记的就变少，估算的结果会偏大。',
      ],
    }
  },
  // Checks the proportion itself: the marked share of the whole population, 50 ÷ 250, must match
  // that of the second catch, 8 ÷ 40.
  proves: (answer, marked, caught, again) => Math.abs(marked / Number.parseFloat(answer) - again / caught) < 1e-9,
})

drawn({
  id: 'bio1012-colonies',
  topic: '微生物的培养与计数',
  // The shifts cancel out, so the three counts always add up to three times a whole mean. A mean
  // of 120 with shifts 5 and 3 gives 125, 117 and 118, together 360. That is why no fit is needed.
  figures: (dice, step) => {
    const mean = dice.whole(40, 250)
    const [up, down] = [dice.whole(1, 9), dice.whole(1, 9)]
    return [mean + up, mean - down, mean - up + down, dice.pick(step ? [1000, 10000] : [1000])]
  },
  ask: (one, two, three, times) => {
    const mean = (one + two + three) / 3
    // Dividing by 0.1 mL and then by 10000 for the unit 万 comes to dividing by 1000. A mean of 120
    // at a dilution of 1000 gives 120 万, at 10000 it gives 1200 万. Both dilutions are multiples of
    // 1000, so the result is whole.
    const all = (mean * times) / 1000
    return {
      content: `把土壤样液稀释 ${times} 倍，各取 0.1 mL 涂布到三个平板上，培养后菌落数分别为 ${one}、${two} 和 ${three}。每毫升原样液中约有活菌多少万个？`,
      answer: `${all} 万个`,
      ways: [all, `${all}万个`, `${all}万`],
      keys: [['0.1 mL', '先求平均菌落数，再换算成 1 mL，最后乘稀释倍数。']],
      analysis: `<p>平均菌落数是 (${one} + ${two} + ${three}) ÷ 3 = ${mean}。${mean} ÷ 0.1 × ${times} = ${mean * 10 * times}，即 <b>${all}</b> 万个。</p>`,
      slips: [
        [`${all / 10} 万个`, '实验步骤遗漏', '涂布的是 0.1 mL，求 1 mL 中的数目还要除以 0.1。'],
        [`${all * 3} 万个`, '过程断链', '要用三个平板的平均数，不是总数。'],
      ],
      layers: [
        '由菌落数估算样液中的活菌数。',
        '掌握稀释涂布平板法的计数。',
        '- 稀释涂布平板法\n- 易错：忘了涂布的体积',
        '每毫升的活菌数 = 平均菌落数 ÷ 涂布体积 × 稀释倍数。',
        `1. 平均菌落数 ${mean}。\n2. 除以 0.1，乘 ${times}。\n3. 得 **${all} 万个**。`,
        '两个活菌靠在一起只长成一个菌落，所以这样估算的结果往往偏小。',
      ],
    }
  },
  // Goes back from the answer to the total on three plates: 120 × 10000 × 0.1 × 3 ÷ 1000 = 360,
  // from which the three counts are taken.
  proves: (answer, one, two, three, times) =>
    Math.abs((Number.parseFloat(answer) * 10000 * 0.1 * 3) / times - one - two - three) < 1e-6,
})

// The third cell of each row is one of the headings handed to belongsTo, so a change of wording
// has to be made in both places. The order of rows sets the step: of these nine, three fall to
// each.
listed({
  id: 'bio1012-kinds-of-cells',
  topic: '原核细胞与真核细胞',
  rows: `
    大肠杆菌 | 大肠杆菌 | 原核生物 | 大肠杆菌是细菌，细胞里没有核膜包被的细胞核。
    酵母菌 | 酵母菌 | 真核生物 | 酵母菌是真菌，有细胞核。
    新型冠状病毒 | 病毒 | 没有细胞结构 | 病毒由核酸和蛋白质等组成，不是细胞。
    蓝细菌 | 蓝细菌 | 原核生物 | 蓝细菌能进行光合作用，但没有叶绿体，也没有细胞核。
    草履虫 | 草履虫 | 真核生物 | 草履虫虽然只有一个细胞，却有细胞核。
    乳酸菌 | 乳酸菌 | 原核生物 | 乳酸菌是细菌。
    衣藻 | 衣藻 | 真核生物 | 衣藻有细胞核和叶绿体。
    侵染细菌的噬菌体 | 噬菌体 | 没有细胞结构 | 噬菌体是侵染细菌的病毒。
    能产生青霉素的青霉菌 | 青霉菌 | 真核生物 | 青霉菌是真菌，名字里虽然有“菌”，却不是细菌。
  `,
  ask: belongsTo(
    '概念泛化',
    '属于哪一类？',
    {
      原核生物: '原核生物的细胞没有核膜包被的细胞核，如细菌。',
      真核生物: '真核生物的细胞有细胞核，如动物、植物和真菌。',
      没有细胞结构: '病毒没有细胞结构。',
    },
    [
      '区分原核生物、真核生物和病毒。',
      '看到“菌”字就当成细菌',
      '真核和原核的细胞都有细胞膜、细胞质和核糖体，遗传物质都是 DNA，这是细胞的统一性。',
    ],
  ),
})

// Five rows split into two, two and one, so step 2 always asks the last. The first cells end in a
// comma because the question follows straight on from them.
listed({
  id: 'bio1012-free-water',
  topic: '水和无机盐',
  rows: `
    冬小麦入冬以后，细胞中结合水的比例升高， | 入冬 | 抗寒能力增强 | 结合水不易结冰，比例升高，植物更耐寒。
    种子晒干以后入库， | 晒干 | 代谢减弱，便于储存 | 晒干主要失去自由水，自由水少，呼吸作用就弱。
    干种子吸水以后， | 吸水 | 代谢增强，开始萌发 | 自由水增多，细胞里的化学反应加快。
    把晒干的麦种播进湿润温暖的土里， | 湿润温暖 | 代谢增强，开始萌发 | 种子从土里得到自由水，酶促反应活跃起来。
    雨季里，农民把受潮的玉米再烘干， | 烘干 | 代谢减弱，便于储存 | 烘干减少自由水，种子不易发芽和霉变。
  `,
  ask: belongsTo(
    '过程断链',
    '结果会怎样？',
    {
      抗寒能力增强: '结合水的比例升高，抗寒能力才会增强。',
      '代谢减弱，便于储存': '自由水减少，代谢就减弱。',
      '代谢增强，开始萌发': '自由水增多，代谢就增强。',
    },
    ['说明水的存在形式与代谢的关系。', '把自由水和结合水的作用弄反', '自由水多，细胞就忙；结合水多，细胞就稳。'],
  ),
})

// A row's fingerprint is its own id, which is hashed from the finished question. Rewording a row
// or an explanation that appears in it therefore makes a new question.
listed({
  id: 'bio1012-sugars',
  topic: '糖类和脂质',
  rows: `
    小麦种子里储存能量的多糖 | 小麦种子 | 淀粉 | 淀粉是植物储存能量的多糖。
    人的肝脏和肌肉里储存能量的多糖 | 肝脏和肌肉 | 糖原 | 糖原是动物储存能量的多糖。
    植物细胞壁的主要成分 | 细胞壁 | 纤维素 | 纤维素支持植物细胞，人很难消化它。
    动物体内储存能量、还能保温和缓冲的物质 | 保温和缓冲 | 脂肪 | 等质量的脂肪氧化时，放出的能量比糖类多。
    构成细胞膜的重要成分 | 细胞膜 | 磷脂 | 磷脂双分子层是细胞膜的基本支架。
    棉花纤维的主要成分 | 棉花 | 纤维素 | 棉花纤维几乎全由纤维素组成。
  `,
  ask: belongsTo(
    '概念泛化',
    '是什么？',
    {
      淀粉: '淀粉储存在植物细胞里。',
      糖原: '糖原储存在动物细胞里。',
      纤维素: '纤维素是植物细胞壁的主要成分。',
      脂肪: '脂肪是良好的储能物质，也能保温和缓冲。',
      磷脂: '磷脂是构成膜的重要成分。',
    },
    [
      '比较几类糖和脂质的功能。',
      '把同是多糖的淀粉、糖原和纤维素弄混',
      '同样由葡萄糖连成，连接的方式不同，有的当粮食，有的当支架。',
    ],
  ),
})

// Seven rows split into three, two and two. A row added near the top can push later ones into
// another step, so its place should fit its difficulty.
listed({
  id: 'bio1012-dna-or-rna',
  topic: '核酸',
  rows: `
    含有脱氧核糖， | 脱氧核糖 | 只有 DNA | DNA 的五碳糖是脱氧核糖，RNA 的是核糖。
    含有碱基尿嘧啶（U）， | 尿嘧啶 | 只有 RNA | 尿嘧啶是 RNA 特有的碱基。
    含有磷酸， | 磷酸 | DNA 和 RNA 都符合 | 每个核苷酸都有一个磷酸。
    含有碱基胸腺嘧啶（T）， | 胸腺嘧啶 | 只有 DNA | 胸腺嘧啶是 DNA 特有的碱基。
    由核苷酸连接而成， | 核苷酸 | DNA 和 RNA 都符合 | 核酸都由核苷酸聚合而成。
    是人体细胞的遗传物质， | 遗传物质 | 只有 DNA | 有细胞结构的生物，遗传物质都是 DNA。
    含有碱基鸟嘌呤（G）， | 鸟嘌呤 | DNA 和 RNA 都符合 | A、G、C 是两种核酸共有的碱基。
  `,
  ask: belongsTo(
    '概念泛化',
    '这符合哪种核酸？',
    {
      '只有 DNA': 'DNA 含脱氧核糖和胸腺嘧啶。',
      '只有 RNA': 'RNA 含核糖和尿嘧啶。',
      'DNA 和 RNA 都符合': '两种核酸都由核苷酸组成，都有磷酸和 A、G、C 三种碱基。',
    },
    ['比较 DNA 与 RNA。', '只记不同，忘了两种核酸还有许多共同点', '五碳糖和一种碱基不同，就分出了两种核酸。'],
  ),
})

// Eight rows split into three, three and two. The cavities open to the outside first come up as an
// answer in the fifth row, so step 0 only contrasts the inner environment with the inside of
// cells.
listed({
  id: 'bio1012-inner-sea',
  topic: '内环境与稳态',
  rows: `
    血浆蛋白 | 血浆蛋白 | 内环境 | 血浆是内环境的一部分，血浆蛋白在血浆里。
    血红蛋白 | 血红蛋白 | 细胞内 | 血红蛋白在红细胞里面。
    组织液中的氧气 | 组织液 | 内环境 | 组织液是细胞直接生活的环境。
    呼吸酶 | 呼吸酶 | 细胞内 | 与细胞呼吸有关的酶在细胞里面。
    胃里的消化液 | 胃 | 与外界相通的管腔 | 消化道与外界相通，不属于内环境。
    血液中的胰岛素 | 血液中 | 内环境 | 激素随血浆运输。
    膀胱里的尿液 | 膀胱 | 与外界相通的管腔 | 膀胱通过尿道与外界相通。
    还包在囊泡里、没有分泌出去的抗体 | 没有分泌出去 | 细胞内 | 囊泡在细胞里，抗体分泌出去以后才进入内环境。
  `,
  ask: belongsTo(
    '概念泛化',
    '属于哪里的物质？',
    {
      内环境: '内环境由血浆、组织液和淋巴等细胞外液组成。',
      细胞内: '细胞内液不属于内环境。',
      与外界相通的管腔: '消化道、膀胱等与外界相通，里面的液体不属于内环境。',
    },
    [
      '判断一种物质是否属于内环境。',
      '以为身体里面的液体都是内环境',
      '内环境是细胞泡着的“小海”：细胞从这里取养料，也把废物交给它。',
    ],
  ),
})

listed({
  id: 'bio1012-two-nerves',
  topic: '反射与神经系统的分级调节',
  rows: `
    遇到危险时，心跳 | 心跳 | 交感神经 | 加快 | 交感神经使心跳加快，为身体准备能量。
    安静休息时，胃肠蠕动 | 胃肠蠕动 | 副交感神经 | 增强 | 安静时副交感神经占优势，促进消化。
    赛跑起跑前，支气管 | 支气管 | 交感神经 | 扩张 | 支气管扩张，吸进的空气就多。
    吃过饭休息时，心跳 | 心跳 | 副交感神经 | 减慢 | 副交感神经使心跳减慢。
    受到惊吓时，瞳孔 | 瞳孔 | 交感神经 | 扩张 | 瞳孔扩大，看到的范围和光线更多。
    考试非常紧张时，胃肠蠕动 | 胃肠蠕动 | 交感神经 | 减弱 | 交感神经抑制消化，所以紧张时吃不下饭。
  `,
  // listed compares the number of cells with ask.length, so the five parameters must match the
  // five cells. A default value or a rest parameter would lower that length and make the list
  // throw on loading.
  ask: (clue, organ, nerve, change, reason) => {
    // Has to contain each change that occurs in the rows. 收缩 has no entry of its own because no
    // row uses it; a row that did would put "undefined" into two options.
    const opposite: Record<string, string> = { 加快: '减慢', 减慢: '加快', 增强: '减弱', 减弱: '增强', 扩张: '收缩' }
    const other = nerve === '交感神经' ? '副交感神经' : '交感神经'
    const right = `${change}，${nerve}活动占优势`
    const wrong = `${opposite[change]}，${other}活动占优势`
    // Names the right nerve with the wrong effect, whereas the option before it turns both round.
    // That lets the slips tell a mix-up of the nerves from a mistake about the organ.
    const mixed = `${opposite[change]}，${nerve}活动占优势`
    // The answer and the slips must be the very strings in options, because asked finds their
    // letters by looking them up there. It also shuffles the options, so the right one may stand
    // first here.
    return {
      content: `${clue}怎样变化？哪种神经的活动占优势？`,
      options: [right, wrong, mixed],
      answer: right,
      keys: [[clue.split('，')[0], '身体这时是要应对紧急情况，还是在休息？']],
      analysis: `<p>${reason}选：<b>${right}</b></p>`,
      slips: [
        [wrong, '概念泛化', `把两种神经的作用弄反了。${reason}`],
        [mixed, '过程断链', `神经说对了，${organ}的变化说反了。${reason}`],
      ],
      layers: [
        '判断内脏的变化和起作用的神经。',
        '比较交感神经与副交感神经。',
        '- 自主神经系统\n- 易错：以为紧张时所有活动都加强',
        '兴奋紧张时交感神经占优势，安静时副交感神经占优势。',
        `1. 先看处境：${clue.split('，')[0]}。\n2. ${reason}\n3. 选 **${right}**。`,
        '一个像油门，一个像刹车，配合好了，身体才走得稳。',
      ],
    }
  },
})

// 酵母菌 and 乳酸菌 each answer two rows, and the second time falls in a higher step than the first.
listed({
  id: 'bio1012-ferments',
  topic: '传统发酵技术',
  rows: `
    酿葡萄酒 | 葡萄酒 | 酵母菌 | 酵母菌在无氧时把糖变成酒精。
    做酸奶 | 酸奶 | 乳酸菌 | 乳酸菌把糖变成乳酸，牛奶就变酸变稠。
    把果酒做成果醋 | 果醋 | 醋酸菌 | 醋酸菌在有氧时把酒精变成醋酸。
    做泡菜 | 泡菜 | 乳酸菌 | 泡菜坛加水密封，是为了给乳酸菌无氧的环境。
    做腐乳 | 腐乳 | 毛霉 | 毛霉等产生的酶把豆腐中的蛋白质分解成小分子。
    让面团发起来 | 面团 | 酵母菌 | 酵母菌呼吸产生二氧化碳，面团就变得松软。
  `,
  ask: belongsTo(
    '概念泛化',
    '主要靠哪种微生物？',
    {
      酵母菌: '酵母菌能产生酒精和二氧化碳。',
      乳酸菌: '乳酸菌在无氧时产生乳酸。',
      醋酸菌: '醋酸菌在有氧时产生醋酸。',
      毛霉: '毛霉能产生分解蛋白质的酶。',
    },
    [
      '把发酵食品和微生物对上。',
      '果酒和果醋用的微生物不同，对氧气的需要也不同',
      '古人看不见微生物，却早已学会了请它们帮忙。',
    ],
  ),
})

// A list has no proves, so nothing recalculates the share in the second cell. In the last row it
// is 1/2 for a son times 1/2 for an affected son, hence 25%, while the same parents give 50% when
// only sons are asked about.
listed({
  id: 'bio1012-colour-blindness',
  topic: '伴性遗传',
  rows: `
    母亲是红绿色盲患者，父亲色觉正常。他们的儿子 | 100% | 儿子的 X 染色体来自母亲，母亲的两条都带色盲基因。
    母亲色觉正常且不带色盲基因，父亲是红绿色盲患者。他们的儿子 | 0 | 儿子从父亲得到 Y 染色体，从母亲得到正常的 X 染色体。
    母亲色觉正常但带有色盲基因，父亲色觉正常。他们的儿子 | 50% | 母亲的两条 X 染色体中有一条带色盲基因。
    母亲色觉正常但带有色盲基因，父亲色觉正常。他们的女儿 | 0 | 女儿从父亲得到一条正常的 X 染色体，所以不会患病。
    母亲色觉正常但带有色盲基因，父亲是红绿色盲患者。他们的女儿 | 50% | 女儿从父亲得到色盲基因，从母亲得到的 X 染色体有一半可能带色盲基因。
    母亲色觉正常但带有色盲基因，父亲色觉正常。他们的孩子（不论男女） | 25% | 只有儿子可能患病：是儿子的可能性是 1/2，儿子患病的可能性也是 1/2。
  `,
  // The first cell needs a full stop between the parents and the child: the part after it becomes
  // the key and shows whether a son, a daughter or either is meant.
  ask: (family, right, reason) => {
    // The second cell of a row must be spelled as it is here, "0" and not "0%". Otherwise the
    // answer gets no letter and all four options count as slips.
    const shares = ['0', '25%', '50%', '100%']
    return {
      content: `${family}患红绿色盲的概率是多少？`,
      options: shares,
      answer: right,
      keys: [[family.split('。')[1], '红绿色盲基因在 X 染色体上，是隐性的。']],
      analysis: `<p>${reason}选：<b>${right}</b></p>`,
      slips: shares.filter((share) => share !== right).map((share) => [share, '遗传推断错误', reason]),
      layers: [
        '求后代患红绿色盲的概率。',
        '分析伴 X 隐性遗传的特点。',
        '- 伴 X 染色体隐性遗传\n- 易错：没有看清问的是儿子、女儿还是孩子',
        '儿子的 X 染色体只来自母亲；女儿从父母各得一条。',
        `1. 写出父母的 X 染色体。\n2. ${reason}\n3. 得 **${right}**。`,
        '男性只有一条 X 染色体，没有另一条来掩盖，所以患者中男性多。',
      ],
    }
  },
})
