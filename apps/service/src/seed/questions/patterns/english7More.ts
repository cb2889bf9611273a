/*
 * Defines junior-level English grammar questions as compact text tables, on sentence parts, on
 * when a noun takes no article, and on possession with "of". Importing the module runs three
 * top-level calls, and nothing is exported or kept from them, so their effect lies in what the
 * imported helpers do with the specs. The first call supplies its own function to turn a row into
 * a question; the other two pass only rows and shared teaching text.
 */
import { patternsFor } from '../pattern.ts'
import { sentencesFor } from '../sentences.ts'

/**
 * The subject is passed only here; the sentence helper below takes just the level.
 */
const { listed } = patternsFor('英语', 'junior')
const sentences = sentencesFor('junior')

/**
 * Each value continues a sentence that starts with its key, so it has no subject and no closing 。,
 * which the templates add. Keys are plain strings to the type checker: a row naming a part not
 * listed here would compile and print "undefined" to the pupil.
 */
const PARTS: Record<string, string> = {
  主语: '说的是谁或什么，谓语讲的就是它',
  谓语: '是句子的动词，讲主语做什么',
  宾语: '是动作所及的人或物',
  表语: '跟在 be 动词后面，说明主语是什么、怎么样',
  状语: '说明时间、地点或方式',
  定语: '修饰名词，说明是哪一个或什么样的',
}

// The six cells of a row line up with the six parameters of ask, so column order matters. The
// second 主语 row opens with a time phrase on purpose of contrast: In summer comes first, yet the
// answer is many people.
listed({
  id: 'en7-find-part',
  topic: '句子的主要成分',
  rows: `
    主语 | The old man feeds the birds every morning. | 老人每天早上喂鸟。 | The old man | the birds / every morning | 喂鸟的是老人，他在动词 feeds 前面。
    宾语 | My sister loves chocolate. | 我妹妹爱吃巧克力。 | chocolate | My sister / loves | 妹妹爱的是巧克力，它跟在动词 loves 后面。
    谓语 | Two boys play table tennis here. | 两个男孩在这里打乒乓球。 | play | Two boys / here | 男孩做的事是 play，它是句子的动词。
    表语 | The soup on the table is hot. | 桌上的汤很烫。 | hot | The soup / on the table | is 后面的 hot 说明汤怎么样。
    状语 | We clean our classroom after school. | 我们放学后打扫教室。 | after school | We / our classroom | after school 说明什么时候打扫。
    定语 | I like your new coat. | 我喜欢你的新大衣。 | new | I / like | new 说明是什么样的大衣。
    主语 | In summer many people swim in the lake. | 夏天很多人在湖里游泳。 | many people | In summer / in the lake | 游泳的是很多人；In summer 虽然在句首，说的却是时间。
    宾语 | Every day he writes a letter to his mother. | 他每天给妈妈写一封信。 | a letter | Every day / he | 写的是信，它跟在动词 writes 后面。
    状语 | The girl in red sings beautifully. | 穿红衣服的女孩唱得很美。 | beautifully | The girl / in red | beautifully 说明唱得怎么样；in red 说明是哪个女孩。
    定语 | The shop near my home sells flowers. | 我家附近的商店卖花。 | near my home | sells / flowers | near my home 说明是哪一家商店。
  `,
  // For the chocolate row, others is "My sister / loves", giving the options chocolate, My sister,
  // loves and one slip for each of the last two. The split needs a space on both sides of the
  // slash. The right answer goes first in options and is repeated in answer. why must end with 。
  // because more text follows it directly.
  ask: (part, sentence, meaning, right, others, why) => ({
    content: `${sentence}（${meaning}）下面哪一部分是句子的${part}？`,
    options: [right, ...others.split(' / ')],
    answer: right,
    keys: [[part, `${part}${PARTS[part]}。`]],
    analysis: `<p>${why}所以选 <b>${right}</b>。</p>`,
    slips: others
      .split(' / ')
      .map((given): [string, string, string] => [given, '规则误用', `${part}${PARTS[part]}，${given} 不是。`]),
    layers: [
      `要在“${sentence}”里找出${part}。`,
      '练习按作用找出句子的一部分。',
      '- 句子成分\n- 易错：以为句首的一定是主语',
      `${part}${PARTS[part]}。`,
      `1. 先找动词。\n2. ${why}\n3. 选 **${right}**。`,
      '把一部分拿走再读：少了主语、谓语，句子就站不住；少了定语、状语，它还站得住。',
    ],
  }),
})

