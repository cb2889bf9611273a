import { useState } from 'react'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { readingApi } from '#service/api/readingApi.ts'
import type { SessionState } from '../session/sessionState.ts'
import styles from './results.module.css'

const COUNTS = [
  ['correct', '对'],
  ['partial', '部分对'],
  ['wrong', '未对'],
  ['unfinished', '未作答（不扣分）'],
] as const

interface SliceSummaryProps {
  studentId: string
  sessionId: string
  state: SessionState
  /** Holds the page's message. */
  action: Action
}

export function SliceSummary({ studentId, sessionId, state, action }: SliceSummaryProps) {
  const { sentenceFrom, sentenceTo, passageId, passage } = state.session
  const { sentenceCount } = passage
  const { data: summary } = useAsyncData(() => readingApi.summary(studentId, sessionId), [studentId, sessionId])
  const { beans = 0, weeklyBeans = 0 } = state.reward ?? summary?.reward ?? {}
  const [nextId, setNextId] = useState<string | null>(null)
  const makeNext = () =>
    action.run(() => readingApi.createSession(studentId, passageId), {
      id: 'next',
      keepsNotice: true,
      onDone: (answer) => setNextId(answer.sessionId),
    })

  function wayOn() {
    if (typeof sentenceCount !== 'number') return null
    if (sentenceTo >= sentenceCount) {
      return (
        <>
          <p className="muted">
            全篇 {sentenceCount} 句已读完。逐句精读每篇只做一遍，想重读原文可回选文库点「预览全文」。
          </p>
          <ButtonLink tone="primary" to="/reading" data-scene-exit="1">
            回到选文库
          </ButtonLink>
        </>
      )
    }
    return nextId ? (
      <ButtonLink tone="primary" to={`/reading/session/${encodeURIComponent(nextId)}`}>
        开始下一分片 →
      </ButtonLink>
    ) : (
      <Button tone="primary" busy={action.busy('next')} onClick={makeNext}>
        开始下一分片
      </Button>
    )
  }

  return (
    <Card title={`本分片小结（第 ${sentenceFrom}~${sentenceTo} 句）`}>
      {summary ? (
        <ul className={styles.counts}>
          {COUNTS.map(([key, label]) => (
            <li key={key} data-count={key}>
              <b>{summary[key]}</b>
              {label}
            </li>
          ))}
        </ul>
      ) : (
        <p className="muted">小结加载中…</p>
      )}
      {(beans > 0 || weeklyBeans > 0) && (
        <Notice tone="ok">
          🎉 整篇读完！获得 {beans} 颗糖豆{weeklyBeans > 0 && `，本周精读计划达成再奖励 ${weeklyBeans} 颗`}，已存入钱包
        </Notice>
      )}
      <div className="row spread">{wayOn()}</div>
    </Card>
  )
}
