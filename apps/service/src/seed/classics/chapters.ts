// The first three chapters of the first volume, retold in shorter sentences.
// A line is a sentence, then its reference translation and a note, if it has them; an empty line ends a paragraph. After "=" stands
// what a translation has to say: a pattern each, with "/" between the wordings of one.

const CYCLONE = `
Dorothy lived in the midst of the great Kansas prairies, with Uncle Henry, who was a farmer, and Aunt Em, who was the farmer's wife.|多萝西和亨利叔叔、爱姆婶婶住在堪萨斯大草原的中部，叔叔是个农夫，婶婶是农夫的妻子。|<b>in the midst of</b>：在……当中，比 in the middle of 更有书面色彩。
  = (住|生活).{0,14}草原/草原.{0,14}(住|生活) (亨利|叔叔).{0,8}农夫/农夫.{0,6}(亨利|叔叔) (爱姆|婶婶).{0,10}(妻子|夫人)/(妻子|夫人).{0,6}(爱姆|婶婶) 多萝西
Their house was small, for the lumber to build it had to be carried by wagon many miles.|他们的房子很小，因为盖房子的木料得用马车从很远的地方运来。|<b>for</b> 在这里是连词，意思是“因为”。
  = 房子.{0,4}(小|不大) 木料 (远|多英里|几英里|几.{0,2}里|好多路|[很好]多里|很多公里|多里路|长途).{0,10}(运|拉|搬|送)/(运|拉|搬|送).{0,10}(远|多英里|几英里|几.{0,2}里|多路|[很好]多里|很多公里)
It had only one room, with a stove, a table and two beds.|房子只有一个房间，里面有一个炉子、一张桌子和两张床。
  = (只|就|仅|一共)?有?[一1]个?.{0,2}(房间|屋|间) 炉子 桌 ([两二2]|俩).{0,2}床
Under the floor there was a small, dark hole called the cyclone cellar.|地板下面有一个又小又黑的洞，叫作旋风地窖。
  = (地板|房子).{0,3}(下|底) 小 黑/暗 地窖/地下室/避难 洞/坑
The family could hide there when a great storm came.|大风暴来的时候，一家人可以躲在那里。
  = 风暴 躲 能/用来/供/在那里/里面/去那里

From the door Dorothy could see nothing but gray prairie.|从门口望出去，多萝西只能看见灰色的草原。|<b>nothing but</b>：除了……什么也没有，也就是“只有”。
  = 从.{0,6}(门|出去)/门口/门外/站在门 只.{0,10}(灰|草原)/除.{0,14}(草原|灰).{0,10}(不见|没有|没|不到) 灰 草原
There was not a tree or a house in sight.|放眼望去，没有一棵树，也没有一座房子。
  = (没|不见|看不|见不|无)[^，]{0,12}树/树[^，]{0,14}(没|不见|看不|见不|无) (没|不见|看不|见不|无)[^，]{0,8}房子/(树|、)(和|或|与|以及|也)?.{0,4}房子/房子[^，]{0,10}(没|不见|看不)
The sun had baked the land until it cracked.|太阳把土地烤得裂开了。
  = 太阳.{0,12}(土地|地面)/(土地|地面).{0,3}(被|让)太阳 裂/干.{0,3}缝 烤/晒
Even the grass was no longer green.|连草也不再是绿色的了。
  = 草 不.{0,3}绿/没有?.{0,2}绿/失去.{0,3}绿/枯/黄
The house had once been painted, but the rain had washed the paint away.|房子曾经刷过漆，可是雨水把漆冲掉了。
  = (刷|涂|粉刷|上).{0,3}(漆|颜色|色|油漆)/(漆|粉刷|油漆)过/油漆 雨 冲/洗/淋掉/掉/刷掉/[冲洗淋刷]没了

Aunt Em had been young and pretty when she first came.|爱姆婶婶刚来的时候又年轻又漂亮。
  = (刚|初|第一次|开始).{0,8}(来|到) 年轻 美/漂亮
The sun and the wind had changed her, too.|太阳和风也改变了她。
  = (太阳|阳光|日晒|烈日).{0,12}她 风 (变|改变|不一样)
Now she was thin, and she never smiled.|如今她很瘦，而且从来不笑。
  = 瘦 从不.{0,2}笑/不.{0,3}笑/没有?.{0,2}笑
Uncle Henry worked hard from morning till night and seldom spoke.|亨利叔叔从早到晚辛苦干活，很少说话。
  = 从早到晚/早.{0,4}晚/整天 (苦|辛苦|努力|拼命|辛勤|卖力|使劲|不停|勤劳|勤奋|埋头|全力|忙) 很少.{0,4}(说|讲|话|开口|出声)/不(爱|太|怎么|大|愿意?|喜欢)(说|讲|开口)/几乎不.{0,2}(说|讲|话|开口)/话.{0,3}(少|不多)/沉默/寡言 工作/干/劳动/忙

It was Toto who made Dorothy laugh.|让多萝西笑起来的是托托。|<b>It was … who …</b> 是强调句，被强调的是 Toto。
  = 托托.{0,10}(多萝西|女孩|她).{0,4}(笑|开心|乐)/(让|使|逗|令).{0,4}(多萝西|女孩|她).{0,6}(笑|开心|乐)/逗[笑乐]了?(多萝西|女孩|她)
He was a little black dog with long, silky hair.|他是一只小黑狗，长着丝一样的长毛。
  = 黑.{0,6}(狗|毛) 长.{0,8}毛/毛.{0,6}长 丝/绸/柔/滑/顺
His small eyes shone happily on both sides of his funny nose.|他的小眼睛在滑稽的鼻子两边快活地闪着光。
  = 小?.{0,2}眼 (快|高兴|开心|欢|愉|幸福|乐) 鼻 (闪|亮|光|发光) (两边|两侧|两旁|左右|旁边|边)
Dorothy played with him all day and loved him dearly.|多萝西整天和他一起玩，非常爱他。
  = 多萝西/她 整天/一天 玩 爱/喜欢/疼/珍惜

Today, however, they were not playing.|可是今天，他们没有在玩。
  = 今天 没有?.{0,4}玩/不.{0,3}玩
Uncle Henry sat on the doorstep and looked anxiously at the sky.|亨利叔叔坐在门口的台阶上，焦急地望着天空。
  = (亨利|叔叔).{0,16}(台阶|门阶|门口|门前|门槛) 坐 (焦|急|担心|不安|忧|紧张) 天
It was even grayer than usual.|天空比平时还要灰。
  = (更|还|比).{0,6}(灰|暗|阴) 天/它 平时
From the north came the low cry of the wind.|从北方传来了风的低吼。|这是倒装句，主语是 <b>the low cry of the wind</b>。
  = 北 (低|沉).{0,8}(吼|声|叫|鸣|号|哭)/(吼|声|叫|鸣|号|哭).{0,4}(低|沉) 风
Then they heard a sharp whistle from the south.|接着他们听见南方传来尖厉的呼啸声。
  = 听 南 (尖|刺耳|锐|高) (哨|声|啸|鸣|叫)
Suddenly Uncle Henry stood up.|亨利叔叔突然站了起来。
  = (亨利|叔叔|他).{0,8}(站|起身) 突然/猛
"A cyclone is coming, Em!" he called, and he ran to look after the cows and horses.|“旋风要来了，爱姆！”他喊着，跑去照看牛和马。
  = (旋风|龙卷风|飓风|暴风).{0,6}(来|到) 爱姆/婶婶 (跑|奔|冲|赶|去).{0,6}(照看|看|找|管|顾).{0,4}(牛|马) 牛 马

Aunt Em dropped her work and came to the door.|爱姆婶婶丢下手里的活，来到门口。
  = (爱姆|婶婶|她).{0,4}(丢|放|扔|搁|停).{0,8}(活|工作|干|事) (来|走|跑|到|去|出).{0,4}门
One look told her that the danger was near.|她只看了一眼，就知道危险近了。
  = (看|瞥|望|一眼) (危险|危).{0,8}(近|来|到|逼|临)/快.{0,4}危险 知道/告诉/意识/感/明/觉/看出/发现
"Quick, Dorothy, run for the cellar!" she screamed.|“快，多萝西，往地窖跑！”她尖叫道。
  = 快 (跑|进|去|躲|冲|往|到).{0,4}(地窖|窖|地下)/(?<!从)(地窖|地下).{0,4}跑 说/喊/叫/尖
But Toto jumped out of the girl's arms and hid under the bed.|可是托托从女孩怀里跳出来，躲到了床底下。
  = 托托.{0,8}(怀|手|臂).{0,6}(跳|跃|蹦|挣|出|逃|溜)/托托.{0,6}(跳出|挣脱|逃出|离开).{0,8}(怀|手|臂) (躲|藏|钻|跑|溜|跳).{0,6}床.{0,2}(下|底)/床.{0,2}(下|底).{0,3}(躲|藏|钻)
Aunt Em opened the trap door and climbed down the ladder.|爱姆婶婶打开地板上的活门，顺着梯子爬了下去。
  = (开|掀|拉|打开).{0,10}(门|板)/把.{0,8}(门|板).{0,3}开 梯.{0,8}下/下.{0,6}梯/往下/向下
Dorothy caught Toto at last and started to follow her.|多萝西终于抓住了托托，正要跟着她下去。
  = (多萝西|她|女孩).{0,8}(抓|捉|逮|抱).{0,4}(托托|它|他)/托托.{0,4}被.{0,4}(抓|捉) 最后/才 跟/下去/随/追
The house shook so hard that she fell to the floor.|房子摇晃得那么厉害，她摔倒在了地板上。
  = 房子.{0,6}(晃|摇|震|抖|颤|摆) 她.{0,4}(摔|跌|倒|站不)/多萝西.{0,4}(摔|跌|倒)/(摔|跌|倒).{0,8}地 (厉害|强|猛|剧|太|很|使劲|激|那么|这么|如此)

Then a strange thing happened.|接着发生了一件奇怪的事。
  = (奇怪|怪|不可思议|离奇|诡异|陌生).{0,4}(事|发生|情) 接着/这时/后来/那时/就在
The house turned around two or three times and rose slowly into the air.|房子转了两三圈，慢慢升到了空中。
  = ([两二2].{0,3}[三3]|几).{0,4}(圈|次|周|下|遍|回) 转 升/飞/(向|往)上/上.{0,4}天 慢慢
Dorothy felt as if she were going up in a balloon.|多萝西觉得自己好像正坐着气球往上升。|<b>as if</b> 后面用 were，表示说的不是真事。
  = 气球 (像|觉|好像|感|以为) 升/飞/(往|向)上
The wind carried the house for miles, as easily as you could carry a feather.|风带着房子飞了好多英里，就像你拿一根羽毛那样轻松。
  = 风.{0,8}房子/房子被 (很多|好多|好几|几|数|许多|多).{0,3}(英里|里|公里|路|远)/很远 羽毛 轻松/轻/简单/像/一样/不费

It was very dark, and the wind howled all around her.|天很黑，风在她四周呼啸。
  = 黑/暗 (吼|啸|叫|呼|嚎|刮|号|咆哮|呼啸) 风
Toto did not like it at all.|托托一点也不喜欢这样。
  = 托托/他 不.{0,3}喜欢/讨厌/不爱/厌/反感
He ran about the room, barking loudly.|他满屋子乱跑，大声叫着。
  = (跑|窜|奔|转|冲) (叫|吠|汪) (房间|房子|屋|到处|四处|来回)
Once he got too near the open trap door and fell in.|有一次他离敞开的活门太近，掉了进去。
  = (近|靠|接近|旁边|边上) 门/洞/口 (掉|摔|跌|栽|落).{0,6}(进|下|去|里|入)
At first Dorothy thought that she had lost him.|起初多萝西以为自己失去他了。
  = (以为|觉|想|认).{0,12}(失去|丢|不见|没|死|再也) 起初
Then she saw one of his ears, for the air was holding him up.|随后她看见了他的一只耳朵，原来气流正托着他。
  = (看见|发现|瞧).{0,8}耳/耳.{0,8}(露|看见|看) 托/举/撑/支
She pulled him back into the room and closed the door.|她把他拉回屋里，关上了门。
  = (她|多萝西|女孩).{0,5}(把|将|拉|拽|拖|抱)/^(把|将|拉|拽|拖|抱) (拉|拽|拖|抱|拔).{0,6}(回|进|里|屋|房|来) (关|合).{0,4}门/门.{0,4}(关|合)

Hour after hour passed, and slowly Dorothy got over her fear.|一个又一个小时过去了，多萝西渐渐不再害怕。|<b>get over</b>：克服，从……中缓过来。
  = (小时|时间|时辰|钟头).{0,8}(过|又|去|流)/过.{0,6}(小时|时间) 不.{0,5}(怕|恐)/(克服|战胜|摆脱|走出|忘|消|没有|减|放下).{0,8}(怕|恐|惧)/(怕|恐|惧).{0,5}(消|没|少|退|减)/平静/镇定
Since nothing terrible happened, she decided to wait calmly.|既然没有发生可怕的事，她决定静静地等着。
  = (没|无|不).{0,10}(可怕|糟|坏|恐|事|危险|严重)/(可怕|恐).{0,8}(没|不) (等|静观|等候) 平静/耐心/沉住气/安/冷静/镇/静
At last she crawled to her bed, and Toto lay down beside her.|最后她爬到自己的床上，托托在她身边躺了下来。
  = 爬.{0,2}(到|上|回|进|向).{0,8}床/(往|向|朝|到).{0,6}床.{0,4}爬 托托.{0,10}(躺|趴|睡|卧) 旁边/边/旁
In spite of the noise, she soon fell fast asleep.|尽管声音很吵，她还是很快就睡熟了。|<b>fast asleep</b> 是“睡得很熟”，这里的 fast 与快慢无关。
  = 噪/吵/声音/响/闹/声 很快.{0,8}(睡|入睡|梦)/(睡|入睡).{0,4}很快
`

