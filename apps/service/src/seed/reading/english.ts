import { passagesOfKind } from './shape.ts'

const story = passagesOfKind('英语', '故事')
const account = passagesOfKind('英语', '说明文')
const RETOLD = { sourceRef: '据传统故事改写', copyright: '自有版权' }

// biome-ignore format: a sentence a line
export const ENGLISH_PASSAGES = [
  story({ id: 'giant-turnip', title: 'The Giant Turnip', author: '俄罗斯民间故事（改写）', gradeRange: [3, 5], ...RETOLD }, [
    ['One spring, an old man planted a turnip in his garden.', '谁做了什么？ → 谁：an old man；做了什么：planted a turnip。其余部分说明时间和地点。', '一年春天，一位老爷爷在园子里种了一棵萝卜。', 'planted：种下=种'],
    ['It grew bigger and bigger.', 'It 指什么？ → 指上一句的 turnip，那棵萝卜。', '它长得越来越大。', 'bigger and bigger：越来越大=越来越|越长越'],
    ['In autumn he tried to pull it up, but it would not move.', 'but 前后各说了什么？ → 前面说他想把萝卜拔出来，后面说萝卜就是不动，所以用表示转折的 but。', '秋天，他想把它拔出来，可是它一动也不动。', 'pull up：拔起=拔|拉', 'but：表示转折=但|可|却'],
    ['¶His wife, his granddaughter, the dog and the cat all came to help.', '这句的主语有几个？ → 有四个：his wife、his granddaughter、the dog 和 the cat，用 and 连在一起。', '他的妻子、孙女、小狗和小猫都来帮忙。', 'granddaughter：孙女=孙女', 'all：都=都'],
    ['At last a little mouse joined them, and out came the turnip!', 'out came the turnip 的主语是什么？ → 是 the turnip。out 提到句首，动词 came 就到了主语前面，这叫倒装，读起来更有力。', '最后一只小老鼠也加入进来，萝卜终于出来了！', 'at last：最后=最后|终于', 'joined：加入=加入|也来'],
  ]),
  story({ id: 'crow-and-pitcher', title: 'The Crow and the Pitcher', author: '伊索寓言（改写）', gradeRange: [5, 7], ...RETOLD }, [
    ['On a hot day, a thirsty crow was looking for water.', 'was looking 是什么时态？ → 过去进行时：was 加动词 -ing 形式，表示那时正在找。', '在一个炎热的日子里，一只口渴的乌鸦正在找水喝。', 'thirsty：口渴的=渴', 'look for：寻找=找'],
    ['She found a pitcher with a little water at the bottom.', 'with 后面的部分说明哪个词？ → 说明 pitcher：罐底有一点水的那个水罐。', '她发现了一个水罐，罐底有一点水。', 'a little：一点=一点|一些|少量', 'bottom：底部=底'],
    ['Its neck was so narrow that she could not reach the water.', 'so 和 that 连用表示什么？ → 表示“太……，以至于……”：so 后面是程度，that 后面是结果。', '罐口太窄了，她够不着水。', 'narrow：窄=窄|细|小', 'reach：够到=够|喝不到|碰|不到'],
    ['¶Instead of giving up, she picked up a small stone and dropped it in.', '她放弃了吗？从哪里看出来？ → 没有。instead of giving up 就是“没有放弃，而是……”。', '她没有放弃，而是衔起一颗小石子丢了进去。', 'instead of：没有……而是=没有|而是', 'give up：放弃=放弃'],
    ['The more stones she dropped, the higher the water rose.', '两个比较级之间是什么关系？ → 后一个跟着前一个变：the 加比较级说两次，表示“越……，就越……”。', '她丢进去的石子越多，水就升得越高。', 'the more …, the higher …：越……越……=越'],
    ['Soon she was able to drink as much as she wanted.', '为什么说 was able to，不说 could？ → could 说过去有某种能力，was able to 还说明这一次真的做到了：她喝到了水。', '不久，她就能想喝多少就喝多少了。', 'be able to：能够=能|可以'],
  ]),
  story({ id: 'wind-and-sun', title: 'The North Wind and the Sun', author: '伊索寓言（改写）', gradeRange: [7, 8], ...RETOLD }, [
    ['The North Wind and the Sun could not agree on which of them was stronger.', '他们在争什么？ → 争谁更强大：which of them was stronger。', '北风和太阳为谁更强大争执不下。', 'could not agree：意见不一=争|不一|达成|不同意|吵|分歧|无法', 'stronger：更强=强|更厉害|力气'],
    ['Just then a traveller came along in a warm coat.', '这里的 in 是“在……里面”吗？ → 不是。in 后面是衣服时，意思是“穿着”。', '就在这时，一个穿着厚外套的旅人走了过来。', 'in：穿着=穿'],
    ['"Whoever makes him take off his coat wins," said the Sun.', 'wins 的主语是哪一部分？ → 是从句 Whoever makes him take off his coat，意思是“谁让他脱下外套”。', '太阳说：“谁能让他脱下外套，谁就赢。”', 'make sb do：让某人做=让|使', 'take off：脱下=脱'],
    ['¶The Wind blew as hard as he could.', 'hard 在这里是“硬”吗？ → 不是。它修饰动词 blew，是副词，意思是“猛烈地、用力地”。', '北风使出全力猛吹。', 'as hard as he could：用尽全力=全力|拼命|使劲|尽力|用力|最大|尽可能'],
    ['But the harder he blew, the more tightly the man held his coat.', '风的办法带来了什么结果？ → 结果正好相反：他吹得越猛，旅人把外套裹得越紧。', '可是他吹得越猛，那人就把外套裹得越紧。', '越……越……=越', 'tightly：紧紧地=紧'],
    ['¶Then the Sun came out and shone gently on the road.', 'shone 的原形是什么？ → shine，过去式是 shone。', '接着太阳出来了，温和地照在路上。', 'shone：照耀=照', 'gently：温和地=温和|温柔|柔和'],
    ['Feeling warm, the man took off his coat and sat down under a tree.', 'Feeling warm 和后面的动作是什么关系？ → 是原因：因为觉得暖和，他才脱下外套。feeling 的主语就是 the man。', '那人觉得暖和了，就脱下外套，在一棵树下坐了下来。', 'feeling warm：说明原因=觉得|感到|感觉'],
    ['Kindness can often do what force cannot.', 'cannot 后面省去了哪个词？ → 省去了 do：what force cannot (do)，前面已经有 do，不必再说。', '善意常常能做到蛮力做不到的事。', 'kindness：善意=善|温和', 'force：蛮力=力|强迫'],
  ]),
  account({ id: 'autumn-leaves', title: 'Why Leaves Change Colour', author: '', gradeRange: [8, 10], sourceRef: '自编', copyright: '自有版权' }, [
    ['Leaves look green because they are full of chlorophyll, which helps them make food from sunlight.', 'which 指的是什么？ → 指前面的 chlorophyll，叶绿素。', '叶子看上去是绿色的，因为它们充满叶绿素，叶绿素帮助它们利用阳光制造养分。', 'chlorophyll：叶绿素=叶绿素', 'be full of：充满=满|富含|大量|很多|许多'],
    ['As the days get shorter in autumn, many trees stop producing it.', 'As 在这里是什么意思？ → 是“随着”：白天一天天变短，树也跟着起变化。', '秋天，随着白天变短，许多树不再制造叶绿素。', 'as：随着=随着|当', 'stop doing：不再做=不再|停止'],
    ['The green slowly disappears, and the yellow that was there all summer can finally be seen.', '黄色是秋天才有的吗？ → 不是。that was there all summer 说明它整个夏天都在，只是被绿色盖住了。', '绿色慢慢褪去，整个夏天都在那里的黄色终于显露出来。', 'disappears：消失=消失|褪|不见', 'all summer：整个夏天=夏'],
    ['¶Red is different: trees such as maples make it in autumn from the sugar left in their leaves.', 'left 修饰哪个词？ → 修饰前面的 sugar：留在叶子里的糖分。left 是 leave 的过去分词。', '红色则不同：枫树等树木在秋天用留在叶子里的糖分把它制造出来。', 'such as：例如=等|例如|比如|像', 'left：留下的=留|剩'],
    ['That is why sunny days and cool nights often bring the brightest colours.', 'That is why 后面是原因还是结果？ → 是结果。That 指上一句说的原因，why 后面是由它带来的事。', '这就是为什么晴朗的白天和凉爽的夜晚往往带来最鲜艳的色彩。', 'that is why：这就是为什么=为什么|因此|所以|原因', 'brightest：最鲜艳的=最'],
  ]),
]
