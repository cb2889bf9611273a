import { expect, test } from 'vitest'
import type { HomeworkPhotoTaskDetail } from '#api/homeworkPhotosApi.ts'
import type { HomeworkTaskDay } from '#api/homeworkTasksApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import { modelChoices } from '#model/family/aiModels.ts'
import { allPhotoTasks, forgetOldPhotos } from '#model/work/papers/homeworkPhotos.ts'
import { papersOf } from '#model/work/papers/papers.ts'
import { timeAgo, today } from '#server/days.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PHOTOS = '/students/s-xiaohe/homework-photos'
const TASK = `${PHOTOS}/tasks/homework-photos-1`
const PHOTO = `data:image/jpeg;base64,${Buffer.from('ffd8ffc0001108032003e8', 'hex').toString('base64')}`

async function filed(id: string) {
  const { items } = await as.pupil.get<MistakeFeed>('/mistake-book/students/s-xiaohe?source=photo')
  return items.find((entry) => entry.id === id)
}

test('a right answer under a cross stays wrong, but gets no cause', async () => {
  const { id, blocks } = (await as.pupil.get<HomeworkPhotoTaskDetail>(TASK)).items[2]
  const judged = async (textFinal: string) => {
    const read = blocks.map(({ blockId, type, teacherMark }) => ({ blockId, type, teacherMark }))
    await as.pupil.put(`${TASK}/items/0/2/blocks`, {
      blocks: read.map((block) => (block.type === 'response' ? { ...block, textFinal } : block)),
    })
    await as.pupil.post(`${TASK}/items/0/2/verdict`, { rejudge: true })
    const { verdict } = (await as.pupil.get<HomeworkPhotoTaskDetail>(TASK)).items[2]
    return [verdict?.responseCorrect, verdict?.keyPoints?.[0].hit, (await filed(id))?.wrongCause]
  }
  expect(await judged('四边形')).toEqual(['wrong', false, '步骤跳跃'])
  expect(await judged('六边形')).toEqual(['wrong', true, undefined])
})

test('a page can’t be cropped when it couldn’t be read again', async () => {
  const [page] = await as.pupil.get<{ pageId: string }[]>(`${TASK}/pages`)
  const crop = () => as.pupil.put(`${PHOTOS}/pages/${page.pageId}/crop`, { rect: { x: 0, y: 0, w: 0.9, h: 1 } })
  const itemCount = async () => (await as.pupil.get<HomeworkPhotoTaskDetail>(TASK)).items.length
  const before = await itemCount()
  const choices = as.service.inWorld(modelChoices)
  const { ocrModel } = choices
  choices.ocrModel = ''
  await expect(crop()).rejects.toThrow(/^403/)
  choices.ocrModel = ocrModel
  expect(await itemCount()).toBe(before)
})

test('the mistake book follows a photographed item from its verdict on', async () => {
  const { id } = (await as.pupil.get<HomeworkPhotoTaskDetail>(TASK)).items[3]
  const item = `${TASK}/items/0/3`
  const blocks = [{ blockId: 'r', type: 'response', textFinal: '17' }]
  await expect(as.pupil.post(`${item}/verdict`, {})).rejects.toThrow(/^400/)
  await expect(as.pupil.put(`${item}/blocks`, { blocks, skipGate2: true })).rejects.toThrow(/^403/)
  await as.pupil.put(`${item}/blocks`, { blocks })
  await as.pupil.post(`${item}/verdict`, {})
  expect(await filed(id)).toMatchObject({ outcome: 'wrong', myAnswer: '17', correctAnswer: '13' })
  await as.pupil.del(`${PHOTOS}/items/${id}`, {})
  expect(await filed(id)).toBeUndefined()
  await as.pupil.post(`${PHOTOS}/items/${id}/restore`, {})
  await as.pupil.put(`${PHOTOS}/items/${id}/arbitration`, { responseCorrect: 'correct' })
  expect(await as.pupil.del(`${PHOTOS}/items/photo-1`, {})).toEqual({ keptMistakeBookEntry: true })
  await as.pupil.del(TASK, {})
  expect(await filed(id)).toMatchObject({ outcome: 'correct' })
})

test('what came of a photo says that it is a sample, until the question is put right', async () => {
  await as.nobody.put('/_control/homework-photos/pace', { pageMs: 0, jobsMs: 0 })
  const { taskId } = await as.pupil.post<{ taskId: string }>(`${PHOTOS}/tasks`, { pages: [PHOTO] })
  await as.pupil.post(`${PHOTOS}/tasks/${taskId}/analyze`, {})
  const { items } = await as.pupil.get<HomeworkPhotoTaskDetail>(`${PHOTOS}/tasks/${taskId}`)
  expect(items.flatMap(({ blocks }) => blocks.flatMap(({ bbox }) => bbox ?? []))).toEqual([])
  expect(await filed(items[0].id)).toMatchObject({ contextLabel: '本地示例，不读取照片内容' })

  const blocks = [{ blockId: 'q', type: 'question', textFinal: '计算：5 − 8' }]
  await as.pupil.put(`${PHOTOS}/tasks/${taskId}/items/0/0/blocks`, { blocks })
  await as.pupil.post(`${PHOTOS}/tasks/${taskId}/items/0/0/verdict`, { rejudge: true })
  const { questionText, contextLabel, subject, curriculumNames } = (await filed(items[0].id))!
  expect([questionText, contextLabel, subject, curriculumNames]).toEqual([
    '计算：5 − 8',
    undefined,
    undefined,
    undefined,
  ])
})

