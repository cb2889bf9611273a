import { useMemo, useState } from 'react'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { RECITE_UNITS, RECITE_VOLUMES, unitsOfVolume } from '../content/reciteUnits.ts'
import type { KindFilter, ReciteUnit } from '../model/recite.ts'

const DEFAULT_UNIT = 'u25'

const unitById = (unitId: string) => RECITE_UNITS.find(({ id }) => id === unitId)

export type Selection = ReturnType<typeof useSelection>

/** Which items are shown. `shown` stays the same list until another unit, set or kind is chosen. */
export function useSelection() {
  const [unitId, setUnitId] = usePersistentState<string>('recite.unit', DEFAULT_UNIT)
  const unit = unitById(unitId) ?? unitById(DEFAULT_UNIT) ?? RECITE_UNITS[0]
  const [setId, chooseSet] = usePersistentState('recite.set', unit.sets[0].id)
  const [kind, chooseKind] = useState<KindFilter>('all')
  const volume = RECITE_VOLUMES.find(({ id }) => id === unit.volume) ?? RECITE_VOLUMES[0]
  const set = unit.sets.find(({ id }) => id === setId) ?? unit.sets[0]
  const shown = useMemo(() => set.items.filter((item) => kind === 'all' || item.kind === kind), [set, kind])

  function chooseUnit({ id, sets }: ReciteUnit) {
    setUnitId(id)
    chooseSet(sets[0].id)
    chooseKind('all')
  }

  function chooseVolume(volumeId: string) {
    const [first] = unitsOfVolume(volumeId)
    if (first && volumeId !== volume.id) chooseUnit(first)
  }

  return { volume, unit, set, kind, shown, chooseVolume, chooseUnit, chooseSet, chooseKind }
}
