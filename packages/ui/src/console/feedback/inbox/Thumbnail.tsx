import { useEffect, useRef, useState } from 'react'
import styles from '../feedback.module.css'
import { shrink } from './shrink.ts'

/**
 * The browser reads a data URL on the main thread as it comes into view. That goes unnoticed with all that the feedback
 * form sends, and makes scrolling stutter with longer ones.
 */
const LONGEST_DIRECT_ADDRESS = 256 * 1024

export function Thumbnail({ address, alt, onClick }: { address: string; alt: string; onClick: () => void }) {
  const isHeavy = address.length > LONGEST_DIRECT_ADDRESS
  const [copy, setCopy] = useState<string>()
  const place = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (!isHeavy || copy) return
    let isNear = false
    const watcher = new IntersectionObserver(
      async (changes) => {
        isNear = changes.at(-1)!.isIntersecting
        const made = isNear && (await shrink(address, () => isNear))
        if (made) setCopy(made)
      },
      { rootMargin: '200px' },
    )
    watcher.observe(place.current!)
    return () => {
      isNear = false
      watcher.disconnect()
    }
  }, [address, isHeavy, copy])

  const shown = isHeavy ? copy : address
  return (
    <button
      ref={place}
      type="button"
      className={styles.thumbnail}
      title="点击放大查看"
      aria-label={alt}
      onClick={onClick}
    >
      {shown && <img loading="lazy" decoding="async" src={shown} alt={alt} />}
    </button>
  )
}
