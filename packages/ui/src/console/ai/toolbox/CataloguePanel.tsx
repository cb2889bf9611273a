/*
 * Fetches the list of models that the chosen entry's provider offers and shows the limits of each.
 * Every model is compared with the registry to mark whether it is already registered. The list
 * stays as fetched when another entry is chosen, until the next run succeeds, and the line above
 * it names the address and entry it came from.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { aiToolboxApi, type RemoteModel } from '#service/api/aiToolboxApi.ts'
import shared from '../ai.module.css'
import type { ModelProviderEntry } from '../registry.ts'
import { type PanelProps, StartRow, useToolRun } from './pieces.tsx'
import styles from './toolbox.module.css'

interface CataloguePanelProps extends PanelProps {
  /** Nothing while the registry isn't known. */
  entries: ModelProviderEntry[] | null
}

export function CataloguePanel({ isShown, model, action, entries }: CataloguePanelProps) {
  // Reads `model` when the button is clicked, so choosing another entry asks for nothing by
  // itself.
  const [result, run] = useToolRun(action, () => aiToolboxApi.remoteModels(model))
  // Must stay below the hooks, which React needs in the same order on every render, hidden or not.
  if (!isShown) return null
  const models = result?.models ?? []
  // Matches either name: with the entry `{ model: 'own', remoteModel: 'far' }` both "own" and
  // "far" count as registered. Without a known registry the result is undefined rather than false.
  const isRegistered = (id: string) => entries?.some((entry) => entry.model === id || entry.remoteModel === id)
  return (
    <>
      <Card>
        <StartRow action={action} label="拉取模型目录" running="拉取中…" onStart={run}>
          直接回答「这个模型上下文多大、输出上限多少、能不能吃图、思考档位有哪些」—— 管理端填 max_tokens 不该再靠猜
        </StartRow>
        {result && (
          <p className="small">
            来源 <code>{result.baseUrl}/models</code>
            {` · 条目「${result.label}」· ${models.length} 个模型 · ${result.elapsedMs}ms`}
          </p>
        )}
      </Card>
      <ul className={shared.list}>
        {models.map((remote) => (
          <RemoteModelCard key={remote.id} remote={remote} isRegistered={isRegistered(remote.id)} />
        ))}
      </ul>
    </>
  )
}

/**
 * An undefined `isRegistered` hides the badge altogether, so a registry that couldn't be read
 * doesn't make every model look unregistered.
 */
function RemoteModelCard({ remote, isRegistered }: { remote: RemoteModel; isRegistered?: boolean }) {
  // Joins `['low', 'high']` to "low/high". A missing list and an empty one both give the dash,
  // whereas the numeric limits use `??`, so a 0 there is shown as 0.
  const listed = (values?: string[]) => values?.join('/') || '—'
  return (
    <li className={`card ${shared.entry}`}>
      <div className={shared.facts}>
        <b className="mono">{remote.id}</b>
        {remote.name && <span className="muted">{remote.name}</span>}
        {isRegistered !== undefined && (
          <Chip tone={isRegistered ? 'ok' : 'warn'}>{isRegistered ? '已登记' : '未登记'}</Chip>
        )}
      </div>
      <p className={styles.limits}>
        <span>上下文 {remote.contextWindow ?? '—'}</span>
        <span>输出上限 {remote.maxOutputTokens ?? '—'}</span>
        <span>输入 {listed(remote.inputModalities)}</span>
        <span>输出 {listed(remote.outputModalities)}</span>
        <span>思考档位 {listed(remote.effortLevels)}</span>
        {remote.defaultEffort && <span>默认 {remote.defaultEffort}</span>}
      </p>
    </li>
  )
}
