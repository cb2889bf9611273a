import { expect, test } from 'vitest'
import { SCHOOL_SYSTEMS, type SchoolStage } from '#domain/school.ts'
import { addPupil, findPupil } from '#model/family/pupils.ts'
import { similarTo } from '#model/practice/similarQuestions.ts'
import { pointOfRow, type QuestionRecord, questionOfRow } from '#model/work/papers/paperMarking.ts'
import { HW_PHOTOS_MAX } from '#page/papers/photoAnalysis/vocabulary.ts'
import { serviceForTests } from '#server/testing.ts'
import { schoolSubjects } from './schooling.ts'
import { SHEETS, sheetsFor } from './sheets.ts'
import { worksheetsFor } from './worksheets.ts'

const { service } = await serviceForTests()

test.each<[asked: string, year: number, practisedWith: RegExp]>([
  ['13 − 6 = ______。', 1, /−|几|多少/],
  ['17 和 15，哪个数大？______', 1, /大|小|多|少/],
  ['306 ÷ 3 = ______。', 3, /÷|每|平均/],
  ['3 吨 = ______千克。', 3, /吨|千克/],
  ['在句子末尾加标点：你吃饭了吗______', 1, /标点/],
  ['把成语补充完整：守______待兔。', 3, /错别字|填哪个字|写汉字/],
])('%s in year %i is practised with what is about the same', (stem, grade, practisedWith) => {
  const [{ similar }] = service.inWorld(() => {
    const { _id } = addPupil({ ...findPupil('s-xiaomiao'), stage: 'primary', grade })
    return similarTo(_id, questionOfRow({ id: 'row', stem } as QuestionRecord))
  })
  expect(similar.content).toMatch(practisedWith)
})

test('every subject that a year is taught has a sheet, on which all questions are known', () => {
  const years = Object.entries(SCHOOL_SYSTEMS.six_three).flatMap(([stage, [first, last]]) =>
    Array.from({ length: last - first + 1 }, (_, at) => ({ stage: stage as SchoolStage, grade: first + at })),
  )
  for (const year of years) {
    const read = sheetsFor(year).map((name) => SHEETS[name].subject)
    const unread = schoolSubjects(year).filter(({ subject, enabled }) => enabled && !read.includes(subject))
    expect(unread, `year ${year.grade}`).toEqual([])
    expect(worksheetsFor(year).length, `pages of year ${year.grade}`).toBeGreaterThanOrEqual(HW_PHOTOS_MAX)
  }
  const questions = Object.values(SHEETS).flatMap((sheet) => sheet.questions)
  expect(new Set(questions.map(({ stem }) => stem)).size).toBe(questions.length)
  const known = service.inWorld(() => questions.map(pointOfRow))
  expect(known.every(({ reqId }) => reqId)).toBe(true)
})
