import type { AiModelProvider } from '#service/api/aiModelProvidersApi.ts'

export type ModelProviderEntry = AiModelProvider

/** A decision model answers with probabilities and writes no text. */
export const isDecisionEntry = ({ provider }: ModelProviderEntry): boolean => provider === 'bailian_decision'
