/*
 * Loads the grammar catalogue for the current pupil and shows it as a list of branches beside the
 * categories of one branch. Catalog merges the categories first, then derives everything else from
 * the merged branches at each render: the total, the search result, the branch to show and its
 * count. The search text lives in plain state, while the chosen branch is stored and outlasts the
 * visit. Which points are open is held here too and handed down to the cards, so neither a search
 * nor a change of branch loses it.
 */
import { useState } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { type GrammarCatalog, specialTrainingApi } from '#service/api/specialTrainingApi.ts'
import { CategoryCard } from './CategoryCard.tsx'
import { type Branch, mergeCategories, pointCountOf, STAGES, searchBranches } from './catalog.ts'
import styles from './grammar.module.css'
import { useOpenPoints } from './useOpenPoints.ts'

export function GrammarTrainingPage() {
  const studentId = useCurrentStudentId()
  // Keyed by the pupil, so that another pupil's catalogue, with its own band, is fetched when the
  // id changes.
  const catalog = useAsyncData(() => specialTrainingApi.englishGrammar(studentId), [studentId])
  return (
    <div className={withNoCopy('page')}>
      <Loaded of={catalog}>{(data) => <Catalog catalog={data} studentId={studentId} />}</Loaded>
    </div>
  )
}

function Catalog({ catalog, studentId }: { catalog: GrammarCatalog; studentId: string | null }) {
  const { band } = catalog
  // Has to come before counting and searching: merging also fills in missing lists of categories
  // and points, which the functions below take for granted. It makes category names unique within
  // a branch as well, and they serve as keys.
  const branches = (catalog.branches ?? []).map(mergeCategories)
  const [search, setSearch] = useState('')
  const [selected, select] = usePersistentState<string>('grammarTraining.sel', '')
  // The empty string is a valid choice and stands for "none made yet". A stored name that this
  // catalogue doesn't have falls back to it.
  useResetInvalidChoice(selected, select, ['', ...branches.map(({ name }) => name)], '')
  const open = useOpenPoints(studentId)

  // Counted before the search, so the heading and the 全量 figure stay the same while the pupil
  // types.
  const total = pointCountOf(branches)
  const isSearching = search.trim() !== ''
  const found = searchBranches(branches, search)
  // A chosen branch without hits isn't in found, so the first branch with hits takes its place.
  // The stored choice is left alone and shows again once the search is cleared. This is undefined
  // only when nothing matches at all.
  const current = found.find(({ name }) => name === selected) ?? found.at(0)
  const count = current ? pointCountOf([current]) : 0

  // Without branches there is nothing to search, so the empty state replaces the search bar as
  // well. The notice needs a band that says it is disabled; a missing band shows none. Categories
  // are listed with the largest first, in a sorted copy, and those of equal size keep the
  // catalogue's order.
  return (
    <>
      <PageHead
        above={
          <ButtonLink small tone="quiet" to="/training">
            ← 专项训练
          </ButtonLink>
        }
        title="英语 · 语法专项训练"
        note={
          <>
            按 <b>词法 / 语法 / 句法 / 时态</b> 四支逐项攻克 · 共 {total} 个语法点
          </>
        }
      >
        <ButtonLink to="/training/english-tree">树视图 →</ButtonLink>
      </PageHead>
      {branches.length === 0 ? (
        <Card>
          <EmptyState title="语法专项内容暂未就绪。" />
        </Card>
      ) : (
        <>
          <SearchBar search={search} onSearch={setSearch} />
          {band && !band.enabled && (
            <Notice>
              档位过滤未启用（后端开关 <code>base_level_enabled</code> 关闭）—— 每个考查方向显示<b>全部难度 1—10</b>。
            </Notice>
          )}
          <div className={styles.body}>
            <BranchList branches={branches} found={found} current={current} onSelect={select} />
            {current ? (
              <div className={styles.column}>
                <div className="row">
                  <h2>{current.name}</h2>
                  <span className="small">
                    {current.categories.length} 类 · {count} 项{isSearching && `（命中 ${count} / 全量 ${total}）`}
                  </span>
                </div>
                {current.categories
                  .toSorted((one, other) => other.points.length - one.points.length)
                  .map((category) => (
                    <CategoryCard key={category.name} category={category} band={band} open={open} />
                  ))}
              </div>
            ) : (
              <Card className="state-box">
                <p>
                  没有匹配「<b>{search.trim()}</b>」的语法点。
                </p>
                <Button small onClick={() => setSearch('')}>
                  清空搜索
                </Button>
              </Card>
            )}
          </div>
        </>
      )}
    </>
  )
}

/**
 * Passes the text on as typed. Trimming it here would swallow a space in the middle of typing; the
 * search trims its own copy.
 */
function SearchBar({ search, onSearch }: { search: string; onSearch: (text: string) => void }) {
  return (
    <div className="row spread">
      <div className={styles.search}>
        <span aria-hidden>⌕</span>
        <Input
          type="search"
          aria-label="搜索语法点"
          placeholder="搜索语法点，如「复数」「时态」「it」"
          value={search}
          onChange={({ target }) => onSearch(target.value)}
        />
        {search && (
          <Button small tone="quiet" aria-label="清空搜索" onClick={() => onSearch('')}>
            ×
          </Button>
        )}
      </div>
      <p className="row small">
        学段
        {STAGES.map((stage) => (
          <span key={stage} className={styles.stage} data-stage={stage}>
            {stage}
          </span>
        ))}
      </p>
    </div>
  )
}

interface BranchListProps {
  branches: readonly Branch[]
  /** What the search has left of them. */
  found: readonly Branch[]
  current: Branch | undefined
  onSelect: (name: string) => void
}

function BranchList({ branches, found, current, onSelect }: BranchListProps) {
  // Bars are measured against the largest full branch, not against hits, so they keep their length
  // during a search. Math.max without arguments is -Infinity, but Catalog draws this list only
  // when there is a branch.
  const largest = Math.max(...branches.map((branch) => pointCountOf([branch])))
  return (
    <nav className={`card ${styles.branches}`} aria-label="语法分支">
      {branches.map((branch) => {
        // Being an array, this goes straight into pointCountOf, and a branch that the search
        // dropped counts as 0. Such a branch is dimmed but can still be clicked, which stores it
        // as the choice for when the search is cleared.
        const hits = found.filter(({ name }) => name === branch.name)
        return (
          <button
            key={branch.name}
            type="button"
            aria-current={branch.name === current?.name}
            data-dimmed={hits.length === 0 || undefined}
            onClick={() => onSelect(branch.name)}
          >
            <span>{branch.name}</span> <span className="small">{pointCountOf(hits)}</span>
            <span className={styles.size} aria-hidden>
              <Bar label={branch.name} value={pointCountOf([branch])} max={largest} />
            </span>
          </button>
        )
      })}
    </nav>
  )
}
