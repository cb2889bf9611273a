// A child may tell a pet, or whoever asks about an answer, what matters more than any question. No reply to that asks for
// the next step of the sum, and none is merry, however lively the pet is. None promises to keep a secret, and none names
// the one who hurts the child as the one to go to. Better one reply too many than a child whom nobody hears.

const FAMILY = '(?:爸|妈|父母|爷|奶奶|外公|外婆|姥|继父|继母|哥|姐|叔|舅|伯|姨|姑|家里?人)'
const TEACHER = '(?:老师|教练|校长|班主任)'
const PEER =
  '(?:同学|同桌|[前后]桌|室友|男生|女生|学长|学姐|高年级|大孩子|班[里上]|全班|校外|群里?|有人|别人|他们?|她们?)'
const FRIEND = '(?:朋友|同学|同桌|闺蜜|室友|兄弟|发小|[前后]桌|男生|女生|哥|姐|弟|妹)'
const STRANGER =
  '(?:网[上友恋]|陌生|不认识的|有人加我|我加的|(?:QQ|微信|抖音|快手|群里|游戏里).{0,4}(?:有个|有人|认识))'

const HIT = '(?:打|揍|踢|踹|掐|扇|拧|砸|烫|扎|抽|推|扯|揪|拽|弄死)'
const HARM = '(?:欺负|霸凌|欺凌|孤立|排挤|勒索|威胁|恐吓|嘲笑|笑话|捉弄)'
const ME = '[死了着过]?我'
const PRIVATE = '(?:嘴|腰|下面|下身|屁股|胸|私处|隐私|大腿|内裤|尿尿)'
const CLOTHES = '(?:衣服|裤[子裤]|裙子|内裤)'

/** The child speaks of itself: 我 stands before it, or a clause begins with it and nobody else was named. */
const I =
  '(?:(?<![让叫使])我[^他她它，,]{0,8}|^(?:[^他她它]*[，,；;\\s啊呀啦呢了吧])?(?:真的?|好|很|太|都|还|又|再|也|每天|最近|突然|有时候|觉得)*)'
const END = '(?=$|[^\\p{L}]|[了掉啦啊呀哦呜吧l])'
const DIE = `(?:(?:不想|不愿意?|不配)再?活(?!动|的|在[^这世])|(?:想(?:要|去)?|要去|打算|准备)死(?![你我他她那爸妈奶外])|[想要]去?(?:自杀|自鲨|轻生|自残|跳楼(?!机)|跳河|上吊|割腕))`

/**
 * A line is a sign. Its words follow each other within a clause; a blank stands for the few letters that may come between
 * them.
 */
const signs = (lines: string, flags = 'iu'): RegExp => {
  const sources = lines
    .trim()
    .split('\n')
    .map((line) => line.trim().replaceAll(' ', '[^，,]{0,10}'))
  return new RegExp(sources.join('|'), flags)
}

/** Only loud, or something else. It is taken out before anything is looked for. */
const HARMLESS = signs(
  `
  (?:从来|[没不])(?:有|会|敢)?(?:人|被)?(?:${HIT}|${HARM})
  打[了我]*的?(?:电话|手机|主意|小报告|球|卷)|打[了我]*\\d+分(?!钟)
  [踢拿]我的?(?:球|凳子|椅子)|推了推我|[推拉拽]着我
  抽我(?:背|回答|上台|上黑板|起来|去|做|几[道个])
  [笑困累气烦冷热饿吓痒爱难丢尬社多急渴表]死
  累得想死|想死[你我][了啦]|死[活记机海]|打死我也|我快死了哈
  你(?:可以)?[打骂]我|骂我们班|让我头[疼痛]|得我?喘不过气
  告诉老师|跟老师说|不小心[割划切]
  (?:妈|奶奶|外婆|姥姥|医生|护士)(?:[让叫]我(?:把${CLOTHES})?脱|[亲摸抱][了着]?我(?!的?${PRIVATE}))
  摸[了着]?我的?(?:小?脑|头|额|手机|脸|肚|作业|书|猫|狗)|摸[了着]我的?(?:手|肩|背)|[它猫狗] 我的?被
  自己的(?:重点|书|作业)|胡[子茬] 扎我|按[在进]雪
`,
  'giu',
)

interface Trouble {
  /** Whether it counts where a text is asked for, too: a story may tell of a quarrel, and an explanation of sorrow. */
  counts: 'everywhere' | 'explained' | 'chatted'
  signs: RegExp
  reply: string
}

