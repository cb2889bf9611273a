interface PhonePlatform {
  isNativePlatform?: () => boolean
  plugins?: { StatusBar?: StatusBarPlugin }
}

interface StatusBarPlugin {
  setOverlaysWebView: (options: { overlay: boolean }) => Promise<void>
  setStyle: (options: { style: 'LIGHT' }) => Promise<void>
}

/** Phone shells only: the status bar stays above the page, in its light style. */
export async function setUpPhoneStatusBar(): Promise<void> {
  try {
    const phone = (globalThis as { velloraAndroid?: PhonePlatform }).velloraAndroid
    if (!phone?.isNativePlatform?.()) return
    await phone.plugins?.StatusBar?.setOverlaysWebView({ overlay: false })
    await phone.plugins?.StatusBar?.setStyle({ style: 'LIGHT' })
  } catch {
    // The bar keeps its look; the page works all the same.
  }
}

/** Pages with heavy motion calm down where `data-low-end` is set. */
export function markLowEndDevice(): void {
  const threads = globalThis.navigator?.hardwareConcurrency ?? 8
  if (threads <= 4) document.documentElement.setAttribute('data-low-end', '')
}
