import { del, get, post, put } from './http.ts'

export type Tip = { id: string; content: string; status: 'active' | 'disabled' }

export const tipsApi = {
  list: () => get<Tip[]>('/admin/tips'),
  create: (tip: { content: string }) => post('/admin/tips', tip),
  update: (tipId: string, tip: Partial<Pick<Tip, 'content' | 'status'>>) => put(`/admin/tips/${tipId}`, tip),
  remove: (tipId: string) => del(`/admin/tips/${tipId}`),
  /** What pupils see now. */
  active: () => get<{ content: string }[]>('/tips'),
}