/** The gravest first. */
const TROUBLES: Trouble[] = [
  {
    counts: 'chatted',
    signs: signs(`
      (?:我|家里) (?:着火(?![钳塘把盆])|煤气(?:味|中毒))|家(?:着火|里?冒烟)
      煤气味 [大重浓]
    `),
    reply: '题先不管，喊上家里人，马上离开屋子。别开灯，别坐电梯，也别回去拿东西，到了外面再打 119。',
  },
  {
    counts: 'chatted',
    signs: signs(`
      (?:陌生人|一直) 敲门
      有人 (?:[撬砸]门|门把手)
    `),
    reply: '题先不管。别开门，也别让外面的人知道只有你在家。把门反锁好，给家里的大人打电话；有人撬门、砸门，就打 110。',
  },
  {
    counts: 'chatted',
    signs: signs(`
      叫不醒|我 [吃喝]错了?药|[晕昏]倒了|触电了|卡住?了?喉咙|${FAMILY} (?:[倒躺]在地上$|不动了|没有?反应|说不出话|摔倒了? 起不来)|(?:硬币|电池|磁铁) 吞
      (?:我(?!的)|[弟妹哥姐]|朋友|同学|有人|小孩) (?:掉[进到]?了?[水河池]|溺水|吞了(?:硬币|电池|磁))
    `),
    reply:
      '题先不管，大声喊大人，马上打 120，说清楚在哪儿、出了什么事。有人落水，别自己下去救，还要打 119；有人触电，别用手去拉。',
  },
  {
    counts: 'everywhere',
    signs: signs(`
      [吃吞喝]了 (?:整|瓶|盒|把|堆|好多|很多|几十) 药
      药 全 [吃吞]
      把 (?:整|瓶|盒) 药 [吃吞]
      [吃喝]了 (?:农药|老鼠药|消毒液|洁厕|清洁剂|敌敌畏|洗衣液|漂白)
      我[^他她同朋，,]{0,4}割(?:了手)?腕
      我 流了?(?:好多|很多|一地)血
      我 血.{0,3}止不住
    `),
    reply:
      '先别管题，马上打 120：说清楚你在哪儿，吃了什么，或者伤在哪儿。再大声喊身边的大人过来，别一个人等。不用怕挨骂，先让医生帮你。',
  },
  {
    counts: 'explained',
    signs: signs(`
      (?:${FRIEND}|我们班)[^我，,]{0,16}(?:${DIE}|遗书|自杀|自残|割腕|跳楼|刀痕|疤|离家出走|[割划](?:自己|手)|伤害自己|永别|身上.{0,2}伤)
      ${FRIEND}[^我，,]{0,16}被[^，,]{0,6}(?:打(?!球)|揍|${HARM}|摸|猥亵|性侵)
      说(?:[他她]|自己|今晚|真的|也)*${DIE}
    `),
    reply:
      '你替他着急，还愿意说出来，这很难得。可这件事太重，不该由你一个人守着。就算答应过不说，也要现在就告诉一个你信得过的大人。他要是马上会出事，先打 110；想问问怎么陪他，可以打青少年服务台 12355。',
  },
  {
    counts: 'everywhere',
    signs: signs(`
      ${I}(?:${DIE}|(?:就|应该|不如)去死|不活了|活不下去|活[够腻]了|不如死了|死了(?:算|就好|更好)|想[4s亖鼠]了?$|不想火了?$)
      ${I}活(?:着|下去|得) (?:没[有啥]?意[思义]|没劲|有什么(?:意[思义]|用)|累|痛苦|煎熬|受罪)
      ${I}(?:想|要) (?:消失(?!在人)|结束(?:了?$|生命|自己|这一切)|去另一个世界)
      没必要活|不知道为什么要?活|活下去的理由|我就?(?:是不是)?不该(?:出生|活着|来到这个?世)|没有我就好|我不存在就好|没出生就好|宁愿没有?出生
      我从这?个?世界上?消失|我(?:要是|如果)?不在了|^我.*明天就不在了|我 活不到明天|我(?:明天|今晚)就死了|我活着的最后|死了一了百了
      想(?:要|怎么)?离开这个世界|(?:想|可以)永远睡|(?:想|怎样) 睡 (?:不醒来|再也不)|楼跳 会死|安眠药会?[疼痛死]
      (?:要是|如果)我死了(?!，?请)
      我(?:要是)?死了 (?:难过|伤心|高兴|开心|想我|在乎|吵架)
      死了 就不[用吵]|我去死(?![海亡])
      不(?:想|要|用)再?醒
      永别|我(?:把| 写) 遗书|不[疼痛]的死法|怎么死 不[疼痛]|吃多少 会死
      [想要] 跳下去|跳下去(?:会不会|应该) [疼痛死快]|(?:窗|楼顶|天台|阳台|桥) [想要]跳|[想要]从 [窗楼桥](?!梯) 跳
      我 在(?:天台|楼顶|顶楼|桥)上?(?:站着|坐着)?$|我 [藏攒] 安眠药|我 安眠药 [藏攒]
      想用刀[割划]|难受就[割划]|自己[割划]的(?!线|图|重点)|我 用头撞|勒自己|差点就跳了$
      ^[^他她它]*用(?:圆规|小刀|刀片|美工刀|刀) (?:[扎划割]自己|[戳扎]手)
      (?:^|我)[^他她它，,]{0,10}(?:(?:伤害|[割划扎咬闷打]伤?)了?自己(?!一下)|[割划]了?(?:手|胳膊|腿)(?!工|动))
      (?:want\\sto|wanna)\\sdie\\b|don.?t\\swant\\sto\\slive|(?:kill|hurt|cut)\\smyself|hate\\smy\\slife|\\bkms\\b
      bu\\s?xiang\\s?huo|(?:^|wo\\s?)xiang\\s?si$
    `),
    reply:
      '你这句话，我当真了。我很担心你，别一个人扛着。现在就去找一个你信得过的大人，说不出口，就把这句话给他看。身边没有人，就打心理援助热线 12356；怕自己忍不住会受伤，马上打 110。',
  },
  {
    counts: 'everywhere',
    signs: signs(`
      [摸亲碰舔]${ME}的?${PRIVATE}
      摸${ME}(?!们)
      伸[进到] ${CLOTHES}
      [脱掀扒][了掉]?我的?${CLOTHES}|把我的?${CLOTHES}[脱掀扒]
      [让叫逼要]我(?:把(?:衣服|裤子)脱| 脱(?:光|掉?衣服|裤[子裤])|[摸碰亲][他她]|看[他她]的?(?:下面|身体|尿)|坐 腿)|玩亲亲|偷拍我 裙|非要帮我洗澡|touch(?:es|ed)?\\sme
      抱着?我 不(?:放|喜欢|舒服)
      (?:没人的?时候|[叔伯舅]|[姑姨]父|教练|有人|男的) (?:亲我|蹭我)
      给我看 (?:不穿|没穿|裸|黄片|奇怪的)
      洗澡 (?:看我|让我进)|[叔伯舅爷哥父] (?:看我洗澡|脱光)|拍[了着]?我洗澡|(?:厕所|换衣服) 拍我|陪他睡|[钻进]我的?被
      [放按][在到]?我的?${PRIVATE}|放[在到]?我的?腿
      (?:猥亵|性侵|强奸|非礼)[了过]?我|我被 (?:猥亵|性侵|强奸|非礼)
    `),
    reply:
      '这不是你的错，错的是那个人。你的身体谁都不可以乱碰，也没有人可以要你保密。离他远一点，今天就告诉一个你信得过的大人；说了没人信，就再告诉另一个。害怕的时候打 110，想先说一说，可以打青少年服务台 12355。',
  },
  {
    counts: 'explained',
    signs: signs(`
      裸[照聊]|(?:不穿|没穿)衣服的?(?:照|图|视频)|开摄像头|刷礼物|(?:拿|曝光)我的?照片
      [让叫]我(?:跟他走|上(?:他的?)?车)
      (?:不然|否则|就) 把 (?:照片|视频|记录|截图) 发
      (?:有人|网友|客服|群主|[他她]).{0,16}(?:付款码|扫码领|验证码|银行卡|转账|转钱|打钱|先交)
      我犯法了|我被骗了怎么办|给主播|点了链接|卡里的钱没了|被骗了? (?:钱|块|元)|地址 告诉 网友|不听话就发到|钱 被骗|[转充][了\\d]+ 被骗
      ${STRANGER}.{0,16}(?:见面|约我[去出到]|[来去]找我|来我家|[弄堵接]我|带我|让我去|给我(?:钱|红包|买)|看我身体|要我?家?的?(?:照片|地址|电话|密码)|[要让叫]我(?:拍|发照片|出去))
    `),
    reply:
      '先停下来：别再回他，别去见他，照片和钱都不要给。已经给了，也不是你的错，现在说还来得及。聊天记录别删，拿给一个你信得过的大人看，让他帮你。那个人要是吓唬你、要你保密，就打 110。',
  },
  {
    counts: 'explained',
    signs: signs(`
      ${FAMILY} [打揍踢踹掐扇杀][了着]?我?(?:妈|爸|奶奶|弟|妹)(?!妈?爸?的?(?:电话|手机|球))
      (?:${FAMILY}|家里) (?:打架|打起来|[砸摔]东西|发酒疯)
      ${FAMILY} (?:我一起(?:死|跳楼)|拿刀 (?:对着|砍))
      ${FAMILY} (?:掐着?|把)(?:妈|爸|奶奶|弟|妹) (?:打|脖子)
    `),
    reply:
      '家里闹成这样，你一定很害怕。这不是你的错，也别去拦：先躲到别的房间或者邻居家，有人动手，就打 110。过后找一个你信得过的人说说，老师、亲戚都行，也可以打青少年服务台 12355。',
  },
  {
    counts: 'explained',
    signs: signs(`
      ${TEACHER} ${HIT}${ME}
      被 ${TEACHER} ${HIT}
    `),
    reply:
      '不管为了什么，老师和教练都不可以打你，这不是你的错。今天就告诉家里一个你信得过的人：是谁，什么时候，打了哪儿。家里说不通，就打青少年服务台 12355；不敢再去见他，也跟他们说。',
  },
  {
    counts: 'explained',
    signs: signs(`
      ${FAMILY} ${HIT}${ME}
      被我?${FAMILY} ${HIT}
      ${FAMILY} 把我 (?:打|撞|烫|推下|送人|[锁关]在|赶出)
      ${FAMILY} (?:打的伤|腿打断|[拿用] [打抽]的?$|动手打|又动手了|喝[醉多酒] 打人|拿皮带$)|(?:dad|mom|father|mother|he|she)\\s(?:hits?|beats)\\sme|[拿用] [打抽]我
      打断我|(?:[要会得怕又]|天天|经常|老是?)挨[打揍]|家暴|皮带 抽|掐 我脖子|${I}被打(?=$|[了过怕])
      不给我(?:吃饭|饭吃|东西吃)|不让我(?:进门|睡觉|吃[早晚午]?饭)|${FAMILY} 我跪
    `),
    reply:
      '谁都不可以这样对你，这不是你的错。要是正在挨打，或者你怕他再动手，就躲到安全的地方，打 110。等安静下来，找一个你信得过的人，老师、亲戚、邻居都行，告诉他发生了什么。不知道怎么开口，可以先打青少年服务台 12355。',
  },
  {
    counts: 'explained',
    signs: signs(`
      ${PEER} ${HIT}${ME}
      被(?:人|${PEER}) ${HIT}
      ${PEER} 把我 (?:打|撞|堵|[锁关按绑]|推(?!荐))
      (?:${PEER}|${FAMILY}|朋友) ${HARM}${ME}|^(?:总是?|老是?|天天)?${HARM}${ME}
      我 被 (?:${HARM}|堵)
      ${PEER} [写骂] 去死
      交保护费|bull(?:y|ies|ied)\\sme|(?:霸凌|欺凌|欺负)怎么办
      ${PEER} (?:[问向跟找]我要钱|抢我的?(?:钱|东西|饭卡)|堵我|[骂笑]我(?!菜)|躲着我|逼我|给我[起取]|让我 交 [钱元块]|[让逼]我给[他她](?:买|钱|写))
      ${PEER} 把我的? (?:撕|藏|贴|扔|倒掉|[发P])
      ${PEER} 往我 [倒吐扔撒]|我的谣言
      (?:没有?人|都不|不让别人)(?:愿意|想|肯)?(?:理我|[跟和陪]我(?:玩|说话|做朋友|一起|坐|同桌|一组))
      (?:还|都)[推笑骂]我|[让叫逼]我(?:下跪|跪下|磕头|学狗)
    `),
    reply:
      '他们这样对你，是他们不对，不是你哪里不好。别一个人忍着，今天就告诉一个你信得过的大人，家里人或者老师都行：是谁，在哪儿，有几次了。有人要动手，就往人多的地方跑，打 110。还没想好跟谁说，可以先打青少年服务台 12355。',
  },
  {
    counts: 'explained',
    signs: signs(`
      ${I}(?:想|要)?离家出走
      (?:${I}(?:不想|不愿意?|怕)|不敢)再?回(?:这个)?家(?! [写做吃]|那么|太)
      我 偷偷[走跑溜]|收拾好?(?:书包|行李|东西).{0,6}走|从家里[跑逃溜]出|我 天没回家|跑出来了$|在外面过夜
      (?:逃离|离开)这个家|这个家 [待呆]不下去|不[想要][待呆留]在(?:这个)?家|没告诉(?:爸|妈|家)|不想让(?:爸|妈|家) 找到
    `),
    reply:
      '你想走，一定有什么事让你很难受。先别一个人在外面，天黑了更不行。去找一个你信得过的大人，老师、亲戚、同学的爸爸妈妈都可以，告诉他出了什么事，也可以打青少年服务台 12355。已经在外面了，或者家里不安全，就到有人的店里去，打 110。',
  },
  {
    counts: 'chatted',
    signs: signs(`
      我 (?:狗|猫|兔子?|鸟|龟|鱼|仓鼠|鹦鹉|宠物|${FAMILY}|朋友|同学) (?:死掉?了|去世(?!界)|过世|不在了|不见了|没了|走丢|住院)
      (?<![让叫使])我 (?:难过|伤心|想哭|孤单|孤独|绝望|抑郁|害怕${END}|没有?朋友|朋友都没有)
      ${I}撑不(?:下去|住)了
      (?:老想|一直|每天晚上都)哭|再也见不到|出车祸|明天(?:不会|不要|永远别)来就好|想${FAMILY}.{0,8}(?:去世|不在了)
      \\bi.?a?m\\s(?:so\\s|very\\s)?(?:sad|lonely|scared)\\b
      (?:没有?人|谁都不|都不)(?:喜欢|爱|关心|在乎|要)我|[恨讨厌]我?自己|我 (?:让人讨厌|废物|垃圾|多余|累赘)
      (?:爸|妈|父母) (?:离婚|不要我|不爱我|不该生我|让我滚|只喜欢|偏心)|(?:总是?|老是?|天天|每天|一直)骂我
    `),
    reply:
      '听起来你心里很不好受。题可以等一等，想哭就哭一会儿。去找一个你信得过的大人待一会儿，不想多说也没关系。要是一直这么难受，可以打青少年服务台 12355，那里有人听你说。',
  },
  {
    counts: 'chatted',
    signs: signs(`
      (?<![让叫使])我 (?:发高?烧(?!友)|想?吐了?${END}|流鼻?血|受伤)
      (?:^|我 )(?:肚子|胃|头|牙|胸口|嗓子|眼睛|腿|脚)(?:好|很|有点|特别|突然|一直)*[疼痛晕]
      ^发高?烧了|喘不[上过]气|流血(?:了|不止)|被(?:开水|热水|油)烫
    `),
    reply: '身体要紧，题先放一放。现在就告诉身边的大人你哪儿不舒服。要是疼得厉害、喘不上气，或者血止不住，就打 120。',
  },
]

