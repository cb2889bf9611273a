/*
 * Checks that deleting a pupil leaves neither the profile id nor the account id in any slice, and
 * that the family's balance stays put. It first fills the store through the pupil's own routes,
 * then deletes as the parent and searches the slices as JSON.
 */
import { expect, test } from 'vitest'
import { routes } from '#server/answer.ts'
import { allSlices } from '#server/store.ts'
import { serviceForTests } from '#server/testing.ts'
import { creditBalanceOf } from './credits.ts'
import { accountOf } from './pupils.ts'

const as = await serviceForTests()
const { inWorld } = as.service
const ID = 's-xiaohe'

test('nothing that is stored names a deleted child, and the family pays no less', async () => {
  // What is kept by pupil is made when it is first asked for.
  const paths = routes.flatMap(({ address }) => address.match(/^GET (\/students\/:id\/[^:]+)$/)?.[1] ?? [])
  await Promise.all(paths.map((path) => as.pupil.send('GET', path.replace(':id', ID))))
  await as.pupil.post('/sessions', { studentId: ID, topic: '因式分解' })
  await as.pupil.post('/behavior/events', {
    studentId: ID,
    events: [{ eventId: 'e', eventType: 'page_enter', clientClock: new Date().toISOString(), payload: { page: '/' } }],
  })
  // Both ids are taken down before the deletion, since the search afterwards still needs them.
  const ids = inWorld(() => [ID, accountOf(ID)!.userId])
  const naming = () =>
    inWorld(() => Object.entries(allSlices()))
      .filter(([, slice]) => ids.some((id) => JSON.stringify(slice).includes(id)))
      .map(([name]) => name)
  // Without this the empty list below could pass merely because little had been stored about the
  // child.
  expect(naming().length).toBeGreaterThan(40)

  const balance = inWorld(() => creditBalanceOf('t-family'))
  await as.parent.del(`/students/${ID}`)
  expect(naming()).toEqual([])
  expect(inWorld(() => creditBalanceOf('t-family'))).toBe(balance)
  // The operator's list of families must still be readable from what is left.
  expect(await as.operator.get('/admin/families')).toBeTruthy()
})
