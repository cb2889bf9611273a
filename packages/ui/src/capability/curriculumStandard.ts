/** One subject's curriculum standard, as its data module holds it. */
export interface CurriculumStandard {
  /** In display order: compulsory education first, then senior high school. */
  themes: CurriculumTheme[]
  /** By item code. */
  lecture: Record<string, LectureEntry>
  /** SVG markup by figure id. */
  figs: Record<string, string>
}

export interface CurriculumTheme {
  title: string
  /** The kind of theme in the standard's own term. */
  type?: string
  /** The preamble. */
  pre?: string
  groups: CurriculumGroup[]
}

export interface CurriculumGroup {
  name: string
  pre?: string
  items: CurriculumItem[]
}

export interface CurriculumItem {
  /** Unique within its subject only. */
  code: string
  name: string
  /** One to three tags: core competences, or in physics behaviour verbs. */
  verbs: string[]
  /** The standard's wording. */
  text: string
}

export interface LectureEntry {
  /** "= " opens a formula, "! " a pitfall, "^ " a mark of mastery; outside formulas "**" encloses bold text. */
  points: string[]
  fig?: string
  figcap?: string
}

export interface CurriculumStats {
  items: number
  explained: number
  figs: number
}
