/*
 * Registers fill-in-the-blank questions on English verb grammar for Chinese-speaking learners:
 * tense, the passive, non-finite forms, modals, agreement and the subjunctive. Nothing is
 * exported; importing the module runs the calls from top to bottom, and each hands one whole
 * pattern to a function bound to a single level. A pattern joins teaching text shared by the set
 * with a small table of rows, and a row brings its own sentence, answer, wrong answers and
 * explanations. A row therefore has to agree with the notice and rule around it, and its context
 * has to leave one of its options standing.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * The level is fixed once here, so the patterns below don't name it. The returned function is
 * called only for its effect and its result is dropped, so a pattern meant for another level needs
 * a separate binding, not an extra field.
 */
const sentences = sentencesFor('senior')

// A row is one line with six fields split by "|": a cue, the sentence with one ____ blank, the
// translation, the answer, two wrong answers joined by " / " with a reason after each colon, and a
// closing explanation. The cue is copied exactly from the sentence or its translation, and may
// carry ": " and a hint, as the Hardly row does. Keep these ASCII marks out of the Chinese prose,
// which uses full-width punctuation. In the first row "got" sets a past moment, the train went
// before it, so "had left" wins and "has left" fails.
sentences({
  id: 'en10-had-done',
  topic: '过去完成时',
  cause: '时态/语态错误',
  notice: '两件事都在过去，更早的那一件用 had done。',
  rows: `
    When we got | When we got to the station, the train ____. We had to wait for the next one. | 我们到车站时，火车已经开走了，只好等下一班。 | had left | has left: 和过去的 got 比，要用 had。 / leaves: 事情已经过去。 | 火车先开走，我们后到，用 had left。
    By the end of last year | By the end of last year, we ____ 2,000 words. | 到去年年底，我们已经学了 2000 个单词。 | had learned | have learned: 去年年底已经过去。 / learn: 去年年底已经过去。 | 到过去的一刻为止，用过去完成时。
    realised | He realised that he ____ his key at home. | 他意识到把钥匙忘在家里了。 | had left | has left: realised 是过去，忘钥匙在它之前。 / leaves: 钥匙早就忘在家里了。 | 先忘钥匙，后意识到，用 had left。
    before | She ____ never seen the sea before she went to Qingdao. | 她去青岛以前从来没有见过大海。 | had | has: went 是过去，“没见过”在它之前。 / was: 后面有 seen，她是看的人。 | 去青岛以前的事，用 had never seen。
    Hardly: “刚……就……”的后一半是固定的。 | Hardly had I sat down ____ the phone rang. | 我刚坐下，电话就响了。 | when | then: then 不能连接两个句子。 / after: 先坐下，后响铃。 | hardly had … when … 是“刚……就……”。
    three years | They ____ married for three years when their son was born. | 儿子出生时，他们结婚三年了。 | had been | have been: 儿子出生在过去，用 had。 / had got: get married 是一下子的事，不能延续三年。 | 到过去的一刻为止持续了三年，用 had been。
  `,
  practises: '练习说清楚过去的事谁先谁后。',
  points: '- had done\n- 易错：和 have done 混用',
  rule: '以过去的某一刻为准，在它之前已经发生的用 had done。',
  deeper: '过去完成时是“过去的过去”：先站到昨天，再回头看前天。',
})

// The second sentence in a row often does the deciding. "She is still in the pool" is what rules
// out "had been swimming", so trimming it would leave two workable answers. The "ten years" row is
// the counterexample: "know" is a state, so the answer is "have known" and the progressive form
// becomes the wrong option. Its hint warns of this, because the notice alone would point the
// learner the other way.
sentences({
  id: 'en11-have-been-doing',
  topic: '现在完成进行时',
  cause: '时态/语态错误',
  notice: '从过去一直做到现在，还没有停。',
  rows: `
    for two hours | She ____ for two hours. She is still in the pool. | 她游了两个小时了，现在还在泳池里。 | has been swimming | is swimming: 说明持续了两个小时，要用完成的形式。 / had been swimming: 她现在还在游。 | 从两个小时以前一直游到现在，用 has been doing。
    since this morning | It ____ since this morning. I hope it will stop soon. | 从今天早上起一直在下雨，希望快点停。 | has been raining | will be raining: 有 since，要用完成的形式。 / rained: 雨还没有停。 | 从早上一直下到现在，用 has been doing。
    How long | How long ____ you been learning Chinese? | 你学中文多久了？ | have | are: 后面有 been，前面用 have。 / did: 后面有 been，前面用 have。 | have been doing 提问时，把 have 提前。
    ten years: know 说的是状态，一直做到现在也不用进行时。 | I ____ him for ten years. | 我认识他十年了。 | have known | have been knowing: know 说的是状态，通常不用进行时。 / know: 说明持续了十年，要用完成时。 | know 不是动作，只用 have known。
    eyes: 刚才一直在做，现在停了也还看得出来。 | Her eyes are red. She ____. | 她眼睛红红的，刚才一直在哭。 | has been crying | cries: 说的是刚才一直在做的事。 / will be crying: 眼睛已经红了。 | 刚才一直在做，现在还看得出来，用 has been doing。
  `,
  practises: '练习说一直做到现在的事。',
  points: '- have been doing\n- 易错：know、have 这样的状态动词也用进行时',
  rule: 'for、since、how long 常和它在一起；状态动词用 have done。',
  deeper: 'have done 看结果，have been doing 看过程：书看完了，还是一直在看。',
})

// Most blanks sit in the main clause, where "by" plus a future time calls for "will have done".
// The lower-case "by the time" row turns this round: its blank is inside the time clause, so the
// answer is the plain present "get", and "will get" is the trap. The station row adds the passive,
// which is why "will have built" fails there though its tense is right.
sentences({
  id: 'en11-will-have-done',
  topic: '将来完成时',
  cause: '时态/语态错误',
  notice: 'by 后面是将来的一刻，到那时事情已经做完。',
  rows: `
    By next June | By next June, we ____ all the lessons in this book. | 到明年六月，我们将已经学完这本书的所有课文。 | will have finished | had already finished: 明年六月还没有到。 / have finished: 明年六月还没有到。 | 到将来的一刻已经做完，用 will have done。
    By the time | By the time you get home tomorrow, I ____ dinner. | 你明天到家时，我已经把晚饭做好了。 | will have cooked | had been cooking: 说的是明天。 / cooked: 说的是明天。 | 到家的那一刻已经做好，用 will have done。
    by the time: 空缺在 by the time 的从句里，用现在时代替将来。 | The film will have started by the time we ____ there. | 等我们到那里，电影已经开始了。 | get | will get: by the time 后面用现在时代替将来。 / got: 我们还没有到。 | by the time 后面的从句用一般现在时。
    已经建成 | The new station ____ by the end of next year. | 到明年年底，新车站将已经建成。 | will have been built | will have built: 车站是被建的。 / has been built: 明年年底还没有到。 | 车站是被建的，又在将来已经完成，用 will have been done。
    ten years | Next month they ____ married for ten years. | 到下个月，他们就结婚十年了。 | will have been | have been: 下个月还没有到。 / had already been: 下个月还没有到。 | 到将来的一刻持续了十年，用 will have been。
  `,
  practises: '练习说到将来某时已经完成的事。',
  points: '- by 加将来的时间，will have done\n- 易错：by the time 后面用 will',
  rule: 'by last year 用 had done，by next year 用 will have done。',
  deeper: '站到将来的那一刻回头看：事情已经在身后了。',
})

