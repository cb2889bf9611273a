import type { ReactNode } from 'react'
import type { FurniturePreset } from '#service/api/publishedContentApi.ts'
import { FURNITURE_FONT_DEFAULT } from './petContentRules.ts'

export type PlacedFurniture = Omit<FurniturePreset, 'name'>

export interface HouseLook {
  wallpaper: string
  floor: string
  furnitureDefs: readonly PlacedFurniture[]
  night?: boolean
  /** the width in pixels */
  size?: number
}

/** The house as one still picture. `renderPet` gives a pet of 120 units. */
export function PetHouseScene({
  wallpaper,
  floor,
  furnitureDefs,
  night = false,
  renderPet,
  size = 280,
}: HouseLook & { renderPet?: () => ReactNode }) {
  return (
    <svg
      className="pet-house-svg"
      width={size}
      height={0.8 * size}
      viewBox="0 0 200 160"
      role="img"
      aria-label="宠物小屋"
    >
      <rect x={4} y={4} width={192} height={152} rx={14} fill={wallpaper} />
      <path d="M4 42 Q100 14 196 42" stroke={floor} strokeWidth={6} fill="none" opacity={0.5} />
      <rect x={4} y={118} width={192} height={38} rx={10} fill={floor} />
      {night ? (
        <>
          <circle cx={38} cy={34} r={11} fill="#ffe9a3" opacity={0.9} />
          <circle cx={33} cy={31} r={9} fill={wallpaper} />
          <circle cx={150} cy={26} r={2.2} fill="#fff" opacity={0.85} />
          <circle cx={172} cy={44} r={1.7} fill="#fff" opacity={0.7} />
          <circle cx={118} cy={20} r={1.5} fill="#fff" opacity={0.6} />
        </>
      ) : (
        <>
          <circle cx={164} cy={32} r={12} fill="#fff" opacity={0.6} />
          <rect x={26} y={56} width={30} height={26} rx={6} fill="#fff" opacity={0.45} />
          <path d="M41 56 v26 M26 69 h30" stroke={floor} strokeWidth={2} opacity={0.6} />
        </>
      )}
      {furnitureDefs.map(({ furnitureId, emoji, x, y, fontSize }, i) => (
        <text
          key={`${furnitureId}-${i}`}
          className="pet-furniture"
          x={x}
          y={y}
          textAnchor="middle"
          fontSize={fontSize ?? FURNITURE_FONT_DEFAULT}
        >
          {emoji}
        </text>
      ))}
      {renderPet && <g transform="translate(70 62) scale(0.5)">{renderPet()}</g>}
    </svg>
  )
}
