import { useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { useCostsFocus } from '#kit/attention/focusConsent.ts'
import { hasOpenWork } from '#kit/attention/openWork.ts'
import { allowNextSceneExit } from '#kit/attention/sceneExit.ts'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { SESSION_FROM_LABELS, sessionReturnPath } from '#kit/sessionLinks.ts'
import { giveUpUnsaved, settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import { hasSignInExpired } from '#service/signedIn.ts'
import { isPlanMet, type StudyTime, unfinishedText } from './studyTime.ts'
import { returnPathOf, type Visit } from './visit.ts'

/**
 * Ends the visit. Before today's plan is met that is asked about first, and costs a point if a parent agreed to that;
 * without a question there is nothing to end early.
 */
export function EndStudy({ visit, time }: { visit: Visit; time: StudyTime | null }) {
  const { studentId, query, session, assignment } = visit
  const { anchor, from } = query
  const navigate = useNavigate()
  const costsFocus = useCostsFocus(studentId)
  const action = useAction()
  const busy = action.busy()
  const [asking, setAsking] = useState(false)
  const unfinished = useAsyncData(
    async () => (asking && costsFocus ? behaviorApi.unfinished(studentId) : null),
    [studentId, asking, costsFocus],
  ).current
  const unfinishedSeconds = unfinished?.hasUnfinished ? unfinished.seconds : 0
  const returnPath = returnPathOf(query, assignment)
  const ended = useRef(false)

  if (returnPath) {
    const goBack = async () => {
      if (!(await settleUnsaved())) return
      if (anchor?.kind === 'remediation') session.endKnown()
      navigate(returnPath)
    }
    return <Button onClick={firstClick(goBack)}>{anchor?.kind === 'theorem' ? '返回定理卡 →' : '返回试卷 →'}</Button>
  }

  /** Leaves in any case: whatever fails on the way is no reason to stay. */
  const endStudySession = (penalty: boolean) => {
    // The second half of a double click would cost a second point.
    if (ended.current) return
    ended.current = true
    const end = async () => {
      if (penalty) await behaviorApi.endStudyPenalty(studentId).catch(() => {})
      allowNextSceneExit()
      await session.end()
    }
    action.run(end, { onDone: () => navigate(sessionReturnPath(from)) })
  }

  const endFreely = async () => {
    if (await settleUnsaved()) endStudySession(false)
  }

  // Nobody can go on learning with a sign-in that has expired.
  const isEarly = () => hasOpenWork() && !(time && isPlanMet(time)) && !hasSignInExpired()

  const plannedMinutes = time?.plannedMinutes ?? 0
  return (
    <>
      <Button busy={busy && !asking} onClick={() => (isEarly() ? setAsking(true) : void endFreely())}>
        {from ? `结束学习 · 回${SESSION_FROM_LABELS[from]} ✕` : '结束学习 ✕'}
      </Button>
      <ConfirmModal
        open={asking}
        title="结束学习"
        confirmText={costsFocus ? '结束并扣 1 分' : '结束学习'}
        busy={busy}
        onConfirm={() => {
          giveUpUnsaved()
          endStudySession(costsFocus)
        }}
        onCancel={() => !busy && setAsking(false)}
      >
        <p>
          当前科目学习时间尚未达到今日目标
          {time && plannedMinutes > 0 && `（${Math.floor(time.studiedSeconds / 60)} / ${plannedMinutes} 分钟）`}
          {costsFocus && (
            <>
              , 现在结束将扣除 <b>1 分专注度分数</b>
              {unfinishedSeconds > 0 && `；当前题目未完成,${unfinishedText(unfinishedSeconds)}学习时长将被扣除`}
            </>
          )}
          。确定结束学习吗？
        </p>
      </ConfirmModal>
    </>
  )
}
