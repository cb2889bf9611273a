import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react'
import styles from '../publish.module.css'
import { ansiLogSpans, withoutColours } from './ansi.ts'

const PAGE_LINES = 100
/** An earlier page's height is only guessed, so the end can be found only where recent ones fill the window. */
const RECENT_PAGES = 2

export const renderLogLines = (lines: readonly string[]) =>
  lines.flatMap((line, index) => [
    ...ansiLogSpans(line, `l${index}`).map(({ key, text, style }) => (
      <span key={key} style={style}>
        {text}
      </span>
    )),
    '\n',
  ])

type Lines = { lines: readonly string[] }

/** Every answer brings the whole log anew. */
const haveSameLines = (one: Lines, other: Lines) =>
  one.lines.length === other.lines.length && one.lines.every((line, at) => line === other.lines[at])

/** Drawn once: a full page is never parsed again. */
const Coloured = memo(({ lines }: Lines) => renderLogLines(lines), haveSameLines)
const Plain = memo(({ lines }: Lines) => `${withoutColours(lines.join('\n'))}\n`, haveSameLines)

/** A long log is drawn in pages, and an early one gets its colours only when it is reached. */
function LogPage({ lines, isRecent }: Lines & { isRecent: boolean }) {
  const box = useRef<HTMLDivElement>(null)
  const [isColoured, setColoured] = useState(isRecent)
  useEffect(() => {
    if (isColoured || !box.current) return
    const watcher = new IntersectionObserver((seen) => setColoured(seen.some((one) => one.isIntersecting)))
    watcher.observe(box.current)
    return () => watcher.disconnect()
  }, [isColoured])
  return (
    <div ref={box} className={isRecent ? undefined : styles.earlier}>
      {isColoured ? <Coloured lines={lines} /> : <Plain lines={lines} />}
    </div>
  )
}

/** Scrolls to its end whenever `progress` changes. */
export function LogBlock({ lines, progress }: Lines & { progress: string }) {
  const block = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const frame = requestAnimationFrame(() => block.current?.scrollTo({ top: block.current.scrollHeight }))
    return () => cancelAnimationFrame(frame)
  }, [progress])
  const count = Math.ceil(lines.length / PAGE_LINES)
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
    <div ref={block} className={styles.log} role="log" aria-label="日志" aria-live="off" tabIndex={0}>
      {Array.from({ length: count }, (_, page) => (
        <LogPage
          key={page}
          lines={lines.slice(page * PAGE_LINES, (page + 1) * PAGE_LINES)}
          isRecent={page >= count - RECENT_PAGES}
        />
      ))}
    </div>
  )
}
