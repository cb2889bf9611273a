/*
 * Checks the imagery generator, from its number wording up to whole entries and refused sources,
 * on eight words out of the real source files. The tests share one `sample`, which none of them
 * may change; `edited` hands out copies with one file altered, and `entryOf` builds a word's entry
 * after demanding that nothing at all is wrong. The expected texts quote the source data, so a
 * change to the file of one of these words can break them. The last group breaks one thing at a
 * time and expects exactly one fault.
 */
import { describe, expect, test } from 'vitest'
import { SourceError } from '../generator.ts'
import { assemble, generate, readSources, type Sources } from './buildImagery.ts'
import type { Facts, Verb } from './facts.ts'
import { chineseNumber, signed } from './wording.ts'

const all = readSources()
/** One word of each form, and two nouns that depart from theirs. */
const WORDS = ['watch', 'light', 'bag', 'eye', 'lip', 'bad', 'born', 'now']
/**
 * The words stand in `WORDS` in the order of their positions, which the index test relies on.
 * `icons.txt` has to come along, since an icon without a drawing is a fault.
 */
const sample: Sources = Object.fromEntries(
  ['icons.txt', ...WORDS.map((word) => `${word}.json`)].map((name) => [name, all[name]]),
)

/**
 * The JSON is parsed afresh on each call, so an edit never reaches `sample`. What `edit` returns
 * is ignored, which allows one-liners with `pop` or `Object.assign`.
 */
function edited<T = Facts>(word: string, edit: (source: T) => unknown): Sources {
  const source = JSON.parse(sample[`${word}.json`])
  edit(source)
  return { ...sample, [`${word}.json`]: JSON.stringify(source) }
}

/**
 * The problems of all the given sources count here, not just those of `word`, so an edit that
 * upsets another word fails too.
 */
function entryOf(word: string, sources = sample) {
  const { entries, problems } = assemble(sources)
  expect(problems).toEqual([])
  return entries.find((entry) => entry.word === word)!
}

// Zeros between digits are read as one 零, as in 703 and 1040; zeros at the end are not read as 零,
// as in 680 and 1000.
test.each([
  [512, '五百一十二'],
  [680, '六百八十'],
  [703, '七百零三'],
  [1000, '一千'],
  [1040, '一千零四十'],
  [1302, '一千三百零二'],
])('%i is %s', (value, text) => expect(chineseNumber(value)).toBe(text))

// On paper the first three differences are -53.95, 53.05 and 156.75, each halfway between two
// roundings, so the rows fix which way each one goes. The last row keeps a tiny negative from
// reading "-0.0".
test.each([
  [-1045.84 - -991.89, '-53.9'],
  [-965.01 - -1018.06, '+53.0'],
  [-1096.33 - -1253.08, '+156.8'],
  [-0.01, '+0.0'],
])('the difference %d reads %s', (value, text) => expect(signed(value)).toBe(text))

test('the index is in the order of the positions, and the report counts it', () => {
  const { files, report } = generate(sample)
  // Only the lines of the closing table match, two spaces, a quoted key and its constant; the
  // entries themselves stand on lines that begin with `const`.
  expect([...files['wordImagery.entries.ts'].matchAll(/^ {2}'(\w+)': [A-Z]+,$/gm)].map(([, key]) => key)).toEqual(WORDS)
  expect(report[0]).toBe('8 entries')
})

describe('the lead line', () => {
  test.each([
    [
      'light',
      '（primary，树上坐标 -806.99 / -705.2，b 3，idx 276，第 697 条，第八轮第五百一十二班）。⇒ 与上一批 chair 分界（idx 275）',
    ],
    ['light', '（光） / 会发亮的器具（灯） / '],
    ['bag', '这一批接 light，从「让人看得见的那一片亮（the brightness that lets us see）」'],
    ['bag', '（x 差 -101.4、y 差 -120.9）。 ⇒ 四义'],
    [
      'bad',
      '属核心形容词（s:evaluate / primary / f:0.79，树上坐标 519.32 / -1068.88，b 3，idx 1038，第 1038 条，第八轮第八百五十三班）',
    ],
    ['now', '此刻（现在）/ 当今（如今）/ '],
  ])('of %s holds %s', (word, part) => expect(entryOf(word).leadSub).toContain(part))
})