// Each row needs a past viewpoint, such as "told", "knew" or "in 1950", from which the event still
// lies ahead. In the first row the next day counted from last week is already over, so "will come"
// fails and "would come" fits. Answers cover only the blank: "going to" and "about to" are already
// printed, so those rows expect just "were" and "leave".
sentences({
  id: 'en10-would',
  topic: '过去将来时',
  cause: '时态/语态错误',
  notice: '站在过去的某一刻，看那时还没有发生的事。',
  rows: `
    last week | He told me last week that he ____ the next day. | 他上星期告诉我，他第二天会来。 | would come | will come: 从上星期看的第二天已经过去。 / comes: 从上星期看，那是将来。 | 从过去看将来，用 would do。
    but it rained | We ____ going to have a picnic, but it rained. | 我们本来打算去野餐，可是下雨了。 | were | are: 野餐的打算已经过去。 / will be: 野餐的打算已经过去。 | 过去的打算用 was 或 were going to。
    when | I was about to ____ when the phone rang. | 我正要离开，电话响了。 | leave | leaving: be about to 后面用原形。 / left: be about to 后面用原形。 | was about to do 是“那时正要做”。
    knew | Nobody knew what ____ next. | 没有人知道接下来会发生什么。 | would happen | will happen: knew 是过去，will 要变成 would。 / would be happened: happen 没有被动语态。 | 主句是 knew，从那时看将来，用 would。
    promised | She promised that she ____ tell anyone. | 她答应不告诉任何人。 | wouldn't | isn't: 后面是原形 tell。 / hadn't: 后面是原形 tell。 | 许诺的事在那时还没有发生，用 wouldn't。
    1950 | He left home in 1950. He ____ not see it again for forty years. | 他 1950 年离开了家，四十年以后才再次见到它。 | would | will: 那四十年已经过去。 / is: 后面是原形 see。 | 从 1950 年看后来的事，用 would。
  `,
  practises: '练习从过去看将来。',
  points: '- would do、was going to do、was about to do\n- 易错：主句是过去时，从句还用 will',
  rule: '把 will 变成 would，把 is going to 变成 was going to。',
  deeper: '故事里的人不知道后来，讲故事的人知道。would 就站在这两个人中间。',
})

// Two present tenses share this set, timetable events in the simple present and personal
// arrangements in the progressive. The line between them is soft, since "is leaving" could also
// pass for a train, so no row offers the other present form as a wrong answer; they use past or
// perfect forms or bad agreement instead. Keep to that when adding rows. The colon in 7:15 is part
// of the sentence text, not a mark between an option and its reason.
sentences({
  id: 'en10-leaves-at',
  topic: '用现在时表示将来',
  cause: '时态/语态错误',
  notice: '事情还没有发生，却已经定好了。',
  rows: `
    tomorrow morning | The train ____ at 7:15 tomorrow morning. | 火车明天早上 7:15 开。 | leaves | left: 明天早上还没有到。 / leave: the train 是单数，动词要加 s。 | 时刻表上的事用一般现在时。
    tonight | We ____ to Shanghai tonight. Here are the tickets. | 我们今晚飞往上海。票在这里。 | are flying | flew: 今晚还没有到。 / have flown: 还没有飞。 | 票已经买好，是定好的安排，用现在进行时。
    at eight | Hurry up! The film ____ at eight. We have ten minutes. | 快点！电影八点开始，我们还有十分钟。 | starts | started: 还有十分钟，没有开始。 / has started: 还有十分钟，没有开始。 | 排定的时间用一般现在时。
    on Friday | My uncle ____ on Friday. I'm meeting him at the airport. | 我叔叔星期五到，我去机场接他。 | is arriving | arrived: 还要去接，说明没有到。 / has arrived: 还要去接，说明没有到。 | 已经定好的个人安排用现在进行时。
    as soon as: 结果还没有拿到；as soon as 后面用现在时代替将来。 | I'll phone you as soon as I ____ the results. | 我一拿到结果就给你打电话。 | get | will get: as soon as 引导的从句用现在时代替将来。 / got: 结果还没有拿到。 | 时间状语从句里用一般现在时代替将来。
    Make sure: 门还没有锁；make sure 后面的从句用现在时代替将来。 | Make sure you ____ the door before you leave tonight. | 今晚离开之前，务必把门锁好。 | lock | will lock: make sure 后面的从句一般用现在时代替将来。 / locked: 今晚还没有到。 | make sure 后面的从句用一般现在时。
  `,
  practises: '练习用现在的时态说将来的事。',
  points: '- 个人安排用现在进行时，时刻表用一般现在时\n- 易错：时间和条件从句里用 will',
  rule: 'We are leaving tonight.（安排） The train leaves at ten.（时刻表）',
  deeper: '安排好了的将来，在心里已经是现在的一部分。',
})

