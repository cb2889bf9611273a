/*
 * Checks a subject that has already been read and reports each fault against the record that has
 * it. The checks take the tree first, then the codes of the two stages apart, then single items,
 * and last the order of the tags over the whole subject. They change nothing in the subject and do
 * not stop at the first fault, so one run can name many. Records are turned into lines through the
 * map that came with the subject, which needs the very objects that were read.
 */
import type { CurriculumItem, CurriculumTheme } from '../../../packages/ui/src/capability/curriculumStandard.ts'
import type { Complain, ReadSubject } from './readSubject.ts'

/**
 * Two or three numbers from 1 to 99 without leading zeros: 1.1 and 1.1.10 pass, 1.01.9 does not.
 */
const COMPULSORY_CODE = /^[1-9]\d?(\.[1-9]\d?){1,2}$/
const SENIOR_CODE = /^G[1-9]\d?\.[1-9]\d?$/

/**
 * The title alone decides the stage, so renaming a theme also changes which form its codes must
 * have and where the report counts it.
 */
export const isSeniorTheme = (theme: CurriculumTheme) => theme.title.startsWith('高中·')
export const itemsOf = (themes: CurriculumTheme[]) => themes.flatMap(({ groups }) => groups.flatMap((g) => g.items))

type Fail = (record: object, problem: string) => void

/** What the page relies on: a whole tree, unique keys, rising codes, the subject's own tags, a lecture for each item. */
export function checkStandard(subject: ReadSubject, complain: Complain): void {
  const { themes } = subject.standard
  const fail: Fail = (record, problem) => complain(subject.lines.get(record) ?? 1, problem)
  if (!subject.rules.tags.length) complain(1, 'the head names no tags')
  if (!themes.length) complain(1, 'there is no theme')

  checkTree(themes, fail)
  checkCodes(itemsOf(themes.filter((theme) => !isSeniorTheme(theme))), COMPULSORY_CODE, true, fail)
  checkCodes(itemsOf(themes.filter(isSeniorTheme)), SENIOR_CODE, !subject.rules.isSeniorOrderFree, fail)
  for (const item of itemsOf(themes)) checkItem(item, subject, fail)
  checkLegend(itemsOf(themes), subject.rules.tags, fail)
}

function checkTree(themes: CurriculumTheme[], fail: Fail): void {
  checkUnique(themes, (theme) => theme.title, fail)
  // Codes must be unique across all themes because lectures are keyed by code. Group names need
  // only differ within their theme.
  checkUnique(itemsOf(themes), (item) => item.code, fail)
  for (const [index, theme] of themes.entries()) {
    if (!isSeniorTheme(theme) && themes.slice(0, index).some(isSeniorTheme)) {
      fail(theme, 'a compulsory theme stands after a senior one')
    }
    if (!theme.groups.length) fail(theme, 'the theme has no group')
    checkUnique(theme.groups, (group) => group.name, fail)
    for (const group of theme.groups) if (!group.items.length) fail(group, 'the group has no item')
  }
}

function checkUnique<T extends object>(records: T[], keyOf: (record: T) => string, fail: Fail): void {
  const seen = new Set<string>()
  for (const record of records) {
    if (seen.has(keyOf(record))) fail(record, `${keyOf(record)} is used twice`)
    seen.add(keyOf(record))
  }
}

function checkCodes(items: CurriculumItem[], form: RegExp, mustRise: boolean, fail: Fail): void {
  let previous = ''
  for (const item of items) {
    if (!form.test(item.code)) {
      fail(item, `${item.code} is no ${form === SENIOR_CODE ? 'senior' : 'compulsory'} code`)
      // A malformed code is not remembered, so the next item is compared with the last well-formed
      // one.
      continue
    }
    // Numeric comparison puts 1.1.10 after 1.1.9, which plain text order would reverse. Equal
    // codes give 0 and pass here, since checkUnique names them. The first item is compared with an
    // empty string and cannot fail.
    if (mustRise && item.code.localeCompare(previous, 'en', { numeric: true }) < 0) {
      fail(item, `${item.code} stands after ${previous}`)
    }
    previous = item.code
  }
}

function checkItem(item: CurriculumItem, { rules, standard }: ReadSubject, fail: Fail): void {
  const { code, name, verbs } = item
  const [least, most] = rules.tagsPerItem
  // Spreading counts code points, so a rare character stored as two UTF-16 units counts once.
  const nameLength = [...name].length
  if (nameLength < 2 || nameLength > 20) fail(item, `a name has 2 to 20 characters, not ${nameLength}`)

  for (const tag of verbs) if (!rules.tags.includes(tag)) fail(item, `${tag} is not one of the subject's tags`)
  if (new Set(verbs).size < verbs.length) fail(item, 'a tag stands twice')
  if (verbs.length < least || verbs.length > most) fail(item, `an item has ${least} to ${most} tags`)
  if (verbs.length === 1 && rules.neverAlone.includes(verbs[0])) fail(item, `${verbs[0]} never stands alone`)

  // An item without a lecture counts as having 0 points and fails the lower limit.
  const points = standard.lecture[code]?.points.length ?? 0
  const fewest = rules.shortLectures.includes(code) ? 1 : 3
  if (points < fewest || points > 6) fail(item, `a lecture has ${fewest} to 6 points, not ${points}`)
}

/** The page's legend lists the tags as the items first use them. */
function checkLegend(items: CurriculumItem[], tags: string[], fail: Fail): void {
  // Works on a copy, because tags are shifted off as they first appear. With 知道, 会, 探究 in the
  // head, an item that starts with 会 fails while 知道 is still at the front. Tags already met, and
  // those not in the head, match neither branch.
  const unused = [...tags]
  for (const item of items) {
    for (const tag of item.verbs) {
      if (tag === unused[0]) unused.shift()
      else if (unused.includes(tag)) {
        fail(item, `${tag} is used before ${unused[0]}, against the legend's order`)
        // One wrong step would make later tags look wrong as well, so only the first is named.
        return
      }
    }
  }
}
