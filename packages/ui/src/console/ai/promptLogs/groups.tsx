import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { QuestionPromptGroup, ScenePromptGroup } from '#service/api/llmPromptLogsApi.ts'
import { formatLogStamp } from '../../shared/times.ts'
import shared from '../ai.module.css'
import { PromptLogRow } from './PromptLogRow.tsx'
import styles from './promptLogs.module.css'
import { promptRawTitle, promptRequestLabel } from './promptLogs.ts'

const INFERRED_HINT =
  '这些记录落库时还没有 scene 埋点（写作链路 2026-10-22 才加）。分组是按提示词正文认出来的，不是调用点标的。'

interface ViewProps<Group> {
  groups: Group[]
  onlyWithPrompt: boolean
}

export function QuestionView({ groups, onlyWithPrompt }: ViewProps<QuestionPromptGroup>) {
  if (groups.length === 0) {
    return (
      <Card>
        <p className="muted">
          保留期内<b>没有带题号的记录</b>
          {'（这段时间没走出题链路），所以这里按题分组是空的。 写作 / 拍照 / 手写题 / 教学图这些'}
          <b>不产生题目</b>的调用在<b>「非题目调用」</b>选项卡里。
        </p>
      </Card>
    )
  }
  return groups.map((group) => {
    const labels = new Set((group.logs ?? []).map(({ scene, templateKey }) => promptRequestLabel(scene, templateKey)))
    return (
      <GroupCard
        key={group.questionId}
        group={group}
        onlyWithPrompt={onlyWithPrompt}
        shownPart={(sent) => `（此处显示前 ${sent} 条）`}
        remark={[...labels].join(' · ')}
      >
        <Chip tone="on" className="mono">
          {group.questionId}
        </Chip>
      </GroupCard>
    )
  })
}

export function SceneView({ groups, onlyWithPrompt, failure }: ViewProps<ScenePromptGroup> & { failure?: string }) {
  return (
    <>
      <p className="small">
        写作 / 拍照错题 / 手写题 / 作业任务 / 教学图 —— 这些链路<b>不产生题目</b>（题号为空）， 按<b>场景</b>
        分组、每组按<b>时间倒序</b>（最新一次在最上面）。
      </p>
      {failure && (
        <Card className={styles.missing} role="alert">
          <b>非题目调用没取到</b>
          <p>{failure}</p>
          <p className="small">这些链路不产生题目，不会出现在「题目分区」里；接口不在，它们就完全看不到。</p>
        </Card>
      )}
      {!failure && groups.length === 0 && (
        <Card>
          <p className="muted">保留期内没有非题目调用（写作 / 拍照 / 手写题 / 作业任务都没跑过）。</p>
        </Card>
      )}
      {groups.map((group) => (
        <GroupCard
          key={group.scene ?? ''}
          group={group}
          onlyWithPrompt={onlyWithPrompt}
          shownPart={(sent) => `（此处显示最近 ${sent} 条）`}
        >
          <Chip tone="on" title={promptRawTitle(group.scene)}>
            {promptRequestLabel(group.scene)}
          </Chip>
          {Boolean(group.inferredCount) && (
            <Chip tone="warn" title={INFERRED_HINT}>
              {group.inferred ? '旧记录·按正文认领' : `含 ${group.inferredCount} 条按正文认领`}
            </Chip>
          )}
        </GroupCard>
      ))}
    </>
  )
}

interface GroupCardProps {
  group: QuestionPromptGroup | ScenePromptGroup
  onlyWithPrompt: boolean
  /** Says which of the records are here, when not all are. */
  shownPart: (sent: number) => string
  remark?: string
  /** The badges that name the group. */
  children: ReactNode
}

function GroupCard({ group, onlyWithPrompt, shownPart, remark, children }: GroupCardProps) {
  const logs = group.logs ?? []
  return (
    <Card className={shared.entry}>
      <div className={shared.facts}>
        {children}
        <span className="small">最近 {formatLogStamp(group.lastAt)}</span>
        <span className="small">
          共 {group.count} 条{group.count > logs.length && shownPart(logs.length)}
        </span>
        {remark && <span className="small">{remark}</span>}
      </div>
      <ul className={styles.rows}>
        {logs.map(
          (record, place) =>
            (!onlyWithPrompt || (record.promptChars ?? 0) > 0) && (
              <PromptLogRow key={record.id || `${place} ${record.at}`} {...record} />
            ),
        )}
      </ul>
    </Card>
  )
}
