import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import type { RewardRule, RewardSlotRow } from '#service/api/currencyAdminApi.ts'
import styles from '../currency.module.css'
import { checkRewardRule, describeRewardRule, rewardRuleFields } from './rewardRules.ts'

interface RewardSlotProps {
  row: RewardSlotRow
  pending?: RewardRule
  busy: boolean
  onChange: (rule: RewardRule) => void
  onSave: () => void
  onRestore: () => void
}

export function RewardSlot({ row, pending, busy, onChange, onSave, onRestore }: RewardSlotProps) {
  const rule = pending ?? row.effective
  const problem = checkRewardRule(rule, row)
  return (
    <li className={styles.slot}>
      <div>
        <div className="row">
          <b>{row.label}</b>
          {row.isVariant && <Chip>例外</Chip>}
          {row.changed && <span className={styles.amber}>已改（出厂 {describeRewardRule(row.defaultRule)}）</span>}
          {row.broken && <span className={styles.red}>配置损坏，已回落出厂</span>}
        </div>
        <p className="small">{row.note}</p>
        <p className="small">
          代码 <code>{row.key}</code> · 单笔上限 {row.maxAmount}
          {!row.zeroAllowed && ' · 不许设 0'}
        </p>
      </div>
      <div>
        <RewardRuleEditor rule={rule} maxAmount={row.maxAmount} onChange={onChange} />
        {problem && (
          <p className={styles.red} role="alert">
            {problem}
          </p>
        )}
      </div>
      <div className="row">
        <Button tone="soft" small disabled={busy || !pending || problem !== null} onClick={onSave}>
          保存
        </Button>
        <Button tone="quiet" small disabled={busy || !row.changed} onClick={onRestore}>
          恢复默认
        </Button>
      </div>
    </li>
  )
}

export function RewardRuleEditor(props: { rule: RewardRule; maxAmount: number; onChange: (rule: RewardRule) => void }) {
  const fields = rewardRuleFields(props.rule)
  if (fields.length === 0) return <span className="small">无法编辑</span>
  return (
    <div className="row">
      {fields.map(({ label, value, max = props.maxAmount, changed }) => (
        <Field key={label} label={label} className={styles.ruleField}>
          <NumberInput min={0} max={max} value={value} onChange={(typed) => props.onChange(changed(typed ?? 0))} />
        </Field>
      ))}
    </div>
  )
}
