import { useState } from 'react'
import { useNavigate } from 'react-router'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { practiceApi } from '#service/api/practiceApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { usePrefetchSetting } from '../../usePrefetchSetting.ts'
import { continueTarget, type Practised } from '../practised.ts'
import styles from './next.module.css'

/** Where the pupil goes from here. */
export function NextSteps({ practised }: { practised: Practised }) {
  const { studentId = '', nodeId, requirementContext, returnTo, sessionId } = practised
  const navigate = useNavigate()
  const prefetches = usePrefetchSetting()
  const [isTooFast, setTooFast] = useState(false)
  const action = useAction()

  const goOn = () => navigate(continueTarget(practised))
  /** Not while the next question is still being made. */
  const mayLeave = async () => {
    if (prefetches && !requirementContext) {
      const { hasCache } = await practiceApi.cacheStatus(studentId, nodeId).catch(() => ({ hasCache: true }))
      if (!hasCache) return false
    }
    if (returnTo?.startsWith('/exam-papers') && sessionId) await tutorSessionsApi.end(sessionId).catch(() => {})
    return true
  }
  const leave = () => action.run(mayLeave, { onDone: (may) => (may ? goOn() : setTooFast(true)) })
  return (
    <>
      <div className={`row page-foot ${styles.steps}`}>
        <Button tone="primary" busy={action.busy()} onClick={leave}>
          继续学习
        </Button>
        <ButtonLink to="/capability-tree">查看知识与能力</ButtonLink>
      </div>
      <ConfirmModal
        open={isTooFast}
        title="做题太快了"
        confirmText="继续学习"
        cancelText="再看看"
        onConfirm={goOn}
        onCancel={() => setTooFast(false)}
      >
        <p>你完成这道题的速度很快。建议先仔细回顾一下本题的解题过程与解析，理解透彻后再继续， 学习效果会更好。</p>
      </ConfirmModal>
    </>
  )
}
