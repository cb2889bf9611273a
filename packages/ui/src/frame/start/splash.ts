declare global {
  interface Window {
    __vlDismissSplash?: () => void
  }
}

export function dismissSplash(): void {
  window.__vlDismissSplash?.()
}

/** A loading box alone is no reason to lift the splash. */
const hasRealContent = (root: Element): boolean =>
  root.childElementCount > 0 && !root.querySelector('[data-vl-boot-fallback]')

/** Lifts the splash once the root shows real content, two frames later, so that it is painted underneath. */
export function dismissWhenPainted(): void {
  const root = document.getElementById('root')
  if (!root) {
    dismissSplash()
    return
  }
  const schedule = () => requestAnimationFrame(() => requestAnimationFrame(dismissSplash))
  if (hasRealContent(root)) {
    schedule()
    return
  }
  let done = false
  const check = () => {
    if (done || !hasRealContent(root)) return
    done = true
    observer.disconnect()
    clearInterval(timer)
    schedule()
  }
  const observer = new MutationObserver(check)
  observer.observe(root, { childList: true, subtree: true })
  const timer = setInterval(check, 250)
}
