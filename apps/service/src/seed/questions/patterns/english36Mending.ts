import { mendingFor } from '../sentences.ts'

const mending = mendingFor('primary')

// 三年级

mending({
  id: 'en36-mend-be',
  topic: 'be 动词 am、is、are',
  notice: '看 am、is、are 是不是跟对了人。',
  rows: `
    I | I [is] nine. | 我九岁了。 | am | are: are 跟着 you、we、they。 | I 后面用 am。
    He | He [are] my uncle. | 他是我的叔叔。 | is | am: am 只跟着 I。 | he 是一个人，用 is。
    We | We [is] in the garden. | 我们在花园里。 | are | am: am 只跟着 I。 | we 不止一个人，用 are。
    Her name | Her name [are] Lucy. | 她的名字叫露西。 | is | am: am 只跟着 I。 | 名字是一样东西，用 is。
    My hands | My hands [is] cold. | 我的两只手很冷。 | are | am: 说的是手，不是 I。 | 两只手，hands 是复数，用 are。
    Lily and I | Lily and I [am] sisters. | 莉莉和我是姐妹。 | are | is: 莉莉和我是两个人。 | 莉莉和我可以换成 we，用 are。
  `,
  points: '- am、is、are\n- 易错：只看离得最近的词',
  rule: 'I 用 am；一个人、一样东西用 is；you 和不止一个用 are。',
  deeper: '写完一句话，从头轻轻读一遍，耳朵常常比眼睛先发现错误。',
})

mending({
  id: 'en36-mend-my',
  topic: '形容词性物主代词',
  notice: '东西前面要说“谁的”。',
  rows: `
    我的 | This is [I] mother. | 这是我的妈妈。 | my | me: me 也是“我”，不是“我的”。 | mother 前面要说“我的”，用 my。
    你的 | What's [you] name? | 你的名字叫什么？ | your | yours: yours 后面不能再有 name。 | name 前面要说“你的”，用 your。
    他的 | [He] bike is green. | 他的自行车是绿色的。 | His | Him: him 也是“他”，不是“他的”。 | bike 前面要说“他的”，用 His。
    我们的 | Miss Li is [we] teacher. | 李老师是我们的老师。 | our | us: us 也是“我们”，不是“我们的”。 | teacher 前面要说“我们的”，用 our。
    奶奶 | My grandma loves [his] garden. | 我奶奶爱她的花园。 | her | she: she 是“她”，不是“她的”。 | 花园是奶奶的，奶奶是女的，用 her。
    它的 | The dog can't find [it's] ball. | 小狗找不到它的球。 | its | it: it 是“它”，不是“它的”。 | it's 是“它是”，“它的”是 its，没有小撇号。
  `,
  points: '- my、your、his、her、its、our、their\n- 易错：说成“我妈妈”，少了“的”',
  rule: '东西和家人前面用 my、your、his、her、its、our、their。',
  deeper: '汉语可以说“我妈妈”，不说“的”；英语一定要把“我的”说出来。',
})

mending({
  id: 'en36-mend-an',
  topic: '不定冠词 a 和 an',
  notice: '读一读紧跟在 a 或 an 后面的词。',
  rows: `
    egg | I eat [a] egg every day. | 我每天吃一个鸡蛋。 | an | the: 说的不是特定的那一个，是每天随便一个。 | egg 开头是元音，用 an。
    cat | She has [an] cat. | 她有一只猫。 | a | two: 只有一只猫。 | cat 的第一个音不是元音，用 a。
    orange | There is [a] orange on the plate. | 盘子里有一个橙子。 | an | two: 只有一个橙子。 | orange 开头是元音，用 an。
    green | He has [an] green apple. | 他有一个青苹果。 | a | two: 只有一个苹果。 | 紧跟着的是 green，第一个音不是元音，用 a。
    ice cream | Can I have [a] ice cream? | 我可以吃一个冰淇淋吗？ | an | two: 只要一个冰淇淋。 | ice 开头是元音，用 an。
    old | This is [a] old house. | 这是一座老房子。 | an | two: 只有一座房子。 | 紧跟着的是 old，开头是元音，用 an。
  `,
  points: '- a 和 an\n- 易错：不看紧跟着的词',
  rule: '后面的词读出来以元音开头，用 an；不是元音开头，用 a。',
  deeper: '把 a egg 和 an egg 各读三遍，嘴巴会告诉你哪个更顺。',
})

