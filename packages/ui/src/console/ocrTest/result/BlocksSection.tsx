import { type CSSProperties, type MouseEvent, useMemo, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { OcrBlock, OcrTestResult } from '#service/api/ocrTestApi.ts'
import { FilterBar, FilterSelect } from '../../shared/FilterBar.tsx'
import { type Box, type BoxReading, blockColour, boxesUnder, boxText, rawBoxText, readingChoices } from './boxes.ts'
import { Nothing, Scroller } from './pieces.tsx'
import styles from './result.module.css'

const DECIDERS: Record<string, string> = { named: '按键名', voted: '全页投票' }

const opening = ({ text }: OcrBlock) => text.slice(0, 40)

interface BlocksProps {
  result: OcrTestResult
  imageDataUrl: string
}

export function BlocksSection({ result, imageDataUrl }: BlocksProps) {
  const [reading, setReading] = useState<BoxReading>('auto')
  const [isDiagnosing, setDiagnosing] = useState(false)
  const boxes = useMemo(() => boxesUnder(reading, result), [reading, result])
  const meta = result.bboxMeta
  return (
    <div className={styles.section}>
      <FilterBar
        end={
          <Button small aria-expanded={isDiagnosing} onClick={firstClick(() => setDiagnosing(!isDiagnosing))}>
            {isDiagnosing ? '收起坐标诊断' : '坐标诊断'}
          </Button>
        }
      >
        <FilterSelect caption="坐标读法" options={readingChoices(meta)} value={reading} onChange={setReading} />
        {meta && (
          <Chip>{`判定 ${DECIDERS[meta.decidedBy ?? ''] ?? '未定'} · 命中 ${meta.matched ?? '—'}/${meta.total ?? '—'}`}</Chip>
        )}
        {meta?.ambiguous && <Chip tone="bad">读法不确定</Chip>}
      </FilterBar>
      <p className="small">框与文字行带对不上就换一种读法，即时重算、不重新调模型</p>
      <BlockMap result={result} imageDataUrl={imageDataUrl} boxes={boxes} />
      {isDiagnosing && <Diagnostics blocks={result.blocks ?? []} boxes={boxes} />}
    </div>
  )
}

/** Marks the outline and the row of the block under the pointer. Past React, which would draw hundreds anew. */
function markHovered({ currentTarget: map, target, type }: MouseEvent) {
  const at = type === 'mouseover' && (target as Element).closest<HTMLElement>('[data-block]')?.dataset.block
  for (const marked of map.querySelectorAll('[data-hovered]')) marked.removeAttribute('data-hovered')
  for (const part of at ? map.querySelectorAll(`[data-block="${at}"]`) : []) part.setAttribute('data-hovered', '')
}

const FOLLOWS_POINTER = { onMouseOver: markHovered, onMouseLeave: markHovered }

/** The outlines beside their rows. */
function BlockMap({ result, imageDataUrl, boxes }: BlocksProps & { boxes: (Box | null)[] }) {
  const { blocks, imageWidth = 0, imageHeight } = result
  const views = (blocks ?? []).map((block, at) => ({ block, at, box: boxes[at] }))
  return (
    <div className={styles.blockMap} {...FOLLOWS_POINTER}>
      <figure>
        <div className={styles.sheet}>
          <img src={imageDataUrl} alt="送去识别的图片" />
          {views.map((view) => (
            <Outline key={view.at} {...view} />
          ))}
        </div>
        <figcaption className="small">
          框色按区块类型：question 蓝 / option 绿 / title 紫 / table 橙 / figure 紫红 / handwriting 橙红
          {imageWidth > 0 && ` · 底图 ${imageWidth}×${imageHeight}`}
        </figcaption>
      </figure>
      <Scroller label="区块" height={560} className={styles.framed}>
        {views.length === 0 && <Nothing>没有解析出区块</Nothing>}
        {views.map((view) => (
          <BlockRow key={view.at} {...view} />
        ))}
      </Scroller>
    </div>
  )
}

interface BlockView {
  block: OcrBlock
  at: number
  box: Box | null
}

const colourStyle = ({ type }: OcrBlock) => ({ '--edge': blockColour(type) }) as CSSProperties

function Outline({ block, box, at }: BlockView) {
  if (!box) return null
  const [left, top, width, height] = box.map((fraction) => `${100 * fraction}%`)
  return (
    <div
      className={styles.outline}
      style={{ ...colourStyle(block), left, top, width, height }}
      title={`${block.readingOrder}. ${block.type} ${opening(block)}`}
      data-ocr-box={at}
      data-ocr-type={block.type}
      data-block={at}
    />
  )
}

function BlockRow({ block, box, at }: BlockView) {
  return (
    <div className={styles.blockRow} style={colourStyle(block)} data-block={at}>
      <p className="row small">
        <b>{block.type}</b>
        <span>#{block.readingOrder}</span>
        {box ? (
          <span className="mono">{boxText(box)}</span>
        ) : (
          <span className={styles.ink} data-colour="red">
            当前读法算不出框
          </span>
        )}
      </p>
      <p className={classes('keep-lines', !block.text && 'muted')}>{block.text || '（无文字）'}</p>
    </div>
  )
}

function Diagnostics({ blocks, boxes }: { blocks: OcrBlock[]; boxes: (Box | null)[] }) {
  const columns: Column<OcrBlock>[] = [
    { title: '#', cell: (block) => block.readingOrder },
    { title: 'type', cell: (block) => block.type, nowrap: true },
    { title: '模型原始四元组', cell: (block) => <code>{rawBoxText(block.bboxRaw)}</code>, nowrap: true },
    {
      title: '当前读法 → [x,y,w,h]',
      cell: (_, at) => <code>{boxes[at] ? boxText(boxes[at]) : 'null'}</code>,
      nowrap: true,
    },
    { title: '文字', cell: (block) => <p className={styles.opening}>{opening(block)}</p> },
  ]
  return (
    <Scroller label="坐标诊断" height={320} className={styles.framed}>
      <Table className={styles.diagnostics} columns={columns} rows={blocks} rowKey={(_, at) => at} />
    </Scroller>
  )
}
