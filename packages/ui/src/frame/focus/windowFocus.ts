/*
 * Picks one source of focus changes and passes them on as true or false. The desktop bridge comes
 * first, then the phone's app state, then the browser window's own events; the caller gets a
 * matching function to stop.
 */
import { readFocusConsent } from '#kit/attention/focusConsent.ts'
import { androidPlugin, desktopWindowBridge } from '#service/identity.ts'

interface AppStatePlugin {
  addListener: (
    event: 'appStateChange',
    listener: (state: { isActive: boolean }) => void,
  ) => Promise<{ remove: () => void }>
}

const announce = (text: string) => console.info(`[行为监控] ${text}`)

/** Follows whether the program is in front, as the host sees it. Returns the function that ends it. */
export function watchWindowFocus(onFocus: (focused: boolean) => void): () => void {
  const endDesktop = desktopWindowBridge.onWindowFocusChange(onFocus)
  // No end function means the bridge is not following the focus, so the next source is tried.
  if (endDesktop) {
    if (readFocusConsent()) announce('失焦监控已就绪：以桌面窗口焦点为准，学习时切换窗口扣「专注力」1 分。')
    else console.debug('[行为监控] 失焦监控未启用，请家长在「行为监控」页开启。')
    return endDesktop
  }
  const phone = androidPlugin<AppStatePlugin>('App')
  if (phone?.addListener) {
    announce('失焦监控已就绪：以应用前后台切换为准，学习时切到后台扣「专注力」1 分。')
    const subscription = phone.addListener('appStateChange', ({ isActive }) => onFocus(isActive))
    // The handle arrives by promise, so removal waits for it even if the end comes first.
    return () => void subscription.then((handle) => handle.remove())
  }
  announce('失焦监控已就绪：以网页窗口焦点为准，学习时切换窗口扣「专注力」1 分。')
  const stop = new AbortController()
  window.addEventListener('focus', () => onFocus(true), stop)
  window.addEventListener('blur', () => onFocus(false), stop)
  return () => stop.abort()
}
