import { phraseItem, type ReciteItem, type ReciteUnit, sentenceItem, wordItem } from '../model/recite.ts'

/** The English, a part of speech for words, and the Chinese from its first character on. */
const ROW = /^([ -~]+?) (?:((?:n|v|adj|adv|prep|conj|pron|abbr)\.(?: & [a-z]+\.)?|短语) )?([^ -~].*)$/

function itemOf(row: string): ReciteItem {
  const [, en, pos, cn] = ROW.exec(row) ?? []
  if (!en || !cn) throw new Error(`Not a recitation row: ${row}`)
  if (pos) return wordItem(cn, en, pos)
  return /[。？！]$/.test(cn) ? sentenceItem(cn, en) : phraseItem(cn, en)
}

const blocksOf = (text: string, heading: RegExp): string[][] =>
  text
    .split(heading)
    .slice(1)
    .map((block) => block.split(/\r?\n/).filter(Boolean))

/**
 * Reads the file of a volume. A unit's word list is made of its periods' words, so that the two never differ.
 *
 *     # 1 My New School              a unit's number and title
 *     ## 听说：认识新同学              a period
 *     make friends 交朋友             a phrase
 *     Sit down, please. 请坐。        a sentence, known by the Chinese closing mark
 *     maths|math n. 数学              a word, known by its part of speech; "|" parts accepted answers
 */
export function parseVolume(volume: string, text: string): ReciteUnit[] {
  return blocksOf(text, /^# /m).map(([title = '', ...lines]) => {
    const [number, ...name] = title.split(' ')
    const periods = blocksOf(lines.join('\n'), /^## /m).map(([topic, ...rows], at) => ({
      id: `p${at + 1}`,
      name: `Period ${at + 1} · ${topic}`,
      items: rows.map(itemOf),
    }))
    const words = periods.flatMap(({ items }) => items.filter(({ kind }) => kind === 'word'))
    const sets = [...periods, { id: 'words', name: `Unit ${number} · 单元词表`, items: words }]
    return { id: `u${number}`, label: `U${number}`, volume, name: name.join(' '), sets }
  })
}
