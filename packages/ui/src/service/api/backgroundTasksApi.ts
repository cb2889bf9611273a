/*
 * Reads the state of the background tasks of one scope, and reads or writes the setting for
 * showing their lights.
 */
import { get, post } from './http.ts'
import { param, path } from './path.ts'
import type { SixLayerAnalysis } from './practiceApi.ts'
import { joinQuery } from './query.ts'

export type BackgroundTask = {
  key: string
  label: string
  status: string
  attribution?: string
  result?: string
  durationMs?: number
  error?: string
}

export type BackgroundTasks = { enabled: boolean; tasks: BackgroundTask[]; sixLayerAnalysis?: SixLayerAnalysis }

export const backgroundTasksApi = {
  // An empty question id counts as none: the query then carries the scope alone.
  list: (scope: string, questionId?: string) =>
    get<BackgroundTasks>(
      path`/background-tasks${joinQuery(param`scope=${scope}`, questionId && param`questionId=${questionId}`)}`,
    ),
  getUiShowLights: () => get<{ enabled: boolean } | null>(path`/system/config/ui_show_background_task_lights`),
  // Written inside `value` but read back bare: `{ value: { enabled: true } }` comes back from
  // `getUiShowLights` as `{ enabled: true }`, or as null.
  setUiShowLights: (enabled: boolean) =>
    post(path`/system/config/ui_show_background_task_lights`, { value: { enabled } }),
}
