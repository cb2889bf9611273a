// Turns each subject's text file and figures into the module that the curriculum browser loads.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import type { CurriculumStandard, CurriculumStats } from '../../../packages/ui/src/capability/curriculumStandard.ts'
import { type Generated, SOURCE_FOLDER, SourceError } from '../generator.ts'
import { checkFigure } from './checkFigure.ts'
import { checkStandard, isSeniorTheme, itemsOf } from './checkStandard.ts'
import { readSubject } from './readSubject.ts'

/**
 * The order here is the order of the stats, the problems and the report. A name is also part of
 * paths: math stands for math.txt, figures/math/ and kg-math.js.
 */
export const SUBJECTS = ['math', 'physics', 'chemistry', 'biology', 'chinese', 'english', 'history', 'geography']

export interface SubjectSource {
  /** Absent while nobody has written the subject. */
  text?: string
  /** SVG markup by figure id. */
  figures: Record<string, string>
}

/**
 * TypeScript takes the type of a .js module from the .d.ts beside it, so it need not infer one
 * from the long literal.
 */
const MODULE_TYPE = `import type { CurriculumStandard } from '#capability/curriculumStandard.ts'
declare const CURRICULUM_STANDARD: CurriculumStandard
export default CURRICULUM_STANDARD
`

/**
 * Returns the files as text and writes nothing itself. The source can be passed in, which lets
 * tests work without a disk.
 */
export function generate(sourceOf: (subject: string) => SubjectSource = readSource): Generated {
  const built = SUBJECTS.map((subject) => ({ subject, ...buildSubject(subject, sourceOf(subject)) }))
  // All subjects are built before anything is thrown, so one run names the problems of all of
  // them.
  const problems = built.flatMap((one) => one.problems)
  if (problems.length) throw new SourceError(problems)

  const files: Record<string, string> = {}
  for (const { subject, standard } of built) {
    files[`kg-${subject}.js`] = `export default ${JSON.stringify(standard)}\n`
    files[`kg-${subject}.d.ts`] = MODULE_TYPE
  }
  const stats = Object.fromEntries(built.map(({ subject, standard }) => [subject, statsOf(standard)]))
  files['curriculumStats.ts'] = `export const CURRICULUM_STATS = ${JSON.stringify(stats, null, 2)}\n`
  return { files, report: built.flatMap(({ subject, standard }) => reportOf(subject, standard)) }
}

export function readSource(subject: string): SubjectSource {
  const file = new URL(`curriculum/${subject}.txt`, SOURCE_FOLDER)
  const folder = new URL(`curriculum/figures/${subject}/`, SOURCE_FOLDER)
  // Reading a folder that does not exist would throw, and a subject may have no figures yet.
  const names = existsSync(folder) ? readdirSync(folder).filter((name) => name.endsWith('.svg')) : []
  return {
    text: existsSync(file) ? readFileSync(file, 'utf8') : undefined,
    figures: Object.fromEntries(names.map((name) => [name.slice(0, -4), readFileSync(new URL(name, folder), 'utf8')])),
  }
}

/**
 * Problems are collected and not thrown, and the standard is returned beside them, so
 * checkCurriculum can print amounts even for a broken text.
 */
export function buildSubject(subject: string, { text, figures }: SubjectSource) {
  const problems: string[] = []
  // Only an absent file ends here; an empty one goes on to the checks.
  if (text === undefined) return { standard: { themes: [], lecture: {}, figs: {} } as CurriculumStandard, problems }

  const complainOf = (file: string) => (line: number, problem: string) => problems.push(`${file}:${line}: ${problem}`)
  const complain = complainOf(`${subject}.txt`)
  // The map of lines is keyed by the record objects themselves, so a copied record would no longer
  // find its line.
  const read = readSubject(text, complain)
  const { standard, lines } = read
  checkStandard(read, complain)

  // This pass fills standard.figs and must come before the next loop, which takes a figure missing
  // there as unused. Line breaks and the indents around them shrink to one blank, so attributes on
  // separate lines stay apart.
  for (const lecture of Object.values(standard.lecture)) {
    const { fig } = lecture
    if (fig === undefined) continue
    if (!Object.hasOwn(figures, fig)) complain(lines.get(lecture)!, `there is no figures/${subject}/${fig}.svg`)
    else if (fig in standard.figs) complain(lines.get(lecture)!, `the figure ${fig} is shown by another lecture`)
    else standard.figs[fig] = figures[fig].trim().replace(/\s*\n\s*/g, ' ')
  }
  // Unused figures have their markup checked too.
  for (const [id, markup] of Object.entries(figures)) {
    const complainOfFigure = complainOf(`figures/${subject}/${id}.svg`)
    if (!(id in standard.figs)) complainOfFigure(1, 'no lecture shows this figure')
    checkFigure(markup, complainOfFigure)
  }
  return { standard, problems }
}

/**
 * Counts items and looks their lectures up by code, so lectures of other themes do not matter.
 * That is why reportOf can narrow the themes to one stage and pass the whole lecture table along.
 */
function statsOf({ themes, lecture }: CurriculumStandard): CurriculumStats {
  const items = itemsOf(themes)
  return {
    items: items.length,
    explained: items.filter(({ code }) => lecture[code]).length,
    figs: items.filter(({ code }) => lecture[code]?.fig).length,
  }
}

/** The amounts by stage, then each theme's items per group. */
export function reportOf(subject: string, standard: CurriculumStandard): string[] {
  if (!standard.themes.length) return [`kg-${subject}: EMPTY, ${subject}.txt is missing`]
  const stage = (isSenior: boolean) => {
    const themes = standard.themes.filter((theme) => isSeniorTheme(theme) === isSenior)
    const { items, explained, figs } = statsOf({ ...standard, themes })
    return `${items} items, ${explained} lectures, ${figs} figures`
  }
  return [
    `kg-${subject}: compulsory ${stage(false)}; senior ${stage(true)}`,
    ...standard.themes.map((theme) => {
      // A theme with groups of three and two items ends in "3 + 2 = 5".
      const counts = theme.groups.map((group) => group.items.length)
      return `    ${theme.title}: ${counts.join(' + ')} = ${itemsOf([theme]).length}`
    }),
  ]
}
