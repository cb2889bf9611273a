/*
 * Grows everything below the ground and hangs the words on it. Main roots for the word fields fan
 * out from the foot of the trunk, lateral roots for the themes sprout from them, and branches of
 * those carry the words at fixed places. Up to there, one Room keeps the roots apart; the fine
 * rootlets come last and ignore it. All random numbers come from the between that is passed in, so
 * adding a word shifts the draws for what grows later.
 */
import type { RootWord } from '#api/englishTreeApi.ts'
import { type Between, Room } from './room.ts'
import {
  add,
  along,
  evenly,
  type Point,
  pointAt,
  rounded,
  type Segment,
  segmentOf,
  sprout,
  turned,
  unit,
} from './segments.ts'
import { WORD_FIELDS } from './words.ts'

const BRANCHES = 10
const STAGES = ['primary', 'junior', 'senior']

/** The ways of the main roots, from the left to the right. */
const MAIN_ANGLES = [-2.93, -2.62, -2.1, -1.78, -1.34, -0.98, -0.55, -0.21]

/** How far a point lies outside the soil that the roots may fill. */
const outside = ([x, y]: Point) => Math.max(0, Math.hypot(x / 2350, y / 1420) - 1) * 1200 + Math.max(0, y + 120) * 4

export function growRoots(between: Between, trunk: Segment, rootlets: number) {
  const mains = WORD_FIELDS.map(({ key, name }, k) => growMain(trunk, `nd:all:root:${key}`, name, k))
  const room = new Room()
  for (const root of mains.flat()) room.take(along(root, 0.1, 24))

  const laterals = [0, 1, 2].flatMap((k) =>
    WORD_FIELDS.map(({ key, themes }, of) => {
      const [first, second] = mains[of]
      // The first two themes sit on the thick piece of the main root and the third on its thin
      // end. Each field needs at least three themes.
      const [carrier, at] = (
        [
          [first, 0.4],
          [first, 0.74],
          [second, 0.12],
        ] as const
      )[k]
      const { key: theme, words } = themes[k]
      const root = room.best(
        140,
        () =>
          sprout(carrier, at, eitherSide(between) * between(0.35, 1.2), between(380, 760), -0.08, {
            id: `nd:all:lateral-root:${key}:${theme}`,
            parent: carrier.id,
            kind: 'lateral-root',
            r0: 44,
            r1: 18,
          }),
        (shoot) => along(shoot, 0.35, 8),
        ({ end }) => outside(end),
      )
      room.take(along(root, 0.1, 20))
      return { root, words, c: key, s: theme }
    }),
  )

  const branches: Segment[] = []
  const rootWords: RootWord[] = []
  for (let b = 1; b <= BRANCHES; b++) {
    // Two branches to a level: branches 1 and 2 have level 1, branches 9 and 10 level 5.
    const level = Math.ceil((5 * b) / BRANCHES)
    // Levels 1 and 2 are primary, 3 and 4 junior, and 5 senior.
    const l = STAGES[Math.floor((level - 1) / 2)]
    for (const { root, words, c, s } of laterals) {
      const branch = room.best(
        48,
        () =>
          sprout(
            root,
            evenly(b - 1, BRANCHES, 0.1, 1),
            eitherSide(between) * between(0.3, 1.5),
            between(220, 360),
            -0.08,
            {
              id: `${root.id}:b${b}`,
              parent: root.id,
              kind: 'lateral-root',
              stage: l,
              r0: 15,
              r1: 7,
            },
          ),
        (shoot) => along(shoot, 0.2, 9),
        ({ end }) => outside(end),
      )
      room.take(along(branch, 0.1, 12))
      branches.push(branch)
      // Cuts the list into ten runs in its own order, so each word lands on exactly one branch and
      // earlier words get lower levels. Of 25 words, branch 1 takes three and branch 2 two; with
      // fewer than ten, some branches stay empty.
      const own = words.filter((_, k) => Math.floor((k * BRANCHES) / words.length) === b - 1)
      own.forEach((w, k) => {
        // Rounded before the point is worked out, so that x and y belong to the stored u.
        const u = Math.round(evenly(k, own.length, 0.2, 0.98) * 1000) / 1000
        const [x, y] = rounded(pointAt(branch, u))
        rootWords.push({ w, x, y, c, s, b, u, d: level, l, f: Math.round(between(10, 100)) / 100 })
      })
    }
  }

  const hairs = Array.from({ length: rootlets }, (_, k) => {
    const carrier = branches[Math.floor(between(0, branches.length))]
    return sprout(carrier, between(0.3, 1), between(-1.1, 1.1), between(40, 110), -0.3, {
      id: `nd:all:rootlet:${k + 1}`,
      parent: carrier.id,
      kind: 'rootlet',
      r0: 5,
      r1: 3,
    })
  })
  return { nodes: [...mains.flat(), ...laterals.map(({ root }) => root), ...branches, ...hairs], rootWords }
}

const eitherSide = (between: Between) => (between(0, 1) < 0.5 ? 1 : -1)

/** A main root fans out from the foot of the trunk, with a thin last piece. */
function growMain(trunk: Segment, id: string, label: string, k: number): [Segment, Segment] {
  const foot: Point = [trunk.x, trunk.y]
  const angle = MAIN_ANGLES[k]
  const way: Point = [Math.cos(angle), Math.sin(angle)]
  // The distance from the foot to an ellipse with half axes 2250 and 1330, so flat roots reach
  // further than steep ones.
  const reach = 1 / Math.hypot(way[0] / 2250, way[1] / 1330)
  // The side alternates, so neighbouring main roots bend opposite ways.
  const across = turned(way, k % 2 ? Math.PI / 2 : -Math.PI / 2)
  const on = (share: number, aside: number) => add(add(foot, way, reach * share), across, aside)
  const first = on(0.14, 0)
  const bend = on(0.56, 70)
  const joint = on(0.82, 0)
  // Puts the first guide point of the thin piece on the line from bend to joint, so that the root
  // runs on without a kink.
  const onward = unit([joint[0] - bend[0], joint[1] - bend[1]])
  return [
    segmentOf(foot, [[first[0], first[1] - 90], bend], joint, {
      id,
      parent: trunk.id,
      kind: 'root',
      label,
      r0: 160,
      r1: 64,
    }),
    segmentOf(joint, [add(joint, onward, reach * 0.06), on(0.95, -25)], on(1, 20), {
      id: `${id}:s2`,
      parent: id,
      kind: 'root',
      r0: 64,
      r1: 20,
    }),
  ]
}
