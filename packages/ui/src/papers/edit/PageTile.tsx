import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import { type CropRect, isFullCropRect } from '#kit/images/cropImage.ts'
import { ImageCropDialog } from '#kit/images/ImageCropDialog.tsx'
import { examPapersApi, type PaperPage } from '#service/api/examPapersApi.ts'
import { cropStoredPage, rotatePageWithNote, usePageImagePath } from '../pageImages.ts'
import { PAGE_KIND_LABELS, PAGE_OCR_STATUS_LABELS } from '../paperKinds.ts'
import { TurnButtons } from '../photos/TurnButtons.tsx'
import styles from './edit.module.css'
import { croppedSentence, removedSentence } from './editSentences.ts'
import { type PageChangeHost, usePageChange } from './usePageChange.ts'

interface PageTileProps extends PageChangeHost {
  page: PaperPage
  canLeft: boolean
  canRight: boolean
  onZoom: () => void
  onMove: (delta: -1 | 1) => void
}

/** One stored page with its tools. */
export function PageTile({ studentId, page, disabled, canLeft, canRight, onZoom, onMove, ...host }: PageTileProps) {
  const { pageId, status, pageKind, rotation, straightenedDeg } = page
  const number = page.pageIndex + 1
  const image = useAuthedImageUrl(usePageImagePath(studentId)(page))
  const [asking, setAsking] = useState<'delete' | 'crop' | null>(null)
  const { change, action } = usePageChange(host)
  const off = disabled || action.busy()
  const statusLabel = entryOf(PAGE_OCR_STATUS_LABELS, status) ?? status

  const remove = async () => {
    await change('删除失败', async () => removedSentence(number, await examPapersApi.removePage(studentId, pageId)))
    setAsking(null)
  }
  const beginCrop = () => {
    action.tell(null)
    setAsking('crop')
  }
  const crop = (rect: CropRect) => {
    if (isFullCropRect(rect)) return setAsking(null)
    change('裁剪失败', async () => {
      const size = await cropStoredPage(studentId, pageId, rect)
      // Before the reload, which may fail: a frame on the old picture must never be sent again.
      setAsking(null)
      return croppedSentence(number, size)
    })
  }

  return (
    <li className={styles.tile} aria-label={`第 ${number} 页`}>
      <div className={styles.tileHead}>
        <b>{`第 ${number} 页`}</b>
        <span className={classes(styles.dot, `is-${status}`)} role="img" title={statusLabel} aria-label={statusLabel} />
      </div>
      <div className={classes(styles.picture, status === 'failed' && 'is-failed')}>
        <button type="button" title={image.url ? '点击放大查看' : '图片不可用'} disabled={!image.url} onClick={onZoom}>
          {image.url ? <img src={image.url} alt={`第 ${number} 页`} /> : image.error ? '图片不可用' : '加载中…'}
        </button>
        <div className={styles.flags}>
          {pageKind && pageKind !== 'questions' && (
            <Chip tone="warn">{entryOf(PAGE_KIND_LABELS, pageKind) ?? '非题目页'}</Chip>
          )}
          {!!rotation && <Chip tone="on">{`已转 ${rotation}°`}</Chip>}
          {!!straightenedDeg && (
            <Chip
              tone="ok"
              title="系统检测到卷面拍歪了几度，已自动转正"
            >{`自动摆正 ${Math.abs(straightenedDeg)}°`}</Chip>
          )}
        </div>
      </div>
      {asking === 'delete' ? (
        <div className={styles.tools}>
          <Button className={styles.wide} small tone="danger" disabled={off} onClick={firstClick(remove)}>
            确认删
          </Button>
          <Button key="keep" className={styles.wide} small autoFocus disabled={off} onClick={() => setAsking(null)}>
            取消
          </Button>
        </div>
      ) : (
        <div className={styles.tools}>
          <TurnButtons
            disabled={off}
            onTurn={(direction) => change('摆正失败', () => rotatePageWithNote(studentId, page, direction))}
          />
          <Button
            small
            title="裁掉多余的桌面、手指、白边（裁完要点「重新分析」）"
            disabled={off || !image.url}
            onClick={beginCrop}
          >
            裁剪
          </Button>
          <Button
            small
            title={canLeft ? '往前挪一位' : '已经是第一页'}
            disabled={off || !canLeft}
            onClick={() => onMove(-1)}
          >
            ←
          </Button>
          <Button
            small
            title={canRight ? '往后挪一位' : '已经是最后一页'}
            disabled={off || !canRight}
            onClick={() => onMove(1)}
          >
            →
          </Button>
          <Button small className={styles.wide} title="删除这一页" disabled={off} onClick={() => setAsking('delete')}>
            删除
          </Button>
        </div>
      )}
      {page.hints?.[0] && <p className="small">{page.hints[0]}</p>}
      {asking === 'crop' && image.url && (
        <ImageCropDialog
          src={image.url}
          title={`裁剪第 ${number} 页`}
          hint="拖四个角或四条边，把桌面、手指、多余的白边裁掉 —— 只留卷面。裁完要点「重新分析」才会按新画面识别。"
          busy={action.busy()}
          error={action.notice?.text}
          onCancel={() => setAsking(null)}
          onConfirm={crop}
        />
      )}
    </li>
  )
}
