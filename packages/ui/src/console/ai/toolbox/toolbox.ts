/*
 * Lists the tools of the page and holds two helpers for the panels: one grades a search hit's
 * source, the other encodes a file for sending. None of it keeps state.
 */
import type { SearchHit } from '#service/api/aiToolboxApi.ts'

/**
 * The order is that of the chips, and the first tool is open at the start. `as const` keeps each
 * key a literal, so the page can't ask for a panel under an unknown key.
 */
export const TOOLBOX_TOOLS = [
  { key: 'models', label: '模型目录', hint: '能力/上限/思考档位 · 只读免费' },
  { key: 'search', label: '联网搜索', hint: '真题溯源 · 工具本身不计费' },
  { key: 'fetch', label: '网页抓取', hint: '整页转 Markdown · 工具本身不计费' },
  { key: 'tts', label: '语音合成', hint: '按字符计费 · 同文本第二次走缓存' },
  { key: 'asr', label: '语音转写', hint: '按音频计费 · 只收 wav/ogg' },
  { key: 'fim', label: 'FIM 补中缀', hint: '按 token 计费 · 只补中间段' },
] as const

export type Tool = (typeof TOOLBOX_TOOLS)[number]

/** How far a hit's site may be trusted as a source. */
export function authorityMark(authority: SearchHit['authority'] | null) {
  // Accepts numbers and strings alike: "2" gives 2, while null becomes the text "null" and so NaN.
  // NaN fails each comparison below and ends as unknown, as do 0.5 and negative values.
  const level = Number.parseFloat(String(authority))
  if (level >= 3) return { text: `权威 ${authority}`, tone: 'ok' } as const
  if (level >= 1) return { text: `权威 ${authority}`, tone: 'warn' } as const
  return level === 0 ? ({ text: '权威 0', tone: 'bad' } as const) : ({ text: '权威未知', tone: 'plain' } as const)
}

/**
 * Wraps the event-based reader in a promise, so a caller can await it and gets a read failure as a
 * rejection.
 */
export const readAsBase64 = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    // The reader gives "data:audio/wav;base64,AAAA"; everything through the first comma is
    // removed, leaving "AAAA".
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''))
    reader.onerror = () => reject(new Error('读取文件失败'))
    reader.readAsDataURL(file)
  })
