/*
 * Lists the chosen pupil's word families, with a search and a filter by group. Typed text becomes
 * `query`, which asks the backend for a new list; the reply is split into groups once, and these
 * feed the hero, the filter chips and the sections. The filter works on the loaded list alone and
 * sends no request. The statistics load separately and go to the hero, so the families do not wait
 * for them.
 */
import { ArrowDownAZ, ChartColumn, Search } from 'lucide'
import { type ReactNode, useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { isEnter } from '#kit/forms/keyboard.ts'
import { wordformApi } from '#service/api/wordformApi.ts'
import { CentredCard } from '../CentredCard.tsx'
import { familyPath, WORDFORM_STATS } from '../paths.ts'
import { FamilyCards, FamilyGroupSection } from './FamilyCards.tsx'
import styles from './families.module.css'
import { FAMILY_GROUPS, type FamilyGroup, groupFamilies } from './familyRules.ts'
import { Hero } from './Hero.tsx'

const SEARCH_PAUSE_MS = 350
/**
 * Limits one reply. Groups and their chips count only the families listed, whereas `total` comes
 * from the backend: with 80 listed of 90, a line at the end says so.
 */
const MOST_LISTED = 80

export function WordformHomePage() {
  const studentId = useCurrentStudentId()
  // The key mounts a new page for another pupil, so search text and filter do not carry over.
  if (studentId) return <Families key={studentId} studentId={studentId} />
  return (
    <CentredCard title="先选择孩子">
      <p className="muted">词性转换要点名到人，才能记录复习进度。</p>
    </CentredCard>
  )
}

/** `query` follows the typed text after a pause, or at once on `commit`. */
function useSearch() {
  const [text, setText] = useState('')
  const [query, setQuery] = useState('')
  // Each change of the text clears the timer before it, so only text left alone for the full pause
  // becomes the query. Trimming means that a space typed at the end leaves the query as it was and
  // loads nothing.
  useEffect(() => {
    const timer = setTimeout(() => setQuery(text.trim()), SEARCH_PAUSE_MS)
    return () => clearTimeout(timer)
  }, [text])
  // Sets both at once. A timer still running from earlier typing does no harm: on Enter it would
  // set the same trimmed text again.
  const commit = (next: string) => {
    setText(next)
    setQuery(next.trim())
  }
  return { text, query, setText, commit }
}

function Families({ studentId }: { studentId: string }) {
  const navigate = useNavigate()
  // `query` is kept for the request, and the rest is just what `SearchField` takes.
  const { query, ...search } = useSearch()
  const [filter, setFilter] = useState<FamilyGroup | 'all'>('all')
  // An empty query is sent as undefined, that is, as no filter at all. The query is a dependency,
  // so each new one loads again.
  const list = useAsyncData(
    () => wordformApi.families(studentId, { q: query || undefined, limit: MOST_LISTED }),
    [studentId, query],
  )
  const stats = useAsyncData(() => wordformApi.stats(studentId), [studentId])

  // Only the first load replaces the page. During later ones the old list stays, and with it the
  // search field being typed in.
  if (list.initialLoading) return <LoadingState label="正在准备词族表..." />
  if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />

  const listed = list.data?.items ?? []
  const total = list.data?.total ?? 0
  const groups = groupFamilies(listed)
  // Unfiltered, this keeps the backend's order, but then it serves only to tell whether anything
  // is listed, since the sections draw from `groups`.
  const shown = filter === 'all' ? listed : groups[filter]
  const open = (familyId: string) => navigate(familyPath(familyId))
  const group = FAMILY_GROUPS.find(({ tone }) => tone === filter)
  // Three cases: without a query the group is simply empty; with one that has matches in other
  // groups, the text points to them; otherwise nothing matched. If "hope" finds one family not yet
  // begun while the due filter is on, the text names the filter and says that the full list has 1.
  const emptyText = !query
    ? '这一档暂时没有词族。'
    : group && listed.length > 0
      ? `「${group.chip}」里没有匹配「${query}」的词族，「全部」里有 ${listed.length} 族。`
      : `没有匹配「${query}」的词族。换个说法试试（支持搜成员词，如 carefully）。`

  // An empty group's chip is disabled, yet it stays marked as active if a new list empties the
  // group already chosen. The chip for all families remains usable as the way back.
  return (
    <div className="page">
      <PageHead above="专项训练 · 英语" title="词性转换" note={`一个词，变出名词、形容词、副词 · 共 ${total} 个词族`}>
        <ButtonLink icon={ChartColumn} to={WORDFORM_STATS}>
          我的数据
        </ButtonLink>
      </PageHead>
      <Hero stats={stats.data} dueFamilies={groups.due} />

      <div className={styles.toolbar}>
        <SearchField {...search} />
        <fieldset className="row" aria-label="筛选词族">
          <FilterChip active={filter === 'all'} onClick={() => setFilter('all')}>{`全部 ${total} 族`}</FilterChip>
          {FAMILY_GROUPS.map(({ tone, chip }) => (
            <FilterChip
              key={tone}
              active={filter === tone}
              disabled={groups[tone].length === 0}
              onClick={() => setFilter(tone)}
            >
              {`${chip} ${groups[tone].length} 族`}
            </FilterChip>
          ))}
        </fieldset>
        <span className="small">
          <Icon of={ArrowDownAZ} size={14} /> 到期优先，其次按字母
        </span>
      </div>

      {shown.length === 0 ? (
        <p className={`state-box ${styles.none}`}>{emptyText}</p>
      ) : filter === 'all' ? (
        <>
          {FAMILY_GROUPS.map(({ tone, title }) => (
            <FamilyGroupSection key={tone} title={title} tone={tone} families={groups[tone]} onOpen={open} />
          ))}
          {listed.length < total && (
            <p className="small">{`已显示 ${listed.length} 个词族，共 ${total} 个 · 用搜索定位具体单词`}</p>
          )}
        </>
      ) : (
        <FamilyCards families={shown} onOpen={open} />
      )}
    </div>
  )
}

/**
 * Typing goes through `setText` and waits for the pause, while Enter and the clear button go
 * through `commit` and take effect at once.
 */
function SearchField({ text, setText, commit }: Omit<ReturnType<typeof useSearch>, 'query'>) {
  return (
    <div className={styles.search}>
      <Icon of={Search} size={16} />
      <Input
        aria-label="搜索词族"
        placeholder="搜单词或中文（care / 关心）"
        value={text}
        onChange={({ target }) => setText(target.value)}
        onKeyDown={(event) => isEnter(event) && commit(text)}
      />
      {text && (
        <Button tone="quiet" small aria-label="清空搜索" onClick={() => commit('')}>
          ×
        </Button>
      )}
    </div>
  )
}

interface FilterChipProps {
  active: boolean
  disabled?: boolean
  onClick: () => void
  children: ReactNode
}

/**
 * Passing on the rest brings `disabled` along with the click handler and the label.
 */
const FilterChip = ({ active, ...rest }: FilterChipProps) => <ChipButton on={active} {...rest} />
