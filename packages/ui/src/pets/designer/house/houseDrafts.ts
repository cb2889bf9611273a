import type { DesignerFurnitureRecord, DesignerHouseThemeRecord } from '#service/api/designerPetApi.ts'
import {
  FURNITURE_FONT_DEFAULT,
  FURNITURE_FONT_MAX,
  FURNITURE_FONT_MIN,
  FURNITURE_ID_PATTERN,
  HEX_COLOR_PATTERN,
  HOUSE_THEME_ID_PATTERN,
  PET_HOUSE_CANVAS,
} from '../../petContentRules.ts'
import { blankError, idError } from '../kit/checks.ts'

export type ThemeDraft = Omit<DesignerHouseThemeRecord, 'origin'> & { isNew: boolean }
export type FurnitureDraft = Required<Omit<DesignerFurnitureRecord, 'origin'>> & { isNew: boolean }

export const NEW_THEME: ThemeDraft = {
  themeId: 'h_',
  name: '',
  icon: '🏠',
  wallpaper: '#fff3e6',
  floor: '#f0c79a',
  status: 'active',
  isNew: true,
}

export const NEW_FURNITURE: FurnitureDraft = {
  furnitureId: 'f_',
  name: '',
  emoji: '🪑',
  x: 100,
  y: 126,
  fontSize: FURNITURE_FONT_DEFAULT,
  status: 'active',
  isNew: true,
}

export function themeDraftOf({ themeId, name, icon, wallpaper, floor, status }: DesignerHouseThemeRecord): ThemeDraft {
  return { themeId, name, icon: icon ?? '', wallpaper, floor, status, isNew: false }
}

export function furnitureDraftOf(piece: DesignerFurnitureRecord): FurnitureDraft {
  const { furnitureId, name, emoji, x, y, fontSize, status } = piece
  return { furnitureId, name, emoji, x, y, fontSize: fontSize ?? FURNITURE_FONT_DEFAULT, status, isNew: false }
}

export function themeErrors(draft: ThemeDraft, themes: readonly { themeId: string }[]) {
  const takenIds = themes.map(({ themeId }) => themeId)
  return {
    id: draft.isNew ? idError(draft.themeId, HOUSE_THEME_ID_PATTERN, '主题 ID 须形如 h_xxx', takenIds) : null,
    name: blankError(draft.name, '主题名不能为空'),
    wallpaper: HEX_COLOR_PATTERN.test(draft.wallpaper) ? null : '壁纸须为 6 位 hex',
    floor: HEX_COLOR_PATTERN.test(draft.floor) ? null : '地板须为 6 位 hex',
  }
}

const isWithin = (value: number, low: number, high: number) => value >= low && value <= high

export function furnitureErrors(draft: FurnitureDraft, pieces: readonly { furnitureId: string }[]) {
  const takenIds = pieces.map(({ furnitureId }) => furnitureId)
  const isInRoom = isWithin(draft.x, 0, PET_HOUSE_CANVAS.width) && isWithin(draft.y, 0, PET_HOUSE_CANVAS.height)
  return {
    id: draft.isNew ? idError(draft.furnitureId, FURNITURE_ID_PATTERN, '家具 ID 须形如 f_xxx', takenIds) : null,
    name: blankError(draft.name, '家具名不能为空'),
    emoji: blankError(draft.emoji, '请填写 emoji'),
    place: isInRoom ? null : '坐标须落在 x∈[0,200]、y∈[0,160]',
    fontSize: isWithin(draft.fontSize, FURNITURE_FONT_MIN, FURNITURE_FONT_MAX) ? null : '字号须落在 [8, 48]',
  }
}

/** Every listed piece, the one being edited as it stands in its form. */
export function previewFurniture(pieces: readonly DesignerFurnitureRecord[], draft: FurnitureDraft | null) {
  if (draft?.isNew) return [...pieces, draft]
  return pieces.map((piece) => (piece.furnitureId === draft?.furnitureId ? draft : piece))
}