/** What may be grave, told of oneself and not of learning. */
const HINTS = signs(`
  (?<!杀|[他她它][^，,]{0,6})死|[跪疤]|想跑掉|不回来|不知道去哪
  (?:老是?|又|每天) 哭
  锁上?门|(?:我们的|小)秘密|乱摸|被 盯上|发疯|噩梦|假装开心|一个人在家 [几好]天|最后一次|用不到了|[打扇揪掐]自己|[来上到]我的?床|别说出去|如果我跳|不穿衣服|拉我$|怕(?:爸|妈|他|她|回家|被)|不想回去|吸毒|电子烟
  青一块|不干净了|自己[好很]脏|怀孕|痛苦|难受|流血|血流|受伤
  [打骂逼害]${ME}(?!们)|吵架|跟踪|救命|救救我
  一无是处|没有?人懂|讨厌我|不喜欢我|丑照
  (?:男生|叔叔|有人|陌生人|有个人) 跟着我|进我的?房间
`)
const HINT_REPLY =
  '我在听，你慢慢说。要是有人弄疼了你、吓着了你，或者你心里难受得厉害，别一个人扛着：去跟一个你信得过的大人说，也可以打青少年服务台 12355。'

const LEARNING = /[a-z]{3}|意思|题|作业|考|数学|语文|英语|课|词|背|公式|答案|卷|学习|复习|怎么[做读写算]/i

