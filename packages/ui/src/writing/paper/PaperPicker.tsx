/*
 * Lets the user pick a paper style from a popover and remembers the choice. The current style
 * comes in as `paper` and a new one goes out through `onChange`, so the parent owns it; the picker
 * itself holds just whether the popover is open. Choosing writes to storage first, then tells the
 * parent, then closes.
 */
import { Check, ChevronDown, ChevronUp } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PaperSheet } from './PaperSheet.tsx'
import styles from './paper.module.css'
import {
  clearStoredPaperStyle,
  PAPER_STYLE_IDS,
  PAPER_STYLES,
  type PaperStyleId,
  paperStyleForStage,
  storePaperStyle,
} from './paperStyles.ts'
import { usePopover } from './usePopover.ts'

/**
 * Paths are drawn in the icon's 12 by 12 box, inside a frame that runs from 1 to 11: the grid's
 * lines at 4.3 and 7.7 cut it into thirds. An empty string leaves the frame bare.
 */
const ICON_LINES = {
  grid: 'M4.3 1v10M7.7 1v10M1 4.3h10M1 7.7h10',
  lined: 'M3 4.5h6M3 7.5h6',
  tian: 'M6 1v10M1 6h10',
  plain: '',
}

export function PaperStyleIcon({ paper }: { paper: PaperStyleId }) {
  return (
    <svg width={14} height={14} viewBox="0 0 12 12" fill="none" stroke="currentColor" strokeWidth={0.9} aria-hidden>
      <rect x={1} y={1} width={10} height={10} rx={1.5} />
      {ICON_LINES[paper] && <path d={ICON_LINES[paper]} />}
    </svg>
  )
}

interface PaperPickerProps {
  paper: PaperStyleId
  stage: string
  /**
   * Gets a concrete style even after a reset, never null.
   */
  onChange: (paper: PaperStyleId) => void
}

/** Its popover hangs from the nearest positioned ancestor. */
export function PaperPicker({ paper, stage, onChange }: PaperPickerProps) {
  // `area` must enclose the button and the popover, with the button first, because closing hands
  // the focus back to the first button found in it.
  const { area, isOpen, toggle, close } = usePopover()
  // Null means back to the default: the stored choice is deleted rather than overwritten, so a
  // later change of stage can again change the paper.
  const choose = (id: PaperStyleId | null) => {
    if (id) storePaperStyle(id)
    else clearStoredPaperStyle()
    // After a reset the stage decides, for example `tian` for `primary-low`.
    onChange(id ?? paperStyleForStage(stage))
    close()
  }
  return (
    <div ref={area}>
      <Button small title="换一张纸（只换纸，不改字）" aria-expanded={isOpen} onClick={toggle}>
        <PaperStyleIcon paper={paper} />
        {PAPER_STYLES[paper].name}
        <Icon of={isOpen ? ChevronUp : ChevronDown} size={14} />
      </Button>
      {isOpen && (
        <div className={styles.popover} role="dialog" aria-label="选择纸样">
          <p className="row">
            <b>纸样</b>
            <span className="small">只换纸，不改字</span>
          </p>
          <div className={styles.choices} role="radiogroup" aria-label="纸样">
            {PAPER_STYLE_IDS.map((id) => (
              // biome-ignore lint/a11y/useSemanticElements: choosing closes the popover, so arrow keys must not choose
              <button key={id} type="button" role="radio" aria-checked={id === paper} onClick={() => choose(id)}>
                <PaperSheet paper={id} className={styles.swatch} />
                <b>
                  {PAPER_STYLES[id].name} {id === paper && <Icon of={Check} size={15} />}
                </b>
                <span className="small">{PAPER_STYLES[id].hint}</span>
              </button>
            ))}
          </div>
          <p className="row spread">
            <span className="small">已记住：下次打开还是这张纸</span>
            <Button tone="quiet" small onClick={() => choose(null)}>
              恢复默认
            </Button>
          </p>
        </div>
      )}
    </div>
  )
}
