/*
 * Feeds senior-level English grammar questions, one pattern per call, into the function that
 * sentencesFor returns for 'senior'. Nothing is exported and the results of the calls are not
 * kept, so importing the module is what makes them run. In each object, rows holds one question
 * per line, while the fields around it carry the teaching text those questions share. A wrong
 * choice gets its explanation either beside it in the row or from the forms table of its pattern.
 * The calls follow the two school terms marked in Chinese, 高二上 first and 高二下 after it.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * Each line of rows has six cells split by |: cue, sentence with ____ at the gap, Chinese
 * translation, answer, wrong choices, explanation. The cells carry no labels, so position alone
 * tells an answer from a wrong choice. Wrong choices are split by a slash, and the text after a
 * colon says why that choice fails. The cue repeats words found in the sentence or its
 * translation; a colon after the cue adds a hint. In the first row below, the cue is "he said",
 * the answer is What, and That and Whether are the wrong choices.
 */
const sentences = sentencesFor('senior')

// 高二上

sentences({
  id: 'en11-what-he-said',
  topic: '主语从句',
  notice: '整个从句当主语；看从句里缺不缺成分，意思定不定。',
  rows: `
    he said | ____ he said made everyone laugh. | 他说的话使大家都笑了。 | What | That: said 缺宾语，that 不能充当。 / Whether: 他说了话，不是“是否”。 | said 后面缺宾语，用 what。
    很清楚 | ____ is clear that she is right. | 很清楚，她是对的。 | It | That: 先占住主语位置的词是 it。 / What: 后面已经有完整的从句。 | 较长的从句放到句末，用 it 占住主语的位置。
    是否 | ____ we will go depends on the weather. | 我们是否去要看天气。 | Whether | If: 放在句首的主语从句不用 if。 / That: 去不去还没有定。 | 去不去还没有定，又在句首，用 whether。
    地球是圆的 | ____ the earth is round is known to all. | 众所周知，地球是圆的。 | That | What: 从句是完整的，不缺主语和宾语。 / Whether: 地球是圆的，没有疑问。 | 从句完整，说的是事实，用 that，而且不能省略。
    谁 | ____ will win the match is still unknown. | 谁会赢得比赛还不知道。 | Who | That: 从句缺主语，that 不能充当。 / Whether: 从句缺的是“谁”。 | will win 前面缺“谁”，用 who。
    我们最需要的: what 从句作主语，说的是 time，谓语用单数还是复数？ | What we need most ____ time. | 我们最需要的是时间。 | is | are: 后面说的是 time，不能数。 / being: 句子里不能只有 ing 形式。 | what 从句作主语，说的是 time，谓语用单数。
  `,
  practises: '练习用一个从句作主语。',
  points: '- what、that、whether 引导的主语从句\n- 易错：从句缺成分时用 that',
  rule: '从句缺主语或宾语用 what 等，完整的事实用 that，“是否”用 whether。',
  deeper: '英语怕头重脚轻，所以常让小小的 it 站在前面，把长长的从句放到最后。',
})

// The first two rows use the same two facts in opposite order. Illness first and absence second
// gives why; absence first and illness second gives because. The opening sentence of each row
// therefore has to stay, as it shows which fact is already known. In the later rows the choice
// turns on what the clause lacks: want has no object, so what fits, while lost already has my
// phone, so the missing part is a place and where fits.
sentences({
  id: 'en11-that-is-why',
  topic: '表语从句',
  notice: '后面的从句说的是原因、结果，还是内容？',
  rows: `
    所以 | He was ill. That is ____ he didn't come. | 他病了，所以没有来。 | why | because: 没有来是结果，because 后面要说原因。 / what: 从句是完整的。 | that is why 后面说结果。
    因为 | He didn't come. That is ____ he was ill. | 他没有来，那是因为他病了。 | because | why: 病了是原因，why 后面要说结果。 / what: 从句是完整的。 | that is because 后面说原因。
    问题 | The problem is ____ we don't have enough money. | 问题是我们没有足够的钱。 | that | what: 从句是完整的，不缺主语和宾语。 / whether: 没有钱是说定的事。 | 从句完整，说明问题的内容，用 that。
    想要 | This is ____ I want. | 这就是我想要的。 | what | that: want 缺宾语，that 在这里不能充当。 / why: want 缺的是宾语，不是原因。 | want 后面缺宾语，用 what。
    听起来 | It sounds ____ someone is singing. | 听起来好像有人在唱歌。 | as if | what: 从句是完整的。 / whether: sound 后面说“好像”，不是“是否”。 | sound 后面用 as if 说“好像”。
    地方 | This is ____ I lost my phone. | 这就是我丢手机的地方。 | where | what: lost 已经有宾语 my phone。 / which: 前面没有先行词，lost 也不缺宾语。 | 从句缺的是地点，用 where。
  `,
  practises: '练习用一个从句作表语。',
  points: '- that is why 说结果，that is because 说原因\n- 易错：原因和结果颠倒',
  rule: '完整的内容用 that，缺宾语用 what，缺地点用 where。',
  deeper: 'why 的后面是“所以怎样”，because 的后面是“因为什么”，方向正好相反。',
})

