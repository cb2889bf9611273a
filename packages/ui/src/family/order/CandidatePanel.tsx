/*
 * Lists the learning items in scope that are not arranged yet, by stage, domain and topic, and
 * adds them singly or all at once. Rows pass through two steps: those already in the order are
 * taken out, then the search narrows the rest. The resulting matches feed the count, the add-all
 * button and the tree alike. Adding changes the shared draft, which in turn shortens this list.
 */
import { ChevronRight, Plus, Search, X } from 'lucide'
import { memo, useDeferredValue, useMemo, useState } from 'react'
import { toggled } from '#domain/lists.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './KnowledgeOrderPage.module.css'
import {
  candidatesOf,
  candidateTree,
  matchesOf,
  type RequirementRow,
  type StageFilter,
  stageScopeText,
  withAdded,
} from './knowledgeOrder.ts'
import type { OrderDraft } from './useOrderDraft.ts'

interface CandidatePanelProps {
  inScope: readonly RequirementRow[]
  filter: StageFilter
  draft: OrderDraft
}

export function CandidatePanel({ inScope, filter, draft: { order, set, action } }: CandidatePanelProps) {
  const [typed, setTyped] = useState('')
  // Holds the domains opened by hand. A search opens the others without touching this list, so
  // clearing it brings the former state back.
  const [openDomains, setOpenDomains] = useState<readonly string[]>([])
  // A search opens every domain, which may be thousands of rows: the letter shows first.
  const search = useDeferredValue(typed.trim())
  // Depends on the order, so an item leaves this list when it is arranged and returns when it is
  // removed there.
  const candidates = useMemo(() => candidatesOf(inScope, order), [inScope, order])
  // The title, the tree and the add-all button share this list. While the deferred search lags
  // behind the typed text, the button still adds exactly the rows that are counted.
  const matches = useMemo(() => matchesOf(candidates, search), [candidates, search])

  // The checks run from the broadest cause to the narrowest. With no stage ticked there are no
  // candidates either, and the parent would read that everything is arranged; with no candidates
  // there are no matches, and the search would be blamed.
  let nothing: string | undefined
  if (!filter.all && filter.chosen.length === 0) nothing = '请至少勾选一个学段，或勾选「全部学段」。'
  else if (candidates.length === 0) nothing = '该筛选范围内的学习项已全部安排。'
  else if (matches.length === 0) nothing = `没有匹配「${search}」的学习项。`

  return (
    <Card
      aria-label="未安排学习项"
      title={
        <span className="row">
          未安排学习项<Chip>{matches.length} 条</Chip>
        </span>
      }
      note={filter.all ? '该学科课标全部条目，按学段/领域/主题分组' : `范围：${stageScopeText(inScope)}`}
      actions={
        <Button
          small
          tone="soft"
          disabled={matches.length === 0 || action.busy()}
          onClick={() => set(withAdded(order, matches))}
        >
          {search ? `添加结果 ${matches.length}` : '全部添加'}
        </Button>
      }
    >
      <div className={styles.search}>
        <Icon of={Search} size={16} />
        <Input
          aria-label="搜索学习项"
          placeholder="搜索学习项（简称或课标原文）"
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
        {typed && (
          <Button small tone="quiet" className="btn-icon" icon={X} aria-label="清除搜索" onClick={() => setTyped('')} />
        )}
      </div>
      {nothing ? (
        <p className="state-box">{nothing}</p>
      ) : (
        <Tree
          rows={inScope}
          matches={matches}
          allOpen={search !== ''}
          open={openDomains}
          setOpen={setOpenDomains}
          set={set}
        />
      )}
    </Card>
  )
}

interface TreeProps {
  /**
   * The whole scope, arranged items included, whereas matches holds just the rows to offer.
   */
  rows: readonly RequirementRow[]
  matches: readonly RequirementRow[]
  allOpen: boolean
  open: readonly string[]
  setOpen: (keys: readonly string[]) => void
  set: OrderDraft['set']
}

/**
 * The memo is what makes the deferred search pay off. A keystroke first renders the panel with the
 * old search, so the tree gets the same props and is skipped; the long list renders afterwards. An
 * inline array or callback among its props would undo this.
 */
const Tree = memo(function Tree({ rows, matches, allOpen, open, setOpen, set }: TreeProps) {
  const toggle = (key: string) => setOpen(toggled(open, key))
  return (
    <div className={styles.scroller}>
      {candidateTree(rows, matches).map(({ stage, count, domains }) => (
        <div key={stage}>
          <h3 className={styles.stage}>
            {stage}
            <span className="small">{count} 条</span>
          </h3>
          {domains.map(({ key, domain, count, topics }) => {
            // A search overrides the closed state, so that no match stays hidden in a closed
            // domain.
            const isOpen = allOpen || open.includes(key)
            return (
              <div key={key}>
                <button type="button" className={styles.domain} aria-expanded={isOpen} onClick={() => toggle(key)}>
                  <Icon of={ChevronRight} size={15} />
                  {domain}
                  <span className="small">{count} 条</span>
                </button>
                {isOpen &&
                  topics.map(({ topic, grades, items }) => (
                    <div key={topic} className={styles.topic}>
                      <h4>
                        {topic} {grades && <span className="small">{grades}</span>}
                      </h4>
                      {items.map((row) => (
                        <Candidate key={row.reqId} row={row} set={set} />
                      ))}
                    </div>
                  ))}
              </div>
            )
          })}
        </div>
      ))}
    </div>
  )
})

/**
 * Adds its row through a function of the order, so it needs no order prop. Adding one item
 * therefore leaves the props of the remaining rows as they were.
 */
const Candidate = memo(function Candidate({ row, set }: { row: RequirementRow; set: OrderDraft['set'] }) {
  const { childNo, shortName, text, kind } = row
  return (
    <div className={styles.entry}>
      <div className={styles.name}>
        <b title={text}>
          {childNo ? `${childNo} ${shortName}` : shortName} {kind === 'academic' && <Chip tone="violet">学业要求</Chip>}
        </b>
        <p className="small">{text}</p>
      </div>
      <Button small icon={Plus} onClick={() => set((order) => withAdded(order, [row]))}>
        添加
      </Button>
    </div>
  )
})
