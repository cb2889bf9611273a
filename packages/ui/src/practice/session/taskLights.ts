/*
 * Translates the state of a question's source, its layered analysis and other background tasks
 * into lights with a tone and a title. taskLights builds the full row in that order, and
 * overallLook reduces the analysis and the tasks to one tone. Both expect the question's own
 * analysis to be left out of the other tasks, which otherTasks does.
 */
import { SIX_LAYER_SECTIONS } from '#domain/sixLayer.ts'
import type { BackgroundTask } from '#service/api/backgroundTasksApi.ts'
import type { PracticeQuestion, SixLayerAnalysis } from '#service/api/practiceApi.ts'

export interface Light {
  key: string
  label: string
  tone: 'ok' | 'warn' | 'bad' | 'info' | 'idle'
  /** Still under way. */
  blinking?: boolean
  title: string
}

/**
 * The state is wording for the title; it is split off before a Look is spread into a Light.
 */
type Look = Pick<Light, 'tone' | 'blinking'> & { state: string }

const TASK_LOOKS: Record<string, Look> = {
  pending: { state: '排队中', tone: 'idle' },
  running: { state: '进行中', tone: 'warn', blinking: true },
  success: { state: '成功', tone: 'ok' },
  partial: { state: '部分成功', tone: 'warn', blinking: true },
  failed: { state: '失败', tone: 'bad' },
}

const REALTIME = { label: '实时生成', tone: 'warn' } as const
const SOURCE_LOOKS: Record<string, Pick<Light, 'label' | 'tone'>> = {
  cache: { label: '缓存', tone: 'ok' },
  bank: { label: '题库', tone: 'info' },
}

/** The question's own analysis has lights of its own. */
export const otherTasks = (tasks: readonly BackgroundTask[]): BackgroundTask[] =>
  tasks.filter(({ key }) => !key.startsWith('six_layer:'))

/** The most severe state of all that works in the background. */
export function overallLook(
  layers: SixLayerAnalysis | undefined,
  others: readonly BackgroundTask[],
): Pick<Light, 'tone' | 'blinking'> {
  // The analysis says done where tasks say success, so it is translated first. A missing analysis
  // counts as success, so that with no tasks the result is ok.
  const states = [layers?.status === 'done' ? 'success' : (layers?.status ?? 'success'), ...others.map((t) => t.status)]
  // Failure is looked for first, so one failed task outweighs a pending analysis.
  if (states.includes('failed')) return { tone: 'bad' }
  return states.every((state) => state === 'success') ? { tone: 'ok' } : { tone: 'warn', blinking: true }
}

export function taskLights(
  source: PracticeQuestion['formSource'],
  layers: SixLayerAnalysis | undefined,
  others: readonly BackgroundTask[],
): Light[] {
  // Without a source there is no light for it; a source outside the table counts as generated in
  // real time.
  const origin = source && (SOURCE_LOOKS[source] ?? REALTIME)
  return [
    ...(origin ? [{ key: 'source', ...origin, title: `题目来源:${origin.label}` }] : []),
    ...SIX_LAYER_SECTIONS.map(({ key, label }): Light => {
      const { state, ...look } = layerLook(layers, key)
      return { key, label, ...look, title: `六层解析·${label}(${state})` }
    }),
    ...others.map((task): Light => {
      // A status outside the table looks like a waiting task.
      const { state, ...look } = TASK_LOOKS[task.status] ?? TASK_LOOKS.pending!
      // The prefix keeps a task's key from clashing with that of the source light.
      return { key: `task ${task.key}`, label: task.label, ...look, title: taskTitle(task, state) }
    }),
  ]
}

function layerLook(layers: SixLayerAnalysis | undefined, key: (typeof SIX_LAYER_SECTIONS)[number]['key']): Look {
  switch (layers?.status) {
    case undefined:
      return { state: '未生成', tone: 'idle' }
    case 'pending':
      return { state: '进行中', tone: 'warn', blinking: true }
    case 'done':
      return { state: '完成', tone: 'ok' }
    case 'partial':
      // In a partial analysis a missing layer is bad, whereas it is idle when there is no analysis
      // at all.
      return layers[key] ? { state: '成功', tone: 'ok' } : { state: '未生成', tone: 'bad' }
    default:
      return { state: '失败', tone: 'bad' }
  }
}

/**
 * A duration of 0 is still shown, as 0ms; a missing one becomes a dash, while an empty attribution
 * or error drops out.
 */
const taskTitle = ({ label, attribution, result, durationMs, error }: BackgroundTask, state: string): string =>
  [
    `${label} · 状态${state}`,
    attribution && `归属:${attribution}`,
    `结果${result || '—'}`,
    `耗时${typeof durationMs === 'number' ? `${durationMs}ms` : '—'}`,
    error && `错误:${error}`,
  ]
    .filter(Boolean)
    .join('  |  ')
