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

const ENTITIES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

/** A text as it has to stand in HTML or SVG, be it between tags or in an attribute. */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, (mark) => ENTITIES[mark])

/** No formula has these after a "<", so that an attribute without a value may follow: `<td nowrap>`, `<img alt src=…>`. */
const PLAIN_NAMES = 'div|iframe|img|input|[ou]l|span|table|t[dh]|video'

/** The name of a tag, as it follows "<" or "</". In "a<b，c>d", "AB<CD and EF>0" and "<p>a<b</p>" the "b" and "CD" are none. */
export const TAG_NAME = String.raw`(?:${PLAIN_NAMES})(?=[\s/]+[a-z])|[a-z][\w:-]*(?=\s*/?>|\s+[a-z][\w:-]*\s*=)`

/** A piece of markup. */
export const TAG = new RegExp(`<(?:/?(?:${TAG_NAME})(?:"[^"]*"|'[^']*'|[^<>"'])*|![^<>]*)>`, 'gi')

const MARKS = new Map([['&nbsp;', ' '], ...Object.entries(ENTITIES).map(([mark, entity]) => [entity, mark] as const)])

/** How text between tags reads. */
export const unescapeHtml = (html: string): string =>
  html.replace(/&(?:amp|lt|gt|quot|#39|nbsp);/g, (entity) => MARKS.get(entity)!)
