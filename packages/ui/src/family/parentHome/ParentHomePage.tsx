import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { useActiveKid } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { usePartnerEnabled } from '#kit/data/usePartnerEnabled.ts'
import { reportsApi } from '#service/api/reportsApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { Awaited } from '../Awaited.tsx'
import { AdviceCard, FocusBar } from './AdviceCards.tsx'
import { FeedCard } from './FeedCard.tsx'
import styles from './ParentHomePage.module.css'
import { ParentNoticeDialog, useDailyNotice } from './ParentNotice.tsx'
import { PetCard } from './PetCard.tsx'
import { weekFiguresOf, weekWindow } from './weekFigures.ts'

/** What a parent sees first: the chosen child's week, and what to do about it. */
export function ParentHomePage() {
  const { kid, loading, error, reload } = useActiveKid()
  const notice = useDailyNotice(useAuth().user?.userId)
  const hasPartners = usePartnerEnabled()

  // The pet switch loads the children again; the page stays where it is meanwhile.
  if (loading && !kid) return <LoadingState />
  if (error) return <LoadErrorState message={error} onRetry={reload} />
  return (
    <div className="page">
      <PageHead title="家长中心" note={kid && `${kid.name} · 近 7 天学习概况`}>
        <div className={styles.ways}>
          <ButtonLink small to="/messages">
            消息
          </ButtonLink>
          <ButtonLink small to="/parent/children">
            孩子管理
          </ButtonLink>
          <ButtonLink small tone="primary" to="/parent/credits">
            积分充值
          </ButtonLink>
          <ButtonLink small to="/parent/promo">
            优惠活动
          </ButtonLink>
          {hasPartners && (
            <ButtonLink small to="/parent/partner">
              合伙人
            </ButtonLink>
          )}
        </div>
      </PageHead>
      {kid ? <ChildWeek key={kid._id} kid={kid} onChildChanged={reload} /> : <NoChild />}
      <ParentNoticeDialog {...notice} />
    </div>
  )
}

function ChildWeek({ kid, onChildChanged }: { kid: StudentProfile; onChildChanged: () => void }) {
  const childId = kid._id
  const weeks = useAsyncData(
    () => Promise.all([0, 7].map((daysAgo) => reportsApi.summary(childId, ...weekWindow(daysAgo)))),
    [childId],
  )
  const wrongThemes = useAsyncData(async () => {
    const { themes } = await reportsApi.wrongTopics(childId, 7)
    return (themes ?? []).toSorted((one, other) => other.wrongCount - one.wrongCount)
  }, [childId])
  useReturn(weeks.refresh)
  useReturn(wrongThemes.refresh)
  return (
    <>
      <Awaited of={weeks} what="近 7 天的学习数据">
        {([current, previous]) => (
          <Card>
            <div className={styles.figures}>
              {weekFiguresOf(current, previous).map((figure) => (
                <Stat key={figure.label} {...figure} />
              ))}
            </div>
          </Card>
        )}
      </Awaited>
      <div className={styles.columns}>
        <FeedCard childId={childId} wrongThemes={wrongThemes} />
        <div className={styles.side}>
          <AdviceCard wrongThemes={wrongThemes} />
          <FocusBar childId={childId} wrongThemes={wrongThemes} />
          <PetCard kid={kid} onSwitched={onChildChanged} />
        </div>
      </div>
    </>
  )
}

function NoChild() {
  return (
    <Card>
      <EmptyState
        title="还没有绑定孩子"
        description="注册学生账号时使用家庭邀请码,或到「孩子管理」创建孩子账号。"
        action={
          <ButtonLink tone="primary" to="/parent/children">
            去创建孩子账号
          </ButtonLink>
        }
      />
    </Card>
  )
}
