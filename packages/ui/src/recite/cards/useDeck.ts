/*
 * Runs a deck of cards: which card is up, which side shows, what has been typed and how each card
 * was judged. Typing or revealing leads to the back, `judge` records the verdict and moves on, and
 * `restart`, `review` and `drillWeak` replace the whole deck. Peeks and results go to `progress`,
 * while the verdicts here only serve the counts of this run.
 */
import { answersOf, itemKeyOf, letterKeyOf, type ReciteItem, usesTypingSlots, writeHit } from '../model/recite.ts'
import type { ReciteProgress } from '../model/useReciteProgress.ts'
import { useDelay, useRun } from '../model/useRun.ts'

const FLIP_DELAY_MS = 480
const MAX_TYPED_LETTERS = 40

type Verdict = 'know' | 'forgot' | 'peeked'

interface DeckState {
  /** A snapshot: later progress doesn't change it. */
  items: readonly ReciteItem[]
  label: '' | '复习' | '待加强'
  position: number
  verdicts: Readonly<Record<string, Verdict>>
  isBack: boolean
  letters: string
  typing: 'idle' | 'typing' | 'bad' | 'ok'
  /** Typed right, and about to turn by itself. */
  isTurning: boolean
}

/**
 * Goes into each new deck and follows each judgement, so that no letters and no pending turn reach
 * the next card.
 */
const UNTOUCHED_CARD = { isBack: false, letters: '', typing: 'idle', isTurning: false } as const
const HIT = { typing: 'ok', isTurning: true } as const

const deckOf = (items: readonly ReciteItem[], label: DeckState['label'] = ''): DeckState => ({
  items,
  label,
  position: 0,
  verdicts: {},
  ...UNTOUCHED_CARD,
})

export type Deck = ReturnType<typeof useDeck>

export function useDeck(shown: readonly ReciteItem[], progress: ReciteProgress) {
  const [state, change] = useRun(shown, deckOf(shown))
  const { position, verdicts, letters, typing } = state
  // Undefined once the position has passed the last item, or when the deck is empty. The functions
  // below then do nothing with a card.
  const card = state.items.at(position)
  const count = (verdict: Verdict) => Object.values(verdicts).filter((given) => given === verdict).length
  useDelay(() => change({ isBack: true, isTurning: false }), state.isTurning ? FLIP_DELAY_MS : null)

  function reveal() {
    if (!card) return
    // Turning a card that was already typed right is no peek, so it starts no lock.
    if (typing !== 'ok') progress.markPeek(card)
    change({ isBack: true, typing: typing === 'typing' ? 'idle' : typing })
  }

  return {
    ...state,
    card,
    isReview: state.label === '复习',
    know: count('know'),
    peeked: count('peeked'),
    weak: count('forgot') + count('peeked'),
    restart: () => change(deckOf(shown)),
    review: (queue: readonly ReciteItem[]) => change(deckOf(queue, '复习')),
    drillWeak: (weak: readonly ReciteItem[]) => change(deckOf(weak.length > 0 ? weak : shown, '待加强')),
    reveal,
    showFront: () => change({ isBack: false }),
    judge(rated: 'know' | 'forgot') {
      if (!card) return
      // "Know" during a running lock is turned into `peeked` and settled as a failure with its own
      // cause. Items without typing slots skip this check.
      const isLocked = usesTypingSlots(card) && progress.lockLeft(card, Date.now()) > 0
      const verdict = rated === 'know' && isLocked ? 'peeked' : rated
      progress.settle(card, verdict === 'know', verdict === 'peeked' ? 'peek' : 'forgot')
      change({ verdicts: { ...verdicts, [itemKeyOf(card)]: verdict }, position: position + 1, ...UNTOUCHED_CARD })
    },
    type(text: string) {
      if (!card) return
      const typed = text.replace(/[^a-z]/gi, '').slice(0, MAX_TYPED_LETTERS)
      if (typed && writeHit(card, typed)) return change({ letters: typed, ...HIT })
      // Letters are called wrong only when they are as many as the longest answer needs: for
      // "colour | color", five wrong letters still count as typing, six as bad.
      const isFull = answersOf(card).every((answer) => typed.length >= letterKeyOf(answer).length)
      change({ letters: typed, typing: isFull ? 'bad' : 'typing' })
    },
    enter() {
      // Enter judges even a short attempt. With no letters it reveals the answer, which counts as
      // a peek.
      if (card && letters) change(writeHit(card, letters) ? HIT : { typing: 'bad' })
      else reveal()
    },
    onFocus: () => typing === 'idle' && change({ typing: 'typing' }),
    onBlur: () => typing === 'typing' && change({ typing: 'idle' }),
  }
}
