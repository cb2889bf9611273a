import { mendingFor, sentencesFor } from '../sentences.ts'

const mending = mendingFor('primary')
const sentences = sentencesFor('primary')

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

sentences({
  id: 'en5-can',
  topic: 'can 表示能力和请求',
  notice: '说的是“会”“能”还是“可以吗”，都可以请 can 来帮忙。',
  rows: `
    会 | I can ____. | 我会游泳。 | swim | swimming: can 后面用动词原形。 / to swim: can 后面不用 to。 | can 后面直接跟动词原形。
    会说 | She can ____ English. | 她会说英语。 | speak | speaks: 有了 can，动词就不用加 s。 / speaking: can 后面用动词原形。 | 不管谁会，can 后面都用动词原形。
    不会 | The baby ____ walk. | 这个宝宝还不会走路。 | can't | can: 这样就变成“会走路”了。 / isn't: isn't 后面不能跟动词原形。 | “不会”是 can't。
    你会 | ____ you play the piano? | 你会弹钢琴吗？ | Can | Are: are 后面不能跟动词原形 play。 / Is: is 不跟 you，也不跟动词原形。 | 问“会不会”，把 can 放到最前面。
    我可以 | ____ I use your pen, please? | 我可以用你的钢笔吗？ | Can | Am: am 后面不能跟动词原形 use。 / Is: is 不跟 I，也不跟动词原形。 | 请求别人允许，用 Can I 开头。
    可以 | — Can I go out now? — Yes, you ____. | 我现在可以出去吗？可以。 | can | are: 别人用 can 问，就用 can 答。 / do: 别人用 can 问，就用 can 答。 | 用 can 提问，就用 can 来回答。
    不会 | — Can your brother ride a bike? — No, he ____. | 你弟弟会骑自行车吗？不会。 | can't | isn't: 别人用 can 问，就用 can't 答。 / doesn't: 别人用 can 问，就用 can't 答。 | 用 can 提问，说“不会”用 can't。
    会做饭 |  | 我爸爸会做饭。 | My father can cook. | My father cans cook.: can 跟着谁都不加 s。 / My father can cooks.: can 后面用动词原形。 | can 不变，cook 也不变。
    能看见 |  | 你能看见那只鸟吗？ | Can you see that bird? | Do you can see that bird?: can 自己会提问，不用请 do。 / Can you seeing that bird?: can 后面用动词原形。 | 把 can 放到 you 的前面就是问句。
    能飞 | Penguins are birds, but they ____ fly. | 企鹅是鸟，但是它们不能飞。 | can't | can: but 后面说的是不能。 / aren't: aren't 后面不能跟动词原形。 | “不能”是 can't，它跟着谁都一样。
  `,
  practises: '练习说会做什么，以及有礼貌地请求。',
  points: "- can 和 can't\n- 易错：can 后面的动词加 s 或者 ing",
  rule: 'can 跟着谁都不变，后面用动词原形；提问时把它放到最前面。',
  deeper: 'can 自己挑起了句子的担子，后面的动词就能轻轻松松，保持原来的样子。',
})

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

sentences({
  id: 'en4-do-this',
  topic: '祈使句',
  notice: '这是在叫人做事、不让人做事，还是提议一起做？',
  rows: `
    请 | ____ the window, please. | 请打开窗户。 | Open | Opens: 叫人做事，动词用原来的样子。 / Opening: 叫人做事，动词用原来的样子。 | 叫人做事，用动词的原形开头。
    吧 | ____ go to the park. | 我们去公园吧。 | Let's | Let: 少了“我们”，let's 就是 let us。 / Don't: 这样就变成“别去”了。 | 提议一起做，用 Let's 开头。
    安静 | ____ quiet, please. | 请安静。 | Be | Is: 叫人做事用原形，is 的原形是 be。 / Are: 叫人做事用原形，are 的原形是 be。 | quiet 说的是样子，前面要有 be，而且用原形。
    一起 | Let's ____ a song. | 我们一起唱首歌吧。 | sing | singing: let's 后面用动词原形。 / to sing: let's 后面不用 to。 | Let's 后面直接跟动词原形。
    不要 | Don't ____ on the grass. | 不要在草地上走。 | walk | walks: Don't 后面用动词原形。 / walking: Don't 后面用动词原形。 | Don't 后面跟动词原形。
    坐下 |  | 请坐下。 | Sit down, please. | Sits down, please.: 叫人做事，动词不加 s。 / You sitting down, please.: 叫人做事，用动词原形开头，不用说 you。 | 叫人做事，直接从动词原形 sit 开始。
    别迟到 | ____ late for school. | 上学别迟到。 | Don't be | Don't: late 不是动作，前面少了 be。 / Not be: 不让人做事，要用 Don't 开头。 | late 说的是样子，要有 be；不让人做，前面加 Don't。
    别忘了 |  | 别忘了你的书。 | Don't forget your books. | Not forget your books.: not 前面少了 do。 / Don't forgets your books.: Don't 后面用动词原形。 | 用 Don't 加动词原形 forget。
    让我 | Let me ____ you. | 让我来帮你。 | help | helping: let me 后面用动词原形。 / helps: let me 后面用动词原形。 | let me 和 let's 一样，后面跟动词原形。
  `,
  practises: '练习叫人做事、劝人别做和提议一起做。',
  points: "- 祈使句\n- 易错：动词变了样子，或者用 No 代替 Don't",
  rule: "叫人做事用动词原形开头，不让人做用 Don't，一起做用 Let's。",
  deeper: '叫人做事的时候，对方就在面前，谁都知道是“你”，所以 you 不用说。',
})

