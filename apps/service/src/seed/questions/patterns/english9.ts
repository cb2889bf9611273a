/*
 * Declares the ninth-grade (初三) English grammar drills, first-term blocks first and second-term
 * blocks after them. Nothing is exported and the return value of each call is dropped, so the
 * blocks take effect only through what the two helpers do while this module loads. Each block
 * pairs a table of example sentences with teaching text: a question to ask before answering, a
 * rule, a common mistake and a deeper reason. The rows are plain text inside template strings, so
 * the type checker sees one string and cannot catch a missing column or a misplaced separator.
 */
import { kindsFor, sentencesFor } from '../sentences.ts'

/**
 * Must stay above the first block, since a const cannot be read before its own line has run. Every
 * sentences row below has six columns split by |: a label, optionally followed by a colon and a
 * hint; the English with one ____ blank; the Chinese; the answer; two wrong choices split by a
 * spaced slash, most with a reason after a colon; and the explanation. The label is copied exactly
 * from the English or the Chinese, so when you reword a sentence, keep that fragment or change the
 * label with it.
 */
const sentences = sentencesFor('junior')
/**
 * Uses the same 'junior' level as the line above; change both together or the last block will be
 * set up for a different level from the others. Only that last block sorts words into categories
 * instead of filling a blank, so it is the only user of this helper.
 */
const kinds = kindsFor('junior')

// 初三上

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

// Two skills share this block. The rows with where, what, how much and when test word order, and
// their first wrong choice keeps the question order: "does he live" against "he lives". The rows
// with said, told and asked test tense: will after told becomes would, and am after asked becomes
// was. The sun row is the deliberate exception, where told is past but goes stays present because
// the fact is still true. Its label carries a hint saying so, because the general rule alone would
// lead a pupil to the wrong form.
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

// Three look-alike patterns are mixed on purpose, so the words around the blank must settle which
// one applies. No be before used gives the past habit, as in "used to walk". With be, a person
// takes doing, as in "is used to getting", while a tool takes the plain verb, as in "is used to
// cut". The knife as subject is what rules out cutting, so replacing it with a person would make
// that wrong choice correct. After did the form drops its d, which is why the answer there is "use
// to".
sentences({
  id: 'en9-used-to',
  topic: 'used to',
  notice: '说的是过去常做，还是现在已经习惯？',
  rows: `
    过去常 | I used to ____ to school, but now I go by bike. | 我过去常走路上学，现在骑自行车。 | walk | walking: “过去常做”后面用原形。 / walked: used to 后面用原形。 | used to do 是“过去常做”。
    习惯 | He is used to ____ up early now. | 他现在习惯早起了。 | getting | get: be used to 是“习惯”，后面用 doing。 / got: be used to 后面用 doing。 | be used to doing 是“习惯做”。
    以前有 | There ____ be a small lake here. | 这里以前有一个小湖。 | used to | is used to: 这是“习惯”，湖不会习惯。 / uses to: used to 没有现在的形式。 | 过去有，现在没有了，用 used to。
    以前 | Did you ____ live in the country? | 你以前住在乡下吗？ | use to | used to be: 后面已经有 live。 / using to: did 后面用原形。 | did 已经说明是过去，used 变回 use。
    用来: 刀不会习惯，说的是它“被用来”做什么。 | This knife is used to ____ bread. | 这把刀是用来切面包的。 | cut | cutting: be used to doing 是“习惯做”，刀不会习惯。 / cuts: to 后面用原形。 | be used to do 是“被用来做”。
    以前怕 | My sister used to ____ afraid of dogs, but she isn't now. | 我妹妹以前怕狗，现在不怕了。 | be | being: “过去常”后面用原形。 / was: used to 后面用原形。 | afraid 前面要有 be，used to 后面用原形。
  `,
  practises: '练习说过去常有、现在没有了的事。',
  points: '- used to do、be used to doing、be used to do\n- 易错：三种说法混在一起',
  rule: 'used to do 过去常做；be used to doing 习惯做；be used to do 被用来做。',
  deeper: '前面有没有 be，意思就变了：没有 be，说的是从前；有 be，说的是现在的状态。',
})

