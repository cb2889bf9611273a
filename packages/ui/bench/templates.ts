// The template library's rules on large inputs: node walks, import batches, candidates from files.
import { createDesk } from '#console/templates/candidates/desk.ts'
import { readTemplateFiles } from '#console/templates/candidates/templateFiles.ts'
import { splitImportBatches } from '#console/templates/extract/importFiles.ts'
import { activeKnowledgePoints } from '#console/templates/nodeWalks.ts'
import { choiceOf, NODES, replyOf, textFile } from '#console/templates/templates.fixture.ts'
import { growthOf } from './shared/measuring.ts'

/** The best of several runs; `prepare` is not timed. */
async function best<Input>(prepare: () => Input, work: (input: Input) => unknown, rounds = 5): Promise<number> {
  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    const input = prepare()
    const start = performance.now()
    await work(input)
    times.push(performance.now() - start)
  }
  return Math.min(...times)
}

const pointsOf = (count: number) => [
  ...NODES,
  ...Array.from({ length: count }, (_, at) => ({ ...NODES[at % 5 < 3 ? 2 : 5], _id: `point-${at}` })),
]
const filter = (nodes: ReturnType<typeof pointsOf>) => activeKnowledgePoints(nodes, '数学', 'junior')

/** Fresh lists, so that each is indexed anew; many short runs, so that one of them is not interrupted. */
function filtering(): Promise<number> {
  const nodes = pointsOf(5000)
  const fresh = () => Array.from({ length: 3 }, () => [...nodes])
  return best(fresh, (all) => all.map(filter), 200)
}

const splitting = () =>
  best(() => Array.from({ length: 25_000 }, () => ({ content: 'x'.repeat(2000) })), splitImportBatches)

/** Every second one is a repeat. With no point chosen, no pre-check is sent. */
function reading(count: number): Promise<number> {
  const file = textFile('a.json', replyOf(...Array.from({ length: count }, (_, at) => at >> 1)))
  return best(createDesk, (desk) => readTemplateFiles(desk, [file], choiceOf(), () => {}), 3)
}

export async function run() {
  const filtered = (await filtering()) / 3
  let [read, readTwice] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let turn = 0; turn < 8; turn++) {
    read = Math.min(read, await reading(10_000))
    readTwice = Math.min(readTwice, await reading(20_000))
  }
  const rows: [name: string, measured: number, budget: number, unit: string][] = [
    ['offering 3,000 of 5,000 knowledge points', filtered, 10, 'ms'],
    ['twice the knowledge points', growthOf(pointsOf, filter), 2.3, '×'],
    ['splitting 50 MB of extracted questions', await splitting(), 2000, 'ms'],
    ['reading 10,000 template candidates', read, 500, 'ms'],
    ['twice the template candidates', readTwice / read, 2.3, '×'],
  ]
  return rows.map(([name, measured, budget, unit]) => ({
    name,
    measured: `${measured.toFixed(1)} ${unit}`,
    budget: `≤ ${budget} ${unit}`,
    ok: measured <= budget,
  }))
}
