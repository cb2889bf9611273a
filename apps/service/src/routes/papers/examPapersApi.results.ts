// What came of a paper as a whole; its single questions are in examPapersApi.questions.ts.
import type { examPapersApi as api, ExplainCluster, QuestionSegment } from '#api/examPapersApi.ts'
import { requireOcr } from '#model/family/aiModels.ts'
import { requireCredits } from '#model/family/credits.ts'
import { findPupil } from '#model/family/pupils.ts'
import { chargePaper, isPaidFor, oweJudgement } from '#model/work/papers/paperCharges.ts'
import { gapRowsOf, subjectGroupsOf } from '#model/work/papers/paperFigures.ts'
import { markPaper, type QuestionRecord, writtenOf } from '#model/work/papers/paperMarking.ts'
import { newRecordId } from '#model/work/papers/paperPages.ts'
import {
  afterAnalysis,
  arrangePages,
  findPage,
  findPaper,
  jobStatusOf,
  markStale,
  type PaperRecord,
  papersOf,
  paperView,
  startJob,
} from '#model/work/papers/papers.ts'
import { cropped, pictureBytes } from '#model/work/papers/pictures.ts'
import { findRow } from '#model/work/papers/remedies.ts'
import { ocrMarkdownOf, onGrid } from '#model/work/papers/sheetDrawing.ts'
import { SHEETS, sheetsFor } from '#seed/sheets.ts'
import { answer, type Bytes } from '#server/answer.ts'
import { dayOf, now } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'
import { think } from '#server/thinking.ts'

afterAnalysis((paper, studentId, { reExtract }) => {
  markPaper(paper, sheetsFor(findPupil(studentId)))
  if (paper.questions?.length) chargePaper(paper, studentId)
  const restoredRevisions = countOf(paper.questions ?? [], ({ autoOutcome }) => autoOutcome)
  paper.lastRun = { reExtracted: reExtract, restoredRevisions }
})

answer<typeof api.detail>('GET /students/:id/exam-papers/:paperId', ({ pupil, params }) =>
  paperView(findPaper(pupil._id, params.paperId), pupil._id),
)

answer<typeof api.analyzeStatus>('GET /students/:id/exam-papers/:paperId/analyze-status', ({ pupil, params }) => {
  const paper = findPaper(pupil._id, params.paperId)
  if (paper.fallbackError)
    return { ...jobStatusOf(paper), running: false, awaitingFallback: true, error: paper.fallbackError }
  // The seeded analysis has waited for somebody to watch it.
  if (paper.status === 'analyzing' && !paper.job) {
    startJob(paper)
  }
  return { ...jobStatusOf(paper), result: paper.job ? undefined : paper.lastRun }
})

answer<typeof api.confirmExtractFallback>(
  'POST /students/:id/exam-papers/:paperId/analyze-fallback',
  ({ pupil, params, query }) => {
    const paper = findPaper(pupil._id, params.paperId)
    if (!paper.fallbackError) throw badRequest('这份手写题没有在等待选择')
    if (query.action === 'per_page') {
      requireOcr()
      requireCredits(pupil)
    }
    paper.fallbackError = undefined
    if (query.action === 'per_page') startJob(paper, true)
    else paper.status = 'failed'
  },
)

answer<typeof api.splitPages, { pageIds?: string[] }>(
  'POST /students/:id/exam-papers/:paperId/split',
  { pageIds: ['text'] },
  ({ pupil, params, body: { pageIds = [] } }) => {
    const paper = findPaper(pupil._id, params.paperId)
    const groups = subjectGroupsOf(paper).others.filter((group) => group.pageIds.every((id) => pageIds.includes(id)))
    if (groups.length === 0) throw badRequest('没有可以拆出去的页')
    const isPaid = isPaidFor(paper)
    if (!isPaid) requireCredits(pupil)
    const pagesAmong = ({ pages }: PaperRecord, ids: string[], among = true) =>
      pages.filter(({ pageId }) => ids.includes(pageId) === among)
    for (const { subject, pageIds: own } of groups) {
      const { kind, titleSource, createdAt, pages, questions, paidFor } = structuredClone(paper)
      const title = `${paper.title}（${subject}）`
      const split: PaperRecord = {
        id: newRecordId(),
        kind,
        title,
        titleSource,
        subject,
        subjectSource: 'auto',
        status: 'pending',
        createdAt,
        pages,
        questions,
        paidFor,
      }
      arrangePages(split, pagesAmong(split, own))
      arrangePages(paper, pagesAmong(paper, own, false))
      // Its pages were judged with the others, and it is the program that wants them apart.
      oweJudgement(split)
      startJob(split)
      const papers = papersOf(pupil._id)
      papers.splice(papers.indexOf(paper), 0, split)
    }
    if (isPaid) oweJudgement(paper)
    markStale(paper, 'page_removed')
    startJob(paper)
    return { papers: groups.map(({ subject, pageCount }) => ({ subject, pageCount })), pageCount: paper.pages.length }
  },
)

