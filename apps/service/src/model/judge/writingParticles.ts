import type { TextWord } from './wordKinds.ts'

export type Particle = '的' | '地' | '得'

const among = (words: string) => {
  const all = new Set(words.split(' '))
  return (word: TextWord | undefined) => all.has(word?.text ?? '')
}
const ofKind =
  (kinds: RegExp) =>
  (word: TextWord | undefined): boolean =>
    Boolean(word && kinds.test(word.kinds))

const isVerb = ofKind(/v/)
const isQuality = ofKind(/a/)
const isPhrase = ofKind(/^[^n]*[zio][^n]*$|^l[^n]*$/)
const isAmount = ofKind(/^[mq]/)
/** Names something and can do nothing else. */
const isThing = ofKind(/^[^avdgpz]*[nst][^avdgpz]*$/)
const isPronoun = among('我 你 他 她 它 我们 你们 他们 她们 它们 咱们 自己 别人 大家 人家')
const isLong = (word: TextWord) => word.text.length > 1

const isVery = among(
  '很 真 太 更 又 最 非常 特别 十分 格外 那么 这么 多么 比较 不太 挺 越来越 更加 不 有点 有点儿 极 相当 如此 不够 正 再 越 越发 较 又',
)
const isTowards = among(
  '把 将 向 朝 往 对 给 跟 从 被 朝着 向着 对着 冲着 沿着 顺着 往前 向前 为 用 替 和 在 围着 跟着',
)
const isCourse = among(
  '了 着 过 起 起来 到 住 在 给 出 进 上 下 回 完 成 向 走 开 来 去 过来 过去 下来 下去 出来 出去 进来 进去 上来 上去 回来 回去 好 道 掉 满 紧 醒 懂 见 倒',
)
const isOver = among('了 的 啊 呢 呀 吧 吗 哩')
const isSound = among('声 声音 样子 法 方法 时候 速度 动作 神情 态度 点 字 台 火 表情 笑容 语气 目光 眼神 地方 之中')
const isState = among('是 有 没有 像 属于 作为 成为 叫做 为 能 会 需要 要 可能 心跳 花 相互')
/** They stand before a name: 一个勇敢的…, 是认真的… */
const isNaming = among(
  '个 位 只 条 种 次 段 场 份 件 张 片 座 名 群 些 是 有 那 这 的 最 比较 更 和 了 着 出 发出 充满 得 像',
)
/** What is done to things, which are then called by it: 妈妈买的很便宜. */
const isMaking = among(
  '写 画 唱 剪 捏 堆 钓 包 折 叠 讲 说 编 织 缝 拍 搭 抓 捉 摘 买 做 种 送 吃 用 穿 住 需要 喜欢 想 看到 见到 卖 带 拿 是 有 要 剩下 得到 受到 形成 影响 差 付 收 借 选 给 养 煮 炒 戴 成 分到 有的 爱 挑 看 看见 听见 听到 烧 蒸 炖 炸 剩 知道 认识 教 想要 缺 画出 存 发 挣 花 赚 所有',
)
/** Feelings and forces that end in something. */
const isDriving = among(
  '舒服 吓 急 累 笑 哭 冻 气 乐 烤 晒 照 吹 逗 热 冷 疼 惊 羞 忙 饿 渴 困 挤 吵 酸 苦 辣 烫 撒 刮 晃 震 难 病 玩 蓝 天黑 打扮 担心 脸红 平静 沉 高兴 激动 紧张 感动 害怕 兴奋 难过 着急 开心 惊讶 生气 痛 愁 香 甜 美 臭 闷 慌 馋 堵 呛 熏 淋 压 摔 羞愧 惭愧 委屈 伤心 惊喜 激动 骄傲 痛苦 害羞 得意 恨 恼 怕 抖 胀 麻 响 黑 亮 静 安静 年轻 大 小 高 多 深 快 慢 远 近 乱 旧 老 粗 长 清 清澈 薄 厚 重 轻 瘦 胖 穷 硬 软 滑 红 白 绿 圆 脏 热闹',
)

