/*
 * Feeds grammar exercises for Chinese learners of English into two loaders, both set to the
 * 'junior' level. There are no exports: importing the module runs the calls from top to bottom,
 * and their results are not kept. Nearly all blocks pass fill-in or translation rows with one
 * right answer and two explained wrong ones, while a single block asks which sentence pattern a
 * sentence follows. Each block is self-contained, joining a small table in a template literal to a
 * hint, a rule and a closing image for the same grammar point. Blocks share no data, only the two
 * bound functions.
 */
import { kindsFor, sentencesFor } from '../sentences.ts'

/**
 * Rows passed to this function have six cells split by a pipe: cue, English with one ____ blank,
 * Chinese, right answer, two wrong answers split by a spaced slash, and an explanation. An ASCII
 * colon after a cue starts a hint for that row, and after a wrong answer it starts the reason.
 * Chinese text uses the full-width colon instead, so the two don't mix. Keep pipes, spaced slashes
 * and ASCII colons out of ordinary wording. Being a const, this must stand above the first call or
 * loading throws.
 */
const sentences = sentencesFor('junior')
/**
 * Classification rows have five cells rather than six: an empty cue, a full sentence with no
 * blank, its Chinese, the name of the kind, and an explanation. They list no wrong answers,
 * because the other names in the same kinds object are the alternatives. Don't copy a row between
 * the two functions without changing its cells to match.
 */
const kinds = kindsFor('junior')

// 初二上

sentences({
  id: 'en8-something',
  topic: '复合不定代词',
  forms: {
    something: 'something 多用在肯定句里。',
    anything: 'anything 多用在否定句和疑问句里。',
    nothing: 'nothing 是“什么也没有”。',
    everything: 'everything 是“每样东西”。',
    someone: 'someone 说的是“某个人”，多用在肯定句里。',
    anyone: 'anyone 多用在否定句和疑问句里。',
    everyone: 'everyone 是“每个人”。',
    nobody: 'nobody 是“没有人”。',
  },
  notice: '说的是人还是东西？句子是肯定的还是否定的？',
  rows: `
    想吃点东西 | I'm hungry. I want ____ to eat. | 我饿了，想吃点东西。 | something | nothing / someone | 说的是东西，又是肯定句，用 something。
    didn't | I was ill yesterday. I didn't eat ____. | 我昨天病了，什么也没吃。 | anything | nothing: 前面已经有 didn't，不能再用 nothing。 / anyone | 说的是东西，前面有 didn't，用 anything。
    有人 | ____ is knocking at the door. Go and see who it is. | 有人在敲门。去看看是谁。 | Someone | Something: something 说的是东西。 / Nobody | 说的是人，而且真的有人在敲，用 someone。
    没有人 | The room was empty. ____ was there. | 房间是空的，里面没有人。 | Nobody | Everyone / Someone | 房间是空的，一个人也没有，用 nobody。
    有趣的事: 形容词放在 something 的哪一边？ |  | 有趣的事情 | something interesting | interesting something: 形容词要放在 something 后面。 / something interest: interest 是名词，这里要用形容词。 | 修饰 something 的形容词放在它后面。
    没什么重要的 | There is ____ in today's newspaper. | 今天的报纸上没什么重要的事。 | nothing important | important nothing: 形容词要放在 nothing 后面。 / nothing importantly: 这里要用形容词。 | 修饰 nothing 的形容词放在它后面。
    人人 | ____ in our class likes the new teacher. She is so kind. | 我们班人人都喜欢新老师。她真和善。 | Everyone | Nobody / Everything | 说的是“每个人”，而且后面用 likes。
    Everyone: everyone 算一个还是几个？ | Everyone ____ here. Let's begin. | 人都到齐了。我们开始吧。 | is | are: everyone 虽然说的是所有的人，却当作单数。 / be: 句子里要用 is，不用原形。 | everyone 是“每一个人”，当作单数，用 is。
    新鲜事 | Is there ____ in your village? | 你们村里有什么新鲜事吗？ | anything new | new anything: 形容词要放在 anything 后面。 / anything news: 这里要用形容词 new。 | 问“有没有”用 anything，形容词放在后面。
  `,
  practises: '练习说“某人、没有人、什么事”。',
  points: '- something、anyone、nothing、everybody\n- 易错：把形容词放到前面，或者一句话里说了两个“不”',
  rule: 'some 开头的多用在肯定句，any 开头的多用在否定句和疑问句；形容词放在它们后面；谓语用单数。',
  deeper: 'something 里的 some 已经占了前面的位置，形容词只好排到后面：something new。',
})

// Each cue in the fill-in tables is copied letter for letter from the English or the Chinese of
// its own row, here 自学 from 我爸爸自学了弹吉他, so editing a sentence means checking its cue too. A leading
// asterisk, as in *hisself or *theirselves, sits on a badly formed word and is part of the row
// text. Several sentences need their context: without "He never had a teacher", the wrong option
// him would also fit "My father taught ____".
sentences({
  id: 'en8-myself',
  topic: '反身代词',
  notice: '做事的人和承受这件事的人，是不是同一个？',
  rows: `
    我自己 | I can do it by ____. | 我自己就能做。 | myself | me: by me 说的不是“独自”。 / *meself: 前半部分是 my。 | “我自己”是 myself，by myself 就是“独自”。
    她 | She looked at ____ in the mirror. | 她看着镜子里的自己。 | herself | her: 用 her 就是在看另一个女孩。 / hers: hers 是“她的”。 | 看的人和被看的人都是她，用 herself。
    自己 | The boy fell and hurt ____. | 男孩摔倒，伤了自己。 | himself | him: 用 him 就是伤了另一个人。 / *hisself: 前半部分是 him。 | 受伤的就是摔倒的男孩，用 himself。
    孩子们 | Help ____ to some cake, children! | 孩子们，随便吃些蛋糕吧！ | yourselves | yourself: 孩子不止一个。 / themselves: 这是在对孩子们说话，说的是“你们”。 | 对好几个人说“你们自己”，用 yourselves。
    他们 | They enjoyed ____ at the party. | 他们在聚会上玩得很开心。 | themselves | them: enjoy 后面要用“他们自己”。 / *theirselves: 前半部分是 them。 | enjoy oneself 是“玩得开心”，they 用 themselves。
    我们: 句子已经有了宾语 the cake，这里强调是“我们自己”动手做的。 | We made the cake ____. | 这个蛋糕是我们自己做的。 | ourselves | us: 句子已经有了宾语 the cake，不能再放一个 us。 / *ourself: 我们不止一个人，词尾是 selves。 | 强调是自己动手，用 ourselves。
    自学 | My father taught ____ to play the guitar. He never had a teacher. | 我爸爸自学了弹吉他。他从来没有老师。 | himself | him: 用 him 就是教了另一个人，可他没有老师，是自己学会的。 / his: his 是“他的”。 | 教的人和学的人都是爸爸，用 himself。
    猫 | The cat is washing ____. | 猫正在清洗自己。 | itself | it: 用 it 就是在洗别的东西。 / its: its 是“它的”。 | 洗的和被洗的是同一只猫，用 itself。
    照顾 | Tom, you are old enough to look after ____. | 汤姆，你已经长大，可以照顾自己了。 | yourself | yourselves: 只对汤姆一个人说，不用复数。 / your: your 后面要有名词。 | 对一个人说“你自己”，用 yourself。
  `,
  practises: '练习说“自己”。',
  points: '- 反身代词\n- 易错：写成 hisself、theirselves，或者一个和几个不分',
  rule: 'myself、yourself、himself、herself、itself；几个人用 ourselves、yourselves、themselves。',
  deeper: '动作像一个球，扔出去又回到自己手里，所以叫“反身”。',
})

// The optional cause names the type of mistake, and blocks without a clear single type leave it
// out. Each row sets the opposite participle against the answer, plus a related word of the wrong
// form such as interest or excitedly. The puzzled look row stops learners from reducing the rule
// to "ed for people, ing for things": a look is a thing, yet it shows what he feels, so puzzled
// fits. "He didn't understand the question" is what rules out puzzling there.
sentences({
  id: 'en8-interested',
  topic: '-ed 形容词与 -ing 形容词',
  cause: '词义混淆',
  notice: '说的是人的感受，还是引起这种感受的人或事？',
  rows: `
    film | The film is very ____. | 这部电影很有意思。 | interesting | interested: interested 说的是感到有兴趣的人。 / interest: 这里要用形容词。 | 电影使人感兴趣，用 interesting。
    We | We are ____ in this film. | 我们对这部电影感兴趣。 | interested | interesting: interesting 说的是使人感兴趣的事物。 / interest: 这里要用形容词。 | 感兴趣的是我们，用 interested。
    news | What ____ news! We won! | 多么令人激动的消息！我们赢了！ | exciting | excited: 消息自己不会激动。 / excite: 这里要用形容词。 | 消息使人激动，用 exciting。
    children | The ____ children couldn't sleep. | 激动的孩子们睡不着觉。 | excited | exciting: exciting 说的是使人激动的事物。 / excitedly: 名词前面要用形容词。 | 激动的是孩子们，用 excited。
    long day | I felt ____ after the long day. | 忙了一整天，我觉得很累。 | tired | tiring: tiring 说的是使人累的事。 / tire: 这里要用形容词。 | 觉得累的是我，用 tired。
    lesson | The lesson was so ____ that two boys fell asleep. | 这堂课太无聊，两个男生睡着了。 | boring | bored: bored 说的是感到无聊的人。 / bore: 这里要用形容词。 | 课使人觉得无聊，用 boring。
    answer | I was ____ at his answer. | 他的回答使我很惊讶。 | surprised | surprising: 感到惊讶的是我。 / surprise: 这里要用形容词。 | 惊讶的是我，用 surprised。
    look | There was a ____ look on his face. He didn't understand the question. | 他脸上露出困惑的表情。他没有听懂问题。 | puzzled | puzzling: puzzling look 是“让别人困惑的表情”。 / puzzle: 名词前面要用形容词。 | 表情说出了他心里的困惑，所以用 puzzled。
    directions | The directions were ____. We got lost. | 指路的话说得让人糊涂。我们迷路了。 | confusing | confused: 话自己不会糊涂。 / confuse: 这里要用形容词。 | 话让人糊涂，用 confusing。
  `,
  practises: '练习分清“感到……的”和“令人……的”。',
  points: '- ed 和 ing 结尾的形容词\n- 易错：以为 ed 只说人、ing 只说东西',
  rule: 'interested 感兴趣的，interesting 令人感兴趣的；excited 激动的，exciting 令人激动的。',
  deeper: 'ing 是把感受送出去，ed 是把感受收进来。人也可以把无聊送给别人：He is boring.',
})

