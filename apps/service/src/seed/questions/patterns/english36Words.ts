import { patternsFor } from '../pattern.ts'
import { mendingFor, sentencesFor } from '../sentences.ts'

const { listed } = patternsFor('英语', 'primary')
const sentences = sentencesFor('primary')
const mending = mendingFor('primary')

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

listed({
  id: 'irregular-plurals',
  topic: '名词复数的不规则变化',
  rows: `
    two | I have two ____ (foot). | 我有两只脚。 | foot | feet | foots | foot 不加 s，中间的 oo 变成 ee。
    three | There are three ____ (man) at the bus stop. | 公共汽车站有三个男人。 | man | men | mans | man 不加 s，中间的 a 变成 e。
    all | Brush all your ____ (tooth) before bed. | 睡觉前要把每颗牙都刷干净。 | tooth | teeth | tooths | tooth 不加 s，中间的 oo 变成 ee。
    Those | Those ____ (woman) are our teachers. | 那些女士是我们的老师。 | woman | women | womans | woman 和 man 一样，把 a 变成 e。
    five | The farmer has five ____ (sheep). | 那位农民有五只绵羊。 | sheep | sheep | sheeps | sheep 不加 s，一只和几只写法一样。
    Many | Many ____ (child) like ice cream. | 很多孩子喜欢冰淇淋。 | child | children | childs | child 不加 s，后面加上 ren。
    some | The cat can see some ____ (mouse). | 猫看见了几只老鼠。 | mouse | mice | mouses | mouse 不加 s，整个词变成 mice。
    Two | Two ____ (policeman) are helping the old man. | 两名警察正在帮助那位老人。 | policeman | policemen | policemans | policeman 里有 man，跟着它变成 men。
    six | We can see six ____ (goose) on the lake. | 我们看见湖上有六只鹅。 | goose | geese | gooses | goose 和 foot 一样，oo 变成 ee。
  `,
  ask: (clue, sentence, meaning, word, plural, mistaken, rule) => ({
    content: `${sentence}（${meaning}）用 ${word} 的正确形式填空。`,
    answer: plural,
    ways: [plural.toUpperCase(), sentence.replace(/____ \(.+\)/, plural)],
    keys: [[clue, `说的不止一个，${word} 要用复数。`]],
    analysis: `<p>${rule}这里填 <b>${plural}</b>。</p>`,
    slips: [
      [mistaken, '规则误用', rule],
      word !== plural && [word, '规则误用', `句子里说的不止一个，不能用单数的 ${word}。`],
    ],
    layers: [
      `“${meaning}”要写出 ${word} 的复数。`,
      '练习不加 s 的复数。',
      '- 不规则复数\n- 易错：见到复数就加 s',
      'man → men，foot → feet，child → children，mouse → mice，sheep 不变。',
      `1. ${clue} 说明不止一个。\n2. ${rule}\n3. 填 **${plural}**。`,
      '越是天天说到的词，越容易把很老的样子留下来，所以这几个词要单独记。',
    ],
  }),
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

sentences({
  id: 'en4-cup-of',
  topic: '可数名词与不可数名词',
  notice: '这样东西能一个一个地数吗？',
  rows: `
    苹果 |  | 三个苹果 | three apples | three apple: 能数，又不止一个，要加 s。 / three of apples: 数词后面直接说 apples。 | 苹果能一个一个地数，前面用 three，后面加 s。
    米饭 |  | 一些米饭 | some rice | some rices: rice 不能数，不加 s。 / a rice: rice 不能数，前面不能用 a。 | 米饭不能一个一个地数，不加 s。
    面包 |  | 一片面包 | a piece of bread | a bread: bread 不能数，要借 piece 来数。 / a piece bread: piece 和 bread 中间少了 of。 | 面包不能数，能数的是“片”：a piece of bread。
    水 |  | 一杯水 | a glass of water | a glass water: glass 和 water 中间少了 of。 / a glass of waters: water 不能数，不加 s。 | 水不能数，能数的是杯子：a glass of water。
    牛奶 |  | 两杯牛奶 | two cups of milk | two cup of milk: 杯子有两个，cup 要加 s。 / two cups of milks: milk 不能数，不加 s。 | 杯子能数，有两个就加 s；牛奶不能数，保持原样。
    The milk | The milk ____ in the fridge. | 牛奶在冰箱里。 | is | are: milk 不能数，当作一样东西，用 is。 / have: have 是“有”，这里说的是牛奶在哪里。 | 不能数的东西当作一样，用 is。
    鸡蛋 | There are four ____ (egg) in the box. | 盒子里有四个鸡蛋。 | eggs | egg: 鸡蛋能数，四个要加 s。 / *egges: 直接加 s。 | 鸡蛋能一个一个地数，四个要加 s。
    果汁 | I want some ____ (juice). | 我想要一些果汁。 | juice | juices: 果汁不能数，不加 s。 | 果汁不能一个一个地数，some 后面保持原样。
    瓶 |  | 五瓶水 | five bottles of water | five bottle of waters: 加 s 的应该是瓶子。 / five waters of bottle: 先说瓶子，再说水。 | 瓶子有五个，用 bottles；水保持原样。
    纸 |  | 两张纸 | two pieces of paper | two piece of paper: 有两张，piece 要加 s。 / two pieces paper: pieces 后面少了 of。 | 纸用 piece 来数，两张就是 two pieces of paper。
    汤 | There ____ some soup and two spoons on the table. | 桌上有一些汤和两把勺子。 | is | are: 离横线最近的是 soup，它不能数。 / have: 说某处有什么，用 there is 或 there are。 | 离横线最近的是 soup，汤不能数，用 is。
  `,
  practises: '练习说能数的和不能数的东西。',
  points: '- 可数与不可数\n- 易错：给 milk、rice 加 s，或者漏掉 of',
  rule: '能数的东西不止一个加 s；不能数的不加 s，要用 a cup of、a piece of 来量。',
  deeper: '苹果切开就不再是一个苹果；水倒出一半，还是水。分开以后还叫原来名字的，多半不能数。',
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

sentences({
  id: 'en4-whose',
  topic: '名词所有格',
  notice: '想一想东西是谁的，再给主人的名字加上小尾巴。',
  rows: `
    艾米的 | That is ____ kite. | 那是艾米的风筝。 | Amy's | Amy: 只说了名字，没有说“的”。 / Amys: 少了小撇号。 | 风筝是艾米的，在名字后面加 's。
    本的 | ____ dog is very clever. | 本的狗很聪明。 | Ben's | Ben: 只说了名字，没有说“的”。 / Ben is: 这是“本是”，不是“本的”。 | 狗是本的，在名字后面加 's。
    妈妈的 | This is my ____ (mother) bag. | 这是我妈妈的包。 | mother's | mother: 少了“的”。 / mothers: 少了小撇号，就成了“几位妈妈”。 | 包是妈妈的，在 mother 后面加 's。
    哥哥的 | My ____ (brother) room is small. | 我哥哥的房间很小。 | brother's | brother: 少了“的”。 / brothers: 少了小撇号，就成了“几个哥哥”。 | 房间是哥哥的，在 brother 后面加 's。
    谁的: 问“谁的”有自己的一个词，不加小尾巴。 | — ____ umbrella is this? — It's Lily's. | 这是谁的伞？是莉莉的。 | Whose | Who: who 是“谁”，“谁的”是 whose。 / Who's: who's 是 who is，意思是“谁是”。 | 回答说是莉莉的，所以问的是“谁的”，用 whose。
    我们老师的 |  | 我们老师的名字 | our teacher's name | our teacher name: 老师后面少了 's。 / our name's teacher: 顺序反了，主人要在前面。 | 名字是老师的：先说主人 our teacher，加 's，再说 name。
    爷爷的 |  | 这是我爷爷的帽子。 | This is my grandpa's hat. | This is my hat's grandpa.: 顺序反了，这样爷爷就成了帽子的。 / This is my grandpa hat.: 少了 's。 | 先说主人 my grandpa，加 's，再说他的帽子。
    这两个女孩 | These two ____ names are Lily and Lucy. | 这两个女孩的名字叫莉莉和露西。 | girls' | girl's: 这是“一个女孩的”。 / girls: 少了小撇号，没有说“的”。 | 女孩有两个，先变成 girls；词尾已经有 s，再加一个小撇号就行。
    儿童节 | ____ Day is on June 1st. | 儿童节在六月一日。 | Children's | Childrens': children 已经是复数，不用再加 s。 / Children: 少了“的”。 | children 已经是“孩子们”，词尾没有 s，所以加 's。
  `,
  practises: '练习说东西是谁的。',
  points: '- 名词所有格\n- 易错：漏掉小撇号，或者把主人放到后面',
  rule: "一般加 's；词尾已经有复数的 s，只加一个小撇号。",
  deeper: '没有小撇号，s 说的是“好几个”；有了小撇号，s 说的是“谁的”。一个小点，意思就不同了。',
})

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

sentences({
  id: 'en4-the',
  topic: '定冠词 the 的基本用法',
  forms: {
    a: 'a 说的是随便哪一个，这里大家都知道是哪一个。',
    an: 'an 说的是随便哪一个，而且只用在元音前面。',
  },
  notice: '听的人知道说的是哪一个吗？',
  rows: `
    dog | I have a dog. ____ dog is brown. | 我有一只狗。这只狗是棕色的。 | The | A / An | 第二次说到同一只狗，用 the。
    sun | ____ sun is very big. | 太阳很大。 | The | A / An | 天上只有一个太阳，用 the。
    sister | Tom has ____ sister. Her name is Amy. | 汤姆有一个妹妹，她叫艾米。 | a | the: 第一次说到这个妹妹，听的人还不知道是谁。 / an: sister 不是元音开头。 | 第一次说到一个人，用 a。
    door | Please close ____ door. | 请把门关上。 | the | a / an | 两个人都知道是哪扇门，用 the。
    moon | Look at ____ moon! | 看月亮！ | the | a / an | 夜空里只有一个月亮，用 the。
    morning: in … morning 是固定的说法，要整个记住。 | I read English in ____ morning. | 我早上读英语。 | the | a: “在早上”里没有 a，要整个记住。 / an: “在早上”里没有 an，要整个记住。 | “在早上”是 in the morning，要整个记住。
    girl | There is a girl in the garden. ____ girl is my cousin. | 花园里有一个女孩。这个女孩是我的表妹。 | The | A / An | 前一句已经说到她，再说就用 the。
    Any pen | I need ____ pen. Any pen is OK. | 我需要一支钢笔，哪支都行。 | a | the: 哪支都行，说的不是某一支。 / an: pen 不是元音开头。 | 哪支都行，还没有说定，用 a。
    sky | Birds are flying in ____ sky. | 鸟儿在天空中飞。 | the | a / an | 天空只有一个，用 the。
    Great Wall | We want to visit ____ Great Wall. | 我们想去参观长城。 | the | a / an | 长城只有一座，前面用 the。
    first | Today is ____ first day of school. | 今天是开学的第一天。 | the | a / an | “第一天”只有一天，first 前面用 the。
    Any one | I'd like ____ apple. Any one is fine. | 我想要一个苹果，哪个都行。 | an | the: 哪个都行，说的不是某一个。 / a: apple 是元音开头，前面用 an。 | 哪个都行，还没有说定；apple 是元音开头，用 an。
    cake | Mum made a cake and a pie. ____ cake is for you. | 妈妈做了一个蛋糕和一个馅饼。蛋糕是给你的。 | The | A / An | 蛋糕前面已经说到了，再说就用 the。
  `,
  practises: '练习什么时候用 the。',
  points: '- 定冠词 the\n- 易错：每次都用 a',
  rule: '再次说到的、大家都知道的、只有一个的，前面用 the；第一次说到的，用 a 或 an。',
  deeper: '说 the 的时候，好像用手指轻轻一点：就是那一个。',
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

sentences({
  id: 'en5-i-me',
  topic: '人称代词的主格和宾格',
  forms: {
    i: 'I 用在做事的位置，要放在动作前面。',
    he: 'he 用在做事的位置，要放在动作前面。',
    she: 'she 用在做事的位置，要放在动作前面。',
    we: 'we 用在做事的位置，要放在动作前面。',
    they: 'they 用在做事的位置，要放在动作前面。',
    me: 'me 用在动作和介词的后面。',
    him: 'him 用在动作和介词的后面。',
    her: 'her 是“她”，用在动作和介词的后面。',
    us: 'us 用在动作和介词的后面。',
    them: 'them 用在动作和介词的后面。',
    my: 'my 是“我的”，后面要有东西。',
    his: 'his 是“他的”，后面要有东西。',
    our: 'our 是“我们的”，后面要有东西。',
    their: 'their 是“他们的”，后面要有东西。',
  },
  notice: '这个人是在做事，还是跟在动作或介词的后面？',
  rows: `
    help | Please help ____. | 请帮帮我。 | me | I / my | 横线在 help 后面，“我”是被帮的人，用 me。
    他 | ____ is my uncle. | 他是我叔叔。 | He | Him / His | 横线在 is 前面，说的就是他，用 He。
    know | Do you know ____? | 你认识他吗？ | him | he / his | 横线在 know 后面，用 him。
    like | The dogs are cute. I like ____. | 这些狗很可爱。我喜欢它们。 | them | they / their | 横线在 like 后面，狗有好几只，用 them。
    我们 | ____ are in Class Three. | 我们在三班。 | We | Us / Our | 横线在 are 前面，说的就是“我们”，用 We。
    with | Come and play with ____! | 来和我们一起玩！ | us | we / our | 横线在 with 后面，用 us。
    for | This present is for ____. | 这个礼物是给他们的。 | them | they / their | 横线在 for 后面，用 them。
    tells | Grandma tells ____ stories. | 奶奶给我讲故事。 | me | I / my | 奶奶在讲，“我”是听的人，跟在 tells 后面，用 me。
    Amy | This is Amy. ____ is from Canada. | 这是艾米。她是加拿大人。 | She | Her / He: he 是“他”，艾米是女孩。 | 横线在 is 前面，用 She。
    Tom and | Tom and ____ are good friends. | 汤姆和我是好朋友。 | I | me / my | 汤姆和我一起站在 are 的前面，用 I。
    between | Ben sits between Amy and ____. | 本坐在艾米和我中间。 | me | I / my | 艾米和我一起跟在 between 后面，用 me。
    asks | Our teacher asks ____ a question and we answer it. | 老师问我们一个问题，我们回答。 | us | we / our | 老师在问，“我们”跟在 asks 后面，用 us。
  `,
  practises: '练习看位置选 I 或 me、they 或 them。',
  points: '- 主格和宾格\n- 易错：在动作后面也用 I、he、they',
  rule: '动作前面用 I、he、she、we、they；动作和介词后面用 me、him、her、us、them。',
  deeper: '汉语里“我帮他”和“他帮我”只换了位置；英语换了位置，还要换一件衣服。',
})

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
    their: 'their 是“他们的”，里面没有“我”。',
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
    Ben | Ben loves ____ mother. | 本爱他的妈妈。 | his | her: 妈妈是女的，可是要看她是谁的妈妈。 / he | 要看是谁的妈妈：是本的，本是男孩，所以用 his。
    我和弟弟 | My brother and I have a dog. ____ dog is white. | 我和弟弟有一只狗。我们的狗是白色的。 | Our | My / Their | 狗是我和弟弟两个人的，用 our。
  `,
  practises: '练习在东西前面说“谁的”。',
  points: '- my、your、his、her、its、our、their\n- 易错：看后面是什么东西，不看东西是谁的',
  rule: 'my 我的，your 你的，his 他的，her 她的，its 它的，our 我们的，their 他们的。后面都要有东西。',
  deeper: '汉语在“我”后面加一个“的”；英语把“我”和“的”合成了一个新的词。',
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

sentences({
  id: 'en3-this-or-that',
  topic: '指示代词',
  cause: '词义混淆',
  forms: {
    this: 'this 说的是身边的。',
    that: 'that 说的是远处的。',
    he: 'he 是“他”，只说男孩和男人。',
    you: 'you 是“你”。',
  },
  notice: '说的是身边的，还是远处的？',
  rows: `
    这是 | ____ is my mum. | 这是我的妈妈。 | This | That / He | 妈妈在身边，用 this。
    那是 | ____ is a dog. | 那是一只狗。 | That | This / You | 狗在远处，用 that。
    这只猫 | I like ____ cat. | 我喜欢这只猫。 | this | that / you | “这只”说的是身边的，用 this。
    那朵红花 | Look at ____ red flower. | 看那朵红花。 | that | this / you | “那朵”说的是远处的，用 that。
    这是 | Is ____ your apple? | 这是你的苹果吗？ | this | that / he | 问的是身边的苹果，用 this。
    那个男孩 | ____ boy is my brother. | 那个男孩是我的哥哥。 | That | This / He: he 已经是“他”，后面不再说 boy。 | “那个”说的是远处的，用 that。
    我手里的: 手里的东西，离自己近还是远？ | — What's ____ in my hand? — It's a banana. | 我手里的这个是什么？是一根香蕉。 | this | that / he | 香蕉就在自己手里，用 this。
    那是你的书包: 一句话里说了两个书包，空缺的地方说的是哪一个？ | This is my bag, and ____ is your bag. | 这是我的书包，那是你的书包。 | that | this / you | 前面说的是身边的，后面说的是远处的，用 that。
    树上的: 小鸟在高高的树上，手够得到吗？ | — Is ____ a bird in the tree? — Yes, it is. | 树上的那个是小鸟吗？是的。 | that | this / you | 小鸟在高高的树上，离得远，用 that。
  `,
  practises: '练习指着东西说话。',
  points: '- this 和 that\n- 易错：把“这”和“那”说反',
  rule: '身边的用 this，远处的用 that。',
  deeper: '一边说一边用手指：手够得到的说 this，手够不到的说 that。',
})

sentences({
  id: 'en4-this-that',
  topic: '指示代词',
  since: ['三年级上', '四年级下', '四年级下'],
  cause: '词义混淆',
  forms: {
    this: 'this 是“这个”，只说身边的一个。',
    that: 'that 是“那个”，只说远处的一个。',
    these: 'these 是“这些”，说身边的几个。',
    those: 'those 是“那些”，说远处的几个。',
  },
  notice: '看两件事：是近还是远，是一个还是几个。',
  rows: `
    这是 | ____ is my pen. | 这是我的钢笔。 | This | That / These | 在身边，又只有一支，用 this。
    那是 | ____ is my school. | 那是我的学校。 | That | This / Those | 在远处，又只有一所，用 that。
    妈妈，这是 | Mum, ____ is my friend Amy. | 妈妈，这是我的朋友艾米。 | this | that / he: he 是“他”，艾米是女孩。 | 把身边的人介绍给别人，用 this。
    那是什么: 鸟在天上，离说话的人是近还是远？ | — What's ____ in the sky? — It's a bird. | 天上那是什么？是一只鸟。 | that | this / he: he 是“他”，只说男孩和男人。 | 鸟在天上，离得远，用 that。
    这些 | ____ are my books. | 这些是我的书。 | These | This / Those | 在身边，又有好几本，用 these。
    那些 | ____ are pandas. | 那些是熊猫。 | Those | These / That | 在远处，又有好几只，用 those。
    这双鞋 | Are ____ your shoes? | 这双鞋是你的吗？ | these | this / those | 一双鞋有两只，shoes 是复数，又在身边，用 these。
    那边的 | Is ____ man over there your father? | 那边的那个男人是你爸爸吗？ | that | this / those | over there 是“在那边”，又只有一个人，用 that。
    那些星星 | Look at ____ stars! | 看那些星星！ | those | this / these | 星星在很远的地方，又有很多，用 those。
    它是: 前面已经指过这样东西，回答时用一个词代替它：是一个还是几个？ | — What is that? — ____ is a kite. | 那是什么？它是一只风筝。 | It | They: 问的是一样东西，they 是“它们”。 / These | 别人指着一样东西问，回答时用 it 来代替它。
    它们: 前面已经指过这些东西，回答时用一个词代替它们：是一个还是几个？ | — Are those horses? — Yes, ____ are. | 那些是马吗？是的，它们是马。 | they | it: it 只代替一个。 / this | 别人问的是好几匹，回答时用 they 来代替它们。
    那些 | I like these apples, but I don't like ____ pears over there. | 我喜欢这些苹果，但是不喜欢那边那些梨。 | those | these / that | 梨在那边，又不止一个，用 those。
  `,
  practises: '练习指着东西说话。',
  points: '- this、that、these、those\n- 易错：只看远近，忘了看有几个',
  rule: '近处一个 this，几个 these；远处一个 that，几个 those。',
  deeper: '手伸得到的是 this 和 these，手伸不到的是 that 和 those。',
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

sentences({
  id: 'en4-some-any',
  topic: 'some 和 any',
  forms: {
    some: 'some 用在“有一些”的句子里，这里说的是“没有”。',
    any: 'any 用在说“没有”或者问“有没有”的句子里。',
    a: 'a 是“一个”，后面不能是复数或者不能数的东西。',
    an: 'an 是“一个”，后面不能是复数或者不能数的东西。',
  },
  notice: '先看句子说的是“有”“没有”还是在问“有没有”。',
  rows: `
    I have | I have ____ apples. | 我有一些苹果。 | some | any / an | 说“有一些”，用 some。
    don't | I don't have ____ money. | 我没有钱。 | any | some / a | 有 don't，说的是“没有”，用 any。
    There are | There are ____ birds in the tree. | 树上有一些鸟。 | some | any / a | 说“有一些”，用 some。
    Are there | Are there ____ eggs in the box? | 盒子里有鸡蛋吗？ | any | a / an | 问“有没有”，用 any；eggs 是复数，不能用 a 或 an。
    aren't | There aren't ____ chairs in the room. | 房间里没有椅子。 | any | some / a | 有 aren't，说的是“没有”，用 any。
    wants | She wants ____ milk. | 她想要一些牛奶。 | some | any / a | 说想要“一些”，用 some；牛奶不能数，不能用 a。
    doesn't | He doesn't have ____ brothers. | 他没有兄弟。 | any | some / a | 有 doesn't，说的是“没有”，用 any。
    Do you have | Do you have ____ questions? | 你们有问题吗？ | any | a / an | 问“有没有”，用 any；questions 是复数，不能用 a 或 an。
    isn't | There is some tea, but there isn't ____ milk. | 有一些茶，但是没有牛奶。 | any | some / a | 横线在后半句，那里有 isn't，说的是“没有”，用 any。
    I can see | I can't see any stars, but I can see ____ clouds. | 我看不见星星，但是看得见一些云。 | some | any / a | 横线在后半句，说的是看得见“一些”，用 some。
  `,
  practises: '练习在不同的句子里说“一些”。',
  points: '- some 和 any\n- 易错：只看后面的东西，不看句子说的是有还是没有',
  rule: '“有一些”用 some；“没有”和“有没有”用 any。',
  deeper: 'any 的意思是“随便多少”。没有 any，就是随便多少都没有，连一点点也没有。',
})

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

sentences({
  id: 'en36-big-small',
  topic: '形容词的位置',
  cause: '词义混淆',
  forms: {
    big: 'big 是“大的”。',
    small: 'small 是“小的”。',
    long: 'long 是“长的”。',
    short: 'short 是“短的”或者“矮的”。',
    tall: 'tall 是“高的”。',
    new: 'new 是“新的”。',
    old: 'old 是“旧的”或者“老的”。',
    hot: 'hot 是“热的”。',
    cold: 'cold 是“冷的”。',
    happy: 'happy 是“高兴的”。',
    sad: 'sad 是“难过的”。',
    red: 'red 是“红色的”。',
    green: 'green 是“绿色的”。',
  },
  notice: '它说的是样子，想一想英语里是哪个词。',
  rows: `
    大 | An elephant is ____. | 大象很大。 | big | small / short | “大”是 big，放在 is 后面。
    小 | I have a ____ fish. | 我有一条小鱼。 | small | big / long | “小”是 small，放在 fish 前面。
    红 | The apple is ____. | 苹果是红色的。 | red | green / hot | “红色的”是 red，放在 is 后面。
    高兴 | I am ____ today. | 我今天很高兴。 | happy | sad / cold | “高兴”是 happy，放在 am 后面。
    冷 | The water is ____. | 水很冷。 | cold | hot / old | “冷”是 cold，放在 is 后面。
    新 | This is my ____ schoolbag. | 这是我的新书包。 | new | old / sad | “新”是 new，放在 schoolbag 前面。
    长 | Rabbits have ____ ears. | 兔子有长长的耳朵。 | long | short / tall | “长”是 long，放在 ears 前面。
    高 | My father is very ____. | 我爸爸很高。 | tall | short / long | 人长得高用 tall，不用 long。
    短 | Her hair is ____. | 她的头发很短。 | short | tall / long | “短”是 short，放在 is 后面。
    旧 | He has an ____ bike. | 他有一辆旧自行车。 | old | new / green | “旧”是 old；前面的 an 也说明后面以元音开头。
  `,
  practises: '练习说人和东西是什么样子。',
  points: '- 常见的形容词\n- 易错：把意思相反的两个词弄混',
  rule: '说样子的词放在东西前面，或者放在 am、is、are 后面。',
  deeper: '把意思相反的词放在一起记：big 和 small，long 和 short，一次记住两个。',
})

sentences({
  id: 'en3-one-to-ten',
  topic: '基数词',
  cause: '词义混淆',
  notice: '在心里用英语从 one 数起，数到这个数。',
  rows: `
    2 | I have ____ (2) hands. | 我有 2 只手。 | two | *tow: 先写 w，再写 o。 / too: too 是“也”，和 two 读音一样。 | 2 是 two，中间的 w 不发音。
    10 | I have ____ (10) fingers. | 我有 10 根手指。 | ten | two: two 是 2。 / *tan: 中间是 e，不是 a。 | 10 是 ten。
    6 | An ant has ____ (6) legs. | 一只蚂蚁有 6 条腿。 | six | seven: seven 是 7。 / *sixe: 词尾没有 e。 | 6 是 six。
    4 | A cat has ____ (4) legs. | 一只猫有 4 条腿。 | four | five: five 是 5。 / *fuor: 先写 o，再写 u。 | 4 是 four。
    1 | I have ____ (1) nose. | 我有 1 个鼻子。 | one | *oen: 先写 n，再写 e。 / ten: ten 是 10。 | 1 是 one。
    7 | My sister is ____ (7). | 我妹妹 7 岁。 | seven | six: six 是 6。 / *sevn: n 的前面还有一个 e。 | 7 是 seven。
    三个苹果 | I have one red apple and two green apples. I have ____ apples. | 我有一个红苹果和两个绿苹果，一共有三个苹果。 | three | two: two 是 2，只数了绿苹果。 / four: four 是 4，多数了一个。 | 1 加 2 是 3，用 three。
    八条腿 | One dog has four legs. Two dogs have ____ legs. | 一只狗有四条腿，两只狗一共有八条腿。 | eight | four: four 是 4，只数了一只狗。 / six: six 是 6。 | 4 加 4 是 8，用 eight。
    九: 从 ten 往回数，下一个是几？ | Ten, ____, eight, seven! | 十、九、八、七！ | nine | five: five 是 5。 / six: six 是 6。 | 10 和 8 的中间是 9，用 nine。
  `,
  practises: '练习用英文写十以内的数。',
  points: '- one 到 ten\n- 易错：字母写反了，或者少写一个',
  rule: 'one、two、three、four、five、six、seven、eight、nine、ten。',
  deeper: '上楼梯时一级一级用英语数，每天数几遍就记住了。',
})

sentences({
  id: 'en3-numbers',
  topic: '基数词',
  since: ['三年级上', '三年级下', '三年级下'],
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

sentences({
  id: 'en5-first',
  topic: '序数词',
  cause: '词义混淆',
  notice: '说的是第几，不是有几个。',
  rows: `
    第一 | January is the ____ (第一) month of the year. | 一月是一年的第一个月。 | first | one: one 是“一”，“第一”是 first。 / *frist: i 在 r 的前面。 | “第一”是 first，和 one 长得不一样。
    第二 | My classroom is on the ____ (第二) floor. | 我的教室在第二层。 | second | two: two 是“二”，“第二”是 second。 / *secend: 中间是 o，不是 e。 | “第二”是 second，和 two 长得不一样。
    第四 | April is the ____ (第四) month of the year. | 四月是一年的第四个月。 | fourth | four: four 是“四”，“第四”要加 th。 / *forth: 里面的 u 不能丢，forth 是另一个词。 | four 后面加 th。
    第三 | Ben was ____ in the race. | 本在赛跑中得了第三名。 | third | three: three 是“三”，不是“第三”。 / thirty: thirty 是 30。 | “第三名”说的是名次，用 third。
    第五 | My seat is in the ____ (第五) row. | 我的座位在第五排。 | fifth | five: five 是“五”，不是“第五”。 / *fiveth: five 先变成 fif，再加 th。 | five 先变成 fif，再加 th。
    第九 | September is the ____ (第九) month of the year. | 九月是一年的第九个月。 | ninth | nine: nine 是“九”，不是“第九”。 / *nineth: nine 要先去掉 e，再加 th。 | nine 先去掉 e，再加 th。
    第八 | August is the ____ (第八) month of the year. | 八月是一年的第八个月。 | eighth | eight: eight 是“八”，不是“第八”。 / *eightth: eight 已经有 t，只加 h。 | eight 已经以 t 结尾，只加 h。
    第十二 | December is the ____ (第十二) month of the year. | 十二月是一年的第十二个月。 | twelfth | twelve: twelve 是“十二”，不是“第十二”。 / *twelveth: ve 要先变成 f，再加 th。 | twelve 的 ve 先变成 f，再加 th。
    第二十 | Today is Grandpa's ____ day in the village. | 今天是爷爷在村子里的第二十天。 | twentieth | twenty: twenty 是“二十”，不是“第二十”。 / twelfth: twelfth 是“第十二”。 | twenty 的 y 变成 ie，再加 th。
    第二十一 | This is the ____ lesson in the book. | 这是书里的第二十一课。 | twenty-first | twenty-one: 这是“二十一”，没有“第”。 / twentieth-first: 只有最后一个数变成“第几”。 | 前面的 twenty 不变，只把 one 变成 first。
  `,
  practises: '练习说第几。',
  points: '- 序数词\n- 易错：用 one、two 说第几，或者词尾写错',
  rule: '第一、第二、第三是 first、second、third，后面的大多加 th；小心 fifth、eighth、ninth、twelfth。',
  deeper: '汉语在数字前面加一个“第”，英语在数字后面加一个 th。',
})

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

sentences({
  id: 'en5-at-on-in',
  topic: '时间介词 at、on、in',
  cause: '固定搭配错误',
  forms: {
    at: 'at 用在几点钟前面。',
    on: 'on 用在星期几和某一天前面。',
    in: 'in 用在月份、季节和年份前面。',
  },
  notice: '这是几点钟、某一天，还是更长的一段时间？',
  rows: `
    seven o'clock | I get up ____ seven o'clock. | 我七点钟起床。 | at | on / in | 七点钟是钟点，用 at。
    Monday | We have art ____ Monday. | 我们星期一有美术课。 | on | at / in | 星期一是一天，用 on。
    May | My birthday is ____ May. | 我的生日在五月。 | in | on / at | 五月是月份，用 in。
    winter | It is cold here ____ winter. | 这里冬天很冷。 | in | on / at | 冬天是季节，用 in。
    half past four | School is over ____ half past four. | 四点半放学。 | at | in / on | 四点半是钟点，用 at。
    June 1st | Children's Day is ____ June 1st. | 儿童节在六月一日。 | on | in / at | 虽然有 June，说的却是六月里的一天，用 on。
    2015 | Amy was born ____ 2015. | 艾米出生在 2015 年。 | in | on / at | 2015 是年份，用 in。
    the morning | I drink milk ____ the morning. | 我早上喝牛奶。 | in | at / on | “在早上”是 in the morning，要整个记住。
    noon | We have lunch ____ noon. | 我们中午吃午饭。 | at | on / in | noon 是中午十二点，和钟点一样用 at。
    Sunday morning | We visit Grandma ____ Sunday morning. | 我们星期天早上去看奶奶。 | on | in / at | 说的是星期天的早上，是某一天的早上，用 on，不用 in。
    my birthday | I got this book ____ my birthday. | 我在生日那天得到了这本书。 | on | in / at | 生日是一天，用 on。
    night: night 很特别，“在夜里”要整个记住。 | Owls can see well ____ night. | 猫头鹰在夜里看得很清楚。 | at | on / in | night 前面没有 the，“在夜里”是 at night。
  `,
  practises: '练习说事情在什么时候。',
  points: '- at、on、in\n- 易错：看到月份就用 in，没有看到后面还有日期',
  rule: '钟点用 at，某一天用 on，月份、季节、年份用 in。',
  deeper: '时间越长，用的词装得越多：at 是一个点，on 是一天，in 是一大段。',
})

sentences({
  id: 'en36-days-a-week',
  topic: '频度副词',
  cause: '词义混淆',
  forms: {
    always: 'always 是“总是”，一次也不少。',
    usually: 'usually 是“通常”，大多数时候这样。',
    sometimes: 'sometimes 是“有时候”。',
    never: 'never 是“从来不”，一次也没有。',
  },
  notice: '数一数是每次、大多数、有几次，还是一次也没有。',
  rows: `
    seven days a week | Amy has milk seven days a week. She ____ has milk. | 艾米一个星期七天都喝牛奶。 | always | never / sometimes | 七天都喝，一天也不少，用 always。
    doesn't like | Ben doesn't like tea. He doesn't drink it at all. He ____ drinks tea. | 本不喜欢茶，一点也不喝。 | never | always / usually | 一次也不喝，用 never。
    two days | Lily walks to school two days a week. On the other days she takes the bus. She ____ walks to school. | 莉莉一个星期有两天走路上学，其他日子坐公共汽车。 | sometimes | always / never | 有两天走路，不是每天，也不是没有，用 sometimes。
    six days | Dad gets up at six on six days of the week. Only on Sunday does he sleep longer. He ____ gets up at six. | 爸爸一个星期有六天六点起床，只有星期天多睡一会儿。 | usually | always / never | 大多数日子这样，只有星期天不同，用 usually。
    every night | Tom brushes his teeth every night. He ____ goes to bed with dirty teeth. | 汤姆每天晚上刷牙。 | never | always / usually | 每天都刷，就没有一次带着脏牙睡觉，用 never。
    one Sunday a month | We go to the zoo one Sunday a month. On Sundays we ____ go to the zoo. | 我们每个月有一个星期天去动物园。 | sometimes | always / never | 四个星期天里去一次，用 sometimes。
  `,
  practises: '练习从次数选词。',
  points: '- always、usually、sometimes、never\n- 易错：不数次数，只凭感觉选',
  rule: '每次 always，大多数 usually，有几次 sometimes，一次也没有 never。',
  deeper: '说话的时候没有人真的去数，可是心里都有一个大概的数。',
})

sentences({
  id: 'en5-how-often',
  topic: '频度副词',
  cause: '词义混淆',
  forms: {
    always: 'always 是“总是”，一次也不少。',
    usually: 'usually 是“通常”，十次里有八九次。',
    often: 'often 是“经常”。',
    sometimes: 'sometimes 是“有时候”。',
    never: 'never 是“从来不”，一次也没有。',
  },
  notice: '想一想十次里有几次是这样。',
  rows: `
    总是 | I ____ brush my teeth before bed. | 我睡觉前总是刷牙。 | always | sometimes / never | 每天都刷，一次也不少，用 always。
    从来不 | My grandpa ____ drinks coffee. | 我爷爷从来不喝咖啡。 | never | always / often | 一次也不喝，用 never。
    有时候 | We ____ eat noodles for breakfast. | 我们早饭有时候吃面条。 | sometimes | always / never | 有几天吃，有几天不吃，用 sometimes。
    经常 | She ____ helps her mother. | 她经常帮妈妈做事。 | often | never / sometimes | 帮忙的次数很多，用 often。
    通常 | He ____ walks to school, but today he is on the bus. | 他通常走路上学，但今天坐公共汽车。 | usually | never / always | 今天不一样，所以不是 always；大多数日子走路，用 usually。
    every day | I have breakfast every day. I ____ go to school hungry. | 我每天都吃早饭。我从来不饿着肚子上学。 | never | always / usually | 每天都吃早饭，就一次也不会饿着上学，用 never。
    从不迟到 |  | 她上学从不迟到。 | She is never late for school. | She never late for school.: 这里少了 is。 / She isn't never late for school.: isn't 和 never 都是“不”，只能用一个。 | never 放在 is 后面，它自己就有“不”的意思。
    经常 |  | 我经常看书。 | I often read books. | I read often books.: often 要放在 read 的前面。 / I am often read books.: read 是动作，不用 am。 | often 放在动作 read 的前面。
    总是 |  | 他总是很高兴。 | He is always happy. | He always happy.: 这里少了 is。 / He always happy is.: is 要放在 always 的前面。 | happy 说的是样子，要有 is；always 站在 is 的后面。
  `,
  practises: '练习说一件事多久做一次。',
  points: '- always、usually、often、sometimes、never\n- 易错：有了 never 还加 not',
  rule: '从多到少：always，usually，often，sometimes，never。它们在动作前面，在 is、am、are 后面。',
  deeper: '一个星期上五天学：五天都走路是 always，四天是 usually，一两天是 sometimes，一天也没有是 never。',
})

sentences({
  id: 'en36-join',
  topic: 'and、but 和 or',
  cause: '词义混淆',
  notice: '中文用哪个词连接，英语就要说出同样的关系。',
  rows: `
    但是 |  | 我会唱歌，但是不会跳舞。 | I can sing, but I can't dance. | I can sing and dance.: 这是“会唱歌，也会跳舞”。 / I can't sing, and I can't dance.: 这是“不会唱歌，也不会跳舞”。 | “但是”用 but，后面说不会的事。
    和 |  | 我喜欢猫和狗。 | I like cats and dogs. | I like cats, but not dogs.: 这是“喜欢猫，不喜欢狗”。 / Do you like cats or dogs?: 这是在问“喜欢猫还是狗”。 | 两样都喜欢，用 and。
    还是 |  | 你想喝水还是牛奶？ | Do you want water or milk? | Do you want water and milk?: 这是“水和牛奶都要吗”。 / I want water, not milk.: 这是在回答，不是在问。 | 要选一样，用 or。
    可是 |  | 这本书很旧，可是很有意思。 | The book is old, but it's interesting. | The book is old, and it's dirty.: 这是“又旧又脏”。 / Is the book old or new?: 这是在问“旧还是新”。 | 旧却有意思，意思转了弯，用 but。
    也不 |  | 他不吃鱼，也不吃肉。 | He doesn't eat fish or meat. | He eats fish, but not meat.: 这是“吃鱼，不吃肉”。 / He eats fish and meat.: 这是“鱼和肉都吃”。 | 说两样都不，前面有 doesn't，后面用 or 来连。
    又 |  | 她又高又瘦。 | She is tall and thin. | She is tall, but not thin.: 这是“高，但是不瘦”。 / Is she tall or short?: 这是在问“高还是矮”。 | 两个样子放在一起，用 and。
  `,
  practises: '练习看懂句子里的小词。',
  points: '- and、but、or\n- 易错：只看见认识的大词，没有看小词',
  rule: 'and 和、又，but 但是，or 还是；说“也不”时用 or。',
  deeper: '大词告诉你说了什么，小词告诉你它们是什么关系。',
})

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
