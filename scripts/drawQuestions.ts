// Prints what patterns draw, to be read and solved: `npx tsx scripts/drawQuestions.ts take-away`, those of a requirement by
// its short name (`勾股定理`), or all.
import { drawnQuestion } from '../apps/service/src/seed/questionBank.ts'
import { PATTERNS, STEPS } from '../apps/service/src/seed/questions/pattern.ts'
import { dice } from '../apps/service/src/server/random.ts'

const wanted = process.argv.slice(2)
const roll = dice(Date.now())

for (const pattern of PATTERNS.filter(
  ({ id, topic }) => !wanted.length || [id, topic].some((name) => wanted.includes(name)),
)) {
  for (const step of STEPS) {
    const question = drawnQuestion(pattern, step, pattern.draw(roll, step))
    const { content, options = [], answer, analysis, keyPoints, slips = [], sixLayerAnalysis } = question
    console.log(`\n${pattern.id}, step ${step}: ${content}`)
    for (const [place, text] of options.entries()) console.log(`${'ABCDEF'[place]}. ${text}`)
    console.log(`→ ${answer}\n${analysis.replace(/<[^>]+>/g, '')}`)
    for (const { text, expectation } of keyPoints) console.log(`「${text}」${expectation}`)
    for (const [given, cause, detail] of slips) console.log(`✗ ${given}（${cause}）${detail}`)
    const { status, ...layers } = sixLayerAnalysis ?? {}
    console.log(Object.values(layers).join('\n'))
  }
}
