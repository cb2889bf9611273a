/*
 * Draws the three buttons that turn a photo and reports the chosen direction; the turning itself
 * is left to the parent.
 */
import { Button } from '#kit/controls/Button.tsx'
import type { TurnDirection } from '../pageImages.ts'

interface TurnButtonsProps {
  disabled: boolean
  /** Added to the hover texts of the quarter turns. */
  remark?: string
  onTurn: (direction: TurnDirection) => void
}

export function TurnButtons({ disabled, remark = '', onTurn }: TurnButtonsProps) {
  // `as const` keeps the directions as literal types, which `onTurn` needs.
  const turns = [
    ['left', '↺', `逆时针转 90°${remark}`],
    ['right', '↻', `顺时针转 90°${remark}`],
    ['180', '180°', '拍反了：翻半圈'],
  ] as const
  return turns.map(([direction, sign, title]) => (
    <Button key={direction} small title={title} disabled={disabled} onClick={() => onTurn(direction)}>
      {sign}
    </Button>
  ))
}
