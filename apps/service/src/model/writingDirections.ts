/*
 * Puts together suggestions for a step of the writing plan from what the card's other steps
 * already hold. directionsFor picks the maker for the step, tries each option's payload in the
 * card against the step rules and keeps the first that pass. Makers for the early steps start from
 * topic, theme and materials; those for emotion, details, opening and ending need a main chain of
 * enough steps. Small helpers cut the pupil's sentences into pieces that fit into new ones. Where
 * something needed is lacking, a maker throws an error that names the step to fill in first.
 */
import type { ConceptionContent, DetailItem, MaterialItem, NarrativeNode, StepSuggestOption } from '#api/writingApi.ts'
import { mainNodes } from '#page/writing/chain.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { runStepValidators } from '#page/writing/rules/validators.ts'
import { TITLE_TOPICS, TOPIC_THINGS } from '#seed/topicThings.ts'
import { badRequest } from '#server/errors.ts'
import { genreOf, titleOf, type WritingCard } from './writing.ts'

/**
 * The payload has the shape of the step's own content, since directionsFor sets it in the step's
 * place to check it.
 */
type Option = StepSuggestOption & { payload: object }
type Sight = { kind: DetailItem['kind']; text: string }

/** A sentence that goes on in another one. */
const open = (text = '') => text.trim().replace(/[。！？，；、…]+$/, '')
/** 放假前最后一天，… tells when, not what. */
const ONLY_TIME = /^.{0,8}(?:[天日年后前时]|暑假|寒假|早上|晚上|时候|星期|测试|考试)$/
/** Enough of it to know it by. */
function named(text = '') {
  // 放假前最后一天，我忘了带伞。 becomes 「我忘了带伞」, as the first clause tells only the time. If all clauses do,
  // the first is taken after all; empty text gives empty brackets.
  const clauses = open(text).split(/[，。]/)
  return `「${(clauses.find((clause) => !ONLY_TIME.test(clause)) ?? clauses[0]!).slice(0, 16)}」`
}
/**
 * Only builds the error; the callers throw it.
 */
const missing = (what: string) => badRequest(`${what}这次没有扣糖豆。`)

/**
 * The comma, 我 and 才 around the verb belong to the match, so that neither the cause nor the
 * insight keeps a loose end of them.
 */
const INSIGHT =
  /[，,]?(?:让|使)?(?:我们?)?这?才?(?:真正|第一次|终于|慢慢|忽然)?(明白|知道|懂得?|发现|发觉|学会|意识到|看清|想通|原来)了?[，,]?/

/** What the pupil saw, and what it has taught: 看见妈妈湿透的肩膀，我才知道｜伞是斜的. */
function changeIn(sentence = '') {
  // 看见妈妈湿透的肩膀，我才知道伞是斜的 splits into the cause 看见妈妈湿透的肩膀 and the insight 伞是斜的, with 并不知道伞是斜的 as the
  // state before. Without such a verb the whole sentence is the insight and the cause is empty,
  // which callers have to allow for.
  const found = INSIGHT.exec(sentence)
  const insight = open(found ? sentence.slice(found.index + found[0].length) : sentence)
  const before = found?.[1] === '学会' ? `还没有学会${insight}` : `并不知道${insight}`
  return { cause: open(sentence.slice(0, found?.index ?? 0)), insight, before }
}

/** What the words name, in their order, each by the pupil's own word for it. */
const namedIn = <Thing extends { find: RegExp }>(words: string, things: Thing[]) =>
  things
    .map((thing) => ({ ...thing, at: words.search(thing.find), word: thing.find.exec(words)?.[0] ?? '' }))
    .filter(({ at }) => at >= 0)
    .sort((a, b) => a.at - b.at)
const thingsIn = (words: string) => namedIn(words, TOPIC_THINGS)

