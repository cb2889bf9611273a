import { Fragment, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useHandler } from '#kit/useHandler.ts'
import { connectPair, type MatchItems, readMatchPairs, scoreMatchAnswer, writeMatchPairs } from '../matchAnswer.ts'
import styles from './MatchBoard.module.css'

interface MatchBoardProps {
  items: MatchItems
  answer: string
  standard?: string
  readOnly: boolean
  onChange: (answer: string) => void
}

/** Two columns whose items are connected by clicking a left and then a right one. */
export function MatchBoard({ items, answer, standard, readOnly, onChange }: MatchBoardProps) {
  const { lefts, rights } = items
  const [pending, setPending] = useState<string | null>(null)
  // The board keeps its own connections: the answer text can't always be taken apart again.
  const [board, setBoard] = useState(() => ({ answer, pairs: readMatchPairs(answer, lefts, rights) }))
  if (board.answer !== answer) setBoard({ answer, pairs: readMatchPairs(answer, lefts, rights) })
  const { pairs } = board

  const score = useMemo(
    () => (readOnly ? scoreMatchAnswer(answer, standard, items) : null),
    [readOnly, answer, standard, items],
  )
  const verdictOf = (left: string) => score?.details.find((pair) => pair.left === left)?.ok
  const toneOf = (left: string) => ({ true: styles.ok, false: styles.bad })[String(verdictOf(left))]
  const connected = new Map([...pairs].map(([left, right]) => [right, left]))

  const change = (next: Map<string, string>) => {
    const text = writeMatchPairs(lefts, next)
    setBoard({ answer: text, pairs: next })
    onChange(text)
  }
  const pickLeft = (left: string) => {
    if (left === pending) return setPending(null)
    setPending(left)
    if (pairs.has(left)) change(new Map([...pairs].filter(([from]) => from !== left)))
  }
  const pickRight = (right: string) => {
    if (!pending) return
    setPending(null)
    change(connectPair(pairs, pending, right))
  }

  const links = lefts.flatMap((left): Link[] => {
    const right = pairs.get(left)
    if (right) return [{ left, right, tone: toneOf(left) }]
    const missed = score?.details.find((pair) => pair.left === left)
    if (missed) return [{ left, right: missed.right, tone: toneOf(left), faint: true }]
    return left === pending ? [{ left, faint: true }] : []
  })

  return (
    <div className={styles.board}>
      <div className={styles.columns}>
        <Lines links={links} />
        {Array.from({ length: Math.max(lefts.length, rights.length) }, (_, row) => {
          const left = lefts[row]
          const right = rights[row]
          const owner = right && connected.get(right)
          return (
            <Fragment key={row}>
              {left ? (
                <button
                  type="button"
                  data-left={left}
                  className={classes(styles.item, (left === pending || pairs.has(left)) && styles.on, toneOf(left))}
                  aria-pressed={left === pending}
                  disabled={readOnly}
                  onClick={firstClick(() => pickLeft(left))}
                >
                  {left}
                  {verdictOf(left) !== undefined && <b>{verdictOf(left) ? '✓' : '✗'}</b>}
                </button>
              ) : (
                <span />
              )}
              {right ? (
                <button
                  type="button"
                  data-right={right}
                  className={classes(styles.item, owner && styles.on, owner && toneOf(owner))}
                  title={owner ? `已连给「${owner}」` : undefined}
                  disabled={readOnly}
                  onClick={() => pickRight(right)}
                >
                  {owner && <i aria-hidden>●</i>}
                  {right}
                </button>
              ) : (
                <span />
              )}
            </Fragment>
          )
        })}
      </div>
      {!readOnly && (
        <p className={`small ${styles.hint}`} role="status">
          {pending
            ? `已选中「${pending}」，再点右侧一项即连好（已连 ${pairs.size}/${lefts.length}）`
            : `先点左侧一项，再点右侧对应的一项（已连 ${pairs.size}/${lefts.length}；点已连的项可取消重连）`}
        </p>
      )}
      {score?.applicable && (
        <div className={styles.results}>
          <h3>
            逐对结果（连对 {score.hitCount}/{score.total}）：
          </h3>
          {score.details.map((pair) => (
            <p key={pair.left} className={pair.ok ? styles.ok : styles.bad}>
              {pair.left} → {pair.right} {pair.ok ? '✓' : '✗'}
            </p>
          ))}
        </div>
      )}
    </div>
  )
}

/** A line between two items; without a right one, a stub that waits for it. */
interface Link {
  left: string
  right?: string
  tone?: string
  faint?: boolean
}

const STUB = 22

function Lines({ links }: { links: Link[] }) {
  const svg = useRef<SVGSVGElement>(null)
  const [paths, setPaths] = useState<string[]>([])

  const measure = () => {
    const board = svg.current?.parentElement
    if (!board) return
    const origin = board.getBoundingClientRect()
    const boxOf = (side: string, item: string) =>
      board.querySelector(`[data-${side}="${CSS.escape(item)}"]`)?.getBoundingClientRect()
    const next = links.map(({ left, right }) => {
      const from = boxOf('left', left)
      const to = right === undefined ? undefined : boxOf('right', right)
      if (!from || (right !== undefined && !to)) return ''
      const x1 = Math.round(from.right - origin.left)
      const y1 = Math.round(from.top + from.height / 2 - origin.top)
      if (!to) return `M${x1} ${y1}h${STUB}`
      const x2 = Math.round(to.left - origin.left)
      const y2 = Math.round(to.top + to.height / 2 - origin.top)
      const bend = Math.min(36, Math.max(4, (x2 - x1) / 2))
      return `M${x1} ${y1}C${x1 + bend} ${y1} ${x2 - bend} ${y2} ${x2} ${y2}`
    })
    setPaths((old) => (old.join() === next.join() ? old : next))
  }

  useLayoutEffect(measure)
  const measureNow = useHandler(measure)
  useLayoutEffect(() => {
    const sizes = new ResizeObserver(measureNow)
    if (svg.current?.parentElement) sizes.observe(svg.current.parentElement)
    return () => sizes.disconnect()
  }, [measureNow])

  return (
    <svg ref={svg} className={styles.lines} aria-hidden>
      {links.map(({ left, tone, faint }, index) => (
        <path key={left} d={paths[index]} className={classes(tone, faint && styles.faint)} />
      ))}
    </svg>
  )
}
