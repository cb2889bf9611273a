// How the clauses of a sentence hang together, and what kind of sentence it is.
import { anyOf, type Detector, judged, occurs, shows, type Test, without } from './judging.ts'
import * as lists from './wordLists.ts'

/** What a clause begins with after "so", "as" and "since". */
const SUBJECT =
  '(i|you|he|she|it|we|they|there|the|a|an|my|your|his|her|its|our|their|this|that|these|those|everyone|someone|nobody|people)'
/** Verbs of a reason: "as he was tired", "as I didn't know", "as we wanted to win". */
const STATE =
  '(am|is|are|was|were|has|have|had|do|does|did|can|could|will|would|must|want|need|feel|felt|know|knew)(s|ed)?'

/** "as it was dark", "for he was ill"; not "as fast as he does" and "as I was leaving" */
const AS_REASON = new RegExp(`(?<! as \\w+) (as|for) ${SUBJECT} (\\w+ )?${STATE} (?!\\w+ing )`)
const SINCE_CLAUSE = new RegExp(` since ${SUBJECT} `)
/** "has lived here since she was five" tells since when. */
export const SINCE_THEN =
  / (have|has|had) .*since .*(born|years?|old|child|baby|young|little|left|came|moved|started|began|joined|met|was (five|six|seven|eight|nine|ten)) /

const cause = judged(
  anyOf(
    shows(/ (because|due to|thanks to|owing to|as a result of|now that) /),
    shows(AS_REASON),
    shows(/^ (since|as) (?!\w+ as |an? )\w/),
    // "for example", "as well" and "as usual" give no reason.
    shows(/ , (for|since|as) (?!example|instance|a |well|usual|\w+ as )\w/),
    ({ line }) => SINCE_CLAUSE.test(line) && !/ (have|has|had) /.test(line),
  ),
  anyOf(
    // "As he came in" is when or why.
    shows(/(?<! as \w+) as (i|you|he|she|it|we|they) /),
    shows(/ (happy|glad|sorry|sad|excited|surprised|proud|afraid) to | for \w{2,}ing | reason /),
    ({ line }) => SINCE_CLAUSE.test(line) && !SINCE_THEN.test(line),
  ),
)

/** "I wonder if", "He asked me if": no condition but a question retold. */
const RETOLD_QUESTION =
  / (wonder\w*|ask(s|ed|ing)?|know|knows|knew|sure|see|check|decide|doubt|remember|find out|care|matter|(ask|asked|tell|told) \w+) if /g
const condition = judged(
  without(RETOLD_QUESTION, shows(/(?<! as) if [\w']+ \w/)),
  // "Tell me if you are ill", "If possible, come early"
  shows(/ (ask|tell) \w+ if \w+ \w| if (possible|necessary|not) /),
)

/** "It rained, so we left"; not "so tired", "so that" and "I think so". */
const SO_THEN = new RegExp(` , so (?!(much|many|far|that|,) )\\w| so ${SUBJECT} (?!that )`)
const result = judged(
  anyOf(
    occurs(lists.RESULT_WORDS),
    shows(/ as a result (?!of )/),
    shows(/ (so|such) (\w+ ){0,8}that /),
    shows(SO_THEN),
    // "too heavy to carry", "old enough to go"
    shows(/ too \w+ (for \w+ )?to \w| enough (for \w+ )?to \w/),
  ),
  // "so tired I fell asleep"
  shows(/ so \w+ (i|he|she|it|we|they) /),
)

const conjunction = anyOf(
  shows(/\w (, )?(and|but|or|nor) \w/),
  shows(SO_THEN),
  shows(/ , (yet|for) (i|you|he|she|it|we|they) /),
)

const INTERJECTION = /^(\w+\s*[,!]+\s*)?((oh|ah|well|wow)[,\s]*)?/i
/** "What are you doing" and "How about a game" ask. */
const QUESTION = /^(what|how) (am|is|are|was|were|do|does|did|can|could|will|would|should|have|has|about)\b/i
const isExclamation: Test = ({ text }) => {
  const start = text.replace(INTERJECTION, '')
  return /!["')]*$/.test(text) && /^(what|how)\b/i.test(start) && !QUESTION.test(start)
}

export const CLAUSE_DETECTORS = {
  cause,
  ifcl: condition,
  result,
  conj: judged(conjunction),
  excl: judged(isExclamation),
} satisfies Record<string, Detector>
