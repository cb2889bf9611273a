import { REASONING_EFFORT_DEFAULT } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import type {
  AiModelConfig,
  AiModelConfigUpdate,
  SubjectModels,
  SubjectModelUse,
} from '#service/api/aiModelConfigApi.ts'
import { REASONING_EFFORT_LABELS, REASONING_EFFORTS } from '#service/api/reasoningEfforts.ts'

export type SubjectSceneModels = SubjectModels

export const MODEL_DESCRIPTIONS = {
  'deepseek-v4-flash': '快速版(响应快、成本低,适合日常练习)',
  'deepseek-v4-pro': '强力版(推理更强,适合难题与理科,响应稍慢)',
}

export const NO_REASONING_DEPTH_MODELS = ['qwen3.8-flash']

export const supportsReasoningDepth = (model: string): boolean => !NO_REASONING_DEPTH_MODELS.includes(model)

export const SUBJECT_SCENES: readonly { key: SubjectModelUse; title: string; subtitle: string }[] = [
  { key: 'model', title: '出题', subtitle: '题目生成与独立校验' },
  { key: 'analysis', title: '答题分析', subtitle: '作答后答案解析与思路反馈' },
  { key: 'judge', title: '审题评判', subtitle: '审题环节的实时评判与引导' },
  { key: 'chat', title: '会话内 AI 辅导', subtitle: '做题中/反馈页的 AI 实时对话辅导' },
]

export const MODEL_CONFIG_SECTIONS = [
  { anchor: 'aim-general', number: '01', label: '通用链路' },
  { anchor: 'aim-decision-model', number: '02', label: '决策模型' },
  { anchor: 'aim-decision-channel', number: '03', label: '通道选择' },
  { anchor: 'aim-policy', number: '04', label: '识别方式' },
  { anchor: 'aim-subjects', number: '05', label: '学科场景' },
  { anchor: 'aim-hw', number: '06', label: '拍照分析' },
  { anchor: 'aim-pet', number: '07', label: '宠物对话' },
  { anchor: 'aim-help', number: '08', label: '说明' },
] as const

export type SectionAnchor = (typeof MODEL_CONFIG_SECTIONS)[number]['anchor']

/** The record as the page edits it; blank means not set. */
export const editsOf = (record: AiModelConfig) => ({
  subjects: { ...record.subjects },
  generalModel: record.generalModel ?? '',
  generalDepth: record.generalDepth ?? '',
  ocrModel: record.ocrModel ?? '',
  hwAnalysisModel: record.hwAnalysisModel ?? '',
  hwAnalysisDepth: record.hwAnalysisDepth || REASONING_EFFORT_DEFAULT,
  petChatModel: record.petChatModel ?? '',
  petChatDepth: record.petChatDepth || REASONING_EFFORT_DEFAULT,
  decisionDefaultModel: record.decisionDefaultModel ?? '',
  decisionChannels: { ...record.decisionChannels },
  examExtractPolicy: record.examExtractPolicyRaw ?? '',
  homeworkExtractPolicy: record.homeworkExtractPolicyRaw ?? '',
})

export type ModelEdits = ReturnType<typeof editsOf>

/** The backend keeps what is left out, so everything is sent: a cleared model as null, a cleared method as blank. */
export const updateOf = (edits: ModelEdits): Required<AiModelConfigUpdate> => ({
  ...edits,
  generalModel: edits.generalModel || null,
  generalDepth: (edits.generalModel && edits.generalDepth) || null,
  ocrModel: edits.ocrModel || null,
  hwAnalysisModel: edits.hwAnalysisModel || null,
  hwAnalysisDepth: edits.hwAnalysisModel ? edits.hwAnalysisDepth : null,
  petChatModel: edits.petChatModel || null,
  petChatDepth: edits.petChatModel ? edits.petChatDepth : null,
  decisionDefaultModel: edits.decisionDefaultModel || null,
})

export const inParentheses = (model: string | null | undefined): string => (model ? `(${model})` : '')

export const scenesSetIn = (entry: SubjectSceneModels | undefined): number =>
  SUBJECT_SCENES.filter(({ key }) => entry?.[key]).length

export type ModelOption = { value: string; label: string; disabled?: boolean }

const shortDescription = (model: string): string => entryOf(MODEL_DESCRIPTIONS, model)?.split('(')[0] ?? ''

export const textModelOptions = ({ available }: AiModelConfig): ModelOption[] =>
  (available ?? []).map((model) => ({ value: model, label: `${model} · ${shortDescription(model)}` }))

export const ocrModelOptions = ({ ocrCandidates }: AiModelConfig): ModelOption[] =>
  (ocrCandidates ?? []).map(({ model, label, provider, vision }) => ({
    value: model,
    label: [model, shortDescription(model) || label || provider, vision && '已标视觉'].filter(Boolean).join(' · '),
  }))

export const decisionModelOptions = ({ decisionCandidates }: AiModelConfig): ModelOption[] =>
  (decisionCandidates ?? []).map(({ model, ready }) => ({
    value: model,
    label: ready === false ? `${model} · 缺网关 / API Key` : model,
  }))

export const DEPTH_OPTIONS: ModelOption[] = REASONING_EFFORTS.map((value) => ({
  value,
  label: `深度·${REASONING_EFFORT_LABELS[value]}`,
}))

/** The model is offered as OCR engine, but nothing says that it can read images. */
export function lacksVision({ ocrCandidates }: AiModelConfig, model: string): boolean {
  const named = (ocrCandidates ?? []).filter((candidate) => candidate.model === model)
  return named.length > 0 && !named.some(({ vision }) => vision)
}

export const needsDeepseekOcr = (method: string): boolean => method === 'deepseek_ocr' || method === 'file_parse'
