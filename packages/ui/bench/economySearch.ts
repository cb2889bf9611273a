// A key in the console's searches among 100 skills and 200 pupils.
import { type ComponentType, createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { PrizeGiftsTab } from '#console/currency/prizes/PrizeGiftsTab.tsx'
import { SkillsAdminPage } from '#console/skills/SkillsAdminPage.tsx'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { nextFrame } from './shared/measuring.ts'

const BUDGET_MS = 16
const numbers = (length: number) => Array.from({ length }, (_, index) => String(index))
const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!

async function keyIn(name: string, page: ComponentType) {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(createElement(page))
  while (!place.querySelector('input[type="checkbox"]')) await nextFrame()
  const search = place.querySelector('input[placeholder*="搜索"]')!
  const times: number[] = []
  for (const text of ['1', '12', '1', '', '3', '34', '3', '', '5']) {
    await nextFrame()
    const start = performance.now()
    setValue.call(search, text)
    flushSync(() => search.dispatchEvent(new Event('input', { bubbles: true })))
    times.push(performance.now() - start)
  }
  root.unmount()
  place.remove()
  const ms = times.sort((one, other) => one - other)[4]
  return { name, measured: `${ms.toFixed(1)} ms`, budget: `≤ ${BUDGET_MS} ms`, ok: ms <= BUDGET_MS }
}

export async function run() {
  const real = [skillsApi, userSettingsApi, currencyAdminApi].map((api) => [api, { ...api }])
  skillsApi.list = async () => numbers(100).map((id) => ({ id, name: `技能${id}`, description: '', domain: '学习' }))
  userSettingsApi.getSkillsShowUnowned = async () => ({ enabled: true })
  currencyAdminApi.giftItems = currencyAdminApi.gifts = async () => []
  currencyAdminApi.giftStudents = async () => numbers(200).map((id) => ({ studentId: id, name: `学生${id}` }))
  const rows = [
    await keyIn('a key in the search among 100 skills', SkillsAdminPage),
    await keyIn('a key in the search among 200 pupils', PrizeGiftsTab),
  ]
  for (const [api, operations] of real) Object.assign(api, operations)
  return rows
}
