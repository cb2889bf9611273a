import { del, get, post, put } from './http.ts'
import { path } from './path.ts'

export type Tip = { id: string; content: string; status: 'active' | 'disabled' }

export const tipsApi = {
  list: () => get<Tip[]>(path`/admin/tips`),
  create: (tip: { content: string }) => post(path`/admin/tips`, tip),
  update: (tipId: string, tip: Partial<Pick<Tip, 'content' | 'status'>>) => put(path`/admin/tips/${tipId}`, tip),
  remove: (tipId: string) => del(path`/admin/tips/${tipId}`),
  /** What pupils see now. */
  active: () => get<{ content: string }[]>(path`/tips`),
}
