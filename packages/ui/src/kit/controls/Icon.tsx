import type { IconNode } from 'lucide'
import { createElement } from 'react'

/** The drawing of one icon: `import { Flame } from 'lucide'`. Only icons that are imported somewhere get bundled. */
export type { IconNode } from 'lucide'

interface IconProps {
  of: IconNode
  size?: number | string
  stroke?: number
  /** What the icon says when it stands alone; without it assistive technology skips the icon. */
  label?: string
  className?: string
}

/** `<Icon of={Flame} />` draws a line icon in the colour of the text around it. */
export function Icon({ of, size = 18, stroke = 1.75, label, className }: IconProps) {
  return (
    <svg
      className={className ? `icon ${className}` : 'icon'}
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth={stroke}
      strokeLinecap="round"
      strokeLinejoin="round"
      {...(label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': true })}
    >
      {of.map(([shape, attributes], index) => createElement(shape, { key: index, ...attributes }))}
    </svg>
  )
}
