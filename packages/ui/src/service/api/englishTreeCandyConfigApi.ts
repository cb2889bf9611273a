import { get, post } from './http.ts'

export const englishTreeCandyConfigApi = {
  /** Nothing as long as it was never saved. */
  get: () => get<{ matureThreshold?: number } | null>('/system/config/english_tree_candy'),
  set: (matureThreshold: number) => post('/system/config/english_tree_candy', { value: { matureThreshold } }),
}
