import { expect, test } from 'vitest'
import type { AiModelConfig } from '#api/aiModelConfigApi.ts'
import type { AiModelProvider } from '#api/aiModelProvidersApi.ts'
import type { SpeechAnswer } from '#api/aiToolboxApi.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()

test('a key comes back masked, and a mask never becomes a key', async () => {
  const keyAfter = async (model: string, apiKey?: string) => {
    const entry = { model, provider: 'deepseek', apiKey }
    const entries = await as.operator.post<AiModelProvider[]>('/admin/ai-model-providers', entry)
    return entries.find((one) => one.model === model)?.apiKey
  }
  expect(await keyAfter('first', 'sk-0123456789abcdef')).toBe('sk-****cdef')
  expect(await keyAfter('first')).toBe('sk-****cdef')
  expect(await keyAfter('first', 'sk-****none')).toBe('sk-****cdef')
  expect(await keyAfter('copy', 'sk-****cdef')).toBe('sk-****cdef')
  expect(await keyAfter('other', 'sk-****none')).toBeUndefined()
  expect(await keyAfter('other', 'short')).toBe('****')
})

test("without its OCR engine the pupil's photo entries close", async () => {
  const entries = () =>
    Promise.all(
      ['homework-photos', 'exam-papers', 'homework-tasks'].map(
        async (entry) => (await as.pupil.get<{ enabled: boolean }>(`/students/s-xiaohe/${entry}/availability`)).enabled,
      ),
    )
  await as.operator.del('/admin/ai-model-providers?model=qwen3-vl-plus')
  expect(await as.operator.get('/admin/ai-model-config')).toMatchObject({ ocrModelUsable: false })
  expect(await entries()).toEqual([false, false, false])
  for (const upload of ['exam-papers', 'homework-tasks/batches']) {
    const sheet = { dateKey: '2026-09-01', text: '背诵课文' }
    await expect(as.pupil.post(`/students/s-xiaohe/${upload}`, sheet)).rejects.toThrow('识别模型')
  }

  const saved = await as.operator.put<AiModelConfig>('/admin/ai-model-config', { ocrModel: 'deepseek-v4-pro' })
  expect(saved).toMatchObject({ ocrModelUsable: true, deepseekOcrAvailable: true })
  await as.operator.put('/admin/homework-photos/config', { enabled: false })
  expect(await entries()).toEqual([false, true, true])
})

test('what the toolbox speaks is a file that it can read again', async () => {
  const speak = () =>
    as.operator.post<SpeechAnswer>('/admin/ai-toolbox/tts', { text: 'apple', voice: 'tide', format: 'wav' })
  const { audioB64, cached } = await speak()
  expect([cached, (await speak()).cached]).toEqual([false, true])
  expect(await as.operator.post('/admin/ai-toolbox/asr', { audioB64 })).toMatchObject({ durationMs: 500, empty: false })
})
