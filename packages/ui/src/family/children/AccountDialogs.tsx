import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Checkbox, Field, Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { Stressed } from '#kit/text/Stressed.tsx'
import { studentsApi } from '#service/api/studentsApi.ts'
import { refreshRememberedPasswordFor } from '#service/rememberedLogin.ts'
import { useAuth } from '#service/session.tsx'
import { MIN_CHILD_PASSWORD_LENGTH } from '../childProfile.ts'
import { CHILD_DIALOG_WIDTH, ChildDialog, type ChildDialogProps } from './ChildDialog.tsx'

const NO_PASSWORDS = { password: '', confirmation: '', parentPassword: '' }

function passwordProblem({ password, confirmation, parentPassword }: typeof NO_PASSWORDS): string | null {
  if (password.length < MIN_CHILD_PASSWORD_LENGTH) return '新密码至少 8 位'
  if (password !== confirmation) return '两次输入的新密码不一致'
  return parentPassword ? null : '请输入你自己的登录密码以确认此次重置'
}

export function ResetPasswordDialog({ child: { _id, name }, onClose }: ChildDialogProps) {
  const [form, setForm] = useState(NO_PASSWORDS)
  const [isShown, setShown] = useState(false)
  const [isDone, setDone] = useState(false)
  const action = useAction()
  const { password, confirmation, parentPassword } = form
  const mismatches = confirmation !== '' && confirmation !== password
  const names = { label: '重置孩子密码', title: `重置「${name}」的登录密码` }
  const field = (key: keyof typeof form) => ({
    value: form[key],
    onChange: ({ target }: { target: HTMLInputElement }) => setForm({ ...form, [key]: target.value }),
  })
  const newPassword = { type: isShown ? 'text' : 'password', autoComplete: 'new-password' }

  const send = async () => {
    await studentsApi.resetChildPassword(_id, { password, parentPassword })
    // The password has changed, whether or not this machine can remember it.
    await Promise.allSettled([refreshRememberedPasswordFor('student', [name], password)])
  }
  const reset = () => {
    const problem = passwordProblem(form)
    if (problem) return action.tell(problem, 'bad')
    action.run(send, {
      onDone: () => {
        setForm(NO_PASSWORDS)
        setDone(true)
      },
    })
  }

  if (isDone) {
    const finish = (
      <Button tone="primary" onClick={onClose}>
        完成
      </Button>
    )
    return (
      <Dialog open firm {...names} width={CHILD_DIALOG_WIDTH} footer={finish} onClose={onClose}>
        <Notice tone="ok">
          已重置「{name}」的登录密码。请让孩子用新密码登录；孩子当前已登录的设备不会被强制下线。
        </Notice>
      </Dialog>
    )
  }
  return (
    <ChildDialog
      {...names}
      action={action}
      texts={['确认重置', '重置中...']}
      disabled={mismatches || !password || !confirmation || !parentPassword}
      onConfirm={reset}
      onClose={onClose}
    >
      <p className="muted">
        {`孩子账号没有手机号,无法用短信找回密码 —— 忘记密码时由你在这里重设。 设好后请告知孩子:登录名仍是「${name}」,密码用新的。`}
      </p>
      <Field label="新密码(至少 8 位)">
        <Input {...newPassword} {...field('password')} placeholder="至少 8 位" />
      </Field>
      <Field label="确认新密码" error={mismatches && '两次输入的密码不一致'}>
        <Input {...newPassword} {...field('confirmation')} placeholder="再次输入新密码" />
      </Field>
      <Field label="你的登录密码(确认此操作)" hint="需你本人的登录密码才能重置,避免孩子拿到已登录的设备后自行改密">
        <Input
          type="password"
          autoComplete="current-password"
          {...field('parentPassword')}
          placeholder="请输入家长本人登录密码"
        />
      </Field>
      <Checkbox checked={isShown} onChange={({ target }) => setShown(target.checked)}>
        显示密码
      </Checkbox>
      <p className="small">
        <Stressed text="重置**不会**让孩子当前已登录的设备下线;若要立即生效,请让孩子在那台设备上退出后重新登录。" />
      </p>
    </ChildDialog>
  )
}

export function RemoveChildDialog({ child: { _id, name }, onClose, onDone, onLost }: ChildDialogProps) {
  const { kidId, setKidId } = useAuth()
  const [typed, setTyped] = useState('')
  const action = useAction()
  const sentence = `永久移除${name}的全部资料且无法恢复`
  const remove = () =>
    action.run(() => studentsApi.remove(_id), {
      onDone: () => {
        if (kidId === _id) setKidId('')
        onDone()
      },
      onLost,
    })

  return (
    <ChildDialog
      label="删除孩子"
      title="删除孩子"
      action={action}
      texts={['确认永久删除', '删除中...']}
      danger
      disabled={typed !== sentence}
      onConfirm={remove}
      onClose={onClose}
    >
      <p className="notice bad">
        <span>
          即将永久删除「{name}」的
          <Stressed text="登录账号与其全部学习资料（掌握度、作答记录、行为数据、会话等），**此操作无法恢复**。" />
        </span>
      </p>
      {/* The placeholder goes with the first letter, and nobody can type this sentence from memory. */}
      <Field label="请输入以下内容以确认删除:" hint={typed && sentence}>
        <Input
          value={typed}
          placeholder={sentence}
          autoComplete="off"
          onChange={({ target }) => setTyped(target.value)}
        />
      </Field>
    </ChildDialog>
  )
}
