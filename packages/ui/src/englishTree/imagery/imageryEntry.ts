/** The teaching page of one word: the image behind all its senses, and the evidence for it. All of it is plain text. */
export interface ImageryEntry {
  word: string
  /** What every sense shares, and what changes around it. */
  invariant: string
  leadSub: string
  /** The image in one short phrase. */
  core: string
  etym: string
  senses: ImagerySense[]
  chain: ImageryChainStep[]
  chainTitle: string
  chainNote: string
  history: ImageryHistoryNote[]
  historyTitle: string
  corrections: string[]
  familyTitle: string
  family: ImageryFamilyWord[]
  contrastTitle: string
  contrast: ImageryContrast[]
  quiz: ImageryQuizItem[]
  source: string
}

export interface ImagerySense {
  name: string
  /** Since when the sense is known, or where it is at home. */
  when: string
  /** A key of `ICONS`. */
  icon: string
  example: string
  exampleCn: string
  gloss: string
  /** Why this sense is still the one image. */
  why: string
}

/** Number, title and account of one move of the meaning. */
export interface ImageryChainStep {
  n: string
  t: string
  d: string
}

export interface ImageryHistoryNote {
  period: string
  title: string
  desc: string
}

export interface ImageryFamilyWord {
  w: string
  cn: string
}

export type ImageryContrast = [word: string, difference: string, example?: string]

export interface ImageryQuizItem {
  q: string
  a: string
}
