/*
 * Feeds primary-level English sentence questions into the function that sentencesFor returns for
 * 'primary', one call per grammar or vocabulary topic. The calls run when the module is imported;
 * nothing is exported and their results are not kept. Each object joins a block of question rows
 * to shared teaching text, and topics whose wrong choices come from a small closed set explain
 * them once in forms instead of repeating the reason in each row. Topics about spelling or word
 * order put the reasons in the rows, because each mistake there is particular to its word or
 * sentence.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * Rows have the six cells cue, sentence, translation, answer, wrong choices and explanation, with
 * three notations to know. An asterisk marks a misspelt or malformed form, as in *fourty, to tell
 * it from a real word such as fourteen. An empty sentence cell means there is no gap and the
 * answer is a whole phrase or sentence. A wrong choice without a colon is covered by the forms
 * entry of the same spelling, apart from capitals.
 */
const sentences = sentencesFor('primary')

// Each row offers the three forms, one right and two wrong, so the three entries in forms cover
// the whole topic. The harder rows put a misleading word next to the gap: in "Tom and I ____ good
// friends" the nearest word suggests am, but two people need are; in "One of the boys ____ my
// brother" the nearest word is plural, but one boy needs is. In the questions the subject comes
// after the gap, so the learner has to read on.
sentences({
  id: 'en3-be',
  topic: 'be 动词 am、is、are',
  forms: {
    am: 'am 只跟着 I。',
    is: 'is 跟着 he、she、it，或者一个人、一样东西。',
    are: 'are 跟着 you、we、they，或者不止一个人、一样东西。',
  },
  notice: '先看说的是谁，再选 am、is 或 are。',
  rows: `
    I | I ____ ten. | 我十岁了。 | am | is / are | 说自己用 I，I 后面跟 am。
    You | You ____ my friend. | 你是我的朋友。 | are | is / am | you 后面跟 are。
    She | She ____ my sister. | 她是我的姐姐。 | is | are / am | she 是一个人，后面跟 is。
    It | It ____ a cat. | 它是一只猫。 | is | am / are | it 是一只动物，后面跟 is。
    We | We ____ in the park. | 我们在公园里。 | are | is / am | we 是“我们”，不止一个人，后面跟 are。
    My name | My name ____ Li Ming. | 我的名字叫李明。 | is | am / are | 说的是名字，不是 I；名字是一样东西，后面跟 is。
    dogs | The dogs ____ black. | 这些狗是黑色的。 | are | is / am | dogs 有 s，不止一只，后面跟 are。
    you | ____ you from Beijing? | 你是从北京来的吗？ | Are | Is / Am | 问句里 be 走到前面，仍然跟着 you，用 Are。
    Your mother | Your mother ____ very kind. | 你的妈妈很和善。 | is | are / am | 说的是妈妈一个人，可以换成 she，后面跟 is。
    Tom and I | Tom and I ____ good friends. | 汤姆和我是好朋友。 | are | am / is | 汤姆和我是两个人，可以换成 we，后面跟 are。
    my shoes | Where ____ my shoes? | 我的鞋子在哪里？ | are | is / am | 一双鞋有两只，shoes 是复数，用 are。
    One of | One of the boys ____ my brother. | 这些男孩中有一个是我的弟弟。 | is | are / am | 说的只是其中一个男孩，用 is。
  `,
  practises: '练习为 am、is、are 找到它们的朋友。',
  points: '- am、is、are\n- 易错：只看离得最近的词，不看说的是谁',
  rule: 'I 用 am；he、she、it 和一个人、一样东西用 is；you、we、they 和不止一个用 are。',
  deeper: '把说到的人或东西换成 he、she、it 或 they 再读一遍，该用哪个就听得出来。',
})

