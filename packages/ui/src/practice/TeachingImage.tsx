import { useEffect, useEffectEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { useLatest } from '#kit/data/latest.ts'
import { fetchAuthedImage } from '#kit/images/authedImage.ts'
import { path } from '#service/api/path.ts'
import { teachingImagesApi } from '#service/api/teachingImagesApi.ts'
import styles from './TeachingImage.module.css'
import { useSeconds } from './useSeconds.ts'

const ASK_AGAIN_MS = 3000
const EXPECTED_SECONDS = 60

interface TeachingImageProps {
  imageId: string
  label?: string
  /** Of the width there is. */
  widthPercent?: number
}

/** A picture that the service draws in the background: waits for it, then shows it. */
export function TeachingImage({ imageId, label = '教学图片', widthPercent = 100 }: TeachingImageProps) {
  // Another picture is waited for afresh.
  return imageId ? <WaitedImage key={imageId} imageId={imageId} label={label} widthPercent={widthPercent} /> : null
}

function WaitedImage({ imageId, label, widthPercent }: Required<TeachingImageProps>) {
  const status = useImageStatus(imageId)
  if (status === 'failed') return <p className="muted">教学图片生成失败,请参考文字内容。</p>
  if (status === 'ready') return <LoadedImage imageId={imageId} label={label} widthPercent={widthPercent} />
  return <Countdown label={label} />
}

function useImageStatus(imageId: string): 'pending' | 'ready' | 'failed' {
  const [status, setStatus] = useState<'pending' | 'ready' | 'failed'>('pending')
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let left = false
    const ask = async () => {
      const answer = await teachingImagesApi.status(imageId).catch(() => ({ status: 'failed' }))
      if (left) return
      if (answer.status === 'ready' || answer.status === 'failed') setStatus(answer.status)
      else timer = setTimeout(ask, ASK_AGAIN_MS)
    }
    void ask()
    return () => {
      left = true
      clearTimeout(timer)
    }
  }, [imageId])
  return status
}

function Countdown({ label }: { label: string }) {
  const seconds = EXPECTED_SECONDS - useSeconds()
  return (
    <p className={styles.waiting}>
      <span className="spinner" aria-hidden />
      {seconds > 0 ? `${label}生成中…${seconds}s 后就绪自动显示` : `${label}生成较慢,仍在生成中…请稍候(就绪后自动显示)`}
    </p>
  )
}

function LoadedImage({ imageId, label, widthPercent }: Required<TeachingImageProps>) {
  const { url, failed, retry } = useTeachingImageBlob(imageId)
  return (
    <figure className={styles.figure}>
      <figcaption className="small">🖼 {label}</figcaption>
      {url ? (
        <img src={url} alt={label} style={{ maxWidth: `${widthPercent}%` }} />
      ) : failed ? (
        <p className="row muted">
          教学图片加载失败,请参考文字内容。
          <Button small onClick={retry}>
            重试
          </Button>
        </p>
      ) : (
        <p className={styles.waiting}>
          <span className="spinner" aria-hidden />
          加载教学图片…
        </p>
      )}
    </figure>
  )
}

/** The picture itself, which only a signed-in pupil gets. */
function useTeachingImageBlob(imageId: string) {
  const [url, setUrl] = useState<string | null>(null)
  const [failed, setFailed] = useState(false)
  const latest = useLatest()
  const load = async () => {
    const isLatest = latest()
    try {
      const loaded = await fetchAuthedImage(String(path`/teaching-images/${imageId}`))
      if (isLatest()) setUrl(loaded)
    } catch {
      if (isLatest()) setFailed(true)
    }
  }
  const loadFirst = useEffectEvent(load)
  useEffect(() => void loadFirst(), [imageId])
  return { url, failed, retry: load }
}
