import { useRef } from 'react'
import { scrollerOf } from '#kit/scrolling.ts'

const GAP = 16
const TRIES = 4

/** Brings a card just below the rail. The rail sticks only on the way, so both are measured again after each step. */
function scrollToCard(find: () => { card?: HTMLElement; rail: HTMLElement | null }, tries = TRIES): void {
  requestAnimationFrame(() => {
    const { card, rail } = find()
    if (!card) return
    const scroller = scrollerOf(card)
    let line = scroller?.getBoundingClientRect().top ?? 0
    if (rail) {
      const { height, bottom } = rail.getBoundingClientRect()
      line = tries === TRIES ? line + (Number.parseFloat(getComputedStyle(rail).top) || 0) + height : bottom
    }
    const distance = card.getBoundingClientRect().top - line - GAP
    if (Math.abs(distance) <= 2 || tries === 0) return
    ;(scroller ?? window).scrollBy({ top: distance, behavior: 'instant' })
    scrollToCard(find, tries - 1)
  })
}

/** Knows where the cards and the rail are. */
export function useCardScroll() {
  const rail = useRef<HTMLElement>(null)
  const cards = useRef(new Map<string, HTMLElement>())
  const waitingId = useRef<string>(null)
  const scroll = (id: string) => scrollToCard(() => ({ card: cards.current.get(id), rail: rail.current }))
  return {
    rail,
    register: (id: string, card: HTMLElement | null) => {
      if (card) cards.current.set(id, card)
      else cards.current.delete(id)
    },
    scrollTo: (id: string) => {
      waitingId.current = id
      scroll(id)
    },
    /** A page's picture has arrived, which may have moved things. Only a card that is still the wanted one is sought. */
    scrollAgain: (activeId: string) => {
      if (waitingId.current === activeId) scroll(activeId)
      waitingId.current = null
    },
  }
}
