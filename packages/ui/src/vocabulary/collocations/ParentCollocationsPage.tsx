/*
 * Shows a parent the child's collocation notebook, with no control to collect or review. It reads
 * through the same hook and draws the same numbers and list as the pupil's page, and adds a
 * verdict in words and the recently collected phrases. The content waits for the stats, while tabs
 * and pager still ask for the book.
 */
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { ChildView } from '#kit/data/ChildView.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { monthDay } from '../dates.ts'
import styles from './collocations.module.css'
import { NotebookList, NotebookOverview, Phrase, useNotebook } from './NotebookViews.tsx'
import { parentCollocationVerdict } from './notebook.ts'

export function ParentCollocationsPage() {
  // Keyed by child, so filter and page of one child don't carry over to another.
  return <ChildView>{(kid) => <ChildNotebook key={kid._id} kid={kid} />}</ChildView>
}

function ChildNotebook({ kid }: { kid: StudentProfile }) {
  // Beside the tabs stands a plain count here and no search or source field, so q and source stay
  // unset.
  const notebook = useNotebook(kid._id)
  return (
    <div className="page">
      <Loaded of={notebook.stats} label="正在读搭配本…">
        {(stats) => (
          <>
            <PageHead
              title="固定搭配积累"
              note={`${kid.name} 的英语固定搭配本。家长端只读 —— 收什么、什么时候复习由孩子自己做， 这里的数字会跟着变。`}
            />
            <Card className={styles.verdict}>{parentCollocationVerdict(stats)}</Card>
            <NotebookOverview stats={stats} />
            {stats?.recent?.length > 0 && (
              <Card title="最近收录">
                <ul className={styles.rows}>
                  {stats.recent.map(({ phrase, senses, addedAt }) => (
                    <li key={phrase}>
                      <Phrase phrase={phrase} senses={senses} />
                      <span className="small">{monthDay(addedAt)}</span>
                    </li>
                  ))}
                </ul>
              </Card>
            )}
            <NotebookList of={notebook} emptyHint="孩子在「固定搭配积累」里收过的搭配会出现在这里">
              <span className="small">{notebook.book.data?.total ?? 0} 条</span>
            </NotebookList>
          </>
        )}
      </Loaded>
    </div>
  )
}
