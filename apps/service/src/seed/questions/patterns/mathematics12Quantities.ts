import { shuffled } from '#domain/random.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm1-still-missing',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => [dice.whole([4, 6, 12][step], [7, 10, 19][step]), dice.whole(step + 1, [5, 8, 8][step])],
  // No ten is broken up.
  fit: (wanted, there) => wanted > there && wanted !== 2 * there && (wanted <= 10 || wanted % 10 > there),
  few: 12,
  ask: (wanted, there) => {
    const missing = wanted - there
    return {
      content: [
        `有 ${wanted} 个小朋友，只有 ${there} 把椅子。一人坐一把，还少几把椅子？`,
        `小红要写 ${wanted} 个字，已经写了 ${there} 个。还要写几个字？`,
        `妈妈要包 ${wanted} 个饺子，已经包了 ${there} 个。还要包几个？`,
      ],
      answer: missing,
      ways: [`${wanted}-${there}=${missing}`, `还要${missing}个`],
      keys: [
        ['还少几把', `${there} 个小朋友有椅子，别的没有。`],
        ['还要写几个', '去掉已经写好的。'],
        ['还要包几个', '去掉已经包好的。'],
      ],
      analysis: `<p>${wanted} − ${there} = <b>${missing}</b>。</p>`,
      slips: [
        [wanted + there, '审题错误', `${wanted} 是全部要的，不能再加上 ${there}。`],
        [there, '审题错误', '这是已经有的，题目问还差的。'],
      ],
      layers: [
        `要 ${wanted}，有 ${there}，还差几。`,
        '练习用减法想问题。',
        '- 还差几个\n- 易错：看到“还”字就用加法',
        '要的去掉有的，就是还差的。',
        `1. 要 ${wanted}。\n2. 有 ${there}。\n3. ${wanted} − ${there} = **${missing}**。`,
        `可以检查：${there} 加 ${missing} 正好是 ${wanted}。`,
      ],
    }
  },
  proves: (answer, wanted, there) => Number(answer) + there === wanted,
})

drawn({
  id: 'm1-whole-queue',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级下'],
  figures: (dice, step) => [dice.whole(1, [3, 5, 9][step]), dice.whole(2, [5, 5, 9][step])],
  fit: (before, behind) => before !== behind,
  few: 9,
  ask: (before, behind) => {
    const all = before + behind + 1
    return {
      content: [
        `小朋友排队。小明的前面有 ${before} 人，后面有 ${behind} 人。这一队一共有几人？`,
        `路边有一排树。大树的左边有 ${before} 棵小树，右边有 ${behind} 棵小树。大树和小树一共有几棵？`,
      ],
      answer: all,
      ways: [`${before}+${behind}+1=${all}`, `一共${all}`],
      keys: [
        ['这一队', '小明自己也在队里。'],
        ['大树和小树', '大树自己也要算。'],
      ],
      analysis: `<p>${before} + ${behind} + 1 = <b>${all}</b>。</p>`,
      slips: [
        [before + behind, '审题错误', '中间的那一个也要数。'],
        [all + 1, '计算错误', '中间的只有一个，不要数两次。'],
      ],
      layers: [
        '知道两边有几个，求一共有几个。',
        '练习边想边画。',
        '- 排队\n- 易错：忘了中间的那一个',
        '两边的和中间的，合起来才是全部。',
        `1. 画一个圆，当作中间的。\n2. 一边画 ${before} 个，一边画 ${behind} 个。\n3. 数一数，是 **${all}**。`,
        '画一画就能看到，中间的那个不在前面，也不在后面。',
      ],
    }
  },
  proves: (answer, before, behind) => Number(answer) === [...Array(before), '明', ...Array(behind)].length,
})

