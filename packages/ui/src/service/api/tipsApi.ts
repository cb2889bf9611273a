/*
 * Lets an admin list, add, reword, disable and delete short tips, and gives pupils' pages the bare
 * texts through a path of their own, without ids or states.
 */
import { del, getList, post, put } from './http.ts'
import { path } from './path.ts'

export type Tip = { id: string; content: string; status: 'active' | 'disabled' }

export const tipsApi = {
  list: () => getList<Tip>(path`/admin/tips`),
  create: (tip: { content: string }) => post(path`/admin/tips`, tip),
  update: (tipId: string, tip: Partial<Pick<Tip, 'content' | 'status'>>) => put(path`/admin/tips/${tipId}`, tip),
  remove: (tipId: string) => del(path`/admin/tips/${tipId}`),
  /** What pupils see now. */
  active: () => getList<{ content: string }>(path`/tips`),
}
