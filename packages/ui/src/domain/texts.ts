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
const PLAIN_NAMES = 'audio|details|div|[ht]r|iframe|img|input|[ou]l|span|table|t[dh]|video'

/** The name of a tag, as it follows "<" or "</". In "a<b，c>d", "AB<CD and EF>0" and "<p>a<b</p>" the "b" and "CD" are none. */
export const TAG_NAME = String.raw`(?:${PLAIN_NAMES})(?=[\s/]+[a-z])|[a-z][\w:-]*(?=\s*/?>|\s+[a-z][\w:-]*\s*=)`

/** A piece of markup. */
export const TAG = new RegExp(`<(?:/?(?:${TAG_NAME})(?:"[^"]*"|'[^']*'|[^<>"'])*|![^<>]*)>`, 'gi')

/** What editors write by name, each before its sign; the first stand for blanks. */
const NAMED = `nbsp ensp emsp amp& lt< gt> quot" ldquo“ rdquo” lsquo‘ rsquo’ hellip… mdash— ndash– bull• middot· prime′ Prime″
  deg° times× divide÷ plusmn± minus− radic√ le≤ ge≥ ne≠ asymp≈ sim∼ cong≅ infin∞ ang∠ perp⊥ there4∴ permil‰ sup2² sup3³
  frac12½ frac14¼ frac34¾ uarr↑ darr↓ rarr→ isin∈ cap∩ cup∪ empty∅ alphaα betaβ gammaγ DeltaΔ thetaθ lambdaλ muμ piπ rhoρ
  phiφ omegaω OmegaΩ`

const MARKS = new Map(Array.from(NAMED.matchAll(/(\w+)(\W)/g), ([, name, mark]) => [name, mark]))

/** How text between tags reads. */
export const unescapeHtml = (html: string): string =>
  html.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (entity, decimal?: string, hex?: string, name = '') => {
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal)
    return code <= 0x10ffff ? String.fromCodePoint(code) : (MARKS.get(name) ?? entity)
  })