// Every row pins down a future moment or stretch of time, and the wrong answers miss it by tense,
// by voice or by dropping "be", as "will lying" does. Plain "will wait" or "will do" is not
// offered, because it would be grammatical in several of these sentences and hard to explain away.
// "Will be taken" has the right time but makes the students the thing taken.
sentences({
  id: 'en11-will-be-doing',
  topic: '将来进行时',
  cause: '时态/语态错误',
  notice: '说的是将来那一刻正在做的事。',
  rows: `
    at this time tomorrow | I ____ over the sea at this time tomorrow. | 明天这个时候，我正在大海上空飞行。 | will be flying | had been flying: 明天还没有到。 / have flown: 明天还没有到。 | 将来的一刻正在做，用 will be doing。
    at nine | Don't call me at nine. I ____ my homework then. | 别在九点给我打电话，那时我正在做作业。 | will be doing | had been doing: 九点还没有到。 / have done: 那时作业正在做，没有做完。 | 九点那一刻正在做，用 will be doing。
    When you arrive | When you arrive tomorrow, I ____ for you at the gate. | 你明天到的时候，我会正在门口等你。 | will be waiting | had been waiting: 明天还没有到。 / have waited: 明天还没有到。 | 到的那一刻正在等，用 will be waiting。
    This time next week | This time next week we ____ on the beach. | 下星期这个时候，我们正躺在沙滩上。 | will be lying | had been lying: 下星期还没有到。 / will lying: will 后面少了 be。 | 将来的一刻正在做，用 will be lying。
    八点到十点 | From eight to ten tomorrow, the students ____ an exam. | 明天八点到十点，学生们正在考试。 | will be taking | have been taking: 明天还没有到。 / will be taken: 学生是考试的人，不是被拿走。 | 将来的那段时间里正在做，用 will be taking。
  `,
  practises: '练习说将来某一刻正在做的事。',
  points: '- will be doing\n- 易错：漏掉 be',
  rule: 'at this time tomorrow、when you arrive 这样的时刻，常用 will be doing。',
  deeper: '把自己送到明天，往四周看一眼：看见的事正在发生。',
})

// Two choices are tested at once, voice and time, and a wrong answer may miss either. For "since
// 2015", "have built" fails on voice because schools don't build, while "are being built" is
// passive but fails on time because "since" runs up to now. The last two rows move the same pair
// into the past, with "was being repaired" for an action under way and "had been posted" for one
// already finished.
sentences({
  id: 'en10-being-built',
  topic: '进行时和完成时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的；是正在被做，还是已经被做？',
  rows: `
    now | A new bridge ____ over the river now. | 河上现在正在建一座新桥。 | is being built | is building: 桥是被建的。 / has been building: 桥是被建的，而且还没有建好。 | 正在被做，用 is being built。
    already | All the tickets ____ already. | 所有的票都已经卖完了。 | have been sold | have sold: 票是被卖的。 / has been sold: tickets 是复数，用 have。 | 已经被做，用 have been sold。
    that room | Don't use that room. It ____. | 别用那个房间，正在粉刷呢。 | is being painted | is painting: 房间是被粉刷的。 / has been painting: 房间是被粉刷的。 | 正在被做，用 is being painted。
    since 2015 | Three new schools ____ here since 2015. | 2015 年以来，这里已经建了三所新学校。 | have been built | have built: 学校是被建的。 / are being built: since 说的是到现在为止。 | since 2015 要用完成时；学校是被建的，用 have been built。
    last Monday | The road ____ when I passed last Monday. | 我上星期一经过时，路正在修。 | was being repaired | was repairing: 路是被修的。 / is being repaired: last Monday 已经过去。 | 过去那一刻正在被做，用 was being repaired。
    by the time | The letter ____ by the time I found the mistake. | 我发现错误时，信已经寄出去了。 | had been posted | had posted: 信是被寄的。 / has been posted: found 是过去，寄信在它之前。 | 在过去的一刻之前已经被做，用 had been posted。
  `,
  practises: '练习说“正在被做”和“已经被做”。',
  points: '- be being done、have been done\n- 易错：漏掉 being 或 been',
  rule: '进行时的被动是 be being done，完成时的被动是 have been done。',
  deeper: '先搭好时态的架子 be doing、have done，再把 be done 装进去：being done、been done。',
})

// This set shares its topic with en10-being-built, but here the base verb is printed in brackets
// after the blank, so the learner builds the form instead of recognising it. The answer fills the
// blank only and leaves the bracket alone. Watch for helpers printed outside the blank: "have
// already ____ (post)" expects "been posted", and a full "have been posted" would double the
// "have".
sentences({
  id: 'en10-fill-being-done',
  topic: '进行时和完成时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的；先看时间，再搭好 be being done 或 have been done。',
  rows: `
    now | The old bridge ____ (repair) now. | 旧桥现在正在修。 | is being repaired | is repairing: 桥是被修的。 / has repaired: 桥是被修的，而且还没有修好。 | 正在被做，用 is being repaired。
    already | The letters have already ____ (post). | 这些信已经寄出去了。 | been posted | posted: 信是被寄的，少了 been。 / being posted: have 后面用 been。 | have 后面用 been posted 表示已经被做。
    at the moment | My bike ____ (mend) at the moment. I'll get it back tomorrow. | 我的自行车这会儿正在修，明天才能拿回来。 | is being mended | is mending: 自行车是被修的。 / has mended: 自行车是被修的，而且还没有修好。 | 正在被做，用 is being mended。
    So far | So far 200 trees ____ (plant) on the hill. | 到现在为止，山上已经种了 200 棵树。 | have been planted | have planted: 树是被种的。 / has been planted: trees 是复数，用 have。 | so far 用完成时；树是被种的，用 have been planted。
    when we arrived | The patient ____ (examine) when we arrived. We had to wait outside. | 我们到的时候，病人正在接受检查，我们只好在外面等。 | was being examined | was examining: 病人是被检查的。 / is being examined: 我们到的时候已经过去。 | 过去那一刻正在被做，用 was being examined。
  `,
  practises: '练习写出正在进行和已经完成的被动形式。',
  points: '- be being done、have been done\n- 易错：漏掉 being 或 been',
  rule: '正在被做 is being done，已经被做 has been done，那时正在被做 was being done。',
  deeper: '一个 be 管时态，另一个 be 管被动，所以会有两个 be 站在一起。',
})