// The wrong choices cover separate slips: the active verb (make), the wrong number (is made for
// cars) and the past tense in place of the participle (is spoke, is grew). That last slip can be
// offered only for verbs whose two forms differ; made, cleaned and loved are the same in both, so
// those rows use another error. Paper takes is because it cannot be counted, although "are made"
// is right for the cars one row earlier.
sentences({
  id: 'en9-is-made',
  topic: '一般现在时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是做事的，还是被做的？',
  rows: `
    制造 | These cars ____ in China. | 这些汽车是在中国制造的。 | are made | make: 汽车不会自己制造东西。 / is made: cars 是复数，用 are。 | 汽车是被制造的，用 are made。
    English | English ____ in many countries. | 很多国家说英语。 | is spoken | speaks: 英语不会自己说话。 / is spoke: 要用过去分词 spoken。 | 英语是被人说的，用 is spoken。
    Paper | Paper ____ from wood. | 纸是用木头做的。 | is made | makes: 纸是被做出来的。 / are made: 纸不能数，用 is。 | 纸是被做出来的，用 is made。
    打扫 | Our classroom ____ every day. | 我们的教室每天都有人打扫。 | is cleaned | cleans: 教室不会自己打扫。 / is cleaning: 教室是被打扫的。 | 教室是被打扫的，用 is cleaned。
    种 | Rice ____ in the south. | 南方种植水稻。 | is grown | is grew: 要用过去分词 grown。 / is growing up: grow up 是“长大成人”。 | 水稻是被种的，用 is grown。
    by | The film ____ by young people. | 这部电影受年轻人喜爱。 | is loved | loves: 电影是被喜爱的。 / is loving: 电影是被喜爱的。 | by 引出喜爱它的人，所以用 is loved。
  `,
  practises: '练习说某物通常怎样被制造或使用。',
  points: '- am、is、are 加过去分词\n- 易错：漏掉 be，或者用过去式代替过去分词',
  rule: '主语是被做的，用 be 加过去分词；be 跟着主语变。',
  deeper: '谁做的不重要，东西怎么样才重要时，就让东西当主语。',
})

// Time words such as 1990 and last night are what make the present passive wrong, so removing 1990
// from the bridge sentence would let "is built" pass as grammatical. Two rows step outside the
// pattern. The football row blanks the preposition, not the verb. The accident row reverses the
// lesson: its answer is the active happened and both wrong choices are passives, which stops
// pupils from choosing the passive every time without thinking.
sentences({
  id: 'en9-was-built',
  topic: '一般过去时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的，而且事情已经过去。',
  rows: `
    1990 | The bridge ____ in 1990. | 这座桥建于 1990 年。 | was built | built: 桥不会自己建东西。 / is built: 1990 年已经过去。 | 桥是在过去被建的，用 was built。
    发明 | The World Wide Web ____ by Tim Berners-Lee. | 万维网是蒂姆·伯纳斯-李发明的。 | was invented | invented: 万维网是被发明的。 / were invented: 万维网是单数，用 was。 | by 后面是发明的人，万维网是被发明的。
    写 | These letters ____ by my grandfather in 1960. | 这些信是我爷爷在 1960 年写的。 | were written | were wrote: 要用过去分词 written。 / was written: letters 是复数，用 were。 | 信是被写的，又有好几封，用 were written。
    被一个足球 | The window was broken ____ a football. | 窗户被一个足球打破了。 | by | from: 说被什么打破用 by。 / for: 说被什么打破用 by。 | by 引出做这件事的人或物。
    偷 | My bike ____ last night. | 我的自行车昨晚被偷了。 | was stolen | stole: 自行车不会偷东西。 / was stole: 要用过去分词 stolen。 | 自行车是被偷的，用 was stolen。
    发生: happen 后面不能跟宾语，所以没有被动语态。 | The accident ____ yesterday morning. | 事故发生在昨天早上。 | happened | was happened: happen 没有被动语态。 / is happened: happen 没有被动语态。 | happen 后面不能跟宾语，所以没有被动语态。
  `,
  practises: '练习说某物何时被发明、建成或损坏。',
  points: '- was、were 加过去分词\n- 易错：happen 也用被动',
  rule: 'was 或 were 加过去分词，用 by 引出做事的人；happen 没有被动语态。',
  deeper: '只有能“对别的东西做”的动作，才能反过来说“被”。',
})

