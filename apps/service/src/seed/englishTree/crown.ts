/*
 * Grows everything above the ground, from the trunk outwards: primary branches for the grammar
 * fields, secondary ones for their topics, twigs for the points of a topic, and then the leaves.
 * Each level sprouts from the segments of the level before and takes its labels from the grammar
 * data. A Room remembers what is already occupied, so that each new shoot can be chosen from
 * several random tries. All steps draw from the same between, so one draw more or less, or another
 * order of steps, changes what grows afterwards.
 */
import { GRAMMAR_FIELDS } from './grammar.ts'
import { leafWordsOf } from './leafWords.ts'
import { type Between, Room } from './room.ts'
import {
  add,
  along,
  degrees,
  directionAt,
  evenly,
  type Point,
  pointAt,
  rounded,
  type Segment,
  segmentOf,
  sprout,
  tenth,
  turned,
} from './segments.ts'

/** Where the four primary branches leave the trunk, and their ways. */
const PRIMARIES: { at: number; way: [Point, Point]; end: Point }[] = [
  {
    at: 0.38,
    way: [
      [-60, 610],
      [-600, 620],
    ],
    end: [-1010, 1040],
  },
  {
    at: 0.48,
    way: [
      [40, 710],
      [620, 660],
    ],
    end: [1020, 1080],
  },
  {
    at: 0.72,
    way: [
      [-40, 940],
      [-430, 1170],
    ],
    end: [-350, 1650],
  },
  {
    at: 0.91,
    way: [
      [60, 1110],
      [360, 1300],
    ],
    end: [270, 1690],
  },
]

/** The skills that light up the word leaves. */
const SUNS = [
  { id: 'sun:listening', name: '听说', x: 1250, y: 1890, r: 230 },
  { id: 'sun:reading', name: '阅读', x: 1440, y: 1740, r: 230 },
  { id: 'sun:writing', name: '写作', x: 1560, y: 1540, r: 230 },
]

/** What is asked about every grammar point, a leaf each. */
const DIRECTIONS = ['识别', '要点', '运用', '辨析', '综合']

/**
 * A twig's stage follows from its place among the points of its topic, in thirds: of six points,
 * the first two are primary, the next two junior and the last two senior.
 */
const STAGES = ['primary', 'junior', 'senior']

/**
 * Keeps a topic's points beside its branch, so that growTwigs can grow one twig for each.
 */
interface Branch {
  branch: Segment
  points: string[]
}

export function growCrown(between: Between) {
  const trunk = segmentOf(
    [-3, -36],
    [
      [44, 310],
      [-50, 620],
    ],
    [22, 960],
    {
      id: 'nd:all:trunk',
      parent: null,
      kind: 'trunk',
      r0: 560,
      r1: 250,
      label: '英语',
      ref: '义务教育英语课程标准',
    },
  )
  // Field and place are paired by index, so there can't be more fields than entries in PRIMARIES.
  // The branches get thinner at the base in turn: 210, 198, 186, 174.
  const primaries = GRAMMAR_FIELDS.map(({ key, name }, k) => {
    const { at, way, end } = PRIMARIES[k]
    return segmentOf(pointAt(trunk, at), way, end, {
      id: `nd:all:primary:${key}`,
      parent: trunk.id,
      kind: 'primary',
      r0: 210 - 12 * k,
      r1: 110,
      label: name,
      ref: `课程标准 · ${name}`,
    })
  })
  const secondaries = growSecondaries(between, trunk, primaries)
  const branches = secondaries.map(({ branch }) => branch)
  const twigs = growTwigs(between, secondaries)
  // The primaries come three times to carry three word leaves each, and after the branches,
  // because both the rays and the places in growWordLeaves count on that order.
  const words = growWordLeaves(between, [...branches, ...primaries, ...primaries, ...primaries])
  // Comes after the word leaves, since the small leaves have to keep clear of the blades in
  // words.taken.
  const elements = growElementLeaves(between, twigs, words.taken)
  return {
    trunk,
    nodes: [trunk, ...primaries, ...branches, ...twigs, ...words.stalks],
    leaves: [...elements, ...words.leaves],
    suns: SUNS,
    // Only to leaves on primary branches: these keep their places in a young tree.
    rays: words.leaves.slice(branches.length).map(({ leafKey, base, angle }, k) => {
      // Deals the leaves out to the suns in turn, the fourth going to the first sun again.
      const { id, x, y } = SUNS[k % SUNS.length]
      // The ray ends on the blade, 50 from its base in the leaf's direction; the angle is stored
      // in degrees and has to go back to radians.
      const to = rounded(add(base, turned([1, 0], (angle * Math.PI) / 180), 50))
      // The control point lies 160 above the middle of the ray, which makes it arch.
      return { leafKey, sunId: id, from: rounded([x, y]), ctrl: rounded([(x + to[0]) / 2, (y + to[1]) / 2 + 160]), to }
    }),
  }
}

