import { expect, test } from 'vitest'
import type { HomeworkPhotoTaskDetail } from '#api/homeworkPhotosApi.ts'
import type { HomeworkTaskDay } from '#api/homeworkTasksApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import { timeAgo, today } from '#model/days.ts'
import { allPhotoTasks, forgetOldPhotos } from '#model/homeworkPhotos.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PHOTOS = '/students/s-xiaohe/homework-photos'
const TASK = `${PHOTOS}/tasks/homework-photos-1`

async function filed(id: string) {
  const { items } = await as.pupil.get<MistakeFeed>('/mistake-book/students/s-xiaohe?source=photo')
  return items.find((entry) => entry.id === id)
}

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
