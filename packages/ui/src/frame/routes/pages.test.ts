import { createElement, Suspense } from 'react'
import { renderToString } from 'react-dom/server'
import { MemoryRouter } from 'react-router'
import { expect, test } from 'vitest'
import { isBuilt, LazyPage, loadPage, PAGE_NAMES } from './pages.ts'
import { PENDING_PAGES } from './pending.ts'
import { CONSOLE_ROUTES, DESIGNER_ROUTES, SHELL_ROUTES } from './routeTable.ts'

test('a page is either built or listed as pending', () => {
  expect(PAGE_NAMES.filter((name) => !isBuilt(name))).toEqual(PENDING_PAGES)
})

test('every page is reached by a route', () => {
  const routed = new Set([...CONSOLE_ROUTES, ...DESIGNER_ROUTES, ...SHELL_ROUTES].map((route) => route.page))
  expect(PAGE_NAMES.filter((name) => !routed.has(name))).toEqual(['ManagerHomePage'])
})

test('a page that was loaded ahead is drawn without a loading box', async () => {
  const page = createElement(MemoryRouter, null, createElement(LazyPage, { name: 'FeedbackIssuePage' }))
  const draw = () => renderToString(createElement(Suspense, { fallback: '加载中...' }, page))
  expect(draw()).toContain('加载中...')
  await loadPage('FeedbackIssuePage')
  expect(draw()).toContain('问题反馈')
})
