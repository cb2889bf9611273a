import { type MouseEvent, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { ENGLISH_TREE_CANDY_MATURE_DEFAULT } from '#domain/trainings.ts'
import { Button } from '#kit/controls/Button.tsx'
import { useDebounced } from '#kit/forms/useDebounced.ts'
import type { RootWord, TreeLeaf, TreeNode, TreeScene, TreeSceneData } from '#service/api/englishTreeApi.ts'
import { EditControls, EditOverlay } from '../edits/EditControls.tsx'
import { LongPressRing } from '../menu/LongPressRing.tsx'
import { placeLeafMenu } from '../menu/leafMenu.ts'
import { subtreeIds, subtreeLeafKeys } from '../model/family.ts'
import { nearestSegmentAt } from '../model/hit.ts'
import { leafCentre, leafHalfLength } from '../model/leaves.ts'
import { worldToScreen } from '../model/viewport.ts'
import { TreeFlowParticles } from '../paint/TreeFlowParticles.tsx'
import { DrawingFigures } from './DrawingFigures.tsx'
import { SourceCard } from './SourceCard.tsx'
import { CandyButton, LeafButton, SunButton } from './StageButtons.tsx'
import { LONG_PRESS_MS, type MenuTarget, type PressState, type Spot } from './stageGestures.ts'
import { candyTargets, isOnStage, rootWordAtPoint } from './targets.ts'
import { useLaidOutTree } from './useLaidOutTree.ts'
import { closestTo, useStageGestures, useStageSize } from './useStage.ts'
import { useTreeCanvas } from './useTreeCanvas.ts'
import { useTreeViewport } from './useTreeViewport.ts'
import { isWellInside } from './viewMoves.ts'
import type { EnglishTreeViewProps } from './viewProps.ts'
import { treeViewStorageKey } from './viewState.ts'

const LEAF_ZOOM = 8
const NO_WORDS: RootWord[] = []
const NO_STAGES = {}

const footerText = (stage: string) =>
  `滚轮 / 双指捏合缩放（最高 80×）· 拖拽平移 · 单击枝干看出处并点亮整条子树（再点一次取消）· 双击或「回到完整树」fit-to-bbox · 点叶进 L3 并展开叶面板 · 视口记忆键 ${treeViewStorageKey(stage)} · 编辑模式可拖任意枝/根须（根部固定、子树跟随），布局本机记住并可导出 JSON`

/** The segment whose source is shown, with what grows from it; another scene has none selected. */
function useSelection(scene: TreeScene, stage: string, parents: ReadonlyMap<string, string>, leaves: TreeLeaf[]) {
  const [chosen, setChosen] = useState<{ node: TreeNode; scene: TreeScene; stage: string } | null>(null)
  const node = chosen?.scene === scene && chosen.stage === stage ? chosen.node : null
  const selection = useMemo(() => {
    if (!node) return null
    const ids = subtreeIds(node.id, parents)
    return { node, ids, leafKeys: subtreeLeafKeys(leaves, ids) }
  }, [node, parents, leaves])
  return [selection, (next: TreeNode | null) => setChosen(next && { node: next, scene, stage })] as const
}

type TreeCanvasProps = EnglishTreeViewProps & { stage: string; scene: TreeScene; delivered: TreeSceneData }

/** The tree to pan, zoom and touch. `delivered` is the scene's data, before any layout edit. */
export function TreeCanvas(props: TreeCanvasProps) {
  const { snapshot, scene, delivered, stage, activeSunId, fruits, highlightWords, imageryWords, focusWord } = props
  const { leafStages = NO_STAGES, candies, candyLeafCounts, candyThreshold = ENGLISH_TREE_CANDY_MATURE_DEFAULT } = props
  const { data, cell, parents, editor, box, treeVersion, bboxVersion } = useLaidOutTree(
    snapshot,
    scene,
    delivered,
    stage,
  )
  const [selection, select] = useSelection(scene, stage, parents, data.leaves)

  const stageElement = useRef<HTMLDivElement>(null)
  const { size, isMeasured } = useStageSize(stageElement)
  const [wasReset, setReset] = useState(false)
  const view = useTreeViewport({
    stage,
    bboxVersion,
    box,
    size,
    activeSunId,
    onInvalidated: () => setReset(true),
    // A view that is restored before the stage is measured would be rescaled with it, a little more at every visit.
    treeVersion: isMeasured ? treeVersion : '',
  })
  const { vp, fitScale } = view

  const content = useMemo(
    () => ({
      data,
      cell,
      leafStages,
      activeSunId,
      fruits,
      highlightWords,
      imageryWords,
      selectedId: selection?.node.id,
      selectedIds: selection?.ids,
      selectedLeaves: selection?.leafKeys,
    }),
    [data, cell, leafStages, activeSunId, fruits, highlightWords, imageryWords, selection],
  )
  const { canvas, stats, lod, leaves, leafNames, wordWrittenAt } = useTreeCanvas(content, vp, size, fitScale)

  // The particles' ways are costly to find: not in every frame of a drag.
  const atRest = useDebounced(data, 150)

  const supply = useMemo(
    () => (candies ? { candies, threshold: candyThreshold, leafCounts: candyLeafCounts } : null),
    [candies, candyThreshold, candyLeafCounts],
  )
  const badges = useMemo(
    () => (supply ? candyTargets(data.nodes, supply, vp, size, lod) : []),
    [data, supply, vp, size, lod],
  )

  const bringIntoView = useEffectEvent(() => {
    if (!focusWord) return
    // The search knows the tree as delivered; a layout may have taken the word elsewhere.
    const place = delivered.rootWords?.findIndex(({ x, y }) => x === focusWord.x && y === focusWord.y) ?? -1
    const word = data.rootWords?.[place] ?? focusWord
    if (!isWellInside(word, vp, size)) view.focusLeaf(word.x, word.y, vp.scale)
  })
  const focusSeq = focusWord?.seq
  useEffect(() => {
    if (focusSeq !== undefined) bringIntoView()
  }, [focusSeq])

  function menuTargetAt({ at }: Spot, element: EventTarget | null): MenuTarget | null {
    const leafKey = closestTo(element, '[data-etree-leaf]')?.dataset.etreeLeaf
    if (leafKey) return { key: leafKey, open: props.onLongPressLeaf?.bind(null, leafKey) }
    // A name stands over its dot, where the dot of another word may be nearer.
    const word = wordWrittenAt(at) ?? rootWordAtPoint(data.rootWords, at, vp, size)?.w
    return word ? { key: `root:${word}`, open: props.onLongPressRootWord?.bind(null, word) } : null
  }

  // The stage captures every pointer, so the platform's click doesn't reach the button under it.
  function tap({ at, client }: Spot): boolean {
    const under = document.elementFromPoint(client.x, client.y)
    const button = closestTo(under, '.etree-candy.is-mature, [data-etree-leaf], [data-etree-sun]')
    button?.click()
    const segment = !button && nearestSegmentAt(data, at, vp, size)
    if (segment) select(segment.id === selection?.node.id ? null : segment)
    return button !== null
  }

  const onScreen = { data, parents, vp, size }
  const { press, forgetPress, counts, handlers } = useStageGestures(stageElement, {
    view,
    menuTargetAt,
    tap,
    editor: editor.isOn ? { grab: (at) => editor.grab(onScreen, at), hover: (at) => editor.hover(onScreen, at) } : null,
  })

  function openLeaf(leaf: TreeLeaf) {
    props.onSelectLeaf?.(leaf.leafKey)
    view.focusLeaf(...leafCentre(leaf, leafHalfLength(leaf.kind, vp.scale)), LEAF_ZOOM * fitScale)
  }

  // Two clicks on a leaf or a candy are meant for that.
  function fitOnDoubleClick(click: MouseEvent) {
    const under = document.elementFromPoint(click.clientX, click.clientY)
    if (counts(click) && !closestTo(under, 'button, [data-etree-nodrag]')) view.fit()
  }

  return (
    <div className="etree-shell" data-etree-fill={props.fill ? '1' : undefined}>
      <div className="etree-toolbar">
        <DrawingFigures
          stage={stage}
          treeVersion={treeVersion}
          lod={lod}
          stats={stats}
          supply={supply}
          leafButtons={leaves.length}
        />
        <EditControls editor={editor} />
        <Button small className="etree-fit-btn" onClick={view.fit}>
          回到完整树
        </Button>
        {wasReset && <span className="etree-reset">内容已更新，已回到全树</span>}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has the buttons on it and above it */}
      <div
        ref={stageElement}
        className="etree-stage"
        data-etree-edit={editor.isOn ? '1' : undefined}
        {...handlers}
        onDoubleClick={fitOnDoubleClick}
      >
        <canvas ref={canvas} role="img" aria-label="英语知识大树矢量画布" />
        <EditOverlay editor={editor} scene={onScreen} />
        <TreeFlowParticles
          size={size}
          vp={vp}
          nodes={atRest.nodes}
          words={atRest.rootWords ?? NO_WORDS}
          onCount={(particles) => stats.set((before) => ({ ...before, particles }))}
        />
        {leaves.map((target) => (
          <LeafButton
            key={target.leaf.leafKey}
            target={target}
            isNamed={leafNames.has(target.leaf.leafKey)}
            isPressing={press?.phase === 'charge' && press.key === target.leaf.leafKey}
            onClick={(click) => counts(click) && openLeaf(target.leaf)}
          />
        ))}
        {(data.suns ?? []).map((sun) => {
          const at = worldToScreen([sun.x, sun.y], vp, size)
          const toggle = (click: MouseEvent) => counts(click) && props.onToggleSun?.(sun.id)
          return (
            isOnStage(at, size, 30) && (
              <SunButton key={sun.id} sun={sun} at={at} isActive={sun.id === activeSunId} onClick={toggle} />
            )
          )
        })}
        {badges.map((target) => (
          <CandyButton
            key={target.twigId}
            target={target}
            isClaiming={target.twigId === props.claimingCandy}
            onClick={(click) => counts(click) && target.mature && props.onClaimCandy?.(target.twigId)}
          />
        ))}
        {press && <PressRing key={press.seq} press={press} onGone={() => forgetPress(press.seq)} />}
        {selection && (
          <SourceCard
            node={selection.node}
            segments={selection.ids.size}
            leaves={selection.leafKeys.size}
            onClose={() => select(null)}
          />
        )}
      </div>
      <p className="etree-footer">{footerText(stage)}</p>
    </div>
  )
}

function PressRing({ press, onGone }: { press: PressState; onGone: () => void }) {
  const { cx, cy, r } = placeLeafMenu(press, window.innerWidth, window.innerHeight)
  return <LongPressRing cx={cx} cy={cy} innerR={r} phase={press.phase} ms={LONG_PRESS_MS} onGone={onGone} />
}
