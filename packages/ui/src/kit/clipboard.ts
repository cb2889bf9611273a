/** Copies a text; false when the device allows it in no way. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyTextFallback(text)
  }
}

/** The way of older web views and of pages without a secure origin. */
export function copyTextFallback(text: string): boolean {
  const focused = document.activeElement
  const area = document.createElement('textarea')
  area.value = text
  area.readOnly = true
  area.style.cssText = 'position: fixed; opacity: 0; pointer-events: none'
  // A dialog keeps the focus inside itself, so the helper stands next to what has it.
  const place = focused?.closest('[role="dialog"]') ?? document.body
  place.append(area)
  area.focus({ preventScroll: true })
  area.select()
  try {
    return document.execCommand('copy')
  } catch {
    return false
  } finally {
    area.remove()
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true })
  }
}
