import { createElement, Suspense } from 'react'
import { renderToString } from 'react-dom/server'
import { MemoryRouter } from 'react-router'
import { expect, test } from 'vitest'
import { LazyPage, loadPage } from './pages.ts'

test('a page that was loaded ahead is drawn without a loading box', async () => {
  const page = createElement(MemoryRouter, null, createElement(LazyPage, { name: 'FeedbackIssuePage' }))
  const draw = () => renderToString(createElement(Suspense, { fallback: '加载中...' }, page))
  expect(draw()).toContain('加载中...')
  await loadPage('FeedbackIssuePage')
  expect(draw()).toContain('问题反馈')
})