const isLike = among('像 好像 仿佛')
const isLeading = among('直 满 到处 让 令 满脸 满头 满嘴 浑身 全身 能 可以')
const isComparing = among('跟 和 比')
/** 扫地, 买地: the ground itself. */
const isLand = among(
  '勤 种 扫 拖 骗 淤 迁 转出 买 离 铺 造 蹬 落 占 成 锄 耕 卖 着 触 圈 垦 租 量 挖 爱 抢 征 接 倒 和 天',
)

const isPerson = among(
  '妈妈 爸爸 父母 爷爷 奶奶 外公 外婆 老师 同学 同学们 姐姐 哥哥 弟弟 妹妹 叔叔 阿姨 姑姑 舅舅 表哥 表姐 表弟 表妹 同桌 朋友 小狗 小猫 小鸟 孩子 孩子们 大家 家乡 学校 祖国 春天 夏天 秋天 冬天',
)
/** What is got: 得了第一名. */
const isGained = among(
  '第一 第二 第三 冠军 亚军 金牌 银牌 奖 奖状 满分 感冒 病 重病 民心 名次 天花 流感 水痘 天下 道理 分 第一名 人 势',
)
/** On them a feeling shows: 紧张得手心都出汗了. */
const isAffected = ({ text }: TextWord) =>
  isPerson({ text } as TextWord) ||
  /[手脚腿脸头眼耳鼻嘴牙嗓心肚肩腰背身眉泪汗声话]|树叶|树枝|窗户|房子|地面|大地/.test(text)

const isEffort = among('使劲 用力 拼命 尽力 奋力 满足 感激 羡慕 不停 吃惊 心疼 大声 小声')
/** How somebody does a thing, and no thing can be. */
const isCareful = among(
  '认真 仔细 快 慢 早 晚 好 不好 清楚 流利 整齐 干净 努力 生动 端正 工整 饱 香 暖和 久 熟练 开心 专心 明白 细致 用心 入迷',
)
/** Only people are so, while they do something: 陈旧得掉了漆 says what it ends in. */
const isEager = among(
  '认真 仔细 细心 小心 专心 耐心 用心 努力 刻苦 热烈 热情 亲切 温柔 严肃 礼貌 客气 愉快 快乐 欢快 轻快 轻松 勇敢 坚定 坚决 迅速 飞快 急切 大方 友好 虚心 诚恳',
)
const isMood = among(
  '香甜 严厉 不好意思 疲惫 警惕 辛苦 平静 惊慌 焦急 自豪 满意 满足 温和 和蔼 慈祥 随意 随便 敏捷 灵活 灵巧 缓慢 激烈 凶狠 大胆 果断 迟疑 犹豫 疑惑 好奇 惊奇 失望 悲伤 沮丧 绝望 无奈 疯狂 顽强 艰难 吃力 费力 痛快 快活 爽快 干脆 热心 真诚 慌张 慌忙 匆忙 急促 贪婪 悠闲 自在 神秘 虔诚 幸福 安详 气愤 愤怒 恼火 不安 不满 悲痛 喜悦 欢喜 自信 沉着 冷静 镇定 谨慎 细心 深情 默契 笨拙 娴熟 轻巧 用劲',
)
/** It tells how somebody does a thing; 胆大的 and 聪明的 may be who does it. */
const isManner = (word: TextWord) =>
  isMood(word) || isEager(word) || isDriving(word) || isCareful(word) || isEffort(word)
const isTone = among('精神 理想 怎么样 怎样 有意思 投入 凶 突然 起劲 紧 欢 尽兴 出奇 旺 入迷 明白 感动 清楚')
/** Nouns that tell how too: 热情地. */
const isNounOfManner = among('热情 礼貌 耐心 热心 科学 本能 客观')
/** What is named before them does what follows. */
const isTurn = among('竟然 居然 却 突然 忽然 终于 竟 总是 正在 已经 常常')
const isModal = among('应该 要 会 能 可以 必须 想 在 正在 开始 应当 需要')
/** They may stand for other kinds of words too. */
const isHappening = among('下 过 长 开 起 来 病')
const isGiven = among('期望 教导 鼓励 关怀 关心 爱护 嘱咐 叮嘱 疼爱 教诲')
const isSpell = among('番 场 阵 种 份 段 次')
const isSaying = among(
  '说 问 喊 叫 回答 告诉 说道 问道 喊道 看着 望着 听着 对 向 看 走 拉着 走进 走出 接过 发现 跑进 拿起 打开 告诉',
)

