// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { describe, expect, test } from 'vitest'
import { answer, answerLater, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingWorkspace, writingApi } from '#service/api/writingApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { PARAGRAPH_INDENT as IN } from '../paper/paragraphs.ts'
import { cardWith, checkFinding } from './article.fixture.ts'
import { readCheckCollapsed } from './check/collapseMemory.ts'
import { WritingArticlePage } from './WritingArticlePage.tsx'

const TEXT = '天以经黑了，爸爸还在幸苦地干活。'
const AT = '/training/writing/w1/write'

function open(card: WritingWorkspace) {
  answer(writingApi, 'detail', card)
  return renderPage(<WritingArticlePage />, { at: AT, route: '/training/writing/:workspaceId/write' })
}
const sheets = () => screen.getAllByRole<HTMLTextAreaElement>('textbox')
const texts = () => sheets().map(({ value }) => value)
const write = (text: string, at = 0) => fireEvent.change(sheets()[at], { target: { value: IN + text } })
const buttons = (name: string | RegExp) => screen.getAllByRole<HTMLButtonElement>('button', { name })
async function click(name: string | RegExp, at = 0) {
  fireEvent.click(buttons(name)[at])
  await flush()
}
const reconnect = () => act(async () => void window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
const storeAsSent = () => answer(writingApi, 'saveArticle', (_s, _w, article) => article)

describe('writing', () => {
  test('Enter takes the rest to a new paragraph with the caret, but not while an input method composes', async () => {
    await open(cardWith(['甲乙丙']))
    sheets()[0].setSelectionRange(4, 4)
    fireEvent.keyDown(sheets()[0], { key: 'Enter', isComposing: true })
    fireEvent.keyDown(sheets()[0], { key: 'Enter', keyCode: 229 })
    expect(texts()).toEqual([`${IN}甲乙丙`])
    fireEvent.keyDown(sheets()[0], { key: 'Enter' })
    expect(texts()).toEqual([`${IN}甲乙`, `${IN}丙`])
    expect([document.activeElement, sheets()[1].selectionStart]).toEqual([sheets()[1], 2])
  })

  test('thirty paragraphs are the most', async () => {
    await open(cardWith(Array(30).fill('字')))
    fireEvent.keyDown(sheets()[0], { key: 'Enter' })
    screen.getByText('最多 30 段 —— 先把几段合并或删掉再往下写。')
    expect([sheets().length, buttons('＋ 加一段')[0].disabled]).toEqual([30, true])
  })

  test('deleting and replacing ask first; the last paragraph stays', async () => {
    await open(cardWith(['甲', '乙'], { steps: { opening: { draft: ' 开头 ' }, ending: { draft: '结尾' } } }))
    for (const name of ['这一段的其他操作', '删除这一段', '确定删除', '这一段的其他操作']) await click(name)
    expect([texts(), buttons('删除这一段')[0].disabled]).toEqual([[`${IN}乙`], true])
    await click('用构思草稿覆盖全文')
    expect(texts()).toEqual([`${IN}乙`])
    await click('确定替换')
    expect(texts()).toEqual([`${IN}开头`, `${IN}结尾`])
  })

  test('a stored article without indents opens unsaved, and goes back with its other fields', async () => {
    const saves = storeAsSent()
    await open(cardWith([], { article: [{ id: 'a', text: '甲', origin: 'import' }] }))
    await click('保存')
    expect(saves.calls[0][2].paragraphs).toEqual([{ id: 'a', text: `${IN}甲`, origin: 'import' }])
    screen.getByText(/^已保存 \d\d:\d\d$/)
  })
})

describe('no word is lost', () => {
  test('to the answer of a save', async () => {
    const save = answerLater(writingApi, 'saveArticle')
    await open(cardWith(['甲']))
    write('甲乙')
    await click('保存')
    write('甲乙丙')
    await save.reply({ paragraphs: [{ id: 'p1', text: `${IN}甲乙` }] })
    expect(texts()).toEqual([`${IN}甲乙丙`])
    screen.getByText('有改动没保存')
  })

  test('to an older save that takes long: the newer one waits for it', async () => {
    const older = answerLater(writingApi, 'saveArticle')
    answer(writingApi, 'markEnding', undefined)
    await open(cardWith(['甲']))
    write('甲乙')
    await click('保存')
    write('甲乙丙')
    const newer = storeAsSent()
    answer(writingApi, 'detail', cardWith(['甲乙丙']))
    await click('标记最后一段为结尾')
    expect(newer.calls).toEqual([])
    await older.reply({ paragraphs: [{ id: 'p1', text: `${IN}甲乙` }] })
    expect(newer.calls[0][2].paragraphs).toEqual([{ id: 'p1', text: `${IN}甲乙丙` }])
    expect(texts()).toEqual([`${IN}甲乙丙`])
  })

  test('to a save that is still under way when the paper is opened again', async () => {
    const older = answerLater(writingApi, 'saveArticle')
    const { unmount } = await open(cardWith(['甲']))
    write('甲乙')
    await click('保存')
    unmount()
    const newer = storeAsSent()
    await open(cardWith(['甲']))
    write('甲乙丙')
    await click('保存')
    expect(newer.calls).toEqual([])
    await older.reply({ paragraphs: [{ id: 'p1', text: `${IN}甲乙` }] })
    expect(newer.calls[0][2].paragraphs).toEqual([{ id: 'p1', text: `${IN}甲乙丙` }])
  })

  test('to a reload, which still brings the ending mark and the checks, or to its failure', async () => {
    await open(cardWith(['甲']))
    write('甲乙')
    const articleChecks = { p1: { result: checkFinding('甲'), stale: false, at: '2026-03-01T08:00:00Z' } }
    answer(writingApi, 'detail', cardWith(['甲'], { articleEndingId: 'p1', articleChecks }))
    await reconnect()
    screen.getByText('已标记结尾 · 这篇算写完了')
    screen.getByText('（改动前的结论）')
    answer(writingApi, 'detail', () => refuse('服务繁忙'))
    await reconnect()
    screen.getByText(/服务繁忙/)
    expect(texts()).toEqual([`${IN}甲乙`])
    screen.getByText('有改动没保存')
  })

  test('to a reload that a save has overtaken', async () => {
    storeAsSent()
    await open(cardWith(['甲']))
    const details = answerLater(writingApi, 'detail')
    await reconnect()
    write('甲乙')
    await click('保存')
    // The save looks at what is stored, too.
    for (const asked of [1, 0]) await details.call(asked).reply(cardWith(['甲']))
    screen.getByText(/^已保存/)
    expect(texts()).toEqual([`${IN}甲乙`])
  })

  test.each([
    ['标记最后一段为结尾', null, {}],
    ['取消标记，继续写', 'p1', { clear: true }],
  ])('to %s, which waits for a save that works', async (name, articleEndingId, body) => {
    const save = answerLater(writingApi, 'saveArticle')
    const marks = answer(writingApi, 'markEnding', undefined)
    await open(cardWith(['甲'], { articleEndingId }))
    write('甲乙')
    await click(name)
    await save.refuse('存不了')
    screen.getByText('存不了')
    await click(name)
    expect(marks.calls).toEqual([])
    await save.reply({ paragraphs: [] })
    expect(marks.calls).toEqual([['s1', 'w1', body]])
  })

  test.each([
    ['回到文章列表', '/training/writing?genre=narrative'],
    [/^编辑构思/, '/training/writing/w1'],
  ])('to leaving by %s', async (name, goal) => {
    const save = answerLater(writingApi, 'saveArticle')
    const { address } = await open(cardWith(['甲']))
    write('甲乙')
    await click(name)
    expect(sheets()[0].disabled).toBe(true)
    await save.refuse('存不了')
    screen.getByText('稿子还没存上，先留在这页别走：存不了')
    expect(address()).toBe(AT)
    await click(name)
    await save.reply({ paragraphs: [] })
    expect(address()).toBe(goal)
  })

  test('to another window, whose new paragraphs join the paper or hold the save up', async () => {
    const saves = storeAsSent()
    const { user, address } = await open(cardWith(['甲', '乙']))
    write('甲一')
    answer(writingApi, 'detail', cardWith(['甲', '乙二', '丙']))
    await click('保存')
    await click('先不保存')
    expect([saves.calls.length, texts()]).toEqual([0, [`${IN}甲一`, `${IN}乙`]])
    await click('回到文章列表')
    await user.click(screen.getByText('两边都留下'))
    expect(saves.calls[0][2].paragraphs.map(({ text }) => text.trim())).toEqual(['甲一', '乙', '乙二', '丙'])
    expect(address()).toBe('/training/writing?genre=narrative')
  })

  test('to a lost session: the next visit has them, and still asks before it covers newer ones', async () => {
    const { unmount } = await open(cardWith(['甲']))
    write('甲一')
    unmount()
    const saves = storeAsSent()
    await open(cardWith(['甲二']))
    expect(texts()).toEqual([`${IN}甲一`])
    await click('保存')
    await click('两边都留下')
    expect(saves.calls[0][2].paragraphs.map(({ text }) => text.trim())).toEqual(['甲一', '甲二'])
  })
})

describe('checks', () => {
  test('save first, go under the id that the save gave, and are stale when typing went on', async () => {
    const save = answerLater(writingApi, 'saveArticle')
    const check = answerLater(writingApi, 'checkDraft')
    await open(cardWith(['不够十个字', '旧']))
    write(TEXT, 1)
    const sheet = sheets()[1]
    expect(buttons('检查这一段')[0].disabled).toBe(true)
    await click('检查这一段', 1)
    buttons('先保存…')
    await save.reply({ paragraphs: save.calls[0][2].paragraphs.map(({ text }, at) => ({ id: `new${at}`, text })) })
    buttons('逐项检查中…')
    expect(check.calls[0][2]).toEqual({
      text: IN + TEXT,
      before: `${IN}不够十个字`,
      fixed: [],
      paraId: 'new1',
      isLast: true,
    })
    write(`${TEXT}又`, 1)
    await check.reply(checkFinding('以经'))
    screen.getByText(/这段在检查之后又改过/)
    expect(sheets()[1]).toBe(sheet)
    expect(readCheckCollapsed('w1')).toEqual({ new1: false })
  })

  test('one panel is open at a time, and only it tints its sheet', async () => {
    answer(writingApi, 'checkDraft', checkFinding('以经'))
    const { container } = await open(cardWith([TEXT, TEXT]))
    await click('检查这一段', 0)
    await click('检查这一段', 1)
    expect(buttons(/^检查结果/).map((head) => head.getAttribute('aria-expanded'))).toEqual(['false', 'true'])
    expect(container.querySelectorAll('mark[data-kind="must"]')).toHaveLength(1)
    await click('＋ 加一段')
    expect(readCheckCollapsed('w1')).toEqual({ p1: true, p2: true })
  })

  test('a failure keeps the last result, and offers a retry only where one can help', async () => {
    const check = answerLater(writingApi, 'checkDraft')
    await open(cardWith([TEXT]))
    await click('检查这一段')
    await check.reply(checkFinding('以经'))
    await click('检查这一段')
    await check.refuse('糖豆不够', { code: 'SUGAR_NOT_ENOUGH' })
    screen.getByText('上一次查到的结论')
    screen.getByText(/这不是你操作的问题/)
    expect(screen.queryByText('再查一次')).toBeNull()
    answer(writingApi, 'saveArticle', () => refuse('存不了', { code: 'FORBIDDEN' }))
    write(`${TEXT}又`)
    await click('检查这一段')
    screen.getByText('诊断码 SAVE_FAILED')
    buttons('再查一次')
    expect(check.calls).toHaveLength(2)
  })
})

describe('fixes', () => {
  async function openChecked() {
    const checks = answer(writingApi, 'checkDraft', checkFinding('以经', '幸苦'))
    const fixes = answer(writingApi, 'fixIssue', (_s, _w, { text, quote }) => {
      const replacement = quote === '以经' ? '已经' : '辛苦'
      return { options: [{ text: text.replace(quote, replacement), replacement }], cost: 10, balance: 90 }
    })
    const { unmount } = await open(cardWith([TEXT]))
    for (const name of ['检查这一段', 'AI 改这一处 · 10 糖豆', /^先不改/]) await click(name)
    return { checks, fixes, unmount }
  }

  test('one that was paid earlier costs nothing, outlives new ids, and undoes neither typing nor a newer fix', async () => {
    const { checks, fixes } = await openChecked()
    answer(writingApi, 'saveArticle', (_s, _w, { paragraphs }) => ({ paragraphs: [{ ...paragraphs[0], id: 'new' }] }))
    for (const name of [/^AI 改这一处/, /^方案 1/]) await click(name)
    write('天以经黑了，爸爸还在辛苦地干活。我等他。')
    for (const name of ['保存', '选一个方案 · 已付费', /^方案 1/]) await click(name)
    expect(texts()).toEqual([`${IN}天已经黑了，爸爸还在辛苦地干活。我等他。`])
    screen.getByText('这一处之前已经付过糖豆，这次没重复扣（剩 90 个）。')
    expect(fixes.calls).toHaveLength(2)
    write('天已经黑了，爸爸还在干活。我等他。')
    await click('检查这一段')
    expect(checks.calls[1][2].fixed).toEqual(['已经'])
  })

  test('one whose passage has gone changes nothing, and stays paid, also after a reload', async () => {
    await openChecked()
    const articleChecks = { p1: { result: checkFinding('以经', '幸苦'), stale: false, at: '' } }
    answer(writingApi, 'detail', cardWith([TEXT], { articleChecks }))
    await reconnect()
    await click('选一个方案 · 已付费')
    write('天黑了。')
    await click(/^方案 1/)
    screen.getByText(/改法没写进去/)
    expect(texts()).toEqual([`${IN}天黑了。`])
    write(TEXT)
    buttons('选一个方案 · 已付费')
  })

  test('one that was made is still told once the card was loaded again', async () => {
    await openChecked()
    storeAsSent()
    for (const name of ['选一个方案 · 已付费', /^方案 1/, '保存']) await click(name)
    const articleChecks = { p1: { result: checkFinding('以经', '幸苦'), stale: true, at: '' } }
    answer(writingApi, 'detail', cardWith(texts(), { articleChecks }))
    await reconnect()
    screen.getByText(/已经由 AI 改好/)
  })

  test('one that was paid and not picked is still paid at the next visit', async () => {
    const { unmount } = await openChecked()
    unmount()
    const articleChecks = { p1: { result: checkFinding('以经', '幸苦'), stale: false, at: '' } }
    await open(cardWith([TEXT], { articleChecks }))
    expect([buttons('选一个方案 · 已付费').length, buttons('AI 改这一处 · 10 糖豆').length]).toEqual([1, 1])
  })
})
