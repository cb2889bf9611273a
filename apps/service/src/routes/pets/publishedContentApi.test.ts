import { expect, test } from 'vitest'
import type { DesignerPetActionRecord } from '#api/designerPetApi.ts'
import { petLibrary } from '#model/purse/petContent.ts'
import { PET_ACTION_PRESETS } from '#page/pets/petActions.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()

test('active records are published under a new version, an action with its pivot as origin', async () => {
  const published = () => as.pupil.get<{ version: string; actions: unknown[] }>('/content/pet-actions')
  const before = await published()
  const wave: DesignerPetActionRecord = {
    ...PET_ACTION_PRESETS[0],
    actionKey: 'wave',
    origin: 'library',
    pivot: 'top',
  }
  as.service.inWorld(() => petLibrary().actions.push(wave, { ...wave, actionKey: 'draft', status: 'disabled' }))
  const after = await published()
  expect(after.actions.slice(before.actions.length)).toMatchObject([{ actionKey: 'wave', origin: 'top' }])
  expect(after.version).not.toBe(before.version)
})
