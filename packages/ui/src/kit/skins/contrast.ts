import { relativeLuminance } from './neutrals.ts'

/** Whether white text on a colour such as #4c6ef5 is readable: a contrast of at least 4.5 : 1. */
export function carriesWhite(colour: string): boolean {
  const [red, green, blue] = [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16))
  return 1.05 / (relativeLuminance([red!, green!, blue!]) + 0.05) >= 4.5
}
