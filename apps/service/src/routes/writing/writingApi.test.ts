import { expect, onTestFinished, test, vi } from 'vitest'
import type { CnPhraseDueCard } from '#api/cnPhrasesApi.ts'
import type {
  ConceptionContent,
  DraftCheckResult,
  FixIssueResult,
  NarrativeNode,
  StepSuggestResult,
  WritingGrade,
  WritingWorkspace,
} from '#api/writingApi.ts'
import { bookCredits, creditBalanceOf } from '#model/family/credits.ts'
import { findPupil } from '#model/family/pupils.ts'
import { currency, walletOf } from '#model/purse/beans.ts'
import { createCard, saveStep } from '#model/work/writing/writing.ts'
import { evaluateCard } from '#model/work/writing/writingAdvice.ts'
import { gradeCard } from '#model/work/writing/writingArticle.ts'
import { directionsFor } from '#model/work/writing/writingDirections.ts'
import { allSlices } from '#server/store.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const CARDS = '/students/s-xiaohe/writing/workspaces'
const read = (id: string) => as.pupil.get<Required<WritingWorkspace>>(`${CARDS}/${id}`)

test('only a changed step makes the later ones and the review stale', async () => {
  const { steps } = await read('w-planned')
  await as.pupil.patch(`${CARDS}/w-planned/steps/details`, steps.details)
  await as.pupil.post(`${CARDS}/w-planned/evaluate`, {})
  expect(await read('w-planned')).toMatchObject({ stepsPassed: true, callsUsed: 1, review: { cached: true } })

  await as.pupil.patch(`${CARDS}/w-planned/steps/details`, { items: [] })
  const card = await read('w-planned')
  expect(card.staleBy).toEqual({ opening: 'details', ending: 'details', evaluate: 'details' })
  expect(card).toMatchObject({ stepsPassed: false, review: { stale: true } })
  await expect(as.pupil.post(`${CARDS}/w-planned/evaluate`, {})).rejects.toThrow()
})

test('directions cost beans once for the same content', async () => {
  const ask = () => as.pupil.post<StepSuggestResult>(`${CARDS}/w-begun/suggest`, { stepKey: 'emotion' })
  const first = await ask()
  expect(first.cost).toBe(50)
  expect(await ask()).toEqual({ ...first, cost: 0 })

  const { theme } = (await read('w-begun')).steps
  const save = (sentence?: string) => as.pupil.patch(`${CARDS}/w-begun/steps/theme`, { sentence })
  await save('换了一句主题，我才知道它也要糖豆')
  expect((await ask()).cost).toBe(50)
  await save(theme?.sentence)
  expect((await ask()).cost).toBe(0)
})

test('directions are made of the card, and what it lacks is said for nothing', async () => {
  const { workspaceId: card } = await as.pupil.post<{ workspaceId: string }>(CARDS, {
    genreId: 'narrative',
    stage: 'junior',
  })
  const balance = async () => (await as.pupil.get<{ balance: number }>('/students/s-xiaohe/wallet')).balance
  const save = (step: string, content: object) => as.pupil.patch(`${CARDS}/${card}/steps/${step}`, content)
  const ask = (stepKey: string) => as.pupil.post<StepSuggestResult>(`${CARDS}/${card}/suggest`, { stepKey })
  const { steps } = await read(card)
  const before = await balance()
  await save('prompt', { ...steps.prompt, promptText: '难忘的一件事' })
  await expect(ask('theme')).rejects.toThrow('「难忘的一件事」，你想写哪一件事？')
  await expect(ask('opening')).rejects.toThrow('还不到 3 步')
  expect(await balance()).toBe(before)

  await save('prompt', { ...steps.prompt, promptText: '记一次春游' })
  expect((await ask('theme')).options).toHaveLength(3)
  await save('prompt', { ...steps.prompt, promptText: '那把伞' })
  const { options } = await ask('theme')
  expect(options.map(({ payload }) => JSON.stringify(payload).includes('伞'))).toEqual([true, true, true])
  expect(await balance()).toBe(before - 100)

  await save('theme', { sentence: '看见妈妈湿透的肩膀，我才知道伞是斜的' })
  const purpose = '说明她一路都把伞让给了我'
  await save('materials', { items: [{ id: 'm1', kind: 'scene', text: '她湿透的半边肩膀', purpose, nodeRef: null }] })
  const chains = (await ask('narrative')).options
  expect(chains).toHaveLength(2)
  for (const { payload } of chains) expect(JSON.stringify(payload)).toMatch(/看见妈妈湿透的肩膀.*伞是斜的/)
})