function clusterOf(row: QuestionRecord): ExplainCluster {
  const { stem, key, slip } = writtenOf(row)
  const { gap, reason, steps, advice } = slip!
  const [title, what] = gap!
  return {
    key: row.id,
    title,
    what,
    why: reason,
    how: steps.join('\n'),
    example: `${stem}\n答案：${key}`,
    drill: advice,
  }
}

answer<typeof api.explainKnowledge>(
  'POST /students/:id/exam-papers/:paperId/knowledge-explain',
  async ({ pupil, params, query }) => {
    const paper = findPaper(pupil._id, params.paperId)
    const clusters = gapRowsOf(paper).map(clusterOf)
    const gapsHash = clusters.map(({ key }) => key).join()
    if (paper.knowledgeExplain?.gapsHash === gapsHash && !query.force) return paper.knowledgeExplain
    requireCredits(pupil)
    await think(500)
    paper.knowledgeExplain = { clusters, scopeVersion: 2, gapsHash }
    return paper.knowledgeExplain
  },
)

answer<typeof api.claimPracticeState, { rowKey?: string; targetQuestionId?: string }>(
  'POST /students/:id/exam-papers/:paperId/practice-archive/:archiveId/claim',
  ({ pupil, params, body }) => {
    const { practiceArchive: archive, questions } = findPaper(pupil._id, params.paperId)
    const record = archive?.rows.find(({ rowKey }) => rowKey === body.rowKey)
    const target = questions?.find(({ id }) => id === body.targetQuestionId)
    if (archive?.archiveId !== params.archiveId || !record || !target) throw notFound('练习记录')
    // The record's key is the similar question that was answered in full.
    const variant = { questionId: record.rowKey, day: dayOf(record.completedAt ?? now()), score: 100 }
    target.variants = [...(target.variants ?? []), variant]
    archive.rows = archive.rows.filter((other) => other !== record)
    archive.pendingCount = archive.rows.length
  },
)

answer<typeof api.pageOcrMarkdown>('GET /students/:id/exam-papers/pages/:pageId/ocr-markdown', ({ pupil, params }) => {
  const { sheet, ocrChars, rotation } = findPage(pupil._id, params.pageId).page
  if (!sheet || ocrChars === undefined) throw notFound('这一页的原文')
  return { markdown: ocrMarkdownOf(SHEETS[sheet], rotation) }
})

/** Each question is a large question of its own. */
function segmentOf(row: QuestionRecord): QuestionSegment {
  const { no, stem, written, key, outcome, slip } = writtenOf(row)
  return {
    id: row.id,
    questionNo: no,
    located: true,
    segments: [{ pageIndex: row.pageIndex, box: onGrid(row.bbox!) }],
    text: `${no}. ${stem}\n${written}`.trim(),
    judgeStatus: 'done',
    verdict: {
      outcome: outcome === 'blank' ? 'wrong' : outcome,
      handwriting: row.studentAnswer,
      correctAnswer: key,
      reason: slip?.reason,
    },
  }
}

answer<typeof api.listQuestionSegments>(
  'GET /students/:id/exam-papers/:paperId/question-segments',
  ({ pupil, params }) => {
    const { pages, questions = [] } = findPaper(pupil._id, params.paperId)
    return questions.filter(({ pageIndex }) => pages[pageIndex].ocrChars).map(segmentOf)
  },
)

answer<Bytes>('GET /students/:id/exam-papers/question-segments/:segmentId/image', ({ pupil, params }) => {
  const { paper, row } = findRow(pupil._id, params.segmentId)
  return pictureBytes(cropped(paper.pages[row.pageIndex].picture, row.bbox))
})