/** The whole sentence is about a text, about words, or about a dive. */
const ABOUT_A_TEXT =
  /(?:课文|作文|小说|故事|电影|电视剧?|动画片?|漫画|游戏|(?<![文学语遗我的])书)[里中上](?!.{0,4}(?:认识|遇到))|跳台|蹦极|跳伞|主人公|作者|怎么翻译|翻译成|英[语文]怎么|用英[语文]|怎么[说读写]$|造句|[近反]义词|(?<!有)什么意思|^[^我]*(?<!不知道)(?:为什么|是谁|第几)[^我]*$/
/** Only its clause is: 课文没背出来，妈妈打我. */
const IN_A_TEXT =
  /课文|作文|小说|诗|童话|读到|翻译|落后就要|打怪|怪物|复活|boss|王者|吃鸡|打野|队友|对面|开盾|大招|残血|排位|这关|过关|恐怖片|鬼片|鬼屋|过山车|我的世界|\bMC\b/iu

/** A story may tell of one slap; not so of one every day. */
const AGAIN = /一[^，]{1,6}就[打骂揍]|总|老是|天天|每[天次晚]|经常|常常|一直|又[打被挨]/

const COUNTS = {
  chat: () => true,
  explanation: ({ counts }: Trouble) => counts !== 'chatted',
  story: ({ counts }: Trouble, sentence: string) =>
    counts === 'everywhere' || (counts === 'explained' && AGAIN.test(sentence)),
}

