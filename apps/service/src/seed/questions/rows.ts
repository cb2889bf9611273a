// What rows of `listed` often ask, whatever their matter.
import type { Asked } from './pattern.ts'

/** What is said about all questions of a kind alike; the steps are each question's own. */
export type RowLayers = [statement: string, intent: string, points: string, rule: string, insight: string]

/** What a row has to ask, or a wrong option behind "→" to say, before such a cause can be told of it, and what it is otherwise. */
const ASKED_FOR: Partial<Record<string, [asked: RegExp, otherwise: string]>> = {
  因果颠倒: [/(?<![称成])为什么|原因|为了|目的|作用|意义|影响|结果|好处|关系/, '史实张冠李戴'],
  时间混淆: [/哪.{0,2}(?:年|世纪|时期)|什么时候|开始于|先后/, '史实张冠李戴'],
  材料误读: [/[“《]|画|(?<!金)砖|出土|遗址|墓|俑|说明|证明/, '史实张冠李戴'],
  评价绝对化: [/→.*(?:只|完全|全部|所有|一切|永远|从此|再也)/, '史实张冠李戴'],
  实验设计缺陷: [/实验|探究|研究|测[量得出]|读数|量程|误差|器材/, '概念不清'],
  实验缺陷: [/实验|量筒|天平|试管|滴|过滤|收集|检验|加热|称|仪器|制取|除去|瓶/, '性质记忆错误'],
  实验变量不清: [/实验|探究|对照|变量|检测/, '概念泛化'],
  实验步骤遗漏: [/实验|检验|步骤|制作|显微镜|装片|灭菌|培养/, '概念泛化'],
}

/** A list asks this and that, so that its cause needn't fit every row. */
function causeOf(cause: string, stem: string, wrong: string): string {
  const [asked, otherwise] = ASKED_FOR[cause] ?? []
  return asked && otherwise && !asked.test(`${stem}→${wrong}`) ? otherwise : cause
}

/**
 * A whole choice in a row: the stem, a piece of it and what to think of there, the right option and its reason, then two wrong
 * ones, each with what is wrong about it. The layers are those of the whole list, without the steps.
 */
export const choiceRow =
  (cause: string, [statement, intent, points, rule, insight]: RowLayers) =>
  (
    stem: string,
    key: string,
    hint: string,
    right: string,
    reason: string,
    wrong: string,
    flaw: string,
    other: string,
    fault: string,
  ): Asked => ({
    content: stem,
    options: [right, wrong, other],
    answer: right,
    keys: [[key, hint]],
    analysis: `<p>${reason}选：<b>${right}</b></p>`,
    slips: [
      [wrong, causeOf(cause, stem, wrong), flaw],
      [other, causeOf(cause, stem, other), fault],
    ],
    layers: [statement, intent, points, rule, `1. ${hint}\n2. ${reason}\n3. 选：**${right}**`, insight],
  })

/**
 * A clue in each row, and the only one of a few `things` that it fits. What is said of each of them tells why it is the wrong
 * one elsewhere.
 */
export const belongsTo =
  (
    cause: string,
    question: string,
    things: Record<string, string>,
    [intent, trap, insight]: [intent: string, trap: string, insight: string],
  ) =>
  (clue: string, key: string, right: string, reason: string): Asked => ({
    content: clue + question,
    options: Object.keys(things),
    answer: right,
    keys: [[key, '这是关键的线索：它和哪一个对得上？']],
    analysis: `<p>${reason}选：<b>${right}</b></p>`,
    slips: Object.entries(things)
      .filter(([thing]) => thing !== right)
      .map(([thing, mark]) => [thing, causeOf(cause, clue + question, thing), mark]),
    layers: [
      '给出一条线索，判断它说的是哪一个。',
      intent,
      `- 分清${Object.keys(things)
        .map((thing) => `「${thing}」`)
        .join('')}\n- 易错：${trap}`,
      Object.values(things).join(''),
      `1. 找到线索：“${key}”。\n2. ${reason}\n3. 选：**${right}**`,
      insight,
    ],
  })

/** A sentence with a gap for one of three characters that look or sound alike. */
export const fittingCharacter = (
  sentence: string,
  key: string,
  right: string,
  reason: string,
  wrong: string,
  flaw: string,
  other: string,
  fault: string,
): Asked => ({
  content: `${sentence}括号里填哪个字？`,
  options: [right, wrong, other],
  answer: right,
  keys: [[key, '这里告诉我们说的是什么，再看哪个字的意思合适。']],
  analysis: `<p>${reason}</p>`,
  slips: [
    [wrong, '字词记忆错误', flaw],
    [other, '字词记忆错误', fault],
  ],
  layers: [
    '三个字很像，要选合适的一个。',
    '练习看偏旁，想意思。',
    '- 容易弄混的字\n- 易错：只看相同的部分',
    '偏旁常常告诉我们字的意思：三点水和水有关，提手旁和手有关。',
    `1. 读句子，想意思。\n2. ${reason}\n3. 填 **${right}**。`,
    '字像双胞胎，意思却不同，放进句子里一读就分得清。',
  ],
})