mending({
  id: 'en36-mend-plurals',
  topic: '名词复数的规则变化',
  notice: '说的是一个还是几个？再看词尾写对了没有。',
  rows: `
    four | I have four [apple]. | 我有四个苹果。 | apples | applees: 直接加 s。 | 有四个，apple 要加 s。
    six | There are six [bus] at the station. | 车站里有六辆公共汽车。 | buses | buss: 以 s 结尾，要加 es。 | 有六辆，bus 以 s 结尾，加 es。
    two | My mother has two [watchs]. | 我妈妈有两块手表。 | watches | watch: 有两块，要用复数。 | watch 以 ch 结尾，加 es。
    three | We visited three [citys]. | 我们参观了三座城市。 | cities | city: 有三座，要用复数。 | city 的 y 前面是 t，y 变 i，再加 es。
    five | She has five [toies]. | 她有五个玩具。 | toys | toy: 有五个，要用复数。 | toy 的 y 前面是元音字母 o，直接加 s。
    one | I have one [sisters]. | 我有一个姐姐。 | sister | sisteres: 只有一个，用原来的样子。 | 只有一个姐姐，不用加 s。
  `,
  points: '- 复数的词尾\n- 易错：忘了加 s，或者 y 变错了',
  rule: '一般加 s；以 s、x、ch、sh 结尾加 es；y 前面不是元音字母，y 变 i 再加 es。',
  deeper: '看到数字，就停下来看一眼后面的名词，这样最不容易漏。',
})

mending({
  id: 'en36-mend-not',
  topic: '肯定句与否定句',
  notice: '看看说“不”的帮手选对了没有，后面的动词变回去了没有。',
  rows: `
    He | He [don't] like milk. | 他不喜欢牛奶。 | doesn't | isn't: like 是动作，不能请 isn't 帮忙。 | he 是一个人，用 doesn't。
    I | I [doesn't] have a dog. | 我没有狗。 | don't | isn't: have 是动作，不能请 isn't 帮忙。 | I 用 don't。
    They | They [isn't] at school today. | 他们今天不在学校。 | aren't | don't: 后面没有动作，不能请 don't 帮忙。 | they 不止一个人，用 aren't。
    doesn't | She doesn't [likes] fish. | 她不喜欢鱼。 | like | liking: doesn't 后面用原来的样子。 | doesn't 已经变了，like 就不用加 s。
    My parents | My parents [doesn't] drink coffee. | 我父母不喝咖啡。 | don't | aren't: drink 是动作，不能请 aren't 帮忙。 | 父母是两个人，用 don't。
    can't | The baby can't [talks]. | 宝宝不会说话。 | talk | talking: can't 后面用原来的样子。 | can't 后面的动词用原来的样子。
  `,
  points: "- don't、doesn't、isn't、aren't\n- 易错：帮手变了，后面的动词又变一次",
  rule: "don't、doesn't、can't 后面都用动词原来的样子。",
  deeper: '一句话里只要一个词变样子就够了，两个都变就太忙了。',
})

// 四年级

mending({
  id: 'en36-mend-have',
  topic: 'have 和 has',
  notice: '看看是谁“有”，能不能换成 he、she 或 it。',
  rows: `
    He | He [have] a new schoolbag. | 他有一个新书包。 | has | is: is 是“是”，这里说的是“有”。 | he 后面用 has。
    I | I [has] two cats. | 我有两只猫。 | have | am: am 是“是”，这里说的是“有”。 | I 后面用 have。
    My aunt | My aunt [have] short hair. | 我姑姑留着短发。 | has | is: is 是“是”，这里说的是“有”。 | 姑姑可以换成 she，用 has。
    The children | The children [has] music today. | 孩子们今天有音乐课。 | have | are: are 是“是”，这里说的是“有”。 | children 是“孩子们”，用 have。
    Does: 前面已经有 Does，后面用原来的样子。 | Does she [has] a brother? | 她有哥哥吗？ | have | having: Does 后面用原来的样子。 | Does 已经变了，后面用 have。
    A horse | A horse [have] four legs. | 马有四条腿。 | has | is: is 是“是”，这里说的是“有”。 | 一匹马可以换成 it，用 has。
  `,
  points: '- have 和 has\n- 易错：看后面有几样东西',
  rule: 'he、she、it 用 has，其他都用 have。',
  deeper: '四条腿再多，有腿的还是一匹马。',
})

