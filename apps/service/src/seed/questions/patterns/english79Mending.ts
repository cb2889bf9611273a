/*
 * Declares error-correction drills for junior English and passes each one to a helper while the
 * module loads; nothing is exported. A row holds six cells: label with an optional hint, sentence,
 * Chinese meaning, correction, a further wrong form with its reason, and explanation. Square
 * brackets in the sentence mark the faulty word, and the correction replaces just that word, so
 * the rest must read properly once it is swapped in. For example, She [have] to get up early
 * becomes right with has, because to already stands outside the brackets.
 */
import { mendingFor } from '../sentences.ts'

/**
 * The correction cell may hold several answers parted by a spaced slash where more than one mends
 * the sentence: 不必 gives needn't, don't have to and don't need to. The Chinese meaning matters for
 * such rows, since You mustn't bring lunch is good English by itself and is wrong only against 不必.
 */
const mending = mendingFor('junior')

// 初一下

mending({
  id: 'en79-mend-must',
  topic: 'must、have to 与 need',
  notice: '先看意思是“必须”“不准”还是“不必”，再看动词的形式。',
  rows: `
    must | You must [finishes] your homework first. | 你必须先做完作业。 | finish | finishing: must 后面用动词原形。 | must 后面用动词原形。
    She | She [have] to get up early on Mondays. | 她星期一不得不早起。 | has | having: 前面没有 be，“不得不”也不用进行时。 | she 后面用 has to。
    不必 | You [mustn't] bring lunch. We can eat at school. | 你不必带午饭，我们可以在学校吃。 | needn't / don't have to / don't need to | must: 这样就成了“必须带午饭”。 | “不必”是 needn't，也可以说 don't have to；mustn't 是“不准”。
    yesterday | We [must] to wait for an hour yesterday. | 我们昨天不得不等了一个小时。 | had | have: yesterday 是过去。 | 后面有 to，又是昨天的事，用 had to。
    Does | Does he [has] to wear a uniform? | 他必须穿校服吗？ | have | having: Does 后面用原形。 | Does 已经变了，后面用 have to。
    don't | I don't [has] to cook today. | 我今天不用做饭。 | have | had: don't 后面用原形。 | don't 后面用原形 have to。
  `,
  points: "- must、have to、mustn't、needn't\n- 易错：“不准”和“不必”弄反",
  rule: "must 后面用原形；have to 跟着人和时间变；mustn't 不准，needn't 不必。",
  deeper: 'must 没有过去的样子，说过去的事就请 had to 来代替。',
})

// Half of the rows have a noun after the brackets and need the short form, and half have none and
// need the long one, so the mistake runs in both directions: [hers] room becomes her, and [your]
// at the end becomes yours. Keep that balance when adding rows. In the first row the correction is
// Mine with a capital, as it opens the sentence.
mending({
  id: 'en79-mend-mine',
  topic: '名词性物主代词',
  notice: '后面有没有名词？',
  rows: `
    is blue | Your pen is red. [My] is blue. | 你的钢笔是红的，我的是蓝的。 | Mine | Me: me 是“我”，不是“我的”。 | 后面没有名词，用 Mine。
    room | This is [hers] room. | 这是她的房间。 | her | she: she 是“她”，不是“她的”。 | 后面有名词 room，用 her。
    这顶帽子 | Is this hat [your]? | 这顶帽子是你的吗？ | yours | you: you 是“你”，不是“你的”。 | 后面没有名词，用 yours。
    bags | These are [ours] bags. | 这些是我们的包。 | our | us: us 是“我们”，不是“我们的”。 | 后面有名词 bags，用 our。
    他们的 | The red car is [their]. | 红色的汽车是他们的。 | theirs | them: them 是“他们”，不是“他们的”。 | 后面没有名词，用 theirs。
    她的 | My bike is old, but [her] is new. | 我的自行车旧了，她的是新的。 | hers | she: 新的是自行车，不是她。 | 后面没有名词，用 hers。
  `,
  points: '- my 和 mine、her 和 hers\n- 易错：不看后面有没有名词',
  rule: '有名词用 my、your、her、our、their；没有名词用 mine、yours、hers、ours、theirs。',
  deeper: 'mine 的肚子里已经装着那件东西，所以后面不能再放。',
})

// 初二上