// A row may leave the English cell empty, as the second 不如 row does; the task is then to translate
// the Chinese, and the answer and both wrong options are whole sentences with their own full
// stops. The ASCII colon follows that full stop directly, as in "as yours.: ". The books and milk
// rows form a pair: many is right for one and wrong for the other, and much the reverse, so their
// explanations must stay matched to countability.
sentences({
  id: 'en8-as-as',
  topic: '原级比较',
  notice: '两边一样，还是一方不如另一方？',
  rows: `
    一样高 | Tom is as ____ as his father. | 汤姆和他爸爸一样高。 | tall | taller: 两个 as 中间用原级。 / tallest: 两个 as 中间用原级。 | 一样高，两个 as 中间用原级 tall。
    不如 | This film is not as ____ as that one. | 这部电影不如那部好看。 | good | better: 两个 as 中间用原级。 / well: 说电影怎么样用形容词。 | not as … as 是“不如”，中间用原级。
    一样快 | She runs as ____ as her brother. | 她跑得和她哥哥一样快。 | fast | faster: 两个 as 中间用原级。 / fastly: 英语里没有 fastly 这个词。 | 两个 as 中间用原级；fast 自己就能修饰动作。
    一样仔细 | He writes as ____ as you. | 他写字和你一样仔细。 | carefully | careful: 修饰动作 writes，要用副词。 / more carefully: 两个 as 中间用原级。 | 说的是写得怎么样，用副词 carefully。
    books | I have as ____ books as you. | 我的书和你的一样多。 | many | much: books 能数，用 many。 / more: 两个 as 中间用原级。 | books 能数，用 many。
    milk | He drinks as ____ milk as his sister. | 他喝的牛奶和他姐姐一样多。 | much | many: 牛奶不能数，用 much。 / more: 两个 as 中间用原级。 | 牛奶不能数，用 much。
    不如 |  | 我的房间不如你的大。 | My room is not as big as yours. | My room is not as bigger as yours.: 两个 as 中间用原级。 / My room is not as big than yours.: 有了前面的 as，后面还是 as，不用 than。 | not as 加原级，再加 as。
    两倍: “两倍”放在第一个 as 前面，两个 as 中间怎么用？ | This box is twice as ____ as that one. | 这个箱子的重量是那个的两倍。 | heavy | heavier: 两个 as 中间用原级。 / heavily: 说箱子怎么样用形容词。 | 倍数放在第一个 as 前面，中间仍然用原级。
  `,
  practises: '练习说“和……一样”和“不如……”。',
  points: '- as … as、not as … as\n- 易错：中间用比较级，或者后一个 as 写成 than',
  rule: 'as 加原级加 as 是“一样”，前面加 not 是“不如”。修饰动作时，中间用副词。',
  deeper: '两个 as 像天平的两只盘子，两边一样重，中间就不需要“更”。',
})

// Three structures share this block, so the hint asks which one is meant before any form is
// chosen. An answer may run to several words, and its capital follows the place of the blank: "the
// more" in mid-sentence, "The more careful" at the start. Wrong options break one part of the
// structure at a time. For "more and more beautiful", one adds er to a long adjective and the
// other says more only once. The weather row is about the pronoun that, not about degree, so it
// carries its own question.
sentences({
  id: 'en8-much-taller',
  topic: '比较级的常用句式',
  notice: '看看是“……得多”“越来越……”，还是“越……就越……”。',
  rows: `
    高得多 | He is ____ taller than me. | 他比我高得多。 | much | very: very 不能修饰比较级。 / more: taller 已经是比较级。 | “……得多”在比较级前面加 much。
    一点 | Today is ____ colder than yesterday. | 今天比昨天冷一点。 | a little | a few: a few 是“几个”。 / very: very 不能修饰比较级。 | “……一点”在比较级前面加 a little。
    越来越热 | It's getting ____. | 天气越来越热。 | hotter and hotter | hot and hot: 要用两个比较级。 / more and more hot: hot 很短，加 er，不用 more。 | “越来越”把比较级说两遍，中间用 and。
    越来越美丽 | Our city is becoming ____. | 我们的城市越来越美丽。 | more and more beautiful | beautifuler and beautifuler: 长的形容词不加 er。 / more beautiful and beautiful: 要把 more 说两遍。 | 长的形容词把 more 说两遍。
    越多 | The more you read, ____ you will know. | 你读得越多，知道得就越多。 | the more | more: 前面少了 the。 / the most: 后半句也要用比较级。 | “越……就越……”两边都用 the 加比较级。
    越仔细 | ____ you are, the fewer mistakes you will make. | 你越仔细，错误就越少。 | The more careful | More careful: 前面少了 the。 / The most careful: 前半句也要用比较级。 | “越……就越……”两边都用 the 加比较级。
    甚至更热 | Yesterday was hot, but today is ____. | 昨天很热，今天甚至更热。 | even hotter | very hotter: very 不能修饰比较级。 / even hot: 今天和昨天比，要用比较级。 | “甚至更……”在比较级前面加 even。
    比: 天气要和天气比，用哪个词代替 the weather？ | The weather here is warmer than ____ in Beijing. | 这里的天气比北京的暖和。 | that | it: 后面跟着 in Beijing，不能用 it。 / those: weather 不能数，不用 those。 | 天气要和天气比，用 that 代替 the weather。
  `,
  practises: '练习把比较说得更准确。',
  points: '- much taller、hotter and hotter、the more … the more …\n- 易错：用 very 修饰比较级',
  rule: '比较级前面可以加 much、a little、even；“越来越”说两遍；“越……越……”两边都加 the。',
  deeper: 'very 说的是“很”，不需要比；much 说的是“差多少”，正好放在比较级前面。',
})

// A word in brackets after the blank, such as (heavy), gives the base form, so those rows test how
// the ending is built: heavy, then heavi, then heaviest. Rows without brackets test a choice
// instead, such as cities against city after "one of", or of against in. The phrase after the
// blank supplies the range: "of the three" counts more than two, which rules out heavier. For the
// five children, Li Ming belongs to the group named, so of is right where a place would take in.
sentences({
  id: 'en8-tallest',
  topic: '形容词和副词的最高级',
  notice: '在三个或更多里面比，用最高级。',
  rows: `
    in our class | Tom is the ____ (tall) boy in our class. | 汤姆是我们班最高的男孩。 | tallest | taller: 全班人一起比，不止两个。 / tall: 前面有 the，后面有范围，要用最高级。 | 全班人一起比，tall 加 est。
    of the three | This box is the ____ (heavy) of the three. | 这个箱子是三个里面最重的。 | heaviest | heavier: 有三个，不用比较级。 / *heavyest: y 要先变成 i。 | 三个里面比，heavy 的 y 变成 i，再加 est。
    of all | This is the ____ (good) film of all. | 这是所有电影里最好的。 | best | better: 有很多部，不用比较级。 / *goodest: good 不加 est。 | good 的最高级是 best。
    in the world | The Nile is one of the ____ rivers in the world. | 尼罗河是世界上最长的河流之一。 | longest | longer: 和世界上所有的河比，要用最高级。 / most long: long 很短，加 est。 | one of the 后面用最高级加复数。
    in China: “之一”说明最大的不止一个。 | Shanghai is one of the biggest ____ in China. | 上海是中国最大的城市之一。 | cities | city: “之一”说明最大的城市有好几个。 / city's: 这里要用复数，不是“城市的”。 | one of 后面的名词用复数。
    in the book | This is the ____ question in the book. | 这是书里最难懂的问题。 | most difficult | difficultest: 长的形容词不加 est。 / more difficult: 和书里所有的问题比，要用最高级。 | 长的形容词前面加 most。
    of the four | Amy runs the ____ (fast) of the four girls. | 艾米是四个女孩里跑得最快的。 | fastest | faster: 有四个人，不用比较级。 / *fastliest: fast 自己就是副词，直接加 est。 | fast 加 est。
    the five children: 后面是地方，还是一起比的人？ | Li Ming is the youngest ____ the five children. | 李明是五个孩子里最小的。 | of | in: in 后面是地方或者班级、队伍。 / than: than 跟着比较级。 | 后面是五个孩子，李明是其中一个，用 of。
    最厉害 | It was the ____ (bad) storm in ten years. | 那是十年来最厉害的一场暴风雨。 | worst | worse: 和十年里所有的暴风雨比，要用最高级。 / *baddest: bad 不加 est。 | bad 的最高级是 worst。
  `,
  practises: '练习说“最……”。',
  points: '- 最高级\n- 易错：漏掉 the，或者 in 和 of 不分',
  rule: '短的加 est，长的前面加 most；good – best，bad – worst。地方用 in，同类的人和物用 of。',
  deeper: '“最高的”只有一个，听的人知道是哪一个，所以前面有 the。',
})

