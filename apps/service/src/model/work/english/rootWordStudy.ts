// Practice on one root word of the English tree. Its questions are made from the senses on the word's imagery page.
import { existsSync, readFileSync } from 'node:fs'
import type { WordStudyRecord } from '#api/englishTreeApi.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { fnv1a } from '#domain/hash.ts'
import { mulberry32, shuffled } from '#domain/random.ts'
import { escapeHtml } from '#domain/texts.ts'
import { type Attempt, attemptsAt } from '#model/practice/attempts.ts'
import { addQuestion, findQuestion, type Question, questionSupply } from '#model/practice/questions.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'
import { englishTree } from './englishTree.ts'

const IMAGERY = new URL('../../../../../../packages/ui/data/source/imagery/', import.meta.url)

const ELEMENTS = ['认出它在句子里的意思', '看着中文，想起这个词']
const MODES = [
  { tier: 'pt', elIndex: 0, 难度: 1, 题型: '选择题', 任务功能: '识记再现' },
  { tier: 'pt', elIndex: 1, 难度: 1, 题型: '填空题', 任务功能: '识记再现' },
  { tier: 'dir', 难度: 2, 题型: '语法填空题', 任务功能: '词汇运用' },
] as const
/** In the ids of their questions. The choices were numbered 0 as long as their options stood in another order. */
const MODE_NAMES = ['sense', 1, 2]

/** A page is written out, or given as facts from which it is composed. */
type SenseSource = { example: string } & Partial<
  Record<'name' | 'label' | 'gloss' | 'short' | 'exampleCn' | 'translation', string>
>

function sensesOf(word: string) {
  // The word becomes a file name, so it has to be one of the tree's own.
  if (!englishTree().rootWords.some(({ w }) => w === word))
    throw new ServiceError(404, 'NOT_FOUND', '这个词不在英语树上')
  const file = new URL(`${word}.json`, IMAGERY)
  if (!existsSync(file)) throw notFound('这个词的学习页')
  const { senses } = JSON.parse(readFileSync(file, 'utf8')) as { senses: SenseSource[] }
  return senses.map(({ name, label, gloss, short, example, exampleCn, translation }, index) => {
    return { index, name: name ?? label ?? '', gloss: gloss ?? short, example, chinese: exampleCn ?? translation }
  })
}

const reqIdOf = (word: string) => `etree.word.${word}`

/** The questions of each mode, in the order of `MODES`. */
function questionsOf(word: string): Question[][] {
  const senses = sensesOf(word)
  const bare = new RegExp(`\\b${word}\\b`, 'gi')
  const made = (mode: number, { index, example, chinese }: (typeof senses)[number], own: Partial<Question>) =>
    ({
      _id: `q-word-${word}-${MODE_NAMES[mode]}-${index}`,
      fingerprint: `fp-word-${word}-${MODE_NAMES[mode]}-${index}`,
      subject: '英语',
      reqId: reqIdOf(word),
      topic: word,
      modeId: `${reqIdOf(word)}.${mode}`,
      difficulty: MODES[mode].难度,
      stage: 'junior',
      formSource: 'bank',
      keyPoints: [{ text: mode ? chinese : example, expectation: '先读懂整句话，再想这个词。' }],
      knowledgePointIds: [],
      analysis: [example, chinese].map((line = '') => `<p>${escapeHtml(line)}</p>`).join(''),
      ...own,
    }) as Question
  const offered = shuffled(senses, mulberry32(fnv1a(word)))
  const recognising = senses.map((sense) =>
    made(0, sense, {
      type: 'choice',
      content: `${sense.example} 这句话里的 ${word} 是哪个意思？`,
      options: offered.map(({ name }) => name),
      answer: String.fromCharCode(65 + offered.indexOf(sense)),
    }),
  )
  const gaps = (mode: number, hint: string) =>
    senses
      .filter(({ example }) => example.match(bare))
      .map((sense) => {
        const content = `根据中文填一个词${hint}：${sense.example.replace(bare, '____')}（${sense.chinese}）`
        return made(mode, sense, { type: 'fill', content, answer: word })
      })
  // Without a hint, words of the same sense would be just as right.
  return [recognising, gaps(1, `，它以 ${word[0]} 开头`), gaps(2, `，它有 ${word.length} 个字母`)]
}

/** The modes last answered perfectly. After two misses running at the second step, all has to be answered anew. */
function modesDone(answers: Attempt[], modes: { modeId: string; 难度: number }[]): Set<string> {
  const done = new Set<string>()
  const second = modes.find((mode) => mode.难度 === 2)?.modeId
  let misses = 0
  for (const { modeId = '', result } of answers) {
    const isSecondStep = modeId === second && modes.every((mode) => mode.modeId === second || done.has(mode.modeId))
    misses = isSecondStep && !result.isCorrect ? misses + 1 : 0
    if (result.isPerfect) done.add(modeId)
    else done.delete(modeId)
    if (misses === 2) done.clear()
  }
  return done
}

function standingOf(studentId: string, word: string) {
  const answers = attemptsAt(studentId, reqIdOf(word))
  const asked = questionsOf(word).flatMap((questions, at) => {
    const modeId = `${reqIdOf(word)}.${at}`
    const given = answers.filter((answer) => answer.modeId === modeId)
    const perfect = countOf(given, ({ result }) => Boolean(result.isPerfect))
    return questions.length ? { mode: { ...MODES[at], modeId, did: given.length, perfect }, questions } : []
  })
  const done = modesDone(
    answers,
    asked.map(({ mode }) => mode),
  )
  const modes = asked.map((each) => ({ ...each, isDone: done.has(each.mode.modeId) }))
  const levelCap = modes.at(-1)!.mode.难度
  const level = modes.find(({ isDone }) => !isDone)?.mode.难度 ?? levelCap
  return { answers, modes, level, levelCap, current: modes.filter(({ mode }) => mode.难度 === level) }
}

export function askAboutWord(studentId: string, word: string): Promise<PracticeQuestion> {
  const { current } = standingOf(studentId, word)
  const { questions } = current.find(({ isDone }) => !isDone) ?? current[0]
  return questionSupply(studentId).make(questions.map(addQuestion))
}

export function wordStudyOf(studentId: string, word: string): WordStudyRecord {
  const { answers, modes, level, levelCap, current } = standingOf(studentId, word)
  const directions = sensesOf(word)
  const numerator = countOf(current, ({ isDone }) => isDone)
  return {
    enabled: true,
    contract: {
      level: '运用',
      canDo: directions.map(({ name, example }) => `读懂表示「${name}」的 ${word}：${example}`),
      notYet: ['不要求记住各个义项出现的年代。', '不要求背出词源。'],
    },
    baseLevel: level,
    levelCap,
    item: { text: word, shortName: word },
    directions,
    band: { score: Math.round((100 * numerator) / current.length), numerator, denominator: current.length },
    elements: ELEMENTS.map((text, index) => {
      const own = modes.filter(({ mode }) => 'elIndex' in mode && mode.elIndex === index)
      return { text, total: own.length, perfect: countOf(own, ({ isDone }) => isDone) }
    }),
    modes: modes.map(({ mode }) => mode),
    bankCount: modes.flatMap(({ questions }) => questions).length,
    attempts: answers
      .slice(-10)
      .reverse()
      .map(({ questionId, result, createdAt }) => {
        const { content, difficulty } = findQuestion(questionId)
        return {
          stem: content,
          perfect: Boolean(result.isPerfect),
          correct: Boolean(result.isCorrect),
          difficulty,
          at: createdAt,
        }
      }),
  }
}
