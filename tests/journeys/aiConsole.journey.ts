import { expect, test } from 'vitest'
import { button, goTo, settled, startWorld } from './support.ts'

const world = await startWorld()

const KEY = 'sk-journey-0123456789abcd'

test('a new provider serves a scene, and its key is never seen again', async () => {
  const page = await world.openAs('operator', '#/admin/ai-model-providers')
  await page.getByLabel('模型名(必填)').fill('glm-4-flash')
  await page.getByRole('combobox', { name: '提供商' }).selectOption('openai_compatible')
  await page.getByLabel(/^API Key/).fill(KEY)
  await button(page, '连通性测试').click()
  await page.getByText('✗ 缺少 API 地址', { exact: true }).waitFor()
  await page.getByLabel(/^API 地址/).fill('https://gateway.example.com/v4')
  await button(page, '连通性测试').click()
  await page.getByText(/^✓ 连通 \(/).waitFor()
  await button(page, '新增').click()

  await page.getByRole('listitem').filter({ hasText: 'glm-4-flash' }).getByText('编辑').click()
  expect(await page.getByLabel(/^API Key/).inputValue()).toBe('sk-****abcd')
  const saving = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().endsWith('providers'),
  )
  await button(page, '保存修改').click()
  const saved = await saving
  expect(saved.request().postDataJSON().apiKey).toBe('sk-****abcd')
  expect((await saved.text()) + (await page.content())).not.toContain(KEY)

  await goTo(page, '#/admin/ai-model-config')
  await page.getByRole('button', { name: /^语文/ }).click()
  await page.getByLabel('语文 · 答题分析').selectOption('glm-4-flash')
  await button(page, '保存设置').last().click()
  await page.getByText('✓ 已保存,所有用户立即生效').waitFor()

  // A choice that was made and not saved must not come back unasked.
  await page.getByLabel('数学 · 出题').selectOption('glm-4-flash')
  await page.reload()
  await button(page, '不要了').click()
  await page.getByLabel('语文 · 答题分析').waitFor()
  await settled(page)
  expect(await page.getByLabel('语文 · 答题分析').inputValue()).toBe('glm-4-flash')
  expect(await page.getByLabel('数学 · 出题').inputValue()).toBe('deepseek-v4-pro')
  expect(await button(page, '保存设置').isDisabled()).toBe(true)

  await button(page, '04 识别方式').click()
  await page.locator('[aria-current]', { hasText: '识别方式' }).waitFor()
  await page.locator('#aim-policy').getByText('展开全文').click()
  await page.getByText('收起说明').waitFor()
})

test('failures are resolved across the week fold, under any of the three addresses', async () => {
  const page = await world.openAs('operator', '#/admin/ai-call-failures')
  await page.getByLabel('来源').selectOption('llm')
  await goTo(page, '#/admin/ai-failures')
  await button(page, '查询 4 条').waitFor()
  await page.getByText('超出 1 周的记录(2 条').waitFor()
  await page.getByLabel('全选本页').check()
  await button(page, '标记已解决').click()
  await page.getByText('已标记 4 条为已解决').waitFor()
  await page.getByText('没有未解决的失败记录').waitFor()
})

test('an open prompt stays through a refresh', async () => {
  const page = await world.openAs('operator', '#/admin/llm-prompt-logs')
  await page.getByRole('tab', { name: /^非题目调用/ }).click()
  await page.getByRole('button', { name: /查验一段/ }).click()
  await page.getByText('爷爷把鞋夹在两膝之间').waitFor()
  await Promise.all([page.waitForResponse(/llm-prompt-logs\/unscoped/), button(page, '刷新').click()])
  await settled(page)
  expect(await page.getByText('爷爷把鞋夹在两膝之间').isVisible()).toBe(true)
})

test("the toolbox's speech can be played", async () => {
  const page = await world.openAs('operator', '#/admin/ai-toolbox')
  await button(page, '语音合成').click()
  await button(page, '合成').click()
  await page.waitForFunction(() => document.querySelector<HTMLAudioElement>('main audio')?.duration === 0.5)
})