mending({
  id: 'en36-mend-some',
  topic: 'some 和 any',
  notice: '句子说的是“有”还是“没有”？',
  rows: `
    don't | I don't have [some] brothers. | 我没有兄弟。 | any | a: brothers 是复数，前面不能用 a。 | 有 don't，说的是“没有”，用 any。
    There are | There are [any] flowers in the garden. | 花园里有一些花。 | some | a: flowers 是复数，前面不能用 a。 | 说的是“有一些”，用 some。
    isn't | There isn't [some] water in the bottle. | 瓶子里没有水。 | any | a: 水不能数，前面不能用 a。 | 有 isn't，说的是“没有”，用 any。
    I can see | I can see [any] ducks on the river. | 我看见河上有一些鸭子。 | some | a: ducks 是复数，前面不能用 a。 | 说的是看得见“一些”，用 some。
    doesn't | She doesn't want [some] help. | 她不想要任何帮助。 | any | a: help 不能数，前面不能用 a。 | 有 doesn't，用 any。
    We have | We have [any] bread, but we don't have any butter. | 我们有一些面包，但是没有黄油。 | some | a: 面包不能数，前面不能用 a。 | 前半句说的是“有一些”，用 some。
  `,
  points: '- some 和 any\n- 易错：一句话里有两个“一些”，都用同一个词',
  rule: '“有一些”用 some，“没有”用 any。',
  deeper: "看见 n't 这个小尾巴，就想起 any。",
})

// 五年级

mending({
  id: 'en36-mend-at',
  topic: '时间介词 at、on、in',
  cause: '固定搭配错误',
  notice: '是钟点、某一天，还是更长的时间？',
  rows: `
    six o'clock | We have dinner [on] six o'clock. | 我们六点吃晚饭。 | at | in: in 用在月份、季节和年份前面。 | 六点是钟点，用 at。
    Friday | I have a piano lesson [in] Friday. | 我星期五有钢琴课。 | on | at: at 用在钟点前面。 | 星期五是一天，用 on。
    summer | We often swim [on] summer. | 我们夏天经常游泳。 | in | at: at 用在钟点前面。 | 夏天是季节，用 in。
    May 4th | The party is [in] May 4th. | 聚会在五月四日。 | on | at: at 用在钟点前面。 | 五月四日是一天，用 on。
    July | My father's birthday is [at] July. | 我爸爸的生日在七月。 | in | on: on 用在某一天前面。 | 七月是月份，用 in。
    Saturday afternoon | We play football [in] Saturday afternoon. | 我们星期六下午踢足球。 | on | at: at 用在钟点前面。 | 说的是某一天的下午，用 on。
  `,
  points: '- at、on、in\n- 易错：看到 afternoon 就用 in',
  rule: '钟点用 at，某一天用 on，月份、季节、年份用 in。',
  deeper: '先找最小的那个时间：有几点就看几点，有几号就看几号。',
})

mending({
  id: 'en36-mend-goes',
  topic: '动词的第三人称单数',
  notice: '做事的是一个人或一样东西，动词要变。',
  rows: `
    My brother | My brother [like] football. | 我弟弟喜欢足球。 | likes | liking: 说的是平时的喜好，不用 ing。 | 弟弟可以换成 he，like 加 s。
    She | She [gos] to school by bus. | 她坐公共汽车上学。 | goes | go: she 后面的动词要变。 | go 以 o 结尾，加 es。
    They: 做事的不止一个人，动词不加 s。 | They [plays] chess every day. | 他们每天下棋。 | play | playing: 前面没有 are。 | they 不止一个人，动词不加 s。
    Tom | Tom [studys] Chinese every day. | 汤姆每天学习中文。 | studies | study: 汤姆可以换成 he，动词要变。 | study 的 y 前面是 d，y 变 i，再加 es。
    The girl | The girl [brush] her teeth every morning. | 这个女孩每天早上刷牙。 | brushes | brushs: 以 sh 结尾，要加 es。 | 女孩可以换成 she，brush 以 sh 结尾，加 es。
    My friends: friends 不止一个人，动词不加 s。 | My friends [lives] near the park. | 我的朋友们住在公园附近。 | live | living: 前面没有 are。 | friends 有 s，不止一个人，动词不加 s。
  `,
  points: '- 第三人称单数\n- 易错：名词有 s，动词也跟着加 s',
  rule: 'he、she、it 做事，动词加 s 或 es；不止一个人，动词不加。',
  deeper: '名词和动词像在玩跷跷板：一边有 s，另一边就没有。',
})

