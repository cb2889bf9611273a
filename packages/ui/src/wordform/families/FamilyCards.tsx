/*
 * Draws word families as cards, each of them a button that passes its `familyId` to `onOpen`.
 * `FamilyGroupSection` puts a heading with sums over the same grid that `FamilyCards` offers on
 * its own, so a list looks alike with or without its group. What a card says of the pupil's
 * progress is chosen in `FamilyState` from the pair counts alone.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { WordformFamilySummary } from '#service/api/wordformApi.ts'
import styles from './families.module.css'
import { type FamilyGroup, sumOver } from './familyRules.ts'

const MOST_FORMS = 5
/**
 * Above this number of pairs the dots are dropped and only the written fraction remains.
 */
const MOST_PIPS = 6

interface CardsProps {
  families: WordformFamilySummary[]
  onOpen: (familyId: string) => void
}

export function FamilyGroupSection({
  title,
  tone,
  families,
  onOpen,
}: CardsProps & { title: string; tone: FamilyGroup }) {
  // An empty group leaves no heading behind, so a caller can render a section for each group
  // without checking first.
  if (families.length === 0) return null
  const due = sumOver(families, 'duePairs')
  return (
    <section className={classes(styles.group, styles[tone])}>
      <header className="row">
        <i className={styles.dot} />
        <h2>{title}</h2>
        <span className="small">
          {`${families.length} 个词族 · ${sumOver(families, 'pairCount')} 组`}
          {due > 0 && ` · ${due} 组到期`}
        </span>
      </header>
      <FamilyCards families={families} onOpen={onOpen} />
    </section>
  )
}

export function FamilyCards({ families, onOpen }: CardsProps) {
  return (
    <div className={styles.cards}>
      {families.map((family) => (
        <FamilyCard key={family.familyId} family={family} onOpen={onOpen} />
      ))}
    </div>
  )
}

function FamilyCard({ family, onOpen }: { family: WordformFamilySummary; onOpen: CardsProps['onOpen'] }) {
  // A family without forms still gets a card; its chain is just empty.
  const forms = family.forms ?? []
  // The tooltip carries the whole chain while the card shows its beginning: of 7 forms, the first
  // 5 are written out and "+2" stands for the others.
  return (
    <button type="button" className={classes('card', styles.family)} onClick={() => onOpen(family.familyId)}>
      <span className={styles.top}>
        <b>{family.base}</b>
        <span className="muted">{family.zh || '—'}</span>
        <FamilyState {...family} />
      </span>
      <span className={styles.forms} title={forms.map(({ word, posRaw }) => `${word} ${posRaw}`).join(' → ')}>
        {forms.slice(0, MOST_FORMS).map(({ word, posRaw }, at) => (
          <span key={at}>
            {at > 0 && <i>→ </i>}
            {word} <i>{posRaw}</i>
          </span>
        ))}
        {forms.length > MOST_FORMS && <i>{`+${forms.length - MOST_FORMS}`}</i>}
      </span>
    </button>
  )
}

function FamilyState({ duePairs, learnedPairs, pairCount }: WordformFamilySummary) {
  // The order of the cases matters. Due pairs come first and hide the progress; next comes a
  // family with nothing learned, and only then the fraction. With 4 pairs, 3 learned and none due,
  // three dots are touched, one is fresh, and the text reads 3/4.
  if (duePairs > 0) return <Chip tone="warn">{`待复习 ${duePairs} 组`}</Chip>
  if (!(learnedPairs > 0)) return <span className="small">{`${pairCount} 组待学`}</span>
  return (
    <span className={classes('small', styles.pips)}>
      {pairCount <= MOST_PIPS &&
        Array.from({ length: pairCount }, (_, at) => (
          <i key={at} className={classes(styles.dot, at < learnedPairs ? styles.touched : styles.fresh)} />
        ))}
      {`${learnedPairs}/${pairCount} 组`}
    </span>
  )
}
