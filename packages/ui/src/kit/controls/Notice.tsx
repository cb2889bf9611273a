import { X } from 'lucide'
import type { ReactNode } from 'react'
import { classes } from './classes.ts'
import { Icon } from './Icon.tsx'

interface NoticeProps {
  tone?: 'info' | 'ok' | 'warn' | 'bad'
  onClose?: () => void
  className?: string
  children: ReactNode
}

/** A line that tells the user something about what stands next to it. */
export function Notice({ tone = 'info', onClose, className, children }: NoticeProps) {
  return (
    <div className={classes('notice', tone !== 'info' && tone, className)} role={tone === 'bad' ? 'alert' : 'status'}>
      <div className="notice-text">{children}</div>
      {onClose && (
        <button type="button" className="notice-close" aria-label="关闭" onClick={onClose}>
          <Icon of={X} size={16} />
        </button>
      )}
    </div>
  )
}
