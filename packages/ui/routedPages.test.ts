import { expect, test } from 'vitest'
import { mismatches } from './routedPages.ts'

test('a route without a page and a page without a route are both named', () => {
  const files = ['shop/ShopPage.tsx', 'shop/OldPage.tsx', 'shop/Shelf.tsx', 'frame/login/LoginPage.tsx']
  expect(
    mismatches(
      ['ShopPage', 'QuestsPage'],
      files.map((file) => `/ui/src/${file}`),
    ),
  ).toEqual(['A route names QuestsPage, but no file is called so.', 'No route opens OldPage.'])
})
