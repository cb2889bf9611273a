/*
 * Declares junior English drills on sentence structure and clauses, each handed to a helper as the
 * module loads, with nothing exported. Three helpers take a table of rows plus teaching text: one
 * sorts sentences or their parts into categories, one fills gaps, one corrects a bracketed word.
 * The fourth, listed, takes rows and a function that builds the question from the cells of a row,
 * so its wording lives here. That function reads the PARTS table, which is why the table is set up
 * before the call that passes it.
 */
import { patternsFor } from '../pattern.ts'
import { kindsFor, mendingFor, sentencesFor } from '../sentences.ts'

/**
 * This helper is bound to the subject as well as the stage, while the three below are given the
 * stage alone. It is taken out of the returned object and so is called without a receiver.
 */
const { listed } = patternsFor('英语', 'junior')
/**
 * Serves two drills that differ in what they sort: one asks about a part of a sentence, the other
 * about a sentence as a whole, so the first cell is filled in one and empty in the other.
 */
const kinds = kindsFor('junior')
/**
 * The hint after a label can point to the decisive fact without giving the answer. For likes it
 * asks which helper verb is needed, and the learner still has to reach doesn't he.
 */
const sentences = sentencesFor('junior')
/**
 * The brackets in a row mark the single word to be replaced; the text round them stays as it is
 * and has to fit the correction.
 */
const mending = mendingFor('junior')

// Several sentences are chosen so that position misleads. Yesterday opens its sentence but is 状语,
// a teacher follows the verb but is 表语, and on the desk is 定语 because it follows a noun, while in
// the park after a verb is 状语. Each explanation argues from the job the words do, so a new row
// should do the same.
kinds({
  id: 'en7-parts',
  topic: '句子的主要成分',
  of: '成分',
  kinds: {
    主语: '说的是谁或什么，谓语讲的就是它。',
    谓语: '是句子的动词，讲主语做什么。',
    宾语: '是动作所及的人或物，跟在及物动词后面。',
    表语: '跟在 be 等连系动词后面，说明主语是什么、怎么样。',
    定语: '修饰名词，说明是什么样的或哪一个。',
    状语: '说明动作的时间、地点或方式等。',
  },
  notice: '先找到动词，再看这个部分和动词、名词是什么关系。',
  rows: `
    My brother | My brother plays chess. | 我哥哥下棋。 | 主语 | 下棋的是 my brother，它在动词 plays 前面，是做事的人。
    football | We play football. | 我们踢足球。 | 宾语 | play 的对象是 football，它跟在动词后面。
    happy | She is happy. | 她很高兴。 | 表语 | happy 跟在 is 后面，说明 she 怎么样。
    sing | The girls sing every day. | 女孩们每天唱歌。 | 谓语 | sing 是句子的动词，讲女孩们做什么。
    new | I have a new bike. | 我有一辆新自行车。 | 定语 | new 在名词 bike 前面，说明是什么样的自行车。
    in the park | They run in the park. | 他们在公园里跑步。 | 状语 | in the park 说明在哪里跑。
    a teacher | My mother is a teacher. | 我妈妈是老师。 | 表语 | a teacher 跟在 is 后面，说明 my mother 是什么人。她没有对老师做什么，所以不是宾语。
    Yesterday | Yesterday we visited a farm. | 昨天我们参观了一个农场。 | 状语 | yesterday 虽然在句首，说的却是时间；参观的是 we。
    fast | He runs fast. | 他跑得快。 | 状语 | fast 说明跑得怎么样，修饰动词 runs。
    Reading | Reading makes me happy. | 阅读使我快乐。 | 主语 | 使我快乐的是 reading，它在动词 makes 前面，当名词用。
    on the desk | The book on the desk is mine. | 桌上的那本书是我的。 | 定语 | on the desk 紧跟在 the book 后面，说明是哪一本书。
    him | Everyone knows him. | 人人都认识他。 | 宾语 | him 跟在动词 knows 后面，是被认识的人。
  `,
  practises: '练习把句子拆开，看每个部分起什么作用。',
  points: '- 主语、谓语、宾语、表语、定语、状语\n- 易错：把 be 动词后面的部分当成宾语',
  rule: '主语和谓语是骨架；宾语和表语跟在动词后面；定语修饰名词，状语说明时间、地点、方式。',
  deeper: '同样的词放在不同的地方，作用就不同：in the park 跟着动词是状语，跟着名词就可能是定语。',
})

