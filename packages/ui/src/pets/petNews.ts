import type { PetExpGrant } from '#service/api/attemptsApi.ts'

type Listener<News> = (news: News) => void

/** Whoever shows a pet listens; a listener that fails keeps nothing from the others. */
export function createChannel<News>() {
  const listeners = new Set<Listener<News>>()
  return {
    tell(news: News): void {
      for (const listener of [...listeners]) {
        try {
          listener(news)
        } catch (failure) {
          reportError(failure)
        }
      }
    },
    /** Returns the function that removes the listener. */
    listen(listener: Listener<News>): () => void {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

const events = createChannel<string>()
const expGrants = createChannel<PetExpGrant>()

/** Tells every pet on the screen that something happened: "correct", "levelup". */
export const emitPetEvent = events.tell
export const onPetEvent = events.listen

/** Hands experience that an answer earned to the pet on the screen. */
export function notifyPetExpGrant(grant: PetExpGrant | null | undefined): void {
  if (grant?.granted === true) expGrants.tell(grant)
}
export const onPetExpGrant = expGrants.listen
