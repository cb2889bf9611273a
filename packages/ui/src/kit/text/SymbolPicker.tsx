import { type RefObject, useEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { classes } from '../controls/classes.ts'
import { useLayer } from '../dialogs/layers.ts'
import { useHandler } from '../useHandler.ts'
import { insertAtCaret } from './insertAtCaret.ts'
import { type PanelPlace, placePanel, type SymbolGroup, symbolTabs } from './symbolGroups.ts'
import './symbolPicker.css'

interface SymbolPickerProps {
  value: string
  onChange: (text: string) => void
  /** Its symbols come first. */
  subject?: string | null
  /** The field that is typed in; symbols go to its caret. */
  inputRef?: RefObject<HTMLInputElement | HTMLTextAreaElement | null>
  maxLength?: number
  label?: string
}

/** A button beside a text field for the symbols that keyboards lack. */
export function SymbolPicker(props: SymbolPickerProps) {
  const { value, onChange, subject, inputRef, maxLength, label = '插入特殊符号' } = props
  const trigger = useRef<HTMLButtonElement>(null)
  const [place, setPlace] = useState<PanelPlace | null>(null)
  // A choice belongs to the subject it was made for.
  const [chosen, setChosen] = useState<{ subject?: string | null; key: string } | null>(null)
  // State, so that it arrives in the same render as the text it points into.
  const [caret, setCaret] = useState<{ at: number } | null>(null)

  const measure = () => {
    const box = trigger.current?.getBoundingClientRect()
    return box ? placePanel(box, window.innerWidth, window.innerHeight) : null
  }
  const close = () => setPlace(null)
  const insert = (symbol: string) => {
    const field = inputRef?.current
    const next = insertAtCaret(value, symbol, field?.selectionStart, field?.selectionEnd, maxLength)
    setCaret({ at: next.caret })
    onChange(next.text)
    close()
  }

  useEffect(() => {
    const field = inputRef?.current
    if (!caret || !field) return
    try {
      field.focus({ preventScroll: true })
      field.setSelectionRange(caret.at, caret.at)
    } catch {
      // Some kinds of field have no caret to set.
    }
  }, [caret, inputRef])

  return (
    <span className="vl-sym-wrap">
      <button
        ref={trigger}
        type="button"
        className={classes('vl-sym-trigger', place && 'is-open')}
        aria-label={label}
        aria-expanded={place !== null}
        title={`${label}（数学 / 几何 / 化学 / 物理 / 语文 / 英语音标）`}
        onClick={() => setPlace(place ? null : measure())}
      >
        Ω
      </button>
      {place && (
        <SymbolPanel
          place={place}
          trigger={trigger}
          tabs={symbolTabs(subject)}
          chosen={chosen?.subject === subject ? chosen?.key : undefined}
          onChoose={(key) => setChosen({ subject, key })}
          onMove={() => setPlace(measure())}
          onInsert={insert}
          onClose={close}
        />
      )}
    </span>
  )
}

interface SymbolPanelProps {
  place: PanelPlace
  trigger: RefObject<HTMLElement | null>
  tabs: readonly SymbolGroup[]
  chosen?: string
  onChoose: (key: string) => void
  /** The button may have moved. */
  onMove: () => void
  onInsert: (symbol: string) => void
  onClose: () => void
}

function SymbolPanel({ place, trigger, tabs, chosen, onChoose, onMove, onInsert, onClose }: SymbolPanelProps) {
  const panel = useLayer<HTMLDivElement>(onClose)
  const open = tabs.find((group) => group.key === chosen) ?? tabs[0]

  const move = useHandler(onMove)
  const close = useHandler(onClose)
  useEffect(() => {
    const press = ({ target }: Event) => {
      const inside = [panel.current, trigger.current].some((element) => element?.contains(target as Node))
      if (!inside) close()
    }
    window.addEventListener('resize', move)
    document.addEventListener('scroll', move, true)
    document.addEventListener('pointerdown', press, true)
    return () => {
      window.removeEventListener('resize', move)
      document.removeEventListener('scroll', move, true)
      document.removeEventListener('pointerdown', press, true)
    }
  }, [panel, trigger, move, close])

  return createPortal(
    <div ref={panel} className="vl-sym-panel" role="dialog" aria-label="特殊符号" tabIndex={-1} style={place}>
      <div className="vl-sym-tip">点符号即插入到光标处</div>
      <div className="vl-sym-tabs" role="tablist" aria-label="符号分类">
        {tabs.map(({ key, label }) => (
          <button
            key={key}
            type="button"
            role="tab"
            className={classes('vl-sym-tab', key === open?.key && 'is-on')}
            aria-selected={key === open?.key}
            onClick={() => {
              onChoose(key)
              requestAnimationFrame(() => panel.current && move())
            }}
          >
            {label}
          </button>
        ))}
      </div>
      <div className="vl-sym-group">
        <div className="vl-sym-grid">
          {open?.symbols.map((symbol) => (
            <button key={symbol} type="button" className="vl-sym-key" onClick={() => onInsert(symbol)}>
              {symbol}
            </button>
          ))}
        </div>
      </div>
    </div>,
    document.body,
  )
}
