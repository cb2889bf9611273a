import { Plus } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { REPLY_LOST_TEXT } from '#kit/data/errorText.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { RunOptions } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { type Skill, skillsApi } from '#service/api/skillsApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { FormulaNote, LevelTextsDialog, ScopeBanner, useShowUnowned } from './pieces.tsx'
import { SkillForm } from './SkillForm.tsx'
import { SkillLibrary } from './SkillLibrary.tsx'
import type { SkillCommand } from './SkillTable.tsx'
import { isActive } from './skillList.ts'
import { useSkillView } from './useSkillView.ts'

type Opened =
  { kind: Exclude<SkillCommand, 'switch'>; skill: Skill } | { kind: 'create' | 'deleteSelected'; skill?: undefined }

export function SkillsAdminPage() {
  const list = useAsyncData(() => skillsApi.list({ status: 'all' }), [])
  const skills = list.data ?? []
  const view = useSkillView(skills)
  const action = useTimedAction(3000)
  const scope = useShowUnowned(action)
  const [opened, setOpened] = useState<Opened | null>(null)
  const [isFormBusy, setFormBusy] = useState(false)
  const busy = isFormBusy || action.busy()
  const close = () => setOpened(null)
  const selected = view.selection.ids

  const write = (id: string, work: () => Promise<void>, done: string, more: RunOptions<void> = {}) =>
    action.run(work, {
      id,
      done,
      failed: '操作失败: ',
      ...more,
      onDone: () => {
        more.onDone?.()
        list.reload()
      },
      // It may be done in part, all the same, or by somebody else.
      onFailed: list.refresh,
    })

  /** One after another, up to the first failure; what was done until then must show in the list. */
  const writeSelected = (work: (id: string) => Promise<void>, done: string) => {
    const all = async () => {
      for (const id of selected) await work(id)
    }
    write('selected', all, done, {
      onDone: () => {
        view.selection.clear()
        setOpened((now) => (now?.kind === 'deleteSelected' ? null : now))
      },
    })
  }

  const command = (kind: SkillCommand, skill: Skill) => {
    if (kind !== 'switch') return setOpened({ kind, skill })
    const status = isActive(skill) ? 'disabled' : 'active'
    write(skill.id, () => skillsApi.update(skill.id, { status }), isActive(skill) ? '已停用(不再参与评估)' : '已启用')
  }

  const dialogOf = ({ kind, skill }: Opened) => {
    // The page's notice lies behind the dialog.
    const failure = action.notice?.tone === 'bad' && (
      <Notice tone="bad" reveal>
        {action.notice.text}
      </Notice>
    )
    if (kind === 'levels') {
      const regenerate = () =>
        write('levels', () => skillsApi.regenerateLevels(skill.id), '已按模板重新生成等级描述', { onDone: close })
      const latest = skills.find(({ id }) => id === skill.id) ?? skill
      return <LevelTextsDialog skill={latest} busy={busy} failure={failure} onRegenerate={regenerate} onClose={close} />
    }
    if (kind === 'delete') {
      const remove = () => write('delete', () => skillsApi.remove(skill.id), '已删除', { onDone: close })
      return (
        <ConfirmModal open title="删除技能" confirmText="删除" busy={busy} onConfirm={remove} onCancel={close}>
          <p>确定删除「{skill.name}」吗?</p>
          <p className="small">若已有学生获得该技能,将转为停用而非物理删除(保护历史与已获技能)。</p>
          {failure}
        </ConfirmModal>
      )
    }
    if (kind === 'deleteSelected') {
      return (
        <ConfirmModal
          open
          title="批量删除技能"
          confirmText={`删除 ${selected.length} 项`}
          busy={busy}
          onConfirm={() => writeSelected(skillsApi.remove, `已处理 ${selected.length} 项(已有学生获得的技能转为停用)`)}
          onCancel={close}
        >
          <p>确定删除已选的 {selected.length} 项技能吗?</p>
          <p className="small">若其中某条已有学生获得,该条将转为停用而非物理删除(保护历史与已获技能),其余照常删除。</p>
          {failure}
        </ConfirmModal>
      )
    }
    const leaveForm = async () => {
      if (await settleUnsaved()) close()
    }
    const label = skill ? `${kind === 'edit' ? '编辑技能:' : '复制技能:'}${skill.name}` : '新建技能'
    return (
      <Modal label={label} width={1000} onMask={busy ? undefined : leaveForm}>
        <SkillForm
          skills={skills}
          initial={kind === 'edit' ? skill : undefined}
          prefill={kind === 'copy' ? skill : undefined}
          busy={busy}
          setBusy={setFormBusy}
          setMsg={(text) => {
            action.tell(text, 'bad')
            // The skill may have been created all the same.
            if (text.includes(REPLY_LOST_TEXT)) list.refresh()
          }}
          onCancel={leaveForm}
          onDelete={() => skill && command('delete', skill)}
          onSaved={(notice) => {
            setOpened((now) => (now === opened ? null : now))
            action.tell(notice)
            list.reload()
          }}
        />
      </Modal>
    )
  }

  return (
    <>
      {list.error ? (
        <LoadErrorState message={list.error} onRetry={list.reload} />
      ) : !list.loaded ? (
        <LoadingState />
      ) : (
        <ConsoleFrame
          title={
            <span className="row">
              学生技能库<Chip>M25</Chip>
            </span>
          }
          badge="基于《人类基本技能库》100 项技能 · 答题后按概率获得,等级上限 10 级,按年级与学科分配难度"
          notices={action}
          actions={
            <Button tone="primary" icon={Plus} onClick={() => setOpened({ kind: 'create' })}>
              新建技能
            </Button>
          }
        >
          <ScopeBanner {...scope} />
          <SkillLibrary
            skills={skills}
            view={view}
            busy={busy}
            onCommand={command}
            onSwitchSelected={(status) =>
              writeSelected(
                (id) => skillsApi.update(id, { status }),
                `${status === 'active' ? '已启用 ' : '已停用 '}${selected.length} 项技能`,
              )
            }
            onDeleteSelected={() => setOpened({ kind: 'deleteSelected' })}
          />
          <FormulaNote />
        </ConsoleFrame>
      )}
      {opened && dialogOf(opened)}
    </>
  )
}