// Wrong answers carry their own reason after a colon, with " / " between them. The second cell
// stays empty here, so answers are whole sentences.
sentences({
  id: 'en7-lunch-or-a-lunch',
  topic: '不用冠词的情形',
  cause: '固定搭配错误',
  notice: '想一想这个名词前面要不要冠词。',
  rows: `
    午饭 |  | 我们十二点吃午饭。 | We have lunch at twelve. | We have the lunch at twelve.: 三餐的名称前面不用 the。 / We have a lunch at twelve.: 三餐的名称前面不用 a。 | 三餐的名称前面一般不用冠词。
    足球 |  | 他喜欢踢足球。 | He likes playing football. | He likes playing the football.: 球类运动前面不用 the。 / He likes playing a football.: 球类运动前面不用 a。 | 说的是运动，football 前面不用冠词。
    一个足球 |  | 他有一个足球。 | He has a football. | He has football.: 说的是一个球，不是运动。 / He has an football.: football 不以元音开头。 | 说的是一个球，能数，前面用 a。
    坐火车 |  | 他们坐火车去北京。 | They go to Beijing by train. | They go to Beijing by the train.: by 说交通方式时不用冠词。 / They go to Beijing by a train.: by 说交通方式时不用冠词。 | by train 说的是方式，不是哪一列火车。
    历史 |  | 她对历史感兴趣。 | She is interested in history. | She is interested in a history.: 学科名称前面不用 a。 / She is interested in an history.: 学科名称前面不用 an。 | 学科名称前面不用冠词。
    丰盛的早饭 |  | 我吃了一顿丰盛的早饭。 | I had a big breakfast. | I had big breakfast.: breakfast 前面有形容词，要加 a。 / I had an big breakfast.: big 不以元音开头。 | 早饭前面有形容词，说的是“一顿”，用 a。
  `,
  practises: '练习分清要不要冠词。',
  points: '- 三餐、球类、学科、by 加交通工具\n- 易错：football 是运动还是一个球',
  rule: 'play football 踢足球，a football 一个足球；have lunch 吃午饭，a big lunch 一顿丰盛的午饭。',
  deeper: '看得见、拿得起的东西才需要 a；一项活动、一门学问拿不起来。',
})

// Rows mix two forms: with ____ in the second cell the answer is just the missing word, such as
// of; with that cell empty it is the whole phrase. A colon in the first cell adds a hint for that
// row.
sentences({
  id: 'en7-leg-of-the-table',
  topic: 'of 所有格与双重所有格',
  notice: '先找出谁是主人，谁是它的一部分。',
  rows: `
    书名 |  | 这本书的书名 | the name of the book | the book of the name: 顺序反了，这说的是书。 / the name the book: 中间少了 of。 | 书名属于书，先说 the name，再说 of the book。
    照片: 照片上是谁，用哪个小词连起来？ | This is a photo ____ my family. | 这是一张我家人的照片。 | of | to: 表示“……的”用 of。 / on: on 是“在……上”。 | 照片上是我的家人，用 of。
    门 | The door ____ the classroom is open. | 教室的门开着。 | of | for: for 是“为了”。 / and: and 是“和”，门和教室不是并列的。 | 门是教室的一部分，用 of。
    他的一个堂弟: “他的堂弟中的一个”：of 后面要用能单独站着的形式。 | Tom is a cousin of ____. | 汤姆是他的一个堂弟。 | his | him: 这种说法里 of 后面要用“他的”。 / he: he 只能作主语。 | a cousin of his 说的是“他的堂弟中的一个”。
    你们的一位老师: “你们的老师中的一位”：of 后面要用能单独站着的形式。 | Is Mr Li a teacher of ____? | 李先生是你们的一位老师吗？ | yours | your: your 后面要有名词。 / you're: you're 是 you are。 | a teacher of yours 说的是“你们的老师中的一位”。
    我妹妹的这个玩具: this 和“我妹妹的”不能挤在同一个名词前面。 |  | 我妹妹的这个玩具 | this toy of my sister's | this my sister's toy: this 和 my sister's 不能一起放在名词前面。 / my sister's this toy: this 不能放在 my sister's 后面。 | 名词前面已经有 this，“妹妹的”就放到 of 后面。
  `,
  practises: '练习说东西的一部分，和“谁的一个”。',
  points: '- of 所有格、双重所有格\n- 易错：顺序反了，或者说 this my toy',
  rule: "the door of the room；a cousin of his；this toy of my sister's。",
  deeper: '汉语先说主人，英语用 of 的时候先说东西，正好反过来。',
})
