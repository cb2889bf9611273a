import { type ReactNode, useState } from 'react'
import { useLocation } from 'react-router'
import { DrawingGuard } from '#kit/data/DrawingGuard.tsx'
import { forgetQueries } from '#service/queryCache.ts'

/** A page that can't draw what it was answered shows its error box, and the rest of the screen stands. */
export function PageGuard({ children }: { children?: ReactNode }) {
  const { key } = useLocation()
  const [retries, setRetries] = useState(0)
  const retry = () => {
    forgetQueries('')
    setRetries(retries + 1)
  }
  return (
    <DrawingGuard of={`${key} ${retries}`} onRetry={retry}>
      {children}
    </DrawingGuard>
  )
}
