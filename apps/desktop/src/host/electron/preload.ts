/*
 * Gives the page a bridge whose requests and events travel over Electron's IPC.
 */
import { createDesktopBridge } from '@vellora/bridge'
import { contextBridge, ipcRenderer } from 'electron'

const { electron = '', chrome = '', node = '' } = process.versions

contextBridge.exposeInMainWorld(
  'vellora',
  createDesktopBridge({
    platform: process.platform,
    versions: { shell: electron, engine: chrome, script: node },
    request: (channel, args) => ipcRenderer.invoke(channel, ...args),
    listen: (channel, listener) => {
      // Keeps Electron's event object from the listener, and is the very function that off needs
      // to unsubscribe.
      const hear = (_event: unknown, value: unknown): void => listener(value)
      ipcRenderer.on(channel, hear)
      return () => ipcRenderer.off(channel, hear)
    },
  }),
)
