import type { examPapersApi as api, NewExamPaper, PageRect, UploadHabit } from '#api/examPapersApi.ts'
import {
  EXAM_PAPER_KIND_LABELS,
  EXAM_PAPER_MAX_PAGES,
  EXAM_PAPER_NOTE_MAX,
  EXAM_PAPER_TITLE_MAX,
  EXAM_PHOTO_MIN_SHORT_EDGE,
  normalizeExamPaperKind,
  rotatePage,
  shortDateLabel,
} from '#domain/examPapers.ts'
import { isOneOf } from '#domain/lookup.ts'
import { ocrEngine, requireOcr } from '#model/family/aiModels.ts'
import { requireCredits } from '#model/family/credits.ts'
import { withdrawMessages } from '#model/family/messages.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { isPaidFor, oweJudgement } from '#model/work/papers/paperCharges.ts'
import { type SentPhotos, takeInPhotos } from '#model/work/papers/paperIntake.ts'
import { newRecordId, type PageRecord, pageView } from '#model/work/papers/paperPages.ts'
import {
  arrangePages,
  findPage,
  findPaper,
  jobPace,
  linkToPaper,
  markStale,
  type PaperRecord,
  papersOf,
  paperView,
  startJob,
  supersede,
} from '#model/work/papers/papers.ts'
import { cropped, keepPhotos, pictureBytes, turned } from '#model/work/papers/pictures.ts'
import { dropUnusedPhotos } from '#model/work/papers/unusedPhotos.ts'
import { answer, type Bytes, control } from '#server/answer.ts'
import { dayOf, lastDays, now, today, within } from '#server/days.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'
import { countOf } from '#server/sums.ts'

const PAPERS_A_DAY = 10
const HABIT_MAX = 500
const MODEL_IMAGE_EDGE = 1600

const habitOf = perPupil('uploadHabits', 1, (): UploadHabit => ({ habit: '', savedAt: null, max: HABIT_MAX }))

/** The days of papers that are gone: each still has its place in its day's number. */
const deletedOn = perPupil('deletedPapers', 1, (): string[] => [])

/** The parts of a paper that was split have one time, and are one upload. */
function remainingToday(studentId: string): number {
  const uploads = new Set(papersOf(studentId).map(({ createdAt }) => createdAt))
  const days = [...deletedOn(studentId), ...[...uploads].map(dayOf)]
  return Math.max(0, PAPERS_A_DAY - countOf(days, (day) => day === today()))
}

function setTitle(paper: PaperRecord, title = ''): void {
  const automatic = `${shortDateLabel(dayOf(paper.createdAt))}的${EXAM_PAPER_KIND_LABELS[normalizeExamPaperKind(paper.kind)]}`
  paper.title = title.slice(0, EXAM_PAPER_TITLE_MAX) || automatic
  paper.titleSource = title ? 'user' : 'fallback'
}

control<{ msPerStep: number }>('PUT /papers/pace', ({ body }) => Object.assign(jobPace(), body))

answer<typeof api.list>('GET /students/:id/exam-papers', ({ pupil, query }) =>
  papersOf(pupil._id)
    .filter((paper) => within(lastDays(Number(query.days) || 180), dayOf(paper.createdAt)))
    .filter((paper) => (query.kind ?? paper.kind) === paper.kind && (query.subject ?? paper.subject) === paper.subject)
    .filter((paper) => query.includeSuperseded || !paper.isSuperseded)
    .map((paper) => ({ ...paperView(paper, pupil._id), pages: undefined, questions: undefined })),
)

answer<typeof api.availability>('GET /students/:id/exam-papers/availability', ({ pupil }) => ({
  remaining: remainingToday(pupil._id),
  noteMax: EXAM_PAPER_NOTE_MAX,
  maxPages: EXAM_PAPER_MAX_PAGES,
  enabled: Boolean(ocrEngine()),
}))

answer<typeof api.habit>('GET /students/:id/exam-papers/habit', ({ pupil }) => habitOf(pupil._id))

answer<typeof api.saveHabit, { habit?: string }>(
  'PUT /students/:id/exam-papers/habit',
  { habit: 'text' },
  ({ pupil, body }) =>
    Object.assign(habitOf(pupil._id), { habit: (body.habit ?? '').trim().slice(0, HABIT_MAX), savedAt: now() }),
)

const fingerprintsOf = (pages: PageRecord[]) => String(pages.map(({ fingerprint }) => fingerprint).sort())

