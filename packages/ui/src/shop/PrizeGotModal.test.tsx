// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { PrizeGotModal } from './PrizeGotModal.tsx'

// Each row adds fields to a prize named 礼物 and gives text that the dialog must contain.
// `textContent` joins elements without spaces, so the strings also fix the order of title, icon,
// name and hint. 'constructor' is a key that plain objects inherit.
test.each([
  [{ hint: '明天再来', creditPack: 50, title: '签到礼' }, '签到礼🎁礼物明天再来'],
  [{ creditPack: 50, itemType: 'consumable', qty: 2 }, '礼物 ×2到「我的背包」点「使用」，可获得 50 积分'],
  [{ creditPack: null, itemType: 'consumable', qty: 1 }, '礼物到「我的背包」点「使用」即可生效'],
  [{ itemType: 'constructor', icon: '🎨' }, '🎁 恭喜获得🎨礼物到「我的背包」点「装备」就能换上'],
])('the notice of %o', (prize, text) => {
  render(<PrizeGotModal got={{ name: '礼物', ...prize }} onClose={() => {}} />)
  expect(screen.getByRole('dialog').textContent).toContain(text)
})
