import { post } from './http.ts'
import { path } from './path.ts'

export const reasoningOcrApi = {
  /** Reads a photographed reasoning; `image` is a data URL. */
  recognize: (studentId: string, image: string) =>
    post<{ empty: boolean; markdown: string; truncated: boolean }>(path`/students/${studentId}/reasoning-ocr`, {
      image,
    }),
}
