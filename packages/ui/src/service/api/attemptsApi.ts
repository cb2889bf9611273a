import { withEnglishTreeLeafCounts } from '../leafCounts.ts'
import { submitAttemptStream } from '../streams.ts'
import { get, getList, post } from './http.ts'
import { param, path } from './path.ts'
import type { KeyPoint, PracticeQuestion } from './practiceApi.ts'
import { joinQuery } from './query.ts'
import type { ReviewCoverage, ReviewJudgeResult, ReviewMark } from './questionReviewApi.ts'

export type ReviewAttempt = ReviewMark & { judge: ReviewJudgeResult | null; createdAt: string | Date }

type HelpViewed = { figure?: boolean; keyPointsRevealed?: boolean; segmentRevealed?: boolean }

/** What the pupil had written at a time in milliseconds. */
export type TextSnapshot = { v: string; t: number }

export type AttemptSubmission = {
  studentId: string
  questionId: string
  answer: string
  reasoning: string
  verification: string
  mode: 'formal' | 'practice'
  sessionId: string | null
  reviewAttempts: ReviewAttempt[]
  durationMs?: number
  planTaskId?: string
  clientInfo: { clientType: 'electron' | 'mobile' | 'web'; clientVersion: string }
  reasoningInputStats?: { editCount: number; charsTyped: number; deletes: number; spanMs: number }
  helpViewed: HelpViewed
  answerChanges?: TextSnapshot[]
  reviewSkipped?: boolean
  reasoningChanges?: TextSnapshot[]
  waitSeconds?: number
  reasoningPromptShown?: boolean
}

/** `blank` is an empty box; what is written there and tells nothing of the way is `unclear`. */
export type ReasoningLevel = 'clear' | 'partial' | 'error' | 'unclear' | 'blank'

export type CorrectnessKeyPoint = { text: string; hit: boolean; reason?: string }

export type VerificationEval = { level: Exclude<ReasoningLevel, 'unclear'>; score: number; note?: string; how?: string }

export type SoloLevel = 'P' | 'U' | 'M' | 'R' | 'E'

/** `gap` counts the levels above (or below) what the question asks for. */
export type SoloAssessment = { level: SoloLevel; gap: number; target: SoloLevel; note?: string }

export type RequirementMasteryEntry = {
  reqId: string
  shortName: string
  oldScore: number
  newScore: number
  delta: number
  /** Empty: nothing is left to practise. */
  gaps?: string[]
}

export type CapabilityDelta = {
  dimension: string
  delta: number
  basis?: string
  difficultyFactor?: number
  difficultyBand?: number
  balanceFactor?: number
  systemAdjusted?: boolean
}

export type RelatedDelta = {
  knowledgeNodeId: string
  name: string
  oldScore: number
  newScore: number
  delta: number
}

export type TheoremDimensions = {
  recognition: number
  conditionCheck: number
  application: number
  coherence: number
}

export type TheoremDelta = {
  theoremId: string
  theoremName: string
  overallOld: number
  overallNew: number
  dimsOld: TheoremDimensions
  dimsNew: TheoremDimensions
}

export type ReviewEval = {
  reviewLevel: 'excellent' | 'partial' | 'weak' | 'not_reviewed'
  sReview: number
  hPositive: number
  hNegative: number
}

export type ErrorAnalysis = {
  hasError: boolean
  errorType?: string
  primaryErrorType?: string
  errorTypes?: string[]
  detail?: string
  confidence?: number
  arbitrated?: { from: string; to: string; by?: string; at?: string }
}

export type AnswerDispute = {
  conflict: boolean
  studentCorrect: boolean
  questionAnswerWrong: boolean
  evidenceSkipped: boolean
  explanation?: string
  correctAnswer?: string
}

export type SkillEvent = {
  skillId: string
  name: string
  iconUrl?: string
  domain?: string
  level: number
  fromLevel?: number
  levelDescription?: string
}

export type PetExpGrant = {
  granted: boolean
  delta: number
  level: number
  exp: number
  maxed: boolean
  levelUp?: boolean
  canLevelUp?: boolean
  attrGain?: { label: string; value: number }
}

export type AttemptResult = {
  attemptId: string
  eventId: string
  /** Null: not judged. */
  isCorrect: boolean | null
  isPerfect: boolean
  /** 0 to 1. */
  correctnessScore?: number
  correctnessKeyPoints?: CorrectnessKeyPoint[]
  correctnessScoreSource?: 'slot_ratio' | 'multi_select' | 'key_points' | 'ai' | 'binary'
  correctnessReason?: string
  scoringScope?: 'objective' | 'objective_partial' | 'mixed' | 'subjective'
  /** Missing where nothing was said and nothing had to be: a word known by heart, a child that can hardly write yet. */
  reasoningLevel?: ReasoningLevel
  reasoningScore?: number
  verificationEval?: VerificationEval
  solo?: SoloAssessment
  /** Pending evidence counts once a follow-up has confirmed it. */
  evidenceStatus: 'applied' | 'pending' | 'skipped'
  /** Added by the page: the follow-up questions have decided. */
  isFollowedUp?: boolean
  evidenceScore: number
  /** Scored by rules because no analysis was available. */
  degraded?: boolean
  masteryDelta: number
  newMasteryScore: number
  requirementMastery?: RequirementMasteryEntry[]
  capabilityDeltas?: CapabilityDelta[]
  relatedDeltas?: RelatedDelta[]
  theoremDeltas?: TheoremDelta[]
  reviewEval?: ReviewEval
  errorAnalysis?: ErrorAnalysis
  recommendation?: string
  teachingImageId?: string
  answerDispute?: AnswerDispute
  /** What it was judged by, where that may have been corrected since the question was handed out. */
  standardAnswer?: string
  figureBonusApplied?: boolean
  promotionReady?: boolean
  promotionResult?: { passed: boolean; fromLevel: string; toLevel: string }
  remediationFirstPerfect?: { bonusBeans: number; metacognitionPoints: number }
  skillEvents?: { gained?: SkillEvent[]; upgraded?: SkillEvent[] }
  candyReward?: number
  creditCost?: number
  petExp?: PetExpGrant
  combo?: number
  assessed?: boolean
}

