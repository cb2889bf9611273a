// Frames, growth cuts, layout edits and searches of a tree as large as the largest: 1,000 leaves, 1,500 segments and 1,500 root words.

import { mergeTreeEdits } from '#englishTree/edits/mergeTreeEdits.ts'
import { buildTreeGridIndex } from '#englishTree/model/grid.ts'
import { cutTreeScene } from '#englishTree/model/growthCut.ts'
import type { Rect } from '#englishTree/model/segments.ts'
import { fitViewport, lodForZoom, type TreeViewport } from '#englishTree/model/viewport.ts'
import { paintBranchLabels } from '#englishTree/paint/branchLabels.ts'
import { paintTreeBranches } from '#englishTree/paint/paintTree.ts'
import { paintRootWordLabels } from '#englishTree/paint/rootWordLabels.ts'
import { searchRootWords } from '#englishTree/search/searchRootWords.ts'
import type { TreeSceneData } from '#service/api/englishTreeApi.ts'
import { growTree } from '../../../apps/service/src/seed/englishTree/growTree.ts'
import { nextFrame } from './shared/measuring.ts'

const SIZE = { vw: 1280, vh: 700 }
const DPR = 1.5
const FRAMES = 80
const ROUNDS = 4

const sorted = (times: number[]) => [...times].sort((a, b) => a - b)
const quantile = (times: number[], share: number) => sorted(times)[Math.floor((times.length - 1) * share)]

function largeScene() {
  const tree = growTree({ rootlets: 943 })
  const nodes = tree.nodes as TreeSceneData['nodes']
  const parents = new Map(tree.nodes.map(({ id, parent }) => [id, parent]))
  const data = { ...tree, nodes, cells: buildTreeGridIndex(nodes) } as TreeSceneData
  const xs = nodes.map(({ x }) => x)
  const ys = nodes.map(({ y }) => y)
  const box = { minX: Math.min(...xs), maxX: Math.max(...xs), minY: Math.min(...ys), maxY: Math.max(...ys) }
  return { data, box, parentOf: (id: string) => parents.get(id) }
}

export async function run(): Promise<{ name: string; measured: string; budget: string; ok: boolean }[]> {
  const { data, box, parentOf } = largeScene()
  const canvas = document.createElement('canvas')
  canvas.width = SIZE.vw * DPR
  canvas.height = SIZE.vh * DPR
  canvas.style.cssText = `position:fixed;inset:0;width:${SIZE.vw}px;height:${SIZE.vh}px`
  document.body.append(canvas)
  const ctx = canvas.getContext('2d')!
  const leafStages = Object.fromEntries(data.leaves.map(({ leafKey }, k) => [leafKey, k % 5]))
  const fit = fitViewport(box, SIZE)

  const timed = (work: () => unknown) => {
    const start = performance.now()
    work()
    return performance.now() - start
  }
  const paint = (data: TreeSceneData, { cx, cy, scale }: TreeViewport, lod: number) => {
    const { vw, vh } = SIZE
    const taken: Rect[] = []
    paintTreeBranches(ctx, { data, cx, cy, scale, vw, vh, dpr: DPR, lod, leafStages })
    paintBranchLabels(ctx, data, cx, cy, scale, vw, vh, DPR, lod, null, null, { taken })
    paintRootWordLabels(ctx, data, cx, cy, scale, vw, vh, DPR, null, null, { taken })
  }

  /** Script times of frames while the tree is dragged sideways. */
  const drag = async (zoom: number, cx: number, cy: number) => {
    const scale = fit.scale * zoom
    const times: number[] = []
    for (let k = 0; k < FRAMES; k++) {
      await nextFrame()
      times.push(timed(() => paint(data, { cx: cx + k / scale, cy, scale }, lodForZoom(scale, fit.scale))))
    }
    return times.slice(20)
  }
  const whole: number[][] = []
  for (let round = 0; round < ROUNDS; round++) whole.push(await drag(1, fit.cx, fit.cy))
  const near = await drag(20, 300, 1100)

  const branch = data.nodes.find(({ kind }) => kind === 'primary')!.id
  const turned = (scene: TreeSceneData, r: number) => mergeTreeEdits(scene, data.nodes, { [branch]: { r, s: 1.1 } })
  const edits: number[] = []
  for (let k = 0; k < FRAMES; k++) {
    await nextFrame()
    edits.push(timed(() => paint(turned(data, k), fit, 0)))
  }
  // Words that don't name their root have to be matched with the nearest one.
  const unowned = { ...data, rootWords: data.rootWords!.map(({ b, ...word }) => word) }
  const speedUp = timed(() => turned(unowned, 1)) / timed(() => turned(unowned, 2))
  const words = [...data.rootWords!, ...data.rootWords!].slice(0, 2000)
  const searches = [...'abcdefghijklmnopqrstuvwxyz'].map((letter) => timed(() => searchRootWords(words, letter)))
  canvas.remove()

  /** Times of cuts while the growth slider is drawn up. */
  const slide = async () => {
    const times: number[] = []
    for (let growth = 0.2; growth < 0.95; growth += 0.02) {
      await nextFrame()
      const start = performance.now()
      cutTreeScene(data, growth, parentOf)
      times.push(performance.now() - start)
    }
    return times
  }
  const cuts: number[][] = []
  for (let round = 0; round < ROUNDS; round++) cuts.push(await slide())
  const first = cuts[0].shift()!

  // The best of some rounds, so that whatever else the machine does doesn't count.
  const best = (rounds: number[][], share: number) => Math.min(...rounds.map((times) => quantile(times, share)))
  const ratio = quantile(near, 0.5) / best(whole, 0.5)
  const within = (name: string, time: number, limit: number) => ({
    name,
    measured: `${time.toFixed(1)} ms`,
    budget: `≤ ${limit} ms`,
    ok: time <= limit,
  })
  return [
    within('the whole English tree redrawn, median', best(whole, 0.5), 8),
    within('the whole English tree redrawn, 95 of 100', best(whole, 0.95), 14),
    {
      name: 'English tree at 20-fold zoom, share of the whole',
      measured: ratio.toFixed(2),
      budget: '≤ 0.25',
      ok: ratio <= 0.25,
    },
    within('first growth cut of the English tree', first, 200),
    within('later growth cuts, 95 of 100', best(cuts, 0.95), 10),
    within('a branch dragged in edit mode, merged and redrawn, median', quantile(edits, 0.5), 16),
    {
      name: 'second layout merge, times faster than the first',
      measured: speedUp.toFixed(0),
      budget: '≥ 5',
      ok: speedUp >= 5,
    },
    within('search in 2,000 root words, 95 of 100', quantile(searches, 0.95), 3),
  ]
}
