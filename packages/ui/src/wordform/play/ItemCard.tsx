/*
 * Puts one item on a card: the prompt word, the question with its controls and, once there is a
 * result, the feedback. `ItemCard` owns the blanks, so the question edits the same state from
 * which the feedback learns what was given up. `Question` picks wording and controls by the item's
 * kind. Answers go out through `answering`, and its `result` comes back to lock the controls and
 * open the feedback.
 */
import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { WordformItem } from '#service/api/wordformApi.ts'
import { type Answering, Choices, SingleField, SlotFields } from './AnswerControls.tsx'
import { Feedback } from './Feedback.tsx'
import { formsOf, isFromChinese, WORDFORM_POS_LABELS } from './itemRules.ts'
import styles from './play.module.css'
import { type Blank, useBlanks } from './useBlanks.ts'

interface ItemProps {
  item: WordformItem
  answering: Answering
  marked: (word?: string) => ReactNode
}

interface ItemCardProps extends ItemProps {
  /** Names the item's place in its round. */
  record: string
  onNext: () => void
}

/** One item from question to verdict. What was typed goes with it, so each item needs a key of its own. */
export function ItemCard({ item, record, answering, marked, onNext }: ItemCardProps) {
  const { result } = answering
  // Called for choice items too, as a hook can't depend on the kind. The last argument ends the
  // unsaved state once the verdict is in.
  const blanks = useBlanks(item, record, result !== null)
  const fromChinese = isFromChinese(item)
  return (
    <Card className={styles.item}>
      <p className={styles.wordLine}>
        <b>{fromChinese ? (item.promptZh ?? item.family?.zh) : marked(item.from?.word)}</b>
        <Chip>{fromChinese ? '中文释义' : item.from?.posLabel}</Chip>
      </p>
      <Question item={item} answering={answering} marked={marked} blanks={blanks} />
      {result && <Feedback item={item} result={result} givenUp={blanks.map(({ gaveUp }) => gaveUp)} onNext={onNext} />}
    </Card>
  )
}

/**
 * An unknown kind, or one lacking the grid or slots it needs, draws no question at all, though the
 * card's word line still stands.
 */
function Question({ item, answering, marked, blanks }: ItemProps & { blanks: Blank[] }) {
  const { grid, slots } = item
  const source = <b>{marked(item.from?.word)}</b>
  const base = <b>{item.family?.base}</b>
  const target = <b>{item.targetPosLabel}</b>
  const options = item.options ?? []
  // Built for all kinds but rendered only for T2, T2C and T5. A T6 item without slots has no first
  // blank, which does no harm as long as this element isn't rendered.
  const single = <SingleField blank={blanks[0]} {...answering} />
  // Keeps the question line above its controls in the same way for the different kinds.
  const ask = (line: ReactNode, controls: ReactNode) => (
    <>
      <p className={styles.question}>{line}</p>
      {controls}
    </>
  )

  switch (item.kind) {
    case 'T1':
      return ask(
        <>
          在句子里，{source} {item.frame || '要改变词性'}，应该变成<b>什么词性</b>？
        </>,
        <Choices options={options} labels={WORDFORM_POS_LABELS} {...answering} />,
      )
    case 'T2':
    case 'T2C':
      return ask(<>把它变成 {target}：</>, single)
    case 'T3':
      return ask(
        <>
          {source} 的 {target} 形式是哪一个？
        </>,
        <Choices options={options} {...answering} />,
      )
    // The choices are the family's own forms of the target part of speech, not `item.options`. For
    // the family of 'use' and an adjective these would be 'useful' and 'useless'. A cell without a
    // word is drawn as the gap.
    case 'T4':
      if (!grid) return null
      return ask(
        <>
          把 {base} 这一家填进词性格：{target} 那一格该填什么？
        </>,
        <>
          <ul className={styles.grid}>
            {(grid.cells ?? []).map(({ posLabel, word }, at) => (
              <li key={at} className={word ? undefined : styles.toFill}>
                <span className="small">{posLabel}</span>
                <b>{word ? marked(word) : '？'}</b>
              </li>
            ))}
          </ul>
          <Choices options={formsOf(item, item.targetPos)} {...answering} />
        </>,
      )
    case 'T5':
      return ask(
        <>
          根据上面的中文，写出 {base} 这一家的 {target} 形式：
        </>,
        single,
      )
    // The number in the question counts the slots, and the blanks were made from the same list.
    case 'T6':
      if (!slots) return null
      return ask(
        <>
          根据上面的中文，写出这一家 <b>{slots.length}</b> 个词性的英文：
        </>,
        <SlotFields slots={slots} blanks={blanks} {...answering} />,
      )
    default:
      return null
  }
}
