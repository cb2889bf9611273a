import { useEffect, useState } from 'react'
import styles from './announcements.module.css'

const EMPTY_DOCUMENT = `<!doctype html><base target="_blank"><style>
body { display: flow-root; margin: 0; line-height: 1.8; overflow-wrap: anywhere }
body > :first-child { margin-top: 0 }
img { max-width: 100% }
</style>`

/**
 * Somebody else's HTML, in a frame that runs no script, opens no window and sends no form. It shares the origin only
 * so that it can be filled and measured from here: never add `allow-scripts` to that.
 */
export function SealedHtml({ title, html }: { title: string; html: string }) {
  const [body, setBody] = useState<HTMLElement | null>(null)
  const [height, setHeight] = useState(0)

  useEffect(() => {
    if (body) body.innerHTML = html
  }, [body, html])
  useEffect(() => {
    if (!body) return
    const observer = new ResizeObserver(() => setHeight(body.offsetHeight))
    observer.observe(body)
    return () => observer.disconnect()
  }, [body])

  return (
    <iframe
      title={title}
      className={styles.sealed}
      style={{ height }}
      sandbox="allow-same-origin"
      srcDoc={EMPTY_DOCUMENT}
      onLoad={({ currentTarget: frame }) => {
        const inner = frame.contentDocument?.body ?? null
        const { color, fontFamily, fontSize } = getComputedStyle(frame)
        if (inner) Object.assign(inner.style, { color, fontFamily, fontSize })
        setBody(inner)
      }}
    />
  )
}
