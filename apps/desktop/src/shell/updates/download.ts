import { createWriteStream } from 'node:fs'
import { rename, rm } from 'node:fs/promises'
import * as http from 'node:http'
import * as https from 'node:https'
import { pipeline } from 'node:stream/promises'
import { setTimeout as pause } from 'node:timers/promises'

type OnProgress = (received: number, total: number) => void

const limits = {
  attempts: 3,
  /** Grows with every attempt. */
  retryPause: 800,
  /** Without network activity before the answer begins. */
  silence: 15_000,
  /** Without data once it has begun. */
  stall: 60_000,
  progressEvery: 200,
  redirects: 10,
}
export type Limits = typeof limits

/**
 * The engine lets about 32 MB of written pieces pile up before it frees them. An empty block of
 * that size, which costs no memory as long as nobody writes to it, reminds it every so many bytes.
 */
const REMINDER = 8 * 1024 * 1024

/** The file name that an address implies. */
export function installerFileName(url: string, fallback: string): string {
  try {
    return safeFileName(new URL(url).pathname.split('/').at(-1) ?? '') ?? fallback
  } catch {
    return fallback
  }
}

/** A name that is one file in any folder, or null when nothing of it is left. */
export function safeFileName(text: string): string | null {
  const name = text.replace(/[^A-Za-z0-9._-]/g, '_')
  return name === '' || name === '.' || name === '..' ? null : name
}

/** One attempt: the file stands under its name when it is complete, else nothing does. */
export async function downloadFile(
  url: string,
  target: string,
  onProgress: OnProgress,
  { silence, stall, progressEvery, redirects }: Limits = limits,
): Promise<void> {
  const part = `${target}.part`
  try {
    const answer = await request(url, silence, redirects)
    const total = Number(answer.headers['content-length']) || 0
    let received = 0
    let reported = 0
    const report = (): void => {
      reported = Date.now()
      try {
        onProgress(received, total)
      } catch {
        // Whoever watches doesn't decide about the download.
      }
    }
    const stalled = setTimeout(() => answer.destroy(new Error('下载超时')), stall)
    report()
    try {
      answer.on('data', (chunk: Buffer) => {
        if ((received % REMINDER) + chunk.length >= REMINDER) new ArrayBuffer(4 * REMINDER)
        received += chunk.length
        stalled.refresh()
        if (received === total || Date.now() - reported >= progressEvery) report()
      })
      await pipeline(answer, createWriteStream(part))
    } catch (error) {
      // A connection that ends early says only "aborted"; with a known length there is more to tell.
      if (received >= total || (error as NodeJS.ErrnoException).code !== 'ECONNRESET') throw error
    } finally {
      clearTimeout(stalled)
    }
    if (received === 0) throw new Error('下载文件为空')
    if (total && received !== total) throw new Error(`下载不完整 (${received}/${total})`)
    await rename(part, target)
  } catch (error) {
    await Promise.all([part, target].map((file) => rm(file, { force: true }).catch(() => {})))
    throw error
  }
}

/** Up to three attempts, each followed by a longer pause when it failed. */
export async function downloadWithRetry(
  url: string,
  target: string,
  onProgress: OnProgress,
  given: Partial<Limits> = {},
): Promise<void> {
  const all = { ...limits, ...given }
  let failure: unknown
  for (let attempt = 1; attempt <= all.attempts; attempt++) {
    try {
      return await downloadFile(url, target, onProgress, all)
    } catch (error) {
      failure = error
      await pause(all.retryPause * attempt)
    }
  }
  throw failure ?? new Error('下载失败')
}

/** The answer with status 200 that an address leads to. */
function request(url: string, silence: number, redirects: number): Promise<http.IncomingMessage> {
  return new Promise((resolve, reject) => {
    const get = /^https:/i.test(url) ? https.get : http.get
    const sent = get(url, { timeout: silence }, (answer) => {
      // From here on the wait for data counts.
      sent.setTimeout(0)
      const { statusCode = 0, statusMessage = '', headers } = answer
      if (statusCode === 200) return resolve(answer)
      answer.destroy()
      if (statusCode < 300 || statusCode > 399 || !headers.location) {
        return reject(new Error(`HTTP ${statusCode || '?'} ${statusMessage}`.trim()))
      }
      if (redirects === 0) return reject(new Error('重定向次数过多'))
      try {
        resolve(request(new URL(headers.location, url).href, silence, redirects - 1))
      } catch (error) {
        reject(error)
      }
    })
    sent.on('timeout', () => sent.destroy(new Error('连接超时')))
    sent.on('error', reject)
  })
}
