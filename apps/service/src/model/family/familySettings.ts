import { slice } from '#server/store.ts'

export const TEACHING_IMAGE_MODELS = ['qwen-image-2.0-pro-2026-06-22', 'deepseek-v4-flash']

const usual = () => ({
  morphemeMarking: true,
  teachingImage: { enabled: false, model: TEACHING_IMAGE_MODELS[0], depth: 'high' },
})

const families = slice('familySettings', 1, (): Record<string, ReturnType<typeof usual>> => ({}))

/** What a parent has switched for the whole family. */
export function settingsOfFamily(tenantId: string): ReturnType<typeof usual> {
  families()[tenantId] ??= usual()
  return families()[tenantId]
}
