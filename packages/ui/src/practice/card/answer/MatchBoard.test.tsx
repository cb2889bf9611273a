// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { MatchBoard } from './MatchBoard.tsx'

beforeEach(() => {
  vi.stubGlobal('CSS', { escape: String })
})

test('whoever double-clicks connects items too; a later click deselects', async () => {
  const onChange = vi.fn()
  render(
    <MatchBoard items={{ lefts: ['a', 'b'], rights: ['1', '2'] }} answer="" readOnly={false} onChange={onChange} />,
  )
  const item = (name: string) => screen.getByRole('button', { name })
  await userEvent.dblClick(item('a'))
  expect(item('a').getAttribute('aria-pressed')).toBe('true')
  await userEvent.dblClick(item('2'))
  expect(onChange).toHaveBeenCalledTimes(1)

  await userEvent.click(item('b'))
  await userEvent.click(item('b'))
  expect(item('b').getAttribute('aria-pressed')).toBe('false')
})
