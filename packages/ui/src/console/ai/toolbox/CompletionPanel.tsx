/*
 * Asks a model for the text between a given beginning and end, and shows the three parts joined
 * with the middle marked as inserted. Only the middle is stored from the answer; the outer parts
 * are drawn from the live fields. Editing a field therefore changes the shown text at once, while
 * the middle stays that of the last successful run.
 */
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { aiToolboxApi } from '#service/api/aiToolboxApi.ts'
import { TextAreaField, TextField } from '../../shared/EditForm.tsx'
import { TextBox } from '../TextBox.tsx'
import { type PanelProps, StartRow, useToolRun } from './pieces.tsx'
import styles from './toolbox.module.css'

export function CompletionPanel({ isShown, model, action }: PanelProps) {
  const [prompt, setPrompt] = useState('已知函数 f(x)=x^2-2x，则 f(x) 的最小值是')
  const [suffix, setSuffix] = useState('。')
  // An emptied suffix is left out of the request, which turns filling a gap into plain
  // continuation. The beginning is sent as typed, spaces included.
  const [middle, run] = useToolRun(action, () => aiToolboxApi.fim({ model, prompt, suffix: suffix || undefined }))
  if (!isShown) return null
  return (
    <Card>
      <TextAreaField label="前文 prompt" rows={3} value={prompt} onChange={setPrompt} />
      <TextField label="后文 suffix（给了就是「填空」，不给就是「续写」）" value={suffix} onChange={setSuffix} />
      <StartRow action={action} label="补全" running="补全中…" needs={prompt} onStart={run}>
        模型只补中间那一段，不会改写前后文的骨架
      </StartRow>
      {middle && (
        <div className={styles.result}>
          <p className="small">{`${middle.model} · ${middle.finishReason || '—'} · ${middle.elapsedMs}ms`}</p>
          <TextBox>
            {prompt}
            <ins>{middle.text || '(空)'}</ins>
            {suffix}
          </TextBox>
        </div>
      )}
    </Card>
  )
}
