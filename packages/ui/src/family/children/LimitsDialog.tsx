import type { ReactNode } from 'react'
import { Checkbox, Field } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { petApi } from '#service/api/petApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { ChildDialog, type ChildDialogProps } from './ChildDialog.tsx'
import styles from './children.module.css'

const isUsable = (isOn: boolean, amount: number) => !isOn || (Number.isFinite(amount) && amount > 0)

export function LimitsDialog({ child, onClose, onDone, onLost }: ChildDialogProps) {
  const form = useDraft({
    dailyLimitEnabled: child.dailyLimitEnabled ?? false,
    dailyLimitMinutes: child.dailyLimitMinutes ?? 30,
    dailySpendLimitEnabled: child.dailySpendLimitEnabled ?? false,
    dailySpendLimitCredits: child.dailySpendLimitCredits ?? 100,
    hasPet: child.petEnabled !== false,
  })
  const { patch } = form
  const { hasPet, ...limits } = form.draft
  const action = useAction()
  const save = async () => {
    await studentsApi.update(child._id, limits)
    await petApi.setChildEnabled(child._id, hasPet)
  }

  return (
    <ChildDialog
      label="使用限制"
      title="使用限制"
      action={action}
      texts={['保存', '保存中...']}
      disabled={
        !isUsable(limits.dailyLimitEnabled, limits.dailyLimitMinutes) ||
        !isUsable(limits.dailySpendLimitEnabled, limits.dailySpendLimitCredits)
      }
      onConfirm={() => action.run(save, { onDone, onFailed: onLost })}
      onClose={onClose}
    >
      <p className="muted">
        为「{child.name}」设置每日学习时长与消费上限。两项默认均不限制,需家长主动开启;宠物系统默认开启,可按需关闭。
      </p>
      <Setting
        label="开启每日学习时长限制(默认不限制)"
        hint="开启后,孩子当日累计作答耗时达到上限将暂停开启新题,以保护视力与专注度"
        isOn={limits.dailyLimitEnabled}
        onChange={(dailyLimitEnabled) => patch({ dailyLimitEnabled })}
      >
        <Field label="每日上限(分钟)">
          <NumberInput
            min={1}
            value={limits.dailyLimitMinutes}
            onChange={(minutes) => patch({ dailyLimitMinutes: minutes ?? 0 })}
          />
        </Field>
      </Setting>
      <Setting
        label="开启每日学习消费上限(默认不限制)"
        hint="超出后当日不再扣积分,次日 0 点重置"
        isOn={limits.dailySpendLimitEnabled}
        onChange={(dailySpendLimitEnabled) => patch({ dailySpendLimitEnabled })}
      >
        <Field label="每日消费上限(积分)">
          <NumberInput
            min={1}
            value={limits.dailySpendLimitCredits}
            onChange={(credits) => patch({ dailySpendLimitCredits: credits ?? 0 })}
          />
        </Field>
      </Setting>
      <Setting
        label="宠物系统(默认开启)"
        hint="关闭后孩子主页不再出现宠物;宠物时间冻结(不继续饥饿/变脏)、已购装扮与食物全部保留,重新开启即恢复"
        isOn={hasPet}
        onChange={(isOn) => patch({ hasPet: isOn })}
      />
    </ChildDialog>
  )
}

interface SettingProps {
  label: string
  hint: string
  isOn: boolean
  onChange: (isOn: boolean) => void
  /** Shown while it is on. */
  children?: ReactNode
}

function Setting({ label, hint, isOn, onChange, children }: SettingProps) {
  return (
    <div className={styles.setting}>
      <Checkbox checked={isOn} onChange={({ target }) => onChange(target.checked)}>
        {label}
      </Checkbox>
      <p className="small">{hint}</p>
      {isOn && children}
    </div>
  )
}
