// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { expect, test } from 'vitest'
import { answer, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { writingApi } from '#service/api/writingApi.ts'
import { WritingArticlePage } from './article/WritingArticlePage.tsx'
import { workspace } from './conception.fixture.ts'
import { WritingGradePage } from './grade/WritingGradePage.tsx'
import { WritingResultPage } from './review/WritingResultPage.tsx'
import { WritingWorkshopPage } from './workshop/WritingWorkshopPage.tsx'

/**
 * The empty lists matter as well: `withoutLists` turns them into null, so the grading page meets a
 * grade without `dims` or `strengths`.
 */
const GRADE = { total: 40, band: 'b', bandLabel: '良好', dims: [], strengths: [], weaknesses: [], suggestions: [] }

/** With null in place of every list. */
const withoutLists = <Card,>(card: Card): Card =>
  JSON.parse(JSON.stringify(card, (_, value) => (Array.isArray(value) ? null : value)))

// The columns are the name of the case, what follows the workspace's address, the page, and a text
// that proves the page got past its missing lists.
test.each<[string, string, ComponentType, string]>([
  ['the steps', '?step=check', WritingWorkshopPage, '整体校验'],
  ['the review', '?step=evaluate', WritingWorkshopPage, '构思评价'],
  ['the versions', '/result', WritingResultPage, '还没有生成评价'],
  ['the paper', '/write', WritingArticlePage, '保存'],
  ['the grading', '/grade', WritingGradePage, '评分时的原文'],
])('a card whose lists are missing still shows %s', async (_name, at, Page, text) => {
  // Nulling happens on the finished workspace, so lists nested at any depth are gone too. The
  // route below takes over a path such as `/write` but not `?step=check`, since a query is no part
  // of a route pattern.
  answer(writingApi, 'detail', withoutLists(workspace({ stepsPassed: false, grade: GRADE })))
  const route = `/training/writing/:workspaceId${at.startsWith('/') ? at : ''}`
  await renderPage(<Page />, { at: `/training/writing/w1${at}`, route })
  // The text may stand in several places, and `getAllByText` itself throws when there is none.
  expect(screen.getAllByText(text)).not.toHaveLength(0)
})
