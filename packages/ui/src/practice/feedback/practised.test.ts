/*
 * Checks the order in which continueTarget picks an address: the trimmed return address first,
 * then the requirement scope, then a plain session.
 */
import { expect, test } from 'vitest'
import type { FeedbackNavigationState } from '../feedbackNavigation.ts'
import { continueTarget, practisedOf } from './practised.ts'

/**
 * These characters have meanings of their own in a query, so the id comes back whole only when it
 * was encoded.
 */
const question = { _id: 'q1', content: '', knowledgePointIds: ['a&b#c%d+e'] }
const target = (fields: Partial<FeedbackNavigationState> = {}) =>
  continueTarget(practisedOf({ question, answer: '', reasoning: '', verification: '', ...fields }))

test('learning goes on where it came from, and any node id survives the address', () => {
  const scope = { scopeType: 'req', reqId: 'r1' } as const
  expect(target({ returnTo: ' /exam-papers?paper=1 ', requirementContext: { scope } })).toBe('/exam-papers?paper=1')
  expect(target({ returnTo: ' ', requirementContext: { scope } })).toMatch(/^\/session\?rscope=/)

  const { searchParams } = new URL(target({ progress: { nodeName: '函数 & 图象' } }), 'http://page')
  expect(Object.fromEntries(searchParams)).toEqual({ node: 'a&b#c%d+e', name: '函数 & 图象' })
  // No progress and no knowledge points leave the node id empty.
  expect(target({ question: { _id: 'q1', content: '' } })).toBe('/session')
})
