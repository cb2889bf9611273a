import { useEffect, useState } from 'react'
import { partnerApi } from '#service/api/partnerApi.ts'

/** The last answer, so that a page opened later starts with it. */
let lastAnswer = true

/** Whether the partner programme is open. */
export function usePartnerEnabled(enabled = true): boolean {
  const [open, setOpen] = useState(lastAnswer)
  useEffect(() => {
    if (!enabled) return
    let gone = false
    partnerApi.switch().then(
      (answer) => {
        lastAnswer = answer?.enabled === true
        if (!gone) setOpen(lastAnswer)
      },
      () => {
        // Unreachable for now: what was known stays.
      },
    )
    return () => {
      gone = true
    }
  }, [enabled])
  return open
}
