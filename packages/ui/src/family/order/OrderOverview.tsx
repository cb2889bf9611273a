import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import styles from './KnowledgeOrderPage.module.css'
import { conclusionOf, type OrderCounts, type RequirementRow, saveHintOf, stageScopeText } from './knowledgeOrder.ts'

interface OverviewProps {
  counts: OrderCounts
  inScope: readonly RequirementRow[]
  isDirty: boolean
  saving: boolean
  onSave: () => void
}

export function OrderOverview({ counts, inScope, isDirty, saving, onSave }: OverviewProps) {
  const { total, arranged, stale, rest } = counts
  const facts = [
    ['未安排', rest],
    ...(stale > 0 ? [['已失效', stale]] : []),
    ['当前范围', `${stageScopeText(inScope)} · ${inScope.length} 条`],
    ['排序规则', '薄弱优先'],
  ]
  return (
    <Card>
      <div className={styles.figures}>
        <Stat label="已安排学习项" value={arranged} unit={`/ ${total} 条`}>
          <p className="small">该学科课标全部可练条目</p>
          {stale > 0 && <p className={styles.warning}>{stale} 条已失效，未计入上面的条数</p>}
        </Stat>
        <dl className={styles.facts}>
          {facts.map(([label, value]) => (
            <div key={label}>
              <dt className="small">{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      </div>
      <Bar label="已安排学习项" value={arranged} max={total} />
      <p className="small">
        已安排 {arranged} · 未安排 {rest}
      </p>
      <div className={styles.conclusion}>
        <p>{conclusionOf(counts)}</p>
        <Button tone="primary" busy={saving} disabled={!isDirty} title={saveHintOf(isDirty, stale)} onClick={onSave}>
          {saving ? '保存中…' : '保存顺序'}
        </Button>
      </div>
    </Card>
  )
}