/** What people do in one story they don't do in another. */
const PEOPLE = /老师|同桌|弟弟|外婆|爷爷|爸爸|妈妈|陌生人/
/**
 * People are left out here because their sights would bring in deeds the pupil's story may not
 * hold.
 */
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
    /种|浇|芽|花|草|树|冒出/,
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
  // The first entry that matches wins, so the order of LOOKS is a ranking: a moment with both 吵
  // and 吃 is looked at as a quarrel.
  const looks = LOOKS.find(([find]) => find.test(moment))?.[1]
  if (looks) return looks.map(({ kind, text }) => ({ kind, text: `${named(moment)}的时候，${text}` })) as typeof looks
  const things = objectsIn(words)
  // Two things take turns: the first gives sights 0 and 2, the second sight 1. With no things the
  // index is NaN, nothing is found there, and the general question stands in.
  const of = (at: 0 | 1 | 2, kind: Sight['kind'], question: string): Sight =>
    things[at % things.length]?.sights[at] ?? { kind, text: `${named(moment)}的时候，${question}` }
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
/**
 * Kinds of sight that aren't listed become a detail among the materials.
 */
const MATERIAL_KINDS: Partial<Record<string, MaterialItem['kind']>> = { environment: 'scene', sense: 'feeling' }

/**
 * Steps not yet filled in join as empty text, so a nearly empty card can be searched too.
 */
const wordsOf = ({ theme, materials, narrative }: ConceptionContent) =>
  [
    theme?.sentence,
    ...(narrative?.nodes ?? []).map(({ event }) => event),
    ...(materials?.items ?? []).map(({ text }) => text),
  ].join('。')

function themes(card: WritingCard): Option[] {
  const title = titleOf(card)
  if (!title) throw missing('「审题」里还没有题目，先把题目写上。')
  // A purpose such as 说明妈妈很爱我 loses its 说明 and leaves 妈妈很爱我, five characters and enough for an
  // insight. Under four, too little is left to build a sentence on, and the material is passed
  // over.
  const own = (card.steps.materials?.items ?? []).flatMap(({ text, purpose }): Option | [] => {
    const insight = open(purpose).replace(/^(?:它?能?)?(?:说明|表现出?|写出|突出|证明|让读者(?:看到|明白|知道))/, '')
    if (!text || countHanzi(insight) < 4) return []
    return {
      label: `从${named(text)}看出来`,
      note: '把素材的用途说成一次改变',
      payload: { sentence: `想起${open(text)}，我才明白${insight}` },
    }
  })
  const topic = card.steps.prompt?.promptText ?? ''
  // The sources are ranked, not mixed: things named in the topic, then the topic's general themes,
  // and only then the words of the card's other steps.
  const things = [thingsIn(topic), namedIn(topic, TITLE_TOPICS), thingsIn(wordsOf(card.steps))].find(
    ({ length }) => length > 0,
  )
  const angles = ['看懂了别人', '自己做法变了', '回头再看'] as const
  // Each angle has its own theme at the same position. One thing serves all three angles; of two,
  // the first serves the first and third.
  const ready = angles.flatMap((angle, at): Option | [] => {
    const thing = things?.[at % things.length]
    if (!thing) return []
    const theme = thing.themes[at]!
    // A person's name in the ready sentence gives way to the word the pupil used; other things
    // keep the sentence as it is.
    const sentence = PEOPLE.test(thing.name) ? theme.replaceAll(thing.name, thing.word) : theme
    return { label: angle, note: `从「${thing.word}」写起`, payload: { sentence } }
  })
  // Any thing found gives three ready options, so this refuses only when none was found and the
  // pupil's own materials give fewer than three.
  if (own.length + ready.length < 3)
    throw missing(
      `从「${title}」还看不出你想写谁、写哪样东西。在「审题」的题目后面补一句，或者先在「选材」里记下一件事。`,
    )
  // The pupil's own come first, because directionsFor cuts the list from the end.
  return [...own, ...ready]
}

