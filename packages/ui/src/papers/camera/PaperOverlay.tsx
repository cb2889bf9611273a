import type { CSSProperties } from 'react'
import type { QuadDetection } from './find/quad.ts'
import type { Rect } from './straighten/straighten.ts'

export const placeAt = ({ x, y, w, h }: Rect): CSSProperties => ({ left: x, top: y, width: w, height: h })

/** Where to hold the page, as long as none was found. */
export function GuideFrame({ frame }: { frame: Rect }) {
  return (
    <div className="cam-shoot-guide" style={placeAt(frame)}>
      {['tl', 'tr', 'br', 'bl'].map((corner) => (
        <i key={corner} className={`cam-shoot-guide-corner ${corner}`} />
      ))}
      <span>四个角都框进来</span>
    </div>
  )
}

const stateOf = ({ fullFrame, clipped }: QuadDetection) => (fullFrame ? 'full' : clipped ? 'clipped' : 'fit')

/** The outline of the page that was found, drawn over the camera's picture in a square of 100 by 100. */
export function PaperOutline({ outline }: { outline: QuadDetection }) {
  const corners = outline.quad.map(({ x, y }) => `${(100 * x).toFixed(2)},${(100 * y).toFixed(2)}`)
  return (
    <svg
      className="cam-shoot-outline"
      data-state={stateOf(outline)}
      viewBox="0 0 100 100"
      preserveAspectRatio="none"
      aria-hidden
    >
      {!outline.fullFrame && <path fillRule="evenodd" d={`M0,0H100V100H0Z M${corners.join('L')}Z`} />}
      <polygon points={corners.join(' ')} vectorEffect="non-scaling-stroke" />
    </svg>
  )
}
