import { type CSSProperties, type Ref, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { isReplyLost, REPLY_LOST_TEXT } from '#kit/data/errorText.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import type { CropRect } from '#kit/images/cropImage.ts'
import { type HomeworkPhotoBlock, type HomeworkPhotoItem, homeworkPhotosApi } from '#service/api/homeworkPhotosApi.ts'
import { raiseImageRevision, useImageRevision } from '../../pageImages.ts'
import { CropStep } from '../../photos/CropStep.tsx'
import { itemFocusFrame, placeInFrame } from '../taskFigures.ts'
import type { PageIds } from '../useOpenTask.ts'
import { HW_BLOCK_TYPE_COLOURS, HW_BLOCK_TYPE_LABELS, HW_FULL_FRAME, itemLabel, pageLabel } from '../vocabulary.ts'
import { type ItemChoice, NumberStrip } from './NumberStrip.tsx'
import { type NaturalSize, type PagePicture, PhotoPageImage } from './PhotoPageImage.tsx'
import styles from './Rail.module.css'
import { WholePageDialog } from './WholePageDialog.tsx'

const CROP_QUESTION =
  '裁剪会把这一页的图片换成收紧后的画面，并清空这一页已识别的题目与你的校对 / 判定结果（不会自动重新识别，要你点「重试识别」）。\n\n继续？'

const BLOCK_LEGEND = [
  ['题干（印刷）', HW_BLOCK_TYPE_COLOURS.question],
  ['作答（手写）', HW_BLOCK_TYPE_COLOURS.response],
  ['订正', HW_BLOCK_TYPE_COLOURS.correction],
  ['其他', HW_BLOCK_TYPE_COLOURS.other],
]

const MARK_LEGEND = [
  ['做错（含部分对）', 'var(--hw-mark-wrong)'],
  ['做对', 'var(--hw-mark-correct)'],
  ['未判定', 'var(--hw-mark-neutral)'],
]

const inColour = (colour: string) => ({ '--colour': colour }) as CSSProperties

interface RailProps extends ItemChoice {
  ref: Ref<HTMLElement>
  studentId: string
  pageIds: PageIds
  /** Of the active item. */
  drafts: readonly HomeworkPhotoBlock[]
  cropNotice: string | null
  onCropNotice: (text: string | null) => void
  onFocus: (item: HomeworkPhotoItem) => void
  onPictureLoaded: () => void
  onRefresh: () => void
  onClose: () => void
}

/** Stays in view above the cards, with the part of the photo that the active item was read from. */
export function Rail(props: RailProps) {
  const { ref, studentId, pageIds, drafts, items, active, onReveal, cropNotice, onCropNotice } = props
  const pageId = pageIds[active.pageIndex]
  const revision = useImageRevision(pageId)
  const { url, error } = useAuthedImageUrl(`${homeworkPhotosApi.imagePath(studentId, pageId)}?c=${revision}`)
  const [measured, setMeasured] = useState<{ url: string | null; size: NaturalSize } | null>(null)
  const [isWholeOpen, setWholeOpen] = useState(false)
  // The page is fixed when the editor opens: a refresh may make another item active meanwhile.
  const [cropped, setCropped] = useState<{ url: string; pageId: string; pageIndex: number } | null>(null)
  const [confirm, confirmation] = useConfirm()

  const picture: PagePicture = {
    url,
    error,
    natural: url && measured?.url === url ? measured.size : null,
    onNatural: (size) => {
      if (measured?.url === url) return
      setMeasured({ url, size })
      props.onPictureLoaded()
    },
  }
  const focusFrame = itemFocusFrame(drafts)
  const frame = focusFrame ?? HW_FULL_FRAME
  const pageIndexes = Object.keys(pageIds).map(Number)
  const hasSeveral = items.length > 1

  const askToCrop = async () => {
    if (url && (await confirm(CROP_QUESTION))) setCropped({ url, pageId, pageIndex: active.pageIndex })
  }
  const crop = async (id: string, rect: CropRect) => {
    const showAnew = () => {
      raiseImageRevision(id, homeworkPhotosApi.imagePath(studentId, id))
      props.onRefresh()
    }
    onCropNotice(null)
    const cut = await homeworkPhotosApi.cropPage(studentId, id, rect).catch((failure) => {
      // The cut may have been made: a second one, drawn on the old picture, would take the wrong part for good.
      if (isReplyLost(failure)) {
        setCropped(null)
        onCropNotice(REPLY_LOST_TEXT)
        showAnew()
      }
      throw failure
    })
    const cleared = cut.clearedItems > 0 ? `这页原来识别出的 ${cut.clearedItems} 道题已清空` : '这页原来没有识别出题目'
    onCropNotice(
      `${pageLabel(cut)}已裁剪（现在 ${cut.width}×${cut.height} 像素）。${cleared} —— 点上方「重试识别」才会按收紧后的画面重新识别。`,
    )
    showAnew()
  }

  return (
    <aside ref={ref} className={classes('card', styles.rail)} aria-label="作业原图">
      <header className={styles.head}>
        <h3>{itemLabel(active)}</h3>
        <span className="small">{`${pageLabel(active)} · ${focusFrame ? '已定位本题' : '整页'}`}</span>
        <Button
          tone="quiet"
          small
          disabled={!url}
          title={url ? '裁掉桌面、手指、多余白边' : '图片还没加载完'}
          onClick={askToCrop}
        >
          裁剪
        </Button>
        <Button tone="quiet" small onClick={() => setWholeOpen(true)}>
          看整页
        </Button>
        <Button tone="quiet" small onClick={props.onClose}>
          收起
        </Button>
      </header>
      {cropNotice && (
        <p className={styles.cropNotice} role="status">
          {cropNotice}
        </p>
      )}
      <div className={styles.window}>
        <PhotoPageImage {...picture} frame={frame} alt="作业原图">
          {drafts.map(
            ({ blockId, type, bbox }) =>
              bbox && (
                <div
                  key={blockId}
                  className={classes(styles.box, type !== 'question' && styles.dashed)}
                  style={{ ...placeInFrame(bbox, frame), ...inColour(HW_BLOCK_TYPE_COLOURS[type]) }}
                  title={HW_BLOCK_TYPE_LABELS[type]}
                >
                  <span>{HW_BLOCK_TYPE_LABELS[type]}</span>
                </div>
              ),
          )}
        </PhotoPageImage>
      </div>
      <div className={styles.side}>
        {pageIndexes.length > 1 && (
          <div className={styles.legend}>
            {pageIndexes.map((pageIndex) => {
              const first = items.find((item) => item.pageIndex === pageIndex)
              return (
                <ChipButton
                  key={pageIndex}
                  on={pageIndex === active.pageIndex}
                  disabled={!first}
                  onClick={() => first && props.onFocus(first)}
                >
                  {pageLabel({ pageIndex })}
                </ChipButton>
              )
            })}
            <span className={styles.tip}>点左侧题目卡会自动切到对应页</span>
          </div>
        )}
        {hasSeveral && <NumberStrip items={items} active={active} onReveal={onReveal} />}
        {hasSeveral && (
          <p className={classes(styles.legend, styles.tip)}>
            <Swatches of={MARK_LEGEND} />
            <span>
              <b>虚线</b>＝还没判定，是按卷面批改痕迹给的初步判断
            </span>
          </p>
        )}
      </div>
      <p className={classes(styles.legend, styles.tip, styles.foot)}>
        <Swatches of={BLOCK_LEGEND} />
        <span>点下方任意一题 → 这里同步框出</span>
        {hasSeveral && <span>点题号 → 所有区域切到那一题</span>}
      </p>
      {confirmation}
      {cropped && (
        <CropStep
          src={cropped.url}
          title={`裁剪${pageLabel(cropped)}`}
          hint="拖四个角或四条边，只留下作业那一块 —— 桌面、手指、白边都可以裁掉"
          crop={(rect) => crop(cropped.pageId, rect)}
          onFailed={onCropNotice}
          onClose={() => setCropped(null)}
        />
      )}
      {isWholeOpen && !error && (
        <WholePageDialog
          picture={picture}
          items={items}
          active={active}
          onReveal={onReveal}
          onClose={() => setWholeOpen(false)}
        />
      )}
    </aside>
  )
}

function Swatches({ of }: { of: string[][] }) {
  return of.map(([label, colour]) => (
    <span key={label} className={styles.swatch} style={inColour(colour)}>
      {label}
    </span>
  ))
}
