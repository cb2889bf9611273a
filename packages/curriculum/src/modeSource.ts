// The one reader of packages/ui/data/source/examModes, for the generator and for the local service.
import { existsSync, readFileSync } from 'node:fs'
import { readGrammarPoints } from './grammarPoints.ts'
import { readRules } from './modeLines.ts'
import { readOutline, type Standard } from './modeOutline.ts'
import { MODE_SUBJECTS, SUBJECT_PREFIXES, type SubjectPrefix, type SubjectSource } from './modeRecords.ts'

/** The text of a source file, or nothing if there is no such file. */
type ReadFile = (name: string) => string | undefined

export interface ModeSource {
  /** All that could be read: a broken line is left out and named among the problems. */
  subjects: SubjectSource[]
  problems: string[]
}

export const filesIn =
  (folder: URL): ReadFile =>
  (name) => {
    const file = new URL(name, folder)
    return existsSync(file) ? readFileSync(file, 'utf8') : undefined
  }

export const sourceFiles = filesIn(new URL('../../ui/data/source/examModes/', import.meta.url))

const STANDARDS: Record<string, Standard> = {
  compulsory: { catalogue: '2022', stages: ['第一学段', '第二学段', '第三学段', '第四学段'] },
  senior: { catalogue: '2017', stages: ['高中'] },
}

/** A subject without content files is left out. */
export function readModeSource(prefixes = SUBJECT_PREFIXES, read = sourceFiles): ModeSource {
  const problems: string[] = []
  const wanted = SUBJECT_PREFIXES.filter((prefix) => prefixes.includes(prefix))
  return { subjects: wanted.flatMap((prefix) => readSubject(prefix, read, problems) ?? []), problems }
}

function readSubject(prefix: SubjectPrefix, read: ReadFile, problems: string[]): SubjectSource | undefined {
  const files = (prefix === 'english' ? ['points'] : Object.keys(STANDARDS)).flatMap((kind) => {
    const file = `${prefix}.${kind}.txt`
    const text = read(file)
    return text === undefined ? [] : [{ kind, file, text }]
  })
  if (!files.length) return undefined

  const rulesFile = `${prefix}.rules.txt`
  const rulesText = read(rulesFile)
  if (rulesText === undefined) {
    problems.push(`${files[0].file}:1: ${rulesFile} is missing`)
    return undefined
  }
  const rules = readRules(rulesFile, rulesText, problems)
  const topics = files.flatMap(({ kind, file, text }) =>
    kind === 'points'
      ? readGrammarPoints(file, text, rules, problems)
      : readOutline(file, text, STANDARDS[kind], rules, problems),
  )
  return { prefix, subject: MODE_SUBJECTS[prefix], rules, topics }
}