// The keys are lower case, so the entry i explains the choice I, and "it's" is quoted because of
// its apostrophe. Its has no entry, as it appears only as an answer. The owner has to be clear
// from the sentence or its translation, not from the thing owned. Ben loves his mother shows why:
// mother suggests her, but the owner is Ben, so his is right. In the last row the owners include
// the speaker, so the answer is Our and not Their.
sentences({
  id: 'en3-my-your',
  topic: '形容词性物主代词',
  forms: {
    i: 'I 是“我”，不是“我的”。',
    you: 'you 是“你”，不是“你的”。',
    he: 'he 是“他”，不是“他的”。',
    she: 'she 是“她”，不是“她的”。',
    it: 'it 是“它”，不是“它的”。',
    we: 'we 是“我们”，不是“我们的”。',
    they: 'they 是“他们”，不是“他们的”。',
    my: 'my 是“我的”。',
    your: 'your 是“你的”。',
    his: 'his 是“他的”，说的是男的。',
    her: 'her 是“她的”，说的是女的。',
    our: 'our 是“我们的”。',
    their: 'their 是“他们的”，不止一个人。',
    "it's": "it's 是 it is，意思是“它是”。",
  },
  notice: '想一想后面的东西是谁的。',
  rows: `
    我的 | This is ____ bag. | 这是我的书包。 | my | I / your | 书包是我的，用 my。
    你的 | Is this ____ pencil? | 这是你的铅笔吗？ | your | you / my | 铅笔是你的，用 your。
    他的 | He is Tom. That is ____ kite. | 他是汤姆。那是他的风筝。 | his | he / her | 汤姆是男孩，“他的”是 his。
    她的 | She is Amy. ____ hair is long. | 她是艾米。她的头发很长。 | Her | She / His | 艾米是女孩，“她的”是 her。
    我们的 | We love ____ school. | 我们爱我们的学校。 | our | we / their | 学校是我们的，用 our。
    他们的 | They are in ____ classroom. | 他们在他们的教室里。 | their | they / our | 教室是他们的，用 their。
    它的 | The cat is playing with ____ ball. | 小猫在玩它的球。 | its | it / it's | 球是小猫的，“它的”是 its，中间没有小撇号。
    妹妹 | My sister has a doll. ____ doll is small. | 我妹妹有一个娃娃。她的娃娃很小。 | Her | His / My | 娃娃是妹妹的，妹妹是女孩，用 her。
    爷爷 | This is my grandpa. ____ glasses are new. | 这是我爷爷。他的眼镜是新的。 | His | Her / He | 眼镜是爷爷的，爷爷是男的，用 his。
    Lily and Lucy | Lily and Lucy are sisters. ____ room is big. | 莉莉和露西是姐妹。她们的房间很大。 | Their | Her / They | 房间是两个人的，用 their；their 不分男女。
    Ben | Ben loves ____ mother. | 本爱他的妈妈。 | his | her / he | 要看是谁的妈妈：是本的，本是男孩，所以用 his。
    我和弟弟 | My brother and I have a dog. ____ dog is white. | 我和弟弟有一只狗。我们的狗是白色的。 | Our | My / Their | 狗是我和弟弟两个人的，用 our。
  `,
  practises: '练习在东西前面说“谁的”。',
  points: '- my、your、his、her、its、our、their\n- 易错：看后面是什么东西，不看东西是谁的',
  rule: 'my 我的，your 你的，his 他的，her 她的，its 它的，our 我们的，their 他们的。后面都要有东西。',
  deeper: '汉语在“我”后面加一个“的”；英语把“我”和“的”合成了一个新的词。',
})

// 不填 is a real choice meaning that the gap stays empty, so it needs its own key in forms. Rows
// come in contrasts that move the deciding word: an apple but a red apple, an umbrella but a new
// umbrella, because the article follows the sound of the very next word. Hour and uniform separate
// sound from spelling. Hour starts with a silent h and takes an; uniform starts with the letter u
// but sounds like you, so it takes a.
sentences({
  id: 'en3-a-an',
  topic: '不定冠词 a 和 an',
  forms: {
    a: 'a 后面的词不能以元音开头。',
    an: 'an 后面的词要以元音开头。',
    不填: '说“一个”的时候，前面要有 a 或 an。',
  },
  notice: '把横线后面的词读出来，听它的第一个音。',
  rows: `
    book | This is ____ book. | 这是一本书。 | a | an / 不填 | book 的第一个音不是元音，用 a。
    apple | I have ____ apple. | 我有一个苹果。 | an | a / 不填 | apple 开头就是元音，用 an。
    egg | There is ____ egg in the box. | 盒子里有一个鸡蛋。 | an | a / 不填 | egg 开头就是元音，用 an。
    dog | Amy has ____ dog. | 艾米有一只狗。 | a | an / 不填 | dog 的第一个音不是元音，用 a。
    umbrella | Take ____ umbrella with you. | 带上一把雨伞。 | an | a / 不填 | umbrella 开头就是元音，用 an。
    red apple | She is eating ____ red apple. | 她在吃一个红苹果。 | a | an / 不填 | 紧跟着的是 red，它的第一个音不是元音，用 a。
    old man | He is ____ old man. | 他是一位老人。 | an | a / 不填 | 紧跟着的是 old，开头是元音，用 an。
    English | This is ____ English book. | 这是一本英语书。 | an | a / 不填 | 紧跟着的是 English，开头是元音，用 an。
    new umbrella | I need ____ new umbrella. | 我需要一把新雨伞。 | a | an / 不填 | 紧跟着的是 new，它的第一个音不是元音，用 a。
    hour | We play for ____ hour. | 我们玩一个小时。 | an | a / 不填 | hour 的 h 不发音，读出来开头是元音，用 an。
    uniform | Tom has ____ uniform for school. | 汤姆有一套校服。 | a | an / 不填 | uniform 虽然以 u 开头，读音却和 you 一样开始，不是元音，用 a。
  `,
  practises: '练习听读音选 a 或 an。',
  points: '- a 和 an\n- 易错：看字母，不听读音',
  rule: '后面的词读出来以元音开头，用 an；不是元音开头，用 a。',
  deeper: '两个元音碰在一起不好读，an 里的 n 就像一座小桥，把它们隔开。',
})

