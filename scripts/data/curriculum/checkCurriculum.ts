// Checks one subject of the curriculum and writes nothing into the repository.
//   npx tsx scripts/data/curriculum/checkCurriculum.ts math             its problems and amounts
//   npx tsx scripts/data/curriculum/checkCurriculum.ts math --figures   and pictures of its figures
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { buildSubject, readSource, reportOf, SUBJECTS } from './buildCurriculum.ts'

const { values, positionals } = parseArgs({ allowPositionals: true, options: { figures: { type: 'boolean' } } })
const [subject = ''] = positionals
if (!SUBJECTS.includes(subject)) throw new Error(`Name one of ${SUBJECTS.join(', ')}`)

const source = readSource(subject)
const { standard, problems } = buildSubject(subject, source)
console.log([...reportOf(subject, standard), ...problems].join('\n'))
if (problems.length) process.exitCode = 1

if (values.figures) {
  const { photographFigures } = await import('./photographFigures.ts')
  const captions = new Map(Object.values(standard.lecture).map(({ fig, figcap }) => [fig, figcap]))
  const figures = Object.entries(source.figures).map(([id, markup]) => ({
    id,
    markup,
    caption: captions.get(id) ?? '',
  }))
  console.log((await photographFigures(figures, join(tmpdir(), `curriculum-${subject}`))).join('\n'))
}