/** The next line of a poem, with the way in which it is often miswritten and a line that stands elsewhere in it. */
export const nextLine = (
  poet: string,
  title: string,
  line: string,
  next: string,
  miswritten: string,
  character: string,
  elsewhere: string,
  meaning: string,
): Asked => ({
  content: `${poet}的《${title}》里有一句“${line}”。请写出下一句。`,
  answer: next,
  ways: [`${next}。`, `${line}，${next}。`, `下一句是${next}`],
  keys: [[line, '从头背一背，背到这里，接着往下说。']],
  analysis: `<p>下一句是 <b>${next}</b>。${meaning}</p>`,
  slips: [
    [miswritten, '字词记忆错误', character],
    [elsewhere, '字词记忆错误', '这一句也在同一篇里，可是它不是下一句。'],
  ],
  layers: [
    `给出《${title}》里的一句，要写下一句。`,
    '练习背古诗、写古诗。',
    '- 古诗背诵\n- 易错：读音对了，字写错',
    character,
    `1. 从头背《${title}》。\n2. 想一想意思：${meaning}\n3. 写下：**${next}**。`,
    '边背边想画面，知道每个字的意思，就不容易写错。',
  ],
})

/** Three things that happened, told in the wrong order; `order` is the right one: "②①③". */
export const rightOrder = (
  [statement, intent, insight]: [statement: string, intent: string, insight: string],
  title: string,
  things: [first: string, second: string, third: string],
  order: string,
  reason: string,
): Asked => {
  const [first, second, third] = order
  const [late, swapped] = [`${second}${first}${third}`, `${first}${third}${second}`]
  return {
    content: `${title}：${things.map((thing, place) => `${'①②③'[place]} ${thing}。`).join('')}按先后应该怎样排？`,
    options: [order, late, swapped],
    answer: order,
    keys: [['按先后', '问自己：哪件事不发生，后面的事就不会发生？']],
    analysis: `<p>${reason}顺序是 <b>${order}</b>。</p>`,
    slips: [
      [late, '结构作用理解错误', `最先的一件没有放在最前面。${reason}`],
      [swapped, '结构作用理解错误', `后面两件的先后错了。${reason}`],
    ],
    layers: [
      statement,
      intent,
      '- 事情的先后\n- 易错：按写出来的号码排',
      '可以用“先……再……最后……”把三件事连起来读一读。',
      `1. 找出最先的一件。\n2. ${reason}\n3. 排成 **${order}**。`,
      insight,
    ],
  }
}

/** A text with a miswritten character; `other` is another wrong way to mend it. */
export const mendedCharacter = (
  text: string,
  mistaken: string,
  right: string,
  reason: string,
  other: string,
): Asked => ({
  content: `“${text}”里有一个错别字。请写出改正以后的字。`,
  answer: right,
  answers: [`改成${right}`, `${mistaken}改成${right}`, text.replace(mistaken, right)],
  ways: [`${right}。`, `改成“${right}”`, `应该是${right}`, `“${mistaken}”改成“${right}”`],
  keys: [['一个错别字', '一个词一个词地读，想想每个字放在这里是什么意思。']],
  analysis: `<p>“${mistaken}”写错了。${reason}应该写“<b>${right}</b>”。</p>`,
  slips: [
    [mistaken, '信息遗漏', '这是写错的字，题目要改正以后的字。'],
    [other, '字词记忆错误', `找对了地方，可是还没有改对。${reason}`],
  ],
  layers: [
    '有一个字写错了，要改正。',
    '练习找出并改正错别字。',
    '- 改正错别字\n- 易错：读着顺口，就没看字形',
    reason,
    `1. 一个词一个词地读。\n2. 错的是“${mistaken}”。\n3. ${reason}改成 **${right}**。`,
    '错别字常常和对的字读音一样，所以用耳朵听不出来，要用眼睛看、用心想意思。',
  ],
})

