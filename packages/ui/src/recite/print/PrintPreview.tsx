import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import styles from './print.module.css'
import { RecitePaper, type RecitePaperProps } from './RecitePaper.tsx'

/** 210 millimetres. */
const SHEET_WIDTH = 793.7
/** Time for the print copy to be laid out. */
const PRINT_DELAY_MS = 60

interface PrintPreviewProps {
  paper: RecitePaperProps
  onBlank: (blank: boolean) => void
  onClose: () => void
}

export function PrintPreview({ paper, onBlank, onClose }: PrintPreviewProps) {
  const { cards, blank, title, items } = paper
  const [isFullSize, setFullSize] = useState(false)
  const [desk, fitScale] = useFitScale()
  const [job, print] = usePrintJob()
  return (
    <Modal label="打印预览" width={900} onEscape={onClose}>
      <div className="row spread">
        <div>
          <h2>打印预览 · {cards ? '对折卡' : '清单'}</h2>
          <p className="small">{`${title} · 共 ${items.length} 条`}</p>
        </div>
        <div className="row">
          <Checkbox checked={blank} onChange={({ target }) => onBlank(target.checked)}>
            英文留空
          </Checkbox>
          <Button tone="quiet" onClick={onClose}>
            返回
          </Button>
          <Button tone="primary" onClick={() => print({ ...paper })}>
            打印
          </Button>
        </div>
      </div>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, with the keyboard too */}
      <div ref={desk} className={styles.desk} tabIndex={0}>
        <div className={styles.sheet} style={{ zoom: (isFullSize ? 1 : fitScale).toFixed(3) }}>
          <RecitePaper {...paper} />
        </div>
      </div>
      <div className="row spread">
        <p className="small">
          {cards
            ? '每张沿虚线对折：正面中文、背面英文。预览与打印是同一份排版。'
            : 'A4 两栏。预览是一张连续的纸；条目多时印出来会自动分页。'}
        </p>
        {fitScale < 0.98 && (
          <Button small onClick={() => setFullSize(!isFullSize)}>
            {isFullSize ? '适应宽度' : '实际大小'}
          </Button>
        )}
      </div>
      {job &&
        createPortal(
          <div data-rc-print-root="" className={styles.copy}>
            <RecitePaper {...job} />
          </div>,
          document.body,
        )}
    </Modal>
  )
}

function useFitScale() {
  const desk = useRef<HTMLDivElement>(null)
  const [scale, setScale] = useState(1)
  useLayoutEffect(() => {
    const fit = () => setScale(Math.min(1, Math.max(0.26, ((desk.current?.clientWidth ?? 0) - 32) / SHEET_WIDTH)))
    fit()
    window.addEventListener('resize', fit)
    return () => window.removeEventListener('resize', fit)
  }, [])
  return [desk, scale] as const
}

/** The mark on the body also lifts the dialog's scroll lock, which would cut the print off after its first page. */
function usePrintJob() {
  const [job, setJob] = useState<RecitePaperProps | null>(null)
  useEffect(() => {
    if (!job) return
    const end = () => setJob(null)
    document.body.setAttribute('data-rc-print', 'on')
    window.addEventListener('afterprint', end)
    const timer = setTimeout(() => window.print(), PRINT_DELAY_MS)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('afterprint', end)
      document.body.removeAttribute('data-rc-print')
    }
  }, [job])
  return [job, setJob] as const
}
