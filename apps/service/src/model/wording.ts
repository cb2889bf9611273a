// No model reads the pupils' Chinese here: it is held against a reference, character by character.
import { inPlainWords } from '#seed/plainWords.ts'

const POWER_OF_TEN = /(\d+(?:\.\d+)?)\s*[×x*]\s*10(?:\^\(?([-−]?\d+)\)?|([⁻⁰¹²³⁴-⁹]+))/gi

/** Full-width marks, blanks, signs and a closing full stop make no difference, nor do "½", "0。5" and "5 × 10⁻¹". */
export const plain = (text: string): string =>
  text
    .replace(POWER_OF_TEN, (_, factor, written, raised) => {
      const exponent = Number((written ?? raised).normalize('NFKC').replace('−', '-'))
      return exponent < 0
        ? (factor * 10 ** exponent).toFixed(Math.min(8 - exponent, 100))
        : `${factor * 10 ** exponent}`
    })
    .replace(/(?<=\d)(?=[¼-¾⅐-⅞])/g, '又')
    .normalize('NFKC')
    .replace(/[−–—]/g, '-')
    .replace(/[⁄∕\\]/g, '/')
    .replace(/(?<=\d)。(?=\d)/g, '.')
    .replace(/[.·]{2,}(?=\d)/g, '余')
    .replace(/(?<!\d)\.(?=\d)/g, '0.')
    .replace(/(?<=\d)\s+(?=\d)/g, ',')
    .replace(/(?<=[a-z])\^/gi, '')
    .replace(/[\s。.]+$/, '')
    .replace(/\s+/g, '')
    .toLowerCase()

const charactersOf = (text: string): string[] => inPlainWords(text).match(/[\p{L}\p{N}]/gu) ?? []

export const hasWords = (text: string): boolean => /[\p{L}\p{N}]/u.test(text)

function sharedCount(one: string[], other: string[]): number {
  const left = [...other]
  return one.filter((character) => left.includes(character) && left.splice(left.indexOf(character), 1)).length
}

/** "除了草什么也看不见" denies nothing. */
const denies = (text: string) => /[不没无未]/.test(inPlainWords(text).replace(/除.*?[不没]/g, ''))

/**
 * From 0 to 1. Two good translations never share all their characters, so most of them count as all; but one that is much
 * shorter leaves something out, and one that is nearly the same but for a "不" says the opposite.
 */
export function likeness(mine: string, reference: string): number {
  const [one, other] = [mine, reference].map(charactersOf)
  const isWhole = one.length >= 0.65 * other.length
  const share = Math.min(isWhole ? 1 : 0.6, (2.3 * sharedCount(one, other)) / (one.length + other.length || 1))
  return share > 0.7 && denies(mine) !== denies(reference) ? 0.5 : share
}

/** The clauses of a text of which less than half turns up in the other. */
export const clausesLacking = (text: string, other: string): string[] =>
  text.split(/[，。；：！？“”,.;!?]/).filter((clause) => {
    const characters = charactersOf(clause)
    return sharedCount(characters, charactersOf(other)) < characters.length / 2
  })

/** The pupil's clauses as right, wrong or more than was needed, and then what they leave out. */
export function clauseMarks(mine: string, reference: string): { kind: string; text: string }[] {
  const missing = clausesLacking(reference, mine)
  const stray = missing.length > 0 ? 'wrong' : 'extra'
  return [
    ...mine
      .split(/(?<=[，。；！？])/)
      .map((text) => ({ kind: clausesLacking(text, reference).length ? stray : 'correct', text })),
    ...missing.map((text) => ({ kind: 'missing', text })),
  ]
}