sentences({
  id: 'en5-yes-no',
  topic: '一般疑问句',
  forms: {
    do: 'do 用来问 I、you、we、they 的动作。',
    does: 'does 用来问 he、she、it 的动作。',
    is: 'is 用来问一个人、一样东西，后面不能跟动词原形。',
    are: 'are 用来问 you、we、they，后面不能跟动词原形。',
    am: 'am 只跟着 I。',
  },
  notice: '先看句子里有没有动作，再看说的是谁。',
  rows: `
    like | ____ you like apples? | 你喜欢苹果吗？ | Do | Are / Does | like 是动作，you 请 do 来提问。
    a nurse | ____ she a nurse? | 她是护士吗？ | Is | Does: 句子里没有别的动作，“是”就用 is。 / Are: are 用来问 you、we、they，she 是一个人。 | “她是”是 she is，把 is 放到前面。
    live | ____ he live in Shanghai? | 他住在上海吗？ | Does | Is / Do | live 是动作，he 请 does 来提问。
    happy | ____ they happy? | 他们高兴吗？ | Are | Do: happy 不是动作，不用请 do。 / Is: is 用来问一个人、一样东西，they 不止一个。 | happy 说的是样子，they 用 are。
    Do you: 用什么问，就用什么答。 | — Do you have a pet? — Yes, I ____. | 你有宠物吗？有。 | do | am: 别人用 do 问，就用 do 答。 / does: does 跟着 he、she、it。 | 用 do 提问，就用 do 来回答。
    Is this: 用什么问，就用什么答。 | — Is this your book? — No, it ____. | 这是你的书吗？不是。 | isn't | doesn't: 别人用 is 问，就用 is 答。 / aren't: it 是一样东西，不用 are。 | 用 is 提问，说“不是”用 isn't。
    Does Tom: 用什么问，就用什么答。 | — Does Tom like fish? — Yes, he ____. | 汤姆喜欢鱼吗？喜欢。 | does | is: 别人用 does 问，就用 does 答。 / likes: 简短回答只用 does，不重复动作。 | 用 does 提问，就用 does 来回答。
    Does: 前面已经有 Does，后面的动词用原来的样子。 | Does your father ____ to work by bus? | 你爸爸坐公共汽车上班吗？ | go | goes: Does 已经变了，后面就用原形。 / going: Does 后面用动词原形。 | 有了 Does，后面的动词用原形。
    parents | ____ your parents speak English? | 你的父母会说英语吗？ | Do | Does / Are | speak 是动作；父母是两个人，可以换成 they，用 do。
    你是 | — Are you a student? — Yes, I ____. | 你是学生吗？是的。 | am | are: 回答的人说的是自己，I 后面用 am。 / do: 别人用 are 问，不能用 do 答。 | 问“你”用 are，答“我”就用 am。
    喜欢 |  | 她喜欢唱歌吗？ | Does she like singing? | Is she like singing?: like 是动作，要请 does 来提问。 / Does she likes singing?: 有了 does，like 就不用加 s。 | she 请 does 来提问，like 用原形。
  `,
  practises: '练习提问，再用 Yes 或 No 回答。',
  points: '- 一般疑问句\n- 易错：有动作时用 is 或 are 提问，或者问和答用的词不一样',
  rule: '有 be 动词和 can，就把它们放到最前面；是别的动作，就请 do 或 does。用什么问，就用什么答。',
  deeper: '问和答像拍手游戏：你出 do，我就还你 do；你出 is，我就还你 is。',
})

