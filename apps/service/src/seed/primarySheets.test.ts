/*
 * Checks that primary pupils get material of their own level: practice close to the question they
 * are asked about, and sheets for their year in both subjects.
 */
import { expect, test } from 'vitest'
import { addPupil, findPupil } from '#model/family/pupils.ts'
import { similarTo } from '#model/practice/similarQuestions.ts'
import { type QuestionRecord, questionOfRow } from '#model/work/papers/paperMarking.ts'
import { serviceForTests } from '#server/testing.ts'
import { SHEETS, sheetsFor } from './sheets.ts'

const { service } = await serviceForTests()

// The stems repeat the questions answered wrongly in the primary sheets. Each pattern is loose:
// one of its alternatives anywhere in the text is enough.
test.each<[asked: string, year: number, practisedWith: RegExp]>([
  ['13 − 6 = ______。', 1, /−|几|多少/],
  ['17 和 15，哪个数大？______', 1, /大|小|多|少/],
  ['306 ÷ 3 = ______。', 3, /÷|每|平均/],
  ['3 吨 = ______千克。', 3, /吨|千克/],
  ['在句子末尾加标点：你吃饭了吗______', 1, /标点/],
  ['把成语补充完整：守______待兔。', 3, /错别字|填哪个字|写汉字/],
])('%s in year %i is practised with what is about the same', (stem, grade, practisedWith) => {
  // Only the first suggestion is judged; with none at all, the destructuring throws and the case
  // fails.
  const [{ similar }] = service.inWorld(() => {
    // Starts from an eighth grader's profile and overrides stage and grade, so a primary pupil
    // need not be seeded.
    const { _id } = addPupil({ ...findPupil('s-xiaomiao'), stage: 'primary', grade })
    // The cast hides that only an id and a stem are given, so the match has to come from the text.
    return similarTo(_id, questionOfRow({ id: 'row', stem } as QuestionRecord))
  })
  expect(similar.content).toMatch(practisedWith)
})

test.each([1, 2, 3, 4, 5, 6])('a pupil of year %i has sheets of that age', (grade) => {
  const subjects = sheetsFor({ stage: 'primary', grade }).map((name) => SHEETS[name].subject)
  // Exactly one sheet for each subject, maths first; an extra sheet for a year would fail here.
  expect(subjects).toEqual(['数学', '语文'])
})
