import { X } from 'lucide'
import { type ReactNode, useRef, useState } from 'react'
import { SkillIcon } from '#capability/SkillIcon.tsx'
import { SKILL_LEVEL_COUNT } from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { isReplyLost, writeErrorText } from '#kit/data/errorText.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type Skill, type SkillForm as SkillBody, skillsApi } from '#service/api/skillsApi.ts'
import { saveEdits, withEditedFields } from '../shared/withEdits.ts'
import {
  BasicsSection,
  ChancesSection,
  EffectsSection,
  Section,
  SubjectsSection,
  WeightsSection,
} from './formSections.tsx'
import {
  iconProblem,
  legacyCodesOf,
  SKILL_ICON_TYPES,
  type SkillDraft,
  saveFailureText,
  skillDraftProblem,
  skillDraftToBody,
  skillToDraft,
} from './skillDraft.ts'
import styles from './skillForm.module.css'

interface SkillFormProps {
  /** All that there are: what a save that got no reply has created is known by being new. */
  skills?: Skill[]
  /** The skill to edit. */
  initial?: Skill
  /** The skill to copy. */
  prefill?: Skill
  /** The page's one flag, which outlives the form. */
  busy: boolean
  setBusy: (busy: boolean) => void
  /** Tells the page what went wrong. */
  setMsg: (text: string) => void
  onCancel: () => void
  onSaved: (notice: string) => void
  onDelete: () => void
}

export function SkillForm({
  skills,
  initial,
  prefill,
  busy,
  setBusy,
  setMsg,
  onCancel,
  onSaved,
  onDelete,
}: SkillFormProps) {
  const [stored] = useState(() => skillToDraft(initial ?? (prefill && { ...prefill, name: `${prefill.name} 副本` })))
  const [draft, setDraft] = useState(stored)
  const settled = useUnsaved({
    record: `console.skill.${initial?.id ?? 'new'}`,
    dirty: JSON.stringify(draft) !== JSON.stringify(stored),
    draft,
    stored,
    restore: setDraft,
    question: leavingQuestion('技能'),
  })
  const [error, setError] = useState<string | null>(null)
  const section = { draft, patch: (fields: Partial<SkillDraft>) => setDraft((before) => ({ ...before, ...fields })) }
  const name = draft.name.trim()
  const [storedIcon, setStoredIcon] = useState(initial?.iconUrl)
  const preview = (size: number) => (
    <SkillIcon
      key={draft.icon}
      picture={draft.icon ?? undefined}
      iconUrl={storedIcon}
      name={name || '技'}
      domain={draft.domain}
      size={size}
    />
  )
  const clearIcon = () => {
    setStoredIcon(undefined)
    section.patch({ icon: null })
  }

  // The page's notice lies behind the dialog, so the form says it too.
  const refuse = (text: string) => {
    setError(text)
    setMsg(text)
  }
  const [known] = useState(() => skills?.map(({ id }) => id))
  /** The name of a new skill whose reply was lost: it may be there all the same. */
  const unanswered = useRef<string>(null)
  const create = async (body: SkillBody) => {
    const isThere = ({ id, name }: Skill) => name === unanswered.current && known?.includes(id) === false
    const there = unanswered.current && (await skillsApi.list({ status: 'all' }))?.find(isThere)
    if (there) return skillsApi.update(there.id, body)
    unanswered.current = null
    return skillsApi.create(body).catch((failure) => {
      if (isReplyLost(failure)) unanswered.current = body.name
      throw failure
    })
  }

  const update = ({ id }: Skill) => {
    const read = async () => {
      const now = (await skillsApi.list({ status: 'all' }))?.find((skill) => skill.id === id)
      return now && skillToDraft(now)
    }
    const send = (wanted: SkillDraft) => skillsApi.update(id, skillDraftToBody(wanted))
    return saveEdits({ base: stored, draft }, read, send, withEditedFields)
  }

  // No `useAction`: it would drop the outcome of a save whose form was closed meanwhile.
  const save = async () => {
    const problem = skillDraftProblem(draft)
    if (problem) return refuse(problem)
    setError(null)
    setBusy(true)
    await (initial ? update(initial) : create(skillDraftToBody(draft))).then(
      () => {
        settled()
        onSaved(initial ? `已保存「${name}」` : `已新建「${name}」并生成 1-10 级描述`)
      },
      (failure) => refuse(saveFailureText(writeErrorText(failure))),
    )
    setBusy(false)
  }

  return (
    <form
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        event.preventDefault()
        if (!busy) save()
      }}
    >
      <header className="modal-head">
        <div className={styles.entry}>
          {preview(40)}
          <div>
            <h2>{initial ? `编辑技能：${initial.name}` : prefill ? `复制为新技能：${prefill.name}` : '新建技能'}</h2>
            <p className="small">{`${draft.domain} · 关联 ${draft.subjects.length} 学科 · 等级上限 ${SKILL_LEVEL_COUNT} 级`}</p>
          </div>
        </div>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onCancel}>
          <Icon of={X} />
        </button>
      </header>
      <div className="modal-body">
        <div className={styles.columns}>
          <div>
            <BasicsSection {...section}>
              <IconRow
                preview={preview(40)}
                onPick={(icon) => section.patch({ icon })}
                onClear={storedIcon ? clearIcon : undefined}
              />
            </BasicsSection>
            <ChancesSection {...section} />
          </div>
          <div>
            <SubjectsSection {...section} />
            <EffectsSection {...section} legacy={legacyCodesOf(initial ?? prefill)} />
            <Section title="学生端展示" aside="与技能图鉴同款">
              <div className={`${styles.entry} ${styles.box}`}>
                {preview(34)}
                <div>
                  <b>{name || '未命名技能'}</b>
                  <p className="small">{`${draft.domain} · ${draft.subjects.length} 学科 · 装备后按等级生效`}</p>
                </div>
              </div>
            </Section>
          </div>
        </div>
        <WeightsSection {...section} />
        <p className={styles.box}>
          保存后立即对已装备该技能的学生生效；修改等级概率与属性后，学生下次结算起按新口径判定。
        </p>
      </div>
      <footer className={`row ${styles.foot}`}>
        {initial && (
          <Button tone="danger" onClick={onDelete}>
            删除技能
          </Button>
        )}
        <span className="small">{busy && '处理中…'}</span>
        <Button onClick={onCancel}>取消</Button>
        <Button type="submit" tone="primary" disabled={busy}>
          {initial ? '保存' : '创建并生成等级描述'}
        </Button>
      </footer>
      {error && <Notice tone="bad">{error}</Notice>}
    </form>
  )
}

