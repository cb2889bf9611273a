// The English tree on a bare canvas: #englishTree, or at one place: #englishTree?growth=40&zoom=4&x=0&y=900&lod=2
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { cutTreeScene } from '#englishTree/model/growthCut.ts'
import { nearestSegmentAt, pointerOffset } from '#englishTree/model/hit.ts'
import type { Rect } from '#englishTree/model/segments.ts'
import { fitViewport, lodForZoom, type TreeViewport } from '#englishTree/model/viewport.ts'
import { paintBranchLabels } from '#englishTree/paint/branchLabels.ts'
import { paintTreeBranches } from '#englishTree/paint/paintTree.ts'
import { paintRootWordLabels } from '#englishTree/paint/rootWordLabels.ts'
import { TreeFlowParticles } from '#englishTree/paint/TreeFlowParticles.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { englishTreeApi, type RootWord, type TreeScene, type TreeSnapshot } from '#service/api/englishTreeApi.ts'

const options = new URLSearchParams(location.hash.split('?')[1])
const option = (name: string, otherwise: number) => Number(options.get(name) ?? otherwise)
const NO_WORDS: RootWord[] = []
const LEVELS = [{ value: -1, label: '自动' }, ...[0, 1, 2, 3].map((level) => ({ value: level, label: `L${level}` }))]

export default function EnglishTreeDevPage() {
  const tree = useAsyncData(() => Promise.all([englishTreeApi.snapshot(), englishTreeApi.scene('junior')]))
  if (tree.initialLoading) return <LoadingState />
  if (tree.error) return <LoadErrorState message={tree.error} onRetry={tree.reload} />
  const [snapshot, scene] = tree.data ?? []
  return snapshot && scene ? <Tree snapshot={snapshot} scene={scene} /> : null
}

