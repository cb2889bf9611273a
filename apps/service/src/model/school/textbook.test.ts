import { expect, onTestFinished, test, vi } from 'vitest'
import { SCHOOL_YEARS } from '#seed/schoolYear/index.ts'
import { termNow } from './learnedLine.ts'
import { requirementsOf, SYLLABUS } from './syllabus.ts'
import { volumesOf } from './textbook.ts'

test.each([...SYLLABUS.keys()])('the book of %s has each requirement once, and the table no other name', (subject) => {
  const inBook = volumesOf(subject).flatMap(({ units }) =>
    units.flatMap(({ lessons }) => lessons.map(({ requirement }) => requirement)),
  )
  const named = ({ stage, name }: (typeof inBook)[number]) => `${stage} ${name}`
  expect(
    requirementsOf(subject)
      .filter((one) => !inBook.includes(one))
      .map(named),
  ).toEqual([])
  expect(inBook.filter((one, place) => inBook.indexOf(one) !== place).map(named)).toEqual([])
  const known = new Set(requirementsOf(subject).map(({ name }) => name))
  const lines = (SCHOOL_YEARS[subject] ?? '').split('\n').filter((line) => line.includes(' | '))
  expect(lines.flatMap((line) => line.split(' | ')[1].split('；')).filter((name) => !known.has(name))).toEqual([])
})

test.each([
  ['2026-09-01', 0],
  ['2026-10-30', 0.39],
  ['2027-01-31', 0.99],
  ['2027-02-04', 1],
  ['2027-02-20', 0],
  ['2027-07-15', 1],
])('by %s a share of %d of the term has passed', (day, share) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${day}T08:00:00+08:00`) })
  onTestFinished(() => void vi.useRealTimers())
  expect(termNow().passed).toBeCloseTo(share, 2)
})