/**
 * The values have no subject and no final full stop because the code below joins them straight
 * onto the part's name and adds the punctuation itself: 主语 gives 主语说的是谁或什么，谓语讲的就是它。 The type
 * accepts any string as a key, so the compiler does not report a misspelt part, and the word
 * undefined would appear in the question's text.
 */
const PARTS: Record<string, string> = {
  主语: '说的是谁或什么，谓语讲的就是它',
  谓语: '是句子的动词，讲主语做什么',
  宾语: '是动作所及的人或物',
  表语: '跟在 be 动词后面，说明主语是什么、怎么样',
  状语: '说明时间、地点或方式',
  定语: '修饰名词，说明是哪一个或什么样的',
}

// The six cells of a row match the parameters of ask in order: part, sentence, meaning, right
// answer, wrong answers, reason. The first cell must be a key of PARTS. Wrong answers are other
// pieces of the same sentence, parted by a spaced slash. The row with In summer puts 状语 first, so
// taking the opening words as 主语 gives a wrong answer there.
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
  // Builds one question from one row. For the chocolate row, others splits into My sister and
  // loves, giving three options with chocolate first, and the answer is that same string, so the
  // two cannot drift apart. Each wrong option also yields a slip with a cause and a reason made
  // from PARTS; the declared tuple type keeps those three strings from widening to a plain array.
  // The reason cell is followed directly by 所以选, so it must end with its own full stop. The
  // analysis is HTML, whereas the layers use Markdown marks.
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

// The choice takes two steps: find the centre word, then check whether it can be counted. Clever
// girl gives What a, fine weather gives What because weather is uncountable, and interesting idea
// gives What an because of the vowel sound. For delicious the noun soup is present but is the
// subject, so the answer is still How.
sentences({
  id: 'en8-what-a',
  topic: '感叹句',
  notice: '去掉主语和谓语，剩下的中心是名词还是形容词、副词？',
  rows: `
    girl | ____ clever girl she is! | 她是个多么聪明的女孩啊！ | What a | How: 中心是名词 girl，用 what。 / What: girl 能数，又只有一个，少了 a。 | 去掉 she is，剩下 clever girl，中心是名词，用 what a。
    clever | ____ clever she is! | 她多么聪明啊！ | How | What: 后面没有名词，用 how。 / What a: 后面没有名词，用 how。 | 去掉 she is，只剩形容词 clever，用 how。
    weather | ____ fine weather it is! | 多好的天气啊！ | What | What a: weather 不能数，不用 a。 / How: 中心是名词 weather，用 what。 | 中心是名词 weather，它不能数，用 what。
    runs | ____ fast he runs! | 他跑得多快啊！ | How | What: 后面没有名词，用 how。 / What a: 后面没有名词，用 how。 | 去掉 he runs，只剩副词 fast，用 how。
    idea | ____ interesting idea! | 多么有意思的主意啊！ | What an | What a: interesting 以元音开头，用 an。 / How: 中心是名词 idea，用 what。 | 中心是名词 idea，interesting 以元音开头，用 what an。
    delicious | ____ delicious the soup is! | 这汤多么好喝啊！ | How | What: soup 是主语，不是中心。 / What a: soup 是主语，不是中心。 | 去掉主语 the soup 和 is，只剩 delicious，用 how。
    advice | ____ useful advice you gave me! | 你给我的建议多有用啊！ | What | What a: advice 不能数，不用 a。 / How: 中心是名词 advice，用 what。 | 中心是名词 advice，它不能数，用 what。
  `,
  practises: '练习选 what 或 how 来感叹。',
  points: '- 感叹句\n- 易错：看到形容词就用 how，没有看到后面的名词',
  rule: 'what 后面有名词：What a nice day it is! how 后面只有形容词或副词：How nice it is!',
  deeper: '先盖住句尾的主语和谓语，再看露出来的最后一个词：它就是让人惊叹的东西。',
})

