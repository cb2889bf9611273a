import type { UpdateProgress } from '@vellora/bridge'
import { useEffect, useState } from 'react'
import { desktopUpdater } from '#service/identity.ts'
import { Bar } from '../controls/Bar.tsx'
import { Button } from '../controls/Button.tsx'
import { formatMegabytes } from '../format.ts'
import styles from './UpdateDownloadProgress.module.css'

/** How far the desktop program's installer has come down; nothing while none is being downloaded. */
export function UpdateDownloadProgress({ onBackground }: { onBackground?: () => void }) {
  const [progress, setProgress] = useState<UpdateProgress | null>(null)
  /** The download that the user doesn't want to watch. */
  const [hiddenUrl, setHiddenUrl] = useState<string | null>(null)

  useEffect(
    () =>
      desktopUpdater()?.onProgress?.((next) => {
        const isDownloading = next.phase === 'downloading'
        setProgress(isDownloading ? next : null)
        setHiddenUrl((hidden) => (isDownloading && hidden === next.url ? hidden : null))
      }),
    [],
  )
  if (!progress || progress.url === hiddenUrl) return null

  const { received, total, url } = progress
  const percent = total > 0 ? Math.min(100, Math.floor((received / total) * 100)) : null
  const text =
    percent === null
      ? `正在下载更新 ${formatMegabytes(received)} MB`
      : `正在下载更新 ${percent}% (${formatMegabytes(received)}/${formatMegabytes(total)} MB)`
  const toBackground = () => {
    setHiddenUrl(url)
    onBackground?.()
  }
  return (
    <div className={styles.download}>
      {/* A server that names no size leaves only a guess. */}
      <Bar label="正在下载更新" value={percent ?? 60} />
      <div className="row spread">
        <span className="small">{text}</span>
        <Button small tone="quiet" title="转入后台继续下载,完成后会自动弹出安装确认" onClick={toBackground}>
          后台下载
        </Button>
      </div>
    </div>
  )
}
