// All that follows from a paper's questions. None of it is stored, so a revision changes every figure at once.
import type { CurriculumEntry, ExamPaper, KnowledgeGap, TrainingStatus } from '#api/examPapersApi.ts'
import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import type { Person } from '#model/family/people.ts'
import { readHomeworkFrom } from '#model/practice/dimensions.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { examPassedAt } from '#model/practice/standing.ts'
import { findRequirement } from '#model/school/syllabus.ts'
import { familyOf } from '#seed/causeFamilies.ts'
import { SHEETS } from '#seed/sheets.ts'
import { dated } from '#server/days.ts'
import { countOf, groupsOf, shareOf, sumOf } from '#server/sums.ts'
import { pointOfRow, type QuestionRecord, writtenOf, wrongRowsOf } from './paperMarking.ts'
import { addPaperFigures, type PaperRecord, papersOf } from './papers.ts'
import { SAMPLE_NOTE } from './pictures.ts'
import { isAnswerLocked, isRemedied, questionView } from './remedies.ts'

const slipOf = (row: QuestionRecord) => writtenOf(row).slip

function trainingStatusOf(score: number | undefined): TrainingStatus {
  if (score === undefined) return 'untrained'
  return score < 60 ? 'weak' : score < 80 ? 'developing' : 'solid'
}

function curriculumOf(wrong: QuestionRecord[], studentId: string): CurriculumEntry[] {
  return groupsOf(wrong, (row) => pointOfRow(row).reqId).map(([reqId, rows]) => {
    const { name, module } = pointOfRow(rows[0])
    const score = masteryOf(studentId, reqId)?.score
    const slips = rows.flatMap((row) => slipOf(row) ?? [])
    return {
      reqId,
      shortName: name,
      trainingStatus: trainingStatusOf(score),
      wrongCount: rows.length,
      masteryScore: score ?? null,
      cause: slips.map(({ cause }) => cause).join('、'),
      gaps: slips.flatMap(({ gap }) => gap?.[0] ?? []),
      suggestion: slips[0]?.advice,
      domain: module,
      topic: name,
    }
  })
}

export const gapRowsOf = (paper: PaperRecord): QuestionRecord[] => wrongRowsOf(paper).filter((row) => slipOf(row)?.gap)

function knowledgeGapsOf(paper: PaperRecord, studentId: string): KnowledgeGap[] {
  return gapRowsOf(paper).map((row) => {
    const { reqId, name } = pointOfRow(row)
    return {
      key: row.id,
      reqId,
      shortName: name,
      point: slipOf(row)!.gap![0],
      elementText: name,
      trainingStatus: trainingStatusOf(masteryOf(studentId, reqId)?.score),
      wrongCount: 1,
      questionNos: [row.questionNo ?? ''],
      evidence: [row.attributionReason ?? ''],
    }
  })
}

function loopOf(paper: PaperRecord, gaps: KnowledgeGap[], studentId: string) {
  // Nothing is alike a composition or a drawing, so that none could ever be done.
  const rows = wrongRowsOf(paper).filter(({ questionType }) => !questionType)
  const knowledgeRows = [...new Set(gaps.map(({ reqId }) => reqId))].map((reqId) => {
    const requirement = findRequirement(reqId)
    const last = requirement && examPassedAt(studentId, requirement)
    const passedAt = last && last > paper.createdAt ? last : undefined
    return { reqId, status: passedAt ? 'done' : 'open', passedAt }
  })
  const progress = (total: number, done: number) => ({ total, done, pending: total - done })
  return {
    wrong: {
      ...progress(rows.length, countOf(rows, isRemedied)),
      notGenerated: countOf(rows, ({ variants }) => !variants?.length),
      blockedByStem: countOf(rows, ({ needsStemCompletion }) => needsStemCompletion),
    },
    knowledge: {
      ...progress(
        knowledgeRows.length,
        countOf(knowledgeRows, ({ passedAt }) => passedAt),
      ),
      promotionEnabled: true,
    },
    knowledgeRows,
  }
}

function evidenceLevelOf({ outcome, outcomeBasis, answerSource }: QuestionRecord) {
  if (outcome === 'unknown') return 'none'
  if (outcomeBasis === 'user' || outcomeBasis === 'not_attempted') return 'strong'
  return answerSource === 'ai' ? 'weak' : 'medium'
}

export function subjectGroupsOf({ pages, subject }: PaperRecord) {
  const labelled = pages.filter(({ sheet }) => sheet)
  const groups = groupsOf(labelled, ({ sheet }) => SHEETS[sheet!].subject).map(([name, own]) => ({
    subject: name,
    pageCount: own.length,
    pageIndexes: own.map(({ pageIndex }) => pageIndex),
    pageIds: own.map(({ pageId }) => pageId),
  }))
  const main = (groups.find((group) => group.subject === subject) ?? groups[0])?.subject
  const others = groups.filter((group) => group.subject !== main)
  return { multiple: groups.length > 1, main, groups, others, unlabeled: pages.length - labelled.length }
}

