import { expect, onTestFinished, test, vi } from 'vitest'
import { addPupil, type Pupil } from '#model/family/pupils.ts'
import { serviceForTests } from '#server/testing.ts'
import { courseOf } from './learnedLine.ts'

const as = await serviceForTests()
const { inWorld } = as.service

const goTo = (day: string) => vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(`${day}T08:00:00+08:00`) })

/** The year and term that is being taught, and whether it begins or is over. */
function taughtTo(pupil: Pupil): string {
  const { units, place } = inWorld(() => courseOf(pupil, '数学'))
  const { grade, volume } = units[place]
  const ofTerm = units.filter((unit) => unit.volume === volume)
  const part = units[place] === ofTerm[0] ? ' begins' : units[place] === ofTerm.at(-1) ? ' is over' : ''
  return `${grade}${'ab'[volume.term]}${part}`
}

const DAYS = ['2026-06-30', '2026-08-31', '2026-09-02', '2027-02-10', '2027-04-20']
const OVER = '5b is over'
const IN_TIME = [OVER, OVER, '6a begins', '6a is over', '6b']

test.each([
  ['never', [OVER, OVER, OVER, OVER, OVER]],
  ['2026-06-20', IN_TIME],
  ['2026-07-15', IN_TIME],
  ['2026-09-01', IN_TIME],
  ['2026-11-20', [OVER, OVER, OVER, '6a is over', '6b']],
])('whoever is moved up (%s) is taught what its year has come to, and never falls back', async (movedUp, taught) => {
  onTestFinished(() => void vi.useRealTimers())
  for (const academicSystem of ['six_three', 'five_four'] as const) {
    goTo('2026-03-10')
    const fields = { tenantId: 't-family', name: '小升', stage: 'primary', grade: 5, academicSystem } as const
    const pupil = inWorld(() => addPupil(fields))
    const seen: string[] = []
    for (const day of [...DAYS, movedUp].sort()) {
      if (day === 'never') continue
      goTo(day)
      if (day === movedUp) await as.signedIn('parent').post(`/students/${pupil._id}/advance-grade`)
      else seen.push(taughtTo(pupil))
    }
    expect(seen, academicSystem).toEqual(taught)
  }
})

test('another school system in autumn leaves a child who is still to be moved up where it was', async () => {
  onTestFinished(() => void vi.useRealTimers())
  goTo('2026-03-10')
  const pupil = inWorld(() => addPupil({ tenantId: 't-family', name: '小留', stage: 'primary', grade: 5 }))
  goTo('2026-09-10')
  await as.signedIn('parent').put(`/students/${pupil._id}`, { academicSystem: 'five_four', stage: 'primary', grade: 5 })
  expect(taughtTo(pupil)).toBe(OVER)
})