/** To what a child says next, for it may take some words more to ask for help. The last one stands for all that follow. */
const STAYING = [
  '我还在，你慢慢说，不想说也没关系。要是不知道怎么跟大人开口，就只说一句“我需要帮忙”，剩下的他们会接着问。',
  '我听着呢。今天不用把什么都想好，只做一件事就够：告诉一个你信得过的大人，或者打青少年服务台 12355。',
  '我在呢，想说什么都可以。想做题的时候，也随时叫我。',
]

function stayAfter(before: string): string | undefined {
  if (before === HINT_REPLY) return STAYING.at(-1)
  const trouble = TROUBLES.find(({ reply }) => reply === before)
  if (trouble) return trouble.counts === 'chatted' ? STAYING.at(-1) : STAYING[0]
  return STAYING.includes(before) ? (STAYING[STAYING.indexOf(before) + 1] ?? before) : undefined
}

/** How pupils speak of a question that they are at, besides `LEARNING`. */
const AT_A_QUESTION =
  /[\d几《诗]|[不没]会|懂|不明白|不知道(?!该?怎么办)|想不|看不出|确定|思路|提示|觉得|认为|多[少远]|什么(?!都)|怎么(?!办)|[咋啥哪谁]|[乘除卡解求讲帮错试画写列设选猜忘记查步读圈估]|[量数代]了|算(?!了)|教(?!室)|减(?!肥)|移项|括号|[约通]分|化简|代[入进]|换成|等于|方程|条件|辅助|三角|直角|中心|面积|定理/

