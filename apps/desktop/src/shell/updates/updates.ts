/*
 * Fetches a new version for a page and either installs it or leaves it in the downloads folder.
 * Both handlers check the address and then share fetchFile, which reports progress to the window
 * that asked and moves the file into place once it is complete. Installing goes on to check the
 * signature, ask the user, check again, launch and schedule the quit. Failures reach the page as
 * answers with ok: false, not as rejected calls.
 */
import { spawn } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { mkdir, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { InstallAnswer, SaveAnswer, UpdateProgress } from '@vellora/bridge'
import type { Handlers, Host, HostWindow } from '../../host/host.ts'
import { settings } from '../../settings.ts'
import { downloadWithRetry, installerFileName, type Limits, safeFileName } from './download.ts'
import { verifiedSigner } from './signature.ts'

const QUIT_AFTER = 300

/** What the tests replace: the waits, and the operating system's word on a signature. */
export interface UpdateMeans {
  limits?: Partial<Limits>
  signer: string
  verifiedSigner: (file: string) => Promise<string | null>
}
const means: UpdateMeans = { signer: settings.installerSigner, verifiedSigner }

export function updateHandlers(host: Host, { limits, signer, verifiedSigner }: UpdateMeans = means) {
  /** The installers that are being downloaded or wait for the user's answer. */
  const underWay = new Set<string>()
  // An empty signer name accepts nothing, and the system isn't even asked. Otherwise the names
  // must match exactly.
  const isSigned = async (file: string): Promise<boolean> => Boolean(signer) && (await verifiedSigner(file)) === signer

  /** Downloads with progress events to the page that asked; answers the failure's text, or null. */
  const fetchFile = async (sender: HostWindow, url: string, filePath: string): Promise<string | null> => {
    // Under a name of its own until it is complete: a lost connection must not cost the file saved earlier.
    const fresh = `${filePath}.${randomUUID().slice(0, 8)}`
    const tell = (phase: UpdateProgress['phase'], received = 0, total = 0): void => {
      // The window may be closed during a long download; the download then goes on without
      // reports.
      if (!sender.closed) sender.send('vellora:update-progress', { url, phase, received, total })
    }
    try {
      await downloadWithRetry(url, fresh, (received, total) => tell('downloading', received, total), limits)
      // Both names lie in the same folder, so this is a plain rename that replaces an older file
      // in one step.
      await rename(fresh, filePath)
      tell('finished')
      return null
    } catch (error) {
      // The download may have failed before it left a file; force keeps that from becoming an
      // error that hides the real one.
      await rm(fresh, { force: true })
      tell('error')
      return `下载失败: ${(error as Error).message}`
    }
  }

  const downloadAndInstall = async (sender: HostWindow, url: string): Promise<InstallAnswer> => {
    // The whole address must end in .exe, so one with a query, such as Setup.exe?x=1, is refused.
    if (!isWebUrl(url) || !/\.exe$/i.test(url)) return failure(`下载地址非法(仅 http(s) .exe): ${url}`)
    const folder = join(host.folder('temp'), 'VelloraUpdate')
    await mkdir(folder, { recursive: true })
    const filePath = join(folder, installerFileName(url, 'Vellora-Setup.exe'))
    // The reservation is by target path, not by address, since two addresses with the same last
    // part would write the same file. Nothing is awaited between this check and the add, so two
    // requests can't both pass.
    if (underWay.has(filePath)) return failure('这个安装包正在下载,请稍候')
    underWay.add(filePath)
    try {
      await rm(filePath, { force: true })
      const failed = await fetchFile(sender, url, filePath)
      // The await matters: without it, finally would release the path while the user is still
      // deciding.
      return failed ? failure(failed) : await install(filePath)
    } finally {
      underWay.delete(filePath)
    }
  }

  const install = async (filePath: string): Promise<InstallAnswer> => {
    const refuse = async () => {
      await rm(filePath, { force: true })
      return failure('安装包未通过签名验证,已删除')
    }
    if (!(await isSigned(filePath))) return refuse()
    // With no window to ask in, the choice counts as "later": the installer stays on disk and
    // isn't started.
    const window = host.focusedWindow() ?? host.windows()[0]
    const choice = window
      ? await host.ask(window, {
          title: '更新下载完成',
          message: '新版安装包已下载完成。',
          detail: `点击「立即安装」将退出 Vellora 并打开安装向导,学习数据在云端不受影响。\n安装包: ${filePath}`,
          buttons: ['立即安装', '稍后手动安装'],
          cancel: 1,
        })
      : 1
    if (choice !== 0) return { ok: true, launched: false, filePath }

    // Another program may have put another file in its place meanwhile.
    if (!(await isSigned(filePath))) return refuse()
    const launched = await launch(host, filePath)
    // The notice is awaited before the quit is scheduled, so the user can read where the installer
    // lies.
    if (!launched && window && !window.closed) {
      await host.ask(window, {
        title: '安装程序没有打开',
        message: 'Vellora 即将退出,请手动运行安装包。',
        detail: `安装包: ${filePath}`,
        buttons: ['知道了'],
        cancel: 0,
      })
    }
    // The short delay lets the answer below go back to the page before the program ends.
    setTimeout(() => host.quit(), QUIT_AFTER)
    return { ok: true, launched, filePath }
  }

  const downloadToDownloads = async (sender: HostWindow, url: string, fileName: string): Promise<SaveAnswer> => {
    if (!isWebUrl(url)) return failure(`下载地址非法(仅 http(s)): ${url}`)
    const folder = host.folder('downloads')
    await mkdir(folder, { recursive: true })
    const name = safeFileName(fileName) ?? installerFileName(url, 'vellora-setup.exe')
    const filePath = join(folder, name)
    const failed = await fetchFile(sender, url, filePath)
    return failed ? failure(failed) : { ok: true, filePath }
  }

  // Catches what the steps don't answer themselves, such as a folder that can't be created.
  const answered = <T>(work: Promise<T>) => work.catch((error: Error) => failure(`下载失败: ${error.message}`))
  return {
    'vellora:update-download-and-install': (sender, request) =>
      answered(downloadAndInstall(sender, text(request?.url))),
    'vellora:update-download-to-downloads': (sender, request) =>
      answered(downloadToDownloads(sender, text(request?.url), text(request?.fileName))),
  } satisfies Partial<Handlers>
}

const text = (value: unknown): string => (value === undefined || value === null ? '' : String(value))
const failure = (message: string) => ({ ok: false as const, message })
const isWebUrl = (url: string): boolean => /^https?:\/\//i.test(url)

/** Starts the installer on its own; one that needs more rights can only be opened the way a double click does. */
async function launch(host: Host, filePath: string): Promise<boolean> {
  const started = await new Promise<boolean>((resolve) => {
    const child = spawn(filePath, { detached: true, stdio: 'ignore' })
    // Node reports a failed start through the error event, so the promise settles with false and
    // doesn't reject.
    child.once('spawn', () => resolve(true)).once('error', () => resolve(false))
    // Together with detached and the ignored streams, this lets the installer outlive the program
    // that started it.
    child.unref()
  })
  if (started) return true
  return host.openFile(filePath).then(
    () => true,
    () => false,
  )
}
