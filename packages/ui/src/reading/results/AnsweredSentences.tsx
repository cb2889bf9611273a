import { ChevronDown } from 'lucide'
import { type ReactNode, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ReadingSentenceItem } from '#service/api/readingApi.ts'
import { answeredItems, type SessionState } from '../session/sessionState.ts'
import { Analysis, GradingProgress, KeyPoints, SLOT_NAMES } from './EntryBlocks.tsx'
import { entryOf } from './entry.ts'
import styles from './results.module.css'

interface AnsweredProps {
  state: SessionState
  renderText: (text: string) => ReactNode
}

export function AnsweredSentences({ state, renderText }: AnsweredProps) {
  const [isOpen, setOpen] = useState(false)
  const { sentenceFrom, sentenceTo } = state.session
  const items = answeredItems(state.session).reverse()
  if (items.length === 0) return null
  const open = (
    <Button aria-haspopup="dialog" onClick={() => setOpen(true)}>
      查看全部
    </Button>
  )
  return (
    <>
      <Card title="已完成句子" note={`共 ${items.length} 句`} actions={open} />
      <Dialog
        open={isOpen}
        title="已完成句子"
        note={`第 ${sentenceFrom}~${sentenceTo} 句 · 共 ${items.length} 句`}
        width={720}
        className={withNoCopy(styles.dialog)}
        onClose={() => setOpen(false)}
      >
        <div>
          {items.map((item, at) => (
            <Entry key={item.sentenceIndex} item={item} isNewest={at === 0} state={state} renderText={renderText} />
          ))}
        </div>
      </Dialog>
    </>
  )
}

function Entry({
  item,
  isNewest,
  state,
  renderText,
}: AnsweredProps & { item: ReadingSentenceItem; isNewest: boolean }) {
  const { sentenceIndex: index, myAnswers, answerSlots } = item
  const { result, isSkipped, isGraded, beans, status, tag } = entryOf(item, state)
  const answered = (['thought', 'translation'] as const).filter((key) => myAnswers?.[key])
  return (
    <details className={styles.entry} open={isNewest}>
      <summary>
        <b>第 {index} 句</b>
        <span className="small">{status}</span>
        <span className={styles.tags}>
          <Chip tone={tag.tone}>{tag.text}</Chip>
          {beans > 0 && (
            <Chip tone="ok" title="文言单句糖豆：80 分以上 1 颗，90 分以上 2 颗">
              🫘 +{beans}
            </Chip>
          )}
          <Icon of={ChevronDown} size={16} />
        </span>
      </summary>
      <div className={styles.body}>
        <p className={styles.serif}>{renderText(item.sentenceText)}</p>
        {answered.length > 0 && (
          <section className={styles.mine}>
            <h3>我的作答</h3>
            {answered.map((key) => (
              <p key={key} className="keep-lines">
                <span className={styles.label}>
                  {answerSlots?.find((slot) => slot.key === key)?.label || SLOT_NAMES[key]}
                </span>
                {myAnswers?.[key]}
              </p>
            ))}
          </section>
        )}
        {isSkipped && <p className="muted">本句没有作答内容，未计分（不影响继续答题）</p>}
        {!isGraded && !isSkipped && <GradingProgress live={state.live[index]} />}
        {result && <KeyPoints result={result} />}
        <Analysis feedback={state.feedback[index]} />
      </div>
    </details>
  )
}
