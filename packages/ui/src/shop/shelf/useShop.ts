import { useEffect } from 'react'
import { isOneOf } from '#domain/lookup.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { loadPetContent } from '#pets/petContent.ts'
import { tellPetChanged, usePetEventListener } from '#pets/petNews.ts'
import { petApi } from '#service/api/petApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { useMoney } from '../common/useMoney.ts'

/** What the pet's own panels do with goods, as the pet on the screen tells it. */
const GOODS_USED = ['feed', 'clean', 'play', 'levelup']

/** What shelf, backpack and prizes share: the loaded data, and one message line for all their actions. */
export function useShop(studentId: string) {
  const profile = useAsyncData(() => studentsApi.me(), [])
  const pet = useAsyncData(() => petApi.state(studentId), [studentId])
  // Goods may have been published since the sign-in, and their drawings with them.
  useEffect(() => void loadPetContent(), [])
  const backpack = useAsyncData(() => walletApi.inventory(studentId), [studentId])
  usePetEventListener((event) => isOneOf(GOODS_USED, event) && backpack.refresh())
  return {
    studentId,
    ...useMoney(studentId),
    shelf: useAsyncData(() => walletApi.shopItems(studentId), [studentId]),
    backpack,
    prizes: useAsyncData(() => walletApi.gifts(studentId), [studentId]),
    profile,
    pet: {
      ...pet,
      reload() {
        pet.reload()
        tellPetChanged()
      },
    },
    /** On whom frames and clothes are shown. */
    wearers: { avatar: profile.data?.[0]?.avatar, petSpeciesId: pet.data?.pet?.speciesId },
    action: useAction(studentId),
  }
}

export type Shop = ReturnType<typeof useShop>
