import { errorText } from '#kit/data/errorText.ts'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import {
  androidUpdater,
  CLIENT_VERSION,
  compareVersions,
  desktopUpdater,
  harmonyUpdateHint,
  IS_HARMONY,
  installerDownloadUrl,
} from '#service/identity.ts'
import { desktopPlatformName } from './useDesktopUiState.ts'

const goToAddress = (address: string) => {
  location.hash = address
}

/** Looks for a newer release and, when the user agrees, downloads and starts its installer. */
export async function checkForUpdates(goTo = goToAddress): Promise<void> {
  const desktop = desktopUpdater()
  const android = androidUpdater()
  if (!desktop && !android?.downloadAndInstall) {
    return alert(
      IS_HARMONY
        ? harmonyUpdateHint()
        : `当前为本地开发/H5 版本,自动检查更新仅打包版(${desktopPlatformName()}/Android)可用。`,
    )
  }
  try {
    const { latestVersion, releaseNotes, downloadUrl } = await appVersionApi.get()
    if (compareVersions(CLIENT_VERSION, latestVersion) >= 0) return alert(`已是最新版本 v${CLIENT_VERSION}。`)
    const notes = releaseNotes ? `\n更新内容:${releaseNotes}` : ''
    if (!confirm(`发现新版本 v${latestVersion}(当前 v${CLIENT_VERSION})${notes}\n\n是否立即下载安装?`)) return

    goTo('/settings#update')
    const url = installerDownloadUrl(downloadUrl)
    if (!desktop) {
      await android?.downloadAndInstall?.({ url })
      return
    }
    const result = await desktop.downloadAndInstall({ url })
    if (!result.ok) alert(`下载失败:${result.message || '未知错误'}`)
    else if (result.launched) alert('下载完成,安装向导已打开:完成升级后重新打开 Vellora,学习数据保留。')
    else alert(`更新包已下载到 ${result.filePath || '本地'},双击运行即可完成升级。`)
  } catch (failure) {
    alert(`检查更新失败:${errorText(failure, '')}`)
  }
}