drawn({
  id: 'm1-give-until-even',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => [
    dice.whole(1, [4, 7, 7][step]),
    dice.whole(1, [2, 3, 4][step]),
    step ? dice.pick(['给', '多']) : '多',
  ],
  fit: (less, half, kind) => less + 2 * half <= 10 && (kind === '多' || half > 1),
  few: 6,
  ask: (less, half, kind) => {
    const more = less + 2 * half
    const isGift = kind === '给'
    const right = isGift ? half : 2 * half
    return {
      content: [
        isGift
          ? `哥哥有 ${more} 颗糖，弟弟有 ${less} 颗糖。哥哥给弟弟几颗，两个人就一样多？`
          : `哥哥有 ${more} 颗糖，弟弟有 ${less} 颗糖。哥哥比弟弟多几颗？`,
      ],
      answer: right,
      ways: [`${right}颗`, `是${right}`],
      keys: [[isGift ? '就一样多' : '多几颗', isGift ? '哥哥少了，弟弟就多了。' : '一颗对一颗地比。']],
      analysis: isGift
        ? `<p>哥哥多 ${2 * half} 颗。把多的分成一样的两份，给弟弟 <b>${half}</b> 颗。</p>`
        : `<p>${more} − ${less} = <b>${right}</b>。</p>`,
      slips: [
        [
          isGift ? 2 * half : more + less,
          isGift ? '推理不严谨' : '审题错误',
          isGift ? `给 ${2 * half} 颗，弟弟就比哥哥多了。` : '这是两个人一共有的。',
        ],
        [
          isGift ? half + 1 : more,
          isGift ? '计算错误' : '审题错误',
          isGift ? '给了再数一数，还不一样多。' : '这是哥哥的糖。',
        ],
      ],
      layers: [
        isGift ? '让两个人的糖一样多。' : '比一比多几颗。',
        '练习比多少。',
        '- 比多少\n- 易错：把多的全给出去',
        '一颗对一颗，对不上的就是多的。',
        isGift
          ? `1. 哥哥多 ${2 * half} 颗。\n2. 多的分成两份。\n3. 给 **${half}** 颗。`
          : `1. 哥哥 ${more} 颗，弟弟 ${less} 颗。\n2. ${more} − ${less}。\n3. 多 **${right}** 颗。`,
        '给出去一颗，自己少一颗，别人多一颗，两边就近了两颗。',
      ],
    }
  },
  proves: (answer, less, half, kind) => {
    const [more, moved] = [less + 2 * half, Number(answer)]
    return kind === '给' ? more - moved === less + moved : less + moved === more
  },
})

drawn({
  id: 'm12-more-than',
  topic: '用运算解决简单问题',
  since: ['一年级下', '二年级上', '二年级上'],
  figures: (dice, step) => [
    dice.whole([8, 21, 35][step], [15, 59, 95][step]),
    dice.whole([2, 4, 12][step], [6, 15, 29][step]),
    dice.pick(['多', '少']),
  ],
  few: 60,
  ask: (known, gap, word) => {
    const [wanted, other, sign] = word === '多' ? [known - gap, known + gap, '−'] : [known + gap, known - gap, '+']
    const opposite = word === '多' ? '少' : '多'
    return {
      content: [
        `小红有 ${known} 张贴纸，比小明${word} ${gap} 张。小明有多少张？`,
        `公园里有 ${known} 棵松树，松树比柳树${word} ${gap} 棵。柳树有多少棵？`,
        `姐姐跳绳跳了 ${known} 下，比弟弟${word}跳 ${gap} 下。弟弟跳了多少下？`,
      ],
      answer: wanted,
      ways: [`${known}${sign}${gap}=${wanted}`, `有${wanted}`],
      keys: [
        [`比小明${word}`, `是小红${word}，也就是小明${opposite}。`],
        [`松树比柳树${word}`, `是松树${word}，也就是柳树${opposite}。`],
        [`比弟弟${word}跳`, `是姐姐${word}，也就是弟弟${opposite}。`],
      ],
      analysis: `<p>要求的比 ${known} ${opposite} ${gap}：${known} ${sign} ${gap} = <b>${wanted}</b>。</p>`,
      slips: [
        [other, '审题错误', `看到“${word}”字先别急着算，想一想是谁${word}。`],
        [gap, '审题错误', `${gap} 是两个数相差多少，不是要求的数。`],
      ],
      layers: [
        `知道一个数，也知道它比另一个${word}几，求另一个数。`,
        '练习看清是谁多、谁少。',
        '- 比多少\n- 易错：见“多”就加，见“少”就减',
        '大的数 − 相差的数 = 小的数；小的数 + 相差的数 = 大的数。',
        `1. 先看谁多谁少。\n2. 要求的那个${opposite} ${gap}。\n3. ${known} ${sign} ${gap} = **${wanted}**。`,
        '把两样东西一个对一个地排好，多出来的那一段就看得清清楚楚。',
      ],
    }
  },
  proves: (answer, known, gap, word) => known - Number(answer) === (word === '多' ? gap : -gap),
})