function figuresOf(paper: PaperRecord, studentId: string): Partial<ExamPaper> {
  const { questions = [], analysis } = paper
  // What a version before had is nothing to be shown until this one was analysed.
  if (!analysis) return { questions: undefined }
  const wrong = wrongRowsOf(paper)
  const judged = questions.filter(({ outcome }) => outcome !== 'unknown')
  const earned = sumOf(judged, ({ earnedScore = 0 }) => earnedScore)
  const fullScore = sumOf(questions, ({ maxScore = 0 }) => maxScore)
  // Where knowledge was missing, the page lists the question under that, whatever the slip is called.
  const familyOfRow = (row: QuestionRecord) => {
    if (slipOf(row)?.gap) return 'knowledge'
    return row.primaryErrorType ? familyOf(row.primaryErrorType) : 'unknown'
  }
  const familyProfile = groupsOf(wrong, familyOfRow).map(([family, rows]) => ({ family, count: rows.length }))
  const byCause = groupsOf(wrong, ({ primaryErrorType }) => primaryErrorType).filter(([cause]) => cause)
  const curriculum = curriculumOf(wrong, studentId)
  const knowledgeGaps = knowledgeGapsOf(paper, studentId)
  const remediation = loopOf(paper, knowledgeGaps, studentId)
  const subjectGroups = subjectGroupsOf(paper)
  const essay = questions.find((row) => row.essay)?.essay
  const rightCount = judged.length - wrong.length
  const weakest = curriculum[0] ? `，先从「${curriculum[0].shortName}」补起` : ''
  const origin = paper.pages.some(({ isDrawn }) => !isDrawn) ? `${SAMPLE_NOTE}：` : ''

  return {
    questions: questions.map((row) => questionView(row, paper, studentId)),
    questionSegments: paper.pages.some(({ ocrChars }) => ocrChars),
    ...(paper.kind === 'exam' && fullScore > 0 && { myScore: earned, fullScore }),
    summary: {
      questionCount: questions.length,
      wrong: wrong.length,
      unknown: questions.length - judged.length,
      // Nothing of nothing is no result.
      accuracyPct: judged.length ? shareOf(rightCount, judged.length) : null,
      scoreRatePct: fullScore ? shareOf(earned, fullScore) : null,
      subjectCount: subjectGroups.groups.length,
      topFamilies: familyProfile.slice(0, 2),
      essay: essay && { score: essay.score, maxScore: essay.maxScore },
    },
    analysis: {
      ...analysis,
      headline: questions.length
        ? `${origin}判出对错的 ${judged.length} 道题里做对 ${rightCount} 道${weakest}。`
        : `${origin}这些照片里没有读出题目。`,
      causes: byCause.map(([title = '', rows]) => ({ title, count: rows.length, detail: rows[0].attributionReason })),
      suggestions: wrong.flatMap((row) => slipOf(row)?.advice ?? []).slice(0, 3),
    },
    evidenceMix: Object.fromEntries(groupsOf(questions, evidenceLevelOf).map(([level, rows]) => [level, rows.length])),
    familyProfile,
    errorProfile: byCause.map(([errorType = '', rows]) => ({
      errorType,
      count: rows.length,
      family: familyOfRow(rows[0]),
    })),
    curriculum,
    knowledgeGaps,
    subjectGroups,
    pendingAppeals: countOf(questions, ({ appeal }) => appeal?.status === 'pending'),
    remediation,
    remediationTotal: remediation.wrong.total,
    remediationDone: remediation.wrong.done,
    remediationPending: remediation.wrong.pending,
    knowledgeTotal: remediation.knowledge.total,
    knowledgeDone: remediation.knowledge.done,
    knowledgePending: remediation.knowledge.pending,
    knowledgePromotionEnabled: true,
  }
}

addPaperFigures(figuresOf)

const papersInForce = (studentId: string) => papersOf(studentId).filter(({ isSuperseded }) => !isSuperseded)

readHomeworkFrom((studentId) => papersInForce(studentId).map(({ createdAt }) => dated(createdAt)))

/** The papers' share of the mistake book. */
export const paperMistakesOf = (studentId: string, reader: Person): MistakeFeedEntry[] =>
  papersInForce(studentId).flatMap((paper) =>
    wrongRowsOf(paper).map((row) => ({
      id: row.id,
      source: 'paper',
      subject: pointOfRow(row).subject,
      outcome: row.outcome === 'partial' ? 'partial' : 'wrong',
      occurredAt: paper.createdAt,
      contextLabel: paper.title,
      material: writtenOf(row).material,
      materialFrom: 'exam',
      questionText: row.stem,
      myAnswer: row.studentAnswer,
      curriculumNames: row.reqShortNames,
      ...(!(reader.roles.includes('student') && isAnswerLocked(row, paper, studentId)) && {
        correctAnswer: row.correctAnswer,
        wrongCause: row.primaryErrorType,
        analysis: slipOf(row)?.steps.join('\n'),
      }),
    })),
  )
