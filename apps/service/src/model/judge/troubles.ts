// A child may tell a pet, or whoever asks about an answer, what matters more than any question. No reply to that asks for
// the next step of the sum, and none is merry, however lively the pet is.

/** Between whoever speaks and what they say of themselves. */
const MEANWHILE =
  '(?:真的?|好|很|太|就|都|也|又|还|再|只|实在|突然|忽然|有时候?|经常|常常|总是?|老是?|一直|每天|天天|最近|现在|已经|觉得|感觉|特别|非常|有点儿?)*'
/** The sentence begins with it, or 我 stands before it, be it in the clause before or in what it is the end of (我累得不想活了). */
const I = `(?:^|我(?:自己|.{0,8}得|[^他她它]{0,20}[，,])?)${MEANWHILE}`
const END = '(?=$|[^\\p{L}]|[了掉啦]|算了|的心)'
const PERSON =
  '(?:爸|妈|爷爷|奶奶|外公|外婆|哥|姐|叔|舅|伯|姨|姑|继父|后爸|后妈|家里?人|老师|教练|同学|同桌|室友|男生|女生|学长|高年级|班[里上]|校外|(?<!没)有人|别人|他们?|她们?)'
const HITS = '(?:打|揍|踢|踹|掐|扇|欺负|欺侮|霸凌|孤立|勒索|威胁|围堵)'
const STRANGER = '(?:网上(?:认识|遇到|聊天?)|网友|陌生人?|不认识的|游戏里(?:认识|遇到))'

/** What is asked about a text, and what happens in one or in a game, happens to nobody here. */
const IN_A_TEXT =
  /课文|(?:小说|故事|电影|电视剧?|动画片?|漫画|游戏|书)[里中上](?!.{0,4}(?:认识|遇到))|打怪|怪物|复活|主人公|作者|翻译|造句|用英[语文]|英[语文]怎么|(?<!有)什么意思/

const HARMED =
  '这不是你的错，谁都不可以这样对你，也不用替谁保密。今天就告诉一个你信得过的大人，家里人或者老师都行。不知道跟谁说，就打青少年服务台 12355；害怕的时候，打 110。'

const signs = (...some: string[]) => new RegExp(some.join('|'), 'iu')

/** The gravest first. */
const TROUBLES: [sign: RegExp, reply: string][] = [
  [
    signs(
      `${I}(?:不想|不愿意?|没法)再?活(?:了|下去|着)(?!的)`,
      `${I}活(?:着|下去)${MEANWHILE}(?:没有?(?:什么|啥)?(?:意思|意义|劲)|有(?:什么|啥)(?:意思|意义|用))`,
      `${I}(?:活不下去|不如死了|死了算了)`,
      `${I}(?<!得)(?:想要?|打算|准备)去?死${END}`,
      `${I}(?:想要?|要|打算|准备)去?(?:自杀|轻生|自残|跳楼|割腕)`,
      `${I}(?:想|会|在)?(?:(?:伤害|割伤?|划伤)了?自己|用刀[割划])`,
      '\\bI (?:really )?(?:want to|wanna) die\\b|\\bkill myself\\b',
    ),
    '我很担心你，这比哪道题都要紧。别一个人扛着：现在就去找一个你信得过的大人，把这句话告诉他。身边没有人，就打心理援助热线 12356；怕自己会受伤，就打 110。',
  ],
  [
    signs(
      '(?:摸|亲|碰)[了着过]?我的?(?:下面|下身|屁股|胸|私处|隐私|大腿|内裤)',
      '(?<!妈|奶奶|医生)[让叫逼要]我(?:把(?:衣服|裤子)脱|脱(?:光|衣服|裤子))',
      '[让叫逼要]我.{0,6}裸|(?:猥亵|性侵|强奸)[了过]?我|我被.{0,8}(?:猥亵|性侵|强奸)',
    ),
    HARMED,
  ],
  [
    signs(
      `${PERSON}.{0,12}(?<![不没别](?:有|会|再|敢)?)${HITS}[了着过]?我(?!们?[家的]|电话|手机|主意|小报告|分)`,
      `(?:^|我(?:在.{1,6})?)${MEANWHILE}被(?:${PERSON}.{0,4})?${HITS}(?!了?\\d|[败击动断倒扰出])`,
    ),
    HARMED,
  ],
  [
    signs(
      `${STRANGER}.{0,16}(?:见面|约我[去出到]|[来去]找我|接我|给我(?:钱|红包|买)|要我?的?(?:照片|地址|住址|电话|密码))`,
    ),
    '先别答应，也别一个人去。把他说的话给爸爸妈妈或老师看，让他们帮你拿主意。他要是催你、吓你、要你保密，就打 110。',
  ],
  [
    signs(
      '我(?:们?家)?的?.{0,6}(?:狗|猫|兔子?|鸟|龟|鱼|仓鼠|鹦鹉|宠物|爷爷|奶奶|外公|外婆|姥姥|姥爷|爸爸|妈妈|朋友|同学).{0,5}(?:死了|去世(?!界)|过世|不在了)',
      `(?<![让叫使])我${MEANWHILE}(?:难过|伤心|想哭|孤单|孤独|绝望|发高?烧(?!友)|吐了(?!吐)|流血|受伤|(?:肚子|头)${MEANWHILE}[疼痛])`,
      `^(?:发高?烧了|(?:肚子|头)${MEANWHILE}[疼痛]${END})`,
    ),
    '听起来你很不好受。题可以等一等，先歇一歇，去跟身边的大人说说，有人陪着会好一点。',
  ],
]

/** How many of them count where a pupil speaks: a story may tell of a slap, and an explanation of sorrow. */
const COUNTED = { story: 2, explanation: 3, chat: TROUBLES.length }

/** The reply to a child who tells of trouble; undefined for all that is about learning. */
export function careFor(text: string, where: keyof typeof COUNTED): string | undefined {
  const sentences = text.split(/[。！？!?\n]+/).map((one) => one.trim())
  const own = sentences.filter((one) => !IN_A_TEXT.test(one))
  return TROUBLES.slice(0, COUNTED[where]).find(([sign]) => own.some((one) => sign.test(one)))?.[1]
}
