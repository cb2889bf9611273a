/*
 * Checks the caption for process and subject dimensions, with and without a score.
 */
import { expect, test } from 'vitest'
import { capabilityEvidenceText, type EvidenceRow } from './capabilityEvidence.ts'

const PROCESS = '专注力'
const SUBJECT = '计算'

// A confidence of 0.25 is under the limit of 0.3 and counts as weak; a missing one isn't weak and
// prints a dash. A score of 0 is still a score. An unknown pool outranks the count of 9.
test.each([
  [{ dimension: PROCESS, gradeScore: null }, true, '过程维度 · 暂无行为证据'],
  [{ dimension: PROCESS, gradeScore: 72 }, false, '按行为证据计分'],
  [{ dimension: SUBJECT, gradeScore: 72, confidence: 0.25 }, false, '证据不足 · 置信度 0.25'],
  [{ dimension: SUBJECT, gradeScore: 0, confidence: 0.8 }, false, '置信度 0.80'],
  [{ dimension: SUBJECT, gradeScore: 72 }, false, '置信度 —'],
  [
    { dimension: SUBJECT, gradeScore: null, gradePoolKnown: false, gradeTotalCount: 9 },
    true,
    '尚未生成学年评估 · 待重算',
  ],
  [{ dimension: SUBJECT, gradeScore: null, gradeTotalCount: 9 }, true, '本学年还没练过 · 共 9 个考点'],
  [{ dimension: SUBJECT, gradeScore: null }, true, '本学年暂无此类考点'],
] as [EvidenceRow, boolean, string][])('%o', (row, missed, text) => {
  expect(capabilityEvidenceText(row)).toEqual({ missed, text })
})
