import { behaviorApi } from '#service/api/behaviorApi.ts'
import { webStorage } from '#service/store.ts'
import { useAsyncData } from '../data/useAsyncData.ts'

const KEY = 'vellora_behavior_focus_consent'

/** Whether a parent has agreed to focus monitoring on this device. The backend's own answer counts for more. */
export const readFocusConsent = (): boolean => webStorage.get(KEY) === '1'

export function writeFocusConsent(agreed: boolean): void {
  if (agreed) webStorage.set(KEY, '1')
  else webStorage.remove(KEY)
}

/** Whether the signed-in pupil can lose focus points; nobody else can. */
export function useCostsFocus(pupilId: string | null): boolean {
  const consent = useAsyncData(
    async () => (pupilId ? behaviorApi.focusConsent() : null),
    [pupilId],
    pupilId && `focusConsent:${pupilId}`,
  )
  return pupilId !== null && (consent.current?.enabled ?? readFocusConsent())
}
