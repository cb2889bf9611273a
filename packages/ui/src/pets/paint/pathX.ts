/** How many numbers a path command takes, and where the x values of its points stand among them. */
const COMMANDS: Record<string, { takes: number; xs: number[]; end: number }> = {
  M: { takes: 2, xs: [0], end: 0 },
  L: { takes: 2, xs: [0], end: 0 },
  T: { takes: 2, xs: [0], end: 0 },
  H: { takes: 1, xs: [0], end: 0 },
  V: { takes: 1, xs: [], end: -1 },
  C: { takes: 6, xs: [0, 2, 4], end: 4 },
  S: { takes: 4, xs: [0, 2], end: 2 },
  Q: { takes: 4, xs: [0, 2], end: 2 },
  A: { takes: 7, xs: [5], end: 5 },
}

/** The absolute x of every point of a path, control points included. */
export function pathXCoordinates(d: string): number[] {
  const tokens = d.match(/[MLHVCSQTAZ]|-?[\d.]+/gi) ?? []
  const found: number[] = []
  let command = ''
  let x = 0
  let startX = 0
  for (let at = 0; at < tokens.length; ) {
    const token = tokens[at]
    if (/[a-z]/i.test(token)) {
      command = token
      at += 1
      if (command.toUpperCase() === 'Z') x = startX
      continue
    }
    const rule = COMMANDS[command.toUpperCase()]
    if (!rule) {
      at += 1
      continue
    }
    const from = command === command.toLowerCase() ? x : 0
    const values = tokens.slice(at, at + rule.takes).map(Number)
    found.push(...rule.xs.map((i) => from + values[i]))
    if (rule.end >= 0) x = from + values[rule.end]
    if (command.toUpperCase() === 'M') startX = x
    at += rule.takes
  }
  return found
}
