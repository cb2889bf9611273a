import { expect, test } from 'vitest'
import { RECITE_UNITS } from '#page/recite/content/reciteUnits.ts'
import { answersOf } from '#page/recite/model/recite.ts'
import { PUPIL_SENTENCES } from '#page/sentence/checks/pupilSentences.fixture.ts'
import { NOVEL_CHAPTERS } from '#seed/classics/chapters.ts'
import { RIGHT_ENGLISH, WRONG_ENGLISH } from './englishSentences.fixture.ts'
import { commonMistakes } from './sentenceMistakes.ts'

test('the usual mistakes are found', () => {
  expect(WRONG_ENGLISH.filter((text) => commonMistakes(text).length === 0)).toEqual([])
})

test('a mistake is named once, in the words of the pupil', () => {
  expect(commonMistakes("My friend don’t like apples. I'm born at 2012, i cook.")).toEqual([
    '“My friend don’t”：主语是单数，动词要跟着变。',
    '“at 2012”：年、月和季节前面用 in。',
  ])
  expect(commonMistakes('They is happy, I have been there yesterday.')).toEqual([
    '“They is”：I 后面用 am，you、we、they 后面用 are。',
    '“I have been there yesterday”：句子里有过去的时间，要用一般过去时。',
  ])
})

test('no right sentence has a mistake', () => {
  const all = [
    ...RIGHT_ENGLISH,
    ...PUPIL_SENTENCES.filter(({ isMet }) => isMet).map(({ text }) => text),
    ...RECITE_UNITS.flatMap(({ sets }) => sets.flatMap(({ items }) => items))
      .filter(({ kind }) => kind === 'sentence')
      .flatMap(answersOf),
    ...NOVEL_CHAPTERS.flatMap(({ sentences }) => sentences.map(({ en }) => en)),
  ]
  expect(all.filter((text) => commonMistakes(text).length > 0)).toEqual([])
})
