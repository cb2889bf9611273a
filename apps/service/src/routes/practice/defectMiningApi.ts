import type { DefectProbeStep, defectMiningApi } from '#api/defectMiningApi.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { careFor } from '#domain/troubles.ts'
import { sessions } from '#model/family/sessions.ts'
import { GIVES_UP } from '#model/judge/claims.ts'
import { judgeAnswer, usualMistakeOf } from '#model/judge/judge.ts'
import { givesReason, ownWordsIn } from '#model/judge/ownWords.ts'
import { judgeReasoning } from '#model/judge/reasoning.ts'
import { matches } from '#model/judge/shortAnswers.ts'
import { inLetters, plain, plainAnalysisOf } from '#model/judge/wording.ts'
import { formMissingIn, unfinishedSumIn } from '#model/judge/workings.ts'
import { type Attempt, changeAttempt, findAttempt, isRightByNow } from '#model/practice/attempts.ts'
import { findQuestion, type Question } from '#model/practice/questions.ts'
import { isTorn } from '#model/work/answers/advice.ts'
import { confirmAttempt } from '#model/work/answers/answering.ts'
import { answer } from '#server/answer.ts'
import { isFigures } from '#server/quantities.ts'
import { memory } from '#server/store.ts'
import { think } from '#server/thinking.ts'

type Kind = 'worked' | 'known' | 'language' | 'written'

/** What there is to ask about a result differs from what there is about a line of a poem. */
function kindOf(question: Question): Kind {
  if ((question.points ?? []).length > 1) return 'written'
  if (question.subject === '英语') return 'language'
  const { subject, answer: standard } = question
  // A year is known, and not worked out.
  const isResult = subject !== '历史' && isFigures(plain(standard))
  const isWorkedOut = subject === '数学' || isResult || /[+−×÷=]/.test(plainAnalysisOf(question))
  return isWorkedOut ? 'worked' : 'known'
}

const WORDS = {
  questions: {
    worked: [
      '你是从题目里的哪个条件开始想的?为什么先用它?',
      '如果把这个条件改掉,答案会怎样变?说说理由。',
      '用自己的话讲给同学听:这类题最关键的一步是什么?',
    ],
    known: [
      '题目里的哪个词提醒了你?它让你想到学过的什么?',
      '有没有容易和它弄混的?你怎么把它们分开?',
      '要是同学答错了,你会怎样讲给他听?',
    ],
    language: [
      '句子里的哪个词告诉你该这样答?',
      '这里用到了哪一条规则?用自己的话说说。',
      '要是同学答错了,你会提醒他注意什么?',
    ],
    written: [
      '题目要你说清哪几点?哪一点还可以补充?',
      '你的看法有什么依据?从题目里或学过的知识里找一个。',
      '把你的想法连成两三句话,讲给没做过这道题的同学听。',
    ],
  } satisfies Record<Kind, string[]>,
  feedback: {
    clear: '说到点子上了。',
    clue: '对,关键就在这里。',
    place: '好,你是从这里看起的。',
    partial: '有自己的想法,说出依据会更清楚。',
    vague: '再具体一点会更好,比如说说你是从哪里看出来的。',
  },
  /** Of a last answer that was worse, or better, than the outcome. */
  summary: {
    mastered: '几次回答合起来看,你的想法是清楚的。',
    not_mastered: '这一次说到点子上了,前面几次还不够清楚。',
  },
  outcome: { mastered: '你能说清自己的想法,这道题算数。', not_mastered: '先把关键条件找出来,再练一道同类的题。' },
  unexplained: '答案是对的,理由还要再说清楚一些。再练一道同类的题,边做边说理由。',
}

