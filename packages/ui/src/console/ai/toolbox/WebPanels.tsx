/*
 * Searches the web and fetches single pages, each in its own panel with its own fields and last
 * result. The search lists its hits as cards that carry a trust mark, a relevance score and, if
 * asked for, the page's text. A successful run replaces the whole earlier result; a failed one
 * leaves it standing. Long texts are cut for display only, and the lengths shown are those of the
 * full text.
 */
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { aiToolboxApi, type SearchHit } from '#service/api/aiToolboxApi.ts'
import { NumberField, TextField } from '../../shared/EditForm.tsx'
import shared from '../ai.module.css'
import { TextBox } from '../TextBox.tsx'
import { type PanelProps, StartRow, useToolRun } from './pieces.tsx'
import styles from './toolbox.module.css'
import { authorityMark } from './toolbox.ts'

/**
 * Both the starting count and what an emptied or zero count falls back to.
 */
const DEFAULT_COUNT = 10

export function SearchPanel({ isShown, model, action }: PanelProps) {
  const [query, setQuery] = useState('')
  const [count, setCount] = useState(DEFAULT_COUNT)
  const [needContent, setNeedContent] = useState(false)
  const [oriQuestion, setOriQuestion] = useState('')
  // Every field is read at the moment of the click. An empty original question is left out, while
  // the query goes out exactly as typed.
  const [result, run] = useToolRun(action, () =>
    aiToolboxApi.search({ model, query, count, needContent, oriQuestion: oriQuestion || undefined }),
  )
  // The fields above live in this component, so hiding it by returning null keeps them, where
  // unmounting it would reset them.
  if (!isShown) return null
  // Empty before the first answer, so the list can be drawn without a further check.
  const hits = result?.hits ?? []
  // The position is part of each card's key because one address may turn up twice among the hits,
  // and React needs keys that differ within a list.
  return (
    <>
      <Card>
        <div className={styles.query}>
          <TextField
            label="搜索词（≤128 字符，支持 site: / -site: / 引号短语）"
            placeholder='如 "已知函数 f(x)=x^2-2x" 2023 中考'
            value={query}
            onChange={setQuery}
          />
          <NumberField
            label="条数"
            min={1}
            max={50}
            value={count}
            onChange={(typed) => setCount(typed || DEFAULT_COUNT)}
          />
          <Checkbox checked={needContent} onChange={({ target }) => setNeedContent(target.checked)}>
            带回整页正文
          </Checkbox>
        </div>
        <TextField label="用户原问题（可选，改善 query 理解）" value={oriQuestion} onChange={setOriQuestion} />
        <StartRow action={action} label="搜索" running="搜索中…" needs={query} onStart={run}>
          rerank ≥1.5 视为高质量；权威 ≥3 才适合当出处
        </StartRow>
        {result && <p className="small">{`${hits.length} 条结果 · ${result.elapsedMs}ms`}</p>}
      </Card>
      <ul className={shared.list}>
        {hits.map((hit, at) => (
          <SearchHitCard key={`${at} ${hit.url}`} hit={hit} />
        ))}
      </ul>
    </>
  )
}

/**
 * Shows one hit and leaves out what it lacks: site name, date and page text appear only when
 * present, a missing title gets a placeholder, and the snippet stands in for an empty summary.
 */
function SearchHitCard({ hit }: { hit: SearchHit }) {
  // The mark supplies both the wording and the colour of the first chip, so the thresholds are
  // kept in `authorityMark` alone.
  const { text, tone } = authorityMark(hit.authority)
  // The date is cut to its first ten characters, which leaves "2023-06-07" of
  // "2023-06-07T09:00:00". At most 4000 characters of page text go into the document, though its
  // heading counts them all.
  return (
    <li className={`card ${shared.entry}`}>
      <div className={shared.facts}>
        <Chip tone={tone}>{text}</Chip>
        <span className="mono">rerank {hit.rerankScore?.toFixed(2)}</span>
        {hit.siteName && <Chip>{hit.siteName}</Chip>}
        {hit.date && <span className="small">{hit.date.slice(0, 10)}</span>}
      </div>
      <b>{hit.title || '(无标题)'}</b>
      <p className="mono muted">{hit.url}</p>
      <p>{hit.summary || hit.snippet}</p>
      {hit.content && (
        <details>
          <summary>整页正文（{hit.content.length} 字符）</summary>
          <TextBox>{hit.content.slice(0, 4000)}</TextBox>
        </details>
      )}
    </li>
  )
}

/**
 * Works on one address at a time. The address shown with the result is the one in the answer, so
 * it still names the fetched page after the field has been edited.
 */
export function FetchPanel({ isShown, model, action }: PanelProps) {
  const [address, setAddress] = useState('')
  // Spaces around a pasted address are removed here, not in the field. An address of spaces alone
  // never gets this far, since `StartRow` disables its button for it.
  const [page, run] = useToolRun(action, () => aiToolboxApi.fetchUrl({ model, url: address.trim() }))
  if (!isShown) return null
  // Shows up to 8000 characters of the page, twice what a search hit shows.
  return (
    <Card>
      <TextField
        label="页面 URL（http/https，不能带账号密码）"
        placeholder="https://..."
        value={address}
        onChange={setAddress}
      />
      <StartRow action={action} label="抓取" running="抓取中…" needs={address} onStart={run}>
        抓不到正文（登录墙 / 纯前端渲染）会直接报错，不会给你一个空页面
      </StartRow>
      {page && (
        <div className={styles.result}>
          <b>{page.title || '(无标题)'}</b>
          <p className="mono muted">{`${page.url} · ${page.content.length} 字符 · ${page.elapsedMs}ms`}</p>
          <TextBox>{page.content.slice(0, 8000)}</TextBox>
        </div>
      )}
    </Card>
  )
}
