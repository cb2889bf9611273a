/*
 * Shows one student's collocation notebook with a phrase finder above it. The notebook hook holds
 * the stats, the book and the query, the finder hook holds the lookups and the collecting, and the
 * two meet in one callback that reloads stats and book. The content is drawn inside the Loaded of
 * the stats, while the search field and the source select hand their changes to ask, which leads
 * to a new load of the book.
 */
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Input, Select } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useAuth } from '#service/session.tsx'
import { AddPhraseCard } from './AddPhraseCard.tsx'
import styles from './collocations.module.css'
import { NotebookList, NotebookOverview, useNotebook } from './NotebookViews.tsx'
import { usePhraseFinder } from './usePhraseFinder.ts'

export function CollocationBookPage() {
  const { studentId } = useAuth()
  if (!studentId) return <EmptyState title="请先选择学生" description="搭配本按学生分开记" />
  // The key ties the state to the student: another id mounts a new Notebook, so the query, the
  // found phrases and the notice of one student don't carry over to the next.
  return <Notebook key={studentId} studentId={studentId} />
}

function Notebook({ studentId }: { studentId: string }) {
  const notebook = useNotebook(studentId)
  const { query, ask } = notebook
  // Called after a phrase was collected, and also when it is unclear whether it was. Both loads
  // are needed: the stats feed the numbers and the due count on the button, the book feeds the
  // list. The query is left alone, so the pupil keeps page and filter.
  const finder = usePhraseFinder(studentId, () => {
    notebook.stats.reload()
    notebook.book.reload()
  })

  return (
    <div className="page">
      <Loaded of={notebook.stats} label="正在读搭配本…">
        {(stats) => (
          <>
            <PageHead
              title="固定搭配积累"
              note="常用搭配收进本子，按遗忘曲线复习。库里有 9.8 万条，可以直接搜，也可以贴一段英文让它自己找。"
            >
              <ButtonLink tone="primary" to="/collocation-cards">
                去复习 {stats?.due ?? 0} 条
              </ButtonLink>
            </PageHead>
            {finder.notice && (
              // biome-ignore lint/a11y: a click anywhere closes the notice; the keyboard has its close button
              <div onClick={finder.dismiss}>
                <Notice key={finder.notice} reveal onClose={finder.dismiss}>
                  {finder.notice}
                </Notice>
              </div>
            )}
            <ActionNotice of={finder.action} />
            <NotebookOverview stats={stats} />
            <AddPhraseCard finder={finder} />
            <NotebookList of={notebook} emptyHint="在上面搜一条收进来，或者贴一段英文让它自己找">
              <div className={styles.fields}>
                <Input
                  aria-label="在本子里搜"
                  placeholder="在本子里搜…"
                  value={query.q ?? ''}
                  onChange={({ target }) => ask({ q: target.value })}
                />
                <Select
                  aria-label="按来源筛选"
                  value={query.source ?? 'all'}
                  onChange={({ target }) => ask({ source: target.value })}
                >
                  <option value="all">全部来源</option>
                  <option value="other">自己收的</option>
                  <option value="question">做题带来的</option>
                </Select>
              </div>
            </NotebookList>
          </>
        )}
      </Loaded>
    </div>
  )
}