const WORDS_FOR_CHILDREN: typeof WORDS = {
  questions: {
    worked: ['题目里的哪个地方帮你找到了答案?', '为什么是这个答案?', '你来当小老师:做这道题,先想什么,再想什么?'],
    known: [
      '题目里的哪个地方帮你想起了答案?',
      '这个答案说的是什么意思?用自己的话说说。',
      '要是同学忘了,你怎么帮他想起来?',
    ],
    language: ['句子里的哪个词帮你找到了答案?', '为什么是这个答案?', '你来当小老师:做这道题,要提醒大家注意什么?'],
    written: ['题目问了几件事?你都说到了吗?', '你为什么这样想?', '你来当小老师:把答案从头到尾讲一遍。'],
  },
  feedback: {
    clear: '说得真清楚!',
    clue: '对,就是这里!',
    place: '好,你是从这里看起的!',
    partial: '你有自己的想法!再多说一点会更清楚。',
    vague: '再多说一点会更好,比如你看了题目里的哪个地方。',
  },
  summary: {
    mastered: '把你几次说的话合起来,意思就很清楚了!',
    not_mastered: '这一次说得真清楚!前面几次说得还太少。',
  },
  outcome: { mastered: '你会讲给别人听,这道题真的懂了。', not_mastered: '把题目再读一遍,然后练一道差不多的题。' },
  unexplained: '答案是对的,为什么是它,还要再说清楚一点。再练一道差不多的题,边做边讲给大人听。',
}

type Level = keyof typeof WORDS.feedback

/** "光会不会拐弯？" and "跑得快还是慢？" offer the words of their answer. */
const OFFER = /([会能要])不\1|.还是./

/** Whether a reply shows an undecided answer to be right. As words of a hint may lead astray, it takes a point where there are any. */
function showsRight(question: Question, reply: string): boolean {
  if (!question.points) return givesReason(question, reply)
  const hints = question.keyPoints.flatMap(({ expectation }) => expectation.split(/[。？！]/))
  const offers = hints.flatMap((hint) => OFFER.exec(hint)?.slice(0, 1) ?? []).map(inLetters)
  const own = ownWordsIn({ ...question, options: hints.filter((hint) => !OFFER.test(hint)) }, reply)
  const chosen = own
    .split(/(?<=[,;。!?])/)
    .filter((clause) => !offers.some((offer) => inLetters(clause).includes(offer)))
  return (judgeAnswer(question, chosen.join('')).keyPoints ?? []).some(({ hit }) => hit)
}

/** Where the answer left something out, only what makes up for it is to the point. */
function levelOfReply(question: Question, { result }: Attempt, reply: string): Level {
  const isOpen = result.isCorrect === null
  if (isOpen && showsRight(question, reply)) return 'clear'
  const judged = judgeReasoning(question, reply).level
  const level = judged === 'clear' || judged === 'partial' ? judged : 'vague'
  if (isOpen && question.points && level === 'clear') return 'partial'
  const missing = (result.correctnessKeyPoints ?? []).filter(({ hit }) => !hit)
  if (!missing.length) return level
  const said = judgeAnswer(question, reply).keyPoints ?? []
  if (said.some(({ text, hit }) => hit && missing.some((point) => point.text === text))) return 'clear'
  return level === 'clear' ? 'partial' : level
}

/** English words that stand in all sentences to choose from belong to what was asked: "lunch" for "午饭". */
const sharedWordsIn = ({ subject, options = [] }: Question): string[] => {
  const [first = [], ...others] = options.map((option): string[] => option.toLowerCase().match(/[a-z]{4,}/g) ?? [])
  return subject === '英语' && others.length
    ? first.filter((word) => others.every((words) => words.includes(word)))
    : []
}

const POINTING =
  /^(?:因为|(?:题目|题|句子|横线|空格?)(?:里|中|[前后]面)?的?|我?看[到见]?了?|有|是)+|(?:这?[一两]?[个句]?(?:词|字|话|地方))?[吧呀啊]?$/g

/**
 * How a reply names a place in the question that leads to the answer, and not just all of it: "clue" where it is the very one, or what
 * its hint speaks of, "place" where it may be another, and "partial" where more is said of it, which may be wrong.
 */
