import { useMemo } from 'react'
import type { TreeScene, TreeSceneData, TreeSnapshot } from '#service/api/englishTreeApi.ts'
import { layoutBounds, mergeTreeEdits } from '../edits/mergeTreeEdits.ts'
import { defaultLayoutOf } from '../edits/treeEdits.ts'
import { useTreeEdits } from '../edits/useTreeEdits.ts'
import { ofStage, parentLinks, snapshotNodes } from '../model/family.ts'
import { TREE_GRID_CELL } from '../model/grid.ts'
import type { FitBox } from '../model/viewport.ts'

function fitBoxOf(delivered: Partial<FitBox> | undefined, laidOut: FitBox | null): FitBox {
  const { minX = 0, minY = 0, maxX = 4011, maxY = 7243.36 } = delivered ?? {}
  if (!laidOut) return { minX, minY, maxX, maxY }
  return {
    minX: Math.min(minX, laidOut.minX),
    minY: Math.min(minY, laidOut.minY),
    maxX: Math.max(maxX, laidOut.maxX),
    maxY: Math.max(maxY, laidOut.maxY),
  }
}

/** The scene as the default layout and the user's edits arrange it. The user's edits don't change what "whole" means. */
export function useLaidOutTree(snapshot: TreeSnapshot, scene: TreeScene, delivered: TreeSceneData, stage: string) {
  const cell = scene.cell || TREE_GRID_CELL
  const treeVersion = delivered.treeVersion ?? scene.treeVersion ?? ''
  const linked = snapshotNodes(snapshot, stage)
  const parents = useMemo(() => parentLinks(linked), [linked])
  const layout = useMemo(() => defaultLayoutOf(scene), [scene])
  const editor = useTreeEdits(delivered.nodes, layout?.edits, { stage, treeVersion })
  const { effective } = editor
  const data = useMemo(() => mergeTreeEdits(delivered, linked, effective, cell), [delivered, linked, effective, cell])

  const bounds = ofStage(scene.bbox?.stages, stage)
  const box = useMemo(
    () => fitBoxOf(bounds, layout && layoutBounds(mergeTreeEdits(delivered, linked, layout.edits, cell))),
    [bounds, layout, delivered, linked, cell],
  )
  const { sceneHash } = scene
  const bboxVersion = sceneHash && layout ? `${sceneHash}:${layout.layoutId}` : sceneHash || treeVersion
  return { data, cell, parents, editor, box, treeVersion, bboxVersion }
}
