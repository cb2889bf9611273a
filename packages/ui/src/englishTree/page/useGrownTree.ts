import { useEffect, useMemo, useState } from 'react'
import { emptyEnglishTreeSnapshot } from '#domain/trainings.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { englishTreeApi, type LeafPatch, type TreeScene, type TreeSnapshot } from '#service/api/englishTreeApi.ts'
import { parentLinks, snapshotNodes } from '../model/family.ts'
import { cutTreeScene } from '../model/growthCut.ts'
import { useGrowthOverride } from './growthOverride.ts'

const NO_SNAPSHOT: TreeSnapshot = emptyEnglishTreeSnapshot('接口未返回数据（未部署或请求失败），显示线稿')

/** The backend may send null for a list that has nothing in it. */
function withLists(scene: TreeScene | null): TreeScene | null {
  const { data } = scene ?? {}
  if (!data) return scene
  const { nodes, leaves, rays, suns, cells } = data
  const lists = { nodes: nodes ?? [], leaves: leaves ?? [], rays: rays ?? [], suns: suns ?? [], cells: cells ?? {} }
  return { ...scene!, data: { ...data, ...lists } }
}

export type GrownTree = ReturnType<typeof useGrownTree>

/** The tree of a school stage, as far as a pupil has made it grow. */
export function useGrownTree(studentId: string | null, stage: string) {
  const snapshot = useAsyncData(() => englishTreeApi.snapshot(), []).data ?? NO_SNAPSHOT
  const sceneLoad = useAsyncData(async () => withLists(await englishTreeApi.scene(stage)), [stage])
  const progress = useAsyncData(async () => (studentId ? englishTreeApi.progress(studentId) : null), [studentId]).data
  const growthLoad = useAsyncData(async () => (studentId ? englishTreeApi.growth(studentId) : null), [studentId])
  const [override, setOverride] = useGrowthOverride()

  const [leafStages, setLeafStages] = useState<Record<string, number>>({})
  useEffect(() => {
    if (progress?.enabled) setLeafStages((before) => ({ ...before, ...progress.leafStages }))
  }, [progress])
  const patchLeaf = ({ leafKey, leafStage }: LeafPatch) =>
    setLeafStages((before) => ({ ...before, [leafKey]: leafStage }))

  const parentOf = useMemo(() => {
    const parents = parentLinks(snapshotNodes(snapshot, stage))
    return (id: string) => parents.get(id)
  }, [snapshot, stage])

  const whole = sceneLoad.data
  const earned = growthLoad.data?.enabled ? growthLoad.data : null
  const growth = override ?? earned?.growth ?? 1
  const cut = useMemo(() => cutTreeScene(whole?.data, growth, parentOf, whole?.cell), [whole, growth, parentOf])
  const scene = useMemo(() => whole && { ...whole, data: cut.data }, [whole, cut])

  return {
    snapshot,
    sceneLoad,
    scene,
    cut,
    parentOf,
    leafStages,
    patchLeaf,
    growthLoad,
    earned,
    growth,
    override,
    setOverride,
  }
}