const COUNCIL = `
Dorothy was woken by a sudden shock.|多萝西被一阵突然的震动惊醒了。
  = 震/晃/摇/撞/冲击/惊/颠/抖/动 醒
If she had not been lying on the soft bed, she might have been hurt.|要不是躺在柔软的床上，她可能已经受伤了。|<b>If … had not been …, … might have been …</b> 假设的是与过去事实相反的情况。
  = (要不是|若不是|幸亏|多亏|幸好|没|不是).{0,14}(床|软)/(床|软).{0,6}(救|否则|不然) 伤/摔/疼/痛 软/柔/床垫
Toto put his cold little nose against her face.|托托把冰凉的小鼻子贴在她的脸上。
  = (他|它|托托|自己).{0,10}鼻.{0,12}(脸|面)/脸.{0,8}鼻 冷/凉/冰/寒/冻
The house was not moving any more, and sunshine filled the room.|房子不再动了，阳光洒满了房间。
  = 不.{0,3}(动|晃|摇|移|转)/停/静止 (阳光|太阳|日光).{0,8}(满|洒|照|充|亮|进)/(满|充).{0,6}(阳光|太阳|日光)/(都|全|到处)是.{0,4}(阳光|太阳|日光)
She jumped out of bed and ran to open the door.|她跳下床，跑去开门。
  = (跳|蹦).{0,3}(下|出|离|起)/床上.{0,3}(跳|蹦)/起床/下床 开.{0,4}门/门.{0,4}开

The cyclone had set the house down in a wonderful country.|旋风把房子放在了一个奇妙的国度里。
  = (旋风|龙卷风|飓风|风暴|风).{0,4}(把|将)?房子/房子.{0,4}被 (美|奇妙|好|精彩).{0,8}(国|地方|乡|处|世界)/(国|地方).{0,6}(奇妙|美)
Tall trees were heavy with sweet fruit.|高大的树上挂满了香甜的果子。
  = (高|大).{0,4}树 果 满/挂/结/压/沉/重/多/长 甜/香/美味/好吃
Flowers grew everywhere, and bright birds sang in the bushes.|到处开着花，鲜艳的鸟儿在灌木丛里唱歌。
  = (到处|处处|各|满|遍).{0,6}(花|开|生|长)/花.{0,8}(到处|处处|遍|满) 鸟 (唱|歌|叫|鸣)
Not far away, a little brook ran between green banks.|不远处，一条小溪在绿色的两岸之间流淌。
  = 不远/附近/旁边/不太远 小溪/溪/小河/河 绿/青/草 流/淌/跑/奔
She had never seen anything so beautiful.|她从来没有见过这么美的景色。
  = (从不|没有?|不曾|第一次|未).{0,6}(看见|见)/看见.{0,6}(最|从不) 美/漂亮

While she stood there, four strange people came towards her.|她正站在那里，四个奇怪的人朝她走来。
  = [四4]个?.{0,6}(人|怪) 奇怪/怪/陌生 (走|来|过来|靠近|接近).{0,2}(来|过|近|她)?/(朝|向).{0,3}(她|多萝西) 站/这时/时/正
They were about as tall as Dorothy, although they looked much older.|他们和多萝西差不多高，不过看上去年纪大得多。
  = (差不多|一样|相同|相当|跟|同).{0,6}高/(身高|个子).{0,8}(大约|一样|差不多|相同|相当|同) (老|(年纪|岁数).{0,6}大|年长|大.{0,4}岁)
All of them wore pointed hats with little bells.|他们都戴着挂有小铃铛的尖帽子。
  = 尖.{0,3}帽/帽.{0,6}尖 铃 都/全/每/所有
The three men were dressed in blue, and the woman in white.|三个男人穿着蓝衣服，那个女人穿着白衣服。|the woman 后面省去了 <b>was dressed</b>。
  = ([三3]).{0,8}男.{0,8}蓝 女.{0,8}白
The little old woman walked up to Dorothy and bowed low.|那位矮小的老婆婆走到多萝西面前，深深地鞠了一躬。
  = (老|女|她|婆).{0,14}(走|来).{0,6}(多萝西|她)/朝多萝西 鞠/弯腰/行礼/躬

"Welcome to the land of the Munchkins," she said.|“欢迎来到芒奇金人的国土。”她说。
  = (欢迎) [芒蒙曼]奇金/矮人/小人 (国|土|家乡|领|地方)
"We thank you for killing the Wicked Witch of the East and setting these people free."|“感谢你杀死了东方恶女巫，让这些人获得了自由。”|<b>set sb free</b>：使某人获得自由。
  = 谢/感激 (杀|消灭|除掉|打死|害死|弄死).{0,4}东.{0,6}巫/东.{0,6}巫.{0,3}(杀|消灭) 自由/解放/获救/得救/解救/释放
Dorothy listened in wonder.|多萝西惊奇地听着。
  = (听) (惊|奇怪|吃惊|诧|疑|好奇|惊讶|惊奇)
"There must be some mistake, because I have not killed anything," she answered.|“一定是弄错了，因为我什么也没有杀过。”她回答说。
  = (弄错|误会|错|误解|搞错) (没有?|不|未|从不).{0,3}(杀|伤)/杀.{0,5}(没|不)
"Your house did, and that is the same thing," laughed the woman.|“是你的房子干的，那是一回事。”老婆婆笑着说。
  = 房子.{0,8}(杀|干|做|是|压)/是.{0,5}房子 一样/一回事/同/等于/没.{0,3}区别/没.{0,3}两样/差不多 笑
She pointed to two feet in silver shoes under the corner of the house.|她指了指屋角下面两只穿着银鞋的脚。
  = 指/点 [两二2双].{0,10}(脚|腿)/(脚|腿).{0,4}[双两] 银.{0,4}鞋 房子/屋/墙角/角
"Oh, dear, what shall we do?" cried Dorothy.|“哎呀，我们该怎么办？”多萝西叫道。
  = (怎么办|该.{0,3}(做|干)|做什么|咋办|办法|如何是好|怎样|干什么) (哎|天|噢|哦|啊|唉|糟|亲爱|我们|老天)
"There is nothing to be done," said the woman calmly.|“没有什么可做的了。”老婆婆平静地说。
  = (没|不|无).{0,8}(办法|做|能|办|法|用)/(做|办).{0,2}不 平静/镇定/淡定/静
"She made the Munchkins work for her night and day."|“她逼着芒奇金人没日没夜地为她干活。”|<b>make sb do</b>：迫使某人做某事，do 前不加 to。
  = (让|逼|强迫|迫使|命令|要|强).{0,4}([芒蒙曼]奇金|他们|矮人|小人) (为|给|替)她/她.{0,4}(工作|干|服务) 没日没夜/日/夜/整天/昼/天天/白天/晚
"Now they are free, and they will always thank you."|“现在他们自由了，会永远感谢你。”
  = 自由/解放 (感谢|感激|谢).{0,2}[你您] 永远/一直/总/永

"Who are you?" asked Dorothy.|“您是谁？”多萝西问。
  = (谁|什么人|哪位) 你/您
"I am the Witch of the North, and I am their friend."|“我是北方女巫，是他们的朋友。”
  = 北方?.{0,4}(女巫|巫) (朋友|好友) 我
"But I thought all witches were wicked," said the girl.|“可我还以为所有的女巫都是坏的呢。”女孩说。|<b>I thought</b> 常表示“我原以为”，而事实并非如此。
  = (以为|觉|认为|想).{0,14}(坏|恶|邪) 所有/全/都/每/个个 巫
"Oh, no, those who live in the North and the South are good."|“哦，不，住在北方和南方的女巫是好的。”
  = 南.{0,14}好/好.{0,14}南 南 北
"Now only one wicked witch is left, and she lives in the West."|“现在只剩下一个恶女巫了，她住在西方。”
  = (只|唯一|仅|最后|剩|就).{0,12}(坏|恶|邪) 西 一/唯一

Just then the Munchkins gave a loud shout.|就在这时，芒奇金人大叫了一声。
  = ([芒蒙曼]奇金|他们|矮人|小人).{0,6}(喊|叫|呼|大声|发出|说)
The feet had disappeared, and nothing was left but the shoes.|那双脚消失了，只剩下了鞋子。
  = 脚.{0,4}(不见|消失|没) 只.{0,8}鞋/除.{0,8}鞋.{0,8}(没|不)/鞋.{0,4}(剩|还在|留)
The Witch of the North picked them up and handed them to Dorothy.|北方女巫把鞋捡起来，递给了多萝西。
  = (巫|她).{0,8}(捡|拿|拾|拎) (给|递|交).{0,4}(多萝西|她|女孩)
"There is some magic in them, but we never knew what it was," said a Munchkin.|“鞋里有某种魔力，可我们一直不知道是什么。”一个芒奇金人说。
  = 魔/法力/神力/咒 (不|没).{0,8}(知道|清楚|晓|了解|弄清|搞清)/不知

"My aunt and uncle will be worried about me," said Dorothy.|“我的婶婶和叔叔会担心我的。”多萝西说。
  = (婶婶|叔叔|爱姆|亨利|他们).{0,12}(担心|着急|忧|挂念|发愁|急) 婶婶/爱姆/阿姨/姑/舅 叔叔/亨利/叔/舅
"Can you help me find my way home?"|“你们能帮我找到回家的路吗？”
  = 帮助.{0,5}我 (回家|家)/路
They looked at one another and shook their heads.|他们互相看了看，摇了摇头。
  = 看/对视/互相/面面相觑 摇头/摇.{0,4}头/头.{0,4}摇/摇晃.{0,3}头
A great desert lay all around the Land of Oz, and nobody could cross it.|奥兹国四周是一片大沙漠，没有人能穿过去。
  = (沙漠|荒漠) (没|不|无).{0,8}(过|穿|越|跨|走|出去)/谁[也都].{0,3}(过|穿|越|走|出)不/(过|穿|越|跨|走).{0,2}不 (四周|围|周|包|环|边)
Dorothy began to cry, for she felt lonely among these strangers.|多萝西哭了起来，因为在这些陌生人中间她感到孤单。
  = 哭/流泪/泪 (孤单|寂|独|孤) (陌生|生人|不认识|他们|人)

The old woman took off her cap and balanced it on her nose.|老婆婆摘下帽子，把它顶在鼻子上。
  = (摘|脱|取|拿|脱下).{0,6}帽/帽.{0,6}(摘|脱|取|拿) 鼻
When she had counted to three, the cap changed into a slate.|她数到三，帽子就变成了一块石板。
  = (数|念|喊).{0,4}[三3]/[三3].{0,3}(声|下|个数) (帽|它).{0,10}(变成|成).{0,6}(板|石头|石片)
The words on it told Dorothy to go to the City of Emeralds.|上面的字叫多萝西到翡翠城去。
  = 翡翠城/绿宝石城/翡翠/绿宝石/宝石城/翠 字/写/话/词/文 (让|告诉|使|指示|要|要求).{0,6}(去|到|前往|走)/多萝西.{0,4}(去|到|前往)/(去|到|前往).{0,2}(翡|绿|宝)
"Perhaps Oz, the Great Wizard, will help you."|“也许伟大的魔法师奥兹会帮助你。”
  = 奥兹.{0,10}帮助 也许/可能/没准/说不定/大概
"How can I get there?" asked Dorothy.|“我怎样才能到那里呢？”多萝西问。
  = (怎|如何|什么(办法|方法|路)|哪).{0,10}(去|到|走|那里) 我
"You must walk, and it is a long journey."|“你得走着去，路途很遥远。”
  = 走/步行/徒步 长/远/久/漫
"The road is paved with yellow bricks, so you cannot miss it."|“那条路是用黄砖铺的，所以你不会走错。”|<b>you cannot miss it</b> 是指路时的常用语：你一定找得到。
  = 黄.{0,4}砖/砖.{0,5}黄 (不|没).{0,8}(走错|错过|迷路|错|迷|丢|找不到|看漏|弄错|认错)/(一定|肯定|准).{0,6}(找到|看见|找)

She kissed Dorothy gently on the forehead, and her lips left a shining mark.|她轻轻吻了吻多萝西的额头，嘴唇留下了一个闪亮的印记。
  = (吻|亲).{0,6}(多萝西|女孩)/(多萝西|女孩).{0,3}额头.{0,8}(吻|亲)/^[“"]?她.{0,8}(吻|亲).{0,5}她 (留|印|有).{0,10}(印|记|痕|标|光|闪) (闪|亮|发光|光)
"No one will dare to hurt a person whom I have kissed," she said.|“没有人敢伤害我吻过的人。”她说。
  = (没|无|不|谁也|谁都).{0,8}(敢|会|能).{0,6}(伤|害|碰|欺).{0,8}(吻|亲) 我
Then she turned three times on her left heel and was gone.|然后她用左脚跟转了三圈，就不见了。
  = 左 转.{0,4}[三3]/[三3].{0,3}圈 不见/消失/没/走/离开
Toto barked in surprise, but Dorothy had expected a witch to leave in just that way.|托托吃惊地叫起来，多萝西却早就料到女巫会这样离开。
  = 托托.{0,14}(叫|吠|汪) 惊/奇/讶 (多萝西|她|女孩).{0,6}(料|想到|知道|预|猜|不奇怪|不惊|不意外|期)
`

