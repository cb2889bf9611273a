/*
 * Turns the raw fields of a paper into the figures and texts of the list. loopProgressOf serves a
 * single row and practiceTotalsOf the bar over many papers; both end in loopOf, so pending counts
 * and percentages are worked out alike. openButtonOf builds on the result of loopProgressOf. The
 * functions are pure and keep nothing between calls.
 */
import { isNumber } from '#domain/values.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { isPaperFinished, isPaperRunning } from '../paperKinds.ts'
import { normalizeDenominatorKind } from '../resultLabels.ts'

/** How far the practice of wrong questions, or of knowledge points, has come. */
export interface Loop {
  total: number
  done: number
  pending: number
  percent: number
}

/**
 * With 1 of 3 done, 2 are pending and the percentage is 33. Pending can't go below 0 when more is
 * done than the total says, and an empty loop has 0 percent instead of a division by zero.
 */
const loopOf = (total: number, done: number): Loop => ({
  total,
  done,
  pending: Math.max(0, total - done),
  percent: total > 0 ? Math.round((done / total) * 100) : 0,
})

/**
 * A pair takes part only if its total is a number; a missing `done` then adds nothing. Totals 3
 * and 1 with just the second done give 1 of 4, and a `done` without a total is dropped, or it
 * would inflate the progress.
 */
function summedLoop(pairs: [total: unknown, done: unknown][]): Loop {
  const counted = pairs.filter(([total]) => isNumber(total))
  const sumOf = (at: 0 | 1) =>
    counted
      .map((pair) => pair[at])
      .filter(isNumber)
      .reduce((sum, count) => sum + count, 0)
  return loopOf(sumOf(0), sumOf(1))
}

export function practiceTotalsOf(papers: readonly ExamPaper[]) {
  const wrong = summedLoop(papers.map((paper) => [paper.remediationTotal, paper.remediationDone]))
  const knowledge = summedLoop(papers.map((paper) => [paper.knowledgeTotal, paper.knowledgeDone]))
  const flags = papers.map((paper) => paper.knowledgePromotionEnabled)
  // Blocked means that at least one paper says false and none says true. Papers without the flag
  // don't count either way.
  return { wrong, knowledge, promotionBlocked: flags.includes(false) && !flags.includes(true) && knowledge.total > 0 }
}

/** A ratio over half a paper would mislead, so there is none then. */
function accuracyOf({ status, denominatorKind, coverage, accuracyBasis, summary }: ExamPaper): number | null {
  const kind = normalizeDenominatorKind(denominatorKind)
  // Missing coverage is treated as low. The basis is compared with null strictly, so an undefined
  // one doesn't suppress the ratio.
  if (!isPaperFinished(status) || kind === 'none' || (coverage?.level ?? 'low') === 'low' || accuracyBasis === null)
    return null
  // The score rate comes first if the paper is counted by score; otherwise that slot holds false,
  // and the search moves on to the accuracy.
  return [kind === 'score' && summary?.scoreRatePct, summary?.accuracyPct].find(isNumber) ?? null
}

export type LoopProgress = ReturnType<typeof loopProgressOf>

/** The figures of a row. A loop is null while it isn't known, and `wrong` and `knowledge` also when they are empty. */
export function loopProgressOf(paper: ExamPaper) {
  // Stricter than summedLoop: here a missing `done` makes the whole loop unknown, because a single
  // row would otherwise claim that nothing was practised.
  const known = (total: unknown, done: unknown) =>
    isPaperFinished(paper.status) && isNumber(total) && isNumber(done) ? loopOf(total, done) : null
  const knownWrong = known(paper.remediationTotal, paper.remediationDone)
  const knownKnowledge = known(paper.knowledgeTotal, paper.knowledgeDone)
  const [wrong, knowledge] = [knownWrong, knownKnowledge].map((loop) => (loop && loop.total > 0 ? loop : null))
  // Value and label of the ring pick by the same order, wrong questions, then knowledge, then
  // accuracy, and must be changed together. A loop at 0 percent still wins, as ?? skips only null.
  // Null loops reach summedLoop without a total and are skipped there, so 1 of 3 plus 0 of 2 gives
  // 4 pending.
  return {
    knownWrong,
    knownKnowledge,
    wrong,
    knowledge,
    pending: summedLoop([wrong, knowledge].map((loop) => [loop?.total, loop?.done])).pending,
    ringValue: wrong?.percent ?? knowledge?.percent ?? accuracyOf(paper),
    ringLabel: wrong ? '错题练习' : knowledge ? '掌握' : '正确率',
  }
}

/**
 * Any status not named here, or none, ends up as idle.
 */
export function statusToneOf(status: string | undefined): 'ok' | 'warn' | 'run' | 'bad' | 'idle' {
  if (status === 'done') return 'ok'
  if (status === 'partial_failed') return 'warn'
  if (isPaperRunning(status)) return 'run'
  return status === 'failed' ? 'bad' : 'idle'
}

/** The title without the subject at its beginning or end, which stands in a chip beside it. */
export function shownNameOf(paper: Pick<ExamPaper, 'title' | 'subject'>): string {
  const title = paper.title?.trim() ?? ''
  // The subject goes into a pattern, so its special characters are escaped; C++ would otherwise be
  // an invalid expression and throw.
  const subject = (paper.subject ?? '').replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  // The separator is required, so 数学期中 stays whole. Only one end is cut, and if nothing remains
  // the full title is used.
  return title.replace(new RegExp(`^${subject}\\s*[·・]\\s*|\\s*[·・]\\s*${subject}$`), '') || title
}

export function scoreTextOf({ myScore, fullScore }: ExamPaper): string {
  // A score of 0 is shown; only a missing one hides the text.
  if (!isNumber(myScore)) return ''
  // A missing or zero full score drops the part after the slash.
  return fullScore ? `${myScore} / ${fullScore} 分` : `${myScore} 分`
}

/**
 * The checks run from running over unfinished to finished, since a pending count means something
 * only in the last case.
 */
export function openButtonOf(status: string | undefined, { pending, wrong, knowledge }: LoopProgress) {
  if (isPaperRunning(status)) return { label: '查看进度', title: '查看处理进度' }
  if (!isPaperFinished(status)) {
    return { label: '查看 / 重试', title: status === 'failed' ? '查看失败原因并重试' : '还没开始识别，点进去开始' }
  }
  if (pending === 0) return { label: '查看分析', title: '查看这份材料的分析结论' }
  // The breakdown is given only when both loops exist; with one, it would just repeat the number.
  const parts = wrong && knowledge ? `（错题 ${wrong.pending} 道 + 学习项 ${knowledge.pending} 个）` : ''
  return { label: `继续练（${pending}）`, title: `还有 ${pending} 项没练完${parts}，进去逐条练` }
}
