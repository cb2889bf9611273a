/*
 * Checks a label and a stage for each pair of system and grade, including the one grade the
 * systems name differently, grades outside 1 to 12 and an unknown system.
 */
import { expect, test } from 'vitest'
import { gradeLabel, stageOfGrade } from './school.ts'

test.each([
  ['six_three', 1, '一年级', 'primary'],
  ['six_three', 6, '六年级', 'primary'],
  ['five_four', 5, '五年级', 'primary'],
  ['five_four', 6, '预备班', 'junior'],
  ['six_three', 9, '初三', 'junior'],
  ['five_four', 10, '高一', 'senior'],
  ['six_three', 12, '高三', 'senior'],
  ['six_three', 13, '13 年级', null],
  ['five_four', 0, '0 年级', null],
  ['constructor', 6, '六年级', null],
])('%s, grade %i', (system, grade, label, stage) => {
  expect([gradeLabel(system, grade), stageOfGrade(system, grade)]).toEqual([label, stage])
})
