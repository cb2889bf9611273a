// Writes how much each clue in a sentence speaks for 的, 地 or 得, learnt from sentences in which all three are right:
//   npx tsx scripts/data/proofParticles.ts
// It is made anew after proofWords.ts, by which texts are cut into words, and where it should learn from more sentences.
import { readFileSync, writeFileSync } from 'node:fs'
import { EVERYDAY_SENTENCES, EVERYDAY_SLIPS } from '../../apps/service/src/model/judge/everydaySentences.fixture.ts'
import { wordsIn } from '../../apps/service/src/model/judge/wordKinds.ts'
import { cluesAt, isParticle, PARTICLES, withParticles } from '../../apps/service/src/model/judge/writingParticles.ts'
import { FAULTY_SENTENCES, RIGHT_SENTENCES } from '../../apps/service/src/model/work/writing/writingChecks.fixture.ts'

const HEAD = `# Written by scripts/data/proofParticles.ts. What stands around a particle, and how much it speaks for 地 and for 得 rather
# than for 的, in tenths of a logarithm. Clues are explained at cluesAt(). A line can be corrected by hand.`
/** What is seen less often may be chance. */
const LEAST_SEEN = 5
const ROUNDS = 30
const PACE = 0.15
/** Draws weights to 0 that little speaks for. */
const DOUBT = 1

const linesOf = (name: string) =>
  readFileSync(new URL(`compositions/${name}.txt`, import.meta.url), 'utf8')
    .trim()
    .split('\n')
/** Of a fault and what was meant the latter. */
const mended = [...linesOf('faulty').map((line) => line.split('\t')), ...FAULTY_SENTENCES, ...EVERYDAY_SLIPS]
const sentences = new Set([
  ...linesOf('right'),
  ...linesOf('lessons'),
  ...RIGHT_SENTENCES,
  ...EVERYDAY_SENTENCES,
  ...mended.map(([, meant]) => meant!),
])
const read = (text: string) => withParticles(wordsIn(text))
/** Each particle as it is and as pupils may miswrite it, for that changes how the sentence is cut into words. */
const samples = [...sentences].flatMap((sentence) =>
  read(sentence).flatMap(({ text, start }) => {
    if (!isParticle(text)) return []
    return PARTICLES.flatMap((written) => {
      const words = read(sentence.slice(0, start) + written + sentence.slice(start + 1))
      const at = words.findIndex((word) => word.start === start && word.text === written)
      return at > 0 ? [{ right: PARTICLES.indexOf(text), clues: cluesAt(words, at) }] : []
    })
  }),
)

const seen = new Map<string, number>()
for (const { clues } of samples) for (const clue of clues) seen.set(clue, (seen.get(clue) ?? 0) + 1)
const usual = [...seen].filter(([, count]) => count >= LEAST_SEEN).map(([clue]) => clue)
const placeOf = new Map(usual.map((clue, place) => [clue, place * 3]))
const rows = samples.map(({ right, clues }) => ({
  right,
  places: clues.map((clue) => placeOf.get(clue)).filter((place) => place !== undefined),
}))

// Logistic regression, each weight at its own pace.
const weights = new Float64Array(usual.length * 3)
const moved = new Float64Array(weights.length).fill(1)
const pull = Float64Array.from(weights, (_, at) => DOUBT / seen.get(usual[Math.floor(at / 3)]!)!)
for (let round = 0; round < ROUNDS; round++) {
  for (let step = 0; step < rows.length; step++) {
    // A prime step visits all in a mixed order.
    const { right, places } = rows[(step * 7919 + round) % rows.length]!
    const likely = [0, 1, 2].map((one) => Math.exp(places.reduce((sum, place) => sum + weights[place + one]!, 0)))
    const all = likely[0]! + likely[1]! + likely[2]!
    for (const place of places) {
      for (let one = 0; one < 3; one++) {
        const at = place + one
        const slope = likely[one]! / all - (one === right ? 1 : 0) + pull[at]! * weights[at]!
        moved[at]! += slope * slope
        weights[at]! -= (PACE * slope) / Math.sqrt(moved[at]!)
      }
    }
  }
}

const tenths = (place: number, one: number) => Math.round((weights[place + one]! - weights[place]!) * 10)
const lines = [...placeOf]
  .map(([clue, place]) => [clue, tenths(place, 1), tenths(place, 2)] as const)
  .filter(([, manner, result]) => Math.abs(manner) > 1 || Math.abs(result) > 1)
  .map((line) => line.join(' '))
writeFileSync('apps/service/src/seed/proof/particles.txt', `${HEAD}\n\n${lines.join('\n')}\n`)
console.log(`${samples.length} samples, ${lines.length} clues`)