drawn({
  id: 'm12-enough-boats',
  topic: '用运算解决简单问题',
  since: ['二年级下', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const each = dice.whole([3, 4, 6][step], [5, 8, 9][step])
    return [each, dice.whole([2, 4, 6][step], [5, 8, 9][step]), dice.whole(1, each - 1)]
  },
  few: 20,
  ask: (each, full, rest) => {
    const total = each * full + rest
    return {
      content: [
        `${total} 个小朋友去划船，每条船最多坐 ${each} 人。至少要租几条船？`,
        `有 ${total} 个鸡蛋，每个盒子最多放 ${each} 个。要全部放进盒子，至少要几个盒子？`,
        `${total} 箱苹果要运走，小车一次最多运 ${each} 箱。至少要运几次？`,
      ],
      answer: full + 1,
      ways: [`${full}+1=${full + 1}`, `至少要${full + 1}`],
      keys: [
        [`每条船最多坐 ${each} 人`, '每个小朋友都要坐上船。'],
        ['要全部放进盒子', '剩下的鸡蛋也要有盒子放。'],
        [`一次最多运 ${each} 箱`, '剩下的几箱也要运走。'],
      ],
      analysis: `<p>${total} ÷ ${each} = ${full}……${rest}，剩下的 ${rest} 也要再算一份：${full} + 1 = <b>${full + 1}</b>。</p>`,
      slips: [
        [full, '审题错误', `${each} × ${full} = ${each * full}，还剩下 ${rest}，也要再算一份。`],
        rest !== full && [rest, '审题错误', `${rest} 是装满以后剩下的，不是要求的份数。`],
        rest > 1 && [full + rest, '概念混淆', `剩下的 ${rest} 合在一起只要再多 1 份。`],
      ],
      layers: [
        `每份最多 ${each}，问 ${total} 至少要分成几份。`,
        '练习想一想余数该怎么办。',
        '- 有余数的问题\n- 易错：忘了剩下的',
        '一个也不能落下时，有余数就要多算 1 份。',
        `1. ${total} ÷ ${each} = ${full}……${rest}。\n2. 剩下的 ${rest} 也要安排。\n3. ${full} + 1 = **${full + 1}**。`,
        '算式只告诉我们几份装满了；剩下的怎么办，要看题目里的事情。',
      ],
    }
  },
  proves: (answer, each, full, rest) => {
    const total = each * full + rest
    return Number(answer) * each >= total && (Number(answer) - 1) * each < total
  },
})

drawn({
  id: 'm12-before-it-was-taken',
  topic: '用运算解决简单问题',
  since: ['一年级下', '二年级上', '二年级下'],
  figures: (dice, step) => [
    dice.whole([3, 12, 35][step], [9, 45, 160][step]),
    dice.whole([3, 12, 35][step], [9, 45, 160][step]),
    step === 2 ? dice.whole(5, 30) : 0,
  ],
  fit: (gone, left, second) => gone !== left && second !== gone,
  few: 40,
  ask: (gone, left, second) => {
    const sum = gone + left + second
    const then = (text: string) => (second ? text : '')
    return {
      content: [
        `小红有一些彩纸，用去了 ${gone} 张${then(`，又送给同学 ${second} 张`)}，还剩 ${left} 张。她原来有多少张彩纸？`,
        `商店里有一批小汽车玩具，上午卖出 ${gone} 辆${then(`，下午卖出 ${second} 辆`)}，还剩 ${left} 辆。原来有多少辆？`,
      ],
      answer: sum,
      ways: [`${gone}+${second ? `${second}+` : ''}${left}=${sum}`, `原来有${sum}`],
      keys: [['原来有多少', '把拿走的和剩下的合起来，就是原来的。']],
      analysis: `<p>${gone}${then(` + ${second}`)} + ${left} = <b>${sum}</b>。</p>`,
      slips: [
        [Math.abs(gone - left), '审题错误', '看到“还剩”不一定用减法。这里要把它们合起来。'],
        second > 0 && [gone + left, '步骤跳跃', `还少了 ${second}，一共少了两次。`],
        !second && [left, '审题错误', '这是剩下的，题目问原来的。'],
      ],
      layers: [
        '知道拿走的和剩下的，求原来有多少。',
        '练习看清要求的是什么。',
        '- 求原来的数\n- 易错：看到“剩”就用减法',
        '拿走的 + 剩下的 = 原来的。',
        `1. 拿走：${gone}${then(` 和 ${second}`)}。\n2. 剩下：${left}。\n3. 合起来是 **${sum}**。`,
        '把拿走的放回去，就又和原来一样多了。',
      ],
    }
  },
  proves: (answer, gone, left, second) => Number(answer) - gone - second === left,
})

