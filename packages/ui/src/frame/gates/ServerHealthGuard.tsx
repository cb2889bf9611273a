import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import styles from './gates.module.css'
import { createHealthWatch } from './serverHealth.ts'

/** From these pages operators bring a backend back, or switch to another one: they must stay usable. */
const RESCUE_PAGES = ['/admin', '/admin/publish']

/** Covers the window while the backend is out of reach; once it answers again, the data on screen loads anew. */
export function ServerHealthGuard() {
  const { pathname } = useLocation()
  const [countdown, setCountdown] = useState<number | null>(null)
  const [watch] = useState(() => createHealthWatch(setCountdown))
  useEffect(() => watch.start(), [watch])
  if (countdown === null) return null

  const label = '无法连接服务器'
  const text = <p>与服务器失去连接,系统将持续自动重试;恢复后提示自动关闭,无需手动刷新。</p>
  const timer = (
    <p className={styles.countdown}>
      重新连接倒计时 <b>{countdown}s</b>
    </p>
  )
  const retry = (
    <Button tone="primary" onClick={() => void watch.check()}>
      立即重试
    </Button>
  )
  if (RESCUE_PAGES.includes(pathname.replace(/\/+$/, ''))) {
    return (
      <section className={styles.lostBar} aria-label={label}>
        <div>
          <h2>⚠️ {label}</h2>
          {text}
        </div>
        {timer}
        {retry}
      </section>
    )
  }
  return (
    <Modal label={label} level={1}>
      <h2>⚠️ {label}</h2>
      <div className="modal-body">
        {text}
        {timer}
      </div>
      <footer className="modal-foot">{retry}</footer>
    </Modal>
  )
}