// Descriptions that start with 的 are written to follow the name of the pattern, as in 主谓宾 plus
// 的动词后面有一个宾语. The first cell is empty because the whole sentence is being sorted, but its bar is
// still needed to keep the other cells in place. Look-alike pairs matter most: me and a book are
// two things, while him and Tom are one person, which separates 主谓双宾 from 主谓宾补.
kinds({
  id: 'en8-patterns',
  topic: '五种基本句型',
  of: '句型',
  kinds: {
    主谓: '只有主语和谓语，动词后面没有宾语，最多再加状语。',
    主谓宾: '的动词后面有一个宾语。',
    主系表: '的动词是 be、look、feel 这样的连系动词，后面说明主语怎么样。',
    主谓双宾: '的动词后面有“给谁”和“什么”两个宾语。',
    主谓宾补: '的宾语后面还有一个词，说明宾语怎么样或做什么。',
  },
  notice: '先找动词，再看它后面有什么。',
  rows: `
     | The baby is sleeping. | 宝宝正在睡觉。 | 主谓 | 动词是 is sleeping，后面什么也没有。
     | I like apples. | 我喜欢苹果。 | 主谓宾 | 动词是 like，后面有一个宾语 apples。
     | The soup tastes good. | 这汤尝起来不错。 | 主系表 | tastes 是连系动词，good 说明汤怎么样。
     | She gave me a book. | 她给了我一本书。 | 主谓双宾 | gave 后面有 me 和 a book：给谁，给什么。
     | We call him Tom. | 我们叫他汤姆。 | 主谓宾补 | him 是宾语，Tom 说明他叫什么；他就是汤姆。
     | They live in a small village. | 他们住在一个小村子里。 | 主谓 | in a small village 说的是地方，是状语，不是宾语。
     | The news made us happy. | 这个消息使我们高兴。 | 主谓宾补 | us 是宾语，happy 说明我们怎么样。
     | The leaves turn yellow in autumn. | 树叶在秋天变黄。 | 主系表 | turn 在这里是“变得”，yellow 说明树叶怎么样。
     | My uncle bought my sister a bike. | 我叔叔给我妹妹买了一辆自行车。 | 主谓双宾 | bought 后面有 my sister 和 a bike：给谁买，买什么。
  `,
  practises: '练习看出句子的骨架。',
  points: '- 五种基本句型\n- 易错：把状语当成宾语，分不清双宾和宾补',
  rule: '双宾的两个宾语是两样东西：me 不是 a book；宾补说的就是宾语：him 就是 Tom。',
  deeper: '再长的句子，拆到最后也是这五副骨架中的一副。',
})

// For and of are told apart by what the adjective describes. Difficult describes the work, so it
// takes for us; kind and careless judge the person, so they take of. The test in deeper works on
// the rows: You are kind keeps the sense, while You are difficult changes it.
sentences({
  id: 'en8-it-is',
  topic: 'it 作形式主语',
  notice: '真正要说的事在后面，it 只是先占住主语的位置。',
  rows: `
    It is | It is important ____ English well. | 学好英语很重要。 | to learn | learn: 少了 to。 / learned: 说的不是过去学过。 | It is 加形容词，后面用 to do。
    对我们来说 | It is difficult ____ us to finish the work today. | 对我们来说，今天完成这项工作很难。 | for | of: 难的是工作，不是我们。 / to: “对某人来说”用 for。 | difficult 说的是事情，用 for。
    你真好 | It is kind ____ you to help me. | 你帮助我，你真好。 | of | for: 好的是你这个人。 / to: 这里用 of。 | kind 说的是人的品质，用 of。
    真粗心 | It was careless ____ him to lose the key. | 他把钥匙弄丢了，真粗心。 | of | for: 粗心的是他这个人。 / with: 这里用 of。 | careless 说的是人的品质，用 of。
    游泳 | ____ is dangerous to swim in this river. | 在这条河里游泳很危险。 | It | That: 先占住主语位置的词是 it。 / This: 先占住主语位置的词是 it。 | 真正的主语是后面的 to swim，用 It 开头。
    花了 | It took me two hours ____ the book. | 我读这本书花了两个小时。 | to read | read: 少了 to。 / reads: 前面已经有了动词 took。 | It takes sb. time to do sth.
  `,
  practises: '练习用 It is … to do … 评价一件事。',
  points: '- It is 加形容词加 to do\n- 易错：for 和 of 不分',
  rule: '形容词说的是事情，用 for sb.；说的是人的品质，用 of sb.。',
  deeper: '试着说 You are kind. 说得通，就用 of；You are difficult. 意思变了，就用 for。',
})

