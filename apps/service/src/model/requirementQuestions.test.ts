import { expect, test } from 'vitest'
import { serviceForTests } from '#server/testing.ts'
import { askWithin } from './requirementQuestions.ts'
import { requirementsOf } from './syllabus.ts'

const { service } = await serviceForTests()

test.each([
  ['its own', '语文', '汉语拼音', 'fp-q-first-pinyin'],
  ["a neighbour's, without one of its own", '数学', '东、南、西、北', 'fp-q-first-money'],
  ['one of the primary school, when its years have none', '语文', '书信与通知', expect.stringContaining('first')],
])('a requirement for young pupils is asked with %s', async (_, subject, topic, fingerprint) => {
  const requirement = requirementsOf(subject).find(({ name }) => name === topic)!
  const question = await service.inWorld(() => askWithin('s-xiaomiao', [requirement]))
  expect(question).toMatchObject({ topic, fingerprint })
})
