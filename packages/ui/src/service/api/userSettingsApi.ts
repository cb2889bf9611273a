/*
 * Reads and changes settings, many of them plain on/off switches. A getter and its setter share
 * one path and differ in the verb. Where a setter's answer is typed, it has the shape that the
 * getter gives, so the caller can take it over without reading again. The setter for the English
 * tree accepts unknown input and compares it strictly: the text "true" or the number 1 is sent as
 * false.
 */
import { get, put } from './http.ts'
import { path } from './path.ts'

export type Switch = { enabled: boolean }

export type TeachingImageSetting = Switch & {
  model?: string
  defaultModel?: string
  available?: string[]
  depth?: string
}

export type PetChatPrompt = { role: string; constraints: string; output: string; updatedAt?: string }

export type CaptureGuard = { protect: boolean; watermark: boolean }

export const userSettingsApi = {
  getTeachingImage: () => get<TeachingImageSetting>(path`/settings/teaching-image`),
  // A caller can send just the field it changes; the answer is the whole setting, including the
  // models available.
  setTeachingImage: (fields: { enabled?: boolean; model?: string; depth?: string }) =>
    put<TeachingImageSetting>(path`/settings/teaching-image`, fields),
  // This pair lives under `/session` and not under `/settings` like the others, so its path can't
  // be formed by their pattern.
  getSessionPrefetch: () => get<Switch>(path`/session/prefetch-setting`),
  setSessionPrefetch: (enabled: boolean) => put<Switch>(path`/session/prefetch-setting`, { enabled }),
  getAiDebug: () => get<Switch>(path`/settings/ai-debug`),
  setAiDebug: (enabled: boolean) => put<Switch>(path`/settings/ai-debug`, { enabled }),
  getAiChat: () => get<Switch>(path`/settings/ai-chat`),
  setAiChat: (enabled: boolean) => put<Switch>(path`/settings/ai-chat`, { enabled }),
  getPetChatPrompt: () => get<PetChatPrompt>(path`/settings/pet-chat-prompt`),
  /** An empty text brings its section's default back. */
  setPetChatPrompt: (prompt: { role: string; constraints: string; output: string }) =>
    put<PetChatPrompt>(path`/settings/pet-chat-prompt`, prompt),
  getCaptureGuard: () => get<CaptureGuard>(path`/settings/capture-guard`),
  setCaptureGuard: (settings: Partial<CaptureGuard>) => put<CaptureGuard>(path`/settings/capture-guard`, settings),
  // Has no setter beside it in this object.
  getSemanticQuery: () => get<Switch>(path`/settings/semantic-query`),
  getSkillsShowUnowned: () => get<Switch>(path`/settings/skills-show-unowned`),
  // The answer is left untyped, so read the getter again when the stored state matters.
  setSkillsShowUnowned: (enabled: boolean) => put(path`/settings/skills-show-unowned`, { enabled }),
  getMorphemeMarking: () => get<Switch>(path`/settings/morpheme-marking`),
  setMorphemeMarking: (enabled: boolean) => put<Switch>(path`/settings/morpheme-marking`, { enabled }),
  getCreditsShowTokenStats: () => get<Switch>(path`/settings/credits-show-token-stats`),
  setCreditsShowTokenStats: (enabled: boolean) => put(path`/settings/credits-show-token-stats`, { enabled }),
  getEnglishTreeEnabled: () => get<Switch>(path`/settings/english-tree-enabled`),
  /** Opens the tree to pupils, so anything but a plain true keeps it shut. */
  setEnglishTreeEnabled: (enabled: unknown) =>
    put<Switch>(path`/settings/english-tree-enabled`, { enabled: enabled === true }),
}
