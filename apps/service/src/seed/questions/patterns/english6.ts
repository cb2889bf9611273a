/*
 * Defines five more sets of multiple-choice English exercises with Chinese explanations, covering
 * verb patterns, linking words, plans, comparison and the past. Each rows table uses a vertical
 * bar between fields, a slash between wrong options and an ASCII colon before a reason, so prose
 * inside a field uses the full-width Chinese colon instead. The calls run when the module is
 * imported, and nothing is exported.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * Fixes the level for all the sets below. The ids passed to it start with en6- and do not repeat
 * one another or those with the en5- prefix.
 */
const sentences = sentencesFor('primary')

// The verb directly before the blank decides. Ben's sentence contains both wants and likes, but
// the blank follows likes, so the answer is cycling. No row offers a to form as a wrong option
// after like, because "like to swim" is also correct English and would give the question two right
// answers. Reasons are written inline since do fails differently after each verb: after want it
// lacks to, after like it needs -ing.
sentences({
  id: 'en6-like-want',
  topic: 'like doing 与 want to do',
  cause: '固定搭配错误',
  notice: 'like 后面说爱好，want 后面说想去做的事，动词的样子不同。',
  rows: `
    喜欢 | I like ____. | 我喜欢游泳。 | swimming | swim: like 后面不能直接跟动词原形。 / swims: like 后面不能跟 swims。 | 说爱好，like 后面用 ing 形式。
    想 | I want ____ home. | 我想回家。 | to go | go: want 后面少了 to。 / going: want 后面不用 ing 形式。 | 说想做的事，want 后面用 to 加动词原形。
    喜欢 | She likes ____ to music. | 她喜欢听音乐。 | listening | listen: likes 后面不能直接跟动词原形。 / listens: 一句话里已经有了 likes，不能再来一个 listens。 | 说爱好，likes 后面用 ing 形式。
    想当 | Tom wants ____ a doctor. | 汤姆想当医生。 | to be | be: wants 后面少了 to。 / being: wants 后面不用 ing 形式。 | wants 后面用 to 加动词原形 be。
    喜欢做什么 | What do you like ____ on Sundays? | 你星期天喜欢做什么？ | doing | do: like 后面不能直接跟动词原形。 / does: like 后面不能跟 does。 | 问爱好，like 后面用 doing。
    想做什么 | What do you want ____ this afternoon? | 今天下午你想做什么？ | to do | do: want 后面少了 to。 / doing: want 后面不用 ing 形式。 | 问想做的事，want 后面用 to do。
    不喜欢 | My brother doesn't like ____ early. | 我弟弟不喜欢早起。 | getting up | get up: like 后面不能直接跟动词原形。 / gets up: 前面已经有 doesn't，后面不能跟 gets。 | 说不喜欢做的事，like 后面也用 ing 形式。
    wants | Amy likes cats. She wants ____ one. | 艾米喜欢猫。她想养一只。 | to keep | keeping: wants 后面不用 ing 形式。 / keep: wants 后面少了 to。 | 横线在 wants 后面，用 to 加动词原形。
    likes | Ben wants to buy a bike because he likes ____. | 本想买一辆自行车，因为他喜欢骑车。 | cycling | cycle: likes 后面不能直接跟动词原形。 / cycles: 已经有了 likes，不能再来一个 cycles。 | 横线在 likes 后面，说的是爱好，用 ing 形式。
  `,
  practises: '练习说爱好和想做的事。',
  points: '- like doing 和 want to do\n- 易错：后面直接跟动词原形',
  rule: 'I like reading. 我喜欢看书。I want to read. 我想看书。',
  deeper: '爱好是一直在做的事，用 ing；想做的事还没开始，用 to 指向它。',
})

