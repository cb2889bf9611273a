import { post } from './http.ts'
import { encode } from './query.ts'

export const reasoningOcrApi = {
  /** Reads a photographed reasoning; `image` is a data URL. */
  recognize: (studentId: string, image: string) =>
    post<{ empty: boolean; markdown: string; truncated: boolean }>(`/students/${encode(studentId)}/reasoning-ocr`, {
      image,
    }),
}
