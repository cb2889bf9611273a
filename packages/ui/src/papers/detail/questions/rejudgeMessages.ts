// What is told after a question was read or judged again, or a similar one was refused.
import { entryOf } from '#domain/lookup.ts'
import type { ReanalyzeResult, RescanResult } from '#service/api/examPapersApi.ts'
import { outcomeLabel } from './questionState.ts'

export interface Report {
  text: string
  bad?: boolean
  /** Something was recorded, so the paper has to be loaded again. */
  recorded?: boolean
}

const SOURCES = { segment: '单题裁图', bbox: '题目位置框' }

const shown = (answer: string | undefined) => answer || '空白'

export function rescanReport(result: RescanResult): Report {
  const { reanalysis } = result
  const notes = [result.notes ?? []].flat().join('；')
  const answer = shown(result.studentAnswer)
  if (result.failed) {
    const text = notes || '这次没能从图上读出内容，原作答没有改动。可以再试一次；如果图本身糊了，需要重拍这一页。'
    return { text, bad: true }
  }
  if (result.answerChanged) {
    const parts = [correctionOf(result), rejudgingOf(result)].filter(Boolean)
    return { text: `${parts.join('；')}。`, recorded: true }
  }
  if (reanalysis && !reanalysis.blocked) {
    return { text: `图上仍是「${answer}」，与原来的识别一致；${lateJudgingOf(reanalysis)}`, recorded: true }
  }
  const remark = notes && `模型的说明：${notes} `
  return {
    text: `重新读了一遍，图上仍是「${answer}」，与原来的识别一致 —— 没有改动档案。${remark}如果你确信图上不是这个字，请家长在展开区直接改判，比反复重试更稳。`,
  }
}

function lateJudgingOf({ failed, changed, outcome, prevOutcome }: ReanalyzeResult): string {
  if (failed) return '重新判分这次没拿到结论，结论仍是原来的。'
  return changed
    ? `原判「${outcomeLabel(prevOutcome)}」与作答矛盾，已补判一次：结论更正为「${outcomeLabel(outcome)}」。`
    : `已补判一次，结论没变（仍是「${outcomeLabel(outcome)}」）。`
}

function correctionOf({ adoptedFrom, via, prevAnswer, studentAnswer }: RescanResult): string {
  const change = `「${shown(prevAnswer)}」→「${shown(studentAnswer)}」`
  return adoptedFrom === 'segment_review'
    ? `这次模型没读出新的答案，已按整卷复核当时的结论更正：${change}（那次复核带着完整题干、在同一张单题裁图上读的）`
    : `已按${entryOf(SOURCES, via) ?? '整页图（这一题没切出单独的图）'}重新识别：${change}`
}

function rejudgingOf({ reanalysis, reanalysisError }: RescanResult): string {
  if (!reanalysis)
    return reanalysisError ? `作答已更正，但重判失败（${reanalysisError}）—— 可以再点「重新分析这一题」` : ''
  const { blocked, failed, changed, outcome, prevOutcome } = reanalysis
  if (blocked) return '这题 AI 认为你做对了，但学生端不能自己改「对」，结果没有记进档案 —— 请让家长确认'
  if (failed) return '重新判分这次没拿到结论，结论仍是原来的'
  return changed
    ? `结论 ${outcomeLabel(prevOutcome)} → ${outcomeLabel(outcome)}`
    : `结论没变（仍是「${outcomeLabel(outcome)}」）`
}

export function reanalyzeReport(result: ReanalyzeResult): Report {
  const { outcome, prevOutcome, errorCount, reqCount } = result
  if (result.blocked) {
    const verdict = result.aiOutcome === 'correct' ? '你做对了' : '判不出对错'
    return {
      text: `AI 这次认为这题${verdict}。按规矩你要改「对」得由家长确认，这次结果没有记进档案 —— 请让家长在家长端把这题改过来。`,
      bad: true,
    }
  }
  if (result.failed)
    return { text: '这次没分析出结论（模型没有返回判断）。档案没有改动，可以过一会儿再试。', bad: true }
  const text = result.changed
    ? `已重新分析：${outcomeLabel(prevOutcome)} → ${outcomeLabel(outcome)}${errorCount ? `，错因 ${errorCount} 条` : ''}${reqCount ? `，课标 ${reqCount} 条` : ''}。`
    : `已重新分析，结论没变（仍是「${outcomeLabel(outcome)}」）${reqCount ? `；课标 ${reqCount} 条` : ''}。`
  return { text, recorded: true }
}

/** Trying again can't help where the reason names something to do first. */
export const skippedMessage = (reason: string): string =>
  `这次没生成出来：${reason}${/重新识别|补全/.test(reason) ? '' : '。可以再点一次重试。'}`
