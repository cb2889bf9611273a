import { useState } from 'react'
import { Notice } from '#kit/controls/Notice.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { capabilityTuningApi } from '#service/api/capabilityTuningApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { EditForm } from '../shared/EditForm.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { DecayCard, RecomputeCard, RetiredCards, SaturationCard } from './ConstantCards.tsx'
import { type ConstantsForm, constantsFormOf, decayOf, refusalOf } from './constantsForm.ts'

const INTRODUCTION = (
  <>
    十一个能力分都按 <code>50 + 50 × tanh(k × 累计增减分 × 升学年衰减)</code> 计算。<b>这是累加，不是平均</b>
    ：分数只看累计净额，越练越高，不会被过去的作答次数摊薄；tanh 只是把没有上限的累计值压进
    0~100，所以分数永远不会封顶。能调的只有「升学年衰减」和「饱和系数 k」；旧线性 K、n₀、P0、γ
    和累加上限在换口径后已不参与计分，这里只读回显。
  </>
)

const DEFAULTS = constantsFormOf({})

export function CapabilityDecayAdminPage() {
  const decay = useAsyncData(() => capabilityTuningApi.getDecay())
  const gamma = useAsyncData(() => capabilityTuningApi.getCoverExponent())
  const n0 = useAsyncData(() => capabilityTuningApi.getEvidencePriorN0())
  const p0 = useAsyncData(() => capabilityTuningApi.getEvidencePriorP0())
  const cap = useAsyncData(() => capabilityTuningApi.getDeltaAccumCap())
  const k = useAsyncData(() => capabilityTuningApi.getSaturationK())
  const gain = useAsyncData(() => capabilityTuningApi.getScoreGainK())
  const reads = [decay, gamma, n0, p0, cap, k, gain]
  // The form is filled from the first answers only.
  const [filling, fill] = useState<ConstantsForm | null>(null)
  const form = useDraft(filling ?? DEFAULTS)
  const saving = useTimedAction(3000)
  const recomputing = useAction()

  if (reads.some(({ loading }) => loading)) return <LoadingState />
  const failed = reads.find(({ error }) => error)
  if (failed?.error) return <LoadErrorState message={failed.error} onRetry={failed.reload} />
  const retired = { gain: gain.data, n0: n0.data, p0: p0.data, gamma: gamma.data, cap: cap.data }
  if (!filling) fill(constantsFormOf({ decay: decay.data, k: k.data, ...retired }))

  function saveCapabilityConstants() {
    const refusal = refusalOf(form.draft)
    if (refusal) return saving.tell(refusal, 'bad')
    const stored = async () => {
      const [decay, k] = await Promise.all([capabilityTuningApi.getDecay(), capabilityTuningApi.getSaturationK()])
      return constantsFormOf({ decay, k, ...retired })
    }
    const write = async (constants: typeof form.draft) => {
      await capabilityTuningApi.setDecay(decayOf(constants))
      await capabilityTuningApi.setSaturationK(Number(constants.k))
      return constants
    }
    saving.run(() => saveEdits(form, stored, write), {
      done: '已保存(k 对下一次维度重算生效;已产生的分数不回溯)',
      onDone: (constants) => {
        form.markSaved(form.draft, constants)
        decay.reload()
        k.reload()
      },
    })
  }

  return (
    <ConsoleFrame narrow title="能力维度口径" badge={INTRODUCTION}>
      {reads.every(({ data }) => !data) && (
        <Notice>尚未配置过 —— 当前全部使用代码默认值(下方已填出默认值,可直接保存覆盖)。</Notice>
      )}
      {Number(form.draft.cap) > 0 && (
        <Notice tone="warn">
          ⚠️ 检测到 <code>capability_delta_accum_cap = {form.draft.cap}</code>
          {
            '（非 0）。 在累加口径下它必须为 0：`ΣΔ` 被钳住之后，再练多少也涨不上去，全站分数会停在钳制点对应的分上，永远无法接近满分。请立刻把它置 0 （本页不提供输入框，需由脚本或数据库改回）。'
          }
        </Notice>
      )}
      <EditForm saving={saving.busy()} onSave={saveCapabilityConstants} beside={<ActionNotice of={saving} />}>
        <SaturationCard form={form} />
        <DecayCard form={form} />
        <RetiredCards form={form} />
      </EditForm>
      <RecomputeCard action={recomputing} />
    </ConsoleFrame>
  )
}