test('photos go after 30 days, what came of them stays', async () => {
  const [task] = as.service.inWorld(allPhotoTasks)
  const image = async () => (await as.pupil.send('GET', `${PHOTOS}/pages/${task.pages[0].pageId}/image`)).status
  const items = async () =>
    (await as.pupil.get<HomeworkPhotoTaskDetail>(`${PHOTOS}/tasks/${task.id}`)).items.map(({ verdict }) => verdict)
  const before = await items()
  const tidyUp = (days: number) => {
    task.createdAt = timeAgo(days)
    as.service.inWorld(forgetOldPhotos)
  }
  tidyUp(29)
  expect(await image()).toBe(200)
  tidyUp(30)
  expect([await image(), await items()]).toEqual([404, before])
})

test('a pupil can’t tick, and clears all but what a parent confirmed', async () => {
  const tasks = '/students/s-xiaohe/homework-tasks'
  await expect(as.pupil.put(`${tasks}/homework-task-2`, { done: true })).rejects.toThrow(/^403/)
  expect(await as.pupil.del(`${tasks}/day/${today()}`, {})).toEqual({ cleared: 5, kept: 2 })
  await as.parent.del(`${tasks}/day/${today()}`, {})
  expect((await as.pupil.get<HomeworkTaskDay>(`${tasks}?dateKey=${today()}`)).tasks).toEqual([])
})

test('what the day has isn’t listed twice; handed-in homework ticks what was written, for as long as it is there', async () => {
  const at = '/students/s-xiaomiao/homework-tasks'
  await as.parent.put('/_control/homework-tasks/pace', { ms: 0 })
  const text =
    '数学：1.背口诀 2.写作文《失败是成功之母》 3.带量角器，做第2题 4.每天玩24点 5.《作业本》第3页，字迹端正，拍照上传 6.带练习册 7.朗读P20 8.Recite P21 9.背口诀明天听写\n语文：抄写生字'
  for (const end of ['', '', '！']) await as.newcomer.post(`${at}/batches`, { dateKey: today(), text: text + end })
  await as.newcomer.post(`${at}/batches`, { dateKey: today(), text, images: ['data:'] })
  await expect(as.newcomer.post(`${at}/batches`, { dateKey: today(), text: text.repeat(40) })).rejects.toThrow(/^400/)
  const listed = () => as.newcomer.get<HomeworkTaskDay>(`${at}?dateKey=${today()}`)
  const day = async () => (await listed()).tasks
  expect((await listed()).batches).toMatchObject([{ status: 'failed', error: expect.stringContaining('照片') }])
  expect((await day()).map(({ content }) => content)).toEqual([
    '背口诀',
    '写作文《失败是成功之母》',
    '带量角器，做第2题',
    '每天玩24点',
    '《作业本》第3页，字迹端正，拍照上传',
    '带练习册',
    '朗读P20',
    'Recite P21',
    '背口诀明天听写',
    '抄写生字',
  ])

  const papers = as.service.inWorld(() => papersOf('s-xiaomiao'))
  const [{ pages, questions }] = as.service.inWorld(() => papersOf('s-xiaohe').filter((one) => one.pages.length === 2))
  const ticked = async () => (await day()).flatMap(({ done }, at) => (done ? at : []))
  const paper = {
    id: 'p',
    kind: 'homework',
    subject: '数学',
    status: 'done',
    createdAt: timeAgo(0),
    questions,
  } as const
  papers.unshift({ ...paper, pages: pages.slice(1), paidFor: [] })
  expect(await ticked()).toEqual([])
  papers[0].pages = pages
  expect(await ticked()).toEqual([1, 4])
  papers[0].subject = '语文'
  expect(await ticked()).toEqual([9])
  papers.shift()
  expect(await ticked()).toEqual([])

  // Nobody has said what these photos show, and on those nothing was read.
  const photographed = pages.map((page) => ({ ...page, isDrawn: false }))
  papers.unshift({ ...paper, subjectSource: 'auto', pages: photographed, paidFor: [] })
  expect((await listed()).autoCheck).toMatchObject({ status: 'done', reason: expect.stringContaining('学科') })
  papers[0] = { ...paper, questions: [], pages, paidFor: [] }
  expect((await listed()).autoCheck).toMatchObject({ status: 'failed' })
  expect(await ticked()).toEqual([])

  // What a parent ticks was on the page that is there.
  papers[0] = { ...paper, pages: pages.slice(1), paidFor: [] }
  await as.signedIn('admin').put(`${at}/${(await day())[1].id}`, { done: true })
  expect((await day()).filter(({ done }) => done)).toHaveLength(1)
})

test('who was let in is so to the end, though the sign-in expires meanwhile', async () => {
  await as.nobody.put('/_control/homework-photos/pace', { pageMs: 300 })
  const { taskId } = await as.pupil.post<{ taskId: string }>(`${PHOTOS}/tasks`, { pages: [PHOTO] })
  const reading = as.pupil.post(`${PHOTOS}/tasks/${taskId}/analyze`, {})
  const status = async () => (await as.pupil.get<HomeworkPhotoTaskDetail>(`${PHOTOS}/tasks/${taskId}`)).task.status
  await expect.poll(status, { interval: 10 }).toBe('analyzing')
  await as.nobody.post('/_control/expire-tokens', {})
  // Refused at its end it would have read the page, but not charged it.
  expect(await reading).toEqual({ failedPages: [] })
})
