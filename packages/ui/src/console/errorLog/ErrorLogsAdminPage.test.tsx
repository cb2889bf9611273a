// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ErrorLogRecord, errorLogsApi } from '#service/api/errorLogsApi.ts'
import { ErrorLogsAdminPage } from './ErrorLogsAdminPage.tsx'

const record = (at: number): ErrorLogRecord => ({
  _id: `e${at}`,
  ts: '2026-03-05T04:00:00Z',
  status: 500,
  kind: 'unhandled',
  method: 'GET',
  path: '/api/v1/x',
  message: `错误 ${at}`,
  stack: 'at somewhere',
})

async function openLog(count: number) {
  const list = answer(errorLogsApi, 'list', () => Array.from({ length: count }, (_, at) => record(at)))
  answer(errorLogsApi, 'summary', { total: 77, todayTotal: 5, unresolvedTotal: 9, unresolvedToday: 2 })
  return { list, ...(await renderPage(<ErrorLogsAdminPage />, { as: 'operator' })) }
}

test('times go as typed, texts trimmed, and an unticked box asks for both kinds of record', async () => {
  const { user, list } = await openLog(1)
  fireEvent.change(screen.getByLabelText('开始时间'), { target: { value: '2026-03-05T08:30' } })
  await user.type(screen.getByPlaceholderText(/^状态码/), ' 404')
  await user.click(screen.getByLabelText('只显示未解决'))
  expect(list.calls[0]).toMatchObject([{ resolved: 'false', limit: 50, offset: undefined }])
  expect(list.calls.at(-1)).toMatchObject([{ from: '2026-03-05T08:30', status: '404', resolved: undefined }])
})

test('only a log without filters is called clean', async () => {
  const { user } = await openLog(0)
  screen.getByText(/干净/)
  await user.type(screen.getByPlaceholderText(/^状态码/), '404')
  await screen.findByText('当前筛选条件下没有未解决的错误日志')
})

test('a failed mark keeps the selection; a successful one is told even when its reload fails', async () => {
  const { user } = await openLog(10)
  await user.click(screen.getByLabelText('全选本页(10)'))
  answer(errorLogsApi, 'resolve', () => refuse('繁忙'))
  await user.click(screen.getByText('取消已解决'))
  await screen.findByText('取消标记失败: 繁忙')
  await screen.findByText('已选 10 条')

  answer(errorLogsApi, 'resolve', { requested: 10, updated: 7 })
  answer(errorLogsApi, 'summary', () => refuse('繁忙'))
  await user.click(screen.getByText('标记已解决'))
  for (const text of ['已标记 7 条为已解决(3 条本就是该状态)', /^没有未解决的错误日志/, '77'])
    await screen.findByText(text)
  await user.click(screen.getByText('刷新'))
  await screen.findByText('加载失败: 繁忙')
})

test('the log is read anew after a mark whose reply was lost', async () => {
  const { user, list } = await openLog(2)
  await user.click(screen.getByLabelText('全选本页(2)'))
  answer(errorLogsApi, 'resolve', loseReply)
  await user.click(screen.getByText('标记已解决'))
  await screen.findByText(/^标记失败: 没有收到服务器的答复/)
  expect(list.calls).toHaveLength(2)
})

test('more than 500 are not sent, and no stack is drawn while its details are closed', async () => {
  const resolve = answer(errorLogsApi, 'resolve', { requested: 0, updated: 0 })
  const { container } = await openLog(501)
  fireEvent.click(screen.getByText('全选本页(501)'))
  fireEvent.click(screen.getByText('标记已解决'))
  await flush()
  await screen.findByText('一次最多操作 500 条(当前已选 501 条),请分批处理')
  expect(resolve.calls).toEqual([])
  expect(container.querySelector('pre')).toBeNull()
}, 20_000)
