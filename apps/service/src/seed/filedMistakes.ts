/*
 * Supplies five example question drafts at different stages, from awaiting review to promoted, in
 * two lists: one whose drafts each point to a photo entry, and one from other families, whose
 * drafts have none. Both are functions, so each call builds new objects and reckons `createdAt`
 * afresh through timeAgo. The ids run from draft-1 to draft-5 across the two lists and must not
 * clash. How the answer is held follows the type: a 'fill' has one string, a 'choice' the letter
 * of its option ('B' is the second, x² − 9), and the 'essay' a list in `answers`.
 */
import type { QuestionDraft } from '#api/mistakeBookApi.ts'
import type { ContributedQuestionDraft } from '#api/questionDraftsAdminApi.ts'
import { timeAgo } from '#server/days.ts'
import { SPEED, SUM } from './worksheets.ts'

/** As its pupil sees it, and with what operators judge it by. */
export type Contribution = QuestionDraft & ContributedQuestionDraft & { photoEntryId?: string; rejectReason?: string }

/**
 * In both lists `sources.count` is the sum of the numbers in `basis` (here 3 = 2 + 1), so change
 * them together. The first draft is still waiting: it names a knowledge point without an id and
 * has only a candidate template. The second has been promoted and so carries the matched template,
 * the resulting question's id and the confirmed flags.
 */
export const contributedDrafts = (): Contribution[] => [
  {
    id: 'draft-1',
    photoEntryId: 'photo-1',
    content: SUM,
    status: 'pending_review',
    knowledgePointName: '有理数的混合运算',
    candidateTemplateDraftId: 'template-draft-1',
    type: 'fill',
    difficulty: 2,
    answer: '16',
    createdAt: timeAgo(1, '20:45'),
    sources: { count: 3, basis: { user_original: 2, licensed: 1 } },
  },
  {
    id: 'draft-2',
    photoEntryId: 'photo-2',
    content: SPEED,
    status: 'promoted',
    knowledgePointName: '速度',
    matchedTemplate: { templateId: 'tpl-physics-bridge-2' },
    promotedQuestionId: 'q-contributed-2',
    type: 'fill',
    difficulty: 2,
    answer: '5',
    createdAt: timeAgo(12, '20:20'),
    knowledgePointId: 'node-physics-bridge',
    kpConfirmed: true,
    answerVerified: true,
    sources: { count: 1, basis: { user_original: 1 } },
  },
]

/** From pupils of other families. */
export const otherContributions = (): Contribution[] => [
  {
    id: 'draft-3',
    content: '下列各式中，能用平方差公式分解因式的是哪一个？',
    options: ['x² + 4', 'x² − 9', '−x² − 1', 'x² − 2x'],
    type: 'choice',
    difficulty: 2,
    answer: 'B',
    status: 'pending_review',
    createdAt: timeAgo(2, '19:05'),
    knowledgePointId: 'node-math-factor',
    candidateTemplateDraftId: 'template-draft-2',
    sources: { count: 2, basis: { licensed: 2 } },
  },
  {
    id: 'draft-4',
    content: '一块金属的质量是 158 g，体积是 20 cm³，它的密度是多少克每立方厘米？',
    type: 'fill',
    difficulty: 1,
    answer: '7.9',
    status: 'pending_review',
    createdAt: timeAgo(4, '21:10'),
    knowledgePointId: 'node-physics-bottle',
    kpConfirmed: true,
    answerVerified: true,
    sources: { count: 1, basis: { unknown: 1 } },
  },
  {
    id: 'draft-5',
    content: '解方程组：x + y = 7，x − y = 1。',
    type: 'essay',
    difficulty: 2,
    answers: ['x = 4', 'y = 3'],
    status: 'candidate',
    createdAt: timeAgo(5),
    sources: { count: 1, basis: { user_original: 1 } },
  },
]
