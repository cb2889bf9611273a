import { get, put } from './http.ts'
import { path } from './path.ts'

export type Announcement = { title: string; html: string; updatedAt?: string }

export const announcementAdminApi = {
  get: () => get<Announcement>(path`/admin/announcement`),
  save: (announcement: { title: string; html: string }) => put<Announcement>(path`/admin/announcement`, announcement),
}