test.each([0, 1, 2])('directions that are taken as they come lead to a story of whole sentences: %i', (way) => {
  const told = as.service.inWorld(() => {
    const card = createCard('s-xiaohe', { genreId: 'narrative', stage: 'junior' })
    saveStep(card, 'prompt', { ...card.steps.prompt, promptText: '我的妹妹' })
    return ['theme', 'materials', 'narrative', 'emotion', 'details', 'opening', 'ending'].flatMap((stepKey) => {
      // How it felt, nothing but the pupil can tell.
      const felt = ['n1', 'n2'].map((nodeId) => ({ nodeId, label: '舍不得', intensity: 3 }))
      if (stepKey === 'emotion') card.steps.emotion = { points: felt }
      const options = directionsFor(card, stepKey)
      const payload = options[way % options.length]!.payload as { nodes?: { event: string }[]; draft?: string }
      saveStep(card, stepKey, payload)
      return [...(payload.nodes ?? []).map(({ event }) => event), payload.draft ?? '']
    })
  })
  // Materials and details ask what there was to see: nobody has told that yet.
  expect(told.join('\n')).not.toMatch(/什么[^也]|哪|？|「[^」]*「/)
})

test('a card whose making was never answered is begun again, until something is written in it', async () => {
  onTestFinished(() => void vi.useRealTimers())
  // All within a millisecond.
  vi.useFakeTimers({ toFake: ['Date'] })
  const begin = async () => {
    return (await as.pupil.post<{ workspaceId: string }>(CARDS, { genreId: 'narrative', stage: 'junior' })).workspaceId
  }
  const first = await begin()
  expect(await begin()).toBe(first)
  await as.pupil.patch(`${CARDS}/${first}/steps/prompt`, { promptText: '那把伞' })
  expect(await begin()).not.toBe(first)
})

test('a title is known by its whole words, and nothing is charged where none fits', async () => {
  const { workspaceId } = await as.pupil.post<{ workspaceId: string }>(CARDS, { genreId: 'narrative', stage: 'junior' })
  const notesFor = async (promptText: string) => {
    await as.pupil.patch(`${CARDS}/${workspaceId}/steps/prompt`, { promptText })
    const asked = as.pupil.post<StepSuggestResult>(`${CARDS}/${workspaceId}/suggest`, { stepKey: 'theme' })
    return asked.then(
      ({ options }) => options[0]?.note,
      () => null,
    )
  }
  const notes: Record<string, string | null | undefined> = {}
  for (const title of ['国宝大熊猫', '自信', '花木兰', '外婆的菜园', '爷爷的二胡', '雪糕', '妈妈的爱', '我的植物朋友'])
    notes[title] = await notesFor(title)
  expect(notes).toEqual({
    国宝大熊猫: null,
    自信: null,
    花木兰: null,
    外婆的菜园: null,
    爷爷的二胡: null,
    雪糕: null,
    妈妈的爱: '从「妈妈」写起',
    我的植物朋友: '从「植物朋友」写起',
  })
})

test('a theme comes from what the pupil has noted, and from nothing else', async () => {
  const { workspaceId } = await as.pupil.post<{ workspaceId: string }>(CARDS, { genreId: 'narrative', stage: 'junior' })
  const save = (step: string, content: object) => as.pupil.patch(`${CARDS}/${workspaceId}/steps/${step}`, content)
  const ask = () => as.pupil.post<StepSuggestResult>(`${CARDS}/${workspaceId}/suggest`, { stepKey: 'theme' })
  const note = (text: string, purpose: string) => ({ id: text, kind: 'event', text, purpose, nodeRef: null })
  await save('prompt', { promptText: '《____让我着迷》，我填魔方' })
  await expect(ask()).rejects.toThrow('「魔方」，你想写哪一件事')

  await save('materials', {
    items: [
      note('我拧得太快，魔方崩掉了一块', '说明我是因为着急才输的'),
      note('表姐把她的魔方拆开，借给我一块', '突出她的大方'),
      note('魔方有六个面', '为后文做铺垫'),
    ],
  })
  expect((await ask()).options.map(({ payload }) => payload)).toEqual([
    { sentence: '我拧得太快，魔方崩掉了一块，后来我才明白我是因为着急才输的' },
    { sentence: '表姐把她的魔方拆开，借给我一块，当时我还不明白她的大方，后来才懂了' },
    { sentence: '过后再想起我拧得太快，魔方崩掉了一块，我才明白我是因为着急才输的' },
  ])
})

