// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { test } from 'vitest'
import { answer, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { writingApi } from '#service/api/writingApi.ts'
import { ParentWritingPage } from './ParentWritingPage.tsx'

// 23:30 UTC is already 07:30 of the next day in Beijing, hence the later date below.
test("the chosen child's records, dated in Beijing, with a text only where one is shared", async () => {
  const items = [
    { lastAt: '2026-03-01T23:30:00Z', sharedText: '' },
    { segments: 3, minutes: 20, sharedText: '正文' },
  ]
  // The sibling's answer has no `items` at all, which must look like an empty list.
  answer(writingApi, 'stats', (id) => (id === SIBLING._id ? {} : { items }))
  const { chooseChild } = await renderPage(<ParentWritingPage />, { as: 'parent' })
  for (const text of [
    '最近一次 2026-03-02',
    '写了 — 段',
    '写了 3 段 · 约 20 分钟',
    '孩子共享给你的正文',
    /^正文要孩子自己点/,
  ])
    screen.getByText(text)
  // `getByText` throws when nothing matches, so these lookups are the assertions.
  await chooseChild(SIBLING)
  screen.getByText(/^还没有写作记录/)
})
