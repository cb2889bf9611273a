import { useMemo } from 'react'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import type { PetRecord } from '#service/api/petApi.ts'
import { listPetGifts } from '#service/api/petGiftsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { groupPetInventory, itemsById } from '../petState.ts'

/** Backpack and gifts, asked for only while something shows them: the drawer, or what the pet wears. */
export function useBelongings(studentId: string, { outfit, accessories }: PetRecord, isDrawerOpen: boolean) {
  const worn = `${outfit ?? ''}|${(accessories ?? []).join(',')}`
  const inventory = useAsyncData(
    async () => (isDrawerOpen || worn !== '|' ? walletApi.inventory(studentId) : null),
    [studentId, isDrawerOpen, worn],
  )
  const gifts = useAsyncData(async () => (isDrawerOpen ? listPetGifts(studentId) : null), [studentId, isDrawerOpen])
  const rows = inventory.data
  return {
    ...useMemo(() => ({ goods: groupPetInventory(rows), itemById: itemsById(rows) }), [rows]),
    /** Nothing is known of the backpack yet, which is not the same as an empty one. */
    isAwaited: inventory.initialLoading,
    gifts: gifts.data?.enabled ? gifts.data : null,
    reload() {
      inventory.reload()
      gifts.reload()
    },
  }
}

export type Belongings = ReturnType<typeof useBelongings>
