import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { formatPercent } from '#kit/format.ts'
import { type Draft, useDraft } from '#kit/forms/useDraft.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { type PromotionConfig, paymentsAdminApi } from '#service/api/paymentsAdminApi.ts'
import { type PetSpeciesOption, petAdminApi } from '#service/api/petAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, FormGrid, SelectField, TextField } from '../shared/EditForm.tsx'
import { ToggleField } from '../shared/ToggleField.tsx'
import { formatLocalDateTime } from '../shared/times.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits, sendable } from '../shared/withEdits.ts'
import { type CampaignForm, formToPromotion, promotionToForm, refillMark, speciesLabel } from './campaigns.ts'

export function PromoConfigAdminPage() {
  const action = useTimedAction(3000)
  const [confirm, confirmation] = useConfirm()
  const config = useAsyncData(() => paymentsAdminApi.config(), [])
  const species = useAsyncData(() => petAdminApi.speciesOptions(), [])
  const promotion: Partial<PromotionConfig> = config.data?.promotion ?? {}

  const answered = promotionToForm(promotion)
  const mark = config.loaded ? refillMark(answered) : null
  const [filled, setFilled] = useState({ mark, values: answered })
  if (filled.mark !== mark) setFilled({ mark, values: answered })
  const form = useDraft(filled.values, filled.mark)
  useUnsavedForm(form, leavingQuestion('配置'))

  const save = async () => {
    const wanted = formToPromotion(form.draft)
    if (typeof wanted === 'string') return action.tell(wanted, 'bad')
    const { extraPct } = wanted
    // "5" is mostly meant as 5 %.
    if (
      extraPct > 1 &&
      !(await confirm(`额外比例 ${extraPct} 表示充值多送 ${formatPercent(extraPct)}，确定这样保存？`))
    )
      return
    const stored = async () => promotionToForm((await paymentsAdminApi.config()).promotion ?? {})
    const send = async (values: typeof form.draft) => {
      await paymentsAdminApi.setConfig({ promotion: sendable(formToPromotion(values)) })
      return values
    }
    action.run(() => saveEdits(form, stored, send), {
      done: '优惠活动配置已保存(立即生效,新订单按新优惠计算)',
      failed: '保存失败: ',
      onDone: (values) => {
        form.markSaved(form.draft, values)
        config.reload()
      },
    })
  }

  if (config.error) return <LoadErrorState message={config.error} onRetry={config.reload} />
  if (!config.loaded) return <LoadingState />

  return (
    <ConsoleFrame narrow title="优惠活动配置" badge="限时充值优惠 + 首充送宠物 + 分享奖励" notices={action}>
      <EditForm saveText="保存配置" savingText="保存中…" saving={action.busy()} onSave={save}>
        <BonusCard form={form} />
        <GiftCard form={form} species={species.data ?? []} />
        <ShareCard form={form} stored={promotion} />
      </EditForm>
      {confirmation}
    </ConsoleFrame>
  )
}

interface CampaignProps {
  form: Draft<CampaignForm>
}

function BonusCard({ form }: CampaignProps) {
  return (
    <Card title="限时充值优惠" aria-label="限时充值优惠">
      <FormGrid columns={2}>
        <ToggleField label="活动开关" {...bind(form, 'limitedEnabled')} />
        <TextField
          label="额外比例"
          type="number"
          min={0}
          step={0.01}
          placeholder="额外比例(0.5=多送50%)"
          hint="活动期间到账 = 套餐积分 × (1 + 额外比例)"
          {...bind(form, 'extraPct')}
        />
        <TextField label="开始" type="datetime-local" {...bind(form, 'startAt')} />
        <TextField label="结束" type="datetime-local" {...bind(form, 'endAt')} />
      </FormGrid>
    </Card>
  )
}

function GiftCard({ form, species }: CampaignProps & { species: PetSpeciesOption[] }) {
  const chosen = species.find(({ speciesId }) => speciesId === form.draft.speciesId)
  return (
    <Card title="首次充值送宠物" aria-label="首次充值送宠物">
      <ToggleField label="活动开关" hint="独立时段,与上面的加赠积分互不影响" {...bind(form, 'giftEnabled')} />
      <FormGrid columns={2}>
        <SelectField
          label="赠送品种"
          options={[
            { value: '', label: '— 请选择 —' },
            ...species.map((option) => ({ value: option.speciesId, label: speciesLabel(option) })),
          ]}
          hint={chosen?.status === 'disabled' && <Chip tone="warn">该品种已停用,建议换一个</Chip>}
          {...bind(form, 'speciesId')}
        />
        <TextField
          label="首单最低金额"
          type="number"
          min={0}
          step={1}
          hint="元(0 = 任意金额的首单都送)"
          {...bind(form, 'minYuan')}
        />
        <TextField label="开始" type="datetime-local" {...bind(form, 'giftStartAt')} />
        <TextField label="结束" type="datetime-local" {...bind(form, 'giftEndAt')} />
      </FormGrid>
      <p className="small">
        <Stressed text="判定锚 = 「该家庭此前没有任何已入账的充值订单」,按**户**只触发一次;触发时家庭下**每个孩子各一只**, 已有主力宠的孩子把新宠收进图鉴(不替换主力)。活动期间补审核的老订单按支付时间落窗; 首充时家庭还没有孩子则记待发,家长下次打开优惠活动页时自动补发(仅活动期内)。" />
      </p>
    </Card>
  )
}

function ShareCard({ form, stored: { startAt, endAt } }: CampaignProps & { stored: Partial<PromotionConfig> }) {
  const shown = (time?: string) => formatLocalDateTime(time, { missing: '—' })
  return (
    <Card title="分享奖励" aria-label="分享奖励">
      <FormGrid columns={2}>
        <ToggleField label="奖励开关" {...bind(form, 'shareEnabled')} />
        <TextField
          label="奖励比例"
          type="number"
          min={0}
          max={1}
          step={0.01}
          placeholder="奖励比例(0.1=10%)"
          hint="推荐者得被邀人充值正常换算积分的该比例"
          {...bind(form, 'shareRewardPct')}
        />
      </FormGrid>
      <p className="small">
        {
          '奖励基数 = 金额 × creditsPerYuan(正常换算),套餐赠送与限时加赠不计入奖励范围;被邀人充值入账后即发放,家长端流水记「分享奖励」。'
        }
        {(startAt || endAt) && `当前已配置时段:${shown(startAt)} ~ ${shown(endAt)}`}
      </p>
    </Card>
  )
}
