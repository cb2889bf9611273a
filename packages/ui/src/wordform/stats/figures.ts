import type { WordformStats } from '#service/api/wordformApi.ts'

const TALLEST_BAR = 88
const SHORTEST_BAR = 3

export const rateText = ({ accuracy30: { rate } }: WordformStats): string => (rate == null ? '—' : `${rate}%`)

/** A day's bar is as high as its answers were many, and coloured by how many were right. */
export function dayBars(daily: NonNullable<WordformStats['daily']>) {
  const top = Math.max(1, ...daily.map(({ answered }) => answered))
  return daily.map(({ day, answered, correct }) => {
    const accuracy = answered ? correct / answered : 0
    return {
      label: day.slice(5),
      title: `${day}：${correct}/${answered}`,
      height: Math.max(SHORTEST_BAR, Math.round((answered / top) * TALLEST_BAR)),
      colour: accuracy >= 0.8 ? 'green' : accuracy >= 0.5 ? 'amber' : 'red',
    }
  })
}
