import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { usePoll } from '#kit/data/usePoll.ts'
import { getPaymentOrder, type PaymentOrder, type PaymentOrderStatus } from '#service/api/paymentsApi.ts'
import { desktopWindowBridge } from '#service/identity.ts'
import { mayBePaidLate } from './payWays.ts'

const POLL_MS = 3000

interface OrderWatch {
  status: PaymentOrderStatus
  /** Asks for the status and tells whether a payment is still to be seen. `manual`: see `getPaymentOrder`. */
  check: (manual: boolean) => Promise<boolean>
  /** A check after the parent was away; its failure is left to the next one. */
  revisit: () => void
  settle: (status: PaymentOrderStatus) => void
}

/** Follows an order until it has left `pending`. Answers overtake each other, so the status never goes back. */
export function useOrderWatch(order: PaymentOrder, onSettled: (status: PaymentOrderStatus) => void): OrderWatch {
  const [outcome, setOutcome] = useState<PaymentOrderStatus | null>(null)
  const isSettled = useRef(false)

  const settle = (status: PaymentOrderStatus) => {
    setOutcome((before) => (before === 'credited' || (before === 'paid' && status !== 'credited') ? before : status))
    if (isSettled.current) return
    isSettled.current = true
    onSettled(status)
  }
  const check = async (manual: boolean) => {
    const { status } = await getPaymentOrder(order.orderNo, { manual })
    if (status !== 'pending') settle(status)
    return mayBePaidLate(order, status) || !isSettled.current
  }
  // Coming back to the window is no word of having paid.
  const revisit = () => void check(order.tradeType !== 'qrcode').catch(() => {})

  usePoll(() => check(false), outcome ? null : POLL_MS)

  const onReturn = useEffectEvent(() => {
    if (document.visibilityState !== 'hidden' && !isSettled.current) revisit()
  })
  useEffect(() => {
    const listening = new AbortController()
    const { signal } = listening
    const returned = () => onReturn()
    document.addEventListener('visibilitychange', returned, { signal })
    window.addEventListener('focus', returned, { signal })
    window.addEventListener('pageshow', returned, { signal })
    const unsubscribe = desktopWindowBridge.onWindowFocusChange((isFocused) => isFocused && returned())
    // The poll has to go on while the parent pays in another window.
    desktopWindowBridge.setBackgroundThrottling(false)
    return () => {
      listening.abort()
      unsubscribe?.()
      desktopWindowBridge.setBackgroundThrottling(true)
    }
  }, [])

  return { status: outcome ?? order.status, check, revisit, settle }
}
