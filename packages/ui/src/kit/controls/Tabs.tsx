import { type KeyboardEvent, useEffect, useRef } from 'react'
import { classes } from './classes.ts'
import { revealInRow } from './reveal.ts'
import type { Choice } from './Segmented.tsx'

interface TabsProps<V> {
  label: string
  tabs: readonly Choice<V>[]
  value: V
  onChange: (value: V) => void
  /** Without the click sound. */
  silent?: boolean
  className?: string
}

/** The parts of a page, one shown at a time below the row. */
export function Tabs<V extends string | number>({ label, tabs, value, onChange, silent, className }: TabsProps<V>) {
  const open = tabs.filter((tab) => !tab.disabled)
  const reached = open.some((tab) => tab.value === value) ? value : open[0]?.value

  const row = useRef<HTMLDivElement>(null)
  useEffect(() => revealInRow(row.current?.querySelector('[aria-selected="true"]')), [value])

  const moveByKeys = (event: KeyboardEvent<HTMLDivElement>) => {
    const at = open.findIndex((tab) => tab.value === reached)
    const targets: Record<string, number> = { ArrowLeft: at - 1, ArrowRight: (at + 1) % open.length, Home: 0, End: -1 }
    const target = event.key in targets && open.at(targets[event.key])
    if (!target) return
    event.preventDefault()
    event.currentTarget.querySelectorAll<HTMLElement>('[role="tab"]')[tabs.indexOf(target)]?.focus()
    onChange(target.value)
  }

  return (
    <div ref={row} className={classes('tabs', className)} role="tablist" aria-label={label} onKeyDown={moveByKeys}>
      {tabs.map((tab) => (
        <button
          key={tab.value}
          type="button"
          role="tab"
          className="tab"
          data-sfx={silent ? 'none' : undefined}
          aria-selected={tab.value === value}
          tabIndex={tab.value === reached ? 0 : -1}
          disabled={tab.disabled}
          onClick={() => onChange(tab.value)}
        >
          {tab.label}
        </button>
      ))}
    </div>
  )
}
