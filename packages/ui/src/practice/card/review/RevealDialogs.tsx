/*
 * Draws the modals that give out the review's answer, with their state held in `review`.
 * `answerDialog` picks either the question ('ask') or the list of key points ('open'), so those
 * two aren't open together, while the answer for one clause depends on `clauseAnswer` alone. The
 * buttons only call back into `review`, whose next state opens or closes the modals. The progress
 * line and the list each have a wording for when there are no key points.
 */
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import type { ShownKeyPoint } from '../../keyPoints.ts'
import styles from './RevealDialogs.module.css'
import type { ReviewState } from './useReview.ts'

/** The review's answer: the question before it is given out, the list, and what one clause was about. */
export function RevealDialogs({ review, markCount }: { review: ReviewState; markCount: number }) {
  // A `clauseAnswer` opens its dialog with or without a `keyPoint`; without one the dialog says
  // that the clause isn't among the key information.
  const { answerDialog, clauseAnswer, keys } = review
  return (
    <>
      <ConfirmModal
        open={answerDialog === 'ask'}
        title="还未审题完毕"
        confirmText="公布答案"
        cancelText="继续审题"
        onConfirm={review.reveal}
        onCancel={review.closeAnswer}
      >
        <Progress marks={markCount} points={keys.shown.length} />
        <p>
          公布正确答案后将<b>不能再进行审题</b>(已审记录仍随作答提交计分),确定要现在公布吗?
        </p>
      </ConfirmModal>
      <InfoModal open={answerDialog === 'open'} title="🔍 本题审题答案" onClose={review.closeAnswer}>
        <KeyPointList points={keys.shown} />
      </InfoModal>
      {clauseAnswer && (
        <InfoModal
          open
          title={clauseAnswer.keyPoint ? '🔍 该语段是关键信息' : '该语段不是关键信息'}
          onClose={review.closeClauseAnswer}
        >
          <div className={`${styles.body} ${SELECTABLE_CLASS}`}>
            <p>
              <span className="muted">你标注的题干语段:</span>「{renderMathText(clauseAnswer.clause)}」
            </p>
            {clauseAnswer.keyPoint ? (
              <div>
                <h3>为什么它是关键信息:</h3>
                <p>
                  「{renderMathText(clauseAnswer.keyPoint.text)}」 — {clauseAnswer.keyPoint.expectation}
                </p>
              </div>
            ) : (
              <p>你标注的这段内容不在本题标准关键信息清单中。可以继续审题,尝试点击题干中其它关键内容再标注。</p>
            )}
          </div>
        </InfoModal>
      )}
    </>
  )
}

function Progress({ marks, points }: { marks: number; points: number }) {
  // Without points there is no total to measure against, so 2 marks are named alone and not as 2 /
  // 0. With points nothing caps the first number: 4 marks on 3 points read 4 / 3.
  if (points === 0) return <p>{marks > 0 ? `你已审题 ${marks} 处,还未审题完毕。` : '你还没有审题。'}</p>
  return (
    <p>
      你已审题 <b>{marks}</b> / <b>{points}</b> 条,还未审题完毕。
    </p>
  )
}

/**
 * The number printed is the place in this list, while the React key is the point's own `index`:
 * points with index 0 and 2 are numbered 1 and 2.
 */
function KeyPointList({ points }: { points: ShownKeyPoint[] }) {
  // An empty list is reported as not available, instead of a heading that counts 0 entries.
  if (points.length === 0) return <p>本题关键信息清单暂不可用(未取回),可先查看下方已标注记录。</p>
  return (
    <div className={`${styles.body} ${SELECTABLE_CLASS}`}>
      <p className="muted">
        标准关键信息清单(共 {points.length} 条):每条含关键信息文本与"为什么是关键信息"的预期说明。
      </p>
      <ol className={styles.points}>
        {points.map(({ item, index }, position) => (
          <li key={index}>
            <b>
              {position + 1}. 「{renderMathText(item.text)}」
            </b>
            {item.expectation && <p>— {item.expectation}</p>}
          </li>
        ))}
      </ol>
    </div>
  )
}
