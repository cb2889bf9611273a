import type { AiModelConfigUpdate, SubjectModelUse } from '#api/aiModelConfigApi.ts'
import type { AiModelProvider } from '#api/aiModelProvidersApi.ts'
import { now } from '#server/days.ts'
import { forbidden } from '#server/errors.ts'
import { slice } from '#server/store.ts'

/** What serves when operators have chosen nothing. */
export const DEFAULT_MODEL = 'deepseek-v4-flash'

const BUILT_IN: AiModelProvider[] = [
  { model: DEFAULT_MODEL, provider: 'deepseek', builtin: true },
  { model: 'deepseek-v4-pro', provider: 'deepseek', builtin: true },
]

/** The operators' own entries. No provider is ever called from here, so of a key only its mask is kept. */
export const registrations = slice('aiModelRegistrations', 1, (): AiModelProvider[] => [
  {
    model: 'qwen3-vl-plus',
    label: '看图识字',
    provider: 'openai_compatible',
    baseUrl: 'https://gateway.example.com/v1',
    apiKey: 'sk-****7c2e',
    maxTokens: 8000,
    safetyCheck: true,
  },
  {
    model: 'qwen3.8-flash',
    label: '轻量陪聊',
    provider: 'openai_compatible',
    baseUrl: 'https://gateway.example.com/v1',
    apiKey: 'sk-****7c2e',
    safetyCheck: true,
  },
  { model: 'sensenova-backup', label: '备用线路', provider: 'sensenova', apiKey: 'sk-****91ab', enabled: false },
  {
    model: 'decision-fast',
    provider: 'bailian_decision',
    baseUrl: 'https://workspace.example.com/compatible-mode/v1',
    apiKey: 'sk-****40d8',
    remoteModel: 'decision-model-preview',
  },
])

/** A registration takes the place of the built-in entry of its name. */
export const registeredModels = (): AiModelProvider[] => [
  ...new Map([...BUILT_IN, ...registrations()].map((entry) => [entry.model, entry])).values(),
]

export const findModel = (name: string | null | undefined) => registeredModels().find(({ model }) => model === name)

export const enabledModels = (): AiModelProvider[] => registeredModels().filter(({ enabled }) => enabled !== false)

export const isDecisionModel = ({ provider }: AiModelProvider): boolean => provider === 'bailian_decision'

/** Told by its name, for want of a provider to ask. */
export const readsImages = ({ model, remoteModel = model, ocrEngine }: AiModelProvider): boolean =>
  Boolean(ocrEngine) || /vl|vision|ocr/i.test(remoteModel)

/** What the models' configuration page has saved. */
export const modelChoices = slice(
  'aiModelChoices',
  1,
  (): AiModelConfigUpdate => ({
    subjects: { 数学: { model: 'deepseek-v4-pro', analysis: 'deepseek-v4-pro', depths: { model: 'max' } } },
    ocrModel: 'qwen3-vl-plus',
    petChatModel: 'qwen3.8-flash',
    petChatDepth: 'high',
  }),
)

/** Earlier choices, oldest first: the calls that were made under them are still listed. */
const formerChoices = slice('formerModelChoices', 1, (): { until: string; choices: AiModelConfigUpdate }[] => [])

export function changeModelChoices(changes: AiModelConfigUpdate): void {
  formerChoices().push({ until: now(), choices: structuredClone(modelChoices()) })
  Object.assign(modelChoices(), changes)
}

/** The model that does a subject's work now, or did it at that time: its own, else the general one, else the default. */
export function modelFor(subject: string | undefined, use: SubjectModelUse, at = now()): string {
  const { subjects, generalModel } = formerChoices().find(({ until }) => at < until)?.choices ?? modelChoices()
  const wanted = [subjects?.[subject ?? '']?.[use], generalModel]
  return wanted.find((model) => enabledModels().some((entry) => entry.model === model)) ?? DEFAULT_MODEL
}

/** The engine that reads photos; without one the entries that need it are closed. */
export const ocrEngine = () => enabledModels().find(({ model }) => model === modelChoices().ocrModel)

/** For whatever sends photos to be read. */
export function requireOcr(): void {
  if (!ocrEngine()) throw forbidden('管理端还没有配置识别模型，请联系管理员')
}