// Two rows have or as the answer, one between adjectives and one between people, and three more
// have a complete reply in the gap. For the nurse row the meaning cell states 她是护士, without which
// She is a nurse could not be told from the other possible answer. Yes, she is fails there because
// it leaves the job unknown.
sentences({
  id: 'en7-or',
  topic: '选择疑问句',
  notice: '问句给了几个选项，要从里面挑一个说出来。',
  rows: `
    还是 | Is your bike red ____ blue? | 你的自行车是红色的还是蓝色的？ | or | and: and 是“和”，这里要从两样里选。 / but: but 是“但是”。 | 让人从两样里选，用 or。
    tea or coffee | — Would you like tea or coffee? — ____ | 您喝茶还是咖啡？请给我茶。 | Tea, please. | Yes, please.: 别人问的是哪一种，不能用 yes 回答。 / Yes, I do.: 别人问的是哪一种，不能用 yes 回答。 | 直接说出选的是哪一样。
    by bus or by bike | — Do you come by bus or by bike? — ____ | 你坐公共汽车来还是骑车来？骑车。 | By bike. | No, I don't.: 别人问的是哪一种，不能用 no 回答。 / Yes, by bus and bike.: 别人问的是哪一种，不能用 yes 回答。 | 直接说出选的是哪一样。
    哪一个 | ____ do you like better, summer or winter? | 夏天和冬天，你更喜欢哪一个？ | Which | Where: where 问地方。 / When: when 问时间。 | 后面给出了两个选项，问“哪一个”用 which。
    还是你哥哥 | Who is taller, you ____ your brother? | 谁更高，你还是你哥哥？ | or | and: 要从两个人里选一个，不用 and。 / with: with 是“和……在一起”。 | 从两个人里选一个，用 or。
    a doctor or a nurse | — Is she a doctor or a nurse? — ____ | 她是医生还是护士？她是护士。 | She is a nurse. | Yes, she is.: 别人问的是哪一种，这样还是不知道。 / No, she isn't.: 别人问的是哪一种，不能用 no 回答。 | 直接说出她是哪一种。
  `,
  practises: '练习问“是这个还是那个”，并且答得清楚。',
  points: '- 选择疑问句\n- 易错：用 Yes 或 No 来回答',
  rule: '用 or 给出选项，回答时直接说出选的那一个，不用 Yes 或 No。',
  deeper: '别人问你要茶还是咖啡，你只说“是”，他还是不知道该倒哪一样。',
})

sentences({
  id: 'en9-isnt-it',
  topic: '附加疑问句',
  notice: '前面肯定，后面就否定；前面否定，后面就肯定。用的动词要和前面一样。',
  rows: `
    is | It is a nice day, ____? | 今天天气很好，是不是？ | isn't it | is it: 前面肯定，后面要否定。 / doesn't it: 前面用的是 is。 | 前面是 is，后面用 isn't it。
    can't | You can't swim, ____? | 你不会游泳，对吗？ | can you | can't you: 前面否定，后面要肯定。 / do you: 前面用的是 can。 | 前面是 can't，后面用 can you。
    likes: 前面是动作 likes，说的是平时：后面要请谁来帮忙？ | Tom likes music, ____? | 汤姆喜欢音乐，是不是？ | doesn't he | isn't he: 前面是动作 likes，用 does。 / does he: 前面肯定，后面要否定。 | 前面是 likes，后面请 does 来帮忙。
    went: 前面是动作 went，说的是过去：后面要请谁来帮忙？ | They went home, ____? | 他们回家了，是不是？ | didn't they | don't they: went 是过去。 / weren't they: 前面是动作 went，用 did。 | 前面是 went，后面用 didn't they。
    never | He has never been to Beijing, ____? | 他从来没有去过北京，对吗？ | has he | hasn't he: never 已经是否定。 / is he: 前面用的是 has。 | never 已经有“不”的意思，后面用肯定 has he。
    There is | There is a bank near here, ____? | 附近有一家银行，对吗？ | isn't there | isn't it: there be 句子后面用 there。 / is there: 前面肯定，后面要否定。 | 前面是 there is，后面用 isn't there。
    很忙: 回答只看事实：忙还是不忙？ | — You aren't busy, are you? — ____. I have a lot to do. | 你不忙吧？不，我很忙，有很多事要做。 | Yes, I am | No, I'm not: 这是“不忙”，和后面的话不合。 / No, I am: no 后面不能跟肯定。 | 事实是忙，就用 yes，不管汉语里说“不”。
    Let's: Let's 里有“我们”，后面有固定的说法。 | Let's go for a walk, ____? | 我们去散步，好吗？ | shall we | will you: let's 里有“我们”，后面用 shall we。 / don't we: let's 后面用 shall we。 | Let's 后面固定用 shall we。
  `,
  practises: '练习在句尾加一个短短的问句。',
  points: '- 附加疑问句\n- 易错：never 后面又用否定，或者按汉语习惯回答',
  rule: '前肯后否，前否后肯；回答只看事实，是就用 yes，不是就用 no。',
  deeper: '汉语的“不”是在说“你说得不对”，英语的 no 只说事情本身。',
})

