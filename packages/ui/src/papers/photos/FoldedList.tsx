/*
 * Shows short texts as a list, either open or folded under a title; each text is its own React
 * key, so the texts of one list must differ.
 */
import styles from './photos.module.css'

export function AdviceList({ items }: { items: readonly string[] }) {
  return (
    <ul className={styles.advice}>
      {items.map((item) => (
        <li key={item}>{item}</li>
      ))}
    </ul>
  )
}

export function FoldedList({ title, items }: { title: string; items: readonly string[] }) {
  return (
    <details className={styles.folded}>
      <summary>{title}</summary>
      <AdviceList items={items} />
    </details>
  )
}
