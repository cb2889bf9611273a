/*
 * Supplies the tests with a small textbook and one lesson requirement. Ids are built from the
 * subject, the term and the unit's index, so an expected value such as "数学:数学下:l3" shows where the
 * lesson stands.
 */
import type { LessonRequirement, TextbookSyncView } from '#service/api/textbookSyncApi.ts'

/** Two volumes of `units / 2` units, two lessons in each; the lesson "复习" has no requirement. */
export function textbook(subject: string, more: Partial<TextbookSyncView> = {}, units = 4): TextbookSyncView {
  // The count should be even, so that `start` and `end` are whole positions: 4 units give volumes
  // from 0 to 2 and from 2 to 4, in line with the split of the steps.
  const half = units / 2
  const volumes = ['上', '下'].map((term, at) => ({
    volumeId: `${subject}${term}`,
    name: `八年级${term}册`,
    unitCount: half,
    start: at * half,
    end: (at + 1) * half,
  }))
  // `more` is spread last and replaces whole fields, so an override of `catalog` or `subjects` has
  // to be complete.
  return {
    subject,
    subjects: ['数学', '物理'].map((name) => ({
      subject: name,
      version: 'pep',
      versionLabel: '人教版',
      catalogId: name,
    })),
    catalog: { id: `${subject}目录`, version: 'pep', versionLabel: '人教版' },
    books: [{ version: 'pep', catalogId: `${subject}目录` }],
    volumes,
    sections: [{ grade: 8, gradeLabel: '初二', volumeIds: volumes.map(({ volumeId }) => volumeId) }],
    steps: Array.from({ length: units }, (_, index) => ({
      index,
      volumeId: volumes[index < half ? 0 : 1].volumeId,
      volumeName: '',
      unitName: `单元${index}`,
      lessons: [
        { id: `r${index}`, name: '复习', requirementBasis: null },
        { id: `l${index}`, name: `${subject}课${index}`, requirementBasis: 'lesson' },
      ],
    })),
    total: units,
    cursor: 2,
    grade: 8,
    ...more,
  }
}

/**
 * Only b has a contract, elements and mastery, so a stands for a requirement without them. In the
 * elements of b the first direction repeats the contract's sentence, while the second differs from
 * 能比较大小.
 */
export const REQUIREMENT: LessonRequirement = {
  unitId: 'u1',
  basis: 'lesson',
  content: [
    { role: 'heading', text: '数与式' },
    { text: '1.1 会**估算**；', childNo: '1.1', reqId: 'a' },
    { text: '(1)认识A；理解B(见图；表)；会C', reqId: 'b', shortName: '**乘方**' },
  ],
  academic: [],
  reqIds: ['a', 'b'],
  contracts: { b: { level: '理解', gradeCap: '6', canDo: ['能说出底数', '能比较大小'], notYet: ['负指数'] } },
  elements: {
    b: {
      directions: [
        { i: 0, canDoText: '能说出底数', elements: ['指出Power的底'] },
        { i: 1, canDoText: '已经改写的句子', elements: ['过时的要素'] },
      ],
    },
  },
  mastery: {
    b: {
      score: 42.5,
      level: 'pass',
      baseLevel: 2,
      masteryDetail: { source: 'evolution', initial: 50.1, confidence: 0.4 },
    },
  },
  modeStats: {},
}
