import { get, put } from './http.ts'
import { path } from './path.ts'

export type SubjectModelUse = 'model' | 'analysis' | 'judge' | 'chat'

export type SubjectModels = Partial<Record<SubjectModelUse, string | null>> & {
  depths?: Partial<Record<SubjectModelUse, string>>
}

/** What operators set. */
type ModelChoices = {
  subjects?: Record<string, SubjectModels>
  generalModel?: string | null
  generalDepth?: string | null
  ocrModel?: string | null
  hwAnalysisModel?: string | null
  hwAnalysisDepth?: string | null
  petChatModel?: string | null
  petChatDepth?: string | null
  decisionDefaultModel?: string | null
  decisionChannels?: Record<string, 'text' | 'decision'>
}

export type AiModelConfig = ModelChoices & {
  subjectsKeys: string[]
  /** Of the deployment. */
  defaultModel?: string
  available: string[]
  ocrCandidates: { model: string; label?: string; provider?: string; vision?: boolean }[]
  decisionCandidates: { model: string; ready: boolean }[]
  examExtractPolicyRaw?: string
  homeworkExtractPolicyRaw?: string
  deepseekOcrAvailable?: boolean
  generalModelUsable?: boolean
  ocrModelUsable?: boolean
  hwAnalysisModelUsable?: boolean
  petChatModelUsable?: boolean
  decisionDefaultModelUsable?: boolean
  decisionChannelUsable?: boolean
}

export type AiModelConfigUpdate = ModelChoices & {
  examExtractPolicy?: string | null
  homeworkExtractPolicy?: string | null
}

export const aiModelConfigApi = {
  get: () => get<AiModelConfig>(path`/admin/ai-model-config`),
  /** What is left out keeps its value, null clears it. */
  save: (config: AiModelConfigUpdate) => put<AiModelConfig>(path`/admin/ai-model-config`, config),
}