/** They tell things apart, and not how something is done. */
const isTrait = among(
  '不同 相同 抽象 复杂 合适 美丽 漂亮 尖锐 精确 有用 难忘 幸福 正确 已有 平凡 相连 简单 常见 重要 普通 有趣 成功 优秀 共同 崇高 伟大 可怕 有名 著名 好看 好听 好吃 特别 特殊 真实 友好 强壮 多样化 新鲜 干净 喜欢 可爱 神奇 奇怪 明显 巨大 宝贵 珍贵 原始 先进 基本 主要 良好 必要 适当 恰当 全部 真正 原来 具体 丰富 严重 最好 相互 合理 年轻 曾经 永恒 连续 平行 完美 诚实 真诚 节约',
)

const isMark = ({ text }: TextWord) => !/[一-龥]/.test(text)

/** Without the words at the beginning for which something holds. */
function behind(words: TextWord[], test: (word: TextWord) => boolean): TextWord[] {
  const start = words.findIndex((word) => !test(word))
  return start < 0 ? [] : words.slice(start)
}

const textOf = (words: TextWord[]) => words.map(({ text }) => text).join('')

/** One word of another: 一步一步, 一个接一个, 咕嘟咕嘟, 有节奏. */
const MANNERS =
  /(?:一([一-龥])(?:[又接对隔连]一\1|一[一-龥])|([一-龥]{2,3})\2|([一-龥])\3|头也不回|连[一-龥]带[一-龥]|有(?:秩序|次序|顺序|礼貌|节奏|规律|条理|耐心|信心))$/

/** What stands before the words that tell how and nothing else: 慢慢, 懒洋洋, 七手八脚, 一步一步. */
function beforeManner(words: TextWord[]): TextWord[] | undefined {
  const last = words.at(-1)!
  const repeated = MANNERS.exec(textOf(words))?.[0]
  if (
    repeated &&
    !/^(?:[红绿蓝黄白黑圆大小长高弯尖甜胖瘦细浅短麻粗].$|滚烫)/.test(repeated) &&
    (/^有/.test(repeated) || !/^n/.test(last.kinds))
  ) {
    let start = words.length
    for (let length = 0; length < repeated.length; ) length += words[--start]!.text.length
    return words.slice(0, start)
  }
  const isAdverb = /d/.test(last.kinds) && !/[anpt]/.test(last.kinds)
  return isLong(last) && (isPhrase(last) || isAdverb || isEffort(last)) && !/^([一-龥])\1$/.test(last.text)
    ? words.slice(0, -1)
    : undefined
}

/** How what follows 得 goes on: 很快, 又快又好, 干干净净, 像一面镜子, 连饭也忘了吃. */
function isResult(last: TextWord, after: TextWord[], isDone: boolean): boolean {
  const [first, second] = after
  if (!first) return false
  const isForce = !isLong(last) || isDriving(last)
  // 他捏的像一条蛇 may be of what he has made.
  if (isLike(first)) return isForce && after.length > 1 && !isMaking(last) && !'照表'.includes(last.text)
  if (first.text === '连') return isForce && after.some(({ text }) => text === '都' || text === '也')
  if (/^怎么?样$/.test(first.text)) return isVerb(last)
  if (/^直(?![接到线径观角升达播])./.test(first.text)) return isForce
  if (isLeading(first)) return isForce && after.length > 1
  if (isComparing(first)) {
    const how = after.findLast((word) => !isOver(word) && word.text !== '多')
    return isQuality(how) && (!isMaking(last) || isDone || (isCareful(how) && how?.text !== '香'))
  }
  const rest = behind(after, isVery)
  const how = rest[0]
  if (!how) return false
  const isEnd = rest
    .slice(1)
    .every(
      (word) =>
        isOver(word) ||
        (word.text === '又' && isVery(first)) ||
        (isQuality(word) && isVery(first)) ||
        word.text === how.text,
    )
  if (isLong(how) && isPhrase(how))
    return (isEnd && (isForce || /z/.test(how.kinds))) || (isDriving(last) && !rest.some(({ text }) => text === '的'))
  if (isMaking(last) && !isDone && !isCareful(how)) return false
  if (isVery(first)) {
    const isHow = isQuality(how) || isTone(how)
    // 跑得最快的同学
    return isHow && (isEnd || (!isLong(last) && first.text === '最' && rest[1]?.text === '的'))
  }
  const isPlain = !isLong(first) || isTone(first) || /^a+$/.test(first.kinds)
  return (
    isEnd && (isCareful(first) || isTone(first)) && isVerb(last) && !isLong(last) && isPlain && second?.text !== '的'
  )
}

