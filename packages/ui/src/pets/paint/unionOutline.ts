export type Ellipse = readonly [cx: number, cy: number, rx: number, ry: number]

interface Crossing {
  /** its parameter on the main ellipse, and on the other one */
  tMain: number
  tOther: number
  x: number
  y: number
  other: Ellipse
}

const TURN = 2 * Math.PI
const STEPS = 2048
const HALVINGS = 60

const intoTurn = (t: number) => ((t % TURN) + TURN) % TURN
const pointAt = ([cx, cy, rx, ry]: Ellipse, t: number) => [cx + rx * Math.cos(t), cy + ry * Math.sin(t)] as const
/** Negative inside the ellipse, zero on its border. */
const sideOf = ([cx, cy, rx, ry]: Ellipse, [x, y]: readonly [number, number]) =>
  ((x - cx) / rx) ** 2 + ((y - cy) / ry) ** 2 - 1

const short = (value: number) => String(Number(value.toFixed(2)))

function crossingsOf(main: Ellipse, other: Ellipse): Crossing[] {
  const found: Crossing[] = []
  const side = (t: number) => sideOf(other, pointAt(main, t))
  let before = side(0)
  for (let step = 1; step <= STEPS; step++) {
    const after = side((step / STEPS) * TURN)
    if (before * after < 0) {
      let low = ((step - 1) / STEPS) * TURN
      let high = (step / STEPS) * TURN
      let lowSide = before
      for (let i = 0; i < HALVINGS; i++) {
        const middle = (low + high) / 2
        const middleSide = side(middle)
        if (lowSide * middleSide <= 0) high = middle
        else {
          low = middle
          lowSide = middleSide
        }
      }
      const tMain = intoTurn((low + high) / 2)
      const [x, y] = pointAt(main, tMain)
      const tOther = Math.atan2((y - other[1]) / other[3], (x - other[0]) / other[2])
      found.push({ tMain, tOther, x, y, other })
    }
    before = after
  }
  return found
}

function outline(main: Ellipse, others: readonly Ellipse[]) {
  const crossings = others.flatMap((other) => crossingsOf(main, other)).sort((a, b) => a.tMain - b.tMain)
  if (crossings.length === 0) return ''
  const coveredBefore = ({ tMain }: Crossing) => {
    const point = pointAt(main, intoTurn(tMain - 0.005))
    return others.some((other) => sideOf(other, point) < 0)
  }
  const start = Math.max(
    0,
    crossings.findIndex((crossing) => !coveredBefore(crossing)),
  )
  const round = [...crossings.slice(start), ...crossings.slice(0, start)]
  const arcs = round.map((from, i) => {
    const to = round[(i + 1) % round.length]
    const alongMain = coveredBefore(from)
    const [, , rx, ry] = alongMain ? main : from.other
    const sweep = alongMain ? to.tMain - from.tMain : to.tOther - from.tOther
    return `A${short(rx)} ${short(ry)} 0 ${intoTurn(sweep) > Math.PI ? 1 : 0} 1 ${short(to.x)} ${short(to.y)}`
  })
  return `M${short(round[0].x)} ${short(round[0].y)}${arcs.join('')}Z`
}

const known = new Map<string, string>()

/** The outline of ellipses grown together, as one closed path; empty when none crosses the main one. */
export function unionOutline(main: Ellipse, others: readonly Ellipse[]) {
  const key = `${main}|${others.join('|')}`
  let path = known.get(key)
  if (path === undefined) {
    path = outline(main, others)
    known.set(key, path)
  }
  return path
}
