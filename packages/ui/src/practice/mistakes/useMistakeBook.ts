import { useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { mistakeBookApi } from '#service/api/mistakeBookApi.ts'
import { mistakeFeedApi } from '#service/api/mistakeFeedApi.ts'
import { DEFAULT_FILTERS, fillSummary, type MistakeFilters } from './mistakeBook.ts'

const unlessAll = (choice: string) => (choice === 'all' ? undefined : choice)

/** One pupil's mistakes under the remembered filters, and what became of the questions that were contributed. */
export function useMistakeBook(studentId: string) {
  const [source, setSource] = usePersistentState('mistakeBook.source', DEFAULT_FILTERS.source)
  const [subject, setSubject] = usePersistentState('mistakeBook.subject', DEFAULT_FILTERS.subject)
  const [range, setRange] = usePersistentState('mistakeBook.range', DEFAULT_FILTERS.range)
  const [outcome, setOutcome] = usePersistentState('mistakeBook.outcome', DEFAULT_FILTERS.outcome)
  const [hasWithdrawn, setWithdrawn] = useState(false)
  const [lastChosen, setLastChosen] = useState<keyof MistakeFilters | null>(null)
  const action = useAction()

  const readFeed = () =>
    mistakeFeedApi.list(studentId, {
      source: unlessAll(source),
      subject: unlessAll(subject),
      range,
      outcome,
      limit: 200,
    })
  const readDrafts = () => mistakeBookApi.listMyDrafts(studentId)
  const feed = useAsyncData(readFeed, [studentId, source, subject, range, outcome])
  // Every load of the book brings the drafts anew.
  const drafts = useAsyncData(readDrafts, [studentId, source, subject, range, outcome])

  const summary = fillSummary(feed.data?.summary)
  useResetInvalidChoice(subject, setSubject, summary && ['all', ...summary.subjects], 'all')

  const reloadQuietly = () =>
    action.run(
      async () => {
        feed.setData(await readFeed())
        drafts.setData(await readDrafts())
      },
      { reads: true, fallback: '加载失败' },
    )

  return {
    feed: feed.data,
    summary,
    drafts: drafts.data ?? [],
    loading: feed.loading || drafts.loading,
    error: feed.error ?? drafts.error,
    action,
    hasWithdrawn,
    filters: { source, subject, range, outcome },
    lastChosen,
    choose(filter: keyof MistakeFilters, value: string) {
      const setters = { source: setSource, subject: setSubject, range: setRange, outcome: setOutcome }
      action.tell(null)
      setLastChosen(filter)
      setters[filter](value)
    },
    reload() {
      feed.reload()
      drafts.reload()
    },
    withdraw: (photoEntryId: string) =>
      action.run(() => mistakeBookApi.withdrawContribution(studentId, photoEntryId), {
        fallback: '操作失败',
        onDone: () => {
          setWithdrawn(true)
          reloadQuietly()
        },
        // It may have been withdrawn all the same, now or from another device.
        onFailed: () => {
          feed.refresh()
          drafts.refresh()
        },
      }),
  }
}
