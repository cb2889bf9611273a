import { type ReactNode, useState } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { formatInteger } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type LeaderboardBoard, type LeaderboardStanding, leaderboardApi } from '#service/api/leaderboardApi.ts'
import { petApi } from '#service/api/petApi.ts'
import { shellPetKey } from '#service/prefetchKeys.ts'
import { type OfPupil, PupilColumn } from '../common/pieces.tsx'
import { BoardRules } from './BoardRules.tsx'
import {
  LEADERBOARD_BOARDS,
  LEADERBOARD_PERIODS,
  myStandingText,
  type Reading,
  refreshCountdownText,
} from './boards.ts'
import styles from './leaderboard.module.css'
import { Ranking } from './Ranking.tsx'

const asChoices = (table: readonly { id: string; label: string }[]) =>
  table.map(({ id, label }) => ({ value: id, label }))

export const LeaderboardPage = () => <PupilColumn content={Leaderboard} />

function Leaderboard({ studentId }: OfPupil) {
  const [boardId, setBoard] = usePersistentState<string>('leaderboard.board', 'beans')
  const [periodId, setPeriod] = usePersistentState<string>('leaderboard.period', 'week')
  const board = LEADERBOARD_BOARDS.find(({ id }) => id === boardId) ?? LEADERBOARD_BOARDS[0]
  const period = LEADERBOARD_PERIODS.find(({ id }) => id === periodId) ?? LEADERBOARD_PERIODS[1]
  // The answer before stays on screen while another board loads, so each keeps the rules by which it is read.
  const answer = useAsyncData(async () => {
    const view = await leaderboardApi.view({ board: board.id, period: period.id, studentId })
    const reading: Reading = { board: board.id, period, currency: view.currency?.name ?? '糖豆' }
    return { ...view, rows: view.rows ?? [], reading }
  }, [board, period, studentId])

  // Without pets there is none to be had in the shop.
  const hasPets =
    useAsyncData(() => petApi.state(studentId), [studentId], shellPetKey(studentId)).data?.enabled !== false

  if (answer.error) return <LoadErrorState message={answer.error} onRetry={answer.reload} />
  if (!answer.data) return <LoadingState label="加载排行榜..." />
  const { rows, me, range, threshold, reading } = answer.data
  const hasNextStep = hasPets || reading.board !== 'pet'
  return (
    <>
      <PageHead title="排行榜" note="和家人比一比，看谁今天更棒">
        {board.id === 'pet' ? (
          <span className="small">实时按主力宠物当前等级排</span>
        ) : (
          <>
            <Segmented label="周期" options={asChoices(LEADERBOARD_PERIODS)} value={period.id} onChange={setPeriod} />
            <Countdown to={range?.refreshAt} />
          </>
        )}
      </PageHead>
      <Standing reading={reading} me={me}>
        {hasNextStep && <NextStep board={reading.board} tone="primary" />}
      </Standing>
      <Card aria-busy={answer.stale}>
        <Tabs label="榜单" tabs={asChoices(LEADERBOARD_BOARDS)} value={board.id} onChange={setBoard} />
        <p className="small">{board.hint}</p>
        {rows.length > 0 ? (
          <Ranking reading={reading} rows={rows} viewerId={me?.studentId ?? studentId} />
        ) : (
          <EmptyState
            title={reading.board === 'pet' ? '家里还没有人养宠物' : `${reading.period.label}还没有人上榜`}
            description={me?.reason || '先完成一次学习任务，榜单就会有你'}
            action={hasNextStep && <NextStep board={reading.board} tone="soft" />}
          />
        )}
      </Card>
      <BoardRules reading={reading} threshold={threshold} />
    </>
  )
}

function Countdown({ to }: { to: string }) {
  const [now, setNow] = useState(Date.now)
  usePoll(() => setNow(Date.now()), 1000)
  return <span className="small">{refreshCountdownText(to, now)}</span>
}

function NextStep({ board, tone }: { board: LeaderboardBoard; tone: 'primary' | 'soft' }) {
  return (
    <ButtonLink tone={tone} to={board === 'pet' ? '/shop?type=pet_species' : '/'}>
      {{ beans: '去赚糖豆', pet: '去商城接新伙伴', duration: '去练习', accuracy: '去练习' }[board]}
    </ButtonLink>
  )
}

function Standing({
  reading,
  me,
  children,
}: {
  reading: Reading
  me: LeaderboardStanding | null
  children: ReactNode
}) {
  const name = reading.board === 'pet' ? '宠物榜' : reading.period.label
  const [rank, change] = [me?.rank, me?.rankDelta ?? 0]
  return (
    <section className={`card ${styles.standing}`} data-ranked={Boolean(rank)}>
      <b className={styles.myRank}>{rank ? `#${rank}` : '—'}</b>
      <div>
        <h2>{rank ? `我在${name}排第 ${rank} 名` : `我在${name}还没上榜`}</h2>
        <p className="muted">{myStandingText(reading, me)}</p>
      </div>
      {change > 0 && <Chip tone="ok">↑ 较上期升 {formatInteger(change)} 名</Chip>}
      {change < 0 && <Chip tone="warn">↓ 较上期降 {formatInteger(-change)} 名</Chip>}
      {children}
    </section>
  )
}
