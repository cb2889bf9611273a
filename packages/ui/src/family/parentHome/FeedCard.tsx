import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { PointBadge } from '#capability/PointBadge.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { formatPercent } from '#kit/format.ts'
import { type ActivityRecord, activitiesApi } from '#service/api/activitiesApi.ts'
import type { WrongTheme } from '#service/api/reportsApi.ts'
import { Awaited } from '../Awaited.tsx'
import { describeActivity, formatFeedTime } from './activities.ts'
import styles from './ParentHomePage.module.css'

/** What the child has done lately; without any of that, where the week's mistakes lie. */
export function FeedCard({ childId, wrongThemes }: { childId: string; wrongThemes: AsyncData<WrongTheme[]> }) {
  const feed = useAsyncData(async () => (await activitiesApi.list(childId, 8, true)) ?? [], [childId])
  useReturn(feed.refresh)
  return (
    <Card
      title="最近学习动态"
      actions={
        <Link to="/parent/history" className="btn btn-quiet btn-sm">
          全部 ›
        </Link>
      }
    >
      <Awaited of={feed} what="学习动态">
        {(records) =>
          records.length > 0 ? (
            <Activities records={records} />
          ) : (
            <Awaited of={wrongThemes} what="错题统计">
              {(themes) => <WeakItems themes={themes} />}
            </Awaited>
          )
        }
      </Awaited>
    </Card>
  )
}

function Activities({ records }: { records: ActivityRecord[] }) {
  return (
    <ul className={styles.feed}>
      {records.map((record, index) => {
        const { title, detail } = describeActivity(record)
        const time = formatFeedTime(record.createdAt)
        const sub = (
          <>
            {detail}
            {detail && time && ' · '}
            <time>{time}</time>
          </>
        )
        return <FeedRow key={index} type={record.type} title={title} sub={sub} />
      })}
    </ul>
  )
}

function WeakItems({ themes }: { themes: readonly WrongTheme[] }) {
  return (
    <>
      <p className="small">动态流水暂未生成,以下为近 7 天错题最集中的学习项(历史考点题按考点单列并标注)。</p>
      {themes.length === 0 ? (
        <p className="muted">近 7 天没有错题记录。完成学习计划的第一个任务后,这里会列出孩子最需要关注的学习项。</p>
      ) : (
        <ul className={styles.feed}>
          {themes.slice(0, 4).map(({ name, nodeKind, wrongCount, totalAttempts, errorRate, lastWrongAt }, index) => (
            <FeedRow
              key={index}
              type="weak"
              title={
                <>
                  {name} <PointBadge nodeKind={nodeKind} />
                </>
              }
              sub={`错 ${wrongCount} / 共 ${totalAttempts} 题 · 错误率 ${formatPercent(errorRate)}${lastWrongAt ? ` · 最近 ${formatFeedTime(lastWrongAt)}` : ''}`}
            />
          ))}
        </ul>
      )}
    </>
  )
}

function FeedRow({ type, title, sub }: { type: string; title: ReactNode; sub: ReactNode }) {
  return (
    <li data-type={type}>
      <p>{title}</p>
      <p className="small">{sub}</p>
    </li>
  )
}
