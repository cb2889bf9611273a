import { chinaDateKey, DAY_MS, todayKey } from '#domain/dateKeys.ts'
import { behaviorApi } from './api/behaviorApi.ts'
import { capabilityApi } from './api/capabilityApi.ts'
import { cnPhrasesApi } from './api/cnPhrasesApi.ts'
import { examPapersApi } from './api/examPapersApi.ts'
import { readingApi } from './api/readingApi.ts'
import { reportsApi } from './api/reportsApi.ts'
import { skillsApi } from './api/skillsApi.ts'
import { textbookSyncApi } from './api/textbookSyncApi.ts'
import { vocabularyApi } from './api/vocabularyApi.ts'
import { walletApi } from './api/walletApi.ts'
import { writingApi } from './api/writingApi.ts'
import { PORTRAIT_CACHE_KEYS as KEYS } from './prefetchKeys.ts'

/** How far back the portrait looks, today included; its labels name this length too. */
export const PORTRAIT_DAYS = 30
const TREND_WEEKS = 8

export interface PortraitSpan {
  from: string
  today: string
}

export const portraitSpan = (today = todayKey()): PortraitSpan => ({
  from: chinaDateKey(Date.now() - (PORTRAIT_DAYS - 1) * DAY_MS),
  today,
})

export interface PortraitPart<Answer> {
  key: (id: string, span: PortraitSpan) => string
  load: (id: string, span: PortraitSpan) => Promise<Answer>
  /** When the sign-in loads it ahead: at once, or when the first screen has gone out. */
  mode: 'now' | 'idle'
}

const part = <Answer>(
  mode: PortraitPart<Answer>['mode'],
  key: PortraitPart<Answer>['key'],
  load: PortraitPart<Answer>['load'],
): PortraitPart<Answer> => ({ mode, key, load })

/** All that the pupil's home shows. The sign-in loads it ahead, and the page finds it under the same keys. */
export const PORTRAIT_PARTS = {
  tree: part('now', KEYS.tree, (id) => capabilityApi.tree(id, 'dimension')),
  summary: part(
    'now',
    (id, { from, today }) => KEYS.summary(id, from, today),
    (id, { from, today }) => reportsApi.summary(id, from, today),
  ),
  total: part('now', KEYS.total, (id) => behaviorApi.totalStudy(id)),
  today: part(
    'now',
    (id, { today }) => KEYS.today(id, today),
    (id, { today }) => behaviorApi.dailySummary(id, today),
  ),
  beans: part(
    'now',
    (id, { today }) => KEYS.beans(id, today),
    (id) => walletApi.wallet(id),
  ),
  cause: part('idle', KEYS.cause, (id) => reportsApi.errorAttribution(id, PORTRAIT_DAYS)),
  trend: part('idle', KEYS.trend, (id) => reportsApi.attributionTrend(id, TREND_WEEKS)),
  hand: part('idle', KEYS.hand, (id) => examPapersApi.list(id, PORTRAIT_DAYS)),
  sync: part('idle', KEYS.sync, (id) => textbookSyncApi.view(id)),
  words: part('idle', KEYS.words, (id) => vocabularyApi.report(id)),
  phrases: part('idle', KEYS.phrases, (id) => cnPhrasesApi.report(id)),
  writing: part('idle', KEYS.writing, (id) => writingApi.stats(id)),
  freq: part('idle', KEYS.freq, (id) => behaviorApi.dailyStudy(id, PORTRAIT_DAYS)),
  reading: part('idle', KEYS.reading, (id) => readingApi.progress(id)),
  marks: part('idle', KEYS.marks, (id) => skillsApi.skillMarks(id)),
}
