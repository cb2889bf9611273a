import { useEffect, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { hasSignInExpired } from '#service/signedIn.ts'
import { createAttemptRecorder } from '../attemptRecorder.ts'
import { useSubjectTree } from '../subjectTree.ts'
import { AiDebugPanel } from './AiDebugPanel.tsx'
import { Answering } from './Answering.tsx'
import { BlockCard } from './BlockCard.tsx'
import { EndStudy } from './EndStudy.tsx'
import { knowledgePointOf, masteryForQuestion } from './knowledgePoint.ts'
import { Preparing, SupplyFailed } from './Preparing.tsx'
import { ScopeLine, SessionHead } from './SessionHead.tsx'
import styles from './SessionPage.module.css'
import { PlanMetBanner, StudyTimeStrip } from './StudyProgress.tsx'
import { readSessionQuery, type SessionQuery } from './sessionQuery.ts'
import { isPlanMet, subjectOfNode } from './studyTime.ts'
import { TipStrip } from './TipStrip.tsx'
import { usePracticeForPet } from './usePetContext.ts'
import { useGenerationInfo, useQuestionSupply } from './useQuestionSupply.ts'
import { useScopeSummary } from './useScopeSummary.ts'
import { useStudyTime } from './useStudyTime.ts'
import { useTutorSession } from './useTutorSession.ts'
import { returnPathOf, type Visit } from './visit.ts'

const OTHER_GRADE_MS = 1500
const SKIPPED_TEXT =
  '已提交报错并跳过本题 —— 本题不计入本次作答。题目不会被删除，管理端核实后决定是否下线；这里换一道新题继续。'
const TAKEN_DOWN_TEXT = '刚才那道题核实后发现有问题，已经下线 —— 不判分，也不扣积分。这里换一道新题继续。'
const RECORDED_TEXT = '上次提交的那道题已经记录好了，判定和分析在「答题记录」里。这里换一道新题继续。'

/** Where a pupil practises. The address tells what; another address is a whole new visit. */
export function SessionPage() {
  const studentId = useCurrentStudentId()
  const { search } = useLocation()
  if (!studentId) return <LoadErrorState message="请先关联学生档案" />
  return <SessionVisit key={`${studentId}${search}`} studentId={studentId} query={readSessionQuery(search)} />
}

function SessionVisit({ studentId, query }: { studentId: string; query: SessionQuery }) {
  const { anchor, nodeId, name } = query
  const tree = useSubjectTree(studentId)
  const recommended = useAsyncData(
    () => tutorSessionsApi.recommend(studentId),
    [studentId],
    `practice:${studentId}:recommended`,
  )
  const debugging = useAsyncData(() => userSettingsApi.getAiDebug(), [], 'practice:debug').data?.enabled === true
  const nodes = tree.data?.nodes ?? []
  const point = anchor?.kind === 'scope' ? null : knowledgePointOf(nodeId, nodes, recommended.data ?? [])

  const { notice, tell, clear } = useNotice()
  const toOtherGrade = useReturnFromOtherGrade(tell)
  const [recorder] = useState(createAttemptRecorder)
  useEffect(() => recorder.dispose, [recorder])
  const session = useTutorSession(studentId, query)
  const scope = useScopeSummary(studentId, anchor)
  const subject = subjectOfNode(nodes, nodeId) ?? subjectOfScope(anchor) ?? scope?.summary?.subject ?? null
  const { time, planTasks, reload } = useStudyTime(studentId, subject)
  const { state, assignment, loadNextQuestion } = useQuestionSupply({
    studentId,
    query,
    mastery: masteryForQuestion(nodeId, nodes, recommended.data ?? []),
    ready: isReady(anchor, tree.initialLoading, recommended.initialLoading),
    recorder,
    onOtherGrade: toOtherGrade,
    onFoundRecorded: () => tell(RECORDED_TEXT),
  })
  usePracticeForPet(state.status === 'shown')
  const generation = useGenerationInfo(studentId, nodeId, state.status === 'shown' ? state.question : null)
  const visit: Visit = { studentId, query, point, assignment, session, recorder, planTasks, tell }
  const topic = name || point?.name || ''
  const hasHead = Boolean(anchor || name)
  const end = <EndStudy visit={visit} time={time} />

  if (!anchor && tree.initialLoading) return <LoadingState />
  return (
    <div className={`page ${styles.page}`}>
      <div className={styles.top}>
        <TipStrip />
        {scope && !scope.usable && <ScopeLine scope={scope} />}
        {/* Nobody can make use of minutes that are left while there is no question. */}
        {time && time.plannedMinutes > 0 && (isPlanMet(time) || state.status !== 'blocked') && (
          <StudyTimeStrip time={time} />
        )}
        {!hasHead && end}
      </div>
      {notice && (
        <Notice tone={notice.kind === 'error' ? 'bad' : 'info'} className={styles.notice}>
          <span>
            {notice.kind === 'error' ? '⚠️' : 'ℹ️'} {notice.text}
          </span>
          <Button small tone="quiet" onClick={clear}>
            知道了
          </Button>
        </Notice>
      )}
      {/* It leads to other subjects, and the day's limits close those as well. */}
      {time && isPlanMet(time) && state.status !== 'blocked' && <PlanMetBanner time={time} />}
      {hasHead && <SessionHead visit={visit} scope={scope} end={end} />}
      {state.status === 'preparing' && <Preparing topic={topic} by={generation} scope={scope?.summary ?? null} />}
      {state.status === 'failed' && <SupplyFailed reason={state.reason} onRetry={loadNextQuestion} />}
      {state.status === 'blocked' && (
        <BlockCard
          studentId={studentId}
          block={state.block}
          paperPath={returnPathOf(query, assignment) ?? '/exam-papers'}
          onRetry={loadNextQuestion}
        />
      )}
      {state.status === 'shown' && (
        <Answering
          key={state.arrival}
          visit={visit}
          question={state.question}
          leaving={state.leaving}
          begun={state.begun}
          onReported={() => {
            tell(SKIPPED_TEXT)
            void loadNextQuestion()
          }}
          onJudged={reload}
          onFoundRecorded={() => {
            tell(RECORDED_TEXT)
            void loadNextQuestion()
          }}
          onTakenDown={(reason = TAKEN_DOWN_TEXT) => {
            tell(reason)
            void loadNextQuestion()
          }}
        />
      )}
      {debugging && <AiDebugPanel studentId={studentId} topic={point?.name || name} />}
    </div>
  )
}

const subjectOfScope = (anchor: SessionQuery['anchor']) => (anchor?.kind === 'scope' ? anchor.scope.subject : null)

/** A question for a node is made for the pupil's mastery of it, which the tree tells. */
function isReady(anchor: SessionQuery['anchor'], treeLoading: boolean, recommendedLoading: boolean): boolean {
  if (!anchor) return !treeLoading && !recommendedLoading
  return anchor.kind !== 'node' || !treeLoading
}

function useNotice() {
  const [notice, flash] = useFlash<{ kind: 'info' | 'error'; text: string }>()
  return {
    notice,
    tell: (text: string, kind: 'info' | 'error' = 'info') =>
      // With the sign-in gone, the way to a new one stays.
      flash({ kind, text }, hasSignInExpired() ? Number.POSITIVE_INFINITY : kind === 'error' ? 12_000 : 8000),
    clear: () => flash(null),
  }
}

/** A node of another grade can't be practised: the pupil reads why, and a visit without an anchor begins. */
function useReturnFromOtherGrade(tell: Visit['tell']) {
  const navigate = useNavigate()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  return (message: string) => {
    tell(`⛔ ${message}（已为你返回开始学习，将推荐本年级知识点）`, 'error')
    timer.current = setTimeout(() => navigate('/session', { replace: true }), OTHER_GRADE_MS)
  }
}