function Tree({ snapshot, scene }: { snapshot: TreeSnapshot; scene: TreeScene }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const stage = useRef<HTMLDivElement>(null)
  const [growth, setGrowth] = useState(option('growth', 100))
  const [level, setLevel] = useState(option('lod', -1))
  const [size, setSize] = useState({ vw: 960, vh: 600 })
  const [moved, setMoved] = useState<TreeViewport | null>(null)
  const [selected, setSelected] = useState<string | null>(options.get('select'))
  const [learned, setLearned] = useState(options.get('learned') !== '0')
  const [flowing, setFlowing] = useState(options.get('flow') !== '0')
  const [particles, setParticles] = useState(0)
  const [drawn, setDrawn] = useState('')

  const parents = useMemo(() => new Map(snapshot.trees[0]?.nodes.map(({ id, parent }) => [id, parent])), [snapshot])
  const parentOf = useMemo(() => (id: string) => parents.get(id), [parents])
  const cut = useMemo(() => {
    const start = performance.now()
    const { data, stats } = cutTreeScene(scene.data, growth / 100, parentOf, scene.cell)
    return { data, stats, ms: performance.now() - start }
  }, [scene, growth, parentOf])

  const fit = fitViewport(scene.bbox!.stages[0], size)
  const start = { cx: option('x', fit.cx), cy: option('y', fit.cy), scale: fit.scale * option('zoom', 1) }
  const view = moved ?? start
  const lod = level < 0 ? lodForZoom(view.scale, fit.scale) : level

  const pupil = useMemo(() => {
    const ripe = (id: string) => [...id].reduce((sum, char) => (sum * 31 + char.charCodeAt(0)) % 997, 7)
    const { leaves = [], nodes = [] } = scene.data ?? {}
    const twigs = nodes.filter(({ id, kind }) => kind === 'twig' && ripe(id) % 5 === 0)
    return {
      leafStages: Object.fromEntries(leaves.map(({ leafKey }) => [leafKey, ripe(leafKey) % 5])),
      fruits: Object.fromEntries(twigs.map(({ id }) => [id, ripe(id) % 2 ? 'red' : 'green'])),
    }
  }, [scene])
  const selection = useMemo(() => {
    if (!selected) return {}
    const below = (id: string | null | undefined): boolean =>
      Boolean(id) && (id === selected || below(parents.get(id!)))
    const selectedIds = new Set([...parents.keys()].filter(below))
    const leaves = scene.data?.leaves.filter(({ leafId }) => selectedIds.has(leafId)) ?? []
    return { selectedIds, selectedLeaves: new Set(leaves.map(({ leafKey }) => leafKey)) }
  }, [selected, parents, scene])

  useLayoutEffect(() => {
    const watcher = new ResizeObserver(([entry]) => {
      const { width, height } = entry!.contentRect
      setSize({ vw: Math.round(width), vh: Math.round(height) })
    })
    watcher.observe(stage.current!)
    return () => watcher.disconnect()
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: painted anew only for what the controls change
  useLayoutEffect(() => {
    const ctx = canvas.current?.getContext('2d')
    if (!ctx || !cut.data) return
    const dpr = window.devicePixelRatio
    ctx.canvas.width = Math.round(size.vw * dpr)
    ctx.canvas.height = Math.round(size.vh * dpr)
    const { data } = cut
    const { cx, cy, scale } = view
    const { vw, vh } = size
    const begin = performance.now()
    const shapes = paintTreeBranches(ctx, {
      ...view,
      ...size,
      ...selection,
      dpr,
      lod,
      data,
      cell: scene.cell,
      leafStages: learned ? pupil.leafStages : {},
      fruits: learned ? pupil.fruits : null,
    })
    const taken: Rect[] = []
    const names = paintBranchLabels(ctx, data, cx, cy, scale, vw, vh, dpr, lod, scene.cell, selected, { taken })
    const words = paintRootWordLabels(ctx, data, cx, cy, scale, vw, vh, dpr, null, null, { taken })
    const ms = (performance.now() - begin).toFixed(1)
    setDrawn(`L${lod} · ${shapes} 图元 · 名称 ${names} · 词 ${words} · ${ms} ms`)
  }, [cut, size, lod, view.cx, view.cy, view.scale, learned, selected])

  useEffect(() => {
    const zoom = (event: WheelEvent) => {
      event.preventDefault()
      const { x, y } = pointerOffset(event)
      setMoved((before) => {
        const { cx, cy, scale } = before ?? start
        const next = scale * (event.deltaY < 0 ? 1.12 : 1 / 1.12)
        const shift = 1 / scale - 1 / next
        return { cx: cx + (x - size.vw / 2) * shift, cy: cy - (y - size.vh / 2) * shift, scale: next }
      })
    }
    const element = stage.current!
    element.addEventListener('wheel', zoom, { passive: false })
    return () => element.removeEventListener('wheel', zoom)
  })

  const { stats } = cut
  return (
    <main style={{ display: 'flex', flexDirection: 'column', height: '100vh' }}>
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 12, padding: 8, alignItems: 'center' }}>
        <label>
          生长{' '}
          <input type="range" min="0" max="100" value={growth} onChange={(event) => setGrowth(+event.target.value)} />{' '}
          {growth}%
        </label>
        <Segmented label="细节" options={LEVELS} value={level} onChange={setLevel} />
        <Checkbox checked={learned} onChange={(event) => setLearned(event.target.checked)}>
          学过
        </Checkbox>
        <Checkbox checked={flowing} onChange={(event) => setFlowing(event.target.checked)}>
          粒子 {particles}
        </Checkbox>
        <Button onClick={() => setMoved(fit)}>回到完整树</Button>
        <small>
          {drawn} · 剪 {cut.ms.toFixed(1)} ms · 枝 {stats.branches}/{stats.branchesFull} 叶 {stats.leaves}/
          {stats.leavesFull} 根 {stats.roots}/{stats.rootsFull} 词 {stats.rootWords}/{stats.rootWordsFull}
        </small>
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a surface to drag, on a development page */}
      <div
        ref={stage}
        style={{ flex: 1, minHeight: 0, position: 'relative', overflow: 'hidden', touchAction: 'none' }}
        onPointerDown={(event) => event.currentTarget.setPointerCapture(event.pointerId)}
        onPointerMove={(event) => {
          if (!event.buttons) return
          const { cx, cy, scale } = view
          setMoved({ cx: cx - event.movementX / scale, cy: cy + event.movementY / scale, scale })
        }}
        onDoubleClick={(event) => {
          const found = cut.data && nearestSegmentAt(cut.data, pointerOffset(event), view, size)
          setSelected(found && found.id !== selected ? found.id : null)
        }}
      >
        <canvas ref={canvas} style={{ position: 'absolute', width: size.vw, height: size.vh }} />
        {flowing && cut.data && (
          <TreeFlowParticles
            size={size}
            vp={view}
            nodes={cut.data.nodes}
            words={cut.data.rootWords ?? NO_WORDS}
            onCount={setParticles}
          />
        )}
      </div>
    </main>
  )
}
