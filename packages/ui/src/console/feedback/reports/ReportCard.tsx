import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { QuestionReport } from '#service/api/questionReportsApi.ts'
import { formatMinuteTime } from '../../shared/times.ts'
import styles from '../feedback.module.css'
import { MarkHandledButton, StatusChip } from '../pieces.tsx'
import { RewardGrantRow } from '../RewardGrantRow.tsx'
import type { Inbox } from '../useInbox.ts'
import { ARBITRATION_VERDICT_BADGES, excerpt, faultLabel, rulingText } from './reportRules.ts'

interface ReportCardProps {
  report: QuestionReport
  inbox: Inbox
  /** The arbitration form, while it is open for this report. */
  form: ReactNode
  onToggleForm: () => void
  onDelete: () => void
}

const isOnWordCard = ({ targetKind }: QuestionReport) => targetKind === 'vocab_card'

export function ReportCard({ report, inbox, form, onToggleForm, onDelete }: ReportCardProps) {
  const { _id: id, status, arbitration } = report
  const isWord = isOnWordCard(report)
  const deleting = inbox.action.busy(`d:${id}`)
  return (
    <Card
      className={classes(styles.record, status === 'open' && styles.open, status === 'arbitrated' && styles.arbitrated)}
    >
      <Facts report={report} />
      <Snapshot report={report} />
      {report.description && <p className={styles.words}>{report.description}</p>}
      {status === 'arbitrated' && arbitration && (
        <div className={classes(styles.box, styles.ruling)}>
          <p>
            ⚖️ <b>仲裁结果:</b> {rulingText(arbitration)}
          </p>
        </div>
      )}
      {form}
      <div className={classes('row', styles.foot)}>
        <RewardGrantRow inbox={inbox} id={id} reward={report.reward} offersBeans />
        <div className={classes('row', styles.end)}>
          {!isWord && !report.questionDeleted && (
            <Button
              small
              tone="danger"
              disabled={deleting}
              title="从题库物理删除这道题(不可恢复);报错记录保留留痕"
              onClick={onDelete}
            >
              {deleting ? '删除中...' : '删除此题 🗑'}
            </Button>
          )}
          {status === 'open' ? (
            <>
              {isWord ? (
                <span className="small">词条修正入口:管理端「英文单词库」(搜索这个词改释义/音标)</span>
              ) : (
                <Button
                  small
                  aria-expanded={Boolean(form)}
                  disabled={inbox.action.busy(`a:${id}`)}
                  title="仲裁定责:学生正确将回溯修正评判与分数,题目有误将修正题目答案"
                  onClick={onToggleForm}
                >
                  仲裁 ⚖️
                </Button>
              )}
              <MarkHandledButton inbox={inbox} id={id} />
            </>
          ) : (
            <span className="small">{status === 'arbitrated' ? '已仲裁完毕' : '已处理完毕'}</span>
          )}
        </div>
      </div>
    </Card>
  )
}

function Facts({ report }: { report: QuestionReport }) {
  const { status, templateId, templateStatus, submitCharge = 0, questionDeleted: deleted } = report
  const isWord = isOnWordCard(report)
  const suspended = templateStatus === 'suspended'
  const reporter = report.studentName || report.studentId
  return (
    <div className="row">
      <span className="small">{formatMinuteTime(report.createdAt)}</span>
      {isWord && (
        <Chip tone="violet" title="复习词卡报错:题面来自词库,修正入口在「英文单词库」">
          复习词卡
        </Chip>
      )}
      <Chip tone={status === 'open' ? 'warn' : 'plain'}>{faultLabel(report.type)}</Chip>
      {report.source === 'auto_flag' && <Chip tone="violet">🤖 自动检测</Chip>}
      {reporter && <Chip>{reporter}</Chip>}
      <span className="mono dimmed">{(isWord ? '词条 ' : '#') + report.questionId.slice(-6)}</span>
      {templateId && (
        <Chip title={`所属模板(状态:${templateStatus || '未知'})${suspended ? ' — 已因报错暂停出现' : ''}`}>
          {`🔗 ${templateId}${suspended ? ' · 已暂停' : ''}`}
        </Chip>
      )}
      {submitCharge > 0 && <Chip title="学生提交这条报错时从家庭账户扣除的积分">提交扣 {submitCharge} 积分</Chip>}
      {deleted && (
        <Chip
          tone="bad"
          title={`题目已从题库删除${deleted.by ? ` · 操作人 ${deleted.by}` : ''}${deleted.at ? ` · ${formatMinuteTime(deleted.at)}` : ''}`}
        >
          🗑 题目已删除
        </Chip>
      )}
      <span className={styles.end}>
        {status === 'arbitrated' ? (
          <Chip tone="on">已仲裁 · {entryOf(ARBITRATION_VERDICT_BADGES, report.arbitration?.verdict)}</Chip>
        ) : (
          <StatusChip status={status} handledAt={report.handledAt} />
        )}
      </span>
    </div>
  )
}

/** The question or the word as it stood when it was reported. */
function Snapshot({ report }: { report: QuestionReport }) {
  const { questionContent: stem, questionType: type, answerSnapshot: answer, analysisSnapshot: analysis } = report
  const isWord = isOnWordCard(report)
  return (
    <div className={styles.box}>
      {stem && (
        <p>
          {isWord ? `📕 ${excerpt(stem, 200, '(无词条快照)')}` : `📄 ${excerpt(stem, 200, '(无题干文本)')}`}
          {type && <span className="muted"> · {type === 'vocab_card' ? '复习词卡' : type}</span>}
        </p>
      )}
      {answer && (
        <p>
          ✅ <b>{isWord ? '单词:' : '标准答案:'}</b> {excerpt(answer, 200, '(无文本)')}
        </p>
      )}
      {analysis && isWord && <p>🏷 {analysis}</p>}
      {analysis && !isWord && (
        <details>
          <summary>📖 解析全文(点击展开核对)</summary>
          <p className={styles.analysis}>{excerpt(analysis, 900, '(无解析文本)')}</p>
        </details>
      )}
    </div>
  )
}
