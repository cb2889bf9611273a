/*
 * Shows the passage as a card that unfolds on demand, with the sentence now being read kept in the
 * middle of the scrolling list. What it displays is derived from the session on each render; its
 * own state is just whether it is open. That flag drives two effects, one closing the card on a
 * press outside and one placing the scroll position. The active sentence is rendered through the
 * marks passed in, the others as plain text.
 */
import { useEffect, useRef, useState } from 'react'
import { MorphemeLegend } from '#english/MorphemeText.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useEscape } from '#kit/dialogs/layers.ts'
import type { ReadingSession } from '#service/api/readingApi.ts'
import styles from './session.module.css'
import { sliceView } from './sessionState.ts'
import type { SentenceMarks } from './useSentenceMarks.tsx'

export function PassagePanel({ session, marks }: { session: ReadingSession; marks: SentenceMarks }) {
  const { current, passageLength } = sliceView(session)
  const active = current?.sentenceIndex
  const sentences = session.passage.sentences ?? []
  // Counts the sentences after the active one: with 9 in the passage and number 4 active, 5
  // remain. Without a current sentence it is 0, which hides the scrolling hint.
  const below = active === undefined ? 0 : passageLength - active
  const [isOpen, setOpen] = useState(false)
  const card = useRef<HTMLElement>(null)
  const list = useRef<HTMLElement>(null)

  useEscape(() => setOpen(false), isOpen)
  useEffect(() => {
    if (!isOpen) return
    // The toggle button lies inside the card, so pressing it does not close the panel here.
    // Otherwise the click that follows would find it closed and open it again.
    const closeFromOutside = ({ target }: PointerEvent) => card.current?.contains(target as Node) || setOpen(false)
    document.addEventListener('pointerdown', closeFromOutside)
    return () => document.removeEventListener('pointerdown', closeFromOutside)
  }, [isOpen])
  useEffect(() => {
    // An undefined active index matches no element, so the list keeps its position.
    const block = isOpen && list.current?.querySelector(`[data-sent="${active}"]`)?.getBoundingClientRect()
    if (!block || !list.current) return
    const { top, height } = list.current.getBoundingClientRect()
    // Shifts the list so that the block sits in its middle. With the list at top 100 and 300 high,
    // and a block at top 500 and 40 high, this adds 500 - 100 - 130 = 270.
    list.current.scrollTop += block.top - top - (height - block.height) / 2
  }, [isOpen, active])

  const toggles = (
    <>
      {marks.canShow && (
        <ChipButton on={marks.areShown} onClick={marks.toggle}>
          标记 {marks.areShown ? '开' : '关'}
        </ChipButton>
      )}
      <Button small aria-expanded={isOpen} onClick={firstClick(() => setOpen(!isOpen))}>
        {isOpen ? '收起' : '展开'}
      </Button>
    </>
  )
  // After the last sentence nextIndex can lie one past the end, so it is capped at the length of
  // the passage.
  const note = `全篇 ${passageLength} 句 · 读到第 ${Math.min(session.nextIndex, passageLength)} 句`
  return (
    <Card ref={card} title="原文" note={note} actions={toggles} className={styles.panel}>
      {isOpen && (
        <div className={styles.unfolded}>
          {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, also by the keyboard */}
          <section ref={list} className={styles.passage} aria-label="原文" tabIndex={0}>
            {sentences.map(({ index, text, paragraphIndex }, at) => (
              <p
                key={index}
                data-sent={index}
                aria-current={index === active || undefined}
                className={classes(
                  index <= session.currentIndex && styles.read,
                  paragraphIndex !== sentences[at - 1]?.paragraphIndex && styles.paragraph,
                )}
              >
                {index === active ? marks.withBoth(text) : text}
              </p>
            ))}
          </section>
          <div className="row spread">
            {marks.areShown && <MorphemeLegend />}
            {below > 0 && <span className="small">原文区可滚动 · 下方还有 {below} 句</span>}
          </div>
        </div>
      )}
    </Card>
  )
}
