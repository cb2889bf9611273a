import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { OcrParallelResult, OcrTestRequest, OcrTestResult } from '#service/api/ocrTestApi.ts'
import { formatTimeOfDay } from '../shared/times.ts'
import styles from './ocrTest.module.css'
import { docKindLabel, formatOcrDuration, formLabel, ocrCountChips } from './result/labels.ts'
import { OutcomeChip } from './result/pieces.tsx'

export interface OcrRunHistoryEntry extends Pick<OcrTestRequest, 'mode' | 'docKind' | 'model'> {
  id: string
  /** Time of day of the answer. */
  at: string
  form: string
  result: OcrTestResult | OcrParallelResult
  imageDataUrl: string
}

export const historyEntryOf = (
  { mode, docKind, model }: OcrTestRequest,
  imageDataUrl: string,
  result: OcrRunHistoryEntry['result'],
): OcrRunHistoryEntry => ({
  id: `${Date.now()}_${Math.random().toString(36).slice(2, 8)}`,
  at: formatTimeOfDay(Date.now()),
  form: result.form,
  mode,
  docKind,
  model,
  result,
  imageDataUrl,
})

interface RunHistoryProps {
  entries: OcrRunHistoryEntry[]
  onReplay: (entry: OcrRunHistoryEntry) => void
  onClear: () => void
}

export function RunHistory({ entries, onReplay, onClear }: RunHistoryProps) {
  const clear = (
    <Button small onClick={onClear}>
      清空
    </Button>
  )
  return (
    <Card title="本次会话记录" note="仅存在当前页面内存，刷新即清空（不落库）" actions={clear}>
      <div>
        {entries.map((entry) => {
          const { id, at, form, docKind, model, result } = entry
          return (
            <button key={id} type="button" className={classes('row', styles.run)} onClick={() => onReplay(entry)}>
              <span className="mono muted">{at}</span>
              <Chip tone="on">{formLabel(form)}</Chip>
              <Chip>{docKindLabel(docKind)}</Chip>
              <span className="mono">{model}</span>
              <OutcomeChip ok={result.ok} />
              <span>{formatOcrDuration(result.durationMs)}</span>
              {ocrCountChips('counts' in result ? result.counts : null).map(({ key, text }) => (
                <span key={key} className="small">
                  {text}
                </span>
              ))}
              <span className={styles.replay}>点击回看</span>
            </button>
          )
        })}
      </div>
    </Card>
  )
}