// Bare wrong answers take their reasons from forms, which says what each linking word means. Two
// rows give their own reason because the general one would not settle the matter: if also means
// 是否, so the row with to go must say that whether alone can stand before to do, and the row with
// asked explains that a question, not a statement, follows.
sentences({
  id: 'en9-that-if',
  topic: '宾语从句的引导词',
  cause: '词义混淆',
  forms: {
    that: 'that 只连接陈述的内容，自己没有意思。',
    if: 'if 是“是否”，后面的事还不确定。',
    what: 'what 是“什么”，在从句里要作一个成分。',
    where: 'where 是“在哪里”。',
    when: 'when 是“什么时候”。',
    why: 'why 是“为什么”。',
    how: 'how 是“怎样”。',
    who: 'who 是“谁”。',
  },
  notice: '后面是一件说定的事，还是一个问题？',
  rows: `
    我认为 | I think ____ he is right. | 我认为他是对的。 | that | if / what | 后面是说定的内容，用 that。
    是否 | I don't know ____ he will come. | 我不知道他是否会来。 | if | that / what | 来不来还不知道，用 if。
    在哪里 | Do you know ____ the library is? | 你知道图书馆在哪里吗？ | where | that / when | 问的是地方，用 where。
    什么 | Can you tell me ____ you want? | 你能告诉我你想要什么吗？ | what | that / where | want 后面少了“什么”，用 what。
    为什么 | Nobody knows ____ she left so early. | 没有人知道她为什么那么早离开。 | why | what / who | 问的是原因，用 why。
    问我 | He asked me ____ I liked music. | 他问我是否喜欢音乐。 | if | that: ask 后面跟的是问题，不是说定的内容。 / what | 他原来问的是 Do you like music?，用 if。
    还是: 后面是 to do，又有 or，if 和 whether 哪个能用？ | I'm not sure ____ to go by bus or by train. | 我拿不准该坐汽车还是坐火车去。 | whether | if: 后面是 to do，只能用 whether。 / that | 后面是 to go，又有 or，用 whether。
    谁 | I wonder ____ broke the window. | 我想知道是谁打破了窗户。 | who | that / where | broke 前面少了“谁”，用 who。
  `,
  practises: '练习把一句话放进另一句话里。',
  points: '- that、if、whether、疑问词\n- 易错：原来是问句，却用 that 来连接',
  rule: '原来是陈述句用 that；原来用 Yes 或 No 回答的用 if 或 whether；原来有疑问词的就留着它。',
  deeper: '把从句还原成一句独立的话，它原来用什么开头，引导词就看得出来。',
})

// The rows mix four kinds of mistake: tense after a past main verb, agreement as in live to lives,
// a wrong linking word, and the exception for lasting truths. In the light row learned is past,
// yet travel becomes travels and not travelled; its hint says that this fact does not follow the
// main verb. Without the hint the row would seem to contradict the first two.
mending({
  id: 'en79-mend-clauses',
  topic: '宾语从句的语序和时态',
  notice: '从句用陈述的语序，时态要和主句相合。',
  rows: `
    yesterday | She said yesterday that she [is] busy then. | 她昨天说她当时很忙。 | was | be: 从句里不用原形。 | 主句是 said，又有 then，用 was。
    last week | He told me last week that he [will] help me the next day. | 他上星期告诉我，他第二天会帮我。 | would | does: 第二天的事在那时还没有发生。 | 主句是 told，will 变成 would。
    where | I don't know where he [live]. | 我不知道他住在哪里。 | lives | living: 前面没有 be。 | 从句用陈述语序，he 后面的动词加 s。
    在哪里: 从句少的是什么：内容、东西，还是地点？ | Can you tell me [that] he lives? | 你能告诉我他住在哪里吗？ | where | what: 问的是地方，不是东西。 | 从句缺的是地点，用 where。
    faster than: 光比声音快是永远不变的道理，不跟着主句变。 | We learned that light [travel] faster than sound. | 我们学到光比声音传播得快。 | travels | travelling: 前面没有 be。 | light 不能数，动词加 s；永远不变的道理用一般现在时。
  `,
  points: '- 陈述语序、时态相合\n- 易错：从句的时态不跟着主句变',
  rule: '主句是过去时，从句也用过去的时态，客观真理除外。',
  deeper: '转述昨天的话，就要站在昨天说。',
})

