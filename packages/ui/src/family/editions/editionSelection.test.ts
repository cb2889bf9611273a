/*
 * Checks how edition rows are seeded, picked, cleared and saved, and how a profile is summed up in
 * one line. The cases centre on 英语, whose editions split into a general and a senior row once the
 * catalogue is known. The same child is therefore used with and without it.
 */
import { expect, test } from 'vitest'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import {
  catalogueOf,
  clearedPicks,
  collapsedOptions,
  differsFromSeed,
  seedEditionSelection,
  selectionOf,
  textbooksOf,
} from './editionSelection.ts'
import { CUSTOM_PROVINCE_VALUE as CUSTOM, textbookSummary } from './provinces.ts'

/**
 * 物理 is disabled, so it gets no row, yet it still counts in the summary. All saved versions belong
 * to 英语.
 */
const child = (...english: string[]): StudentProfile => ({
  _id: 's1',
  name: '小禾',
  stage: 'junior',
  grade: 8,
  subjects: [{ subject: '语文' }, { subject: '英语' }, { subject: '物理', enabled: false }],
  textbooks: english.map((version) => ({ subject: '英语', version })),
})
/**
 * One edition is listed for the senior stage alone, which is what creates the second row.
 */
const catalogue = catalogueOf([
  { subject: '英语', version: 'hujiaoyu', stages: ['yijiao'] },
  { subject: '英语', version: 'huwaijiao', stages: ['senior'] },
])
const early = { profile: child('renjiao', 'huwaijiao'), choice: CUSTOM, catalogue: null }
const late = { ...early, catalogue }

test.each([
  ['the default', '', [], { '英语|': 'hujiaoyu', '英语|senior': '' }],
  ['a saved choice over the default', '', ['huwaijiao'], { '英语|': '', '英语|senior': 'huwaijiao' }],
  ['the province over a saved choice', 'beijing', ['waiyan'], { '英语|': 'renjiao' }],
  ['no default in the custom mode', CUSTOM, [], { '英语|': '', '英语|senior': '' }],
])('seeds %s', (_, choice, saved, english) => {
  // The comparison covers all keys, so the province case also proves that no senior row exists
  // there.
  expect(seedEditionSelection({ profile: child(...saved), choice, catalogue })).toEqual({
    '语文|': 'tongbian',
    ...english,
  })
})

test.each([
  ['untouched, without the catalogue', early, {}, ['renjiao', 'huwaijiao']],
  ['untouched, with it', late, {}, ['renjiao', 'huwaijiao']],
  ['one row changed, without the catalogue', early, { '英语|': 'yilin' }, ['yilin', 'huwaijiao']],
  ['cleared, without the catalogue', early, clearedPicks(early.profile), []],
  ['cleared before it came', late, clearedPicks(early.profile), []],
])('a subject with two editions is saved: %s', (_, setting, picks, versions) => {
  // 语文 comes first among the subjects and is unified, so its edition leads every list, even after
  // clearing.
  expect(textbooksOf(setting, picks).map(({ version }) => version)).toEqual(['tongbian', ...versions])
})

test('a senior edition picked before the catalogue came moves to its row', () => {
  const setting = { ...late, profile: child('renjiao') }
  expect(selectionOf(setting, { '英语|': 'huwaijiao' })).toMatchObject({
    '英语|': 'renjiao',
    '英语|senior': 'huwaijiao',
  })
})

test('only a pick that differs from a fresh seed is a change', () => {
  expect(differsFromSeed(late, { '英语|': 'renjiao' })).toBe(false)
  // The seed has huwaijiao in that row, so emptying it is a change.
  expect(differsFromSeed(late, { '英语|senior': '' })).toBe(true)
})

test('a collapsed row still shows its choice', () => {
  expect(collapsedOptions([...'abcdefghi'], 'h').join('')).toBe('abcdefh')
})

// Two saved editions of one subject count once, hence 1 of 3.
test.each([
  [{ ...child(), subjects: [] }, '未启用科目'],
  [child(), '未选择'],
  [{ ...child('renjiao', 'huwaijiao'), province: 'beijing' }, '北京 · 1/3 科'],
  [{ ...child(), textbookMode: 'custom' as const }, '自定义 · 未选择'],
])('summary %#', (profile, summary) => expect(textbookSummary(profile)).toBe(summary))
