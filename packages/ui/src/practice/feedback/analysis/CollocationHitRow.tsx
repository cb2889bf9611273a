import type { CollocationHit } from '#english/collocationScanner.ts'
import { classes } from '#kit/controls/classes.ts'
import styles from './CollocationHitRow.module.css'

interface CollocationHitRowProps {
  hits: readonly CollocationHit[]
  /** The phrase that is on its way into the notebook. */
  collecting: string | null
  onCollect: (phrase: string) => void
  /** Without it the phrases are text only. */
  onOpen?: (phrase: string) => void
  msg?: string | null
  label?: string
}

/** The collocations of a text, to look at and to keep. */
export function CollocationHitRow({ hits, label = '本句搭配', msg, ...actions }: CollocationHitRowProps) {
  if (hits.length === 0) return null
  return (
    <div className={styles.row}>
      <span className="small">{label}</span>
      {hits.map((hit) => (
        <Hit key={hit.phrase} hit={hit} {...actions} />
      ))}
      {msg && (
        <span className="small" role="status">
          {msg}
        </span>
      )}
    </div>
  )
}

interface HitProps extends Pick<CollocationHitRowProps, 'collecting' | 'onCollect' | 'onOpen'> {
  hit: CollocationHit
}

function Hit({ hit: { phrase, senses, collected }, collecting, onCollect, onOpen }: HitProps) {
  const busy = phrase === collecting
  const text = (
    <>
      <b>{phrase}</b> {senses[0]}
    </>
  )
  return (
    <span className={classes(styles.hit, collected && styles.collected)}>
      {onOpen ? (
        <button type="button" title="点开解释，并自动收进搭配本" onClick={() => onOpen(phrase)}>
          {text}
        </button>
      ) : (
        <span>{text}</span>
      )}
      <button
        type="button"
        disabled={collected || busy}
        title={collected ? '已经在搭配本里了' : '收进固定搭配积累'}
        onClick={() => onCollect(phrase)}
      >
        {busy ? '收录中' : collected ? '已收' : '＋收进本子'}
      </button>
    </span>
  )
}