// Here the passive meaning takes an active form, so the tempting wrong answers are real passives
// such as "is sold" and "is felt". Take care with "needs": "to be cut" would be correct, which is
// why the wrong option is "be cut", with "to" missing, and its reason says so. The pen row works
// because it describes a lasting quality of the pen, not someone writing at this moment.
sentences({
  id: 'en10-sells-well',
  topic: '主动形式表示被动意义',
  cause: '时态/语态错误',
  notice: '意思虽然是“被”，形式却不用被动。',
  rows: `
    畅销 | This book ____ well. | 这本书很畅销。 | sells | is sold: 说书好不好卖，是它自己的特点，不用被动。 / sell: this book 是单数，动词要加 s。 | 说的是书的特点，用主动形式 sells well。
    剪 | Your hair needs ____. | 你的头发该剪了。 | cutting | cut: need 后面不能直接用 cut。 / be cut: need 作普通动词时，be 前面少了 to。 | need doing 就是“需要被做”。
    值得 | The museum is well worth ____. | 这座博物馆很值得参观。 | visiting | to visit: worth 后面用 doing。 / being visited: worth doing 已经有“被”的意思。 | be worth doing 就是“值得被做”。
    摸起来 | This cloth ____ soft. | 这种布摸起来很软。 | feels | is felt: 连系动词没有被动。 / feel: this cloth 是单数，动词要加 s。 | feel 在这里是“摸起来”，是连系动词，不用被动。
    写起来 | This pen ____ smoothly. | 这支钢笔写起来很流畅。 | writes | is written: 说笔好不好写，是它自己的特点，不用被动。 / writing: 前面没有 be，说的也不是这一刻。 | 说的是钢笔的特点，用主动形式 writes。
    难回答 | The question is hard ____. | 这个问题很难回答。 | to answer | to be answered: 形容词后面的不定式用主动形式。 / answered: 形容词后面要用不定式。 | 主语加 be 加形容词加 to do，用主动形式表示被动。
  `,
  practises: '练习认出不用被动形式的表达。',
  points: '- sell well、need doing、be worth doing\n- 易错：意思是“被”就用 be done',
  rule: '说事物自己的特点用主动：sell、write、wash、read；need 和 be worth 后面用 doing。',
  deeper: '书卖得好，像是书自己有本事，所以让它当做事的主语。',
})

// There is no cause field here, nor in several later patterns on non-finite forms and agreement,
// so code that reads these objects can't count on it. The rows cover two uses of "to do": work
// still to be done, and an unexpected result after "only". In the chair row the preposition is the
// point: one sits on a chair, so "to sit" without "on" is wrong.
sentences({
  id: 'en10-only-to',
  topic: '不定式作定语和结果状语',
  notice: '说的是要做的事，还是没想到的结果？',
  rows: `
    要做 | I have a lot of work ____ today. | 我今天有很多工作要做。 | to do | having done: 工作还没有做。 / do: 名词后面不能直接跟原形。 | 还没有做的事，用 to do 修饰名词。
    结果发现 | He ran to the station, only ____ that the train had left. | 他跑到车站，结果发现火车已经开走了。 | to find | having found: only 后面用 to do 表示没想到的结果。 / find: only 后面少了 to。 | only to do 表示出乎意料的结果。
    first: first、last、only 修饰的名词后面用什么形式？ | She was the first student ____ this morning. | 她是今天早上第一个到的学生。 | to arrive | arrive: 名词后面不能直接跟原形。 / was arriving: 句子已经有了谓语 was。 | first、last、only 修饰的名词后面用 to do。
    坐 | There isn't a chair ____. | 没有可以坐的椅子。 | to sit on | to sit: 坐在椅子上是 sit on，on 不能丢。 / sit on: 前面少了 to。 | sit on a chair，椅子提到前面，on 要留下。
    活到 | My great-grandmother lived ____ a hundred. | 我的曾祖母活到了一百岁。 | to be | be: lived 后面少了 to。 / he was: 两个谓语中间没有连词。 | live to be 是“活到”，to be 说的是结果。
    决定 | His decision ____ the team surprised everyone. | 他离开球队的决定使大家吃惊。 | to leave | leave: 名词后面不能直接跟原形。 / had left: 句子已经有了谓语 surprised。 | decision 后面用 to do 说明是什么决定。
  `,
  practises: '练习用不定式修饰名词和说结果。',
  points: '- something to do、only to do、the first to do\n- 易错：丢掉后面的介词',
  rule: '名词后面的 to do 多指还没做的事；only to do 是没想到的结果。',
  deeper: 'only to find 像故事里的转折：一路跑过去，迎接他的却是空空的站台。',
})

// Where the blank opens the sentence, the answer and both wrong options start with a capital, so
// they fit without any change. "To eat" or "To get" would also make a good subject and must not be
// used as a wrong option. The Learning row tests the verb instead: the subject is the one activity
// of learning, not the two languages, so "takes" is right and "take" follows the nearest noun.
sentences({
  id: 'en10-doing-is',
  topic: '动词 -ing 形式作主语和表语',
  notice: '这里要把一项活动当作名词来用。',
  rows: `
    对牙齿 | ____ too much sugar is bad for your teeth. | 吃太多糖对牙齿不好。 | Eating | Eat: 动词原形不能作主语。 / Eaten: 吃糖是主动的。 | 一项活动作主语，用 doing。
    no use | It is no use ____ about it now. | 现在为这件事担心没有用。 | worrying | worry: it is no use 后面用 doing。 / worried: it is no use 后面用 doing。 | it is no use doing 是固定的说法。
    hobby | His hobby is ____ old maps. | 他的爱好是收集旧地图。 | collecting | collects: is 后面不能再跟 collects。 / collected: 地图是被收集的，爱好却是“收集”。 | 说明爱好是什么活动，用 doing。
    Learning: “学两门语言”是一项活动，谓语用单数。 | Learning two languages ____ time. | 学两门语言需要时间。 | takes | take: 主语是“学”这一项活动，不是 languages。 / taking: 句子里不能只有 ing 形式。 | 一项活动作主语，谓语用单数。
    没有被邀请 | ____ to the party made her sad. | 没有被邀请去聚会使她难过。 | Not being invited | Being not invited: not 要放在 being 前面。 / Not inviting: 她是被邀请的人。 | 她是被邀请的，用 being invited；not 放在最前面。
    早起 | ____ up early is a good habit. | 早起是个好习惯。 | Getting | Get: 动词原形不能作主语。 / Got: 过去式不能作主语。 | 一项活动作主语，用 doing。
  `,
  practises: '练习用 doing 当名词。',
  points: '- doing 作主语、表语\n- 易错：用原形作主语，谓语用复数',
  rule: 'doing 短语作主语时谓语用单数；否定时 not 放在 doing 前面。',
  deeper: '动词加上 ing，就把一个动作装进了盒子，可以像名词一样搬来搬去。',
})

