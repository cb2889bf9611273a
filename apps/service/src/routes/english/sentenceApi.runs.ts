import type {
  SentenceCashResult,
  SentenceRound,
  SentenceRun,
  SentenceSubmitResult,
  sentenceApi,
} from '#api/sentenceApi.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { commonMistakes } from '#model/judge/sentenceMistakes.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { allWrittenSentences } from '#model/work/english/englishDays.ts'
import { countEnglishWords, givenWordHint } from '#page/english/givenWord.ts'
import {
  GRAMMAR_FEATURES,
  grammarFeatureName,
  grammarFeatureOf,
  SENTENCE_VERBS,
} from '#page/english/grammarFeatures.ts'
import { seededShuffle, sentenceSeed } from '#page/sentence/board/ringEntries.ts'
import { sentencePreCheck } from '#page/sentence/checks/preCheck.ts'
import { LONGEST_SENTENCE } from '#page/sentence/checks/reading.ts'
import { VERB_DETECTORS } from '#page/sentence/checks/verbDetectors.ts'
import { answer } from '#server/answer.ts'
import { dated, fileByTime } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'
import { countOf, sumOf } from '#server/sums.ts'
import '#model/history/englishDays.ts'

interface Run extends Pick<SentenceRun, 'runNo' | 'steps' | 'banked'> {
  status: 'active' | 'failed' | 'cashed'
  roundNo: number
  /** The keys drawn so far. */
  requirements: string[]
  /** Verdict and payout are kept, to be given once more to a page that never got them. */
  verdict?: SentenceSubmitResult
  payout?: SentenceCashResult
}

/** What each step after the warm-up draws from; one sentence can meet any row of draws. */
const DRAWS = [
  ['past', 'prog', 'perf', 'future', 'modal', 'neg'],
  ['time', 'place'],
  ['possess', 'num', 'pl', 'poss'],
  ['cause', 'conj', 'ifcl'],
]
const TOP_STEP = DRAWS.length + 1
const FLUENCY_NOTE =
  '句子通不通顺，这里只查了常见的错误：主谓一致、否定、单复数、动词形式、冠词、代词、介词、连词和比较级。'

const machineOf = perPupil('sentenceRuns', 1, (): { run?: Run } => ({}))
const recordsOf = (id: string) => allWrittenSentences().filter(({ studentId }) => studentId === id)

/** The same in every round of a run. */
const shuffled = <Entry>(entries: readonly Entry[], { runNo }: Run, salt: number) =>
  seededShuffle(entries, sentenceSeed('run', runNo, salt))

const verbOf = (run: Run) => shuffled(SENTENCE_VERBS, run, 0)[0].base

/** Every pass doubles what is at stake. */
const runView = ({ runNo, steps, banked, status }: Run): SentenceRun => ({
  runNo,
  steps,
  banked,
  status,
  stepNo: Math.min(steps + 1, TOP_STEP),
  stepValue: Math.max(1, banked),
  topStep: TOP_STEP,
})

function roundOf(run: Run): SentenceRound {
  const verb = verbOf(run)
  const verbRing = shuffled(SENTENCE_VERBS, run, 1).map(({ base }) => base)
  const requirements = run.requirements.map((key) => grammarFeatureOf(key)!)
  const rings = { verbRing, verbIdx: verbRing.indexOf(verb), reqRing: shuffled(GRAMMAR_FEATURES, run, 2) }
  return { roundNo: run.roundNo, verb, ...rings, requirements, req: requirements.at(-1) ?? null, run: runView(run) }
}

/** The round that waits for a sentence, drawn now if the last one was passed. */
function goOn(run: Run, pupil: Pupil): SentenceRound {
  if (run.verdict) {
    requireTimeLeft(pupil)
    run.requirements.push(shuffled(DRAWS[run.steps - 1], run, 2 + run.steps)[0])
    run.roundNo++
    run.verdict = undefined
  }
  return roundOf(run)
}

/** Only what is certain: what the page's own checks see, and the commonest mistakes in place of how the sentence reads. */
function judgeSentence(run: Run, text: string) {
  const verb = verbOf(run)
  const check = sentencePreCheck(text, verb, run.requirements)
  const found: [fault: string, reason: string][] = []
  if (check.verb.reason === 'misspelled') found.push(['verb', `${givenWordHint(check.verb, verb)}。`])
  else if (!check.verb.used) found.push(['verb', `句子里没有用上 ${verb}，它的变形也没有出现。`])
  if (!check.hasSubject) found.push(['subject', '句首没有主语：先写出是谁做这件事。'])
  for (const { k, state } of check.reqs) {
    // "I have putted" shows no tense, but only because the verb is misspelt.
    if (check.verb.reason === 'misspelled' && k in VERB_DETECTORS) continue
    if (state === 'pending') found.push(['req', `没有做到「${grammarFeatureName(k)}」。`])
  }
  for (const mistake of commonMistakes(text)) found.push(['grammar', mistake])
  const met = check.reqs.filter(({ state }) => state === 'done').map(({ k }) => `做到了「${grammarFeatureName(k)}」。`)
  return { found, met }
}