// Where the blank starts decides what the answer must contain. When must, can or should is already
// printed, the answer is only be plus the participle, as in "be finished"; in the school and
// medicine rows the modal is inside the blank, giving "will be built" and "shouldn't be kept". In
// the stars row can has moved in front of the subject, yet the blank still holds "be seen". "Is
// finished" fails because a modal needs the plain be.
sentences({
  id: 'en9-must-be-done',
  topic: 'will 和情态动词后的被动语态',
  cause: '时态/语态错误',
  notice: '情态动词后面用原形；主语是被做的，就用 be 加过去分词。',
  rows: `
    必须 | The work must ____ today. | 这项工作今天必须完成。 | be finished | finish: 工作是被完成的。 / is finished: must 后面用原形 be。 | must 加 be 加过去分词。
    可以 | This book can ____ for two weeks. | 这本书可以借两个星期。 | be kept | keep: 书是被人留着的。 / be keep: be 后面用过去分词 kept。 | can 加 be 加过去分词。
    明年 | A new school ____ here next year. | 明年这里将建一所新学校。 | will be built | will build: 学校是被建的。 / is built: next year 是将来。 | will 加 be 加过去分词。
    不应该 | Medicine ____ near children. | 药不应该放在孩子身边。 | shouldn't be kept | shouldn't keep: 药是被人放的。 / shouldn't be keep: be 后面用过去分词 kept。 | shouldn't 加 be 加过去分词。
    应该 | The flowers should ____ every day. | 这些花应该每天浇水。 | be watered | water: 花是被浇水的。 / be watering: 花是被浇水的。 | should 加 be 加过去分词。
    能看见 | Can the stars ____ from here? | 从这里能看见星星吗？ | be seen | see: 星星是被看见的。 / be saw: be 后面用过去分词 seen。 | 问句里 can 提前，后面仍是 be 加过去分词。
  `,
  practises: '练习说某事将要、可以或必须被做。',
  points: '- will、can、must、should be done\n- 易错：漏掉 be，或者用 is',
  rule: '情态动词加 be 加过去分词，be 保持原形。',
  deeper: '情态动词说“能不能、该不该”，be done 说“被做”，各管一半。',
})

