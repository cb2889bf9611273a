import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { CURRICULUM_SOURCES } from '../../curriculumSources.ts'
import styles from './CurriculumBrowser.module.css'
import {
  CROSS_SUBJECT_HIT_LIMIT,
  type CrossSubjectResult,
  type CrossSubjectSearch,
  type CurriculumHit,
  hitsBySubject,
} from './crossSubjectSearch.ts'
import type { StageFilter } from './curriculumRules.ts'

interface OtherSubjectsProps {
  subject: string
  words: string
  search: CrossSubjectSearch
  onPick: (hit: CurriculumHit) => void
}

const OTHERS = CURRICULUM_SOURCES.length - 1

const hitCount = ({ hits, loading }: CrossSubjectResult) =>
  `其他学科命中 ${hits.length}${hits.length >= CROSS_SUBJECT_HIT_LIMIT ? '+' : ''}${loading ? '（还在找…）' : ''} 条`

interface FoundElsewhereProps extends OtherSubjectsProps {
  /** Where the subject on screen has it after all. */
  otherStage: { value: StageFilter; label: string; count: number } | null
  onStage: (stage: StageFilter) => void
}

/** In place of the list, when the subject on screen has nothing for the chosen stage. */
export function FoundElsewhere({
  subject,
  words,
  search: { result },
  onPick,
  otherStage,
  onStage,
}: FoundElsewhereProps) {
  return (
    <div className={styles.elsewhere}>
      {otherStage ? (
        <h3 className="row">
          《{subject}》的{otherStage.label}部分有 {otherStage.count} 条含「{words}」。
          <Button tone="soft" small onClick={() => onStage(otherStage.value)}>
            看{otherStage.label}
          </Button>
        </h3>
      ) : (
        <h3>
          《{subject}》里没有含「{words}」的条目。
        </h3>
      )}
      {result?.hits.length ? (
        <>
          <p>{hitCount(result)} —— 点一条直接切到那个学科并保持搜索词</p>
          <CrossSubjectHits hits={result.hits} limit={12} onPick={onPick} />
        </>
      ) : !result || result.loading ? (
        <p>正在其余 {OTHERS} 个学科里继续找…</p>
      ) : otherStage ? (
        <NowhereElse words={words} />
      ) : (
        <p>
          {CURRICULUM_SOURCES.length} 个学科都没有含「{words}」的条目 —— 可以换个说法，或只搜一个关键词再试。
        </p>
      )}
    </div>
  )
}

const NowhereElse = ({ words }: { words: string }) => (
  <p>
    其余 {OTHERS} 个学科都没有含「{words}」的条目。
  </p>
)

/** Above the subject's own hits. */
export function AlsoElsewhere({ subject, words, search: { key, result, isAsked, ask }, onPick }: OtherSubjectsProps) {
  const [expandedKey, setExpandedKey] = useState<string | null>(null)
  const isExpanded = expandedKey === key
  return (
    <div className={styles.elsewhere}>
      {result?.hits.length ? (
        <>
          <p className="row">
            {hitCount(result)}：{hitsBySubject(result.hits)}
            <Button small aria-expanded={isExpanded} onClick={() => setExpandedKey(isExpanded ? null : key)}>
              {isExpanded ? '收起' : '展开看看'}
            </Button>
          </p>
          {isExpanded && <CrossSubjectHits hits={result.hits} limit={8} onPick={onPick} />}
        </>
      ) : result && !result.loading ? (
        <NowhereElse words={words} />
      ) : result || isAsked ? (
        <p>正在其余 {OTHERS} 个学科里找…</p>
      ) : (
        <Button tone="soft" small onClick={ask}>
          只搜了《{subject}》· 也搜其余 {OTHERS} 个学科
        </Button>
      )}
    </div>
  )
}

function CrossSubjectHits({
  hits,
  limit,
  onPick,
}: { hits: CurriculumHit[]; limit: number } & Pick<OtherSubjectsProps, 'onPick'>) {
  const leftOut = hits.length - limit
  return (
    <>
      <div className={styles.hits}>
        {hits.slice(0, limit).map((hit) => (
          <button
            key={`${hit.subjectId} ${hit.code}`}
            type="button"
            className={styles.entry}
            onClick={() => onPick(hit)}
          >
            <Chip tone="on">{hit.subject}</Chip>
            <span className={styles.code}>{hit.code}</span>
            <span>{hit.name}</span>
          </button>
        ))}
      </div>
      {hits.length >= CROSS_SUBJECT_HIT_LIMIT ? (
        <p className="small">还有更多未列出（单次最多列 40 条）—— 先切到那个学科，再用更准的关键词收窄。</p>
      ) : (
        leftOut > 0 && <p className="small">另有 {leftOut} 条未列出 —— 先切到那个学科，再用更准的关键词收窄。</p>
      )}
    </>
  )
}
