import type { UiState } from '@vellora/bridge'
import { useEffect, useEffectEvent, useState } from 'react'
import { desktopBridge } from '#service/identity.ts'

export const DEFAULT_DESKTOP_UI_STATE: UiState = { nativeMenuVisible: true, navSidebarVisible: true }

/** Whether the window shows its menu bar and the navigation. The desktop shell keeps both; elsewhere both stay on. */
export function useDesktopUiState() {
  const [ui, setUi] = useState(DEFAULT_DESKTOP_UI_STATE)
  const bridge = desktopBridge()

  const take = async (answer: Promise<UiState> | undefined) => {
    try {
      const state = await answer
      if (!state) return
      setUi({
        nativeMenuVisible: Boolean(state.nativeMenuVisible),
        navSidebarVisible: Boolean(state.navSidebarVisible),
      })
    } catch {
      // An older or failing shell: what is shown stays.
    }
  }
  const read = useEffectEvent(() => take(bridge?.uiStateGet?.()))
  useEffect(() => void read(), [])

  return {
    ui,
    bridge: Boolean(bridge?.uiStateGet),
    setNative: (visible: boolean) => void take(bridge?.setNativeMenuVisible?.(visible)),
    setNav: (visible: boolean) => void take(bridge?.setNavSidebarVisible?.(visible)),
  }
}

const PLATFORM_NAMES = new Map([
  ['win32', 'Windows'],
  ['darwin', 'macOS'],
  ['linux', 'Linux'],
])

/** The desktop system as people call it; Windows wherever no shell tells. */
export const desktopPlatformName = (): string => PLATFORM_NAMES.get(desktopBridge()?.platform ?? '') ?? 'Windows'
