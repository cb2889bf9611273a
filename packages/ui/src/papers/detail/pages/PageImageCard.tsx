import { type CSSProperties, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import { type ExamPaper, examPapersApi, type PaperPage, type PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { MutedNote } from '../../PaperPieces.tsx'
import { PhotoLightbox } from '../../PhotoLightbox.tsx'
import { type TurnDirection, usePageImagePath } from '../../pageImages.ts'
import { OUTCOME_COLORS } from '../../resultLabels.ts'
import { Message } from '../pieces.tsx'
import { outcomeLabel, type Reload } from '../questions/questionState.ts'
import { BoxedImage, placeOf } from '../recognition/pictures.tsx'
import { usableBoxOf } from '../recognition/recognitionLabels.ts'
import { type ImageMode, PageOcrViewer } from './PageOcrViewer.tsx'
import styles from './pages.module.css'

const TURNS = [
  ['left', '↺ 左转', '逆时针转 90°（转完需要重新做所有处理，题框才会更新）'],
  ['right', '↻ 右转', '顺时针转 90°（转完需要重新做所有处理，题框才会更新）'],
  ['180', '180°', '拍反了：翻半圈'],
] as const

const MODES = {
  stored: {
    heading: '原图',
    other: '看送模型的图',
    otherHint: '看模型实际收到的那张：EXIF 转正 + 长边缩到 1600 + 按需增强',
    failure: '原图不可用或已过期（文本结论仍保留）。',
  },
  model: {
    heading: '送模型的图',
    other: '看原图',
    otherHint: '回到库里存的原图（摆正/裁剪后的像素）',
    failure: '送模型的图取不到（原图可能已过期或被删）。文本结论仍保留。',
  },
}

interface PageImageCardProps {
  studentId: string
  paper: ExamPaper
  busy: boolean
  onChanged: Reload
  onReanalyze: () => void
}

/** The photographed pages, one at a time, with a box around each question. */
export function PageImageCard(props: PageImageCardProps) {
  const [pageIndex, setPageIndex] = useState(0)
  const pages = props.paper.pages ?? []
  const page = pages.find((one) => one.pageIndex === pageIndex) ?? pages.at(0)
  // The card opens far below the button that asks for it.
  return (
    <Card ref={reveal} className={styles.card}>
      {page ? (
        <PageView {...props} page={page} pages={pages} onPageChange={setPageIndex} />
      ) : (
        <MutedNote text="没有可显示的原图（可能已过期）。" />
      )}
    </Card>
  )
}

type PageViewProps = PageImageCardProps & {
  page: PaperPage
  pages: PaperPage[]
  onPageChange: (pageIndex: number) => void
}

function PageView({ studentId, paper, page, pages, busy, onPageChange, onChanged, onReanalyze }: PageViewProps) {
  const [mode, setMode] = useState<ImageMode>('stored')
  const [viewer, setViewer] = useState<'zoom' | 'ocr' | null>(null)
  const [selectedId, setSelectedId] = useState<string>()
  const pathOf = usePageImagePath(studentId)
  const { url, error } = useAuthedImageUrl(pathOf(page, mode))
  const turning = useAction()
  const isModel = mode === 'model'
  const texts = MODES[mode]
  const name = `第 ${page.pageIndex + 1} 页`
  const questions = page.status === 'done' ? (paper.questions ?? []).filter((q) => q.pageIndex === page.pageIndex) : []
  const unplaced = questions.filter((q) => !usableBoxOf(q)).length

  const toggleMode = () => setMode(isModel ? 'stored' : 'model')
  const turn = async (direction: TurnDirection) => {
    try {
      await examPapersApi.rotatePage(studentId, page.pageId, direction)
    } catch (failure) {
      // A page that was turned without our hearing of it would be turned once too often.
      await onChanged({ quietly: true })
      throw failure
    }
    await onChanged()
  }

  return (
    <>
      <header className="card-head">
        <div className="row">
          <h2>{texts.heading}</h2>
          <Button small title={texts.otherHint} onClick={toggleMode}>
            {texts.other}
          </Button>
          <Button
            small
            disabled={!url}
            title="全屏看这一页，可 1:1 / 200% 缩放（←/→ 翻页，Esc 关闭）"
            onClick={() => setViewer('zoom')}
          >
            放大查看
          </Button>
          {typeof page.ocrChars === 'number' && (
            <Button
              small
              title="看这一页被 DeepSeek OCR 读成了什么（左原图 / 右 markdown 成品，可切原文）"
              onClick={() => setViewer('ocr')}
            >
              OCR 原文{page.ocrChars === 0 && '（空）'}
            </Button>
          )}
          {TURNS.map(([direction, label, title]) => (
            <Button
              key={direction}
              tone="quiet"
              small
              title={title}
              disabled={busy || turning.busy()}
              onClick={() => turning.run(() => turn(direction), { fallback: '旋转失败' })}
            >
              {label}
            </Button>
          ))}
        </div>
        <div className="row">
          {pages.map((one) => (
            <Button
              key={one.pageId}
              small
              tone={one === page ? 'primary' : 'plain'}
              aria-pressed={one === page}
              onClick={() => onPageChange(one.pageIndex)}
            >
              第 {one.pageIndex + 1} 页
            </Button>
          ))}
        </div>
      </header>
      <Message of={turning.notice} />
      {page.status !== 'done' && (
        <Notice tone="warn">
          <span className="row spread">
            {`${name}${page.rotation ? `已摆正 ${page.rotation}°` : '尚未识别完成'}，题框先不显示（旧坐标已与新方向不符）。`}
            <Button small disabled={busy} onClick={onReanalyze}>
              {busy ? '识别中…' : '重新做所有处理'}
            </Button>
          </span>
        </Notice>
      )}
      {isModel && !url && !error && (
        <MutedNote text="正在按送模型的口径生成这一页（转正 → 长边缩到 1600 → 按需增强）…" />
      )}
      {error && <MutedNote text={texts.failure} />}
      {url && (
        <BoxedImage url={url} alt={isModel ? `${name}送模型的图` : name} className={styles.picture}>
          <QuestionBoxes questions={questions} selectedId={selectedId} onSelect={setSelectedId} />
        </BoxedImage>
      )}
      {isModel && (
        <p className="small">
          模型收到的就是这张：EXIF 转正 → 长边缩到 <b>1600px</b>（本来就 ≤1600 的图不缩、不重编码）→
          纸面光照不均或对比不足时做一次增强。服务端按<b>当前处理口径重算</b>，不是当时那一刻的存档。 题框照常显示 ——
          坐标是归一化的，两种图上位置一致。
        </p>
      )}
      <p className="small">框色对应结论：绿=做对、红=错、黄=部分对、灰=未判定。点框可高亮。</p>
      {unplaced > 0 && (
        <p className="small">
          本页另有 <b>{unplaced}</b> 道题没有位置信息（识别时模型没给坐标），所以原图上没有它们的框 ——
          结论与题干不受影响；点「重新分析」可重试定位。
        </p>
      )}

      <PhotoLightbox
        open={viewer === 'zoom'}
        items={pages.map((one) => ({
          key: one.pageId,
          src: pathOf(one, mode),
          label: `第 ${one.pageIndex + 1} 页${isModel ? ' · 送模型的图' : ''}`,
          hint: one.hints?.[0],
        }))}
        index={pages.indexOf(page)}
        onIndexChange={(index) => onPageChange(pages[index].pageIndex)}
        onRotate={turn}
        busy={busy}
        onClose={() => setViewer(null)}
      />
      <PageOcrViewer
        open={viewer === 'ocr'}
        studentId={studentId}
        paperId={paper.id}
        page={page}
        pages={pages}
        onPageChange={onPageChange}
        imageUrl={url}
        imageMode={mode}
        onToggleImageMode={toggleMode}
        initialView="ocr"
        onClose={() => setViewer(null)}
      />
    </>
  )
}

interface QuestionBoxesProps {
  questions: PaperQuestionRow[]
  selectedId: string | undefined
  onSelect: (id: string) => void
}

function QuestionBoxes({ questions, selectedId, onSelect }: QuestionBoxesProps) {
  return questions.map((q) => {
    const box = usableBoxOf(q)
    if (!box) return null
    const name = `${q.questionNo || q.index + 1} · ${outcomeLabel(q.outcome)}`
    const style = { ...placeOf(box), '--tint': entryOf(OUTCOME_COLORS, q.outcome) ?? 'var(--border)' } as CSSProperties
    return (
      <button
        key={q.id}
        type="button"
        className={styles.questionBox}
        style={style}
        title={name}
        aria-label={name}
        aria-pressed={q.id === selectedId}
        onClick={() => onSelect(q.id)}
      />
    )
  })
}
