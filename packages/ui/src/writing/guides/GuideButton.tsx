/*
 * Opens a guide from a button and remembers whether it is open; the guide itself comes in as a
 * component that is handed the way to close it.
 */
import { BookOpen } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import type { Guide } from './stepGuides.ts'

/** A guide's button, and the guide while it is open. */
export function GuideButton({ guide: { label, title, ariaLabel = title, Component } }: { guide: Guide }) {
  // Closing unmounts the guide, so its own state starts afresh next time.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button tone="soft" small icon={BookOpen} title={title} aria-label={ariaLabel} onClick={() => setOpen(true)}>
        {label}
      </Button>
      {isOpen && <Component onClose={() => setOpen(false)} />}
    </>
  )
}