sentences({
  id: 'en8-carefully',
  topic: '方式副词',
  notice: '修饰的是动作还是名词？',
  rows: `
    writes | She writes ____ (careful). | 她写得很仔细。 | carefully | careful: 修饰动作 writes，要用副词。 / *carefuly: 词尾是 lly。 | 说的是写得怎么样，careful 加 ly。
    speak | Please speak ____ (slow). | 请慢慢说。 | slowly | slows: slows 是动词。 / *slowily: 直接加 ly。 | 说的是说话怎么样，slow 加 ly。
    唱得 | Amy sings very ____. | 艾米唱得很好。 | well | good: good 修饰名词，修饰 sings 要用 well。 / goodly: good 的副词是 well。 | 说的是唱得怎么样，good 的副词是 well。
    laughed | They laughed ____ (happy). | 他们高兴地笑了。 | happily | happy: 修饰动作 laughed，要用副词。 / *happyly: y 要先变成 i。 | happy 的 y 变成 i，再加 ly。
    努力 | He works very ____. | 他工作很努力。 | hard | hardly: hardly 是“几乎不”。 / harder: very 后面用原级。 | hard 自己就能修饰动作，不加 ly。
    几乎什么也看不见: 意思是“努力”，还是“几乎不”？ | It was so dark that I could ____ see anything. | 天太黑，我几乎什么也看不见。 | hardly | hard: hard 是“努力地”。 / harder: harder 是“更努力地”。 | “几乎不”是 hardly，和 hard 的意思完全不同。
    下得 | It's raining ____ (heavy). | 雨下得很大。 | heavily | heavy: 修饰动作 raining，要用副词。 / *heavyly: y 要先变成 i。 | heavy 的 y 变成 i，再加 ly。
    looks: looks 在这里是“看起来”，后面说明汤怎么样。 | The soup looks ____. | 这汤看起来很好喝。 | good | goodly: good 的副词不是 goodly，而且这里要用形容词。 / badly: badly 是“很糟地”，意思相反。 | look 在这里是“看起来”，后面用形容词说明汤怎么样。
    友好 | She is a ____ girl. Everyone likes her. | 她是个友好的女孩，大家都喜欢她。 | friendly | friend: 名词前面要用形容词。 / friends: 名词前面要用形容词。 | friendly 虽然以 ly 结尾，却是形容词。
  `,
  practises: '练习说一件事做得怎么样。',
  points: '- 副词\n- 易错：good 和 well、hard 和 hardly 不分',
  rule: '大多数形容词加 ly 变成副词；good – well；hard 和 fast 不变。',
  deeper: '形容词给名词穿衣服，副词给动作配音乐：a slow song，sing slowly。',
})

// The forms object holds one reason per word, so a wrong option that appears bare in a row, such
// as all / none, still has an explanation. Any bare option added to a row needs a key here; an
// option with its own reason after a colon doesn't. Keys are lower case even though options that
// open a sentence are written Either, Neither and None. The last two rows test verb agreement and
// "Neither do I", which the word meanings don't settle, so their options carry reasons of their
// own.
sentences({
  id: 'en8-both',
  topic: 'both、either、neither、all、none',
  cause: '词义混淆',
  forms: {
    both: 'both 是“两个都”。',
    all: 'all 是“三个或更多都”。',
    neither: 'neither 是“两个都不”。',
    none: 'none 是“三个或更多都不”。',
    either: 'either 是“两个里的随便哪一个”。',
    any: 'any 用在三个或更多里。',
  },
  notice: '一共有几个？说的是都、都不，还是随便一个？',
  rows: `
    My parents | My parents are ____ teachers. | 我父母都是老师。 | both | all / none | 父母是两个人，“都”用 both。
    three | I have three brothers. They are ____ taller than me. | 我有三个哥哥。他们都比我高。 | all | both / neither | 有三个人，“都”用 all。
    two | I tried two pairs of shoes, but ____ of them fitted me. | 我试了两双鞋，可是都不合脚。 | neither | all / both | 有两双，“都不”用 neither。
    20 | There are 20 students in the class, but ____ of them could answer the question. | 班里有 20 个学生，可是没有一个能回答这个问题。 | none | neither / all | 有 20 个人，“都不”用 none。
    两天 | — Shall we meet on Saturday or Sunday? — ____ is fine. I'm free on both days. | 我们星期六见面还是星期天？哪天都行，两天我都有空。 | Either | Neither / None | 两天里随便哪一天都行，用 either。
    两边 | There are trees on ____ side of the street. | 街道两边都有树。 | either | both: both 后面要用复数 sides。 / all: 街道只有两边。 | side 是单数，“两边中的每一边”用 either。
    都是: both 说的是两个人，谓语用单数还是复数？ | Both of my sisters ____ doctors. | 我的两个姐姐都是医生。 | are | is: both 说的是两个人，用复数。 / be: 句子里要用 are，不用原形。 | both 后面的谓语用复数。
    我也不: 前面说的是“不”，跟着说“我也不”。 | — I don't like coffee. — ____ do I. | 我不喜欢咖啡。我也不喜欢。 | Neither | So: 前面说的是“不”，so 用来跟着肯定的话。 / Either: “我也不”不能用 either 开头。 | 跟着别人说“我也不”，用 neither 开头。
  `,
  practises: '练习说“都”“都不”和“随便哪一个”。',
  points: '- both、either、neither 说两个，all、none 说三个或更多\n- 易错：不数一共有几个',
  rule: '两个：both 都，neither 都不，either 任一个。三个或更多：all 都，none 都不。',
  deeper: '英语对“二”特别在意，因为人有两只手、两只眼，成双的东西到处都是。',
})

// Two questions pick the word: is the total known, and does a noun follow? With 40 students and
// ten boys, the remaining 30 are a definite group, so the others; with two pens and one named, one
// is left, so the other. When no total is set, as with a second piece of cake, another fits. Keys
// holding a space need quotes in the object. In the ten minutes row another stands before a
// plural, because the number and noun count as one stretch of time.
sentences({
  id: 'en8-another',
  topic: 'other 与 another',
  cause: '词义混淆',
  forms: {
    another: 'another 是“又一个”，没有限定一共有几个。',
    'the other': 'the other 是“两个里的另一个”。',
    others: 'others 是“别的人或物”，后面不能再跟名词。',
    'the others': 'the others 是“剩下的全部”。',
    other: 'other 后面要跟名词。',
  },
  notice: '一共有几个，是不是都说到了？',
  rows: `
    two | I have two pens. One is red, and ____ is blue. | 我有两支钢笔。一支是红的，另一支是蓝的。 | the other | another / others | 一共两支，剩下的只有一支，用 the other。
    再来 | This cake is great. Can I have ____ piece? | 这蛋糕真好吃。我能再来一块吗？ | another | other: other 后面跟复数名词，“再一块”用 another。 / the others | “再来一块”没有说一共有几块，用 another。
    有的 | Some children are singing, and ____ are dancing. | 有的孩子在唱歌，有的在跳舞。 | others | another / other | some … others … 是“有的……有的……”。
    其余 | There are 40 students in our class. Ten are boys, and ____ are girls. | 我们班有 40 个学生。十个是男生，其余的是女生。 | the others | another / the other | 一共 40 个，剩下的全部都是女生，用 the others。
    别的 | Do you have any ____ questions? | 你还有别的问题吗？ | other | others / another | 后面有名词 questions，用 other。
    另一只 | He had a book in one hand and a cup in ____ hand. | 他一只手拿着书，另一只手拿着杯子。 | the other | another / others | 人有两只手，剩下的只有一只，用 the other。
    十分钟 | Please wait ____ ten minutes. | 请再等十分钟。 | another | other: “再十分钟”把 another 放在数字前面。 / others | another 加数字是“再……”，把十分钟当作一段。
    别人 | We should think of ____ before ourselves. | 我们应该先为别人着想，再想自己。 | others | other / another | 说的是“别的人”，后面没有名词，用 others。
  `,
  practises: '练习说“另一个”和“其余的”。',
  points: '- another、the other、others、the others\n- 易错：两个里的另一个也用 another',
  rule: '两个里的另一个用 the other；随便再来一个用 another；别的一些用 others；剩下的全部用 the others。',
  deeper: '有 the，就是数得清剩下的是哪些；没有 the，外面还有很多。',
})

