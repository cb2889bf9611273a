import { get, post, put } from './http.ts'
import { encode, joinQuery } from './query.ts'

export const homeworkPhotosAdminApi = {
  getConfig: () => get<{ featureEnabled: boolean }>('/admin/homework-photos/config'),
  setConfig: (enabled: boolean) => put<{ featureEnabled: boolean }>('/admin/homework-photos/config', { enabled }),
  /** Clears stored photos away, of one family when it is named. */
  cleanup: (tenantId?: string) =>
    post<unknown>(`/admin/homework-photos/cleanup${joinQuery(tenantId && `tenantId=${encode(tenantId)}`)}`),
}
