import type { CaptureGuard, Switch, TeachingImageSetting, userSettingsApi } from '#api/userSettingsApi.ts'
import { settingsOfFamily, TEACHING_IMAGE_MODELS } from '#model/family/familySettings.ts'
import { switches } from '#model/family/switches.ts'
import { answer } from '#server/answer.ts'
import { slice } from '#server/store.ts'

function addSwitch(path: string, name: keyof ReturnType<typeof switches>, method: 'PUT' | 'POST' = 'PUT'): void {
  answer<Switch>(`GET /${path}`, () => ({ enabled: switches()[name] }))
  answer.operator<Switch, Switch>(`${method} /${path}`, ({ body }) => {
    switches()[name] = body.enabled === true
    return { enabled: switches()[name] }
  })
}

addSwitch('admin/vector/switch', 'semanticQuery', 'POST')
addSwitch('settings/ai-chat', 'aiChat')
addSwitch('settings/english-tree-enabled', 'englishTree')
addSwitch('settings/ai-debug', 'aiDebug')
addSwitch('session/prefetch-setting', 'prefetch')
addSwitch('settings/credits-show-token-stats', 'creditsShowTokenStats')
addSwitch('settings/semantic-query', 'semanticQuery')
addSwitch('settings/skills-show-unowned', 'skillsShowUnowned')

answer<typeof userSettingsApi.getMorphemeMarking>('GET /settings/morpheme-marking', ({ person }) => ({
  enabled: settingsOfFamily(person.tenantId).morphemeMarking,
}))

answer.parent<typeof userSettingsApi.setMorphemeMarking, Switch>(
  'PUT /settings/morpheme-marking',
  ({ person, body }) => {
    settingsOfFamily(person.tenantId).morphemeMarking = body.enabled === true
    return { enabled: body.enabled === true }
  },
)

const teachingImageOf = (tenantId: string) => ({
  ...settingsOfFamily(tenantId).teachingImage,
  defaultModel: TEACHING_IMAGE_MODELS[0],
  available: TEACHING_IMAGE_MODELS,
})

answer<typeof userSettingsApi.getTeachingImage>('GET /settings/teaching-image', ({ person }) =>
  teachingImageOf(person.tenantId),
)

answer.parent<typeof userSettingsApi.setTeachingImage, Partial<TeachingImageSetting>>(
  'PUT /settings/teaching-image',
  ({ person, body }) => {
    Object.assign(settingsOfFamily(person.tenantId).teachingImage, body)
    return teachingImageOf(person.tenantId)
  },
)

const captureGuard = slice('captureGuard', 1, (): CaptureGuard => ({ protect: false, watermark: false }))

answer<typeof userSettingsApi.getCaptureGuard>('GET /settings/capture-guard', captureGuard)

answer.operator<typeof userSettingsApi.setCaptureGuard>('PUT /settings/capture-guard', ({ body }) =>
  Object.assign(captureGuard(), body),
)