// Grammar alone often allows more than one of these words, so the translation settles the choice:
// "by bus ____ by bike" could take and, but 或者 asks for or. The forms map explains all the wrong
// options. Its line for or speaks of choosing, which does not obviously cover "Hurry up, ____ you
// will miss the bus", so that row's explanation adds that one of the two outcomes must happen.
sentences({
  id: 'en6-and-but-or',
  topic: 'and、but 和 or',
  cause: '词义混淆',
  forms: {
    and: 'and 是“和”，把差不多的意思连在一起。',
    but: 'but 是“但是”，后面的意思转了弯。',
    or: 'or 是“还是”“或者”，要从中选一样。',
  },
  notice: '前后两部分是一边的、转了弯的，还是要选一样？',
  rows: `
    和 | I have a dog ____ a cat. | 我有一只狗和一只猫。 | and | but / or | 两样都有，用 and。
    还是 | Is it a boy ____ a girl? | 是男孩还是女孩？ | or | and / but | 两个里选一个，用 or。
    但是 | He is old ____ strong. | 他年纪大，但是很有力气。 | but | and / or | 年纪大，却很有力气，意思转了弯，用 but。
    又 | The room is clean ____ bright. | 这个房间又干净又明亮。 | and | but / or | 两样都是好的，连在一起用 and。
    可是 | I like the coat, ____ it is too small. | 我喜欢这件大衣，可是它太小了。 | but | and / or | 喜欢，却穿不下，意思转了弯，用 but。
    还是 | Would you like rice ____ noodles? | 你想吃米饭还是面条？ | or | and / but | 从两样里选一样，用 or。
    然后 | We sat down ____ had lunch. | 我们坐下来，然后吃了午饭。 | and | but / or | 一件事接着一件事，用 and。
    没有来 | We waited for Tom, ____ he didn't come. | 我们等汤姆，但是他没有来。 | but | and / or | 等了他，他却没有来，意思转了弯，用 but。
    或者 | You can go there by bus ____ by bike. | 你可以坐公共汽车或者骑自行车去那里。 | or | and / but | 去一次只用一种办法，用 or。
    不然 | Hurry up, ____ you will miss the bus. | 快一点，不然你就赶不上公共汽车了。 | or | and / but | 要么快一点，要么赶不上车，两样里总有一样，用 or。
  `,
  practises: '练习把两部分连起来。',
  points: '- and、but、or\n- 易错：不看意思，都用 and',
  rule: 'and 和、又、然后；but 但是；or 还是、或者、不然。',
  deeper: '这三个词像三种路口：and 一直走，but 转弯，or 分成两条让你挑。',
})

// The blank moves through the pattern so that each part is tested: the be verb, going to itself,
// the base verb after it, and not. The clouds row is no plan but something about to happen, so the
// cue adds a hint that the notice lacks. In "are going to go to Beijing" the first going expresses
// the intention and the second go is the journey, so neither can be dropped.
sentences({
  id: 'en6-going-to',
  topic: 'be going to',
  cause: '时态/语态错误',
  notice: '这是打算做的事，要用 be going to 加动词原形。',
  rows: `
    打算 | I ____ going to visit my grandma. | 我打算去看奶奶。 | am | is: is 不跟 I。 / do: going to 前面要用 be 动词。 | I 后面用 am。
    打算 | They ____ going to play football. | 他们打算踢足球。 | are | is: they 不止一个人，不用 is。 / do: going to 前面要用 be 动词。 | they 后面用 are。
    tomorrow | She is going to ____ a film tomorrow. | 她明天打算看电影。 | see | sees: going to 后面用动词原形。 / seeing: going to 后面用动词原形。 | going to 后面用动词原形。
    this weekend | We are ____ a kite this weekend. | 这个周末我们打算做一只风筝。 | going to make | going make: going 后面少了 to。 / go to make: are 后面要用 going。 | are 后面是 going to，再跟动词原形。
    打算做什么 | What are you going to ____ tonight? | 你今晚打算做什么？ | do | doing: going to 后面用动词原形。 / does: going to 后面用动词原形。 | going to 后面用动词原形 do。
    next week | ____ your father going to buy a car next week? | 你爸爸打算下星期买车吗？ | Is | Does: 后面是 going to，要用 be 动词提问。 / Are: 爸爸是一个人，用 Is。 | 提问时把 be 放到前面；爸爸是一个人，用 Is。
    不打算 | I'm ____ going to buy it. It's too expensive. | 我不打算买它。它太贵了。 | not | don't: 前面已经有 am，只加 not。 / no: “不打算”在 am 后面加 not。 | 说“不打算”，在 am 后面加 not。
    clouds: 看到乌云就知道快要下雨；眼看要发生的事也用 be going to。 | Look at the black clouds! It ____ rain. | 看那些乌云！要下雨了。 | is going to | goes to: 说快要发生的事，用 is going to。 / are going to: it 后面用 is。 | 看到乌云，就知道雨快要来了，用 is going to。
    坐火车 |  | 我们打算坐火车去北京。 | We are going to go to Beijing by train. | We are going to going to Beijing by train.: going to 后面用动词原形。 / We going to go to Beijing by train.: going 前面少了 are。 | are going to 是“打算”，后面的 go 才是“去”。
  `,
  practises: '练习说打算。',
  points: '- be going to\n- 易错：漏掉 be，或者后面的动词变了样子',
  rule: 'I am going to，he is going to，they are going to，后面都跟动词原形。',
  deeper: '还没有做，可心已经在路上了，所以英语用 going。',
})

