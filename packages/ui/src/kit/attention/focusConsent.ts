import { webStorage } from '#service/store.ts'

const KEY = 'vellora_behavior_focus_consent'

/** Whether a parent has agreed to focus monitoring on this device. The backend's own answer counts for more. */
export const readFocusConsent = (): boolean => webStorage.get(KEY) === '1'

export function writeFocusConsent(agreed: boolean): void {
  if (agreed) webStorage.set(KEY, '1')
  else webStorage.remove(KEY)
}
