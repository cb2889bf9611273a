import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import {
  type DesignerFurnitureRecord,
  type DesignerHouseThemeRecord,
  designerPetApi,
} from '#service/api/designerPetApi.ts'
import { FURNITURE_FONT_MAX, FURNITURE_FONT_MIN, PET_HOUSE_CANVAS } from '../../petContentRules.ts'
import { FURNITURE_PRESETS, HOUSE_THEME_PRESETS } from '../../petDefaults.ts'
import { hasNoError, onlyGoodsQuestion, removalText } from '../kit/checks.ts'
import {
  DesignerColorInput,
  DesignerField,
  DesignerNumberInput,
  DesignerRadioGroup,
  DesignerTextInput,
} from '../kit/fields.tsx'
import { DesignerButtons, DesignerForm, SaveButton } from '../kit/panel.tsx'
import type { Editor } from '../kit/useEditor.ts'
import { type FurnitureDraft, furnitureErrors, type ThemeDraft, themeErrors } from './houseDrafts.ts'

const STATUS_OPTIONS = [
  { value: 'active', label: '启用' },
  { value: 'disabled', label: '停用' },
] as const

const REVERTED = { done: removalText('已回退到常量值'), fallback: '回退失败', next: () => null }

/** `onlyCopy` names a record that has no built-in version. */
function RevertButton({ onlyCopy, onRevert }: { onlyCopy: string | null; onRevert: () => void }) {
  const [confirm, confirmation] = useConfirm(onlyCopy)
  async function revert() {
    if (!onlyCopy || (await confirm(onlyGoodsQuestion(onlyCopy)))) onRevert()
  }
  return (
    <>
      <Button title="删除库中覆盖,回落常量值" onClick={firstClick(revert)}>
        回退到常量值
      </Button>
      {confirmation}
    </>
  )
}

interface FormProps<Item, Draft> {
  editor: Editor<Item, Draft>
  draft: Draft
}

export function ThemeForm({ editor, draft }: FormProps<DesignerHouseThemeRecord, ThemeDraft>) {
  const { items, busy, patch, change } = editor
  const { themeId, isNew, ...body } = { ...draft, name: draft.name.trim() }
  const errors = themeErrors(draft, items)
  const save = () =>
    change(() => designerPetApi.upsertHouseTheme(themeId, body), {
      done: isNew ? '主题已落库' : '已保存',
      next: () => ({ ...body, themeId, isNew: false }),
    })
  return (
    <DesignerForm locked={busy}>
      <DesignerField
        label="主题 ID"
        hint={isNew ? '落库锚:须以 h_ 开头(如 h_cream)' : '落库锚,不可修改'}
        error={errors.id}
      >
        <DesignerTextInput width={200} disabled={!isNew} value={themeId} onChange={(themeId) => patch({ themeId })} />
      </DesignerField>
      <DesignerField label="名称" error={errors.name}>
        <DesignerTextInput placeholder="如:奶油小屋" value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField label="图标">
        <DesignerTextInput width={80} placeholder="emoji" value={draft.icon} onChange={(icon) => patch({ icon })} />
      </DesignerField>
      <DesignerField label="壁纸" error={errors.wallpaper}>
        <DesignerColorInput value={draft.wallpaper} onChange={(wallpaper) => patch({ wallpaper })} />
      </DesignerField>
      <DesignerField label="地板" error={errors.floor}>
        <DesignerColorInput value={draft.floor} onChange={(floor) => patch({ floor })} />
      </DesignerField>
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={save} />
        {!isNew && (
          <RevertButton
            onlyCopy={
              HOUSE_THEME_PRESETS.some((preset) => preset.themeId === themeId)
                ? null
                : `主题「${body.name}」(${themeId})`
            }
            onRevert={() => change(() => designerPetApi.deleteHouseTheme(themeId), REVERTED)}
          />
        )}
      </DesignerButtons>
    </DesignerForm>
  )
}

export function FurnitureForm({ editor, draft }: FormProps<DesignerFurnitureRecord, FurnitureDraft>) {
  const { items, busy, patch, change } = editor
  const { furnitureId, isNew, ...body } = { ...draft, name: draft.name.trim() }
  const errors = furnitureErrors(draft, items)
  const isBuiltIn = FURNITURE_PRESETS.some((preset) => preset.furnitureId === furnitureId)
  const save = () =>
    change(() => designerPetApi.upsertFurniture(furnitureId, body), {
      done: isNew ? '家具已落库' : '已保存',
      next: () => ({ ...body, furnitureId, isNew: false }),
    })
  return (
    <DesignerForm locked={busy}>
      <DesignerField
        label="家具 ID"
        hint={isNew ? '落库锚:须以 f_ 开头(如 f_desk)' : '落库锚,不可修改'}
        error={errors.id}
      >
        <DesignerTextInput
          width={200}
          disabled={!isNew}
          value={furnitureId}
          onChange={(furnitureId) => patch({ furnitureId })}
        />
      </DesignerField>
      <DesignerField label="名称" error={errors.name}>
        <DesignerTextInput placeholder="如:学习书桌" value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField label="emoji" error={errors.emoji}>
        <DesignerTextInput width={80} placeholder="📚" value={draft.emoji} onChange={(emoji) => patch({ emoji })} />
      </DesignerField>
      <DesignerField label="坐标" hint="x∈[0,200] · y∈[0,160]" error={errors.place}>
        <div className="row">
          <DesignerNumberInput
            ariaLabel="坐标 x"
            min={0}
            max={PET_HOUSE_CANVAS.width}
            value={draft.x}
            onChange={(x) => patch({ x })}
          />
          <DesignerNumberInput
            ariaLabel="坐标 y"
            min={0}
            max={PET_HOUSE_CANVAS.height}
            value={draft.y}
            onChange={(y) => patch({ y })}
          />
        </div>
      </DesignerField>
      <DesignerField label="字号" error={errors.fontSize}>
        <DesignerNumberInput
          min={FURNITURE_FONT_MIN}
          max={FURNITURE_FONT_MAX}
          value={draft.fontSize}
          onChange={(fontSize) => patch({ fontSize })}
        />
      </DesignerField>
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={save} />
        {!isNew && (
          <RevertButton
            onlyCopy={isBuiltIn ? null : `家具「${body.name}」(${furnitureId})`}
            onRevert={() => change(() => designerPetApi.deleteFurniture(furnitureId), REVERTED)}
          />
        )}
      </DesignerButtons>
    </DesignerForm>
  )
}