// The gap covers subject and verb together where word order is tested, so that he lives and does
// he live can be offered as whole choices. Where tense is tested it shrinks to the verb. The sun
// row keeps goes after told, since a lasting truth does not shift, while am becomes was after
// asked.
sentences({
  id: 'en9-word-order',
  topic: '宾语从句的语序和时态',
  notice: '放进大句子以后，问句要变回陈述的语序；主句是过去，从句也要跟着变。',
  rows: `
    他住在哪里 | Do you know where ____? | 你知道他住在哪里吗？ | he lives | does he live: 从句里用陈述语序。 / he live: he 后面的动词要加 s。 | 从句里先说主语，再说动词。
    这是什么 | Can you tell me what ____? | 你能告诉我这是什么吗？ | this is | is this: 从句里用陈述语序。 / this: 少了动词 is。 | 从句里先说 this，再说 is。
    多少钱 | I want to know how much ____. | 我想知道这辆自行车多少钱。 | the bike is | is the bike: 从句里用陈述语序。 / does the bike: 从句里不用 does。 | 从句里先说 the bike，再说 is。
    said | He said last night that he ____ tired. | 他昨晚说他累了。 | was | is: said 是过去，从句也要变。 / be: 句子里不用原形。 | 主句是 said，从句用 was。
    told | She told me yesterday that she ____ call me that evening. | 她昨天告诉我，当天晚上会给我打电话。 | would | will: told 是过去，will 要变成 would。 / is: 后面是原形 call，不用 is。 | 主句是 told，will 变成 would。
    太阳: 地球绕着太阳转是客观真理，不跟着主句变。 | Our teacher told us that the earth ____ around the sun. | 老师告诉我们，地球绕着太阳转。 | goes | going: 从句里不能只有 ing 形式。 / go: the earth 是单数，动词要加 s。 | 客观真理不受主句的影响，仍然用一般现在时。
    asked | He asked me if I ____ from China. | 他问我是不是中国人。 | was | am: asked 是过去，从句也要变。 / is: I 后面不用 is。 | 主句是 asked，从句的 am 变成 was。
    什么时候 | I don't know when ____. | 我不知道火车什么时候开。 | the train leaves | does the train leave: 从句里用陈述语序。 / leaves the train: 先说主语，再说动词。 | 从句里先说 the train，再说 leaves。
  `,
  practises: '练习宾语从句里的语序和时态。',
  points: '- 陈述语序、时态呼应\n- 易错：从句里还保留问句的语序',
  rule: '从句用陈述语序；主句是过去时，从句用过去的某种时态，客观真理除外。',
  deeper: '提问的事已经由主句做了，从句只要把内容说出来。',
})

// The key as soon as needs quotes because it contains spaces, and it matches the wrong answer
// written the same way in the 直到 row. The last row changes the subject from linking word to tense:
// the gap wants comes, not will come, although tomorrow is named. Its choices are verbs, which
// forms does not cover, so they carry their own reasons.
sentences({
  id: 'en8-until',
  topic: '时间状语从句',
  cause: '词义混淆',
  forms: {
    before: 'before 是“在……之前”。',
    after: 'after 是“在……之后”。',
    until: 'until 是“直到”。',
    while: 'while 是“在……的同时”，后面是一段时间里做的事。',
    when: 'when 是“当……的时候”。',
    'as soon as': 'as soon as 是“一……就……”。',
  },
  notice: '两件事哪件在前，哪件在后？',
  rows: `
    之前 | Wash your hands ____ you eat. | 吃东西之前要洗手。 | before | after / until | 先洗手，后吃东西，用 before。
    之后 | We went home ____ the film was over. | 电影结束之后，我们回家了。 | after | before / while | 先看完电影，后回家，用 after。
    直到 | He didn't go to bed ____ he finished his homework. | 他直到做完作业才睡觉。 | until | while / as soon as | not … until … 是“直到……才……”。
    一到 | I'll call you ____ I arrive. | 我一到就给你打电话。 | as soon as | until / before | “一……就……”是 as soon as。
    的时候 | Please be quiet ____ the others are working. | 别人工作的时候，请安静。 | while | before / after | 别人工作的那段时间里都要安静，用 while。
    when: 谈将来的事，when 后面用什么时态？ | I'll tell him the news when he ____ tomorrow. | 他明天来的时候，我会把消息告诉他。 | comes | will come: when 引导的时间里，用一般现在时代替将来。 / came: 明天还没有到。 | 主句有 will，when 后面用一般现在时。
  `,
  practises: '练习说清楚事情的先后。',
  points: '- when、while、before、after、until、as soon as\n- 易错：when 后面用 will',
  rule: '谈将来的事，这些词后面用一般现在时，will 只留在主句里。',
  deeper: '这些词像时间轴上的小旗，告诉别人哪件事插在哪里。',
})

