import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { OcrMarkdownView } from '#kit/text/ocr/OcrMarkdownView.tsx'
import { CameraShoot } from '#papers/CameraShoot.tsx'
import styles from './ReasoningOcrPanel.module.css'
import type { PhotoView, ReasoningPhotoState } from './useReasoningPhotoOcr.ts'

export function ReasoningOcrButton({ photo }: { photo: ReasoningPhotoState }) {
  return (
    <Button
      small
      tone="soft"
      className={photo.result ? styles.applied : undefined}
      busy={photo.busy}
      title="把手写草稿拍照识别成文字，填入思路框（可修改、可直接提交）"
      onClick={firstClick(photo.start)}
    >
      {photo.busy ? '识别中…' : photo.result ? '重拍思路' : '📷 拍照录入'}
    </Button>
  )
}

/** What came of the photographed notes, and the dialogs on the way there. */
export function ReasoningOcrPanel({ photo, written }: { photo: ReasoningPhotoState; written: number }) {
  return (
    <>
      {photo.error && (
        <Notice tone="warn">
          <div className="row spread" role="alert">
            <span className={styles.error}>{photo.error}</span>
            <Button small busy={photo.busy} onClick={photo.start}>
              {photo.busy ? '识别中…' : '重新拍一张'}
            </Button>
          </div>
        </Notice>
      )}
      {/* As long as the photo is being read, nothing is known of what it holds. */}
      {(photo.result || (photo.photo && !photo.busy)) && <Result photo={photo} />}
      <ConfirmModal
        open={photo.step === 'ask'}
        title="拍照识别会替换已写的思路"
        confirmText="继续拍照"
        onConfirm={photo.shoot}
        onCancel={photo.stop}
      >
        <p>
          思路框里已经有 <b>{written}</b> 字。识别完成后会用照片里的文字<b>替换</b>这些内容，
          替换前不会自动提交，也可以收起结果重新手写。
        </p>
      </ConfirmModal>
      <ConfirmModal
        open={photo.step === 'askAgain'}
        title="拍照识别会替换已写的思路"
        confirmText="用照片里的文字"
        cancelText="保留我写的"
        onConfirm={photo.replace}
        onCancel={photo.stop}
      >
        <p>
          识别照片的时候你又写了一些，思路框里现在有 <b>{written}</b> 字。要用照片里的文字<b>替换</b>它们吗？
        </p>
      </ConfirmModal>
      {photo.step === 'shoot' && (
        <CameraShoot remaining={1} hint="把手写草稿拍清楚，一次一张" onClose={photo.stop} onShoot={photo.shot} />
      )}
    </>
  )
}

function Result({ photo }: { photo: ReasoningPhotoState }) {
  const { result, crops, view, expanded } = photo
  const views: [PhotoView, string][] = [
    ['rendered', '排版'],
    ['raw', '原文'],
    ['photo', crops.length ? `原图 ${crops.length}` : '原图'],
  ]
  return (
    <section className={styles.result} aria-label="拍照识别结果">
      <header className="row spread">
        <h3>拍照识别结果 · markdown</h3>
        <div className="row">
          {views.map(([key, label]) => (
            <button
              key={key}
              type="button"
              className={`chip ${view === key ? 'on' : ''}`}
              aria-pressed={view === key}
              disabled={key === 'photo' && !photo.photo}
              onClick={() => photo.setView(key)}
            >
              {label}
            </button>
          ))}
          <Button small tone="quiet" onClick={photo.toggleExpanded}>
            {expanded ? '收起' : '展开'}
          </Button>
          <Button small tone="quiet" onClick={photo.remove}>
            移除
          </Button>
        </div>
      </header>
      <div className="row spread">
        <p className="small">{noteOf(photo)}</p>
        {result?.text && !result.applied && (
          <Button small tone="soft" onClick={photo.replace}>
            用照片里的文字
          </Button>
        )}
      </div>
      {expanded && <ResultBody photo={photo} />}
    </section>
  )
}

function noteOf({ result, crops, photo }: ReasoningPhotoState): string {
  const outcome = result?.applied
    ? '已填入上方思路框，可以直接修改；提交时按普通思路一起提交。'
    : result?.text
      ? '思路框里保留了你自己写的内容。'
      : '这次没有可写进思路的文字，思路框保持原样。'
  const pictures = crops.length
    ? ` 照片里读到 ${crops.length} 处图：点「原图」查看，图不会写进思路文本。`
    : photo
      ? ' 点「原图」可查看拍下的整张照片。'
      : ''
  return outcome + pictures + (result?.truncated ? ' ⚠️ 内容过长已截断，请分成两张拍。' : '')
}

function ResultBody({ photo }: { photo: ReasoningPhotoState }) {
  const { result, crops, view } = photo
  if (view === 'photo') return <OcrPhotoViews photo={photo.photo} crops={crops} />
  if (view === 'raw') return <pre className={styles.raw}>{result?.markdown}</pre>
  return (
    <div>
      {crops.length > 0 && (
        <Button small tone="quiet" onClick={() => photo.setView('photo')}>
          〔图〕 共 {crops.length} 处 · 点这里看照片里的图 →
        </Button>
      )}
      <OcrMarkdownView markdown={result?.markdown} emptyHint="这段识别结果没有可渲染的正文；点「原图」看拍下的照片。" />
    </div>
  )
}

function OcrPhotoViews({ photo, crops }: { photo: string | null; crops: string[] }) {
  if (!photo) return <p className="muted">这次没留下照片，重新拍一张就能在这里回看。</p>
  return (
    <div className={styles.photos}>
      {crops.length > 0 && (
        <>
          <p className="small">按 OCR 版面框裁出的图 · 共 {crops.length} 张</p>
          <div className={styles.crops}>
            {crops.map((crop, index) => (
              <figure key={index}>
                <img src={crop} alt={`照片里识别出的第 ${index + 1} 张图`} loading="lazy" />
                <figcaption className="small">图 {index + 1}</figcaption>
              </figure>
            ))}
          </div>
        </>
      )}
      <p className="small">
        {crops.length
          ? '整张原照片（图块坐标由 OCR 给出，位置不准时以整张为准）'
          : '整张原照片（这次没读到独立的图块坐标）'}
      </p>
      <img className={styles.photo} src={photo} alt="拍下的手写草稿原图" />
      <p className="small">照片只留在本机内存里，不会写进思路、不会提交；换题或点「移除」即清除。</p>
    </div>
  )
}
