import { type ReactNode, useContext, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button, type ButtonProps } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { grouped } from '#kit/format.ts'
import { parseOcrFigureBoxes } from '#kit/text/ocr/ocrText.ts'
import type { PaperPage } from '#service/api/examPapersApi.ts'
import { useInkSnappedBoxes } from '../../useInkSnappedBoxes.ts'
import { isSegmentLocked, LockedQuestions } from '../answerLock.ts'
import { Ink } from '../pieces.tsx'
import { BoxedImage } from '../recognition/pictures.tsx'
import { usePageMarkdown, useSegmentArchive } from '../recognition/useRecognition.ts'
import { LayoutBoxes, OcrText, OcrTip } from './OcrLayoutView.tsx'
import styles from './pages.module.css'
import { SegmentBoxes, SegmentPanel, SegmentTip } from './SegmentView.tsx'

/** A page as it is stored, or as the recognition model receives it. */
export type ImageMode = 'stored' | 'model'

const COPIED_MS = 1600

interface Paging {
  page: PaperPage
  pages: PaperPage[]
  onPageChange: (pageIndex: number) => void
}

interface ViewerProps extends Paging {
  studentId: string
  paperId: string
  imageUrl: string | null
  imageMode: ImageMode
  onToggleImageMode: () => void
  initialView?: 'ocr' | 'segments'
  onClose: () => void
}

/** A page's picture beside what was read on it. */
export function PageOcrViewer({ open, ...props }: ViewerProps & { open: boolean }) {
  return open && <OpenViewer key={`${props.studentId}:${props.paperId}:${props.initialView}`} {...props} />
}

function OpenViewer({
  studentId,
  paperId,
  imageUrl,
  imageMode,
  onToggleImageMode,
  initialView = 'ocr',
  onClose,
  ...paging
}: ViewerProps) {
  const { pageId, pageIndex } = paging.page
  const { markdown, error } = usePageMarkdown(studentId, pageId, '取 OCR 原文失败')
  const archive = useSegmentArchive(studentId, paperId, '取逐题分割档案失败')
  const locked = useContext(LockedQuestions)
  const [view, setView] = useState(initialView)
  const [current, setCurrent] = useState(0)
  const [showsBoxes, setShowsBoxes] = useState(true)
  const [isLarge, setLarge] = useState(false)
  const [isRaw, setRaw] = useState(false)
  const isOcr = view === 'ocr'
  const isModel = imageMode === 'model'
  const boxes = useMemo(() => parseOcrFigureBoxes(markdown), [markdown])
  const fit = useInkSnappedBoxes(boxes, imageUrl, isOcr && showsBoxes)
  const { segments } = archive
  const name = `第 ${pageIndex + 1} 页`

  return (
    <Modal
      label="查看这一页 OCR 读到的文字"
      className={classes('exam-lb exam-ocr', styles.viewer)}
      onMask={onClose}
      onEscape={onClose}
    >
      <header className={styles.bar}>
        <div className={styles.title}>
          <h2>{name} · OCR 读到的文字</h2>
          {markdown !== null && <span className="small">{grouped(markdown.length)} 字</span>}
        </div>
        <Toggle
          on={isModel}
          title={isModel ? '左栏切回库里存的原图' : '左栏换成模型实际收到的那张（EXIF 转正 + 长边 1600 + 按需增强）'}
          onClick={onToggleImageMode}
        >
          {isModel ? '左栏看原图' : '左栏看送模型的图'}
        </Toggle>
        {segments.length > 0 && (
          <Toggle
            on={!isOcr}
            title="按大题核对分割结果：左栏画题目级包围盒，右栏看整题裁图、文本与逐题判分结论"
            onClick={() => setView(isOcr ? 'segments' : 'ocr')}
          >
            {isOcr ? `整卷分段核对 ${segments.length}` : '回 OCR 原文'}
          </Toggle>
        )}
        {archive.loading && <span className="small">分割档案载入中…</span>}
        {isOcr && boxes.length > 0 && (
          <Toggle
            on={showsBoxes}
            title={`OCR 返回的 ${boxes.length} 个版面区块框（0–1000 归一化坐标，不是题目框）；点一下隐藏/显示`}
            onClick={() => setShowsBoxes(!showsBoxes)}
          >
            版面框 {boxes.length}
          </Toggle>
        )}
        <Toggle
          on={isLarge}
          title={isLarge ? '左栏图片缩回栏宽' : '左栏图片放大到 200%，可滚动查看（框会跟着按比例贴合）'}
          onClick={() => setLarge(!isLarge)}
        >
          {isLarge ? '图片适配' : '图片放大'}
        </Toggle>
        {isOcr && (
          <>
            <Toggle on={!isRaw} title="按版式渲染（标题/表格/下划线作答）" onClick={() => setRaw(false)}>
              渲染
            </Toggle>
            <Toggle on={isRaw} title="OCR 返回的 markdown 原文，标记原样" onClick={() => setRaw(true)}>
              原文
            </Toggle>
            <CopyButton key={pageId} text={markdown} />
          </>
        )}
        <Button tone="quiet" small className={styles.close} title="关闭（Esc）" onClick={onClose}>
          关闭
        </Button>
      </header>

      <div className={styles.columns}>
        <div className={styles.left}>
          <Pane key={pageId} className={styles.stage}>
            {imageUrl ? (
              <BoxedImage
                url={imageUrl}
                alt={name + (isModel ? '送模型的图' : '原图')}
                className={isLarge ? styles.large : undefined}
              >
                {isOcr && showsBoxes && <LayoutBoxes boxes={boxes} fit={fit} />}
                {!isOcr && <SegmentBoxes segments={segments} current={current} pageIndex={pageIndex} />}
              </BoxedImage>
            ) : (
              <p className={styles.noImage}>
                {isModel
                  ? '送模型的图正在生成，或原图已过期不可用。文字结论照常保留。'
                  : '原图不可用或已过期（文字结论照常保留）。'}
              </p>
            )}
          </Pane>
          {paging.pages.length > 1 && <PageArrows {...paging} />}
        </div>
        <Pane className={styles.right}>
          {isOcr ? (
            <OcrText markdown={markdown} error={error} isRaw={isRaw} />
          ) : (
            <SegmentPanel
              studentId={studentId}
              segments={segments}
              current={current}
              answersLocked={isSegmentLocked(segments, current, locked)}
              onChange={setCurrent}
            />
          )}
        </Pane>
      </div>

      <Pane className={classes('small', styles.tip)}>
        {archive.error && <Ink tone="warn">逐题分割档案取不到：{archive.error}</Ink>}
        {isOcr ? <OcrTip boxes={boxes} fit={fit} isLoaded={markdown !== null} /> : <SegmentTip />}
      </Pane>
    </Modal>
  )
}

