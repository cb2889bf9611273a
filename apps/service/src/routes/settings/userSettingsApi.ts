import type { CaptureGuard, Switch, userSettingsApi } from '#api/userSettingsApi.ts'
import { switches } from '#model/switches.ts'
import { answer } from '#server/answer.ts'
import { slice } from '#server/store.ts'

function addSwitch(path: string, name: keyof ReturnType<typeof switches>, setBy = answer.operator): void {
  answer<Switch>(`GET /${path}`, () => ({ enabled: switches()[name] }))
  setBy<Switch, Switch>(`PUT /${path}`, ({ body }) => {
    switches()[name] = body.enabled === true
    return { enabled: switches()[name] }
  })
}

addSwitch('settings/ai-debug', 'aiDebug')
addSwitch('session/prefetch-setting', 'prefetch')
addSwitch('settings/morpheme-marking', 'morphemeMarking', answer)

const captureGuard = slice('captureGuard', 1, (): CaptureGuard => ({ protect: false, watermark: false }))

answer<typeof userSettingsApi.getCaptureGuard>('GET /settings/capture-guard', captureGuard)

answer.operator<typeof userSettingsApi.setCaptureGuard>('PUT /settings/capture-guard', ({ body }) =>
  Object.assign(captureGuard(), body),
)
