/*
 * Turns the text of a subject into rules, a tree of themes, groups and items, and lectures keyed
 * by item code. A single pass keeps the current theme, group and item; the mark at the start of a
 * line decides which of them it replaces or adds to. Lines above the first theme set the rules,
 * which the item checks further down depend on. A fault goes to the `complain` callback and
 * reading goes on, so one run can name several, and the result may then hold incomplete records.
 */
import type {
  CurriculumGroup,
  CurriculumItem,
  CurriculumStandard,
  CurriculumTheme,
} from '../../../packages/ui/src/capability/curriculumStandard.ts'

/** What is particular to a subject, from the head of its file. */
interface SubjectRules {
  tags: string[]
  tagsPerItem: [least: number, most: number]
  neverAlone: string[]
  isSeniorOrderFree: boolean
  hasWideSeniorComma: boolean
  shortLectures: string[]
}

export interface ReadSubject {
  rules: SubjectRules
  standard: CurriculumStandard
  /** The line on which a theme, group or item begins; for a lecture, the line of its figure. */
  lines: Map<object, number>
}

export type Complain = (line: number, problem: string) => void

/** Reads a subject's file. Faults of a single line are named here; those of the whole, by `checkStandard`. */
export function readSubject(source: string, complain: Complain): ReadSubject {
  const rules: SubjectRules = {
    tags: [],
    tagsPerItem: [1, 3],
    neverAlone: [],
    isSeniorOrderFree: false,
    hasWideSeniorComma: false,
    shortLectures: [],
  }
  const standard: CurriculumStandard = { themes: [], lecture: {}, figs: {} }
  // Keyed by identity: a lookup works only with the very objects in `standard`, not with copies of
  // them.
  const lines = new Map<object, number>()
  let theme: CurriculumTheme | undefined
  let group: CurriculumGroup | undefined
  let item: CurriculumItem | undefined

  for (const [index, raw] of source
    .replace(/^\uFEFF/, '')
    .split('\n')
    .entries()) {
    const line = raw.trimEnd()
    const fail = (problem: string) => complain(index + 1, problem)
    const placed = <T extends object>(record: T) => {
      lines.set(record, index + 1)
      return record
    }
    if (!line) continue
    // A lecture line needs at least two spaces in front, one as the mark and one as the gap. A
    // line that doesn't match leaves `mark` undefined and `rest` empty.
    const [, mark, rest = ''] = /^(##|[#>-]| ) +(.*)$/.exec(line) ?? []
    if (mark && mark !== ' ' && rest.includes('**')) fail('"**" belongs in lecture points only')
    if (mark && mark !== '-') checkMarks(rest, fail)

    if (mark === '#') {
      const [title = '', type] = splitFields(rest, 2)
      // `pre` is named early so that it stands before `groups` in the module.
      theme = placed({ title, type, pre: undefined, groups: [] })
      standard.themes.push(theme)
      // Without this, a preamble or item under the new theme would still go to the last group of
      // the old one.
      group = item = undefined
    } else if (!theme) {
      readHeadLine(line, rules, fail)
    } else if (mark === '>') {
      const owner = group ?? theme
      if (item || owner.pre) fail('a preamble is one line, directly under its theme or group')
      else if (!/^[^【】]+】.+。$/.test(rest)) fail('a preamble is a heading without "【", then "】", then sentences')
      owner.pre = rest
    } else if (mark === '##') {
      group = placed({ name: rest, pre: undefined, items: [] })
      theme.groups.push(group)
      item = undefined
    } else if (mark === '-') {
      const [code = '', name = '', tags = '', text = ''] = splitFields(rest, 4)
      item = placed({ code, name, verbs: splitList(tags), text })
      // `item` is set even when the line is faulty, so the lecture lines below it don't each raise
      // a fault of their own. An item without a group is reported and stays out of the tree.
      if (!code || !name || !tags || !text) fail('an item is "code | name | tags | text"')
      else if (!group) fail('an item needs a group above it')
      else group.items.push(item)
      checkItemMarks(item, rules, fail)
    } else if (mark === ' ' && item) {
      // The lecture comes into being with its first indented line, so an item without such lines
      // has none. Items with the same code add to the same lecture.
      standard.lecture[item.code] ??= { points: [] }
      const lecture = standard.lecture[item.code]
      if (rest.startsWith('fig ')) {
        const [fig, figcap] = splitFields(rest.slice(4), 2)
        if (lecture.fig) fail('a lecture has one figure at most')
        if (rest.includes('**')) fail('"**" belongs in lecture points only')
        Object.assign(placed(lecture), { fig, figcap })
      } else {
        // Paired marks cut the text into an odd number of pieces: "a **b** c" gives three, "a **b"
        // gives two and is a fault. Points that begin with "= " are exempt.
        if (!rest.startsWith('= ') && rest.split('**').length % 2 === 0) fail('"**" marks are unpaired')
        lecture.points.push(rest)
      }
    } else {
      fail('this is no theme, preamble, group, item or lecture line of an item')
    }
  }
  return { rules, standard, lines }
}

function readHeadLine(line: string, rules: SubjectRules, fail: (problem: string) => void): void {
  const [, key, value = ''] = /^([a-z-]+): *(.+)$/.exec(line) ?? []
  if (key === 'tags') rules.tags = splitList(value)
  else if (key === 'tags-per-item' && /^[1-3]-[1-3]$/.test(value)) rules.tagsPerItem = [+value[0], +value[2]]
  else if (key === 'never-alone') rules.neverAlone = splitList(value)
  else if (key === 'senior-order' && value === 'free') rules.isSeniorOrderFree = true
  else if (key === 'senior-comma' && value === 'full-width') rules.hasWideSeniorComma = true
  else if (key === 'short-lectures') rules.shortLectures = splitList(value)
  else fail('this is no head line, and no theme stands above it')
}

/** The search compares characters exactly, so each mark has to be written in one way. */
function checkMarks(text: string, fail: (problem: string) => void): void {
  const wide = new Set(text.match(/[，：；（）]/g))
  if (wide.size) fail(`full-width ${[...wide].join('')} where the half-width mark belongs`)
}

function checkItemMarks({ code, name, text }: CurriculumItem, rules: SubjectRules, fail: (problem: string) => void) {
  const isWide = rules.hasWideSeniorComma && code.startsWith('G')
  // Only the commas of the text are let through; the name, and the other full-width marks in the
  // text, are still checked.
  checkMarks(name + (isWide ? text.replaceAll('，', '') : text), fail)
  if (isWide && text.includes(',')) fail('the senior texts of this subject write the comma as "，"')
}

/** The last field keeps any further bars, as in "|a|". */
function splitFields(text: string, count: number): string[] {
  // With a count of 2, "a | b | c" gives "a" and "b | c". Fields that aren't there are left out
  // rather than returned empty, so the callers' defaults apply.
  const fields = text.split(' | ')
  const last = fields.splice(count - 1)
  return [...fields, ...(last.length ? [last.join(' | ')] : [])].map((field) => field.trim())
}

function splitList(text: string): string[] {
  // An empty text gives a list of one empty entry, not an empty list.
  return text.split(',').map((entry) => entry.trim())
}