answer<typeof api.create, NewExamPaper>(
  'POST /students/:id/exam-papers',
  { pages: ['text'], forcePages: ['number'], clientRequestId: 'text', title: 'text', note: 'text', subject: 'text' },
  ({ pupil, body }) => {
    const papers = papersOf(pupil._id)
    const { clientRequestId, subject, note, replacePaperId } = body
    const repeated = clientRequestId && papers.find((paper) => paper.clientRequestId === clientRequestId)
    if (repeated) return { paperId: repeated.id, reused: true }
    requireOcr()

    const { pages, duplicatePhotos } = takeInPhotos(body)
    const twin = papers.find((paper) => !paper.isSuperseded && fingerprintsOf(paper.pages) === fingerprintsOf(pages))
    if (twin && body.duplicatePolicy === 'ask') {
      throw new ServiceError(409, 'EXAM_DUPLICATE_MATERIAL', '这批照片已经传过一份', {
        existingPaperId: twin.id,
        existingStatus: twin.status,
        existingTitle: twin.title,
        existingPageCount: twin.pages.length,
        existingCreatedAt: twin.createdAt,
      })
    }
    if (remainingToday(pupil._id) === 0)
      throw new ServiceError(429, 'EXAM_DAILY_LIMIT', `今天已经新建了 ${PAPERS_A_DAY} 份，明天再来吧`)
    const replaced = replacePaperId ? findPaper(pupil._id, replacePaperId) : undefined

    const paper: PaperRecord = {
      id: newRecordId(),
      kind: normalizeExamPaperKind(body.kind),
      subject,
      subjectSource: subject ? 'user' : 'pending',
      note,
      status: 'pending',
      createdAt: now(),
      pages: keepPhotos(pages),
      paidFor: [],
      clientRequestId,
    }
    setTitle(paper, body.title)
    if (replaced) supersede(replaced, paper)
    papers.unshift(paper)
    return { paperId: paper.id, duplicatePhotos }
  },
)

answer<typeof api.startAnalyze>('POST /students/:id/exam-papers/:paperId/analyze-async', ({ pupil, params, query }) => {
  const paper = findPaper(pupil._id, params.paperId)
  if (paper.status === 'analyzing') return { accepted: false, alreadyRunning: true }
  const mustRead = query.reExtract || paper.pages.some(({ status }) => status !== 'done')
  if (mustRead) requireOcr()
  // To tell again what is told already is new work, too.
  if (mustRead || !paper.analysisStale || !isPaidFor(paper)) requireCredits(pupil)
  startJob(paper, Boolean(query.reExtract))
  return { accepted: true }
})

type Fields = Parameters<typeof api.update>[2]

answer<typeof api.update, Fields>(
  'PUT /students/:id/exam-papers/:paperId',
  { title: 'text', note: 'text', subject: 'text' },
  ({ pupil, params, body }) => {
    const paper = findPaper(pupil._id, params.paperId)
    const names = ['title', 'note', 'subject', 'kind'] as const
    const changed = names.filter((name) => body[name] !== undefined && body[name] !== (paper[name] ?? ''))
    const wasGuessed = changed.some(
      (name) => (name === 'subject' || name === 'kind') && paper[`${name}Source`] === 'auto',
    )
    // The program had taken it for something else.
    if (wasGuessed && isPaidFor(paper)) oweJudgement(paper)
    for (const name of changed) {
      if (name === 'title') setTitle(paper, body.title)
      else markStale(paper, `${name}_changed`)
      if (name === 'note') paper.note = body.note?.slice(0, EXAM_PAPER_NOTE_MAX)
      if (name === 'subject') Object.assign(paper, { subject: body.subject, subjectSource: 'user' })
      if (name === 'kind')
        Object.assign(paper, { kind: normalizeExamPaperKind(body.kind), kindSource: 'user', kindLocked: true })
    }
    return { changed, titleSource: paper.titleSource, subject: paper.subject, analysisStale: paper.analysisStale }
  },
)

answer<typeof api.remove>('DELETE /students/:id/exam-papers/:paperId', ({ pupil, params }) => {
  const papers = papersOf(pupil._id)
  const paper = findPaper(pupil._id, params.paperId)
  papers.splice(papers.indexOf(paper), 1)
  if (papers.every(({ createdAt }) => createdAt !== paper.createdAt)) deletedOn(pupil._id).push(dayOf(paper.createdAt))
  withdrawMessages(({ link }) => link?.endsWith(linkToPaper(paper)) ?? false)
  dropUnusedPhotos()
})

answer<typeof api.pages>('GET /students/:id/exam-papers/:paperId/pages', ({ pupil, params }) =>
  findPaper(pupil._id, params.paperId).pages.map(pageView),
)

/** What changes while an analysis runs is read by it. */
function requireReading(pupil: Pupil, { job }: PaperRecord): void {
  if (job) requireCredits(pupil)
}

