/*
 * Decides whether and how a version can be installed on this platform, and carries it out. Both
 * install functions prefer the desktop updater and turn to the Android one without it; they answer
 * with the next step as text and throw on failure. `releaseObstacle` is asked before a release is
 * offered, while the checks that need the network wait until the download is confirmed.
 * `installFailureText` turns what was thrown into words.
 */
import { type AppRelease, listAppReleases } from '#service/api/appVersionApi.ts'
import {
  API_ENV,
  androidUpdater,
  CLIENT_TYPE,
  CLIENT_VERSION,
  canSelfUpdate,
  compareVersions,
  desktopBridge,
  desktopUpdater,
  IS_HARMONY,
  installerDownloadUrl,
  nativePhonePlatform,
} from '#service/identity.ts'

/** A download that wasn't even begun; its message is shown as it is. */
class InstallRefusal extends Error {}

export const runtimePlatformLabel = (): string =>
  IS_HARMONY ? 'harmony' : (desktopBridge()?.platform ?? nativePhonePlatform() ?? 'web')

const canInstallReleases = (): boolean => (CLIENT_TYPE === 'mobile' && !IS_HARMONY) || canSelfUpdate()

/**
 * An equal version counts as an upgrade. With 1.2.60 running, 1.2.58 is a downgrade and 1.2.62 an
 * upgrade.
 */
export const releaseDirection = (version: string): 'downgrade' | 'upgrade' =>
  compareVersions(version, CLIENT_VERSION) < 0 ? 'downgrade' : 'upgrade'

const shellUpdater = () => (canSelfUpdate() ? desktopUpdater() : null)

/**
 * The desktop updater can report a failure as an answer with `ok: false`. Throwing here puts it on
 * the same path as a rejected call, and lets callers read the fields of a success without checking
 * again.
 */
function succeeded<Answer extends { ok: boolean; message?: string }>(answer: Answer): Extract<Answer, { ok: true }> {
  if (!answer.ok) throw new Error(answer.message || '下载失败')
  return answer as Extract<Answer, { ok: true }>
}

/** What the user reads of a failure; `usual` words those that need no advice of their own. */
export function installFailureText(failure: unknown, usual: (message: string) => string): string {
  const message = failure instanceof Error ? failure.message : String(failure)
  // Comes first, because a refusal is a complete sentence and must not be wrapped by `usual`.
  if (failure instanceof InstallRefusal) return message
  // Searched for within the message, as the code may arrive with other text around it, such as `E:
  // ` in front.
  return message.includes('INSTALL_PERMISSION_DENIED')
    ? '需要先允许安装未知应用:系统设置 → 应用 → 青禾问学 → 安装未知应用 → 允许,再重试。'
    : usual(message)
}

/** Downloads the newest installer and starts it; answers with what the user has to do next. */
export async function installLatestVersion(url: string): Promise<string> {
  const desktop = shellUpdater()
  if (desktop) {
    const { launched, filePath } = succeeded(await desktop.downloadAndInstall({ url }))
    // An installer that wasn't started is no failure: the file is there, and the user is told
    // where to find it.
    return launched
      ? '已下载完成,安装向导已打开:请按提示完成升级后重新打开 Vellora,学习数据保留。'
      : `更新包已下载到 ${filePath || '本地'},运行它即可完成升级;如需再次自动安装请重试本按钮。`
  }
  const phone = androidUpdater()
  // A plain `Error` and not an `InstallRefusal`, so the caller's own wording is put around it.
  if (!phone?.downloadAndInstall) throw new Error('当前环境不支持原生安装')
  await phone.downloadAndInstall({ url })
  return '已下载完成,系统安装界面已打开:请点击「安装」,完成后点击「完成」。若提示无法安装,请先在系统设置中允许 青禾问学 安装未知应用。'
}

/** Why a listed release isn't offered for installing; null when it is. */
export function releaseObstacle({ version }: AppRelease): string | null {
  // Where installing is possible, the running version is the one thing turned down. Elsewhere each
  // release is, with a reason that fits the platform.
  if (canInstallReleases()) return version === CLIENT_VERSION ? `当前版本即 v${CLIENT_VERSION},无需安装。` : null
  return IS_HARMONY
    ? '鸿蒙版仅查看更新记录:历史版本请在华为应用市场(AppGallery)内管理,应用内不提供直装通道。'
    : '当前端仅查看更新记录:如需安装历史版本请在 Android/桌面客户端登录后操作,或用浏览器打开登记下载地址。'
}

