import type { ReactNode } from 'react'
import { affixKindOfMorphemeType } from '#domain/words.ts'
import { classes } from '#kit/controls/classes.ts'
import type { MorphemeDef } from '#service/api/vocabularyApi.ts'
import './morphemeCard.css'

const SHOWN_EXAMPLES = 8

/** A morpheme in the colour of its role, as in marked words; a kind without a role has no colour. */
export function MorphemeChip({ type, title, children }: { type: string; title?: string; children: ReactNode }) {
  const kind = affixKindOfMorphemeType(type)
  return (
    <span className={classes('mz-seg', kind && `mz-${kind}`)} title={title}>
      {children}
    </span>
  )
}

/** One line of what is known: its name and, if there is any, the fact. */
export function MorphemeFact({ name, children }: { name: string; children?: ReactNode }) {
  return (
    children && (
      <div className="mzd-row">
        <span className="mzd-k">{name}</span>
        <span className="mzd-v">{children}</span>
      </div>
    )
  )
}

export function MorphemeExamples({ examples }: Pick<MorphemeDef, 'examples'>) {
  if (!examples?.length) return null
  return (
    <MorphemeFact name="样例">
      <span className="mzd-exs">
        {examples.slice(0, SHOWN_EXAMPLES).map(({ word, gloss }, index) => (
          <span key={index} className="mzd-ex">
            {word}
            {gloss && <span className="mzd-note">{gloss}</span>}
          </span>
        ))}
        {examples.length > SHOWN_EXAMPLES && <span className="mzd-more">等 {examples.length} 个</span>}
      </span>
    </MorphemeFact>
  )
}
