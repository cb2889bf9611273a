/*
 * Draws the drawer in which one pet gift is created or edited. It holds no state: the draft comes
 * in through the props, each input reports its change as a partial patch, and the new value shows
 * only once the parent has merged that patch and passed the draft back. The kind in the draft
 * decides whether a number of beans or a shop item with a quantity is asked for. Saving and
 * closing are only reported to the parent, which also supplies the busy state and the error text.
 */
import { shopItemTypeLabel } from '#domain/shopItems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import {
  PET_GIFT_BEANS_MAX,
  PET_GIFT_ID_PREFIX,
  PET_GIFT_KIND_LABELS,
  PET_GIFT_NAME_MAX,
  PET_GIFT_QTY_MAX,
  PET_GIFT_WEIGHT_MAX,
} from '#pets/petState.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { SelectField, TextField } from '../shared/EditForm.tsx'
import { GIFT_ICON, type PetGiftDraft } from './giftDraft.ts'
import styles from './pets.module.css'
import { STATUS_OPTIONS } from './pieces.tsx'

export interface GiftEditorProps {
  draft: PetGiftDraft
  /**
   * Besides changing the title and hints, this unlocks the gift ID. For an existing gift the field
   * is disabled, since the ID is what identifies it.
   */
  isNew: boolean
  /** What may be chosen as the content. */
  items: ShopItem[]
  /**
   * Left out, it counts as 0. Above 0 it puts the number into the hint of the item list and, while
   * items remain to choose from, adds a line on how to change a gift that already uses a hidden
   * one.
   */
  hiddenItemCount?: number
  /**
   * Affects the save button alone. The fields and the cancel button stay usable, so onChange and
   * onClose can still be called during a save.
   */
  busy: boolean
  /**
   * Shown at the end of the drawer and keyed by its text, so a different message mounts a new
   * notice while the same message keeps the old one.
   */
  error?: string
  /**
   * Receives only the fields that changed. They must be merged into the draft; taking the patch as
   * the whole draft would lose the rest.
   */
  onChange: (patch: Partial<PetGiftDraft>) => void
  onSave: () => void
  onClose: () => void
}

/**
 * Choosing a kind patches kind alone, so the drawer itself does not clear what was entered for the
 * other one. The min and max of the number inputs do not stop a value outside the range from being
 * typed, and onSave is called without a check here. The preview trims name and icon for display
 * only; the draft keeps the spaces.
 */
export function GiftEditorDrawer(props: GiftEditorProps) {
  const { draft, isNew, items, hiddenItemCount = 0, busy, error, onChange, onSave, onClose } = props
  // Ties a field to one key of the draft. For example, tie('name') supplies draft.name as the
  // value and turns a typed 'Star' into onChange({ name: 'Star' }). The type parameter keeps the
  // value's type matched to its key.
  const tie = <Key extends keyof PetGiftDraft>(key: Key) => ({
    value: draft[key],
    onChange: (value: PetGiftDraft[Key]) => onChange({ [key]: value }),
  })
  // An item with an empty icon gets the general gift icon, as || also replaces an empty string.
  // The select puts an extra option with an empty value ahead of these, which stands for nothing
  // chosen yet.
  const itemOptions = items.map(({ itemId, icon, name, type }) => ({
    value: itemId,
    label: `${icon || GIFT_ICON} ${name}（${shopItemTypeLabel(type)}）`,
  }))
  return (
    <Drawer
      open
      width={440}
      title={isNew ? '新增礼物' : '编辑礼物'}
      subtitle="权重决定概率：本行权重 ÷ 启用行权重合计，保存后由后端重算。学生端只看到图标与名称。"
      onClose={onClose}
      footer={
        <>
          <Button tone="primary" busy={busy} onClick={onSave}>
            {busy ? '保存中…' : '保存'}
          </Button>
          <Button onClick={onClose}>取消</Button>
        </>
      }
    >
      <TextField
        label="礼物名称"
        placeholder="如：星星糖果"
        maxLength={PET_GIFT_NAME_MAX}
        hint={
          isNew
            ? '选商品会自动填商品名、选糖豆会填「糖豆」，改名后就不再自动覆盖'
            : `学生端就显示这个名字（≤ ${PET_GIFT_NAME_MAX} 字）`
        }
        {...tie('name')}
      />
      <TextField label="图标（emoji）" placeholder={GIFT_ICON} {...tie('icon')} />
      <TextField
        label="礼物 ID"
        placeholder="pg_candy"
        disabled={!isNew}
        hint={
          isNew ? `已自动编号，可改 —— ${PET_GIFT_ID_PREFIX} 前缀 + 小写字母/数字/下划线` : 'ID 是标识，建好后不可改'
        }
        {...tie('giftId')}
      />
      <div className="field-body">
        <span className="field-label">礼物内容</span>
        <fieldset className="row" aria-label="礼物内容类型">
          <ChipButton on={draft.kind === 'beans'} onClick={() => onChange({ kind: 'beans' })}>
            🍬 {PET_GIFT_KIND_LABELS.beans}
          </ChipButton>
          <ChipButton on={draft.kind === 'item'} onClick={() => onChange({ kind: 'item' })}>
            🎁 {PET_GIFT_KIND_LABELS.item}
          </ChipButton>
        </fieldset>
      </div>
      {draft.kind === 'beans' ? (
        <TextField
          label="糖豆数量"
          type="number"
          min={1}
          max={PET_GIFT_BEANS_MAX}
          hint={`1–${PET_GIFT_BEANS_MAX} 颗，抽中直接进学生钱包`}
          {...tie('beans')}
        />
      ) : (
        <>
          <SelectField
            label="商城商品"
            options={[{ value: '', label: '选择商品…' }, ...itemOptions]}
            hint={`只列还没配成礼物的商品（${hiddenItemCount ? `已隐藏 ${hiddenItemCount} 件` : '暂无隐藏'}）；捐赠类不能当礼物。`}
            {...tie('itemId')}
          />
          {items.length === 0 ? (
            <Notice tone="warn">
              商城里的商品都已经配成礼物了 —— 要新增礼物请先去「货币与商城」补货，或编辑已有礼物换个内容。
            </Notice>
          ) : (
            hiddenItemCount > 0 && (
              <p className="small">已加入礼物的商品不在这里显示；要换那件礼物的内容，点列表里对应那一行的「编辑」。</p>
            )
          )}
          <TextField
            label="数量（份）"
            type="number"
            min={1}
            max={PET_GIFT_QTY_MAX}
            hint={`1–${PET_GIFT_QTY_MAX}`}
            {...tie('qty')}
          />
        </>
      )}
      <TextField
        label="权重"
        type="number"
        min={1}
        max={PET_GIFT_WEIGHT_MAX}
        hint={`1–${PET_GIFT_WEIGHT_MAX}，越大越容易抽到`}
        {...tie('weight')}
      />
      <TextField label="排序" type="number" hint="数字小的排前面（学生端顺序）" {...tie('sortOrder')} />
      <SelectField
        label="状态"
        options={STATUS_OPTIONS}
        hint="停用只是不进抽取池，已发生的抽取记录仍可读"
        {...tie('status')}
      />
      <div className={`row ${styles.preview}`}>
        <span className="small">学生端将看到</span>
        <span className={styles.emoji}>{draft.icon.trim() || GIFT_ICON}</span>
        <b>{draft.name.trim() || '（未命名）'}</b>
      </div>
      {error && (
        <Notice key={error} tone="bad" reveal className={styles.editorError}>
          {error}
        </Notice>
      )}
    </Drawer>
  )
}
