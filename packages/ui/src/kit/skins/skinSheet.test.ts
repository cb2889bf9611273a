import { expect, test } from 'vitest'
import { skinSheet } from './skinSheet.ts'

test('the style sheet gives every skin exactly its tokens', async () => {
  await expect(skinSheet()).toMatchFileSnapshot('../look/skins.css')
})
