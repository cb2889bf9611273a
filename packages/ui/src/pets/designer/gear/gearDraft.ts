import type { ContentStatus, DesignerGearStyle, DesignerGearStyleRecord } from '#service/api/designerPetApi.ts'
import { GEAR_KEY_PATTERN, GEAR_SLOTS, type GearFitMode } from '../../svg/gearFit.ts'
import { formatSvgCheckResult } from '../../svg/validatePetSvg.ts'
import { blankError, idError, typedNumber } from '../kit/checks.ts'
import type { SvgReading } from '../kit/readSvg.ts'

/** The anchor and the scale stay as they were typed. */
export type GearDraft = Record<'slot' | 'key' | 'name' | 'desc' | 'svgSource' | 'ax' | 'ay' | 'scale', string> & {
  fit: GearFitMode
  status: ContentStatus
  /** The library holds no document of it; a built-in style that was never saved is new too. */
  isNew: boolean
}

export const GEAR_SLOT_LABELS = {
  outfit: '服装 · outfit',
  hat: '帽子 · hat',
  glasses: '眼镜 · glasses',
  scarf: '围巾 · scarf',
  collar: '项圈 · collar',
}

export const slotsOf = (styles: readonly { slot: string }[]) => [
  ...new Set([...GEAR_SLOTS, ...styles.map(({ slot }) => slot)]),
]

export const newGearDraft = (slot: string): GearDraft => ({
  slot,
  key: '',
  name: '',
  desc: '',
  svgSource: "<svg viewBox='0 0 120 120'>\n  <circle cx='60' cy='60' r='10' fill='#7c9cff'/>\n</svg>",
  ax: '60',
  ay: '60',
  scale: '1',
  fit: 'host',
  status: 'active',
  isNew: true,
})

export const gearDraftOf = (style: DesignerGearStyleRecord): GearDraft => ({
  slot: style.slot,
  key: style.key,
  name: style.name,
  desc: style.desc ?? '',
  svgSource: style.svgSource ?? '',
  ax: String(style.anchor?.x ?? 0),
  ay: String(style.anchor?.y ?? 0),
  scale: String(style.scale ?? 1),
  fit: style.fit ?? 'host',
  status: style.status,
  isNew: !style.hasDoc,
})

export function gearErrors(draft: GearDraft, { check }: SvgReading, styles: readonly DesignerGearStyleRecord[]) {
  const stored = draft.isNew ? styles.filter(({ slot, hasDoc }) => hasDoc && slot === draft.slot) : []
  const takenKeys = stored.map(({ key }) => key)
  return {
    key: idError(draft.key, GEAR_KEY_PATTERN, '款式键须匹配 ^[a-z0-9_]+$', takenKeys),
    name: blankError(draft.name, '款式名不能为空'),
    svg: check ? formatSvgCheckResult(check) || null : '款式 SVG 不能为空',
  }
}

export const gearBody = ({ name, desc, svgSource, ax, ay, scale, fit, status }: GearDraft): DesignerGearStyle => ({
  name: name.trim(),
  desc,
  svgSource,
  anchor: { x: typedNumber(ax), y: typedNumber(ay) },
  scale: typedNumber(scale, 1),
  fit,
  status,
})
