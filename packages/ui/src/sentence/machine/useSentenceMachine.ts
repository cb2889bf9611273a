import { useEffect, useRef, useState } from 'react'
import { STUDY_TIME_LIMIT } from '#domain/limits.ts'
import { errorText, failureMessage, writeErrorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { giveUpUnsaved } from '#kit/unsaved/unsaved.ts'
import { type SentenceRound, sentenceApi } from '#service/api/sentenceApi.ts'
import type { ApiError } from '#service/apiError.ts'
import type { RingLayout } from '../board/ringLayout.ts'
import { type SpinBoard, spinRequirementRing, spinVerbRing } from '../board/spin.ts'
import { IDLE_MACHINE, type MachineState, writingPhaseOf } from './machineState.ts'
import { settlementOf } from './settlement.ts'

const GUARD_MS = 45_000
const NO_ANSWER = Symbol('no answer')

/** The answer, or `NO_ANSWER` once the wait is over; whatever the request brings after that reaches nobody. */
function guarded<Answer>(request: Promise<Answer>): Promise<Answer | typeof NO_ANSWER> {
  return new Promise((resolve, reject) => {
    const guard = setTimeout(resolve, GUARD_MS, NO_ANSWER)
    request.then(resolve, reject).finally(() => clearTimeout(guard))
  })
}

const withLists = (round: SentenceRound): SentenceRound => ({
  ...round,
  verbRing: round.verbRing ?? [],
  reqRing: round.reqRing ?? [],
  requirements: round.requirements ?? [],
})

const JUDGE_SILENT = {
  title: '判题服务没回结果',
  body: '这一句已经记下了，这一轮不算用掉 —— 再按一次「提交」就行。',
}
const CASH_SILENT = { title: '收下还没回话', body: '钱可能已经到账了，先别重复点；重新进页面时会自动对账。' }

export type SentenceMachine = ReturnType<typeof useSentenceMachine>

/** The course of a run. One operation is under way at a time, its spin included. */
export function useSentenceMachine(studentId: string | null, layout: RingLayout | null) {
  const [state, setState] = useState(IDLE_MACHINE)
  const change = (part: Partial<MachineState>) => setState((now) => ({ ...now, ...part }))
  const action = useAction(studentId)
  const latest = useLatest()
  const newestLayout = useRef(layout)
  useEffect(() => {
    newestLayout.current = layout
  })

  const openBoard = (): SpinBoard => ({
    layout: () => newestLayout.current,
    light: (lit) => change({ lit }),
    isOpen: latest(),
  })

  function startRun(resume = false, kept: MachineState['kept'] = null) {
    const fail = (message: string) => change({ phase: 'error', stage: null, failedStart: { message, resume } })
    change({ failedStart: null, kept, settlement: null, cashResult: null, nextToken: null, sentence: '', lit: -1 })
    if (!studentId) return fail('请先在上方选择一个孩子')
    action.run(
      async () => {
        const board = openBoard()
        change({ phase: 'loading' })
        const round = withLists(await sentenceApi.start(studentId, { resume }))
        const sentence = kept?.roundNo === round.roundNo ? kept.sentence : ''
        change({ round, run: round.run, sentence, phase: 'spinning', stage: 'verb' })
        await spinVerbRing(board, round)
      },
      {
        onDone: () => change({ phase: 'verbdone', stage: null, kept: null }),
        onFailed: (failure) => fail(failureMessage(failure, '开局失败')),
      },
    )
  }

  function submitSentence() {
    const { round, run, sentence: text } = state
    if (!round || !studentId) return
    const writing = writingPhaseOf(round)
    const backToWriting = (notice: MachineState['notice']) => change({ phase: writing, notice })
    action.run(
      () => {
        change({ phase: 'judging' })
        return guarded(sentenceApi.submit(studentId, { roundNo: round.roundNo, text }))
      },
      {
        onDone: (result) => {
          if (result === NO_ANSWER) return backToWriting(JUDGE_SILENT)
          if (result.blocked) return backToWriting({ title: '还不能提交', body: result.message || '还不能提交' })
          const settlement = settlementOf(result, text)
          change({ settlement, run: result.run ?? run })
          if (settlement.verdict === 'unjudged') change({ phase: writing })
          else change({ phase: 'waiting', nextToken: result.nextToken ?? null })
        },
        onFailed: (failure) =>
          backToWriting({ title: '提交失败', body: writeErrorText(failure, '提交失败，再试一次') }),
      },
    )
  }

  function continueRun(token: string | null) {
    if (action.busy() || !studentId) return
    const { settlement } = state
    change({ settlement: null })
    if (!token) return startRun(true)
    action.run(
      async () => {
        const board = openBoard()
        // The idle board would ask for a new start while the run goes on.
        change({ phase: 'loading' })
        const round = withLists(await sentenceApi.next(studentId, token))
        change({ round, run: round.run, sentence: '', lit: -1 })
        if (!round.req) return writingPhaseOf(round)
        change({ phase: 'spinning', stage: 'req' })
        await spinRequirementRing(board, round)
        return 'answering'
      },
      {
        onDone: (phase) => change({ phase, stage: null }),
        onFailed: (failure) => {
          const body = errorText(failure, '网络没回话，已经帮你接着这一串重取了')
          change({ notice: { title: '没能取到下一步', body } })
          // No more sentences today, but what was won can be taken.
          if ((failure as ApiError).code === STUDY_TIME_LIMIT) change({ phase: 'waiting', settlement })
          else startRun(true)
        },
      },
    )
  }

  function cashRun() {
    const { run } = state
    if (!studentId) return
    action.run(() => guarded(sentenceApi.cash(studentId, run?.runNo || undefined)), {
      onDone: (cashResult) => {
        if (cashResult === NO_ANSWER) {
          // The notice says that the beans may be there and that the page may be opened anew.
          giveUpUnsaved()
          change({ notice: CASH_SILENT })
        } else change({ cashResult, run: run && { ...run, banked: 0, status: 'cashed' } })
      },
      onFailed: (failure) =>
        change({ notice: { title: '收下失败', body: writeErrorText(failure, '收下失败，再试一次') } }),
    })
  }

  function confirm() {
    if (action.busy()) return
    change({ confirmation: null })
    if (state.confirmation === 'submit') submitSentence()
    else startRun()
  }

  return { ...state, busy: action.busy(), change, confirm, startRun, continueRun, cashRun }
}
