import { useMemo } from 'react'
import { encodeQr } from './qr/encodeQr.ts'

const QUIET_ZONE = 4

function drawingOf(text: string): { units: number; outline: string } | null {
  if (!text) return null
  try {
    const matrix = encodeQr(text)
    const squares = matrix.flatMap((modules, row) =>
      modules.map((isDark, column) => (isDark ? `M${column + QUIET_ZONE} ${row + QUIET_ZONE}h1v1h-1z` : '')),
    )
    return { units: matrix.length + 2 * QUIET_ZONE, outline: squares.join('') }
  } catch (failure) {
    console.error('[QrCode]', (failure as Error).message)
    return null
  }
}

interface QrCodeProps {
  text: string
  size?: number
  className?: string
  label?: string
}

/** Black on white in every skin, since a camera has to read it. */
export function QrCodeSvg({ text, size = 168, className, label = '支付二维码' }: QrCodeProps) {
  const drawing = useMemo(() => drawingOf(text), [text])
  if (!drawing) return <div className={className} />
  return (
    <svg
      className={className}
      width={size}
      height={size}
      viewBox={`0 0 ${drawing.units} ${drawing.units}`}
      shapeRendering="crispEdges"
      role="img"
      aria-label={label}
      style={{ background: '#fff', borderRadius: 8 }}
    >
      <path d={drawing.outline} fill="#000" />
    </svg>
  )
}