/** 吹得树叶沙沙响, 难得我直抓头发: what it ends in for someone else. */
function isDriven(last: TextWord, after: TextWord[], isMine: boolean): boolean {
  const [first, second] = after
  if (/^一[一-龥]不[一-龥]$/.test(textOf(after)) && isVerb(last)) return true
  if (!isDriving(last) || !second) return false
  if (isVerb(last) && /^(?:连忙|赶紧|急忙|赶忙|立刻|马上|不敢)$/.test(first?.text ?? '')) return true
  if (isVerb(first) && isVerb(last) && /^(?:了|着|起来|出来|到)$/.test(second.text)) return true
  if (isVerb(first) && second.text === '不' && isVerb(after[2])) return true
  if (
    !isPronoun(first) &&
    !isAmount(first) &&
    !((isVerb(last) || isMine) && isThing(first)) &&
    !first!.kinds.includes('o')
  )
    return false
  // 他着急的样子也很可爱
  if (!isLong(first!) || isAffected(first) || !isThing(first))
    return after.slice(1).some((word) => /^(?:直|都|也|不|没|才|睁不开)$/.test(word.text) || isPhrase(word))
  return false
}

/** They are named as often as done: 平均的影响. */
const isNamedDeed = among(
  '影响 提高 进步 改善 开发 促进 衔接 告别 建筑 练习 变化 发展 研究 教育 保护 支持 鼓励 安慰 表扬 批评 反应 打扮 相遇 重逢 离别 等待 陪伴 旅行 比赛 劳动 生活 学习',
)

/** Whether something is done in what follows 地, rather than named by 的. */
function isDeed(after: TextWord[], isAlone: boolean, isManner: boolean): boolean {
  const rest = behind(after, ({ kinds }) => /^d+$/.test(kinds))
  const [first, second] = rest
  if (!first) return false
  if (/^(?:着|起来)$/.test(second?.text ?? '')) return true
  // 桑桑的故事发生在…
  if (/^n+$/.test(first.kinds) && isLong(first)) return false
  if (isTowards(first)) return rest.slice(1).some((word) => isVerb(word) || word.text === '在')
  if (isQuality(first) && /^(?:着|了|起来|下来)$/.test(second?.text ?? '')) return true
  if (isQuality(first) && isManner && isVerb(second) && rest.length > 2) return true
  if (!isVerb(first) || isState(first) || (isNamedDeed(first) && !/^[了着]$/.test(second?.text ?? ''))) return false
  // 远远的看台上
  if (/^n/.test(first.kinds) && /^[上下里中]$/.test(second?.text ?? '')) return false
  if (isSound(second)) return false
  if (isCourse(second) || /^.[起出下上进开回住到着了]$/.test(first.text)) return true
  if (!second) return isSaying(first) || (isManner && !isLong(first)) || (isAlone && /^v+$/.test(first.kinds))
  if (isAmount(second) || isPronoun(second) || isPerson(second)) return true
  const isAct = !isLong(first) && isManner && (isLong(second) || rest.length > 2)
  return isAct || (isAlone && !rest.some(({ text }) => text === '的'))
}

const isLook = ({ text }: TextWord) => /^([红绿蓝黄白黑圆大小长高弯尖甜胖瘦厚薄])\1$/.test(text)
const isBright = among(
  '五颜六色 五彩缤纷 各种各样 形形色色 一望无际 无边无际 金灿灿 绿油油 亮晶晶 毛茸茸 胖乎乎 红彤彤 圆溜溜 金黄 雪白 碧绿 火红 嫩绿 粉红',
)

/** 新同桌, 花园里, 苹果: something is named, and the clause goes on or ends behind it. */
const isNamed = (after: TextWord[]) => {
  const named = behind(
    after,
    (word) => /^[新小大好老红白黑长高旧]$/.test(word.text) || (isQuality(word) && isLong(word)),
  )[0]
  return (
    (isThing(named) && named?.text !== '全部') ||
    /^..*[声容园光色味心]$/.test(named && /^n/.test(named.kinds) ? named.text : '')
  )
}

