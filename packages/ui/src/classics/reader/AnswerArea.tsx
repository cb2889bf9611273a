import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { TextArea } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import type { ClassicsSentence } from '#service/api/classicsApi.ts'
import { useStore } from '#service/store.ts'
import { isLocked } from '../review/useReviews.ts'
import { type ChapterVisit, forgetIfKnown } from './useChapterVisit.ts'

const SAVE_STATES = { idle: '', saving: '保存中…', saved: '已保存', error: '保存失败' }

const TEXTS = {
  next: {
    finish: '写完，下一句',
    hint: '点「下一句」时自动保存，并帮你看看译得准不准',
    keys: 'Ctrl / ⌘ + Enter = 下一句',
    nudge: '译文框还是空的 —— 先译一句再点「下一句」。空的句子不会提交评判，也拿不到糖豆。',
  },
  last: {
    finish: '写完，评这句',
    hint: '点「评这句」时自动保存，并帮你看看译得准不准',
    keys: 'Ctrl / ⌘ + Enter = 评这一句',
    nudge: '译文框还是空的 —— 写完再点「评这句」；不想写这一句就点「回书目」。空的句子不会提交评判，也拿不到糖豆。',
  },
}

interface AnswerAreaProps {
  visit: ChapterVisit
  sentence: ClassicsSentence
  isLast: boolean
  back: ReactNode
  exit: ReactNode
}

/** The editor with its buttons: all that a key press draws again. */
export function AnswerArea({ visit, sentence, isLast, back, exit }: AnswerAreaProps) {
  const { keeper, isNudged } = visit
  useStore(keeper.changes)
  const saveState = useStore(keeper.saveState)
  const unsaved = keeper.unsaved()
  const dirty = Object.keys(unsaved).length > 0
  const stored = visit.sentences.map(({ index }) => keeper.savedOf(index))
  // Whoever comes back from the other mode left a copy behind, but the keeper still has its texts.
  useLayoutEffect(() => forgetIfKnown(visit.record, keeper.textOf), [visit.record, keeper])
  useUnsaved({ record: visit.record, dirty, draft: unsaved, stored, restore: keeper.takeBack })
  const editor = useRef<HTMLTextAreaElement>(null)
  const texts = isLast ? TEXTS.last : TEXTS.next
  const mark = visit.reviews.marks.get(sentence.index)
  const isDone = isLast && mark?.referenceUnlocked === true
  const canReveal = Boolean(sentence.zh) || isLocked(mark)

  const finish = () => visit.finish() || editor.current?.focus()
  const finishByKeys = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || !(event.ctrlKey || event.metaKey) || event.nativeEvent.isComposing) return
    event.preventDefault()
    finish()
  }

  return (
    <div className="cl-answer">
      <div className="cl-title">
        <h2>我的译文</h2>
        <span className="small">{texts.hint}</span>
        <span className={classes('small cl-save', saveState === 'error' && 'is-error')}>{SAVE_STATES[saveState]}</span>
      </div>
      <TextArea
        ref={editor}
        rows={3}
        placeholder="把这一句译成中文…"
        aria-label="我的译文"
        aria-invalid={isNudged || undefined}
        value={keeper.textOf(sentence.index)}
        onChange={(event) => visit.type(event.target.value)}
        onBlur={() => keeper.save()}
        onKeyDown={finishByKeys}
      />
      {isNudged && <Notice tone="bad">{texts.nudge}</Notice>}
      <div className="row">
        {back}
        <Button
          tone="primary"
          disabled={isDone}
          title={isDone ? '这一句已经评完（两次机会用完或已达标），不再提交' : undefined}
          onClick={firstClick(finish)}
        >
          {isDone ? '本章最后一句已评完' : texts.finish}
        </Button>
        <Button
          tone="quiet"
          disabled={!canReveal}
          title={canReveal ? undefined : '这一句的参考译文还在整理中'}
          onClick={() => (mark?.referenceUnlocked ? visit.reveal() : visit.setAskingReveal(true))}
        >
          看参考译文
        </Button>
        {isLast && exit}
        <span className="small cl-keys">{texts.keys}</span>
      </div>
    </div>
  )
}
