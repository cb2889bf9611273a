// In every text of the guides, a phrase between double asterisks is bold (tables and quotations excepted).
// Sample sentences have “ ”, as pupils must write them; 「 」 only names a word that is being talked about.

export type TextRows = readonly (readonly string[])[]
export type KeyValue = { k: string; v: string }
export type NamedText = { name: string; body: string }
export type NodeCard = { name: string; items: readonly string[]; mood: string; tip: string }
export type Curve = { name: string; flow: string; fits: string }
export type Formula = { name: string; tpl: string }
export type TemplateCard = Formula & { sample: string; fit: string; tip: string }

/** What the guides on the story's line and on its feelings both consist of. */
export interface LineGuideText {
  sub: string
  lead: string
  stages: TextRows
  nodes: readonly NodeCard[]
  curves: readonly Curve[]
  contrast: TextRows
  distinction: string
  questions: readonly string[]
  summary: string
}

/** What the guides on openings and on endings both consist of. */
export interface PatternsGuideText {
  sub: string
  lead: string
  kinds: TextRows
  stages: TextRows
  templates: readonly TemplateCard[]
  formulas: readonly Formula[]
  topics: TextRows
  questions: readonly string[]
  summary: string
}
