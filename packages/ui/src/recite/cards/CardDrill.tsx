/*
 * Runs a deck of cards: turn the card over, judge it, and at the end offer another round. All
 * progress lives in the deck passed in; the buttons and the keyboard call the same methods on it.
 * When the deck has no card left, a closing view replaces the card and picks its advice from the
 * deck's counts. The list of weak rows stays below in either case and supplies the cards for the
 * extra round.
 */
import { useEffect, useEffectEvent } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { noteWordOf, usesTypingSlots } from '../model/recite.ts'
import type { ReviewRow } from '../model/reciteSchedule.ts'
import { WordNotePanel } from '../note/WordNotePanel.tsx'
import { RunProgress } from '../page/RunProgress.tsx'
import stage from '../page/stage.module.css'
import { FlipCard } from './FlipCard.tsx'
import type { Deck } from './useDeck.ts'
import { WeakList } from './WeakList.tsx'

interface CardDrillProps {
  deck: Deck
  setName: string
  /** Of the card in front. */
  lockLeft: number
  weakRows: readonly ReviewRow[]
  /** By the print preview: the keys are not meant for the card. */
  isCovered: boolean
}

export function CardDrill({ deck, setName, lockLeft, weakRows, isCovered }: CardDrillProps) {
  const { card, isBack, isReview, know, weak } = deck
  useCardKeys(deck, isCovered)
  // While lockLeft is above 0 on a card with typing slots, the button's label says that the pass
  // will not count. The call is still judge('know'), so the label itself enforces nothing.
  return (
    <>
      <Card className={stage.stage}>
        <RunProgress
          position={deck.position}
          length={deck.items.length}
          prefix={isReview ? '复习 ' : ''}
          tally={isReview ? `升档 ${know} · 待重练 ${weak}` : `记住 ${know} · 待加强 ${weak}`}
        />
        {card ? (
          <>
            <FlipCard item={card} deck={deck} setName={setName} lockLeft={lockLeft} />
            <div className={stage.actions}>
              <Button disabled={!isBack} onClick={() => deck.judge('forgot')}>
                没记住 <kbd>←</kbd>
              </Button>
              <Button tone="primary" disabled={!isBack} onClick={() => deck.judge('know')}>
                {lockLeft > 0 && usesTypingSlots(card) ? '看过了 · 不计通过' : '记住了'} <kbd>→</kbd>
              </Button>
            </div>
            <p className={stage.hint}>
              敲得出来才算会 —— 可以敲字，也可以在纸上写；翻面看过答案后 30 分钟内答对不计通过。
            </p>
            {isBack && <WordNotePanel word={noteWordOf(card)} />}
          </>
        ) : (
          <DeckDone deck={deck} onDrillWeak={() => deck.drillWeak(weakRows.map(({ it }) => it))} />
        )}
      </Card>
      <WeakList rows={weakRows} />
    </>
  )
}

function useCardKeys(deck: Deck, isCovered: boolean) {
  // An effect event sees the deck and isCovered of the latest render, although the listener below
  // is attached once.
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (isCovered) return
    // In a text field the space and arrow keys belong to typing, and inside a modal dialog they
    // belong to the dialog.
    if (event.target instanceof Element && event.target.closest('input, textarea, [aria-modal]')) return
    if (event.key === ' ') {
      // Keeps the space bar from scrolling the page while it turns the card.
      event.preventDefault()
      if (deck.isBack) deck.showFront()
      else deck.reveal()
    }
    // The arrows follow the rule of the disabled buttons: no judging before the back has been
    // seen. On the front they do nothing.
    if (deck.isBack && event.key === 'ArrowRight') deck.judge('know')
    if (deck.isBack && event.key === 'ArrowLeft') deck.judge('forgot')
  })
  // The wrapper gives one stable function, so the cleanup removes exactly the listener that was
  // added.
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKey(event)
    window.addEventListener('keydown', listener)
    return () => window.removeEventListener('keydown', listener)
  }, [])
}

/**
 * The order of the tests matters: the last line is reached only in a first run with weak cards. A
 * review with weak 2 stops at the second test, a first run with weak 0 at the third.
 */
function adviceOf({ isReview, weak }: Deck): string {
  if (isReview && weak === 0) return '这一批都还在，档位已经往后推了一格 —— 下次到期再回来。'
  if (isReview) return `还有 ${weak} 条这次没写出来，10 分钟后可以再练一遍；在那之前它们会一直挂在下面的清单里。`
  if (weak === 0) return '全记住了。明天再从头过一遍，隔一天还能写出来才算真会。'
  return '先把下面清单里这几条单独再过两遍，它们才是今天的有效练习量。'
}

function DeckDone({ deck, onDrillWeak }: { deck: Deck; onDrillWeak: () => void }) {
  // Any peeked card changes two things: a notice explains why those do not count yet, and the
  // drill button speaks of cards to strengthen instead of cards not remembered. With weak at 0
  // that button is absent and restart is the one way on.
  const { isReview, know, weak, peeked } = deck
  return (
    <div className={stage.done}>
      <h2>
        {isReview
          ? `复习完成：${deck.items.length} 条里 ${know} 条还写得出来`
          : `这一摞走完了：记住 ${know} 条，待加强 ${weak} 条`}
      </h2>
      <p className="muted">{adviceOf(deck)}</p>
      {peeked > 0 && (
        <Notice tone="warn">
          {`其中 ${peeked} 条是翻面看过答案后自评记住的 —— 30 分钟内不算通过，过半小时再写一遍才算数。`}
        </Notice>
      )}
      <div className={stage.actions}>
        {weak > 0 && (
          <Button tone="primary" onClick={onDrillWeak}>
            {peeked > 0 ? `只背待加强的（${weak}）` : `只背没记住的（${weak}）`}
          </Button>
        )}
        <Button tone="quiet" onClick={deck.restart}>
          {isReview ? '结束复习' : '重做这一卷'}
        </Button>
      </div>
    </div>
  )
}
