import { useState } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { type Action, ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { type DesignerPetShopItemRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import { PET_SPECIES_ID_PATTERN } from '../../petContentRules.ts'
import { hasNoError } from '../kit/checks.ts'
import { DesignerCodeArea, DesignerField, DesignerRadioGroup, DesignerTextInput } from '../kit/fields.tsx'
import {
  DesignerButtons,
  DesignerForm,
  DesignerHint,
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerSectionLabel,
  SaveButton,
} from '../kit/panel.tsx'
import { type Editor, type Shelf, useEditor, useShelf } from '../kit/useEditor.ts'
import { type ItemDraft, itemBody, itemDraftOf, itemErrors, NEW_ITEM, PET_ITEM_TYPE_LABELS } from './itemDraft.ts'

const STATUS_OPTIONS = [
  { value: 'on', label: ' 上架' },
  { value: 'off', label: ' 下架(不删除)' },
] as const

const RECORDS = {
  load: () => designerPetApi.listPetShopItems(),
  draftOf: itemDraftOf,
  idOf: ({ itemId }: ItemDraft) => itemId.trim(),
}

export function PetShopItemsTab({ speciesId, shelf }: { speciesId: string; shelf?: Shelf<ItemDraft> }) {
  const action = useAction()
  const editor = useEditor(useShelf('商城条目', shelf), RECORDS, action)
  const { items, draft, busy } = editor
  const [typedSpecies, setTypedSpecies] = useState(speciesId)

  function generate() {
    const id = typedSpecies.trim()
    if (!PET_SPECIES_ID_PATTERN.test(id)) return action.tell('品种 ID 须形如 sp_xxx', 'bad')
    editor.change(() => designerPetApi.generateShopItemForSpecies(id), {
      done: ({ created, itemId }) => (created ? `已生成条目 ${itemId}` : `条目 ${itemId} 已存在,未覆盖`),
      fallback: '生成失败',
    })
  }

  return (
    <DesignerForm locked={busy}>
      <DesignerSectionLabel>从品种一键生成商城条目</DesignerSectionLabel>
      <div className="row">
        <DesignerTextInput
          width={200}
          ariaLabel="品种 ID"
          placeholder="sp_xxx"
          value={typedSpecies}
          onChange={setTypedSpecies}
        />
        <Button tone="soft" onClick={generate}>
          生成条目
        </Button>
      </div>
      <DesignerHint>{'规则:`i_pet_<speciesKey>`,payload = { speciesId };已存在则跳过不覆盖。'}</DesignerHint>

      <DesignerSectionLabel>宠物类条目(含已下架)</DesignerSectionLabel>
      <DesignerListState of={editor} />
      <ActionNotice of={action} />
      {editor.confirmation}
      <div className="row spread">
        <span className="muted">共 {items.length} 条</span>
        <Button small onClick={() => editor.open(NEW_ITEM)}>
          + 新增条目
        </Button>
      </div>
      <DesignerList>
        {items.map((item) => (
          <DesignerListItem
            key={item.itemId}
            active={item.itemId === draft?.itemId}
            icon={item.icon || '🛒'}
            end={
              item.status === 'off' ? (
                <Chip tone="bad">已下架</Chip>
              ) : (
                <span className="small">排序 {item.sortOrder}</span>
              )
            }
            onClick={() => editor.open(itemDraftOf(item))}
          >
            {item.name}
            <span className="small">
              {' · '}
              {labelIn(PET_ITEM_TYPE_LABELS, item.type)} · {item.price} 糖豆
            </span>
          </DesignerListItem>
        ))}
      </DesignerList>
      {draft && <ItemForm editor={editor} draft={draft} tell={action.tell} />}
    </DesignerForm>
  )
}

interface ItemFormProps {
  editor: Editor<DesignerPetShopItemRecord, ItemDraft>
  draft: ItemDraft
  tell: Action['tell']
}

function ItemForm({ editor: { items, busy, opened, patch, change }, draft, tell }: ItemFormProps) {
  const errors = itemErrors(draft, items)

  function save() {
    const body = itemBody(draft)
    if (!body) return tell('payload 不是合法 JSON', 'bad')
    const itemId = draft.itemId.trim()
    change(() => designerPetApi.upsertPetShopItem(itemId, body), {
      done: draft.isNew ? '条目已创建' : '条目已保存',
      next: () => ({ ...draft, itemId, isNew: false }),
    })
  }

  return (
    <DesignerForm locked={busy} opened={opened}>
      <DesignerSectionLabel>{draft.isNew ? '新增条目' : `编辑条目 · ${draft.itemId}`}</DesignerSectionLabel>
      <DesignerField
        label="条目 ID"
        hint={draft.isNew ? '落库锚:须形如 i_xxx,保存后不可改' : '落库锚,不可修改'}
        error={errors.id}
      >
        <DesignerTextInput
          width={240}
          disabled={!draft.isNew}
          value={draft.itemId}
          onChange={(itemId) => patch({ itemId })}
        />
      </DesignerField>
      <DesignerField label="名称" error={errors.name}>
        <DesignerTextInput value={draft.name} onChange={(name) => patch({ name })} />
      </DesignerField>
      <DesignerField label="图标">
        <DesignerTextInput width={80} placeholder="emoji" value={draft.icon} onChange={(icon) => patch({ icon })} />
      </DesignerField>
      <DesignerField label="价格(糖豆)" error={errors.price}>
        <DesignerTextInput width={120} value={draft.price} onChange={(price) => patch({ price })} />
      </DesignerField>
      <DesignerField label="排序">
        <DesignerTextInput width={120} value={draft.sortOrder} onChange={(sortOrder) => patch({ sortOrder })} />
      </DesignerField>
      <DesignerField label="状态">
        <DesignerRadioGroup options={STATUS_OPTIONS} value={draft.status} onChange={(status) => patch({ status })} />
      </DesignerField>
      <DesignerField
        label="payload"
        hint="JSON;类型由 payload 推断(pet_species→speciesId / pet_outfit→outfitKey / pet_accessory→slot+gearKey …)"
      >
        <DesignerCodeArea mono rows={5} value={draft.payload} onChange={(payload) => patch({ payload })} />
      </DesignerField>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={hasNoError(errors)} onClick={save} />
      </DesignerButtons>
    </DesignerForm>
  )
}
