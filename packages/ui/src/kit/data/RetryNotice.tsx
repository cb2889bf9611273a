import type { ComponentProps } from 'react'
import { Button } from '../controls/Button.tsx'
import { Notice } from '../controls/Notice.tsx'

interface RetryNoticeProps extends ComponentProps<typeof Notice> {
  onRetry: () => void
}

/** Tells what couldn't be read, beside other things that stand. */
export const RetryNotice = ({ onRetry, children, ...notice }: RetryNoticeProps) => (
  <Notice {...notice}>
    <span className="row spread">
      {children}
      <Button small onClick={onRetry}>
        重试
      </Button>
    </span>
  </Notice>
)
