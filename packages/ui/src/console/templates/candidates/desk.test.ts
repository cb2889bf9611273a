// @vitest-environment jsdom
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, flush, refuse } from '#kit/testing/answers.fixture.ts'
import { templatesAdminApi as api } from '#service/api/templatesAdminApi.ts'
import { choiceOf, replyOf, template, textFile } from '../templates.fixture.ts'
import { acceptChatReplies, rereadChatReplies, runChatWindowGeneration } from './chatWindows.ts'
import { createDesk, parsePastedTemplates, storeTemplateCandidates } from './desk.ts'
import { matchFileToKnowledgePoint } from './fileNames.ts'
import { type FileReading, readTemplateFiles } from './templateFiles.ts'

const CHOICE = choiceOf('equation')
const duplicateAt = (index: number) => ({ results: [{ index, isDuplicate: true }] })

function withBridge(bridge: object) {
  Object.assign(window, { vellora: bridge })
  onTestFinished(() => void Reflect.deleteProperty(window, 'vellora'))
}

test('three windows get one prompt; a blank and a broken reply are passed over, and rereading sends nothing', async () => {
  const run = vi.fn(async () => ({ ok: true, texts: [`\`\`\`json\n${replyOf(1, 2)}\n\`\`\``, ' ', '写不出来'] }))
  withBridge({
    runWindowsDeepSeek: run,
    rereadWindowsDeepSeek: async () => ({ ok: true, texts: [replyOf(1), replyOf(1)] }),
  })
  const check = answer(api, 'checkBatch', duplicateAt(1))
  const desk = createDesk()
  await runChatWindowGeneration(desk, CHOICE, 'https://chat.example/')
  expect(run.mock.calls).toEqual([[Array(3).fill(expect.stringContaining('一元一次方程')), 'https://chat.example/']])
  expect(desk.get().message).toBe('部分窗口解析失败已跳过: 窗口2 回复为空; 窗口3: 回复中没有 JSON 对象(缺少 { 或 })')
  expect([check.calls[0][0], desk.get().web, desk.get().verdicts[1]?.isDuplicate]).toEqual(['equation', 'done', true])

  await rereadChatReplies(desk, CHOICE)
  expect([run.mock.calls.length, desk.get().candidates.length, desk.get().message]).toEqual([1, 2, ''])
})

test.each([
  ['no shell', undefined, /网页端浏览器无法打开 AI 窗口/],
  ['a refusal', async () => ({ ok: false }), /^网页操作失败$/],
  ['a failure', () => Promise.reject(new Error('断开')), /^网页生成失败: 断开$/],
  ['no replies', async () => ({ ok: true }), /原因:回复为空$/],
])('a web generation with %s ends in its error', async (_, runWindowsDeepSeek, message) => {
  withBridge({ runWindowsDeepSeek })
  const desk = createDesk()
  await runChatWindowGeneration(desk, CHOICE, 'https://chat.example/')
  expect(desk.get()).toMatchObject({ web: 'error', message: expect.stringMatching(message) })
})

test('windows that give up late, or that no browser can reread, leave the candidates that were pasted', async () => {
  answer(api, 'checkBatch', { results: [] })
  const desk = createDesk()
  withBridge({
    runWindowsDeepSeek: async () => {
      await parsePastedTemplates(desk, replyOf(1, 2), CHOICE)
      return { ok: false, message: '等待超时' }
    },
  })
  await runChatWindowGeneration(desk, CHOICE, 'https://chat.example/')
  expect(desk.get()).toMatchObject({ web: 'done', candidates: [{}, {}], message: '等待超时' })
  await rereadChatReplies(desk, CHOICE)
  expect(desk.get()).toMatchObject({ web: 'done', candidates: [{}, {}], message: expect.stringMatching(/^只有桌面/) })
})

test('storing goes one at a time, skips duplicates, goes on after a failure and clears the desk', async () => {
  answer(api, 'checkBatch', duplicateAt(1))
  const create = answerLater(api, 'create')
  const desk = createDesk()
  await parsePastedTemplates(desk, replyOf(1, 2, 3), CHOICE)
  storeTemplateCandidates(desk, choiceOf('factor'))
  expect(create.calls).toMatchObject([[{ difficulty: 1, knowledgePointId: 'factor', source: 'derived' }]])
  await create.refuse('太像了')
  await create.reply(template('t', { difficulty: 5 }))
  expect(desk.get()).toMatchObject({ web: 'idle', candidates: [], message: '跳过重复 1 项' })
  expect(desk.get().results).toEqual([
    { ok: false, text: '→ 因式分解 | 应用题(情境化) d1: 太像了' },
    { ok: false, text: '应用题(情境化) d2: 与现有模板重复,已跳过' },
    { ok: true, text: '→ 因式分解 | 应用题(情境化) d5' },
  ])
})