// The sentence cell is empty in each row, so the learner compares whole phrases or sentences with
// the Chinese. Wrong choices mostly reorder the words of the answer or drop a be verb, which is
// why each carries its own reason. Chinese 他很高 has no word for is, so "He tall." is a natural
// slip. The cat row fixes the order of two adjectives, size before colour: a small black cat.
sentences({
  id: 'en3-big-dog',
  topic: '形容词的位置',
  notice: '这个词说的是样子，想一想它该站在哪里。',
  rows: `
    大 |  | 一只大狗 | a big dog | a dog big: 样子要放在 dog 的前面。 / big a dog: a 要站在最前面。 | 先说 a，再说样子 big，最后说 dog。
    新 |  | 我的新书 | my new book | new my book: my 要站在最前面。 / my book new: 样子要放在 book 的前面。 | 先说是谁的，再说样子 new，最后说 book。
    高 |  | 他很高。 | He is tall. | He tall.: 汉语里没有“是”，英语却少不了 is。 / He tall is.: is 要放在 tall 的前面。 | 说一个人怎么样，be 动词后面跟样子：is tall。
    漂亮 |  | 这朵花很漂亮。 | The flower is beautiful. | The flower beautiful.: 这里少了 is。 / Is the flower beautiful.: is 走到最前面，就变成问句了。 | 先说花，再说 is，最后说样子 beautiful。
    红 |  | 她有一条红裙子。 | She has a red dress. | She has a dress red.: red 要放在 dress 的前面。 / She has red a dress.: a 要放在 red 的前面。 | red 站在 a 和 dress 的中间。
    长 |  | 兔子的耳朵很长。 | Rabbits have long ears. | Rabbits have ears long.: long 要放在 ears 的前面。 / Rabbits long have ears.: long 说的是耳朵，要挨着 ears。 | 长的是耳朵，long 就紧挨在 ears 的前面。
    小 |  | 那是一只黑色的小猫。 | That is a small black cat. | That is a black cat small.: small 也要放在 cat 的前面。 / That is small a black cat.: a 要站在 small 的前面。 | 两个说样子的词都站在 cat 的前面：先说大小，再说颜色。
    饿 |  | 我又饿又累。 | I am hungry and tired. | I hungry and tired.: 这里少了 am。 / I have hungry and tired.: 说自己怎么样，用 am，不用 have。 | 说自己怎么样，用 am 加样子；两个样子用 and 连起来。
    圆 |  | 这张桌子是圆的吗？ | Is the table round? | Is round the table?: is 后面先说桌子，再说样子。 / Is the table is round?: is 只用一次。 | 问句把 is 放到最前面，然后说 the table，最后说样子 round。
  `,
  practises: '练习把说样子的词放对地方。',
  points: '- 形容词在名词前面，或者在 be 动词后面\n- 易错：漏掉 is，或者把样子放到最后',
  rule: '可以说 a red ball，也可以说 The ball is red.',
  deeper: '听到 a big，我们就开始想：一个大大的什么呢？样子先说，东西后到。',
})