sentences({
  id: 'en36-answers',
  topic: '特殊疑问句',
  cause: '词义混淆',
  notice: '先看问句开头问的是什么，再选回答。',
  rows: `
    What's | — What's this? — ____ | 这是什么？ | It's a ruler. | It's on the desk.: 这回答的是“在哪里”。 / Yes, it is.: 问“什么”，不能用 yes 回答。 | what 问“什么”，回答要说出是什么东西。
    How old | — How old are you? — ____ | 你几岁了？ | I'm eleven. | I'm fine.: 这回答的是“你好吗”。 / I'm Tom.: 这回答的是“你是谁”。 | how old 问“几岁”，回答要说出年龄。
    Where | — Where is Tom? — ____ | 汤姆在哪里？ | He's in the garden. | He's my friend.: 这回答的是“他是谁”。 / He's ten.: 这回答的是“他几岁”。 | where 问“在哪里”，回答要说出地方。
    Who | — Who is that man? — ____ | 那个人是谁？ | He's my uncle. | He's in the car.: 这回答的是“他在哪里”。 / He's fifty.: 这回答的是“他几岁”。 | who 问“谁”，回答要说出是什么人。
    What colour | — What colour is your bike? — ____ | 你的自行车是什么颜色的？ | It's yellow. | It's new.: 这没有说颜色。 / It's at home.: 这回答的是“在哪里”。 | what colour 问颜色，yellow 是“黄色的”。
    When | — When do you have lunch? — ____ | 你什么时候吃午饭？ | At twelve. | At home.: 这回答的是“在哪里”。 / With my friends.: 这回答的是“和谁一起”。 | when 问时间，回答要说出几点。
    How | — How does your father go to work? — ____ | 你爸爸怎么去上班？ | By car. | At eight.: 这回答的是“什么时候”。 / In a hospital.: 这回答的是“在哪里”。 | how 问办法，回答说怎么去。
    Why | — Why do you like winter? — ____ | 你为什么喜欢冬天？ | Because I can make a snowman. | In December and in January.: 这回答的是“什么时候”。 / With my brother and my friends.: 这回答的是“和谁一起”。 | why 问原因，回答用 because 开头。
    What time | — What time is it? — ____ | 几点了？ | It's half past three. | It's Monday today.: 这回答的是“星期几”。 / It's sunny and warm.: 这回答的是“天气怎么样”。 | what time 问钟点，回答要说出几点几分。
    mother do: 开头是 what，可是要读到句尾的 do：问的是做什么工作。 | — What does your mother do? — ____ | 你妈妈是做什么工作的？ | She's a doctor. | She's cooking.: 这回答的是“她正在做什么”。 / She's very kind.: 这回答的是“她是怎样的人”。 | what does she do 问的是工作，回答要说出职业。
  `,
  practises: '练习听懂问题，答到点子上。',
  points: '- 问句开头的词\n- 易错：只听见后面的词，就急着回答',
  rule: 'what 什么，who 谁，where 哪里，when 什么时候，why 为什么，how 怎么样。',
  deeper: '问句里最要紧的词就在最前面，所以听英语问题要从第一个词听起。',
})

sentences({
  id: 'en4-question-words',
  topic: '特殊疑问句',
  cause: '词义混淆',
  forms: {
    what: 'what 问“什么”。',
    who: 'who 问“谁”。',
    where: 'where 问“在哪里”。',
    when: 'when 问“什么时候”。',
    why: 'why 问“为什么”。',
    how: 'how 问“怎么样”或者“怎么做”。',
  },
  notice: '先读回答：它说的是什么，前面问的就是什么。',
  rows: `
    My name | — ____ is your name? — My name is Tom. | 你叫什么名字？我叫汤姆。 | What | Who / Where | 问的是“叫什么”，用 what。
    my sister | — ____ is that girl? — She is my sister. | 那个女孩是谁？她是我妹妹。 | Who | Where / When | 回答说的是一个人，问“谁”用 who。
    In the bag | — ____ is my ruler? — In the bag. | 我的尺子在哪里？在包里。 | Where | What / Who | 回答说的是地方，问“在哪里”用 where。
    By bus | — ____ do you go to school? — By bus. | 你怎么去上学？坐公共汽车。 | How | What / Where | 回答说的是办法，问“怎么去”用 how。
    At seven | — ____ do you get up? — At seven. | 你什么时候起床？七点。 | When | Where / Who | 回答说的是时间，问“什么时候”用 when。
    Because | — ____ are you late? — Because I missed the bus. | 你为什么迟到了？因为我没赶上公共汽车。 | Why | When / Who | because 是“因为”，前面问的是“为什么”，用 why。
    I'm fine | — ____ are you? — I'm fine, thank you. | 你好吗？我很好，谢谢。 | How | What / When | 回答说的是身体好不好，用 how。
    Beijing | — ____ are you from? — I'm from Beijing. | 你是哪里人？我是北京人。 | Where | When / Why | 北京是地方，用 where。
    Red | — ____ colour is your bike? — Red. | 你的自行车是什么颜色的？红色。 | What | How / Where | 问“什么颜色”是 what colour。
    Our teacher | — ____ can help us? — Our teacher. | 谁能帮助我们？我们的老师。 | Who | When / Where | 回答说的是一个人，用 who。
    In October | — ____ is your birthday? — In October. | 你的生日在什么时候？在十月。 | When | Where / Who | 十月是时间，虽然有 in，问的也不是地方。
    a new computer | — ____ does she want? — She wants a new computer. | 她想要什么？她想要一台新电脑。 | What | Who / When | 回答说的是一样东西，问“什么”用 what。
  `,
  practises: '练习挑对问句的第一个词。',
  points: '- what、who、where、when、why、how\n- 易错：不看回答就选',
  rule: 'what 什么，who 谁，where 哪里，when 什么时候，why 为什么，how 怎么样、怎么做。',
  deeper: '这些词像一张张小口袋，回答正好装进去：where 装地方，when 装时间。',
})