// Most rows rely on than to call for the comparative and test its spelling: big doubles g, nice
// adds only r, easy turns y into i, and good becomes better. The cheap row guards against doubling
// too freely, since its long ea keeps a single p. "Who is ____, you or your sister?" has no than,
// so its hint is that two people are compared. The last row tests word order: the difference, then
// older, then than me.
sentences({
  id: 'en6-taller',
  topic: '形容词的比较级',
  notice: '两个在比，要用比较级。',
  rows: `
    than | Tom is ____ (tall) than Ben. | 汤姆比本高。 | taller | tall: 有 than，要用比较级。 / more tall: tall 很短，直接加 er。 | tall 后面加 er。
    than | My hair is ____ (long) than yours. | 我的头发比你的长。 | longer | long: 有 than，要用比较级。 / more long: long 很短，直接加 er。 | long 后面加 er。
    than | This box is ____ (big) than that one. | 这个箱子比那个大。 | bigger | big: 有 than，要用比较级。 / *biger: g 要写两个。 | big 读得短，g 写两个，再加 er。
    than | Today is ____ (hot) than yesterday. | 今天比昨天热。 | hotter | hot: 有 than，要用比较级。 / *hoter: t 要写两个。 | hot 读得短，t 写两个，再加 er。
    than | My bike is ____ (nice) than his. | 我的自行车比他的漂亮。 | nicer | nice: 有 than，要用比较级。 / *niceer: nice 已经有 e，只加 r。 | nice 以 e 结尾，只加 r。
    than | The blue coat is ____ (cheap) than the red one. | 蓝色的大衣比红色的便宜。 | cheaper | cheap: 有 than，要用比较级。 / *cheapper: ea 读得长，p 只写一个。 | cheap 里的 ea 读得长，直接加 er。
    than | This question is ____ (easy) than that one. | 这道题比那道容易。 | easier | easy: 有 than，要用比较级。 / *easyer: y 要先变成 i。 | easy 的 y 变成 i，再加 er。
    than | My cat is ____ (fat) than yours. | 我的猫比你的胖。 | fatter | fat: 有 than，要用比较级。 / *fater: t 要写两个。 | fat 读得短，t 写两个，再加 er。
    than | My English is ____ (good) than before. | 我的英语比以前好。 | better | good: 有 than，要用比较级。 / *gooder: good 不加 er，它变成另一个词。 | good 很特别，变成 better。
    更高 | Who is ____, you or your sister? | 谁更高，你还是你姐姐？ | taller | tall: 在两个人里比，要用比较级。 / more taller: taller 已经是“更高”，不用再加 more。 | 虽然没有 than，却是两个人在比，用 taller。
    比我大 |  | 我哥哥比我大三岁。 | My brother is three years older than me. | My brother is older three years than me.: 大几岁要放在 older 的前面。 / My brother is than me older three years.: than me 要放到最后。 | 先说大几岁，再说 older，最后说 than me。
  `,
  practises: '练习比较两个人或者两样东西。',
  points: '- 比较级\n- 易错：该写两个字母时只写了一个，或者多加 more',
  rule: '一般加 er；big 这样读得短的，最后一个字母写两个；heavy 的 y 变 i；good 变成 better。',
  deeper: '一个人不能说“更高”，总要有另一个来比。看到 than，就找到了另一个。',
})

