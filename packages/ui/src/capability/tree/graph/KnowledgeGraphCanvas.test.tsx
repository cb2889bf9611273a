// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, flush, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { knowledgeGraphApi } from '#service/api/knowledgeGraphApi.ts'
import { graphOf } from './graph.fixture.ts'
import { KnowledgeGraphCanvas } from './KnowledgeGraphCanvas.tsx'

// `answerLater` leaves the request pending until the test settles it, and the same handle serves
// both the first load and the retry.
test('a failed load is tried again in place', async () => {
  const graph = answerLater(knowledgeGraphApi, 'get')
  const { user } = await renderPage(<KnowledgeGraphCanvas />)
  await graph.refuse('图谱正在更新')
  await user.click(button('重试'))
  await graph.reply(graphOf(8))
  screen.getByText(/共 8 个节点/)
})

test('quick clicks on a zoom button are no double click on the graph, and a pupil can take nothing offline', async () => {
  answer(knowledgeGraphApi, 'get', graphOf(8))
  const { user } = await renderPage(<KnowledgeGraphCanvas />)
  // A double click sends two clicks, and 138% is the reading after both.
  await user.dblClick(button('放大'))
  screen.getByText('138%')
  // Rendered without the operator role, so the button must be absent; `queryByText` returns null
  // where `getByText` would throw.
  expect(screen.queryByText('下架AI关联')).toBeNull()
})

test('an operator takes the derived links offline after a question, and the graph is loaded again only then', async () => {
  const graph = answer(knowledgeGraphApi, 'get', graphOf(8))
  const offline = answerLater(knowledgeGraphApi, 'offlineDerivedLinks')
  const { user } = await renderPage(<KnowledgeGraphCanvas />, { as: 'operator' })
  // Each call opens the question afresh and gives one reply.
  const ask = async (reply: string) => {
    await user.click(button('下架AI关联'))
    await user.click(button(reply))
  }
  await ask('取消')
  // Declining must not send a request.
  expect(offline.calls).toEqual([])
  await ask('确认')
  await offline.refuse('索引正在重建')
  screen.getByText('下线失败: 索引正在重建')
  await ask('确认')
  await offline.reply({ removed: 2 })
  await flush()
  screen.getByText('已下线 2 条 AI 语义关联')
  // One call for the first load and one after the success; neither the cancelled nor the refused
  // attempt adds any.
  expect(graph.calls).toHaveLength(2)
})
