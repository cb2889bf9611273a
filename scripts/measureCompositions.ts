// Runs the check of compositions over sentences that were written without knowing its rules, and prints how many right ones
// it marks and how many faults it finds: `npx tsx scripts/measureCompositions.ts`. With `--all` it lists each of these marks
// and each fault that it misses.
import { readFileSync } from 'node:fs'
import { type Fault, faultsIn, filled } from '../apps/service/src/model/judge/writingFaults.ts'

const isListing = process.argv.includes('--all')
const linesOf = (name: string) =>
  readFileSync(new URL(`data/compositions/${name}.txt`, import.meta.url), 'utf8')
    .split('\n')
    .filter(Boolean)

function shown(text: string, { start, end, match, rule }: Fault): string {
  const mended = filled(rule.ways[0] ?? '', match)
  return `${text.slice(Math.max(0, start - 8), start)}[${text.slice(start, end)} → ${mended}]${text.slice(end, end + 8)}  ${filled(rule.problem, match)}`
}

const right = linesOf('right')
const marked = right.filter((sentence) => {
  const faults = faultsIn(sentence)
  if (isListing) for (const fault of faults) console.log('marked', shown(sentence, fault))
  return faults.length > 0
})
console.log(`${marked.length} of ${right.length} right sentences are marked`)

/** Each with what was meant: a sentence with one fault, a tab, and the right one. */
const faulty = linesOf('faulty').map((line) => line.split('\t'))
const missed = faulty.filter(([sentence]) => faultsIn(sentence!).length === 0)
if (isListing) for (const [sentence, meant] of missed) console.log('missed', sentence, '→', meant)
console.log(`${faulty.length - missed.length} of ${faulty.length} faults are found`)
