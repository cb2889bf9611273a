import { partnerApi } from '#service/api/partnerApi.ts'
import { useAsyncData } from './useAsyncData.ts'

/** The last answer, so that a page opened later starts with it. */
let lastAnswer = true

async function askSwitch(): Promise<boolean> {
  lastAnswer = (await partnerApi.switch())?.enabled === true
  return lastAnswer
}

/** Whether the partner programme is open; while that can't be asked, what was known stays. */
export function usePartnerEnabled(enabled = true): boolean {
  return useAsyncData(async () => (enabled ? askSwitch() : null), [enabled]).data ?? lastAnswer
}