// The digit in brackets is also the cue, and the answer is its spelling. Many rows mix two kinds
// of mistake: a misspelling with an asterisk, and a real word that looks or sounds close, such as
// tree for three or ate for eight. The irregular stems are tested one by one: five becomes fif in
// fifteen, four loses its u in forty, nine keeps its e in ninety. For 35 the parts are thirty and
// five, joined by a hyphen.
sentences({
  id: 'en3-numbers',
  topic: '基数词',
  cause: '词义混淆',
  notice: '在心里用英语读出这个数，再一个音一个音地写。',
  rows: `
    5 | I have ____ (5) apples. | 我有 5 个苹果。 | five | four: four 是 4。 / *fife: five 里面是 v，不是 f。 | 5 是 five。
    3 | There are ____ (3) birds in the tree. | 树上有 3 只鸟。 | three | tree: tree 是“树”，three 里面有 h。 / there: there 是“那里”。 | 3 是 three。
    8 | A spider has ____ (8) legs. | 蜘蛛有 8 条腿。 | eight | *eigth: 先写 h，再写 t。 / ate: ate 和 eight 读音一样，意思是“吃了”。 | 8 是 eight，中间的 gh 不发音。
    9 | My brother is ____ (9) years old. | 我哥哥 9 岁。 | nine | night: night 是“夜晚”。 / *nin: 词尾还有一个不发音的 e。 | 9 是 nine，词尾有 e。
    11 | Ben is ____ (11) years old. | 本 11 岁。 | eleven | seven: seven 是 7。 / *oneteen: 11 有自己的名字，不用 teen。 | 11 是 eleven。
    12 | There are ____ (12) months in a year. | 一年有 12 个月。 | twelve | twenty: twenty 是 20。 / *twelf: 词尾是 ve。 | 12 是 twelve。
    15 | There are ____ (15) girls in our class. | 我们班有 15 个女生。 | fifteen | *fiveteen: five 在这里变成 fif。 / fifty: fifty 是 50。 | 15 是 fifteen，five 变成了 fif。
    13 | I can see ____ (13) ducks. | 我看见 13 只鸭子。 | thirteen | *threeteen: three 在这里变成 thir。 / thirty: thirty 是 30。 | 13 是 thirteen，three 变成了 thir。
    20 | This pen is ____ (20) yuan. | 这支钢笔 20 元。 | twenty | twelve: twelve 是 12。 / *twoty: 20 以 twen 开头。 | 20 是 twenty。
    40 | There are ____ (40) chairs in the room. | 房间里有 40 把椅子。 | forty | *fourty: four 有 u，forty 却没有。 / fourteen: fourteen 是 14。 | 40 是 forty，里面没有 u。
    35 | My father is ____ (35). | 我爸爸 35 岁。 | thirty-five | *thirteen-five: 30 是 thirty，thirteen 是 13。 / fifty-three: 这是 53，两个数字反了。 | 先说 30，thirty，再说 5，five，中间用短横线连起来。
    90 | My great-grandma is ____ (90). | 我的曾祖母 90 岁。 | ninety | *ninty: nine 的 e 还在。 / nineteen: nineteen 是 19。 | 90 是 ninety：先写 nine，再写 ty。
  `,
  practises: '练习用英文写数。',
  points: '- 1 到 100 的数\n- 易错：分不清 teen 和 ty',
  rule: '13 到 19 以 teen 结尾，20、30 到 90 以 ty 结尾；11 和 12 要单独记。',
  deeper: 'teen 是“加上十”，fourteen 就是 4 加 10；ty 是“几个十”，forty 就是 4 个 10。',
})

