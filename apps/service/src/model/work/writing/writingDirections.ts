import type { ConceptionContent, DetailItem, MaterialItem, NarrativeNode, StepSuggestOption } from '#api/writingApi.ts'
import { wordsIn } from '#model/judge/wordKinds.ts'
import { mainNodes } from '#page/writing/chain.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi, hasRealisation } from '#page/writing/measures.ts'
import { runStepValidators } from '#page/writing/rules/validators.ts'
import { TITLE_TOPICS, TOPIC_THINGS } from '#seed/topicThings.ts'
import { badRequest } from '#server/errors.ts'
import { genreOf, titleOf, type WritingCard } from './writing.ts'
import { isQuestion } from './writingAdvice.ts'

type Option = StepSuggestOption & { payload: object }
type Sight = { kind: DetailItem['kind']; text: string }

/** A sentence that goes on in another one. */
const open = (text = '') => text.trim().replace(/[。！？，；、…]+$/, '')
/** What is said or written stands in marks: 她写：我记得｜她写：“我记得”. */
const SPOKEN = /^([^：“]{1,20})：[“「"]?([^”」"]+?)。?[”」"]?$/
const quoted = (event: string) => event.replace(SPOKEN, '$1：“$2”')
const closed = (sentence: string) =>
  /[。！？…][”」]?$/.test(sentence) ? sentence : `${sentence}。`.replace(/([”」])。$/, '。$1')
/** 放假前最后一天，… tells when, not what. */
const ONLY_TIME =
  /^.{0,8}(?:[天日年后前时饭]|起来|暑假|寒假|早上|晚上|时候|星期|测试|考试|后来|起初|那一刻|第一回|有一回)$/
/** Enough of it to know it by. */
function named(text = '') {
  const clauses = open(text.replace(/[“”「」]/g, '')).split(/[，。]/)
  const clause = clauses.find((other) => !ONLY_TIME.test(other)) ?? clauses[0]!
  return `「${clause.length > 18 ? `${clause.slice(0, 16)}…` : clause}」`
}
const missing = (what: string) => badRequest(`${what}这次没有扣糖豆。`)

const INSIGHT =
  /[，,]?(?:让|使)?(?:我们?)?(?:却|也|还是)?(?:后来)?这?才?(?:真正|第一次|终于|慢慢|忽然)?(明白|知道|懂得?|发现|发觉|学会|意识到|看清|想通|原来)了?[，,]?/g
/** What was thought before, or only when it was: nothing that happened. */
const NO_EVENT =
  /以为|并不|还没有(?:学会|$)|从前|以前|没有多想|差不多的事|只有一句话|^(?:从那以后|后来|现在|那一刻|那天|有一天|终于)$/

/**
 * What the pupil saw, and what it has taught: 看见妈妈湿透的肩膀，我才知道｜伞是斜的. `before` and `after` tell how it was
 * without and with that; of a sentence that tells of no change they say nothing more than it does.
 */
function changeIn(sentence = '') {
  const [, late, reason] = /没有真的(?:明白|看清|发现)(.+)，直到(.+)/.exec(sentence) ?? []
  if (late) return changeIn(`${open(reason)}，我才明白${late}`)
  const found = [...sentence.matchAll(INSIGHT)].at(-1)
  const whole = open(sentence)
  if (!found)
    return { cause: '', insight: whole, before: '我什么也没有多想', after: `那一刻，我心里只有一句话：${whole}` }
  const learnt = open(sentence.slice(found.index + found[0].length))
  const verb = found[1] === '原来' ? '明白' : found[1]!
  // Nobody 不发现 anything.
  const unknown = /明白|懂/.test(verb) ? verb : '知道'
  const cause = open(sentence.slice(0, found.index))
  return {
    cause: NO_EVENT.test(cause)
      ? ''
      : happening(cause.replace(/^(?:过后再想起|留意到|经历了)|(?:以后|之后|，我才明白自己)$/g, '')),
    insight: verb === '学会' ? `我学会了${learnt}` : learnt,
    before: verb === '学会' ? `我还没有学会${learnt}` : `我并不${unknown}${learnt}`,
    after: verb === '学会' ? `后来，我终于学会了${learnt}` : `后来，我才${verb}${learnt}`,
  }
}

/** What a story line puts around its events. */
const FRAME = /^(?:第一回|又有一回|我一直记得那天)，|，我没有放在心上$/g
/** What goes on in a head: 要不要告诉老师呢. */
const INWARD = /(.)不\1|为什么|怎么办|[呢吗？?]$|心里|想/
/** What there was to see in an event, without what it has taught. */
const visibleIn = (event = '') =>
  hasRealisation(event)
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
    /吵|骂|怪|发火|批评|埋怨|误会|顶嘴/,
    [
      { kind: 'speech', text: '最重的那句话是哪几个字' },
      { kind: 'action', text: '话出口以后，对方的手停在了哪里' },
      { kind: 'environment', text: '谁都不说话了，只剩下什么声音' },
    ],
  ],
  [
    /吃|喝|尝|煮|炒|饭|汤|鸡蛋/,
    [
      { kind: 'sense', text: '第一口是什么味道，脸上有什么反应' },
      { kind: 'action', text: '筷子伸出去以后，停了多久才落下' },
      { kind: 'speech', text: '放下碗筷，说的头一句话是什么' },
    ],
  ],
  [
    /找到|发现|看见|翻出|捡到|打开/,
    [
      { kind: 'action', text: '手碰到它以前，正在做什么' },
      { kind: 'object', text: '它哪一处旧了、破了，或者是新添上去的' },
      { kind: 'sense', text: '看清楚的那一下，身上哪里先有了感觉' },
    ],
  ],
  [
    /跑|跳|冲|追|赛|游泳|踢|爬/,
    [
      { kind: 'sense', text: '呼吸和两条腿是什么感觉' },
      { kind: 'action', text: '脚下乱在哪一步，又是怎么稳住的' },
      { kind: 'speech', text: '旁边有人喊了什么，听清了几个字' },
    ],
  ],
  [
    /种[下花菜树]|浇|芽|开花|花[盆苗瓣]|草|树|冒出/,
    [
      { kind: 'object', text: '它有多高，是什么颜色，像什么' },
      { kind: 'action', text: '蹲下去以后，手伸到哪里又缩了回来' },
      { kind: 'environment', text: '光从哪边照在它身上' },
    ],
  ],
  [
    /哭|泪|疼|伤|病|摔/,
    [
      { kind: 'sense', text: '是哪里先疼、先酸的' },
      { kind: 'action', text: '谁先伸出了手，碰到了哪里' },
      { kind: 'speech', text: '忍着没有说出口的那句话是什么' },
    ],
  ],
  [
    /走|离开|告别|送|回来|等/,
    [
      { kind: 'action', text: '转身以前，多做了哪一个小动作' },
      { kind: 'environment', text: '脚步声是怎么变远或者变近的' },
      { kind: 'speech', text: '最后留下的那句话是什么' },
    ],
  ],
  [
    /修|接好|缝|补|做|写|画|装/,
    [
      { kind: 'action', text: '手指先做什么、后做什么，哪一下最难' },
      { kind: 'object', text: '做好以后，哪一处还留着痕迹' },
      { kind: 'environment', text: '四周有多静，还听得见什么' },
    ],
  ],
]