function materials({ steps }: WritingCard): Option[] {
  const { cause, insight } = changeIn(steps.theme?.sentence)
  if (!insight) throw missing('素材要跟着主题句走，先在「立意」里写好那一句。')
  const main = mainNodes(steps.narrative?.nodes)
  // Without a marked climax the last main step counts as one. With no chain yet, both items simply
  // have no nodeRef.
  const climax = main.find(({ role }) => role === 'climax') ?? main.at(-1)
  // The cause is the moment to look at; a theme sentence that names none is looked at by its
  // insight instead.
  return sightsFor(`${steps.theme?.sentence}。${steps.prompt?.promptText}`, cause || insight).map(({ kind, text }) => {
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
        text: cause || `我明白「${insight}」的那一刻`,
        purpose: '我的看法就是在这一刻变的',
        nodeRef: climax?.id,
      },
    ]
    return { label: SIGHT_NAMES[kind]!, note: `为了让人看出${named(insight)}`, payload: { items } }
  })
}

/** The same steps, with the weight on others than now. */
function weighted(nodes: NarrativeNode[], order: string | undefined): Option[] {
  const main = mainNodes(nodes)
  // Every main step is paired with every other as turn and climax. What goes out is a climax on
  // the first step, both on one step, and the pair the pupil has now.
  const pairs = main.flatMap((_, climax) => main.map((_, turn) => ({ turn, climax })))
  const isNew = ({ turn, climax }: (typeof pairs)[number]) =>
    climax > 0 && turn !== climax && !(main[turn]!.role === 'turn' && main[climax]!.role === 'climax')
  // A turn after the climax costs 10, so such pairs come behind in short chains; otherwise the
  // closest pair leads, and of equals the one with the later climax. Four steps with turn 2 and
  // climax 3 now give 3 and 4 first, then 1 and 2, then 2 and 4.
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
          // Nodes are compared by identity, so mainNodes must hand on the very objects of the
          // list. All others lose their role, side steps too, which leaves one turn and one
          // climax.
          const role = node === main[turn] ? 'turn' : node === main[climax] ? 'climax' : null
          const edgeKind = role === 'climax' ? 'causal' : node.edgeKind
          return { ...node, role, edgeKind, detail: role ? '详' : '略' }
        }),
      },
    }))
}

function narratives({ steps }: WritingCard): Option[] {
  const nodes = steps.narrative?.nodes ?? []
  // A chain that is long enough keeps its events; only the weight moves. New events are proposed
  // just for a shorter one.
  if (mainNodes(nodes).length >= WRITING_LIMITS.mainChainMin) return weighted(nodes, steps.narrative?.order)
  const { cause, insight, before } = changeIn(steps.theme?.sentence)
  const [first, second] = (steps.materials?.items ?? []).filter(({ text }) => text?.trim())
  if (!insight) throw missing('叙事线要通向主题句，先在「立意」里写好那一句。')
  if (!first) throw missing('「选材」里还没有素材，先记下一件你真的经历过的事。')
  // An event can stand as a step by itself; any other material needs someone who notices it.
  const told = ({ kind, text }: MaterialItem) => (kind === 'event' ? open(text) : `我留意到${open(text)}`)
  const moment = open(steps.theme?.sentence)
  // Expects four events in order: the second becomes the turn, the third the climax, and these two
  // are told in full. Each node hangs on the one before it, so the ids must follow the positions.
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
        attachTo: null,
        detail: at === 1 || at === 2 ? '详' : '略',
        role: at === 1 ? 'turn' : at === 2 ? 'climax' : null,
      }),
    ),
  })
  // The theme sentence stands third in every chain and so becomes the climax. A second material is
  // optional: its place is taken by the first one or by a general sentence.
  return [
    {
      label: '从还不明白写起',
      note: '先让读者和你一样蒙在鼓里',
      payload: chain(
        'chronological',
        `起初，我${before}`,
        told(first),
        moment,
        `再想起${named((second ?? first).text)}，心里已经不一样了`,
      ),
    },
    {
      label: '从那一刻倒着写',
      note: `先亮出${named(cause || insight)}，再回头讲`,
      payload: chain(
        'flashback',
        told(first),
        `可是那时候，我${before}`,
        moment,
        `从那以后，我一直记着${named(first.text)}`,
      ),
    },
    {
      label: '同样的事来两回',
      note: '第一回没在意，第二回才看懂',
      payload: chain(
        'chronological',
        `第一回，${told(first)}，我没有放在心上`,
        second ? `又有一回，${told(second)}` : '后来，差不多的事又来了一回',
        moment,
        '要是再遇到一回，我会换一种做法',
      ),
    },
  ]
}