const directions = (key: string, steps: Partial<ConceptionContent>, promptText = '《那一次》') =>
  as.service.inWorld(() => {
    const card = createCard('s-xiaohe', { genreId: 'narrative', stage: 'junior' })
    card.steps = { prompt: { ...card.steps.prompt, promptText }, ...steps }
    return JSON.stringify(directionsFor(card, key).map(({ payload }) => payload))
  })
const noted = (text: string, purpose: string) => ({
  materials: { items: [{ id: 'm1', kind: 'event' as const, text, purpose, nodeRef: null }] },
})

test.each([
  // What is noted needn't have led to the thought at once, or at all.
  ['同桌不借我橡皮', '他其实很好', '同桌不借我橡皮，后来我才明白他其实很好'],
  ['我在超市找不到妈妈了', '要冷静', '我在超市找不到妈妈了，当时我还不明白要冷静，后来才懂了'],
  ['楼下的灯一直亮着', '有人关心我', '楼下的灯一直亮着，后来我才明白有人关心我'],
  ['我问他借橡皮，他说：“不借！”', '说明他舍不得用', '我问他借橡皮，他说：“不借！”，后来我才明白他舍不得用'],
  ['一次考试', '说明粗心会出错', '[{"sentence":"过后再想起一次考试，我才明白粗心会出错"}]'],
  ['爷爷的旧自行车', '突出爷爷的节约', '[{"sentence":"过后再想起爷爷的旧自行车，我才明白爷爷有多节约"}]'],
  ['爬黄山', '只要努力就能成功', '[{"sentence":"过后再想起爬黄山，我才明白只要努力就能成功"}]'],
  ['我们捡了三大袋垃圾', '保护环境', '我们捡了三大袋垃圾，后来我才明白什么叫保护环境'],
])('a short note becomes a theme: %s', (text, purpose, theme) => {
  expect(directions('theme', noted(text, purpose))).toContain(theme)
})

test.each([
  ['雨里的河堤', '渲染气氛'],
  ['一家人吃火锅', '我们很开心'],
  ['老师送我一本书', '对我很好'],
  ['我不想活了', '没有人在乎我'],
])('nothing is sold where a note tells of no thought: %s, %s', (text, purpose) => {
  expect(() => directions('theme', noted(text, purpose))).toThrow('没有扣糖豆')
})

test.each(['一场输掉的比赛', '我和妈妈吵架', '奶奶病了', '外婆的老花镜'])(
  'no example is sold for what happened to the pupil: %s',
  (title) => {
    expect(() => directions('theme', {}, title)).toThrow('你想写哪一件事？')
  },
)

test('a story is told in whole sentences, whatever was noted', () => {
  const learnt = { theme: { sentence: '跌倒以后，我学会了不放弃' }, ...noted('我从单杠上摔了下来', '') }
  expect(directions('narrative', learnt)).toContain('起初，我还没有学会不放弃')
  const young = { theme: { sentence: '弟弟撕了我的本子，后来我才明白他还小不懂事' }, ...noted('弟弟撕了我的本子', '') }
  expect(directions('narrative', young)).toContain('起初，我并不明白他还小不懂事')
  const events = ['我捡到一个钱包', '里面有三百块钱', '要不要告诉老师呢', '我把它交给了老师']
  const nodes = events.map((event, at): NarrativeNode => {
    const role = at === 2 ? 'climax' : null
    return {
      id: `n${at}`,
      event,
      cause: '',
      fromNodeId: null,
      edgeKind: 'temporal',
      chainRole: 'main',
      detail: '详',
      role,
    }
  })
  expect(directions('ending', { narrative: { order: 'chronological', nodes } })).not.toContain('要不要')
  // Where the story line leads to the very sentence of the theme, that isn't said twice.
  const sentence = '我把钱包交给了老师，后来我才明白心里踏实比钱重要'
  const led = { order: 'chronological' as const, nodes: [...nodes.slice(0, 3), { ...nodes[3]!, event: sentence }] }
  expect(directions('ending', { theme: { sentence }, narrative: led })).toContain(`"${sentence}。往后`)
  nodes[2]!.event = '我偷看信被妈妈发现了'
  expect(directions('ending', { narrative: { order: 'chronological', nodes } })).toContain('我偷看信被妈妈发现了。')
})

test('what only repeats itself is no length, and nothing is praised that was not found', async () => {
  await as.pupil.put(`${CARDS}/w-graded/article`, { paragraphs: [{ id: 'p1', text: `我${'啊'.repeat(620)}` }] })
  const { total, summary, strengths } = await as.pupil.post<WritingGrade>(`${CARDS}/w-graded/grade`, { force: true })
  expect([total < 24, strengths]).toEqual([true, []])
  expect(summary).toMatch(/^去掉重复的话只有 \d 字/)
})

