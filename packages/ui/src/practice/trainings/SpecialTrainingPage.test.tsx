// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { SpecialTrainingPage } from './SpecialTrainingPage.tsx'

test('from a kept subject without trainings to one of another subject', async () => {
  localStorage.setItem('vellora:sel:specialTraining.subject', '"物理"')
  const { user, address } = await renderPage(<SpecialTrainingPage />, { at: '/training' })
  screen.getByText('3 个学科 · 11 项专项，选一项开始')
  screen.getByText('「物理」的专项正在筹备中。')
  expect(screen.queryByRole('button', { pressed: true })).toBeNull()
  await user.click(button('英语 6'))
  expect(screen.getAllByRole('listitem')).toHaveLength(6)
  await user.click(button(/^名著翻译/))
  expect(address()).toBe('/training/classics')
  expect(localStorage.getItem('vellora:sel:specialTraining.subject')).toBe('"英语"')
})
