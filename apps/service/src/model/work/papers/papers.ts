import type { ExamPaper, ExamPaperStatus, PaperAnalysisStatus } from '#api/examPapersApi.ts'
import type { ExamPaperChangeKind } from '#domain/examPapers.ts'
import { allMessages } from '#model/family/messages.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { dayOf, today } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { memory, slice } from '#server/store.ts'
import { seedPapers } from './firstPapers.ts'
import { countAsPaid, oweJudgement } from './paperCharges.ts'
import type { QuestionRecord } from './paperMarking.ts'
import { type PageRecord, pageView } from './paperPages.ts'
import { keepPhotos } from './pictures.ts'

interface PaperJob {
  startedAt: number
  reExtract?: boolean
}

/** What is stored of a paper; whatever can be counted is added by `paperView`. */
export type PaperRecord = Omit<ExamPaper, 'pages' | 'pageCount' | 'questions'> & {
  status: ExamPaperStatus
  createdAt: string
  pages: PageRecord[]
  questions?: QuestionRecord[]
  /** Those of another subject that it was taken for, with all that became of them. They come back with it. */
  aside?: QuestionRecord[]
  /** The work in it that is never charged again. */
  paidFor: string[]
  /** The upload that made it. */
  clientRequestId?: string
  /** The analysis that runs. A seeded paper without one stays as it is for the day, or until its status is asked for. */
  job?: PaperJob
  lastRun?: PaperAnalysisStatus['result']
  /** Its recognition has failed, and waits for the user's decision. */
  fallbackError?: string
}

const withPhotosKept = (old: Record<string, PaperRecord[]>) => {
  for (const { pages } of Object.values(old).flat()) keepPhotos(pages)
  return old
}

/** It followed from whether the analysis was up to date. */
function withPayments(old: Record<string, (PaperRecord & { wasMisjudged?: boolean })[]>) {
  for (const paper of Object.values(old).flat()) {
    const { analysis, analysisStale, wasMisjudged } = paper
    paper.paidFor = []
    if (analysis) countAsPaid(paper)
    // The pages were read all the same.
    if (analysisStale) paper.paidFor.pop()
    if (wasMisjudged) oweJudgement(paper)
    delete paper.wasMisjudged
  }
  return old
}

/** Of all pupils, by their ids. */
const storedPapers = slice('papers', 5, (): Record<string, PaperRecord[]> => ({}), {
  4: withPhotosKept,
  5: withPayments,
})

function storedPapersOf(studentId: string): PaperRecord[] {
  storedPapers()[studentId] ??= hasHistory(studentId) ? seedPapers() : []
  return storedPapers()[studentId]
}

export const allPaperPages = (): PageRecord[] =>
  Object.values(storedPapers()).flatMap((papers) => papers.flatMap(({ pages }) => pages))

/** The end of the links that lead to it. */
export const linkToPaper = ({ id }: Pick<PaperRecord, 'id'>): string => `paper=${id}`

/** How long an analysis takes for each page, and once more for its conclusions. */
export const jobPace = memory(() => ({ msPerStep: 2500 }))

type Marker = (paper: PaperRecord, studentId: string, job: PaperJob) => void

const markers: Marker[] = []
const counters: ((paper: PaperRecord, studentId: string) => Partial<ExamPaper>)[] = []

/** Runs when a job's time is up and the paper has become `done`: the place to write its questions. */
export const afterAnalysis = (marker: Marker): void => void markers.push(marker)

/** Adds what is computed from a paper's questions (summary, practice figures) to every view of it. */
export const addPaperFigures = (counter: (typeof counters)[number]): void => void counters.push(counter)

const unreadPages = ({ job, pages }: PaperRecord) =>
  job?.reExtract ? pages : pages.filter(({ status }) => status !== 'done')

const stepsDone = ({ startedAt }: PaperJob) => Math.floor((Date.now() - startedAt) / Math.max(1, jobPace().msPerStep))

/** No timer runs: a job whose time is up ends when somebody next looks. */
function settle(paper: PaperRecord, studentId: string): void {
  // The seeded one has no job, and would be under way for ever.
  const isSeeded = paper.status === 'analyzing' && !paper.fallbackError
  if (isSeeded && dayOf(paper.createdAt) < today()) paper.job ??= { startedAt: 0 }
  const { job } = paper
  if (!job || stepsDone(job) <= paper.pages.length) return
  Object.assign(paper, { job: undefined, status: 'done', analysisStale: false, staleReasons: [] })
  for (const page of paper.pages) page.status = 'done'
  for (const mark of markers) mark(paper, studentId, job)
}

