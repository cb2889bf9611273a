import { expect, test } from 'vitest'
import { grammarFeatureName, grammarFeatureOf } from './grammarFeatures.ts'

test('a feature is found by its trimmed key and by nothing else', () => {
  expect(grammarFeatureName(' past ')).toBe('一般过去时')
  for (const key of ['', ' ', 'Past', 'constructor', 1, null]) {
    expect([grammarFeatureOf(key), grammarFeatureName(key)]).toEqual([null, ''])
  }
})
