// Pictures that are made for a family: the figure of a question that needs one, and a drawing for its analysis.
import { slice } from '#server/store.ts'
import { costOfTokens, imagePricing } from './billing.ts'
import { charge } from './credits.ts'
import { settingsOfFamily } from './familySettings.ts'
import { findPupil } from './pupils.ts'

/** What can be drawn, by the question's fingerprint. */
const DRAWINGS: Partial<Record<string, { figure: string; analysis: string }>> = {
  'fp-q-math-cubes': { figure: 'fig-cuboid', analysis: 'fig-cuboid-corners' },
}

/** A model that writes its drawing is charged by tokens: the deeper it thinks, the more. */
const TOKENS_BY_DEPTH: Record<string, number> = { low: 1800, high: 3600, max: 7200 }
const PROMPT_TOKENS = 1200

const madeFor = slice('teachingImages', 1, (): Record<string, string[]> => ({}))

export const wantsImages = (studentId: string): boolean =>
  settingsOfFamily(findPupil(studentId).tenantId).teachingImage.enabled

const imageOf = ({ fingerprint = '' }: { fingerprint?: string }, use: 'figure' | 'analysis') =>
  DRAWINGS[fingerprint]?.[use]

/** The figure that was made for the family, if it has one. */
export function figureMadeFor(studentId: string, question: { fingerprint?: string }): string | undefined {
  const image = imageOf(question, 'figure')
  return image && madeFor()[findPupil(studentId).tenantId]?.includes(image) ? image : undefined
}

/** Makes a picture, once for each family. It is charged while the parents have pictures switched on. */
export function makeImage(studentId: string, question: { fingerprint?: string }, use: 'figure' | 'analysis') {
  const image = imageOf(question, use)
  if (!image) return
  const { tenantId } = findPupil(studentId)
  const made = madeFor()
  made[tenantId] ??= []
  if (made[tenantId].includes(image)) return { image, cost: 0 }
  made[tenantId].push(image)
  const { enabled, model, depth } = settingsOfFamily(tenantId).teachingImage
  if (!enabled) return { image, cost: 0 }
  const tokens = model.startsWith('deepseek') && {
    promptTokens: PROMPT_TOKENS,
    completionTokens: TOKENS_BY_DEPTH[depth] ?? TOKENS_BY_DEPTH.high,
  }
  const cost = tokens ? costOfTokens(tokens.promptTokens, tokens.completionTokens) : (imagePricing()[model] ?? 0)
  return { image, cost: charge(studentId, cost, { scene: 'image_generate', ...tokens }) }
}
