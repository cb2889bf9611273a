export * from './channels.ts'
export * from './desktopBridge.ts'
