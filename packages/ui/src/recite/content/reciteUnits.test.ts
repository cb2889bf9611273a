/*
 * Checks the parser on a small made-up volume, then the real volumes for the form that decks and
 * progress need. The real files are parsed while `reciteUnits.ts` is imported, so a row that can't
 * be read fails before any test here starts.
 */
import { expect, test } from 'vitest'
import { answersOf, itemKeyOf, phraseItem, sentenceItem, wordItem } from '../model/recite.ts'
import { distinctItems } from '../model/reciteSchedule.ts'
import { parseVolume } from './parseVolume.ts'
import { itemCountOfVolume, RECITE_UNITS, RECITE_VOLUMES, unitsOfVolume } from './reciteUnits.ts'

test('a row tells its kind by its form, and the word list gathers the words', () => {
  const rows = [
    'look after sb. 照顾某人',
    'Who is it? 是谁？',
    'phrase n. 短语',
    'help n. & v. 帮助',
    'ice cream 短语 冰淇淋',
  ]
  // Windows line ends and a blank line are put in on purpose: neither may leave a trace in the
  // items.
  const [unit] = parseVolume('6a', ['# 3 At Home', '', '## 听说：家', ...rows].join('\r\n'))
  const words = [
    wordItem('短语', 'phrase', 'n.'),
    wordItem('帮助', 'help', 'n. & v.'),
    wordItem('冰淇淋', 'ice cream', '短语'),
  ]
  expect(unit).toEqual({
    id: 'u3',
    label: 'U3',
    volume: '6a',
    name: 'At Home',
    sets: [
      {
        id: 'p1',
        name: 'Period 1 · 听说：家',
        items: [phraseItem('照顾某人', 'look after sb.'), sentenceItem('是谁？', 'Who is it?'), ...words],
      },
      { id: 'words', name: 'Unit 3 · 单元词表', items: words },
    ],
  })
  // The row has no character outside ASCII, so it can't be split, and the error must quote it.
  expect(() => parseVolume('6a', '# 1 A\n## b\nno Chinese')).toThrow('no Chinese')
})

test('each volume has its four units, numbered through', () => {
  // Progress keys hold the unit's id without its volume, so an id used twice would mix the records
  // of two units.
  expect(RECITE_UNITS.map(({ id }) => id)).toEqual(Array.from({ length: 32 }, (_, at) => `u${at + 1}`))
  expect(RECITE_VOLUMES.map(({ id }) => unitsOfVolume(id).length)).toEqual(Array(8).fill(4))
  expect(itemCountOfVolume('5a')).toBe(0)
})

test.each(RECITE_UNITS)('$label is in good form', (unit) => {
  expect(unit.sets.map(({ id }) => id)).toEqual(['p1', 'p2', 'p3', 'p4', 'p5', 'p6', 'words'])
  for (const { id, items } of unit.sets) {
    expect(items.length).toBeGreaterThanOrEqual(id === 'words' ? 45 : 25)
    // A deck keeps its verdicts by item key: two equal items in one set would share a single
    // verdict.
    expect(new Set(items.map(itemKeyOf)).size).toBe(items.length)
    // The first letters of the kinds make a string such as "ppssww", which shows that phrases come
    // first, then sentences, then words.
    expect(items.map(({ kind }) => kind[0]).join('')).toMatch(id === 'words' ? /^w+$/ : /^p+s+w+$/)
  }
  // Words stand both in their period and in the word list, so repeats must go before equal Chinese
  // can count as a clash.
  const items = distinctItems(unit)
  // One prompt with two different answers would fail a pupil who writes the other.
  expect(items.filter((item, at) => items.findIndex(({ cn }) => cn === item.cn) !== at)).toEqual([])
  const sentences = items.filter(({ kind }) => kind === 'sentence').flatMap(answersOf)
  expect(sentences.filter((sentence) => !/^[A-Z].*[.?!]$/.test(sentence))).toEqual([])
})
