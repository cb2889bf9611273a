import type { DesignerSpecies, DesignerSpeciesRecord, EvolutionStage } from '#service/api/designerPetApi.ts'
import { HEX_COLOR_PATTERN, PET_SPECIES_ID_PATTERN } from '../../petContentRules.ts'
import { blankError, idError } from '../kit/checks.ts'

export type SpeciesDraft = DesignerSpecies & { speciesId: string; isNew: boolean }

export const NEW_SPECIES: SpeciesDraft = {
  speciesId: 'sp_',
  name: '',
  ear: 'round',
  icon: '🐾',
  defaultColor: '#7c9cff',
  unlockRule: '',
  status: 'active',
  tag: '',
  desc: '',
  isFirstGift: false,
  stageChain: [{ stage: 'juvenile' }],
  isNew: true,
}

export const speciesDraftOf = (record: DesignerSpeciesRecord): SpeciesDraft => ({
  speciesId: record.speciesId,
  name: record.name,
  ear: record.ear,
  icon: record.icon ?? '',
  defaultColor: record.defaultColor,
  unlockRule: record.unlockRule ?? '',
  status: record.status,
  tag: record.tag ?? '',
  desc: record.desc ?? '',
  isFirstGift: Boolean(record.isFirstGift),
  stageChain: record.stageChain?.length ? record.stageChain : NEW_SPECIES.stageChain,
  isNew: false,
})

export type SpeciesErrors = ReturnType<typeof speciesErrors>

export const speciesErrors = ({ isNew, speciesId, name, defaultColor }: SpeciesDraft, takenIds: string[]) => ({
  id: isNew
    ? idError(speciesId, PET_SPECIES_ID_PATTERN, '品种 ID 须形如 sp_xxx(小写字母/数字/下划线)', takenIds)
    : null,
  name: blankError(name, '品种名不能为空'),
  color: HEX_COLOR_PATTERN.test(defaultColor) ? null : '毛色须为 6 位 hex(如 #7c9cff)',
})

type Threshold = keyof NonNullable<EvolutionStage['cond']>

/** Null takes the threshold away; a number that can't be one changes nothing. */
export function withThreshold(entry: EvolutionStage, key: Threshold, value: number | null): EvolutionStage {
  if (value !== null && !(Number.isFinite(value) && value >= 0)) return entry
  const { cond: before, ...rest } = entry
  const cond = { ...before }
  if (value === null) delete cond[key]
  else cond[key] = value
  return Object.keys(cond).length > 0 ? { ...rest, cond } : rest
}