// The gap moves between the two halves on purpose. In the condition the answer is present, such as
// rains, and in the result it is will pass, so a learner has to see which half is being filled.
// Unless already holds a negative: isn't would deny the condition twice, which is why is stands in
// the last row.
sentences({
  id: 'en8-if',
  topic: '条件状语从句',
  cause: '时态/语态错误',
  notice: 'if 后面说的是条件；谈将来的事，条件里用一般现在时。',
  rows: `
    If | If it ____ tomorrow, we will stay at home. | 如果明天下雨，我们就待在家里。 | rains | will rain: if 后面用一般现在时代替将来。 / rain: it 后面的动词要加 s。 | 主句有 will，if 后面用一般现在时。
    If: 条件已经说了，空缺在主句里：结果在将来。 | If you study hard, you ____ the exam. | 如果你努力学习，就会通过考试。 | will pass | passed: 考试还在将来。 / passing: 前面没有 be。 | if 后面是条件，结果在将来，用 will。
    除非: 说的是“除非”，不是“如果”。 | You won't catch the bus ____ you hurry. | 除非你快一点，否则赶不上公共汽车。 | unless | if: 这样就成了“快一点就赶不上”。 / because: because 是“因为”。 | “除非”是 unless，等于 if … not。
    不来 | If he ____, we will start without him. | 如果他不来，我们就不等他开始。 | doesn't come | won't come: if 后面用一般现在时代替将来。 / don't come: he 后面用 doesn't。 | if 后面用一般现在时；he 的否定用 doesn't。
    请让他: 主句是在叫人做事。 | If you see Tom, ____ him to call me. | 如果你见到汤姆，请让他给我打电话。 | ask | asks: 叫人做事用动词原形。 / asking: 叫人做事用动词原形。 | 主句是叫人做事，用动词原形开头。
    unless | I will go swimming unless it ____ too cold. | 除非天太冷，不然我就去游泳。 | is | will be: unless 后面用一般现在时代替将来。 / isn't: unless 已经有“不”的意思。 | unless 和 if 一样，后面用一般现在时。
  `,
  practises: '练习说“如果……就……”。',
  points: '- if 和 unless\n- 易错：if 后面也用 will',
  rule: '主句用 will 或祈使句，if 和 unless 后面用一般现在时。',
  deeper: 'will 只要说一次：主句已经说明是将来，条件里就不用再说。',
})

// The cause is set to Chinese-style phrasing, since Chinese pairs 虽然 with 但是 and English keeps one
// of the two. Where the second half is tested, the gap includes its opening words so that but he
// went can be set against he went. The last row has an empty sentence cell and asks for a whole
// translation. Because of is needed where a noun phrase follows in place of a clause.
sentences({
  id: 'en8-because-although',
  topic: '原因和让步状语从句',
  cause: '中式表达',
  notice: '汉语常说“因为……所以……”“虽然……但是……”，英语只用其中一个。',
  rows: `
    因为 | I went to bed early ____ I was tired. | 我很早就睡了，因为我累了。 | because | although: although 是“虽然”。 / so: so 后面说的是结果，累却是原因。 | 后半句说原因，用 because。
    虽然 | ____ it was raining, they went out. | 虽然下着雨，他们还是出去了。 | Although | Because: 下雨不是出去的原因。 / But: but 不能放在前半句开头。 | 下雨了却还是出去，用 although。
    虽然他很累 | Although he was tired, ____ on working. | 虽然他很累，他还是继续工作。 | he went | but he went: 前面有了 although，就不用 but。 / so he went: so 是“所以”，意思不对。 | although 已经说了“虽然”，后半句直接说。
    Because | Because it snowed heavily, ____ closed. | 因为下大雪，学校关门了。 | the school was | so the school was: 前面有了 because，就不用 so。 / but the school was: but 是“但是”，意思不对。 | because 已经说了原因，后半句直接说结果。
    因为: 后面是一个句子，还是一个名词短语？ | We stayed at home ____ the bad weather. | 因为天气不好，我们待在家里。 | because of | because: 后面只是一个名词短语，不是句子。 / although: although 后面要跟句子。 | 后面是名词短语，用 because of。
    虽然 |  | 虽然他很小，但是懂得很多。 | Although he is young, he knows a lot. | Although he is young, but he knows a lot.: although 和 but 只能用一个。 / Because he is young, he knows a lot.: 年纪小不是懂得多的原因。 | although 和 but 不能同时用。
  `,
  practises: '练习说“因为”和“虽然”。',
  points: '- because、although\n- 易错：后半句又加 so 或 but',
  rule: '用了 because 就不用 so，用了 although 就不用 but。',
  deeper: '英语的两个句子之间只要一颗钉子；汉语喜欢两头各钉一颗。',
})

