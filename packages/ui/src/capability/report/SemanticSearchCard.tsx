/*
 * Offers a free-text search over learning content and lists the matching knowledge points and
 * questions. A user setting decides whether the card appears at all. A submit sends the trimmed
 * text, and the result is stored together with that text. Results give way to the busy state
 * during a new search and are then drawn by a separate component.
 */
import { Search } from 'lucide'
import { type FormEvent, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { formatPercent } from '#kit/format.ts'
import { reportsApi, type SemanticSearchResult } from '#service/api/reportsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { Section } from './AnalysisCard.tsx'
import styles from './ReportPage.module.css'

const SEARCH_NODE_TYPE_LABELS = {
  subject: '学科',
  stage: '学段',
  module: '模块',
  knowledge_point: '考点',
  concept: '概念',
  theorem_formula: '定理/公式',
  misconception: '易错点',
}

/**
 * The query is kept beside its hits, so that the message about finding nothing names what was
 * searched and not what has been typed since.
 */
type Found = SemanticSearchResult & { query: string }

export function SemanticSearchCard() {
  const isOffered = useAsyncData(() => userSettingsApi.getSemanticQuery(), [])
  const [text, setText] = useState('')
  const [found, setFound] = useState<Found | null>(null)
  const action = useAction()
  // The card stays hidden while the setting is loading or isn't exactly true. If the setting can't
  // be read, the card is shown all the same. This return must come after the hooks above, as React
  // needs them to run in the same order on each render.
  if (!isOffered.error && isOffered.data?.enabled !== true) return null

  const query = text.trim()
  function search(event: FormEvent) {
    event.preventDefault()
    // Text of nothing but spaces trims to an empty string and sends no request.
    if (!query) return
    action.run(() => reportsApi.semanticSearch(query, 8), {
      reads: true,
      // Missing lists become empty ones, because the hits are counted by `length` without a
      // further check.
      onDone: (result) => setFound({ query, knowledge: result?.knowledge ?? [], questions: result?.questions ?? [] }),
    })
  }

  return (
    <Card title="语义搜索" note="用自然语言查孩子的学习内容,如「一元二次方程的解法」">
      <form className={styles.search} onSubmit={search}>
        <Input
          aria-label="语义搜索"
          placeholder="输入要查询的知识点或题目关键词…"
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
        <Button type="submit" tone="soft" icon={Search} busy={action.busy()} disabled={!query}>
          {action.busy() ? '搜索中…' : '搜索'}
        </Button>
      </form>
      <ActionNotice of={action} />
      {found && !action.busy() && <Hits found={found} hasFailed={action.notice !== null} />}
    </Card>
  )
}

function Hits({ found: { query, knowledge, questions }, hasFailed }: { found: Found; hasFailed: boolean }) {
  // After a failure an empty result says nothing, since ActionNotice already speaks and "not
  // found" would mislead. Hits left from an earlier search are still shown then.
  if (knowledge.length + questions.length === 0) {
    return !hasFailed && <p className="muted">未找到与「{query}」相关的内容(向量检索未就绪或暂无匹配数据)。</p>
  }
  // The headings count all hits in the answer, but at most six are listed: eight points give the
  // heading 8 and six rows. `correct` has three states, and a value that is neither true nor false
  // means not yet answered.
  return (
    <div className={styles.analysis}>
      {knowledge.length > 0 && (
        <Section title={`知识点 ${knowledge.length}`} half>
          {knowledge.slice(0, 6).map(({ nodeId, name, nodeType, text }) => (
            <div key={nodeId}>
              <b>{name}</b> {nodeType && <Chip>{entryOf(SEARCH_NODE_TYPE_LABELS, nodeType) ?? nodeType}</Chip>}
              {text && <p className="small">{text}</p>}
            </div>
          ))}
        </Section>
      )}
      {questions.length > 0 && (
        <Section title={`相关题目 ${questions.length}`} half>
          {questions.slice(0, 6).map(({ questionId, correct, distance }) => (
            <p key={questionId} className="row">
              题目 #{questionId.slice(-6)}
              <i className={styles.dot} data-correct={correct} />
              <span className="small">
                {correct ? '曾答对' : correct === false ? '曾答错' : '未作答'} · 相似度 {formatPercent(distance)}
              </span>
            </p>
          ))}
        </Section>
      )}
    </div>
  )
}
