import { THEOREM_LEVEL_META } from '#domain/theorems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { TheoremModule } from '../catalogue/written.ts'
import type { TheoremProgress } from '../progress/entries.ts'
import { isStarted } from '../progress/ladder.ts'
import { countOfLevel, findTheorem, moduleOfTheorem, THEOREM_MODULES } from '../theoremCatalogue.ts'
import { LevelChip, TheoremProgressChip, type TheoremStanding } from './chips.tsx'
import styles from './list.module.css'
import {
  emptyListText,
  listTheorems,
  NO_FILTER,
  progressFigures,
  STARTER_THEOREM_IDS,
  THEOREM_LEVEL_FILTERS,
  THEOREM_STAGE_FILTERS,
  type TheoremFilter,
} from './listing.ts'

interface TheoremListProps {
  module: TheoremModule
  filter: TheoremFilter
  progress: TheoremProgress
  today: string
  onModule: (moduleId: string) => void
  onFilter: (filter: TheoremFilter) => void
  onOpen: (theoremId: string) => void
}

export function TheoremList(props: TheoremListProps) {
  const { module, filter, progress, today, onFilter, onOpen } = props
  const theorems = listTheorems(module, filter, progress, today)
  const all = module.theorems.length
  const isFiltered = filter.search || filter.dueOnly || filter.level !== 'all' || filter.stage !== 'all'
  return (
    <>
      <FilterBar {...props} />
      <div className={styles.columns}>
        <Modules {...props} />
        <div className={styles.main}>
          <header>
            <h2>{module.name}</h2>
            <p className="small">
              {module.brief} · {theorems.length} 条{theorems.length < all && `（筛自 ${all} 条）`}
            </p>
          </header>
          {!filter.search.trim() && !filter.dueOnly && <Starters onOpen={onOpen} />}
          {theorems.length === 0 ? (
            <Card>
              <EmptyState
                title={emptyListText(filter)}
                action={
                  isFiltered && (
                    <Button tone="soft" small onClick={() => onFilter(NO_FILTER)}>
                      清空筛选
                    </Button>
                  )
                }
              />
            </Card>
          ) : (
            <div className={styles.tiles}>
              {theorems.map((theorem) => (
                <Tile key={theorem.id} theorem={theorem} entry={progress[theorem.id]} today={today} onOpen={onOpen} />
              ))}
            </div>
          )}
        </div>
      </div>
    </>
  )
}

function FilterBar({ filter, progress, today, onFilter }: TheoremListProps) {
  const narrow = (part: Partial<TheoremFilter>) => onFilter({ ...filter, ...part })
  return (
    <Card>
      <div className="row">
        <div className={styles.search}>
          <span aria-hidden>⌕</span>
          <Input
            aria-label="搜索定理或触发词"
            placeholder="搜定理，或搜题里的信号，如「对称式」「共线」「同余」"
            value={filter.search}
            onChange={(event) => narrow({ search: event.target.value })}
          />
          {filter.search && (
            <Button tone="quiet" small aria-label="清空搜索" onClick={() => narrow({ search: '' })}>
              ×
            </Button>
          )}
        </div>
        <Segmented
          label="按训练等级筛选"
          options={THEOREM_LEVEL_FILTERS}
          value={filter.level}
          onChange={(level) => narrow({ level })}
        />
        <Segmented
          label="按学段筛选"
          options={THEOREM_STAGE_FILTERS}
          value={filter.stage}
          onChange={(stage) => narrow({ stage })}
        />
        <ChipButton on={filter.dueOnly} onClick={firstClick(() => narrow({ dueOnly: !filter.dueOnly }))}>
          待复习 {progressFigures(progress, today).due}
        </ChipButton>
      </div>
    </Card>
  )
}

const LARGEST_MODULE = Math.max(...THEOREM_MODULES.map(({ theorems }) => theorems.length))

function Modules({ module, progress, onModule }: TheoremListProps) {
  return (
    <nav className={`card ${styles.modules}`} aria-label="定理模块">
      {THEOREM_MODULES.map(({ id, name, theorems }) => (
        <button
          key={id}
          type="button"
          aria-current={id === module.id || undefined}
          onClick={() => id !== module.id && onModule(id)}
        >
          <span className={styles.line}>
            <b>{name}</b>
            {theorems.length}
          </span>
          <span className={styles.size} style={{ width: `${(100 * theorems.length) / LARGEST_MODULE}%` }} />
          <span className="small">
            A 精训 {countOfLevel(theorems, 'A')} · 已开始{' '}
            {theorems.filter((each) => isStarted(progress[each.id])).length}
          </span>
        </button>
      ))}
    </nav>
  )
}

const STARTERS = STARTER_THEOREM_IDS.flatMap((id) => findTheorem(id) ?? [])

function Starters({ onOpen }: Pick<TheoremListProps, 'onOpen'>) {
  return (
    <div className={styles.starters}>
      <p>不知道从哪开始？先练这三条</p>
      {STARTERS.map(({ id, name, level }) => (
        <button key={id} type="button" onClick={() => onOpen(id)}>
          <b>{name}</b>
          <span className="small">
            {moduleOfTheorem(id)?.name} · {THEOREM_LEVEL_META[level].short}
          </span>
        </button>
      ))}
    </div>
  )
}

const TRIGGERS_ON_A_TILE = 3

export const tileId = (theoremId: string): string => `theorem-${theoremId}`

function Tile({ onOpen, ...standing }: TheoremStanding & Pick<TheoremListProps, 'onOpen'>) {
  const { id, level, name, stage, conclusion, note, triggers } = standing.theorem
  return (
    <button id={tileId(id)} type="button" className={`card ${styles.tile}`} onClick={() => onOpen(id)}>
      <span className={styles.line}>
        <LevelChip level={level} />
        <b>{name}</b>
        <span className="small">{stage}</span>
      </span>
      <span className={styles.gist}>{conclusion ?? note}</span>
      <span className={styles.line}>
        <span className="small">
          触发词：{triggers.slice(0, TRIGGERS_ON_A_TILE).join(' / ')}
          {triggers.length > TRIGGERS_ON_A_TILE && ' …'}
        </span>
        <TheoremProgressChip {...standing} />
      </span>
    </button>
  )
}
