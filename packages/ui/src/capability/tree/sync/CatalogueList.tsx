/*
 * Draws the textbook catalogue as a list of sections, volumes, units and lessons, with a line
 * among them that marks how far the pupil has learned. On first display the list scrolls to the
 * pupil's place, and after each render the rail beside it is measured again down to that line.
 * Rows are memoised and share one lasting handler, so a change redraws only the rows it touches. A
 * search hides the rail.
 */
import { memo, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { useHandler } from '#kit/useHandler.ts'
import styles from './CatalogueList.module.css'
import type { CatalogueRow } from './catalogue.ts'

interface CatalogueListProps {
  rows: readonly CatalogueRow[]
  activeKey: string | undefined
  learned: number
  total: number
  /**
   * Hides the rail and takes its styling off the list.
   */
  isSearching: boolean
  /** Absent for those who may only look. */
  onNudge?: (step: -1 | 1) => void
  onPick: (lessonKey: string) => void
  /** Shown when there are no rows. */
  empty: ReactNode
}

export function CatalogueList({
  rows,
  activeKey,
  learned,
  total,
  isSearching,
  onNudge,
  onPick,
  empty,
}: CatalogueListProps) {
  const { frame, rail, line } = useCataloguePlaces()
  // The rows keep one handler for good, or each of them would be drawn again on every change.
  const pick = useHandler(onPick)

  return (
    <div ref={frame} className={styles.frame}>
      <div className={classes(styles.list, !isSearching && styles.railed)}>
        <div ref={rail} className={styles.rail} hidden={isSearching} />
        {rows.map((row) =>
          row.kind === 'line' ? (
            <div key={row.id} ref={line} className={styles.line}>
              <LineHandle learned={learned} total={total} onNudge={onNudge} />
            </div>
          ) : (
            <Row key={row.id} {...row} isActive={row.id === activeKey} onPick={pick} />
          ),
        )}
        {rows.length === 0 && empty}
      </div>
    </div>
  )
}

/** Opens the list at the pupil's place, and keeps the rail filled down to the learned line. */
function useCataloguePlaces() {
  const frame = useRef<HTMLDivElement>(null)
  const rail = useRef<HTMLDivElement>(null)
  const line = useRef<HTMLDivElement>(null)

  // A layout effect runs before the browser paints, so the list never flashes at its top. It runs
  // once only: later changes leave the reader's scroll position alone.
  useLayoutEffect(() => {
    const box = frame.current
    const find = (selector: string) => box?.querySelector<HTMLElement>(selector)
    // The active lesson comes first, then the learned line, then the section marked as the
    // pupil's. The selectors depend on attributes written by Row, so the two have to change
    // together.
    const row = find('[aria-current="true"]') ?? line.current ?? find('[data-here="true"]')
    // Puts the middle of the row at the middle of the frame: a row 40 high at 900 in a frame of
    // 400 gives 900 − 200 + 20 = 720. Rows near the top stop at 0. offsetTop counts from the
    // nearest positioned ancestor, so the styles have a say in this.
    if (box && row) box.scrollTop = Math.max(0, row.offsetTop - box.clientHeight / 2 + row.offsetHeight / 2)
  }, [])

  // A new observer reports at once, after the layout, so a render needn't force one.
  useEffect(() => {
    const track = rail.current
    if (!track?.parentElement) return
    const observer = new ResizeObserver(() => {
      const reach = line.current ? line.current.offsetTop + line.current.offsetHeight / 2 - track.offsetTop : 0
      track.style.setProperty('--reach', `${Math.max(0, Math.round(reach))}px`)
    })
    observer.observe(track.parentElement)
    // The effect has no dependency list, so this runs before each new observer as well as on
    // unmount, and observers don't pile up.
    return () => observer.disconnect()
  })

  return { frame, rail, line }
}

function LineHandle({ learned, total, onNudge }: Pick<CatalogueListProps, 'learned' | 'total' | 'onNudge'>) {
  // Without onNudge this gives undefined, which React draws as nothing, and the count stands
  // alone.
  const nudger = (step: -1 | 1, sign: string, label: string) =>
    onNudge && (
      <button type="button" aria-label={label} title={label} onClick={() => onNudge(step)}>
        {sign}
      </button>
    )
  return (
    <span className={styles.handle}>
      {nudger(-1, '−', '上移一格')}
      <b>
        已学 {learned} / {total}
      </b>
      {nudger(1, '+', '下移一格')}
    </span>
  )
}

type RowProps = Exclude<CatalogueRow, { kind: 'line' }> & { isActive: boolean; onPick: (key: string) => void }

/**
 * The row's fields arrive as separate props, so memo compares them one by one: a rebuilt row
 * object with equal values is not drawn again.
 */
const Row = memo(function Row(row: RowProps) {
  switch (row.kind) {
    case 'section':
      return (
        <h3 className={styles.section} data-here={row.isHere}>
          {row.label}
          {row.isHere && <Chip tone="on">你在这里</Chip>}
          {row.isFlexible && <Chip>可灵活选用</Chip>}
        </h3>
      )
    case 'volume':
      // A volume is done once its learned units reach its total, so one with no units counts as
      // done too.
      return (
        <div className={classes(styles.volume, row.learned >= row.units && styles.done)}>
          <b>{row.name}</b>
          <span className={styles.count}>
            已学 {row.learned} / {row.units}
          </span>
          <small>{row.details}</small>
        </div>
      )
    case 'unit':
      return <div className={classes(styles.unit, row.isDone && styles.done)}>{row.name}</div>
    case 'lesson':
      // A lesson without a link is disabled and cannot be picked. aria-current also serves the
      // opening scroll, which looks for it.
      return (
        <button
          type="button"
          className={classes(styles.lesson, row.isDone && styles.done)}
          aria-current={row.isActive}
          disabled={!row.isLinked}
          title={row.isLinked ? '点这里在右侧看这一课的课程学习要求' : '这一课在课标里没有对应的学习要求'}
          onClick={() => row.onPick(row.id)}
        >
          {row.name}
        </button>
      )
  }
})
