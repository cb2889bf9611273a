// Widths are estimated, never measured, so that the picture is the same with every font.
const widthOf = (text: string, wide: number, narrow: number) =>
  [...text].reduce((sum, character) => sum + (character.charCodeAt(0) > 255 ? wide : narrow), 0)

const narrowWidth = (text: string) => widthOf(text, 11, 6.5)

export const labelWidth = (text: string): number => widthOf(text, 19, 9.5)

export function truncateLabel(text: string, maxWidth: number): string {
  if (narrowWidth(text) <= maxWidth) return text
  let taken = ''
  // Goes by code points, so a surrogate pair is never cut in half.
  for (const character of text) {
    // Reserves room for the ellipsis before taking another character.
    if (narrowWidth(`${taken}${character}…`) > maxWidth) break
    taken += character
  }
  return `${taken}…`
}

export function fitNodeLabel(name: string, shortName: string | undefined, maxWidth: number): string {
  if (labelWidth(name) <= maxWidth) return name
  // An empty short name counts as none. Cutting uses the narrower estimate, so a name too wide
  // here can still come back whole.
  return shortName && labelWidth(shortName) <= maxWidth ? shortName : truncateLabel(shortName || name, maxWidth)
}
