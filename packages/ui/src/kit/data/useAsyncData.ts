import { useCallback, useEffect, useRef, useState } from 'react'
import { isFinal } from '#service/apiError.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { cachedQuery, forgetQuery, QUERY_TTL_MS, readCachedQuery } from '#service/queryCache.ts'
import { readable } from '#service/unreadable.ts'
import { failureMessage } from './errorText.ts'
import { useLatest } from './latest.ts'
import { useNewDay } from './useToday.ts'

/** A text that is never empty, so that `if (plan.error) return …` also tells the compiler that the data stands. */
type ErrorText = `${string & {}}`

export type AsyncData<T> = {
  /** Loading, whether or not older data is still there. */
  loading: boolean
  /** An answer has arrived, be it null. */
  loaded: boolean
  /** `data` answers earlier dependencies: it is another child's, another day's. */
  stale: boolean
  /** `data` unless it is stale. */
  current: T | null
  /** Loads again, past the cache, and after a failure all that has failed on the screen; always the same function. */
  reload: () => void
  /** Loads again unnoticed, for polls: no `loading`, and a failure changes nothing. Tells whether it went well. */
  refresh: () => Promise<boolean>
  /** Puts in what an action answered. Does nothing while there is no data for the dependencies of its render. */
  setData: (next: T | ((data: T) => T)) => void
} & (
  | { initialLoading: true; error: null; data: null }
  | { initialLoading: false; error: ErrorText; data: T | null }
  | { initialLoading: false; error: null; data: T }
)

interface State<T> {
  data: T | null
  error: string | null
  loading: boolean
  /** The question that `error` and `loading` speak of, and the one that `data` answers. */
  asked: Question
  answered: Question | null
}

type Question = readonly unknown[]

interface Step<T> {
  question: Question
  ask: (force: boolean) => Promise<T>
  /** The load that everybody sees, while it is under way. */
  load?: Promise<T>
}

/** The same object for as long as the dependencies stay the same. */
function useQuestion(deps: Question): Question {
  const [question, setQuestion] = useState(deps)
  if (deps.length === question.length && deps.every((value, at) => Object.is(value, question[at]))) return question
  setQuestion(deps)
  return deps
}

const failedLoads = new Set<() => void>()

/** Loads again; after an outage one "retry" is meant for all that it has kept away. */
function useReload(loadAgain: () => void, hasFailed: boolean): () => void {
  useEffect(() => {
    if (!hasFailed) return
    failedLoads.add(loadAgain)
    return () => void failedLoads.delete(loadAgain)
  }, [hasFailed, loadAgain])
  return useCallback(() => {
    if (failedLoads.has(loadAgain)) for (const again of failedLoads) again()
    else loadAgain()
  }, [loadAgain])
}

const answer = <T>(data: T, to: Question): State<T> => ({ data, error: null, loading: false, asked: to, answered: to })

/**
 * Loads what a page shows. Everything the loader reads belongs into `deps`; the data is loaded again when one changes.
 * With a `cacheKey` the data is shared through the query cache: opened again within a minute, a page has it at once,
 * and asks again behind it only with `askAnew`. Whoever comes back to the window on another day gets it anew.
 */
export function useAsyncData<T>(
  loader: () => Promise<T>,
  deps: readonly unknown[] = [],
  cacheKey?: string | null,
  { askAnew = false } = {},
): AsyncData<T> {
  const question = useQuestion(deps)
  const latest = useLatest()
  const [reloads, setReloads] = useState(0)
  const [state, setState] = useState<State<T>>(() => {
    const cached = cacheKey ? readCachedQuery<T>(cacheKey) : null
    if (cached !== null) return answer(cached, question)
    return { data: null, error: null, loading: true, asked: question, answered: null }
  })
  /** The load step in force. */
  const step = useRef<Step<T>>(null)

  const loadAgain = useCallback(() => setReloads((count) => count + 1), [])
  const reload = useReload(loadAgain, state.error !== null)

  const askUnnoticed = useCallback(async () => {
    const now = step.current
    if (!now || now.load) return
    const isLatest = latest()
    const data = await now.ask(true)
    if (isLatest()) setState(answer(data, now.question))
  }, [latest])
  const refresh = useCallback(
    () =>
      (step.current?.load ?? askUnnoticed()).then(
        () => true,
        () => false,
      ),
    [askUnnoticed],
  )

  // biome-ignore lint/correctness/useExhaustiveDependencies: loader and key change with the question, by contract
  useEffect(() => {
    const ask = async (force: boolean) =>
      readable(await (cacheKey ? cachedQuery(cacheKey, loader, QUERY_TTL_MS, { force }) : loader()))
    const cached = cacheKey && reloads === 0 ? readCachedQuery<T>(cacheKey) : null
    const now: Step<T> = { question, ask }
    const isLatest = latest()
    step.current = now
    if (cached !== null) {
      setState(answer(cached, question))
      if (askAnew) refresh()
      return
    }
    const end = (next: (before: State<T>) => State<T>) => {
      now.load = undefined
      if (isLatest()) setState(next)
    }
    setState((before) => ({ ...before, error: null, loading: true, asked: question }))
    now.load = ask(reloads > 0)
    now.load.then(
      (data) => end(() => answer(data, question)),
      (failure) => end((before) => ({ ...before, error: failureMessage(failure, '请稍后再试'), loading: false })),
    )
  }, [question, reloads])

  const setData = useCallback(
    (next: T | ((data: T) => T)) => {
      if (cacheKey) forgetQuery(cacheKey)
      if (step.current?.question !== question) return
      // An answer under way is older than this: it is dropped, and asked for again if somebody waits for it.
      latest.cancel()
      if (step.current.load) reload()
      const dataAfter = (data: T) => (next instanceof Function ? next(data) : next)
      setState((before) => (before.answered === question ? { ...before, data: dataAfter(before.data as T) } : before))
    },
    [question, cacheKey, latest, reload],
  )

  useEffect(() => {
    window.addEventListener(CONNECTION_RESTORED_EVENT, loadAgain)
    return () => window.removeEventListener(CONNECTION_RESTORED_EVENT, loadAgain)
  }, [loadAgain])

  // Much of what was loaded yesterday speaks of today.
  useNewDay(async () => {
    try {
      await askUnnoticed()
    } catch (failure) {
      // What had failed before may fail for ever, and has a retry of its own.
      if (state.error !== null) return true
      if (!isFinal(failure)) return false
      loadAgain()
    }
    return true
  })

  const { data } = state
  const isAsked = state.asked === question
  const loading = state.loading || !isAsked
  const loaded = state.answered !== null
  const stale = loaded && state.answered !== question
  return {
    data,
    current: stale ? null : data,
    error: isAsked ? state.error : null,
    loading,
    initialLoading: loading && data === null,
    loaded,
    stale,
    reload,
    refresh,
    setData,
  } as AsyncData<T>
}
