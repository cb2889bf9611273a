// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import { AiModelProvidersAdminPage } from './AiModelProvidersAdminPage.tsx'
import { maxTokensOf } from './providerForm.ts'

const ENTRY = {
  model: 'flash',
  provider: 'deepseek',
  apiKey: 'sk-****1234',
  stream: true,
  maxTokens: 900,
  safetyCheck: true,
}

const open = (builtin = false) => {
  answer(aiModelProvidersApi, 'list', [{ ...ENTRY, builtin }])
  return renderPage(<AiModelProvidersAdminPage />, { as: 'operator' })
}
const field = (label: RegExp) => screen.getByLabelText<HTMLInputElement>(label)

test.each([
  [12.7, 12],
  [0.5, undefined],
  [0, undefined],
  [-3, undefined],
  [null, undefined],
])('an output limit typed as %s is %s', (typed, kept) => expect(maxTokensOf(typed)).toBe(kept))

test('an edited entry goes out with its masked key, without blanks and without what a decision model lacks', async () => {
  const { user } = await open(true)
  const saved = answerLater(aiModelProvidersApi, 'upsert')
  expect(screen.getByText<HTMLButtonElement>('删除').disabled).toBe(true)
  await user.click(screen.getByText('编辑'))
  expect(field(/^模型名/).disabled).toBe(true)
  await user.type(field(/^展示名/), '  ')
  await user.selectOptions(field(/^提供商/), 'bailian_decision')
  expect(screen.queryByLabelText(/max_tokens|流式/)).toBeNull()
  await user.click(screen.getByText('保存修改'))
  expect(saved.calls).toEqual([
    [{ model: 'flash', provider: 'bailian_decision', apiKey: 'sk-****1234', safetyCheck: true }],
  ])

  await saved.refuse('缺少网关')
  screen.getByText('保存失败: 缺少网关')
  await user.click(screen.getByText('保存修改'))
  await saved.reply([])
  screen.getByText('已保存「flash」→ 百炼决策模型')
  screen.getByText('暂无模型接入')
  expect(field(/^API Key/).value).toBe('')
})

test('a saved entry keeps what another operator has changed meanwhile', async () => {
  const { user } = await open()
  const saved = answer(aiModelProvidersApi, 'upsert', [])
  await user.click(screen.getByText('编辑'))
  answer(aiModelProvidersApi, 'list', [{ ...ENTRY, enabled: false, apiKey: 'sk-****5678' }])
  await user.type(field(/^展示名/), '快')
  await user.click(screen.getByText('保存修改'))
  expect(saved.calls).toEqual([[{ ...ENTRY, label: '快', enabled: false, apiKey: 'sk-****5678' }]])
})

test('tests run one at a time, on the unsaved form too; a copy clears their results and needs a name', async () => {
  const { user } = await open()
  const tested = answerLater(aiModelProvidersApi, 'test')
  await user.type(field(/^API 地址/), 'https://a ')
  await user.click(screen.getByText('连通性测试'))
  screen.getByText('测试中...')
  expect(screen.getByText<HTMLButtonElement>('测试连通').disabled).toBe(true)
  expect(tested.calls).toEqual([[{ model: '', provider: 'deepseek', baseUrl: 'https://a ' }]])
  await tested.reply({ ok: true, latencyMs: 80, model: 'm' })
  await user.click(screen.getByText('测试连通'))
  await tested.refuse('上游拒绝')
  screen.getByText('✓ 连通 (80ms, 应答模型 m)')
  screen.getByText('✗ 上游拒绝 (0ms)')

  await user.click(screen.getByText('复制'))
  await user.click(screen.getByText('确认'))
  expect(screen.queryByText(/^[✓✗]/)).toBeNull()
  expect(field(/^API Key/).value).toBe('sk-****1234')
  await user.type(field(/^模型名/), '  {Enter}')
  screen.getByText('请填写模型名')
})

test('a new entry takes no registered name, but may stand before a built-in default', async () => {
  answer(aiModelProvidersApi, 'list', [ENTRY, { ...ENTRY, model: 'pro', builtin: true }])
  const saved = answer(aiModelProvidersApi, 'upsert', [ENTRY])
  const { user } = await renderPage(<AiModelProvidersAdminPage />, { as: 'operator' })
  await user.type(field(/^模型名/), 'flash{Enter}')
  screen.getByText(/^模型「flash」已登记/)
  expect(saved.calls).toEqual([])
  await user.clear(field(/^模型名/))
  await user.type(field(/^模型名/), 'pro{Enter}')
  expect(saved.calls).toHaveLength(1)
})

test('a deletion asks first, and a refused one leaves the entry', async () => {
  const { user } = await open()
  const removed = answer(aiModelProvidersApi, 'remove', () => refuse('正在使用'))
  await user.click(screen.getByText('删除'))
  expect(removed.calls).toEqual([])
  await user.click(within(screen.getByRole('dialog')).getByText(/^确[定认]$/))
  screen.getByText('删除失败: 正在使用')
  screen.getByRole('heading', { name: 'flash' })
})

test('a registry that could not be read is not called empty', async () => {
  answer(aiModelProvidersApi, 'list', () => refuse('数据库繁忙'))
  await renderPage(<AiModelProvidersAdminPage />, { as: 'operator' })
  screen.getByText('加载失败: 数据库繁忙')
  expect(screen.queryByText('暂无模型接入')).toBeNull()
})
