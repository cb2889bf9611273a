// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { button, renderPage } from '../testing/renderPage.fixture.tsx'
import { DayPicker } from './DayPicker.tsx'

const DAYS = new Map([
  ['2024-03-01', 4],
  ['2024-02-10', 2],
  ['2024-02-29', 1],
])

function Host({ loading }: { loading: boolean }) {
  const [day, setDay] = useState('2024-03-01')
  const [month, setMonth] = useState('2024-03')
  return (
    <DayPicker value={day} onChange={setDay} month={month} onMonth={setMonth} activeDays={DAYS} loading={loading} />
  )
}

async function openCalendar(loading = false) {
  // Already the first of March in Beijing.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2024-02-29T17:00:00Z') })
  const { user } = await renderPage(<Host loading={loading} />)
  await user.click(button(/^选择日期/))
  return user
}

afterEach(() => vi.useRealTimers())

test('the future is closed, paging keeps the calendar open, and choosing a day closes it', async () => {
  const user = await openCalendar()
  screen.getByText('1 天有记录')
  expect(['2024-03-01,4 条记录', '2024-03-02', '下一个月'].map((name) => button(name).disabled)).toEqual([
    false,
    true,
    true,
  ])
  await user.click(button('上一个月'))
  screen.getByText('2024 年 2 月')
  screen.getByText('2 天有记录')
  await user.click(button('2024-02-10,2 条记录'))
  expect(screen.queryByRole('dialog')).toBeNull()
  button('选择日期,当前 2024-02-10')
  await user.click(button('昨日'))
  button('选择日期,当前 2024-02-29')
})

test('while loading no count is told; Escape closes the calendar', async () => {
  const user = await openCalendar(true)
  screen.getByText('读取中…')
  expect(button(/^选择日期/).textContent).toBe('2024-03-01')
  await user.keyboard('{Escape}')
  expect(screen.queryByRole('dialog')).toBeNull()
})