// For words in y, the letter before it decides: boy has o before y, so boys; baby has b, so y
// becomes i and es follows, giving babies. Most rows pair the unchanged singular with one
// misspelling, but baby and library use two misspellings, because that change has two steps that
// can each go wrong. Potato and photo both end in o and still differ, so no rule helps and their
// explanations name the words themselves.
sentences({
  id: 'en3-plurals',
  topic: '名词复数的规则变化',
  notice: '说的不止一个，后面的名词要变成复数。',
  rows: `
    two | I have two ____ (book). | 我有两本书。 | books | book: 两本书，后面要加 s。 / *bookes: 直接加 s，不用加 e。 | 大多数名词加 s 就行。
    five | She has five ____ (pencil). | 她有五支铅笔。 | pencils | pencil: 五支铅笔，后面要加 s。 / *penciles: 直接加 s，不用加 e。 | 大多数名词加 s 就行。
    three | There are three ____ (box) on the floor. | 地上有三个箱子。 | boxes | *boxs: 以 x 结尾，要加 es。 / box: 有三个，要用复数。 | box 以 x 结尾，加 es。
    many | I can see many ____ (bus). | 我看见很多公共汽车。 | buses | *buss: 以 s 结尾，要加 es。 / bus: 有很多辆，要用复数。 | bus 以 s 结尾，加 es。
    four | The four ____ (boy) are playing football. | 那四个男孩在踢足球。 | boys | *boies: y 前面是元音字母 o，y 不变。 / boy: 有四个，要用复数。 | boy 的 y 前面是元音字母 o，直接加 s。
    two | They have two ____ (baby). | 他们有两个小宝宝。 | babies | *babys: y 前面是 b，要把 y 变成 i 再加 es。 / *babyes: y 要先变成 i。 | baby 的 y 前面不是元音字母，y 变 i，再加 es。
    some | Please wash the dishes and some ____ (glass). | 请洗一下盘子和几个玻璃杯。 | glasses | glass: 有几个，要用复数。 / *glasss: 以 s 结尾，要加 es。 | glass 以 ss 结尾，加 es。
    six | Mum wants six ____ (peach). | 妈妈要六个桃子。 | peaches | *peachs: 以 ch 结尾，要加 es。 / peach: 有六个，要用复数。 | peach 以 ch 结尾，加 es。
    two | We need two ____ (potato). | 我们需要两个土豆。 | potatoes | *potatos: potato 以 o 结尾，要加 es。 / potato: 有两个，要用复数。 | potato 和 tomato 都加 es。
    three | There are three ____ (library) in our town. | 我们镇上有三座图书馆。 | libraries | *librarys: y 前面是 r，要把 y 变成 i 再加 es。 / *libraryes: y 要先变成 i。 | library 的 y 前面不是元音字母，y 变 i，再加 es。
    a lot of | Amy has a lot of ____ (toy). | 艾米有很多玩具。 | toys | *toies: y 前面是元音字母 o，y 不变。 / toy: 有很多个，要用复数。 | toy 的 y 前面是元音字母 o，直接加 s。
    these | Look at these ____ (photo). | 看看这些照片。 | photos | *photoes: photo 虽然以 o 结尾，却只加 s。 / photo: these 是“这些”，要用复数。 | photo 是 photograph 的简写，只加 s。
  `,
  practises: '练习写对复数的词尾。',
  points: '- 名词复数\n- 易错：忘了加，或者 s 和 es 不分',
  rule: '一般加 s；以 s、x、ch、sh 结尾加 es；y 前面不是元音字母，y 变 i 再加 es。',
  deeper: 'boxs 很难读出来。加上 e，嘴巴就有时间换一个音：box-es。',
})

// A reason written in the row takes the place of the general one where that would not fit. In
// "They ____ at home" there is no action verb, so isn't is explained by number instead of by the
// forms text. Where a be verb or can is present, not attaches to it; otherwise don't or doesn't
// comes in and the verb returns to its base form, so "He drinks tea" becomes "He doesn't drink
// tea", with the s gone from drink.
sentences({
  id: 'en3-not',
  topic: '肯定句与否定句',
  forms: {
    "don't": "don't 帮动作说“不”，跟着 I、you、we、they。",
    "doesn't": "doesn't 帮动作说“不”，跟着 he、she、it，或者一个人、一样东西。",
    "isn't": "isn't 是“不是”，后面不能直接跟动作的原形。",
    "aren't": "aren't 跟着 you、we、they，而且后面不能直接跟动作的原形。",
    not: '只有 not 还不够，前面要有 am、is、are、do、does 或 can。',
  },
  notice: '句子说的是“不”，看看该由谁来帮忙。',
  rows: `
    不喜欢 | I ____ like milk. | 我不喜欢牛奶。 | don't | not / isn't | like 是动作，I 请 don't 来说“不”。
    不是 | She ____ a doctor. | 她不是医生。 | isn't | not / doesn't | “是”的反面，在 is 后面加 not，就是 isn't。
    不会 | I ____ swim. | 我不会游泳。 | can't | not can: not 要站在 can 的后面。 / not | “会”是 can，“不会”是 can't。
    不在 | They ____ at home. | 他们不在家。 | aren't | isn't: isn't 跟着一个人，they 不止一个。 / don't | “在家”是 are at home，反面是 aren't at home。
    不喜欢 | He ____ like carrots. | 他不喜欢胡萝卜。 | doesn't | don't / isn't | he 是一个人，请 doesn't 来说“不”。
    不想 | We ____ want any tea. | 我们不想喝茶。 | don't | doesn't / aren't | want 是动作，we 请 don't 来说“不”。
    没有 | My sister ____ have a bike. | 我姐姐没有自行车。 | doesn't | don't / isn't | 姐姐是一个人，可以换成 she，用 doesn't。
    不喝 |  | 他不喝茶。 | He doesn't drink tea. | He doesn't drinks tea.: doesn't 已经变了，drink 就不用再加 s。 / He don't drink tea.: he 要用 doesn't。 | he 用 doesn't，后面的 drink 用原形。
    不是 |  | 我不是老师。 | I'm not a teacher. | I don't a teacher.: “不是”要用 am not，不用 don't。 / I not am a teacher.: not 要站在 am 的后面。 | “我是”是 I am，在 am 后面加 not。
    没有腿 | A snake ____ have legs. | 蛇没有腿。 | doesn't | don't / isn't | a snake 是一条蛇，可以换成 it，用 doesn't。
    不贵 | The shoes ____ expensive. | 这双鞋不贵。 | aren't | isn't: shoes 是复数，不能用 isn't。 / don't | expensive 说的是样子，前面用 be 动词；shoes 是复数，用 aren't。
  `,
  practises: '练习把“是”“会”“喜欢”变成“不是”“不会”“不喜欢”。',
  points: "- 否定句\n- 易错：只加一个 not，或者 don't 和 isn't 不分",
  rule: "有 am、is、are、can，就在它们后面加 not；是别的动作，就请 don't 或 doesn't 帮忙。",
  deeper: '汉语的“不”到哪里都能用；英语的 not 胆子小，总要拉着一个帮手才肯出来。',
})

