// No model is called here: the log shows the calls that the week's answers would have made.
import type { llmPromptLogsApi as api, PromptLogRecord } from '#api/llmPromptLogsApi.ts'
import { DEFAULT_MODEL, modelFor } from '#model/family/aiModels.ts'
import { type Attempt, allAttempts } from '#model/practice/attempts.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { answer } from '#server/answer.ts'
import { dayOf, lastDays, timeAgo, today, within } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { countOf, groupsOf, sumOf } from '#server/sums.ts'

const LOGS = '/admin/llm-prompt-logs'
const RETENTION_DAYS = 7

type Call = PromptLogRecord & { questionId?: string }

/** A prompt's first line is the same in every call of its kind, and is what a provider's cache would hit. */
const call = (id: string, at: string, scene: string, lines: string[], more: Partial<Call> = {}): Call => {
  const prompt = lines.join('\n')
  return { id, at, scene, model: DEFAULT_MODEL, ok: true, prompt, promptChars: prompt.length, ...more }
}

/** Under which of a subject's models the work stands. */
const USES = { question_generate: 'model', review_judge: 'judge', analysis: 'analysis' } as const

function callsOf({ id, createdAt, questionId, subject, topic, submission }: Attempt, isFirst: boolean): Call[] {
  const question = findQuestion(questionId)
  const stem = `题目：${question.content}`
  const given = `学生的答案：${submission.answer}`
  const made = (scene: keyof typeof USES, templateKey: string, ...lines: string[]) => {
    const model = modelFor(subject, USES[scene], createdAt)
    return call(`${id}.${templateKey}`, createdAt, scene, lines, { questionId, templateKey, model })
  }
  const order = ['请出一道练习题，并给出答案和解析。', `学科：${subject}`, `考点：${topic}`]
  return [
    ...(isFirst ? [made('question_generate', 'question_generate', ...order)] : []),
    ...(submission.reviewAttempts?.length
      ? [made('review_judge', 'review_judge_stream', '请判断学生是否找全了题目的关键信息。', stem)]
      : []),
    made('analysis', 'answer_analysis.judge', '请先独立解题，再判定学生的答案。', stem, given),
    made(
      'analysis',
      'answer_analysis.teach',
      '请用学生听得懂的话讲解这道题。',
      stem,
      `参考答案：${question.answer}`,
      given,
    ),
  ]
}

const callsWithoutQuestion = slice('promptsWithoutQuestion', 1, (): Call[] => [
  call('p-purged', timeAgo(7, '08:30'), 'writing.check', [], { promptChars: 1840, durationMs: 8420 }),
  call('p-layout', timeAgo(2, '20:05'), 'homework_photo_layout', ['请找出照片里的每一道题，分开题干、作答和批改。'], {
    model: 'qwen3-vl-plus',
    durationMs: 60_000,
    ok: false,
    errorMessage: '60 秒内没有收到答复',
  }),
  call(
    'p-check',
    timeAgo(1, '20:12'),
    'writing.check',
    ['请查验下面这一段：先说亮点，再逐项核对清单。', '爷爷把鞋夹在两膝之间，锥子在头发上蹭了蹭，才扎下第一针。'],
    { templateKey: 'writing.draftcheck.v3', durationMs: 6310 },
  ),
])

/** Oldest first. */
const calls = (): Call[] => {
  const isKept = (day: string) => within(lastDays(RETENTION_DAYS), day)
  const answered = allAttempts().filter(({ day }) => isKept(day))
  const firstAt = new Map(answered.toReversed().map(({ questionId, id }) => [questionId, id]))
  const ofQuestions = answered.flatMap((one) => callsOf(one, firstAt.get(one.questionId) === one.id))
  const purged = (one: Call) => (isKept(dayOf(one.at)) ? one : { ...one, prompt: null })
  return [...ofQuestions, ...callsWithoutQuestion().map(purged)]
}

/** The group with the newest call first. */
const newestGroups = (keyOf: (one: Call) => string | null | undefined, limit: string | undefined) =>
  groupsOf(calls().filter(keyOf), (one) => keyOf(one)!)
    .map(([key, logs]) => ({ key, logs, count: logs.length, lastAt: logs.at(-1)!.at }))
    .sort((one, other) => other.lastAt.localeCompare(one.lastAt))
    .slice(0, Number(limit ?? 10))

answer<typeof api.recent>(`GET ${LOGS}/recent`, ({ query }) => ({
  groups: newestGroups(({ questionId }) => questionId, query.questions).map(({ key, logs, ...group }) => ({
    ...group,
    questionId: key,
    logs: logs.slice(0, Number(query.perQuestion ?? 30)),
  })),
}))

answer<typeof api.unscoped>(`GET ${LOGS}/unscoped`, ({ query }) => ({
  groups: newestGroups((one) => (one.questionId ? null : one.scene), query.scenes).map(({ key, logs, ...group }) => ({
    ...group,
    scene: key,
    logs: logs
      .reverse()
      .slice(0, Number(query.perScene ?? 10))
      .map((one) => (query.prompts === '1' ? one : { ...one, prompt: null, promptOmitted: true })),
  })),
}))

answer<typeof api.recordPrompt>(`GET ${LOGS}/records/:recordId`, ({ params }) => {
  const record = calls().find(({ id }) => id === params.recordId)
  if (!record) throw notFound('这条记录')
  return { prompt: record.prompt ?? null }
})

/** A character counts as a token. */
function cacheUseOf(some: Call[]) {
  const prompts = some.flatMap(({ ok, prompt }) => (ok && prompt ? [prompt] : []))
  const tokens = sumOf(prompts, ({ length }) => length)
  const hitTokens = sumOf(prompts, (prompt) => prompt.split('\n')[0].length)
  return {
    sampled: prompts.length,
    hitRate: tokens ? hitTokens / tokens : null,
    hitTokens,
    missTokens: tokens - hitTokens,
  }
}

answer<typeof api.summary>(`GET ${LOGS}/summary`, () => {
  const all = calls()
  const scenes = groupsOf(all, ({ scene }) => scene ?? null)
  return {
    total: all.length,
    today: countOf(all, ({ at }) => dayOf(at) === today()),
    questions: new Set(all.flatMap(({ questionId }) => questionId ?? [])).size,
    retentionDays: RETENTION_DAYS,
    byScene: scenes.map(([scene, { length }]) => ({ scene, count: length })),
    cache: { ...cacheUseOf(all), byScene: scenes.map(([scene, some]) => ({ scene, ...cacheUseOf(some) })) },
  }
})
