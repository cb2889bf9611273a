/*
 * Draws the row above the textbook: subject chips, search field, hit count, a warning for a
 * default edition, the month hint and the state of saving. The only state kept here is the text
 * being typed; choices go up through callbacks and come back as props. While another subject
 * loads, `view` lags behind `subject`, so the lit chip follows `subject` and the parts about the
 * book follow `view`.
 */
import { Search, TriangleAlert } from 'lucide'
import { startTransition, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import type { CatalogueSearchHits } from './catalogue.ts'
import { subjectEntryOf, syncBlockedState } from './syncRules.ts'
import styles from './TextbookSyncTab.module.css'
import type { LearnedLine } from './useLearnedLine.ts'

interface SyncToolbarProps {
  /** While another subject loads, this is still the one before. */
  view: TextbookSyncView
  /**
   * Disables the recompute button while false, because the manual cursor on screen may then belong
   * to the subject that is being left.
   */
  isCurrent: boolean
  subject: string
  onSubject: (subject: string) => void
  search: string
  onSearch: (text: string) => void
  /**
   * Null hides the count altogether, whereas a result with a count of 0 still gets a text.
   */
  hits: CatalogueSearchHits | null
  line: LearnedLine
  readonly: boolean
}

/**
 * The recompute button needs a manual cursor, and 0 is one: a line put before the first unit by
 * hand can be given back to the months too.
 */
export function SyncToolbar(props: SyncToolbarProps) {
  const { view, isCurrent, subject, onSubject, search, onSearch, hits, line, readonly } = props
  return (
    <div className={styles.toolbar}>
      {view.subjects.length > 0 && (
        <fieldset className={classes('row', styles.subjects)} aria-label="切换学科">
          {view.subjects.map(({ subject: name, catalogId, versionLabel }) => (
            <ChipButton
              key={name}
              on={name === subject}
              className={catalogId ? undefined : styles.noCatalogue}
              title={catalogId ? `${name} · ${versionLabel}` : `${name}:还没有配置教材目录,点开是空的`}
              onClick={() => name !== subject && onSubject(name)}
            >
              {name}
            </ChipButton>
          ))}
        </fieldset>
      )}
      {!syncBlockedState(view) && <SearchField first={search} onSearch={onSearch} />}
      {hits && (
        <span className="small" role="status">
          {hits.lessonCount ? `命中 ${hits.lessonCount} 课时` : '目录里没有匹配'}
        </span>
      )}
      {view.catalog && subjectEntryOf(view)?.versionSource === 'default' && (
        <Chip tone="warn" title="档案里还没确认这一科用哪一版,这里按学制默认兜底">
          <Icon of={TriangleAlert} size={13} />
          按学制默认,未确认
        </Chip>
      )}
      <span className="small">{view.today?.monthHint}</span>
      <span className={styles.saving}>
        {!readonly && (view.manualCursor ?? null) !== null && (
          <Button small disabled={!isCurrent} onClick={line.recompute}>
            按月份重算
          </Button>
        )}
        <span role="status">
          <SaveState of={line.saving} />
        </span>
      </span>
    </div>
  )
}

/** A keystroke shows at once; the list of some thousand rows follows in a render that the next key may interrupt. */
function SearchField({ first, onSearch }: { first: string; onSearch: (text: string) => void }) {
  // `first` only seeds the state. It matters when the field is mounted again, for instance after a
  // blocked subject, and has to take up the search that still applies.
  const [typed, setTyped] = useState(first)
  // Typing and the clear button both come through here, so the field and the list receive the same
  // text.
  function search(text: string) {
    setTyped(text)
    startTransition(() => onSearch(text))
  }
  return (
    <div className={styles.search}>
      <Icon of={Search} size={16} />
      <Input
        value={typed}
        placeholder="搜索课时 / 单元 / 课标要求 / 考查方式"
        aria-label="搜索课时·单元·课标要求·考查方式"
        onChange={(event) => search(event.target.value)}
      />
      {typed && (
        <button type="button" aria-label="清除搜索" title="清除搜索" onClick={() => search('')}>
          ✕
        </button>
      )}
    </div>
  )
}

/**
 * A running save is shown ahead of any notice, so the outcome of an earlier save doesn't pass for
 * that of the present one.
 */
function SaveState({ of: { busy, notice } }: { of: Action }) {
  if (busy()) return <Chip>保存中…</Chip>
  // Without a notice this returns the missing value itself and React draws nothing. Past this line
  // the notice exists and is bad, so its text can be read unchecked.
  if (notice?.tone !== 'bad') return notice && <Chip tone="ok">{notice.text}</Chip>
  return (
    <span title={notice.text}>
      <Chip tone="bad">保存失败</Chip>
    </span>
  )
}