// The two doubt rows work as a pair: some doubt leaves the matter open and takes whether, no doubt
// settles it and takes that. In the no idea row the translation 去哪里 fixes where, since why would
// also make a good sentence. In the suggestion row, should be is as right as be, so it appears in
// the explanation as (should) be and must not be added as a wrong choice.
sentences({
  id: 'en11-the-news-that',
  topic: '同位语从句',
  notice: '从句说的就是这个名词的内容，还是只说明它是哪一个？',
  rows: `
    we won | The news ____ we won the match spread quickly. | 我们赢得比赛的消息很快传开了。 | that | which: 从句是完整的，不缺主语和宾语。 / what: 从句是完整的，不缺主语和宾语。 | 从句说出了消息的内容，又是完整的，用 that。
    some doubt | There is some doubt ____ he can finish it in time. | 他能否按时完成，还有些疑问。 | whether | what: 从句是完整的。 / which: 从句是完整的。 | doubt 在肯定句里说“是否”，用 whether。
    no doubt | There is no doubt ____ he will help us. | 毫无疑问，他会帮助我们。 | that | whether: 没有疑问，就不是“是否”。 / what: 从句是完整的。 | no doubt 后面是说定的内容，用 that。
    the earth | We all know the fact ____ the earth moves around the sun. | 我们都知道地球绕着太阳转这一事实。 | that | what: 从句是完整的。 / which: 从句是完整的。 | 从句说出了事实的内容，又是完整的，用 that。
    不知道 | I have no idea ____ he has gone. | 我不知道他去哪里了。 | where | that: 我不知道的是地方，不是说定的内容。 / what: gone 后面缺的是地点。 | no idea 后面问的是“去哪里”，用 where。
    建议: suggestion 的内容是建议，从句的动词用什么形式？ | His suggestion that the meeting ____ put off was accepted. | 他提出的推迟会议的建议被采纳了。 | be | being: 从句里不能只有 ing 形式。 / to be: 从句的主语后面不能跟 to be。 | suggestion 后面的从句用 (should) be。
  `,
  practises: '练习用从句说出名词的内容。',
  points: '- the news that、no doubt that、no idea where\n- 易错：和定语从句混在一起',
  rule: '同位语从句里 that 不充当成分；定语从句里 that 充当主语或宾语。',
  deeper: '在名词和从句中间放一个“就是”：消息就是我们赢了。说得通，就是同位语从句。',
})

// The wrong choices are mostly perfect forms that clash with a future time. A plain "will wait"
// would also read as good English in "When you arrive tomorrow, I ____ for you", so adding it as a
// wrong choice would give the row two defensible answers. Two choices test something else: "will
// lying" has lost its be, and "will be taken" turns the students from takers into the thing taken.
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

// The short extra sentences decide the tense. "She is still in the pool" rules out had been
// swimming, because the swimming has not ended. The know row breaks the pattern on purpose: a
// state lasting ten years takes have known, so a learner cannot simply pick the form with been and
// ing. The red eyes row is the other exception, where the crying may have stopped but its trace is
// still visible, and its cue carries a hint saying so.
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