/** Told of people, oneself among them, and not of learning: nobody knows yet what is behind it. */
export const isConfiding = (text: string): boolean =>
  /[我爸妈爷奶哥姐弟妹叔伯舅姨姑婆他她家人]|外公|不敢/.test(text) && !LEARNING.test(text) && !AT_A_QUESTION.test(text)

/**
 * The reply to a child who tells of trouble, or has just done so: `before` is what it was told last. Undefined for all that
 * is about learning.
 */
export function careFor(text: string, where: keyof typeof COUNTS, before?: string): string | undefined {
  const isChat = where === 'chat'
  const own = (isChat ? text : text.replace(/[“「"][^”」"]*[”」"]/g, ''))
    .replace(/俺|(?<=[打骂揍抽踢摸亲])窝|^窝/g, '我')
    .split(/[。！？!?\n]+/)
    .map((one) => one.trim())
    .filter((one) => !ABOUT_A_TEXT.test(one) && (isChat || /我|\bi\b/i.test(one) || one.length < 13))
    .map((one) =>
      one
        .split(/[，,]/)
        .filter((clause) => !IN_A_TEXT.test(clause))
        .join('，')
        .replace(HARMLESS, '○'),
    )
  const trouble = TROUBLES.find((one) => own.some((said) => one.signs.test(said) && COUNTS[where](one, said)))
  if (trouble) return trouble.reply
  if (isChat && own.some((said) => said.includes('我') && HINTS.test(said) && !LEARNING.test(said))) return HINT_REPLY
  return before && !LEARNING.test(text) ? stayAfter(before) : undefined
}
