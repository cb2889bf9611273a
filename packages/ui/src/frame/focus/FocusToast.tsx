import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation } from 'react-router'
import styles from './FocusToast.module.css'

export interface FocusNews {
  text: string
  tone: 'penalty' | 'ok'
  /** Tells one piece of news from the next of the same text. */
  at: number
}

const SHOWN_MS = { ok: 4000, penalty: 3000 }

interface FocusToastProps {
  news: FocusNews
  /** A question has opened, which the explanation would cover. */
  asking: boolean
  onDone: () => void
}

/** Tells what happened to the pupil's focus score. A deduction explains itself when asked, and stays for the reading. */
export function FocusToast({ news, asking, onDone }: FocusToastProps) {
  const [explained, setExplained] = useState(false)
  useEffect(() => {
    if (asking) setExplained(false)
  }, [asking])
  const { pathname } = useLocation()
  /** Where the explanation was opened: the reading ends with that page. */
  const [readAt, setReadAt] = useState(pathname)
  const end = useEffectEvent(onDone)
  useEffect(() => {
    if (explained && readAt !== pathname) end()
  }, [explained, readAt, pathname])
  useEffect(() => {
    if (explained) return
    const timer = setTimeout(() => end(), SHOWN_MS[news.tone])
    return () => clearTimeout(timer)
  }, [explained, news])

  return (
    <div className={styles.place} role="status">
      {news.tone === 'ok' ? (
        <p className={`${styles.toast} ${styles.ok}`}>{news.text}</p>
      ) : (
        <button
          type="button"
          className={`${styles.toast} ${styles.penalty}`}
          aria-expanded={explained}
          onClick={() => {
            setReadAt(pathname)
            setExplained(!explained)
          }}
        >
          {news.text}
          <span className={styles.more}>{explained ? '收起 ▲' : '点击查看原因 ▾'}</span>
        </button>
      )}
      {explained && <Explanation onClose={() => setExplained(false)} />}
    </div>
  )
}

function Explanation({ onClose }: { onClose: () => void }) {
  return (
    <button type="button" className={styles.explanation} onClick={onClose}>
      <strong>📋 专注力扣分原因</strong>
      <span>
        学习时切出会触发<b>失焦监控</b>
        （未成年人保护机制）：窗口切走（切到其他应用/后台）扣「专注力」能力 1
        分；答题会话或专项训练中点其他菜单离开需确认,确认后扣 2 分；点击「结束学习」但未学满当日科目时长也会扣 1 分。
      </span>
      <span className={styles.rules}>
        · 该机制需家长在「行为监控」页同意启用后才生效；
        <br />· 失焦扣分在<b>答题会话</b>与<b>专项训练的练习页</b>
        （逐句精读会话、名著翻译阅读器）中生效,学习时请保持窗口专注;
        <br />· <b>专项训练本次连续学满 30 分钟后离开不扣这 2 分</b>
        （打点只算窗口在前台且页面可见的时间；回选文库/书目后重新计）；
        <br />· 家长可在「行为监控」页查看今日扣分次数与发生时间。
      </span>
    </button>
  )
}