sentences({
  id: 'en36-price',
  topic: 'how many 和 how much',
  cause: '词义混淆',
  notice: '问的是有几个、有多少，还是多少钱？',
  rows: `
    How many | — How many apples do you want? — ____ | 你想要几个苹果？ | Six, please. | Six yuan.: 这说的是价钱。 / I'm six.: 这说的是年龄。 | how many apples 问几个苹果，回答要说出个数。
    How much | — How much is the pen? — ____ | 这支钢笔多少钱？ | Eight yuan. | Eight pens.: 这说的是几支。 / It's eight o'clock.: 这说的是时间。 | how much is 问价钱，回答要说出多少元。
    How many | — How many students are there in your class? — ____ | 你们班有多少学生？ | Forty. | Forty yuan.: 这说的是价钱。 / They are students.: 这没有说有几个。 | how many students 问人数。
    How much water | — How much water do you drink a day? — ____ | 你一天喝多少水？ | Six glasses. | Six yuan.: 问的是喝多少，不是多少钱。 / At six.: 这说的是时间。 | 水不能数，可以说几杯。
    How much | — How much are these eggs? — ____ | 这些鸡蛋多少钱？ | Ten yuan. | Ten eggs.: 这说的是几个。 / They're fresh.: 这说的是鸡蛋好不好。 | how much are 问价钱，和鸡蛋能不能数没有关系。
    How many | — How many days are there in a week? — ____ | 一个星期有几天？ | Seven. | Sunday.: 这说的是星期几。 / Seven weeks.: 问的是几天，不是几个星期。 | how many days 问天数，一个星期有七天。
  `,
  practises: '练习买东西和数东西时的回答。',
  points: '- how many 问个数，how much 问价钱和量\n- 易错：听见数字就选',
  rule: 'How much is it? 问价钱；How much water …? 问有多少。',
  deeper: 'how much 后面马上是 is 或 are，多半在问价钱。',
})

sentences({
  id: 'en4-how-many',
  topic: 'how many 和 how much',
  forms: {
    'how many': 'how many 后面要跟能数的东西，而且要用复数。',
    'how much': 'how much 问价钱，或者问不能数的东西有多少。',
    'how old': 'how old 问几岁。',
  },
  notice: '问的是能数的东西、不能数的东西，还是价钱？',
  rows: `
    pens | ____ pens do you have? | 你有几支钢笔？ | How many | How much / How old | 钢笔能一支一支地数，用 how many。
    多少钱 | — ____ is this bag? — Fifty yuan. | 这个包多少钱？五十元。 | How much | How many / How old | 回答是五十元，问的是价钱，用 how much。
    milk | ____ milk do you want? | 你想要多少牛奶？ | How much | How many / How old | 牛奶不能一个一个地数，用 how much。
    days | ____ days are there in a week? | 一个星期有几天？ | How many | How much / How old | 日子能一天一天地数，用 how many。
    eggs | ____ eggs are there in the fridge? | 冰箱里有几个鸡蛋？ | How many | How much / How old | 鸡蛋能一个一个地数，用 how many。
    多少钱 | — ____ are the shoes? — They are 90 yuan. | 这双鞋多少钱？九十元。 | How much | How many / How old | 鞋子虽然能数，可回答是九十元，问的是价钱，用 how much。
    bread | ____ bread do we need? | 我们需要多少面包？ | How much | How many / How old | bread 不能数，用 how much。
    children | ____ children are in the park? | 公园里有几个孩子？ | How many | How much / How old | children 是“孩子们”，能数，用 how many。
    cups | ____ cups of tea do you drink a day? | 你一天喝几杯茶？ | How many | How much / How old | 紧跟着的是 cups，问的是几杯，杯子能数，用 how many。
    water | ____ water is there in the bottle? | 瓶子里有多少水？ | How much | How many / How old | 问的是水，不是瓶子；水不能数，用 how much。
    bottles | ____ bottles of water are there in the box? | 箱子里有几瓶水？ | How many | How much / How old | 紧跟着的是 bottles，瓶子能数，用 how many。
  `,
  practises: '练习问有多少和多少钱。',
  points: '- how many 和 how much\n- 易错：问价钱时用 how many',
  rule: '能数的用 how many，后面用复数；不能数的和价钱用 how much。',
  deeper: 'many 是“很多个”，much 是“很多量”。价钱是一个总量，所以也用 much。',
})

