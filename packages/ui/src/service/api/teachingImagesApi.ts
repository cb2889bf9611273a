import { API_BASE } from '../identity.ts'
import { get } from './http.ts'
import { path } from './path.ts'

export const teachingImagesApi = {
  /** "ready" or "failed"; any other status means that the picture is still being made. */
  status: (imageId: string) => get<{ status: string }>(path`/teaching-images/${imageId}/status`),
  url: (imageId: string) => `${API_BASE}${path`/teaching-images/${imageId}`}`,
}
