// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { createMemoryHost, type MemoryHost, type MemoryWindow } from '../../host/memoryHost.ts'
import { uiState } from '../uiState.ts'
import { chatHandlers } from './chatWindows.ts'
import { findReply, looksComplete, waitForStableReply } from './reply.ts'

const long = 'x'.repeat(61)

test('the reply is the last element of the first group that has text', () => {
  for (const [html, text] of [
    ['<p class="ds-markdown">old</p><p class="ds-markdown"> new </p>', 'new'],
    ['<p class="markdown">general</p><p class="ds-markdown">own</p>', 'own'],
    ['<p class="ds-markdown"></p><p class="my-markdown">filled</p>', 'filled'],
    ['<p class="response">late</p><p class="answer-box">early</p>', 'early'],
    [`<p>${long}outside</p><main><p>${long}1</p><pre>${long}2</pre><p>short</p></main>`, `${long}2`],
    [`<p>${long}</p><i>no block</i>`, long],
    ['<main><p>short</p></main>', ''],
  ]) {
    document.body.innerHTML = html!
    expect(findReply()).toEqual({ text })
  }
})

test('a reply that begins as JSON is complete when it parses', () => {
  for (const [text, complete] of [
    ['words', true],
    ['{"a":1}', true],
    ['{"a":1', false],
    ['{"a":{"b":1}', false],
    ['```json\n{"a":1}\n```', true],
    ['```json\n{"a":', false],
    [' {"a":1} and more', true],
    ['```\nwords', true],
  ] as const) {
    expect([text, looksComplete(text)]).toEqual([text, complete])
  }
})

test('a reply is taken when it has been read four times alike', async () => {
  const waits = { poll: 0, patience: 500 }
  const wait = async (replies: (string | null)[], until = waits) => {
    const window = createMemoryHost().openWindow({ title: '', width: 1, height: 1 }) as MemoryWindow
    let reads = 0
    window.answer = () => {
      const text = replies[Math.min(reads++, replies.length - 1)]
      if (text === null) window.close()
      return { text: text ?? '' }
    }
    return [await waitForStableReply(window, 'before', until), reads]
  }
  expect(await wait(['before', '', 'a', 'a', 'a', 'ab', 'ab', 'ab', ' ab '])).toEqual(['ab', 9])
  expect(await wait(['{"a"', '{"a"', '{"a"', '{"a"', '{"a"', '{"a":1}'])).toEqual(['{"a":1}', 9])
  expect(await wait(['a', 'ab', null])).toEqual(['ab', 3])
  expect((await wait(['{"never'], { poll: 5, patience: 60 }))[0]).toBe('{"never')
})

test('a page that never answers holds nobody up', async () => {
  const window = createMemoryHost().openWindow({ title: '', width: 1, height: 1 }) as MemoryWindow
  let reads = 0
  window.answer = () => (reads++ ? new Promise(() => {}) : { text: 'half' })
  expect(await waitForStableReply(window, '', { poll: 0, patience: 40, read: 5 })).toBe('half')
})

let host: MemoryHost
let ask: ReturnType<typeof chatHandlers>
beforeEach(() => {
  host = createMemoryHost()
  ask = chatHandlers(host, uiState(host.root), 0, { poll: 1, patience: 40 })
})
const sender = {} as MemoryWindow
const run = async (prompts: unknown, url?: string) =>
  ask['vellora:ds-run-windows'](sender, { prompts: prompts as string[], url })
const open = () => host.windows() as MemoryWindow[]
/** What the site shows in each window, in the order in which they open. */
const reply = (...texts: string[]) => {
  const openWindow = host.openWindow
  host.openWindow = (options) => {
    const window = openWindow(options) as MemoryWindow
    const text = texts[host.opened.length - 1] ?? ''
    let reads = 0
    window.answer = () => ({ text: reads++ ? text : '' })
    return window
  }
}

test('every prompt gets a window, which the next run uses again', async () => {
  reply('one', 'two', 'three')
  expect(await run([' ', '', 7])).toEqual({ ok: false, message: '提示词为空' })
  expect(await run(['a', ' ', 'b', 'c'], ' https://chat.example/ ')).toEqual({
    ok: true,
    texts: ['one', 'two', 'three'],
  })
  expect(open()[1]?.options).toMatchObject({ title: 'AI 网页生成', partition: 'persist:deepseek' })
  expect(open()[1]?.log).toEqual([['load', 'https://chat.example/'], ['restore'], ['show']])
  expect(host.log).toEqual([['copyText', 'a']])

  await run(['d', 'e'])
  expect(open()).toHaveLength(2)
  expect(open()[0]?.log).toContainEqual(['load', 'https://chat.deepseek.com/'])
  open()[1]?.emit('focus')
  expect(host.log.at(-1)).toEqual(['copyText', 'e'])
})

test('windows that report late that they are closed are closed once', async () => {
  reply('one', 'two')
  await run(['a', 'b'])
  let closings = 0
  open()[1].close = () => {
    closings++
  }
  expect(await run(['c'])).toMatchObject({ ok: false })
  expect(closings).toBe(1)
})

test('a window that the operator closes while the site loads leaves the others alone', async () => {
  reply('one', 'two')
  const openWindow = host.openWindow
  host.openWindow = (options) => {
    const window = openWindow(options) as MemoryWindow
    if (host.opened.length === 1) window.load = async () => window.close()
    window.restore = () => {
      if (window.closed) throw new Error('window destroyed')
    }
    return window
  }
  expect(await run(['a', 'b'])).toEqual({ ok: true, texts: ['', 'two'] })
  expect(host.log).toEqual([['copyText', 'b']])
})

test('only web addresses are opened, and a site that fails leaves no hidden window', async () => {
  expect(await run(['a'], 'file:///etc/passwd')).toMatchObject({ message: expect.stringMatching(/^网页操作失败: /) })
  expect(host.opened).toEqual([])
  const openWindow = host.openWindow
  host.openWindow = (options) =>
    Object.assign(openWindow(options), { load: () => Promise.reject(new Error('offline')) })
  expect(await run(['a', 'b'])).toEqual({ ok: false, message: '网页操作失败: offline' })
  expect(open()).toEqual([])
})

test('what goes wrong is told', async () => {
  const reread = async () => ask['vellora:ds-reread-windows']()
  expect(await reread()).toEqual({ ok: false, message: 'AI 网页窗口已关闭,请点击「网页生成」重新生成' })
  expect(await run(['a'])).toMatchObject({ ok: false, message: expect.stringMatching(/^等待回复超时\(180s\)。/) })
  expect(await reread()).toEqual({ ok: false, message: '未读取到 AI 回复内容,请确认各窗口页面已打开回复后重试' })
  open()[0].answer = () => ({ text: ' late ' })
  expect(await reread()).toEqual({ ok: true, texts: ['late'] })
  open()[0].load = async () => {
    throw new Error('net::ERR_NAME_NOT_RESOLVED')
  }
  expect(await run(['a'])).toEqual({ ok: false, message: '网页操作失败: net::ERR_NAME_NOT_RESOLVED' })
  open()[0].close()
  expect(await reread()).toMatchObject({ ok: false })
})