const Toggle = ({ on, ...button }: ButtonProps & { on: boolean }) => (
  <Button small tone={on ? 'soft' : 'plain'} aria-pressed={on} {...button} />
)

const Pane = ({ className, children }: { className: string; children: ReactNode }) => (
  // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls has to take the focus
  <div className={className} tabIndex={0}>
    {children}
  </div>
)

function CopyButton({ text }: { text: string | null }) {
  const [copied, flash] = useFlash(COPIED_MS)
  async function copy() {
    if (await copyText(text ?? '')) flash('已复制')
  }
  return (
    <Button small disabled={text === null} onClick={copy}>
      {copied ?? '复制'}
    </Button>
  )
}

function PageArrows({ page, pages, onPageChange }: Paging) {
  const place = pages.findIndex(({ pageId }) => pageId === page.pageId)
  const arrows = [
    { key: 'ArrowLeft', sign: '‹', to: pages[place - 1], way: '上一张', arrow: '←', end: '已经是第一张' },
    { key: 'ArrowRight', sign: '›', to: pages[place + 1], way: '下一张', arrow: '→', end: '已经是最后一张' },
  ]

  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const to = arrows.find(({ key }) => key === event.key)?.to
    const isTyped = event.target instanceof Element && event.target.matches('input, textarea, select')
    if (!to || isTyped) return
    event.preventDefault()
    onPageChange(to.pageIndex)
  })
  useEffect(() => {
    window.addEventListener('keydown', onKeyDown)
    return () => window.removeEventListener('keydown', onKeyDown)
  }, [])

  return arrows.map(({ key, sign, to, way, arrow, end }) => (
    <Button
      key={key}
      className={classes('btn-icon', styles.arrow)}
      disabled={!to}
      aria-label={to ? `${way}：第 ${to.pageIndex + 1} 页` : end}
      title={to ? `${way}（第 ${to.pageIndex + 1} 页，${arrow}）` : end}
      onClick={() => onPageChange(to.pageIndex)}
    >
      {sign}
    </Button>
  ))
}
