/*
 * Shows that the running version must be renewed and offers the way that suits this client. Facts
 * about the client go into chooseUpdateScreen, and the kind it returns decides both the text from
 * explain and the controls: an installer, a reload or a link to the website. Icon and heading
 * follow isRefresh instead.
 */
import { Button } from '#kit/controls/Button.tsx'
import {
  CLIENT_TYPE,
  CLIENT_VERSION,
  canSelfUpdate,
  harmonyUpdateHint,
  IS_ANDROID_SHELL,
  IS_HARMONY,
  installerDownloadUrl,
} from '#service/identity.ts'
import styles from './gates.module.css'
import { AndroidInstaller, DesktopInstaller } from './installers.tsx'
import { chooseUpdateScreen, type UpdateScreenKind } from './updateScreens.ts'
import { WebsiteLinkButton } from './WebsiteLinkButton.tsx'

interface UpdateScreenProps {
  targetVersion: string | null
  isRefresh: boolean
  /**
   * UpdateGate clears its demand here, so the program shows again until the next demand.
   */
  onClose: () => void
}

export function UpdateScreen({ targetVersion, isRefresh, onClose }: UpdateScreenProps) {
  const kind = chooseUpdateScreen(isRefresh, {
    type: CLIENT_TYPE,
    isHarmony: IS_HARMONY,
    isAndroid: IS_ANDROID_SHELL,
    canSelfUpdate: canSelfUpdate(),
  })
  const text = explain(kind, targetVersion)
  // Starting the page anew also drops the demand, which UpdateGate holds in memory.
  const reload = () => location.reload()
  return (
    <main className={styles.update}>
      <div className={styles.updateBox}>
        <span className={styles.updateIcon} aria-hidden>
          {isRefresh ? '🔄' : '⛔'}
        </span>
        <h1>{isRefresh ? '页面已更新' : '版本更新'}</h1>
        {text && <p className={styles.updateText}>{text}</p>}
        {kind === 'android' && <AndroidInstaller url={installerDownloadUrl()} onDone={onClose} />}
        {kind === 'desktop' && <DesktopInstaller url={installerDownloadUrl()} onClose={onClose} />}
        <div className={styles.updateActions}>
          {kind === 'refresh' && (
            <Button tone="primary" onClick={reload}>
              立即刷新
            </Button>
          )}
          {kind === 'store' && (
            <>
              <Button tone="primary" onClick={reload}>
                我已更新,重新检查
              </Button>
              <Button onClick={onClose}>暂不更新</Button>
            </>
          )}
          {kind === 'reinstall' && <Button onClick={onClose}>知道了</Button>}
          {(kind === 'store' || kind === 'reinstall' || kind === 'website') && <WebsiteLinkButton label="打开官网" />}
        </div>
      </div>
    </main>
  )
}

function explain(kind: UpdateScreenKind, targetVersion: string | null): string | null {
  // Used by the reinstall text alone: a target of 2.1.0 adds ",目标版本 v2.1.0", and without a target
  // the sentence ends at once.
  const target = targetVersion ? `,目标版本 v${targetVersion}` : ''
  switch (kind) {
    case 'refresh':
      return '当前页面资源已更新,刷新后即可使用。'
    case 'store':
      return harmonyUpdateHint(targetVersion)
    case 'android':
    case 'desktop':
      return `当前版本(v${CLIENT_VERSION})不在服务范围,需升级后才能继续使用。`
    case 'reinstall':
      return `当前桌面端版本(v${CLIENT_VERSION})不受云端服务支持${target}。请退出后从官网重新下载安装新版(旧打包无应用内更新通道)。`
    case 'website':
      // The paragraph is left out; heading and website button remain.
      return null
  }
}
