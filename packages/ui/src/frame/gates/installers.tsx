/*
 * Downloads an installer package and shows how that went, for Android and for the desktop. Both
 * components supply an install function that turns success or failure into an Outcome; the shared
 * Installer runs it, shows the waiting text meanwhile, and then the result with its buttons. A
 * null outcome closes the screen instead. The Android side also remembers across mounts that a
 * package was handed over.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { PRODUCT_NAME } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { errorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { UpdateDownloadProgress } from '#kit/widgets/UpdateDownloadProgress.tsx'
import { androidUpdater, desktopUpdater } from '#service/identity.ts'
import styles from './gates.module.css'
import { WebsiteLinkButton } from './WebsiteLinkButton.tsx'

interface Outcome {
  ok: boolean
  text: string
  /**
   * Whether the result offers another download; closing and the website link are there either way.
   */
  canRetry: boolean
}
/** While the phone's installer is at work this version is refused again, and the gate comes back. */
const HANDED_OVER: Outcome = {
  ok: true,
  canRetry: true,
  text: `安装包已交给系统安装:按提示完成升级后重新打开 ${PRODUCT_NAME} 即可。没有看到安装提示时,可以重新下载。`,
}
/**
 * Kept outside the component, because the gate unmounts after the handover. When it comes back,
 * the earlier outcome shows and no second download starts by itself.
 */
let wasHandedOver = false

const failed = (text: string): Outcome => ({ ok: false, canRetry: true, text })

/** Downloads the new version and hands it to the phone's installer. */
export function AndroidInstaller({ url, onDone }: { url: string; onDone: () => void }) {
  const install = async (): Promise<Outcome | null> => {
    const updater = androidUpdater()
    if (!updater?.downloadAndInstall) {
      return failed('这个安装包没有应用内安装通道,请到官网下载最新版本后覆盖安装。')
    }
    try {
      await updater.downloadAndInstall({ url })
      wasHandedOver = true
      // Installer answers null by calling onClose, which leaves the update screen.
      return null
    } catch {
      return failed('自动下载失败(安装包可能正在维护)。可以直接重试,或到官网下载最新版本。')
    }
  }
  return <Installer install={install} earlier={wasHandedOver ? HANDED_OVER : null} onClose={onDone} />
}

/** Downloads the new version and starts its installer. */
export function DesktopInstaller({ url, onClose }: { url: string; onClose: () => void }) {
  const [inBackground, setInBackground] = useState(false)
  const install = async (): Promise<Outcome> => {
    // A retry starts with the ordinary waiting text again, even if the last download was sent to
    // the background.
    setInBackground(false)
    const updater = desktopUpdater()
    if (!updater) return failed('当前打包无应用内更新通道,请从官网重新下载安装。')
    try {
      const answer = await updater.downloadAndInstall({ url })
      // A refusal in the answer takes the same path as a thrown error, so both end in a text that
      // offers a retry.
      if (!answer.ok) throw new Error(answer.message || '下载失败')
      const text = answer.launched
        ? `更新已下载完成,安装向导已打开:按提示完成升级后重新打开 ${PRODUCT_NAME} 即可。`
        : `更新包已下载到 ${answer.filePath || '本地'},运行该安装包即可完成升级。`
      // The package is already downloaded, so no retry is offered.
      return { ok: true, canRetry: false, text }
    } catch (failure) {
      return failed(`自动下载失败(${errorText(failure, '目标包可能已清理')})。可以直接重试,或到官网下载最新安装包。`)
    }
  }
  return (
    <Installer
      install={install}
      onClose={onClose}
      waiting={inBackground ? '已转入后台继续下载,完成后会自动弹出安装确认。' : undefined}
    >
      <UpdateDownloadProgress onBackground={() => setInBackground(true)} />
    </Installer>
  )
}

interface InstallerProps {
  /** What came of it, or null when there is nothing left to say. */
  install: () => Promise<Outcome | null>
  onClose: () => void
  /** What came of a download before; nothing begins by itself then. */
  earlier?: Outcome | null
  waiting?: string
  /** Shown while the download runs. */
  children?: ReactNode
}

/** Begins at once, and again whenever the user retries. */
function Installer({
  install,
  onClose,
  earlier = null,
  waiting = '正在获取安装包,请稍候...',
  children,
}: InstallerProps) {
  const latest = useLatest()
  const [outcome, setOutcome] = useState(earlier)
  const run = async () => {
    const isLatest = latest()
    // Without an outcome the waiting view shows, so a retry takes the old result off the screen.
    setOutcome(null)
    const next = await install()
    // A run that has been overtaken must neither show its result nor close the screen.
    if (!isLatest()) return
    if (next) setOutcome(next)
    else onClose()
  }
  // The install function is new on each render; as an effect event it can be called without making
  // the effect, and so the download, run again.
  const begin = useEffectEvent(run)
  useEffect(() => {
    if (!earlier) void begin()
  }, [earlier])

  if (!outcome) {
    return (
      <div className={styles.installer}>
        <p className="muted" role="status">
          {waiting}
        </p>
        {children}
        <WebsiteLinkButton label="打开官网下载" />
      </div>
    )
  }
  return (
    <div className={styles.installer}>
      <p className={outcome.ok ? 'muted' : styles.failure} role={outcome.ok ? 'status' : 'alert'}>
        {outcome.text}
      </p>
      <div className={styles.updateActions}>
        {outcome.canRetry && (
          <Button tone="primary" onClick={run}>
            重试下载
          </Button>
        )}
        <WebsiteLinkButton label="打开官网" />
        <Button onClick={onClose}>知道了</Button>
      </div>
    </div>
  )
}
