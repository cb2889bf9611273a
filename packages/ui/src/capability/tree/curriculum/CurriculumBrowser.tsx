import { useDeferredValue, useMemo, useRef, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Input, Select } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { EmptyState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { CURRICULUM_SOURCES, type CurriculumSource } from '../../curriculumSources.ts'
import { changePanel } from '../changePanel.ts'
import styles from './CurriculumBrowser.module.css'
import { CurriculumItemCard } from './CurriculumItemCard.tsx'
import { CurriculumTree } from './CurriculumTree.tsx'
import { type CurriculumHit, useCrossSubjectSearch } from './crossSubjectSearch.ts'
import {
  type Branch,
  curriculumItemMatches,
  indexCurriculum,
  isSeniorCode,
  liesIn,
  preambleOf,
  STAGE_FILTERS,
  type StageFilter,
  WHOLE_TREE,
} from './curriculumRules.ts'
import { AlsoElsewhere, FoundElsewhere } from './OtherSubjects.tsx'
import { useStageFilter } from './useStageFilter.ts'

/** A search handed over from another tab; a new `n` is a new hand-over. */
export interface SearchSeed {
  n: number
  q: string
  subject?: string
}

export function CurriculumBrowser({ stage, seed }: { stage: string | null; seed?: SearchSeed | null }) {
  const [subjectId, setSubjectId] = usePersistentState('capTree.knowledge.subject', CURRICULUM_SOURCES[0].id)
  const source = CURRICULUM_SOURCES.find(({ id }) => id === subjectId) ?? CURRICULUM_SOURCES[0]
  const { current: index, error } = useAsyncData(() => source.load().then(indexCurriculum), [source])
  const [filter, chooseFilter] = useStageFilter(stage, index)
  const [branch, setBranch] = useState(WHOLE_TREE)
  const [text, setText] = useState('')
  const [openCode, setOpenCode] = useState<string | null>(null)
  const columns = useRef<HTMLDivElement>(null)

  function search(q: string, inSubject = source.id, code: string | null = null) {
    if (inSubject !== source.id) {
      setSubjectId(inSubject)
      setBranch(WHOLE_TREE)
    }
    setText(q)
    setOpenCode(code)
  }
  function turnTo(next: Branch) {
    setBranch(next)
    setOpenCode(null)
  }

  /** The branch on screen may be missing there. */
  function chooseStage(next: StageFilter) {
    chooseFilter(next)
    turnTo(WHOLE_TREE)
  }

  // Taken while rendering, so that the subject that is left isn't loaded first.
  const [takenSeed, setTakenSeed] = useState<number>()
  if (seed && seed.n !== takenSeed) {
    setTakenSeed(seed.n)
    search(seed.q, CURRICULUM_SOURCES.find(({ subject }) => subject === seed.subject)?.id)
  }

  const settledText = useDeferredValue(text)
  const words = settledText.trim()
  const visible = useMemo(
    () =>
      index?.byStage[filter]?.filter((placed) =>
        words ? curriculumItemMatches(index.standard, placed.item, words) : liesIn(branch, placed),
      ),
    [index, filter, words, branch],
  )
  /** What the stage hides. */
  const otherStage = useMemo(() => {
    if (!index || !words || visible?.length !== 0 || filter === 'all') return null
    const { value, label } = STAGE_FILTERS.find(({ value }) => value !== 'all' && value !== filter)!
    const count = index.byStage[value].filter(({ item }) => curriculumItemMatches(index.standard, item, words)).length
    return count > 0 ? { value, label, count } : null
  }, [index, words, visible, filter])
  const elsewhere = {
    subject: source.subject,
    words,
    search: useCrossSubjectSearch(source, settledText, visible?.length ?? null),
    onPick({ subjectId, code }: CurriculumHit) {
      chooseFilter(isSeniorCode(code) ? 'senior' : 'junior')
      search(words, subjectId, code)
    },
  }
  const preamble = index && !words && preambleOf(index.standard, branch)

  return (
    <div className={styles.browser}>
      <BrowserHead source={source} text={text} onSearch={search} shown={visible?.length ?? 0} />
      <div ref={columns} className={styles.columns} data-searching={text !== ''}>
        <CurriculumTree
          subject={source.subject}
          index={index}
          filter={filter}
          onFilter={chooseStage}
          branch={branch}
          onBranch={(next) => changePanel(columns.current, () => turnTo(next))}
          isSearching={text !== ''}
        />
        <Card className={styles.list}>
          {preamble && <p className={styles.preamble}>{preamble}</p>}
          {error && <Notice tone="bad">讲解数据加载失败:{inPlainWords(error)}</Notice>}
          {!index && !error && <LoadingState label={`正在加载《${source.subject}》讲解…`} />}
          {visible?.length === 0 &&
            (words ? (
              <FoundElsewhere {...elsewhere} otherStage={otherStage} onStage={chooseStage} />
            ) : (
              <EmptyState title="无匹配条目" />
            ))}
          {Boolean(visible?.length) && words && <AlsoElsewhere {...elsewhere} />}
          {index &&
            visible?.map((placed) => (
              <CurriculumItemCard
                key={placed.item.code}
                placed={placed}
                source={source}
                standard={index.standard}
                isOpen={placed.item.code === openCode}
                onOpen={setOpenCode}
              />
            ))}
        </Card>
      </div>
    </div>
  )
}

interface BrowserHeadProps {
  source: CurriculumSource
  text: string
  onSearch: (text: string, subjectId?: string) => void
  shown: number
}

function BrowserHead({ source, text, onSearch, shown }: BrowserHeadProps) {
  const { items, explained, figs } = source.stats
  return (
    <Card title={source.title} note={`${source.stage} · ${source.subtitle}`}>
      <div className={styles.controls}>
        {CURRICULUM_SOURCES.length > 1 && (
          <Select aria-label="选择学科" value={source.id} onChange={(event) => onSearch('', event.target.value)}>
            {CURRICULUM_SOURCES.map(({ id, subject, stats }) => (
              <option key={id} value={id}>
                {subject}({stats.items} 条)
              </option>
            ))}
          </Select>
        )}
        <Input
          value={text}
          placeholder="搜索条目号 / 名称 / 课标原文 / 讲解关键词…"
          aria-label="搜索课标条目"
          onChange={(event) => onSearch(event.target.value)}
        />
      </div>
      <p className={styles.counts}>
        <span>共 {items} 条</span>
        <span>已配讲解 {explained}</span>
        <span>配图 {figs}</span>
        <span role="status">
          {text.trim() ? `在《${source.subject}》命中` : '当前显示'} {shown} / {items} 条
        </span>
      </p>
    </Card>
  )
}
