import { useEffect, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { isEnter, UNAIDED } from '#kit/forms/keyboard.ts'
import { PeekLockBadge } from '../cards/PeekLockBadge.tsx'
import {
  firstLetterHintOf,
  itemKeyOf,
  mainAnswerOf,
  noteWordOf,
  otherAnswersText,
  type ReciteItem,
} from '../model/recite.ts'
import { WordNotePanel } from '../note/WordNotePanel.tsx'
import { RunProgress } from '../page/RunProgress.tsx'
import stage from '../page/stage.module.css'
import styles from './TypingTest.module.css'
import type { Feedback, TypingRun } from './useTypingTest.ts'

const asWritten = (typed: string) => typed.trim() || '（空）'

export function TypingTest({ test, lockLeft }: { test: TypingRun; lockLeft: number }) {
  return (
    <Card className={stage.stage}>
      <RunProgress
        position={test.position}
        length={test.items.length}
        tally={`未通过 ${test.misses.length}${test.retryList ? ' · 错题重练' : ''}`}
      />
      {test.item ? <Question item={test.item} test={test} lockLeft={lockLeft} /> : <TestDone test={test} />}
    </Card>
  )
}

function Question({ item, test, lockLeft }: { item: ReciteItem; test: TypingRun; lockLeft: number }) {
  const { feedback, isHintShown } = test
  const field = useRef<HTMLInputElement>(null)
  // Also with feedback: after a click on the button, Enter must still lead on.
  useEffect(() => field.current?.focus(), [item, test.items, feedback])

  return (
    <>
      <div className={styles.question}>
        <p className={stage.prompt}>{item.cn}</p>
        {item.pos && <i className="muted">{item.pos}</i>}
        {isHintShown && <p className={styles.letters}>{firstLetterHintOf(item)}</p>}
        {!feedback && <PeekLockBadge left={lockLeft} />}
      </div>
      <div className={styles.answer}>
        <div className={styles.line}>
          <Input
            ref={field}
            className={classes(feedback && (feedback.ok ? styles.right : styles.wrong))}
            aria-label="英文答案"
            placeholder="写出英文，回车提交"
            {...UNAIDED}
            value={test.input}
            readOnly={feedback !== null}
            onChange={({ target }) => test.type(target.value)}
            onKeyDown={(event) => {
              // An Enter held down would hand in one empty answer after another.
              if (!isEnter(event) || event.repeat) return
              if (feedback) test.next()
              else test.submit()
            }}
          />
          <Button tone="primary" disabled={feedback !== null} onClick={test.submit}>
            提交
          </Button>
        </div>
        {feedback ? (
          <Verdict item={item} feedback={feedback} />
        ) : (
          <div className={stage.actions}>
            <Button tone="quiet" onClick={firstClick(test.toggleHint)}>
              {isHintShown ? '收起提示' : '给首字母'}
            </Button>
            <Button tone="quiet" onClick={firstClick(test.skip)}>
              跳过
            </Button>
          </div>
        )}
      </div>
      {feedback && <WordNotePanel word={noteWordOf(item)} />}
      {test.waits && (
        <div className={stage.actions}>
          <Button tone="primary" onClick={test.next}>
            继续 <kbd>Enter</kbd>
          </Button>
        </div>
      )}
      <p className={stage.hint}>句末句号、大小写不扣分；有多种译法，写对一个就算对。</p>
    </>
  )
}

function Verdict({ item, feedback: { ok, locked, typed } }: { item: ReciteItem; feedback: Feedback }) {
  const others = otherAnswersText(item, ok ? typed : undefined)
  const headline = ok ? '对了' : `正确答案：${mainAnswerOf(item)}`
  return (
    <Notice tone={locked ? 'warn' : ok ? 'ok' : 'bad'}>
      <b>{locked ? '写对了，但这次不算通过' : headline}</b>
      {locked && <p>这项 30 分钟内翻面看过答案 —— 已放进待重练，等冷却走完再写一遍才算数。</p>}
      {!ok && <p>你写的是：{asWritten(typed)}</p>}
      {others && <p className={stage.others}>{others}</p>}
    </Notice>
  )
}

function TestDone({ test }: { test: TypingRun }) {
  const { misses } = test
  return (
    <div className={stage.done}>
      <h2>{`这一卷默完了：${test.items.length} 条，未通过 ${misses.length} 条`}</h2>
      <p className="muted">
        {misses.length === 0
          ? '全对。可以换一卷，或者明天再来一遍 —— 背默看的是"隔天还记得"。'
          : '下面这些是这次没通过的（写错的，以及看过答案、30 分钟内不算数的），先重练它们，再回整卷。'}
      </p>
      {misses.length > 0 && (
        <ol className={stage.rows}>
          {misses.map(({ item, typed, reason }) => (
            <li key={itemKeyOf(item)}>
              <span>{item.cn}</span>
              <span className="muted">{reason === 'peek' ? '看过答案 · 不算通过' : `你写：${asWritten(typed)}`}</span>
              <b lang="en">{mainAnswerOf(item)}</b>
            </li>
          ))}
        </ol>
      )}
      <div className={stage.actions}>
        {misses.length > 0 && (
          <Button tone="primary" onClick={test.retryMisses}>{`只练未通过的（${misses.length}）`}</Button>
        )}
        <Button tone="quiet" onClick={test.restart}>
          重做这一卷
        </Button>
      </div>
    </div>
  )
}
