import { expect, test } from 'vitest'
import { pointOfRow } from '#model/paperMarking.ts'
import { serviceForTests } from '#server/testing.ts'
import { PRIMARY_SHEETS } from './primarySheets.ts'
import { SHEETS, sheetsFor } from './sheets.ts'

const { service } = await serviceForTests()

test.each(Object.values(PRIMARY_SHEETS))('what $heading tests can be practised', ({ questions }) => {
  const practice = service.inWorld(() => questions.map((question) => pointOfRow(question).practice().length))
  expect(Math.min(...practice)).toBeGreaterThan(0)
})

test.each([1, 2, 3, 4, 5, 6])('a pupil of year %i has sheets of that age', (grade) => {
  const subjects = sheetsFor({ stage: 'primary', grade }).map((name) => SHEETS[name].subject)
  expect(subjects).toEqual(['数学', '语文'])
})