function clueNamed(question: Question, reply: string): Level | undefined {
  const { content, keyPoints, options = [], answer: standard } = question
  const said = inLetters(reply)
  const place = said.replace(POINTING, '')
  if (!place || 2 * said.length >= inLetters(content).length) return undefined
  const clues = keyPoints.map(({ text, expectation }) => [inLetters(text), inLetters(expectation)])
  const isPart = (clue: string) => place.length > 1 && clue.includes(place)
  if (clues.some(([clue, hint]) => clue && ([said, place].includes(clue) || (isPart(clue) && hint.includes(place)))))
    return 'clue'
  if (clues.some(([clue]) => isPart(clue)) || sharedWordsIn(question).includes(place)) return 'place'
  // "汽油" may well have led to "用汽油在炉边擦洗衣服"; the whole option only says the answer again.
  const right = inLetters(options['ABCDEFGH'.indexOf(standard)] ?? '')
  if (isPart(right) && place !== right) return 'place'
  return clues.some(([clue]) => clue && said.includes(clue)) ? 'partial' : undefined
}

/** Who was asked for a word of the question has given one, even if it explains nothing. */
function isFromQuestion({ content }: Question, reply: string): boolean {
  const place = inLetters(reply).replace(POINTING, '')
  return place.length > 1 && 2 * place.length < inLetters(content).length && inLetters(content).includes(place)
}

/** Whether a reply denies the right result or names another one. */
function speaksAgainst(question: Question, reply: string): boolean {
  const { content, answer: standard, type } = question
  if (ANSWER_KINDS[type] !== 'result') return false
  const [, named] = /(?:答案|结果|其实|应该|改成)(?:[就应]?该?(?:是|为|选|填|写|成))+([^,，。;；\s]+)/.exec(reply) ?? []
  const isDenied = plain(reply).includes(plain(standard)) && matches(content, standard, reply) === false
  return (
    isDenied ||
    usualMistakeOf(question, reply) !== undefined ||
    (named !== undefined && matches(content, standard, named) === false)
  )
}

/** What an undecided answer still lacks: its pupil is asked for that and for nothing else. */
function restOf(question: Question, answer: string) {
  // "on或in"
  if (isTorn(question, answer))
    return {
      ask: '只能留一个答案:写下你留的那个。',
      outcome: { mastered: '留对了,这道题算数。', not_mastered: '对着解析,看看该留下哪个。' },
    }
  const form = formMissingIn(question, answer)
  const sum = form ? answer : unfinishedSumIn(question, answer)
  if (!sum) return undefined
  return {
    ask: `「${sum}」${form ? `写成${form}` : '算出来'}是多少?`,
    outcome: { mastered: '结果算对了,这道题算数。', not_mastered: '还差最后一步。对着解析,把它做完。' },
  }
}

/** Whether the one result that was asked for is right, which may be told as "留下12". */
const isResultRight = (question: Question, reply: string): boolean =>
  [reply, reply.replace(/我?[想要]?保?留下?/g, '')].some((text) => judgeAnswer(question, text).score === 1)

const isLost = (reply = ''): boolean => GIVES_UP.test(plain(reply))

/** What helps whoever says "不知道": the place to look at, the next time what it tells, and at the end the solution. */
function hintAfter(answers: string[], { keyPoints: [clue], analysis }: Question, isLast: boolean): string | undefined {
  if (!isLost(answers.at(-1))) return undefined
  if (isLast) return analysis ? '没关系,先看看下面的解析。' : undefined
  if (!clue) return undefined
  return answers.filter(isLost).length > 1
    ? `「${clue.text}」告诉你:${clue.expectation}`
    : `没关系。线索在题目里的「${clue.text}」,从它想起。`
}

/** The answers given to the probe of each attempt. */
const probes = memory(() => new Map<string, string[]>())

/** What children in need were told last, by their attempts. */
const told = memory(() => new Map<string, string>())

