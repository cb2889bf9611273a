import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import type { TreeLeaf } from '#service/api/englishTreeApi.ts'

export const WORD_STUDY_SESSION_LABEL = '根茎单词'

const FROM_THE_TREE = { from: 'etree' }

/** A leaf that doesn't name its grammar point has it in its key, before a "#". */
export function leafRequirementId({ reqId, leafKey }: Pick<TreeLeaf, 'reqId' | 'leafKey'>): string | null {
  const named = typeof reqId === 'string' && reqId.trim()
  return named || /^([^#]+)#/.exec(leafKey)?.[1]?.trim() || null
}

export function leafPracticeUrl(leaf: TreeLeaf): string | null {
  const reqId = leafRequirementId(leaf)
  if (!reqId) return null
  const label = leaf.shortName || leaf.label
  return buildRequirementSessionUrl({ scope: { scopeType: 'req', reqId, subject: '英语' }, label }, FROM_THE_TREE)
}

export const wordPracticeUrl = (word: string): string | null =>
  buildRequirementSessionUrl({ scope: { scopeType: 'req', word }, label: WORD_STUDY_SESSION_LABEL }, FROM_THE_TREE)
