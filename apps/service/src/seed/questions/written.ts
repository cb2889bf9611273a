import type { QuestionRights } from '#api/copyrightAdminApi.ts'
import type { KeyPoint, PracticeQuestion } from '#api/practiceApi.ts'
import type { QuestionType } from '#domain/questionType.ts'

type Year = `${'一' | '二' | '三' | '四' | '五' | '六'}年级` | `${'初' | '高'}${'一' | '二' | '三'}`
/** "期中": not before its second half. */
export type Term = `${Year}${'上' | '下'}${'' | '期中'}`

/** A usual mistake: what is answered, the cause by which its subject calls it, and what went wrong. */
export type Slip = [answer: string, cause: string, detail: string]

/** A question with all that it takes to judge it. */
export interface Question extends PracticeQuestion {
  subject: string
  type: QuestionType
  answer: string
  keyPoints: KeyPoint[]
  /** The standard solution, rich HTML. */
  analysis: string
  difficulty: number
  knowledgePointIds: string[]
  /** Of a question that was made for a requirement: answers are booked there, under the short name `topic`. */
  reqId?: string
  topic?: string
  /** What a full answer in words says, each with the ways to say it: the source of a regular expression. */
  points?: [text: string, ways: string][]
  /** Where a reason is asked for: why the answer holds. Only who touches that has given one. */
  reason?: string
  /** What any wrong answer is put down to where nothing else is known of it; it is never sent to the page. */
  cause?: string
  /** The mistakes that pupils make most; they are never sent to the page. */
  slips?: Slip[]
  /** Of one whose figures were drawn: which drawing of its pattern it is, of how many. All of them share a fingerprint. */
  drawing?: { id: string; of: number }
  /** The term that teaches all of it, where that is later than its requirement's; it is never sent to the page. */
  since?: Term
  /** Asked once more after the pupil was done with it: mere practice, which counts for nothing and costs nothing. */
  isRepeat?: boolean
  /** Of a question that operators took into the bank; it is never sent to the page. */
  intake?: { source: string; at: string; isRealExam?: boolean; sourceNo?: string; copyright?: QuestionRights }
}

/** A question of the bank as it is written down. Its id `q-<point>` or `q-<point>-<number>` names its knowledge point. */
export type Written = Pick<Question, '_id' | 'subject' | 'type' | 'content' | 'answer' | 'analysis'> &
  Partial<Question> & {
    /** Key information of the stem and why it matters. */
    keys?: [text: string, expectation: string][]
    layers?: [
      statement: string,
      intent: string,
      knowledgePoint: string,
      knowledge: string,
      approach: string,
      mechanism: string,
    ]
  }

/** A question for the requirement that `topic` names. It hangs on no knowledge point; its list tells subject and stage. */
export type ForTopic = Omit<Written, 'subject' | 'type' | 'topic' | 'keys' | 'layers' | 'slips'> &
  Required<Pick<Written, 'topic' | 'keys' | 'layers' | 'slips'>>

export const pairs = (...lines: [left: string, right: string][]) => ({
  matchPairs: lines.map(([left, right]) => ({ left, right })),
  matchLeft: lines.map(([left]) => left),
  // The right side stands in another order than the left one.
  matchOptions: lines.map((_, index) => lines[(index * 3 + 2) % lines.length]![1]),
  answer: lines.map((pair) => pair.join('→')).join('|'),
})
