import { useEffect, useMemo, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { ENGLISH_TREE_CANDY_MATURE_DEFAULT } from '#domain/trainings.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type CandyClaimResult, englishTreeApi, type TreeSceneData } from '#service/api/englishTreeApi.ts'
import { countLeavesPerTwig, storeEnglishTreeLeafCounts } from '#service/leafCounts.ts'
import { useAuth } from '#service/session.tsx'
import { cutTreeScene } from '../model/growthCut.ts'
import type { ParentOf } from '../model/growthReveal.ts'
import type { GrownTree } from './useGrownTree.ts'

const NOTICE_MS = 3000

const REFUSALS = {
  CAPPED: '今天的糖豆到上限了，这颗的进度留着，明天再来收',
  NOT_MATURE: '这颗还没成熟',
}

function leafCountsOf(candies: object, data: TreeSceneData | null, parentOf: ParentOf): Record<string, number> {
  const counts = countLeavesPerTwig(data, parentOf)
  return Object.fromEntries(Object.keys(candies).map((twigId) => [twigId, counts[twigId] ?? 0]))
}

/** The candies at the twigs' tips, which ripen by as many points an answer as their twigs have leaves. */
export function useCandies({ cut, snapshot, parentOf, sceneLoad, growthLoad }: GrownTree) {
  const { studentId, refreshStudent } = useAuth()
  const load = useAsyncData(async () => (studentId ? englishTreeApi.candies(studentId) : null), [studentId])
  const action = useAction(studentId)
  const answer = load.data?.enabled ? load.data : null
  const candies = useMemo(() => Object.fromEntries((answer?.items ?? []).map((item) => [item.twigId, item])), [answer])
  const [threshold, setThreshold] = useState(ENGLISH_TREE_CANDY_MATURE_DEFAULT)
  if (answer?.threshold && answer.threshold !== threshold) setThreshold(answer.threshold)

  // What an answer brings is counted on the tree that the pupil has earned, never on the one on screen.
  const earned = growthLoad.current?.enabled ? growthLoad.current.growth : undefined
  // While a part of the tree is missing every twig would count as bare, and later answers would ripen nothing.
  const whole = sceneLoad.data
  const isWhole = Boolean(whole?.data && snapshot.trees?.length)
  const earnedCounts = useMemo(() => {
    if (typeof earned !== 'number' || !isWhole || Object.keys(candies).length === 0) return null
    return leafCountsOf(candies, cutTreeScene(whole?.data, earned, parentOf, whole?.cell).data, parentOf)
  }, [earned, whole, isWhole, candies, parentOf])
  useEffect(() => {
    if (earned !== undefined && earnedCounts) storeEnglishTreeLeafCounts(earned, earnedCounts)
  }, [earned, earnedCounts])
  const shownCounts = useMemo(() => leafCountsOf(candies, cut.data, parentOf), [candies, cut, parentOf])

  function claim(twigId: string) {
    const candy = entryOf(candies, twigId)
    if (!studentId || !candy?.mature || action.busy()) return
    const onDone = ({ ok, reason, beans = 0, progress = 0, mature = false, claimed = true }: CandyClaimResult) => {
      if (!ok) return action.tell(entryOf(REFUSALS, reason) ?? '领取没成功，稍后再点一次', 'bad', NOTICE_MS)
      const picked = (item: typeof candy) => (item.twigId === twigId ? { ...item, progress, mature, claimed } : item)
      load.setData((before) => before && { ...before, items: (before.items ?? []).map(picked) })
      action.tell(`+${beans} 颗糖豆（${candy.label || '本枝'}）`, 'ok', NOTICE_MS)
      void refreshStudent()
    }
    // The candy may be picked although nobody said so.
    const onLost = () => {
      void load.refresh()
      void refreshStudent()
    }
    const options = { id: twigId, failed: '领取失败：', failedMs: NOTICE_MS, keepsNotice: true, onDone, onLost }
    void action.run(() => englishTreeApi.claimCandy(studentId, twigId), options)
  }

  const claiming = Object.keys(candies).find((twigId) => action.busy(twigId)) ?? null
  return { candies, threshold, leafCounts: earnedCounts ?? shownCounts, claiming, claim, notice: action.notice }
}
