/**
 * Measures text and looks for telltale words in it, without keeping state. The two counters
 * differ: this one takes Hanzi alone, while `visibleLength` takes everything but whitespace, so
 * `“走！”` is 1 here and 4 there. The checks match plain substrings or patterns, and a value that
 * isn't a string yields 0 or false.
 */
export const countHanzi = (text: unknown): number =>
  typeof text === 'string' ? (text.match(/[\u4e00-\u9fa5]/g)?.length ?? 0) : 0

export const visibleLength = (text: unknown): number => (typeof text === 'string' ? text.replace(/\s/g, '').length : 0)

/**
 * The last pattern matches a text that is one character repeated six times or more.
 */
export const CLICHE_PATTERNS = [
  /努力学习|好好学习|天天向上|发奋图强|拼搏进取/,
  /报答(父母|老师)|感恩(父母|老师|社会)/,
  /珍惜时间|光阴似箭|日月如梭|时光飞逝/,
  /热爱生活|生活真美好|世界真美好|人间值得/,
  /受益匪浅|难以忘怀|刻骨铭心|铭记在心/,
  /^(.)\1{5,}$/u,
]

const words = (list: string) => list.split(' ')

/** They mark a change of view. */
export const REALISATION_WORDS = words(
  '才明白 才知道 才懂 才发觉 才发现 原来 不再 改变 学会 第一次 后来 从此 终于 意识到 懂得 懂了 明白 知道 发现 看清 想通',
)

export const CONCRETE_NOUNS = words(
  '我 他 她 妈 爸 爷 奶 姥 老师 同学 朋友 哥 姐 弟 妹 手 眼 肩 伞 碗 饭 肉 卷子 书 笔 鞋 衣 门 窗 桌 灯 车 路 校 教室 厨房 医 站 楼 黑板 电话 消息 照片 钱 包 钥匙',
)

export const ACTION_VERBS = words(
  '走 跑 站 坐 蹲 停 推 拉 攥 捏 握 递 接 放 拿 抬 低 回 转 看 听 喊 说 笑 哭 擦 收 打开 关 躲 等',
)

/**
 * A listed word also counts inside a longer one: `手` is found in `手机`.
 */
const holdsAny = (text: unknown, list: string[]) => typeof text === 'string' && list.some((word) => text.includes(word))

export const isCliche = (text: unknown): boolean =>
  typeof text === 'string' && CLICHE_PATTERNS.some((pattern) => pattern.test(text))

export const hasRealisation = (text: unknown): boolean => holdsAny(text, REALISATION_WORDS)

export const hasConcreteThing = (text: unknown): boolean =>
  holdsAny(text, CONCRETE_NOUNS) || holdsAny(text, ACTION_VERBS)