/** Three things to look at: in that moment, or of what the words name. */
function sightsFor(words: string, moment: string): [Sight, Sight, Sight] {
  const looks = LOOKS.find(([find]) => find.test(moment))?.[1]
  const then = moment && !isQuestion(moment) ? `${named(moment)}的时候` : '那一刻'
  if (looks) return looks.map(({ kind, text }) => ({ kind, text: `${then}，${text}？` })) as typeof looks
  const things = objectsIn(words)
  const of = (at: 0 | 1 | 2, kind: Sight['kind'], question: string): Sight =>
    things[at % things.length]?.sights[at] ?? { kind, text: `${then}，${question}？` }
  return [
    of(0, 'action', '手先碰到了什么，后来又松开了什么'),
    of(1, 'environment', '四周有什么声音，光从哪里照过来'),
    of(2, 'speech', '谁先开的口，原话是哪几个字'),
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
  /^(?:这件事|它|这)?(?:主要|可以|能|是为了|为了|用来)?(?:说明|表现|表达|体现|反映|写|突出|证明|看|让人看|让我)(?:得?出来?|明白|知道|懂得)?了?/
const OWN_FEELING =
  /^(?:我|大家|那).*(?:开心|高兴|快乐|好玩|有趣|疯|兴奋|紧张|害怕|难过|生气|后悔)|(?:快乐|幸福|欢乐|温暖|难忘)$/

/** What the pupil wants to show with a material: 说明她一路都让着我｜她一路都让着我. */
function purposeOf({ purpose }: MaterialItem) {
  const insight = open(purpose).replace(SHOWS, '')
  return countHanzi(insight) < 4 || FOR_THE_TEXT.test(insight) ? '' : insight
}

/** `我` is named once in a sentence. */
const ofMyself = (insight: string) => insight.replace(/^我(?![们的家班校])/, '自己')

/** Three ways from a moment of the pupil's to what it shows. */
const REALISED: [label: string, say: (moment: string, insight: string) => string][] = [
  ['一下子看懂', (moment, insight) => `${moment}，我才${insight}`],
  ['先写从前不懂', (moment, insight) => `我从前没有真的${insight}，直到${moment}`],
  ['过后才想明白', (moment, insight) => `过后再想起${moment}，我才${insight}`],
]
/** 她的诚实 is seen, 她很诚实 is understood. */
const QUALITY = /^[^，是有会在把被很就才都不没着了能要想让]+的[^的，是有会在把被很就才都不没着了能要想让]{1,7}$/
/** Tells how something is, not what happened: 阿姨是聋哑人. */
const STATE = /^[^，]*(?<![还总就可但只不])是|^[^，]*(?:很|总|每天|一直|喜欢|(?<![动晚班长欢学])会|[留挂放贴摆]着)/

/** What goes before a thing, so that it happens: 留意到教练的哨子, 经历了一次比赛. Nothing before 我捡到一只受伤的小鸟. */
function meeting(text: string): string {
  const last = text.slice(text.lastIndexOf('的') + 1)
  const kinds = wordsIn(last).map((word) => word.kinds[0] ?? 'n')
  const form = last === text ? /^[mqr]*a?[nsft]+$/ : /^[mqrp]*[av]?[nsft]*[nsftv]?$/
  if (/[，。：]|[了到着](?!的)/.test(text) || !form.test(kinds.join(''))) return ''
  return /^第?[一那这][次场回趟]|[试赛训游会]$/.test(text) ? '经历了' : '留意到'
}

function realised(moment: string, insight: string, turn: number): Option {
  const way = OWN_FEELING.test(insight) ? 2 : turn % 3
  const [label, say] = REALISED[way]!
  const met = way === 2 ? '' : STATE.test(moment) ? '留意到' : meeting(moment)
  const verb = QUALITY.test(insight) ? '看清' : OWN_FEELING.test(insight) ? '发现' : '明白'
  const sentenceWith = (shown: string) => say(met + quoted(moment), verb + ofMyself(shown))
  const whole = sentenceWith(insight)
  const sentence = countHanzi(whole) > WRITING_LIMITS.themeMaxChars ? sentenceWith(insight.split('，')[0]!) : whole
  return { label, note: `从${named(moment)}看出来`, payload: { sentence } }
}

/** A direction asks what there was to see: as long as that stands there, it tells nothing. */
const answered = <Item extends { text?: string }>(items: Item[] = []): Item[] =>
  items.filter(({ text }) => text?.trim() && !isQuestion(text))

/** Each moment that the pupil has noted, with what it shows. */
function insightsOf({ theme, materials, narrative }: ConceptionContent): [moment: string, insight: string][] {
  const main = mainNodes(narrative?.nodes).filter(({ event }) => event?.trim())
  const { insight } = changeIn(theme?.sentence)
  const proofs = ['climax', 'turn'].flatMap((role): [string, string][] => {
    const event = open(main.find((node) => node.role === role)?.event)
    return event && insight ? [[event, insight]] : []
  })
  const own = answered(materials?.items).flatMap((item): [string, string][] => {
    const shown = purposeOf(item)
    return shown ? [[open(item.text), shown]] : []
  })
  const isFeeling = ([, shown]: [string, string]) => Number(OWN_FEELING.test(shown))
  return [...proofs.slice(0, 1), ...own, ...proofs.slice(1)].sort((a, b) => isFeeling(a) - isFeeling(b))
}

/** Where the pupil says what the title is to be about, its last word counts: 我想写外公家的鱼塘 isn't about 外公. */
const CHOSEN = /我?(?:想|要|准备|打算)写(?:的是)?([^，。]+)|我(?:写|填|选)(?:的是)?([^，。]+)/

function themes(card: WritingCard): Option[] {
  const title = titleOf(card)
  if (!title) throw missing('「审题」里还没有题目，先把题目写上。')
  const own = insightsOf(card.steps)
  if (own.length > 0)
    return [0, 1, 2].flatMap((turn) => own.map(([moment, insight], at) => realised(moment, insight, at + turn)))

  const noted = card.steps.materials?.items?.find(({ text }) => text?.trim())
  if (noted) throw missing(`「选材」里的${named(noted.text)}还没写清能说明什么，补上一句，方向才跟得上你的事。`)
  const topic = card.steps.prompt?.promptText ?? ''
  const chosen = CHOSEN.exec(topic)
  const subject = chosen?.[1] ?? chosen?.[2]
  const things = [topicsIn(topic), thingsIn(card.steps.theme?.sentence ?? '')]
    .map((found) => found.filter(({ word }) => !subject || subject.endsWith(word)))
    .find(({ length }) => length > 0)
  if (!things)
    throw missing(
      subject
        ? `你想写「${subject}」里的哪件事？先在「选材」里记下来，写上它能说明什么。`
        : `从「${title}」还看不出你想写谁、写哪样东西。在「审题」的题目后面补一句，或者先在「选材」里记下一件事。`,
    )
  return ['看懂了别人', '自己做法变了', '回头再看'].map((label, at) => {
    const thing = things[at % things.length]!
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
        purpose: '我的看法就是在这一刻变的',
        nodeRef: climax?.id,
      },
    ]
    return { label: SIGHT_NAMES[kind]!, note: `为了让人看出${named(insight)}`, payload: { items } }
  })
}

