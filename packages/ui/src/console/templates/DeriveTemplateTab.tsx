/*
 * Turns a finished exam question into a candidate template and, once confirmed, stores it in the
 * template library. The pasted question goes to the derive call, whose answer holds the candidate
 * and a duplicate check. Derived shows both and offers the confirm button only when no duplicate
 * was found; confirm then creates the template. Both steps share one action, so neither button is
 * free while the other's request runs.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { type TemplateDeriveResult, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { FormGrid, SelectField, TextAreaField } from '../shared/EditForm.tsx'
import { CheckedForm, Fact } from './pieces.tsx'
import styles from './templates.module.css'
import { impactText, joinListText } from './templateTables.ts'
import { usePointChoice } from './usePointChoice.ts'

const EXAMPLE = ['例如:', '25×12 简便计算,并写出过程。', '答案: 25×12=25×4×3=100×3=300'].join('\n')

export function DeriveTemplateTab() {
  const choice = usePointChoice('derive')
  const [question, setQuestion] = useState('')
  // Text made up of blanks alone doesn't count as unsaved work.
  useUnsavedForm({ dirty: question.trim() !== '', draft: question }, leavingQuestion('题目'))
  const [result, setResult] = useState<TemplateDeriveResult | null>(null)
  const action = useAction()

  const derive = () => {
    if (!question.trim()) return
    // An empty pointId is sent as undefined, which leaves the point to be inferred.
    action.run(() => templatesAdminApi.derive({ question, knowledgePointId: choice.pointId || undefined }), {
      reads: true,
      failed: '反推失败: ',
      onDone: setResult,
      // Drops the earlier candidate, which would otherwise stay on screen, ready to be confirmed,
      // beneath a question that failed.
      onFailed: () => setResult(null),
    })
  }
  const confirm = ({ candidate, duplicate }: TemplateDeriveResult) => {
    // Takes the point chosen at the moment of confirming, which may differ from the one used for
    // deriving. Without a choice, the point of the similar template is used if there is one, else
    // an empty string.
    const knowledgePointId = choice.pointId || duplicate.similar?.knowledge_point_id || ''
    action.run(() => templatesAdminApi.create({ ...candidate, knowledgePointId, source: 'derived' }), {
      done: ({ template_id }) => `模板已入库: ${template_id}`,
      failed: '入库失败: ',
      // Runs after the create succeeds; a failed create keeps both the candidate and the question
      // for another try. The question compared below is the one present when confirm was called,
      // so text changed during the request stays.
      onDone: () => {
        setResult(null)
        // The next question may have been pasted meanwhile.
        setQuestion((now) => (now === question ? '' : now))
      },
    })
  }

  return (
    <>
      <Card
        title="成品题反推生成模板(F11.6)"
        note="贴入一道成品题目(题干+选项+答案+解析),AI 逆向提炼「思想蓝图」与权威元数据;经模板查重(ADR-020)无重复后确认入库。"
      >
        <CheckedForm onSend={derive}>
          <FormGrid>
            <SelectField label="学科(过滤,可选)" {...choice.subjects} />
            <SelectField label="学段(过滤,可选)" {...choice.stages} />
            <SelectField label="目标考点(可选,用于查重与归属)" {...choice.pointSelect('由 AI 推断')} />
            <TextAreaField
              wide
              required
              rows={6}
              label="成品题目"
              placeholder={EXAMPLE}
              value={question}
              onChange={setQuestion}
            />
          </FormGrid>
          <div className="row">
            <Button type="submit" tone={result ? 'soft' : 'primary'} busy={action.busy()}>
              {action.busy() ? 'AI 提炼中...' : '反推模板'}
            </Button>
          </div>
        </CheckedForm>
        <ActionNotice of={action} />
      </Card>
      {result && <Derived result={result} busy={action.busy()} onConfirm={() => confirm(result)} />}
    </>
  )
}

/**
 * Has no state or requests of its own: the parent passes the result in and handles the
 * confirmation. The button exists only in the branch without a duplicate, so a duplicate can't be
 * confirmed from here.
 */
function Derived({ result, busy, onConfirm }: { result: TemplateDeriveResult; busy: boolean; onConfirm: () => void }) {
  // The last two lists are optional, and their lines are left out when absent. The thought may be
  // missing too, but its two lines are drawn regardless.
  const { type, difficulty, thought, capability_impact, related_points, error_types } = result.candidate
  const { isDuplicate, similar } = result.duplicate
  return (
    <Card title="候选模板">
      <div className={styles.lines}>
        <Fact name="题型:">
          {type} · <span className="muted">难度:</span> {difficulty}
        </Fact>
        <Fact name="思想链:">{joinListText(thought?.relation_chain)}</Fact>
        <Fact name="设问意图:">{joinListText(thought?.question_intent)}</Fact>
        <Fact name="能力影响:">{impactText(capability_impact)}</Fact>
        {related_points && <Fact name="关联知识点:">{joinListText(related_points)}</Fact>}
        {error_types && <Fact name="适配错因:">{joinListText(error_types)}</Fact>}
      </div>
      {isDuplicate ? (
        <Notice tone="warn" reveal>
          {`查重命中:与「${similar?.template_id ?? ''}」思想链重复(ADR-020),不能入库;可修改成品题换一种考法再试。`}
        </Notice>
      ) : (
        <Notice tone="ok" reveal>
          <span className="row spread">
            查重通过:模板库无相似思想链,可确认入库。
            <Button small tone="primary" disabled={busy} onClick={onConfirm}>
              确认入库
            </Button>
          </span>
        </Notice>
      )}
    </Card>
  )
}
