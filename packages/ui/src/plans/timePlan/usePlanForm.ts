import { useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { errorText } from '#kit/data/errorText.ts'
import { plansApi } from '#service/api/plansApi.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { forgetQuery } from '#service/queryCache.ts'
import { dayPlanKey } from '../dayPlan.ts'
import { PLAN_TIER_LABELS, type PlanTier, planTierOfDate } from '../subjectPlan.ts'
import {
  otherTier,
  type PlanForm,
  planFormOf,
  profileFieldsOf,
  subjectsOf,
  totalOf,
  withSuggestion,
  withTierCopied,
  withTotal,
} from './planForm.ts'

interface Message {
  text: string
  failed: boolean
}

const snapshotOf = (form: PlanForm): string => JSON.stringify(form)
const FALLBACK = '请稍后再试'

/** The time plan of one pupil while a parent edits it. */
export function usePlanForm(profile: StudentProfile, onSaved?: () => void) {
  const [form, setForm] = useState(() => planFormOf(profile))
  const [saved, setSaved] = useState(() => snapshotOf(form))
  const [tier, setTier] = useState<PlanTier>(() => planTierOfDate(todayKey()))
  const [busy, setBusy] = useState(false)
  const [message, setMessage] = useState<Message | null>(null)
  /** The minutes of a tier before the last suggestion. */
  const [baseline, setBaseline] = useState<{ tier: PlanTier; minutes: Record<string, number> } | null>(null)
  const [taken, setTaken] = useState(profile)
  const [causedReload, setCausedReload] = useState(false)
  const isDirty = snapshotOf(form) !== saved

  if (profile !== taken) {
    const stored = planFormOf(profile)
    setTaken(profile)
    setSaved(snapshotOf(stored))
    // A reload that this form itself brought about must not take away what has not been saved yet.
    if (!causedReload || !isDirty) setForm(stored)
    setCausedReload(false)
  }

  const tell = (text: string, failed = false) => setMessage({ text, failed })
  const change = (next: PlanForm) => {
    setForm(next)
    setBaseline(null)
    // "Saved" must not stand over what isn't.
    setMessage(null)
  }
  const reportSaved = () => {
    setCausedReload(Boolean(onSaved))
    onSaved?.()
  }
  const run = async (action: () => Promise<void>, failure: string) => {
    setBusy(true)
    setMessage(null)
    try {
      await action()
    } catch (error) {
      tell(`${failure}: ${errorText(error, FALLBACK)}`, true)
    } finally {
      setBusy(false)
    }
  }

  const copyTier = () => {
    change(withTierCopied(form, tier))
    tell(`已把${PLAN_TIER_LABELS[tier]}的科目时间与开始时间复制到${PLAN_TIER_LABELS[otherTier(tier)]}(尚未保存)`)
  }

  const splitEvenly = () => {
    const count = subjectsOf(form).length
    if (count === 0) return tell('当前没有启用任何科目,请先开启至少一个科目')
    const total = totalOf(form, tier)
    change(withTotal(form, tier, total, {}))
    tell(`已把${PLAN_TIER_LABELS[tier]}的 ${total} 分钟平均分给 ${count} 门科目`)
  }

  const evaluate = async () => {
    if (subjectsOf(form).length === 0) return tell('当前没有启用任何科目,无法评估', true)
    const minutes = form.minutes[tier]
    await run(async () => {
      const suggestion = await studentsApi.evaluateWeights(profile._id, tier)
      setForm((current) => withSuggestion(current, tier, suggestion))
      setBaseline({ tier, minutes })
      reportSaved()
    }, '评估失败')
  }

  const save = () =>
    run(async () => {
      await studentsApi.update(profile._id, profileFieldsOf(form, profile))
      const isReplanned = await plansApi.regenerate(profile._id, todayKey()).then(
        () => true,
        () => false,
      )
      forgetQuery(dayPlanKey(profile._id, todayKey()))
      // What was changed meanwhile is still unsaved.
      setSaved(snapshotOf(form))
      setBaseline(null)
      tell(
        `设置已保存${isReplanned ? '; 当天学习计划已按新时间分配自动重排' : '; 计划重排失败,可到学习计划页点「自动调整」手动重排'}`,
      )
      reportSaved()
    }, '保存失败')

  return {
    form,
    change,
    tier,
    setTier,
    busy,
    isDirty,
    message,
    /** The selected tier's minutes before a suggestion that still stands. */
    suggestedOver: baseline?.tier === tier ? baseline.minutes : null,
    copyTier,
    splitEvenly,
    evaluate,
    save,
  }
}
