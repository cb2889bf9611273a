// The viewer's first view: a page's recognised text, and the boxes of its layout.
import { entryOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { OcrMarkdownView } from '#kit/text/ocr/OcrMarkdownView.tsx'
import type { OcrLayoutBox } from '#kit/text/ocr/ocrText.ts'
import type { InkSnapResult } from '../../snapInkBoxes.ts'
import { RawText } from '../pieces.tsx'
import styles from './pages.module.css'

const BOX_STYLES = {
  equation: 'eq',
  sub_title: 'title',
  subtitle: 'title',
  title: 'title',
  image: 'image',
  figure: 'image',
  table: 'image',
}

interface Layout {
  boxes: OcrLayoutBox[]
  fit: InkSnapResult<OcrLayoutBox> | null
}

export function LayoutBoxes({ boxes, fit }: Layout) {
  return boxes.map((box, index) => {
    const isFitted = fit?.snapped[index]
    const { left, top, width, height } = isFitted ? fit.boxes[index] : box
    return (
      <span
        key={index}
        className={classes(styles.layoutBox, `exam-ocr-box-${entryOf(BOX_STYLES, box.kind) ?? 'text'}`)}
        data-ocr-box={index}
        style={{ left: `${left}%`, top: `${top}%`, width: `${width}%`, height: `${height}%` }}
        title={`${box.kind || '区块'} · 模型原始 [${box.raw.join(', ')}]（0–1000）${isFitted ? ' · 已按墨迹重贴（左右各 1 字符、上下各 1 行）' : ''}`}
      />
    )
  })
}

export function OcrText({ markdown, error, isRaw }: { markdown: string | null; error: string | null; isRaw: boolean }) {
  if (error) {
    return (
      <Notice tone="bad">
        <p>{error}</p>
        <p>只有「识别方式 = DeepSeek OCR」跑过的页才有原文；其余识别方式没有这一层转写。</p>
      </Notice>
    )
  }
  if (markdown === null) return <p className="muted">正在取这一页的 OCR 原文…</p>
  if (!markdown.trim()) {
    return (
      <>
        <b>这一页 OCR 一个字符都没读出来。</b>
        <p className="muted">
          OCR 只还原文字，图纸/表格线/纯图形页在它眼里就是空的。若这页本该有题，
          多半是照片拍得太远、光线太暗，或者只拍到了图形。重新拍照上传后再识别，比在这页上重试更有用。
        </p>
      </>
    )
  }
  return isRaw ? <RawText>{markdown}</RawText> : <OcrMarkdownView markdown={markdown} />
}

export function OcrTip({ boxes, fit, isLoaded }: Layout & { isLoaded: boolean }) {
  return (
    <>
      <p>
        OCR 只把<b>文字</b>转成 markdown：图、几何图、手绘图形不会出现在这里（红笔批改也常丢）。 公式按 LaTeX
        排版（分式竖排、根号、上下标）；白名单外的命令仍按原文标出，避免假装渲染成功。
      </p>
      {boxes.length > 0 && (
        <>
          <p>
            左栏彩色框＝OCR 的<b>版面区块框</b>（0–1000 归一化坐标），<b>不是题目框</b>
            ：一道题可能跨两框，一框也可能含多题。 摆正/裁剪过的页会清掉原文，因此不会出现框位错位。
          </p>
          <p>
            框已按图上<b>真实文字行</b>重贴（左右各扩 1 字符、上下各扩 1 行）
            {fit && `，${fit.measured}/${boxes.length} 个框量到了墨迹`}
            {fit && fit.measured < boxes.length && '，其余框保留模型原值'}
            ；悬停可看模型给的原始坐标。
          </p>
        </>
      )}
      {boxes.length === 0 && isLoaded && (
        <p>
          这页原文没有版面坐标（老卷或 <code>text_recognition</code> 通道），左栏不叠框。
        </p>
      )}
    </>
  )
}