/** A shoot to the left or to the right in turn; the last one carries the branch on. */
function shootAt(between: Between, k: number, count: number, from: number) {
  // The last shoot sits at the very tip and turns by 0.3 at most. A single shoot is also the last
  // one, so nothing is spread over a count of zero.
  const last = k === count - 1
  const side = k % 2 ? 1 : -1
  return {
    at: last ? 1 : evenly(k, count - 1, from, 0.9),
    // A function rather than a number, so that every try in Room.best draws a new angle.
    turn: () => side * (last ? between(-0.3, 0.3) : between(0.5, 1.25)),
  }
}

function growSecondaries(between: Between, trunk: Segment, primaries: Segment[]): Branch[] {
  // The cost of ending outside an ellipse around (0, 1230), and 0 within it. An end at (1408,
  // 1230) is a tenth too far out and costs 90, so it needs that much more room to win.
  const outside = ([x, y]: Point) => Math.max(0, Math.hypot(x / 1280, (y - 1230) / 780) - 1) * 900
  const room = new Room()
  // The existing wood is entered first; otherwise shoots could lie along the trunk or a primary
  // branch unnoticed.
  for (const wood of [trunk, ...primaries]) room.take(along(wood, 0.2, 8))
  const grown: Branch[] = []
  // Goes round by round, so every field places its first topic before any places its second, and
  // no field uses up the space.
  for (let k = 0; k < Math.max(...GRAMMAR_FIELDS.map(({ topics }) => topics.length)); k++) {
    GRAMMAR_FIELDS.forEach(({ key, topics }, of) => {
      const topic = topics[k]
      // Leaves only this field out of the round; the others may have more topics.
      if (!topic) return
      const { at, turn } = shootAt(between, k, topics.length, 0.26)
      const branch = room.best(
        60,
        () =>
          sprout(primaries[of], at, turn(), between(280, 560), 0.25, {
            id: `nd:all:secondary:${key}:${k + 1}`,
            parent: primaries[of].id,
            kind: 'secondary',
            r0: 92 - 3 * k,
            r1: 40,
            label: topic.name,
            ref: `课程标准 · 语法项目 · ${topic.name}`,
          }),
        (shoot) => along(shoot, 0.5, 4),
        ({ end }) => outside(end),
      )
      // Entered at once, because the next shoot has to avoid this one.
      room.take(along(branch, 0.2, 8))
      grown.push({ branch, points: topic.points })
    })
  }
  return grown
}

function growTwigs(between: Between, secondaries: Branch[]): Segment[] {
  const room = new Room()
  for (const { branch } of secondaries) room.take(along(branch, 0.1, 8))
  const twigs: Segment[] = []
  for (let k = 0; k < Math.max(...secondaries.map(({ points }) => points.length)); k++) {
    for (const { branch, points } of secondaries) {
      const point = points[k]
      if (!point) continue
      const { at, turn } = shootAt(between, k, points.length, 0.13)
      // Out of every 25 twigs, 18 get five leaves and 7 get four. Five is the limit, as each leaf
      // takes its label from DIRECTIONS.
      const twig = room.best(
        30,
        () =>
          sprout(branch, at, turn(), between(100, 190), 0.18, {
            id: `${branch.id.replace('secondary', 'twig')}:${k + 1}`,
            parent: branch.id,
            kind: 'twig',
            r0: 30 - k,
            r1: 14,
            stage: STAGES[Math.floor((3 * k) / points.length)],
            label: point,
            ref: `${branch.label} · ${point}`,
            leafs: twigs.length % 25 < 18 ? 5 : 4,
          }),
        (shoot) => along(shoot, 0.5, 3),
      )
      room.take(along(twig, 0.3, 5))
      twigs.push(twig)
    }
  }
  return twigs
}

