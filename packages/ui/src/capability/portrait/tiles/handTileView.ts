/*
 * Turns the list of exam papers into the handwriting tile's view. Superseded papers are dropped
 * and the rest sorted newest first; from that list come the counts by status, the progress on
 * mistakes to practise, one average reading and a line on the latest paper. The average and the
 * latest line both rest on metricOf, so they agree on which papers have a comparable result.
 */
import { EXAM_PAPER_KIND_LABELS, subjectOrPending } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { type BackView, byText, emptyBack, type Figure, sumOf } from './portraitTiles.ts'

interface HandData extends BackView {
  mode: 'data'
  stops: Figure[]
  readLine: string
  todoLine: string
}

export type HandView = HandData | (ReturnType<typeof emptyBack> & { hint: string })

/** A paper's result as one percentage; papers marked by score and by count can't be averaged together. */
interface Metric {
  basis: 'count' | 'score'
  percent: number
}

export function handTileView(list: readonly ExamPaper[] | null): HandView {
  // The filter makes a copy, so sorting leaves the caller's list alone. Swapping b and a puts the
  // newest first, which papers[0] depends on.
  const papers = (list ?? [])
    .filter(({ isSuperseded }) => !isSuperseded)
    .sort((a, b) => byText(b.createdAt, a.createdAt))
  const latest = papers[0]
  if (!latest) return { ...emptyBack('拍照交第一份作业'), hint: '拍一张写完的作业，会自动识别、批改并归因' }

  const graded = papers.filter(({ status }) => status === 'done')
  const failed = papers.filter(({ status }) => status === 'failed').length
  // Whatever is neither done nor failed counts as pending, papers under analysis included: 8
  // papers with 5 done and 1 failed leave 2.
  const pending = papers.length - graded.length - failed
  // The others wait for somebody to start them.
  const running = papers.filter(({ status }) => status === 'analyzing').length
  const loops = graded.filter(({ remediationTotal }) => typeof remediationTotal === 'number')
  // Null means that no graded paper carries a practice total, which is shown as a dash; 0 means
  // that totals exist but there is nothing to practise.
  const total = loops.length > 0 ? sumOf(loops, ({ remediationTotal }) => remediationTotal) : null
  const done = sumOf(loops, ({ remediationDone }) => remediationDone)
  // Held at 0 in case more is reported done than there was to do.
  const remaining = total === null ? null : Math.max(0, total - done)
  // With a total of 12 and 5 done, the stop reads 5/12 and the exit offers the remaining 7. The
  // exit prefers open mistakes, then papers being analysed, then the plain way in.
  return {
    mode: 'data',
    stops: [
      { value: papers.length, label: '上传' },
      { value: graded.length, label: '已批改' },
      { label: '错题已练', ...(total ? { value: done, tail: `/${total}` } : { value: total === null ? '—' : '0' }) },
    ],
    readLine: readLineOf(graded),
    todoLine: todoLineOf(pending, failed),
    figs: [
      { value: papers.length, label: '份材料' },
      { value: sumOf(graded, ({ summary }) => summary?.wrong), label: '道错题' },
      { value: remaining ?? '—', label: '道待练' },
    ],
    keyLine: latestLineOf(latest),
    exit: remaining ? `去练这 ${remaining} 道错题` : running > 0 ? `还有 ${running} 份在批改` : '去我的手写题',
  }
}

/**
 * Null says that a paper can't be compared: it isn't done, has no summary, has another kind of
 * denominator, or its rate is no finite number.
 */
function metricOf({ status, summary, denominatorKind }: ExamPaper): Metric | null {
  if (status !== 'done' || !summary) return null
  if (denominatorKind === 'score') return metric('score', summary.scoreRatePct)
  return denominatorKind === 'count' ? metric('count', summary.accuracyPct) : null
}

const metric = (basis: Metric['basis'], percent: unknown): Metric | null =>
  typeof percent === 'number' && Number.isFinite(percent) ? { basis, percent } : null

function readLineOf(graded: readonly ExamPaper[]): string {
  const metrics = graded.flatMap((paper) => metricOf(paper) ?? [])
  const byScore = metrics.filter(({ basis }) => basis === 'score')
  const byCount = metrics.filter(({ basis }) => basis === 'count')
  // Only the larger group is averaged, and a tie goes to the papers marked by count.
  const group = byScore.length > byCount.length ? byScore : byCount
  if (group.length === 0) return '暂无可比读数'
  // Each paper weighs the same, whatever its length.
  const average = Math.round(sumOf(group, ({ percent }) => percent) / group.length)
  const label = `${group.length > 1 ? '平均' : ''}${group === byScore ? '得分率' : '正确率'} ${average}%`
  // The number of papers is added when some graded ones are left out: 4 graded, 2 by score and 1
  // by count, gives the score average followed by 2 份.
  return group.length < graded.length ? `${label} · ${group.length} 份` : label
}

function todoLineOf(pending: number, failed: number): string {
  if (pending > 0 && failed > 0) return `待批 ${pending} · 失败 ${failed}`
  if (pending > 0) return `待批 ${pending} 份`
  return failed > 0 ? `${failed} 份需处理` : '已全部批完'
}

function latestLineOf(paper: ExamPaper): string {
  // A missing kind is read as an exam, while a kind without a label becomes the general word for
  // material.
  const kind = entryOf(EXAM_PAPER_KIND_LABELS, paper.kind ?? 'exam') ?? '材料'
  const day = monthDay(paper.createdAt)
  // An unreadable date gives an empty text, and its leading space goes with it.
  return `最近 ${subjectOrPending(paper.subject)}${kind}${day && ` ${day}`} · ${outcomeOf(paper)}`
}

function outcomeOf(paper: ExamPaper): string {
  // The result is asked for first, so a done paper reaching the next test is one without a
  // comparable result. The last branch takes every status not named before it.
  const result = metricOf(paper)
  if (result) return `${result.basis === 'count' ? '正确' : '得分'} ${result.percent}%`
  if (paper.status === 'done') return '未达可比'
  if (paper.status === 'pending') return '还没批改'
  return paper.status === 'analyzing' ? '批改中' : '需要处理'
}

const monthDay = (time: string | undefined) => formatLocalTime(time, 'MM-DD', { unreadable: '' })
