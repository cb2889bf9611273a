import { Fragment, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { OcrParallelResult, OcrTestResult } from '#service/api/ocrTestApi.ts'
import { docKindLabel, formatOcrDuration, formLabel, ocrCountChips } from './labels.ts'
import { OcrResultCard } from './OcrResultCard.tsx'
import { Nothing, ResultHead, UsageChip, Warnings } from './pieces.tsx'
import styles from './result.module.css'

const SPEEDUP_WORTH_TELLING = 1.05

export function OcrParallelResultCard({ result, imageDataUrl }: { result: OcrParallelResult; imageDataUrl: string }) {
  const [picked, pick] = useState(0)
  const { timings } = result
  const items = result.items ?? []
  const chosen = Math.min(picked, items.length - 1)
  const failed = items.filter(({ ok }) => !ok).length
  return (
    <Card className={styles.result} data-ocr-parallel="1">
      <ResultHead title="分项并行识别" run={result}>
        {failed > 0 && <Chip tone="bad">{`${failed}/${items.length} 项失败`}</Chip>}
        {failed === 0 && items.length > 0 && <Chip tone="ok">{items.length} 项全部成功</Chip>}
        <Chip>{docKindLabel(result.docKind)}</Chip>
        <Chip>墙钟 {formatOcrDuration(timings ? timings.wallMs : result.durationMs)}</Chip>
        {timings && <Chip>串行累计 {formatOcrDuration(timings.sumMs)}</Chip>}
        {timings && timings.speedup > SPEEDUP_WORTH_TELLING && (
          <Chip tone="ok">提速 {timings.speedup.toFixed(2)}×</Chip>
        )}
        <UsageChip run={result} prefix="合计 " />
      </ResultHead>
      <Warnings run={result} />
      {items.length === 0 ? (
        <Nothing>没有分项结果</Nothing>
      ) : (
        <>
          <div className={styles.items}>
            {items.map((item, at) => (
              <ItemTile key={at} item={item} isChosen={at === chosen} onChoose={() => pick(at)} />
            ))}
          </div>
          <OcrResultCard key={chosen} embedded result={items[chosen]} imageDataUrl={imageDataUrl} />
        </>
      )}
    </Card>
  )
}

function ItemTile({ item, isChosen, onChoose }: { item: OcrTestResult; isChosen: boolean; onChoose: () => void }) {
  const counts = ocrCountChips(item.counts)
  return (
    <button
      type="button"
      className={classes(styles.entry, styles.edged, styles.item)}
      aria-pressed={isChosen}
      data-colour={item.ok ? 'green' : 'red'}
      data-ocr-item={item.form}
      data-ocr-item-ok={item.ok ? 1 : 0}
      onClick={onChoose}
    >
      <span className="row spread">
        <b>{formLabel(item.form)}</b>
        <span className="small">{formatOcrDuration(item.durationMs)}</span>
      </span>
      {item.ok ? (
        <span className="small">
          {counts.length === 0 && '完成'}
          {counts.map(({ key, text }, at) => (
            <Fragment key={key}>
              {at > 0 && ' · '}
              <span className={styles.count}>{text}</span>
            </Fragment>
          ))}
        </span>
      ) : (
        <span className={styles.ink}>失败</span>
      )}
      {!!item.warnings?.length && (
        <span className={styles.ink} data-colour="orange">
          {item.warnings.length} 条提示
        </span>
      )}
    </button>
  )
}
