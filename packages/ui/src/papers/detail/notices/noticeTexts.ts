import { entryOf } from '#domain/lookup.ts'
import type { examPapersApi, JudgeCoverage } from '#service/api/examPapersApi.ts'
import { JUDGE_FAILURE_REASON_LABELS } from '../../resultLabels.ts'

type SubjectGroup = { subject: string; pageCount: number }

export const pageNumbers = (pageIndexes: readonly number[]): string => pageIndexes.map((index) => index + 1).join('、')

const LISTED_PAGES = 6

export const groupPages = (pageIndexes: readonly number[]): string =>
  `第 ${pageNumbers(pageIndexes.slice(0, LISTED_PAGES))} 页${pageIndexes.length > LISTED_PAGES ? ` 等 ${pageIndexes.length} 页` : ''}`

export const groupSize = ({ subject, pageCount }: SubjectGroup): string => `${subject} ${pageCount} 页`

export const splitQuestion = (others: SubjectGroup[]): string =>
  `把 ${others.map(groupSize).join('、')} 拆成新的手写题？\n\n照片和已经识别出来的题目都会原样带过去（不会重新识别，也不重复扣识别费）。\n拆完之后，两份都会自动重新算一遍结论 —— 原来这一份的正确率是把两科混在一起算的，不重算就是错的。`

export function splitNotice(split: Awaited<ReturnType<typeof examPapersApi.splitPages>>): string {
  const papers = split.papers ?? []
  const list = papers.map(({ subject, pageCount }) => `${subject}（${pageCount} 页）`).join('、')
  const warning = split.warnings?.[0] ? ` ${split.warnings[0]}` : ''
  return `已拆出 ${papers.length} 份新的手写题：${list}；原来这一项还剩 ${split.pageCount} 页。两份都在重新算结论，过一会儿刷新就能看到。${warning}`
}

const UNJUDGED = [
  ['skippedCap', '道超出单次上限，没送模型'],
  ['skippedAborted', '道因上游中断，没送模型'],
  ['failed', '道送判失败'],
  ['pageReviewFailed', '道裁图不完整、整页图补判失败'],
  ['pageReviewCapped', '道裁图不完整、超出补判上限'],
] as const

export function judgeCoverageLine(coverage: JudgeCoverage): string {
  const parts = UNJUDGED.flatMap(([field, text]) => (coverage[field] ? `${coverage[field]} ${text}` : [])).join('，')
  const reasons = (coverage.reasons ?? [])
    .map(({ key, n }) => `${entryOf(JUDGE_FAILURE_REASON_LABELS, key) ?? key}×${n}`)
    .join('、')
  return `${coverage.total ?? 0} 道大题里成功复核 ${coverage.judged ?? 0} 道；${parts}${reasons && `（${reasons}）`}。没复核的题只按纯文本判过，看图才看得出的手写作答可能漏判 —— 下面照常看，但对不上时别急着当成判错。`
}
