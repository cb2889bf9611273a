/*
 * Checks the English seed data together with the code that reads it: collocations found in running
 * text, the catalogue they come from, words taken apart into morphemes, and dictionary look-ups.
 * The tests use the real catalogue, word families and dictionary, not small samples made up for
 * the purpose. An edit to the data can therefore fail them just as a change in the code can. They
 * share no state and can run in any order.
 */
import { expect, test } from 'vitest'
import { lookUp } from './classics/dictionary.ts'
import { COLLOCATION_CATALOG, collocationsIn } from './collocations.ts'
import { partsOf } from './englishLibrary.ts'
import { WORD_FAMILIES } from './wordFamilies.ts'

// Each row pairs a text with the catalogue phrases it holds and the exact words that should be
// marked. An object in the middle of a phrase is marked with it ("asked me to help"), while one at
// the end is left out ("took care of", without "her brother"). Matches may overlap: "getting"
// belongs both to "'m used to getting" and to "getting up early". "We enjoy music" yields nothing,
// because 'enjoy doing sth' needs a verb after it.
test.each([
  ['She took care of her brother.', { 'take care of sb': 'took care of' }],
  [
    'He asked me to help, and I enjoyed reading it.',
    { 'ask sb to do sth': 'asked me to help', 'enjoy doing sth': 'enjoyed reading' },
  ],
  ['He is good at running, but he fell off his bike.', { 'be good at sth': 'is good at', 'fall off sth': 'fell off' }],
  ['We enjoy music and want more.', {}],
  [
    "I'm used to getting up early, and I made up my mind to try.",
    {
      'be used to doing sth': "'m used to getting",
      'get up early': 'getting up early',
      "make up one's mind": 'made up my mind',
    },
  ],
])('the collocations in %j', (text, found) => {
  // Cutting the text by `start` and `end` tests the offsets as well as the phrase; `end` is the
  // place just after the last marked character.
  const marked = collocationsIn(text).map(({ phrase, start, end }) => [phrase, text.slice(start, end)])
  // Turning the pairs into an object makes their order irrelevant, but a phrase found twice in one
  // text would show only its last match.
  expect(Object.fromEntries(marked)).toEqual(found)
})

test('every collocation stands once in the catalogue and has a Chinese sense', () => {
  const phrases = COLLOCATION_CATALOG.map(({ phrase }) => phrase)
  // indexOf gives the first place of a phrase, so a later copy is the one that differs, and a
  // failure lists the repeated phrases by name.
  expect(phrases.filter((phrase, at) => phrases.indexOf(phrase) !== at)).toEqual([])
  // The one without a sense is there for the screens that show none.
  const bare = COLLOCATION_CATALOG.filter(
    ({ senses }) => !senses.length || senses.some((sense) => !/\p{sc=Han}/u.test(sense)),
  )
  // Exactly one bare phrase is expected, so the test fails when a second one appears and also when
  // 'make a decision' is given a Chinese sense.
  expect(bare.map(({ phrase }) => phrase)).toEqual(['make a decision'])
})

test('a morpheme of two meanings has the one that fits the word', () => {
  const glosses = (word: string) => partsOf(word).map(({ gloss }) => gloss)
  // "invisible" and "inspect" both begin with "in", yet need different glosses, "not" and
  // "inwards". Only the first part of each word is compared.
  expect([glosses('invisible')[0], glosses('inspect')[0], glosses('return')[0]]).toEqual(['不', '向里', '回'])
})

test('the forms of the word families come apart into morphemes that make up the word', () => {
  // The first form of each family is skipped; only the ones after it are tested.
  const forms = WORD_FAMILIES.flatMap(({ forms }) => forms.slice(1).map(({ word }) => word))
  // The parts, joined without anything between them, must spell the word letter for letter, so a
  // word with a lost, doubled or altered letter, or with no parts at all, ends up in this list.
  const whole = forms.filter(
    (word) =>
      partsOf(word)
        .map(({ text }) => text)
        .join('') !== word,
  )
  // Its prefix is spelled like the suffix of "widen".
  expect(whole).toEqual(['endanger'])
})

test('a word that is also a form of another has the meanings of both', () => {
  // toMatchObject ignores further fields of the entry, but an array must match in length and
  // order: exactly two senses, with that of the adjective before those of "leave".
  expect(lookUp('left')).toMatchObject({ word: 'left', senses: [{ meaning: '左边的' }, { meaning: '离开；留下' }] })
  // "went" has no entry of its own to keep, so the look-up answers with that of "go".
  expect(lookUp('went')).toMatchObject({ word: 'go' })
})