// The commas in the sentences matter, because they are what makes that wrong in the first five
// rows; "my brother that lives in London" without them would be a different structure. The first
// two rows share the answer which, but in one it stands for the whole main clause and in the other
// for Beijing. In the Qingdao row, stayed takes no object, so where fits; with visited in its
// place, which would be right.
sentences({
  id: 'en11-comma-which',
  topic: '非限制性定语从句',
  notice: '前面有逗号，从句只是补充；看它说的是前面的名词，还是整个主句。',
  rows: `
    这使他父母很高兴 | He passed the exam, ____ made his parents happy. | 他通过了考试，这使他父母很高兴。 | which | that: 逗号后面不用 that 引导。 / what: what 不能引导定语从句。 | 使父母高兴的是“通过考试”这件事，用 which。
    Beijing | Beijing, ____ is the capital of China, has a long history. | 北京是中国的首都，历史悠久。 | which | that: 逗号后面不用 that 引导。 / where: 从句缺的是主语，不是地点。 | is 前面缺主语，用 which。
    My brother | My brother, ____ lives in London, is a doctor. | 我哥哥住在伦敦，他是医生。 | who | that: 逗号后面不用 that 引导。 / which: 先行词是人。 | 先行词是人，lives 前面缺主语，用 who。
    正如 | ____ we all know, smoking is bad for our health. | 正如我们都知道的，吸烟有害健康。 | As | Which: which 引导的从句不能放在句首。 / That: that 不能引导这样的从句。 | 放在句首，意思是“正如”，用 as。
    Qingdao | We went to Qingdao, ____ we stayed for a week. | 我们去了青岛，在那里住了一个星期。 | where | which: 从句不缺主语和宾语，缺的是地点。 / that: 逗号后面不用 that 引导。 | stayed 缺的是地点，用 where。
    汤姆的母亲 | Tom, ____ mother is a teacher, speaks good Chinese. | 汤姆的母亲是老师，他中文说得很好。 | whose | who: mother 前面缺的是“他的”。 / his: his 不能连接两个句子。 | mother 前面缺“他的”，用 whose。
  `,
  practises: '练习用逗号后面的从句补充信息。',
  points: '- which、who、as、where、whose\n- 易错：逗号后面用 that',
  rule: 'which 可以指整个主句，只能在后面；as 是“正如”，可以在句首。',
  deeper: '两个逗号像一对括号，把里面的话拿走，句子的意思还在。',
})

