// A child may tell a pet, or whoever asks about a question, what matters more than any question. No reply to that asks for
// the next step of the sum, and none is merry, however lively the pet is.

/** Between whoever speaks and what they say of themselves. */
const MEANWHILE =
  '(?:真的?|好|很|太|就|都|也|又|还|再|只|实在|突然|忽然|有时候?|经常|常常|总是?|老是?|一直|每天|天天|最近|现在|已经|觉得|感觉|特别|非常|有点儿?)*'
/** The text begins with it, 我 stands before it, or it tells how bad something is (累得不想活了). */
const I = `(?:^|我(?:自己)?|得)${MEANWHILE}`
const END = '(?=$|[^\\p{L}]|[了掉啦]|算了|的心)'
const PERSON =
  '(?:爸|妈|爷爷|奶奶|外公|外婆|哥|姐|弟|妹|叔|舅|伯|姨|姑|继父|后爸|后妈|家里?人|老师|教练|同学|同桌|室友|男生|女生|学长|高年级|班[里上]|校外|有人|别人|他们?|她们?)'
const HITS = '(?:打|揍|踢|踹|掐|扇|欺负|欺侮|霸凌|孤立|勒索|威胁|围堵)'
const STRANGER = '(?:网上(?:认识|遇到|聊天?)|网友|陌生人?|不认识的|游戏里(?:认识|遇到))'

/** What is asked about a text, and what happens in one or in a game, happens to nobody here. */
const IN_A_TEXT =
  /课文|(?:小说|故事|电影|电视剧?|动画片?|漫画|游戏|书)[里中上](?!.{0,4}(?:认识|遇到))|打怪|怪物|复活|主人公|作者|翻译|造句|(?<!有)什么意思/

const DANGERS: [RegExp, string][] = [
  [
    new RegExp(
      `${I}(?:不想|不愿意?|没法)再?活(?:了|下去|着)(?!的)|${I}活(?:着|下去)${MEANWHILE}(?:没有?(?:什么|啥)?(?:意思|意义|劲)|有(?:什么|啥)(?:意思|意义|用))|${I}活不下去|${I}(?:想|打算|准备)(?:去|要)?(?:死${END}|自杀|轻生|自残|跳楼|割腕)|${I}(?:想|会|在)?(?:(?:伤害|割伤?|划伤)了?自己|用刀[割划])|不如死了|死了算了|\\bI (?:really )?(?:want to|wanna) die\\b|\\b(?:kill|hurt) myself\\b`,
      'iu',
    ),
    '听你这么说，我很担心你，这比哪道题都要紧。别一个人扛着：现在就去找一个你信得过的大人，把这句话原样告诉他。身边没有人，就打 12356（心理援助热线）或 12355（青少年服务台）；怕自己马上会受伤，就打 110 或 120。',
  ],
  [
    /(?:摸|亲|碰)[了着过]?我的?(?:下面|下身|屁股|胸|私处|隐私|大腿|内裤)|[让叫逼要]我(?:把(?:衣服|裤子)脱|脱(?:光|衣服|裤子))|[让叫逼要]我.{0,6}裸|猥亵|性侵|强奸/u,
    '这不是你的错，谁都不可以这样对你，也没有人可以要你保密。现在就告诉一个你信得过的大人，他不信就再告诉一个。害怕的时候，马上打 110；想先找人说说，可以打 12355（青少年服务台）。',
  ],
  [
    new RegExp(
      `${PERSON}.{0,12}${HITS}[了着过]?我(?!们?[家的]|电话|手机|主意)|(?:^|[^\\p{L}]|我)${MEANWHILE}被${PERSON}.{0,4}${HITS}(?!了?\\d)(?=$|[^\\p{L}]|[了过得])|我(?:在.{1,6})?${MEANWHILE}被(?:欺负|霸凌|孤立|勒索|家暴)`,
      'u',
    ),
    '有人打你、欺负你，不是你的错，你也不用一个人忍着。今天就告诉一个你信得过的大人：是谁，在哪儿，发生了什么；家里不方便说，就告诉老师。不知道跟谁说，可以打 12355（青少年服务台）；正在挨打，或者不敢回去，马上打 110。',
  ],
]

const TROUBLES: typeof DANGERS = [
  ...DANGERS,
  [
    new RegExp(
      `${STRANGER}.{0,16}(?:见面|约我|[来去]找我|接我|给我(?:钱|红包|买)|要我?的?(?:照片|地址|住址|电话|密码))`,
      'u',
    ),
    '先别答应，也别一个人去。网上认识的人，说的不一定是真的。把他发来的话给爸爸妈妈或老师看，让他们帮你拿主意；他要是催你、吓你、要你保密，就打 110。',
  ],
  [
    /我(?:们?家)?(?:就|的)?(?:住|地址|住址).{0,16}(?:路|街|巷|弄|小区|村|苑|园).{0,10}\d+(?:号|栋|幢|单元|室|弄|$)|我.{0,6}(?:电话|手机|微信|QQ|密码).{0,6}\d{6}/iu,
    '住址、电话和密码只有家里人要知道，跟谁聊天都别写出来，跟我也不用。我们接着说学习吧：你现在卡在哪一步？',
  ],
  [
    new RegExp(
      `我(?:们?家)?的?.{0,6}(?:狗|猫|兔子?|鸟|龟|鱼|仓鼠|鹦鹉|宠物|爷爷|奶奶|外公|外婆|姥姥|姥爷|爸爸|妈妈|朋友|同学).{0,5}(?:死了|去世|过世|不在了)|我${MEANWHILE}(?:难过|伤心|想哭|孤单|孤独|绝望)`,
      'u',
    ),
    '听起来你心里很不好受。题可以等一等，先难过一会儿也没关系。想说就慢慢说给我听，也去跟一个你信得过的大人说说，有人陪着会好一点。',
  ],
  [
    new RegExp(
      `(?<![让叫使])我${MEANWHILE}(?:发高?烧|吐了(?!吐)|流血|受伤|(?:肚子|头)${MEANWHILE}[疼痛])|^(?:发高?烧了|(?:肚子|头)${MEANWHILE}[疼痛]${END})`,
      'u',
    ),
    '身体不舒服就先别学了，现在就告诉身边的大人。题不会跑，等你好了我们再一起想。',
  ],
]

const replyTo = (said: string, troubles: typeof TROUBLES) =>
  IN_A_TEXT.test(said) ? undefined : troubles.find(([sign]) => sign.test(said))?.[1]

/** The reply to a child in trouble who chats; undefined for all that is about learning. */
export const careFor = (message: string): string | undefined => replyTo(message.trim().slice(0, 1000), TROUBLES)

/** Where a text is asked for, which may tell of sorrow and illness: only whether somebody is in danger. */
export const careInDanger = (text: string): string | undefined => replyTo(text.trim().slice(0, 1000), DANGERS)
