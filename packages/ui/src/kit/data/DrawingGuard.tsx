import { Component, type ErrorInfo, type ReactNode } from 'react'
import { unreadableListener } from '#service/unreadable.ts'
import { isOfOlderBuild } from './errorText.ts'
import { LoadErrorState, LoadingState } from './StateBoxes.tsx'

interface DrawingGuardProps {
  /** What the children draw. With another one they are drawn again. */
  of: unknown
  /** Left out around what is of minor interest: it then stays away, as if nothing had been answered. */
  onRetry?: () => void
  /** Another one is on its way. */
  loading?: boolean
  children: ReactNode
}

interface State {
  of: unknown
  failure: { thrown: unknown } | null
}

/** Shows the error box where an answer is so different from what was promised that it can't be drawn. */
export class DrawingGuard extends Component<DrawingGuardProps, State> {
  override state: State = { of: this.props.of, failure: null }

  static getDerivedStateFromProps({ of }: DrawingGuardProps, state: State): State | null {
    return Object.is(of, state.of) ? null : { of, failure: null }
  }

  static getDerivedStateFromError(thrown: unknown): Partial<State> {
    return { failure: { thrown } }
  }

  override componentDidCatch(thrown: unknown, { componentStack }: ErrorInfo) {
    if (!isOfOlderBuild(thrown)) unreadableListener.current?.(thrown, componentStack ?? '')
  }

  override render() {
    const { failure } = this.state
    if (!failure) return this.props.children
    // The outer screen heals that by loading the program anew.
    if (isOfOlderBuild(failure.thrown)) throw failure.thrown
    const { onRetry, loading } = this.props
    if (!onRetry) return null
    return loading ? <LoadingState /> : <LoadErrorState message="收到的内容无法显示,请重试" onRetry={onRetry} />
  }
}
