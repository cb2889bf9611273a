import { setTimeout as pause } from 'node:timers/promises'
import type { ChatAnswer } from '@vellora/bridge'
import type { Handlers, Host, HostWindow } from '../../host/host.ts'
import { settings } from '../../settings.ts'
import { isWebAddress } from '../links.ts'
import type { uiState } from '../uiState.ts'
import { type ReplyWaits, trimmedReply, waitForStableReply } from './reply.ts'

const SETTLE = 3000

interface ChatWindow {
  window: HostWindow
  prompt: string
  wasShown: boolean
}

/**
 * Lets operators run prompts at an outside chat site: a window a prompt, which lies ready to be
 * pasted when its window gets focus. The windows stay open for the next run.
 */
export function chatHandlers(host: Host, state: ReturnType<typeof uiState>, settle = SETTLE, waits?: ReplyWaits) {
  const chatWindows: ChatWindow[] = []

  const openWindow = (): void => {
    const window = host.openWindow({ title: 'AI 网页生成', width: 1100, height: 800, partition: 'persist:deepseek' })
    const chat = { window, prompt: '', wasShown: false }
    chatWindows.push(chat)
    if (!state.read().nativeMenuVisible) window.setMenuBarVisible(false)
    window.on('focus', () => copyPrompt(chat))
    window.on('closed', () => {
      const place = chatWindows.indexOf(chat)
      if (place >= 0) chatWindows.splice(place, 1)
    })
  }
  const copyPrompt = ({ prompt }: ChatWindow): void => {
    host.copyText(prompt).catch(() => {})
  }

  const show = (chat: ChatWindow): void => {
    chat.window.restore()
    chat.window.show()
    chat.wasShown = true
  }

  const run = async (prompts: string[], address: string): Promise<ChatAnswer> => {
    // Out of the list first: a window may take its time to report that it is closed.
    for (const { window } of chatWindows.splice(prompts.length)) window.close()
    while (chatWindows.length < prompts.length) openWindow()
    for (const [place, prompt] of prompts.entries()) chatWindows[place].prompt = prompt

    const chats = [...chatWindows]
    await Promise.all(chats.map(({ window }) => window.load(address)))
    await pause(settle)
    // The operator may have closed some by now; they give an empty text.
    const open = chats.filter(({ window }) => !window.closed)
    open.forEach(show)
    if (open[0]) {
      open[0].window.focus()
      copyPrompt(open[0])
    }

    const texts = await Promise.all(
      chats.map(async ({ window }) => waitForStableReply(window, await trimmedReply(window), waits)),
    )
    if (texts.some((text) => text.trim())) return { ok: true, texts }
    return failure(
      '等待回复超时(180s)。各窗口提示词已按聚焦窗口自动复制到剪贴板,请在各窗口分别粘贴(Ctrl+V)并点击发送;也可手动复制结果回填',
    )
  }

  const reread = async (): Promise<ChatAnswer> => {
    const open = chatWindows.filter(({ window }) => !window.closed)
    if (!open.length) return failure('AI 网页窗口已关闭,请点击「网页生成」重新生成')
    const texts = await Promise.all(
      open.map((chat) => {
        show(chat)
        return trimmedReply(chat.window)
      }),
    )
    return texts.some(Boolean) ? { ok: true, texts } : failure('未读取到 AI 回复内容,请确认各窗口页面已打开回复后重试')
  }

  return {
    'vellora:ds-run-windows': async (_sender, request) => {
      const prompts = (Array.isArray(request?.prompts) ? request.prompts : []).filter(
        (prompt): prompt is string => typeof prompt === 'string' && prompt.trim() !== '',
      )
      if (!prompts.length) return failure('提示词为空')
      const address = String(request.url ?? '').trim() || settings.chatAddress
      // What a window shows can be read out, so a local file must never be one.
      if (!isWebAddress(address)) return failure('网页操作失败: 只能打开 http 或 https 网址')
      return run(prompts, address).catch((error: Error) => {
        // A hidden window would keep the program running where nobody can close it.
        for (const { window } of chatWindows.filter(({ wasShown }) => !wasShown)) window.close()
        return failure(`网页操作失败: ${error.message}`)
      })
    },
    'vellora:ds-reread-windows': () => reread().catch((error: Error) => failure(`重读失败: ${error.message}`)),
  } satisfies Partial<Handlers>
}

const failure = (message: string) => ({ ok: false as const, message })