mending({
  id: 'en36-mend-there',
  topic: 'there is 和 there are',
  notice: '看看紧跟在后面的是一个还是几个。',
  rows: `
    three | There [is] three birds on the roof. | 屋顶上有三只鸟。 | are | have: 某个地方有什么，不用 have。 | 有三只鸟，用 are。
    a clock | There [are] a clock on the wall. | 墙上有一个钟。 | is | has: 某个地方有什么，不用 has。 | 只有一个钟，用 is。
    some juice: 果汁不能数，当作一样东西。 | There [are] some juice in the cup. | 杯子里有一些果汁。 | is | has: 某个地方有什么，不用 has。 | 果汁不能数，用 is。
    湖里: 说某个地方有什么，用 there 和 be，再看是一个还是几个。 | There [have] many fish in the lake. | 湖里有很多鱼。 | are | has: 某个地方有什么，不用 has。 | 某个地方有什么用 there be；鱼有很多条，用 are。
    two beds | [Is] there two beds in your room? | 你的房间里有两张床吗？ | Are | Have: 某个地方有什么，不用 have。 | 有两张床，用 Are。
    a park | There [has] a park near my school. | 我的学校附近有一个公园。 | is | are: 只有一个公园。 | 某个地方有什么用 there be；只有一个公园，用 is。
  `,
  points: '- there is 和 there are\n- 易错：把“有”都说成 have',
  rule: '后面先说一个或者不能数的，用 is；先说几个，用 are。',
  deeper: '公园不在谁的手里，它只是在那里，所以用 there is。',
})

sentences({
  id: 'en5-there-is',
  topic: 'there is 和 there are',
  forms: {
    is: '最先说的东西只有一个，或者不能数，才用 is。',
    are: '最先说的东西不止一个，才用 are。',
    have: '说某个地方有什么，不用 have。',
    has: '说某个地方有什么，不用 has。',
  },
  notice: '紧跟在后面的东西是一个还是几个？',
  rows: `
    a book | There ____ a book on the desk. | 课桌上有一本书。 | is | are / have | 紧跟着的是一本书，用 is。
    two cats | There ____ two cats under the tree. | 树下有两只猫。 | are | is / have | 紧跟着的是两只猫，用 are。
    some water: 水不能数，当作一样东西。 | There ____ some water in the glass. | 杯子里有一些水。 | is | are / has | 水不能数，用 is。
    many people | There ____ many people in the park. | 公园里有很多人。 | are | is / have | people 是“人们”，不止一个，用 are。
    a lake | ____ there a lake near your home? | 你家附近有湖吗？ | Is | Are / Has | 问句把 be 放到前面；说的是一个湖，用 Is。
    any eggs | ____ there any eggs in the box? | 盒子里有鸡蛋吗？ | Are | Is / Have | 问句把 be 放到前面；eggs 是复数，用 Are。
    a pen | There ____ a pen and three rulers in my bag. | 我的书包里有一支钢笔和三把尺子。 | is | are / have | 离横线最近的是一支钢笔，用 is。
    three rulers | There ____ three rulers and a pen in my bag. | 我的书包里有三把尺子和一支钢笔。 | are | is / have | 离横线最近的是三把尺子，用 are。
    没有: 说的是“没有”；牛奶不能数，当作一样东西。 | There ____ any milk in the fridge. | 冰箱里没有牛奶。 | isn't | aren't: 牛奶不能数，用 isn't。 / doesn't: there be 句子说“没有”，在 be 后面加 not。 | 牛奶不能数，用 is；说“没有”，再加 not。
    How many: 问的是几天，days 站到了前面：是一天还是好几天？ | How many days ____ there in June? | 六月有多少天？ | are | is / have | days 是复数，用 are。
    有 |  | 房间里有一张床。 | There is a bed in the room. | There has a bed in the room.: there 后面用 is 或 are，不用 has。 / The room there is a bed.: 地方要放到最后，前面加 in。 | 先说 There is，再说有什么，最后说在哪里。
  `,
  practises: '练习说某个地方有什么。',
  points: '- there is 和 there are\n- 易错：用 have，或者把所有东西加起来数',
  rule: '后面先说一个或者不能数的，用 there is；先说几个，用 there are。',
  deeper: '汉语的“有”一个字管两件事；英语分得清：人有东西用 have，地方有东西用 there is。',
})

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

