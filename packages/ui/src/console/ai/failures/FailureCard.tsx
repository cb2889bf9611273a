import { labelIn } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { AiFailureRecord } from '#service/api/aiFailuresApi.ts'
import { AI_FAILURE_CATEGORY_LABELS, AI_FAILURE_SOURCE_LABELS } from '#service/api/aiLabels.ts'
import { formatSecondTime } from '../../shared/times.ts'
import styles from '../ai.module.css'
import { TextBox } from '../TextBox.tsx'
import {
  contextBadges,
  effortText,
  FAILURE_PROVIDER_LABELS,
  failureKindBadge,
  failureSourceBadge,
  isGiven,
  sceneLabel,
  upstreamText,
} from './failures.ts'

interface FailureCardProps {
  record: AiFailureRecord
  isSelected: boolean
  onToggle: (id: string) => void
}

export function FailureCard({ record, isSelected, onToggle }: FailureCardProps) {
  const { source, code, provider, model, remoteModel, httpStatus, resolved, resolvedAt } = record
  const context = contextBadges(record)
  const upstream = upstreamText(record)
  return (
    <li className={classes('card', styles.entry, resolved && 'dimmed')}>
      <div className={styles.facts}>
        <label className="check">
          <input type="checkbox" aria-label="选择该条" checked={isSelected} onChange={() => onToggle(record._id)} />
        </label>
        <span className="mono muted">{formatSecondTime(record.at)}</span>
        {source && <Chip tone={failureSourceBadge(source)}>{labelIn(AI_FAILURE_SOURCE_LABELS, source)}</Chip>}
        <Chip>{sceneLabel(record.scene || '__none__')}</Chip>
        {code && <Chip tone={failureKindBadge(code)}>{labelIn(AI_FAILURE_CATEGORY_LABELS, code)}</Chip>}
        {provider && <Chip>{labelIn(FAILURE_PROVIDER_LABELS, provider)}</Chip>}
        {model && <b>{model}</b>}
        {remoteModel && remoteModel !== model && <span className="small">→ {remoteModel}</span>}
        {isGiven(httpStatus) && <Chip>HTTP {httpStatus}</Chip>}
        {resolved && (
          <Chip tone="ok" title={resolvedAt && `标记于 ${formatSecondTime(resolvedAt)}`}>
            已解决
          </Chip>
        )}
        <span className={classes('small', styles.end)}>{effortText(record)}</span>
      </div>
      {context.length > 0 && (
        <div className={styles.facts}>
          {context.map(([field, text]) => (
            <Chip key={field}>{text}</Chip>
          ))}
        </div>
      )}
      <p>❌ {record.reason || '(无详情)'}</p>
      {upstream && <p className="small">{upstream}</p>}
      <FailureDetails record={record} />
    </li>
  )
}

function FailureDetails({ record }: { record: AiFailureRecord }) {
  const { detail, contentSnippet, baseUrl, questionId, sessionId, templateId, resolvedByRetry } = record
  return (
    <details>
      <summary>详情</summary>
      <div className={styles.list}>
        {detail && <p>📎 {detail}</p>}
        {contentSnippet && <TextBox short>📝 内容片段: {contentSnippet}</TextBox>}
        {baseUrl && <p className="mono">接入地址: {baseUrl}</p>}
        {questionId && <p className="mono">question_id: {questionId}</p>}
        {sessionId && <p className="mono">session_id: {sessionId}</p>}
        {templateId && <p className="mono">template_id: {templateId}</p>}
        {record.resolved && <p>已解决于: {record.resolvedAt ? formatSecondTime(record.resolvedAt) : '(无时间)'}</p>}
        {isGiven(resolvedByRetry) && (
          <p className="small">
            {`(历史字段 \`resolvedByRetry\` = ${resolvedByRetry},2026-10-12 取消全链路重试后恒为 false,已不作为处理状态)`}
          </p>
        )}
      </div>
    </details>
  )
}