answer<typeof api.appendPages, SentPhotos>(
  'POST /students/:id/exam-papers/:paperId/pages',
  { pages: ['text'], forcePages: ['number'] },
  ({ pupil, params, body }) => {
    const paper = findPaper(pupil._id, params.paperId)
    requireReading(pupil, paper)
    const { pages, duplicatePhotos } = takeInPhotos(body, paper.pages)
    paper.pages.push(...keepPhotos(pages))
    if (pages.length > 0) markStale(paper, 'pages_added')
    return { addedPages: pages.length, pageCount: paper.pages.length, duplicatePhotos }
  },
)

answer<typeof api.orderSuggestion>(
  'GET /students/:id/exam-papers/:paperId/pages/order-suggestion',
  ({ pupil, params }) => {
    const { pages } = findPaper(pupil._id, params.paperId)
    const sorted = pages.toSorted((one, other) => one.arrival - other.arrival)
    const changed = sorted.some((page, index) => page !== pages[index])
    const hint = changed
      ? `按题号看，顺序应该是第 ${sorted.map(({ pageIndex }) => pageIndex + 1).join('、')} 页`
      : '题号是连着的，页序没问题'
    return { changed, confidence: 'high', hint, order: sorted.map(({ pageId }) => pageId) }
  },
)

answer<typeof api.reorderPages, { order?: string[] }>(
  'PUT /students/:id/exam-papers/:paperId/pages/reorder',
  { order: ['text'] },
  ({ pupil, params, body: { order = [] } }) => {
    const paper = findPaper(pupil._id, params.paperId)
    const pages = [...new Set(order)].flatMap((id) => paper.pages.filter(({ pageId }) => pageId === id))
    if (pages.length !== paper.pages.length) throw badRequest('页面已经变了，请刷新后再排')
    arrangePages(paper, pages)
    return { dedupeChanged: false }
  },
)

answer<Bytes>('GET /students/:id/exam-papers/pages/:pageId/image', ({ pupil, params }) =>
  pictureBytes(findPage(pupil._id, params.pageId).page.picture),
)

answer<Bytes>('GET /students/:id/exam-papers/pages/:pageId/model-image', ({ pupil, params }) =>
  pictureBytes(findPage(pupil._id, params.pageId).page.picture, MODEL_IMAGE_EDGE),
)

/** Text and boxes belong to the picture as it was. */
const forgetRecognition = (page: PageRecord) => Object.assign(page, { status: 'pending', ocrChars: undefined })

answer<typeof api.rotatePage, { rotate?: string }>(
  'PUT /students/:id/exam-papers/pages/:pageId/rotation',
  ({ pupil, params, body: { rotate } }) => {
    if (!isOneOf(['left', 'right', '180'], rotate)) throw badRequest('不支持这个旋转方向')
    const { paper, page } = findPage(pupil._id, params.pageId)
    requireReading(pupil, paper)
    page.picture = turned(page.picture, rotatePage(0, rotate))
    page.rotation = rotatePage(page.rotation ?? 0, rotate)
    forgetRecognition(page)
    markStale(paper, 'page_rotated')
    return { rotation: page.rotation }
  },
)

answer<typeof api.cropPage, { rect?: PageRect }>(
  'PUT /students/:id/exam-papers/pages/:pageId/crop',
  { rect: { x: 'number', y: 'number', w: 'number', h: 'number' } },
  ({ pupil, params, body }) => {
    const { paper, page } = findPage(pupil._id, params.pageId)
    requireReading(pupil, paper)
    const picture = cropped(page.picture, body.rect)
    const { width, height } = picture
    if (Math.min(width, height) < EXAM_PHOTO_MIN_SHORT_EDGE) {
      throw badRequest(`裁完最短边只有 ${Math.min(width, height)} 像素，识别至少要 ${EXAM_PHOTO_MIN_SHORT_EDGE}`)
    }
    page.picture = picture
    forgetRecognition(page)
    markStale(paper, 'page_cropped')
    return { width, height }
  },
)

answer<typeof api.removePage>('DELETE /students/:id/exam-papers/pages/:pageId', ({ pupil, params }) => {
  const { paper, page } = findPage(pupil._id, params.pageId)
  if (paper.pages.length === 1) throw badRequest('这是最后一页；不要了的话，请在列表里删除整份')
  const removedQuestions = arrangePages(
    paper,
    paper.pages.filter((other) => other !== page),
  )
  markStale(paper, 'page_removed')
  dropUnusedPhotos()
  return { removedQuestions, pageCount: paper.pages.length }
})
