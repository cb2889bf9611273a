import { ChevronDown } from 'lucide'
import { type MouseEvent, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { ExamPaperKind } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { renderMathText } from '#kit/text/renderTex.ts'
import { stemContainsText } from '#kit/text/stemMaterial.ts'
import type { ExamPaper, PaperQuestionRow, QuestionExplanation } from '#service/api/examPapersApi.ts'
import { savePracticeScroll } from '../../practiceScroll.ts'
import { OUTCOME_COLORS, type QuestionFilter } from '../../resultLabels.ts'
import { Message, TintChip } from '../pieces.tsx'
import { QuestionExplainModal } from '../recognition/QuestionExplainModal.tsx'
import { RecognitionModal } from '../recognition/RecognitionModal.tsx'
import { AppealBlock } from './AppealBlock.tsx'
import { RejudgeLine, ReviseLine } from './QuestionActionLines.tsx'
import { QuestionDetails } from './QuestionDetails.tsx'
import {
  explainedIdentity,
  isOptionLine,
  outcomeLabel,
  practiceButtonOf,
  type QuestionState,
  questionStateOf,
  type Reload,
  type Viewer,
} from './questionState.ts'
import styles from './questions.module.css'
import { type QuestionActions, type QuestionReport, useQuestionActions } from './useQuestionActions.ts'

export interface QuestionResultRowProps extends Viewer {
  studentId: string
  paper: ExamPaper
  q: PaperQuestionRow
  kind: ExamPaperKind
  open: boolean
  listFilter: QuestionFilter
  onStart: (reqId: string, label: string) => void
  onToggle: () => void
  onRevised: Reload
  onReport?: (report: QuestionReport) => void
}

export function QuestionResultRow(props: QuestionResultRowProps) {
  const { studentId, paper, q, kind, open, listFilter, canPractice, canRevise, canMarkWrong } = props
  const { onStart, onToggle, onRevised, onReport } = props
  const row = useRef<HTMLLIElement>(null)
  const navigate = useNavigate()
  const state = questionStateOf(q, canPractice)
  const [modal, setModal] = useState<'explain' | 'recognition' | null>(null)
  const [explanation, holdExplanation] = useHeldExplanation(q)

  function enterSession() {
    savePracticeScroll(paper.id, listFilter, row.current)
    navigate(`/session?remedy=${encodeURIComponent(q.id)}`)
  }
  const actions = useQuestionActions({ studentId, paperId: paper.id, q, state, onRevised, onReport, enterSession })
  const hasReviseButtons = canRevise || (canMarkWrong && !state.wrongLike)
  const mainError = actions.main.notice?.tone === 'bad' ? actions.main.notice : null

  function toggleUnlessOnControl({ target, detail: clicks }: MouseEvent) {
    // A double click is to open the row, not to close it again.
    if (clicks <= 1 && !(target as Element).closest('button, [data-open-part]')) onToggle()
  }

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard has the button at the end of the head line
    <li ref={row} className={styles.row} data-open={open || undefined} onClick={toggleUnlessOnControl}>
      <div className={styles.head}>
        <Badges q={q} state={state} />
        <HeadButtons q={q} state={state} actions={actions} isPupil={canPractice} open={open} onToggle={onToggle} />
      </div>
      {open && !hasReviseButtons && <Message of={mainError} />}
      <Stem q={q} open={open} />
      {!open && <Message of={mainError} />}
      <Message of={actions.rescan.notice} />
      {!open && q.studentAnswer && (
        <p className={classes('muted', styles.line)}>作答：{renderMathText(q.studentAnswer)}</p>
      )}

      {open && (
        <div className={styles.body} data-open-part>
          {state.gateText && <p className="muted">🔒 {state.gateText}</p>}
          <div className={styles.offer}>
            <Button small onClick={() => setModal('recognition')}>
              按题查看 · 识别信息
            </Button>
            <span className="small">
              这一题在哪一页、识别成什么文字、框在哪儿、判分读到了什么 —— 全是只读的；
              觉得字读错了，用行头的「重新识别」
            </span>
          </div>
          {state.answersLocked ? (
            <p className={styles.panel}>
              <b>判题结果先收起来了：</b>
              这道错题今天还没练过相似题 —— 做完行头的「练类似题」，这里就显示你的作答对照、 得分、错因与对应课标。
            </p>
          ) : (
            <QuestionDetails q={q} kind={kind} canPractice={canPractice} onStart={onStart} />
          )}
          {state.wrongLike && (
            <RejudgeLine
              q={q}
              state={state}
              actions={actions}
              isExplained={Boolean(explanation)}
              onExplain={() => setModal('explain')}
            />
          )}
          {(state.wrongLike || q.appeal) && (
            <AppealBlock q={q} actions={actions} isParent={canRevise} isPupil={canMarkWrong} />
          )}
          <ReviseLine actions={actions} canRevise={canRevise} canLower={hasReviseButtons} />
        </div>
      )}

      {modal === 'explain' && (
        <QuestionExplainModal
          studentId={studentId}
          q={q}
          initial={explanation}
          onLoaded={holdExplanation}
          onClose={() => setModal(null)}
        />
      )}
      {modal === 'recognition' && (
        <RecognitionModal studentId={studentId} paper={paper} q={q} onClose={() => setModal(null)} />
      )}
    </li>
  )
}

