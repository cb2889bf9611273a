/*
 * Draws the two cards above the question list: one shows the counts for each tier and doubles as
 * the tier filter, the other edits the gate's policy. Neither keeps state of its own. Values come
 * in as props and choices go back through callbacks, so the page stays the owner of the filter,
 * the gate's draft and the saving.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import type { RightsGateState, RightsStats } from '#service/api/copyrightAdminApi.ts'
import { bind, TextField } from '../shared/EditForm.tsx'
import entries from '../shared/entries.module.css'
import { GATE_FIELDS, type GateField, type GateForm } from './gateForm.ts'
import styles from './rights.module.css'
import { RIGHTS_TIER_LABELS, RIGHTS_TIERS } from './rightsTiers.ts'

/**
 * Counts of manual 3 and exam_import 2 give "manual=3 · exam_import=2". Missing or empty counts
 * give an empty text, on which the callers' fallback texts rely.
 */
const pairs = (counts: Record<string, number> | undefined): string =>
  Object.entries(counts ?? {})
    .map(([key, count]) => `${key}=${count}`)
    .join(' · ')

interface TierCardProps {
  stats: RightsStats | undefined
  /**
   * A plain string because it can also be untagged, which is no tier but selects questions that
   * lack the field.
   */
  tier: string
  onChoose: (tier: string) => void
}

/**
 * Until the statistics arrive the chips stand with zeros and can already be clicked; the line of
 * text below them is left out.
 */
export function TierCard({ stats, tier: chosen, onChoose }: TierCardProps) {
  // A click on the chosen chip takes the filter back. With R2 chosen, clicking R3 switches to R3,
  // and clicking R2 clears the choice.
  const toggle = (tier: string) => ({ on: tier === chosen, onClick: () => onChoose(tier === chosen ? '' : tier) })
  return (
    <Card title="档位分布与供给占比">
      <div className="row">
        {RIGHTS_TIERS.map((tier) => (
          <ChipButton key={tier} title="点击按该档筛题" {...toggle(tier)}>
            {`${RIGHTS_TIER_LABELS[tier]}:全库 ${stats?.byTier?.[tier] ?? 0} · 投放 ${stats?.byTierSupply?.[tier] ?? 0}(${stats?.supplyRatio?.[tier] ?? 0}%)`}
          </ChipButton>
        ))}
        <ChipButton {...toggle('untagged')}>未打标(缺字段):{stats?.missingField ?? 0}</ChipButton>
      </div>
      {stats && (
        <p className="small">
          {`来源构成:${pairs(stats.byOriginKind) || '—'} · 投递审计:${pairs(stats.deliveryLast7d) || '近 7 日无投递审计记录'}`}
          {stats.gate && (
            <>
              {` · 闸门:部署闸 ${stats.gate.deployEnabled ? '开' : '关'} ∧ 运营闸 = `}
              {stats.gate.enforcing ? (
                <b className={entries.bad}>执法中</b>
              ) : (
                <b className={entries.doubtful}>影子模式(只记日志不拦截)</b>
              )}
            </>
          )}
        </p>
      )}
    </Card>
  )
}

interface GateCardProps {
  /**
   * Undefined until the first successful load; the save button stays disabled that long.
   */
  gate: RightsGateState | undefined
  form: Draft<GateForm>
  busy: boolean
  onTick: (enabled: boolean) => void
  onSave: () => void
}

export function GateCard({ gate, form, busy, onTick, onSave }: GateCardProps) {
  // Both calls are needed. The patch changes the tick that is shown, while onTick tells the page
  // that the operator set it. Without the latter, a save with the deployment switch off would
  // leave the choice out.
  const tick = (enabled: boolean) => {
    form.patch({ enabled })
    onTick(enabled)
  }
  return (
    <Card
      title="分级闸门(§5.2 梯度表,configs.copyright_gate)"
      note={
        gate && `部署闸 COPYRIGHT_GATE_ENABLED = ${gate.deployEnabled};部署闸为 false 时无论此处怎么配都只跑影子模式。`
      }
    >
      <div className={styles.gate}>
        <Checkbox checked={form.draft.enabled} onChange={({ target }) => tick(target.checked)}>
          运营闸 enabled
        </Checkbox>
        {(Object.keys(GATE_FIELDS) as GateField[]).map((field) => (
          <TextField key={field} label={GATE_FIELDS[field]} inputMode="numeric" {...bind(form, field)} />
        ))}
        {/* Until the gate has answered the fields hold placeholders, which must not overwrite the policy. */}
        <Button disabled={busy || !gate} onClick={onSave}>
          保存闸门配置
        </Button>
      </div>
    </Card>
  )
}