sentences({
  id: 'en4-have',
  topic: 'have 和 has',
  forms: {
    have: 'have 跟着 I、you、we、they，或者不止一个人。',
    has: 'has 只跟着 he、she、it，或者一个人、一样东西。',
    am: 'am 的意思是“是”，这里要说“有”。',
    is: 'is 的意思是“是”，这里要说“有”。',
    are: 'are 的意思是“是”，这里要说“有”。',
  },
  notice: '谁有？看这个人能不能换成 he、she 或 it。',
  rows: `
    I | I ____ a new bike. | 我有一辆新自行车。 | have | has / am | 说自己“有”，用 have。
    She | She ____ two brothers. | 她有两个哥哥。 | has | have / is | she 后面用 has。有几个哥哥没有关系。
    We | We ____ a big classroom. | 我们有一间大教室。 | have | has / are | we 后面用 have。
    They | They ____ a small dog. | 他们有一只小狗。 | have | has / are | they 后面用 have。
    The cat | The cat ____ green eyes. | 这只猫有一双绿眼睛。 | has | have / is | 一只猫可以换成 it，用 has。
    My father | My father ____ a blue car. | 我爸爸有一辆蓝色的汽车。 | has | have / is | 爸爸可以换成 he，用 has。
    My parents | My parents ____ a small shop. | 我父母有一家小店。 | have | has / are | 父母是两个人，可以换成 they，用 have。
    Tom and Amy | Tom and Amy ____ the same book. | 汤姆和艾米有一样的书。 | have | has / are | 汤姆和艾米是两个人，可以换成 they，用 have。
    An elephant | An elephant ____ a long nose. | 大象有长长的鼻子。 | has | have / is | 一头大象可以换成 it，用 has。
    Does: 前面已经有 Does，后面的动词用原来的样子。 | Does he ____ any sisters? | 他有姐妹吗？ | have | has: Does 已经变了，后面的动词就用原来的样子。 / is | 前面有了 Does，后面就用原来的样子 have。
    Rabbits | Rabbits ____ long ears and a short tail. | 兔子有长耳朵和短尾巴。 | have | has / are | rabbits 说的是许多兔子，可以换成 they，用 have。
    One of | One of my friends ____ a parrot. | 我的一个朋友有一只鹦鹉。 | has | have / is | 有鹦鹉的只是其中一个朋友，用 has。
  `,
  practises: '练习说谁有什么。',
  points: '- have 和 has\n- 易错：看有几样东西，不看是谁有',
  rule: 'I、you、we、they 用 have；he、she、it 用 has。',
  deeper: '有多少东西都不要紧，要紧的是谁有：她有一本书用 has，有一百本书还是用 has。',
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

sentences({
  id: 'en5-habits',
  topic: '一般现在时',
  cause: '时态/语态错误',
  notice: '说的是平时的生活，不是刚才，也不是过去。',
  rows: `
    every day | I ____ to school by bike every day. | 我每天骑自行车上学。 | go | going: 少了 am，而且说的也不是这一刻。 / goes: goes 跟着 he、she、it。 | 每天都这样，说的是习惯；I 后面用原形 go。
    every morning | We ____ milk every morning. | 我们每天早上喝牛奶。 | drink | drinks: drinks 跟着 he、she、it。 / drinking: 少了 are，而且说的也不是这一刻。 | 每天早上都这样，说的是习惯；we 后面用原形 drink。
    My sister | My sister ____ music. She sings every day. | 我姐姐喜欢音乐。她每天唱歌。 | likes | like: 姐姐是一个人，动词要加 s。 / liking: 喜欢是一直的，不用 ing。 | 姐姐可以换成 she，动词加 s。
    on Sundays | They ____ football on Sundays. | 他们星期天踢足球。 | play | plays: they 不止一个人，动词不加 s。 / playing: 少了 are，而且说的也不是这一刻。 | on Sundays 是“每个星期天”；they 后面用原形 play。
    usually | My parents usually ____ home at six. | 我父母通常六点到家。 | get | gets: 父母是两个人，动词不加 s。 / getting: 少了 are，而且说的也不是这一刻。 | usually 说的是平时；父母可以换成 they，用原形 get。
    every evening | — What ____ you do every evening? — I read. | 你每天晚上做什么？我看书。 | do | are: 后面有原形 do，要请 do 来提问。 / does: does 跟着 he、she、it。 | 问平时的事，you 请 do 来帮忙。
    after school | Ben ____ his homework after school every day. | 本每天放学后做作业。 | does | do: 本是一个人，do 要变成 does。 / doing: 少了 is，而且说的也不是这一刻。 | 本可以换成 he，do 变成 does。
    always | The shop always ____ at nine. | 这家商店总是九点开门。 | opens | open: 一家商店可以换成 it，动词要加 s。 / opening: 少了 is，而且说的也不是这一刻。 | 总是这样，说的是平时；一家商店可以换成 it，动词加 s。
    The sun | The sun ____ in the east. | 太阳从东方升起。 | rises | rise: 太阳可以换成 it，动词要加 s。 / rising: 少了 is，而且说的也不是这一刻。 | 天天如此、永远不变的事，用一般现在时。
    doesn't | My brother doesn't ____ up early on Sundays. | 我哥哥星期天不早起。 | get | gets: doesn't 已经变了，动词就用原形。 / getting: doesn't 后面用动词原形。 | doesn't 后面用动词原形。
  `,
  practises: '练习说平时的生活和习惯。',
  points: "- 一般现在时\n- 易错：he、she、it 后面忘了加 s，doesn't 后面又多加 s",
  rule: '说每天、平时、总是这样的事，用动词原形；he、she、it 后面加 s。',
  deeper: '“现在”不只是这一秒，也是现在这段日子：这段日子里天天这样，就用它。',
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

sentences({
  id: 'en5-adds-s',
  topic: '动词的第三人称单数',
  notice: '做事的是 he、she、it 或者一个人，动词就要变。',
  rows: `
    She | She ____ (like) apples. | 她喜欢苹果。 | likes | like: she 后面的动词要加 s。 / liking: 说的是平时的喜好，不用 ing。 | 大多数动词加 s 就行。
    He | He ____ (play) basketball every day. | 他每天打篮球。 | plays | play: he 后面的动词要加 s。 / *plaies: y 前面是元音字母 a，y 不变。 | play 的 y 前面是元音字母 a，直接加 s。
    My mother | My mother ____ (read) to me every night. | 妈妈每天晚上读书给我听。 | reads | read: 妈妈可以换成 she，动词要加 s。 / *reades: 直接加 s。 | 妈妈可以换成 she，read 加 s。
    Tom | Tom ____ (do) his homework every day. | 汤姆每天做作业。 | does | do: 汤姆可以换成 he，do 要变。 / *dos: 以 o 结尾的 do 要加 es。 | do 以 o 结尾，加 es。
    Amy | Amy always ____ (wash) her hands before dinner. | 艾米总是在饭前洗手。 | washes | wash: 艾米可以换成 she，动词要变。 / *washs: 以 sh 结尾，要加 es。 | wash 以 sh 结尾，加 es。
    The bird | The bird ____ (fly) to the south every autumn. | 这种鸟每年秋天飞到南方去。 | flies | fly: 鸟可以换成 it，动词要变。 / *flys: y 前面是 l，要把 y 变成 i 再加 es。 | fly 的 y 前面不是元音字母，y 变 i，再加 es。
    My sister | My sister ____ (study) English every day. | 我姐姐每天学习英语。 | studies | study: 姐姐可以换成 she，动词要变。 / *studys: y 前面是 d，要把 y 变成 i 再加 es。 | study 的 y 前面不是元音字母，y 变 i，再加 es。
    Mr Li | Mr Li ____ (teach) us English every Monday. | 李老师每个星期一教我们英语。 | teaches | teach: 李老师是一个人，动词要变。 / *teachs: 以 ch 结尾，要加 es。 | teach 以 ch 结尾，加 es。
    Ben | Ben ____ (have) lunch at school every day. | 本每天在学校吃午饭。 | has | have: 本可以换成 he，have 要变。 / *haves: have 不加 s，而是变成 has。 | have 很特别，变成 has。
    The baby | The baby ____ (cry) when he is hungry. | 宝宝饿了就哭。 | cries | cry: 一个宝宝可以换成 he，动词要变。 / *crys: y 前面是 r，要把 y 变成 i 再加 es。 | cry 的 y 前面不是元音字母，y 变 i，再加 es。
    My uncle | My uncle often ____ (fix) old bikes. | 我叔叔经常修理旧自行车。 | fixes | fix: 叔叔可以换成 he，动词要变。 / *fixs: 以 x 结尾，要加 es。 | fix 以 x 结尾，加 es。
  `,
  practises: '练习给动词加 s 或 es。',
  points: '- 第三人称单数\n- 易错：忘了加，或者 y 没有变成 i',
  rule: '一般加 s；以 s、x、ch、sh、o 结尾加 es；y 前面不是元音字母，y 变 i 再加 es；have 变成 has。',
  deeper: '动词加 s 和名词加 s 用的是同一套办法，学会了一个，就会了两个。',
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
    did you: did 已经说明是过去，后面的动词用原来的样子。 | What did you ____ last weekend? | 你上个周末做了什么？ | do | did: 前面已经有 did，后面用原形。 / doing: did 后面用动词原形。 | did 已经说明是过去，后面用动词原形。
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

sentences({
  id: 'en5-now',
  topic: '现在进行时',
  cause: '时态/语态错误',
  notice: '事情正在发生，要用 am、is 或 are 加动词的 ing 形式。',
  rows: `
    now | I ____ (read) a book now. | 我现在正在看书。 | am reading | reading: 前面少了 am。 / read: 这样说的是平时看书。 | I 用 am，read 加 ing。
    Look | Look! The birds ____ (sing). | 看！鸟儿正在唱歌。 | are singing | singing: 前面少了 are。 / sing: 这样说的是平时唱歌。 | 鸟不止一只，用 are，sing 加 ing。
    now | She ____ (write) a letter now. | 她现在正在写信。 | is writing | writes: 这样说的是平时写信。 / *is writeing: write 要先去掉 e。 | write 以不发音的 e 结尾，去掉 e 再加 ing。
    Look | Look! The boys ____ (swim) in the lake. | 看！男孩们正在湖里游泳。 | are swimming | swim: 这样说的是平时游泳。 / *are swiming: m 要写两个。 | swim 读得又短又重，m 写两个，再加 ing。
    正在 | Mum ____ (make) a cake. I can smell it. | 妈妈正在做蛋糕。我闻到香味了。 | is making | makes: 这样说的是平时做蛋糕。 / *is makeing: make 要先去掉 e。 | make 以不发音的 e 结尾，去掉 e 再加 ing。
    正在做什么 | — What ____ you doing? — I'm drawing. | 你正在做什么？我正在画画。 | are | do: 后面是 doing，前面要用 be 动词。 / is: is 不跟 you。 | 后面有 doing，you 用 are。
    Listen | Listen! Someone ____ at the door. | 听！有人正在敲门。 | is knocking | knocks: 这样说的是平时敲门。 / knocking: 前面少了 is。 | Listen! 说明声音正在响；someone 是一个人，用 is。
    every afternoon: every afternoon 说的是平时，不是这一刻。 | Grandma ____ every afternoon, but now she is watching TV. | 奶奶每天下午都睡觉，但现在她正在看电视。 | sleeps | is sleeping: every afternoon 说的是平时，不是这一刻。 / sleeping: 句子里不能只有 ing 形式。 | 前半句说每天下午，是平时的事；后半句有 now，才用 is watching。
    isn't | It isn't ____ now. Let's go out. | 现在不下雨了。我们出去吧。 | raining | rain: isn't 后面要用 ing 形式。 / rains: isn't 后面要用 ing 形式。 | 说的是现在，isn't 后面用 raining。
    now | Tom usually walks to school, but now he ____ a bike. | 汤姆通常走路上学，但现在他正骑着自行车。 | is riding | rides: 后半句说的是这一刻。 / riding: 前面少了 is。 | 前半句说平时，后半句有 now，说的是这一刻。
    Be quiet | Be quiet! Grandma ____. | 安静！奶奶正在睡觉。 | is sleeping | sleeps: 这样说的是平时睡觉。 / sleep: 奶奶是一个人，而且说的是这一刻。 | 叫人安静，是因为奶奶正在睡觉。
  `,
  practises: '练习说这一刻正在做的事。',
  points: '- 现在进行时\n- 易错：漏掉 am、is、are，或者 ing 前面拼错',
  rule: 'am、is、are 加动词的 ing 形式。make 去掉 e：making；swim 写两个 m：swimming。',
  deeper: 'is 说“是现在”，ing 说“还没做完”。两个合在一起，就像一段正在播放的录像。',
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
