import { expect, test } from 'vitest'
import {
  addDaysToLocalKey,
  evidenceTotal,
  examPaperChangeNote,
  isMostlyInferred,
  judgementStateOf,
  normalizeExamPaperKind,
  rotatePage,
  shortDateLabel,
} from './examPapers.ts'

test('the change note tells known changes once and in order', () => {
  expect(examPaperChangeNote(['page_rotated', ' pages_added', 'page_rotated', 'other'])).toMatch(
    /^新增了照片、照片已摆正，下面/,
  )
  expect([examPaperChangeNote(['other']), examPaperChangeNote(null)]).toEqual(['', ''])
})

test('free values fall back', () => {
  expect([' Homework ', 'quiz', null].map(normalizeExamPaperKind)).toEqual(['homework', 'exam', 'exam'])
  expect(['partial', 'blank', 'unknown', undefined].map(judgementStateOf)).toEqual([
    'judged',
    'unanswered',
    'undecided',
    'undecided',
  ])
  expect([rotatePage(90, 'left'), rotatePage(45, 'right'), rotatePage(270, 'right'), rotatePage(270, '180')]).toEqual([
    0, 90, 0, 90,
  ])
})

test('more than half of the evidence has to be inferred', () => {
  expect(evidenceTotal({ strong: 2, medium: -1, weak: null, none: 3 })).toBe(5)
  expect([
    isMostlyInferred({ weak: 3 }, 6),
    isMostlyInferred({ weak: 4 }, 6),
    isMostlyInferred({ weak: 4 }, 0),
  ]).toEqual([false, true, false])
})

test('days of the paper list', () => {
  expect(addDaysToLocalKey('2026-02-28', 1)).toBe('2026-03-01')
  expect(addDaysToLocalKey('2026-01-01', -1)).toBe('2025-12-31')
  expect(shortDateLabel('2026-03-05')).toBe('3月5日')
  expect(shortDateLabel('2026-03-05', '2026-12-31')).toBe('3月5日')
  expect(shortDateLabel('2026-03-05', '2025-12-31')).toBe('2026年3月5日')
})
