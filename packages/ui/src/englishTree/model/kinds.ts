import type { Table } from '#domain/lookup.ts'

type TreeKind = 'trunk' | 'primary' | 'secondary' | 'twig' | 'petiole' | 'root' | 'lateral-root' | 'rootlet'

export const TREE_KIND_LABELS: Table<TreeKind, string> = {
  trunk: '主干',
  primary: '主枝',
  secondary: '次枝',
  twig: '小枝',
  petiole: '叶柄',
  root: '主根',
  'lateral-root': '侧根',
  rootlet: '根须',
}

export const TREE_KIND_COLOURS: Table<TreeKind, string> = {
  trunk: '#6b4b2f',
  primary: '#7a5636',
  secondary: '#8b6a43',
  twig: '#9c8155',
  petiole: '#8b7150',
  root: '#5b4630',
  'lateral-root': '#6a5540',
  rootlet: '#7d6a52',
}

/** How a segment of a kind that the table lacks is drawn. */
export const OTHER_KIND_COLOUR = '#8b6a43'

export const TREE_STAGE_LABELS: Table<'primary' | 'junior' | 'senior' | 'all', string> = {
  primary: '小学',
  junior: '初中',
  senior: '高中',
  all: '全学段',
}

const kinds = (...names: TreeKind[]): ReadonlySet<string> => new Set(names)

export const ROOT_KINDS = kinds('root', 'lateral-root', 'rootlet')
export const THICK_ROOT_KINDS = kinds('root', 'lateral-root')
export const BUD_KINDS = kinds('trunk', 'primary', 'secondary', 'twig')
/** All that is drawn of the crown's wood at the lowest level of detail. */
export const FAR_KINDS = kinds('trunk', 'primary', 'secondary')

/** The further pieces of a main root, which carry no name of their own. */
export const ROOT_SEGMENT_ID = /:s\d+$/
