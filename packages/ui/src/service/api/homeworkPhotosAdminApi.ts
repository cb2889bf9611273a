import { get, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export const homeworkPhotosAdminApi = {
  getConfig: () => get<{ featureEnabled: boolean }>(path`/admin/homework-photos/config`),
  setConfig: (enabled: boolean) => put<{ featureEnabled: boolean }>(path`/admin/homework-photos/config`, { enabled }),
  /** Clears stored photos away, of one family when it is named. */
  cleanup: (tenantId?: string) =>
    post<unknown>(path`/admin/homework-photos/cleanup${joinQuery(tenantId && param`tenantId=${tenantId}`)}`),
}