mending({
  id: 'en36-mend-there',
  topic: 'there is 和 there are',
  notice: '看看紧跟在后面的是一个还是几个。',
  rows: `
    three | There [is] three birds on the roof. | 屋顶上有三只鸟。 | are | have: 某个地方有什么，不用 have。 | 有三只鸟，用 are。
    a clock | There [are] a clock on the wall. | 墙上有一个钟。 | is | has: 某个地方有什么，不用 has。 | 只有一个钟，用 is。
    some juice: 果汁不能数，当作一样东西。 | There [are] some juice in the cup. | 杯子里有一些果汁。 | is | has: 某个地方有什么，不用 has。 | 果汁不能数，用 is。
    湖里 | There [have] many fish in the lake. | 湖里有很多鱼。 | are | has: 某个地方有什么，不用 has。 | 某个地方有什么用 there be；鱼有很多条，用 are。
    two beds | [Is] there two beds in your room? | 你的房间里有两张床吗？ | Are | Have: 某个地方有什么，不用 have。 | 有两张床，用 Are。
    a park | There [has] a park near my school. | 我的学校附近有一个公园。 | is | are: 只有一个公园。 | 某个地方有什么用 there be；只有一个公园，用 is。
  `,
  points: '- there is 和 there are\n- 易错：把“有”都说成 have',
  rule: '后面先说一个或者不能数的，用 is；先说几个，用 are。',
  deeper: '公园不在谁的手里，它只是在那里，所以用 there is。',
})

mending({
  id: 'en36-mend-me',
  topic: '人称代词的主格和宾格',
  notice: '看看这个人是在做事，还是跟在动作或介词后面。',
  rows: `
    love | I love my dog and my dog loves [I]. | 我爱我的狗，我的狗也爱我。 | me | my: my 是“我的”，后面要有东西。 | 跟在 loves 后面的“我”，用 me。
    她 | [Her] is a nurse. | 她是护士。 | She | Hers: hers 是“她的”。 | 站在 is 前面的“她”，用 She。
    with | Can I play with [they]? | 我可以和他们一起玩吗？ | them | their: their 是“他们的”，后面要有东西。 | with 后面用 them。
    我们 | [Us] are good friends. | 我们是好朋友。 | We | Our: our 是“我们的”，后面要有东西。 | 站在 are 前面的“我们”，用 We。
    at | Look at [he]! | 看他！ | him | his: his 是“他的”，后面要有东西。 | at 后面用 him。
    gave | Grandpa gave [we] some apples. | 爷爷给了我们一些苹果。 | us | our: our 是“我们的”，不是“我们”。 | 跟在 gave 后面的“我们”，用 us。
  `,
  points: '- 主格和宾格\n- 易错：在动作和介词后面用 I、he、we、they',
  rule: '动作前面用 I、he、she、we、they，动作和介词后面用 me、him、her、us、them。',
  deeper: '先找到动作，再看人站在它的左边还是右边。',
})

mending({
  id: 'en36-mend-now',
  topic: '现在进行时',
  cause: '时态/语态错误',
  notice: '正在做的事，要有 be 动词，也要有 ing。',
  rows: `
    now | I am [read] a book now. | 我现在正在看书。 | reading | reads: am 后面要用 ing 形式。 | am 后面用 ing 形式。
    Look | Look! They are [dance]. | 看！他们正在跳舞。 | dancing | danceing: dance 要先去掉 e。 | are 后面用 ing 形式，dance 去掉 e 再加 ing。
    The boys | The boys [is] swimming now. | 男孩们正在游泳。 | are | am: am 只跟着 I。 | boys 不止一个人，用 are。
    公园里跑 | The dog is [runing] in the park. | 狗正在公园里跑。 | running | run: is 后面要用 ing 形式。 | run 读得短，n 写两个，再加 ing。
    What | What [do] you doing? | 你正在做什么？ | are | is: you 后面用 are。 | 后面有 doing，前面要用 be 动词；you 用 are。
    Listen | Listen! Amy [are] singing. | 听！艾米正在唱歌。 | is | am: am 只跟着 I。 | 艾米是一个人，用 is。
  `,
  points: '- be 加 ing 形式\n- 易错：只变了一半',
  rule: 'am、is、are 跟着人变，后面的动词加 ing。',
  deeper: '检查的时候数两样：一个 be，一个 ing，缺了哪样就补哪样。',
})

