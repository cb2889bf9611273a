/*
 * Shows the questions behind one count of the requirements page in a dialog. The parent owns the
 * loading: it passes the scope, which opens the dialog, and then the answer, the loading flag or
 * the error. The body shows just one of loading, failure, list or empty notice, in that order of
 * precedence. `DrillQuestionCard` draws a single question and needs nothing from the dialog.
 */
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { DrillQuestion, requirementsAdminApi } from '#service/api/requirementsAdminApi.ts'
import entries from '../shared/entries.module.css'
import { formatDrillTime } from '../shared/times.ts'
import {
  DRILL_QUESTION_STATUS_LABELS,
  DRILL_QUESTION_TYPE_LABELS,
  DRILL_VIA_LABELS,
  figureTagOf,
} from './drillLabels.ts'
import { type DrillScope, stageLabelOf } from './requirementList.ts'
import styles from './requirements.module.css'

/**
 * Taken from the API function itself, so a change in what it returns shows up here as a type
 * error.
 */
type DrillAnswer = Awaited<ReturnType<typeof requirementsAdminApi.questions>>

interface QuestionDrillModalProps {
  /** Null while it is closed. */
  scope: DrillScope | null
  /**
   * Null until something has been read. An answer with a total above 0 but no items gets its own
   * explanation, because the count and the list then contradict each other.
   */
  answer: DrillAnswer | null
  /**
   * Outranks the other states in the body, so a retry hides the old error or list at once. The
   * counting note above goes by `answer` first and stays as long as there is one.
   */
  loading: boolean
  error: string | null
  onClose: () => void
  onRetry: () => void
}

export function QuestionDrillModal({ scope, answer, loading, error, onClose, onRetry }: QuestionDrillModalProps) {
  // Without a scope there is no title or id to show, so nothing at all is drawn.
  if (!scope) return null
  return (
    <Dialog open label="题目下钻" title={scope.title} note={scope.subtitle} width={860} onClose={onClose}>
      <p className={styles.id}>{scope.modeId ? `${scope.reqId} · ${scope.modeId}` : scope.reqId}</p>
      <p className="small">{answer ? <CountingNote answer={answer} /> : loading ? '正在读取题目…' : '—'}</p>
      {loading ? (
        <LoadingState />
      ) : error ? (
        <LoadErrorState message={error} onRetry={onRetry} />
      ) : answer?.items?.length ? (
        <ol className={entries.list}>
          {answer.items.map((question, at) => (
            <DrillQuestionCard key={question.id} number={at + 1} question={question} />
          ))}
        </ol>
      ) : (
        <EmptyState
          title="这次查询命中 0 道题"
          description={
            (answer?.total ?? 0) > 0
              ? '数字与列表不一致:统计是有题的,查询却是空的 —— 题库在这期间被改动过,或者后端版本较旧(没有下钻接口)。请点「刷新」重新统计后再看。'
              : '这一格确实还没有题(题量统计与本次查询都是 0),不是加载失败。'
          }
        />
      )}
    </Dialog>
  )
}

/**
 * Says how the figure was counted, so it can be compared with the one clicked. With a total of 120
 * and 50 returned it adds that only the first 50 are shown, along with the limit; when all are
 * returned that part is left out.
 */
const CountingNote = ({ answer: { total, returned, limit, modeId } }: { answer: DrillAnswer }) => (
  <>
    {`共 ${total} 题${returned < total ? ` · 本次只显示前 ${returned} 条(上限 ${limit})` : ''} · 归属口径:题目自报 `}
    <code>testedReqIds</code> ∪ 题锚 <code>modeId</code>
    {modeId && '(本行按 modeId 精确匹配)'}
    {' · 🔴 不按题目状态过滤(历史题/备份题都算,与题量口径一致)'}
    <br />
    图形列 = <code>figure_requirement</code>
    {
      '(必图 / 可选图 / 无需图 / 未标注)+ 实际是否已有配图; 「必图 · 缺图」标红 = 题目审查 H7 缺陷(学生侧会被问「允许生成图片」)。 老题/真题直导的题**没有这一列** ⇒ 显示「未标注」,不等于「无需图」。'
    }
  </>
)

/**
 * Translates the tone of a figure tag into that of a chip. The names don't line up: `warn` becomes
 * `bad`, and `odd` becomes `warn`. `as const` keeps the values as literals, which the chip's
 * `tone` can be checked against.
 */
const FIGURE_TONES = { ok: 'ok', warn: 'bad', odd: 'warn', unknown: 'plain' } as const

/**
 * `number` is the place in the list, counted from 1, and not an id. A type, status or origin
 * without a label is shown as its raw value, so new ones from the service stay visible.
 */
export function DrillQuestionCard({ number, question }: { number: number; question: DrillQuestion }) {
  const { type, status, options, answers, modeId } = question
  // Older questions may lack the list. It is then treated as empty, and the note on self-reported
  // items at the foot is left out.
  const tested = question.testedReqIds ?? []
  const figure = figureTagOf(question)
  return (
    <li className={entries.entry}>
      <div className="row">
        <b>{number}</b>
        <Chip>{entryOf(DRILL_QUESTION_TYPE_LABELS, type) ?? (type || '题型未知')}</Chip>
        <Chip>难度 {question.difficulty}</Chip>
        <Chip>{entryOf(DRILL_QUESTION_STATUS_LABELS, status) ?? (status || '状态未知')}</Chip>
        <Chip tone={FIGURE_TONES[figure.tone]} title={figure.title}>
          {figure.text}
        </Chip>
        {question.via?.map((via) => (
          <Chip key={via} tone="on">
            {entryOf(DRILL_VIA_LABELS, via) ?? via}
          </Chip>
        ))}
        <span className="small">{`${question.subject ?? ''} · ${stageLabelOf(question.stage)}`}</span>
      </div>
      <p className={styles.stem}>{question.content || '(题干为空)'}</p>
      {options?.length ? (
        <ol className={styles.options} type="A">
          {options.map((option, at) => (
            <li key={at}>{option}</li>
          ))}
        </ol>
      ) : null}
      <details className={styles.solution}>
        <summary>答案 / 解析</summary>
        <div className={entries.inset}>
          <p>
            <b>答案:</b>
            {question.answer || '(空)'}
          </p>
          {answers?.length ? (
            <p>
              <b>可接受写法:</b>
              {answers.join(' / ')}
            </p>
          ) : null}
          <p className="keep-lines">{question.analysis || '这道题没有解析(出题时未生成或已被清空)'}</p>
        </div>
      </details>
      <p className={styles.foot}>
        <span title="questions._id(排查与回写台账的把手)">id {question.id}</span>
        <span title="出题任务锚;无锚的老题只能靠自报归属">{modeId ? `modeId ${modeId}` : '无 modeId 锚(老题)'}</span>
        {tested.length > 0 && (
          <span
            title={tested.join('\n')}
          >{`自报 ${tested.length} 条学习项${tested.length > 1 ? '(一题多主)' : ''}`}</span>
        )}
        <span>{formatDrillTime(question.createdAt)}</span>
      </p>
    </li>
  )
}
