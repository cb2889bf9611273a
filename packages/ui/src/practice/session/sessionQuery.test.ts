/*
 * Checks how the query string of a practice link becomes an anchor, and that a link built by
 * buildRequirementSessionUrl is read back without loss. The table covers both the form of each
 * value and which anchor wins when several are present.
 */
import { expect, test } from 'vitest'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import { readSessionQuery } from './sessionQuery.ts'

/**
 * Exactly 24 hexadecimal digits; the cases add or drop one to fall just outside the form.
 */
const row = '65f0c0ffee00000000000001'

test.each([
  ['', null],
  ['?node=%20n1%20', { kind: 'node', nodeId: 'n1' }],
  ['?node=null', null],
  ['?node=undefined&subject=x', null],
  [`?remedy=${row.toUpperCase()}`, { kind: 'remediation', rowId: row.toUpperCase() }],
  [`?remedy=${row}0&node=n1`, { kind: 'node', nodeId: 'n1' }],
  [`?remedy=${row.slice(1)}`, null],
  [`?thm=sas&remedy=${row}`, { kind: 'theorem', theoremId: 'sas', stepKey: null }],
  ['?thm=sas&k=proof_2', { kind: 'theorem', theoremId: 'sas', stepKey: 'proof_2' }],
  ['?thm=sas&k=Proof', { kind: 'theorem', theoremId: 'sas', stepKey: null }],
  [`?thm=${'a'.repeat(41)}`, null],
  ['?thm=-sas', null],
  ['?rscope=%7B%22scopeType%22%3A%22city%22%7D', null],
  ['?rscope=%22req%22', null],
  ['?rscope=null', null],
  ['?rscope=%7B', null],
  ['?node=n1&rscope=%7B%22scopeType%22%3A%22req%22%7D', { kind: 'scope', scope: { scopeType: 'req' } }],
])('the anchor of "%s"', (search, anchor) => {
  expect(readSessionQuery(search).anchor).toEqual(anchor)
})

test('a scope link reads back unchanged', () => {
  // The ampersand, equals sign and plus would break up or alter the query if they weren't encoded.
  const scope = { scopeType: 'req', word: 'a&b = c+d', subject: '英语' } as const
  const url = buildRequirementSessionUrl({ scope, label: '100% & more' }, { from: 'etree' })!
  expect(readSessionQuery(url.slice(url.indexOf('?')))).toEqual({
    anchor: { kind: 'scope', scope },
    nodeId: null,
    name: '100% & more',
    from: 'etree',
  })
})