// The past participle does two jobs here. With "broken" and "written" it is passive, but "fall"
// takes no object, so "fallen" can only mean finished: the leaves are already on the ground. That
// is why "falling" is wrong there while "rising" is right for a sun still on its way up. The
// library row needs both ideas at once, passive and still going on, hence "being built".
sentences({
  id: 'en10-broken-cup',
  topic: '分词作定语',
  notice: '名词是做这个动作的，还是被做的？是正在做，还是已经做完？',
  rows: `
    打破的 | Be careful with that ____ cup. | 小心那个打破的杯子。 | broken | breaking: 杯子是被打破的。 / broke: 名词前面用过去分词。 | 杯子是被打破的，用过去分词。
    坐在窗边 | The girl ____ by the window is Amy. | 坐在窗边的女孩是艾米。 | sitting | sit: 句子已经有了谓语 is。 / sits: 句子已经有了谓语 is。 | 女孩是坐着的人，用现在分词。
    Lu Xun | The stories ____ by Lu Xun are still popular. | 鲁迅写的故事至今仍受欢迎。 | written | writing: 故事是被写的。 / wrote: 句子已经有了谓语 are。 | 故事是被写的，用过去分词。
    正在升起 | We watched the ____ sun. | 我们看着正在升起的太阳。 | rising | risen: risen 是“已经升起的”。 / rose: 名词前面用分词。 | 太阳正在升起，用现在分词。
    落叶 | The path was covered with ____ leaves. | 小路上铺满了落叶。 | fallen | falling: falling 是“正在落的”，地上的已经落下。 / fell: 名词前面用分词。 | 叶子已经落在地上，用过去分词表示完成。
    正在建 | The library ____ now will open in May. | 现在正在建的图书馆将在五月开放。 | being built | building: 图书馆是被建的。 / to build: 现在已经在建，图书馆又是被建的。 | 有 now，又是被建的，用 being built。
  `,
  practises: '练习用分词修饰名词。',
  points: '- 现在分词表示主动、进行，过去分词表示被动、完成\n- 易错：只看时间，不看主动还是被动',
  rule: 'a sleeping baby 正在睡的宝宝；a broken cup 被打破的杯子；fallen leaves 已经落下的叶子。',
  deeper: '把名词当主语造一个小句：The cup is broken. 小句里用什么，名词旁边就用什么。',
})

sentences({
  id: 'en10-seen-from',
  topic: '分词作状语',
  notice: '分词的主语就是后面句子的主语；它是做这件事的，还是被做的？',
  rows: `
    the city | ____ from the hill, the city looks beautiful. | 从山上看，这座城市很美。 | Seen | Seeing: 城市是被看的。 / See: 两个句子中间没有连词。 | 主语 the city 是被看的，用过去分词。
    we | ____ down from the hill, we could see the whole city. | 从山上往下看，我们能看见整座城市。 | Looking | Looked: 我们是看的人。 / Look: 两个句子中间没有连词。 | 主语 we 是看的人，用现在分词。
    a newspaper | He sat in the corner, ____ a newspaper. | 他坐在角落里看报纸。 | reading | to reading: 表示伴随不用 to。 / was reading: 两个谓语中间没有连词。 | 坐着的同时在看报，表示伴随，用现在分词。
    the baby | ____ by the noise, the baby began to cry. | 宝宝被吵醒，哭了起来。 | Woken | Waking: 宝宝是被吵醒的。 / Wake: 两个句子中间没有连词。 | 后面有 by the noise，宝宝是被吵醒的，用过去分词。
    不知道 | ____ what to do, he asked his father for help. | 他不知道该怎么办，就向父亲求助。 | Not knowing | Knowing not: not 要放在分词前面。 / Not known: 他是知道或不知道的人，是主动的。 | 主动用 knowing，否定时 not 放在前面。
    在公园里散步时 | Walking in the park, ____. | 在公园里散步时，我看见一只松鼠。 | I saw a squirrel | a squirrel was seen: 这样散步的就成了松鼠。 / there was a squirrel: 这样就没有了散步的人。 | 散步的是我，所以后面的主语必须是 I。
  `,
  practises: '练习用分词说时间、原因和伴随。',
  points: '- 分词的逻辑主语和句子的主语一致\n- 易错：散步的人不是句子的主语',
  rule: '句子的主语做这件事，用 doing；被做，用 done；否定时 not 放在前面。',
  deeper: '分词自己没有主语，只好借用后面句子的。借错了，松鼠就散起步来。',
})

// The test is to join the object and the verb into a small sentence. "My hair was cut" is passive,
// so "cut"; "the water runs" is active, so "running". For "saw him ____ the street" the bare form
// "cross" is also good English, so it is not among the wrong options, which are "crossed" and "to
// cross". In the last row the object is "yourself", yet others do the understanding, so
// "understood" fits.
sentences({
  id: 'en10-keep-waiting',
  topic: '分词作宾语补足语',
  notice: '宾语和这个动作是什么关系：自己在做，还是被做？',
  rows: `
    等 | I'm sorry to have kept you ____. | 对不起，让你久等了。 | waiting | waited: 你是等的人，用现在分词。 / waits: 宾语后面不用 waits。 | 你一直在等，用 doing。
    理了发 | I had my hair ____ yesterday. | 我昨天理了发。 | cut | cutting: 头发是被剪的。 / to cut: have 的宾语后面不用 to。 | 头发是被剪的，用过去分词 cut。
    叫 | I heard my name ____. | 我听见有人叫我的名字。 | called | calling: 名字是被叫的。 / calls: 宾语后面不用 calls。 | 名字是被叫的，用过去分词。
    正在过 | I looked out and saw him ____ the street. | 我往外看，看见他正在过马路。 | crossing | crossed: 他是过马路的人，用现在分词。 / to cross: see 的宾语后面不用 to。 | 他正在过马路，用 doing。
    一直流 | Don't leave the water ____. | 别让水一直流着。 | running | ran: 宾语后面不用过去式。 / to run: leave 在这里是“任由”，后面用 doing。 | 水自己在流，用 doing。
    听懂 | Can you make yourself ____ in English? | 你能用英语让别人听懂你的话吗？ | understood | understanding: 你的话是被别人听懂的。 / to understand: make 的宾语后面不用 to。 | 你自己是被别人理解的，用过去分词。
  `,
  practises: '练习在宾语后面用 doing 或 done。',
  points: '- see、hear、keep、have、leave 加宾语加 doing 或 done\n- 易错：不看宾语是主动还是被动',
  rule: '宾语自己在做用 doing，宾语被做用 done。',
  deeper: '把宾语和后面的动词连成一句：My hair was cut. 能用“被”，就用 done。',
})

