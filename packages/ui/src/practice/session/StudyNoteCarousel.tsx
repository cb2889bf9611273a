import { useEffect, useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import styles from './StudyNoteCarousel.module.css'

interface StudyNote {
  reqId: string
  shortName?: string
  note: { points?: string[]; pitfalls?: string[] }
}

interface StudyNoteCarouselProps {
  items: StudyNote[]
  /** Notes of the whole scope. */
  total?: number
  rotateMs?: number
}

/** Something to read while a question is being made: what the scope is about, one note after the other. */
export function StudyNoteCarousel({ items, total, rotateMs = 6000 }: StudyNoteCarouselProps) {
  const [place, setPlace] = useState(0)
  const count = items.length
  useEffect(() => {
    if (count < 2) return
    const timer = setInterval(() => setPlace((now) => (now + 1) % count), rotateMs)
    return () => clearInterval(timer)
  }, [count, rotateMs])

  const index = place < count ? place : 0
  const item = items[index]
  const html = item && listHtml('速记知识点', item.note.points) + listHtml('易错点', item.note.pitfalls)
  if (!item || !html) return null
  return (
    <section className={styles.notes}>
      <header className="row">
        <Chip tone="on">📌 学习速记</Chip>
        <b>{item.shortName || item.reqId}</b>
        {count > 1 && (
          <span className="small">
            {index + 1}/{count}
          </span>
        )}
      </header>
      <RichHtml html={html} />
      {total !== undefined && total > count && <p className="small">本次范围还有 {total - count} 条学习项的速记</p>}
    </section>
  )
}

const listHtml = (title: string, lines: string[] | undefined): string =>
  lines?.length ? `<p><b>${title}</b></p><ul>${lines.map((line) => `<li>${line}</li>`).join('')}</ul>` : ''
