import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type QuestionReportTemplateSummary, questionReportsApi } from '#service/api/questionReportsApi.ts'
import { SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import { formatMinuteTime } from '../../shared/times.ts'
import { useFailureNotice } from '../../shared/useFailureNotice.ts'
import styles from '../feedback.module.css'
import { faultLabel } from './reportRules.ts'

const TEMPLATE_STATUS_LABELS = { active: '启用', suspended: '报错暂停' }

interface TemplateViewProps {
  /** The view stays while it is not shown, so that a failed load still has the former answer. */
  shown: boolean
  /** How often it has been opened; each time it loads anew. */
  visit: number
  notices: Action
  onOpen: (templateId: string) => void
}

export function TemplateView({ shown, visit, notices, onOpen }: TemplateViewProps) {
  const counts = useAsyncData(async () => (visit > 0 ? questionReportsApi.byTemplate(100) : null), [visit])
  useFailureNotice(counts, notices, '模板聚合加载失败: ')
  if (!shown) return null

  const { total = 0, unassigned = 0 } = counts.data ?? {}
  const items = counts.data?.items ?? []
  const refresh = () => {
    notices.tell(null)
    counts.reload()
  }
  return (
    <>
      <div className="row spread">
        <span className="small">按「有效报错数」降序(有效 = 报错总数 − 已判误报);点「查看报错明细」下钻处理</span>
        <Button small onClick={refresh}>
          刷新
        </Button>
      </div>
      {counts.loading ? (
        <SkeletonBox />
      ) : items.length === 0 ? (
        <Card>
          <EmptyState title="暂无归属模板的报错记录" />
        </Card>
      ) : (
        <>
          <p>
            {`共 ${total} 条报错 · ${items.length} 个模板有报错归属`}
            {unassigned > 0 && ` · ${unassigned} 条无法归属模板(按题型直出题、复习词卡报错,或题目已被报错即删清理)`}
          </p>
          {items.map((item) => (
            <TemplateCard key={item.templateId} item={item} onOpen={() => onOpen(item.templateId)} />
          ))}
        </>
      )}
    </>
  )
}

function TemplateCard({ item, onOpen }: { item: QuestionReportTemplateSummary; onOpen: () => void }) {
  const { alert, templateStatus, lastReportAt } = item
  const kinds = Object.entries(item.byType ?? {}).map(([type, count]) => `${faultLabel(type)}×${count}`)
  return (
    <Card className={classes(styles.record, alert ? styles.suspect : item.open > 0 && styles.open)}>
      <div className="row">
        {alert && <Chip tone="bad">⚠️ 疑似模板问题</Chip>}
        <b className="mono">{item.templateId}</b>
        {item.knowledgePoint && <Chip>{item.knowledgePoint}</Chip>}
        {item.type && <Chip>{item.type}</Chip>}
        {typeof item.difficulty === 'number' && <Chip>难度 {item.difficulty}</Chip>}
        {templateStatus && (
          <Chip tone={templateStatus === 'active' ? 'ok' : 'warn'}>
            {entryOf(TEMPLATE_STATUS_LABELS, templateStatus) ?? '下线'}
          </Chip>
        )}
        {lastReportAt && <span className={classes('small', styles.end)}>最近 {formatMinuteTime(lastReportAt)}</span>}
      </div>
      <div className="row">
        <p>
          🚩 报错 <b>{item.total}</b> 次(有效 <b className={alert ? styles.alarm : undefined}>{item.valid}</b>
          {item.invalid > 0 && ` · 已判误报 ${item.invalid}`} · 未处理 <b>{item.open}</b>)
        </p>
        <span className="small">
          {`学生上报 ${item.student} · 自动检测 ${item.autoFlag}`}
          {kinds.length > 0 && ` · 类型: ${kinds.join(' ')}`}
        </span>
        <Button small tone="soft" className={styles.end} onClick={onOpen}>
          查看报错明细 →
        </Button>
      </div>
    </Card>
  )
}
