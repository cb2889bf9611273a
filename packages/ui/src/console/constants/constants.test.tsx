// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { capabilityTuningApi as api } from '#service/api/capabilityTuningApi.ts'
import { CapabilityDecayAdminPage } from './CapabilityDecayAdminPage.tsx'
import { constantsFormOf, refusalOf } from './constantsForm.ts'

test.each([
  [{ k: '0.05', decay: ' 1 ', overrides: { 专注力: ' ' } }, null],
  [{ decay: '', k: '9' }, '统一系数须在 0.5 ~ 1 之间'],
  [{ k: '0.051', overrides: { 专注力: '2' } }, '饱和系数 k 须在 0.0005 ~ 0.05 之间（默认 0.00693）'],
  [{ overrides: { 专注力: '0.4', 记忆力: '2' } }, '「专注力」的系数须在 0.5 ~ 1 之间,或留空使用统一系数'],
])('%j is answered with %s', (typed, refusal) => {
  expect(refusalOf({ ...constantsFormOf({}), ...typed })).toBe(refusal)
})

test('the decay is written before k, and what was typed outlasts a failure and the reads after a save', async () => {
  const byDimension = { 专注力: 0.6, 记忆力: 'high' as unknown as number }
  answer(api, 'getDecay', { default: 0.9, byDimension })
  answer(api, 'getDeltaAccumCap', { value: 20 })
  for (const read of [
    'getCoverExponent',
    'getEvidencePriorN0',
    'getEvidencePriorP0',
    'getSaturationK',
    'getScoreGainK',
  ] as const)
    answer(api, read, null)
  const [decays, ks] = [answerLater(api, 'setDecay'), answerLater(api, 'setSaturationK')]
  const { user } = await renderPage(<CapabilityDecayAdminPage />, { as: 'operator' })
  screen.getByText('capability_delta_accum_cap = 20')
  expect(screen.queryByText(/^尚未配置过/)).toBeNull()

  await user.clear(screen.getByLabelText('专注力'))
  await user.type(screen.getByLabelText('创造力'), '0.7{Enter}')
  expect([decays.calls, ks.calls]).toEqual([[[{ default: 0.9, byDimension: { 创造力: 0.7 } }]], []])
  await decays.reply(undefined)
  await ks.refuse('配置已锁定')
  screen.getByText('配置已锁定')

  // Another operator has changed k meanwhile.
  const rereads = answerLater(api, 'getSaturationK')
  await user.click(button('保存'))
  await rereads.reply({ value: 0.01 })
  await decays.reply(undefined)
  await ks.reply(undefined)
  expect(ks.calls.at(-1)).toEqual([0.01])
  screen.getByText('加载中...')
  await rereads.reply({ value: 0.02 })
  const texts = ['创造力', /^k（/].map((label) => screen.getByLabelText<HTMLInputElement>(label).value)
  expect(texts).toEqual(['0.7', '0.01'])
})
