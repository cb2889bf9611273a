/*
 * Supplies test data for the graph and a reference for the spreading of leaves. `graphOf` builds a
 * graph that is the same on every run, as all variety comes from remainders of the index.
 * `spreadPlainly` moves the leaves it is given in two phases, gentle shifts followed by firm
 * pushes for what still overlaps, and writes the positions back at the end.
 */
import { clamp } from '#domain/numbers.ts'
import type { KnowledgeGraph } from '#service/api/knowledgeGraphApi.ts'
import type { Leaf } from './spreadLeaves.ts'

const NAMES = ['方程', '勾股定理', '一元二次方程的解法', 'sin x', '平行四边形的判定']

/** Leaves spread over stages of five modules each, every one linked to another. */
export function graphOf(leaves: number, stages = ['小学', '初中', '高中', '大学']): KnowledgeGraph {
  const graph: KnowledgeGraph = { nodes: [{ id: 'core', type: 'subject', name: '数学' }], edges: [] }
  // Adds a node together with its link to its parent.
  const add = (id: string, type: string, name: string, target: string) => {
    graph.nodes.push({ id, type, name })
    graph.edges.push({ source: id, target, relationType: 'parent' })
  }
  const modules = stages.length * 5
  for (const stage of stages) add(stage, 'stage', `数学-${stage}`, 'core')
  // Modules are dealt out in turn: with four stages, m0, m4, m8, m12 and m16 belong to the first.
  for (let at = 0; at < modules; at++) add(`m${at}`, 'module', `模块${at}`, stages[at % stages.length])
  for (let at = 0; at < leaves; at++) {
    // Every third leaf is a concept. The double remainder repeats the names unevenly: indexes 5
    // and 6 use the first two again.
    add(`n${at}`, at % 3 ? 'knowledge_point' : 'concept', NAMES[(at % 7) % 5], `m${at % modules}`)
    // Every fourth leaf, from n0 on, has a derived link; eight leaves give two, from n0 and n4.
    const sourceOf = at % 4 ? 'seed' : 'derived'
    // The square scatters the targets: among eight leaves, n3 links to n2, since 10 % 8 is 2.
    graph.edges.push({ source: `n${at}`, target: `n${(at * at + 1) % leaves}`, relationType: 'related', sourceOf })
  }
  return graph
}

