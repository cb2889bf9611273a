// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { copyrightAdminApi, type RightsStats } from '#service/api/copyrightAdminApi.ts'
import { CopyrightAdminPage } from './CopyrightAdminPage.tsx'

/**
 * These numbers differ from the placeholders in gateForm.ts, so a field shows which of the two
 * filled it: R1 reads 1 from here and 10000 from there.
 */
const POLICY = { thresholds: { R1: 1, R2: 2, R3: 3, R4: 4 }, quotas: { R3: 5, R4: 6 } }
const GATE = { deployEnabled: true, effectiveEnabled: true, effectivePolicy: POLICY }
/**
 * The total stays 52 however few rows come back; at 50 rows a page that makes two pages and keeps
 * 下一页 usable.
 */
const pageOf = (...ids: string[]) => ({ items: ids.map((_id) => ({ _id, content: `题 ${_id}` })), total: 52 })

/**
 * The page loads as soon as it is rendered, so a test must set its answer for listQuestions before
 * it calls this.
 */
function open() {
  answer(copyrightAdminApi, 'stats', { total: 52 } as RightsStats)
  answer(copyrightAdminApi, 'getGate', GATE)
  return renderPage(<CopyrightAdminPage />, { as: 'operator' })
}

test('the gate is saved neither from placeholders nor from a text that is no number', async () => {
  // The gate does answer here, but it is awaited together with the list, so the refusal leaves the
  // page without either.
  answer(copyrightAdminApi, 'listQuestions', () => refuse('库忙'))
  const saves = answer(copyrightAdminApi, 'setGate', GATE)
  const { user } = await open()
  const field = screen.getByLabelText<HTMLInputElement>('R1 门槛')
  screen.getByText('加载失败: 库忙')
  expect(screen.queryByText('没有符合条件的题目')).toBeNull()
  expect([field.value, button('保存闸门配置').disabled]).toEqual(['10000', true])

  answer(copyrightAdminApi, 'listQuestions', pageOf())
  await user.click(button('刷新'))
  // The refresh has put the stored 1 into the field, and typing appends to it: 1o.
  await user.type(field, 'o')
  await user.click(button('保存闸门配置'))
  screen.getByText('保存失败: R1 门槛「1o」不是数字')
  await user.click(button('刷新'))
  expect(field.value).toBe('1')
  await user.clear(screen.getByLabelText('R4 日配额'))
  await user.clear(screen.getByPlaceholderText('定档人*'))
  await user.click(button('保存闸门配置'))
  // A single call proves that the save with 1o was stopped before it was sent. The emptied quota
  // went out as 0, and the emptied 定档人 became admin.
  expect(saves.calls).toEqual([[{ ...POLICY, quotas: { R3: 5, R4: 0 }, enabled: true, updatedBy: 'admin' }]])
})

test("with the deployment switch off the operators' own is sent only once it was set, and then stays ticked", async () => {
  answer(copyrightAdminApi, 'listQuestions', pageOf())
  const { user } = await open()
  const gate = { ...GATE, deployEnabled: false, effectiveEnabled: false }
  // This must follow open(), which sets its own answer for getGate; the refresh below then loads
  // this one.
  answer(copyrightAdminApi, 'getGate', gate)
  const saves = answer(copyrightAdminApi, 'setGate', gate)
  await user.click(button('刷新'))
  await user.click(button('保存闸门配置'))
  const tick = screen.getByLabelText<HTMLInputElement>('运营闸 enabled')
  await user.click(tick)
  await user.click(button('刷新'))
  await user.click(button('保存闸门配置'))
  expect(saves.calls.map(([sent]) => sent.enabled)).toEqual([undefined, true])
  expect(tick.checked).toBe(true)
})

test('the page tick goes by ids, and a tag takes the selection of all pages once it has its grounds', async () => {
  answer(copyrightAdminApi, 'listQuestions', (filters) => (filters?.page === 1 ? pageOf('a', 'b') : pageOf('c', 'd')))
  const tags = answer(copyrightAdminApi, 'batchTag', { tagged: 3, before: [1, 2, 3] })
  const { user } = await open()
  await user.click(screen.getByLabelText('全选本页(2)'))
  await user.type(screen.getByLabelText('R1 门槛'), '5')
  await user.click(button('下一页'))
  screen.getByDisplayValue('15')
  // Two ids are selected and two rows are shown, but a and b are not c and d. Comparing counts
  // would wrongly tick the box.
  expect(screen.getByLabelText<HTMLInputElement>('全选本页(2)').checked).toBe(false)
  await user.click(screen.getByLabelText('选择:题 c'))
  await user.type(screen.getByPlaceholderText(/^判定依据/), '改写')
  await user.click(button('给所选打档(3)'))
  screen.getByText(/^置为 R3 必须填判定依据/)
  await user.selectOptions(screen.getByLabelText('档位'), 'R0')
  await user.click(button('给所选打档(3)'))
  // The refused R3 attempt made no call. The blank evidence goes as undefined, which toEqual
  // treats like a missing key.
  expect(tags.calls).toEqual([
    [{ tier: 'R0', originKind: 'manual', reviewedBy: 'admin', basis: '改写', questionIds: ['a', 'b', 'c'] }],
  ])
  expect([button('给所选打档(0)').disabled, button('撤销本批(3)').disabled]).toEqual([true, false])
})

test('the answer to an earlier filter is dropped', async () => {
  // The replies are held back so that the second request can be answered before the first.
  const lists = answerLater(copyrightAdminApi, 'listQuestions')
  const { user } = await open()
  await user.type(screen.getByPlaceholderText('批次 batch'), 'x')
  await lists.call(1).reply(pageOf('new'))
  await lists.call(0).reply(pageOf('old'))
  expect(screen.getByText(/^题 /).textContent).toBe('题 new')
})
