import { clamp } from '#domain/numbers.ts'

/** A share as an arc around a sparkle; the figures stand beside it. */
export function SkillRing({ pct, size = 64, stroke = 7 }: { pct: number; size?: number; stroke?: number }) {
  const share = clamp(pct, 0, 100) || 0
  const [x, y] = [0.118 * size, 0.125 * size]
  const circle = { r: (size - stroke) / 2, fill: 'none', strokeWidth: stroke }
  return (
    <svg className="icon" width={size} height={size} viewBox={`${-size / 2} ${-size / 2} ${size} ${size}`} aria-hidden>
      <circle {...circle} stroke="var(--bar-track)" />
      {share > 0 && (
        <circle
          {...circle}
          stroke="var(--primary)"
          strokeLinecap="round"
          pathLength={100}
          strokeDasharray={`${share} 100`}
          transform="rotate(-90)"
        />
      )}
      <path d={`M0 ${-y}Q0 0 ${x} 0Q0 0 0 ${y}Q0 0 ${-x} 0Q0 0 0 ${-y}Z`} fill="var(--primary)" />
    </svg>
  )
}
