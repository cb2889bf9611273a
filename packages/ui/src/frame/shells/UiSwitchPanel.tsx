import { useRef, useState } from 'react'
import { Checkbox } from '#kit/controls/Field.tsx'
import { useEscape } from '#kit/dialogs/layers.ts'
import { desktopPlatformName, type useDesktopUiState } from './useDesktopUiState.ts'
import './console.css'
import './pop.css'

/** The switches for the window's menu bar and for the navigation of all shells. */
export function UiSwitchPanel({ ui, bridge, setNative, setNav }: ReturnType<typeof useDesktopUiState>) {
  const [isOpen, setOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  useEscape(() => {
    button.current?.focus()
    setOpen(false)
  }, isOpen)
  const platform = desktopPlatformName()
  return (
    <div className="ui-switches">
      <button
        ref={button}
        type="button"
        className="ui-switches-button"
        title={`窗口与菜单显示设置(${platform} 原生菜单 / 导航菜单:管理端开关统一控制各端)`}
        aria-label="窗口与菜单显示设置"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        ⚙
      </button>
      {isOpen && (
        <div className="shell-pop ui-switches-panel">
          <Checkbox checked={ui.nativeMenuVisible} disabled={!bridge} onChange={() => setNative(!ui.nativeMenuVisible)}>
            {platform} 原生菜单(窗口顶部){!bridge && '(浏览器无此项)'}
          </Checkbox>
          <Checkbox checked={ui.navSidebarVisible} onChange={() => setNav(!ui.navSidebarVisible)}>
            导航菜单(左侧,统一控制:管理/家长/学生端)
          </Checkbox>
        </div>
      )}
    </div>
  )
}
