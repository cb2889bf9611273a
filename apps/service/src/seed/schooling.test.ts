import { expect, test } from 'vitest'
import { schoolSubjects, subjectsAfterYear } from './schooling.ts'

const on = (list: ReturnType<typeof schoolSubjects>) =>
  list.flatMap(({ subject, enabled }) => (enabled ? subject : [])).join(' ')

test('a new year brings its subjects and keeps what the parent chose', () => {
  const seventh = { stage: 'junior', grade: 7 } as const
  const eighth = { stage: 'junior', grade: 8 } as const
  const first = schoolSubjects(seventh)
  expect(on(first)).toBe('语文 数学 英语 生物 历史 地理 道法')
  expect(first.map(({ subject }) => subject)).toContain('化学')

  const chosen = first.map((entry) => (entry.subject === '生物' ? { ...entry, enabled: false, weight: 3 } : entry))
  const after = subjectsAfterYear(chosen, seventh, eighth)
  expect(on(after)).toBe('语文 数学 英语 物理 历史 地理 道法')
  expect(after.find(({ subject }) => subject === '生物')?.weight).toBe(3)
  expect(on(subjectsAfterYear([], eighth, { stage: 'senior', grade: 10 }))).toContain('化学')
})