// The notice says the verb must change, which is wrong advice after did or didn't, so those cues
// carry a note asking for the base form. Elsewhere the bracketed verb becomes past: live adds only
// d, stop doubles p, study turns y into i, and go, eat and see change completely. Keep a finished
// time such as "last year" in each sentence; without it, present forms like lives would also be
// correct.
sentences({
  id: 'en6-yesterday',
  topic: '一般过去时',
  cause: '时态/语态错误',
  notice: '事情已经过去了，动词要用过去的样子。',
  rows: `
    yesterday | We ____ (watch) a film yesterday. | 我们昨天看了一部电影。 | watched | watch: 昨天的事，动词要变。 / watches: 这样说的是他平时看。 | watch 后面加 ed。
    yesterday | I ____ at home yesterday. | 我昨天在家。 | was | am: am 说的是现在。 / were: were 跟着 you、we、they。 | am 的过去式是 was。
    last night | They ____ very tired last night. | 他们昨晚很累。 | were | are: are 说的是现在。 / was: was 跟着 I、he、she、it。 | are 的过去式是 were。
    last Sunday | She ____ (go) to the park last Sunday. | 她上个星期天去了公园。 | went | goes: 这样说的是平时。 / *goed: go 不加 ed，它变成 went。 | go 的过去式是 went。
    this morning | I ____ (eat) two eggs this morning. | 我今天早上吃了两个鸡蛋。 | ate | eat: 早上已经过去了，动词要变。 / *eated: eat 不加 ed，它变成 ate。 | eat 的过去式是 ate。
    last year | Ben ____ (live) in London last year. | 本去年住在伦敦。 | lived | lives: 这样说的是现在住在伦敦。 / *liveed: live 已经有 e，只加 d。 | live 以 e 结尾，只加 d。
    did: did 已经说明是过去，后面的动词用原来的样子。 | What did you ____ last weekend? | 你上个周末做了什么？ | do | did: 前面已经有 did，后面用原形。 / doing: did 后面用动词原形。 | did 已经说明是过去，后面用动词原形。
    didn't: didn't 已经说明是过去，后面的动词用原来的样子。 | He didn't ____ his homework yesterday. | 他昨天没有做完作业。 | finish | finished: didn't 已经变了，后面用原形。 / finishes: didn't 后面用动词原形。 | didn't 已经说明是过去，后面用动词原形。
    yesterday | We ____ (see) a panda at the zoo yesterday. | 我们昨天在动物园看见了一只熊猫。 | saw | see: 昨天的事，动词要变。 / *seed: see 不加 d，它变成 saw。 | see 的过去式是 saw。
    two days ago | The bus ____ (stop) here two days ago. | 两天前公共汽车在这里停过。 | stopped | stops: 这样说的是平时。 / *stoped: p 要写两个。 | stop 读得短，p 写两个，再加 ed。
    last night | Amy ____ (study) English last night. | 艾米昨晚学习了英语。 | studied | studies: 这样说的是平时。 / *studyed: y 要先变成 i。 | study 的 y 变成 i，再加 ed。
    有没有去: 问过去的事请 did 帮忙，后面的动词用原来的样子。 |  | 你昨天有没有去学校？ | Did you go to school yesterday? | Did you went to school yesterday?: did 后面用动词原形 go。 / Do you go to school yesterday?: 昨天的事要用 did 来问。 | 问过去的事用 did，后面用动词原形。
  `,
  practises: '练习讲已经过去的事。',
  points: "- 一般过去时\n- 易错：did 和 didn't 后面又用过去式",
  rule: 'am、is 变 was，are 变 were；大多数动词加 ed；go、eat、see 这样的要单独记。',
  deeper: '一句话里只要有一个词说明“过去”就够了：有了 did，后面的动词就可以休息。',
})