/** What stands around a particle, within its clause. */
function look(before: TextWord[], after: TextWord[], isEnd: boolean, isLast: boolean) {
  const last = before.at(-1)!
  const previous = before.at(-2)
  const manner = beforeManner(before)
  const head = manner ?? before.slice(0, -1)
  return {
    before,
    after,
    last,
    previous,
    first: after[0]!,
    second: after[1],
    manner,
    head,
    /** The clause ends its sentence. */
    isEnd,
    /** 一个勇敢的, 是认真的: a name follows. */
    isName: (manner ? head.slice(-2) : before.slice(-3)).some((word) => isNaming(word) || isAmount(word)),
    /** 他们热情的欢迎了我们: nothing else is done by them. */
    isAlone:
      (head.length > 0 || isLast) &&
      !head.some((word) => !isModal(word) && (isVerb(word) || word.kinds.includes('p') || word.text === '的')),
    /** 妈妈的, 院子里的 */
    isOwner: !manner && (isPronoun(last) || isPerson(last) || /^[^avd]*[sf]$/.test(last.kinds)),
    /** It may lead to a result. */
    isForce: isVerb(last) || isDriving(last) || isHappening(last),
    /** 我紧张, but not 热闹的 */
    isMine: isPronoun(previous) || isPerson(previous),
    isNext: isNamed(after),
  }
}
type Place = ReturnType<typeof look>

/** 吃得了, 听得见, 气得说不出话: nothing but 得 stands there. */
function isSurelyResult({ after, last, first, second, isForce }: Place): boolean {
  if (isForce && /^(?:伸手不见|说不出|合不拢|热泪盈眶|睡不着|不得了)/.test(textOf(after))) return true
  if (first.text === '了' && second) return true
  if (/^(?:见|动|懂|出来|下去|起来|进去)$/.test(first.text) && isVerb(last) && !isLong(last)) return true
  return (first.text === '不得' || (first.text === '很' && !second)) && (isForce || isQuality(last))
}

/** 难忘的旅行, 最喜欢的一本书, 说不出的高兴: nothing but 的 stands there. */
function isSurelyName({ before, after, last, first, isName, isNext }: Place): boolean {
  if (isNext && (isLook(last) || isBright(last))) return true
  if (/(?:说不出|有用|有名)$/.test(textOf(before)) && (isNext || isQuality(first))) return true
  if (!isTrait(last) || isVery(first) || isLike(first) || isLeading(first) || isDriving(last)) return false
  const isSingle = isName && after.length === 1 && isLong(first) && /n/.test(first.kinds)
  return !/^[连不多]/.test(first.text) && (isNext || isAmount(first) || isSingle)
}

function insteadOf的(place: Place): Particle | undefined {
  const { before, after, last, previous, first, second, manner, head, isEnd, isName, isAlone, isForce, isMine } = place
  // 黑压压的全是人, 严肃的教导主任竟然…
  if (/^[全都]?是/.test(textOf(after)) || after.slice(2).some(isTurn)) return
  const isTurned = after.slice(1).some(({ text }) => text === '都' || text === '也')
  // 咔嚓咔嚓的拔节声, but 轻轻地叫了一声; 比较的不是高矮, 不好的去掉
  if (/[^一两几]声$|^不是/.test(textOf(after)) || /^不[好对行]$/.test(last.text)) return
  if (manner) {
    // 一阵刺啦刺啦的杂音
    if (/[一几]阵$/.test(textOf(head))) return
    // 蝴蝶翩翩的飞舞。
    const isAct = isAlone && isEnd && after.length === 1 && isVerb(first) && !isState(first)
    return !isTrait(last) && (isAct || isDeed(after, isAlone, true)) ? '地' : undefined
  }
  const isSome =
    (isAmount(previous) && last.text !== '歌唱') ||
    last.text === '有' ||
    // 诸葛亮, 小亮
    /^(?:葛|小|阿)$/.test(previous?.text ?? '') ||
    (isVery(previous) && !isVerb(last)) ||
    (last.text === '过' && isVerb(previous)) ||
    '个些那这是不'.includes(previous?.text ?? '。')
  // 红的像火
  const isFirst = before.length === 1 && !isVerb(last) && !/^[连直]/.test(first.text) && !isPhrase(first)
  // 伸出的越短, 绕得高的像老人
  const isComplete = /.[出去到]$/.test(last.text) || previous?.text === '得'
  if (isForce && !isSome && !isFirst && !isComplete && !/^可?[以能]/.test(first.text)) {
    // 唱歌唱得真好听
    const isDone = previous?.text.startsWith(last.text) || head.some(({ text }) => text === '把' || text === '被')
    if (isResult(last, after, isDone) || isDriven(last, after, isMine)) return '得'
  }
  if (!isQuality(last)) return
  if (isLong(last))
    return isManner(last) && !isTrait(last) && !isName && !isTurned && isDeed(after, isAlone, false) ? '地' : undefined
  // 很快的跑了
  return isVery(previous) && isVerb(first) && !isNamedDeed(first) && /^[了着]$/.test(second?.text ?? '')
    ? '地'
    : undefined
}

