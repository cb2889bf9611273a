import { del, getList, post } from './http.ts'
import { path } from './path.ts'

export type AiModelProvider = {
  /** The entry's key. */
  model: string
  label?: string
  provider: string
  baseUrl?: string
  /** Comes masked; sent back masked, the stored key stays. */
  apiKey?: string
  remoteModel?: string
  maxTokens?: number
  stream?: boolean
  safetyCheck?: boolean
  ocrEngine?: string
  enabled?: boolean
  builtin?: boolean
}

/** Every change answers with the whole list. */
export const aiModelProvidersApi = {
  list: () => getList<AiModelProvider>(path`/admin/ai-model-providers`),
  upsert: (provider: AiModelProvider) => post<AiModelProvider[]>(path`/admin/ai-model-providers`, provider),
  remove: (model: string) => del<AiModelProvider[]>(path`/admin/ai-model-providers?model=${model}`),
  test: (request: Pick<AiModelProvider, 'model' | 'provider' | 'baseUrl' | 'apiKey' | 'remoteModel'>) =>
    post<{ ok: boolean; latencyMs: number; model?: string; error?: string }>(
      path`/admin/ai-model-providers/test`,
      request,
    ),
}