/** What can only be looked at has to be seen by somebody: 我留意到她湿透的半边肩膀. */
function happening(text: string): string {
  const met = meeting(text)
  return (met && `我${met}`) + text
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
  const { cause, insight, before, after } = changeIn(steps.theme?.sentence)
  if (!insight) throw missing('叙事线要通向主题句，先在「立意」里写好那一句。')
  // The cause is told with what it taught.
  const [first, second] = answered(steps.materials?.items)
    .map(({ text }) => happening(open(text)))
    .filter((event) => event !== cause)
  const seen = first ?? cause
  if (!seen) throw missing('「选材」里还没有写下发生过的事，先记下一件你真的经历过的。')
  const start = countHanzi(seen) < WRITING_LIMITS.nodeTextMinChars ? `我一直记得那天，${seen}` : seen
  const moment = first && cause ? open(steps.theme?.sentence) : after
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
  return [
    {
      label: '从还不明白写起',
      note: '先让读者和你一样蒙在鼓里',
      payload: chain('chronological', `起初，${before}`, start, moment, `再想起${named(seen)}，心里已经不一样了`),
    },
    {
      label: '从那一刻倒着写',
      note: `先亮出${named(seen)}，再回头讲`,
      payload: chain('flashback', start, `可是那时候，${before}`, moment, `从那以后，我一直记着${named(seen)}`),
    },
    {
      label: '同样的事来两回',
      note: '第一回没在意，第二回才看懂',
      payload: chain(
        'chronological',
        `第一回，${seen}，我没有放在心上`,
        second ? `又有一回，${second}` : '差不多的事又来了一回',
        moment,
        '要是再遇到一回，我会换一种做法',
      ),
    },
  ]
}

