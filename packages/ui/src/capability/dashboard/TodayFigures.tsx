/*
 * Turns study seconds and summary figures into the strip for today and the board of linked tiles.
 * Seconds become whole minutes for display, while the week's column heights are taken from the raw
 * seconds. Null stands for data that was not read and is kept apart from a true 0 throughout the
 * strip. Numbers pass through useCountUp, whose result may be null, and a dash or a word then
 * takes their place.
 */
import type { CSSProperties } from 'react'
import { Link } from 'react-router'
import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { isLowDevice } from '#kit/motion.ts'
import type { StudyDay } from '#service/api/behaviorApi.ts'
import { useCountUp } from '../LoadReveal.tsx'
import { MoreLink, openTreeAtTextbook } from '../MoreLink.tsx'
import { type BoardFigures, formatCountValue, formatMonthDay, statTilesOf, type Tile } from './figures.ts'
import styles from './StudentHomePage.module.css'

/**
 * Rounds to the nearest minute: 89 seconds give 1, 90 give 2.
 */
const minutesOf = (seconds: number) => Math.round(seconds / 60)

interface StripProps {
  seconds: number | null
  goalMinutes: number
  days: readonly StudyDay[] | null
  daysFailed: boolean
  animated: boolean
}

/** Today's minutes against the plan, beside the last seven days. */
export function TodayStudyStrip({ seconds, goalMinutes, days, daysFailed, animated }: StripProps) {
  // The guard keeps null as null; minutesOf(null) would yield 0 and claim that nothing was
  // studied.
  const counted = useCountUp(seconds && minutesOf(seconds), 80, animated)
  return (
    <Card className={styles.strip}>
      <div className={styles.today}>
        {seconds === null ? (
          <p>今天的学习数据暂时没读到</p>
        ) : (
          <p>
            今天已学 <b>{counted === null ? '—' : Math.round(counted)}</b> 分钟
            {goalMinutes > 0 && ` · 目标 ${goalMinutes} 分钟`}
          </p>
        )}
        {seconds !== null && counted !== null && goalMinutes > 0 && (
          <Bar label="今日目标完成度" value={counted} max={goalMinutes} />
        )}
      </div>
      {!daysFailed && <WeekColumns days={days} />}
    </Card>
  )
}

function WeekColumns({ days }: { days: readonly StudyDay[] | null }) {
  const list = days ?? []
  // At least 1, so an empty list or a week of zeros does not divide by 0. With days of 1800 and
  // 3600 seconds, the columns are 50% and 100% high.
  const top = Math.max(1, ...list.map(({ seconds }) => seconds))
  // Summed before rounding, so the total can differ from the spoken days: three days of 40 seconds
  // make 2 minutes, though each is read out as 1.
  const total = minutesOf(list.reduce((sum, { seconds }) => sum + seconds, 0))
  const spoken = list.map(({ date, seconds }) => `${formatMonthDay(date)} ${minutesOf(seconds)} 分钟`).join('，')
  return (
    <div
      className={styles.week}
      role="img"
      aria-label={days ? `近 7 天共 ${total} 分钟：${spoken}` : '近 7 天学习时长'}
    >
      {Array.from({ length: 7 }, (_, index) => {
        // Seven columns are drawn whatever the length of the list. Past its end the day is
        // undefined, and the column is marked empty with height 0.
        const day = list.at(index)
        return (
          <span
            key={index}
            data-empty={!day || undefined}
            title={day && `${formatMonthDay(day.date)} · ${minutesOf(day.seconds)} 分钟`}
          >
            <i style={{ height: `${Math.round(((day?.seconds ?? 0) / top) * 100)}%` }} />
          </span>
        )
      })}
    </div>
  )
}

export function StudyStatBoard({ animated, ...figures }: BoardFigures & { animated: boolean }) {
  return (
    <Card title="学习数据" actions={<MoreLink to="/report">看完整报告</MoreLink>} data-low={isLowDevice() || undefined}>
      <div className={styles.tiles}>
        {statTilesOf(figures).map((tile, index) => (
          <DashboardStatTile key={tile.label} tile={tile} index={index} animated={animated} />
        ))}
      </div>
    </Card>
  )
}

function DashboardStatTile({ tile, index, animated }: { tile: Tile; index: number; animated: boolean }) {
  // The label does more than name the tile: it is the React key, and the click handler compares it
  // with 教材进度, so renaming that tile must be done in both places.
  const { label, to, value, word, unit = '', sign = '', sub, track, tone = 'plain' } = tile
  const counted = useCountUp(value, 80 + 35 * index, animated)
  const countedTrack = useCountUp(track, 120 + 35 * index, animated)
  // Null when the tile has no number or the count has none yet; the tile then shows its word, or a
  // dash if it has no word either.
  const figure = value === undefined || counted === null ? null : sign + formatCountValue(counted, value)
  return (
    <Link
      to={to}
      className={styles.tile}
      data-tone={tone}
      style={{ '--i': index } as CSSProperties}
      onClick={label === '教材进度' ? openTreeAtTextbook : undefined}
      aria-label={`${label}:${figure ? figure + unit : (word ?? '暂无')},${sub}`}
    >
      <Stat label={label} value={figure ?? word ?? '—'} unit={figure && unit} hint={sub} />
      {track !== undefined && (
        <Bar label={`${label}进度`} value={Math.round(countedTrack ?? 0)} tone={tone === 'up' ? 'ok' : 'primary'} />
      )}
    </Link>
  )
}