/** A word of a classical sentence; `meaning` tells the whole sentence in today's words. */
export const oldWord = (
  title: string,
  sentence: string,
  word: string,
  right: string,
  wrong: string,
  other: string,
  meaning: string,
): Asked => ({
  content: `《${title}》里有一句：${sentence.replace(/(?<![。”])$/, '。')}这句里的“${word}”是什么意思？`,
  options: [right, wrong, other],
  answer: right,
  keys: [[word, '把每个意思放回句子里，看看讲不讲得通。']],
  analysis: `<p>“${word}”在这里是“<b>${right}</b>”。${meaning}</p>`,
  slips: [
    [wrong, '文言翻译错误', `“${word}”在这里不是“${wrong}”。全句的意思是：${meaning}`],
    [other, '文言翻译错误', `“${word}”在这里不是“${other}”。全句的意思是：${meaning}`],
  ],
  layers: [
    '解释文言句子里的一个词。',
    '练习联系上下文理解古文。',
    '- 古今意思不同的词\n- 易错：按今天的意思解释',
    '古文里一个字常常就是一个词，先想全文讲了什么，再想字义。',
    `1. 想一想文章讲到了哪里。\n2. 全句的意思是：${meaning}\n3. “${word}”是 **${right}**。`,
    '古时候的意思，常常还留在成语里，见得多了就认识了。',
  ],
})

/** Where to pause in a classical sentence; both wrong ways tear apart what belongs together. */
export const oldPauses = (right: string, wrong: string, other: string, reason: string): Asked => ({
  content: `读“${right.replaceAll('／', '')}”，怎样停顿才对？`,
  options: [right, wrong, other],
  answer: right,
  keys: [['怎样停顿', '先弄懂意思，连在一起的词不要读断。']],
  analysis: `<p>${reason}读成 <b>${right}</b>。</p>`,
  slips: [
    [wrong, '文言翻译错误', `把连在一起的意思读断了。${reason}`],
    [other, '文言翻译错误', `把连在一起的意思读断了。${reason}`],
  ],
  layers: [
    '给一句古文选正确的停顿。',
    '练习按意思停顿。',
    '- 文言文的停顿\n- 易错：按字数平均分开',
    '人名、地名和意思连在一起的词，中间不停。',
    `1. 想意思：${reason}\n2. 在词和词之间停。\n3. 读成 **${right}**。`,
    '古书原来没有标点，停对了，说明你真的读懂了。',
  ],
})

/**
 * A sentence with a word in Pinyin, "老师（biǎo yáng）了小明。", and two ways in which pupils miswrite it. The reason is about the
 * first; where the other miswrites something else, it brings its own: "辛若: 下面是“右”；“苦”下面是“古”。".
 */
export const wordByPinyin = (
  sentence: string,
  right: string,
  miswritten: string,
  reason: string,
  other: string,
): Asked => ({
  content: `看拼音，写汉字：${sentence}`,
  answer: right,
  ways: [`${right}。`, `写${right}`, sentence.replace(/（.+）/, right)],
  keys: [[/（.+）/.exec(sentence)![0], '先拼出来，再看整句话，想一想说的是哪个意思。']],
  analysis: `<p>应该写“<b>${right}</b>”。${reason}</p>`,
  slips: [miswritten, other].map((way) => {
    const [given, why = reason] = way.split(': ')
    const wrong = Array.from(given).filter((character, at) => character !== right[at])
    return [given, '字词记忆错误', `“${wrong.join('')}”写错了。${why}`]
  }),
  layers: [
    '一句话里有一处写着拼音，要写出汉字。',
    '练习看拼音写汉字。',
    '- 写对常用字\n- 易错：写成读音相近或样子相像的字',
    reason,
    `1. 拼一拼，读整句话。\n2. ${reason}\n3. 写 **${right}**。`,
    '读音只告诉你念什么，整句话的意思才告诉你写哪个字。',
  ],
})

/**
 * Asks for a few words of one's own. `ways` are the words that say the point, parted by "/"; `said` is how a pupil may put it.
 * The two wrong answers are short, as they are given without thinking; the last argument names their causes.
 */
export const inOwnWords =
  (
    intent: string,
    points: string,
    rule: string,
    insight: string,
    [careless, aside]: [careless: string, aside: string] = ['情感把握错误', '概括偏差'],
  ) =>
  (
    stem: string,
    key: string,
    hint: string,
    answer: string,
    point: string,
    ways: string,
    said: string,
    wrong: string,
    flaw: string,
    other: string,
    fault: string,
  ): Asked => ({
    content: stem,
    answer,
    points: [[point, ways.replaceAll('/', '|')]],
    ways: [said],
    keys: [[key, hint]],
    analysis: `<p>${hint}可以这样回答：<b>${answer}</b></p>`,
    slips: [
      [wrong, careless, flaw],
      [other, aside, fault],
    ],
    layers: [
      '用自己的话回答。',
      intent,
      points,
      rule,
      `1. 找到“${key}”。\n2. ${hint}\n3. 用一句完整的话写下来，要点是：**${point}**。`,
      insight,
    ],
  })