// What stands between the gap and that decides the answer. A lone adjective or adverb takes so; a
// noun takes such, with an added only when it is countable, giving such an interesting book but
// such fine weather. Many people is the exception: a noun is there, yet many governs the choice
// and calls for so, which the hint points out in advance.
sentences({
  id: 'en8-so-that',
  topic: '目的和结果状语从句',
  notice: '后面说的是目的，还是结果？中间是形容词还是名词？',
  rows: `
    tired | He was ____ tired that he fell asleep at once. | 他太累了，马上就睡着了。 | so | such: 后面没有名词，用 so。 / very: very 不能和 that 配成“这么……，结果……”。 | 中间只有形容词 tired，用 so … that。
    好让 | Speak louder ____ everyone can hear you. | 说大声一点，好让大家都听见。 | so that | such that: “以便”是 so that。 / because of: because of 后面不能跟句子。 | 后面说目的，用 so that。
    book | It was ____ interesting book that I read it twice. | 这本书真有意思，我读了两遍。 | such an | so an: 中间有名词 book，用 such。 / so: 中间有名词 book，用 such。 | 中间有名词 book，用 such an … that。
    weather | It was ____ fine weather that we had lunch outside. | 天气那么好，我们在外面吃了午饭。 | such | so: 中间有名词 weather，用 such。 / such a: weather 不能数，不用 a。 | 中间有名词 weather，它不能数，用 such。
    many: 名词前面有 many，这时看的是 many，不是名词。 | There were ____ many people that we couldn't get in. | 人太多，我们进不去。 | so | such: many 前面用 so。 / very: very 不能和 that 配成“这么……，结果……”。 | 名词前面有 many，用 so。
    fast | She ran ____ fast that nobody could catch her. | 她跑得那么快，谁也追不上。 | so | such: fast 是副词，用 so。 / too: too 后面用 to do。 | 中间是副词 fast，用 so … that。
  `,
  practises: '练习说目的和结果。',
  points: '- so that、so … that、such … that\n- 易错：so 和 such 不分',
  rule: 'so 后面是形容词或副词，such 后面有名词；many、much、few 前面用 so。',
  deeper: 'so that 连在一起多说目的；被形容词隔开，就说结果。',
})

sentences({
  id: 'en9-who-which',
  topic: 'who、which、that 引导的定语从句',
  notice: '从句修饰前面的哪个名词，它是人还是物？',
  rows: `
    girl | The girl ____ is singing is my sister. | 正在唱歌的女孩是我妹妹。 | who | which: which 指物，女孩是人。 / what: what 不能引导定语从句。 | 从句修饰 the girl，是人，用 who。
    book | This is the book ____ I bought yesterday. | 这是我昨天买的书。 | which | who: who 指人，书是物。 / what: what 不能引导定语从句。 | 从句修饰 the book，是物，用 which。
    man | Do you know the man ____ lives next door? | 你认识住在隔壁的那个人吗？ | who | which: which 指物，man 是人。 / he: he 不能连接两个句子。 | 从句修饰 the man，是人，用 who。
    music | I like music ____ I can dance to. | 我喜欢能跟着跳舞的音乐。 | that | who: who 指人，音乐是物。 / it: it 不能连接两个句子。 | 从句修饰 music，是物，用 that。
    films | I don't like films ____ too long. | 我不喜欢太长的电影。 | that are | that is: films 是复数，从句里用 are。 / are: 少了连接两个句子的 that。 | that 代替 films，所以后面用 are。
    doctor | Is she the doctor ____ helped your grandma? | 她就是帮助过你奶奶的那位医生吗？ | that | which: which 指物，医生是人。 / she: she 不能连接两个句子。 | 从句修饰 the doctor，是人，用 who 或 that；选项里有 that。
    弄丢 | I've found the key ____. | 我找到了弄丢的钥匙。 | that I lost | that I lost it: that 已经代替了钥匙，不用再说 it。 / who I lost: 钥匙是物，不用 who。 | that 在从句里就是 lost 的宾语。
  `,
  practises: '练习用一个从句说明是哪一个。',
  points: '- who 指人，which 指物，that 都可以\n- 易错：从句里又重复了 it、he',
  rule: '先找被修饰的名词，是人用 who 或 that，是物用 which 或 that。',
  deeper: '汉语的“我昨天买的”站在书的前面，英语太长的定语都排到后面。',
})
