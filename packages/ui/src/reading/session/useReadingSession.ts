/*
 * Keeps the state of one slice in a store and feeds it from three sources: the stream of a
 * submission, a poll for gradings and analyses, and repeated reads of the session. Each source
 * writes through the functions of sessionState, which decide whether late news still counts. A
 * start event moves the page on at once, and a read then confirms the new position. If the stream
 * breaks off, the poll brings the rest.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { isReplyLost } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import {
  type ReadingAnswer,
  type ReadingSentenceOutcome,
  type ReadingSession,
  readingApi,
} from '#service/api/readingApi.ts'
import { createStore, type Store, useStore } from '#service/store.ts'
import type { ReadingStart } from '#service/streams.ts'
import {
  firstState,
  isFinal,
  PENDING,
  type SessionState,
  unsettledSentences,
  withLive,
  withOutcome,
  withPhase,
  withSession,
  withStageDone,
  withStart,
} from './sessionState.ts'

const POLL_MS = 3000

const nothing = () => null

/** Asks for the gradings and analyses that are still to come, one request at a time. Gives the way to a pass at once. */
function useGradingPoll(studentId: string, sessionId: string, store: Store<SessionState>, isWanted: boolean) {
  // Both are refs because a running pass must see changes made after it began, without causing a
  // render.
  const isPassing = useRef(false)
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  async function pass() {
    // Timer and session reads can both call for a pass; a second one would repeat requests that
    // are still open.
    if (isPassing.current) return
    isPassing.current = true
    // The list is fixed at the start, but the store is read afresh before each request, as the
    // stream may have settled a sentence during an await.
    for (const index of unsettledSentences(store.get())) {
      if (isShown.current && !isFinal(store.get(), index)) {
        // A failure becomes null and writes nothing, so the sentence stays unsettled for the next
        // pass. It also keeps the loop from throwing before isPassing is reset.
        const outcome = await readingApi.grading(studentId, sessionId, index).catch(nothing)
        if (outcome) store.set((state) => withOutcome(state, index, outcome))
      }
      if (isShown.current && store.get().feedback[index]?.status !== 'ready') {
        const answer = await readingApi.feedback(studentId, sessionId, index).catch(nothing)
        if (answer) store.set((state) => ({ ...state, feedback: { ...state.feedback, [index]: answer } }))
      }
    }
    isPassing.current = false
  }
  usePoll(pass, isWanted ? POLL_MS : null)
  return pass
}

/** A slice that is being read: its state, kept up with the backend, and the submission of a sentence. */
export function useReadingSession(studentId: string, sessionId: string, loaded: ReadingSession) {
  // Created once per mount from the first session; later ones enter through take().
  const [store] = useState(() => createStore(firstState(loaded)))
  const state = useStore(store)
  const action = useAction()
  const pass = useGradingPoll(studentId, sessionId, store, unsettledSentences(state).length > 0)

  function take(session: ReadingSession) {
    store.set((before) => withSession(before, session))
    pass()
  }
  const takeLoaded = useEffectEvent(take)
  // Runs after the effect in useGradingPoll, which was declared earlier, so isShown is already
  // true when this first pass starts.
  useEffect(() => takeLoaded(loaded), [loaded])

  async function readAgain() {
    // Reads may overlap and return in any order; withSession sorts out the stale ones. After a
    // failure needsRead is still set and the poll tries again.
    const session = await readingApi.session(studentId, sessionId).catch(nothing)
    if (session) take(session)
  }
  usePoll(readAgain, state.needsRead ? POLL_MS : null)

  const tellPlace = ({ finished, nextIndex }: Pick<ReadingSession, 'finished' | 'nextIndex'>) =>
    action.tell(finished ? '本分片已完成' : `已进入第 ${nextIndex} 句（本句判分中，稍后自动出现）`, 'info')

  function takeStart(start: ReadingStart, { sentenceIndex, thought, translation }: ReadingAnswer) {
    behaviorTracker.track('answer_submit', { passageId: loaded.passageId, sessionId, sentenceIndex })
    // The store moves before the read is sent, so an answer that lags behind the start event is
    // recognised as old.
    store.set((before) => withStart(before, { ...start, sentenceIndex }, { thought, translation }))
    tellPlace(start)
    readAgain()
  }

  function takeOutcome(index: number, outcome: ReadingSentenceOutcome) {
    store.set((before) => withOutcome(before, index, outcome))
    if (outcome.replayed) action.tell('该句此前已作答，不重复计分', 'info')
    if (outcome.grading === 'rejected') {
      action.tell(`本句判分失败：${outcome.message || '判分服务暂时不可用'}（可继续作答下一句）`, 'warn')
    }
  }

  /** Without a start event only the session can tell whether the sentence is behind us. */
  function askWhereWeAre() {
    store.set((before) => ({ ...before, needsRead: true }))
    return readAgain()
  }

  /** Ends when the backend has the answer; the stream runs on behind it. */
  function send(answer: ReadingAnswer): Promise<void> {
    const index = answer.sentenceIndex
    let hasStarted = false
    // Shows the sentence as pending from the moment of sending; a failure before the start event
    // takes the entry away again.
    store.set((before) => withLive(before, index, PENDING))
    return new Promise((accepted, refused) => {
      readingApi
        .submitStream(studentId, sessionId, answer, {
          onStart: (start) => {
            hasStarted = true
            takeStart(start, answer)
            accepted()
          },
          onPhase: (name) => store.set((before) => withPhase(before, index, name)),
          onSubResult: (stage) => store.set((before) => withStageDone(before, index, stage)),
        })
        .then(
          (outcome) => {
            takeOutcome(index, outcome)
            // After a start event the promise is settled and a read has been requested, so the
            // outcome has nothing more to trigger.
            if (hasStarted) return
            askWhereWeAre()
            accepted()
          },
          async (failure) => {
            // After a start the sentence stays pending with its finished stages, and the poll
            // takes over. Without one the entry is forgotten, as the answer may not have arrived.
            store.set((before) => (hasStarted ? withPhase(before, index, null) : withLive(before, index, undefined)))
            if (!hasStarted && isReplyLost(failure)) {
              await askWhereWeAre()
              const { session } = store.get()
              // For an answer to sentence 3, a currentIndex of 3 or more proves that it arrived;
              // at 2 the failure is passed on.
              if (session.currentIndex >= index) {
                tellPlace(session)
                return accepted()
              }
            }
            // Has no effect after a start event, because accepted() has already settled the
            // promise.
            refused(failure)
          },
        )
    })
  }

  /** True when the answer was accepted, false when nothing was sent; a refusal is thrown. */
  const submit = (answer: ReadingAnswer) =>
    new Promise<boolean>((end, onFailed) => {
      // A failure reaches the caller through onFailed, which rejects this promise; otherwise the
      // caller gets the value that run resolves to.
      action.run(() => send(answer), { id: 'submit', onFailed }).then(end)
    })

  return { state, action, submit }
}
