import { useEffect, useEffectEvent, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Calls back when the menu's entry for the page on screen is clicked. By itself that leads nowhere: a page that has
 * opened something without an address of its own closes it then.
 */
export function useMenuClick(onClick: () => void): void {
  const { key: visit } = useLocation()
  const shown = useRef(visit)
  const clicked = useEffectEvent(onClick)
  useEffect(() => {
    if (shown.current === visit) return
    shown.current = visit
    clicked()
  }, [visit])
}