drawn({
  id: 'm12-next-number',
  topic: '找规律',
  since: ['一年级下', '一年级下', '二年级下'],
  figures: (dice, step) => [
    dice.whole([1, 10, 40][step], [20, 60, 200][step]),
    dice.whole(2, [5, 9, 12][step]),
    step && dice.chance(0.5) ? -1 : 1,
    step === 2 ? dice.whole(2, 3) : 4,
  ],
  fit: (start, gap, way) => start + 5 * gap * way > 0,
  few: 80,
  ask: (start, gap, way, at) => {
    const row = Array.from({ length: 5 }, (_, place) => start + place * gap * way)
    const shown = row.map((number, place) => (place === at ? '□' : number)).join('，')
    const [before, wanted] = [row[at - 1], row[at]]
    const word = way > 0 ? '多' : '少'
    return {
      content: [`按规律填数：${shown}。□ 里应该填几？`, `门牌上的数是按规律排的：${shown}。□ 里是几？`],
      answer: wanted,
      ways: [`填${wanted}`, `${before}${way > 0 ? '+' : '-'}${gap}=${wanted}`],
      keys: [[shown, `每次都${word} ${gap}。`]],
      analysis: `<p>后一个数总比前一个${word} ${gap}：${before} ${way > 0 ? '+' : '−'} ${gap} = <b>${wanted}</b>。</p>`,
      slips: [
        [before + way, '审题错误', `这里不是每次${word} 1，要看前后两个数相差几。`],
        [before - gap * way, '审题错误', `数是越来越${way > 0 ? '大' : '小'}的，方向弄反了。`],
        [wanted + gap * way, '计算错误', '多走了一步。'],
      ],
      layers: [
        '一列数按规律排着，填出空着的那个。',
        '练习找数的规律。',
        '- 数的规律\n- 易错：只看了两个数就下结论',
        '先算相邻两个数相差几，再看是不是每次都一样。',
        `1. 每次${word} ${gap}。\n2. □ 前面是 ${before}。\n3. 填 **${wanted}**。`,
        '填好以后从头念一遍，每一步都一样，才是真的找对了规律。',
      ],
    }
  },
  proves: (answer, start, gap, way, at) => (Number(answer) - start) / gap === at * way,
})

