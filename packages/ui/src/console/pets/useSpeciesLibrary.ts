import { useState } from 'react'
import { NotSentError } from '#kit/data/errorText.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { PET_SPECIES_ID_PATTERN } from '#pets/petContentRules.ts'
import { type PetSpecies, petAdminApi } from '#service/api/petAdminApi.ts'
import { beforeSending, saveEdits, withEditedFields } from '../shared/withEdits.ts'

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
  /** The edited species before its edits. */
  const [opened, setOpened] = useState(completeSpecies)
  const [added, setAdded] = useState<PetSpecies | null>(null)
  const rows = (list.data ?? []).map(completeSpecies)

  const refuse = (text: string) => action.tell(text, 'bad')
  const edit = (species: PetSpecies) => {
    setOpened(species)
    setEdited(species)
  }
  const store = (work: () => Promise<unknown>, done: string, close: () => void) =>
    action.run(work, {
      id: 'species',
      done,
      onDone: () => {
        close()
        list.reload()
      },
      onLost: list.refresh,
    })

  function save(species: PetSpecies) {
    const { speciesId, name } = species
    if (!PET_SPECIES_ID_PATTERN.test(speciesId)) {
      return refuse(`品种「${speciesId}」保存失败:speciesId 须为 sp_ 前缀 + 小写字母/数字/下划线`)
    }
    if (!name.trim()) return refuse('品种名称不能为空')
    const read = async () => {
      const stored = (await petAdminApi.listSpecies())?.find((other) => other.speciesId === speciesId)
      return stored && completeSpecies(stored)
    }
    const form = { base: opened, draft: { ...species, name: name.trim() } }
    const upsert = ({ speciesId: _, ...fields }: typeof form.draft) => petAdminApi.upsertSpecies(speciesId, fields)
    const send = () => saveEdits(form, read, upsert, withEditedFields)
    // Another species may be open by then.
    const close = () => setEdited((now) => (now?.speciesId === speciesId ? null : now))
    store(send, `品种「${name}」已保存`, close)
  }

  function create(species: PetSpecies) {
    const { speciesId, name, defaultColor, unlockRule } = species
    if (!PET_SPECIES_ID_PATTERN.test(speciesId))
      return refuse('新品种 ID 须为 sp_ 前缀 + 小写字母/数字/下划线(如 sp_cat)')
    if (!name.trim()) return refuse('新品种需提供名称')
    const fields = { name: name.trim(), defaultColor, unlockRule }
    const add = async () => {
      // Not only on this page: a designer may have drawn one of this id meanwhile.
      const stored = await beforeSending(petAdminApi.listSpecies)
      if (stored?.some((other) => other.speciesId === speciesId))
        throw new NotSentError(`品种 ID「${speciesId}」已存在,请换一个`)
      return petAdminApi.upsertSpecies(speciesId, fields)
    }
    // The next species may have been begun meanwhile.
    store(add, `新品种「${name}」已创建`, () => setAdded((now) => (now === species ? null : now)))
  }

  return { list, rows, edit, edited, setEdited, added, setAdded, save, create, isSaving: action.busy('species') }
}