/** What `spreadLeaves` must arrive at, done the slow way: every pair, and each position from its radius and angle. */
export function spreadPlainly(leaves: Leaf[]): void {
  const length = (x: number, y: number) => Math.sqrt(x * x + y * y)
  // Gives 1 for 0, unlike `Math.sign`, so boxes with the same centre are still pushed apart.
  const sign = (value: number) => (value >= 0 ? 1 : -1)
  const polar: { rad: number; ang: number }[] = []
  // A leaf's own coordinates count until its first `put`; from then on the polar position does.
  const place = (i: number) =>
    polar[i]
      ? { x: 560 + polar[i].rad * Math.cos(polar[i].ang), y: 560 + polar[i].rad * Math.sin(polar[i].ang) }
      : leaves[i]
  // The centre of the label's box, 9 below the rim of the node.
  const label = (i: number) => {
    const { x, y } = place(i)
    return { x, y: y + leaves[i].rr + 9 }
  }
  // Keeps each leaf between 45 and 522 from the centre at (560, 560), whatever the move asked for.
  const put = (i: number, x: number, y: number) => {
    polar[i] = { rad: clamp(length(x - 560, y - 560), 45, 522), ang: Math.atan2(y - 560, x - 560) }
  }
  const pairs = (visit: (i: number, j: number) => void) => {
    for (let i = 0; i < leaves.length; i++) for (let j = i + 1; j < leaves.length; j++) visit(i, j)
  }
  // Half the overlap, along the axis where it is smaller. For a width of 40 and a height of 13,
  // centres 30 and 5 apart overlap by 10 and 8, so the answer is 4 in y; moving both boxes by that
  // much in opposite ways just separates them.
  const overlap = (from: { x: number; y: number }, to: { x: number; y: number }, width: number, height: number) => {
    const ox = width - Math.abs(to.x - from.x)
    const oy = height - Math.abs(to.y - from.y)
    if (ox <= 0 || oy <= 0) return null
    return ox < oy ? { x: (sign(to.x - from.x) * ox) / 2, y: 0 } : { x: 0, y: (sign(to.y - from.y) * oy) / 2 }
  }
  const labelsOverlap = (i: number, j: number) => overlap(label(i), label(j), (leaves[i].lw + leaves[j].lw) / 2, 13)

  for (let pass = 0, isMoving = true; pass < 60 && isMoving; pass++) {
    // Shifts are summed against the positions at the start of the pass and applied together at its
    // end, so no pair sees another's move halfway.
    const shifts = leaves.map(() => ({ x: 0, y: 0 }))
    const shift = (by: { x: number; y: number } | null, to: number, from?: number) => {
      if (!by) return
      shifts[to] = { x: shifts[to].x + by.x, y: shifts[to].y + by.y }
      // The counterpart gets the opposite shift; this inner call passes no `from`, which ends the
      // recursion.
      if (from !== undefined) shift({ x: -by.x, y: -by.y }, from)
    }
    pairs((i, j) => {
      const [a, b] = [place(i), place(j)]
      const d = length(b.x - a.x, b.y - a.y)
      const lack = leaves[i].rr + leaves[j].rr + 1.5 - d
      if (lack <= 0) return
      // Radii of 5 and 5 at a distance of 8 lack 3.5, so each leaf moves by about 0.77. At a
      // distance of 0 this is infinite, but then the fixed 0.8 sideways is used instead.
      const push = (0.5 * lack ** 2) / d
      shift(d > 0 ? { x: ((b.x - a.x) / d) * push, y: ((b.y - a.y) / d) * push } : { x: 0.8, y: 0 }, j, i)
    })
    pairs((i, j) => shift(labelsOverlap(i, j), j, i))
    // Label against node is not symmetric, so both orders are visited, and only the node gives
    // way.
    leaves.forEach(({ lw }, i) => {
      leaves.forEach(({ rr }, j) => {
        if (i !== j) shift(overlap(label(i), place(j), lw / 2 + rr, 6 + rr), j)
      })
    })
    const steps = shifts.map(({ x, y }) => ({ x: clamp(x, -6, 6), y: clamp(y, -6, 6) }))
    isMoving = steps.some(({ x, y }) => Math.abs(x) + Math.abs(y) > 0.05)
    for (const [i, { x, y }] of steps.entries()) put(i, place(i).x + x, place(i).y + y)
  }

  for (let pass = 0, fixes = 1; pass < 24 && fixes > 0; pass++) {
    fixes = 0
    // Moves a leaf at once, unlike the first phase, so later pairs in the same pass meet the new
    // position. A leaf exactly on `from` has no direction to go and stays, though it still counts
    // as a fix.
    const push = (i: number, by: number, from: { x: number; y: number }) => {
      const { x, y } = place(i)
      const d = length(x - from.x, y - from.y)
      fixes++
      if (d > 0) put(i, x + ((x - from.x) / d) * by, y + ((y - from.y) / d) * by)
    }
    pairs((i, j) => {
      // Taken before any push for this pair; `labelsOverlap` below looks the positions up again.
      const [a, b, box] = [place(i), place(j), label(i)]
      const { rr } = leaves[j]
      if (length(b.x - a.x, b.y - a.y) < leaves[i].rr + rr - 0.5) push(j, 40, a)
      const way = labelsOverlap(i, j)
      // The starting point lies 100 beyond the label's centre, on the side away from the wanted
      // direction, so the leaf moves mostly along that axis.
      if (way) push(j, 36, { x: box.x - 100 * Math.sign(way.x), y: box.y - 100 * Math.sign(way.y) })
      if (Math.abs(b.x - box.x) < leaves[i].lw / 2 + rr - 1 && Math.abs(b.y - box.y) < rr + 7) push(j, 36, box)
    })
  }
  // Until here the leaves are only read.
  for (const [i, leaf] of leaves.entries()) Object.assign(leaf, place(i))
}
