import { ChevronRight } from 'lucide'
import { memo } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import type { CurriculumSource } from '../../curriculumSources.ts'
import type { CurriculumStandard } from '../../curriculumStandard.ts'
import { splitterOf } from '../../wordSplitter.ts'
import styles from './CurriculumBrowser.module.css'
import { isSeniorCode, type PlacedItem, verbTone } from './curriculumRules.ts'
import { KnowledgeLectureCard } from './KnowledgeLectureCard.tsx'

const hotWordSplitters = new WeakMap<readonly string[], RegExp>()

export function HotWordText({ text, hotWords }: { text: string; hotWords: readonly string[] }) {
  if (!hotWordSplitters.has(hotWords)) hotWordSplitters.set(hotWords, splitterOf(hotWords))
  const pieces = text.split(hotWordSplitters.get(hotWords)!)
  return pieces.map((piece, at) => (at % 2 ? <b key={at}>{piece}</b> : piece))
}

export function VerbBadge({ tag }: { tag: string }) {
  return <span className={classes('chip', styles.verb, verbTone(tag))}>{tag}</span>
}

interface CurriculumItemCardProps {
  placed: PlacedItem
  source: CurriculumSource
  standard: CurriculumStandard
  isOpen: boolean
  onOpen: (code: string | null) => void
}

export const CurriculumItemCard = memo(function CurriculumItemCard(props: CurriculumItemCardProps) {
  const { placed, source, standard, isOpen, onOpen } = props
  const { code, name, verbs, text } = placed.item
  const lecture = entryOf(standard.lecture, code)
  return (
    <article className={classes(styles.item, isOpen && styles.open)}>
      <button
        type="button"
        className={styles.entry}
        aria-expanded={isOpen}
        onClick={() => onOpen(isOpen ? null : code)}
      >
        <Icon of={ChevronRight} size={16} />
        <span className={styles.code}>{code}</span>
        <span className={styles.name}>{name}</span>
        <span className={styles.verbs}>
          {verbs.slice(0, 3).map((tag) => (
            <VerbBadge key={tag} tag={tag} />
          ))}
        </span>
      </button>
      {isOpen && (
        <div className={styles.itemBody}>
          <section className={styles.wording}>
            <h3>课标原文</h3>
            <p>
              <HotWordText text={text} hotWords={source.hotWords} />
            </p>
          </section>
          {lecture ? (
            <KnowledgeLectureCard entry={lecture} figs={standard.figs} />
          ) : (
            <p className="muted">该条目暂无知识讲解,可在 知识讲解/{source.subject} 下补充后重新生成。</p>
          )}
          <p className="small">
            出处:{isSeniorCode(code) ? source.sourceHigh : source.source} · {placed.group} · 再次点击条目可收起
          </p>
        </div>
      )}
    </article>
  )
})
