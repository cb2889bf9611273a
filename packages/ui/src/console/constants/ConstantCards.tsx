import { CAPABILITY_DECAY_DEFAULT, CAPABILITY_DIMENSIONS, CAPABILITY_SATURATION_K_DEFAULT } from '#domain/dimensions.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { type Action, ActionNotice } from '#kit/data/useAction.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import { capabilityTuningApi } from '#service/api/capabilityTuningApi.ts'
import { bind, FormGrid, TextField } from '../shared/EditForm.tsx'
import entries from '../shared/entries.module.css'
import { type ConstantsForm, DECAY_RANGE, K_RANGE, overridesOf, rangeText, recomputeText } from './constantsForm.ts'

type FormProps = { form: Pick<Draft<ConstantsForm>, 'draft' | 'set'> }

const EXAMPLES = [50, 100, 200, 300, 500, -100, -200].map((net) => {
  const score = 50 + 50 * Math.tanh(CAPABILITY_SATURATION_K_DEFAULT * net)
  return `${String(net).replace('-', '−')} ⇒ ${score.toFixed(1)}`
})

export const SaturationCard = ({ form }: FormProps) => (
  <Card title="饱和系数 k" actions={<Chip tone="ok">唯一参与计分</Chip>}>
    <div className={entries.inset}>
      <code>gradeScore = 50 + 50 × tanh(k × 累计增减分 × 衰减)</code>
      <p>{`默认 ${CAPABILITY_SATURATION_K_DEFAULT}（定标：约 200 次作答 ⇒ 累计净额 100 ⇒ 80 分）：`}</p>
      <p className="row">
        <span className="small">累计净额 ⇒ 分数</span>
        {EXAMPLES.map((example) => (
          <Chip key={example}>{example}</Chip>
        ))}
      </p>
      <p className="small">答错同样往下累计，分数不会降到 0。</p>
    </div>
    <p className="small">
      k 越大，曲线越陡：新手涨得快、更早接近满分，高分段的区分度也更小。k
      越小，曲线越平：要多练一阵才拉得开差距，高分始终够得着。
    </p>
    <p className="small">
      这个旋钮只决定累计值怎样映射到 0~100。想让老学生在新学年还有成长空间，请调衰减，不要调大 k。
    </p>
    <FormGrid>
      <TextField
        label={`k（${rangeText(K_RANGE)}，默认 ${CAPABILITY_SATURATION_K_DEFAULT}）`}
        type="number"
        step={0.0001}
        {...K_RANGE}
        {...bind(form, 'k')}
      />
    </FormGrid>
  </Card>
)

const FACTOR = { type: 'number', step: 0.01, ...DECAY_RANGE }

export function DecayCard({ form }: FormProps) {
  const { decay, overrides } = form.draft
  const override = (dimension: string, text: string) =>
    form.set((now) => ({ ...now, overrides: { ...now.overrides, [dimension]: text } }))
  return (
    <Card title="升学年衰减系数" note="家长端点「升学年」时,各维度累乘该系数(持久化因子,不被重算覆盖)。">
      <p className="small">
        2026-11-02
        起，它是唯一会主动压低分数的机制：学年池不再进入公式，升学年本身不再掉分，新学年的起点低多少只看这个系数。
      </p>
      <FormGrid>
        <TextField label={`统一系数(默认 ${CAPABILITY_DECAY_DEFAULT})`} {...FACTOR} {...bind(form, 'decay')} />
      </FormGrid>
      <h3>逐维度覆盖(留空 = 用统一系数)</h3>
      <FormGrid columns={4}>
        {CAPABILITY_DIMENSIONS.map((dimension) => (
          <TextField
            key={dimension}
            label={dimension}
            placeholder={decay}
            {...FACTOR}
            value={overrides[dimension] ?? ''}
            onChange={(text) => override(dimension, text)}
          />
        ))}
      </FormGrid>
      <p className="small">
        {`已覆盖 ${overridesOf(form.draft).length} / ${CAPABILITY_DIMENSIONS.length} 项。范围 ${rangeText(DECAY_RANGE)};大于 1 一律按 1 处理(不允许借"衰减"把分数调高)。`}
      </p>
    </Card>
  )
}