function careInProbe(question: Question, attempt: Attempt, reply: string): string | undefined {
  const last = told().get(attempt.id)
  told().delete(attempt.id)
  const isAnswer = levelOfReply(question, attempt, reply) !== 'vague'
  // A question may be about such things: then it is enough to have asked once.
  const care = isAnswer && last ? undefined : careFor(reply, 'explanation', last)
  if (care && !last) told().set(attempt.id, care)
  return care
}

answer<typeof defectMiningApi.probe, { attemptId: string; answer?: string }>(
  'POST /students/:id/defect-mining/probe',
  { answer: 'text' },
  async ({ pupil, body: { attemptId, answer: given } }) => {
    const attempt = findAttempt(pupil._id, attemptId)
    // The end has told the answer, after which nothing can be shown any more.
    if (attempt.followUp) return attempt.followUp
    const question = findQuestion(attempt.questionId)
    const before = (given && probes().get(attemptId)) || []
    const care = given && careInProbe(question, attempt, given)
    // Whoever asks for help is asked nothing more, and isn't judged by it.
    if (care) return { round: before.length + 1, done: false, answerFeedback: care }
    const answers = given ? [...before, given] : []
    probes().set(attemptId, answers)
    const session = sessions().find(({ _id }) => _id === attempt.submission.sessionId)
    if (given && session) session.messageCount = (session.messageCount ?? 0) + 1
    await think(600)
    const { questions, feedback, summary, outcome, unexplained } =
      pupil.stage === 'primary' ? WORDS_FOR_CHILDREN : WORDS
    const kind = kindOf(question)
    // The first question asks where the pupil looked, all but that about an answer in words.
    const levels = answers.map((text, round) => {
      const level = levelOfReply(question, attempt, text)
      const clue = round === 0 && kind !== 'written' && level !== 'clear' ? clueNamed(question, text) : undefined
      return clue ?? level
    })
    const level = levels.at(-1)
    const isRightNow = isRightByNow(attempt)
    const isCorrect = isRightNow ?? attempt.result.isCorrect
    const rest = isCorrect === null ? restOf(question, attempt.submission.answer) : undefined
    const isPlace =
      level === 'vague' && answers.length === 1 && kind !== 'written' && isFromQuestion(question, answers[0])
    const answerFeedback = level && !rest ? feedback[isPlace ? 'place' : level] : undefined
    const next = (rest ? [rest.ask] : questions[kind])[answers.length]
    const hint = level === 'vague' && !rest ? hintAfter(answers, question, !next) : undefined
    if (next) return { round: answers.length + 1, question: next, done: false, answerFeedback: hint ?? answerFeedback }
    const fitting = answers.filter((_, round) => levels[round] !== 'vague')
    // Whoever only copies the question has explained nothing.
    const isExplained = fitting.length >= 2 && fitting.some((text) => ownWordsIn(question, plain(text)))
    // What isn't known to be right takes a reason that the question asks for, and nothing said against the result.
    const isShown = rest
      ? isResultRight(question, answers[0])
      : isCorrect === null
        ? answers.some((text) => showsRight(question, text)) && !answers.some((text) => speaksAgainst(question, text))
        : isExplained && (isCorrect || levels.includes('clear'))
    // No reason makes an answer right that a corrected key calls wrong.
    const isMastered = isShown && isRightNow !== false
    if (isMastered) confirmAttempt(attempt)
    const verdict = isMastered ? 'mastered' : 'not_mastered'
    const followUp: DefectProbeStep = {
      round: answers.length,
      done: true,
      verdict,
      feedback: isCorrect && !isMastered ? unexplained : (rest?.outcome ?? outcome)[verdict],
      answerFeedback: rest || isMastered === (level === 'clear') ? (hint ?? answerFeedback) : summary[verdict],
      correctAnswer: question.answer,
      explanation: plainAnalysisOf(question),
    }
    changeAttempt(attempt, { followUp })
    return followUp
  },
)
