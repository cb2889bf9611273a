/** Whether white text on a colour is readable: a contrast of at least 4.5 : 1. */
export function carriesWhite(colour: string): boolean {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const light = Number.parseInt(colour.slice(at, at + 2), 16) / 255
    return light <= 0.04045 ? light / 12.92 : ((light + 0.055) / 1.055) ** 2.4
  })
  return 1.05 / (0.2126 * red! + 0.7152 * green! + 0.0722 * blue! + 0.05) >= 4.5
}
