/*
 * Has typical pitfalls generated, either for the chosen knowledge point or for the chosen subject,
 * and lists what was created and skipped. The choice comes from the filters of the tab above;
 * scope and number are set here. Scope and choice together give the target of the request, and
 * without a target the button is disabled.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type PitfallResult, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { FormGrid, SelectField } from '../../shared/EditForm.tsx'
import type { PointChoice } from '../nodeWalks.ts'
import { CheckedForm, Outcome } from '../pieces.tsx'
import styles from '../templates.module.css'

const SCOPES = optionsOf({ kp: '考点级(所选考点下)', subject: '学科级(通用易错点)' })

export function PitfallSection({ choice: { nodes, subject, pointId } }: { choice: PointChoice }) {
  // The scope is remembered under this key, while the number starts at 8 on each mount.
  const [scope, setScope] = usePersistentState<string>('admin.templates.pitfalls.scope', 'kp')
  const [count, setCount] = useState<number | null>(8)
  const [result, setResult] = useState<PitfallResult | null>(null)
  const action = useAction()
  // The choice holds the subject by name but the request needs an id, so the matching subject node
  // is looked up; with no match this is undefined.
  const subjectId = nodes.find(({ nodeType, name }) => nodeType === 'subject' && name === subject)?._id
  // Falsy when the id that the scope needs is missing. With scope 'subject' a chosen point doesn't
  // help: the subject itself must be found.
  const target = scope === 'subject' ? subjectId && { subjectId } : pointId && { knowledgePointId: pointId }

  const generate = () => {
    // Also narrows the types: below, `target` is an object with one id, and `count` a number.
    if (!target || count === null) return
    // The previous result goes first, so a failed request doesn't leave it standing as if it were
    // the new one.
    setResult(null)
    action.run(() => templatesAdminApi.generatePitfalls({ ...target, count }), { onDone: setResult })
  }
  const changeScope = (next: string) => {
    setScope(next)
    // The shown result was made for the other scope.
    setResult(null)
  }

  return (
    <Card
      title="易错点生成(M18)"
      note={
        '考点级:为上方选定考点生成典型易错点;学科级:为选定学科生成通用性易错点(如"题目看错、符号看错")。 AI 批量生成后按名称相似度去重入库(候选之间 + 与库内已有均查重,阈值 0.8)。'
      }
    >
      <CheckedForm onSend={generate}>
        <FormGrid>
          <SelectField label="易错点级别" options={SCOPES} value={scope} onChange={changeScope} />
          <Field label="数量">
            <NumberInput required min={1} max={12} value={count} onChange={setCount} />
          </Field>
          <Button type="submit" tone="soft" className={styles.besideFields} busy={action.busy()} disabled={!target}>
            {action.busy() ? '生成中(约 30 秒)...' : '易错点生成'}
          </Button>
        </FormGrid>
      </CheckedForm>
      {scope === 'subject' && (
        <p className="small">{subjectId ? `学科:${subject}(将生成学科级通用易错点)` : '请先在上方选择学科(过滤)。'}</p>
      )}
      <ActionNotice of={action} />
      {result && (
        <div ref={reveal} className={styles.divided}>
          <div>
            <h3>{`生成结果(${result.scope}「${result.parentName}」→ 分组「${result.groupName || '易错点'}」: 候选 ${result.total} 个)`}</h3>
            <p className="small">M28/ADR-040:易错点已挂在分组容器下,学科/考点节点不再平铺展示。</p>
          </div>
          <Outcome
            created={(result.created ?? []).map(({ name }) => name)}
            skipped={(result.skipped ?? []).map(({ name, reason }) => `${name}: ${reason}`)}
          />
        </div>
      )}
    </Card>
  )
}
