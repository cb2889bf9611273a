// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { persistedKey } from '#kit/forms/persistentState.ts'
import { answer, answerLater, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { contentNodesApi } from '#service/api/contentNodesApi.ts'
import { type ContributedQuestionDraft, questionDraftsAdminApi as drafts } from '#service/api/questionDraftsAdminApi.ts'
import { templatesAdminApi as api } from '#service/api/templatesAdminApi.ts'
import { TemplateAdminPage } from './TemplateAdminPage.tsx'
import { candidate, NODES, template, textFile } from './templates.fixture.ts'

/**
 * The stored state must be in localStorage before the render, because the page reads its tab and
 * filters from there. A key such as 'list.filters' is stored as admin.templates.list.filters,
 * wrapped by persistedKey. A test stubs the calls of its own tab before or after this, depending
 * on when they are made.
 */
function open(tab: string, stored: Record<string, unknown> = {}) {
  for (const [key, value] of Object.entries({ tab, ...stored }))
    localStorage.setItem(persistedKey(`admin.templates.${key}`), JSON.stringify(value))
  answer(contentNodesApi, 'nodes', NODES)
  answer(api, 'dedupMarked', { ids: [] })
  answer(api, 'saveDedupMarked', undefined)
  return renderPage(<TemplateAdminPage />, { as: 'operator', at: '/admin/templates' })
}
/**
 * getAllByRole throws when no button has the name, but an nth past the last match gives undefined.
 */
const button = (name: string | RegExp, nth = 0) => screen.getAllByRole<HTMLButtonElement>('button', { name })[nth]
/**
 * The native click() does nothing on a disabled button, so a press can also prove that no request
 * leaves. The async act lets settled promises reach the screen.
 */
const press = (name: string | RegExp, nth = 0) => act(async () => button(name, nth).click())
const fill = (label: string | RegExp, value: string) =>
  act(async () => void fireEvent.change(screen.getByLabelText(label), { target: { value } }))
const shows = (text: string | RegExp) => screen.queryAllByText(text).length

test('the list sends its filters, keeps all but the keyword, and drops a point that is no longer offered', async () => {
  const list = answer(api, 'list', { total: 120, items: [template('a', { status: 'suspended' })] })
  await open('list', { 'list.filters': { knowledgePointId: 'gone', status: 'active' } })
  await fill(/^关键字/, '方程')
  await fill('排序', 'quality_asc')
  await fill('学科', '数学')
  await fill('排序', 'updated_desc')
  // The stored point 'gone' goes out once and is dropped when the nodes do not hold it. Choosing a
  // subject asks for nothing new, and updated_desc is sent as no sort at all. Page size and status
  // are stripped to keep the rows short.
  expect(list.calls.map(([{ pageSize, status, ...rest } = {}]) => rest)).toEqual([
    { knowledgePointId: 'gone' },
    {},
    { keyword: '方程' },
    { keyword: '方程', sort: 'quality_asc' },
    { keyword: '方程' },
  ])
  expect(localStorage.getItem(persistedKey('admin.templates.list.filters'))).toBe('{"status":"active"}')
  expect([shows('模板列表(120)'), shows('全部知识点(2)'), shows('下线')]).toEqual([1, 1, 2])
})

test('one template’s details and questions are open at a time, and a failed question list is told under all', async () => {
  const list = answer(api, 'list', { total: 2, items: [template('a'), template('b')] })
  const questions = answerLater(api, 'templateQuestions')
  const review = answer(api, 'review', { report: { summary: '可用' }, applied: true, version: 2 })
  await open('list')
  await press('查看题目')
  // While the first template's questions load, the other row is locked, so two replies cannot
  // compete for the one open list.
  expect(button('查看题目', 1).disabled).toBe(true)
  await questions.refuse('太忙')
  expect(shows('题目列表加载失败: 太忙')).toBe(2)
  await press('查看题目', 1)
  await questions.reply({ total: 0, items: [] })
  expect([questions.calls[1][0], shows(/^题目列表加载失败/), shows('该模板下暂无题目。')]).toEqual(['code-b', 0, 1])

  await press('详情')
  // The open row's button no longer has this name, so the first match is now b's. The review call
  // below names b, which shows that opening b closed a. The second list call is the reload after
  // the applied fix.
  await press('详情')
  await press('应用修正(新版本)')
  expect([review.calls, list.calls.length]).toEqual([[['b', { action: 'review', apply: true }]], 2])
  await fill('审查方式', 'supplement')
  expect([shows('[补充结论]:'), shows(/^已应用,新版本 v2/), shows('能力影响:')]).toEqual([1, 1, 1])
})

test.each(['derive', 'generate', 'exam'])('no select of the tab %s is remembered a second time', async (tab) => {
  const { container } = await open(tab)
  const selects = [...container.querySelectorAll('select')]
  // A tab without selects would also pass the filter below, so the count guards against an empty
  // result.
  expect(selects.length).toBeGreaterThan(2)
  expect(selects.filter((select) => !select.closest('[data-no-remember]'))).toEqual([])
})

test('a derived duplicate cannot be stored; a new one goes to the point of its nearest template', async () => {
  const derive = answerLater(api, 'derive')
  const create = answerLater(api, 'create')
  const similar = { template_id: 'near', knowledge_point_id: 'factor' }
  await open('derive')
  // Blank text must send nothing: the single derive call counted further down belongs to '25×12'.
  await fill('成品题目', ' \n')
  await press('反推模板')
  await fill('成品题目', '25×12')
  await press('反推模板')
  await derive.reply({ candidate: candidate(), duplicate: { isDuplicate: true, similar } })
  expect([derive.calls.length, shows(/^查重命中:与「near」/), shows('确认入库')]).toEqual([1, 1, 0])
  await press('反推模板')
  await derive.reply({ candidate: candidate(), duplicate: { isDuplicate: false, similar } })
  // No point was chosen on this tab, so the target comes from the nearest template's
  // knowledge_point_id. The refused first attempt leaves the candidate in place, and calls[1] is
  // the retry.
  await press('确认入库')
  await create.refuse('太忙')
  await press('确认入库')
  await create.reply(template('t'))
  expect(create.calls[1]).toEqual([{ ...candidate(), knowledgePointId: 'factor', source: 'derived' }])
  expect([shows('模板已入库: code-t'), shows('候选模板')]).toEqual([1, 0])
})

test('a real exam question sends options only as a choice, and leaves the form ready for the next', async () => {
  const sent = answer(api, 'importExam', { questionId: 'q1' })
  await open('exam', { 'exam.kpId': 'factor' })
  // The options are typed before the type is set, so the 'fill' round also has options text on the
  // form, which must not be sent.
  for (const type of ['choice', 'fill']) {
    await fill('题干 *', ' 题 ')
    await fill('标准答案 *', 'A')
    await fill(/^选项/, ' A. 1\n\nB. 2')
    await fill('题型', type)
    await press(/^校验并入库/)
  }
  const common = { content: '题', answer: 'A', difficulty: 3, knowledgePointId: 'factor' }
  // The content arrives trimmed, and the options text becomes two entries with its blank line
  // gone. Difficulty 3 is never entered here, so it is the form's starting value. toEqual treats a
  // key holding undefined as absent.
  expect(sent.calls.flat()).toEqual([
    { ...common, type: 'choice', options: ['A. 1', 'B. 2'] },
    { ...common, type: 'fill' },
  ])
  expect([shows('绑定模板: 未绑定'), screen.getByLabelText<HTMLTextAreaElement>('题干 *').value]).toEqual([1, ''])
})

test('counts that arrive for a point that is no longer chosen are dropped', async () => {
  const list = answerLater(api, 'list')
  answer(api, 'removeByKnowledgePoint', { deleted: 3, offline: 0, total: 3 })
  await open('generate', { 'generate.kpId': 'equation' })
  await press('查询现有模板数量')
  await fill(/^考点/, 'factor')
  // This reply answers the question about 'equation', but the point is 'factor' by now, so the 130
  // must not appear.
  await list.reply({ total: 130, items: [] })
  expect(shows(/^现有模板总数/)).toBe(0)
  await press('查询现有模板数量')
  // Difficulties 2, 10 and 9 tell a numeric sort from a text sort, which would put d10 before d2.
  await list.reply({ total: 3, items: [2, 10, 9].map((difficulty) => template('t', { difficulty })) })
  expect(screen.getByText('难度分布:').parentElement?.textContent).toBe('难度分布:d2: 1d9: 1d10: 1')
  await press('删除该知识点的模板')
  // Somebody has added five meanwhile.
  await list.reply({ total: 8, items: [] })
  // Pressing delete asks for the total again, so the dialog names the 8 found now and not the 3
  // shown earlier.
  expect(shows(/「因式分解」下的全部 8 个模板/)).toBe(1)
  await press('确认删除')
  expect([shows(/^现有模板总数/), shows(/^「因式分解」模板已处理/), shows('确认删除')]).toEqual([0, 1, 0])
})

test('background jobs are polled side by side, through failures, until they end or the tab is left', async () => {
  // shouldAdvanceTime moves the fake clock along with real time, so library waits do not hang.
  // onTestFinished restores the real clock even when an assertion fails.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  const beat = () => act(() => vi.advanceTimersByTimeAsync(3000))
  const plan = [
    { type: '甲', min_difficulty: 3, max_difficulty: 5 },
    { type: '乙', min_difficulty: 4, max_difficulty: 2 },
  ]
  answer(api, 'plan', { plan })
  const started = answer(api, 'generateAsync', ({ knowledgePointId }) => ({ jobId: knowledgePointId }))
  let factor = 'running'
  const polls = answer(api, 'generateStatus', (jobId) =>
    jobId === 'equation' ? loseReply() : { status: factor, result: { created: [template('t')], skipped: [] } },
  )
  const { user } = await open('generate', { 'generate.kpId': 'equation' })
  await press('批量生成')
  await user.click(screen.getByLabelText(/^异步生成/))
  // The point changes while the first plan is open. That plan still starts for 'equation', the
  // point it was made for, and the next one for 'factor'.
  await fill(/^考点/, 'factor')
  await press('确认按计划生成')
  await press('批量生成')
  await press('确认按计划生成')
  // A range of 3 to 5 becomes [3, 4, 5]; 4 to 2 is upside down and yields an empty list, not an
  // error.
  expect(started.calls[0][0].plan.map(({ difficulties }) => difficulties)).toEqual([[3, 4, 5], []])
  // The newer job stands first. The equation job stays at queued because its polls bring no status
  // back.
  expect(screen.getAllByText(/^⏳/).map((chip) => chip.textContent)).toEqual([
    '⏳ 异步生成中(running · #factor)',
    '⏳ 异步生成中(queued · #equation)',
  ])
  factor = 'completed'
  await beat()
  expect(shows('完成:新增 1 / 跳过 0')).toBe(1)
  // Emptying the recorded array leaves just the later calls to judge. The Set ignores how many
  // polls fit in a beat, yet an empty one would fail, so this also shows that a lost reply does
  // not stop the polling.
  polls.calls.length = 0
  await beat()
  expect(new Set(polls.calls.flat())).toEqual(new Set(['equation']))
  await user.click(screen.getByRole('tab', { name: '真题入库' }))
  polls.calls.length = 0
  await beat()
  expect(polls.calls).toEqual([])
})

test('a commit that breaks off says so at once, with the number of questions left', async () => {
  const stats = {
    total: 1,
    passed: 1,
    blocked: 0,
    withFigures: 0,
    figureCount: 0,
    fieldPresence: {},
    copyrightTierDist: {},
  }
  answer(api, 'checkExtractedImport', { fileErrors: [], stats, verdicts: [] })
  const commit = answer(api, 'commitExtractedImport', ({ items }) =>
    items[0] === 'first' ? { rows: [{ imported: true, reasons: [] }] } : refuse('请求过大'),
  )
  const { container } = await open('extract')
  // The item of 2,400,000 characters does not fit beside 'first', so the first batch holds one
  // question and the second begins with the long one. When that is refused, 4 - 1 = 3 questions
  // are unsent.
  const files = [textFile('a.json', JSON.stringify({ meta: {}, items: ['first', 'x'.repeat(2_400_000), 3, 4] }))]
  fireEvent.change(container.querySelector('[type="file"]')!, { target: { files } })
  await flush()
  await press(/^预检报告/)
  await press(/^确认入库/)
  expect([commit.calls.length, shows('(请求失败):请求过大(从这一批起共 3 题未送出)')]).toEqual([2, 1])

  // With a lost reply the batch may have been stored, so its 1 question is reported as unknown and
  // the 3 after it as unsent. This confirm starts over from the first item.
  answer(api, 'commitExtractedImport', loseReply)
  await press(/^确认入库/)
  screen.getByText(/\(这一批 1 题是否入库未知,已入库的再次提交时会判为拒入;其后 3 题未送出\)$/)
})

test('a draft’s blank point or answer cannot be confirmed, and notices outlast the queue’s reload', async () => {
  const draft: ContributedQuestionDraft = {
    id: 'd',
    content: '一道题',
    type: 'fill',
    difficulty: 2,
    status: 'pending_review',
    sources: { count: 1, basis: {} },
  }
  const queue = answerLater(drafts, 'queue')
  answer(drafts, 'detail', { draft, gate: { ok: false, blocked: 'kp_unconfirmed' } })
  const review = answer(drafts, 'review', undefined)
  const reject = answer(drafts, 'reject', undefined)
  await open('contribution')
  await queue.reply({ items: [draft], total: 1, gapCount: 0 })
  await press(/^一道题/)
  await fill('参考答案', ' ')
  // The draft has no point and its answer is a mere space. The filter collects buttons that are
  // still enabled, so a failure names them.
  expect(['确认考点', '核验答案', '转正为正式题', '并入模板'].filter((name) => !button(name).disabled)).toEqual([])

  // This edit stays unsaved: confirming the point sends the point alone, and the queue's reload
  // must not overwrite the text.
  await fill('题干', '改过')
  await fill('考点 ID', 'factor')
  await press('确认考点')
  await queue.reply({ items: [draft], total: 1, gapCount: 0 })
  expect(review.calls).toEqual([['d', { knowledgePointId: 'factor' }]])
  expect([shows('考点已确认'), screen.getByLabelText<HTMLTextAreaElement>('题干').value]).toEqual([1, '改过'])
  // The first press sends nothing; the confirmation then sends 'other', the reason when none is
  // picked.
  await press('驳回')
  expect(reject.calls).toEqual([])
  await press('确认')
  await queue.reply({ items: [], total: 0, gapCount: 0 })
  expect([reject.calls, screen.getByText('已驳回', { selector: '.notice *' })]).toEqual([
    [['d', 'other']],
    expect.anything(),
  ])
})

test('a saved draft keeps the difficulty that another operator has set, but no answer to another question', async () => {
  const draft: ContributedQuestionDraft = {
    id: 'd',
    content: '3+4=?',
    answer: '7',
    type: 'fill',
    difficulty: 2,
    status: 'pending_review',
    sources: { count: 1, basis: {} },
  }
  const gate = { ok: false, blocked: 'kp_unconfirmed' }
  answer(drafts, 'queue', { items: [draft], total: 1, gapCount: 0 })
  answer(drafts, 'detail', { draft, gate })
  const review = answer(drafts, 'review', undefined)
  await open('contribution')
  await press(/^3\+4/)
  await fill('题干', '3+4=( )')
  // From here the server holds another question, with answer 8 and difficulty 1. Saving reads the
  // draft again and takes over the difficulty, which was not edited here, but sends 7 with the
  // edited question, since 8 answers 3+5.
  answer(drafts, 'detail', { draft: { ...draft, content: '3+5=?', answer: '8', difficulty: 1 }, gate })
  await press('保存修订')
  expect(review.calls).toMatchObject([['d', { content: '3+4=( )', answer: '7', difficulty: 1 }]])
})
