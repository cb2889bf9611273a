// What the sentence machine's checks cost an edit, with every requirement asked of a long sentence at once.
import { GRAMMAR_FEATURES } from '#english/grammarFeatures.ts'
import { sentencePreCheck } from '#sentence/checks/preCheck.ts'

const SENTENCE =
  "If it doesn't rain tomorrow, my two sisters will carefully carry Tom's heavy boxes into the library, because he is ill."
const TIMES = 20

export function run() {
  const keys = GRAMMAR_FEATURES.map(({ k }) => k)
  const start = performance.now()
  for (let time = 0; time < TIMES; time++) {
    // A verb that the sentence lacks costs most: every word is then compared with each of its forms.
    for (let typed = 1; typed <= SENTENCE.length; typed++) sentencePreCheck(SENTENCE.slice(0, typed), 'forget', keys)
  }
  const ms = (performance.now() - start) / (TIMES * SENTENCE.length)
  return [{ name: 'sentence checks, an edit', measured: `${ms.toFixed(3)} ms`, budget: '< 1 ms', ok: ms < 1 }]
}
