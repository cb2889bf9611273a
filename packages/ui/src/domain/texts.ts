/** The parts that are present, with a dot between them. */
export const dotted = (...parts: (string | false | null | undefined)[]): string => parts.filter(Boolean).join(' · ')

export const withoutBlanks = (text: string): string => text.replace(/\s+/g, '')

/** The first `max` characters, and an ellipsis if there were more. */
export const cutTo = (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}…` : text)

/** The lines of a table, their cells parted by "|". */
export const cellsOf = (table: string): string[][] =>
  table
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((cell) => cell.trim()))

/** By code units, so the order is the same in every locale. */
export const compareText = (one: string, other: string): number => (one < other ? -1 : one > other ? 1 : 0)
