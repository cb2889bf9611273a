/*
 * Checks the row of lights by their tones and titles, and the single look that sums them up.
 */
import { expect, test } from 'vitest'
import { overallLook, taskLights } from './taskLights.ts'

const tones = (lights: ReturnType<typeof taskLights>) => lights.map(({ tone }) => tone).join(' ')

test('a question has a light for its source, one a layer, and one for each other task', () => {
  const layers = { status: 'partial', statement: 's', intent: 'i' } as const
  const lights = taskLights('bank', layers, [{ key: 'a', label: '复核', status: 'failed', error: '超时' }])
  // The bank gives info, the two layers present ok, the four absent ones bad, and the failed task
  // the last bad.
  expect(tones(lights)).toBe('info ok ok bad bad bad bad bad')
  expect(lights[0]?.title).toBe('题目来源:题库')
  expect(lights[2]?.title).toBe('六层解析·出题意图(成功)')
  expect(lights.at(-1)?.title).toBe('复核 · 状态失败  |  结果—  |  耗时—  |  错误:超时')
  expect(tones(taskLights(undefined, undefined, []))).toBe('idle idle idle idle idle idle')
})

test('the entry shows the most severe state', () => {
  const failed = { key: 'a', label: 'a', status: 'failed' }
  const done = { key: 'b', label: 'b', status: 'success' }
  expect(overallLook({ status: 'pending' }, [failed]).tone).toBe('bad')
  expect(overallLook({ status: 'partial' }, [done]).tone).toBe('warn')
  // The finished analysis doesn't hide a task that still waits.
  expect(overallLook({ status: 'done' }, [{ ...done, status: 'pending' }]).tone).toBe('warn')
  expect(overallLook({ status: 'done' }, [done]).tone).toBe('ok')
  expect(overallLook(undefined, []).tone).toBe('ok')
})
