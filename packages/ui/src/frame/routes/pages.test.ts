import { createElement, Suspense } from 'react'
import { renderToString } from 'react-dom/server'
import { MemoryRouter } from 'react-router'
import { expect, test } from 'vitest'
import { BUILT_PAGES, LazyPage, loadPage } from './pages.ts'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, SHELL_ROUTES } from './routeTable.ts'

test('every page is reached by a route', () => {
  const routed = new Set([...CONSOLE_ROUTES, ...DESIGNER_ROUTES, ...SHELL_ROUTES].map((route) => route.page))
  expect(BUILT_PAGES.filter((name) => !routed.has(name))).toEqual([])
})

test('a page that was loaded ahead is drawn without a loading box', async () => {
  const page = createElement(MemoryRouter, null, createElement(LazyPage, { name: 'FeedbackIssuePage' }))
  const draw = () => renderToString(createElement(Suspense, { fallback: '加载中...' }, page))
  expect(draw()).toContain('加载中...')
  await loadPage('FeedbackIssuePage')
  expect(draw()).toContain('问题反馈')
})
