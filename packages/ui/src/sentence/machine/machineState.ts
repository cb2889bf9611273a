import type { SentenceCashResult, SentenceRound, SentenceRun } from '#service/api/sentenceApi.ts'
import { type SentenceSettlement, settlementTitle } from './settlement.ts'

type MainAction = 'start' | 'submit'

interface KeptSentence {
  sentence: string
  banked: number
  /** Missing once the sentence was passed: then there is nothing to go on with. */
  roundNo?: number
}

export interface MachineState {
  phase: 'waiting' | 'loading' | 'spinning' | 'verbdone' | 'answering' | 'judging' | 'error'
  /** The ring that spins, and the place on it that is lit. */
  stage: 'verb' | 'req' | null
  lit: number
  /** The start that failed: its retry must resume if it did, or the beans at stake would be lost. */
  failedStart: { message: string; resume: boolean } | null
  /** What was being written when a visit was cut off, until its run goes on. */
  kept: KeptSentence | null
  round: SentenceRound | null
  run: SentenceRun | null
  sentence: string
  confirmation: MainAction | null
  settlement: SentenceSettlement | null
  notice: { title: string; body: string } | null
  nextToken: string | null
  cashResult: SentenceCashResult | null
}

export const IDLE_MACHINE: MachineState = {
  phase: 'waiting',
  stage: null,
  lit: -1,
  failedStart: null,
  kept: null,
  round: null,
  run: null,
  sentence: '',
  confirmation: null,
  settlement: null,
  notice: null,
  nextToken: null,
  cashResult: null,
}

export const writingPhaseOf = (round: SentenceRound) => (round.requirements.length > 0 ? 'answering' : 'verbdone')

const isAtDesk = ({ phase }: MachineState) => phase === 'verbdone' || phase === 'answering' || phase === 'judging'
const hasText = ({ sentence }: MachineState) => sentence.trim() !== ''

export const isWriting = (state: MachineState): boolean => isAtDesk(state) && hasText(state)
export const isWritingView = (state: MachineState): boolean => isAtDesk(state) || state.stage === 'req'

/** Null while the main button is disabled. */
export function mainAction(state: MachineState): MainAction | null {
  const { phase } = state
  if (phase === 'spinning' || phase === 'judging') return null
  if (phase === 'verbdone') return hasText(state) ? 'submit' : null
  return phase === 'answering' ? 'submit' : 'start'
}

export function mainActionLabel(state: MachineState): string {
  const action = mainAction(state)
  if (action) return action === 'start' ? '开始 · 转内圈' : '提交 · 判这一句'
  if (state.stage) return state.stage === 'verb' ? '转内圈中…' : '转外圈中…'
  if (state.phase === 'judging') return '判定中…'
  return state.phase === 'verbdone' ? '先写一句' : '请稍候'
}

/** The board in words, for screen readers. */
export function statusLine({ phase, stage, settlement, round, run }: MachineState): string {
  if (stage) return stage === 'verb' ? '跑灯中，正在定谓语' : '跑灯中，正在转出这一步的语法要求'
  if (phase === 'judging') return '正在判定这一句'
  if (settlement) return `结算：${settlementTitle(settlement)}，账上 ${settlement.banked} 颗`
  return round ? `第 ${run?.stepNo ?? 1} 步，谓语 ${round.verb}，账上 ${run?.banked ?? 0} 颗` : '待机，点开始转内圈'
}
