import { messageOf } from '#kit/data/errorText.ts'
import { currentRoute, type IncidentInput } from './incident.ts'

/** A crash that the Android shell found in its own records. */
interface NativeCrash {
  kind?: string
  detail?: unknown
  thread?: unknown
  at?: number
}

export const NATIVE_CRASH_EVENT = 'vellora:last-crash'

/** Browsers report this as an error, though the sizes are merely delivered a frame later. */
const HARMLESS = /^ResizeObserver loop/

/** A page whose code or styles are really missing is reported by its import; an avatar gives way to an initial. */
const FAILS_SOFTLY = 'link[rel="modulepreload"], link[rel="stylesheet"], [data-avatar] img'

export function incidentOfError(event: Event): IncidentInput | null {
  const { target } = event
  if (target instanceof Element) {
    if (target.matches(FAILS_SOFTLY)) return null
    const { src, href } = target as Partial<HTMLImageElement & HTMLLinkElement>
    const address = [src, href].find((value) => typeof value === 'string' && value !== '')
    const message = `资源加载失败 <${target.tagName.toLowerCase()}>`
    return { source: 'resource', message, stack: address?.slice(0, 200), route: currentRoute() }
  }
  const { message, error, filename, lineno, colno } = event as ErrorEvent
  if (HARMLESS.test(message)) return null
  return {
    source: 'error',
    message: message || '发生未知错误',
    stack: error?.stack ? String(error.stack) : `${filename}:${lineno}:${colno}`,
    route: currentRoute(),
  }
}

export function incidentOfRejection({ reason }: PromiseRejectionEvent): IncidentInput {
  const isError = reason instanceof Error
  return {
    source: 'promise',
    message: isError ? reason.message || reason.name : typeof reason === 'string' ? reason : asJson(reason),
    stack: (isError && reason.stack) || '',
    route: currentRoute(),
  }
}

function asJson(value: unknown): string {
  try {
    return JSON.stringify(value).slice(0, 300)
  } catch {
    return '(无法序列化的错误)'
  }
}

export function incidentOfNativeCrash(): IncidentInput | null {
  const crash = (globalThis as { __VELLORA_LAST_CRASH__?: NativeCrash | null }).__VELLORA_LAST_CRASH__
  if (!crash) return null
  return {
    source: 'native',
    message: `原生层崩溃(${crash.kind ?? 'java'})`,
    stack: String(crash.detail ?? '').slice(0, 1200),
    extra: { thread: String(crash.thread ?? '-'), at: crash.at ?? 0 },
  }
}

/** What a screen threw while it was drawn. */
export const incidentOfDrawing = (thrown: unknown, componentStack?: string | null): IncidentInput => ({
  source: 'render',
  message: messageOf(thrown) || '未知渲染错误',
  stack: String((thrown as Error | null | undefined)?.stack ?? ''),
  componentStack: componentStack?.slice(0, 2000) || undefined,
})

/** Tells once when nothing is on the page for three looks in a row. Returns the function that ends the watch. */
export function watchForBlankPage(onBlank: (incident: IncidentInput) => void): () => void {
  let emptyLooks = 0
  let timer: ReturnType<typeof setTimeout>
  const look = () => {
    emptyLooks = document.getElementById('root')?.childElementCount ? 0 : emptyLooks + 1
    if (emptyLooks < 3) timer = setTimeout(look, 1000)
    else onBlank({ source: 'blank', message: '页面未能显示(#root 无子节点)', route: currentRoute() })
  }
  timer = setTimeout(look, 3000)
  return () => clearTimeout(timer)
}
