import { type Dispatch, memo, type Ref, type SetStateAction, useImperativeHandle, useRef, useState } from 'react'
import { JUDGEMENT_STATE_LABELS, JUDGEMENT_STATES, judgementStateOf } from '#domain/examPapers.ts'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { prefersReducedMotion } from '#kit/motion.ts'
import type { ExamPaper, PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { MutedNote } from '../../PaperPieces.tsx'
import { paperKindOf } from '../../paperKinds.ts'
import {
  JUDGEMENT_STATE_NOTES,
  matchesQuestionFilter,
  QUESTION_FILTER_EMPTY_TEXTS,
  QUESTION_FILTER_LABELS,
  QUESTION_FILTERS,
  type QuestionFilter,
} from '../../resultLabels.ts'
import { QuestionResultRow, type QuestionResultRowProps } from './QuestionResultRow.tsx'
import { questionTitle } from './questionState.ts'
import styles from './questions.module.css'
import { usePracticeScrollRestore } from './usePracticeScrollRestore.ts'
import type { QuestionReport } from './useQuestionActions.ts'

const FILTER_HINTS: Record<QuestionFilter, string> = {
  wrong: '做错的题（含部分正确与空着没答）',
  correct: '判为全对的题',
  undecided: '判不出对错的题：要重拍这一题、补上选项，或改判',
  all: '这次的全部题目',
}

/** Lets the row open before it is looked for. */
const APPEAL_SCROLL_MS = 80

export interface QuestionListHandle {
  showPendingAppeal: () => void
}

type QuestionListProps = Omit<
  QuestionResultRowProps,
  'q' | 'kind' | 'open' | 'listFilter' | 'onToggle' | 'onReport'
> & {
  ref?: Ref<QuestionListHandle>
}

type ListedRowProps = Omit<QuestionResultRowProps, 'onToggle'> & { setOpenId: Dispatch<SetStateAction<string | null>> }

/** Opening a row draws that row and the one it closes, however long the list is. */
const ListedRow = memo(({ setOpenId, ...row }: ListedRowProps) => (
  <QuestionResultRow {...row} onToggle={() => setOpenId((id) => (id === row.q.id ? null : row.q.id))} />
))

function listHint(paper: ExamPaper, canRevise: boolean): string {
  const forParent = paperKindOf(paper) === 'homework' ? '点任意一题可看标准答案与改判' : '点任意一题可展开改判'
  const hint = canRevise ? forParent : '点任意一题可看标准答案；错题还能让 AI 重新分析这一题'
  const wrong = paper.remediation?.wrong
  return wrong?.total ? `${hint} · 错题练到满分才算完成（已完 ${wrong.done}/${wrong.total}）` : hint
}

export function QuestionList({ ref, ...shared }: QuestionListProps) {
  const { paper, canRevise } = shared
  const kind = paperKindOf(paper)
  const questions = paper.questions ?? []
  const [filter, setFilter] = useState<QuestionFilter>('wrong')
  const [openId, setOpenId] = useState<string | null>(null)
  const [report, setReport] = useState<QuestionReport | null>(null)
  const card = useRef<HTMLElement>(null)
  usePracticeScrollRestore(paper.id, card, setFilter)

  useImperativeHandle(ref, () => ({
    showPendingAppeal() {
      const q = questions.find(({ appeal }) => appeal?.status === 'pending')
      if (!q) return
      const holding = [filter, ...QUESTION_FILTERS].find((one) => matchesQuestionFilter(q.outcome, one))
      setFilter(holding ?? 'all')
      setOpenId(q.id)
      setTimeout(() => {
        const block = card.current?.querySelector('.exam-appeal[data-appeal="pending"]')
        block?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth', block: 'center' })
      }, APPEAL_SCROLL_MS)
    },
  }))

  const within = (one: QuestionFilter) => questions.filter(({ outcome }) => matchesQuestionFilter(outcome, one))
  const listed = within(filter)
  // A question that is judged otherwise leaves the filter, and its row takes the message along.
  const hasLeft = report?.text && !listed.some(({ id }) => id === report.q.id)
  const rows = (some: PaperQuestionRow[]) => (
    <ul className={styles.list}>
      {some.map((q) => (
        <ListedRow
          key={q.id}
          {...shared}
          q={q}
          kind={kind}
          open={q.id === openId}
          listFilter={filter}
          setOpenId={setOpenId}
          onReport={setReport}
        />
      ))}
    </ul>
  )
  const groups = () =>
    JUDGEMENT_STATES.map((state) => {
      const members = listed.filter(({ outcome }) => judgementStateOf(outcome) === state)
      if (members.length === 0) return null
      return (
        <section key={state} className={`exam-qgroup is-${state}`} data-group={state}>
          <p className={styles.group}>
            <b>{JUDGEMENT_STATE_LABELS[state]}</b>
            <span>{members.length} 道</span>
            <span className="small">{JUDGEMENT_STATE_NOTES[state]}</span>
          </p>
          {rows(members)}
        </section>
      )
    })

  const filters = QUESTION_FILTERS.map((one) => {
    const count = within(one).length
    return (
      <ChipButton
        key={one}
        on={one === filter}
        disabled={count === 0 && one !== filter}
        title={FILTER_HINTS[one]}
        onClick={() => {
          setFilter(one)
          setReport(null)
        }}
      >
        {QUESTION_FILTER_LABELS[one]} {count}
      </ChipButton>
    )
  })

  return (
    <Card
      ref={card}
      id="exam-wronglist"
      className={styles.card}
      title={`${filter === 'all' ? '全部题目' : QUESTION_FILTER_LABELS[filter]} · ${listed.length} 道`}
      note={questions.length > 0 && listHint(paper, canRevise)}
      actions={filters}
    >
      {hasLeft && (
        <Notice tone={report.bad ? 'bad' : 'ok'} reveal>
          {`${questionTitle(report.q)}：${report.text}`}
        </Notice>
      )}
      {/* Where nothing was read, none is wrong and none is judged either. */}
      {listed.length === 0 && (
        <MutedNote text={QUESTION_FILTER_EMPTY_TEXTS[kind][questions.length > 0 ? filter : 'all']} />
      )}
      {listed.length > 0 && (filter === 'all' ? groups() : rows(listed))}
    </Card>
  )
}
