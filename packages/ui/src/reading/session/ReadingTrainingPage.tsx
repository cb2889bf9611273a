/*
 * Opens one reading session from the route and lays out the page on which its sentences are
 * answered. Control passes through three stages: the outer component checks student and session
 * id, the middle one loads the session, and the inner one runs the loaded slice. From there
 * useReadingSession owns the state, and the panel, the answer card, the summary and the list of
 * answers are views of it. They share one action for messages and one set of marks.
 */
import { ArrowLeft } from 'lucide'
import { useParams } from 'react-router'
import {
  READING_PASSAGE_BEANS_MAX,
  READING_PASSAGE_BEANS_MIN,
  READING_SENTENCE_BEANS_HIGH,
  READING_SENTENCE_BEANS_LOW,
  READING_SENTENCE_SCORE_HIGH,
  READING_SENTENCE_SCORE_LOW,
} from '#domain/trainings.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { EmptyState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { type ReadingSession, readingApi } from '#service/api/readingApi.ts'
import { useAuth } from '#service/session.tsx'
import { AnsweredSentences } from '../results/AnsweredSentences.tsx'
import { SliceSummary } from '../results/SliceSummary.tsx'
import { AnswerCard } from './AnswerCard.tsx'
import { PassagePanel } from './PassagePanel.tsx'
import styles from './session.module.css'
import { sliceView } from './sessionState.ts'
import { useReadingSession } from './useReadingSession.ts'
import { useSentenceMarks } from './useSentenceMarks.tsx'

/**
 * Amounts and score limits come from the domain constants, so changing them there keeps this line
 * in step.
 */
const REWARD_LINE = `🫘 整篇读完得 ${READING_PASSAGE_BEANS_MIN}~${READING_PASSAGE_BEANS_MAX} 颗糖豆（按整篇得分发放，读完自动到账）｜每句 ${READING_SENTENCE_SCORE_LOW} 分以上 ${READING_SENTENCE_BEANS_LOW} 颗、${READING_SENTENCE_SCORE_HIGH} 分以上 ${READING_SENTENCE_BEANS_HIGH} 颗，判完即到账`

export function ReadingTrainingPage() {
  const { studentId } = useAuth()
  const { sessionId } = useParams()
  if (!studentId) return <EmptyState title="请先选择学生" action={<ButtonLink to="/">回首页</ButtonLink>} />
  if (!sessionId) return <EmptyState title="缺少会话参数" action={<ButtonLink to="/reading">去选文库</ButtonLink>} />
  // The key remounts everything below when student or session changes. useReadingSession creates
  // its store once per mount, so without the key the old slice's state would carry over.
  return <SessionView key={`${studentId} ${sessionId}`} studentId={studentId} sessionId={sessionId} />
}

interface ViewProps {
  studentId: string
  sessionId: string
}

function SessionView({ studentId, sessionId }: ViewProps) {
  const session = useAsyncData(() => readingApi.session(studentId, sessionId), [studentId, sessionId])
  // Data is tested before loading and error, so a slice on screen stays mounted as long as there
  // is data. Unmounting it would throw away its store with the live gradings.
  if (session.data) return <Slice studentId={studentId} sessionId={sessionId} loaded={session.data} />
  if (session.loading) return <LoadingState label="正在恢复逐句进度…" />
  // Reached when the request has ended without an error but also without a session.
  if (!session.error) return <EmptyState title="会话不存在" />
  // This link has the exit attribute unconditionally, whereas the back link in Slice gets it once
  // the slice is finished.
  const exit = (
    <ButtonLink to="/reading" data-scene-exit="1">
      返回选文库
    </ButtonLink>
  )
  return <EmptyState title="无法打开本会话" description={inPlainWords(session.error)} action={exit} />
}

function Slice({ studentId, sessionId, loaded }: ViewProps & { loaded: ReadingSession }) {
  const { state, action, submit } = useReadingSession(studentId, sessionId, loaded)
  // From here on the session in the state counts, not the loaded one: start events move it ahead
  // before the backend is read again.
  const { session } = state
  const { author, genre } = session.passage
  const { current, isFinished, answered, size, passageLength } = sliceView(session)
  // One marks object serves the panel, the card and the answered list, so the switch in the panel
  // acts on all of them. Its sheets are rendered once, at the end of the page.
  const marks = useSentenceMarks(studentId, session, current)

  // A missing author or genre is filtered out of the note together with its separator. The answer
  // card exists only while there is a current sentence.
  return (
    <div className={withNoCopy(classes('page narrow', styles.page))}>
      <div className={styles.head}>
        <PageHead
          above={
            <ButtonLink
              to="/reading"
              tone="quiet"
              small
              icon={ArrowLeft}
              data-scene-exit={isFinished ? '1' : undefined}
            >
              选文库
            </ButtonLink>
          }
          title={session.passageTitle}
          note={[author, genre, `全篇 ${passageLength} 句`].filter(Boolean).join(' · ')}
        >
          <Bar label="本分片进度" value={answered} max={size} className={styles.bar} />
          <span className="small">
            本分片已答 {answered}/{size}
          </span>
        </PageHead>
        <p className="small">{REWARD_LINE}</p>
      </div>
      <PassagePanel session={session} marks={marks} />
      {current && (
        <AnswerCard
          sessionId={sessionId}
          session={session}
          item={current}
          marks={marks}
          action={action}
          onSubmit={submit}
        />
      )}
      <ActionNotice of={action} />
      {isFinished && <SliceSummary studentId={studentId} sessionId={sessionId} state={state} action={action} />}
      <AnsweredSentences state={state} renderText={marks.withMorphemes} />
      {marks.sheets}
    </div>
  )
}
