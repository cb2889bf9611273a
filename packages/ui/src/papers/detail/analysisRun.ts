// What is told of a paper's analysis: while it runs, when it is left alone, and when it has ended.
import type { PaperAnalysisStatus } from '#service/api/examPapersApi.ts'

export type Progress = Pick<
  PaperAnalysisStatus,
  'phase' | 'running' | 'reExtract' | 'elapsedMs' | 'pagesDone' | 'pagesTotal'
>

export function phaseLabel(phase: string): string {
  if (phase === 'extract') return '正在识别全部照片'
  return phase === 'finalize' ? '正在汇总结论' : '正在逐题判分与归因'
}

export function elapsedLabel(elapsedMs: number): string {
  const seconds = Math.max(0, Math.floor(elapsedMs / 1000)) || 0
  return seconds < 60 ? `${seconds} 秒` : `${Math.floor(seconds / 60)} 分 ${seconds % 60} 秒`
}

/** Only the recognition counts its steps. */
export function progressPercent({ phase, pagesDone, pagesTotal }: Progress): number {
  if (phase !== 'extract') return 50
  return pagesTotal > 0 ? Math.min(100, Math.round((pagesDone / pagesTotal) * 100)) : 4
}

/** Empty when the run changed nothing that is worth telling. */
export function resultNotice(result: PaperAnalysisStatus['result']): string {
  const { reExtracted, restoredRevisions, pageOrder, stemCompleted, stemGrouped, stemUnresolved } = result ?? {}
  const grouped = stemGrouped ? `（其中 ${stemGrouped} 道按同一篇文章整篇附加）` : ''
  return [
    reExtracted && '已把全部照片重新识别一遍。',
    restoredRevisions && `已保留你之前的 ${restoredRevisions} 条人工改判。`,
    pageOrder?.autoApplied &&
      `已按卷面页码/题号自动调整了 ${pageOrder.movedPages ?? 0} 页的顺序（题的页码跟着改了，不满意可以在页序里改回来）。`,
    stemCompleted && `已从原卷补全 ${stemCompleted} 道题的题干材料${grouped}。`,
    stemUnresolved &&
      `另有 ${stemUnresolved} 道题的原卷里没有材料段 —— 补全只能从原卷取，请对那一页「重新做所有处理」（重新分析不会重抄材料），或点那一行的「从原图补全」再试。`,
  ]
    .filter(Boolean)
    .join('')
}

export function leavingMessage(isHomework: boolean, reExtract: boolean): string {
  if (reExtract)
    return '已开始重新做所有处理（整卷重新识别，通常要几分钟）—— 可以先继续拍别的文件；列表里这份会转圈，跑完回来看结论。'
  return isHomework
    ? '已开始判卷，可以先去做别的 —— 列表里这份作业会转圈，判完再回来看结论。'
    : '已开始分析，可以先去做别的 —— 列表里这份卷子会转圈，分析完再回来看结论。'
}

export const startFailureMessage = (isHomework: boolean, reason: string): string =>
  `没能开始${isHomework ? '判卷' : '分析'}：${reason}。列表里这份还在，点进去可以再试一次。`
