import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { isCoreMorpheme, MORPHEME_TYPE_LABELS, morphemeLabel, normalizeAffix } from '#domain/words.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { MorphemeWord } from './MorphemeText.tsx'
import {
  loadMorphemeFamily,
  type MorphemeDef,
  UNKNOWN_CORE,
  useCoreMorphemes,
  useMorphemeDefs,
} from './morphemeStore.ts'
import { MorphemeChip, MorphemeExamples, MorphemeFact } from './words/MorphemeFacts.tsx'

const SHOWN_MEANINGS = 6
const FAMILY_MEMBERS = 24

interface MorphemeDefCardProps {
  def: MorphemeDef
  /** Without a pupil the family can't be opened. */
  studentId?: string | null
  className?: string
}

/** What is known of one morpheme. */
export function MorphemeDefCard({ def, studentId, className }: MorphemeDefCardProps) {
  const [familyShown, setFamilyShown] = useState(false)
  const meanings = def.meanings ?? []
  const spellings = def.variants?.spellings ?? []
  const rule = def.variants?.rule
  return (
    <section className={classes('mzd', className)}>
      <header className="mzd-head">
        <MorphemeChip type={def.type} title={morphemeLabel({ ...def, meanings })}>
          {def.morpheme}
        </MorphemeChip>
        <span className="mzd-type">{entryOf(MORPHEME_TYPE_LABELS, def.type) ?? def.type}</span>
        {def.etymology && <Chip className="mzd-tag">{def.etymology}</Chip>}
        {def.phonetics && <Chip className="mzd-ph">{def.phonetics}</Chip>}
        {isCoreMorpheme(def) && (
          <Chip tone="ok" className="mzd-core">
            初中高频
          </Chip>
        )}
      </header>
      <MorphemeFact name="含义">{meanings.slice(0, SHOWN_MEANINGS).join(' / ')}</MorphemeFact>
      {spellings.length > 0 && (
        <MorphemeFact name="变体">
          {spellings.join(' / ')}
          {rule && <span className="mzd-note">（{rule}）</span>}
        </MorphemeFact>
      )}
      <MorphemeFact name="位置">{def.position}</MorphemeFact>
      <MorphemeExamples examples={def.examples} />
      {studentId && (
        <Button
          small
          tone="soft"
          className="mzd-family"
          aria-expanded={familyShown}
          onClick={firstClick(() => setFamilyShown(!familyShown))}
        >
          {familyShown ? '收起同族词' : '查看同族词'}
        </Button>
      )}
      {studentId && familyShown && <MorphemeFamilyList defKey={def.key} studentId={studentId} />}
    </section>
  )
}

interface MorphemeFamilyListProps {
  defKey: string
  studentId: string
  className?: string
}

/** The words of the library that share a morpheme. */
export function MorphemeFamilyList({ defKey, studentId, className }: MorphemeFamilyListProps) {
  const { loading, data: family } = useAsyncData(
    () => loadMorphemeFamily(studentId, defKey, { limit: FAMILY_MEMBERS }).catch(() => null),
    [studentId, defKey],
  )
  if (loading) return <p className={classes('mzf small', className)}>同族词加载中…</p>
  if (!family?.members?.length) {
    return (
      <p className={classes('mzf small', className)}>
        当前词库里还没有用到 <b>{family?.def?.morpheme || defKey}</b> 的词。
      </p>
    )
  }
  const { members, memberTotal } = family
  return (
    <div className={classes('mzf', className)}>
      <p className="mzf-head">
        <b>同族词</b>
        <span className="mzd-note">
          （词库 {memberTotal} 个{memberTotal > members.length && `，显示前 ${members.length}`}）
        </span>
      </p>
      <ul className="mzf-list">
        {members.map(({ word, meaning, label }) => (
          <li key={word} className="mzf-i">
            <b className="mzf-word">{word}</b>
            {meaning && <span className="mzf-meaning">{meaning}</span>}
            {label && <Chip>{label}</Chip>}
          </li>
        ))}
      </ul>
    </div>
  )
}

interface WordMorphemeCardsProps {
  word: string
  studentId: string
  className?: string
}

/** A word in its morphemes, each with its card; nothing as long as nothing is known. */
export function WordMorphemeCards(props: WordMorphemeCardsProps) {
  return <CardsOfWord key={`${props.studentId} ${props.word}`} {...props} />
}

function CardsOfWord({ word, studentId, className }: WordMorphemeCardsProps) {
  const answer = useAsyncData(() => vocabularyApi.morphemeCards(studentId, word).catch(() => null))
  const segments = answer.data?.segments ?? []
  const keys = segments.map(({ key, label, text }) => normalizeAffix(key || label || text)).filter(Boolean)
  const defs = useMorphemeDefs(keys, studentId)
  const cards = keys.flatMap((key) => defs.get(key) ?? [])
  if (cards.length === 0) return null
  return (
    <div className={classes('mzd-group', className)}>
      <p className="mzd-group-head">
        <MorphemeWord word={word} segments={segments} />
        <span className="mzd-note">共 {cards.length} 个词素</span>
      </p>
      {cards.map((def, index) => (
        <MorphemeDefCard key={index} def={def} studentId={studentId} />
      ))}
    </div>
  )
}

interface MorphemePoolProps {
  studentId: string
  className?: string
  limit?: number
}

/** The morphemes most worth knowing, to browse. */
export function MorphemePool({ studentId, className, limit = 18 }: MorphemePoolProps) {
  const pool = useCoreMorphemes(studentId, limit)
  const [chosen, choose] = useState('')
  const current = pool.find(({ key }) => key === chosen) ?? pool[0]
  if (pool === UNKNOWN_CORE) return null
  if (!current) {
    return (
      <p className={classes('mfp small', className)}>
        词素候选池为空（检查 <code>morpheme_defs</code> 是否已迁入）。
      </p>
    )
  }
  return (
    <div className={classes('mfp', className)}>
      <div className="mfp-chips">
        {pool.map(({ key, type, morpheme }) => (
          <button
            key={key}
            type="button"
            aria-pressed={key === current.key}
            className={classes('mfp-chip', key === current.key && 'is-active')}
            onClick={() => choose(key)}
          >
            <MorphemeChip type={type}>{morpheme}</MorphemeChip>
          </button>
        ))}
      </div>
      <MorphemeDefCard key={current.key} def={current} studentId={studentId} className="mfp-body" />
    </div>
  )
}
