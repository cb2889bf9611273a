import { Button } from '#kit/controls/Button.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type DesignerPetActionRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import {
  ACTION_ORIGIN_TRANSFORMS,
  buildActionKeyframes,
  PET_ACTION_EASINGS,
  PET_ACTION_LIMITS,
  PET_ACTION_ORIGINS,
  PET_ACTION_TRIGGER_LABELS,
  PET_ACTION_TRIGGERS,
  type PetAction,
  petActionAnimationStyle,
} from '../../petActions.ts'
import { onlyCopyQuestion } from '../kit/checks.ts'
import {
  DesignerCheckbox,
  DesignerCodeArea,
  DesignerField,
  DesignerNumberInput,
  DesignerRadioGroup,
  DesignerTextInput,
} from '../kit/fields.tsx'
import {
  DesignerButtons,
  DesignerForm,
  DesignerHint,
  DesignerSectionLabel,
  DesignerStage,
  SaveButton,
} from '../kit/panel.tsx'
import type { Editor } from '../kit/useEditor.ts'
import { type ActionDraft, actionBody, checkAction } from './actionDraft.ts'
import styles from './actions.module.css'
import { KeyframeTable } from './KeyframeTable.tsx'
import { PetActionPreview } from './PetActionPreview.tsx'

const ACTION_LOOP_OPTIONS = [
  { value: 'infinite', label: '常驻循环(待机)' },
  { value: 'once', label: '播一次(事件)' },
] as const
const EASING_OPTIONS = PET_ACTION_EASINGS.map((value) => ({ value, label: value }))
const MOVE_UNIT_OPTIONS = [
  { value: '%', label: '% 随尺寸自适应' },
  { value: 'px', label: 'px 固定像素' },
] as const
const ACTION_ORIGIN_OPTIONS = PET_ACTION_ORIGINS.map((value) => ({
  value,
  label: `${value}(${ACTION_ORIGIN_TRANSFORMS[value]})`,
}))
const STATUS_OPTIONS = [
  { value: 'active', label: '启用' },
  { value: 'disabled', label: '软下架' },
] as const

const NEW_KEY_HINT = '须匹配 ^[a-z][a-z0-9_-]{1,31}$;与触发点同名的键(如 tap / feed)会**覆盖对应内置动作**'

const rangeOf = ([min, max]: readonly [number, number]) => ({ min, max })

export function ActionForm({
  editor,
  draft,
}: {
  editor: Editor<DesignerPetActionRecord, ActionDraft>
  draft: ActionDraft
}) {
  const { items, busy, opened, patch, change } = editor
  const { actionKey, isNew, bindings } = draft
  const [confirm, confirmation] = useConfirm(opened)
  const { errors, normalized } = checkAction(draft, items)
  // By the key as it stands: a new draft may have been given a preset's key, or a preset another one.
  const hasConstant = items.some((record) => record.actionKey === actionKey && record.hasConstant)

  function save() {
    const updated = hasConstant ? '已覆盖内置动作(删除该条即回退内置)' : '动作已保存'
    change(() => designerPetApi.upsertPetAction(actionKey, actionBody(draft)), {
      done: isNew ? '动作已新增到库中(学生端下次拉取即生效)' : updated,
      next: () => ({ ...draft, isNew: false }),
    })
  }

  async function remove() {
    if (!hasConstant && !(await confirm(onlyCopyQuestion(`动作「${draft.name}」(${actionKey})`)))) return
    change(() => designerPetApi.deletePetAction(actionKey), {
      done: hasConstant ? '已回退到内置动作' : '已从库中移除',
      fallback: '回退失败',
      next: () => null,
    })
  }

  return (
    <DesignerForm locked={busy} opened={opened}>
      {confirmation}
      <DesignerSectionLabel>{isNew ? '新增动作' : `编辑动作 · ${actionKey}`}</DesignerSectionLabel>
      <DesignerField label="动作键" hint={isNew ? NEW_KEY_HINT : '落库锚,不可修改'} error={errors.key}>
        <DesignerTextInput
          width={220}
          disabled={!isNew}
          value={actionKey}
          onChange={(actionKey) => patch({ actionKey })}
        />
        {!isNew && hasConstant && <DesignerHint>该键有内置常量,删除本条即回退内置</DesignerHint>}
      </DesignerField>
      <DesignerField label="名称" error={errors.name}>
        <DesignerTextInput value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField label="描述">
        <DesignerTextInput value={draft.desc} onChange={(desc) => patch({ desc })} />
      </DesignerField>
      <DesignerField
        label="触发点"
        hint="绑多个 = 同一动作服务多个触发点(如 tap 与 feed 用同一套弹跳)"
        error={errors.bindings}
      >
        <div className={styles.triggers}>
          {PET_ACTION_TRIGGERS.map((trigger) => (
            <DesignerCheckbox
              key={trigger}
              label={PET_ACTION_TRIGGER_LABELS[trigger]}
              checked={bindings.includes(trigger)}
              onChange={(isBound) =>
                patch({ bindings: isBound ? [...bindings, trigger] : bindings.filter((bound) => bound !== trigger) })
              }
            />
          ))}
        </div>
      </DesignerField>
      <MotionFields draft={draft} patch={patch} />
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>

      <KeyframeTable frames={draft.frames} onChange={(frames) => patch({ frames })} />
      {!normalized && (
        <DesignerHint tone="error">当前草稿**渲染不出动画**(至少 2 帧;下方是归一化失败的原因)</DesignerHint>
      )}
      {normalized && normalized.frames.length !== draft.frames.length && (
        <DesignerHint tone="warn">
          归一化后为 {normalized.frames.length} 帧(首尾会补齐中性帧、同 at 只保留最后一帧、超 12 帧会等距抽样)
        </DesignerHint>
      )}

      <Outcome action={normalized} />
      <DesignerButtons>
        <SaveButton busy={busy} enabled={Boolean(normalized) && !errors.bindings} onClick={save} />
        {!isNew && <Button onClick={remove}>{hasConstant ? '回退到内置动作' : '从库中移除'}</Button>}
      </DesignerButtons>
    </DesignerForm>
  )
}

