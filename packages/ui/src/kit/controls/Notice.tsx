import { X } from 'lucide'
import type { ReactNode } from 'react'
import { classes } from './classes.ts'
import { Icon } from './Icon.tsx'
import { reveal as bringIntoView } from './reveal.ts'

interface NoticeProps {
  tone?: 'info' | 'ok' | 'warn' | 'bad'
  /** It answers something that just happened: brought into view when it appears. */
  reveal?: boolean
  onClose?: () => void
  className?: string
  children: ReactNode
}

/** A line that tells the user something about what stands next to it. */
export function Notice({ tone = 'info', reveal, onClose, className, children }: NoticeProps) {
  return (
    <div
      ref={reveal ? bringIntoView : undefined}
      className={classes('notice', tone !== 'info' && tone, className)}
      role={tone === 'bad' ? 'alert' : 'status'}
    >
      <div className="notice-text">{children}</div>
      {onClose && (
        <button type="button" className="notice-close" aria-label="关闭" onClick={onClose}>
          <Icon of={X} size={16} />
        </button>
      )}
    </div>
  )
}
