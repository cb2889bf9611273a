import type { ConceptionContent, DetailItem, MaterialItem, NarrativeNode, StepSuggestOption } from '#api/writingApi.ts'
import { wordsIn } from '#model/judge/wordKinds.ts'
import { mainNodes } from '#page/writing/chain.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi, hasRealisation, isCliche } from '#page/writing/measures.ts'
import { runStepValidators } from '#page/writing/rules/validators.ts'
import { TITLE_TOPICS, TOPIC_THINGS } from '#seed/topicThings.ts'
import { badRequest } from '#server/errors.ts'
import { genreOf, titleOf, type WritingCard } from './writing.ts'
import { isQuestion } from './writingAdvice.ts'
import { conceptionText, worryOver } from './writingChecks.ts'

type Option = StepSuggestOption & { payload: object }
type Sight = { kind: DetailItem['kind']; text: string }

/** Far more than a conception holds; whoever pastes whole essays into it keeps nobody else waiting. */
const MOST_READ = 5000

/** A sentence that goes on in another one. */
const open = (text = '') => text.trim().replace(/[。！？，；、…]+$/, '')
/** What is said or written stands in marks: 她写：我记得｜她写：“我记得”. */
const SPOKEN = /^([^：“]{1,20})：[“「"]?([^”」"]+?)。?[”」"]?$/
const quoted = (event: string) => event.replace(SPOKEN, '$1：“$2”')
const closed = (sentence: string) =>
  /[。！？…][”」]?$/.test(sentence) ? sentence : `${sentence}。`.replace(/([”」])。$/, '。$1')
/** 放假前最后一天，… tells when, not what. */
const ONLY_TIME =
  /^.{0,8}(?:[天日年后前时饭]|起来|暑假|寒假|早上|晚上|时候|星期|测试|考试|后来|起初|那一刻|第一回|有一回|才(?:知道|明白|发现|懂得?))$/
/** What a story puts before an event. */
const FRAME = /^(?:我一直记得(?:那天)?|后来|最后(?!一))，?/
/** Enough of it to know it by. */
function named(text = '') {
  const clauses = open(text.replace(/[“”「」]/g, '').replace(FRAME, '')).split(/[，。]/)
  const clause = clauses.find((other) => !ONLY_TIME.test(other)) ?? clauses[0]!
  return `「${clause.length > 18 ? `${clause.slice(0, 16)}…` : clause}」`
}
const missing = (what: string) => badRequest(`${what}这次没有扣糖豆。`)

/** Not 我被妈妈发现了, 他不懂事 or 要学会原谅. */
const INSIGHT =
  /[，,]?(?:后来|过后)?(?:让|使|教|叫)?(?:我们?)?(?:却|也|还是)?(?:后来)?这?才?(?:真正|第一次|终于|慢慢|忽然)?(?<!被[^，]{0,8}|[要该能])(明白|知道|懂得?(?!事)|发现|发觉|学会|意识到|看清|想通|原来)(?!了?[。！]?$)了?[，,]?/g
/** What was thought before, or only when it was: nothing that happened. */
const NO_EVENT = /以为|并不|还没有(?:学会|$)|从前|以前|没有多想|^(?:从那以后|后来|现在|那一刻|那天|有一天|终于)$/

/**
 * What the pupil saw, and what it has taught: 看见妈妈湿透的肩膀，我才知道｜伞是斜的. `before` and `after` tell how it was
 * without and with that.
 */
function changeIn(sentence = '') {
  const [, seen, late, reason] =
    /^(?:(.+)，当时我还不|我从前没有真的)(明白.+?)，(?:后来才懂了|直到(.+))/.exec(sentence) ?? []
  if (late) return changeIn(`${open(seen ?? reason)}，后来我才${late}`)
  const found = [...sentence.matchAll(INSIGHT)].at(-1)
  const whole = open(sentence)
  if (!found) return { cause: '', insight: whole, before: '我还不是这样想的', after: whole }
  const learnt = open(sentence.slice(found.index + found[0].length))
  const verb = found[1] === '原来' ? '明白' : found[1]!
  // Nobody 不发现 anything.
  const unknown = /明白|懂/.test(verb) ? verb : '知道'
  const cause = open(sentence.slice(0, found.index)).replace(/^过后再想起|(?:以后|之后)$/g, '')
  return {
    cause: NO_EVENT.test(cause) || isThing(cause) ? '' : cause,
    insight: verb === '学会' ? `我学会了${learnt}` : learnt,
    before: verb === '学会' ? `我还没有学会${learnt}` : `我并不${unknown}${learnt}`,
    after: verb === '学会' ? `后来，我终于学会了${learnt}` : `后来，我才${verb}${learnt}`,
  }
}

/** 爷爷的旧自行车 and her 大方 can be named; 爷爷病了 and 她很大方 are told. */
function isThing(text: string): boolean {
  const words = wordsIn(text.replace(/《[^》]+》/g, '书'))
  return words.every(({ text: word, kinds }, at) => {
    const next = words[at + 1]
    if (word === '的' || next?.text === '的') return true
    if (/^[av]/.test(kinds) && !next) return words[at - 1]?.text === '的'
    if (/^a/.test(kinds)) return /^(?:n|$)/.test(next!.kinds)
    // 对我的爱, but not 我在学校.
    if (/^p/.test(kinds)) return words[at + 2]?.text === '的'
    // 去 is listed as a noun too.
    if (next && word.length === 1 && kinds.includes('v')) return false
    return /^(?:[nmqrtsfb]|$)/.test(kinds) && !/[，。：“]/.test(word)
  })
}

/** What goes on in a head: 要不要告诉老师呢. */
const INWARD = /(.)不\1|为什么|怎么办|[呢吗？?]$|心里|想/
/** What there was to see in an event, without what it has taught. */
const visibleIn = (event = '') =>
  event.search(INSIGHT) >= 0
    ? changeIn(event).cause
    : NO_EVENT.test(event) || INWARD.test(event.trim())
      ? ''
      : open(event).replace(FRAME, '')

/** 外婆的菜园 is about no 外婆, but 妈妈的爱 is about her. */
const OWNED =
  /^(?:家|[里上下中])*的(?!爱|手|背影|微笑|笑|眼睛|眼神|目光|白发|唠叨|叮嘱|话|心|故事|事|脚步|肩膀|一天|怀抱|一封信)/
/** 爷爷的二胡 isn't the one that I practise on, and 神奇的书包 is made up. */
const OWNER =
  /(?:爸爸|妈妈|爷爷|奶奶|外公|外婆|姥爷|姥姥|哥哥|姐姐|弟弟|妹妹|老师)家?的$|(?:神奇|奇妙|魔法|未来|梦想中|会飞|会说话|[年世]纪?后)的$/

/** What the words name, in their order, each by the pupil's own word for it: whole words, of which the longest counts. */
function namedIn<Thing extends { name: string; find: RegExp }>(words: string, things: Thing[]) {
  const parts = wordsIn(words)
  const seams = new Set([0, ...parts.map(({ start, text }) => start + text.length)])
  /** 雪糕 is no 雪, and 琴岛 no 琴. */
  const isInName = (at: number, end: number) =>
    end - at === 1 &&
    parts.some(
      ({ start, text, kinds }) =>
        text.length === 1 && /^(?:n|$)/.test(kinds) && /[一-龥]/.test(text) && (start === end || start + 1 === at),
    )
  const found = things
    .flatMap((thing) =>
      [...words.matchAll(new RegExp(thing.find, 'g'))].map(({ 0: word, index }) => ({
        ...thing,
        word,
        at: index,
        end: index + word.length,
      })),
    )
    .filter(({ at, end }) => seams.has(at) && seams.has(end) && !isInName(at, end))
    .filter(({ at, end }) => !OWNED.test(words.slice(end)) && !OWNER.test(words.slice(0, at)))
  const isPart = (one: (typeof found)[number]) =>
    found.some(({ word, at, end }) => word.length > one.word.length && at < one.end && one.at < end)
  return found
    .filter((one) => !isPart(one))
    .sort((a, b) => a.at - b.at)
    .filter(({ name }, place, all) => all.findIndex((other) => other.name === name) === place)
}
const thingsIn = (words: string) => namedIn(words, TOPIC_THINGS)
const TOPICS = [...TOPIC_THINGS, ...TITLE_TOPICS]
/** What can be seen says more than what the title is about otherwise. */
function topicsIn(words: string) {
  const found = namedIn(words, TOPICS)
  const things = found.filter((topic) => 'sights' in topic)
  return things.length > 0 ? things : found
}

/** What people do in one story they don't do in another. */
const PEOPLE = /老师|同桌|弟弟|外婆|爷爷|爸爸|妈妈|陌生人/
const objectsIn = (words: string) => thingsIn(words).filter(({ name }) => !PEOPLE.test(name))

/** What to look for in a moment, by what happens there. */
const LOOKS: [find: RegExp, looks: [Sight, Sight, Sight]][] = [
  [
    /吵|骂|责怪|发火|脾气|批评|埋怨|误会|顶嘴/,
    [
      { kind: 'speech', text: '最重的那句话是哪几个字' },
      { kind: 'action', text: '话出口以后，对方的手停在了哪里' },
      { kind: 'environment', text: '谁都不说话了，只剩下什么声音' },
    ],
  ],
  [
    /吃|尝/,
    [
      { kind: 'sense', text: '第一口是什么味道，脸上有什么反应' },
      { kind: 'action', text: '开吃以前，谁先动了手' },
      { kind: 'speech', text: '吃完以后，说的头一句话是什么' },
    ],
  ],
  [
    /翻出|找到了?$|捡到(?!.*[猫狗鸟])|打开[信盒包箱柜抽]/,
    [
      { kind: 'action', text: '手碰到它以前，正在做什么' },
      { kind: 'object', text: '它哪一处旧了、破了，或者是新添上去的' },
      { kind: 'sense', text: '看清楚的那一下，身上哪里先有了感觉' },
    ],
  ],
  [
    /跑[了步完到圈第]|[百千]米|赛跑|游泳|踢[球足]|爬[山上到]|跳[绳远高]/,
    [
      { kind: 'sense', text: '呼吸和两条腿是什么感觉' },
      { kind: 'action', text: '脚下乱在哪一步，又是怎么稳住的' },
      { kind: 'speech', text: '旁边有人喊了什么，听清了几个字' },
    ],
  ],
  [
    /种[下花菜树]|浇|芽|开花|花[盆苗瓣]|冒出/,
    [
      { kind: 'object', text: '它有多高，是什么颜色，像什么' },
      { kind: 'action', text: '蹲下去以后，手伸到哪里又缩了回来' },
      { kind: 'environment', text: '光从哪边照在它身上' },
    ],
  ],
  [
    /哭|泪|疼(?![我爱])|伤|病|摔/,
    [
      { kind: 'sense', text: '你身上哪里先有了感觉' },
      { kind: 'action', text: '谁先伸出了手，碰到了哪里' },
      { kind: 'speech', text: '忍着没有说出口的那句话是什么' },
    ],
  ],
  [
    /离开|告别|转学|搬走|要走了|走了$/,
    [
      { kind: 'action', text: '转身以前，多做了哪一个小动作' },
      { kind: 'environment', text: '脚步声是怎么变远或者变近的' },
      { kind: 'speech', text: '最后留下的那句话是什么' },
    ],
  ],
  [
    /修|接好|(?<![门裂])缝|补[好上]|做[了好出成]|画[了好出]|包饺子/,
    [
      { kind: 'action', text: '手指先做什么、后做什么，哪一下最难' },
      { kind: 'object', text: '做好以后，哪一处还留着痕迹' },
      { kind: 'environment', text: '四周有多静，还听得见什么' },
    ],
  ],
]

/** Three things to look at: in that moment, or of what the words name. Only questions: the pupil alone knows what there was. */
function sightsFor(words: string, moment: string): [Sight, Sight, Sight] {
  // 它不吃东西 has no first bite.
  const looks = LOOKS.find(([find]) => find.test(moment.replace(/[没不别][^，]*/g, '')))?.[1]
  const then = moment && !isQuestion(moment) ? `${named(moment)}的时候` : '最难忘的那一刻'
  if (looks) return looks.map(({ kind, text }) => ({ kind, text: `${then}，${text}？` })) as typeof looks
  const things = objectsIn(words)
  const of = (at: 0 | 1 | 2, kind: Sight['kind'], question: string): Sight => {
    const sight = things[at % things.length]?.sights[at]
    return sight
      ? { kind: sight.kind, text: `你那时候有没有类似的一幕：${open(sight.text)}？` }
      : { kind, text: `${then}，${question}？` }
  }
  return [
    of(0, 'action', '你正在做什么，手里有什么'),
    of(1, 'environment', '四周有什么声音，光从哪里照过来'),
    of(2, 'speech', '谁说了话，原话是哪几个字'),
  ]
}

const SIGHT_NAMES: Record<string, string> = {
  action: '写手上的动作',
  speech: '写一句原话',
  environment: '写四周的声音和光',
  object: '写一样东西的样子',
  sense: '写身体的感觉',
}
const MATERIAL_KINDS: Partial<Record<string, MaterialItem['kind']>> = { environment: 'scene', sense: 'feeling' }

/** What serves the text itself tells nothing about people: 让文章更生动. */
const FOR_THE_TEXT =
  /文章|读者|开头|结尾|下文|情节|主题|中心|题目|铺垫|过渡|生动|具体|看法|写出|后面|前面|起点|伏笔|悬念|呼应|对比|转折|高潮|气氛|渲染|烘托|衬托|交代|描写/
const SHOWS =
  /^(?:我想|这件事|它|这)?(?:主要|可以|能|是为了|为了|用来)?(?:说明|表现|表达|体现|反映|写|突出|证明|看|让人看|让人|让我们?|让大家)(?:得?出来?|明白|知道|懂得)?了?/
/** How it felt is nothing that was understood: 我们很开心｜很感动. */
const FEELING = '(?:开心|高兴|快乐|好玩|有趣|兴奋|激动|感动|紧张|害怕|难过|伤心|生气|后悔|惭愧|委屈|温暖|幸福)'
const ONLY_FELT = new RegExp(
  `^(?:我们?|大家|那[天次时]|当时|心里)+(?:都|特别|非常|十分|真|很|好|太|又|更|有点)*${FEELING}|^[特别非常十分真很好太]*${FEELING}了?$|[很真好](?:后悔|惭愧|难过|伤心|感动|紧张)$`,
)

/** Of whom it is said, is missing: 对我很好｜非常热心. */
const WITHOUT_WHOM =
  /^(?:很|非常|特别|十分|真(?!正)|太|更|最|都|也|还|对|给|为|把|被|让|使|跟|和|向|在|会|想|希望|因为|有(?![人的些]))/

/** Neither 她的大方 nor 保护环境 is understood, but 她有多大方 and 什么叫保护环境. */
function understood(insight: string): string {
  const kinds = wordsIn(insight).map((word) => word.kinds)
  if (/^(?:n|\S*[il]\S*|\S*v [nr]|a \S*[av])$/.test(kinds.join(' '))) return `什么叫${insight}`
  return /^a/.test(kinds.at(-1) ?? '') ? insight.replace(/^([^，的]+)的([^的]{2,4})$/, '$1有多$2') : insight
}

/** What the pupil wants to show with a material: 说明她一路都让着我｜她一路都让着我. */
function purposeOf({ purpose }: MaterialItem) {
  const clauses = open(purpose).replace(SHOWS, '').split('，')
  const insight = clauses.filter((clause) => !isCliche(clause)).join('，')
  const isTooShort = countHanzi(insight) < (/^[要别不]/.test(insight) ? 3 : 4)
  return isTooShort || [FOR_THE_TEXT, ONLY_FELT, WITHOUT_WHOM].some((kind) => kind.test(insight))
    ? ''
    : understood(insight)
}

/**
 * Three ways from a moment of the pupil's to what it shows. None says that the one has led to the other at once: 同桌不借我橡皮
 * may be noted to show that he is kind.
 */
const REALISED: [label: string, say: (moment: string, insight: string) => string][] = [
  ['先写事情，再写懂了什么', (moment, insight) => `${moment}，后来我才明白${insight}`],
  ['先写当时还不懂', (moment, insight) => `${moment}，当时我还不明白${insight}，后来才懂了`],
  ['过后再想起来', (moment, insight) => `过后再想起${moment}，我才明白${insight}`],
]

function realised([moment, insight]: [string, string], way: number): Option {
  // 爷爷的旧自行车 and 爬黄山 are no sentences, but can be thought of.
  const words = wordsIn(moment)
  const isPhrase = isThing(moment) || (words.length < 4 && /v/.test(words[0]!.kinds) && !/[了着过得]/.test(moment))
  const [label, say] = REALISED[isPhrase ? 2 : way]!
  const whole = say(quoted(moment), insight)
  const isTooLong = countHanzi(whole) > WRITING_LIMITS.themeMaxChars
  const sentence = isTooLong ? say(quoted(moment), insight.split('，')[0]!) : whole
  return { label, note: `从${named(moment)}写起`, payload: { sentence } }
}

/** A direction asks what there was to see: as long as that stands there, it tells nothing. */
const answered = <Item extends { text?: string }>(items: Item[] = []): Item[] =>
  items.filter(({ text }) => text?.trim() && !isQuestion(text))

/** Each moment that the pupil has noted, with what it shows. */
function insightsOf({ theme, materials, narrative }: ConceptionContent): [moment: string, insight: string][] {
  const main = mainNodes(narrative?.nodes).filter(({ event }) => event?.trim())
  const { insight } = changeIn(theme?.sentence)
  const proofs = ['climax', 'turn'].flatMap((role): [string, string][] => {
    const event = visibleIn(main.find((node) => node.role === role)?.event)
    return event && insight && !insight.startsWith('我学会了') ? [[event, insight]] : []
  })
  const own = answered(materials?.items).flatMap((item): [string, string][] => {
    const shown = purposeOf(item)
    return shown ? [[open(item.text), shown]] : []
  })
  return [...proofs.slice(0, 1), ...own, ...proofs.slice(1)]
}

/** Where the pupil says what the title is to be about, its last word counts: 我想写外公家的鱼塘 isn't about 外公. */
const CHOSEN = /我?(?:想|要|准备|打算)写(?:的是)?([^，。]+)|我(?:写|填|选)(?:的是)?([^，。]+)/

/** What any title may say of its thing: 学骑自行车. Others tell what happened, and no example would fit: 输掉的比赛. */
const PLAIN_VERBS =
  /^(?:爱|喜欢|难忘|记|写|学|学会|骑|放|做|养|看|吃|玩|去|到|过|来|有|是|叫|让|想|要|说|介绍|回忆|为|以|感谢|谢谢|关于)$/
function tellsMore(title: string, named: string[]): boolean {
  const rest = named.reduce((left, word) => left.replace(word, '，'), title)
  // 病 is a noun to the dictionary, but 奶奶病了 isn't.
  const hasHappened = /[^，]了/.test(rest.replace('学会了', ''))
  return hasHappened || wordsIn(rest).some(({ text, kinds }) => /v/.test(kinds) && !PLAIN_VERBS.test(text))
}

function themes(card: WritingCard): Option[] {
  const title = titleOf(card)
  if (!title) throw missing('「审题」里还没有题目，先把题目写上。')
  const titled = /^《.+》$/.test(title) ? title : `「${title}」`
  const own = insightsOf(card.steps)
  if (own.length > 0) return REALISED.map((_, way) => realised(own[way % own.length]!, way))

  const noted = card.steps.materials?.items?.find(({ text }) => text?.trim())
  if (noted)
    throw missing(
      `「选材」里的${named(noted.text)}还没写清能说明什么：写成一句完整的话，比如「他其实很好」，方向才跟得上你的事。`,
    )
  const topic = card.steps.prompt?.promptText ?? ''
  const chosen = CHOSEN.exec(topic)
  const subject = chosen?.[1] ?? chosen?.[2]
  const things = [topicsIn(topic), thingsIn(card.steps.theme?.sentence ?? '')]
    .map((found) => found.filter(({ word }) => !subject || subject.endsWith(word)))
    .find(({ length }) => length > 0)
  // Of a thing without examples, or of what happened, only the pupil knows what there is to tell.
  const words = things?.map(({ word }) => word) ?? []
  if (!things || (!subject && tellsMore(title, words)))
    throw missing(`${subject ? `「${subject}」` : titled}，你想写哪一件事？先在「选材」里记下来，写上它能说明什么。`)
  // 妈妈生病了 is about that, and not about all that mothers do.
  const events = things.filter(({ name }) => !PEOPLE.test(name))
  const topics = events.length > 0 ? events : things
  return ['看懂了别人', '自己做法变了', '回头再看'].map((label, at) => {
    const thing = topics[at % topics.length]!
    const theme = thing.themes[at]!
    const sentence = PEOPLE.test(thing.name) ? theme.replaceAll(thing.name, thing.word) : theme
    return { label, note: `从「${thing.word}」写起`, payload: { sentence } }
  })
}

function materials({ steps }: WritingCard): Option[] {
  const { cause, insight } = changeIn(steps.theme?.sentence)
  if (!insight) throw missing('素材要跟着主题句走，先在「立意」里写好那一句。')
  const main = mainNodes(steps.narrative?.nodes)
  const climax = main.find(({ role }) => role === 'climax') ?? main.at(-1)
  const moment = cause || open(climax?.event)
  // Once the story stands, only the pupil knows what there was to see.
  const words = main.length > 0 ? '' : `${steps.theme?.sentence}。${steps.prompt?.promptText}`
  return sightsFor(words, moment).map(({ kind, text }) => {
    const items: MaterialItem[] = [
      {
        id: 'm1',
        kind: MATERIAL_KINDS[kind] ?? 'detail',
        text,
        purpose: `不用我说，读者自己也能看出「${insight}」`,
        nodeRef: main[1]?.id,
      },
      {
        id: 'm2',
        kind: 'event',
        text: moment || `哪一次最能让人看出「${insight}」？`,
        purpose: '写出这件事，读者才知道我在说什么',
        nodeRef: climax?.id,
      },
    ]
    return { label: SIGHT_NAMES[kind]!, note: `为了让人看出${named(insight)}`, payload: { items } }
  })
}

/** The same steps, with the weight on others than now. */
function weighted(nodes: NarrativeNode[], order: string | undefined): Option[] {
  const main = mainNodes(nodes)
  const pairs = main.flatMap((_, climax) => main.map((_, turn) => ({ turn, climax })))
  const isNew = ({ turn, climax }: (typeof pairs)[number]) =>
    climax > 0 && turn !== climax && !(main[turn]!.role === 'turn' && main[climax]!.role === 'climax')
  const isLate = ({ turn, climax }: (typeof pairs)[number]) => Number(turn > climax) * 10 + climax - turn
  return pairs
    .filter(isNew)
    .sort((a, b) => isLate(a) - isLate(b) || b.climax - a.climax)
    .map(({ turn, climax }) => ({
      label: `第 ${turn + 1} 步转折，第 ${climax + 1} 步高潮`,
      note: `从${named(main[turn]!.event)}开始转向，${named(main[climax]!.event)}写得最细`,
      payload: {
        order,
        nodes: nodes.map((node) => {
          const role = node === main[turn] ? 'turn' : node === main[climax] ? 'climax' : null
          const edgeKind = role === 'climax' ? 'causal' : node.edgeKind
          return { ...node, role, edgeKind, detail: role ? '详' : '略' }
        }),
      },
    }))
}

function narratives({ steps }: WritingCard): Option[] {
  const nodes = steps.narrative?.nodes ?? []
  if (mainNodes(nodes).length >= WRITING_LIMITS.mainChainMin) return weighted(nodes, steps.narrative?.order)
  const { sentence = '' } = steps.theme ?? {}
  const { cause, insight, before, after } = changeIn(sentence)
  if (!insight) throw missing('叙事线要通向主题句，先在「立意」里写好那一句。')
  if (!hasRealisation(sentence)) throw missing('「立意」那一句还没写出看法怎么变了，先照着「结构检查」改好、保存。')
  // The cause is told with what it taught.
  const [first, second] = answered(steps.materials?.items)
    .filter(({ kind }) => kind !== 'feeling')
    .map(({ text }) => open(text))
    .filter((event) => event !== cause && !isThing(event))
  const seen = first ?? cause
  if (!seen) {
    const thing = answered(steps.materials?.items)[0]
    throw missing(
      thing
        ? `「选材」里的${named(thing.text)}还没说发生了什么：写成一句话，谁做了什么，叙事线才理得出来。`
        : '「选材」里还没有写下发生过的事，先记下一件你真的经历过的。',
    )
  }
  const told = (event: string) =>
    countHanzi(event) < WRITING_LIMITS.nodeTextMinChars ? `我一直记得${quoted(event)}` : quoted(event)
  const moment = first && cause ? open(sentence) : after
  const chain = (order: string, ...events: string[]) => ({
    order,
    nodes: events.map(
      (event, at): NarrativeNode => ({
        id: `n${at + 1}`,
        event,
        cause: '',
        fromNodeId: at ? `n${at}` : null,
        edgeKind: at === 2 ? 'causal' : 'temporal',
        chainRole: 'main',
        detail: at === 1 || at === 2 ? '详' : '略',
        role: at === 1 ? 'turn' : at === 2 ? 'climax' : null,
      }),
    ),
  })
  const sinceThen = '再想起这件事，我的想法已经不一样了'
  return [
    {
      label: '从还不明白写起',
      note: '先让读者和你一样蒙在鼓里',
      payload: chain('chronological', `起初，${before}`, told(seen), moment, sinceThen),
    },
    {
      label: '从那一刻倒着写',
      note: `先亮出${named(seen)}，再回头讲`,
      payload: chain('flashback', told(seen), `那时候，${before}`, moment, '从那以后，我一直记着这件事'),
    },
    {
      label: '两件事放在一起写',
      note: `${named(seen)}和${named(second)}，一起通向主题句`,
      // With one thing noted this is no chain, and the check drops it.
      payload: chain('chronological', told(seen), second ? told(second) : '', moment, sinceThen),
    },
  ]
}

/** What an event does to whoever goes through it: held back, shown, and afterwards. */
const MOODS: [find: RegExp, moods: [string, string, string]][] = [
  [/我(?:又|也|就)?(?:骂|打了|推了|吼|冲.*(?:发火|发脾气))/, ['心里堵着气', '火一下子上来', '有点后悔']],
  [/撒谎|骗|藏在|没写作业/, ['心里发虚', '怕被发现', '后悔']],
  [/不让我|不借|不肯/, ['心里堵着气', '不服气', '有点后悔']],
  [/死了|不动了|去世|再也没有醒/, ['不敢相信', '又悔又痛', '空落落的']],
  [/埋怨|抱怨|嫌|责怪|吵架|顶嘴|赌气/, ['心里堵着气', '不耐烦', '有点后悔']],
  [/批评我|骂我|冤枉|误会|笑话我|嘲笑/, ['憋着委屈', '又羞又气', '想解释清楚']],
  [/丢了|弄丢|打碎|碎了|摔|掉了|掉地上|忘词|忘带|溢|糊了/, ['脑子一片空白', '慌了神', '怪自己']],
  [/(?<!我.*)(?:湿透|全湿|白发|瘦了|咳|生病|发烧|受伤|裂)/, ['鼻子发酸', '心疼', '过意不去']],
  [/五点就|一个人扛|满手|弯着腰/, ['鼻子发酸', '心疼', '过意不去']],
  [/我.*疼(?![我爱])|烫了|流.*血/, ['咬着牙', '疼得想哭', '松了一口气']],
  [/(?<!没)哭了|眼睛红红/, ['鼻子发酸', '难过', '心里轻了一点']],
  [/最后一名|只[有得].*[票分]|发下来|没选上|输了|化了|烂了/, ['不愿意相信', '失望', '慢慢想通']],
  [/不见了|找不到|迷路/, ['心里一紧', '害怕', '定了定神']],
  [/停电|打雷|很黑|黑漆漆|不敢|吓/, ['心里发毛', '害怕', '胆子大了一点']],
  [/(?:给|帮|陪|抱住?|扶着?|等)我(?!们|的)/, ['心里一热', '感动得说不出话', '踏实']],
  [/决赛|上台|轮到我|比赛开始/, ['紧张得手心出汗', '又怕又盼', '豁出去了']],
  [/(?:我们?|班)(?:终于)?(?:赢|成功|学会|会.+了$|跑完)|第一名/, ['长长松了一口气', '高兴得想喊', '心里有了底']],
  [/加油|鼓掌|对不起|说谢谢|表扬|夸我|长大了|发芽了|好吃/, ['不好意思', '心里一热', '心里甜甜的']],
  [/离开|告别|搬走|转学|毕业/, ['舍不得', '空落落的', '慢慢想通']],
  [/夸口|拍着胸脯|有什么难/, ['满不在乎', '得意', '有点心虚']],
  [/下.*雨|堵车|迟到|来不及/, ['着急', '烦躁', '静了下来']],
  [/高兴|开心|兴奋|得跳|火锅|过年|一起玩|礼物/, ['满心欢喜', '兴奋', '心满意足']],
]
/** What the pupil calls it says most: 我很生气. */
const NAMED_MOOD = /我们?.?[很真好]?(生气|难过|伤心|害怕|紧张|后悔|委屈|开心|高兴|激动|着急)/
function moodsOf(event = '') {
  const own = NAMED_MOOD.exec(event)?.[1]
  if (own) return [own, own, own]
  // What was understood is no mood: 后来，我才明白妈妈没有骂我.
  const happened = event.search(INSIGHT) >= 0 ? changeIn(event).cause : event
  return NO_EVENT.test(happened) ? undefined : MOODS.find(([find]) => find.test(happened))?.[1]
}

const CURVES = [
  { label: '一路忍着，到高潮才放开', start: 3, turn: 1, climax: 5, end: 3 },
  { label: '转折最猛，后来慢慢静下来', start: 2, turn: 5, climax: 3, end: 2 },
  { label: '开头最强，跌下去，又升起来', start: 5, turn: 1, climax: 4, end: 2 },
] as const

function emotions({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const marked = (steps.emotion?.points ?? []).filter(({ label }) => label?.trim() && !isQuestion(label))
  const felt = new Map(marked.map(({ nodeId, label }) => [nodeId, label]))
  if (main.filter(({ id, event }) => felt.has(id) || moodsOf(event)).length < main.length / 2)
    throw missing('从「叙事线」还看不出你当时的心情，只有你自己知道：先给最难忘的两三步标上、保存。')
  const placeOf = ({ role }: NarrativeNode, at: number) =>
    role === 'turn' || role === 'climax' ? role : at === main.length - 1 ? 'end' : 'start'
  return CURVES.map((curve, way) => {
    const points = main.map(({ id, event }, at) => {
      const place = placeOf(main[at]!, at)
      const mood = way < 2 ? way : { start: 1, turn: 0, climax: 2, end: 2 }[place]
      return {
        nodeId: id,
        label: felt.get(id) ?? moodsOf(event)?.[mood] ?? '这时是什么心情？',
        intensity: curve[place],
      }
    })
    const strongest = points.toSorted((a, b) => b.intensity - a.intensity)[0]!
    const event = main.find(({ id }) => id === strongest.nodeId)?.event
    return { label: curve.label, note: `最强的一处在${named(event)}`, payload: { points } }
  })
}

function details(main: NarrativeNode[]): Option[] {
  const turn = main.find(({ role }) => role === 'turn') ?? main[1]!
  const climax = main.find(({ role }) => role === 'climax') ?? main.at(-1)!
  // Only questions: what there was to see, the pupil alone knows.
  const sights = sightsFor('', climax.event ?? '')
  const before = sightsFor('', turn.event ?? '')
  return sights.map(({ kind, text }, way) => {
    const items = [{ id: 'd1', nodeRef: climax.id, kind, text }]
    if (turn !== climax) items.push({ id: 'd2', nodeRef: turn.id, ...before[(way + 1) % 3]! })
    return { label: SIGHT_NAMES[kind]!, note: `放在${named(climax.event)}`, payload: { items } }
  })
}

/** What a reader asks at such a moment. */
const READER_ASKS: [find: RegExp, question: string][] = [
  [/掉|崩|哭|拔不|丢了|弄丢|坏|找不到|迷路|忘|摔|碎|断|来不及|不行|输|破|血|烧|疼|吵|糊|错|被.*发现/, '这下该怎么办？'],
  [/发现|竟|却|追|突然|忽然|不见/, '这是怎么回事？'],
]

const told = ({ event = '' }: NarrativeNode) => closed(isQuestion(event) ? event.trim() : quoted(open(event)))

function openings({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const [first, last] = [main[0]!, main.at(-1)!]
  const turn = main.find(({ role }) => role === 'turn') ?? main[1]!
  const climax = main.find(({ role }) => role === 'climax') ?? last
  const noted = answered(steps.materials?.items)
  const object = open(
    (
      answered(steps.details?.items).find(({ kind }) => kind === 'object') ??
      noted.find(({ kind }) => kind === 'detail')
    )?.text,
  )
  const scene = open(noted.find(({ kind }) => kind === 'scene')?.text)
  const spoken = [climax, turn, ...main]
    .map((node) => ({ node, said: SPOKEN.exec(open(node.event)) }))
    .find(({ said }) => said)
  const question = READER_ASKS.find(([find]) => find.test(turn.event ?? ''))?.[1] ?? '从那一刻起，事情就不一样了。'
  const draft = (type: string, text: string, purpose: string, { id }: NarrativeNode): Option => ({
    label: type,
    note: purpose,
    payload: { type, draft: text, purpose, echoNodeId: id },
  })
  return [
    ...(spoken
      ? [
          draft(
            '对话切入',
            `${closed(`“${spoken.said![2]}”`)}${spoken.said![1]!.split('，').at(-1)}。`,
            '先让读者听见这句话，再交代是谁、在哪儿',
            spoken.node,
          ),
        ]
      : []),
    ...(object
      ? [
          draft(
            '物件特写',
            `${object}。说起来，要回到那一天：${told(first)}`,
            '先盯住一处小地方，后面写到它时再看一眼',
            climax,
          ),
        ]
      : []),
    ...(scene ? [draft('场景切入', `${scene}。${told(first)}`, '先让读者站到那个地方，再说发生了什么', turn)] : []),
    draft('悬念切入', `${told(turn)}${question}`, '停在转折的地方，让读者想知道后来怎样', turn),
    draft(
      '倒叙切入',
      `${told(climax)}这件事，还得从头说起：${told(first)}`,
      '先亮出最要紧的一幕，再回头讲它怎么来的',
      climax,
    ),
    draft(
      '场景切入',
      `${told(first)}${main[1] === turn ? '' : told(main[1]!)}`,
      '直接从事情开始的地方写，不绕弯子',
      turn,
    ),
    draft('悬念切入', `${told(last)}在这之前，到底发生了什么？`, '先说结果，让读者自己想问为什么', last),
  ]
}

function endings({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const last = told(main.at(-1)!)
  const climaxAt = main.findIndex(({ role }) => role === 'climax')
  // The last step has just been told.
  const shown = main[climaxAt === main.length - 1 ? climaxAt - 1 : climaxAt] ?? main.at(-2)!
  const moment = [shown, ...main.slice(0, -1)].map(({ event }) => visibleIn(event)).find(Boolean)
  const sentence = open(steps.theme?.sentence)
  const begun = /^.*?(?:[。！？][”」]?|$)/.exec(steps.opening?.draft?.trim() ?? '')?.[0]
  const detail = open(answered(steps.details?.items)[0]?.text)
  const felt = steps.emotion?.points
    ?.find(({ nodeId, label }) => nodeId === shown.id && !isQuestion(label))
    ?.label?.trim()
  const draft = (
    type: string,
    note: string,
    text: string,
    echoTarget: string,
    setups: NarrativeNode[] = [],
  ): Option => ({
    label: type,
    note,
    payload: { type, draft: text, echoTarget, setupNodeIds: setups.map(({ id }) => id) },
  })
  return [
    ...(begun
      ? [
          draft(
            '呼应开头',
            '把开头的那句话再看一遍',
            `${last}我又想起了最初的样子：${closed(begun)}还是那一幕，可我已经不是那时的我了。`,
            '开头',
          ),
        ]
      : []),
    ...(sentence
      ? [
          draft(
            '主题升华',
            '让前面的事把道理托出来',
            `${last}${last.includes(sentence) ? '' : `${sentence}。`}往后再遇到这样的事，我会先想起这一天。`,
            '主题',
            main.slice(0, Math.max(1, climaxAt)),
          ),
        ]
      : []),
    ...(detail || moment
      ? [
          draft(
            '细节收束',
            '停在一个看得见的画面上',
            `${last}过了这么久，那一幕还清清楚楚地留在我眼前：${closed(detail || moment!)}`,
            '主题',
          ),
        ]
      : []),
    ...(moment && felt
      ? [
          draft(
            '情感收束',
            '把心情放在最后一个动作里',
            `${last}我又想起了那一幕：${closed(moment)}当时的心情，我还记得：${felt}。`,
            '主题',
          ),
        ]
      : []),
  ]
}

/**
 * No model is asked: the pupil's own topic, theme, materials and steps are put together in three ways, as far as they
 * pass the rules. Refuses where the card holds too little for that.
 */
export function directionsFor(card: WritingCard, key: string): StepSuggestOption[] {
  const text = conceptionText(card)
  // Nobody in danger is given back what was noted as something to understand.
  const worry = worryOver(text)
  if (worry) throw missing(worry)
  if (text.length > MOST_READ) throw missing('这张卡写得太长了：题目、素材和步骤都先缩成一两句话。')
  const main = mainNodes(card.steps.narrative?.nodes).filter(({ event }) => event?.trim())
  const told = () => {
    if (main.length < WRITING_LIMITS.mainChainMin)
      throw missing(`「叙事线」里还不到 ${WRITING_LIMITS.mainChainMin} 步，先把事情的经过理出来、保存。`)
    return main
  }
  const makers: Record<string, () => Option[]> = {
    theme: () => themes(card),
    materials: () => materials(card),
    narrative: () => narratives(card),
    emotion: () => emotions(card, told()),
    details: () => details(told()),
    opening: () => openings(card, told()),
    ending: () => endings(card, told()),
  }
  const passes = ({ payload }: Option) =>
    runStepValidators(genreOf(card), key, { ...card, steps: { ...card.steps, [key]: payload } }).ok
  // A note that can be told in one way only gives the same direction three times.
  const different = new Map(makers[key]!().map((option) => [JSON.stringify(option.payload), option]))
  const options = [...different.values()].filter(passes).slice(0, WRITING_LIMITS.stepSuggestOptionCount)
  if (options.length === 0) throw missing('前面的步骤还没有通过，照着「结构检查」把它们改好、保存。')
  return options
}
