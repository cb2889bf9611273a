import type { MistakeFeedEntry, mistakeFeedApi } from '#api/mistakeFeedApi.ts'
import { isOneOf } from '#domain/lookup.ts'
import { mistakeBookOf } from '#model/work/answers/mistakes.ts'
import {
  compareMistakeSubjects,
  MISTAKE_RANGES,
  type MistakeRange,
  mistakeSubjectLabel,
} from '#page/practice/mistakes/mistakeBook.ts'
import { answer } from '#server/answer.ts'
import { dayOf, lastDays, type Span, today, within } from '#server/days.ts'
import { countOf, countsBy } from '#server/sums.ts'

const spans = (): Record<MistakeRange, Span> => ({
  today: lastDays(1),
  week: lastDays(7),
  month: lastDays(30),
  year: { from: `${today().slice(0, 4)}-01-01` },
  all: {},
})

const subjectOf = ({ subject }: MistakeFeedEntry) => mistakeSubjectLabel(subject)

answer<typeof mistakeFeedApi.list>('GET /mistake-book/students/:id', ({ person, pupil, query }) => {
  const book = mistakeBookOf(pupil._id, person)
  const windows = spans()
  const fits = (asked: string | undefined, value: string) => !asked || asked === 'all' || asked === value
  // The count on a filter button is what pressing it would show, with the other filters as they are.
  const matching = (instead: typeof query = {}) => {
    const { source, subject, outcome, range } = { ...query, ...instead }
    const span = windows[isOneOf(MISTAKE_RANGES, range) ? range : 'all']
    return book.filter(
      (entry) =>
        fits(source, entry.source) &&
        fits(subject, subjectOf(entry)) &&
        fits(outcome, entry.outcome) &&
        within(span, dayOf(entry.occurredAt)),
    )
  }
  const entries = matching()
  const items = entries.slice(0, Number(query.limit) || 200)
  return {
    items,
    truncated: items.length < entries.length,
    summary: {
      total: entries.length,
      wrong: countOf(entries, ({ outcome }) => outcome === 'wrong'),
      partial: countOf(entries, ({ outcome }) => outcome === 'partial'),
      bySource: countsBy(matching({ source: 'all' }), ({ source }) => source),
      bySubject: countsBy(matching({ subject: 'all' }), subjectOf),
      byRange: Object.fromEntries(MISTAKE_RANGES.map((range) => [range, matching({ range }).length])),
      subjects: [...new Set(book.map(subjectOf))].sort(compareMistakeSubjects),
    },
  }
})
