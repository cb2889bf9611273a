/*
 * Asks the backend for one board over one period, optionally from the viewpoint of one pupil. The
 * ranked rows and that pupil's own standing come back side by side, so a pupil who is not ranked
 * can still be shown with a value.
 */
import { get } from './http.ts'
import { path } from './path.ts'
import { listParams } from './query.ts'

export type LeaderboardBoard = 'beans' | 'duration' | 'accuracy' | 'pet'
type LeaderboardPeriod = 'today' | 'week' | 'month'

export type LeaderboardRow = {
  studentId: string
  rank: number
  name: string
  avatar?: string
  avatarFrame?: string
  value: number
  total?: number
  /** Of the period before. */
  prevValue?: number | null
  pet?: { speciesId: string; ear?: string; color?: string }
}

export type LeaderboardStanding = {
  studentId: string
  /** Null: not ranked, `reason` says why. */
  rank: number | null
  value: number
  total?: number
  gapToPrev?: number | null
  rankDelta?: number | null
  reason?: string
}

export type LeaderboardView = {
  rows: LeaderboardRow[]
  me: LeaderboardStanding | null
  range: { refreshAt: string }
  currency: { name: string }
  threshold?: number
}

type Query = { board: LeaderboardBoard; period: LeaderboardPeriod; studentId?: string | null }

export const leaderboardApi = {
  // The `?` stands in the template, so `listParams` supplies only what follows it.
  view: ({ board, period, studentId }: Query) =>
    get<LeaderboardView>(path`/leaderboard?${listParams({ board, period, studentId })}`),
}
