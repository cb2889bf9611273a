/*
 * Draws one label as a slanted, repeating SVG pattern. Each tile of 300 by 180 units holds it
 * twice, and aria-hidden keeps the copies from screen readers.
 */
import './watermark.css'

/** Tiles a text over the whole window. */
export function Watermark({ label }: { label: string }) {
  return (
    <svg className="vl-wm" aria-hidden focusable="false">
      <defs>
        <pattern id="vl-wm-pat" width="300" height="180" patternUnits="userSpaceOnUse" patternTransform="rotate(-22)">
          <text className="vl-wm-t" x="0" y="58">
            {label}
          </text>
          <text className="vl-wm-t" x="0" y="150">
            {label}
          </text>
        </pattern>
      </defs>
      <rect width="100%" height="100%" fill="url(#vl-wm-pat)" />
    </svg>
  )
}
