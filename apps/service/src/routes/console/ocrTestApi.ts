import type { AiModelProvider } from '#api/aiModelProvidersApi.ts'
import type { ocrTestApi as api, OcrParallelResult, OcrTestRequest, OcrTestResult } from '#api/ocrTestApi.ts'
import { findModel, isDecisionModel, readsImages, registeredModels } from '#model/family/aiModels.ts'
import { BENCH_FINDINGS } from '#model/work/papers/benchReading.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { rounded, sumOf } from '#server/sums.ts'

const NOT_READ = '本地服务不读图：以下是一张样卷的识别结果，用量与耗时为估算'
const PIXELS_A_TOKEN = 1024
const MS_A_TOKEN = 20

/** Fails for a model that sees no pictures, and where the output doesn't fit the budget. */
function recognise(form: string, request: OcrTestRequest, entry: AiModelProvider): OcrTestResult {
  if (!Object.hasOwn(BENCH_FINDINGS, form)) throw badRequest('未知的识别形式')
  const { docKind, model, width, height, maxTokens } = request
  const run = { form, docKind, model, remoteModel: entry.remoteModel, imageWidth: width, imageHeight: height }
  if (!readsImages(entry)) return { ...run, ok: false, error: `${model} 不支持图片输入`, durationMs: 300 }

  const { counts, ...found } = BENCH_FINDINGS[form]
  const raw = JSON.stringify(found)
  const completionTokens = Math.min(maxTokens, Math.ceil(raw.length / 3))
  const usage = { promptTokens: Math.ceil((width * height) / PIXELS_A_TOKEN), completionTokens }
  const spent = { ...run, usage, durationMs: completionTokens * MS_A_TOKEN, raw: raw.slice(0, 3 * maxTokens) }
  if (spent.raw === raw) return { ...spent, ...found, counts, ok: true }
  return { ...spent, ok: false, error: '输出被截断，无法解析', warnings: [`输出用完了 max_tokens（${maxTokens}）`] }
}

function together(items: OcrTestResult[]): OcrParallelResult {
  const [{ docKind, model, remoteModel, error }] = items
  const times = items.map(({ durationMs = 0 }) => durationMs)
  const [wallMs, sumMs] = [Math.max(...times), sumOf(times, Number)]
  const usage = {
    promptTokens: sumOf(items, (item) => item.usage?.promptTokens ?? 0),
    completionTokens: sumOf(items, (item) => item.usage?.completionTokens ?? 0),
  }
  const ok = items.some((item) => item.ok)
  const timings = { wallMs, sumMs, speedup: rounded(sumMs / wallMs, 2) }
  const outcome = { ok, error: ok ? undefined : error, durationMs: wallMs }
  return { form: 'parallel', docKind, model, remoteModel, ...outcome, usage, timings, items }
}

answer<typeof api.models>('GET /admin/ocr-test/models', () =>
  registeredModels()
    .filter((entry) => !isDecisionModel(entry))
    .sort((one, other) => Number(readsImages(other)) - Number(readsImages(one)))
    .map(({ model, label, provider, remoteModel, enabled = true }) => ({
      model,
      label,
      provider,
      remoteModel,
      enabled,
    })),
)

answer<typeof api.run, OcrTestRequest>(
  'POST /admin/ocr-test/run',
  { width: 'number', height: 'number', maxTokens: 'number' },
  ({ body }) => {
    const entry = findModel(body.model)
    if (!entry) throw notFound('模型')
    if (!body.imageBase64) throw badRequest('缺少图片')
    const forms = { single: [body.form], whole: ['whole'], parallel: body.forms }[body.mode]
    if (!forms?.length) throw badRequest('至少要有一个分项')
    const items = forms.map((form) => recognise(form, body, entry))
    const result = body.mode === 'parallel' ? together(items) : items[0]
    return result.ok ? { ...result, warnings: [NOT_READ] } : result
  },
)