// 六年级

mending({
  id: 'en36-mend-taller',
  topic: '形容词的比较级',
  notice: '两样在比，看看比较级和 than 写对了没有。',
  rows: `
    than | My father is [tall] than my mother. | 我爸爸比我妈妈高。 | taller | tallest: 只有两个人在比。 | 有 than，tall 加 er。
    than | This bag is [biger] than that one. | 这个包比那个大。 | bigger | big: 有 than，要用比较级。 | big 读得短，g 写两个，再加 er。
    than | I am [happyer] than before. | 我比以前更快乐。 | happier | happy: 有 than，要用比较级。 | happy 的 y 变成 i，再加 er。
    longer | Her hair is longer [then] mine. | 她的头发比我的长。 | than | that: that 是“那个”，“比”是 than。 | then 是“然后”，“比”是 than。
    than | Summer is [hoter] than spring. | 夏天比春天热。 | hotter | hot: 有 than，要用比较级。 | hot 读得短，t 写两个，再加 er。
    than | Your drawing is [gooder] than mine. | 你的画比我的好。 | better | good: 有 than，要用比较级。 | good 很特别，变成 better。
  `,
  points: '- 比较级的拼写\n- 易错：该写两个字母时只写一个',
  rule: '一般加 er；big、hot 最后一个字母写两个；happy 的 y 变 i；good 变成 better。',
  deeper: 'biger 会读成另一个音，两个 g 把前面的 i 关得短短的。',
})

mending({
  id: 'en36-mend-went',
  topic: '一般过去时',
  cause: '时态/语态错误',
  notice: '事情过去了，看看动词变了没有，变对了没有。',
  rows: `
    yesterday | I [go] to the zoo yesterday. | 我昨天去了动物园。 | went | goed: go 不加 ed。 | 昨天的事，go 变成 went。
    last night | She [watchs] TV last night. | 她昨晚看了电视。 | watched | watches: 昨晚已经过去。 | 昨晚的事，watch 加 ed。
    last week | We [are] in Beijing last week. | 我们上个星期在北京。 | were | was: was 跟着 I、he、she、it。 | 上个星期的事，are 变成 were。
    Did: Did 已经说明是过去，后面的动词变回原来的样子。 | Did you [saw] the film? | 你看了那部电影吗？ | see | seen: Did 后面用原形。 | Did 已经说明是过去，后面用原形 see。
    didn't: didn't 已经说明是过去，后面的动词变回原来的样子。 | He didn't [came] to school yesterday. | 他昨天没有来学校。 | come | comes: didn't 后面用原形。 | didn't 已经说明是过去，后面用原形 come。
    two days ago | I [buyed] this pen two days ago. | 我两天前买了这支钢笔。 | bought | buy: 两天前已经过去。 | buy 不加 ed，它变成 bought。
  `,
  points: "- 过去式\n- 易错：did 和 didn't 后面又用过去式",
  rule: "过去的事用过去式；did 和 didn't 后面用原形。",
  deeper: '先圈出说时间的词，再去看动词，错误就藏不住了。',
})