// Four answers come from two yes-or-no tests, countable or not and some or almost none, and each
// answer is used in two rows. The wrong options each fail just one test. For "a few friends", few
// fails on amount and a little fails on countability. Keep that pairing when adding rows, and keep
// the clue sentence as well: "He feels lonely" is what makes few right, since "He has a few
// friends" is good English by itself.
sentences({
  id: 'en8-few-little',
  topic: 'few 与 little',
  cause: '词义混淆',
  forms: {
    few: 'few 是“几乎没有”，后面是能数的东西。',
    'a few': 'a few 是“有几个”，后面是能数的东西。',
    little: 'little 是“几乎没有”，后面是不能数的东西。',
    'a little': 'a little 是“有一点”，后面是不能数的东西。',
  },
  notice: '看两件事：能不能数，是有一些还是几乎没有。',
  rows: `
    有几个 | I have ____ friends here. We often play together. | 我在这里有几个朋友。我们经常一起玩。 | a few | few / a little | friends 能数，而且真的有朋友，用 a few。
    一点 | There is ____ milk in the fridge. Let's make some tea with it. | 冰箱里有一点牛奶。我们用它来做奶茶吧。 | a little | little / a few | 牛奶不能数，而且真的有，用 a little。
    几乎没有朋友 | He is new here and has ____ friends. He feels lonely. | 他刚来，几乎没有朋友。他觉得孤单。 | few | a few / little | friends 能数；他觉得孤单，说明几乎没有朋友，用 few。
    几乎没有时间 | Hurry up! We have ____ time. | 快点！我们几乎没有时间了。 | little | a little / few | 时间不能数；要快点，说明几乎没有时间了，用 little。
    几乎没有学生 | The book is too hard. ____ students can understand it. | 这本书太难，几乎没有学生看得懂。 | Few | A few / Little | students 能数；书太难，看得懂的几乎没有，用 few。
    几天 | Grandma will stay with us for ____ days. | 奶奶会和我们一起住几天。 | a few | few / a little | days 能数，说的是“有几天”，用 a few。
    只会一点 | — Do you speak French? — Yes, just ____. | 你会说法语吗？会，只会一点。 | a little | little / a few | 回答说会，所以是“有一点”，用 a little。
    几乎没有下雨 | There was ____ rain last year, so the river is dry. | 去年几乎没有下雨，所以河干了。 | little | a little / few | 雨水不能数；河都干了，说明几乎没有下雨，用 little。
  `,
  practises: '练习说“有一些”和“几乎没有”。',
  points: '- few、a few、little、a little\n- 易错：只看能不能数，不看后面的意思',
  rule: '能数用 few，不能数用 little；有 a 是“有一些”，没有 a 是“几乎没有”。',
  deeper: 'a 就像手里还有的那一点。把 a 拿走，手里就几乎空了。',
})

