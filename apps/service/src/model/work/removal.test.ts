import { expect, test } from 'vitest'
import { creditBalanceOf } from '#model/family/credits.ts'
import { accountOf } from '#model/family/pupils.ts'
import { routes } from '#server/answer.ts'
import { allSlices } from '#server/store.ts'
import { serviceForTests } from '#server/testing.ts'
import { allPhotoTasks } from './papers/homeworkPhotos.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const ID = 's-xiaohe'
const WRONG_ROW = '65f0c0ffee00000000000001'

test('nothing that is stored names a deleted child, and the family pays no less', async () => {
  // What is kept by pupil is made when it is first asked for.
  const paths = routes.flatMap(({ address }) => address.match(/^GET (\/students\/:id\/[^:]+)$/)?.[1] ?? [])
  await Promise.all(paths.map((path) => as.pupil.send('GET', path.replace(':id', ID))))
  await as.pupil.post('/sessions', { studentId: ID, topic: '因式分解' })
  await as.pupil.post('/behavior/events', {
    studentId: ID,
    events: [{ eventId: 'e', eventType: 'page_enter', clientClock: new Date().toISOString(), payload: { page: '/' } }],
  })
  const ids = inWorld(() => [ID, accountOf(ID)!.userId])
  const naming = () =>
    inWorld(() => Object.entries(allSlices()))
      .filter(([, slice]) => ids.some((id) => JSON.stringify(slice).includes(id)))
      .map(([name]) => name)
  expect(naming().length).toBeGreaterThan(40)

  const balance = inWorld(() => creditBalanceOf('t-family'))
  // What a model is working on ends later.
  const photos = `/students/${ID}/homework-photos/tasks`
  const jpeg = Buffer.concat([Buffer.from('ffd8ffc0001108032003e8', 'hex'), Buffer.alloc(20_000, 7)])
  const pages = [`data:image/jpeg;base64,${jpeg.toString('base64')}`]
  const { taskId } = await as.pupil.post<{ taskId: string }>(photos, { pages })
  const late = [
    as.pupil.send('POST', `/students/${ID}/exam-papers/any/remediation/generate`, { questionIds: [WRONG_ROW] }),
    as.pupil.send('POST', `${photos}/${taskId}/analyze`, {}),
  ]
  const isUnderWay = () => allPhotoTasks().some(({ pages }) => pages.some(({ status }) => status === 'analyzing'))
  await expect.poll(() => inWorld(isUnderWay)).toBe(true)
  await as.parent.del(`/students/${ID}`)
  await Promise.all(late)
  expect(naming()).toEqual([])
  expect(inWorld(() => creditBalanceOf('t-family'))).toBe(balance)
  expect(await as.operator.get('/admin/families')).toBeTruthy()
})
