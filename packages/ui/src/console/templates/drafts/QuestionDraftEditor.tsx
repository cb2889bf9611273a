import { useState } from 'react'
import { CONTRIBUTION_BLOCK_REASON_LABELS, TEMPLATE_DRAFT_STATUS_LABELS } from '#domain/contributionLabels.ts'
import { Button, type ButtonProps } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import {
  questionDraftsAdminApi as api,
  contributionBasisText,
  type DraftDetail,
} from '#service/api/questionDraftsAdminApi.ts'
import { bind, FormGrid, NumberField, SelectField, TextAreaField, TextField } from '../../shared/EditForm.tsx'
import { FilterBar, FilterInput } from '../../shared/FilterBar.tsx'
import { formatLocalDateTime } from '../../shared/times.ts'
import { saveEdits, withEditedFields } from '../../shared/withEdits.ts'
import { Fact } from '../pieces.tsx'
import styles from '../templates.module.css'
import { filledLines, QUESTION_KIND_LABELS } from '../templateTables.ts'
import type { DraftActions } from './queuePieces.tsx'

const CLOSED = ['promoted', 'linked', 'rejected']

export function QuestionDraftEditor({ draftId, actions }: { draftId: string; actions: DraftActions }) {
  const detail = useAsyncData(() => api.detail(draftId), [draftId])
  const act: DraftActions['act'] = (work, done) =>
    actions.act(async () => {
      await work()
      if (!(await detail.refresh())) detail.reload()
    }, done)
  return (
    <div className={styles.inset}>
      <Loaded blank of={detail}>
        {({ draft, gate, template }) => (
          <>
            {draft.sources && (
              <p className="small">{`来源：${contributionBasisText(draft.sources)}｜创建：${formatLocalDateTime(draft.createdAt)}`}</p>
            )}
            {CLOSED.includes(draft.status) ? (
              <div className={styles.lines}>
                <Fact name="题干：">{draft.content}</Fact>
                {answerOf(draft) && <Fact name="答案：">{answerOf(draft)}</Fact>}
              </div>
            ) : (
              <DraftForm draft={draft} gate={gate} actions={{ ...actions, act }} />
            )}
            {template && (
              <div className={styles.divided}>
                <p className="row">
                  <b>候选模板草稿</b>
                  {`类型：${template.type}｜难度：${template.difficulty}｜状态：${TEMPLATE_DRAFT_STATUS_LABELS[template.status] ?? template.status}`}
                  {template.duplicateHit && <Chip tone="warn">与既有模板重复，建议「并入」而非转正</Chip>}
                </p>
              </div>
            )}
          </>
        )}
      </Loaded>
      {/* Shown before the form stands, it would be pushed out of sight by it. */}
      {!detail.loading && actions.notice}
    </div>
  )
}

const answerOf = ({ answer, answers }: DraftDetail['draft']): string => answer || (answers ?? []).join('；')

const formOf = (draft: DraftDetail['draft']) => ({
  content: draft.content ?? '',
  options: (draft.options ?? []).join('\n'),
  type: draft.type,
  difficulty: draft.difficulty || 3,
  answer: answerOf(draft),
  knowledgePointId: draft.knowledgePointId ?? '',
})

type DraftFields = ReturnType<typeof formOf>

/** What others have stored by now, with what was edited here. An answer belongs to the question that it was given to. */
function withDraftEdits(...drafts: [read: DraftFields, edited: DraftFields, stored: DraftFields]): DraftFields {
  const [read, edited, stored] = drafts.map(({ difficulty, knowledgePointId, ...question }) => ({
    difficulty,
    knowledgePointId,
    question,
  }))
  const { question, ...others } = withEditedFields(read, edited, stored)
  return { ...question, ...others }
}

function DraftForm({ draft, gate, actions }: DraftDetail & { actions: DraftActions }) {
  const form = useDraft(formOf(draft))
  const mayClose = useUnsavedForm(form, leavingQuestion('草稿'))
  const [templateId, setTemplateId] = useState('')
  const [reason, setReason] = useState('')
  const { id } = draft
  const { answer } = form.draft
  const knowledgePointId = form.draft.knowledgePointId.trim() || undefined
  const blockCode = gate?.blocked ?? 'kp_unconfirmed'
  const blockText = CONTRIBUTION_BLOCK_REASON_LABELS[blockCode] ?? blockCode

  const does = (
    work: () => Promise<unknown>,
    done: string,
    isPossible = true,
    may = async () => true,
  ): ButtonProps => ({
    disabled: actions.busy || !isPossible,
    onClick: firstClick(async () => (await may()) && actions.act(work, done)),
  })
  /** What ends the review takes the draft as it is stored. */
  const ends = (work: () => Promise<unknown>, done: string, isPossible?: boolean) =>
    does(work, done, isPossible, mayClose)
  const stored = async () => formOf((await api.detail(id)).draft)
  const send = async (wanted: typeof form.draft) => {
    const knowledgePointId = wanted.knowledgePointId.trim() || undefined
    await api.review(id, { ...wanted, knowledgePointId, options: filledLines(wanted.options) })
    form.markSaved(form.draft, wanted)
  }
  const save = () => saveEdits(form, stored, send, withDraftEdits)

  return (
    <>
      <FormGrid>
        <TextAreaField wide rows={2} label="题干" {...bind(form, 'content')} />
        <TextAreaField wide rows={3} label="选项（每行一个）" {...bind(form, 'options')} />
        <SelectField label="题型" options={optionsOf(QUESTION_KIND_LABELS)} {...bind(form, 'type')} />
        <NumberField
          label="难度"
          min={1}
          max={5}
          value={form.draft.difficulty}
          onChange={(typed) => form.patch({ difficulty: typed || 3 })}
        />
        <TextField label="考点 ID" placeholder="knowledge_nodes._id" {...bind(form, 'knowledgePointId')} />
        <TextAreaField wide rows={2} label="参考答案" {...bind(form, 'answer')} />
      </FormGrid>
      <FilterBar>
        <Button {...does(save, '已保存审查修订')}>保存修订</Button>
        <Button {...does(() => api.review(id, { knowledgePointId }), '考点已确认', !!knowledgePointId)}>
          确认考点
        </Button>
        <Button {...does(() => api.review(id, { answer, answerVerified: true }), '答案已核验', !!answer.trim())}>
          {`核验答案${draft.answerVerified ? ' ✓' : ''}`}
        </Button>
        <Button {...does(() => api.retryDerive(id), '已触发候选模板反推')}>
          {draft.matchedTemplate ? '反推候选模板' : '匹配 / 生成模板'}
        </Button>
      </FilterBar>
      <FilterBar>
        <Button
          tone="primary"
          title={gate?.ok ? '写入正式题库' : blockText}
          {...ends(() => api.promote(id, true), '已转正为正式题', !!gate?.ok)}
        >
          转正为正式题
        </Button>
        {!gate?.ok && gate?.blocked && <Chip tone="warn">{blockText}</Chip>}
        <FilterInput width={160} placeholder="并入的模板 ID" value={templateId} onChange={setTemplateId} />
        <Button {...ends(() => api.link(id, templateId), '已并入已有模板', !!templateId.trim())}>并入模板</Button>
        <FilterInput width={220} placeholder="驳回理由码(如 copyright_risk)" value={reason} onChange={setReason} />
        <Button {...ends(() => api.reject(id, reason || 'other'), '已驳回')}>驳回</Button>
      </FilterBar>
    </>
  )
}
