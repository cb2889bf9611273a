/*
 * Shows a child's theorem progress as a line of counts, made from a snapshot that is loaded
 * elsewhere and passed in. The state of that load decides whether an error, a waiting text or the
 * counts appear.
 */
import type { ReactNode } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import type { theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { theoremCounters } from './goalRows.ts'
import styles from './ReadingGoalsPanel.module.css'

type Snapshot = AsyncData<Awaited<ReturnType<typeof theoremProgressApi.snapshot>>>

function countersLine({ error, loaded, data }: Snapshot): ReactNode {
  if (error) return '读取失败（不影响上面的时长统计，可刷新重试）'
  if (!loaded) return '读取中…'
  // A child with no stored progress has loaded but empty data: both counts read 0, the due part is
  // left out and the line ends by saying that practice has not begun.
  const { started, mastered, due } = theoremCounters(data?.entries ?? {}, todayKey())
  return (
    <>
      <Stressed text={`已开始 **${started}** 条 · 练通 **${mastered}** 条`} />
      {due > 0 && <Stressed text={` · 今天待复习 **${due}** 条`} />}
      {data?.lastSaved ? ` · 最近一次 ${data.lastSaved}` : ' · 还没开始练'}
    </>
  )
}

export function TheoremStatus({ snapshot }: { snapshot: Snapshot }) {
  return (
    <div className={styles.theorems}>
      <b>数学 · 定理专项：内容进度</b>
      <p>{countersLine(snapshot)}</p>
      <p className="small">来自孩子端的自评（定理卡不出题，所以没有正确率）；只做参考，不计入掌握度。</p>
    </div>
  )
}