/** What an event does to whoever goes through it: held back, shown, and afterwards. */
const MOODS: [find: RegExp, moods: [string, string, string]][] = [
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
/**
 * For events that no entry of MOODS matches, by the place of the step. The columns are used as in
 * MOODS: one for each way of telling, mixed in the third.
 */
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
  // A role goes before the position: a last step that is the climax is no end. Plain steps in
  // between count as start, also those after the climax.
  const placeOf = ({ role }: NarrativeNode, at: number) =>
    role === 'turn' || role === 'climax' ? role : at === main.length - 1 ? 'end' : 'start'
  // The note names the step with the highest intensity; of equals the earlier one, as sorting
  // keeps their order.
  return CURVES.map((curve, way) => ({
    label: curve.label,
    note: `最强的一处在${named(main.toSorted((a, b) => curve[placeOf(b, main.indexOf(b))] - curve[placeOf(a, main.indexOf(a))])[0]!.event)}`,
    payload: {
      points: main.map((node, at) => {
        const place = placeOf(node, at)
        const moods = MOODS.find(([find]) => find.test(node.event ?? ''))?.[1] ?? PLAIN_MOODS[place]!
        // The first two ways keep to one column of moods. The third changes it by place, so a
        // climax without a match is 又酸又暖 at intensity 4.
        const mood = way < 2 ? way : { start: 1, turn: 0, climax: 2, end: 2 }[place]
        return { nodeId: node.id, label: moods[mood]!, intensity: curve[place] }
      }),
    },
  }))
}

function details(main: NarrativeNode[]): Option[] {
  // Without marked roles the second step is the turn and the last the climax. The second exists
  // only because told has checked the length of the chain.
  const turn = main.find(({ role }) => role === 'turn') ?? main[1]!
  const climax = main.find(({ role }) => role === 'climax') ?? main.at(-1)!
  const [thing] = objectsIn(turn.event ?? '')
  const sights = sightsFor(climax.event ?? '', climax.event ?? '')
  return sights.map(({ kind, text }, way) => {
    // Taken one place further on than the climax's sight, and round again: the third option gets
    // sight 0. The two items then don't ask for the same kind of look at one thing.
    const before = thing?.sights[(way + 1) % 3]
    const items = [{ id: 'd1', nodeRef: climax.id, kind, text }]
    if (before && before.text !== text) items.push({ id: 'd2', nodeRef: turn.id, kind: before.kind, text: before.text })
    return { label: SIGHT_NAMES[kind]!, note: `放在${named(climax.event)}`, payload: { items } }
  })
}

