import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import styles from './CurriculumBrowser.module.css'
import { VerbBadge } from './CurriculumItemCard.tsx'
import {
  type Branch,
  type CurriculumIndex,
  liesIn,
  STAGE_FILTERS,
  type StageFilter,
  WHOLE_TREE,
} from './curriculumRules.ts'

interface CurriculumTreeProps {
  subject: string
  index: CurriculumIndex | null
  filter: StageFilter
  onFilter: (filter: StageFilter) => void
  branch: Branch
  onBranch: (branch: Branch) => void
  /** A search goes through the whole subject, so no branch is marked. */
  isSearching: boolean
}

export function CurriculumTree({
  subject,
  index,
  filter,
  onFilter,
  branch,
  onBranch,
  isSearching,
}: CurriculumTreeProps) {
  const [showsTags, setShowsTags] = useState(false)
  const items = index?.byStage[filter] ?? []

  const node = (at: Branch, name: string, type?: string) => {
    const count = items.filter((item) => liesIn(at, item)).length
    if (count === 0 && at !== WHOLE_TREE) return null
    const isGroup = at.groupIdx >= 0
    return (
      <button
        key={`${at.themeIdx} ${at.groupIdx}`}
        type="button"
        className={classes(styles.node, isGroup && styles.group)}
        aria-current={!isSearching && at.themeIdx === branch.themeIdx && (!isGroup || at.groupIdx === branch.groupIdx)}
        onClick={() => onBranch(at)}
      >
        <span>{name}</span>
        <small>{index ? count : '—'}</small>
        {type && <small>{type}</small>}
      </button>
    )
  }

  return (
    <Card className={styles.tree}>
      <fieldset className={styles.stages} aria-label="按学段筛选">
        {STAGE_FILTERS.map(({ value, label }) => (
          <ChipButton key={value} on={value === filter} onClick={() => onFilter(value)}>
            {label} <small>{index?.byStage[value].length ?? '—'}</small>
          </ChipButton>
        ))}
      </fieldset>
      <div className={styles.nodes}>
        {node(WHOLE_TREE, '全部主题')}
        {index?.standard.themes.flatMap(({ title, type, groups }, themeIdx) => [
          node({ themeIdx, groupIdx: -1 }, title, type),
          ...(themeIdx === branch.themeIdx
            ? groups.map(({ name }, groupIdx) => node({ themeIdx, groupIdx }, name))
            : []),
        ])}
      </div>
      {index && index.tags.length > 0 && (
        <Button small aria-expanded={showsTags} onClick={() => setShowsTags(!showsTags)}>
          标签图例 · {index.tags.length} 个标签
        </Button>
      )}
      {showsTags && (
        <p className={styles.verbs}>
          {index?.tags.map((tag) => (
            <VerbBadge key={tag} tag={tag} />
          ))}
        </p>
      )}
      <p className="small">
        {subject === '物理' ? '标签沿用课标原文的行为动词表述。' : '标签沿用课标原文的核心素养表述。'}
      </p>
    </Card>
  )
}
