import { expect, test } from 'vitest'
import {
  defaultEdition,
  defaultEditionsOfSubject,
  EDITION_NAMES,
  editionChoices,
  editionLabelWithStage,
  editionName,
  editionOptions,
  groupEditionOptions,
  isUnifiedEditionSubject,
  PROVINCE_EDITIONS,
  resolveDefaultEdition,
  SUBJECT_EDITION_CHOICES,
} from './textbooks.ts'

test('every province lists published editions of each subject that it decides', () => {
  expect(new Set(PROVINCE_EDITIONS.map((row) => row.province)).size).toBe(34)
  for (const { name, subjects, subjectsByStage = {} } of PROVINCE_EDITIONS) {
    for (const [subject, editions = []] of Object.entries(subjects)) {
      expect(isUnifiedEditionSubject(subject), `${name} ${subject}`).toBe(false)
      const published = [...(SUBJECT_EDITION_CHOICES[subject] ?? []), ...defaultEditionsOfSubject(subject)]
      expect(published, `${name} ${subject}`).toEqual(expect.arrayContaining([...editions]))
      const ofStages = Object.values(subjectsByStage[subject] ?? {}).flat()
      expect(editions, `${name} ${subject}`).toEqual(expect.arrayContaining(ofStages))
    }
  }
})

test.each([
  ['hujiaoyu', '英语', undefined, '沪教育（小学·初中）'],
  ['hujiaoyu', '英语', 'junior', '沪教育（初中）'],
  ['hujiaoyu', '英语', 'senior', '沪教育（小学·初中）'],
  ['huwaijiao', '英语', undefined, '沪外教（高中）'],
  ['hujiaoyu', '数学', 'junior', '沪教育'],
  ['xyz', '英语', undefined, '未知版本（xyz）'],
  ['', '英语', undefined, ''],
])('the label of %s in %s at %s', (code, subject, stage, label) => {
  expect(editionLabelWithStage(code, subject, stage)).toBe(label)
})

test.each([
  ['英语', 'six_three', 'senior', 'huwaijiao'],
  ['英语', 'six_three', undefined, 'hujiaoyu'],
  ['英语', undefined, undefined, null],
  ['物理', undefined, undefined, 'huke'],
])('the default edition of %s, %s, %s', (subject, system, stage, code) => {
  expect(defaultEdition(subject, system, stage)).toBe(code)
})

test('the province decides, except in unified subjects', () => {
  expect(resolveDefaultEdition('数学', 'six_three', 'zhejiang', 'junior')).toBe('zhejiao')
  expect(resolveDefaultEdition('数学', 'six_three', 'zhejiang', 'primary')).toBe('renjiao')
  expect(resolveDefaultEdition('历史', 'six_three', 'zhejiang', 'junior')).toBe('tongbian')
  expect(resolveDefaultEdition('数学', 'six_three', 'nowhere', 'junior')).toBe('hujiaoyu')
  expect(editionChoices('历史', 'zhejiang', 'custom')).toEqual(['tongbian'])
  expect(editionChoices('数学', null, 'custom')).toHaveLength(15)
  expect(editionChoices('音乐', null, 'custom')).toEqual(['huke'])
})

test('the options of a catalogue begin with those of the province', () => {
  const rows = ['beishida', ' zhejiao ', '', 'beishida', 'luke', 'renjiao'].map((version) => ({
    subject: '数学',
    version,
  }))
  expect(editionOptions([...rows, { subject: '英语', version: 'yilin' }], '数学')).toEqual([
    'beishida',
    'zhejiao',
    'luke',
    'renjiao',
  ])
  expect(editionOptions(rows, '数学', 'sichuan')).toEqual(['beishida', 'renjiao', 'zhejiao', 'luke'])
})

test('senior-only editions stand apart only beside editions of compulsory school', () => {
  const stages: Record<string, string[]> = { a: ['yijiao'], b: ['senior'], c: ['yijiao', 'senior'], d: ['primary'] }
  const group = (options: string[]) => groupEditionOptions(options, (code) => stages[code])
  expect(group(['b', 'a', 'c'])).toEqual([
    { group: null, options: ['a', 'c'] },
    { group: 'senior', options: ['b'] },
  ])
  expect(group(['b', 'd'])).toEqual([{ group: null, options: ['b', 'd'] }])
})

test('names', () => {
  expect([editionName(null), editionName(' renjiao '), editionName('constructor')]).toEqual([
    '',
    '人教版',
    '未知版本（constructor）',
  ])
  expect(Object.keys(EDITION_NAMES)).toHaveLength(63)
})