/** Newest first, superseded ones included; the list itself, to be changed in place. */
export function papersOf(studentId: string): PaperRecord[] {
  const papers = storedPapersOf(studentId)
  for (const paper of papers) settle(paper, studentId)
  return papers
}

export function findPaper(studentId: string, paperId: string): PaperRecord {
  const paper = papersOf(studentId).find(({ id }) => id === paperId)
  if (!paper) throw notFound('手写题')
  return paper
}

export function findPage(studentId: string, pageId: string): { paper: PaperRecord; page: PageRecord } {
  for (const paper of papersOf(studentId)) {
    const page = paper.pages.find((one) => one.pageId === pageId)
    if (page) return { paper, page }
  }
  throw notFound('这一页')
}

export function startJob(paper: PaperRecord, reExtract = false): void {
  // Whoever wants it read anew pays anew.
  if (reExtract) paper.paidFor = []
  paper.status = 'analyzing'
  paper.job = { startedAt: Date.now(), reExtract }
}

export function jobStatusOf(paper: PaperRecord): PaperAnalysisStatus {
  const { job, pages, status } = paper
  const pagesDone = job ? Math.min(pages.length, stepsDone(job)) : pages.filter((page) => page.status === 'done').length
  return {
    phase: pagesDone === pages.length ? 'finalize' : unreadPages(paper).length > 0 ? 'extract' : 'judge',
    running: status === 'analyzing',
    reExtract: job?.reExtract,
    elapsedMs: job ? Date.now() - job.startedAt : 0,
    pagesDone,
    pagesTotal: pages.length,
    status,
  }
}

/** Puts a new version of a paper in the old one's place: what came of its pages since goes on there. */
export function supersede(old: PaperRecord, paper: PaperRecord): void {
  old.isSuperseded = true
  // What the family has put right stays so.
  if (!paper.subject && old.subjectSource === 'user')
    Object.assign(paper, { subject: old.subject, subjectSource: 'user' })
  for (const page of paper.pages) {
    const same = old.pages.find(({ fingerprint }) => fingerprint === page.fingerprint)
    if (!same) continue
    page.sheet = same.sheet
    const rows = (old.questions ?? []).filter(({ pageIndex }) => pageIndex === same.pageIndex)
    const moved = rows.map((row) => ({ ...structuredClone(row), pageIndex: page.pageIndex }))
    paper.questions = [...(paper.questions ?? []), ...moved]
  }
  paper.aside = structuredClone(old.aside)
  for (const message of allMessages()) message.link = message.link?.replace(linkToPaper(old), linkToPaper(paper))
}

/** Notes that conclusions, if the paper has any, are older than what they rest on. */
export function markStale(paper: PaperRecord, reason: ExamPaperChangeKind): void {
  if (paper.status !== 'done' && paper.status !== 'partial_failed') return
  paper.analysisStale = true
  paper.staleReasons = [...new Set([...(paper.staleReasons ?? []), reason])]
}

/** Gives the paper these of its pages in this order. Questions follow their pages; answers how many went with one. */
export function arrangePages(paper: PaperRecord, pages: PageRecord[]): number {
  const moves = new Map(pages.map(({ pageIndex }, to) => [pageIndex, to]))
  const follow = <Entry extends { pageIndex: number }>(entries: Entry[]) =>
    entries
      .filter(({ pageIndex }) => moves.has(pageIndex))
      .map((entry) => Object.assign(entry, { pageIndex: moves.get(entry.pageIndex) }))
  const before = paper.questions?.length ?? 0
  paper.pages = follow(pages)
  paper.questions &&= follow(paper.questions)
  paper.orphanAnswers &&= follow(paper.orphanAnswers)
  paper.excludedPages &&= follow(paper.excludedPages)
  const placesOf = (indexes: number[] = []) => indexes.flatMap((index) => moves.get(index) ?? [])
  paper.failedPages &&= placesOf(paper.failedPages)
  paper.preprocessWarnings &&= paper.preprocessWarnings
    .map((warning) => ({ ...warning, pageIndexes: placesOf(warning.pageIndexes) }))
    .filter(({ pageIndexes }) => pageIndexes.length > 0)
  return before - (paper.questions?.length ?? 0)
}

export function paperView(paper: PaperRecord, studentId: string): ExamPaper {
  const { pages, job, clientRequestId, lastRun, fallbackError, aside, paidFor, ...stored } = paper
  const figures = counters.map((count) => count(paper, studentId))
  return Object.assign({ ...stored, pages: pages.map(pageView), pageCount: pages.length }, ...figures)
}
