/** The parts that are present, with a dot between them. */
export const dotted = (...parts: (string | false | null | undefined)[]): string => parts.filter(Boolean).join(' · ')

export const withoutBlanks = (text: string): string => text.replace(/\s+/g, '')

/** The first `max` characters, and an ellipsis if there were more. */
export const cutTo = (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}…` : text)

/** By code units, so the order is the same in every locale. */
export const compareText = (one: string, other: string): number => (one < other ? -1 : one > other ? 1 : 0)
