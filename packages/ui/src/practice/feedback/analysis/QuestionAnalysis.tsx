import { useCollocationSheet } from '#english/CollocationSheet.tsx'
import { useCollocationScanner } from '#english/collocationScanner.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { htmlToPlainText } from '../../feedback-tone.tsx'
import { Fold } from '../Fold.tsx'
import styles from './AnalysisCard.module.css'
import { CollocationHitRow } from './CollocationHitRow.tsx'

const SCANNED_HITS = 12
const MESSAGE_MS = 2600

interface QuestionAnalysisProps {
  question: PracticeQuestion
  studentId?: string
  /** Where a collected phrase was met. */
  sourceAttemptId?: string
}

/** The standard solution that was written together with the question. */
export function QuestionAnalysis({ question, studentId, sourceAttemptId }: QuestionAnalysisProps) {
  const { analysis, copyrightView } = question
  const collocations = useCollocations(question, studentId, sourceAttemptId)
  if (!analysis) return null
  if (copyrightView?.analysisTruncated) {
    return (
      <section className={styles.excerpt}>
        <h3>题目解析(受限内容节选)</h3>
        <RichHtml html={analysis} noSelect />
        <p className="small">该题来源为受限分级内容,暂不支持展开完整解析。</p>
      </section>
    )
  }
  return (
    <Fold title="题目解析(标准答案)" subtitle="出题时生成的标准解法,对所有人一致">
      <RichHtml html={analysis} noSelect={copyrightView?.copyProtected === true} />
      {collocations}
    </Fold>
  )
}

/** The collocations of an English solution; a protected one isn't sent anywhere. */
function useCollocations(
  { subject, analysis, copyrightView }: PracticeQuestion,
  studentId?: string,
  attemptId?: string,
) {
  const isFree = !copyrightView?.analysisTruncated && !copyrightView?.copyProtected
  const { hits, collecting, collect } = useCollocationScanner(
    subject === '英语' && analysis && isFree ? htmlToPlainText(analysis) : null,
    studentId,
    { sourceKind: 'analysis', sourceRef: attemptId && `attempt:${attemptId}`, limit: SCANNED_HITS },
  )
  const [msg, flash] = useFlash(MESSAGE_MS)
  const onCollect = async (phrase: string, options?: { viewed: boolean }) => {
    if (!(await collect(phrase, options))) flash('没能收进本子，稍后再试')
  }
  const { open, sheet } = useCollocationSheet(hits, { collecting, onCollect, msg, confirmBeforeView: true })
  return (
    <>
      <CollocationHitRow
        hits={hits}
        collecting={collecting}
        onCollect={onCollect}
        onOpen={open}
        msg={msg}
        label="解析里的搭配"
      />
      {sheet}
    </>
  )
}
