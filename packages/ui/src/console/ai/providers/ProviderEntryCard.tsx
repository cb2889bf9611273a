import { AI_PROVIDER_LABELS } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import styles from '../ai.module.css'
import { isDecisionEntry, type ModelProviderEntry } from '../registry.ts'
import { cardResultText } from './providerForm.ts'
import type { ProviderTests } from './useProviderTests.ts'

const NO_SAFETY_HINT =
  '该条模型的文本生成未带 safety_check。面向公众提供服务时官方要求开启；是否开启是「合规 vs 延迟/成本」的运营取舍，故此处只做可见化提示，不强制'

interface ProviderEntryCardProps {
  entry: ModelProviderEntry
  tests: ProviderTests
  onCopy: () => void
  onEdit: () => void
  onDelete: () => void
}

export function ProviderEntryCard({ entry, tests, onCopy, onEdit, onDelete }: ProviderEntryCardProps) {
  const { model, label, provider, baseUrl, apiKey, remoteModel, builtin } = entry
  const result = tests.resultOf(entry)
  return (
    <li className={classes('card', styles.entry)}>
      <div className={styles.facts}>
        <h3>{label || model}</h3>
        {builtin && <Chip tone="warn">内置默认</Chip>}
        {entry.enabled === false && <Chip tone="bad">已停用</Chip>}
        <Chip>{AI_PROVIDER_LABELS[provider] ?? provider}</Chip>
        {isDecisionEntry(entry) ? <Chip tone="warn">决策通道 · 非文本生成</Chip> : <TextBadges entry={entry} />}
        {remoteModel && remoteModel !== model && <span className="small">→ {remoteModel}</span>}
        <span className={classes('mono muted', styles.end)}>
          {baseUrl || (provider === 'deepseek' ? '(env DEEPSEEK_BASE_URL)' : '(未填)')}
        </span>
      </div>
      <div className={styles.facts}>
        <div>
          <p className="muted">
            模型名: {model}
            {apiKey ? ' · API Key 已填' : ' · API Key 用 env 默认'}
          </p>
          <p role="status" className={result?.ok ? styles.ok : styles.bad}>
            {result && cardResultText(result)}
          </p>
        </div>
        <div className={classes('row', styles.end)}>
          <Button small busy={tests.runsFor(entry)} disabled={tests.isBusy} onClick={() => tests.start(entry)}>
            测试连通
          </Button>
          <Button small onClick={onCopy}>
            复制
          </Button>
          <Button small onClick={onEdit}>
            编辑
          </Button>
          <Button small tone="danger" disabled={builtin} onClick={onDelete}>
            删除
          </Button>
        </div>
      </div>
    </li>
  )
}

function TextBadges({ entry: { stream, safetyCheck } }: { entry: ModelProviderEntry }) {
  return (
    <>
      {stream !== false && <Chip>流式 SSE</Chip>}
      {safetyCheck === true ? (
        <Chip tone="ok">内容安全审查</Chip>
      ) : (
        <Chip tone="warn" title={NO_SAFETY_HINT}>
          未开安全审查
        </Chip>
      )}
    </>
  )
}
