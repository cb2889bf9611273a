import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import {
  AVATAR_FRAME_IDS,
  AVATAR_FRAMES_BY_ID,
  FILTER_EFFECTS,
  LOAD_EFFECTS,
  MENU_EFFECTS,
  SHOP_ITEM_TYPE_LABELS,
  SHOP_ITEM_TYPES,
} from '#domain/shopItems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { Action } from '#kit/data/useAction.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { bind, NumberField, SelectField, TextField } from '../../shared/EditForm.tsx'
import styles from '../currency.module.css'
import { LEFT_TO_FRAME } from '../pieces.tsx'
import { NEW_ITEM, newItemBody } from './shelfRules.ts'

const TYPE_OPTIONS = SHOP_ITEM_TYPES.map((value) => ({ value, label: SHOP_ITEM_TYPE_LABELS[value] }))

const EFFECT_SHAPE = '{"effectId":"<款式 id>"}'

const PAYLOAD_HELP = {
  avatar_frame: {
    lead: '头像框 payload 需为 ',
    shape: '{"frameId":"<框 id>"}',
    example: '如 {"frameId":"mint"}',
    choices: AVATAR_FRAME_IDS.map((id) => AVATAR_FRAMES_BY_ID[id]),
  },
  menu_effect: {
    lead: '菜单特效 payload 需为 ',
    shape: EFFECT_SHAPE,
    example: '如 {"effectId":"liquid-pill"}',
    choices: MENU_EFFECTS,
  },
  filter_effect: {
    lead: '筛选特效 payload 需为 ',
    shape: EFFECT_SHAPE,
    example: '如 {"effectId":"water-drop"}',
    choices: FILTER_EFFECTS,
  },
  load_effect: {
    lead: '加载动效 payload 需为 ',
    shape: EFFECT_SHAPE,
    example: '如 {"effectId":"data-reveal"}',
    choices: LOAD_EFFECTS,
  },
}

export function NewItemCard({ action, onCreated }: { action: Action; onCreated: () => void }) {
  // Apart from the form, since the frame puts the last choice back, and that is nothing unsaved.
  const [type, setType] = useState(NEW_ITEM.type)
  const form = useDraft(NEW_ITEM)
  useUnsavedForm(form, leavingQuestion('商品'))
  const help = entryOf(PAYLOAD_HELP, type)
  const create = () => {
    const item = newItemBody({ ...form.draft, type })
    if (!item) return action.tell('payload 需为合法 JSON', 'bad')
    action.run(() => currencyAdminApi.createItem(item), {
      ...LEFT_TO_FRAME,
      id: 'create',
      done: '已创建商品',
      onDone: () => {
        form.markSaved(form.draft)
        onCreated()
      },
    })
  }
  return (
    <Card title="新建商品">
      <div className={styles.newItem}>
        <SelectField label="类型" remember options={TYPE_OPTIONS} value={type} onChange={setType} />
        <TextField label="名称" {...bind(form, 'name')} />
        <NumberField label="价格" {...bind(form, 'price')} />
        <TextField label="图标 emoji" {...bind(form, 'icon')} />
        <TextField
          label="payload"
          className="mono"
          placeholder={help?.example ?? 'payload JSON'}
          {...bind(form, 'payload')}
        />
        <Button tone="primary" onClick={firstClick(create)}>
          创建
        </Button>
      </div>
      {help && (
        <p className="small">
          {help.lead}
          <code>{help.shape}</code>；可选 id：{help.choices.map(({ id, name }) => `${id}(${name})`).join('、')}
        </p>
      )}
    </Card>
  )
}
