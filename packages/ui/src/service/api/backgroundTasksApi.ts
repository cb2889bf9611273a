import { get, post } from './http.ts'
import type { SixLayerAnalysis } from './practiceApi.ts'
import { encode, joinQuery } from './query.ts'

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
  list: (scope: string, questionId?: string) =>
    get<BackgroundTasks>(
      `/background-tasks${joinQuery(`scope=${encode(scope)}`, questionId && `questionId=${encode(questionId)}`)}`,
    ),
  getUiShowLights: () => get<{ enabled: boolean } | null>('/system/config/ui_show_background_task_lights'),
  setUiShowLights: (enabled: boolean) => post('/system/config/ui_show_background_task_lights', { value: { enabled } }),
}