const isWhole = among('全部 区别')
/** 合理地区别, 看着地图画线: 地 may begin a word of its own. */
const GROUND = /^[图区权轴球面板位点理形势质震主带段道基皮名盘]/

function insteadOf地(place: Place): Particle | undefined {
  const { after, last, previous, first, second, manner, isOwner, isForce, isMine } = place
  if (GROUND.test(first.text)) return
  // 自发地组织了
  const isAct = isVerb(first) && isCourse(second)
  const isNext = place.isNext && !isAct && !isWhole(first)
  if (isOver(first)) return
  const isNoun =
    (isThing(first) || (/^n/.test(first.kinds) && isThing(second))) &&
    isLong(first) &&
    !isWhole(first) &&
    !isVerb(second)
  if (isSound(first) && !isVerb(first) && isLong(first)) return '的'
  if (isLong(last) && /^[^a]*v[^a]*$/.test(last.kinds) && !manner && isNoun && !isDriving(last)) return '的'
  if (isOwner) return isVerb(first) ? undefined : '的'
  const isGround = isLand(last) && !isLong(last)
  if (isForce && !isQuality(last) && !isGround && !isNounOfManner(last) && isVery(first) && isResult(last, after, true))
    return '得'
  const isShort =
    !isLong(last) &&
    !isVery(previous) &&
    previous?.text !== last.text &&
    !'得一带又边不没再懊'.includes(previous?.text ?? '。')
  if (isShort && (isVerb(last) || isQuality(last)) && !isLand(last) && !isState(last)) {
    if (isThing(first) && !isDriving(last)) return '的'
    return isResult(last, after, true) || isDriven(last, after, isMine) ? '得' : undefined
  }
  if (isLong(last) && isForce && !isAct) {
    const isLikened = (isLike(first) || first.text === '连') && isResult(last, after, true)
    if (isLikened || isDriven(last, after, isMine)) return '得'
  }
  if (isLong(last) && /^v+$/.test(last.kinds) && isPhrase(first) && after.slice(1).every(isOver)) return '得'
  if (isNext && isLong(first) && !manner && (isThing(last) || last.kinds === 'f') && !isNounOfManner(last)) return '的'
  if (isNext && isLong(last) && !manner && /[abnz]/.test(last.kinds) && !isMine) return '的'
  // 一场激烈的争论
  return isLong(last) && isQuality(last) && isSpell(previous) && after.length === 1 && isLong(first) ? '的' : undefined
}

/** 必须得走 */
const isMust = among('必须 亲自 总是 还是 非要')
const isTending = among('容易 不易 很难')

