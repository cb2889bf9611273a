import { setTimeout as pause } from 'node:timers/promises'
import type { HostWindow } from '../../host/host.ts'

export interface Reply {
  text: string
  error?: string
}

const READ_LIMIT = 10_000

export interface ReplyWaits {
  poll: number
  patience: number
  read?: number
}
const waits: ReplyWaits = { poll: 2500, patience: 180_000 }

/**
 * The last reply that a chat window shows, or null when its page can't be read.
 * A page that keeps loading, or whose window closes just then, never answers.
 */
export async function readReplyText(window: HostWindow, limit = READ_LIMIT): Promise<Reply | null> {
  try {
    return await Promise.race([window.run(findReply), pause(limit, null, { ref: false })])
  } catch {
    return null
  }
}

export const trimmedReply = async (window: HostWindow, limit?: number): Promise<string> =>
  (await readReplyText(window, limit))?.text.trim() ?? ''

/** Runs in the chat site's page, so it uses nothing from outside itself. */
export function findReply(): Reply {
  const groups = [
    '.ds-markdown',
    '[class*="ds-markdown"]',
    '[class*="markdown"]',
    '[class*="message-content"] [class*="markdown"]',
    '[class*="assistant"] [class*="markdown"]',
    '[class*="prose"]',
    '[class*="answer"]',
    '[class*="response"]',
  ]
  const textOf = (element: Element | undefined): string => {
    // biome-ignore lint/performance/useDomNodeTextContent: what the operator sees counts, not what lies hidden in it
    const visible = (element as HTMLElement | undefined)?.innerText
    return (visible || element?.textContent || '').trim()
  }
  try {
    for (const group of groups) {
      const text = textOf([...document.querySelectorAll(group)].at(-1))
      if (text) return { text }
    }
    const containers = document.querySelectorAll('main, [class*="chat"], [class*="conversation"], [class*="dialog"]')
    for (const container of containers.length ? containers : [document.body]) {
      for (const block of [...container.querySelectorAll('[class], p, pre')].reverse()) {
        const text = textOf(block)
        if (text.length > 60) return { text }
      }
    }
    return { text: '' }
  } catch (error) {
    return { text: '', error: String((error as Error)?.message ?? error) }
  }
}

/** Whether a reply can be whole: one that begins as JSON must parse. */
export function looksComplete(text: string): boolean {
  let body = text.trimStart()
  if (body.startsWith('```')) {
    const firstLine = body.indexOf('\n')
    body = firstLine < 0 ? '' : body.slice(firstLine + 1).trimStart()
    if (body.endsWith('```')) body = body.slice(0, -3).trimEnd()
  }
  if (!body.startsWith('{')) return true
  try {
    JSON.parse(body.slice(0, body.lastIndexOf('}') + 1))
    return true
  } catch {
    return false
  }
}

/** Waits until the reply has stopped growing; gives up with what there is. */
export async function waitForStableReply(
  window: HostWindow,
  baseline: string,
  { poll, patience, read }: ReplyWaits = waits,
): Promise<string> {
  const end = Date.now() + patience
  let last = ''
  let repeats = 0
  while (Date.now() < end && !window.closed) {
    const text = await trimmedReply(window, read)
    if (text && text !== baseline) {
      repeats = text === last ? repeats + 1 : 0
      last = text
      if (repeats >= 3 && looksComplete(text)) return text
    }
    await pause(poll)
  }
  return last
}
