// Ticking in the console's error log with 1,000 records loaded.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { ErrorLogsAdminPage } from '#console/errorLog/ErrorLogsAdminPage.tsx'
import { type ErrorLogRecord, errorLogsApi } from '#service/api/errorLogsApi.ts'
import { nextFrame } from './shared/measuring.ts'

const RECORDS = Array.from(
  { length: 1000 },
  (_, index): ErrorLogRecord => ({
    _id: String(index),
    ts: '2026-03-05T04:00:00Z',
    status: 500,
    kind: 'unhandled',
    method: 'GET',
    path: `/api/v1/questions/${index}`,
    message: '连接已断开',
    stack: '    at somewhere\n'.repeat(30),
  }),
)

async function medianClick(box: HTMLElement): Promise<number> {
  const times: number[] = []
  for (let round = 0; round < 8; round++) {
    await nextFrame()
    const start = performance.now()
    flushSync(() => box.click())
    times.push(performance.now() - start)
  }
  return times.sort((one, other) => one - other)[4]
}

export async function run() {
  const real = { ...errorLogsApi }
  errorLogsApi.list = async () => RECORDS
  errorLogsApi.summary = async () => ({ total: 1000, todayTotal: 0, unresolvedTotal: 1000, unresolvedToday: 0 })
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(createElement(ErrorLogsAdminPage))
  while (!place.querySelector('li')) await nextFrame()
  const [, all, first] = place.querySelectorAll<HTMLElement>('input[type="checkbox"]')
  const rows = [
    { name: 'ticking one of 1,000 error records', ms: await medianClick(first), budget: 8 },
    { name: 'ticking all of 1,000 error records', ms: await medianClick(all), budget: 100 },
  ]
  root.unmount()
  place.remove()
  Object.assign(errorLogsApi, real)
  return rows.map(({ name, ms, budget }) => ({
    name,
    measured: `${ms.toFixed(1)} ms`,
    budget: `≤ ${budget} ms`,
    ok: ms <= budget,
  }))
}