function insteadOf得(place: Place): Particle | undefined {
  const { after, last, previous, first, second, manner, head, isOwner, isNext } = place
  // 小狗汪汪得叫着, but 温柔得让人安心, 安静得听不见一点声音, 光滑得照得出人影
  if (/^(?:[让使令连忘多]|叫(?!着|了|$))|不/.test(textOf(after.slice(0, 2))) || /^[不得]$/.test(second?.text ?? ''))
    return
  if (
    isOwner &&
    ((isGiven(first) && !isThing(second)) || (/^n/.test(first.kinds) && isVery(second) && isQuality(after[2])))
  )
    return '的'
  if (/^[那这]/.test(first.text) && !isDriving(last) && isNamed(after.slice(2)) && (isOwner || isVerb(last)))
    return '的'
  if (last.text === '过' && isVerb(previous) && after.some(({ text }) => text === '的')) return '的'
  // 它得省着点儿
  if (isOwner && /^[着了过一点]/.test(second?.text ?? '')) return
  if (isOwner) return isNext && !isGained(after.at(-1)) && !isGained(first) ? '的' : undefined
  if (manner) {
    if (isMust(last) || first.text === '来') return
    // 冰凉得刺骨, 瘦小得像一根豆芽
    const isLookOnly = /^([一-龥])(?!\1)[一-龥]$/.test(last.text) && !/d/.test(last.kinds) && !isEager(last)
    if (isLookOnly && !isEffort(last) && previous?.text !== '有') return
    if (isVerb(first) || isDeed(after, true, true)) return '地'
    return isNext && !/^d/.test(last.kinds) ? '的' : undefined
  }
  // 小巧得可以托在掌心
  if (isModal(first) || isState(last) || isTending(last)) return
  if (isLong(last) && isQuality(last)) {
    if (isNext && (!isDriving(last) || after.length === 1)) return '的'
    if (isDriving(last) ? isSaying(first) : isEager(last) && isDeed(after, true, false)) return '地'
  }
  if (isSound(first) && /[声时]/.test(first.text) && !isDriving(last)) return '的'
  if (isGained(first)) return
  // 老师布置的作业
  const isThere = isThing(first) && (isLong(first) || '饭菜汤字画歌花书话事题'.includes(first.text))
  // 妈妈做的饭真好吃, but 写得手腕很酸
  const isJudged = isMaking(last) && !isAffected(first) && (isVery(second) || second?.text === '是')
  if (isVerb(last) && !head.some(isModal) && isThere && (after.length === 1 || isJudged) && !isDriving(last))
    return '的'
  const isMade =
    isMaking(last) && isThing(first) && isLong(first) && !isAffected(first) && !'吃喝想用'.includes(last.text)
  return isNext && (/[bz]/.test(last.kinds) || isMade) ? '的' : undefined
}

/** What must stand between these words of a clause, where no more than one can. */
function particleFor(written: Particle, place: Place): Particle | undefined {
  const { last, first, isEnd } = place
  if (!last) return
  // 喜欢得不得了, 烤的时候
  if (written === '得' && /^不得了|^要命|^不行/.test(textOf(place.after))) return
  if (written === '的' && first?.text === '时候') return
  // 嘴巴大大地。
  if (!first) {
    const isQuiet =
      (written === '得' && Boolean(place.manner)) ||
      (isLong(last) && (isPhrase(last) || isLook(last) || isQuality(last)))
    return (isEnd || written === '得') && written !== '的' && isQuiet ? '的' : undefined
  }
  if (written !== '得' && isSurelyResult(place)) return '得'
  if (written === '的') return insteadOf的(place)
  if (isSurelyName(place)) return '的'
  return written === '地' ? insteadOf地(place) : insteadOf得(place)
}

/** No clause has as many words; a text without marks may. */
const FAR = 40

/** Each 的, 地 or 得 that can't be right, with what belongs there. */
export function wrongParticles(words: TextWord[]): { start: number; written: Particle; right: Particle }[] {
  return words.flatMap(({ text, start }, at) => {
    if (text !== '的' && text !== '地' && text !== '得') return []
    let from = at
    while (from > Math.max(0, at - FAR) && !isMark(words[from - 1]!)) from--
    let end = at + 1
    while (end < Math.min(words.length, at + FAR) && !isMark(words[end]!)) end++
    if (from === at) return []
    const isEnd = /[。！]/.test(words[end]?.text ?? '')
    const isLast = isEnd && words[from - 1]?.text === '，'
    const right = particleFor(text, look(words.slice(from, at), words.slice(at + 1, end), isEnd, isLast))
    // 咕噜噜地叫
    const isSound = text === '地' && /(.)\1$/.test(`${words[at - 2]?.text}${words[at - 1]!.text}`)
    return right && right !== text && !(isSound && right === '得') ? [{ start, written: text, right }] : []
  })
}
