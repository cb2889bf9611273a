import { useCallback, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { PaperEditDrawer } from '../edit/PaperEditDrawer.tsx'
import { isJudged } from '../paperKinds.ts'
import { LockedQuestions, lockedQuestionsOf } from './answerLock.ts'
import { LoopBanner } from './notices/LoopBanner.tsx'
import { AppealsCallout, PaperNotices, SupersededCallout } from './notices/PaperNotices.tsx'
import { PracticeArchiveCallout } from './notices/PracticeArchiveCallout.tsx'
import styles from './PaperDetail.module.css'
import { BackButton, PaperHead } from './PaperHead.tsx'
import { PageImageCard } from './pages/PageImageCard.tsx'
import { QuestionList, type QuestionListHandle } from './questions/QuestionList.tsx'
import type { Viewer } from './questions/questionState.ts'
import { FallbackCard, ProgressCard } from './RunCards.tsx'
import { CurriculumMatchCard, NextStepsCard } from './requirements/CurriculumMatchCard.tsx'
import { RequirementCard } from './requirements/RequirementCard.tsx'
import { type Leaving, usePaperActions } from './usePaperActions.ts'
import { OrphanAnswersList } from './verdict/PaperEvidence.tsx'
import { PaperVerdictCard } from './verdict/PaperVerdictCard.tsx'

interface PaperDetailProps extends Viewer, Leaving {
  studentId: string
  paperId: string
}

/** One uploaded paper: its analysis while it runs, and all that came of it. */
export function PaperDetail({ paperId, ...props }: PaperDetailProps) {
  const { studentId, onBack } = props
  const detail = useAsyncData(() => examPapersApi.detail(studentId, paperId), [studentId, paperId])
  return (
    <div className="page">
      {!detail.current && <BackButton onBack={onBack} />}
      <Loaded of={detail}>
        {(paper) =>
          paper ? (
            <PaperView key={`${studentId}:${paperId}`} {...props} paper={paper} refresh={detail.refresh} />
          ) : (
            <LoadErrorState message="手写题不存在" onRetry={detail.reload} />
          )
        }
      </Loaded>
    </div>
  )
}

type PaperViewProps = Omit<PaperDetailProps, 'paperId'> & { paper: ExamPaper; refresh: () => Promise<boolean> }

function PaperView({ studentId, paper, refresh, onBack, onBackgroundFail, ...viewer }: PaperViewProps) {
  const { canPractice, canRevise } = viewer
  const { subject, analysis } = paper
  const actions = usePaperActions(studentId, paper, refresh, { onBack, onBackgroundFail })
  const { busy, reload, startPaperAnalysis } = actions
  const [showsImages, setShowsImages] = useState(false)
  const [isEditing, setEditing] = useState(false)
  const list = useRef<QuestionListHandle>(null)
  const navigate = useNavigate()
  const edit = () => setEditing(true)
  const leave = async () => {
    if (await settleUnsaved()) onBack()
  }

  const startRequirement = useCallback(
    (reqId: string, label: string) => {
      const url = buildRequirementSessionUrl({ scope: { scopeType: 'req', reqId, subject }, label })
      if (url) navigate(url)
    },
    [subject, navigate],
  )

  return (
    <LockedQuestions value={lockedQuestionsOf(paper, canPractice)}>
      <PaperHead
        paper={paper}
        busy={busy}
        showsImages={showsImages}
        onBack={leave}
        onRedo={actions.redoEverything}
        onToggleImages={() => setShowsImages(!showsImages)}
        onEdit={edit}
      />
      <PaperEditDrawer
        studentId={studentId}
        paper={paper}
        open={isEditing}
        onOpen={edit}
        onClose={() => setEditing(false)}
        onSaved={actions.reloadSaved}
        onReanalyze={startPaperAnalysis}
        analyzing={busy}
        analysisError={actions.error}
      />
      <PracticeArchiveCallout
        studentId={studentId}
        paperId={paper.id}
        archive={paper.practiceArchive}
        targets={paper.questions ?? []}
        onDone={reload}
      />
      <LoopBanner paper={paper} />

      {actions.fallback && <FallbackCard text={actions.fallback} busy={busy} onDecide={actions.decideFallback} />}
      {actions.error && (
        <Notice tone="bad" reveal>
          {actions.error}
        </Notice>
      )}
      {actions.notice && <Notice>{actions.notice}</Notice>}
      {actions.isOutdated && (
        <RetryNotice tone="warn" reveal onRetry={() => reload()}>
          刷新失败,显示的是之前的内容
        </RetryNotice>
      )}
      {actions.progress?.running && <ProgressCard progress={actions.progress} />}

      <PaperNotices paper={paper} actions={actions} onEdit={edit} />
      <OrphanAnswersList items={paper.orphanAnswers} />
      {paper.isSuperseded && <SupersededCallout canRevise={canRevise} />}
      {canRevise && (
        <AppealsCallout count={paper.pendingAppeals ?? 0} onOpen={() => list.current?.showPendingAppeal()} />
      )}

      {analysis && (
        <PaperVerdictCard paper={paper} canRevise={canRevise} busy={busy} onChangeKind={actions.changePaperKind} />
      )}
      {Boolean(paper.curriculum?.length || analysis?.suggestions?.length) && (
        <div className={styles.pair}>
          <CurriculumMatchCard paper={paper} canPractice={canPractice} onStart={startRequirement} />
          <NextStepsCard paper={paper} />
        </div>
      )}
      <RequirementCard
        studentId={studentId}
        paperId={paper.id}
        gaps={paper.knowledgeGaps ?? []}
        explain={paper.knowledgeExplain}
        loop={paper.remediation}
        canPractice={canPractice}
        onStart={startRequirement}
      />
      {showsImages && (
        <PageImageCard
          studentId={studentId}
          paper={paper}
          busy={busy}
          onChanged={reload}
          onReanalyze={() => startPaperAnalysis({ reExtract: true })}
        />
      )}
      {isJudged(paper) && (
        <QuestionList
          ref={list}
          studentId={studentId}
          paper={paper}
          {...viewer}
          onStart={startRequirement}
          onRevised={reload}
        />
      )}
      <NoteCard note={paper.note} onEdit={edit} />

      {actions.confirmation}
    </LockedQuestions>
  )
}

function NoteCard({ note, onEdit }: { note?: string; onEdit: () => void }) {
  const editButton = (
    <Button small onClick={onEdit}>
      补充 / 修改
    </Button>
  )
  return (
    <Card title="你补充的信息" actions={editButton}>
      <p className={note ? 'keep-lines' : 'muted'}>
        {note || '还没写补充信息。补上「哪次考试、满分与得分、哪几题没做完、最近在学什么」，归因和课标对应会准很多。'}
      </p>
    </Card>
  )
}
