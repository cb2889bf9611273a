/*
 * Pins the edges of the label helpers: 16 characters stay whole while 17 are shortened, and a
 * university year without its own name falls back to the number.
 */
import { expect, test } from 'vitest'
import { profileLine, shortenId } from './labels.ts'

test.each([
  [' ', '—'],
  ['0123456789abcdef', '0123456789abcdef'],
  ['0123456789abcdefg', '01234567…bcdefg'],
])('the id %j reads %s', (id, text) => expect(shortenId(id)).toBe(text))

test.each([
  [2, '大学 · 大二 · 已启用 1 个学科'],
  [5, '大学 · 5年级 · 已启用 1 个学科'],
])('year %i at university; a subject counts unless it is switched off', (grade, line) => {
  const subjects = [{ subject: '数学' }, { subject: '英语', enabled: false }]
  expect(profileLine({ stage: 'university', grade, subjects })).toBe(line)
})
