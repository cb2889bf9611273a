import { useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { reveal } from '#kit/controls/reveal.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { type OcrParallelResult, ocrTestApi } from '#service/api/ocrTestApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { DropZone } from './DropZone.tsx'
import styles from './ocrTest.module.css'
import { historyEntryOf, type OcrRunHistoryEntry, RunHistory } from './RunHistory.tsx'
import { formatOcrDuration } from './result/labels.ts'
import { OcrParallelResultCard } from './result/OcrParallelResultCard.tsx'
import { OcrResultCard } from './result/OcrResultCard.tsx'
import { SettingsFields } from './SettingsFields.tsx'
import { chosenModel, DEFAULT_SETTINGS, modelFacts, type OcrSettings, planRun, runLabel } from './settings.ts'
import { useBenchImage } from './useBenchImage.tsx'

const RUNS_KEPT = 8

export function OcrTestAdminPage() {
  const action = useAction()
  const showError = (text: string | null) => action.tell(text, 'bad')
  const models = useModelsOfVisit()
  useFailureNotice(models, action, '加载模型清单失败：')

  const [choices, setChoices] = useState(DEFAULT_SETTINGS)
  const change = (changes: Partial<OcrSettings>) => setChoices((before) => ({ ...before, ...changes }))
  const model = chosenModel(models.data ?? [], choices.model)
  const settings = { ...choices, model: model?.model ?? '' }

  const [shown, setShown] = useState<{ entry: OcrRunHistoryEntry; sequence: number } | null>(null)
  const [history, setHistory] = useState<OcrRunHistoryEntry[]>([])
  const bench = useBenchImage(settings.longEdge, { showError, onChanged: () => setShown(null) })
  const plan = planRun(settings, bench.image)
  const isRunning = action.busy()

  function show(entry: OcrRunHistoryEntry) {
    setShown((before) => ({ entry, sequence: (before?.sequence ?? 0) + 1 }))
    showError(entry.result.ok ? null : entry.result.error || '识别失败')
  }

  function runOcrTest() {
    if ('lacking' in plan) return showError(plan.lacking)
    const { request, imageDataUrl } = plan
    setShown(null)
    action.run(async () => historyEntryOf(request, imageDataUrl, await ocrTestApi.run(request)), {
      reads: true,
      onDone(entry) {
        show(entry)
        setHistory((before) => [entry, ...before].slice(0, RUNS_KEPT))
      },
    })
  }

  function replay(entry: OcrRunHistoryEntry) {
    const { mode, docKind, form } = entry
    show(entry)
    change({ mode, docKind, ...(mode === 'single' && form !== 'whole' && form !== 'parallel' && { form }) })
  }

  return (
    <ConsoleFrame
      title="OCR 模型测试"
      badge="选模型 · 选图 · 选模式 —— 只读输出，不写业务库、不扣积分"
      notices={action}
    >
      <Card>
        <SettingsFields
          settings={settings}
          onChange={change}
          models={models.initialLoading ? null : (models.data ?? [])}
          disabled={isRunning}
        />
        <DropZone bench={bench} isRunning={isRunning} />
        <div className="row">
          <Button
            tone="primary"
            busy={isRunning}
            disabled={'lacking' in plan || bench.isPreparing}
            onClick={firstClick(runOcrTest)}
          >
            {isRunning ? <RunningLabel /> : runLabel(settings)}
          </Button>
          {model && <span className="small">{modelFacts(model)}</span>}
          {isRunning && <span className="small">视觉调用通常 30s–5min，请勿关闭页面</span>}
        </div>
      </Card>
      {shown && <ShownResult key={shown.sequence} entry={shown.entry} />}
      {history.length > 0 && <RunHistory entries={history} onReplay={replay} onClear={() => setHistory([])} />}
      {bench.cropDialog}
    </ConsoleFrame>
  )
}

/** Asked for once, not again when a lost connection returns: the preselected model mustn't change between runs. */
function useModelsOfVisit() {
  const asked = useRef<ReturnType<typeof ocrTestApi.models>>(null)
  return useAsyncData(() => (asked.current ??= ocrTestApi.models()), [])
}

/** Counts from the moment that it appears, and ticks without the rest of the page. */
function RunningLabel() {
  const [start] = useState(() => performance.now())
  const [elapsed, setElapsed] = useState(0)
  usePoll(() => setElapsed(performance.now() - start), 200)
  return `识别中… ${formatOcrDuration(elapsed)}`
}

const isParallel = (result: OcrRunHistoryEntry['result']): result is OcrParallelResult => result.form === 'parallel'

function ShownResult({ entry: { result, imageDataUrl } }: { entry: OcrRunHistoryEntry }) {
  return (
    <div>
      <div ref={reveal} className={styles.resultStart} />
      {isParallel(result) ? (
        <OcrParallelResultCard result={result} imageDataUrl={imageDataUrl} />
      ) : (
        <OcrResultCard result={result} imageDataUrl={imageDataUrl} />
      )}
    </div>
  )
}
