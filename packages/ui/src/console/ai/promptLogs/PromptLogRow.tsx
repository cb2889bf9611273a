import { memo, useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { llmPromptLogsApi, type PromptLogRecord } from '#service/api/llmPromptLogsApi.ts'
import { formatLogStamp } from '../../shared/times.ts'
import shared from '../ai.module.css'
import { TextBox } from '../TextBox.tsx'
import styles from './promptLogs.module.css'
import { promptRawTitle, promptRequestLabel } from './promptLogs.ts'

const PURGED = '原文已过保留期（7 天 TTL）被清理，只剩元数据。'

/** Takes the record's fields one by one: every refresh brings new objects, and only a row that changed is redrawn. */
export const PromptLogRow = memo((record: PromptLogRecord) => {
  const { id, scene, templateKey, model, durationMs, ok, promptOmitted } = record
  const [isOpen, setOpen] = useState(false)
  const [fetched, setFetched] = useState<{ prompt: string | null } | null>(null)
  const fetching = useAction()

  const toggle = () => {
    setOpen(!isOpen)
    if (isOpen || fetched || !promptOmitted || !id) return
    fetching.run(() => llmPromptLogsApi.recordPrompt(id), { reads: true, fallback: '取正文失败', onDone: setFetched })
  }

  return (
    <li className={styles.row}>
      <button
        type="button"
        className={classes(shared.facts, styles.head)}
        aria-expanded={isOpen}
        onClick={firstClick(toggle)}
      >
        <Chip tone={ok ? 'plain' : 'bad'} title={promptRawTitle(scene, templateKey)}>
          {promptRequestLabel(scene, templateKey)}
        </Chip>
        <span>{formatLogStamp(record.at)}</span>
        {model && <span className="mono">{model}</span>}
        {typeof durationMs === 'number' && <span>{durationMs}ms</span>}
        <span>{record.promptChars} 字</span>
        {record.truncated && <Chip tone="warn">已截断</Chip>}
        {!ok && <Chip tone="bad">失败：{record.errorMessage?.slice(0, 60)}</Chip>}
        <span className={shared.end}>{isOpen ? '收起 ▲' : '展开 ▼'}</span>
      </button>
      {isOpen && (
        <PromptBody
          text={(fetched ? fetched.prompt : promptOmitted ? null : record.prompt) ?? ''}
          isFetching={fetching.busy()}
          trouble={fetched?.prompt === null ? PURGED : fetching.notice?.text}
        />
      )}
    </li>
  )
})

function PromptBody({ text, isFetching, trouble }: { text: string; isFetching: boolean; trouble?: string }) {
  const [copied, flashCopied] = useFlash(1500)
  const copy = async () => (await copyText(text)) && flashCopied('✅ 已复制')
  return (
    <div className={styles.body}>
      <Button small disabled={isFetching || !text} onClick={copy}>
        {copied ?? '复制全文'}
      </Button>
      {isFetching ? (
        <p className="muted">正在取正文…</p>
      ) : trouble ? (
        <p className={shared.bad}>{trouble}</p>
      ) : (
        <TextBox>{text}</TextBox>
      )}
    </div>
  )
}
