import { expect, test } from 'vitest'
import { inAmerican } from '../americanSpelling.ts'
import { checkGivenWordUse, editDistance, givenWordHint, splitEnglishWords } from '../givenWord.ts'
import { matchPhrase } from '../phrases.ts'
import { IRREGULAR_VERB_BASES, verbForms } from '../verbForms.ts'

test.each([
  ['Go ', 'went gone going goes'],
  ['put', 'put put putting puts'],
  ['come', 'came came,come coming comes'],
  ['get', 'got gotten getting gets'],
  ['begin', 'began begun beginning begins'],
  ['wear', 'wore worn wearing wears'],
  ['study', 'studied studied studying studies'],
  ['play', 'played played playing plays'],
  ['stop', 'stopped stopped stopping stops'],
  ['visit', 'visited visited visiting visits'],
  ['travel', 'travelled travelled travelling travels'],
  ['lie', 'lied lied lying lies'],
  ['see', 'saw seen seeing sees'],
  ['fix', 'fixed fixed fixing fixes'],
  ['wash', 'washed washed washing washes'],
])('the forms of %j', (verb, expected) => {
  const { pastList, ppList, ing, s3 } = verbForms(verb)
  expect([pastList, ppList, ing, s3].join(' ')).toBe(expected)
})

test('British and American spelling are the same', () => {
  expect(inAmerican('our neighbours travelled to the theatre, organised by mum, and were humorous there')).toBe(
    'our neighbors traveled to the theater, organized by mom, and were humorous there',
  )
  expect(inAmerican('four hours, an emphasis, a realist, a metre, wise advertising')).toBe(
    'four hours, an emphasis, a realist, a meter, wise advertising',
  )
})

test('every irregular form leads back to its verb', () => {
  expect(IRREGULAR_VERB_BASES.size).toBe(155)
  expect(IRREGULAR_VERB_BASES.get('withstood')).toBe('withstand')
})

test('a sentence in words', () => {
  expect(splitEnglishWords('Don’t give up! Tom’s well-known 3 cats can’t.')).toEqual(
    "do not give up tom's well known cats can not".split(' '),
  )
  expect(editDistance('kitten', 'sitting')).toBe(3)
})

test.each([
  ['She didn’t go.', 'go', 'base', ''],
  ['Ｓｈｅ　ｇｏｅｓ　ｈｏｍｅ．', 'go', 's3', ''],
  ['He goes to school', 'go', 's3', ''],
  ['I have gone', 'go', 'pp', ''],
  ['He put it down yesterday', 'put', 'base', ''],
  ['He gos home', 'go', null, '你写的是 gos，题目给的词是 go'],
  ['I tkae a bus', 'take', null, '你写的是 tkae，题目给的词是 take'],
  ['He keeped quiet', 'keep', null, '你写的是 keeped，题目给的词是 keep'],
  ['She is makeing a cake', 'make', null, '你写的是 makeing，题目给的词是 make'],
  ['I am writting', 'write', null, '你写的是 writting，题目给的词是 write'],
  ['My school is a good place', 'go', null, '这个词不能换（go）—— 变形算用上'],
  ['I like cookies', 'cook', null, '这个词不能换（cook）—— 变形算用上'],
  ['I walked home', 'go', null, '这个词不能换（go）—— 变形算用上'],
  ['I', 'go', null, '这个词不能换（go）—— 变形算用上'],
])('%j with the word %j', (sentence, word, matched, hint) => {
  const check = checkGivenWordUse(sentence, word)
  expect(check).toMatchObject({ used: matched !== null, matched })
  expect(givenWordHint(check, word)).toBe(hint)
})

test.each([
  ['Looked forward to the party.', 'look forward to sth', [], true],
  ['look forward to the very big party', 'look forward to sth', [], false],
  ['am good at swimming', 'be good at sth', [], true],
  ['I am good at swimming', 'be good at sth', [], false],
  ['Take part in.', 'take part in', [], true],
  ['took part in', 'take part in', [], false],
  ['make him do it', 'make sb do sth', [], false],
  ['make sb. do sth.', 'make sb do sth', [], true],
  ['enjoy yourself', 'enjoy oneself', [], true],
  ['do somebody a favor', 'do sb a favour', [], true],
  ['took his time to finish it', 'take one’s time to do sth', [], true],
  ['was the first one to leave early', 'be the first one to do', ['第一个做…的人'], false],
  ['tries one’s best to win', "try one's best to do", ['尽力做…'], true],
  ['', 'look up', [], false],
])('the phrase %j for %j', (answer, phrase, senses, fits) => {
  expect(matchPhrase(answer, phrase, senses)).toBe(fits)
})
