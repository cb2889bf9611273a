import { useEffect, useEffectEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import type { FeedbackImage } from '#service/api/feedbackApi.ts'
import styles from '../feedback.module.css'
import { downloadName, openInNewTab, pictureAddress } from './pictures.ts'

interface ImageLightboxProps {
  images: FeedbackImage[]
  index: number
  onIndex: (index: number) => void
  onClose: () => void
}

export function ImageLightbox({ images, index, onIndex, onClose }: ImageLightboxProps) {
  const image = images[index]
  // The desktop program never opens a second window for the page, and says nothing of it.
  const [isBlocked, setBlocked] = useState(false)
  const several = images.length > 1
  const kilobytes = Math.round((image.size ?? 0) / 1024)
  const step = (by: number) => onIndex((index + by + images.length) % images.length)

  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === 'Escape') {
      event.preventDefault()
      onClose()
    }
    if (several && event.key === 'ArrowLeft') step(-1)
    if (several && event.key === 'ArrowRight') step(1)
  })
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKey(event)
    window.addEventListener('keydown', listener)
    return () => window.removeEventListener('keydown', listener)
  }, [])

  return (
    <Modal label="附件图片预览" className={styles.viewer} onMask={onClose}>
      <Picture key={index} image={image} index={index} />
      <div className="row">
        {several && (
          <Button small onClick={() => step(-1)}>
            ← 上一张
          </Button>
        )}
        <span aria-live="polite">{`${index + 1} / ${images.length}${kilobytes > 0 ? ` · ${kilobytes} KB` : ''}`}</span>
        {several && (
          <Button small onClick={() => step(1)}>
            下一张 →
          </Button>
        )}
        <a className="btn btn-sm" href={pictureAddress(image)} download={downloadName(image, index)}>
          下载原图
        </a>
        <Button
          small
          title="若浏览器拦截了弹窗,请用「下载原图」"
          onClick={() => openInNewTab(image, index, () => setBlocked(true))}
        >
          新标签打开
        </Button>
        <Button small onClick={onClose}>
          关闭
        </Button>
      </div>
      <p>{several && '← → 切换 · '}Esc 关闭</p>
      {isBlocked && <Notice tone="warn">这里打不开新窗口,请用「下载原图」</Notice>}
    </Modal>
  )
}

function Picture({ image, index }: { image: FeedbackImage; index: number }) {
  const [broken, setBroken] = useState(false)
  if (broken) return <p className={styles.broken}>图片数据无法解析(附件可能已损坏)</p>
  return <img src={pictureAddress(image)} alt={`附件 ${index + 1}`} onError={() => setBroken(true)} />
}
