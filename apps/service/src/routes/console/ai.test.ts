import { expect, test } from 'vitest'
import type { AiFailureRecord } from '#api/aiFailuresApi.ts'
import type { AiModelConfig } from '#api/aiModelConfigApi.ts'
import type { AiModelProvider } from '#api/aiModelProvidersApi.ts'
import type { SpeechAnswer } from '#api/aiToolboxApi.ts'
import type { QuestionPromptGroup } from '#api/llmPromptLogsApi.ts'
import { modelFails } from '#model/family/modelFailures.ts'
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

test("a subject's models serve at once, and earlier calls keep the name of theirs", async () => {
  const analysis = async () => {
    const path = '/students/s-xiaohe/analysis/info?subject=物理'
    return (await as.pupil.get<{ model: string }>(path)).model
  }
  const logged = async () => {
    const path = '/admin/llm-prompt-logs/recent?questions=1'
    const { groups } = await as.operator.get<{ groups: QuestionPromptGroup[] }>(path)
    return groups[0].logs.at(-1)!
  }
  const answerOne = () =>
    as.pupil.post('/attempts', { studentId: 's-xiaohe', questionId: 'q-physics-bottle', answer: '1' })
  await answerOne()
  const before = await logged()
  await as.operator.put('/admin/ai-model-config', {
    generalModel: 'sensenova-backup',
    subjects: { 物理: { analysis: 'deepseek-v4-pro' } },
  })
  expect([await analysis(), await logged()]).toEqual(['deepseek-v4-pro', before])
  await answerOne()
  expect([before.model, (await logged()).model]).toEqual(['deepseek-v4-flash', 'deepseek-v4-pro'])
})

test('a failure of a model enters its log', async () => {
  await as.operator.put('/_control/model-failures', { work: 'pet_chat' })
  const unresolved = () => as.operator.get<AiFailureRecord[]>('/admin/ai-failures?unresolved=1')
  const before = await unresolved()
  as.service.inWorld(() => modelFails('pet_chat'))
  const [latest, ...others] = await unresolved()
  expect([latest, others]).toMatchObject([{ scene: 'pet_chat', model: 'qwen3.8-flash' }, before])
})
