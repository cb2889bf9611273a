// The two tabs that edit the species record itself.

import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { hasNoError } from '../kit/checks.ts'
import styles from '../kit/designer.module.css'
import {
  DesignerCheckbox,
  DesignerCodeArea,
  DesignerColorInput,
  DesignerField,
  DesignerRadioGroup,
  DesignerTextInput,
} from '../kit/fields.tsx'
import { DesignerButtons, DesignerForm, SaveButton } from '../kit/panel.tsx'
import type { SpeciesDraft, SpeciesErrors } from './speciesDraft.ts'

const EAR_SHAPE_OPTIONS = [
  { value: 'round', label: '圆耳' },
  { value: 'long', label: '长耳' },
  { value: 'point', label: '尖耳' },
  { value: 'horn', label: '角' },
]

const STATUS_OPTIONS = [
  { value: 'active', label: '启用' },
  { value: 'disabled', label: '停用(不删除,保护已拥有学生的历史)' },
] as const

interface TabProps {
  draft: SpeciesDraft
  errors: SpeciesErrors
  busy: boolean
  patch: (fields: Partial<SpeciesDraft>) => void
  save: (changes?: Partial<SpeciesDraft>) => void
}

export function ProfileTab({ draft, errors, busy, patch, save }: TabProps) {
  const isActive = draft.status === 'active'
  return (
    <DesignerForm locked={busy}>
      <DesignerField label="品种名" error={errors.name}>
        <DesignerTextInput placeholder="如:学仔" value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField
        label="品种 ID"
        hint={draft.isNew ? '落库锚:须以 sp_ 开头(如 sp_xuezi),保存后不可改' : '落库锚,不可修改'}
        error={errors.id}
      >
        <DesignerTextInput
          width={220}
          disabled={!draft.isNew}
          value={draft.speciesId}
          onChange={(speciesId) => patch({ speciesId })}
        />
      </DesignerField>
      <DesignerField label="耳朵形态">
        <DesignerRadioGroup options={EAR_SHAPE_OPTIONS} value={draft.ear} onChange={(ear) => patch({ ear })} />
      </DesignerField>
      <DesignerField label="图标">
        <DesignerTextInput width={80} placeholder="emoji" value={draft.icon} onChange={(icon) => patch({ icon })} />
      </DesignerField>
      <DesignerField label="毛色" error={errors.color}>
        <DesignerColorInput value={draft.defaultColor} onChange={(defaultColor) => patch({ defaultColor })} />
      </DesignerField>
      <DesignerField label="解锁条件">
        <DesignerTextInput
          placeholder="如:获得第一个人生技能…"
          value={draft.unlockRule}
          onChange={(unlockRule) => patch({ unlockRule })}
        />
      </DesignerField>
      <DesignerField label="首赠锚" hint="全局仅 1 只;仅 active 生效。未配置 / 已停用 → 回落学仔(零回归)">
        <div className={styles.choices}>
          <DesignerCheckbox
            label="设为新学生首只免费宠物"
            checked={draft.isFirstGift}
            onChange={(isFirstGift) => patch({ isFirstGift })}
          />
        </div>
      </DesignerField>
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={() => save()} />
        {!draft.isNew && (
          <Button onClick={firstClick(() => save({ status: isActive ? 'disabled' : 'active' }))}>
            {isActive ? '停用' : '重新启用'}
          </Button>
        )}
      </DesignerButtons>
    </DesignerForm>
  )
}

export function LabelsTab({ draft, errors, busy, patch, save }: TabProps) {
  return (
    <DesignerForm locked={busy}>
      <DesignerField label="辨识标签" hint="学生端读口径:`库 doc.tag ?? 常量 tag`(库优先)">
        <DesignerTextInput placeholder="如:圆耳 · 呆毛 · 圆尾" value={draft.tag} onChange={(tag) => patch({ tag })} />
      </DesignerField>
      <DesignerField label="图鉴/商城描述" hint="商城卡片显示口径:`商城条目 desc ?? 品种 desc`(条目优先)">
        <DesignerCodeArea
          rows={4}
          placeholder="一句话描述这只宠物的外形/来历"
          value={draft.desc}
          onChange={(desc) => patch({ desc })}
        />
      </DesignerField>
      <DesignerField label="解锁文案" hint="沿用 unlockRule(v1 已有)">
        <DesignerTextInput value={draft.unlockRule} onChange={(unlockRule) => patch({ unlockRule })} />
      </DesignerField>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={() => save()} />
      </DesignerButtons>
    </DesignerForm>
  )
}
