import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'

/** Whether the next question is made while the pupil still works on the last one; false until that is known. */
export const usePrefetchSetting = (): boolean =>
  useAsyncData(() => userSettingsApi.getSessionPrefetch(), [], 'practice:prefetch').data?.enabled === true
