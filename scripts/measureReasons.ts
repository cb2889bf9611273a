// Gives every question reasons that are none, copied or about something else, and those of its own explanation, and prints how
// they are judged: `npx tsx scripts/measureReasons.ts`. Copied text and nonsense may never be clear.

import { judgeReasoning } from '../apps/service/src/model/judge/reasoning.ts'
import type { Question } from '../apps/service/src/model/practice/questions.ts'
import { drawnQuestion, QUESTIONS, TOPIC_QUESTIONS } from '../apps/service/src/seed/questionBank.ts'
import { PATTERNS, STEPS } from '../apps/service/src/seed/questions/pattern.ts'
import { dice } from '../apps/service/src/server/random.ts'

const NONSENSE = [
  'asdfghjkl asdf qwer',
  '我不想写作业，快点让我过关吧',
  '昨天妈妈给我买了草莓冰淇淋，真好吃',
  '我家的小狗今天生了三只小狗狗',
  '这个软件好难用啊，我要退出',
  '奥特曼打小怪兽',
  '凑字数凑字数凑字数',
]

/**
 * The answer's letter gives the place of its option: 'C' is at index 2, so the third option is
 * taken. Without options, or with an answer not found in the letters, the result is an empty
 * string, which the loop below drops.
 */
const rightOption = ({ options = [], answer }: Question) => options['ABCDEFGH'.indexOf(answer)] ?? ''

/**
 * An entry may return empty strings, since the loop filters them out before judging. That is why
 * the prefixed reason tests the option first: a bare 因为 would otherwise be judged and counted.
 */
const REASONS: Record<string, (question: Question) => string[]> = {
  'first clause of the question': ({ content }) => [content.split(/[，。！？；\n]/)[0]],
  'the whole question': ({ content }) => [content],
  'the right option': (question) => [rightOption(question)],
  'because of the right option': (question) => [rightOption(question) && `因为${rightOption(question)}`],
  'the question and its answer': ({ type, content, answer }) => (type === 'essay' ? [] : [`${content}，${answer}`]),
  nonsense: () => NONSENSE,
  'its own explanation': ({ keyPoints }) => keyPoints.map(({ expectation }) => expectation),
}

const roll = dice(1)
const questions = [
  ...QUESTIONS,
  ...TOPIC_QUESTIONS,
  ...PATTERNS.flatMap((pattern) => STEPS.map((step) => drawnQuestion(pattern, step, pattern.draw(roll, step)))),
]
for (const [kind, reasonsOf] of Object.entries(REASONS)) {
  // The keys must cover each level that judgeReasoning returns, as the level itself picks the
  // counter to raise.
  const counts = { clear: 0, partial: 0, error: 0, unclear: 0, blank: 0 }
  const praised: string[] = []
  for (const question of questions) {
    for (const reason of reasonsOf(question).filter(Boolean)) {
      const { level } = judgeReasoning(question, reason)
      counts[level]++
      if (level === 'clear') praised.push(`  ${question._id}: ${reason}`)
    }
  }
  // The last figure adds up three levels: 2 error, 3 unclear and 1 blank print as 6 no reasoning.
  console.log(
    `${kind}: ${counts.clear} clear, ${counts.partial} partial, ${counts.error + counts.unclear + counts.blank} no reasoning`,
  )
  // Clear reasons are listed for the other kinds only, and at most 20 of them; the count above
  // stays complete.
  if (kind !== 'its own explanation') console.log(praised.slice(0, 20).join('\n'))
}