/** Downloads a chosen release; answers with what the user has to do next. */
export async function installReleaseVersion({ version, downloadUrl }: AppRelease): Promise<string> {
  // The refusals stand before the download calls, so a refused release leaves no file behind.
  if (API_ENV !== 'prod') throw new InstallRefusal('当前为非生产环境,请使用生产客户端执行本操作。')
  const isDowngrade = releaseDirection(version) === 'downgrade'
  // The list on screen may be old: operators can close a version at any time.
  if (isDowngrade && !(await isInPool(version))) {
    throw new InstallRefusal(`v${version} 当前不可回退:运营已关闭版本回退,或该版本已下线(安装后也会被提示升级)。`)
  }
  const desktop = shellUpdater()
  // An address of the release's own wins. On the desktop one can be worked out from the version; a
  // phone has no such way and is refused without an address.
  const url = downloadUrl || (desktop && desktopInstallerUrl(version))
  if (!url) throw new InstallRefusal('该版本未登记下载地址,无法下载。')
  if (!desktop) return downloadToPhone(version, url, isDowngrade)

  // An older version is just saved and not started, as the present one has to be uninstalled
  // first. The answer therefore lists the steps.
  if (isDowngrade) {
    succeeded(await desktop.downloadToDownloads({ url }))
    return `v${version} 安装包已下载到系统「下载」目录。\n下一步:① Windows 设置 → 应用 → 已安装的应用 → Vellora → 卸载(学习数据在云端,重新登录即恢复);② 双击下载目录中的安装包安装 v${version}。`
  }
  const { launched, filePath } = succeeded(await desktop.downloadAndInstall({ url }))
  return launched
    ? `v${version} 下载完成,安装向导已打开:按提示完成升级后重新打开 Vellora 即可(学习数据保留)。`
    : `v${version} 安装包已下载到 ${filePath || '本地'},运行它即可完成覆盖升级。`
}

async function isInPool(version: string): Promise<boolean> {
  // A pool that can't be read counts as empty, so in doubt a downgrade is refused.
  const pool = await listAppReleases({ env: 'prod', inPool: true }).catch(() => null)
  return (pool ?? []).some((release) => release.version === version)
}

function desktopInstallerUrl(version: string): string | null {
  const latest = installerDownloadUrl()
  if (!URL.canParse(latest)) return null
  // Setting `pathname` swaps the path and keeps host and query, so the installer is looked for at
  // the root of the host that serves the newest one. `Object.assign` returns the URL it changed.
  return Object.assign(new URL(latest), { pathname: `/Vellora-Setup-prod-v${version}.exe` }).href
}

async function downloadToPhone(version: string, url: string, isDowngrade: boolean): Promise<string> {
  const phone = androidUpdater()
  if (!phone?.downloadToDownloads) {
    throw new InstallRefusal(`当前客户端不支持应用内下载,请用浏览器/电脑下载 ${url},再安装。`)
  }
  // Takes what follows the last slash and replaces everything but letters, digits, `_`, `.` and
  // `-`: `app-v1.2.58.apk?x=1` becomes `app-v1.2.58.apk_x_1`. An address that ends in a slash
  // gives an empty name and gets the fixed one.
  const fileName = (url.slice(url.lastIndexOf('/') + 1) || 'vellora.apk').replace(/[^\w.-]/g, '_')
  await phone.downloadToDownloads({ url, fileName })
  const next = isDowngrade
    ? `下一步:① 系统设置 → 应用 → 青禾问学 → 卸载(学习数据在云端,重新登录即恢复);② 从通知栏或文件管理器安装 v${version}。`
    : '下载完成后直接点击通知栏安装即可覆盖升级(学习数据保留)。'
  return `v${version} 安装包已开始下载到系统「下载」目录,完成后通知栏可见。\n${next}`
}
