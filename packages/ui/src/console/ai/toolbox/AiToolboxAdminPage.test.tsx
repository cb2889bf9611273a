// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import { aiToolboxApi } from '#service/api/aiToolboxApi.ts'
import { AiToolboxAdminPage } from './AiToolboxAdminPage.tsx'
import { authorityMark } from './toolbox.ts'

/**
 * Opens the page on one tool with a single registered entry. That entry is disabled, has no label
 * and goes by another name at its provider, which the catalogue test relies on.
 */
async function open(tool: string) {
  answer(aiModelProvidersApi, 'list', [{ model: 'own', provider: 'sensenova', remoteModel: 'far', enabled: false }])
  const page = await renderPage(<AiToolboxAdminPage />, { as: 'operator' })
  await page.user.click(screen.getByText(tool))
  return page
}

// Covers both sides of the thresholds: a numeric string is parsed, 0.5 falls between the exact
// zero and the lowest level of 1, and null is no number at all, so the last two are unknown.
test.each([
  [3, '权威 3', 'ok'],
  ['2', '权威 2', 'warn'],
  [0, '权威 0', 'bad'],
  [0.5, '权威未知', 'plain'],
  [null, '权威未知', 'plain'],
])('an authority of %j is marked %s', (authority, text, tone) =>
  expect(authorityMark(authority)).toEqual({ text, tone }),
)

test('the catalogue of the chosen entry knows a registered model by its remote name', async () => {
  const { user } = await open('模型目录')
  // The first id matches the entry's `remoteModel` and not its `model`; the second matches
  // neither.
  const models = [{ id: 'far' }, { id: 'new' }]
  const asked = answer(aiToolboxApi, 'remoteModels', { baseUrl: 'https://a', label: 'own', models, elapsedMs: 5 })
  // Without a label the option falls back to the model name, and the suffix marks the disabled
  // entry, which can still be chosen.
  await user.selectOptions(screen.getByLabelText(/^用哪条登记/), 'own · sensenova（停用）')
  await user.click(screen.getByText('拉取模型目录'))
  expect(asked.calls).toEqual([['own']])
  expect(screen.getAllByText(/^[已未]登记$/).map((badge) => badge.textContent)).toEqual(['已登记', '未登记'])
})

// The search is answered late, which leaves time to look at another tool while the shared action
// is busy.
test('a search holds every tool while it runs, and its result outlasts other tools and a failure', async () => {
  const { user, container } = await open('联网搜索')
  const search = answerLater(aiToolboxApi, 'search')
  await user.type(screen.getByLabelText(/^搜索词/), ' 中考')
  // An emptied count falls back to 10, as the request below shows.
  await user.clear(screen.getByLabelText('条数'))
  await user.click(screen.getByText('搜索'))
  // The query goes out with its leading space. `toEqual` ignores keys that are undefined, so the
  // absent model and original question needn't be listed.
  expect(search.calls).toEqual([[{ query: ' 中考', count: 10, needContent: false }]])
  await user.click(screen.getByText('语音合成'))
  // The speech tool's button shows its running text though it is the search that runs, since both
  // read the same action.
  expect(screen.getByText<HTMLButtonElement>('合成中…').disabled).toBe(true)
  await search.reply({ hits: [{ url: 'https://a', rerankScore: 1.5, content: '字'.repeat(4100) }], elapsedMs: 7 })

  await user.click(screen.getByText('联网搜索'))
  await user.click(screen.getByText('搜索'))
  // The second search fails, and a failure doesn't touch the stored result, so the hit of the
  // first one must still be there.
  await search.refuse('额度用尽')
  screen.getByText('额度用尽')
  screen.getByText('整页正文（4100 字符）')
  // The summary names the full 4100 characters while the text itself is cut at 4000.
  expect(container.querySelector('pre')?.textContent).toHaveLength(4000)
})

test('picking a file starts the transcription', async () => {
  const { user } = await open('语音转写')
  // With neither text nor duration, the answer exercises both fallbacks of the result line.
  const sent = answer(aiToolboxApi, 'asr', { text: '', bytes: 4, elapsedMs: 9, empty: true })
  await user.upload(screen.getByLabelText('音频文件'), new File(['RIFF'], 'quiet.wav'))
  await screen.findByText('4 字节 · 时长未知 · 9ms · 空文本（静音或无人说话，属合法结果）')
  // A `File` made without a type has an empty one, which is sent as undefined and so passes
  // `toEqual` unlisted.
  expect(sent.calls).toEqual([[{ audioB64: btoa('RIFF'), filename: 'quiet.wav' }]])
})

// The suffix starts as "。", so typing "完" makes it "。完". The answer isn't asked for again: the
// stored middle is drawn between the current contents of the fields.
test('the completion goes on standing between the two fields', async () => {
  const { user, container } = await open('FIM 补中缀')
  answer(aiToolboxApi, 'fim', { model: 'm', text: ' -1', elapsedMs: 3 })
  await user.click(screen.getByText('补全'))
  await user.type(screen.getByLabelText(/^后文/), '完')
  expect(container.querySelector('pre')?.textContent).toMatch(/最小值是 -1。完$/)
})

// A failed registry read costs only the choice of entries; the environment's default remains, and
// the tools can still be started.
test('the tools work without the registry', async () => {
  answer(aiModelProvidersApi, 'list', () => refuse('数据库繁忙'))
  await renderPage(<AiToolboxAdminPage />, { as: 'operator' })
  screen.getByText('加载模型注册表失败：数据库繁忙')
  expect(screen.getByText<HTMLButtonElement>('拉取模型目录').disabled).toBe(false)
})
