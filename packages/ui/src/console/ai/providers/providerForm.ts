/*
 * Converts registry entries between their stored form, the edited draft, the request for a
 * connectivity test and the text that reports its result. The functions are pure and return new
 * objects, so a draft is never changed in place. An entry enters the form through `formToEdit` or
 * `formToCopy` and leaves it through `entryToSave`.
 */
import type { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import { isDecisionEntry, type ModelProviderEntry } from '../registry.ts'

export type ProviderTestResult = Awaited<ReturnType<typeof aiModelProvidersApi.test>>

export const PROVIDER_FORM_DEFAULTS: ModelProviderEntry = {
  model: '',
  provider: 'deepseek',
  enabled: true,
  stream: true,
}

/**
 * Looked up by provider; one without an example gives undefined, and the address field then has no
 * placeholder.
 */
export const ADDRESS_EXAMPLES: Readonly<Partial<Record<string, string>>> = {
  deepseek: 'https://api.deepseek.com',
  openai_compatible: '如 https://gateway.example.com/v1',
  sensenova: 'https://api.sensenova.cn/compatible-mode/v1',
  bailian_decision: 'https://{业务空间 ID}.cn-beijing.maas.aliyuncs.com/compatible-mode/v1',
}

/** What is undefined is not sent. A key that is blank or still masked leaves the stored one in place. */
export function entryToSave(form: ModelProviderEntry): ModelProviderEntry {
  // Turns "  " into undefined and " a " into "a".
  const filled = (text?: string) => text?.trim() || undefined
  // The order matters: the cleaned texts must follow the spread of the form to replace the raw
  // ones, and the decision part comes last to drop the two settings such a model has no use for.
  return {
    ...form,
    model: form.model.trim(),
    label: filled(form.label),
    baseUrl: filled(form.baseUrl),
    apiKey: filled(form.apiKey),
    remoteModel: filled(form.remoteModel),
    ...(isDecisionEntry(form) && { stream: undefined, maxTokens: undefined }),
  }
}

/**
 * Takes `builtin` out, so the draft and what is later saved from it don't carry that flag.
 */
export const formToEdit = ({ builtin: _, ...entry }: ModelProviderEntry): ModelProviderEntry => entry

/** The way to reach a model, for an entry of another name. */
export function formToCopy(entry: ModelProviderEntry): ModelProviderEntry {
  // The fields are picked by name, so one added to the entry type isn't copied until it is listed
  // here and in `access`.
  const { provider, label, baseUrl, apiKey, remoteModel, stream, maxTokens, ocrEngine, safetyCheck } = entry
  const access = { label, baseUrl, apiKey, remoteModel, stream, maxTokens, ocrEngine, safetyCheck }
  return { model: '', provider, enabled: entry.enabled !== false, ...access }
}

export const testFieldsOf = ({ model, provider, baseUrl, apiKey, remoteModel }: ModelProviderEntry) => ({
  model,
  provider,
  baseUrl,
  apiKey,
  remoteModel,
})

/** Under what a test's result is kept. */
export const testKeyOf = ({ model }: ModelProviderEntry): string => model || 'form'

/**
 * Rounds down, so 4096.9 gives 4096. An empty field, NaN, an infinite number or anything below 1
 * gives undefined, meaning no limit of its own.
 */
export const maxTokensOf = (typed: number | null): number | undefined =>
  typed !== null && Number.isFinite(typed) && typed >= 1 ? Math.floor(typed) : undefined

export const cardResultText = ({ ok, latencyMs, model, error }: ProviderTestResult): string =>
  ok ? `✓ 连通 ${latencyMs}ms${model ? ` · 应答模型 ${model}` : ''}` : `✗ ${error || '连接失败'} (${latencyMs}ms)`

export const formResultText = ({ ok, latencyMs, model, error }: ProviderTestResult): string =>
  ok ? `✓ 连通 (${latencyMs}ms${model ? `, 应答模型 ${model}` : ''})` : `✗ ${error || '连接失败'}`
