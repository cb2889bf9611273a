import type { ReactNode } from 'react'
import type { ConceptionContent } from '#service/api/writingApi.ts'
import { insertNodes, mainNodes } from '../chain.ts'
import { HintNote } from '../pieces.tsx'
import styles from './article.module.css'
import { MARK_STATUS_LABELS, type MarkStatus, type OutlineAnchor, type OutlineProgress } from './outline.ts'

type ProgressProps = { anchors: readonly OutlineAnchor[]; progress: OutlineProgress }

export function OutlineProgressHeader({
  anchors,
  progress: { scope, done, partial, total, atIndex, note },
}: ProgressProps) {
  if (scope === 'none' || anchors.length === 0) return null
  return (
    <div className={styles.progress}>
      <p className="row spread">
        <b>构思进度</b>
        <b>
          {done + partial}/{total} 处
        </b>
      </p>
      <p>{atIndex < 0 ? '还没写到构思里的任何一步' : `已写到 ${anchors[atIndex]?.short}`}</p>
      {scope === 'paragraph' && <p className="small">（只按查过的段落算 —— 把最后一段也查一次，就能看到整篇写到哪）</p>}
      {note && <p className="small">{note}</p>}
    </div>
  )
}

const GLYPHS: Record<MarkStatus, string> = { done: '✓', partial: '◐', none: '○' }

export function OutlineStatusDot({ status }: { status?: MarkStatus }) {
  const label = (status && MARK_STATUS_LABELS[status]) || '这一步还没评到'
  return (
    <span className={styles.dot} data-status={status} role="img" aria-label={label} title={label}>
      {status && GLYPHS[status]}
    </span>
  )
}

export function OutlinePanel({ steps, anchors, progress }: ProgressProps & { steps: ConceptionContent }) {
  const { prompt, theme, materials, narrative, emotion, details, opening, ending } = steps
  const dot = (ref = '') =>
    anchors.some((anchor) => anchor.ref === ref) && <OutlineStatusDot status={progress.statusOf.get(ref)} />
  const bullets = (texts: (string | undefined)[] = []) =>
    texts.some(Boolean) && <ul>{texts.map((text, at) => text && <li key={at}>{text}</li>)}</ul>
  const main = mainNodes(narrative?.nodes)

  const sections: [title: string, content: ReactNode][] = [
    ['题目', prompt?.promptText && prompt.promptText + (prompt.targetWords ? `（目标 ${prompt.targetWords} 字）` : '')],
    ['主题句', theme?.sentence],
    ['素材', bullets(materials?.items?.map(({ text = '', purpose }) => (purpose ? `${text}（${purpose}）` : text)))],
    [
      '叙事线',
      main.length > 0 && (
        <ol key="line">
          {main.map(({ id, event, role, detail }, at) => (
            <li key={at}>
              {dot(id?.trim())}
              {event}
              {role === 'climax' && <b>（高潮）</b>}
              {role === 'turn' && '（转折）'}
              {detail === '详' && <span className="muted">·详写</span>}
            </li>
          ))}
        </ol>
      ),
    ],
    ['插叙', main.length > 0 && bullets(insertNodes(narrative?.nodes).map(({ event }) => event))],
    ['情感线', emotion?.points?.map(({ label, intensity }) => `${label ?? ''}${intensity ?? ''}分`).join(' → ')],
    ['细节', bullets(details?.items?.map(({ text }) => text))],
    [
      '首尾设计',
      (opening?.type || ending?.type) && (
        <>
          {opening?.type && (
            <p>
              {dot('opening')}开头：{opening.type}
            </p>
          )}
          {ending?.type && (
            <p>
              {dot('ending')}结尾：{ending.type}
            </p>
          )}
        </>
      ),
    ],
  ]
  const filled = sections.filter(([, content]) => content)
  if (filled.length === 0) return <HintNote>构思卡还是空的 —— 点上面「编辑」进去填几步，这里就有参考了。</HintNote>
  return filled.map(([title, content]) => (
    <section key={title}>
      <h3>{title}</h3>
      {content}
    </section>
  ))
}