/** Large leaves with word slots, on stalks of their own, low on the branches, where a young tree has leaves too. */
function growWordLeaves(between: Between, carriers: Segment[]) {
  const room = new Room()
  const taken = new Room()
  const stalks = carriers.map((carrier, k) => {
    // The formula counts on 30 carriers before the first primary and on four primaries a round:
    // the rounds sit at 0.12, 0.26 and 0.40 along the branch.
    const at = carrier.kind === 'primary' ? 0.12 + 0.14 * Math.floor((k - 30) / 4) : between(0.2, 0.42)
    const stalk = room.best(
      40,
      () =>
        sprout(carrier, at, (between(0, 1) < 0.5 ? 1 : -1) * between(0.5, 1.4), between(44, 80), 0.15, {
          id: `nd:all:petiole:${k + 1}`,
          parent: carrier.id,
          kind: 'petiole',
          r0: 20,
          r1: 14,
          leafs: 1,
        }),
      (shoot) => bladeOf(shoot, 112),
    )
    room.take(bladeOf(stalk, 112))
    taken.take(bladeOf(stalk, 112))
    return stalk
  })
  // One leaf per stalk in the same order, so carriers[k] is still the branch that the leaf hangs
  // on.
  const leaves = stalks.map((stalk, k) => {
    const { label = '' } = carriers[k]
    return {
      leafKey: `${stalk.id}:words`,
      leafId: stalk.id,
      kind: 'word' as const,
      label,
      shortName: label,
      x: stalk.end[0],
      y: stalk.end[1],
      base: stalk.end,
      dx: 0,
      dy: 0,
      angle: degrees(directionAt(stalk, 1)),
      words: wordsFor(label, k % 3),
    }
  })
  return { stalks, leaves, taken }
}

/** A topic's own words; each of the three leaves of a whole field has a third of what its topics have. */
function wordsFor(name: string, third: number): string[] {
  // A name that isn't a field's is taken as a topic's, and then all of its words are used.
  const field = GRAMMAR_FIELDS.find((entry) => entry.name === name)
  if (!field) return leafWordsOf(name)
  // At most four words from each topic, and a word that several topics share counts once.
  const all = new Set(field.topics.flatMap((topic) => leafWordsOf(topic.name).slice(0, 4)))
  // Deals the words out in turn: ten words make leaves of 4, 3 and 3.
  return [...all].filter((_, place) => place % 3 === third)
}

/**
 * Three points stand for the whole blade; with a length of 112 they lie 22.4, 56 and 89.6 beyond
 * the stalk's end.
 */
const bladeOf = (stalk: Segment, length: number) =>
  [0.2, 0.5, 0.8].map((share) => add(stalk.end, directionAt(stalk, 1), share * length))

function growElementLeaves(between: Between, twigs: Segment[], room: Room) {
  return twigs.flatMap((twig) => {
    // growTwigs sets leafs on every twig, which is what the assertion relies on.
    const count = twig.leafs!
    return Array.from({ length: count }, (_, k) => {
      const { at, turn } = shootAt(between, k, count, 0.12)
      const base = pointAt(twig, at)
      // Measures the room where the blade will be, beyond the stem, as the base lies on the twig
      // in any case.
      const shapeOf = ({ way, stem }: { way: Point; stem: number }) => [
        add(base, way, stem + 12),
        add(base, way, stem + 32),
      ]
      const blade = room.best(20, () => ({ way: turned(directionAt(twig, at), turn()), stem: between(7, 26) }), shapeOf)
      room.take(shapeOf(blade))
      const { way, stem } = blade
      return {
        leafKey: `${twig.id}:e${k + 1}`,
        leafId: twig.id,
        kind: 'element' as const,
        x: tenth(base[0]),
        y: tenth(base[1]),
        base: rounded(base),
        dx: tenth(way[0] * stem),
        dy: tenth(way[1] * stem),
        stem: tenth(stem),
        angle: degrees(way),
        label: DIRECTIONS[k],
        shortName: twig.label,
        directionIndex: k,
        elementIndex: 0,
      }
    })
  })
}
