/*
 * Composes the tab where an operator picks a knowledge point, counts its templates, has new ones
 * planned and generated, and takes in candidates. The state that several panels need lives here:
 * the point choice, the candidate desk, the counts and the storing action. A plan takes a round
 * trip: `makePlan` fetches it, GenerationTasks asks about it, and `onAnswered` sets it back to
 * null.
 */
import { useEffect, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { useStore } from '#service/store.ts'
import { FormGrid, SelectField } from '../../shared/EditForm.tsx'
import { CandidatePanel } from '../candidates/CandidatePanel.tsx'
import { createDesk } from '../candidates/desk.ts'
import { PastePanel } from '../candidates/PastePanel.tsx'
import { WebGeneration } from '../candidates/WebGeneration.tsx'
import { offeredName, type PointChoice } from '../nodeWalks.ts'
import { CheckedForm } from '../pieces.tsx'
import styles from '../templates.module.css'
import { usePointChoice } from '../usePointChoice.ts'
import { CountsPanel, useTemplateCounts } from './CountsPanel.tsx'
import { createDedupMarks } from './dedupMarks.ts'
import { GenerationTasks } from './GenerationTasks.tsx'
import type { Plan } from './generationRules.ts'
import { PitfallSection } from './PitfallSection.tsx'

function pointLabel({ subject, stage, points }: PointChoice): string {
  // An unknown stage shows its raw value and empty filters drop out: subject 数学 with no stage and
  // 12 points gives "考点(数学 12 个)". With neither filter the number is left out as well.
  const filters = [subject, entryOf(SCHOOL_STAGE_LABELS, stage) ?? stage].filter(Boolean).join(' · ')
  return filters ? `考点(${filters} ${points.length} 个)` : '考点'
}

export function GenerateTemplatesTab() {
  const choice = usePointChoice('generate')
  const { pointId } = choice
  // The function itself is passed, so React calls it for the first render only and the same store
  // serves as long as the tab is mounted.
  const [marks] = useState(createDedupMarks)
  // `start` returns the function that ends the visit, and the effect hands it to React as its
  // cleanup. Braces around the call would lose it, and with it the saving of ticks still pending
  // when the tab is left.
  useEffect(() => marks.start(), [marks])
  const marked = useStore(marks.ids)
  const isMarked = marked.has(pointId)
  // One desk for the paste panel, the web generation and the candidate panel: what one of them
  // adds shows up in the others.
  const [desk] = useState(createDesk)
  const waiting = useStore(desk).candidates.length
  // Candidates waiting on the desk count as unsaved work, so leaving asks first; the draft is just
  // their number.
  useUnsavedForm({ dirty: waiting > 0, draft: waiting }, leavingQuestion('候选模板'))
  const [plan, setPlan] = useState<Plan | null>(null)
  // Held here and not in CountsPanel, because the count button sits in the form above while the
  // panel shows the result.
  const counting = useTemplateCounts(pointId)
  const planning = useAction()
  // CandidatePanel gets the whole action, PastePanel only whether it is busy. Keeping it apart
  // from `planning` lets each have its own notice and busy state.
  const storing = useAction()

  const makePlan = () => {
    if (!pointId) return
    planning.run(() => templatesAdminApi.plan(pointId), {
      reads: true,
      failed: 'AI 规划失败: ',
      // `pointId` and `choice` come from the render in which planning began, so a plan that
      // arrives after another point was chosen still names the point it was made for. An answer
      // without a plan gives zero rows.
      onDone: (answer) =>
        setPlan({ kpId: pointId, kpName: offeredName(choice) ?? '未知考点', rows: answer.plan ?? [] }),
    })
  }

  return (
    <>
      <Card
        title="AI 批量生成模板(F11.8)"
        note="点击「批量生成」→ AI 先规划该考点适配的题型与难度区间(不生成)→ 确认计划后按计划生成模板,逐个查重后入库。"
      >
        <CheckedForm onSend={makePlan}>
          <FormGrid>
            <SelectField label="学科(过滤)" {...choice.subjects} />
            <SelectField label="学段(过滤)" {...choice.stages} />
            <Field label={pointLabel(choice)}>
              <span className={styles.pointRow}>
                <ChoiceSelect
                  required
                  {...choice.pointSelect('请选择考点', ({ _id, name }) => (marked.has(_id) ? `${name} ✅` : name))}
                />
                {isMarked && <span title="已手动标记该考点已去重(点「标记已去重」按钮可取消)">✅</span>}
              </span>
            </Field>
          </FormGrid>
          <div className="row">
            <Button
              className={isMarked ? styles.marked : undefined}
              title="独立打勾按钮:点击给对勾(标记已去重),再点去掉对勾;已打勾的考点切换/刷新后仍保留"
              disabled={!pointId}
              onClick={() => marks.toggle(pointId)}
            >
              {isMarked ? '已去重 ✓' : '标记已去重'}
            </Button>
            <Button busy={counting.query.busy()} disabled={!pointId} onClick={counting.count}>
              {counting.query.busy() ? '查询中...' : '查询现有模板数量'}
            </Button>
            <Button type="submit" tone="primary" busy={planning.busy()} disabled={!pointId}>
              {planning.busy() ? 'AI 规划中...' : '批量生成'}
            </Button>
            <WebGeneration desk={desk} choice={choice} />
          </div>
        </CheckedForm>
        <p className="small">批量生成前 AI 先规划适配题型;「网页生成」打开所选 AI 网页版出模板,确认后入库</p>
        <ActionNotice of={counting.query} />
        <ActionNotice of={planning} />
      </Card>
      <PastePanel desk={desk} choice={choice} isStoring={storing.busy()} />
      <CountsPanel of={counting} choice={choice} />
      <CandidatePanel desk={desk} choice={choice} storing={storing} />
      <GenerationTasks plan={plan} onAnswered={() => setPlan(null)} />
      <PitfallSection choice={choice} />
    </>
  )
}