function openings({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const [first, last] = [main[0]!, main.at(-1)!]
  const turn = main.find(({ role }) => role === 'turn') ?? main[1]!
  const climax = main.find(({ role }) => role === 'climax') ?? last
  // An object among the details comes first, then the first material whatever its kind. If neither
  // has text, the opening with the object is left out.
  const own = steps.details?.items?.find(({ kind }) => kind === 'object') ?? steps.materials?.items?.[0]
  const object = open(own?.text)
  const draft = (type: string, text: string, purpose: string, { id }: NarrativeNode): Option => ({
    label: type,
    note: purpose,
    payload: { type, draft: text, purpose, echoNodeId: id },
  })
  // The order counts, since only the first options that pass are shown; the last one comes in when
  // earlier ones fall away. Each echoes the step that its ending should come back to.
  return [
    draft(
      '倒叙切入',
      `${open(climax.event)}。这件事，还得从头说起：${open(first.event)}。`,
      '先亮出最要紧的一幕，再回头讲它怎么来的',
      climax,
    ),
    draft(
      '悬念切入',
      `直到今天，我还会想起那一幕：${open(turn.event)}。后来发生的事，我怎么也没有料到。`,
      '停在转折的地方，让读者想知道后来怎样',
      turn,
    ),
    ...(object
      ? [
          draft(
            '物件特写',
            `${object}。一想到这里，我就回到了那时候：${open(first.event)}。`,
            `用一样东西把读者带回${named(first.event)}那天`,
            climax,
          ),
        ]
      : []),
    draft(
      '场景切入',
      `${open(first.event)}。那时候，我还不知道接下来会怎样。`,
      '直接从事情开始的地方写，不绕弯子',
      turn,
    ),
    draft('悬念切入', `有一件事，我很久都没有对人说过：${open(last.event)}。`, '先说结果，让读者自己想问为什么', last),
  ]
}

function endings({ steps }: WritingCard, main: NarrativeNode[]): Option[] {
  const last = open(main.at(-1)!.event)
  // Of four steps, a climax on the last gives the third as the moment, and so does a chain without
  // a climax, where the index is -1 and finds nothing.
  const climaxAt = main.findIndex(({ role }) => role === 'climax')
  // The last step has just been told.
  const moment = open((main[climaxAt === main.length - 1 ? climaxAt - 1 : climaxAt] ?? main.at(-2)!).event)
  const sentence = open(steps.theme?.sentence)
  // Only the first sentence of the opening is echoed. If it is empty, so is this, and the ending
  // that echoes it is left out.
  const begun = open(steps.opening?.draft?.split(/[。！？]/)[0])
  const detail = open(steps.details?.items?.[0]?.text)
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
  // The first two endings depend on a saved opening and theme; the last two can always be built
  // from the chain. The theme's setups are the steps before the climax, at least the first one.
  return [
    ...(begun
      ? [
          draft(
            '呼应开头',
            '把开头的那句话再看一遍',
            `${last}。我又想起了最初的样子：${begun}。还是那一幕，可我已经不是那时的我了。`,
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
    draft(
      '细节收束',
      '停在一个看得见的画面上',
      `${last}。我什么也没有说，那一幕却一直留在眼前：${detail || moment}。`,
      '主题',
    ),
    draft(
      '情感收束',
      '把心情放在最后一个动作里',
      `${last}。我又想起了那一幕：${moment}。心里又酸又暖，脚步也慢了下来。`,
      '主题',
    ),
  ]
}

/**
 * No model is asked: the pupil's own topic, theme, materials and steps are put together in three ways, as far as they
 * pass the rules. Refuses where the card holds too little for that.
 */
export function directionsFor(card: WritingCard, key: string): StepSuggestOption[] {
  // Steps without text are dropped before counting, as the makers below quote their events.
  const main = mainNodes(card.steps.narrative?.nodes).filter(({ event }) => event?.trim())
  // Checked only when a maker asks for it: theme, materials and narrative must work before there
  // is a chain.
  const told = () => {
    if (main.length < WRITING_LIMITS.mainChainMin)
      throw missing(`「叙事线」里还不到 ${WRITING_LIMITS.mainChainMin} 步，先把事情的经过理出来、保存。`)
    return main
  }
  // The key must be one of these names, as nothing catches another one before the call.
  const makers: Record<string, () => Option[]> = {
    theme: () => themes(card),
    materials: () => materials(card),
    narrative: () => narratives(card),
    emotion: () => emotions(told()),
    details: () => details(told()),
    opening: () => openings(card, told()),
    ending: () => endings(card, told()),
  }
  // The payload is tried in a copy of the card, so the pupil's saved steps stay as they are.
  const passes = ({ payload }: Option) =>
    runStepValidators(genreOf(card), key, { ...card, steps: { ...card.steps, [key]: payload } }).ok
  // Filtering comes before cutting, so that an option that fails doesn't take the place of a later
  // one that passes.
  const options = makers[key]!().filter(passes).slice(0, WRITING_LIMITS.stepSuggestOptionCount)
  if (options.length === 0) throw missing('前面的步骤还没有通过，照着「结构检查」把它们改好、保存。')
  return options
}
