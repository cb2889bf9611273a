/*
 * Shows one pupil's photographed papers as a filtered list with an upload card, or a single opened
 * paper in the list's place. The outer component settles whose papers they are and keeps the
 * filters; the inner one is mounted afresh for each pupil and holds what is open, being uploaded
 * or announced. Papers flow from the list hook through the facets, which count them per filter,
 * into the bars and rows, and the bars send partial changes back up to the filters. Steps that
 * could lose unsaved input wait for the user's consent first. A restart noted on leaving the
 * detail goes back to the list hook, which keeps that paper running.
 */
import { Camera, ChevronUp, CircleAlert, Info, ShieldCheck } from 'lucide'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { useSearchParams } from 'react-router'
import { EXAM_PAPER_KIND_LABELS, type ExamPaperKind } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useActiveKid } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { useToday } from '#kit/data/useToday.ts'
import { hasUnsaved, settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { useMenuClick } from '#kit/useMenuClick.ts'
import { useAuth } from '#service/session.tsx'
import { PaperDetail } from '../detail/PaperDetail.tsx'
import { HomeworkTaskList } from '../homeworkTasks/HomeworkTaskList.tsx'
import { prefetchTaskDay } from '../homeworkTasks/useTaskDay.ts'
import { PAPER_KIND_ORDER, PAPER_KIND_TEXTS } from '../paperKinds.ts'
import { PaperUploadCard } from '../upload/PaperUploadCard.tsx'
import styles from './ExamPapersPage.module.css'
import { DateBar, SubjectBar, Toolbar } from './FilterBars.tsx'
import { PaperRows } from './PaperRows.tsx'
import { PracticeBar } from './PracticeBar.tsx'
import { facetsOf, filtersOfKind, NO_FILTERS, type PaperFilters } from './paperFilters.ts'
import { usePaperList } from './usePaperList.ts'
import { useRowActions } from './useRowActions.ts'

/**
 * Decides what is offered, such as practice for the pupil and revising for the parent. Whose
 * papers are loaded depends on the session instead.
 */
type Role = 'student' | 'parent'

const NOTICE_MS = 12_000

const PRIVACY = {
  parent: '只用于你们自己回看与复盘，不进题库、不计入孩子的掌握度。',
  student: '仅用于你自己复盘，不影响积分、排名和掌握度。',
}

/** A pupil's photographed homework, exam papers and loose sheets. */
export function ExamPapersPage({ role }: { role: Role }) {
  // All hooks run before the early returns below, so they have to cope with a pupil who isn't
  // known yet. The filters are kept on this side of the key, so they outlast a change of child.
  const { isParent, studentId: ownId } = useAuth()
  const children = useActiveKid()
  const studentId = isParent ? (children.kid?._id ?? null) : ownId
  const linkedPaperId = useLinkedPaper(studentId)
  const filtering = useFilters()

  // Order matters: while the children load there is no error and no choice yet, so the request to
  // choose a pupil comes last.
  if (!studentId) {
    if (children.loading) return <LoadingState />
    return children.error ? (
      <LoadErrorState message={children.error} onRetry={children.reload} />
    ) : (
      <LoadErrorState message="请先选择学生" />
    )
  }
  // Nothing that was opened or begun for one child lives on under another.
  return <PupilPapers key={studentId} studentId={studentId} role={role} linkedPaperId={linkedPaperId} {...filtering} />
}

/** The paper that the address named when the page opened. It belongs to the first pupil shown. */
function useLinkedPaper(studentId: string | null): string | null {
  // Takes the query once, as initial state, so later changes of the address don't open anything.
  const [query] = useSearchParams()
  const [link, setLink] = useState({ studentId, paperId: query.get('paper') })
  // With ?paper=p1 and children still loading, the state starts as no pupil and p1. When s1
  // arrives it becomes s1 and p1, for no pupil had a claim on it before. A change to s2 makes it
  // s2 and null, and going back to s1 doesn't revive it. Setting state while rendering makes React
  // start over before any child is rendered, so the sibling never gets the old id.
  if (studentId && studentId !== link.studentId) setLink({ studentId, paperId: link.studentId ? null : link.paperId })
  // Letters, digits, underscores and hyphens pass; anything else counts as no link at all.
  return link.paperId && /^[\w-]+$/.test(link.paperId) ? link.paperId : null
}

/**
 * Starts with the first kind on today's date. The sort order stands after the spread and so wins
 * over the one that the kind brings.
 */
function useFilters() {
  const today = useToday()
  const [filters, setFilters] = useState<PaperFilters>({
    ...filtersOfKind(PAPER_KIND_ORDER[0], today),
    sort: 'pending',
  })
  // Merges into the latest filters, so two changes in a row don't undo each other. Its identity
  // never changes, which the memoized bars rely on.
  const onChange = useCallback(
    (changes: Partial<PaperFilters>) => setFilters((before) => ({ ...before, ...changes })),
    [],
  )
  // Follows midnight: if the filter stood on 2026-03-04 and that was today, it moves to
  // 2026-03-05, while another chosen day, a month or a year stays. The comparison still sees the
  // old day, as the new state arrives with the next render. Without storing the new day the render
  // would repeat endlessly.
  const [knownDay, setKnownDay] = useState(today)
  if (knownDay !== today) {
    setKnownDay(today)
    if (filters.dateKey === knownDay) onChange({ dateKey: today })
  }
  return { filters, onChange, today }
}

interface PupilPapersProps extends ReturnType<typeof useFilters> {
  studentId: string
  role: Role
  linkedPaperId: string | null
}

function PupilPapers({ studentId, role, linkedPaperId, filters, onChange, today }: PupilPapersProps) {
  const { kind, subject, dateMode, dateKey } = filters
  const { studentProfile } = useAuth()
  // Asked for first, for it stands above the papers.
  useEffect(() => prefetchTaskDay(studentId, today), [studentId, today])
  const { list, papers, anyRunning, noteRestart, forgetRestart } = usePaperList(studentId)
  // Only the initial value: once the linked paper is closed, the link doesn't open it again.
  const [openPaperId, setOpenPaperId] = useState(linkedPaperId)
  const [uploading, setUploading] = useState(false)
  const [notice, setNotice] = useFlash<{ text: string; tone: 'info' | 'bad' }>(NOTICE_MS)
  // The address stays the same, so nobody else brings the window back to its top.
  const openPaper = useCallback(async (paperId: string) => {
    // A refusal leaves everything as it was, with the unsaved input still in place.
    if (!(await settleUnsaved())) return
    setOpenPaperId(paperId)
    window.scrollTo(0, 0)
  }, [])
  const { actions, action, confirmation } = useRowActions(studentId, list, openPaper)
  // Search text, status and sort order are left out on purpose. Typing then keeps the same facets
  // object, and the memoized bars skip the render.
  const facets = useMemo(
    () => facetsOf(papers, { kind, subject, dateKey }, today),
    [papers, kind, subject, dateKey, today],
  )
  const texts = PAPER_KIND_TEXTS[kind]
  const isPupil = role === 'student'
  const bars = { facets, onChange }

  const closeUpload = async () => {
    if (await settleUnsaved()) setUploading(false)
  }
  const chooseKind = async (chosen: ExamPaperKind) => {
    // The photos of a paper go along to another kind, those of the day's homework list can't.
    if (!uploading && !(await settleUnsaved())) return
    // The filters are set anew for the kind instead of being carried over. An upload card that
    // holds photos stays open for the new kind, one without unsaved input closes, and choosing the
    // current kind again leaves it alone.
    onChange(filtersOfKind(chosen, today))
    if (chosen !== kind && !hasUnsaved()) setUploading(false)
  }
  // The new paper opens only after a refresh that succeeded.
  const openUploaded = async (paperId: string) => {
    setUploading(false)
    if (await list.refresh()) openPaper(paperId)
    // The paper is stored; this load either lists it or says that the list is out of date.
    else list.reload()
  }
  // Serves the detail's own way back as well as the menu. Without a message it clears an older
  // notice. With the id of a restarted paper, noting the restart takes the place of the plain
  // refresh. It doesn't ask about unsaved input, so a caller has to do that first.
  const leaveDetail = (message?: string, restartedPaperId?: string) => {
    setNotice(message ? { text: message, tone: 'info' } : null)
    setOpenPaperId(null)
    if (restartedPaperId) noteRestart(restartedPaperId)
    else list.refresh()
  }
  // The menu's link may point to the address that is already shown, so a click wouldn't close the
  // detail by itself.
  useMenuClick(async () => {
    if (openPaperId && (await settleUnsaved())) leaveDetail()
  })
  // The start can fail after the user has gone back to the list. The noted restart has to be
  // dropped, or the row could go on showing a run that never began. It leaves the open paper
  // alone, whichever that is.
  const reportFailedStart = (text: string) => {
    setNotice({ text, tone: 'bad' })
    forgetRestart()
    list.refresh()
  }

  // Stands below the hooks, so polling, filters and notices live on while the detail covers the
  // list.
  if (openPaperId) {
    return (
      <PaperDetail
        studentId={studentId}
        paperId={openPaperId}
        canPractice={isPupil}
        canRevise={!isPupil}
        canMarkWrong={isPupil}
        onBackgroundFail={reportFailedStart}
        onBack={leaveDetail}
      />
    )
  }

  // A function, so nothing in it is built until it is called. The homework list needs a day, but
  // in the month and year modes the date key names a longer span, hence the fallback to today. The
  // empty state counts the papers of the kind before status and search; if those hide everything,
  // the rows' component is still there to offer showing all. An open upload card takes the empty
  // state's place.
  const content = () => (
    <>
      <PageHead title="我的手写题" badge={<span className={styles.kindTotal}>{`${facets.kindPapers.length} 份`}</span>}>
        <Button
          tone={uploading ? 'plain' : 'primary'}
          icon={uploading ? ChevronUp : Camera}
          aria-expanded={uploading}
          onClick={() => (uploading ? closeUpload() : setUploading(true))}
        >
          {uploading ? '收起上传' : texts.upload}
        </Button>
      </PageHead>
      {notice && <PageNotice {...notice} onClose={() => setNotice(null)} />}
      {kind === 'homework' && (
        <HomeworkTaskList
          studentId={studentId}
          role={role}
          dateKey={dateMode === 'day' ? dateKey : today}
          watchPapers={anyRunning}
        />
      )}

      <Tabs
        label="作业或试卷"
        value={kind}
        onChange={chooseKind}
        tabs={PAPER_KIND_ORDER.map((value) => ({
          value,
          label: (
            <>
              {EXAM_PAPER_KIND_LABELS[value]} <span className={styles.count}>{facets.kindCount(value)}</span>
            </>
          ),
        }))}
      />
      <div className={styles.lede}>
        <p>{texts.lede}</p>
        <p className="small">
          <Icon of={ShieldCheck} size={14} /> {PRIVACY[role]}
        </p>
      </div>

      {uploading && (
        <PaperUploadCard
          studentId={studentId}
          kind={kind}
          role={role}
          onCancel={closeUpload}
          onCreated={list.refresh}
          onDone={openUploaded}
        />
      )}
      <ActionNotice of={action} />

      <Card aria-label="筛选">
        <Toolbar {...bars} filters={filters} effect={isPupil ? studentProfile?.filterEffect : undefined} />
        <DateBar {...bars} dateMode={dateMode} dateKey={dateKey} />
        <SubjectBar {...bars} subject={subject} />
      </Card>
      <PracticeBar papers={facets.kindPapers} />

      {facets.kindPapers.length > 0 ? (
        <PaperRows
          facets={facets}
          filters={filters}
          today={today}
          role={role}
          actions={actions}
          onShowAll={() => onChange(NO_FILTERS)}
        />
      ) : (
        !uploading && <EmptyState title={texts.emptyTitle} description={texts.emptyBody} />
      )}
    </>
  )

  // The confirmation stands outside the loaded part, so the state of the list doesn't decide
  // whether a question can be shown.
  return (
    <div className="page">
      <Loaded of={list}>{content}</Loaded>
      {confirmation}
    </div>
  )
}

/**
 * Bad news is an alert, which screen readers announce at once; the rest is a polite status. The
 * ref is one imported function, so React runs it when the notice appears and not on each render. A
 * text that replaces another in the open notice doesn't run it again.
 */
function PageNotice({ text, tone, onClose }: { text: string; tone: 'info' | 'bad'; onClose: () => void }) {
  const isBad = tone === 'bad'
  return (
    <div ref={reveal} className={classes('notice', isBad && 'bad is-bad')} role={isBad ? 'alert' : 'status'}>
      <span className="notice-text">
        <Icon of={isBad ? CircleAlert : Info} size={15} /> {text}
      </span>
      <button type="button" className="notice-close" title="知道了" aria-label="知道了" onClick={onClose}>
        ×
      </button>
    </div>
  )
}
