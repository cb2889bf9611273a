// Checks the exam-mode source of some subjects without the others, and writes nothing.
// Its use is told in packages/ui/data/source/examModes/README.md.
import { pathToFileURL } from 'node:url'
import { parseArgs } from 'node:util'
import { SUBJECT_PREFIXES, type SubjectPrefix } from '@vellora/curriculum/modeRecords.ts'
import { filesIn, readModeSource, sourceFiles } from '@vellora/curriculum/modeSource.ts'
import { reportOf } from './build-mode-index.ts'
import { type Placed, placeInShards } from './modeShards.ts'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { ids: { type: 'boolean' }, show: { type: 'string' }, folder: { type: 'string' } },
})
/**
 * The cast does not check the words typed; the loop over the positionals names those that yielded
 * no subject.
 */
const prefixes = (positionals.length ? positionals : SUBJECT_PREFIXES) as SubjectPrefix[]
/**
 * The slash at the end makes the URL a folder, so that names resolve inside it and not beside it.
 */
const source = readModeSource(prefixes, values.folder ? filesIn(pathToFileURL(`${values.folder}/`)) : sourceFiles)
const { placed, problems } = placeInShards(source)

// Adds to the list that placeInShards returned, so it must run before the problems are printed and
// counted.
for (const prefix of positionals) {
  if (source.subjects.some((subject) => subject.prefix === prefix)) continue
  problems.push(`${prefix}: nothing was read (the prefixes are ${SUBJECT_PREFIXES.join(', ')})`)
}

/**
 * The middle column is six characters wide in its three forms, which keeps the ids aligned.
 * Opening is compared with undefined because shard 0 can be opened.
 */
const heading = ({ shard, opens, pinned, id, name, place }: Placed) =>
  `${String(shard).padStart(3, '0')} ${opens !== undefined ? 'opens ' : pinned ? 'pinned' : '      '} ${id}  ${name}  ${place}`

if (values.ids) console.log(placed.map(heading).join('\n'))

const { show } = values
for (const record of show ? placed.filter(({ id, name }) => id.includes(show) || name.includes(show)) : []) {
  console.log(`\n${heading(record)}`)
  for (const { kind, dirIndex, elIndex, canDoText, elementText, rows } of record.groups) {
    // Only null indexes are dropped, so direction 1 with element 0 prints as 1.0.
    console.log(
      `  ${kind} ${[dirIndex, elIndex].filter((index) => index !== null).join('.')} ${elementText || canDoText}`,
    )
    for (const row of rows) console.log(`    ${Object.values(row).join('  ')}`)
  }
}

console.log(reportOf(source.subjects, placed).join('\n'))
console.log(problems.length ? `\n${problems.join('\n')}\nProblems: ${problems.length}` : 'No problems.')
// Setting the exit code lets pending output finish, which process.exit might cut off.
if (problems.length) process.exitCode = 1