mending({
  id: 'en36-mend-whose',
  topic: '名词所有格',
  notice: '想一想东西是谁的，再看主人的小尾巴写对了没有。',
  rows: `
    本的 | This is [Ben] bike. | 这是本的自行车。 | Ben's | Bens: 少了小撇号。 | 自行车是本的，在名字后面加 's。
    妹妹的 | My [sister] hat is red. | 我妹妹的帽子是红色的。 | sister's | sisters: 少了小撇号，就成了“几个妹妹”。 | 帽子是妹妹的，在 sister 后面加 's。
    谁的: 问“谁的”有自己的一个词，不加小尾巴。 | [Who] pencil is this? | 这是谁的铅笔？ | Whose | Who's: who's 是“谁是”。 | pencil 前面要说“谁的”，用 Whose。
    妈妈的 | I love my [mothers] cakes. | 我喜欢妈妈的蛋糕。 | mother's | mother: 少了“的”。 | 妈妈只有一个，小撇号要放在 s 前面。
    老师的 | The [teacher] desk is near the door. | 老师的桌子在门旁边。 | teacher's | teachers: 少了小撇号，就成了“几位老师”。 | 桌子是老师的，在 teacher 后面加 's。
    孩子们的 | The [childrens] room is upstairs. | 孩子们的房间在楼上。 | children's | children: 少了“的”。 | children 已经是“孩子们”，后面加 's，小撇号不能丢。
  `,
  points: '- 名词所有格\n- 易错：漏掉小撇号',
  rule: "人名和称呼后面加 's，就是“谁的”。",
  deeper: '写完以后找一找每个 s：它说的是“几个”，还是“谁的”？',
})

mending({
  id: 'en36-mend-cups',
  topic: '可数名词与不可数名词',
  notice: '看看该加 s 的是哪一个。',
  rows: `
    two | I want two [cup] of tea. | 我想要两杯茶。 | cups | cupes: 直接加 s。 | 杯子有两个，cup 要加 s。
    a lot of | He drinks a lot of [milks]. | 他喝很多牛奶。 | milk | milkes: 牛奶不能数，不加 s。 | 牛奶不能一个一个地数，不加 s。
    a glass: 看看中间连接的小词对不对。 | Can I have a glass [for] water? | 可以给我一杯水吗？ | of | off: off 是“离开”，比 of 多一个 f。 | “一杯水”是 a glass of water。
    five | We need five [bottle] of juice. | 我们需要五瓶果汁。 | bottles | bottlees: 直接加 s。 | 瓶子有五个，bottle 要加 s。
    a piece of | She ate a piece of [breads]. | 她吃了一片面包。 | bread | breades: 面包不能数，不加 s。 | 面包不能数，能数的是“片”。
    The rice: 米饭不能数，当作一样东西。 | The rice [are] in the bowl. | 米饭在碗里。 | is | am: am 只跟着 I。 | 米饭不能数，当作一样东西，用 is。
  `,
  points: '- cup、piece、bottle 能数，milk、bread、rice 不能数\n- 易错：把 s 加到不能数的东西后面',
  rule: '两杯牛奶是 two cups of milk：s 加在杯子后面。',
  deeper: '问一问自己：我数的是牛奶，还是杯子？',
})

mending({
  id: 'en36-mend-every-day',
  topic: '一般现在时',
  cause: '时态/语态错误',
  notice: '说的是平时的生活，看看动词的样子对不对。',
  rows: `
    every day | I [going] to bed at nine every day. | 我每天九点睡觉。 | go | goes: goes 跟着 he、she、it。 | 每天都这样，I 后面用原形 go。
    every morning | She [drink] milk every morning. | 她每天早上喝牛奶。 | drinks | drinking: 前面没有 is，说的也不是这一刻。 | she 后面的动词加 s。
    on Sundays | We [visits] our grandparents on Sundays. | 我们星期天去看爷爷奶奶。 | visit | visiting: 前面没有 are，说的也不是这一刻。 | we 后面用原形 visit。
    always | My father always [come] home at six. | 我爸爸总是六点回家。 | comes | coming: 前面没有 is，说的也不是这一刻。 | 爸爸可以换成 he，动词加 s。
    What | What [are] you do after school every day? | 你每天放学后做什么？ | do | does: does 跟着 he、she、it。 | 后面有原形 do，要请 do 来提问。
    doesn't | He doesn't [plays] games on school days. | 他上学的日子不玩游戏。 | play | playing: doesn't 后面用原形。 | doesn't 后面用原形 play。
  `,
  points: "- 一般现在时\n- 易错：忘了加 s，或者 doesn't 后面又加 s",
  rule: '平时的事用动词原形，he、she、it 后面加 s。',
  deeper: '先找“谁”，再找“多久一次”，动词该是什么样子就清楚了。',
})