describe('citations', () => {
  // The second sense of bad cites MW 2 and AHD 2 but no Britannica number. Its `when` therefore
  // names two dictionaries, while the gloss and the source quote Britannica's first sense with its
  // own example.
  test('a sense that a dictionary lacks is left out of `when`, and stands under 1 in its own words', () => {
    const { senses, source } = entryOf('bad')
    expect(senses[1].when).toBe('13c 起（unpleasant）· MW 形容词 2 / AHD 2')
    const clause = '1 unpleasant（Bad weather spoiled our picnic.）（Britannica 1）'
    expect(senses[1].gloss).toContain(`；${clause}；unpleasant 义 13c（Etymonline bad adj.）`)
    expect(source).toContain(` 义2 ${clause} 义3 `)
    expect(source).toMatch(/^释义为自拟，未逐条核对下列词典：Etymonline bad bad \(adj\.\) /)
  })

  // Each row gives a part of the fifth chain step, of the first quiz answer and of the chain note.
  // For eye the step ends with the period 16c and the answer drops it; for light both keep OE.
  test.each([
    [
      'light',
      '光（MW 名词 1 / AHD 1 / Britannica 1 / OE）',
      '光（MW 名词 1 / AHD 1 / Britannica 1 / OE）',
      'Britannica 1—2。',
    ],
    [
      'eye',
      '留神（MW 名词 1 / AHD 3 / Britannica 1 / 16c）',
      '留神（MW 名词 1 / AHD 3 / Britannica 1）',
      'MW 名词 1—2；',
    ],
    ['lip', '顶嘴（MW 名词 4）', '顶嘴（MW 名词 4）', 'AHD 1—3；Britannica 1。'],
    ['bad', '严重（MW 形容词 4 / AHD 4 / Britannica 3 / 15c）', '变的是「说哪坏」', 'AHD 1—4；Britannica 1。'],
    ['born', '天生（MW 2 / AHD 2 / Britannica 2 / 14c）', '天生的（MW 2 / AHD 2 / Britannica 2）', 'Britannica 1—2。'],
    [
      'now',
      '马上（MW 副词 3 / AHD 3 / Britannica 3 / 14c）',
      '变的是「这一刻怎么指」',
      'now ← OE nu；MW 副词/连词 1—4；AHD 1—4；Britannica 副词用法条目。',
    ],
  ])('%s sums up, answers and proves in its form', (word, step, answer, proof) => {
    const { chain, quiz, chainNote } = entryOf(word)
    expect(chain[4].d).toContain(step)
    expect(quiz[0].a).toContain(answer)
    expect(chainNote).toContain(proof)
  })

  // The first word of each contrast text is the dictionary it cites: bad takes MW four times,
  // while born and eye change to AHD after two.
  test.each([
    ['bad', 'MW MW MW MW'],
    ['born', 'MW MW AHD AHD'],
    ['eye', 'MW MW AHD AHD'],
  ])('the contrasts of %s cite %s', (word, tags) =>
    expect(
      entryOf(word)
        .contrast.map(([, text]) => text.split(' ')[0])
        .join(' '),
    ).toBe(tags),
  )

  // After the semicolon an example normally starts small, as in "the milk has gone bad"; "I" must
  // not become "i". The new example still has to contain the word and the cue of its sense, or
  // `entryOf` would fail.
  test('a contrast sentence ends with the example, in which I keeps its capital', () => {
    const sources = edited('bad', ({ senses }) => Object.assign(senses[3], { example: 'I have a bad cold.' }))
    const { contrast } = entryOf('bad', sources)
    expect(contrast[0][2]).toBe('The bread is still fresh; the milk has gone bad.')
    expect(contrast[3][1]).toMatch(/⇒ 一句：I only have a mild cough; I have a bad cold\.$/)
  })

  // Only the third sense is given another class. The label 副词 stands before 1 and isn't repeated
  // before 2; 连词 stands before 3 and not before 4.
  test('a class is named once in the list, before its first sense', () => {
    const { etym } = entryOf(
      'now',
      edited('now', ({ senses }) => Object.assign(senses[2], { class: '连词' })),
    )
    expect(etym).toContain(
      'Merriam-Webster：副词 1 at this moment；2 these days；连词 3 right away；4 to begin, well。',
    )
  })

  // Giving a reason in place of Britannica's list makes that list count as empty, so a third
  // citation left in a sense would be a fault. That is why the loop cuts `cites` to two.
  test('a sound that two of the sources lack is marked so everywhere, and never dated', () => {
    const sources = edited('born', (facts) => {
      Object.assign(facts, {
        field: 'interj',
        etymology: '哭声拟声',
        sound: 'first cry',
        britannica: { reason: '未单列' },
      })
      for (const sense of facts.senses) Object.assign(sense, { era: '拟声', cites: sense.cites.slice(0, 2) })
    })
    const { senses, etym, chain, chainNote, quiz, contrast } = entryOf('born', sources)
    expect(senses[1].when).toBe('拟声起（so from birth）· MW 感叹词 2 / AHD 2 / Britannica 例外')
    expect(senses[1].gloss).toContain(
      '；Britannica 无独立条目（未单列）（She is a born dancer.）（Britannica 例外）；Etymonline 无独立条目，按拟声构词（born）',
    )
    expect(etym).toMatch(
      /born \(interj\.\) 哭声拟声，Etymonline 无独立条目。.*Britannica 无独立条目（未单列），按 MW\/AHD 用法对照。$/,
    )
    expect(chain[4].d).toContain('天生（MW 2 / AHD 2 / Britannica 例外）')
    expect(chainNote).toContain('Etymonline born 无独立条目（哭声拟声）；')
    expect(quiz[1].a).toMatch(/^Etymonline 无独立条目，按拟声构词说明（first cry）。⇒/)
    expect(quiz[2].a).toContain('Britannica 例外：无独立条目；Etymonline 无独立条目。')
    expect(contrast[2][1]).toMatch(/^MW /)
  })
})

