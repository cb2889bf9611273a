import type { Locator } from 'playwright-core'
import { afterAll, expect, test, vi } from 'vitest'
import { publishSelfCheck, startPublishServer } from '../../apps/desktop/src/shell/publishServer.ts'
import { goTo, operatorsToken, settled, startWorld } from './support.ts'

const world = await startWorld()
const { port } = world.publisher
const check = () => publishSelfCheck(1500, port)
const switchTo = (switches: object) =>
  fetch(`http://127.0.0.1:${port}/_control`, {
    method: 'PUT',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(switches),
  })

const hiddenBelow = (log: Locator) => log.evaluate((box) => box.scrollHeight - box.scrollTop - box.clientHeight)

afterAll(async () => {
  const pid = (await check())?.pid
  if (pid && pid !== process.pid) process.kill(pid)
})

test('the service is started from the page, builds, refuses a second task and survives its restart', {
  timeout: 120_000,
}, async () => {
  await world.publisher.close()
  vi.stubEnv('VELLORA_PUBLISH_PORT', String(port))
  vi.stubEnv('VELLORA_SERVICE_CONSOLE_PORT', new URL(world.service.console).port)
  vi.stubEnv('VELLORA_ADMIN_TOKEN', operatorsToken)
  const page = await world.openAs('operator', '#/admin/publish')
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()
  const confirm = () => page.getByRole('dialog', { name: '请确认' }).getByRole('button').last().click()
  const told = (text: string | RegExp) => page.getByText(text).first().waitFor({ timeout: 30_000 })

  await press('一键启动发布服务(桌面端)')
  await told('当前非桌面端(浏览器)环境')
  // The shell's own start, behind a bridge that has nothing else.
  await page.exposeFunction('startPublishServer', () => startPublishServer(import.meta.dirname, { check }))
  await page.evaluate('window.vellora = { startPublishServer }')
  await press('一键启动发布服务(桌面端)')
  await told(/发布服务已就绪|启动超时/)
  await expect.poll(check, { timeout: 30_000 }).toMatchObject({ ok: true })
  await press('刷新')
  await told('进程代码为最新')

  await switchTo({ msPerLine: 1000 })
  await page.getByLabel('定版段位').first().selectOption('minor')
  await press(/^出包并挂载到槽\d/)
  await told(/升级到 1\.3\.0/)
  await confirm()
  const log = page.getByRole('dialog', { name: '出包日志' })
  expect(await log.getByText('[1/4]').evaluate((span) => span.style.color)).toBe('rgb(0, 188, 212)')
  await log.getByText('不构建、不上传、不部署').waitFor()
  await log.getByRole('button', { name: '关闭' }).click()
  await press('🖥 本地出包')
  await confirm()
  await told('已有任务在执行')

  await goTo(page, '#/admin/version-pool')
  await goTo(page, '#/admin/publish')
  expect(await page.getByLabel('定版段位').first().inputValue()).toBe('patch')
  await press('📄 查看出包日志(进行中)')
  await switchTo({ msPerLine: 1, stale: true })
  await log.getByText('✅ 已完成').waitFor({ timeout: 30_000 })
  await expect.poll(() => hiddenBelow(log.getByRole('log'))).toBeLessThan(2)
  await log.getByRole('button', { name: '关闭' }).click()
  await told('当前版本: 1.3.0')
  await page.getByRole('cell', { name: /v1\.3\.0/ }).waitFor()
  expect(await world.ask('/api/v1/app/version?env=prod&app=desktop')).toMatchObject({ latestVersion: '1.2.62' })

  await press(/^🚀 配套发布/)
  await told('本次所选定版段位会被忽略')
  await press('🔄 重启发布服务')
  await confirm()
  await told('✅ 发布服务已重启')
  await press(/^🚀 配套发布/)
  await confirm()
  await page.getByRole('dialog').getByText('✅ 已完成').waitFor({ timeout: 30_000 })
  await page.getByRole('cell', { name: 'sv1.3.1 最新' }).waitFor()
})

test('a log of wrapping lines stays at its end as it grows', async () => {
  const page = await world.openAs('operator')
  let length = 250
  await page.route('**/desktop-status', (route) => {
    const log = Array.from({ length }, (_, at) => `第 ${at + 1} 行 ${'long/path/'.repeat(30)}`)
    return route.fulfill({ headers: { 'access-control-allow-origin': '*' }, json: { task: { running: true, log } } })
  })
  await goTo(page, '#/admin/publish')
  await page.getByRole('button', { name: '📄 查看桌面端出包日志(进行中)' }).click()
  const log = page.getByRole('dialog').getByRole('log')
  length = 301
  await log.getByText('第 301 行').waitFor()
  await settled(page)
  await expect.poll(() => hiddenBelow(log)).toBeLessThan(2)
})