export const RetiredCards = ({ form }: FormProps) => (
  <>
    <Card
      className="dimmed"
      title="旧线性增益 K / 证据量收缩 n₀ / 先验中位 P0 / 覆盖度 γ"
      actions={<Chip>已停用</Chip>}
    >
      <p>🔴 2026-11-02 起这四项都不参与任何计算。</p>
      <p className="small">
        旧线性增益 K 属于求平均的旧口径 <code>50 + K × 累计增减分 ÷ 次数</code>，改成累加后就不用了；n₀、P0、γ
        是更早的口径 <code>(H·n + 50·n₀)/(n+n₀) × 覆盖度^γ</code> 的三个旋钮，如今掌握度已完全退出能力分。
      </p>
      <p className="small">输入框已移除，只回显库内历史值 —— 保留输入框只会让人以为还能调。</p>
      <FormGrid columns={4}>
        <TextField label="旧线性增益 K（已停用）" disabled readOnly {...bind(form, 'gain')} />
        <TextField label="n₀（已停用）" disabled readOnly {...bind(form, 'n0')} />
        <TextField label="P0（已停用）" disabled readOnly {...bind(form, 'p0')} />
        <TextField label="γ（已停用）" disabled readOnly {...bind(form, 'gamma')} />
      </FormGrid>
    </Card>
    <Card className="dimmed" title="`deltaAccum` 累加上限" actions={<Chip tone="warn">必须为 0 · 只读</Chip>}>
      <p className="small">
        累加口径下，它钳住的是唯一的计分输入：上限不为
        0，累计净额就会被截断，超出的部分永久丢失，分数从此停在钳制点上。所以本页不提供输入框，以前「改回 20
        即可回滚」的办法也不再成立。
      </p>
      <FormGrid columns={4}>
        <TextField label="上限（只读）" disabled readOnly {...bind(form, 'cap')} />
      </FormGrid>
    </Card>
  </>
)

export function RecomputeCard({ action }: { action: Action }) {
  const recompute = (dryRun: boolean) =>
    action.run(() => capabilityTuningApi.recomputeBaseline({ dryRun }), { done: recomputeText })
  return (
    <Card title="存量基线重算">
      <p className="small">
        <code>gradeScore</code>{' '}
        是派生值。换口径后，老学生的记录里仍是旧值（或者没有值），不重算就会显示「尚未生成学年评估 ·
        待重算」，看上去像丢了数据。
      </p>
      <p className="small">
        重算只改派生值：幂等，可以反复执行，不删除任何记录，也不动掌握度。请先试算，看看涉及多少学生。
      </p>
      <p className="small">
        它不重建 <code>deltaAccum / deltaCount</code>（前者是唯一的计分输入，后者只表示有没有证据）。2026-11-02 之前被
        ±20 硬上限截掉的部分，要另用后端的维护脚本 <code>scripts/rebuild-delta-baseline --apply --backup</code>{' '}
        重建，而且须等新版本上线之后，否则旧代码会按旧公式写回去。
      </p>
      <p className={entries.doubtful}>
        {'⚠️ `deltaCount` 尚未写入时全站 11 维会集体变「未评估」（一条 Δ 证据都没有）—— 那不是这个按钮能修的。'}
      </p>
      <div className="row">
        <Button disabled={action.busy()} onClick={() => recompute(true)}>
          {action.busy() ? '处理中...' : '试算（不写库）'}
        </Button>
        <Button tone="soft" disabled={action.busy()} onClick={() => recompute(false)}>
          正式重算
        </Button>
        <ActionNotice of={action} />
      </div>
    </Card>
  )
}