// Covering the subject and verb leaves the part that decides the answer. "clever girl she is"
// leaves clever girl, a noun phrase, so what; "clever she is" leaves an adjective, so how. The
// article is a second decision inside the what rows: a singular countable noun needs it, while
// flowers and weather refuse it. An follows the sound of the next word, interesting, not of the
// noun idea. Each blank includes the article where one is needed, so that both decisions are
// tested at once.
sentences({
  id: 'en8-what-a',
  topic: '感叹句',
  notice: '去掉主语和谓语，剩下的中心是名词还是形容词、副词？',
  rows: `
    girl | ____ clever girl she is! | 她是个多么聪明的女孩啊！ | What a | How: 中心是名词 girl，用 what。 / What: girl 能数，又只有一个，少了 a。 | 去掉 she is，剩下 clever girl，中心是名词，用 what a。
    clever | ____ clever she is! | 她多么聪明啊！ | How | What: 后面没有名词，用 how。 / What a: 后面没有名词，用 how。 | 去掉 she is，只剩形容词 clever，用 how。
    flowers | ____ beautiful flowers they are! | 多么美丽的花啊！ | What | How: 中心是名词 flowers，用 what。 / What a: flowers 是复数，不用 a。 | 中心是名词 flowers，又是复数，用 what。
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

// What follows the adjective settles too against so: "to go" calls for too, and a that-clause
// calls for so. Enough is a matter of position, which is why its blanks cover two words; with a
// one-word blank the order couldn't be tested. It comes after old and fast but before money. "too
// old" is well-formed English and wrong only in meaning, so the Chinese sentence is needed to
// reject it. Not is wrong in the tea translation because too … to already says the thing can't be
// done.
sentences({
  id: 'en8-too-enough',
  topic: 'too、enough 与 so',
  notice: '程度够了、太过了，还是到了会有某种结果的地步？',
  rows: `
    太 | He is ____ young to go to school. | 他太小，还不能上学。 | too | so: 后面是 to go，前面用 too。 / enough: enough 要放在 young 后面。 | too … to … 是“太……，不能……”。
    够大 | She is ____ to go to school. | 她够大了，可以上学了。 | old enough | enough old: enough 要放在形容词后面。 / too old: too old to go 就成了“太大，不能去”。 | enough 放在形容词 old 后面。
    that | The box was ____ heavy that I couldn't move it. | 箱子太重，我搬不动。 | so | too: 后面是 that，前面用 so。 / enough: enough 要放在 heavy 后面。 | so … that … 是“这么……，结果……”。
    足够的钱 | I don't have ____ to buy the bike. | 我没有足够的钱买那辆自行车。 | enough money | enough moneys: money 不能数，不加 s。 / too money: too 后面不能直接跟名词。 | enough 修饰名词时，放在名词前面。
    不够快 | He didn't run ____ to catch the bus. | 他跑得不够快，没赶上公共汽车。 | fast enough | enough fast: enough 要放在副词后面。 / too fast: 跑得太快怎么会赶不上呢？ | enough 放在副词 fast 后面。
    太烫 |  | 茶太烫，喝不了。 | The tea is too hot to drink. | The tea is so hot to drink.: 后面是 to drink，前面用 too。 / The tea is too hot not to drink.: too … to … 已经有“不能”的意思，不用再加 not。 | too hot to drink 就是“太烫，不能喝”。
    that | It was ____ hot that we stayed at home all day. | 天太热，我们整天待在家里。 | so | very: very 不能和 that 配成“这么……，结果……”。 / too: 后面是 that，前面用 so。 | 后面有 that 引出结果，前面用 so。
  `,
  practises: '练习说“太……”“够……”和“这么……”。',
  points: '- too … to、enough to、so … that\n- 易错：把 enough 放在形容词前面',
  rule: 'too 和 so 放在形容词前面，enough 放在形容词后面、名词前面。',
  deeper: 'too 已经越过了线，所以“不能”；enough 刚好到线，所以“可以”。',
})

// Plain rows test to plus the base verb, with ing and a form without to as the usual traps. The
// question-word rows need more care, because two of them look alike. In "what to do" the verb
// still needs an object and what supplies it; in "how to do it" the object is already there, so
// what would give do two objects. Dropping it from the end of that English sentence would
// therefore make its wrong option what to do correct.
sentences({
  id: 'en8-decide-to',
  topic: '不定式作宾语',
  cause: '固定搭配错误',
  notice: '这个动词后面接 to 加动词原形。',
  rows: `
    decided | We decided ____ at home. | 我们决定待在家里。 | to stay | staying: decide 后面用 to 加原形。 / stay: 少了 to。 | decide 后面接 to do。
    hope | I hope ____ you soon. | 我希望很快见到你。 | to see | seeing: hope 后面用 to 加原形。 / see: 少了 to。 | hope 后面接 to do。
    plan | They plan ____ Xi'an next month. | 他们计划下个月去西安游览。 | to visit | visiting: plan 后面用 to 加原形。 / visits: plan 后面不能跟 visits。 | plan 后面接 to do。
    不买 | She decided ____ the expensive coat. | 她决定不买那件很贵的大衣。 | not to buy | to not buying: to 后面用动词原形。 / don't buy: “不做”在 to 前面加 not。 | “决定不做”是 decide not to do。
    怎么 | Can you show me ____ the machine? | 你能教我怎么用这台机器吗？ | how to use | how use: how 后面少了 to。 / to how use: how 要放在 to 前面。 | “怎么用”是 how to use。
    做什么 | I don't know ____ next. | 我不知道接下来该做什么。 | what to do | how to do: do 后面少了“什么”，要用 what。 / what do: what 后面少了 to。 | do 的宾语是 what，所以说 what to do。
    怎么做 | Can you tell me ____ it? | 你能告诉我怎么做这件事吗？ | how to do | what to do: do 后面已经有 it，不能再用 what。 / how do: how 后面少了 to。 | do 后面已经有宾语 it，问的是方法，用 how to do it。
    同意 | Dad agreed ____ me to the zoo. | 爸爸同意带我去动物园。 | to take | taking: agree 后面用 to 加原形。 / took: 句子已经有了动词 agreed。 | agree 后面接 to do。
  `,
  practises: '练习在 decide、hope、plan 后面接动词。',
  points: '- decide、hope、plan、agree to do\n- 易错：what to do 和 how to do it 混在一起',
  rule: 'decide、hope、plan、want、agree 后面接 to do；疑问词也可以加 to do。',
  deeper: '决定、希望、计划的事都还在前面，to 就指向那个还没到的时候。',
})

// Clues around the blank separate will from be going to, since both can speak of the future. A
// ringing phone means deciding on the spot, so will answer; tickets already bought mean an earlier
// plan, so are going to see. Without the ticket sentence, the last case would lose its reason. The
// points string uses double quotes because won't contains an apostrophe; the \n in it is still a
// line break, as it is in single quotes.
sentences({
  id: 'en8-will',
  topic: 'will 表示将来',
  cause: '时态/语态错误',
  notice: '这是预测、许诺、刚刚的决定，还是早就有的打算？',
  rows: `
    tomorrow | It ____ sunny tomorrow. | 明天会是晴天。 | will be | will is: will 后面用动词原形。 / will: sunny 前面少了 be。 | will 后面用动词原形 be。
    promise | I promise I ____ late again. | 我保证不再迟到。 | won't be | won't: late 前面少了 be。 / don't will be: will 的否定是 won't。 | 许诺用 will，“不会”是 won't。
    ringing | — The phone is ringing. — I ____ it. | 电话响了。我来接。 | will answer | will answering: will 后面用动词原形。 / answered: 电话还没有接。 | 听到铃声才决定去接，用 will。
    in 2050 | What ____ our life be like in 2050? | 2050 年我们的生活会是什么样？ | will | is: 后面有 be，前面要用 will。 / does: 2050 年还没有到。 | 预测将来用 will，提问时放到主语前面。
    There | There ____ a football match this Saturday. | 这个星期六会有一场足球赛。 | will be | will have: “某处有”用 there be，不用 have。 / will is: will 后面用动词原形。 | there be 的将来是 there will be。
    票 | I've already bought the tickets. We ____ a film tonight. | 票我已经买好了。我们今晚打算看电影。 | are going to see | going to see: 前面少了 are。 / will seeing: will 后面用动词原形。 | 票都买好了，是早就有的打算，用 be going to。
    不会 | Don't worry. The dog ____ bite you. | 别担心，这只狗不会咬你。 | won't | willn't: will 和 not 合起来是 won't。 / isn't: isn't 后面不能跟动词原形。 | “不会”是 will not，合起来是 won't。
  `,
  practises: '练习说将来的事。',
  points: "- will 和 won't\n- 易错：will 后面漏掉 be，或者用 is",
  rule: '预测、许诺、当场的决定用 will；早就有的打算用 be going to。后面都用动词原形。',
  deeper: 'will 本来是“愿意”。话一出口就愿意去做的事，正好用它来说。',
})

// Where the blank falls decides the tense. Inside the if or unless clause the present tense stands
// for the future, so rains; in the main clause will stays, so will pass. The rows with a blank in
// the main clause, along with the one asking for unless, carry their own hint because the shared
// one speaks about the condition. In the swimming row isn't would be a second negative after
// unless, turning the meaning into swimming only when it is too cold.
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

// 初二下

sentences({
  id: 'en8-should',
  topic: 'should 与 had better',
  notice: '提建议时，后面直接跟动词原形。',
  rows: `
    应该 | You should ____ more vegetables. | 你应该多吃蔬菜。 | eat | to eat: should 后面不用 to。 / eating: should 后面用动词原形。 | should 后面用动词原形。
    不应该 | You ____ eat so much sugar. | 你不应该吃那么多糖。 | shouldn't | don't should: should 自己就能加 not。 / not should: not 要放在 should 后面。 | should 的否定是 shouldn't。
    最好 | You had better ____ a doctor. | 你最好去看医生。 | see | to see: had better 后面不用 to。 / saw: had better 后面用动词原形。 | had better 后面用动词原形。
    最好不要 | You had better ____ out. It's too cold. | 你最好不要出去。天太冷了。 | not go | not to go: had better 后面不用 to。 / don't go: 否定时直接加 not。 | “最好不要”是 had better not，后面用原形。
    该怎么办 | What ____ I do? I've lost my key. | 我该怎么办？我把钥匙弄丢了。 | should | am: am 后面不能跟原形 do。 / had: 问“该做什么”用 should。 | 请别人给建议，用 should 提问。
    最好 |  | 你最好带把伞。 | You had better take an umbrella. | You have better take an umbrella.: 固定说 had better，不说 have better。 / You had better taking an umbrella.: had better 后面用动词原形。 | had better 是固定的，后面用动词原形 take。
  `,
  practises: '练习给人提建议。',
  points: '- should、had better\n- 易错：后面加 to，或者把 not 放错地方',
  rule: "should do、shouldn't do；had better do、had better not do。",
  deeper: 'had better 里虽然有 had，说的却是现在：这样做会更好。',
})

// The first verb alone decides whether to appears, so the rows mix ask, tell and want with make
// and let instead of grouping them. Learners can't get through by repeating the last answer. Apart
// from the row with not, each offers the same verb with to added or removed, plus one further
// wrong form. The row with not tests order: not stands before to, giving "told the children not to
// play". All these rules are for active sentences; the passive "was made to work" does take to.
sentences({
  id: 'en8-ask-to',
  topic: '不定式作宾语补足语',
  cause: '固定搭配错误',
  notice: '前面的动词决定后面要不要 to。',
  rows: `
    asked | The teacher asked us ____ quiet. | 老师要我们安静。 | to be | be: ask 的宾语后面少了 to。 / being: ask 的宾语后面用 to 加原形。 | ask sb. to do。
    let | My parents let me ____ up late on Saturdays. | 父母允许我星期六晚睡。 | stay | to stay: let 的宾语后面省去 to。 / staying: let 的宾语后面用动词原形。 | let sb. do，不用 to。
    told | Mum told me ____ my room. | 妈妈叫我打扫房间。 | to clean | clean: tell 的宾语后面少了 to。 / cleaned: 句子已经有了动词 told。 | tell sb. to do。
    made | The sad film made her ____. | 这部悲伤的电影使她哭了。 | cry | to cry: make 的宾语后面省去 to。 / crying: make 的宾语后面用动词原形。 | make sb. do，不用 to。
    不要 | He told the children ____ in the street. | 他叫孩子们不要在街上玩。 | not to play | don't play: “叫人不要做”用 not to do。 / to not playing: to 后面用动词原形。 | tell sb. not to do。
    want | Do you want me ____ you? | 你想要我帮你吗？ | to help | help: want 的宾语后面少了 to。 / helping: want 的宾语后面用 to 加原形。 | want sb. to do。
    老板 | The boss made them ____ ten hours a day. | 老板让他们一天工作十个小时。 | work | to work: make 的宾语后面省去 to。 / worked: make 的宾语后面用动词原形。 | make sb. do，不用 to。
  `,
  practises: '练习说让别人做什么。',
  points: '- ask、tell、want sb. to do；make、let sb. do\n- 易错：make 和 let 后面也加 to',
  rule: 'ask、tell、want 后面有 to，make、let 后面没有 to。',
  deeper: 'ask 和 tell 之后，事情做不做还不一定；make 和 let 一发生，事情就跟着发生了，中间不隔着 to。',
})

// A sentence that already has a main verb can't simply take a second one, which is why buy fails
// after went and bought would need and in between. The blank takes in to as well as the verb, so
// leaving to out remains a possible mistake. Two rows show purpose in other places: at the front
// of the sentence, and as a short answer to why. Both blanks open a sentence there, so their
// options begin with a capital. In the row with "in order" already given, only "not to wake" is
// left to supply.
sentences({
  id: 'en8-in-order-to',
  topic: '不定式作目的状语',
  notice: '后面说的是“为了什么”。',
  rows: `
    买 | She went to the shop ____ some bread. | 她去商店买面包。 | to buy | buy: 句子已经有了动词 went，前面要加 to。 / bought: 两个动词中间少了 and。 | 去商店的目的是买面包，用 to buy。
    为了 | He got up early ____ the first bus. | 他早起是为了赶头班车。 | to catch | catching: 说目的用 to 加动词原形。 / caught: 两个动词中间少了 and。 | 早起的目的是赶车，用 to catch。
    为了 | ____ healthy, you should do more sport. | 为了保持健康，你应该多运动。 | To keep | Keep: 后面没有 and，不能这样开头。 / Kept: 说目的用 to 加动词原形。 | 目的可以放在句首：To keep healthy。
    为了不 | We walked quietly in order ____ the baby. | 我们轻轻地走，为了不吵醒宝宝。 | not to wake | to not waking: to 后面用动词原形。 / don't wake: “为了不”是 in order not to。 | “为了不做”是 in order not to do。
    为什么 | — Why did you come here? — ____ Chinese. | 你为什么来这里？来学中文。 | To learn | Learn: 回答目的要加 to。 / Learned: 回答目的要用 to 加动词原形。 | 用 why 问目的，可以直接用 to do 回答。
  `,
  practises: '练习说做一件事是为了什么。',
  points: '- to do、in order to do\n- 易错：两个动词直接连在一起',
  rule: '说目的用 to do 或 in order to do；“为了不”用 in order not to do。',
  deeper: 'to 本来是“向着”。做事的时候心里向着的那个地方，就是目的。',
})

// Verbs in brackets keep the choice on form, not meaning. The hardest row is "looking forward to",
// where to is a preposition: a noun could follow it, as in "looking forward to the party", so the
// verb must be seeing. In "to stay" after decide, the same word is the infinitive marker. Two rows
// also test spelling, because write drops its e before ing and swim doubles its m, and an option
// with the right form but the wrong spelling carries the asterisk.
sentences({
  id: 'en8-enjoy-doing',
  topic: '动词 -ing 形式作宾语',
  cause: '固定搭配错误',
  notice: '这个动词或介词后面接 doing。',
  rows: `
    enjoy | I enjoy ____ (read) in bed. | 我喜欢躺在床上看书。 | reading | to read: enjoy 后面用 doing。 / read: enjoy 后面用 doing。 | enjoy 后面接 doing。
    finished | Have you finished ____ (write) your report? | 你写完报告了吗？ | writing | to write: finish 后面用 doing。 / *writeing: write 要先去掉 e。 | finish 后面接 doing；write 去掉 e 再加 ing。
    mind | Would you mind ____ (open) the window? | 请你打开窗户好吗？ | opening | to open: mind 后面用 doing。 / open: mind 后面用 doing。 | mind 后面接 doing。
    practises | She practises ____ (play) the piano every day. | 她每天练习弹钢琴。 | playing | to play: practise 后面用 doing。 / plays: 句子已经有了动词 practises。 | practise 后面接 doing。
    good at | He is good at ____ (swim). | 他擅长游泳。 | swimming | to swim: at 是介词，后面用 doing。 / *swiming: m 要写两个。 | at 是介词，后面接 doing。
    without | She left without ____ (say) goodbye. | 她没有说再见就走了。 | saying | say: without 是介词，后面用 doing。 / to say: without 是介词，后面用 doing。 | without 是介词，后面接 doing。
    looking forward to | I'm looking forward to ____ (see) you. | 我盼望着见到你。 | seeing | see: 这里的 to 是介词，后面用 doing。 / saw: 这里的 to 是介词，后面用 doing。 | look forward to 里的 to 是介词，后面接 doing。
  `,
  practises: '练习在 enjoy、finish、mind 和介词后面接动词。',
  points: '- enjoy、finish、mind、practise doing；介词加 doing\n- 易错：看到 to 就用原形',
  rule: 'enjoy、finish、mind、practise 和介词后面用 doing。',
  deeper: '介词后面本来要跟名词。动词加上 ing，就能当名词用了。',
})

// Both forms are grammatical after these verbs, so the wrong option is often a correct sentence
// with another meaning, and the surrounding words have to exclude it. "The baby is sleeping" makes
// "Stop talking" the sensible reading. Time order gives the test for remember and forget: the door
// is still to be closed when you leave, so to close, while the meeting took place at age five, so
// meeting. With stop the question differs: which activity ends, and which one begins?
sentences({
  id: 'en8-stop-doing',
  topic: '接 to do 与接 doing 的区别',
  cause: '词义混淆',
  notice: '用 to do 还是 doing，意思不一样，要看上下文。',
  rows: `
    别说话 | Stop ____! The baby is sleeping. | 别说话了！宝宝在睡觉。 | talking | to talk: stop to talk 是“停下来去说话”。 / talk: stop 后面不能直接跟原形。 | 不要再说话，用 stop doing。
    停下来休息 | We were tired, so we stopped ____ a rest. | 我们累了，所以停下来休息。 | to have | having: stop having 是“不再休息”。 / had: 两个动词中间少了 and。 | 停下手里的事，去休息，用 stop to do。
    记得 | Remember ____ the door when you leave. | 离开时记得关门。 | to close | closing: remember closing 是“记得已经关过”。 / closed: remember 后面不能这样用过去式。 | 还没有做的事，用 remember to do。
    记得 | I remember ____ him once, when I was five. | 我记得五岁时见过他一次。 | meeting | to meet: remember to meet 是“记得要去见”。 / meet: remember 后面不能直接跟原形。 | 已经做过的事，用 remember doing。
    忘了带 | Oh no! I forgot ____ my umbrella, and now it's raining. | 糟了！我忘了带伞，现在下雨了。 | to bring | bringing: forget bringing 是“忘记已经带过”。 / brought: forgot 后面不能这样用过去式。 | 伞没有带，事情没有做，用 forget to do。
    永远不会忘记 | I'll never forget ____ the sea for the first time. | 我永远不会忘记第一次看见大海的情景。 | seeing | to see: forget to see 是“忘了要去看”。 / saw: forget 后面不能这样用过去式。 | 大海已经看见过了，用 forget doing。
  `,
  practises: '练习从意思判断用 to do 还是 doing。',
  points: '- stop、remember、forget\n- 易错：不看事情做了没有',
  rule: 'stop doing 不再做，stop to do 停下来去做；remember、forget 加 to do 说还没做的事，加 doing 说做过的事。',
  deeper: 'to 指向前面，事情还没有做；ing 留在身后，事情已经做了。',
})

sentences({
  id: 'en8-was-doing',
  topic: '过去进行时',
  cause: '时态/语态错误',
  notice: '说的是过去某一刻正在做的事。',
  rows: `
    at eight last night | I ____ (do) my homework at eight last night. | 昨晚八点我正在做作业。 | was doing | am doing: 昨晚已经过去。 / doing: 前面少了 was。 | 昨晚八点那一刻正在做，I 用 was doing。
    at this time yesterday | They ____ (play) football at this time yesterday. | 昨天这个时候他们正在踢足球。 | were playing | are playing: 昨天已经过去。 / was playing: they 不止一个人，用 were。 | 昨天那一刻正在做，they 用 were playing。
    When | When I got home, Mum ____. | 我到家的时候，妈妈正在做饭。 | was cooking | is cooking: 说的是过去。 / cooks: 说的是过去那一刻。 | 到家那一刻，饭正做着，用 was cooking。
    when: 洗澡是背景，电话响是忽然插进来的。 | I was having a bath when the phone ____. | 我正在洗澡，电话响了。 | rang | is ringing: 说的是过去。 / rings: 说的是过去。 | 洗澡是背景，电话响是忽然发生的，用一般过去时。
    While | While Dad was reading, I ____ a model plane. | 爸爸看书的时候，我正在做飞机模型。 | was making | am making: 说的是过去。 / making: 前面少了 was。 | 两件事在过去同时进行，都用过去进行时。
    when: 做作业是背景，听到声音是忽然发生的。 | I was doing my homework when I ____ a strange noise. | 我正在做作业，忽然听到一个奇怪的声音。 | heard | was hearing: 忽然听到，不是一直在听。 / hear: 说的是过去。 | 做作业是背景，听到声音是忽然发生的，用一般过去时。
    at ten yesterday morning | What ____ you doing at ten yesterday morning? | 昨天上午十点你在做什么？ | were | are: 说的是过去。 / did: 后面有 doing，要用 be 动词。 | you 的过去进行时用 were。
  `,
  practises: '练习说过去某一刻正在做的事。',
  points: '- was doing、were doing\n- 易错：忽然发生的事也用进行时',
  rule: '过去某一刻正在进行用 was 或 were 加 doing；忽然插进来的事用一般过去时。',
  deeper: '过去进行时像画面的背景，一般过去时像忽然走进画面的人。',
})

// Choosing a conjunction starts with putting the two events in order: hands washed first and
// eating second gives before, film over first and going home second gives after. The not in
// "didn't go to bed" matters, because it is what makes until mean that sleep began only once the
// homework was done. The last row tests tense instead, so its options carry their own reasons
// rather than relying on the forms object, which explains conjunctions only.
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

// Each preposition is a picture of a route, and the place named in the sentence fixes which
// picture fits. A street or a river to swim over is a surface with two sides, so across; a forest
// or a tunnel closes round the traveller, so through. River appears twice with different answers,
// along for walking beside it and across for reaching the far bank, so the noun alone isn't
// enough. In the bank row, "The school is next to it" shows that nobody goes inside.
sentences({
  id: 'en8-across',
  topic: '表示移动方向的介词',
  cause: '词义混淆',
  forms: {
    across: 'across 是从一个面的这边到那边。',
    through: 'through 是从里面穿过去。',
    along: 'along 是沿着走。',
    past: 'past 是从旁边经过。',
    into: 'into 是从外面进到里面。',
  },
  notice: '在脑子里画出路线：从面上过去、从里面穿过、沿着走，还是从旁边经过？',
  rows: `
    过马路 | Be careful when you walk ____ the street. | 过马路的时候要小心。 | across | through / into | 从街面的这边走到那边，用 across。
    穿过森林 | The path goes ____ the forest. | 这条小路穿过森林。 | through | past / along | 前后左右都是树，从里面穿过去，用 through。
    沿着 | Walk ____ the river and you'll see a bridge. | 沿着河走，你会看见一座桥。 | along | across / through | 河在身边一直陪着，用 along。
    走进 | She walked ____ the classroom and sat down. | 她走进教室，坐了下来。 | into | past / along | 从外面到了里面，用 into。
    经过 | Go ____ the bank. The school is next to it. | 经过银行，学校就在它旁边。 | past | into / through | 只从银行门前走过，没有进去，用 past。
    隧道 | The train is going ____ the tunnel. | 火车正在穿过隧道。 | through | across / past | 隧道把火车围在里面，用 through。
    到河对岸 | Can you swim ____ this river? | 你能游到河对岸吗？ | across | along / past | 从河的这边游到那边，用 across。
  `,
  practises: '练习说行进的路线。',
  points: '- across、through、along、past、into\n- 易错：“穿过”不分面上和里面',
  rule: 'across 从面上过，through 从里面过，along 沿着，past 从旁边过，into 进到里面。',
  deeper: 'across 里藏着 cross，像在地图上画一条横线；through 像线穿过针眼。',
})

// This is the one block whose cause is Chinese-style English, because the error comes from
// carrying a pair of linking words over from Chinese. When the first clause already has although
// or because, the blank covers the start of the second clause, subject included, so that an extra
// but or so can be offered as a mistake. Because of belongs here for a different reason: "the bad
// weather" has no verb, so because can't introduce it, and that row has its own hint.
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

// Find the word right after the blank, then ask whether a noun closes the phrase. "tired" stands
// alone, so so; "interesting book" ends in a noun, so such, and the answer includes an because
// book is countable. Weather is uncountable, so such a is wrong there. Many people also ends in a
// noun yet takes so, which breaks the simple test, and the row's own hint says why. Written
// together, so that gives a purpose in "Speak louder ____ everyone can hear you".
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

// Two skills are mixed here. Some rows ask for the small word alone, where a wrong choice makes
// another real phrasal verb such as look after for look for. The others ask for verb, pronoun and
// small word together, since the place of the pronoun can't be tested with a shorter blank. Turn
// on it is wrong twice, in meaning and in order, while pick it up has the right order but a
// singular pronoun for papers. Separating the words isn't possible with look for or look after.
sentences({
  id: 'en8-turn-it-off',
  topic: '短语动词',
  cause: '固定搭配错误',
  notice: '动词和后面的小词合在一起，有一个新的意思。',
  rows: `
    放弃 | Don't give ____. You can do it! | 别放弃。你能行！ | up | out: give out 是“分发”。 / off: give off 是“发出”气味或热量。 | “放弃”是 give up。
    关掉 | The TV is too loud. Please ____. | 电视太吵了。请把它关掉。 | turn it off | turn off it: 代词要放在中间。 / turn on it: turn on 是“打开”，代词也要放在中间。 | it 是代词，放在 turn 和 off 中间。
    在找 | I'm looking ____ my glasses. Have you seen them? | 我在找眼镜。你看见了吗？ | for | after: look after 是“照顾”。 / up: look up 是“查找”单词。 | “寻找”是 look for。
    照顾 | Who will look ____ the cat when we are away? | 我们不在的时候，谁来照顾猫？ | after | for: look for 是“寻找”。 / at: look at 是“看”。 | “照顾”是 look after。
    穿上 | Your coat is here. ____. It's cold outside. | 你的大衣在这里。把它穿上，外面很冷。 | Put it on | Put on it: 代词要放在中间。 / Put it off: put off 是“推迟”。 | it 是代词，放在 put 和 on 中间。
    捡起来 | There are some papers on the floor. Please ____. | 地上有一些纸。请把它们捡起来。 | pick them up | pick up them: 代词要放在中间。 / pick it up: papers 是复数，用 them。 | them 是代词，放在 pick 和 up 中间。
    推迟 | The match was put ____ because of the rain. | 比赛因为下雨推迟了。 | off | on: put on 是“穿上”。 / up: put up 是“挂起”或“搭起”。 | “推迟”是 put off。
  `,
  practises: '练习理解和使用短语动词。',
  points: '- give up、turn off、look for、put on\n- 易错：把代词放到最后',
  rule: 'turn off the light 和 turn the light off 都对；代词只能放中间：turn it off。',
  deeper: '代词又短又轻，放在句尾站不稳，所以躲到两个词中间。',
})

// An exact number before hundred keeps it singular, and a rough amount takes both s and of, so
// "two hundred students" stands against "hundreds of books". Wrong options mix the two patterns.
// For fractions the top number is a cardinal and the bottom an ordinal, with s once the top is
// more than one: 1/3 is one third, 2/3 is two thirds. In the 350 row the English cell is empty, so
// the learner builds 300 first, then and, then 50.
sentences({
  id: 'en8-hundreds',
  topic: '大数、概数与分数',
  notice: '是准确的数、大概的数，还是分数？',
  rows: `
    两百 | There are two ____ students in our school. | 我们学校有两百名学生。 | hundred | hundreds: 前面有准确的数字，不加 s。 / hundreds of: 前面有准确的数字，不加 s，也不用 of。 | 前面有准确的数字 two，hundred 不加 s。
    成千上万 | ____ people came to the concert. | 成千上万的人来听音乐会。 | Thousands of | Thousand of: 说大概的数要加 s。 / Thousands: 后面少了 of。 | 说大概的数用 thousands of。
    三分之二 | ____ of the students are girls. | 三分之二的学生是女生。 | Two thirds | Two third: 分子大于一，third 要加 s。 / Second three: 分子用 two，分母用 third。 | 分子用基数词，分母用序数词；分子大于一，分母加 s。
    三分之一 | Only ____ of the land is used for farming. | 只有三分之一的土地用来种庄稼。 | one third | one three: 分母要用序数词。 / one thirds: 分子是一，不加 s。 | 分子是 one，分母是 third，不加 s。
    350 |  | 350（三百五十） | three hundred and fifty | three hundreds and fifty: hundred 不加 s。 / three and fifty hundred: 先说百，再说几十。 | 先说三百，加 and，再说五十。
    几百 | She has read ____ books. | 她读过几百本书。 | hundreds of | hundred of: 说大概的数要加 s。 / two hundreds of: 有准确的数字，就不加 s，也不用 of。 | “几百”是大概的数，用 hundreds of。
    四分之三 | ____ of the water is gone. | 四分之三的水没有了。 | Three quarters | Three quarter: 分子大于一，quarter 要加 s。 / Third four: 分子用 three，分母用 fourth 或 quarter。 | 四分之一是 a quarter，三个就是 three quarters。
  `,
  practises: '练习说大数、大概的数和分数。',
  points: '- hundred、hundreds of、two thirds\n- 易错：准确的数字后面也加 s',
  rule: 'two hundred，hundreds of；one third，two thirds。',
  deeper: '两个“三分之一”放在一起，就像两块蛋糕，所以 third 要加 s。',
})

// Each text in kinds is the tail of a sentence, read after its name and the word in of: 主谓宾, then
// 句型, then 的动词后面有一个宾语. That explains why most of them open with 的, and a new one must join on in
// the same way. The fourth cell of a row has to be spelled exactly like one of the five keys.
// "They live in a small village" is there to show that a place phrase isn't an object, so it
// counts as 主谓 like "The baby is sleeping".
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

// Linking verbs tie a description to the subject, so the blank wants an adjective, and the wrong
// options are mainly the adverb and the noun of the same word. The row with at turns this round:
// "She looked ____ at the broken cup" describes how she did the looking, so sadly is right and sad
// is wrong. Remove at and the answer would flip, which is why at is the cue. The flowers row
// leaves the adjective in place and tests the verb instead, with no passive and no s.
sentences({
  id: 'en8-linking',
  topic: '连系动词',
  notice: '动词说的是“看起来、听起来、觉得、变得”，后面说明主语怎么样。',
  rows: `
    sounds | Your idea sounds ____. | 你的主意听起来很棒。 | great | greatly: 说明主意怎么样，用形容词。 / greatness: greatness 是名词“伟大”。 | sound 后面用形容词。
    tastes | The cake tastes ____. | 这蛋糕吃起来很甜。 | sweet | sweetly: 说明蛋糕怎么样，用形容词。 / sweets: sweets 是“糖果”。 | taste 后面用形容词。
    feel | I feel ____ today. | 我今天觉得很高兴。 | happy | happily: 说明我怎么样，用形容词。 / happiness: happiness 是名词“幸福”。 | feel 后面用形容词。
    became | He became ____ when he heard the news. | 他听到消息后生气了。 | angry | angrily: 说明他怎么样，用形容词。 / anger: anger 是名词“怒气”。 | become 后面用形容词。
    at: 后面有 at，look 是真的在“看”，不是“看起来”。 | She looked ____ at the broken cup. | 她悲伤地看着摔碎的杯子。 | sadly | sad: 这里的 look at 是动作“看”，要用副词修饰。 / sadness: sadness 是名词“悲伤”。 | 后面有 at，look 是真的在“看”，用副词。
    闻起来 | These flowers ____ nice. | 这些花闻起来很香。 | smell | are smelled: 不是花被闻，说的是花怎么样。 / smells: flowers 是复数，动词不加 s。 | smell 后面直接跟形容词；flowers 是复数，不加 s。
  `,
  practises: '练习在连系动词后面用形容词。',
  points: '- look、sound、taste、feel、become\n- 易错：后面用副词',
  rule: '连系动词后面用形容词；如果 look 是真的在看，就用副词。',
  deeper: '试着把动词换成 be：The cake is sweet. 换了还通，它就是连系动词。',
})

// A long infinitive sits at the end while It fills the subject place, so "to swim in this river"
// is what is dangerous. Between for and of, the adjective decides: difficult judges the task, so
// for us; kind and careless judge the person, so of you and of him. Changing an adjective in these
// rows can therefore change the correct preposition. The last row uses the same It with take: two
// hours is the cost, and the activity still comes afterwards as to read.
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

// Have or has must be followed by the past participle, and irregular verbs show whether the
// learner knows it from the past tense: see, saw, seen and eat, ate, eaten. Finish can't show that
// difference, as both forms are finished, so its wrong options are finish and finishing. Yet goes
// with the negative in the lunch row. "She can't get in" gives the loss a present result, which is
// the reason for has lost. A question opened with Has is answered with hasn't, not didn't.
sentences({
  id: 'en8-have-done',
  topic: '现在完成时表示经历和结果',
  cause: '时态/语态错误',
  notice: '说的是到现在为止有没有做过，或者做完后留下了什么。',
  rows: `
    already | I have already ____ (finish) my homework. | 我已经做完作业了。 | finished | finish: have 后面用过去分词。 / finishing: have 后面用过去分词。 | have 加过去分词 finished。
    ever | Have you ever ____ (see) a panda? | 你见过熊猫吗？ | seen | saw: saw 是过去式，have 后面用过去分词。 / see: have 后面用过去分词。 | see 的过去分词是 seen。
    hasn't | She hasn't had lunch ____. | 她还没有吃午饭。 | yet | already: already 用在肯定句里。 / ever: ever 是“曾经”。 | 否定句里说“还没有”，用 yet。
    She | She ____ lost her key. She can't get in. | 她把钥匙弄丢了，进不去。 | has | have: she 后面用 has。 / is: 丢钥匙的是她，不用 is。 | 钥匙丢了，到现在还进不去；she 用 has。
    never | I have never ____ (eat) a mango. | 我从来没有吃过芒果。 | eaten | ate: ate 是过去式，have 后面用过去分词。 / *eated: eat 的过去分词是 eaten。 | eat 的过去分词是 eaten。
    Has | — Has Tom come back yet? — No, he ____. | 汤姆回来了吗？还没有。 | hasn't | didn't: 用 has 问，就用 has 答。 / isn't: 用 has 问，就用 has 答。 | 用 has 提问，说“没有”用 hasn't。
  `,
  practises: '练习说经历和已经做完的事。',
  points: '- have done、has done\n- 易错：过去式和过去分词不分',
  rule: 'have 或 has 加过去分词；already 在肯定句，yet 在否定句和疑问句句尾。',
  deeper: '现在完成时一只脚站在过去，一只脚站在现在：钥匙是过去丢的，进不去是现在。',
})

// The answer depends on where the person is now, so each sentence carries proof. "He will be back
// on Friday" and an empty classroom mean still away, giving gone; twice, never and "How many
// times" speak of experience, giving been. Photos of the zoo show that the visitors have returned.
// Cut one of those clues and the pair may become equally possible. Alongside the opposite word,
// each row offers went or go, which fails on form because have needs a participle.
sentences({
  id: 'en8-been-gone',
  topic: 'have been to 与 have gone to',
  cause: '词义混淆',
  forms: {
    been: 'been 说的是去过，人已经回来了。',
    gone: 'gone 说的是去了，人还没有回来。',
    went: 'have 后面要用过去分词，不用 went。',
    go: 'have 后面要用过去分词，不用 go。',
  },
  notice: '人现在回来了没有？',
  rows: `
    He will be back on Friday | — Where is Dad? — He has ____ to Beijing. He will be back on Friday. | 爸爸在哪里？他去北京了，星期五回来。 | gone | been / went | 人还在北京，没有回来，用 gone。
    两次 | I have ____ to Shanghai twice. | 我去过上海两次。 | been | gone / went | 去过两次，人已经回来了，用 been。
    从来没有 | My grandma has never ____ to the sea. | 我奶奶从来没有去过海边。 | been | gone / go | 说的是经历“去过没有”，用 been。
    空的 | The classroom is empty. The students have ____ to the library. | 教室是空的。学生们去图书馆了。 | gone | been / went | 教室空着，人还没有回来，用 gone。
    几次 | How many times have you ____ to that museum? | 你去过那个博物馆几次？ | been | gone / go | 问去过几次，用 been。
    刚去过 | Look at these photos! We have just ____ to the zoo. | 看这些照片！我们刚去过动物园。 | been | gone / went | 照片都拿回来了，人已经回来，用 been。
  `,
  practises: '练习分清“去过”和“去了”。',
  points: '- have been to、have gone to\n- 易错：只看“去”，不想人在哪里',
  rule: 'have been to 去过，已经回来；have gone to 去了，还没有回来。',
  deeper: 'gone 就是“不在了”。自己正在说话，人就在这里，所以很少说 I have gone to …。',
})

// For takes a length and since takes a starting point, but the harder rows concern the verb. A
// verb that happens in an instant can't stretch over a length of time, so it is replaced by the
// state that follows: buying two years ago becomes having for two years, hence "have had this
// bike". Joining becomes being in, dying becomes being dead, and beginning becomes being on. The
// clause after since names the starting moment itself, so there came stays in the simple past.
sentences({
  id: 'en8-for-since',
  topic: '现在完成时与 for、since',
  cause: '时态/语态错误',
  notice: '后面是一段时间，还是开始的那一刻？动作能不能一直延续？',
  rows: `
    three years | I have lived here ____ three years. | 我在这里住了三年。 | for | since: since 后面是开始的时间。 / in: 说持续了多久用 for。 | three years 是一段时间，用 for。
    2018 | She has worked here ____ 2018. | 她从 2018 年起就在这里工作。 | since | for: for 后面是一段时间。 / in: 说从那时到现在用 since。 | 2018 是开始的时间，用 since。
    三年 | My brother has ____ the army for three years. | 我哥哥参军三年了。 | been in | joined: join 是一下子的动作，不能延续三年。 / been joined: 不是军队被参加，join 也不能延续三年。 | 参军三年，就是在军队里三年，用 been in。
    买了 | I have ____ this bike for two years. | 这辆自行车我买了两年了。 | had | bought: buy 是一下子的动作，不能延续两年。 / have: 前面的 have 后面要用过去分词。 | 买了两年，就是拥有了两年，用 had。
    去世 | His grandfather has been ____ for ten years. | 他爷爷去世十年了。 | dead | died: die 是一下子的动作，不能延续十年。 / death: death 是名词“死亡”。 | 要说延续的状态，用 be dead。
    since | He has been my best friend since he ____ to our school. | 从他来到我们学校起，他就是我最好的朋友。 | came | comes: 来学校的那一刻在过去。 / has come: since 后面说开始的那一刻，用过去式。 | since 后面说开始的那一刻，用一般过去时。
    开始 | The film has been ____ for ten minutes. | 电影已经开始十分钟了。 | on | begun: begin 是一下子的动作，不能延续十分钟。 / started: start 是一下子的动作，不能延续十分钟。 | 要说延续的状态，用 be on。
  `,
  practises: '练习说一种情况持续了多久。',
  points: '- for 加一段时间，since 加开始的时间\n- 易错：buy、join、die 这样的动词和一段时间连用',
  rule: 'join – be in，buy – have，die – be dead，begin – be on。',
  deeper: '买东西只要一下子，拥有却可以很多年。说“多久”的时候，要选能拉长的那一个。',
})

// Look for a finished past time first. Yesterday, two days ago and last week all close the period,
// so the simple past is required, even when the Chinese has 了 or 过. Without such a time, twice
// with a present result, or so far, leads to the present perfect. The last row shows both in one
// exchange: "Have you been" asks about experience at any time, but the reply names last week and
// so changes to went. The cue is taken from the reply because that is where the tense is decided.
sentences({
  id: 'en8-did-or-have',
  topic: '现在完成时与一般过去时的区别',
  cause: '时态/语态错误',
  notice: '句子里有没有说明过去的时间？',
  rows: `
    yesterday | I ____ him yesterday. | 我昨天见到他了。 | saw | have seen: 有 yesterday，不用现在完成时。 / see: 昨天已经过去。 | yesterday 是过去的时间，用一般过去时。
    twice | I ____ this film twice, so I know the story. | 这部电影我看过两遍，所以我知道故事。 | have seen | have saw: have 后面用过去分词 seen。 / seeing: 前面没有 be。 | 看过两遍，对现在的影响是知道故事，用现在完成时。
    two days ago | They ____ two days ago. | 他们两天前离开了。 | left | have left: 有 ago，不用现在完成时。 / leave: 两天前已经过去。 | ago 说明是过去，用一般过去时。
    When | When ____ you buy this coat? | 你是什么时候买这件大衣的？ | did | have: 问过去的什么时候，不用现在完成时。 / are: 后面有原形 buy，不用 are。 | when 问的是过去的一个时间，用 did。
    so far | We ____ 500 words so far this term. | 到现在为止，我们这学期学了 500 个单词。 | have learned | are learned: 不是我们被学。 / has learned: we 后面用 have。 | so far 是“到现在为止”，用现在完成时。
    last week | — Have you been to the new park? — Yes, I ____ there last week. | 你去过新公园吗？去过，我上星期去的。 | went | have been: 有 last week，不用现在完成时。 / go: 上星期已经过去。 | 问的是经历，回答说出了过去的时间，用一般过去时。
  `,
  practises: '练习在两种时态里选一种。',
  points: '- 有过去的时间用一般过去时\n- 易错：看到汉语的“了”“过”就用现在完成时',
  rule: 'yesterday、ago、last week、when 用一般过去时；so far、ever、already、twice 多用现在完成时。',
  deeper: '说出了过去的时间，就像关上了通往现在的门，所以不能再用现在完成时。',
})
