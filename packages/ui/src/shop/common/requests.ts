import type { Outcome } from '#service/api/walletApi.ts'

/** The answer to a request that moves beans or goods; a refusal is thrown, with its reason or the fallback. */
export async function granted<Answer extends Outcome>(request: Promise<Answer>, fallback: string) {
  const answer = await request
  if (!answer.ok) throw new Error(answer.reason || fallback)
  return answer
}

export function reloadAll(...loads: readonly { reload: () => void }[]): void {
  for (const { reload } of loads) reload()
}