/** What the dialog loaded is kept until the question turns out to be another than the one explained. */
function useHeldExplanation(q: PaperQuestionRow) {
  const identity = explainedIdentity(q)
  const [held, setHeld] = useState({ identity, explanation: q.explain })
  if (held.identity !== identity) setHeld({ identity, explanation: q.explain })
  return [held.explanation, (explanation: QuestionExplanation) => setHeld({ identity, explanation })] as const
}

function Badges({ q, state }: { q: PaperQuestionRow; state: QuestionState }) {
  const findings = state.answersLocked ? [] : [q.primaryErrorType, q.reqShortNames?.[0]].filter(Boolean)
  return (
    <div className={styles.badges}>
      <b className={styles.number}>{q.questionNo || `第 ${q.index + 1} 题`}</b>
      {q.stemPlaceholder ? (
        <Chip tone="warn" title="这处卷面只有图或表格，没能识别出文字题干。可以对着这一页重新识别，或直接拍清楚题干。">
          题干未识别
        </Chip>
      ) : (
        <TintChip tint={entryOf(OUTCOME_COLORS, q.outcome) ?? 'var(--muted)'}>{outcomeLabel(q.outcome)}</TintChip>
      )}
      {q.autoOutcome && <Chip tone="violet">人工改判</Chip>}
      {state.type === 'essay' && <Chip tone="on">作文</Chip>}
      {state.type === 'drawing' && <Chip tone="on">作图</Chip>}
      {q.needsReview && <Chip tone="warn">可能识别不准</Chip>}
      {state.stemIncomplete && (
        <Chip tone="warn" title={q.stemGaps?.join('、') || '题干不完整'}>
          题干不完整
        </Chip>
      )}
      {findings.map((finding) => (
        <Chip key={finding} className={styles.finding}>
          {finding}
        </Chip>
      ))}
    </div>
  )
}

interface HeadButtonsProps {
  q: PaperQuestionRow
  state: QuestionState
  actions: QuestionActions
  isPupil: boolean
  open: boolean
  onToggle: () => void
}

function rescanHint({ rescan, reanalysis }: QuestionActions): string {
  if (rescan.busy()) return '正在用这一题的单题裁图重新读，几秒钟'
  if (reanalysis.busy()) return '这道题正在重新分析，等它跑完再重新识别'
  return '这一题的字被读错了？用单题裁图＋这道题的已知信息重读一遍（一次模型调用，约 5–15 秒）；读出来的字与原来不同时会顺手重判'
}

function HeadButtons({ q, state, actions, isPupil, open, onToggle }: HeadButtonsProps) {
  const { main, rescan, reanalysis } = actions
  const practice = practiceButtonOf(q, isPupil)
  return (
    <div className={styles.buttons}>
      <Button
        tone="quiet"
        small
        className="exam-q-rescan-go"
        title={rescanHint(actions)}
        disabled={rescan.busy() || main.busy() || reanalysis.busy()}
        onClick={actions.rescanQuestionAnswer}
      >
        {rescan.busy() ? '识别中…' : '重新识别'}
      </Button>
      {state.wrongLike && (
        <Button
          tone="soft"
          small
          className={classes('exam-loop-go', state.done ? 'is-done' : state.stemIncomplete && 'is-blocked')}
          title={practice.title}
          disabled={practice.disabled || main.busy()}
          onClick={actions.startRemediationPractice}
        >
          {main.busy('practice') ? '生成中…' : practice.label}
        </Button>
      )}
      <Button
        tone="quiet"
        small
        icon={ChevronDown}
        className={classes('btn-icon exam-q-caret', open && 'is-open')}
        aria-expanded={open}
        aria-label={open ? '收起这道题' : '展开这道题'}
        title={open ? '收起' : '展开'}
        onClick={onToggle}
      />
    </div>
  )
}

function Stem({ q, open }: { q: PaperQuestionRow; open: boolean }) {
  const material = q.stemSupplement?.trim()
  const lines = (q.stem ?? '').split(/\r?\n/)
  return (
    <div>
      {material && !stemContainsText(q.stem, material) && (
        <div className={styles.material}>
          <p className="small">材料 · {q.stemSupplementSource === 'manual' ? '人工补录' : '来自原卷'}</p>
          <p className={styles.line}>{renderMathText(material)}</p>
        </div>
      )}
      {(open ? lines : lines.slice(0, 1)).map((line, place) => (
        <p key={place} className={classes(styles.line, isOptionLine(line) && styles.option)}>
          {line ? renderMathText(line) : '\u00a0'}
        </p>
      ))}
      {(q.subQuestions ?? []).map(({ no, stem, maxScore }, place) => (
        <p key={place} className={classes(styles.line, styles.option)}>
          {no || `（${place + 1}）`} {renderMathText(stem)}
          {maxScore ? `（${maxScore} 分）` : ''}
        </p>
      ))}
    </div>
  )
}