mending({
  id: 'en79-mend-anything',
  topic: '复合不定代词',
  notice: '看句子是肯定还是否定，说的是人还是东西，谓语对不对。',
  rows: `
    He didn't | He didn't say [nothing] to me. | 他什么也没对我说。 | anything | anyone: anyone 说的是人。 | didn't 已经是否定，后面用 anything。
    Everyone | Everyone [like] this song. | 人人都喜欢这首歌。 | likes | liking: 前面没有 be，喜欢也不用进行时。 | everyone 当作单数，动词加 s。
    什么也没有 | [Nobody] is in my bag. It's empty. | 我的包里什么也没有，是空的。 | Nothing | Anything: “什么也没有”放在句首用 nothing。 | 说的是东西，用 Nothing。
    didn't | I didn't buy [something] yesterday. | 我昨天什么也没买。 | anything | nothing: didn't 已经是否定。 | 有 didn't，说的是东西，用 anything。
    Something | Something [are] wrong with my bike. | 我的自行车出了点毛病。 | is | am: am 只跟着 I。 | something 当作单数，用 is。
    Everything | Everything [are] ready. Let's begin. | 一切都准备好了，我们开始吧。 | is | be: 句子里不用原形。 | everything 当作单数，用 is。
  `,
  points: '- anything、nothing、everyone、everything\n- 易错：一句话里说了两个“不”',
  rule: '否定句用 any 开头的；它们作主语时谓语用单数。',
  deeper: '两个“不”碰在一起，意思会抵消，所以英语只说一个。',
})

// Several bracketed words are good words in the wrong place, while hisself and ourself are
// malformed, so both choice and spelling are tested. The row with Children addresses a group:
// yourself must become yourselves, and themselves is wrong because the speaker talks to them, not
// about them. Her and him are explained by the change of meaning, since they would point to
// another person.
mending({
  id: 'en79-mend-themselves',
  topic: '反身代词',
  notice: '“自己”是谁，就用谁的形式。',
  rows: `
    I | I made this kite by [me]. | 这只风筝是我自己做的。 | myself | mine: mine 是“我的”。 | by myself 是“独自、靠自己”。
    She | She taught [himself] French. | 她自学了法语。 | herself | her: 用 her 就是教了另一个女孩。 | 主语是 she，“自己”是 herself。
    They | They enjoyed [them] at the beach. | 他们在海滩玩得很开心。 | themselves | theirs: theirs 是“他们的”。 | “玩得开心”是 enjoy oneself，they 用 themselves。
    自己 | He cut [hisself] with a knife. | 他用刀割伤了自己。 | himself | him: 用 him 就是割伤了另一个人。 | “他自己”是 himself。
    孩子们 | Children, look after [yourself]! | 孩子们，照顾好你们自己！ | yourselves | themselves: 这是在对孩子们说话，说的是“你们”。 | 对好几个人说，用 yourselves。
    We | We can do it [ourself]. | 我们自己能做。 | ourselves | us: us 不是“自己”。 | “我们自己”是 ourselves，词尾是 selves。
  `,
  points: '- myself、herself、ourselves\n- 易错：和主语对不上',
  rule: '一个人词尾是 self，几个人词尾是 selves。',
  deeper: 'self 变成 selves，和 shelf 变成 shelves 一样，f 变成了 v。',
})

// Each row swaps one member of a pair for the other, and the rows go both ways: interesting
// becomes interested for a person who feels, and excited becomes exciting for the story that
// causes the feeling. The extra wrong form is the plain verb, such as excite or bore, whose reason
// is that the place needs an adjective.
mending({
  id: 'en79-mend-bored',
  topic: '-ed 形容词与 -ing 形容词',
  cause: '词义混淆',
  notice: '是自己有这种感受，还是让别人有这种感受？',
  rows: `
    I | I am very [interesting] in science. | 我对科学很感兴趣。 | interested | interest: am very 后面要用形容词。 | 感兴趣的是我，用 interested。
    story | It is an [excited] story. | 这是一个激动人心的故事。 | exciting | excite: story 前面要用形容词。 | 故事使人激动，用 exciting。
    We | We were [surprising] at the news. | 我们对这个消息很惊讶。 | surprised | surprise: were 后面要用形容词。 | 惊讶的是我们，用 surprised。
    job | Washing dishes is a [bored] job. | 洗碗是一件无聊的活儿。 | boring | bore: job 前面要用形容词。 | 活儿使人觉得无聊，用 boring。
    Grandpa | Grandpa felt [tiring] after the walk. | 爷爷散步后觉得累了。 | tired | tire: felt 后面要用形容词。 | 觉得累的是爷爷，用 tired。
    trip | What a [relaxed] trip! I slept, read and swam. | 多么令人放松的旅行！我睡觉、看书、游泳。 | relaxing | relax: trip 前面要用形容词。 | 旅行使人放松，用 relaxing。
  `,
  points: '- interested 和 interesting\n- 易错：汉语都说“兴奋的”，英语要分两种',
  rule: '感受到的用 ed，引起感受的用 ing。',
  deeper: '问一问：是谁的心里在动？心里在动的那个用 ed。',
})

// 初三上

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
