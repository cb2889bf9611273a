// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, PUPIL, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { studentsApi } from '#service/api/studentsApi.ts'
import { StudentOnly } from './guards.tsx'

test('a pupil whose profile could not be read gets a retry instead of pages that miss it', async () => {
  answer(studentsApi, 'me', () => refuse('服务暂时不可用'))
  const { user, container } = await renderPage(<StudentOnly>页面</StudentOnly>)
  expect(container.textContent).toMatch(/服务暂时不可用/)
  answer(studentsApi, 'me', [PUPIL])
  await user.click(screen.getByRole('button', { name: '重试' }))
  expect(container.textContent).toBe('页面')
})

test('a pupil without a profile sees the pages, which offer to make one', async () => {
  answer(studentsApi, 'me', [])
  const { container } = await renderPage(<StudentOnly>页面</StudentOnly>)
  expect(container.textContent).toBe('页面')
})
