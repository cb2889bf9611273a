import { amountOf, money } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'change',
  topic: '认识人民币',
  // The price in 角: whole 元 at first, and several things in the end.
  figures: (dice, step) => [
    step ? dice.whole(11, 99) : 10 * dice.whole(1, 9),
    step === 2 ? dice.whole(2, 4) : 1,
    dice.pick([10, 20]),
  ],
  fit: (price, count, paid) => price * count < paid * 10,
  few: 17,
  ask: (price, count, paid) => {
    const cost = price * count
    const change = paid * 10 - cost
    return {
      content: [
        `一本练习本 ${money(price)}。小军买了 ${count} 本，付了 ${paid} 元，应该找回多少钱？`,
        `面包每个 ${money(price)}。妈妈买了 ${count} 个，付给店员 ${paid} 元。店员应该找给她多少钱？`,
      ],
      answer: money(change),
      ways: [
        `${change / 10}元`,
        `${change}角`,
        `应该找回${money(change)}。`,
        `${paid}元-${money(cost)}=${money(change)}`,
      ],
      keys: [
        [`付了 ${paid} 元`, '付的比要的多，多出来的要找回。'],
        [`付给店员 ${paid} 元`, '付的比要的多，多出来的要找回。'],
      ],
      analysis: `<p>一共要付 ${money(cost)}，${paid} 元 − ${money(cost)} = <b>${money(change)}</b>。</p>`,
      slips: [
        [money(cost), '审题错误', '这是买东西要付的钱，题目问的是找回多少钱。'],
        [money(paid * 10 + cost), '审题错误', '找回的钱不会比付的还多，要用减法。'],
        cost % 10 > 0 && [money(change + 10), '计算错误', '拿出 1 元换成 10 角以后，元数要少 1。'],
        count > 1 && [money(paid * 10 - price), '审题错误', `只减了 1 份的钱，一共买了 ${count} 份。`],
      ],
      layers: [
        '知道价钱、数量和付的钱，求找回多少钱。',
        '练习买东西时算找钱。',
        '- 元和角的减法\n- 易错：把要付的钱当成找回的钱',
        '付的钱 − 要付的钱 = 找回的钱；1 元 = 10 角。',
        `1. 一共要付 ${money(cost)}。\n2. 付了 ${paid} 元。\n3. 找回 **${money(change)}**。`,
        `可以倒过来检查：${money(cost)}加上${money(change)}，正好是 ${paid} 元。`,
      ],
    }
  },
  proves: (answer, price, count, paid) => amountOf(answer, '角') + price * count === paid * 10,
})

drawn({
  id: 'take-away',
  topic: '整数加减法',
  figures: (dice, step) => {
    const whole = [dice.whole(11, 18), dice.whole(21, 99), dice.whole(201, 999)][step]
    return [whole, dice.whole(step ? 12 : 2, step ? whole - 5 : 9)]
  },
  // The ones don't suffice, so that a ten has to be broken up.
  fit: (whole, part) => whole % 10 < part % 10,
  few: 36,
  ask: (whole, part) => {
    const rest = whole - part
    return {
      content: [
        `计算：${whole} − ${part}`,
        `图书角有 ${whole} 本书，借出了 ${part} 本。还剩多少本？`,
        `小华收集了 ${whole} 张邮票，小丽收集了 ${part} 张。小华比小丽多多少张？`,
      ],
      answer: rest,
      ways: [`${whole}-${part}=${rest}`, `是${rest}。`],
      keys: [
        [`${whole} − ${part}`, '个位不够减，要从十位退 1。'],
        ['还剩', '从原来的里面去掉借出的，用减法。'],
        ['多多少', '比一比相差多少，用减法。'],
      ],
      analysis: `<p>个位 ${whole % 10} 减 ${part % 10} 不够减，从十位退 1：${whole} − ${part} = <b>${rest}</b>。</p>`,
      slips: [
        [rest + 10, '计算错误', '从十位退了 1，十位上就少了 1，别忘了减掉。'],
        [whole + part, '审题错误', '这里要用减法，不是把两个数合起来。'],
      ],
      layers: [
        '求两个数相差多少。',
        '练习退位减法。',
        '- 退位减法\n- 易错：忘了退掉的 1',
        '个位不够减，就从十位退 1，当作 10 个一。',
        `1. 个位不够减，退 1 当 10：${10 + (whole % 10)} − ${part % 10} = ${rest % 10}。\n2. 再减前面的数位。\n3. 得 **${rest}**。`,
        `用加法可以检查：${rest} + ${part} = ${whole}。`,
      ],
    }
  },
  proves: (answer, whole, part) => Number(answer) + part === whole,
})
