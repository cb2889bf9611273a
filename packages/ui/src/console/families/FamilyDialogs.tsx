import { type ReactNode, useState } from 'react'
import { Checkbox, Input } from '#kit/controls/Field.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { type FamilyAdminEntry, familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import styles from './families.module.css'
import { adminNotice, CONFIRMATION_WORD, type DeactivationMode, deactivationNotice } from './familyRules.ts'

interface FamilyDialogProps {
  family: FamilyAdminEntry
  onCancel: () => void
  onStart: () => void
  /** The family may be changed all the same. */
  onLost: () => void
  onDone: (notice: string) => void
}

interface ActingDialogProps extends Omit<FamilyDialogProps, 'family'> {
  title: string
  confirmText: string
  /** Gives the notice of its success. Without it, confirming does nothing. */
  work?: () => Promise<string>
  failed: string
  children: ReactNode
}

/** Stays while its work runs, and tells a failure itself: the page's notice line lies under the mask. */
function ActingDialog({ work, failed, onCancel, onStart, onLost, onDone, children, ...texts }: ActingDialogProps) {
  const action = useAction()
  const busy = action.busy()
  const confirm = () => {
    if (!work) return
    onStart()
    action.run(work, { failed, onDone, onLost })
  }
  return (
    <ConfirmModal open {...texts} busy={busy} onConfirm={confirm} onCancel={() => busy || onCancel()}>
      {children}
      <ActionNotice of={action} />
    </ConfirmModal>
  )
}

export function DeactivateDialog({ family: { _id, name }, ...ends }: FamilyDialogProps) {
  const [mode, setMode] = useState<DeactivationMode>('soft')
  const [typed, setTyped] = useState('')
  const deactivate = async () => deactivationNotice(name, mode, await familiesAdminApi.deactivate(_id, mode))
  const choice = (value: DeactivationMode) => ({
    type: 'radio',
    name: 'deactivation-mode',
    className: styles.mode,
    checked: mode === value,
    onChange: () => setMode(value),
  })
  return (
    <ActingDialog
      title={`注销家庭:${name}`}
      confirmText="确认注销"
      work={typed === CONFIRMATION_WORD ? deactivate : undefined}
      failed="注销失败: "
      {...ends}
    >
      <Checkbox {...choice('soft')}>
        <b>软停用</b>(推荐):家庭下所有账号(家长/学生)登录即被拒绝,数据保留。
      </Checkbox>
      <Checkbox {...choice('hard')}>
        <b>硬删除</b>:删除身份类数据(家庭/账号/学生档案/档案日志/绑定关系),答题记录等运营数据保留。
      </Checkbox>
      <p className={styles.warning}>
        注销后<b>不可恢复</b>。请输入「确认删除」以确认:
      </p>
      <Input
        autoFocus
        aria-label="输入「确认删除」"
        placeholder="输入「确认删除」"
        value={typed}
        onChange={({ target }) => setTyped(target.value)}
      />
    </ActingDialog>
  )
}

export function AdminRoleDialog({ family: { _id, name, ownerName, ownerIsAdmin }, ...ends }: FamilyDialogProps) {
  const grants = !ownerIsAdmin
  const owner = <b>{ownerName || '—'}</b>
  return (
    <ActingDialog
      title={`${grants ? '设为管理员' : '取消管理员'}:${name}`}
      confirmText={grants ? '确认设置' : '确认取消'}
      work={async () => adminNotice(name, grants, await familiesAdminApi.setAdmin(_id, grants))}
      failed="设置失败: "
      {...ends}
    >
      {grants ? (
        <>
          <p>
            将给户主 {owner} 授予 <code>admin</code> 角色,该账号<b>可登录后台管理器</b>。
          </p>
          <p>
            设为管理员后,该家庭<b>不可注销</b>,并从「家庭使用情况统计」中排除。
          </p>
        </>
      ) : (
        <>
          <p>
            将移除户主 {owner} 的 <code>admin</code> 角色,该账号<b>无法再登录后台管理器</b>。
          </p>
          <p>
            该家庭随后<b>恢复可注销</b>,并重新计入「家庭使用情况统计」。
          </p>
        </>
      )}
      <p className="small">
        库内<b>立即生效</b>;若该账号当前已登录,需<b>重新登录或刷新</b>后才拿到新角色。
      </p>
    </ActingDialog>
  )
}
