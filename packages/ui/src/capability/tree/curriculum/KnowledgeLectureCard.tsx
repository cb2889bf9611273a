import { entryOf } from '#domain/lookup.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { Stressed } from '#kit/text/Stressed.tsx'
import type { CurriculumStandard, LectureEntry } from '../../curriculumStandard.ts'
import styles from './KnowledgeLectureCard.module.css'

const MARKED_POINTS = {
  '! ': { lead: '易错', className: styles.pitfall },
  '^ ': { lead: '达成标志', className: styles.goal },
}

export function KnowledgeLectureCard({ entry, figs }: { entry: LectureEntry; figs: CurriculumStandard['figs'] }) {
  const figure = entryOf(figs, entry.fig)
  return (
    <section className={withNoCopy(styles.lecture)}>
      <h3>知识讲解{figure && ' · 含配图'}</h3>
      <ul>
        {entry.points.map((point, at) => (
          <Point key={at} point={point} />
        ))}
      </ul>
      {figure && (
        <figure>
          {/* Shipped with the program, and held to a list of elements when it is generated. */}
          <div dangerouslySetInnerHTML={{ __html: figure }} />
          {entry.figcap && <figcaption className="small">{entry.figcap}</figcaption>}
        </figure>
      )}
    </section>
  )
}

function Point({ point }: { point: string }) {
  if (point.startsWith('= ')) return <li className={styles.formula}>{point.slice(2)}</li>
  const marked = entryOf(MARKED_POINTS, point.slice(0, 2))
  return marked ? (
    <li className={marked.className}>
      <b>{marked.lead}</b> · <Stressed text={point.slice(2)} />
    </li>
  ) : (
    <li>
      <Stressed text={point} />
    </li>
  )
}
