import { expect, test } from 'vitest'
import { buildRequirementSessionUrl, normalizeSessionFrom, sessionReturnPath } from './sessionLinks.ts'

const scope = { scopeType: 'req', reqId: 'r1', subject: '英语' } as const

test('a scope becomes a link that reads back unchanged', () => {
  expect(buildRequirementSessionUrl({ scope, label: '分数' }, { from: 'etree' })).toBe(
    '/session?rscope=%7B%22scopeType%22%3A%22req%22%2C%22reqId%22%3A%22r1%22%2C%22subject%22%3A%22%E8%8B%B1%E8%AF%AD%22%7D&name=%E5%88%86%E6%95%B0&from=etree',
  )
  const link = buildRequirementSessionUrl({ scope, label: 'a&b=c' }, { from: ' etree' })!
  const query = new URLSearchParams(link.split('?')[1])
  expect(JSON.parse(query.get('rscope')!)).toEqual(scope)
  expect(query.get('name')).toBe('a&b=c')
  expect(query.has('from')).toBe(false)
})

test('a context without a usable scope makes no link', () => {
  for (const context of [null, undefined, {}, { scope: 'req' }, { scope: { scopeType: '' } }]) {
    expect(buildRequirementSessionUrl(context as never)).toBeNull()
  }
})

test('only the table knows the ways back', () => {
  expect(normalizeSessionFrom(' etree ')).toBe('etree')
  expect(sessionReturnPath('etree')).toBe('/training/english-tree')
  for (const value of ['constructor', 'toString', 'ETREE', 7, null, undefined]) {
    expect(normalizeSessionFrom(value)).toBeNull()
    expect(sessionReturnPath(value, '/plans')).toBe('/plans')
  }
})
