import { expect, test } from 'vitest'
import { SCHOOL_YEARS } from '#seed/schoolYear/index.ts'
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
