import type { QuestionDraft } from '#api/mistakeBookApi.ts'
import { SPEED, SUM } from './worksheets.ts'

export const contributedDrafts = (): (QuestionDraft & { photoEntryId: string })[] => [
  {
    id: 'draft-1',
    photoEntryId: 'photo-1',
    content: SUM,
    status: 'pending_review',
    knowledgePointName: '有理数的混合运算',
    candidateTemplateDraftId: 'template-draft-1',
  },
  {
    id: 'draft-2',
    photoEntryId: 'photo-2',
    content: SPEED,
    status: 'promoted',
    knowledgePointName: '速度',
    matchedTemplate: { templateId: 'tpl-physics-bridge-2' },
    promotedQuestionId: 'q-contributed-2',
  },
]
