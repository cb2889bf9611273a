import { Component, type ErrorInfo, type ReactNode } from 'react'
import { isOfOlderBuild, messageOf } from '#kit/data/errorText.ts'
import { windowStorage } from '#service/store.ts'
import { CrashScreen } from './CrashScreen.tsx'
import { incidentOfDrawing } from './captures.ts'
import { captureIncident } from './reports.ts'

/** When the page last reloaded itself, in milliseconds. */
export const CHUNK_RELOAD_AT_KEY = 'vl:chunkReloadAt'
const RELOAD_GAP = 60_000

interface State {
  error: { thrown: unknown } | null
  componentStack: string | null
  staleBuild: boolean
}

/** Shows a way out where a screen can't be drawn. A window left over from an older build heals itself by reloading. */
export class ErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { error: null, componentStack: null, staleBuild: false }

  static getDerivedStateFromError(thrown: unknown): Partial<State> {
    return { error: { thrown }, staleBuild: isOfOlderBuild(thrown) }
  }

  override componentDidCatch(thrown: unknown, info: ErrorInfo) {
    const componentStack = info.componentStack?.slice(0, 2000) ?? null
    this.setState({ componentStack })
    if (isOfOlderBuild(thrown)) {
      console.warn('[ErrorBoundary] chunk 缺失(构建换代),准备重新载入:', messageOf(thrown))
      reloadOnce()
    } else {
      captureIncident(incidentOfDrawing(thrown, componentStack))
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
        incident={incidentOfDrawing(error.thrown, componentStack)}
        staleBuild={staleBuild}
        onRetry={this.retry}
      />
    )
  }
}

/** At most once a minute, so that a file that is really missing can't keep the page reloading. */
function reloadOnce(): void {
  const last = Number(windowStorage.get(CHUNK_RELOAD_AT_KEY)) || 0
  if (Date.now() - last < RELOAD_GAP) return
  if (windowStorage.set(CHUNK_RELOAD_AT_KEY, String(Date.now()))) setTimeout(() => location.reload(), 400)
}