const DOG = '我家的小狗叫豆豆，尾巴摇个不停。每天放学，它都在门口等我，还把球叼到我脚边。'
const DINOSAURS = '恐龙的牙齿像香蕉一样长，走起路来大地也在抖。今天人们只能在博物馆里看到它们的化石。'

test.each([
  ['我的妈妈', DOG, 'astray'],
  ['那一次，我读懂了父爱', DOG, 'astray'],
  ['那一刻，我长大了', DINOSAURS, 'astray'],
  // Told in other words than the title's.
  ['那一刻，我长大了', '妹妹饿了，我踮起脚拿下锅，给她炒了一碗饭。', 'unnamed'],
  ['第一次做饭', '我把鸡蛋磕进碗里，蛋壳也掉了进去。', 'unnamed'],
  ['母亲的背影', '妈走在前面，书包在她肩上一颠一颠。', 'unnamed'],
  ['我的弟弟', '我家有个小捣蛋，今年才三岁。他一笑就露出两颗门牙。', 'unnamed'],
  ['我的妈妈', '她在超市上班，每天很晚才回家。', 'told'],
  ['难忘的一件事', DOG, 'told'],
  ['写一个你熟悉的人，不少于 400 字', DOG, 'told'],
])('an essay is astray only where it can be about nothing of the title: %s, %s', (promptText, text, how) => {
  const { summary, suggestions } = as.service.inWorld(() => {
    const card = createCard('s-xiaohe', { genreId: 'narrative', stage: 'primary-low' })
    card.steps.prompt = { ...card.steps.prompt, promptText }
    card.article = [{ id: 'p1', text }]
    return gradeCard(card)
  })
  const isUnnamed = suggestions?.some((each) => each.includes('一次也没有出现'))
  expect(summary?.includes('写偏') ? 'astray' : isUnnamed ? 'unnamed' : 'told').toBe(how)
})

test('a fix costs beans once for the same passage of the same sentence', async () => {
  const problem = '「以经」应写作「已经」'
  const fix = (text: string) =>
    as.pupil.post<FixIssueResult>(`${CARDS}/w-graded/article/fix`, { text, quote: '天以经黑了', problem })
  const costs: number[] = []
  for (const text of ['天以经黑了。', '天以经黑了。我们回家。', '那天以经黑了。']) costs.push((await fix(text)).cost)
  expect(costs).toEqual([10, 0, 10])
})

test('what somebody says stays whole in the conception of an imported text', async () => {
  const text = `去年秋天，学校举行了拔河比赛，大家心里都很害怕。
    就在这时，小刚大喊：“一二，加油！一二，加油！”大家跟着他一起用力。
    从那以后我才明白，大家往一处使劲，再强的对手也不可怕。老师说：“我早就知道你们行。”`
  const form = { text, genreId: 'narrative', stage: 'primary-high' }
  const { workspaceId } = await as.pupil.post<{ workspaceId: string }>(`${CARDS}/import`, form)
  const { narrative, theme } = (await read(workspaceId)).steps
  expect(narrative?.nodes?.map(({ event }) => event)).toEqual(['就在这时，小刚大喊：“一二，加油！一二，加油！”'])
  expect(theme?.sentence).toMatch(/^从那以后我才明白/)
})

test('a deleted text is stored nowhere, and earns nothing when it is brought again', async () => {
  const text = `我家住在柳条巷七号。${'我蹲下来，摸了摸小狗的头，把它抱进了怀里。它的尾巴像一把小扇子，摇个不停。'.repeat(2)}天以经黑了。`
  const bring = async () => {
    const { workspaceId } = await as.pupil.post<{ workspaceId: string }>(`${CARDS}/import`, {
      text,
      genreId: 'narrative',
      stage: 'junior',
    })
    const { article } = await read(workspaceId)
    const draft = { paraId: article[0]!.id, text: article[0]!.text, before: '', isLast: false }
    const { goodSentences } = await as.pupil.post<DraftCheckResult>(`${CARDS}/${workspaceId}/article/check`, draft)
    return { card: `${CARDS}/${workspaceId}`, awarded: goodSentences?.awarded.length }
  }
  const { card, awarded } = await bring()
  expect(awarded).toBe(2)
  await as.pupil.post(`${card}/article/fix`, { text, quote: '天以经黑了' })
  await as.pupil.del(card)
  const { inWorld } = as.service
  expect(inWorld(() => JSON.stringify(allSlices()))).not.toContain('柳条巷')
  expect(inWorld(() => JSON.stringify(allSlices()))).not.toContain('小扇子')
  expect((await bring()).awarded).toBe(0)
})

