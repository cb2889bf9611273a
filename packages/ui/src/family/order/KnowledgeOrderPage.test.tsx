// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, flush, PUPIL, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { plansApi } from '#service/api/plansApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { KnowledgeOrderPage } from './KnowledgeOrderPage.tsx'

/**
 * The short name equals the id, so the names on screen can be compared with ids directly.
 */
const group = (stage: string, ...ids: string[]) => ({
  part: '',
  stage,
  domain: '代数',
  topic: '数',
  items: ids.map((reqId) => ({ reqId, shortName: reqId, text: `理解${reqId}`, kind: 'content' as const })),
})
/**
 * Reads the names from top to bottom; a stale entry would give its placeholder text instead of an
 * id.
 */
const arranged = () =>
  [...screen.getByRole('region', { name: '已安排顺序' }).querySelectorAll('li b')].map((b) => b.textContent)

async function open() {
  // Six items in four stages. Four ids contain an x in either case, and one of those is in the
  // second stage, which a test takes out of scope.
  const groups = [group('一段', 'Xa', 'b', 'xc'), group('二段', 'xd'), group('三段', 'e'), group('四段', 'xf')]
  answer(textbookSyncApi, 'subjectRequirements', { groups })
  const page = await renderPage(<KnowledgeOrderPage />, { as: 'parent', pupil: { subjects: [{ subject: '数学' }] } })
  await page.chooseChild(PUPIL)
  await page.user.selectOptions(screen.getByLabelText('学科'), '数学')
  // Lets the loads started by the choice of subject settle before a test goes on.
  await flush()
  return page
}

test('stale entries are counted apart and dropped by a save, which keeps the node order', async () => {
  answer(plansApi, 'getKnowledgeOrder', [{ orderedReqIds: ['b', 'gone', 'e'], orderedNodeIds: ['n2', 'n1'] }])
  const save = answer(plansApi, 'setKnowledgeOrder', undefined)
  const { user } = await open()
  // Of the three saved ids, "gone" is not in the library, so two count as arranged and four of the
  // six items remain.
  screen.getByText('已安排 2 · 未安排 4')
  const down = (at: number) => user.click(screen.getAllByRole('button', { name: '下移' })[at])
  // The first move gives gone, b, e and the second restores b, gone, e. That equals the saved
  // order, so there is nothing to save.
  await down(0)
  await down(0)
  expect(button('保存顺序').disabled).toBe(true)
  // These two moves give gone, b, e and then gone, e, b. The save drops the stale id and sends e,
  // b.
  await down(0)
  await down(1)
  await user.click(button('保存顺序'))
  await screen.findByText('已与保存顺序一致')
  expect(save.calls).toEqual([['s1', '数学', ['n2', 'n1'], ['e', 'b']]])
  expect(arranged()).toEqual(['e', 'b'])
})

test('adding all takes the matches in scope; a reload keeps them, another child does not', async () => {
  answer(plansApi, 'getKnowledgeOrder', [])
  const { user, chooseChild } = await open()
  // Unticking the box for all stages leaves the four ticked one by one, so taking out the second
  // leaves three.
  await user.click(screen.getByLabelText('全部学段'))
  await user.click(screen.getByLabelText('二段'))
  screen.getByText('范围：一段 + 三段 等 3 个')
  await user.type(screen.getByLabelText('搜索学习项'), ' x')
  within(screen.getByRole('heading', { name: /一段/ })).getByText('2 条')
  // The search is trimmed and ignores case: Xa, xc and xf match, while xd is out of scope.
  await user.click(button('添加结果 3'))
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  expect(arranged()).toEqual(['Xa', 'xc', 'xf'])
  await chooseChild(SIBLING)
  // The subject is forgotten with the change of child, so the page asks for one again.
  screen.getByText('请选择学科')
})

test('an emptied order is only saved by hand: leaving asks, and a reload brings the saved one back', async () => {
  answer(plansApi, 'getKnowledgeOrder', [{ orderedReqIds: ['b', 'e'] }])
  const { user, unmount } = await open()
  await user.click(button('清空安排'))
  await user.click(button('确认'))
  expect(arranged()).toEqual([])
  await user.selectOptions(screen.getByLabelText('学科'), '')
  await user.click(button('取消'))
  expect(screen.getByLabelText<HTMLSelectElement>('学科').value).toBe('数学')
  // Leaving the page and opening it anew plays a reload; the emptied draft must not come back.
  window.dispatchEvent(new Event('pagehide'))
  unmount()
  await open()
  expect(arranged()).toEqual(['b', 'e'])
})

test('nothing can be arranged until the saved order has loaded', async () => {
  const load = answerLater(plansApi, 'getKnowledgeOrder')
  const { user } = await open()
  // The panels are disabled while the order loads and also after it failed, so neither click adds
  // anything.
  await user.click(button('全部添加'))
  await load.refuse('忙')
  await user.click(button('全部添加'))
  expect([arranged(), button('保存顺序').disabled]).toEqual([[], true])
  answer(plansApi, 'getKnowledgeOrder', [{ orderedReqIds: ['e'] }])
  await user.click(button('重试'))
  await screen.findByText('已与保存顺序一致')
  expect(arranged()).toEqual(['e'])
})