/** What an event does to whoever goes through it: held back, shown, and afterwards. */
const MOODS: [find: RegExp, moods: [string, string, string]][] = [
  [/高兴|开心|兴奋|得跳/, ['满心欢喜', '兴奋', '得意']],
  [/死了|一动不动|去世|再也没有醒/, ['不敢相信', '又悔又痛', '空落落的']],
  [/埋怨|抱怨|嫌|怪|吵|顶嘴|赌气/, ['心里堵着气', '不耐烦', '有点后悔']],
  [/批评|骂|冤枉|误会|笑话|嘲笑/, ['憋着委屈', '又羞又气', '想解释清楚']],
  [/掉|摔|碎|丢|输|错|忘|咸|溢|糊|破/, ['脑子一片空白', '慌了神', '怪自己']],
  [/湿|裂|白发|瘦|咳|病|扭|伤|疼|茧/, ['鼻子发酸', '心疼', '过意不去']],
  [/虚掩|不见|找不到|发现|看见|听见|原来/, ['愣住了', '又惊又疑', '忽然明白过来']],
  [/等在|递给|陪|帮|补|缝|抱|扶|送|端/, ['心里一热', '感动得说不出话', '踏实']],
  [/决赛|比赛|上台|考试|轮到|第一次|开始跑/, ['紧张得手心出汗', '又怕又盼', '豁出去了']],
  [/冲过|跑完|赢|第一名|成功|学会|做好|终于/, ['长长松了一口气', '高兴得想喊', '心里有了底']],
  [/走了|离开|告别|搬|转学|毕业|火车/, ['舍不得', '空落落的', '慢慢想通']],
  [/黑|夜|一个人|迷路|打雷/, ['心里发毛', '害怕', '胆子大了一点']],
  [/夸口|拍着胸脯|有什么难|包下|得意|领先|练了/, ['满不在乎', '得意', '有点心虚']],
  [/雨|雪|堵车|晚|迟/, ['着急', '烦躁', '静了下来']],
]
const PLAIN_MOODS: Record<string, [string, string, string]> = {
  start: ['没当回事', '满心盼着', '说不清的别扭'],
  turn: ['愣了一下', '心往下一沉', '开始不安'],
  climax: ['再也忍不住', '心揪在一起', '又酸又暖'],
  end: ['平静下来', '心里亮堂了', '还有一点舍不得'],
}
const CURVES = [
  { label: '一路忍着，到高潮才放开', start: 3, turn: 1, climax: 5, end: 3 },
  { label: '转折最猛，后来慢慢静下来', start: 2, turn: 5, climax: 3, end: 2 },
  { label: '开头最强，跌下去，又升起来', start: 5, turn: 1, climax: 4, end: 2 },
] as const

