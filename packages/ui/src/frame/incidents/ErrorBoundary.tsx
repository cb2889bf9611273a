import { Component, type ErrorInfo, type ReactNode } from 'react'
import { windowStorage } from '#service/store.ts'
import { CrashScreen } from './CrashScreen.tsx'
import type { IncidentInput } from './incident.ts'
import { captureIncident } from './reports.ts'

/** How browsers and the bundler word that a file of an older build is gone. */
export const STALE_BUILD_PATTERN =
  /Failed to fetch dynamically imported module|error loading dynamically imported module|Importing a module script failed|ChunkLoadError|Unable to preload CSS/i

/** When the page last reloaded itself, in milliseconds. */
export const CHUNK_RELOAD_AT_KEY = 'vl:chunkReloadAt'
const RELOAD_GAP = 60_000

interface State {
  error: { thrown: unknown } | null
  componentStack: string | null
  staleBuild: boolean
}

const messageOf = (thrown: unknown): string =>
  String((thrown as { message?: unknown } | null | undefined)?.message || (thrown ?? ''))

/** Shows a way out where a screen can't be drawn. A window left over from an older build heals itself by reloading. */
export class ErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { error: null, componentStack: null, staleBuild: false }

  static getDerivedStateFromError(thrown: unknown): Partial<State> {
    return { error: { thrown }, staleBuild: STALE_BUILD_PATTERN.test(messageOf(thrown)) }
  }

  override componentDidCatch(thrown: unknown, info: ErrorInfo) {
    const componentStack = info.componentStack?.slice(0, 2000) ?? null
    this.setState({ componentStack })
    if (STALE_BUILD_PATTERN.test(messageOf(thrown))) {
      console.warn('[ErrorBoundary] chunk 缺失(构建换代),准备重新载入:', messageOf(thrown))
      reloadOnce()
    } else {
      captureIncident(renderIncident(thrown, componentStack))
    }
  }

  retry = () => {
    if (this.state.staleBuild) location.reload()
    else this.setState({ error: null, componentStack: null })
  }

  override render() {
    const { error, componentStack, staleBuild } = this.state
    if (!error) return this.props.children
    return (
      <CrashScreen
        message={messageOf(error.thrown) || '发生未知错误'}
        incident={renderIncident(error.thrown, componentStack)}
        staleBuild={staleBuild}
        onRetry={this.retry}
      />
    )
  }
}

function renderIncident(thrown: unknown, componentStack: string | null): IncidentInput {
  return {
    source: 'render',
    message: messageOf(thrown) || '未知渲染错误',
    stack: String((thrown as Error | null | undefined)?.stack ?? ''),
    componentStack: componentStack ?? undefined,
  }
}

/** At most once a minute, so that a file that is really missing can't keep the page reloading. */
function reloadOnce(): void {
  const last = Number(windowStorage.get(CHUNK_RELOAD_AT_KEY)) || 0
  if (Date.now() - last < RELOAD_GAP) return
  if (windowStorage.set(CHUNK_RELOAD_AT_KEY, String(Date.now()))) setTimeout(() => location.reload(), 400)
}
