import { useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { PET_SPECIES_ID_PATTERN } from '#pets/petContentRules.ts'
import { type PetSpecies, petAdminApi } from '#service/api/petAdminApi.ts'

export const completeSpecies = (stored: Partial<PetSpecies> = {}): PetSpecies => ({
  speciesId: stored.speciesId ?? '',
  name: stored.name ?? '',
  defaultColor: stored.defaultColor ?? '#7c9cff',
  unlockRule: stored.unlockRule ?? '',
  status: stored.status === 'disabled' ? 'disabled' : 'active',
})

export type SpeciesLibrary = ReturnType<typeof useSpeciesLibrary>

export function useSpeciesLibrary(action: Action) {
  const list = useAsyncData(() => petAdminApi.listSpecies(), [])
  const [edited, setEdited] = useState<PetSpecies | null>(null)
  const [added, setAdded] = useState<PetSpecies | null>(null)
  const rows = (list.data ?? []).map(completeSpecies)

  const refuse = (text: string) => action.tell(text, 'bad')
  const store = (speciesId: string, fields: Partial<PetSpecies>, done: string, close: () => void) =>
    action.run(() => petAdminApi.upsertSpecies(speciesId, fields), {
      id: 'species',
      done,
      onDone: () => {
        close()
        list.reload()
      },
      onLost: list.refresh,
    })

  function save({ speciesId, name, ...fields }: PetSpecies) {
    if (!PET_SPECIES_ID_PATTERN.test(speciesId)) {
      return refuse(`品种「${speciesId}」保存失败:speciesId 须为 sp_ 前缀 + 小写字母/数字/下划线`)
    }
    if (!name.trim()) return refuse('品种名称不能为空')
    store(speciesId, { name: name.trim(), ...fields }, `品种「${name}」已保存`, () => setEdited(null))
  }

  function create({ speciesId, name, defaultColor, unlockRule }: PetSpecies) {
    if (!PET_SPECIES_ID_PATTERN.test(speciesId))
      return refuse('新品种 ID 须为 sp_ 前缀 + 小写字母/数字/下划线(如 sp_cat)')
    if (!name.trim()) return refuse('新品种需提供名称')
    if (rows.some((row) => row.speciesId === speciesId)) return refuse(`品种 ID「${speciesId}」已存在,请换一个`)
    store(speciesId, { name: name.trim(), defaultColor, unlockRule }, `新品种「${name}」已创建`, () => setAdded(null))
  }

  return { list, rows, edited, setEdited, added, setAdded, save, create, isSaving: action.busy('species') }
}
