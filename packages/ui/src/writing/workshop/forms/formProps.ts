import type { ConceptionContent } from '#service/api/writingApi.ts'
import type { WritingGenre, WritingStepDef } from '../../genres.ts'
import type { NodeOption } from '../nodeOptions.ts'

export interface FormProps<Content = object> {
  genre: WritingGenre
  step: WritingStepDef
  stage: string
  content: Content
  /** Replaces the fields that it is given. */
  edit: (fields: Content) => void
  locked: boolean
  nodeOptions: NodeOption[]
  gotoStepSavingFirst: (key: string) => void
}

export type PropsOf<Key extends keyof ConceptionContent> = FormProps<NonNullable<ConceptionContent[Key]>>

/** Rows go by their place: after a deletion two of them can have the same id. */
export const listEdits = <Row>(rows: Row[], write: (rows: Row[]) => void) => ({
  add: (row: Row) => write([...rows, row]),
  change: (at: number, fields: Partial<Row>) => write(rows.with(at, { ...rows[at], ...fields })),
  remove: (at: number) => write(rows.toSpliced(at, 1)),
})
