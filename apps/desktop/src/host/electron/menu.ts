import type { MenuItemConstructorOptions } from 'electron'

/** Without "reload", which would sign the user out; the developer tools, which reach the bridge, only while developing. */
export const menuTemplate = (isReleased: boolean): MenuItemConstructorOptions[] => [
  { label: '程序', submenu: [{ role: 'quit', label: '退出' }] },
  {
    label: '编辑',
    submenu: [
      { role: 'undo', label: '撤销' },
      { role: 'redo', label: '重做' },
      { type: 'separator' },
      { role: 'cut', label: '剪切' },
      { role: 'copy', label: '复制' },
      { role: 'paste', label: '粘贴' },
      { role: 'selectAll', label: '全选' },
    ],
  },
  {
    label: '视图',
    submenu: [
      { role: 'zoomIn', label: '放大' },
      { role: 'zoomOut', label: '缩小' },
      { role: 'resetZoom', label: '实际大小' },
      { type: 'separator' },
      { role: 'togglefullscreen', label: '全屏' },
      ...(isReleased ? [] : [{ role: 'toggleDevTools', label: '开发者工具' } as const]),
    ],
  },
]