describe('nothing is written when', () => {
  // Changes the first sense of bad only, so the faults expected below speak of `senses[1]`,
  // counted from one.
  const sense = (changes: object) => edited('bad', ({ senses }) => Object.assign(senses[0], changes))
  const facts = (changes: object, word = 'bad') => edited(word, (source) => Object.assign(source, changes))
  const icons = (edit: (text: string) => string) => ({ ...sample, 'icons.txt': edit(sample['icons.txt']) })

  // A value of undefined disappears in `JSON.stringify`, so that row tests a key that is really
  // absent. Rows that append a drawing put it on a line of its own, because `icons.txt` is read by
  // lines.
  test.each<[string, Sources, RegExp]>([
    ['a file is no JSON', { ...sample, 'bad.json': '{' }, /^bad\.json: SyntaxError/],
    ['a fact is empty', facts({ image: ' ' }), /^bad\.json: image is empty$/],
    ['a fact is missing', sense({ scene: undefined }), /^bad\.json: senses\[1\]\.scene is missing$/],
    ['a key is mistyped', sense({ parner: 'good' }), /parner is not known$/],
    ['a fact holds markup', facts({ account: '很<b>坏</b>' }), /account holds markup$/],
    ['a verb holds a line break', facts({ core: '醒着\n盯着' }, 'watch'), /^watch\.json: core holds a line break$/],
    ['a list is too short', edited('bad', ({ chain }) => chain.pop()), /chain has 3 items, not 4$/],
    ['a family is short of a word', edited('bad', ({ family }) => family.pop()), /family has 7 items, not 8$/],
    ["a verb's lists fit no pattern", edited<Verb>('watch', ({ family }) => family.pop()), /have 2, 4, 7, 3 items/],
    ['a fact brings a marker of its own', facts({ account: '坏 → 更坏' }), /has 6 "→", not 5$/],
    ['a number exceeds its list', sense({ cites: [1, 1, 4] }), /cites britannica 4, which lists 3$/],
    ['a partner is no boundary word', sense({ partner: 'nice' }), /the partner nice is not/],
    ['a cue is not in the example', sense({ cue: 'too bad' }), /the cue is not taken/],
    ['two words share an example', sense({ example: 'She has a bad cold.', cue: 'bad' }), /shares an example with bad/],
    ['the predecessor has no entry', facts({ after: 'welcome' }), /welcome has no sound entry at position 1037$/],
    ['two words share a position', facts({ position: 1 }), /has the position of/],
    ['a key has no drawing', icons((text) => text.replace(/^badgate .*$/m, '')), /^bad\.json: badgate has no drawing$/],
    [
      'two keys share a drawing',
      icons((text) => `${text}\na <path d="M1 1h2"/>\nb <path d="M1 1h2"/>`),
      /b has the same drawing as a$/,
    ],
    [
      'a drawing is more than outlines',
      icons((text) => `${text}\na <path d="M1 1h2" fill="red"/>`),
      /^icons\.txt:\d+: a holds/,
    ],
    ['a drawing has too many shapes', icons((text) => `${text}\na ${'<circle r="1"/>'.repeat(12)}`), /a has 12 shapes/],
  ])('%s', (_, sources, problem) => {
    expect(() => generate(sources)).toThrow(SourceError)
    // The list must hold this one problem and no other, so a single mistake may not set off
    // further faults elsewhere.
    expect(assemble(sources).problems).toEqual([expect.stringMatching(problem)])
  })
})