interface IconRowProps {
  preview: ReactNode
  onPick: (dataUrl: string) => void
  onClear?: () => void
}

function IconRow({ preview, onPick, onClear }: IconRowProps) {
  const picker = useRef<HTMLInputElement>(null)
  const [problem, setProblem] = useState<string | null>(null)
  const take = (file?: File) => {
    if (!file) return
    setProblem(iconProblem(file))
    if (iconProblem(file)) return
    const reader = new FileReader()
    reader.onload = () => onPick(String(reader.result))
    reader.onerror = () => setProblem('图片读取失败')
    reader.readAsDataURL(file)
  }
  return (
    <div className={styles.entry}>
      {preview}
      <div>
        <span className="field-label">技能图标</span> <span className="small">可选</span>
        <p className="small">随技能信息存库，建议 256×256</p>
        {problem && (
          <p className={styles.wrong} role="alert">
            {problem}
          </p>
        )}
      </div>
      <input
        ref={picker}
        hidden
        type="file"
        aria-label="技能图标"
        accept={SKILL_ICON_TYPES.join(',')}
        onChange={({ target }) => {
          take(target.files?.[0])
          // So that the same file can be picked again.
          target.value = ''
        }}
      />
      <Button small onClick={() => picker.current?.click()}>
        选择图片
      </Button>
      {onClear && (
        <Button tone="quiet" small onClick={onClear}>
          清除图标
        </Button>
      )}
    </div>
  )
}
