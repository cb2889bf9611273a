/*
 * Switches a pupil's page between the phrase report and a review batch. While `batch` is null the
 * report shows; any batch, even one without cards, shows the review or the error from fetching it.
 * Starting a review fetches the due cards, and leaving it drops the batch and reloads the report
 * so that the figures take in the new results.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { formatInteger } from '#kit/format.ts'
import { useMenuClick } from '#kit/useMenuClick.ts'
import { type CnPhraseDueCard, type CnPhraseLevel, cnPhrasesApi } from '#service/api/cnPhrasesApi.ts'
import { useAuth } from '#service/session.tsx'
import { BATCH_SIZE, PhraseReview } from './PhraseReview.tsx'
import { PhrasesReport, type ReportWording } from './PhrasesReport.tsx'
import styles from './review.module.css'

const WORDING: ReportWording = {
  nothingYet: '尚未进行语文词语/成语相关学习,做题后可积累词级证据。',
  hint: '提示:做题量越大,以下评估越接近你的真实水平。',
  goOn: '继续完成语文阅读与基础练习,可以覆盖更多词条。',
  noWeak: '词语积累良好,或尚未积累足够的评估数据。',
  formatScore: formatInteger,
}

export function StudentCnPhrasesPage() {
  const { studentId } = useAuth()
  if (!studentId) return <EmptyState title="暂无可查看的学生档案" description="请先完成学生档案初始化。" />
  // The key remounts the page for another pupil, so a running batch doesn't carry over.
  return <PupilPhrases key={studentId} studentId={studentId} />
}

function PupilPhrases({ studentId }: { studentId: string }) {
  const report = useAsyncData(() => cnPhrasesApi.report(studentId), [studentId])
  // An action, not loaded data: a connection that comes back must not swap the cards of a running batch.
  const fetching = useAction()
  // Keeps the level along with the cards, so that a retry asks for the same stage.
  const [batch, setBatch] = useState<{ level?: CnPhraseLevel; cards: CnPhraseDueCard[] } | null>(null)

  const startPhraseReview = (level?: CnPhraseLevel) =>
    fetching.run(() => cnPhrasesApi.due(studentId, level, BATCH_SIZE), {
      reads: true,
      fallback: '拉取复习词条失败',
      // A null reply becomes an empty batch, which PhraseReview presents as nothing due.
      onDone: (cards) => setBatch({ level, cards: cards ?? [] }),
      // Sets a batch on failure as well: with null the page would stay on the report, and the
      // error with its retry button would not appear.
      onFailed: () => setBatch({ level, cards: [] }),
    })
  const leavePhraseReview = () => {
    setBatch(null)
    report.reload()
  }

  // Without a batch a menu click does nothing here, which avoids a needless reload of the report.
  useMenuClick(() => batch && leavePhraseReview())

  // Comes before both views, so fetching another round unmounts PhraseReview and its tally starts
  // again from 0.
  if (fetching.busy()) return <LoadingState label="正在准备复习词..." />
  if (!batch) {
    return (
      <div className="page">
        <Loaded of={report} label="正在统计词语掌握..." blank>
          {(data) => <PhrasesReport report={data} wording={WORDING} onReview={startPhraseReview} />}
        </Loaded>
      </div>
    )
  }
  return (
    <div className="page narrow">
      {fetching.notice ? (
        <>
          <PageHead title="词语复习" />
          <LoadErrorState message={fetching.notice.text} onRetry={() => startPhraseReview(batch.level)} />
          <div className={`row ${styles.centre}`}>
            <Button onClick={leavePhraseReview}>返回词语积累</Button>
          </div>
        </>
      ) : (
        <PhraseReview
          studentId={studentId}
          cards={batch.cards}
          onAgain={() => startPhraseReview()}
          onLeave={leavePhraseReview}
        />
      )}
    </div>
  )
}