// Two questions are answered separately and then combined: is the action earlier, and is it
// passive? "Having been told many times" needs both, since the telling came before the mistake and
// was done to him. The main verb can limit the shape as well: "seems" and "hopes" take an
// infinitive, so "having heard" and "being invited" fail although their time or voice would suit.
sentences({
  id: 'en11-having-done',
  topic: '非谓语动词的完成式和被动式',
  notice: '想两件事：是主动还是被动，是不是先发生。',
  rows: `
    正在受批评 | The boy ____ now is my cousin. He broke the teacher's window. | 正在受批评的男孩是我表弟，他打破了老师的窗户。 | being criticised | having criticised: 男孩是被批评的。 / to criticise: 现在正在进行，男孩又是被批评的。 | 被动，又正在进行，用 being done。
    seems | He seems ____ the news already. He isn't surprised. | 他好像已经听说了这个消息，他并不惊讶。 | to have heard | to hear: 听说在前，要用完成式。 / having heard: seem 后面用不定式。 | 有 already，听说在前，用 to have done。
    被邀请 | She hopes ____ to the party. | 她希望被邀请参加聚会。 | to be invited | to invite: 她是被邀请的人。 / being invited: hope 后面用不定式。 | hope 后面用不定式，她是被邀请的，用 to be done。
    已经被告诉过 | ____ many times, he still made the same mistake. | 已经被告诉过很多次，他还是犯了同样的错误。 | Having been told | Having told: 他是被告诉的人。 / Having been telling: 他是被告诉的人。 | 被动，又先发生，用 having been done。
    next month | The meeting ____ next month is very important. | 下个月要开的会议很重要。 | to be held | held: held 是“已经开过的”。 / having held: 会议是被召开的。 | 被动，又在将来，用 to be done。
  `,
  practises: '练习按先后和主被动选形式。',
  points: '- having done、being done、to have done、to be done\n- 易错：只看先后，忘了主动还是被动',
  rule: '先发生用 having done 或 to have done；被做用 being done 或 to be done；两样都有用 having been done。',
  deeper: 'have 管时间，be 管被动，需要哪一个就加哪一个。',
})

// These phrases have no finite verb of their own, so many wrong options are finite forms. "The
// work was done, they went home" would be two sentences with no conjunction, while "The work done"
// is only a phrase. The window row stands apart: "open" is an adjective giving a state, so the
// doing-or-done question in the notice doesn't settle it, and the hint on its cue says what to
// look for.
sentences({
  id: 'en11-with-the-door',
  topic: '独立主格与 with 复合结构',
  notice: '分词有自己的主语：它是在做，还是被做？',
  rows: `
    开着: 说的是窗户的状态，用形容词。 | He slept with the window ____. | 他开着窗户睡觉。 | open | opens: with 的宾语后面不用 opens。 / to open: 窗户已经开着，不是等着去开。 | 说明窗户的状态，用形容词 open。
    天气允许 | Weather ____, we'll have a picnic tomorrow. | 天气允许的话，我们明天去野餐。 | permitting | permits: 两个句子中间没有连词。 / permitted: 天气是允许的一方，是主动的。 | weather 是分词自己的主语，主动用 doing。
    做完 | The work ____, they went home. | 工作做完以后，他们回家了。 | done | doing: 工作是被做的。 / was done: 两个句子中间没有连词。 | 工作是被做的，用过去分词。
    跟着 | The old man walked in front, with his dog ____ him. | 老人走在前面，他的狗跟着他。 | following | followed: 狗是跟着的一方，是主动的。 / follows: with 的宾语后面不用 follows。 | 狗自己跟着，用 doing。
    要做 | With so much homework ____, I can't go out tonight. | 有这么多作业要做，我今晚不能出去。 | to do | done: 作业还没有做。 / did: with 的宾语后面不用过去式。 | 作业还没有做，用 to do。
    交叉 | He stood there with his arms ____. | 他双臂交叉站在那里。 | crossed | crossing: 手臂是被人交叉起来的。 / cross: with 的宾语后面不用原形。 | 手臂是被交叉的，用过去分词。
  `,
  practises: '练习给分词配上自己的主语。',
  points: '- with 加宾语加 doing、done、to do、形容词\n- 易错：把分词写成谓语',
  rule: '正在做 doing，被做或做完 done，还没做 to do。',
  deeper: '分词的主语和句子的不一样时，就自己带一个来，免得别人弄错。',
})

sentences({
  id: 'en10-must-have',
  topic: '情态动词加 have done',
  cause: '词义混淆',
  notice: '说的是过去的事：是推测，还是后悔和责备？',
  rows: `
    一定 | The ground is wet. It ____ last night. | 地是湿的，昨晚一定下过雨。 | must have rained | must rain: 昨晚的事要用 have done。 / should have rained: 这是“本该下雨却没有下”。 | 有证据推测过去的事，用 must have done。
    本该 | You ____ earlier. The film has started. | 你本该早点来的，电影已经开始了。 | should have come | should come: 事情已经过去，要用 have come。 / must have come: 这是“一定早就来了”。 | 本该做却没有做，用 should have done。
    不可能 | He ____ this letter. He was only two years old then. | 这封信不可能是他写的，那时他才两岁。 | can't have written | mustn't have written: “不可能做过”用 can't。 / shouldn't have written: 这是“本不该写却写了”。 | 推测过去不可能，用 can't have done。
    本不该 | I feel sick. I ____ so much ice cream. | 我觉得恶心。我本不该吃那么多冰淇淋。 | shouldn't have eaten | can't have eaten: 这是“不可能吃过”。 / shouldn't eat: 冰淇淋已经吃了。 | 做了不该做的事，用 shouldn't have done。
    也许 | She isn't here yet. She ____ the bus. I'm not sure. | 她还没有来。也许没赶上车，我拿不准。 | may have missed | must have missed: 说的人拿不准，不能用 must。 / may miss: 误车已经是过去的事。 | 没有把握地推测过去，用 may have done。
    本不必 | You ____ any bread. We have plenty. | 你本不必买面包，我们有很多。 | needn't have bought | can't have bought: 这是“不可能买过”。 / mustn't buy: 这是“不准买”，而且面包已经买了。 | 做了没有必要做的事，用 needn't have done。
  `,
  practises: '练习推测往事和表示遗憾。',
  points: "- must、may、can't、should、needn't have done\n- 易错：说过去的事漏掉 have",
  rule: "must have done 一定做过，can't have done 不可能做过，should have done 本该做，needn't have done 本不必做。",
  deeper: '情态动词没有办法自己走回过去，have done 就是送它回去的车。',
})