function MotionFields({ draft, patch }: { draft: ActionDraft; patch: (fields: Partial<ActionDraft>) => void }) {
  return (
    <>
      <DesignerField label="循环">
        <DesignerRadioGroup options={ACTION_LOOP_OPTIONS} value={draft.loop} onChange={(loop) => patch({ loop })} />
      </DesignerField>
      <DesignerField label="时长" hint="200~10000 ms">
        <DesignerNumberInput
          {...rangeOf(PET_ACTION_LIMITS.durationMs)}
          width={120}
          step={50}
          value={draft.durationMs}
          onChange={(durationMs) => patch({ durationMs })}
        />
      </DesignerField>
      <DesignerField label="缓动">
        <DesignerRadioGroup options={EASING_OPTIONS} value={draft.easing} onChange={(easing) => patch({ easing })} />
      </DesignerField>
      <DesignerField label="幅度" hint="0.2~3;统一缩放位移 / 旋转 / 缩放增量,调它不用逐帧改数">
        <DesignerNumberInput
          {...rangeOf(PET_ACTION_LIMITS.amplitude)}
          width={110}
          step={0.05}
          value={draft.amplitude}
          onChange={(amplitude) => patch({ amplitude })}
        />
      </DesignerField>
      <DesignerField label="位移单位" hint="`%` 相对宠物渲染尺寸(大小屏一致观感);`px` 绝对像素(尺寸无关)">
        <DesignerRadioGroup
          options={MOVE_UNIT_OPTIONS}
          value={draft.moveUnit}
          onChange={(moveUnit) => patch({ moveUnit })}
        />
      </DesignerField>
      <DesignerField label="变换支点">
        <DesignerRadioGroup
          options={ACTION_ORIGIN_OPTIONS}
          value={draft.pivot}
          onChange={(pivot) => patch({ pivot })}
        />
      </DesignerField>
    </>
  )
}

/** The action as pupils get it: in motion, and as CSS. */
function Outcome({ action }: { action: PetAction | null }) {
  const style = action && petActionAnimationStyle(action)
  return (
    <>
      <DesignerSectionLabel>预览(真实 PetFigure + 同一条 CSS 生成器)</DesignerSectionLabel>
      <DesignerStage>
        <PetActionPreview action={action} />
      </DesignerStage>
      <DesignerField label="生成的 CSS" hint="学生端实际注入 `#vellora-pet-actions` 的就是这段(@keyframes)">
        <DesignerCodeArea
          mono
          disabled
          ariaLabel="生成的 keyframes"
          value={action ? buildActionKeyframes(action) : ''}
        />
      </DesignerField>
      {style && (
        <DesignerHint>{`animation: ${style.animation}; transform-origin: ${style.transformOrigin}`}</DesignerHint>
      )}
    </>
  )
}