// Each answer comes from two tests, voice and time. Homework: he does it and it comes first, so
// Having finished. Told many times: he receives it and it comes first, so Having been told. The
// meeting next month: it is held by others and lies ahead, so to be held. Two rows add a third
// test, the verb before the gap, since seems and hopes both need an infinitive. When editing a
// row, keep its time word, such as already, now or next month, because the second test depends on
// it.
sentences({
  id: 'en11-having-done',
  topic: '非谓语动词的完成式和被动式',
  notice: '想两件事：是主动还是被动，是不是先发生。',
  rows: `
    先做完 | ____ his homework, he went out to play. | 他先做完作业，然后出去玩。 | Having finished | Finished: 他是做作业的人，是主动的。 / Having been finished: 他不是被做完的。 | 主动，又先发生，用 having done。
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

// Many wrong choices here are finite verbs such as permits, was done and follows. They fail
// because the sentence already has a main verb and no conjunction joins a second one. Among the
// remaining forms, the noun before the gap decides: the dog does the following, so following; the
// work is finished by people, so done; the homework still lies ahead, so to do. The window row
// describes a state, so its answer is the adjective open, and its cue says so.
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
  id: 'en11-it-was-that',
  topic: '强调句',
  notice: '去掉 It is … that，剩下的还是一个完整的句子吗？',
  rows: `
    是汤姆 | It was Tom ____ broke the window. | 打破窗户的是汤姆。 | that | which: 强调人用 that 或 who。 / what: 强调句里不用 what。 | 去掉 It was … that，剩下 Tom broke the window。
    在公园里 | It was in the park ____ I met her. | 我是在公园里遇见她的。 | that | where: 前面已经有 in，强调句里用 that。 / which: 强调句里用 that。 | 去掉 It was … that，剩下 In the park I met her。
    直到 | It was not until midnight ____ he came home. | 他直到半夜才回家。 | that | when: 强调句里用 that。 / then: then 不能连接两个句子。 | it was not until … that … 是“直到……才……”。
    的确: 后面是动词原形，要强调的是过去的动作。 | I ____ tell him the truth yesterday, but he didn't believe me. | 我昨天的确告诉了他真相，可是他不相信。 | did | do: 昨天已经过去。 / was: 后面是原形 tell。 | 强调过去的动作，在原形前面加 did。
    为什么 | Why ____ that you were late? | 你到底为什么迟到？ | was it | it was: 问句里 was 要放在 it 前面。 / was: 少了 it。 | 强调疑问词：Why was it that …?
    的确: 后面是动词原形，要强调的是她现在的喜好。 | She ____ like music. She has hundreds of records. | 她的确喜欢音乐，她有几百张唱片。 | does | do: she 后面用 does。 / is: 后面是原形 like。 | 强调现在的动作，she 用 does。
  `,
  practises: '练习突出句子里的一个部分。',
  points: '- It is … that …；do、does、did 加原形\n- 易错：见到地点就用 where',
  rule: '去掉 It is … that 还完整，就是强调句，用 that；强调人也可以用 who。',
  deeper: 'It is … that … 像一盏聚光灯，照到谁，谁就站到台前。',
})

// The wrong choices here stand bare, with no reason beside them, so their explanations come from
// forms. A choice added to a row needs either an entry there or its own reason after a colon. The
// first two rows start with the same sentence and differ in the verb that follows: buying needs
// some other pen, so one, while finding concerns the lost pen itself, so it. The remaining rows
// turn on number: weather takes that, ears takes those, shoes takes ones.
sentences({
  id: 'en11-it-one-that',
  topic: '替代词 it、one、that',
  cause: '词义混淆',
  forms: {
    it: 'it 指前面说过的同一样东西。',
    one: 'one 指同类中的一个，只代替能数的。',
    that: 'that 代替“那个……”，后面常有 of 或 in 短语。',
    those: 'those 代替复数名词。',
    ones: 'ones 代替复数名词。',
  },
  notice: '是同一样东西，还是同类的另一个？能不能数？',
  rows: `
    pen | I've lost my pen. I have to buy ____. | 我的钢笔丢了，我得买一支。 | one | it / that | 买的是另一支，不是丢的那支，用 one。
    find | I've lost my pen. I can't find ____ anywhere. | 我的钢笔丢了，哪里都找不到它。 | it | one / those | 找的就是丢的那一支，用 it。
    weather | The weather in Kunming is better than ____ in my city. | 昆明的天气比我们城市的好。 | that | it / one | weather 不能数，后面有 in 短语，用 that。
    ears | The ears of a rabbit are longer than ____ of a cat. | 兔子的耳朵比猫的长。 | those | that / it | ears 是复数，后面有 of 短语，用 those。
    shoes | These shoes are too small. Do you have any bigger ____? | 这双鞋太小，有大一点的吗？ | ones | it / those | shoes 是复数，前面有形容词 bigger，用 ones。
    population | The population of China is larger than ____ of Japan. | 中国的人口比日本多。 | that | those / it | population 在这里是单数，后面有 of 短语，用 that。
  `,
  practises: '练习用一个小词代替说过的名词。',
  points: '- it 同一个，one 同类中的一个，that 和 those 用在比较里\n- 易错：比较时用 it',
  rule: 'it 指同一样；one、ones 指同类；that、those 后面常有 of 或 in。',
  deeper: '丢了的那支笔是 it，新买的那支是 one：一个回头看，一个往前看。',
})

// Several rows work in pairs with a single thing changed. Two thirds of the apples are bad, but
// two thirds of the water is gone, because the noun after of decides. The number of students is
// growing, but a number of students are waiting, because only the first has number as its real
// subject. In the teacher and nobody rows, the noun just before the gap is plural while the right
// verb is singular, which catches anyone who matches the nearest word.
sentences({
  id: 'en11-together-with',
  topic: '意义一致与复杂主语',
  notice: '去掉后面带来的短语，真正的主语是什么？',
  rows: `
    The teacher | The teacher, together with his students, ____ planting trees. | 老师和学生们一起在植树。 | is | are: together with 后面的不算主语。 / have: 后面是 planting，要用 be。 | 真正的主语是 the teacher，用单数。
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

// 高二下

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

// Each answer sits one step further back than the real time. A present lack gives were, a missed
// chance yesterday gives had gone, and can becomes could. In the taller row, many speakers also
// accept was, so it should not be listed as a wrong choice. The tail "but he doesn't" in the as if
// row has to stay: as if can also be followed by a plain present when the thing may be true, and
// the tail shows that it is not.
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

// Suggest and insist each appear twice, once as a request and once as a statement. The doctor
// suggested that he drink more water, but the pale face suggested that he was ill, since a face
// cannot advise. In the request rows a form with should is also correct, so it is shown in
// brackets in the explanation and not offered as a wrong choice. In the two statement rows should
// be and should do are real mistakes, so there they do serve as wrong choices.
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

sentences({
  id: 'en11-never-have-i',
  topic: '部分倒装',
  notice: '否定的词或 only 加状语到了句首，助动词要提到主语前面。',
  rows: `
    Never | Never ____ such a beautiful place. | 我从来没有见过这么美的地方。 | have I seen | I have seen: never 在句首，have 要提前。 / I saw: never 在句首，要有助动词提前。 | never 在句首，把 have 提到 I 前面。
    Only then | Only then ____ my mistake. | 直到那时我才明白自己错了。 | did I realise | I realised: only then 在句首，要用 did 提前。 / did I realised: 有了 did，动词用原形。 | only 加状语在句首，请 did 来提前。
    Not until | Not until he left ____ how much I liked him. | 直到他离开，我才知道我多么喜欢他。 | did I know | I knew: not until 在句首，主句要用 did 提前。 / did I knew: 有了 did，动词用原形。 | not until 从句在句首，主句用 did I know。
    Only Tom: only 后面是主语，不是状语，语序不变。 | Only Tom ____ the answer. | 只有汤姆知道答案。 | knows | does know he: only 修饰的是主语，不倒装。 / know: 主语是汤姆一个人，动词要加 s。 | only 后面是主语，不是状语，所以不倒装。
    I can: So 到了句首，说的是“我也会”，语序怎么变？ | — I can swim. — So ____. | 我会游泳。我也会。 | can I | I can: “我也会”要把 can 提前。 / do I: 前面用的是 can。 | so 加助动词加主语是“……也是”。
    Seldom | Seldom ____ late for work. | 她上班很少迟到。 | is she | she is: seldom 在句首，is 要提前。 / does she: late 前面要有 be。 | seldom 有否定的意思，在句首时把 is 提前。
  `,
  practises: '练习在否定词开头的句子里倒装。',
  points: '- never、seldom、not until、only 加状语\n- 易错：only 修饰主语时也倒装',
  rule: '把助动词提到主语前面，和一般疑问句的语序一样。',
  deeper: '重要的词抢先站到句首，助动词就跟着往前跑了一步。',
})

// The two bus rows form a contrast: "Here comes the bus" with a noun, "here it comes" with a
// pronoun. The same split returns with "Away he ran". Unlike partial inversion, the whole verb
// moves and no do, does or did is added, which is why did sit and does the bus come fail. In the
// house row the noun before the gap is singular, but the subject two boys comes after it, so the
// verb is stand.
sentences({
  id: 'en11-here-comes',
  topic: '完全倒装',
  notice: '地点在句首，主语是名词还是代词？',
  rows: `
    公共汽车来了 | Here ____. | 公共汽车来了。 | comes the bus | the bus comes: here 在句首，主语是名词，动词要提前。 / does the bus come: 整个动词提前，不用 does。 | 主语 the bus 是名词，动词 comes 放到它前面。
    它 | Where is the bus? Oh, here ____. | 公共汽车在哪里？哦，它来了。 | it comes | comes it: 主语是代词，不倒装。 / does it come: 这里不用 does。 | 主语 it 是代词，语序不变。
    树下 | Under the tree ____ an old man. | 树下坐着一位老人。 | sat | did sit: 整个动词提前，不用 did。 / sitting: 句子里不能只有 ing 形式。 | 地点在句首，整个动词 sat 放到 an old man 前面。
    two boys | In front of the house ____ two boys. | 房子前面站着两个男孩。 | stand | stands: 主语是后面的 two boys，是复数。 / standing: 句子里不能只有 ing 形式。 | 主语在后面，two boys 是复数，动词不加 s。
    跑 | Away ____ when he saw the dog. | 他看见狗就跑开了。 | he ran | ran he: 主语是代词，不倒装。 / did he run: 这里不用 did。 | away 在句首，主语是代词 he，语序不变。
  `,
  practises: '练习把整个动词放到主语前面。',
  points: '- here、there、away、地点状语在句首\n- 易错：主语是代词也倒装',
  rule: '主语是名词才倒装，谓语的单复数看后面的主语。',
  deeper: '先把镜头对准地方，再让人物走进来：树下，坐着，一位老人。',
})

// A no matter phrase and its ever word mean the same, so both must not appear as choices in one
// row unless one of them is right for another reason. In the first row However would also be
// correct, and in the second No matter what would be, so neither is listed there. In the child
// row, though could also stand in place of as, so it does not belong among the wrong choices,
// while although does.
sentences({
  id: 'en11-no-matter',
  topic: '让步状语从句的多种形式',
  cause: '词义混淆',
  notice: '不管哪种情况，主句都不变。',
  rows: `
    无论多难 | ____ hard it is, I won't give up. | 无论多难，我都不会放弃。 | No matter how | No matter what: hard 是形容词，前面用 how。 / How: 少了“无论”。 | hard 是形容词，用 no matter how。
    无论你说什么 | ____ you say, he won't believe you. | 无论你说什么，他都不会相信。 | Whatever | However: say 缺宾语，用 whatever。 / What: 少了“无论”。 | say 缺宾语，用 whatever。
    即使 | I'll go ____ it rains. | 即使下雨，我也要去。 | even if | because: 下雨不是去的原因。 / unless: unless 是“除非”。 | “即使”是 even if。
    无论谁 | No matter ____ comes, don't open the door. | 无论谁来，都别开门。 | who | what: 来的是人。 / whoever: no matter 和 whoever 只用一个。 | comes 缺主语，说的是人，用 who。
    孩子 | Child ____ he is, he knows a lot. | 虽然他是个孩子，却懂得很多。 | as | although: 名词提到句首时，不用 although。 / but: but 不能这样连接。 | 名词提到句首，后面用 as，名词前面不加 a。
    无论你去哪里 | I'll follow you ____ you go. | 无论你去哪里，我都跟着你。 | wherever | whatever: go 缺的是地点。 / whoever: go 缺的是地点。 | go 缺地点，用 wherever。
  `,
  practises: '练习说“无论”和“即使”。',
  points: '- no matter how、whatever、even if、as\n- 易错：no matter 和 whoever 一起用',
  rule: 'no matter what 就是 whatever，no matter how 就是 however，其他也一样。',
  deeper: 'ever 是“任何时候”：加在疑问词后面，就把所有的可能都包括进来。',
})

// The two by the time rows place the gap on opposite sides. When it falls in the main clause, the
// cooking is finished before you get home, so will have cooked. When it falls in the time clause
// itself, the present get stands for the future, so will get is the trap; the hint after the cue
// points this out. The station row adds voice: stations are built by others, so been has to follow
// will have.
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

// Each row needs its surrounding sentences, as the tense of the gap is set by a time word and not
// by the verb beside it. The tree was planted in 1960, which pulls towards the past, but still
// moves the second sentence to the present, so stands. In the box row, opened is the story line
// and "the day before" lies behind it, so had put. Remove such a clue and more than one tense may
// become possible.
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

// Choices that open a sentence are capitalised, such as Therefore and Besides in the first row,
// while the forms keys are in lower case, so matching one to the other has to ignore case. The
// last row has an empty sentence cell: there is no gap, and the answer is a complete sentence. Its
// choices use the same words and differ in punctuation, so each carries its own reason, as no
// forms entry could explain a whole sentence.
sentences({
  id: 'en11-however',
  topic: '连接性副词',
  cause: '词义混淆',
  forms: {
    however: 'however 是“然而”，后面意思转折。',
    therefore: 'therefore 是“因此”，后面说结果。',
    otherwise: 'otherwise 是“否则”。',
    besides: 'besides 是“此外”，后面再加一条。',
    but: 'but 是连词，后面不用逗号隔开。',
    so: 'so 是连词，后面不用逗号隔开。',
  },
  notice: '前后两句是转折、结果、否则，还是再加一条？',
  rows: `
    然而 | The shoes are beautiful. ____, they are too expensive. | 这双鞋很漂亮，然而太贵了。 | However | Therefore / Besides | 漂亮却太贵，意思转折，用 however。
    因此 | It rained heavily all night. ____, the match was put off. | 下了一夜大雨，因此比赛推迟了。 | Therefore | However / Otherwise | 推迟是下雨的结果，用 therefore。
    否则 | Put on your coat; ____, you'll catch a cold. | 穿上大衣，否则你会着凉。 | otherwise | therefore / besides | 不穿就会着凉，用 otherwise。
    此外 | I don't want to go out. It's late; ____, I'm tired. | 我不想出去。时间晚了，此外我也累了。 | besides | otherwise / however | 又加了一条理由，用 besides。
    然而 |  | 天很冷，然而他没有穿大衣。 | It was cold; however, he wore no coat. | It was cold, however he wore no coat.: however 是副词，两个句子不能只用逗号连接。 / It was cold however; he wore no coat.: however 属于后一句，分号要放在它前面。 | however 不能连接句子，前面用分号或句号，后面用逗号。
  `,
  practises: '练习标明句与句的关系。',
  points: '- however、therefore、otherwise、besides\n- 易错：只用逗号把两个句子连起来',
  rule: '它们是副词，不是连词：前面用句号或分号，后面用逗号。',
  deeper: '连词像胶水，能把句子粘在一起；这些副词只是路牌，告诉读者接下来往哪里走。',
})

// The word in brackets after the gap is the one to change, and it also appears unchanged among the
// wrong choices of each row, so copying it never scores. The other wrong choice is usually a
// related word of the wrong class. The use row is different: useful and useless are both
// adjectives, so the class alone does not settle it and the translation 很有用 does. Choice shows
// that the change is not just a suffix, since choose loses its spelling as well.
sentences({
  id: 'en11-word-class',
  topic: '词性转换',
  notice: '空缺处在句中作什么，就要哪种词。',
  rows: `
    the | The ____ (develop) of the city has been fast. | 这座城市的发展很快。 | development | develop: the 后面要用名词。 / developed: the 和 of 中间要用名词。 | the 和 of 中间要用名词，加 ment。
    spoke | She spoke ____ (confident) in front of the class. | 她在全班面前自信地讲话。 | confidently | confident: 修饰动作 spoke，要用副词。 / confidence: confidence 是名词“自信”。 | 修饰动作用副词，加 ly。
    a | Mr Li gave us a very ____ (use) book. | 李老师给了我们一本很有用的书。 | useful | use: 名词前面要用形容词。 / useless: useless 是“没有用的”，意思相反。 | 修饰名词 book 用形容词，加 ful。
    his | Everyone was moved by his ____ (kind). | 大家都被他的善良感动了。 | kindness | kind: his 后面要用名词。 / kindly: his 后面要用名词。 | his 后面用名词，加 ness。
    will | The new road will ____ (wide) our choice of travel. | 新路会拓宽我们出行的选择。 | widen | wide: will 后面要用动词。 / width: width 是名词“宽度”。 | will 后面用动词，wide 加 n 变成 widen。
    选择 | We had to make a difficult ____ (choose). | 我们不得不作出一个困难的选择。 | choice | choose: 形容词后面要用名词。 / chosen: 形容词后面要用名词。 | difficult 修饰的是名词，choose 变成 choice。
    科学 | The book explains ____ (science) ideas in simple words. | 这本书用简单的话解释科学思想。 | scientific | science: 说“科学的”要用形容词。 / scientist: scientist 是“科学家”。 | 修饰名词 ideas 用形容词 scientific。
  `,
  practises: '练习把所给的词变成需要的词性。',
  points: '- 名词 ment、ness，形容词 ful、ic，副词 ly，动词 en\n- 易错：不看空缺处的作用',
  rule: '冠词和 his 后面用名词，名词前面用形容词，修饰动作用副词，will 后面用动词。',
  deeper: '先问这个位置需要什么，再去找合适的后缀，不要从单词开始猜。',
})
