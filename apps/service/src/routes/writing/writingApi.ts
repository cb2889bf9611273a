import type { writingApi } from '#api/writingApi.ts'
import { timeAgo } from '#model/days.ts'
import { hasHistory } from '#model/pupils.ts'
import { answer } from '#server/answer.ts'

const composition = (genreName: string, daysBack: number, completed: boolean, segments: number) => ({
  genreName,
  completed,
  segments,
  lastAt: timeAgo(daysBack, '20:40'),
})

answer<typeof writingApi.stats>('GET /students/:id/writing/stats', ({ pupil }) => ({
  items: hasHistory(pupil._id)
    ? [
        composition('记叙文', 1, false, 4),
        composition('说明文', 5, true, 6),
        composition('记叙文', 12, true, 7),
        composition('书信', 21, true, 3),
        composition('记叙文', 33, true, 6),
        composition('读后感', 47, true, 5),
        composition('记叙文', 68, true, 5),
      ]
    : [],
}))