sentences({
  id: 'en9-must-be',
  topic: '情态动词表示推测',
  cause: '词义混淆',
  forms: {
    must: 'must 是“一定”，很有把握。',
    might: 'might 是“也许”，没有把握。',
    "can't": "can't 是“不可能”。",
    "mustn't": "mustn't 是“不准”，不用来推测。",
  },
  notice: '看看说话的人有多大的把握。',
  rows: `
    一定 | The light is on. Someone ____ be at home. | 灯亮着，一定有人在家。 | must | can't / mustn't | 灯亮着，很有把握，用 must。
    不可能 | It ____ be Tom. He is in Beijing now. | 这不可能是汤姆。他现在在北京。 | can't | must / mustn't | 汤姆在北京，不可能在这里，用 can't。
    也许 | I'm not sure. This ____ be Amy's pen. | 我拿不准。这也许是艾米的钢笔。 | might | must / can't | 说的人拿不准，用 might。
    名字 | This book ____ be Li Ming's. His name is on it. | 这本书一定是李明的，上面有他的名字。 | must | can't / might | 书上有名字，很有把握，用 must。
    不可能 | She ____ be hungry. She has just had a big lunch. | 她不可能饿。她刚吃了一顿丰盛的午饭。 | can't | must / mustn't | 刚吃过，不可能饿，用 can't。
    也许 | Take an umbrella. It ____ rain later. | 带把伞吧，晚些时候也许会下雨。 | might | can't / mustn't | 下不下还不一定，用 might。
  `,
  practises: '练习按把握的大小来推测。',
  points: "- must、might、can't\n- 易错：“一定不是”说成 mustn't be",
  rule: "must be 一定是，may 或 might be 也许是，can't be 不可能是。",
  deeper: '推测要有证据：亮着的灯、写着的名字。证据越足，用的词就越肯定。',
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

// 初三下

sentences({
  id: 'en9-both-and',
  topic: '成对使用的连词',
  cause: '固定搭配错误',
  notice: '前面已经有了半对，另一半是固定的。',
  rows: `
    Both | Both Tom ____ Ben like chess. | 汤姆和本都喜欢下棋。 | and | or: or 和 either 配对。 / nor: nor 和 neither 配对。 | both 和 and 配对。
    either | You can have either tea ____ coffee. | 你可以喝茶，也可以喝咖啡，选一样。 | or | and: and 和 both 配对。 / nor: nor 和 neither 配对。 | either 和 or 配对。
    neither | He can neither read ____ write. | 他既不会读也不会写。 | nor | or: or 和 either 配对。 / and: and 和 both 配对。 | neither 和 nor 配对。
    not only | She can not only sing ____ dance. | 她不但会唱歌，还会跳舞。 | but also | and also: 和 not only 配对的是 but also。 / or: or 和 either 配对。 | not only 和 but also 配对。
    既不 | The room is ____ too big nor too small. | 这个房间既不太大，也不太小。 | neither | either: either 和 or 配对。 / both: both 和 and 配对。 | 后面有 nor，前面用 neither。
    而且 | The film is ____ interesting but also useful. | 这部电影不但有趣，而且有用。 | not only | neither: neither 和 nor 配对。 / both: both 和 and 配对。 | 后面有 but also，前面用 not only。
  `,
  practises: '练习把连词配成对。',
  points: '- both … and、either … or、neither … nor、not only … but also\n- 易错：配错了另一半',
  rule: '两个都 both … and，任选一个 either … or，两个都不 neither … nor，不但而且 not only … but also。',
  deeper: 'neither 比 either 多一个 n，nor 比 or 也多一个 n：那个 n 就是“不”。',
})

// The order of the two subjects decides the answer, so swapping them changes it: "Either the cat
// or the dogs" takes have, but "Either the dogs or the cat" would take has. The Both row is the
// contrast case, where the two are added together and the verb stays plural; its hint warns that
// the nearest-subject rule does not apply. In the last row are is wrong for its meaning, not its
// number, because the dogs did the eating.
sentences({
  id: 'en9-nearest',
  topic: '就近一致',
  notice: '谓语跟着离它最近的那个主语。',
  rows: `
    he | Either you or he ____ right. | 不是你对，就是他对。 | is | are: 离谓语最近的是 he。 / be: 句子里不用原形。 | 离谓语最近的是 he，用 is。
    I | Neither Tom nor I ____ from London. | 汤姆和我都不是伦敦人。 | am | is: 离谓语最近的是 I。 / be: 句子里不用原形。 | 离谓语最近的是 I，用 am。
    parents | Neither Ben nor his parents ____ at home. | 本和他的父母都不在家。 | are | is: 离谓语最近的是 parents。 / am: am 只跟着 I。 | 离谓语最近的是 his parents，用 are。
    the teacher | Not only the students but also the teacher ____ the song. | 不但学生们，连老师也喜欢这首歌。 | likes | like: 离谓语最近的是 the teacher。 / liking: 句子里不能只有 ing 形式。 | 离谓语最近的是 the teacher，动词加 s。
    Both: both … and 说的是两个人，不看最近的那个。 | Both my father and my mother ____ teachers. | 我爸爸和妈妈都是老师。 | are | is: both … and 说的是两个人，不看最近的那个。 / be: 句子里不用原形。 | both … and 不用就近的办法，总是复数。
    dogs | Either the cat or the dogs ____ eaten the fish. | 不是猫就是狗把鱼吃了。 | have | has: 离谓语最近的是 the dogs。 / are: 鱼是被吃的，狗不是。 | 离谓语最近的是 the dogs，用 have。
  `,
  practises: '练习看最近的主语来选谓语。',
  points: '- either … or、neither … nor、not only … but also\n- 易错：把两个主语加起来算',
  rule: 'either … or、neither … nor、not only … but also 看最近的；both … and 用复数。',
  deeper: 'or 说的是其中一个，不能相加，说话的人就顺着最后听到的那个来。',
})

// Chosen so that the look of the word misleads. News ends in s but is singular, police has no s
// but is plural, and in "Each of the students" the plural noun beside the blank is not the
// subject. Two hours counts as one stretch of time and takes is. The other wrong choice often
// tests something besides number: "has looking" fails because looking needs be, whatever the
// subject.
sentences({
  id: 'en9-agree',
  topic: '谓语与主语在数上一致',
  notice: '先找出真正的主语，再看它算一个还是几个。',
  rows: `
    Everyone | Everyone ____ happy today. | 今天人人都很高兴。 | is | are: everyone 当作单数。 / be: 句子里不用原形。 | everyone 是“每一个人”，用单数。
    Swimming | Swimming ____ good for your health. | 游泳对健康有好处。 | is | are: 只说了一项活动。 / be: 句子里不用原形。 | 一项活动当作单数。
    The news | The news ____ very exciting. | 这个消息令人激动。 | is | are: news 虽然以 s 结尾，却不能数。 / have: 后面是形容词，要用 be。 | news 不能数，当作单数。
    The police | The police ____ looking for the boy. | 警察正在寻找那个男孩。 | are | is: the police 说的是警察们，当作复数。 / has: 后面是 looking，要用 be。 | the police 没有 s，却当作复数。
    Each of | Each of the students ____ a dictionary. | 每个学生都有一本词典。 | has | have: each 说的是“每一个”。 / are: 这里说的是“有”。 | 主语是 each，不是 students，用单数。
    Two hours | Two hours ____ enough for the work. | 做这项工作两个小时足够了。 | is | are: 两个小时在这里当作一整段时间。 / has: 后面是形容词，要用 be。 | 一段时间当作一个整体，用单数。
    My trousers | My trousers ____ too long. | 我的裤子太长了。 | are | is: trousers 总是复数。 / has: 后面是形容词，要用 be。 | 裤子有两条裤腿，trousers 总是用复数。
  `,
  practises: '练习让谓语和主语配上。',
  points: '- everyone、each、news、police、活动、时间\n- 易错：看到 s 就用复数',
  rule: 'everyone、each、不能数的名词、doing、一段时间都当作单数；police、trousers 当作复数。',
  deeper: '看的不是词尾有没有 s，而是心里想的是一个整体，还是好几个。',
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

// The base word stands in brackets after the blank, and the answer is built from it: happy becomes
// unhappy. A leading * marks a wrong choice that is not a proper word, such as *dishappy or
// *helpfull, so that pupils do not learn it as real. Real words with the wrong meaning or word
// class, such as helpless, careful and inventor, go unmarked. Keep that distinction when adding
// choices. Where two real words are possible, the sentence has to decide: "Check your answers"
// points to careless, not careful.
sentences({
  id: 'en9-unhappy',
  topic: '常见的前缀和后缀',
  cause: '词义混淆',
  notice: '想一想这里需要哪种意思、哪种词。',
  rows: `
    不高兴 | She looks ____ (happy) because she lost her cat. | 她看起来不高兴，因为猫丢了。 | unhappy | happy: 丢了猫，怎么会高兴？ / *dishappy: happy 前面加 un。 | un 是“不”，加在 happy 前面。
    老师 | Mr Wang is a good ____ (teach). | 王先生是一位好老师。 | teacher | teaching: teaching 是“教学”，不是人。 / *teachor: 词尾是 er。 | 加 er 表示做这件事的人。
    不同意 | I'm sorry, but I ____ (agree) with you. | 对不起，我不同意你的看法。 | disagree | agree: 前面说了对不起，意思是不同意。 / *unagree: agree 前面加 dis。 | dis 是“不”，加在 agree 前面。
    有帮助 | This dictionary is very ____ (help). | 这本词典很有帮助。 | helpful | helpless: helpless 是“没有办法的”。 / *helpfull: 词尾只有一个 l。 | ful 是“充满”，helpful 就是“有帮助的”。
    重写 | The teacher asked me to ____ (write) the story. | 老师让我把故事重写一遍。 | rewrite | write: 少了“重新”的意思。 / *unwrite: “重新”是 re。 | re 是“再一次”，加在 write 前面。
    粗心 | Don't be so ____ (care). Check your answers. | 别这么粗心。检查一下答案。 | careless | careful: careful 是“小心的”，意思相反。 / *carless: care 的 e 不能丢。 | less 是“没有”，careless 就是“不小心的”。
    发明 | The computer is a great ____ (invent). | 计算机是一项伟大的发明。 | invention | inventor: inventor 是“发明家”。 / invented: 这里要用名词。 | 加 ion 变成名词“发明”。
  `,
  practises: '练习用前缀和后缀变出新词。',
  points: '- un、dis、re；er、ful、less、ion\n- 易错：前缀用错，或者 ful 写成 full',
  rule: '前缀改变意思，后缀改变词性。',
  deeper: '认识一个 help，就认识了 helper、helpful、helpless：一个词带着一家人。',
})

// These rows have five columns, not six: the word, the English, the Chinese, the category and the
// explanation. There is no blank and there are no wrong choices, because the task is to name the
// word class of a word already in the sentence. The fourth column must repeat a key of the kinds
// map exactly, here 名词, 动词 or 形容词. Position settles each case: look after a is a noun, face after
// must is a verb, and empty is a verb because they do it to the bin, though pupils may know it
// first as an adjective.
kinds({
  id: 'en9-water-the',
  topic: '合成与转化',
  of: '词性',
  cause: '词义混淆',
  kinds: {
    名词: '是人或东西的名称。',
    动词: '说的是做什么，跟着主语和时态变化。',
    形容词: '修饰名词，说明是什么样的。',
  },
  notice: '同一个词可以有不同的用法，要看它在句子里做什么。',
  rows: `
    water | Please water the flowers. | 请给花浇水。 | 动词 | 后面有宾语 the flowers，water 在这里是“浇水”。
    homework | I do my homework after dinner. | 我晚饭后做作业。 | 名词 | homework 由 home 和 work 合成：在家里做的功课，就是“作业”。
    book | You should book the tickets early. | 你应该早点订票。 | 动词 | should 后面用动词原形，book 在这里是“预订”。
    good-looking | He is a good-looking boy. | 他是个好看的男孩。 | 形容词 | 它站在名词 boy 前面，由 good 和 looking 合成。
    hand | Could you hand me the salt? | 你能把盐递给我吗？ | 动词 | hand 后面有 me 和 the salt，在这里是“递”。
    look | Let me have a look. | 让我看一看。 | 名词 | look 前面有 a，在这里是“一看”。
    face | We must face the problem. | 我们必须面对这个问题。 | 动词 | must 后面用动词原形，face 在这里是“面对”。
    empty | They empty the bin every evening. | 他们每天晚上把垃圾桶倒空。 | 动词 | they 做的事就是 empty，在这里是“倒空”，不是“空的”。
  `,
  practises: '练习从位置认出词的用法和意思。',
  points: '- 合成词、名词用作动词\n- 易错：只记一个意思',
  rule: '前面有 to、must、should，后面有宾语，多半是动词；前面有 a、the、my，多半是名词。',
  deeper: '东西和用它做的事常常是同一个词：用水去 water，用手去 hand。',
})