// The rows come in near twins so that one word changes the verb. Two thirds of the apples takes
// "are" and two thirds of the water takes "is", because a fraction follows the noun after "of".
// "The number of" is singular, while "a number of" just means many. The second wrong option is
// often "has" or "have", which fails because an adjective or an -ing form comes next.
sentences({
  id: 'en11-together-with',
  topic: '意义一致与复杂主语',
  notice: '去掉后面带来的短语，真正的主语是什么？',
  rows: `
    apples: 分数作主语，看 of 后面的名词。 | Two thirds of the apples ____ bad. | 三分之二的苹果坏了。 | are | is: 说的是 apples，是复数。 / has: 后面是形容词，要用 be。 | 分数后面看 of 的宾语：apples 是复数。
    water: 分数作主语，看 of 后面的名词能不能数。 | Two thirds of the water ____ gone. | 三分之二的水没有了。 | is | are: 说的是 water，不能数。 / were: 说的是现在，water 也不能数。 | 分数后面看 of 的宾语：water 不能数。
    The number of | The number of students in our school ____ growing. | 我们学校的学生人数在增长。 | is | are: 主语是 number，不是 students。 / have: 后面是 growing，要用 be。 | the number of 是“……的数目”，用单数。
    A number of: a number of 是“许多”，真正的主语是 students。 | A number of students ____ waiting outside. | 许多学生在外面等着。 | are | is: a number of 是“许多”。 / has: 后面是 waiting，要用 be。 | a number of 是“许多”，主语是 students。
    Nobody | Nobody but my parents ____ my secret. | 除了我父母，没有人知道我的秘密。 | knows | know: but 后面的不算主语。 / knowing: 句子里不能只有 ing 形式。 | 真正的主语是 nobody，用单数。
  `,
  practises: '练习在复杂的主语里找出真正的主语。',
  points: '- together with、but、分数、the number of\n- 易错：跟着最近的名词走',
  rule: 'with、together with、but 引出的部分不算主语；分数看 of 后面；the number of 单数，a number of 复数。',
  deeper: '同路的人不算主人：老师带着学生去，去的主人还是老师。',
})

sentences({
  id: 'en11-if-i-were',
  topic: '非真实条件句',
  cause: '时态/语态错误',
  notice: '说的是和事实相反的事；是和现在相反，还是和过去相反？',
  rows: `
    我是你 | If I ____ you, I would tell the truth. | 如果我是你，我会说实话。 | were | am: 我不可能是你，要用过去的形式。 / will be: if 后面不用 will。 | 和现在的事实相反，从句用 were。
    If I had | If I had enough money, I ____ a boat. | 如果我有足够的钱，就会买一条船，可惜没有。 | would buy | will buy: 没有钱，只是假设。 / bought: 主句要用 would 加原形。 | 和现在相反，主句用 would do。
    yesterday | If you ____ yesterday, you would have met him. | 如果你昨天来了，就会见到他，可惜你没有来。 | had come | came: 昨天没有来，要再往过去推一步。 / have come: 和过去相反，要用 had come。 | 和过去的事实相反，从句用 had done。
    last week | If it had not rained last week, we ____ the match. | 如果上星期没有下雨，我们就举行比赛了，可惜下了雨。 | would have held | would hold: 上星期已经过去。 / had held: 主句要用 would have done。 | 和过去相反，主句用 would have done。
    I known | ____ I known the truth, I would have helped her. | 要是我当时知道真相，就会帮助她了。 | Had | If: if 后面少了 had。 / Have: 和过去相反，要用 had。 | 省去 if，把 had 提到主语前面。
    明天: 说的是将来不大可能发生的事。 | If it were to snow in Hainan tomorrow, everyone ____ surprised. | 万一明天海南下雪，人人都会吃惊。 | would be | was: 主句要用 would 加原形。 / had been: 说的是将来，不是过去。 | 对将来不大可能的假设，主句用 would do。
  `,
  practises: '练习说和事实相反的假设。',
  points: '- 现在：did，would do；过去：had done，would have done\n- 易错：从句里也用 would',
  rule: '从句把时态往过去推一步，主句用 would。',
  deeper: '往过去退一步，是告诉听的人：这件事离事实很远。',
})

sentences({
  id: 'en11-wish',
  topic: 'wish 和 as if 后的虚拟语气',
  cause: '时态/语态错误',
  notice: '愿望和事实相反，动词往过去推一步。',
  rows: `
    wish | I wish I ____ fly like a bird. | 我真希望能像鸟一样飞。 | could | can: 人不会飞，要用 could。 / am: 后面是原形 fly。 | 和现在相反的愿望，can 变成 could。
    再高一点 | I wish I ____ taller. | 我真希望自己再高一点。 | were | am: 现在不够高，要用过去的形式。 / be: wish 后面的从句不用原形。 | 和现在相反的愿望，用 were。
    yesterday | I wish I ____ to the concert yesterday. | 我真希望昨天去了音乐会，可惜没有去。 | had gone | went: 昨天没有去，要再往过去推一步。 / have gone: 和过去相反，要用 had gone。 | 和过去相反的愿望，用 had done。
    as if | He talks as if he ____ everything, but he doesn't. | 他说话的样子好像什么都知道，其实不然。 | knew | know: 和现在相反，用过去式。 / knowing: 从句里不能只有 ing 形式。 | 后半句说其实不然，和现在相反，用过去式。
    停 | It has been raining all day. I wish it ____ stop. | 雨下了一整天，真希望它停下来。 | would | will: wish 后面要用 would。 / is: 后面是原形 stop。 | 希望将来改变，用 would do。
    要是 | If only I ____ harder last term! | 要是上学期我更努力就好了！ | had worked | have worked: 和过去相反，要用 had worked。 / work: 上学期已经过去。 | if only 和 wish 一样；上学期已经过去，用 had done。
  `,
  practises: '练习说难以实现的愿望和与事实不符的比方。',
  points: '- wish、if only、as if\n- 易错：说过去的愿望只用过去式',
  rule: '现在用 did 或 were，过去用 had done，将来用 would do。',
  deeper: 'hope 的事可能成真，wish 的事多半不会，所以动词站得远一点。',
})

