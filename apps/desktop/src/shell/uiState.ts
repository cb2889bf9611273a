import { join } from 'node:path'
import type { UiState } from '@vellora/bridge'
import type { Handlers, Host } from '../host/host.ts'
import { type JsonObject, readObject, writeObject } from './stateFiles.ts'

/** What the windows and the page show of themselves, kept in `ui-state.json` together with keys of other versions. */
export function uiState(folder: string) {
  const file = join(folder, 'ui-state.json')
  const stored = (): JsonObject => ({ nativeMenuVisible: true, navSidebarVisible: true, ...readObject(file) })
  return {
    read: (): UiState => {
      const { nativeMenuVisible, navSidebarVisible } = stored()
      return { nativeMenuVisible: nativeMenuVisible !== false, navSidebarVisible: navSidebarVisible !== false }
    },
    write: (change: Partial<UiState> = {}): void => {
      writeObject(file, { ...stored(), ...change })
    },
  }
}

export function uiStateHandlers(host: Host, state: ReturnType<typeof uiState>) {
  return {
    'vellora:ui-state-get': () => state.read(),
    'vellora:ui-set-native-menu': (_sender, visible) => {
      state.write({ nativeMenuVisible: Boolean(visible) })
      for (const window of host.windows()) window.setMenuBarVisible(Boolean(visible))
      return state.read()
    },
    'vellora:ui-set-nav-sidebar': (_sender, visible) => {
      state.write({ navSidebarVisible: Boolean(visible) })
      return state.read()
    },
  } satisfies Partial<Handlers>
}
