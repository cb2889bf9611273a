import { createElement } from 'react'
import { renderToString } from 'react-dom/server'
import { MemoryRouter } from 'react-router'
import { expect, test } from 'vitest'
import { LazyPage, loadPage } from './pages.ts'

test('a page takes its place at once: with its loading box, or without one when it was loaded ahead', async () => {
  const page = createElement(MemoryRouter, null, createElement(LazyPage, { name: 'FeedbackIssuePage' }))
  const draw = () => renderToString(page)
  expect(draw()).toContain('加载中...')
  await loadPage('FeedbackIssuePage')
  expect(draw()).toContain('问题反馈')
})
