import { OWN, passagesOfKind, RETOLD } from './shape.ts'

const story = passagesOfKind('英语', '故事')
const account = passagesOfKind('英语', '说明文')

// biome-ignore format: a sentence a line
export const ENGLISH_PASSAGES = [
  story({ id: 'giant-turnip', title: 'The Giant Turnip', author: '俄罗斯民间故事（改写）', gradeRange: [3, 5], ...RETOLD }, [
    ['One spring, an old man planted a turnip in his garden.', '谁做了什么？ → 谁：an old man；做了什么：planted a turnip。其余部分说明时间和地点。', '一年春天，一位老爷爷在园子里种了一棵萝卜。', 'an old man：是谁=老爷爷|老人|老头|老汉|老农|大爷', 'planted：种下=(种|栽).{0,12}(萝卜|芜菁|大头菜)|(萝卜|芜菁|大头菜).{0,4}(种|栽)', 'in his garden：在哪里=园|院', 'one spring：什么时候=春'],
    ['It grew bigger and bigger.', 'It 指什么？ → 指上一句的 turnip，那棵萝卜。', '它长得越来越大。', 'bigger and bigger：越来越大=越.{0,3}越.{0,2}(大|粗|壮)|更大|一天比一天大|不断.{0,4}(长大|变大)'],
    ['In autumn he tried to pull it up, but it would not move.', 'but 前后各说了什么？ → 前面说他想把萝卜拔出来，后面说萝卜就是不动，所以用表示转折的 but。', '秋天，他想把它拔出来，可是它一动也不动。', 'in autumn：什么时候=秋', 'pull up：拔起=拔|拉|扯', 'but it would not move：却不动=(不|没).{0,5}(动|出来|起来|开|成功)|纹丝不动|拔不'],
    ['¶His wife, his granddaughter, the dog and the cat all came to help.', '这句的主语有几个？ → 有四个：his wife、his granddaughter、the dog 和 the cat，用 and 连在一起。', '他的妻子、孙女、小狗和小猫都来帮忙。', 'his wife：妻子=妻子|老婆|夫人|老伴|老奶奶', 'granddaughter：孙女=孙女', 'the dog and the cat：狗和猫=狗.{0,6}猫|猫.{0,6}狗', 'came to help：来帮忙=帮'],
    ['At last a little mouse joined them, and out came the turnip!', 'out came the turnip 的主语是什么？ → 是 the turnip。out 提到句首，动词 came 就到了主语前面，这叫倒装，读起来更有力。', '最后一只小老鼠也加入进来，萝卜终于出来了！', 'at last：最后=最后|终|结果', 'joined：加入=(鼠).{0,10}(加入|来|参加|帮)|加入.{0,6}鼠', 'out came the turnip：萝卜出来了=萝卜.{0,8}(出|起|拔)|拔.{0,6}萝卜'],
  ]),
  story({ id: 'crow-and-pitcher', title: 'The Crow and the Pitcher', author: '伊索寓言（改写）', gradeRange: [5, 7], ...RETOLD }, [
    ['On a hot day, a thirsty crow was looking for water.', 'was looking 是什么时态？ → 过去进行时：was 加动词 -ing 形式，表示那时正在找。', '在一个炎热的日子里，一只口渴的乌鸦正在找水喝。', 'hot：炎热的=热', 'thirsty：口渴的=渴', 'crow：乌鸦=乌鸦', 'look for water：找水=找.{0,6}水|水.{0,4}找|觅水|寻水'],
    ['She found a pitcher with a little water at the bottom.', 'with 后面的部分说明哪个词？ → 说明 pitcher：罐底有一点水的那个水罐。', '她发现了一个水罐，罐底有一点水。', 'pitcher：水罐=罐|壶|瓶|瓮|坛', 'a little water：一点水=一点|一些|少量|少许|一丁点|有点|不多的?水|水.{0,3}(很少|不多)', 'bottom：底部=底'],
    ['Its neck was so narrow that she could not reach the water.', 'so 和 that 连用表示什么？ → 表示“太……，以至于……”：so 后面是程度，that 后面是结果。', '罐口太窄了，她够不着水。', 'narrow：窄=窄|细|小', 'could not reach：够不到=(够|喝|碰|接触|拿|取)不|(不能|无法|没法|没办法|没有办法).{0,5}(够|喝|碰|到|拿|取)', 'the water：水=水'],
    ['¶Instead of giving up, she picked up a small stone and dropped it in.', '她放弃了吗？从哪里看出来？ → 没有。instead of giving up 就是“没有放弃，而是……”。', '她没有放弃，而是衔起一颗小石子丢了进去。', 'instead of giving up：没有放弃=(没|不|并未).{0,6}(放弃|灰心|气馁)', 'picked up a small stone：拿起小石子=石', 'dropped it in：丢进去=(丢|扔|投|放|抛|掉).{0,8}(进|入|里|下)|(进|入|里).{0,4}(丢|扔|投|放)'],
    ['The more stones she dropped, the higher the water rose.', '两个比较级之间是什么关系？ → 后一个跟着前一个变：the 加比较级说两次，表示“越……，就越……”。', '她丢进去的石子越多，水就升得越高。', 'more stones：石子越多=(石|丢|投|扔|放).{0,12}越.{0,2}多|越多.{0,4}石|越.{0,3}(丢|投|扔|放).{0,4}(越)?多', 'the higher：水越高=水.{0,6}越.{0,4}(高|上)|越.{0,4}高'],
    ['Soon she was able to drink as much as she wanted.', '为什么说 was able to，不说 could？ → could 说过去有某种能力，was able to 还说明这一次真的做到了：她喝到了水。', '不久，她就能想喝多少就喝多少了。', 'soon：不久=很快|不久|没.{0,2}多久|马上|一会', 'drink：喝到水=喝', 'as much as she wanted：想喝多少就喝多少=(想|要|愿意).{0,6}(多少|尽情)|(尽情|痛快|随心|喝个够|喝饱|足够|喝够|尽兴)'],
  ]),
  story({ id: 'wind-and-sun', title: 'The North Wind and the Sun', author: '伊索寓言（改写）', gradeRange: [7, 8], ...RETOLD }, [
    ['The North Wind and the Sun could not agree on which of them was stronger.', '他们在争什么？ → 争谁更强大：which of them was stronger。', '北风和太阳为谁更强大争执不下。', 'the North Wind and the Sun：是谁=北风.{0,6}太阳|太阳.{0,6}北风', 'could not agree：意见不一=争|不一|达成|不.{0,3}同意|吵|分歧|无法|不能|不服|辩|各', 'which was stronger：谁更强=(谁|哪).{0,8}(强|厉害|力气|有力|本领|大|能干)'],
    ['Just then a traveller came along in a warm coat.', '这里的 in 是“在……里面”吗？ → 不是。in 后面是衣服时，意思是“穿着”。', '就在这时，一个穿着厚外套的旅人走了过来。', 'just then：就在这时=时|刚好|正好|恰好', 'traveller：旅人=旅|路人|行人|过路|赶路', 'in a warm coat：穿着暖和的外套=(穿|披|裹).{0,10}(衣|外套|袄|服)'],
    ['"Whoever makes him take off his coat wins," said the Sun.', 'wins 的主语是哪一部分？ → 是从句 Whoever makes him take off his coat，意思是“谁让他脱下外套”。', '太阳说：“谁能让他脱下外套，谁就赢。”', 'makes him：让他=(谁|哪个).{0,8}(让|使|叫|令)|(让|使|叫|令).{0,10}(者|人)', 'take off his coat：脱下外套=脱', 'wins：就赢=赢|胜|获胜'],
    ['¶The Wind blew as hard as he could.', 'hard 在这里是“硬”吗？ → 不是。它修饰动词 blew，是副词，意思是“猛烈地、用力地”。', '北风使出全力猛吹。', 'the Wind blew：风吹=风.{0,16}(吹|刮)|(吹|刮).{0,4}风', 'as hard as he could：用尽全力=全力|拼命|使劲|尽力|用力|最大|尽可能|尽.{0,3}所能|竭尽|拼尽|努力|竭力|能多.{0,6}多|力气'],
    ['But the harder he blew, the more tightly the man held his coat.', '风的办法带来了什么结果？ → 结果正好相反：他吹得越猛，旅人把外套裹得越紧。', '可是他吹得越猛，那人就把外套裹得越紧。', 'the harder he blew：风越猛=越.{0,8}(吹|猛|用力|大|使劲|厉害|努力|刮|强|卖力)', 'the more tightly：裹得越紧=越.{0,6}紧', 'the man held his coat：人裹外套=(衣|外套|服|袄)'],
    ['¶Then the Sun came out and shone gently on the road.', 'shone 的原形是什么？ → shine，过去式是 shone。', '接着太阳出来了，温和地照在路上。', 'the Sun came out：太阳出来=太阳', 'shone：照耀=照|洒|晒|发光|闪耀|照射', 'gently：温和地=温和|柔|轻|暖洋洋|暖暖|和煦|温暖|缓缓'],
    ['Feeling warm, the man took off his coat and sat down under a tree.', 'Feeling warm 和后面的动作是什么关系？ → 是原因：因为觉得暖和，他才脱下外套。feeling 的主语就是 the man。', '那人觉得暖和了，就脱下外套，在一棵树下坐了下来。', 'feeling warm：觉得暖和=暖|热', 'took off his coat：脱下外套=脱', 'sat down under a tree：在树下坐下=树.{0,8}坐|坐.{0,6}树'],
    ['Kindness can often do what force cannot.', 'cannot 后面省去了哪个词？ → 省去了 do：what force cannot (do)，前面已经有 do，不必再说。', '善意常常能做到蛮力做不到的事。', 'kindness：善意=善|温和|仁|友好|和善|好意|爱心|温柔', 'can do：能做到=(善|温和|仁|友好|好意|爱心|温柔).{0,10}(能|会|可).{0,6}(做|办|完成|解决|实现|达)|比.{0,8}(有用|有力|强)|胜', 'what force cannot：蛮力做不到的事=(力|强迫|强硬|武).{0,8}(不|无法|没法|没有办法|不能).{0,6}|(不|无法).{0,8}(力|强迫|武)|胜.{0,4}力'],
  ]),
  account({ id: 'autumn-leaves', title: 'Why Leaves Change Colour', gradeRange: [8, 10], ...OWN }, [
    ['Leaves look green because they are full of chlorophyll, which helps them make food from sunlight.', 'which 指的是什么？ → 指前面的 chlorophyll，叶绿素。', '叶子看上去是绿色的，因为它们充满叶绿素，叶绿素帮助它们利用阳光制造养分。', 'look green：看上去是绿色=绿', 'be full of chlorophyll：充满叶绿素=(满|富含|大量|很多|许多|丰富|含).{0,6}叶绿素', 'make food from sunlight：用阳光制造养分=(阳光|日光|太阳).{0,12}(养|食|营|能量)|(养|食|营).{0,10}(阳光|日光|太阳)'],
    ['As the days get shorter in autumn, many trees stop producing it.', 'As 在这里是什么意思？ → 是“随着”：白天一天天变短，树也跟着起变化。', '秋天，随着白天变短，许多树不再制造叶绿素。', 'as the days get shorter：随着白天变短=(天|白昼|日|白天).{0,8}短', 'in autumn：在秋天=秋', 'stop producing it：不再制造它=(不再|停止|停).{0,8}(产|造|制|生|合成)'],
    ['The green slowly disappears, and the yellow that was there all summer can finally be seen.', '黄色是秋天才有的吗？ → 不是。that was there all summer 说明它整个夏天都在，只是被绿色盖住了。', '绿色慢慢褪去，整个夏天都在那里的黄色终于显露出来。', 'the green disappears：绿色消失=绿.{0,8}(消|褪|不见|退|没)', 'the yellow：黄色=黄', 'all summer：整个夏天=夏', 'can be seen：能看见了=看见|看|露|显|现'],
    ['¶Red is different: trees such as maples make it in autumn from the sugar left in their leaves.', 'left 修饰哪个词？ → 修饰前面的 sugar：留在叶子里的糖分。left 是 leave 的过去分词。', '红色则不同：枫树等树木在秋天用留在叶子里的糖分把它制造出来。', 'red is different：红色不同=红.{0,6}(不同|不一样|例外)', 'trees such as maples：像枫树这样的树=枫', 'in autumn：在秋天=秋', 'the sugar left：留下的糖=糖'],
    ['That is why sunny days and cool nights often bring the brightest colours.', 'That is why 后面是原因还是结果？ → 是结果。That 指上一句说的原因，why 后面是由它带来的事。', '这就是为什么晴朗的白天和凉爽的夜晚往往带来最鲜艳的色彩。', 'that is why：这就是为什么=为什么|因此|所以|原因|因为', 'sunny days and cool nights：晴天和凉夜=(晴|阳光).{0,12}(凉|冷).{0,4}(夜|晚)|(夜|晚).{0,12}晴', 'the brightest colours：最鲜艳的色彩=最.{0,6}(鲜|亮|艳|明|美|丽|漂亮|灿烂)'],
  ]),
]
