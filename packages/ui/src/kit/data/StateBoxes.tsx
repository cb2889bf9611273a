import { type ReactNode, useState } from 'react'
import { API_BASES } from '#service/config.ts'
import { announcementPageUrl } from '#service/identity.ts'
import { Button } from '../controls/Button.tsx'
import { DAILY_LIMIT_PATTERN, NETWORK_FAILURE_PATTERN } from './errorText.ts'

/** While the first data loads. The marker keeps the start-up splash until real content stands. */
export function LoadingState({ label = '加载中...' }: { label?: string }) {
  return (
    <div className="state-box" data-vl-boot-fallback="" role="status">
      <div className="skeleton" />
      <div className="skeleton" style={{ width: '60%', marginInline: 'auto' }} />
      <p>{label}</p>
    </div>
  )
}

/** When there is nothing to show; the action offers the next step. */
export function EmptyState({
  title,
  description,
  action,
}: {
  title: string
  description?: ReactNode
  action?: ReactNode
}) {
  return (
    <div className="state-box state-card">
      <p className="state-title">{title}</p>
      {description && <p className="small">{description}</p>}
      {action}
    </div>
  )
}

interface LoadErrorProps {
  message: string
  onRetry?: () => void
}

/** When loading failed; a server out of reach shows the service's announcement page instead. */
export function LoadErrorState({ message, onRetry }: LoadErrorProps) {
  if (NETWORK_FAILURE_PATTERN.test(message)) return <AnnouncementFallback message={message} onRetry={onRetry} />
  if (DAILY_LIMIT_PATTERN.test(message)) return <DailyLimitState message={message} onRetry={onRetry} />
  return (
    <div className="state-box state-card" role="alert">
      <p className="state-title">😥 数据加载失败</p>
      <p className="small">{message}</p>
      <RetryButton onRetry={onRetry} />
    </div>
  )
}

/** Nothing went wrong: a parent has set a limit, and may raise it. */
function DailyLimitState({ message, onRetry }: LoadErrorProps) {
  return (
    <div className="state-box state-card" role="status">
      <p className="state-title">⏰ 今天先到这里</p>
      <p>{message}</p>
      <p className="small">明天会自动恢复；上限由家长在「孩子管理」里设定。</p>
      <RetryButton onRetry={onRetry} />
    </div>
  )
}

/** The content policy admits frames of the built-in service bases only. */
const mayFrame = (address: string): boolean =>
  Object.values(API_BASES).some((base) => address.startsWith(`${new URL(base).origin}/`))

export function AnnouncementFallback({ message, onRetry }: LoadErrorProps) {
  const address = announcementPageUrl()
  return (
    <div className="state-box announcement" role="alert">
      {mayFrame(address) && <iframe title="系统公告" src={address} />}
      <p className="small">无法连接服务器({message}),已切换到公告页;服务恢复后点击重试。</p>
      <RetryButton onRetry={onRetry} />
    </div>
  )
}

function RetryButton({ onRetry }: { onRetry?: () => void }) {
  return (
    onRetry && (
      <Button tone="primary" small onClick={onRetry}>
        重试
      </Button>
    )
  )
}

/** Tells that the device was offline when this screen was opened. */
export function OfflineBanner({ children = '网络连接已断开,当前展示本地缓存内容' }: { children?: ReactNode }) {
  const [offline] = useState(() => !navigator.onLine)
  return offline && <div className="offline-banner">{children}</div>
}
