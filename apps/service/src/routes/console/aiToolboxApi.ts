// The tools without a provider behind them: the question bank is the web, and speech is a note for each character.
import type { aiToolboxApi as api } from '#api/aiToolboxApi.ts'
import { REASONING_EFFORTS } from '#api/reasoningEfforts.ts'
import { REASONING_EFFORT_DEFAULT } from '#domain/limits.ts'
import { TAG } from '#domain/texts.ts'
import { DEFAULT_MODEL, findModel, readsImages, registeredModels } from '#model/family/aiModels.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { countOf } from '#server/sums.ts'
import { waveFile } from '#server/waveFile.ts'

const TOOLBOX = '/admin/ai-toolbox'
const SAMPLE_RATE = 16_000
const elapsedMs = 0

type Sent<Tool extends 'search' | 'fetchUrl' | 'tts' | 'asr' | 'fim'> = Parameters<(typeof api)[Tool]>[0]

function entryNamed(model = DEFAULT_MODEL) {
  const entry = findModel(model)
  if (!entry) throw notFound('这条登记')
  return entry
}

answer<typeof api.remoteModels>(`GET ${TOOLBOX}/remote-models`, ({ query }) => {
  const { model, label = model, provider, baseUrl } = entryNamed(query.model)
  const served = registeredModels()
    .filter((entry) => entry.provider === provider && entry.baseUrl === baseUrl)
    .map((entry) => ({
      id: entry.remoteModel ?? entry.model,
      name: entry.label,
      maxOutputTokens: entry.maxTokens,
      inputModalities: readsImages(entry) ? ['text', 'image'] : ['text'],
      outputModalities: ['text'],
      ...(provider === 'deepseek' && { effortLevels: [...REASONING_EFFORTS], defaultEffort: REASONING_EFFORT_DEFAULT }),
    }))
  return {
    baseUrl: baseUrl ?? 'https://provider.example.com',
    label: query.model ? label : 'env 默认',
    models: [...new Map(served.map((remote) => [remote.id, remote])).values()],
    elapsedMs,
  }
})

const PAGES = QUESTIONS.map((question) => {
  const stem = question.content.replace(TAG, '')
  return {
    url: `https://bank.example.com/questions/${question._id}`,
    title: `${question.subject} · ${stem.slice(0, 24)}`,
    snippet: stem,
    content: `${stem}\n\n答案：${question.answer}\n\n${plainAnalysisOf(question)}`,
  }
})

answer<typeof api.search, Sent<'search'>>(
  `POST ${TOOLBOX}/search`,
  { 'query!': 'text', count: 'number' },
  ({ body: { query, count, needContent } }) => {
    if (query.length > 128) throw badRequest('搜索词最多 128 个字符')
    const words = query.split(/[\s"]+/).filter(Boolean)
    const hits = PAGES.map(({ content, ...page }) => ({
      ...page,
      siteName: '本地题库',
      authority: 3,
      rerankScore: (2 * countOf(words, (word) => (page.title + content).includes(word))) / words.length,
      content: needContent ? content : undefined,
    }))
      .filter(({ rerankScore }) => rerankScore > 0)
      .sort((one, other) => other.rerankScore - one.rerankScore)
    return { hits: hits.slice(0, count), elapsedMs }
  },
)

answer<typeof api.fetchUrl, Sent<'fetchUrl'>>(`POST ${TOOLBOX}/fetch`, ({ body }) => {
  const page = PAGES.find(({ url }) => url === body.url)
  if (!page) throw badRequest('抓不到正文：本地服务不访问外网，只能抓取「联网搜索」给出的地址')
  return { ...page, elapsedMs }
})

/** A tenth of a second for each of the first 20 characters, 16-bit mono. */
function notesOf(text: string, pitch: number): Buffer {
  const length = SAMPLE_RATE / 10
  const samples = [...text].slice(0, 20).flatMap((character) => {
    const step = (2 * Math.PI * pitch * 2 ** ((character.charCodeAt(0) % 12) / 12)) / SAMPLE_RATE
    return Array.from({ length }, (_, at) => 5000 * Math.sin(at * step) * Math.sin((Math.PI * at) / length))
  })
  return Buffer.from(Int16Array.from(samples).buffer)
}

const spoken = memory(() => new Set<string>())

answer<typeof api.tts, Sent<'tts'>>(`POST ${TOOLBOX}/tts`, { 'text!': 'text', format: 'text' }, ({ body }) => {
  const { text, voice, format } = body
  if (text.length > 2000) throw badRequest('文本最多 2000 个字符')
  const notes = notesOf(text, voice === 'tide' ? 220 : 440)
  const audio = format === 'wav' ? waveFile(notes, SAMPLE_RATE, 16) : notes
  const key = JSON.stringify([text, voice, format])
  const cached = spoken().has(key)
  spoken().add(key)
  return { contentType: `audio/${format}`, audioB64: audio.toString('base64'), bytes: audio.length, cached, elapsedMs }
})

answer<typeof api.asr, Sent<'asr'>>(`POST ${TOOLBOX}/asr`, { 'audioB64!': 'text' }, ({ body }) => {
  const audio = Buffer.from(body.audioB64, 'base64')
  const kind = audio.toString('latin1', 0, 4)
  const isWave = kind === 'RIFF' && audio.length >= 44 && audio.readUInt16LE(34) === 16
  if (!isWave && kind !== 'OggS') throw badRequest('只支持 16-bit PCM WAV 或 Ogg Opus')
  const sound = audio.subarray(audio.indexOf('data') + 8)
  const empty = isWave && sound.every((byte) => byte === 0)
  const durationMs = isWave ? Math.round((1000 * sound.length) / audio.readUInt32LE(28)) : undefined
  return { text: empty ? '' : '本地示例，不识别音频内容', bytes: audio.length, durationMs, empty, elapsedMs }
})

/** Goes on as the first page does that holds the prompt's end. */
answer<typeof api.fim, Sent<'fim'>>(
  `POST ${TOOLBOX}/fim`,
  { 'prompt!': 'text', suffix: 'text' },
  ({ body: { model, prompt, suffix } }) => {
    const ending = prompt.slice(-16)
    const rest = PAGES.find(({ content }) => content.includes(ending))?.content.split(ending)[1] ?? ''
    const text = rest.split('\n')[0].split(suffix ?? '\n')[0]
    return { model: `${entryNamed(model).model}（本地示例，取自题库）`, finishReason: 'stop', text, elapsedMs }
  },
)