const SCARECROW = `
When Dorothy was left alone, she began to feel hungry.
She went to the cupboard and cut herself some bread.
She spread it with butter and gave a piece to Toto.
Then she took a pail down to the brook and filled it with clear water.
Toto ran over to the trees and barked at the birds.
Dorothy went to get him and saw fruit hanging from the branches.
It was just what she wanted for breakfast.

After the meal she got ready for the journey.
She had only one other dress, but luckily it was clean.
It had white and blue checks, a little faded from washing.
She washed herself carefully and put it on.
She tied her pink bonnet on her head.
Next she filled a basket with bread and laid a white cloth over it.
Looking down, she noticed how old her shoes were.
"They will never do for a long journey, Toto," she said.
Toto wagged his tail to show that he understood.
At that moment she saw the silver shoes on the table.
"I wonder if they will fit me," she said.
They fitted as well as if they had been made for her.

"Come along, Toto," she said, picking up her basket.
"We will ask the Great Oz how to get back to Kansas."
She locked the door and put the key in her pocket.
There were several roads nearby.
It did not take her long to find the yellow one.
Her silver shoes rang on the hard bricks.
The sun was bright, and the birds sang sweetly.
She did not feel nearly as unhappy as you might think.

The country around her was very pretty.
Neat blue fences stood on both sides of the road.
Behind them lay fields of grain and vegetables.
The Munchkins were clearly good farmers.
Now and then she passed a round house with a dome for a roof.
Every house was blue, for that was the favorite color in the East.
People came out and bowed as she went by.
They all knew who had set them free.

Towards evening Dorothy grew tired.
She began to wonder where she would spend the night.
Then she came to a house that was larger than the rest.
Men and women were dancing on the grass in front of it.
Five little fiddlers played as loudly as they could.
A big table was loaded with fruit, nuts, pies and cakes.
The people greeted her kindly and invited her to supper.
This was the home of Boq, one of the richest Munchkins.
His friends had come to celebrate their freedom.

"You must have great magic," said Boq, looking at her shoes.
"Besides, there is white in your dress, and only witches wear white."
Dorothy did not know what to say.
She knew very well that she was only an ordinary girl.
That night she slept in a bed with blue sheets.
Toto curled up on the blue rug beside her.
In the morning a Munchkin baby pulled his tail and laughed.
Nobody there had ever seen a dog before.
"How far is it to the Emerald City?" the girl asked.
"I do not know, for I have never been there," answered Boq.
"It will take you many days, and some places on the way are dangerous."
This worried Dorothy a little.
But only Oz could help her, so she bravely decided not to turn back.

She said goodbye to her friends and set off again.
After several miles she climbed onto a fence to rest.
Beyond the fence was a great field of corn.
A Scarecrow had been put high on a pole to keep the birds away.
His head was a small sack stuffed with straw.
Someone had painted eyes, a nose and a mouth on it.
He wore a pointed hat, a faded blue suit and a pair of old boots.
While Dorothy was looking at him, one of his eyes slowly winked.
She thought that she must be mistaken.
The scarecrows in Kansas never winked.
But then he nodded to her in a friendly way.
She climbed down and walked up to him.

"Good day," said the Scarecrow in a rough voice.
"Did you speak?" asked the girl.
"Certainly, and how do you do?"
"I am pretty well, thank you," Dorothy replied politely.
"I am not, for it is very dull to stay up here night and day."
"Can't you get down?"
"No, because this pole is stuck up my back."
Dorothy reached up with both arms and lifted him off.
Being made of straw, he was quite light.
"Thank you very much," he said.
"I feel like a new man."

He stretched himself and asked where she was going.
She told him about the Emerald City and the Great Oz.
"Who is Oz?" he asked.
"Why, don't you know?"
"I don't know anything, for I have no brains at all," he answered sadly.
"I am very sorry for you," said Dorothy.
"Do you think Oz would give me some if I went with you?"
"I cannot tell, but you may come if you like."
"If he says no, you will be no worse off than you are now."
"That is true," said the Scarecrow.
"I don't mind being stuffed, because I cannot get hurt."
"But I do not want people to call me a fool."
"I understand how you feel, and I will ask Oz to do all he can."

Dorothy helped him over the fence, and they started along the road.
At first Toto did not like their new companion.
He sniffed at the straw as if there might be rats in it.
"Don't mind Toto," said Dorothy.
"He never bites."
"Oh, I am not afraid, for he cannot hurt straw."
"Let me carry that basket for you, since I never get tired."
They walked on side by side.
"I will tell you a secret," the Scarecrow went on.
"There is only one thing in the world that I am afraid of."
"Is it the farmer who made you?" asked Dorothy.
"No," he answered, "it is a lighted match."
`

export interface NovelSentence {
  index: number
  paragraphIndex: number
  en: string
  zh?: string
  note?: string
  points: string[][]
}

function sentencesOf(text: string): NovelSentence[] {
  return text
    .trim()
    .split('\n\n')
    .flatMap((paragraph, at) => paragraph.split(/\n(?! )/).map((lines) => ({ lines, paragraphIndex: at + 1 })))
    .map(({ lines, paragraphIndex }, at) => {
      const [line, points] = lines.split('\n  = ')
      const [en, zh, note] = line.split('|')
      return {
        index: at + 1,
        paragraphIndex,
        en,
        zh,
        note,
        points: points?.split(' ').map((point) => point.split('/')) ?? [],
      }
    })
}

export const NOVEL_CHAPTERS = [
  ['旋风', 'The Cyclone', CYCLONE],
  ['与芒奇金人会面', 'The Council with the Munchkins', COUNCIL],
  ['多萝西救了稻草人', 'How Dorothy Saved the Scarecrow', SCARECROW],
].map(([titleZh, titleEn, text], at) => ({
  index: at + 1,
  titleZh: `${titleZh}（改写）`,
  titleEn: `${titleEn} (retold)`,
  sentences: sentencesOf(text),
}))