function payOut(studentId: string, run: Run): SentenceCashResult {
  const paid = earnBeans(studentId, run.banked, 'sentence', { note: '句子补全' })
  recordsOf(studentId).findLast(({ runNo }) => runNo === run.runNo)!.paid = paid
  run.payout = { amount: run.banked, paid }
  run.status = 'cashed'
  run.banked = 0
  return run.payout
}

answer<typeof sentenceApi.start, { resume?: boolean }>('POST /students/:id/sentence/start', ({ pupil, body }) => {
  const machine = machineOf(pupil._id)
  if (body.resume && machine.run?.status === 'active') return goOn(machine.run, pupil)
  // What was won stays the pupil's, but not once a further requirement was drawn: a new start would be the way round it.
  if (machine.run?.verdict && machine.run.banked > 0) payOut(pupil._id, machine.run)
  requireTimeLeft(pupil)
  const records = recordsOf(pupil._id)
  const runNo = 1 + (machine.run?.runNo ?? Math.max(0, ...records.map((record) => record.runNo)))
  const roundNo = 1 + (machine.run?.roundNo ?? records.length)
  machine.run = { runNo, roundNo, steps: 0, banked: 0, status: 'active', requirements: [] }
  return roundOf(machine.run)
})

answer<typeof sentenceApi.submit, { roundNo: number; text: string }>(
  'POST /students/:id/sentence/submit',
  { roundNo: 'number', 'text!': 'text' },
  ({ pupil: { _id: studentId }, body: { roundNo, text } }) => {
    const { run } = machineOf(studentId)
    if (run?.roundNo !== roundNo) throw badRequest('这一轮已经过去了，请重新开始一串')
    if (run.verdict) return run.verdict
    if (run.status !== 'active') throw badRequest('这一串已经结束了，请重新开始一串')
    if (text.length > LONGEST_SENTENCE) {
      return { blocked: true, message: `一句话最多 ${LONGEST_SENTENCE} 个字符，删短一些再提交。` }
    }
    if (countEnglishWords(text) < 2) return { blocked: true, message: '一句话至少要有主语和谓语两个词。' }

    const { runNo, stepNo, stepValue: value } = runView(run)
    const requirements = [...run.requirements]
    const record = {
      studentId,
      runNo,
      stepNo,
      verb: verbOf(run),
      req: requirements.at(-1),
      requirements,
      text,
      ...dated(),
    }
    if (modelFails('sentence_judge')) {
      fileByTime(allWrittenSentences(), { ...record, verdict: 'unjudged', bankedAfter: run.banked })
      return { verdict: 'unjudged', judgeSkipped: 'timeout', settle: { stepNo, banked: run.banked }, run: runView(run) }
    }

    const { found, met } = judgeSentence(run, text)
    const isPassed = found.length === 0
    const verdict = isPassed ? 'pass' : 'fail'
    const reasons = isPassed ? [`有主语，也用上了 ${record.verb}。`, ...met] : found.map(([, reason]) => reason)
    const delta = isPassed ? value : -run.banked
    run.banked += delta
    if (isPassed) run.steps++
    else run.status = 'failed'
    const { banked } = run
    const faults = [...new Set(found.map(([fault]) => fault))]
    const beans = { nominalBeans: isPassed ? value : undefined, runDelta: delta, bankedAfter: banked }
    fileByTime(allWrittenSentences(), { ...record, verdict, reasons, faults, ...beans })

    const autoCash = run.steps === TOP_STEP
    const note = isPassed ? FLUENCY_NOTE : undefined
    const settle = { note, stepNo, value, delta, banked, autoCash, paid: autoCash ? payOut(studentId, run).paid : 0 }
    const nextToken = run.status === 'active' ? `after-${roundNo}` : undefined
    run.verdict = { verdict, reasons, settle, run: runView(run), nextToken }
    return run.verdict
  },
)

answer<typeof sentenceApi.next, { token: string }>('POST /students/:id/sentence/next', ({ pupil, body }) => {
  const { run } = machineOf(pupil._id)
  if (run?.status !== 'active' || run.verdict?.nextToken !== body.token)
    throw badRequest('这一步已经取过，或者这一串已经结束')
  return goOn(run, pupil)
})

answer<typeof sentenceApi.cash, { runNo?: number }>(
  'POST /students/:id/sentence/cash',
  { runNo: 'number' },
  ({ pupil, body }) => {
    const { run } = machineOf(pupil._id)
    const isMeant = run && (body.runNo ?? run.runNo) === run.runNo
    if (!isMeant || !(run.payout || run.banked)) throw badRequest('这一串没有可以收下的糖豆')
    return run.payout ?? payOut(pupil._id, run)
  },
)

answer<typeof sentenceApi.stats>('GET /students/:id/sentence/stats', ({ pupil }) => {
  const { run } = machineOf(pupil._id)
  const rounds = recordsOf(pupil._id).map((record, at) => ({ ...record, roundNo: at + 1, scored: record.stepNo > 1 }))
  const count = (wanted: string) => countOf(rounds, ({ verdict }) => verdict === wanted)
  const pass = count('pass')
  return {
    total: rounds.length,
    scored: countOf(rounds, ({ scored }) => scored),
    pass,
    passRate: pass && pass / (pass + count('fail')),
    unjudged: count('unjudged'),
    paidTotal: sumOf(rounds, ({ paid = 0 }) => paid),
    run: run && runView(run),
    recent: rounds.slice(-12).reverse(),
  }
})