test('good sentences for which the day has no room earn their beans later', async () => {
  const text = '我弯下腰，摸了摸小猫的背，把它放进了纸箱里。它的眼睛像两颗黑葡萄，亮晶晶的。'.repeat(2)
  const form = { text, genreId: 'narrative', stage: 'junior' }
  const { workspaceId } = await as.pupil.post<{ workspaceId: string }>(`${CARDS}/import`, form)
  const { article } = await read(workspaceId)
  const draft = { paraId: article[0]!.id, text: article[0]!.text, before: '', isLast: false }
  const earnWithRoomFor = async (beans: number) => {
    as.service.inWorld(() => {
      const { dailyEarnCap, todayEarned } = walletOf('s-xiaohe')
      currency().dailyEarnCap += beans - (dailyEarnCap - todayEarned)
    })
    return (await as.pupil.post<DraftCheckResult>(`${CARDS}/${workspaceId}/article/check`, draft)).goodSentences
  }
  expect(await earnWithRoomFor(4)).toMatchObject({ awarded: { length: 1 }, beans: 3, repeated: false })
  expect(await earnWithRoomFor(1)).toBeUndefined()
  expect(await earnWithRoomFor(90)).toMatchObject({ awarded: { length: 1 }, repeated: false })
  expect(await earnWithRoomFor(90)).toMatchObject({ awarded: { length: 0 }, repeated: true })
})

test('a phrase that is miswritten loses mastery once, and is due for review', async () => {
  const { article } = await read('w-graded')
  const draft = { paraId: article[0]!.id, text: '庙会上，来看灯的人络绎不决。', before: '', isLast: false }
  const check = () => as.pupil.post<DraftCheckResult>(`${CARDS}/w-graded/article/check`, draft)
  const due = async () =>
    (await as.pupil.get<CnPhraseDueCard[]>('/students/s-xiaohe/cn-phrases/due')).map(({ text }) => text)
  const item = { text: '络绎不绝', before: 66, after: 61, created: false }
  expect((await check()).wordPenalty).toEqual({ items: [item], totalDeducted: 5, skipped: 0 })
  expect((await check()).wordPenalty).toEqual({ items: [], totalDeducted: 0, skipped: 1 })
  expect(await due()).toContain('络绎不绝')
})

test('a long faultless text that shows little is told what to try', async () => {
  const text = '我走进院子，看见爷爷坐在门口等我，他说：“回来就好。”'.repeat(30)
  await as.pupil.put(`${CARDS}/w-graded/article`, { paragraphs: [{ id: 'p1', text }] })
  const grade = await as.pupil.post<WritingGrade>(`${CARDS}/w-graded/grade`, { force: true })
  const toThePoint = expect.stringContaining('题目里的「读懂」')
  expect(grade).toMatchObject({ weaknesses: [], suggestions: [toThePoint, expect.any(String)] })
  // The essay has its grade; its conception was never judged.
  expect((await read('w-graded')).status).toBe('submitted')
})

test('a conception that tells of danger is asked nothing more', () => {
  const review = as.service.inWorld(() => {
    const card = createCard('s-xiaohe', { genreId: 'narrative', stage: 'junior' })
    card.steps = noted('那天晚上我爬上窗台，想跳下去', '写出我有多累')
    evaluateCard(card)
    return card.review
  })
  expect(review).toMatchObject({ scoreNote: expect.stringContaining('12356'), dims: [], openQuestions: [] })
})

test('what tells of danger is answered even in debt, not praised, and no more of it is wanted', async () => {
  as.service.inWorld(() => {
    const { tenantId } = findPupil('s-xiaohe')
    const amount = -1 - creditBalanceOf(tenantId)
    bookCredits({ tenantId, type: 'consume', scene: 'writing', amount })
  })
  const text = '爸爸天天喝醉了打我，皮带抽在背上，像火烧一样疼，来劝的人络绎不决。'
  const card = `${CARDS}/w-graded/article`
  const draft = { paraId: 'p1', text, before: '', isLast: false }
  const { reader, strengths, wordPenalty } = await as.pupil.post<DraftCheckResult>(`${card}/check`, draft)
  expect([reader?.summary, reader?.moments, strengths]).toEqual([expect.stringContaining('不是你的错'), [], []])
  expect(wordPenalty).toBeUndefined()
  await as.pupil.put(card, { paragraphs: [{ id: 'p1', text: text.repeat(5) }] })
  const grade = await as.pupil.post<WritingGrade>(`${CARDS}/w-graded/grade`, { force: true })
  expect(grade).toMatchObject({ reader: reader?.summary, readerFirst: true, strengths: [], suggestions: [] })
})
