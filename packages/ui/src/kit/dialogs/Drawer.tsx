import { type CSSProperties, type ReactNode, useEffect } from 'react'
import { createPortal } from 'react-dom'
import { playSound } from '../sound/playSound.ts'
import { useLayer } from './layers.ts'

interface DrawerProps {
  open: boolean
  title: string
  subtitle?: ReactNode
  width?: CSSProperties['width']
  /** Stays in view below the scrolling content. */
  footer?: ReactNode
  onClose: () => void
  children?: ReactNode
}

/** A panel that slides in from the right, for details beside the page. */
export function Drawer({ open, ...rest }: DrawerProps) {
  return open && <OpenDrawer {...rest} />
}

function OpenDrawer({ title, subtitle, width, footer, onClose, children }: Omit<DrawerProps, 'open'>) {
  const panel = useLayer<HTMLElement>()
  useEffect(() => playSound('open'), [])
  const close = () => {
    playSound('close')
    onClose()
  }
  return createPortal(
    <>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has the close button */}
      <div className="drawer-mask" data-sfx="none" onClick={close} />
      <aside ref={panel} className="drawer" role="dialog" aria-modal aria-label={title} tabIndex={-1} style={{ width }}>
        <header className="drawer-head">
          <h2>{title}</h2>
          <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" data-sfx="none" onClick={close}>
            ✕
          </button>
        </header>
        {subtitle && <p className="small">{subtitle}</p>}
        <div className="drawer-body">{children}</div>
        {footer && <footer className="drawer-foot">{footer}</footer>}
      </aside>
    </>,
    document.body,
  )
}
