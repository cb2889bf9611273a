/*
 * Imports a real exam question, tied to a knowledge point, into the question bank. The texts,
 * template id and difficulty live in one draft, while the question type is persisted separately
 * and the point comes from usePointChoice. Sending trims the texts, turns blank optional ones into
 * undefined and, on success, shows where the question went and empties the texts for the next one.
 * Point, type, difficulty and template id stay, so that several questions of one kind can be
 * entered in a row.
 */
import { useState } from 'react'
import type { HandWrittenType } from '#domain/questionType.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { bind, FormGrid, SelectField, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { CheckedForm } from './pieces.tsx'
import styles from './templates.module.css'
import { filledLines, QUESTION_KIND_LABELS } from './templateTables.ts'
import { usePointChoice } from './usePointChoice.ts'

const NO_QUESTION = { content: '', options: '', answer: '', analysis: '' }
/**
 * Object.keys is typed as string[], hence the cast. This list decides both what counts as unsaved
 * and what is emptied after an import, so a text field added to NO_QUESTION joins in both.
 */
const TEXTS = Object.keys(NO_QUESTION) as (keyof typeof NO_QUESTION)[]

type Imported = Awaited<ReturnType<typeof templatesAdminApi.importExam>>

export function RealExamImportTab() {
  const choice = usePointChoice('exam')
  const [type, setType] = usePersistentState<HandWrittenType>('admin.templates.exam.type', 'choice')
  // The cast lets difficulty become null, the state without a number, which send refuses.
  const form = useDraft({ ...NO_QUESTION, templateId: '', difficulty: 3 as number | null })
  // A changed template id or difficulty alone doesn't make the form dirty. The whole draft is
  // handed over all the same, and restore puts a kept one back through form.set.
  useUnsaved({
    record: 'console.realExam',
    dirty: TEXTS.some((text) => form.draft[text].trim()),
    draft: form.draft,
    restore: form.set,
  })
  const [imported, setImported] = useState<Imported | null>(null)
  const action = useAction()

  const send = () => {
    const { content, options, answer, analysis, templateId, difficulty } = form.draft
    // Stops without a request or a message if a needed value is missing; texts of blanks alone
    // count as missing.
    if (!content.trim() || !answer.trim() || !choice.pointId || difficulty === null) return
    // Options typed before switching away from choice remain in the draft but aren't sent: with
    // another type, 'A. 1\nB. 2' gives an empty list and so undefined options.
    const lines = type === 'choice' ? filledLines(options) : []
    const request = {
      content: content.trim(),
      answer: answer.trim(),
      type,
      difficulty,
      knowledgePointId: choice.pointId,
      analysis: analysis.trim() || undefined,
      templateId: templateId.trim() || undefined,
      options: lines.length > 0 ? lines : undefined,
    }
    // Removes the last success notice first, so that it can't stand beside the error of a failed
    // import.
    setImported(null)
    action.run(() => templatesAdminApi.importExam(request), {
      failed: '真题入库失败: ',
      // The texts are compared one by one with those of the draft that was sent. If the content
      // was changed during the request but the answer wasn't, the new content stays and the answer
      // is emptied. The functional update matters here, because form.draft is the older draft by
      // then.
      onDone: (result) => {
        setImported(result)
        // The next question may have been begun meanwhile.
        form.set((now) => ({
          ...now,
          ...Object.fromEntries(TEXTS.map((text) => [text, now[text] === form.draft[text] ? '' : now[text]])),
        }))
      },
    })
  }

  // The options field is drawn for choice questions only, matching what send includes. After an
  // import, the notice names the question and its template, or says that none was bound, and adds
  // the backend's template warning if there is one.
  return (
    <Card
      title="真题入库(F11.10 · ADR-049)"
      note={
        <>
          贴入历年考试真题(题干/选项/答案/解析),关联考点后入题库并打<b>真题标记</b>
          {
            '(isRealExam=true),留待以后使用—— 作为学生「未完美回答」时的高价值复用题长期保留。真题入库消耗平台运营成本,不计家庭积分。'
          }
        </>
      }
    >
      <CheckedForm onSend={send}>
        <FormGrid>
          <SelectField label="学科(过滤)" {...choice.subjects} />
          <SelectField label="学段(过滤)" {...choice.stages} />
          <SelectField required label="关联考点 *" {...choice.pointSelect('请选择考点')} />
          <SelectField label="题型" options={optionsOf(QUESTION_KIND_LABELS)} value={type} onChange={setType} />
          <Field label="难度(1-5)">
            <NumberInput required min={1} max={5} {...bind(form, 'difficulty')} />
          </Field>
          <TextField
            wide
            label="绑定模板(选填,默认自动匹配该考点同题型模板)"
            placeholder="留空 = 自动匹配;或填写 template_id 手动指定"
            {...bind(form, 'templateId')}
          />
          <TextAreaField
            wide
            required
            rows={3}
            label="题干 *"
            placeholder="真题题干(必填)"
            {...bind(form, 'content')}
          />
          {type === 'choice' && (
            <TextAreaField
              wide
              rows={3}
              label="选项(每行一个,选填)"
              placeholder={'A. …\nB. …\nC. …\nD. …'}
              {...bind(form, 'options')}
            />
          )}
          <TextField wide required label="标准答案 *" placeholder="真题标准答案(必填)" {...bind(form, 'answer')} />
          <TextAreaField wide rows={3} label="解析(选填)" placeholder="真题解析(选填)" {...bind(form, 'analysis')} />
        </FormGrid>
        <div className="row">
          <Button type="submit" tone="primary" busy={action.busy()}>
            {action.busy() ? '入库中...' : '校验并入库(标记真题)'}
          </Button>
        </div>
      </CheckedForm>
      <ActionNotice of={action} />
      {imported && (
        <Notice tone="ok" reveal>
          <div className={styles.lines}>
            <p>
              {'✓ 真题入库成功: 题目 '}
              <Chip className="mono">{imported.questionId}</Chip> <Chip tone="warn">真题</Chip>
            </p>
            <p>{`绑定模板: ${imported.templateId || '未绑定'}`}</p>
            {imported.templateWarning && <p className={styles.warn}>{imported.templateWarning}</p>}
          </div>
        </Notice>
      )}
    </Card>
  )
}
