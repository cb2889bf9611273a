import fc from 'fast-check'
import { expect, test } from 'vitest'
import { maskSecrets } from './maskSecrets.ts'

test.each([
  ['{"account":"a","oldPassword":"p\\"q","x":1}', '{"account":"a","oldPassword":"***","x":1}'],
  ['{"data" : { "accessToken" : "t" , "n": [1] } }', '{"data" : { "accessToken" : "***" , "n": [1] } }'],
  [
    '{"apiKeys":["a]",{"b":"}"}],"accessKeySecret":null,"ok":true}',
    '{"apiKeys":"***","accessKeySecret":"***","ok":true}',
  ],
  ['{"api\\u004bey":"k"}', '{"api\\u004bey":"***"}'],
  ['{"keyPoints":["a"],"accessKeyId":"i"}', '{"keyPoints":["a"],"accessKeyId":"***"}'],
  ['["token","password"]', '["token","password"]'],
  ['<html lang="zh">502</html>', '<html lang="zh">502</html>'],
  ['{"token":"cut off', '{"token":"***"'],
])('%s', (text, masked) => {
  expect(maskSecrets(text, 4000)).toBe(masked)
})

test('no secret shows, wherever it stands and wherever the text is cut', () => {
  const secret = 'S3CR3T'
  const { value } = fc.letrec((tie) => ({
    value: fc.oneof({ maxDepth: 4 }, fc.string({ unit: 'binary-ascii' }), fc.integer(), tie('list'), tie('object')),
    list: fc.array(tie('value'), { maxLength: 4 }),
    object: fc.dictionary(fc.string({ unit: 'binary-ascii' }), tie('value'), { maxKeys: 4 }),
  }))
  const name = fc.constantFrom('password', 'refreshToken', 'API_KEY', 'clientSecret')
  const hidden = fc.constantFrom(secret, [secret], { a: { b: `"}${secret}` } })
  fc.assert(
    fc.property(value, name, hidden, value, fc.integer({ min: 0, max: 200 }), (before, key, held, after, limit) => {
      const text = JSON.stringify({ before, list: [{ [key]: held, after }] })
      expect(maskSecrets(text, limit)).not.toContain(secret)
      expect(() => JSON.parse(maskSecrets(text, 1e6))).not.toThrow()
    }),
  )
})

test('cuts after the limit and says so', () => {
  expect(maskSecrets('x'.repeat(4000), 4000)).toBe('x'.repeat(4000))
  expect(maskSecrets('x'.repeat(5000), 4000)).toBe(`${'x'.repeat(4000)}…`)
})
