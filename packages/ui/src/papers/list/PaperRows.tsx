import { memo, useDeferredValue, useMemo } from 'react'
import type { ExamPaperKind } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import styles from './ExamPapersPage.module.css'
import { PaperListItem } from './PaperListItem.tsx'
import { listedPapers, nothingListedTexts, type PaperFacets, type PaperFilters } from './paperFilters.ts'

export interface RowActions {
  open: (paperId: string) => void
  rename: (paper: ExamPaper, title: string) => Promise<unknown>
  remove: (paper: ExamPaper) => void
  changeKind: (paper: ExamPaper, kind: ExamPaperKind) => void
}

interface RowProps {
  role: 'student' | 'parent'
  /** The same object from render to render, or every row is drawn again. */
  actions: RowActions
}

interface PaperRowsProps extends RowProps {
  facets: PaperFacets
  filters: PaperFilters
  today: string
  onShowAll: () => void
}

const Row = memo(function Row({ paper, role, actions }: RowProps & { paper: ExamPaper }) {
  return (
    <PaperListItem
      paper={paper}
      role={role}
      onOpen={() => actions.open(paper.id)}
      onRename={(title) => actions.rename(paper, title)}
      onDelete={() => actions.remove(paper)}
      onChangeKind={(kind) => actions.changeKind(paper, kind)}
    />
  )
})

/** The papers that the filters leave of a kind that has some. */
export function PaperRows({ facets, filters, today, role, actions, onShowAll }: PaperRowsProps) {
  const { status, sort } = filters
  // Hundreds of rows may come back with one deleted letter; the field mustn't wait for them.
  const search = useDeferredValue(filters.search)
  const rows = useMemo(
    () =>
      listedPapers(facets.shown, { status, search, sort }).map((paper) => (
        <Row key={paper.id} paper={paper} role={role} actions={actions} />
      )),
    [facets, status, search, sort, role, actions],
  )
  if (rows.length > 0) return <ul className={styles.rows}>{rows}</ul>
  return (
    <EmptyState
      {...nothingListedTexts({ ...filters, search }, today)}
      action={<Button onClick={onShowAll}>{`看全部 ${facets.kindPapers.length} 份`}</Button>}
    />
  )
}
