import { useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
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

/** Tells whether the day could be planned anew after the save. */
async function saveAndReplan(profile: StudentProfile, form: PlanForm): Promise<boolean> {
  await studentsApi.update(profile._id, profileFieldsOf(form, profile))
  const [replanning] = await Promise.allSettled([plansApi.regenerate(profile._id, todayKey())])
  forgetQuery(dayPlanKey(profile._id, todayKey()))
  return replanning.status === 'fulfilled'
}

/** The time plan of one pupil while a parent edits it. */
export function usePlanForm(profile: StudentProfile, onSaved?: () => void) {
  const { draft: form, set, dirty, markSaved } = useDraft(planFormOf(profile), profile._id)
  const action = useAction(profile._id)
  const [tier, setTier] = useState<PlanTier>(() => planTierOfDate(todayKey()))
  /** The minutes of a tier before the last suggestion. */
  const [baseline, setBaseline] = useState<{ tier: PlanTier; minutes: Record<string, number> } | null>(null)
  const { tell } = action

  const change = (next: PlanForm) => {
    set(next)
    setBaseline(null)
    // "Saved" must not stand over what isn't.
    tell(null)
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

  const evaluate = () => {
    if (subjectsOf(form).length === 0) return tell('当前没有启用任何科目,无法评估', 'bad')
    action.run(() => studentsApi.evaluateWeights(profile._id, tier), {
      failed: '评估失败: ',
      reads: true,
      onDone: (suggestion) => {
        const minutes = Object.fromEntries(suggestion.map((one) => [one.subject, one.minutes]))
        set((current) => withSuggestion(current, tier, minutes))
        setBaseline({ tier, minutes: form.minutes[tier] })
        onSaved?.()
      },
    })
  }

  const save = () =>
    action.run(() => saveAndReplan(profile, form), {
      done: (isReplanned) =>
        `设置已保存${isReplanned ? '; 当天学习计划已按新时间分配自动重排' : '; 计划重排失败,可到学习计划页点「自动调整」手动重排'}`,
      failed: '保存失败: ',
      onDone: () => {
        markSaved(form)
        setBaseline(null)
        onSaved?.()
      },
    })

  return {
    form,
    change,
    tier,
    setTier,
    action,
    isDirty: dirty,
    /** The selected tier's minutes before a suggestion that still stands. */
    suggestedOver: baseline?.tier === tier ? baseline.minutes : null,
    copyTier,
    splitEvenly,
    evaluate,
    save,
  }
}