function emotions(main: NarrativeNode[]): Option[] {
  const placeOf = ({ role }: NarrativeNode, at: number) =>
    role === 'turn' || role === 'climax' ? role : at === main.length - 1 ? 'end' : 'start'
  return CURVES.map((curve, way) => {
    const points = main.map((node, at) => {
      const { event = '' } = node
      const place = placeOf(node, at)
      const mood = way < 2 ? way : { start: 1, turn: 0, climax: 2, end: 2 }[place]
      const plain = PLAIN_MOODS[place]!
      const fitting = (!NO_EVENT.test(event) && MOODS.find(([find]) => find.test(event))?.[1]) || plain
      return { nodeId: node.id, moods: [fitting[mood]!, plain[mood]!, ...plain], intensity: curve[place] }
    })
    const strongest = points.toSorted((a, b) => b.intensity - a.intensity)[0]!
    // A line that feels the same all along is none.
    const felt = new Set<string>()
    const line = points.map(({ moods, ...point }) => {
      const label = moods.find((one) => !felt.has(one)) ?? moods[0]!
      felt.add(label)
      return { ...point, label }
    })
    const event = main.find(({ id }) => id === strongest.nodeId)?.event
    return { label: curve.label, note: `最强的一处在${named(event)}`, payload: { points: line } }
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
  [/掉|崩|哭|拔不|丢了|弄丢|坏|找不到|迷路|忘|摔|碎|断|来不及|不行|输|破|血|烧|疼|吵|糊|错/, '这下该怎么办？'],
  [/发现|竟|却|追|突然|忽然|不见/, '这是怎么回事？'],
]

function openings({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const [first, last] = [main[0]!, main.at(-1)!]
  const turn = main.find(({ role }) => role === 'turn') ?? main[1]!
  const climax = main.find(({ role }) => role === 'climax') ?? last
  const told = ({ event = '' }: NarrativeNode) => closed(isQuestion(event) ? event.trim() : quoted(open(event)))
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
            `${closed(`“${spoken.said![2]}”`)}${spoken.said![1]}。`,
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
  const last = open(main.at(-1)!.event)
  const climaxAt = main.findIndex(({ role }) => role === 'climax')
  // The last step has just been told.
  const shown = main[climaxAt === main.length - 1 ? climaxAt - 1 : climaxAt] ?? main.at(-2)!
  const moment = [shown, ...main.slice(0, -1)].map(({ event }) => visibleIn(event)).find(Boolean)
  const sentence = open(steps.theme?.sentence)
  const begun = /^.*?(?:[。！？][”」]?|$)/.exec(steps.opening?.draft?.trim() ?? '')?.[0]
  const detail = open(answered(steps.details?.items)[0]?.text)
  const felt = steps.emotion?.points?.find(({ nodeId }) => nodeId === shown.id)?.label?.trim()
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
            `${last}。我又想起了最初的样子：${closed(begun)}还是那一幕，可我已经不是那时的我了。`,
            '开头',
          ),
        ]
      : []),
    ...(sentence
      ? [
          draft(
            '主题升华',
            '让前面的事把道理托出来',
            `${last}。${sentence}。往后再遇到这样的事，我会先想起这一天。`,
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
            `${last}。我什么也没有说，那一幕却一直留在眼前：${detail || moment}。`,
            '主题',
          ),
        ]
      : []),
    ...(moment
      ? [
          draft(
            '情感收束',
            '把心情放在最后一个动作里',
            `${last}。我又想起了那一幕：${moment}。${felt ? `那时候的我，${felt}。` : ''}`,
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
    emotion: () => emotions(told()),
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