// "Suggest" and "insist" each appear twice, once as a demand and once as a report of fact. The
// doctor suggested that he drink, but the pale face suggested that he was ill. "Should" plus the
// verb is equally correct after a demand, so it serves as a wrong option only in the two factual
// rows. Adding "should stay" to the row about dinner would give it two right answers.
sentences({
  id: 'en11-suggest',
  topic: '表示建议和要求的虚拟语气',
  cause: '时态/语态错误',
  notice: '是建议和要求，还是“表明”和“坚持说”？',
  rows: `
    建议 | The doctor suggested that he ____ more water. | 医生建议他多喝水。 | drink | to drink: 从句的主语后面不能跟 to do。 / drinking: 从句里不能只有 ing 形式。 | suggest 是“建议”，从句用 (should) drink。
    要求 | They demanded that the work ____ at once. | 他们要求立刻把工作做完。 | be finished | to be finished: 从句的主语后面不能跟 to be。 / finish: 工作是被做完的。 | demand 后面用 (should) be done。
    表明 | His pale face suggested that he ____ ill. | 他苍白的脸色表明他病了。 | was | be: suggest 在这里是“表明”，不用虚拟语气。 / should be: suggest 在这里是“表明”，不用虚拟语气。 | 脸色不会建议，suggest 是“表明”，用 was。
    坚持说 | He insisted that he ____ nothing wrong. | 他坚持说自己没有做错事。 | had done | do: insist 在这里是“坚持说”，不用虚拟语气。 / should do: insist 在这里是“坚持说”，不用虚拟语气。 | “坚持说”的是过去的事实，用 had done。
    坚持要 | She insisted that I ____ for dinner. | 她坚持要我留下来吃晚饭。 | stay | to stay: 从句的主语后面不能跟 to do。 / staying: 从句里不能只有 ing 形式。 | insist 是“坚持要求”，用 (should) stay。
    It is necessary | It is necessary that every student ____ the rules. | 每个学生都有必要知道规则。 | know | to know: 从句的主语后面不能跟 to do。 / knowing: 从句里不能只有 ing 形式。 | it is necessary that 后面用 (should) know。
  `,
  practises: '练习说建议和要求。',
  points: '- suggest、demand、insist 加 (should) do\n- 易错：“表明”“坚持说”也用虚拟',
  rule: '建议和要求还没有成为事实，用 (should) 加原形；“表明”“坚持说”说的是事实，用一般的时态。',
  deeper: '同一个动词，看它后面是希望发生的事，还是已经发生的事。',
})

// No row relies on an if-clause alone to show the time; the main clause has to be read for itself.
// In the advice row the condition is past, "had taken", but "now" puts the result in the present,
// so "would be" is right and "would have been" is the trap. The fish row has no past moment, so
// plain "would die" fits, unlike the other "without" row, where "yesterday" calls for "would have
// failed".
sentences({
  id: 'en11-without',
  topic: '含蓄条件与错综时间',
  cause: '时态/语态错误',
  notice: '假设藏在哪里？从句和主句各说什么时候？',
  rows: `
    Without | Without your help, we ____ yesterday. | 昨天要是没有你的帮助，我们就失败了。 | would have failed | would be failing: 昨天已经过去。 / failed: 我们并没有失败。 | without 里藏着假设，说的是昨天，用 would have done。
    now | If you had taken my advice, you ____ better now. | 如果你当时听了我的劝告，现在就会好些了。 | would be | would have been: 主句说的是 now。 / will be: 你当时没有听，只是假设。 | 从句说过去，主句说现在，主句用 would do。
    But for | But for the rain, we ____ a pleasant trip last week. | 上星期要不是下雨，我们的旅行就很愉快了。 | would have had | would be having: 上星期已经过去。 / had had: 主句要用 would have done。 | but for 是“要不是”，说的是过去，用 would have done。
    otherwise | I was busy; otherwise I ____ to see you last night. | 我很忙，不然昨晚就来看你了。 | would have come | came: 昨晚并没有来。 / would be coming: 昨晚已经过去。 | otherwise 是“不然”，和过去相反，用 would have done。
    without water | A fish ____ without water. | 鱼没有水就会死。 | would die | had died: 说的不是过去的假设。 / dying: 句子里不能只有 ing 形式。 | without water 就是“假如没有水”，用 would die。
  `,
  practises: '练习读出没有 if 的假设。',
  points: '- without、but for、otherwise；从句和主句时间不同\n- 易错：不分过去和现在',
  rule: '先找出藏着的假设，再看每个部分说的是哪个时间。',
  deeper: '假设不一定要说“如果”，一个“没有”就把人带到了另一个世界。',
})

// Each row is a short passage of two or more sentences, and the tense of the first must not simply
// be copied into the blank. In the tree row "planted" belongs to 1960, but "still" brings the
// second sentence to the present, so "stands" is right. The box row steps the other way: "the day
// before" lies behind "opened", giving "had put". Only the lights row stays at the story's own
// time, with "went".
sentences({
  id: 'en11-tenses-in-text',
  topic: '语篇中的时态转换',
  cause: '时态/语态错误',
  notice: '一句一句看时间线索：是讲故事、补充更早的事，还是说现在的看法？',
  rows: `
    Now | When I was ten, I was afraid of water. Now I ____ every day. | 我十岁时怕水。现在我每天游泳。 | swim | swam: 后一句说的是现在。 / had swum: 后一句说的是现在。 | now 和 every day 把时间拉回现在，用一般现在时。
    before | I opened the box. Someone ____ a letter in it the day before. | 我打开盒子。前一天有人在里面放了一封信。 | had put | has put: 故事在过去，更早的事用 had。 / puts: 放信在打开盒子之前。 | 故事用过去时，更早的事用 had done。
    仍然 | My grandfather planted this tree in 1960. It still ____ in our garden. | 我爷爷在 1960 年种了这棵树。它仍然立在我们的花园里。 | stands | had stood: still 说明现在还在。 / standing: 句子里不能只有 ing 形式。 | still 说的是现在，用一般现在时。
    suddenly | It was a quiet night. We were reading when suddenly the lights ____ out. | 那是一个安静的夜晚。我们正在看书，灯忽然灭了。 | went | go: 故事在过去。 / have gone: 故事在过去，用过去时。 | 忽然发生的事用一般过去时推动故事。
    从那以后 | I met Li Hua in 2018. We ____ good friends ever since. | 我在 2018 年认识了李华。从那以后我们一直是好朋友。 | have been | were: ever since 说的是一直到现在。 / are: ever since 说的是从那时到现在。 | ever since 连起过去和现在，用现在完成时。
  `,
  practises: '练习在一段话里换时态。',
  points: '- 讲故事、交代背景、说现在\n- 易错：一段话从头到尾用一种时态',
  rule: '故事用过去时，更早的事用 had done，现在的事实和看法用一般现在时。',
  deeper: '时态像电影的镜头：推近是故事，闪回是更早，抬头看观众就是现在。',
})
