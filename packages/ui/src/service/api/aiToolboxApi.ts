import type { AiModelProvider } from './aiModelProvidersApi.ts'
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export type RemoteModel = {
  id: string
  name?: string
  contextWindow?: number
  maxOutputTokens?: number
  inputModalities?: string[]
  outputModalities?: string[]
  effortLevels?: string[]
  defaultEffort?: string
}

export type SearchHit = {
  url: string
  rerankScore: number
  title?: string
  siteName?: string
  date?: string
  summary?: string
  snippet?: string
  content?: string
  authority?: string | number
}

export type SpeechAnswer = {
  contentType: string
  audioB64: string
  bytes: number
  cached?: boolean
  elapsedMs: number
}

export const aiToolboxApi = {
  registered: () => getList<AiModelProvider>(path`/admin/ai-toolbox/models`),
  remoteModels: (model?: string) =>
    get<{ baseUrl: string; label: string; models: RemoteModel[]; elapsedMs: number }>(
      path`/admin/ai-toolbox/remote-models${joinQuery(model && param`model=${model}`)}`,
    ),
  search: (request: { model?: string; query: string; count: number; needContent: boolean; oriQuestion?: string }) =>
    post<{ hits: SearchHit[]; elapsedMs: number }>(path`/admin/ai-toolbox/search`, request),
  fetchUrl: (request: { model?: string; url: string }) =>
    post<{ title?: string; url: string; content: string; elapsedMs: number }>(path`/admin/ai-toolbox/fetch`, request),
  tts: (request: { model?: string; text: string; voice: string; format: string }) =>
    post<SpeechAnswer>(path`/admin/ai-toolbox/tts`, request),
  /** Silence is a valid result. */
  asr: (request: { model?: string; audioB64: string; filename: string; mime?: string }) =>
    post<{ text: string; bytes: number; durationMs?: number; elapsedMs: number; empty: boolean }>(
      path`/admin/ai-toolbox/asr`,
      request,
    ),
  fim: (request: { model?: string; prompt: string; suffix?: string }) =>
    post<{ model: string; finishReason?: string; text: string; elapsedMs: number }>(
      path`/admin/ai-toolbox/fim`,
      request,
    ),
}
