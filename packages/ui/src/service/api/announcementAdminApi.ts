import { get, put } from './http.ts'

export type Announcement = { title: string; html: string; updatedAt?: string }

export const announcementAdminApi = {
  get: () => get<Announcement>('/admin/announcement'),
  save: (announcement: { title: string; html: string }) => put<Announcement>('/admin/announcement', announcement),
}