mending({
  id: 'en36-mend-can',
  topic: 'can 表示能力和请求',
  notice: 'can 跟着谁都不变，后面的动词用原来的样子。',
  rows: `
    can | She can [sings] very well. | 她唱歌唱得很好。 | sing | singing: can 后面用动词原形。 | can 后面用动词原形 sing。
    游泳 | My dog can [swiming]. | 我的狗会游泳。 | swim | swims: can 后面用动词原形。 | can 后面用动词原形 swim。
    Fish | Fish [cans] swim. | 鱼会游泳。 | can | canes: can 跟着谁都不变。 | can 跟着谁都不加 s。
    Can | Can your sister [dances]? | 你姐姐会跳舞吗？ | dance | dancing: can 后面用动词原形。 | can 走到了最前面，后面的动词还是用原形。
    ruler | Can I [using] your ruler? | 我可以用你的尺子吗？ | use | used: can 后面用动词原形。 | 请求别人允许，Can I 后面用动词原形 use。
    Can: 用什么问，就用什么答。 | — Can you help me? — Yes, I [do]. | 你能帮我吗？能。 | can | am: 别人用 can 问，就用 can 答。 | 用 can 提问，就用 can 来回答。
  `,
  points: '- can 加动词原形\n- 易错：he、she 后面给 can 或动词加 s',
  rule: 'I can swim. She can swim. Can she swim?',
  deeper: 'can 是个懒朋友，跟着谁都不肯变，也不让后面的动词变。',
})

mending({
  id: 'en36-mend-like',
  topic: 'like doing 与 want to do',
  cause: '固定搭配错误',
  notice: '是爱好，还是想去做的事？',
  rows: `
    want | I want to [playing] football. | 我想踢足球。 | play | plays: want to 后面用动词原形。 | want to 后面用动词原形 play。
    wants | He wants to [is] a teacher. | 他想当老师。 | be | being: wants to 后面用动词原形。 | is 的原形是 be。
    What | What does she want to [does]? | 她想做什么？ | do | doing: want to 后面用动词原形。 | want to 后面用动词原形 do。
    likes | Amy likes [makeing] cakes. | 艾米喜欢做蛋糕。 | making | makes: likes 后面不能再跟 makes。 | 说爱好用 ing 形式；make 先去掉 e。
    My sister: 想买的是一个人，动词 want 要变。 | My sister [want] to buy a kite. | 我妹妹想买一只风筝。 | wants | wanting: 说的是她现在的想法，不用 ing。 | 妹妹可以换成 she，want 要加 s。
    Do | Do you like [runing]? | 你喜欢跑步吗？ | running | runs: like 后面不能跟 runs。 | 说爱好用 ing 形式；run 的 n 写两个。
  `,
  points: '- like doing、want to do\n- 易错：want to 后面的动词变了样子',
  rule: 'want to 后面用动词原形；说爱好时 like 后面用 ing 形式。',
  deeper: 'to 后面的动词还没有动身，所以穿着原来的衣服。',
})

mending({
  id: 'en36-mend-going-to',
  topic: 'be going to',
  cause: '时态/语态错误',
  notice: 'be、going、to 和动词原形，一样也不能错。',
  rows: `
    I | I [is] going to read a story. | 我打算读一个故事。 | am | are: are 不跟 I。 | I 后面用 am。
    tomorrow | She is going to [visits] her aunt tomorrow. | 她打算明天去看姑姑。 | visit | visiting: going to 后面用动词原形。 | going to 后面用动词原形。
    We | We are [go] to have a picnic. | 我们打算去野餐。 | going | goes: are 后面用 going。 | “打算”是 be going to。
    your parents | [Is] your parents going to come? | 你的父母打算来吗？ | Are | Do: 后面有 going to，要用 be 动词提问。 | 父母是两个人，用 Are。
    What | What [do] you going to do tonight? | 你今晚打算做什么？ | are | is: you 后面用 are。 | 后面有 going to，前面要用 be 动词；you 用 are。
    Tom and Ben | Tom and Ben [is] going to make a model. | 汤姆和本打算做一个模型。 | are | am: am 只跟着 I。 | 汤姆和本是两个人，用 are。
  `,
  points: '- be going to\n- 易错：be 没有跟着人变',
  rule: 'am、is、are 跟着人变，going to 不变，后面用动词原形。',
  deeper: '像检查书包一样，一样一样地点：be，going，to，动词。',
})
