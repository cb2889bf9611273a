import { randomUUID } from 'node:crypto'
import type {
  ConceptionContent,
  ConceptionReview,
  StoredDraftCheck,
  WritingGrade,
  WritingParagraph,
  WritingStepFailure,
  WritingStepState,
  WritingWorkspace,
  WritingWorkspaceSummary,
} from '#api/writingApi.ts'
import { contentSteps, findGenre, findLiveGenre, type WritingGenre } from '#page/writing/genres.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { runStepValidators } from '#page/writing/rules/validators.ts'
import { now } from '#server/days.ts'
import { badRequest, notFound, ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'

export interface WritingCard {
  workspaceId: string
  studentId: string
  genreId: string
  stage: string
  createdAt: string
  updatedAt: string
  lastStepKey: string
  intro?: string
  steps: ConceptionContent
  /** Of each saved step: whether it passed when it was saved. */
  verdicts: Record<string, boolean>
  staleBy: Record<string, string>
  callsUsed: number
  /** Of each step: the contents that its directions were paid for. */
  paidFor: Record<string, string[]>
  review: ConceptionReview | null
  article: WritingParagraph[]
  articleEndingId: string | null
  articleChecks: Record<string, StoredDraftCheck>
  /** The saved texts of each section, oldest first. */
  segments: { kind: string; refId: string | null; versions: string[] }[]
  grade: WritingGrade | null
}

const CALLS_MAX = 40

type OldCard = Omit<WritingCard, 'paidFor'> & { paidFor: Record<string, string> }

export const allWritingCards = slice('writingCards', 2, (): WritingCard[] => [], {
  2: (old: OldCard[]) =>
    old.map((card) => ({
      ...card,
      paidFor: Object.fromEntries(Object.entries(card.paidFor).map(([step, basis]) => [step, [basis]])),
    })),
})

/** The one that was changed last comes first. */
export const cardsOf = (studentId: string): WritingCard[] =>
  allWritingCards()
    .filter((card) => card.studentId === studentId)
    .sort((a, b) => b.updatedAt.localeCompare(a.updatedAt))

export function findCard(studentId: string, workspaceId: string | undefined): WritingCard {
  const card = cardsOf(studentId).find((other) => other.workspaceId === workspaceId)
  if (!card) throw notFound('构思卡')
  return card
}

export const genreOf = (card: WritingCard): WritingGenre => findGenre(card.genreId)!

export function createCard(
  studentId: string,
  { genreId, stage }: { genreId: string; stage: string },
  { workspaceId = randomUUID() as string, at = now() } = {},
): WritingCard {
  const genre = findLiveGenre(genreId)
  if (!genre?.stages.includes(stage)) throw badRequest('这个文体或学段还没有开放')
  const card: WritingCard = {
    workspaceId,
    studentId,
    genreId: genre.id,
    stage,
    createdAt: at,
    updatedAt: at,
    lastStepKey: 'prompt',
    // The form writes neither of the two unless the length is changed, and the rule asks for both.
    steps: { prompt: { genreId: genre.id, targetWords: genre.minChars[stage] } },
    verdicts: {},
    staleBy: {},
    callsUsed: 0,
    paidFor: {},
    review: null,
    article: [],
    articleEndingId: null,
    articleChecks: {},
    segments: [],
    grade: null,
  }
  allWritingCards().push(card)
  return card
}

export function requireCallLeft(card: WritingCard): void {
  if (card.callsUsed >= CALLS_MAX)
    throw new ServiceError(429, 'WRITING_CALLS_USED_UP', '这张构思卡的 AI 调用次数用完了')
}

/** The state of each step that holds content. A step that another one's change has broken is `blocked`. */
function judgeSteps(card: WritingCard) {
  const genre = genreOf(card)
  const steps = contentSteps(genre)
  const states: Record<string, WritingStepState> = {}
  const failures: WritingStepFailure[] = []
  for (const [at, { key, optional, requires }] of steps.entries()) {
    const { ok, failed } = runStepValidators(genre, key, card)
    const isSkipped = optional && steps.slice(at + 1).some((later) => later.key in card.verdicts)
    if (card.staleBy[key]) states[key] = 'stale'
    else if (key in card.verdicts) states[key] = ok ? 'passed' : card.verdicts[key] ? 'blocked' : 'draft'
    else if (isSkipped) states[key] = 'passed'
    else states[key] = requires.every((earlier) => earlier in card.verdicts) ? 'missing' : 'locked'

    if (states[key] === 'passed' || (optional && !(key in card.verdicts))) continue
    const unconfirmed = { rule: 'step-stale', message: '前面的步骤改过了 —— 看一遍这一步，点「重新确认」。' }
    failures.push({ stepKey: key, failed: ok ? [unconfirmed] : failed })
  }
  return { states, failures }
}

export function saveStep(card: WritingCard, key: string, content: object, at = now()): void {
  const keys = contentSteps(genreOf(card)).map((step) => step.key)
  if (!keys.includes(key)) throw notFound('这一步')
  if (JSON.stringify(card.steps[key as keyof ConceptionContent]) !== JSON.stringify(content)) {
    const { states } = judgeSteps(card)
    for (const later of keys.slice(keys.indexOf(key) + 1)) {
      if (states[later] === 'passed' && later in card.verdicts) card.staleBy[later] = key
    }
    if (card.review && !card.review.stale) {
      card.review.stale = true
      card.staleBy.evaluate = key
    }
    card.steps = { ...card.steps, [key]: content }
  }
  delete card.staleBy[key]
  card.verdicts[key] = runStepValidators(genreOf(card), key, card).ok
  card.lastStepKey = key
  card.updatedAt = at
}

/** How far the conception is; the essay that was written from it may have a grade all the same. */
function statusOf({ review, articleEndingId }: WritingCard): WritingWorkspace['status'] {
  if (review && !review.stale) return 'reviewed'
  return articleEndingId ? 'submitted' : 'draft'
}

const headOf = (card: WritingCard) => ({
  workspaceId: card.workspaceId,
  genreId: card.genreId,
  genreName: genreOf(card).name,
  stage: card.stage,
  status: statusOf(card),
  grade: card.grade,
})

export function workspaceOf(card: WritingCard): WritingWorkspace {
  const { steps, staleBy, callsUsed, review, article, articleEndingId, articleChecks } = card
  const { states, failures } = judgeSteps(card)
  const stepsPassed = failures.length === 0
  const evaluate = review ? (review.stale ? 'stale' : 'passed') : 'missing'
  return {
    ...headOf(card),
    steps,
    stepStates: { ...states, check: stepsPassed ? 'passed' : 'locked', evaluate },
    stepFailures: failures,
    stepsPassed,
    staleBy,
    callsUsed,
    callsMax: CALLS_MAX,
    review,
    segments: card.segments.map(({ kind, refId, versions }) => ({ kind, refId, revision: versions.length })),
    article,
    articleEndingId,
    articleChecks,
  }
}

export const charsOf = (card: WritingCard): number => sumOf(card.article, ({ text }) => countHanzi(text))

/** An assignment mostly names its title in marks: 以「那一次」为题…… */
export function titleOf({ steps }: WritingCard): string {
  const assignment = steps.prompt?.promptText?.trim() ?? ''
  return /[《「“](.+?)[》」”]为[话标]?题/.exec(assignment)?.[1] ?? assignment
}

export const summaryOf = (card: WritingCard): WritingWorkspaceSummary => ({
  ...headOf(card),
  lastStepKey: card.lastStepKey,
  prompt: titleOf(card),
  intro: card.intro,
  chars: charsOf(card),
  endingMarked: card.articleEndingId !== null,
  updatedAt: card.updatedAt,
})