drawn({
  id: 'm12-coloured-flags',
  topic: '找规律',
  figures: (dice, step) => {
    const [one, two, three, four] = shuffled(['红', '黄', '蓝', '绿'], () => dice.between(0, 1))
    return [
      step === 2 ? `${one}${two}${two}${three}` : `${one}${two}${three}`,
      dice.whole([7, 10, 17][step], [12, 20, 30][step]),
      four,
    ]
  },
  ask: (group, place, spare) => {
    const long = group.length
    const at = (place - 1) % long
    const rounds = Math.floor((place - 1) / long)
    const order = Array.from(group).join('、')
    return {
      content: [
        `彩旗按“${order}”的顺序，一组一组地挂下去。第 ${place} 面是什么颜色？`,
        `小丽穿珠子，按“${order}”的顺序一遍一遍地穿。第 ${place} 颗是什么颜色？`,
      ],
      options: [...new Set([...group, spare])].map((colour) => `${colour}色`),
      answer: `${group[at]}色`,
      keys: [[order, `每 ${long} 个是一组，后面都一样。`]],
      analysis: `<p>每组 ${long} 个，${rounds} 组是 ${rounds * long} 个。第 ${place} 个是下一组的第 ${at + 1} 个，是<b>${group[at]}色</b>。</p>`,
      slips: [
        group[at] !== group[(at + 1) % long] && [`${group[(at + 1) % long]}色`, '计算错误', '多数了一个。'],
        group[at] !== group[(at + long - 1) % long] && [
          `${group[(at + long - 1) % long]}色`,
          '计算错误',
          '少数了一个。',
        ],
        [`${spare}色`, '审题错误', `这一组里没有${spare}色。`],
      ],
      layers: [
        `颜色按组重复，问第 ${place} 个的颜色。`,
        '练习找重复的规律。',
        '- 重复的一组\n- 易错：多数或者少数一个',
        '先圈出重复的一组，再看它是一组里的第几个。',
        `1. 一组有 ${long} 个。\n2. ${rounds} 组一共 ${rounds * long} 个。\n3. 再往后数 ${place - rounds * long} 个，是 **${group[at]}色**。`,
        '每一组都一模一样，所以不用全部画出来，只要知道它在一组里的位置。',
      ],
    }
  },
  proves: (answer, group, place) => answer === `${group.repeat(20)[place - 1]}色`,
})

drawn({
  id: 'm2-two-rows-in-one',
  topic: '找规律',
  figures: (dice, step) => [
    dice.whole(1, [6, 15, 40][step]),
    dice.whole(1, [2, 5, 10][step]),
    dice.whole(1, [9, 9, 20][step]),
    step ? dice.pick(['间', '加']) : '间',
  ],
  fit: (start, by, still, kind) =>
    kind === '加' || (still !== start && still !== start + 3 * by && still !== start + 2 * by),
  few: 50,
  ask: (start, by, still, kind) => {
    // Every other number stays, or what is added grows by one.
    const isGrowing = kind === '加'
    const row = isGrowing
      ? [0, 1, 3, 6, 10].map((more, at) => start + more + at * (by - 1))
      : [0, 1, 2].flatMap((at) => [start + at * by, still])
    const right = isGrowing ? row.at(-1)! + by + 4 : start + 3 * by
    const last = row.at(-1)!
    return {
      content: [`找规律，填一填：${row.join('，')}，□。□ 里填几？`],
      answer: right,
      ways: [`填${right}`, `是${right}`],
      keys: [[row.join('，'), isGrowing ? '看每次加几，加的数也在变。' : '隔一个看一个，有两个规律。']],
      analysis: isGrowing
        ? `<p>依次加 ${[0, 1, 2, 3].map((more) => by + more).join('、')}，下一次加 ${by + 4}，是 <b>${right}</b>。</p>`
        : `<p>第 1、3、5 个数是 ${start}、${start + by}、${start + 2 * by}，每次多 ${by}，接着是 <b>${right}</b>。</p>`,
      slips: [
        [
          isGrowing ? last + by + 3 : still,
          '审题错误',
          isGrowing ? `上一次加了 ${by + 3}，这一次要多加 1。` : `${still} 刚写过，这里轮到另一个规律。`,
        ],
        [last + by, '推理不严谨', isGrowing ? '每次加的数不一样。' : '要隔一个看一个。'],
      ],
      layers: [
        '找出规律，填下一个数。',
        '练习观察一列数。',
        '- 找规律\n- 易错：只看最后两个数',
        isGrowing ? '加的数每次多 1。' : '一列数里可以藏着两个规律，轮着出现。',
        `1. 从头看起。\n2. ${isGrowing ? '写出每次加几' : '隔一个圈一个'}。\n3. 填 **${right}**。`,
        '找到的规律要从头到尾都对，才是真的规律。',
      ],
    }
  },
  proves: (answer, start, by, _, kind) => {
    if (kind !== '加') return Number(answer) === start + by + by + by
    let number = start
    for (let more = by; more < by + 5; more++) number += more
    return Number(answer) === number
  },
})
