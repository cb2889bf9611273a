import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { walletApi } from '#service/api/walletApi.ts'

/** The pupil's beans, in the purse and in the jar. Those of another window count as soon as one looks at this one. */
export function useMoney(studentId: string) {
  const wallet = useAsyncData(() => walletApi.wallet(studentId), [studentId])
  const savings = useAsyncData(() => walletApi.savings(studentId), [studentId])
  useReturn(wallet.refresh)
  useReturn(savings.refresh)
  return { wallet, savings }
}
