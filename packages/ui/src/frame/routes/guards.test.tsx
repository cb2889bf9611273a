// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { answer, answerLater, button, PUPIL, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { studentsApi } from '#service/api/studentsApi.ts'
import { PupilKnown, StudentOnly } from './guards.tsx'

test('a pupil whose profile could not be read gets a retry instead of pages that miss it', async () => {
  answer(studentsApi, 'me', () => refuse('服务暂时不可用'))
  const { user, container } = await renderPage(<StudentOnly>页面</StudentOnly>)
  expect(container.textContent).toMatch(/服务暂时不可用/)
  answer(studentsApi, 'me', [PUPIL])
  await user.click(button('重试'))
  expect(container.textContent).toBe('页面')
})

test('a pupil without a profile sees the pages, which offer to make one', async () => {
  answer(studentsApi, 'me', [])
  const { container } = await renderPage(<StudentOnly>页面</StudentOnly>)
  expect(container.textContent).toBe('页面')
})

test('after a failure a parent sees no page before the children are known', async () => {
  answer(studentsApi, 'me', () => refuse('服务暂时不可用'))
  const { user, container } = await renderPage(<PupilKnown>页面</PupilKnown>, { as: 'parent' })
  answer(studentsApi, 'me', [])
  const children = answerLater(studentsApi, 'bound')
  await user.click(button('重试'))
  expect(container.textContent).toMatch(/服务暂时不可用/)
  await children.reply([PUPIL])
  expect(container.textContent).toBe('页面')
})
