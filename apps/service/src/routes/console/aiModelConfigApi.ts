import type { AiModelConfig, AiModelConfigUpdate, aiModelConfigApi as api } from '#api/aiModelConfigApi.ts'
import type { AiModelProvider } from '#api/aiModelProvidersApi.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import {
  changeModelChoices,
  DEFAULT_MODEL,
  enabledModels,
  isDecisionModel,
  modelChoices,
  ocrEngine,
  readsImages,
} from '#model/family/aiModels.ts'
import { answer } from '#server/answer.ts'

const isDeepseekOcr = ({ ocrEngine, provider, baseUrl }: AiModelProvider): boolean =>
  ocrEngine === 'deepseek' ||
  (provider === 'deepseek' && (!baseUrl || /^https:\/\/([\w-]+\.)*deepseek\.com(\/|$)/.test(baseUrl)))

function config(): AiModelConfig {
  const { examExtractPolicy, homeworkExtractPolicy, ...choices } = modelChoices()
  const available = enabledModels().flatMap((entry) => (isDecisionModel(entry) ? [] : [entry.model]))
  const decisionCandidates = enabledModels()
    .filter(isDecisionModel)
    .map(({ model, baseUrl, apiKey }) => ({ model, ready: Boolean(baseUrl && apiKey) }))
  const canDecide = decisionCandidates.some(({ model, ready }) => ready && model === choices.decisionDefaultModel)
  const engine = ocrEngine()
  // Where nothing is saved, nothing is unusable.
  const isUsable = (model?: string | null) => !model || available.includes(model)
  return {
    ...choices,
    subjectsKeys: [...SUBJECTS],
    defaultModel: DEFAULT_MODEL,
    available,
    ocrCandidates: enabledModels().map((entry) => {
      const { model, label, provider } = entry
      return { model, label, provider, vision: readsImages(entry) }
    }),
    decisionCandidates,
    examExtractPolicyRaw: examExtractPolicy ?? '',
    homeworkExtractPolicyRaw: homeworkExtractPolicy ?? '',
    deepseekOcrAvailable: engine !== undefined && isDeepseekOcr(engine),
    generalModelUsable: isUsable(choices.generalModel),
    ocrModelUsable: !choices.ocrModel || engine !== undefined,
    hwAnalysisModelUsable: isUsable(choices.hwAnalysisModel),
    petChatModelUsable: isUsable(choices.petChatModel),
    decisionDefaultModelUsable: !choices.decisionDefaultModel || canDecide,
    decisionChannelUsable: canDecide,
  }
}

answer<typeof api.get>('GET /admin/ai-model-config', config)

answer<typeof api.save, AiModelConfigUpdate>('PUT /admin/ai-model-config', ({ body }) => {
  changeModelChoices(body)
  return config()
})