// Several prepositions would make a grammatical sentence in many rows; a cat can be on, under or
// behind a chair. The Chinese translation is what fixes the answer, so the two must be edited
// together. The wrong choices stand bare and come from the same five words, so each of those words
// needs its entry in forms, including the quoted two-word key 'next to'. The wall and sky rows
// show that Chinese does not map word for word: 墙上 is on the wall, while 天空中 is in the sky.
sentences({
  id: 'en3-where',
  topic: '方位介词',
  cause: '词义混淆',
  forms: {
    in: 'in 是“在……里面”。',
    on: 'on 是“在……上面”，挨着。',
    under: 'under 是“在……下面”。',
    behind: 'behind 是“在……后面”。',
    'next to': 'next to 是“在……旁边”。',
  },
  notice: '闭上眼睛想一想，东西在什么位置。',
  rows: `
    里 | The ball is ____ the box. | 球在箱子里。 | in | on / under | 箱子把球装在里面，用 in。
    上 | The book is ____ the desk. | 书在课桌上。 | on | in / under | 书放在桌面上，挨着桌子，用 on。
    下面 | The cat is ____ the chair. | 猫在椅子下面。 | under | on / in | 椅子在上，猫在下，用 under。
    后面 | The boy is ____ the door. | 男孩在门后面。 | behind | under / on | 门挡在男孩前面，用 behind。
    旁边 | My school is ____ the park. | 我的学校在公园旁边。 | next to | in / behind | 学校和公园挨着，用 next to。
    里 | There is some milk ____ the cup. | 杯子里有一些牛奶。 | in | on / under | 牛奶装在杯子里面，用 in。
    墙上 | The clock is ____ the wall. | 钟在墙上。 | on | in / behind | 钟挂着，挨着墙面，用 on。
    床下 | Your shoes are ____ the bed. | 你的鞋子在床下。 | under | on / next to | 床在上，鞋子在下，用 under。
    后面 | The sun is ____ the clouds. | 太阳在云后面。 | behind | under / in | 云挡住了太阳，用 behind。
    旁边 | Who is sitting ____ you? | 谁坐在你旁边？ | next to | on / behind | 坐得挨着，用 next to。
    教室里 | The children are ____ the classroom. | 孩子们在教室里。 | in | on / next to | 教室的墙把孩子们围在里面，用 in。
    天空中 | Look! A kite is ____ the sky. | 看！天空中有一只风筝。 | in | on / under | 风筝四周都是天空，就像在天空里面，用 in。
  `,
  practises: '练习说东西在哪里。',
  points: '- in、on、under、behind、next to\n- 易错：“上”都说成 on，“里”都说成 in，不看真正的位置',
  rule: 'in 在里面，on 在上面挨着，under 在下面，behind 在后面，next to 在旁边。',
  deeper: '汉语把“上、下、里”放在东西后面，英语把它们放到东西前面：on the desk。',
})