test('replies that arrive while others are stored stay, and neither set gets the other’s verdicts', async () => {
  const check = answerLater(api, 'checkBatch')
  const create = answerLater(api, 'create')
  const desk = createDesk()
  parsePastedTemplates(desk, replyOf(1, 2), CHOICE)
  storeTemplateCandidates(desk, CHOICE)
  acceptChatReplies(desk, [replyOf(4, 5)], CHOICE)
  await check.call(1).reply(duplicateAt(1))
  await check.call(0).reply(duplicateAt(0))
  await create.reply(template('a'))
  await create.reply(template('b'))
  expect(create.calls.map(([{ difficulty }]) => difficulty)).toEqual([1, 2])
  const { web, candidates, verdicts, results } = desk.get()
  expect([web, candidates.length, verdicts[0], verdicts[1]?.isDuplicate, results.length]).toEqual([
    'done',
    2,
    undefined,
    true,
    2,
  ])
})

test.each([
  ['数学-初中-一元一次方程.JSON', '语文', 'equation'],
  ['数学-高中-一元一次方程.json', '', undefined],
  ['一元一次方程 (应用).txt', '', 'equation'],
  ['一元一次方程.txt', '语文', undefined],
  ['【病句】.md', '', 'sentence'],
  ['因式分解、一元一次方程.md', '', undefined],
  ['___.json', '语文', undefined],
])('the file %s under the subject %j belongs to %s', (name, subject, id) =>
  expect(matchFileToKnowledgePoint(name, choiceOf('', subject))?._id).toBe(id),
)

test('files are reported one by one, and candidates without a point are not stored', async () => {
  answer(api, 'checkBatch', () => refuse('忙'))
  const create = answer(api, 'create', template('t'))
  const shown: FileReading[] = []
  const desk = createDesk()
  const files = [
    textFile('因式分解.json', replyOf(1)),
    textFile('photo.png', ''),
    textFile('杂.txt', replyOf(1, 2)),
    textFile('大.md', '', 10_485_761),
    { ...textFile('坏.md', ''), text: () => Promise.reject(new Error('被占用')) },
  ]
  await readTemplateFiles(desk, files, choiceOf(), (reading) => shown.push(reading))
  expect(shown[1]).toEqual({ progress: '正在读取 2/4: 杂.txt' })
  expect(shown[4]).toEqual({
    report: [
      '✓ 因式分解.json → 因式分解: 1 个模板',
      '✓ 杂.txt →(未匹配考点,不入库): 1 个模板(本地去重 1)',
      '✗ 大.md: 超过 10MB 已跳过',
      '✗ 坏.md: 读取失败 被占用',
    ],
    unmatched: [
      { name: '杂.txt', count: 1 },
      { name: '大.md', count: 0, note: '超过 10MB 跳过' },
      { name: '坏.md', count: 0, note: '读取失败 被占用' },
    ],
  })
  expect(desk.get().message).toBe(
    '已从 2/4 个文件解析出 2 个模板(本地去重 1, 忽略非文本文件 1 个, 未匹配文件 2 个(无考点,对应候选不会入库));入库分布: 因式分解×1,请预览确认后入库。',
  )
  await flush()
  expect(desk.get().verdicts).toEqual([undefined, { isDuplicate: false }])
  await storeTemplateCandidates(desk, choiceOf())
  expect(create.calls).toMatchObject([[{ knowledgePointId: 'factor' }]])
  expect(desk.get().results[1].text).toContain('未确定归属考点')
})

test('files are checked in slices of 50 for each point, and the verdicts come at the end', async () => {
  const check = answerLater(api, 'checkBatch')
  const desk = createDesk()
  const files = [textFile('杂.txt', replyOf(-1)), textFile('因式分解.json', replyOf(...Array(70).keys()))]
  await readTemplateFiles(desk, files, CHOICE, () => {})
  await check.reply(duplicateAt(0))
  await check.refuse('忙')
  expect(desk.get()).toMatchObject({ progress: { done: 51, total: 71 }, verdicts: [] })
  await check.reply(duplicateAt(2))
  expect(check.calls.map(([id, { length }, mode]) => `${id} ${length} ${mode}`)).toEqual([
    'equation 1 fast',
    'factor 50 fast',
    'factor 20 fast',
  ])
  expect(desk.get().verdicts.flatMap((verdict, place) => (verdict ? place : []))).toEqual([0, 53])
  expect(desk.get().progress).toBeNull()
})