export type AttemptCurriculum = {
  reqId: string
  shortName?: string
  domain?: string
  stage?: string
  topic?: string
  direction?: string
  element?: string
  modeId?: string
}

export type AttemptHistoryItem = {
  id: string
  createdAt: string
  subject?: string
  isCorrect?: boolean | null
  correctnessScore?: number
  isPerfect?: boolean
  mode: 'practice' | (string & {})
  /** Set for sentence-by-sentence reading. */
  passageId?: string
  sentenceIndex?: number
  reviewCount: number
  hasVerification: boolean
  durationSeconds?: number
  /** From generation to submission; stands in for a missing duration. */
  elapsedSeconds?: number
  question: { content: string; type: string; difficulty?: number }
  curriculum?: AttemptCurriculum
}

export type AttemptDetail = {
  questionId: string
  createdAt: string
  isCorrect?: boolean | null
  correctnessScore?: number
  isPerfect?: boolean
  mode: 'practice' | (string & {})
  passageId?: string
  sentenceIndex?: number
  evidenceStatus?: string
  answerDispute?: AnswerDispute
  durationSeconds?: number
  elapsedSeconds?: number
  curriculum?: AttemptCurriculum
  knowledgeNodeId?: string
  /** Missing from incomplete old records. */
  question?: Pick<
    PracticeQuestion,
    'content' | 'type' | 'options' | 'answer' | 'difficulty' | 'subject' | 'figureImageId' | 'analysis'
  > & {
    keyPoints?: KeyPoint[]
    copyright?: { analysisTruncated?: boolean; copyProtected?: boolean }
  }
  answer: string
  reasoning: string
  verification: string
  reviewAttempts: {
    selectionText: string
    text: string
    judge?: { coverage: ReviewCoverage; reason?: string } | null
  }[]
  reviewEval?: ReviewEval
  answerChanges?: (string | TextSnapshot)[]
  helpViewed?: HelpViewed
  reviewSkipped?: boolean
  reasoningChanges?: TextSnapshot[]
  waitSeconds?: number
  reasoningPromptShown?: boolean
  chatMessages?: { role: 'student' | (string & {}); content: string; at: string }[]
  aiAnalysis?: {
    /** As it was before the follow-up. */
    evidenceStatus?: string
    correctnessScore?: number
    reasoningLevel?: ReasoningLevel
    reasoningScore?: number
    verificationEval?: VerificationEval
    solo?: SoloAssessment
    errorAnalysis?: ErrorAnalysis
    recommendation?: string
    capabilityDeltas?: CapabilityDelta[]
    evidenceScore?: number
    skillEvents?: AttemptResult['skillEvents']
  }
  scoreImpact?: { oldMasteryScore: number; newMasteryScore: number; masteryDelta: number }
  relatedDeltas?: RelatedDelta[]
  theoremDeltas?: TheoremDelta[]
  misconceptionHits: { name: string; hit: boolean; basis?: string }[]
}

export type ScoreRecoveryResult = {
  mastery: { old: number; new: number; recovered: number }
  evidence: { old: number; new: number; recovered: number }
  coverage: number
  recoverRatio: number
  keyPointCount: number
  hitCount: number
  keyPoints: CorrectnessKeyPoint[]
  metacognitionPoints: number
  sugarBeans: number
  aiSummary?: string
  /** Nothing is paid a second time. */
  alreadyRecovered: boolean
}

export const attemptsApi = {
  submit: (payload: AttemptSubmission) => post<AttemptResult>(path`/attempts`, withEnglishTreeLeafCounts(payload)),
  submitStream: submitAttemptStream,
  /** Newest first. */
  history: (studentId: string, date?: string) =>
    getList<AttemptHistoryItem>(
      path`/attempts/history${joinQuery(param`studentId=${studentId}`, date && param`date=${date}`)}`,
    ),
  activeDays: (studentId: string, from: string, to: string) =>
    getList<{ date: string; count: number }>(path`/attempts/active-days?studentId=${studentId}&from=${from}&to=${to}`),
  detail: (attemptId: string, studentId: string) =>
    get<AttemptDetail>(path`/attempts/${attemptId}?studentId=${studentId}`),
  analysisInfo: (studentId: string, subject?: string) =>
    get<{ model: string; maxWaitMs: number; stream: boolean }>(
      path`/students/${studentId}/analysis/info${joinQuery(subject && param`subject=${subject}`)}`,
    ),
  arbitrateError: (attemptId: string, { studentId, to, by }: { studentId: string; to: string; by: string }) =>
    post(path`/attempts/${attemptId}/error-arbitration`, { studentId, to, by }),
  recoverScore: (attemptId: string, request: { studentId: string; selfAnalysis: string }) =>
    post<ScoreRecoveryResult>(path`/attempts/${attemptId}/recover-score`, request),
}
