import type { AiModelProvider, aiModelProvidersApi as api } from '#api/aiModelProvidersApi.ts'
import { AI_PROVIDER_LABELS } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import { findModel, isDecisionModel, registeredModels, registrations } from '#model/family/aiModels.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

const REGISTRY = '/admin/ai-model-providers'
const MASK = '****'

/** A short key would be given away by its two ends. */
const masked = (key: string): string => (key.length < 16 ? MASK : key.slice(0, 3) + MASK + key.slice(-4))

/** A mask is never a key of its own: it stands for the entry's stored key, or for that of the entry it was copied from. */
function keyOf({ model, apiKey }: AiModelProvider): string | undefined {
  if (apiKey && !apiKey.includes(MASK)) return masked(apiKey)
  const copied = apiKey ? registeredModels().find((entry) => entry.apiKey === apiKey) : undefined
  return (copied ?? findModel(model))?.apiKey
}

answer<typeof api.list>(`GET ${REGISTRY}`, registeredModels)

const ENTRY_FIELDS = {
  model: 'text',
  remoteModel: 'text',
  baseUrl: 'text',
  apiKey: 'text',
  maxTokens: 'number',
} as const

answer<typeof api.upsert, AiModelProvider>(`POST ${REGISTRY}`, ENTRY_FIELDS, ({ body }) => {
  if (!body.model?.trim()) throw badRequest('请填写模型名')
  if (!entryOf(AI_PROVIDER_LABELS, body.provider)) throw badRequest('不认识这个提供商')
  const entry = { ...body, apiKey: keyOf(body), builtin: undefined }
  const place = registrations().findIndex(({ model }) => model === body.model)
  registrations()[place < 0 ? registrations().length : place] = entry
  return registeredModels()
})

answer<typeof api.remove>(`DELETE ${REGISTRY}`, ({ query }) => {
  const place = registrations().findIndex(({ model }) => model === query.model)
  if (place < 0) throw notFound('这条登记')
  registrations().splice(place, 1)
  return registeredModels()
})

/** What can be told without calling the provider. */
function obstacleOf(entry: AiModelProvider): string | undefined {
  const { model, provider, baseUrl } = entry
  if (!model?.trim()) return '请先填写模型名'
  if (isDecisionModel(entry) && !keyOf(entry)) return '缺少 API Key'
  if (!baseUrl) return provider === 'openai_compatible' || isDecisionModel(entry) ? '缺少 API 地址' : undefined
  if (!/^https?:\/\//.test(baseUrl) || !URL.canParse(baseUrl)) return 'API 地址不是有效的网址'
  return new URL(baseUrl).hostname.endsWith('.invalid') ? '找不到这个地址的主机' : undefined
}

answer<typeof api.test, AiModelProvider>(`POST ${REGISTRY}/test`, ENTRY_FIELDS, ({ body }) => {
  const error = obstacleOf(body)
  if (error) return { ok: false, latencyMs: 0, error }
  return { ok: true, latencyMs: 0, model: `${body.remoteModel || body.model}（本地示例，未连接提供商）` }
})
