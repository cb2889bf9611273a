// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { WordNotePanel } from './WordNotePanel.tsx'

vi.mock('#englishTree/wordImagery.ts', () => Promise.reject(new Error('offline')))

test('study pages that fail to load cost one line, and only words that have one show it', async () => {
  const { container, rerender } = render(<WordNotePanel word=" Watch " />)
  await screen.findByText('学习页没取到（不影响背默，先把英文写会）。')
  expect(screen.getByRole('region').dataset).toMatchObject({ rnNote: 'watch', rnState: 'failed' })
  rerender(<WordNotePanel word="timetable" />)
  expect(container.innerHTML).toBe('')
})
