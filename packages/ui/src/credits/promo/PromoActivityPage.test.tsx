// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { answer, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { promotionsApi } from '#service/api/promotionsApi.ts'
import { PromoActivityPage } from './PromoActivityPage.tsx'

// `share` is assigned straight onto `navigator`, which restoring the mocks doesn't undo, so it is
// deleted here. Otherwise a later test would take the share sheet's path instead of copying.
afterEach(() => {
  vi.restoreAllMocks()
  Reflect.deleteProperty(navigator, 'share')
})

const LINK = 'https://vellora.example/register?ref=AB'

/**
 * The link is there even with an empty code, so a missing QR code is due to the code alone.
 * Neither offer has an end date.
 */
function open(shareCode = 'AB') {
  const firstTopupPet = { active: true, name: '', minYuan: 0 }
  const share = { shareEnabled: true, shareCode, shareLink: LINK, totalReward: 0, referrals: [] }
  answer(promotionsApi, 'account', { limitedActive: true, extraPct: 0.125, firstTopupPet, ...share })
  return renderPage(<PromoActivityPage />, { as: 'parent' })
}

test('what an offer lacks is left out', async () => {
  const { container } = await open('')
  // 1 + 0.125 is shown as 1.13 and 12.5% as 13%. The empty pet name and the absent reward share
  // fall back to 神秘宠物 and 10%.
  expect(container.textContent).toMatch(/× 1\.13\(即在原套餐基础上多送 13%\).*充值即赠送宠物「神秘宠物」.*奖励份额10%/)
  expect(container.textContent).not.toMatch(/截止|剩余/)
  expect(screen.queryByRole('img', { name: '分享二维码' })).toBeNull()
})

test('only the last copy is marked, and a refused one is told', async () => {
  const alert = vi.spyOn(window, 'alert').mockImplementation(() => {})
  const { user } = await open()
  await user.click(button('复制'))
  // Without `navigator.share` this button copies the link, which replaces the code on the
  // clipboard.
  await user.click(button('分享给好友'))
  expect(await navigator.clipboard.readText()).toBe(LINK)
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error())
  await user.click(button('复制'))
  expect(alert.mock.calls).toEqual([['复制失败,请手动选中分享码复制']])
})

test('a dismissed share sheet copies nothing', async () => {
  const share = vi.fn().mockRejectedValue(new Error())
  Object.assign(navigator, { share })
  const { user } = await open()
  await user.click(button('分享给好友'))
  expect(share.mock.calls).toMatchObject([[{ title: '青禾问学 · 陪孩子练习', url: LINK }]])
  expect(screen.queryByText('已复制')).toBeNull()
})
