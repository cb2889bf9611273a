import { get, post } from './http.ts'
import { path } from './path.ts'

export const englishTreeCandyConfigApi = {
  /** Nothing as long as it was never saved. */
  get: () => get<{ matureThreshold?: number } | null>(path`/system/config/english_tree_candy`),
  set: (matureThreshold: number) => post(path`/system/config/english_tree_candy`, { value: { matureThreshold } }),
}
