import { get, put } from './http.ts'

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
  getTeachingImage: () => get<TeachingImageSetting>('/settings/teaching-image'),
  setTeachingImage: (fields: { enabled?: boolean; model?: string; depth?: string }) =>
    put<TeachingImageSetting>('/settings/teaching-image', fields),
  getSessionPrefetch: () => get<Switch>('/session/prefetch-setting'),
  setSessionPrefetch: (enabled: boolean) => put<Switch>('/session/prefetch-setting', { enabled }),
  getAiDebug: () => get<Switch>('/settings/ai-debug'),
  setAiDebug: (enabled: boolean) => put<Switch>('/settings/ai-debug', { enabled }),
  getAiChat: () => get<Switch>('/settings/ai-chat'),
  setAiChat: (enabled: boolean) => put<Switch>('/settings/ai-chat', { enabled }),
  getPetChatPrompt: () => get<PetChatPrompt>('/settings/pet-chat-prompt'),
  /** An empty text brings its section's default back. */
  setPetChatPrompt: (prompt: { role: string; constraints: string; output: string }) =>
    put<PetChatPrompt>('/settings/pet-chat-prompt', prompt),
  getCaptureGuard: () => get<CaptureGuard>('/settings/capture-guard'),
  setCaptureGuard: (settings: Partial<CaptureGuard>) => put<CaptureGuard>('/settings/capture-guard', settings),
  getSemanticQuery: () => get<Switch>('/settings/semantic-query'),
  getSkillsShowUnowned: () => get<Switch>('/settings/skills-show-unowned'),
  setSkillsShowUnowned: (enabled: boolean) => put('/settings/skills-show-unowned', { enabled }),
  getMorphemeMarking: () => get<Switch>('/settings/morpheme-marking'),
  setMorphemeMarking: (enabled: boolean) => put<Switch>('/settings/morpheme-marking', { enabled }),
  getCreditsShowTokenStats: () => get<Switch>('/settings/credits-show-token-stats'),
  setCreditsShowTokenStats: (enabled: boolean) => put('/settings/credits-show-token-stats', { enabled }),
  getEnglishTreeEnabled: () => get<Switch>('/settings/english-tree-enabled'),
  /** Opens the tree to pupils, so anything but a plain true keeps it shut. */
  setEnglishTreeEnabled: (enabled: unknown) =>
    put<Switch>('/settings/english-tree-enabled', { enabled: enabled === true }),
}
