// No model reads the pupils' Chinese here: it is held against a reference, character by character.

const charactersOf = (text: string): string[] => text.match(/[\p{L}\p{N}]/gu) ?? []

export const hasWords = (text: string): boolean => charactersOf(text).length > 0

function sharedCount(one: string[], other: string[]): number {
  const left = [...other]
  return one.filter((character) => left.includes(character) && left.splice(left.indexOf(character), 1)).length
}

/** From 0 to 1. Two good translations never share all their characters, so most of them count as all. */
export function likeness(mine: string, reference: string): number {
  const [one, other] = [mine, reference].map(charactersOf)
  return Math.min(1, (2.3 * sharedCount(one, other)) / (one.length + other.length || 1))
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
