/*
 * Loads one subject's textbook for a pupil and lays out the toolbar, the catalogue with the
 * learned line, and the requirements of the open lesson. The tab holds the chosen subject, the
 * loaded view, the line and the search text; the book below takes them as props and adds the open
 * lesson. Choosing a subject starts a new load, and a blocked view shows its reason in place of
 * the book. The search runs once here, and its hits serve the toolbar, the rows and the choice of
 * lesson.
 */
import { useMemo, useRef, useState } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { type TextbookSyncView, textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { changePanel } from '../changePanel.ts'
import type { LessonSearch } from '../requirements/RequirementDocument.tsx'
import { RequirementPanel } from '../requirements/RequirementPanel.tsx'
import { CatalogueList } from './CatalogueList.tsx'
import { type CatalogueSearchHits, catalogueRows, searchCatalogue, withLists } from './catalogue.ts'
import { SyncHelp } from './SyncHelp.tsx'
import { SyncToolbar } from './SyncToolbar.tsx'
import { axisHead, syncBlockedState } from './syncRules.ts'
import styles from './TextbookSyncTab.module.css'
import { useActiveLesson } from './useActiveLesson.ts'
import { type LearnedLine, useLearnedLine } from './useLearnedLine.ts'

interface TextbookSyncTabProps {
  studentId: string
  readonly: boolean
  /** For a view that names no grade. */
  studentGrade: number | null
  /**
   * The keyword is trimmed but keeps its upper and lower case, and the subject is that of the view
   * on screen.
   */
  onSearchKnowledge?: (keyword: string, subject: string) => void
}

export function TextbookSyncTab({ studentId, readonly, studentGrade, onSearchKnowledge }: TextbookSyncTabProps) {
  // Empty stands for the backend's current subject.
  const [subject, setSubject] = usePersistentState('capTree.sync.subject', '')
  // `withLists` has to run before the view is handed out, because the code below maps over the
  // lists without checking for null.
  const loaded = useAsyncData(
    () => textbookSyncApi.view(studentId, subject || undefined).then(withLists),
    [studentId, subject],
  )
  // `current` goes with the present choice, whereas `data` may still be the view before it. The
  // toolbar takes `data`, so the chips stay in place during a change of subject.
  const { current } = loaded
  // The choice can be judged only once its own view has arrived with the list of subjects. The
  // fallback is put on the list as well, or it would count as invalid itself.
  useResetInvalidChoice(subject, setSubject, current && ['', ...current.subjects.map((entry) => entry.subject)], '')
  // The second argument names pupil and subject together, since an answer for one subject must not
  // move the line of another.
  const line = useLearnedLine(studentId, `${studentId}|${subject}`, loaded)

  const [typed, setTyped] = useState('')
  // `text` is for showing and handing over, `words` for matching. Spaces at the ends change
  // neither, so typing one doesn't search again.
  const text = typed.trim()
  const words = text.toLowerCase()
  // Null, for a blank search or a view without a catalogue, means that the whole book is listed.
  // The result is memoised because the rows further down are rebuilt whenever it is a new object.
  const hits = useMemo(() => (current?.catalog ? searchCatalogue(current, words) : null), [current, words])

  return (
    <div className={styles.tab}>
      {loaded.data && (
        <SyncToolbar
          view={loaded.data}
          isCurrent={Boolean(current) && !loaded.loading}
          subject={subject || loaded.data.subject}
          onSubject={setSubject}
          search={typed}
          onSearch={setTyped}
          hits={hits}
          line={line}
          readonly={readonly}
        />
      )}
      <Loaded of={loaded} label="正在加载教材目录…" blank>
        {(view) => {
          // Past this check the view has a subject with an edition, a catalogue and volumes placed
          // in school years.
          const blocked = syncBlockedState(view)
          return blocked ? (
            <Card>
              <EmptyState {...blocked} />
            </Card>
          ) : (
            <Textbook
              studentId={studentId}
              view={view}
              // A year at university is no grade of these books.
              pupilGrade={view.stage === 'university' ? null : (view.grade ?? studentGrade)}
              line={line}
              readonly={readonly}
              hits={hits}
              search={{ text, words, handOver: onSearchKnowledge && (() => onSearchKnowledge(text, view.subject)) }}
            />
          )
        }}
      </Loaded>
    </div>
  )
}

interface TextbookProps {
  studentId: string
  view: TextbookSyncView
  /**
   * Null marks no section as the pupil's and leaves the grade out of the title.
   */
  pupilGrade: number | null
  line: LearnedLine
  readonly: boolean
  hits: CatalogueSearchHits | null
  search: LessonSearch
}

/** Stands anew for every load, which forgets the lesson, its requirements and the scroll position; a save keeps them. */
function Textbook({ studentId, view, pupilGrade, line, readonly, hits, search }: TextbookProps) {
  // Takes the hits as well, because a search may open a lesson of its own without replacing the
  // remembered one.
  const { lesson, entry, pickLesson } = useActiveLesson(studentId, view, hits)
  const columns = useRef<HTMLDivElement>(null)
  const { total } = view
  // An unknown line is drawn at 0, before the first unit. The notice and the count of remaining
  // units look at `line.learned` itself, which tells an unknown place from a known 0.
  const learned = line.learned ?? 0
  // Moving the line rebuilds the rows, since their done marks depend on it; picking another lesson
  // doesn't, as the active key goes to the list separately.
  const rows = useMemo(() => catalogueRows(view, learned, pupilGrade, hits), [view, learned, pupilGrade, hits])
  // Uses the same grade as the rows, so the mark in the title and the marked section agree.
  const head = axisHead(view, pupilGrade)

  return (
    <>
      {line.learned === null && (
        <Notice tone="warn">
          按现在的年级和月份推算不出位置(可能这条目录的学年标注不全)。
          {!readonly && '进度线先放在「还没开始学」,用线上的 − ＋ 一格一格往下调即可。'}
        </Notice>
      )}
      <div ref={columns} className={styles.columns}>
        <Card className={styles.axis}>
          <header className={styles.head}>
            <div className={styles.title}>
              <div className="row">
                <h2>{head.title}</h2>
                {head.isHere && <Chip tone="on">你在这里</Chip>}
              </div>
              <SyncHelp readonly={readonly} />
            </div>
            <Bar label="已学单元" value={learned} max={total} />
            <p className="row spread small">
              <b>
                已学 {learned} / {total} 单元
              </b>
              {line.learned !== null && <span>剩余 {total - learned} 个单元</span>}
            </p>
            <p className={styles.legend}>
              <span className={styles.above}>线上 = 已学</span>
              <span className={styles.below}>线下 = 未学</span>
              <span>{readonly ? '家长只读 · 进度由学生本人维护' : '用进度线上的 − ＋ 一格一格调整'}</span>
            </p>
          </header>
          <CatalogueList
            rows={rows}
            activeKey={lesson?.key}
            learned={learned}
            total={total}
            isSearching={Boolean(hits)}
            onNudge={readonly ? undefined : line.nudgeLearnedLine}
            onPick={(key) => changePanel(columns.current, () => pickLesson(key))}
            empty={hits && <NothingFound search={search} />}
          />
        </Card>
        <RequirementPanel
          key={lesson?.key}
          view={view}
          lesson={lesson}
          entry={entry}
          search={search}
          readonly={readonly}
        />
      </div>
    </>
  )
}

/**
 * `handOver` is undefined when the tab was given no `onSearchKnowledge`, and the button then goes
 * with it.
 */
function NothingFound({ search: { text, handOver } }: { search: LessonSearch }) {
  return (
    <div className={styles.nothing}>
      <p>目录里没有含「{text}」的册次 / 单元 / 课时。</p>
      {handOver && (
        <Button tone="soft" small onClick={handOver}>
          到「学科知识」里搜「{text}」
        </Button>
      )}
    </div>
  )
}
