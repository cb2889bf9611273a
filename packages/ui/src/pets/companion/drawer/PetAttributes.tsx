import { Link } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type PetAttribute, type PetPerkEffects, petApi } from '#service/api/petApi.ts'
import {
  derivePetPerkEffects,
  hasPerkStock,
  PET_ATTRIBUTE_LABELS,
  PET_ATTRIBUTE_MAX,
  PET_ATTRIBUTES,
  petAttributeValue,
} from '../../petState.ts'
import { describeAttributePerk } from './perks.ts'
import type { TabProps } from './tabProps.ts'

export function PetAttributes({ studentId, pet, belongings: { goods }, view, change, run, busy }: TabProps) {
  const effects = pet.effects ?? derivePetPerkEffects(pet.attributes)
  const points = pet.freeAttrPoints ?? 0
  const selected = view.attribute
  return (
    <div className="pet-section">
      {points > 0 && (
        <p className="pet-points" role="status">
          🎁 有 {points} 点自由属性 · 点下面任一维度分配
        </p>
      )}
      <div className="pet-attrs">
        {PET_ATTRIBUTES.map((key) => {
          const [label, value] = [PET_ATTRIBUTE_LABELS[key], pet.attributes?.[key] ?? 0]
          const takesPoint = points > 0 && value < PET_ATTRIBUTE_MAX
          const { active } = describeAttributePerk(key, value, effects, hasPerkStock(key, goods))
          return (
            <button
              key={key}
              type="button"
              className={classes(
                'pet-attr',
                active && 'is-live',
                key === selected && 'is-sel',
                takesPoint && 'has-point',
              )}
              aria-label={`${label} ${value}，点开看用途${takesPoint ? '（可分配属性点）' : ''}`}
              aria-expanded={key === selected}
              onClick={() => change({ attribute: key === selected ? undefined : key })}
            >
              {label} <b>{value}</b>
              {takesPoint && <i>+</i>}
            </button>
          )
        })}
      </div>
      {selected && (
        <PetAttributeNote
          k={selected}
          value={pet.attributes?.[selected] ?? 0}
          effects={effects}
          stock={hasPerkStock(selected, goods)}
          points={points}
          busy={busy === 'attr'}
          onAllocate={() => run('attr', () => petApi.allocateAttribute(studentId, selected, 1), '加上啦')}
        />
      )}
    </div>
  )
}

interface PetAttributeNoteProps {
  k: PetAttribute
  value: number
  effects: PetPerkEffects
  stock: boolean
  points?: number
  busy?: boolean
  onAllocate: () => void
}

export function PetAttributeNote({ k, value, effects, stock, points = 0, busy, onAllocate }: PetAttributeNoteProps) {
  const { now, active, tag, supplyHref } = describeAttributePerk(k, value, effects, stock)
  const isFull = value >= PET_ATTRIBUTE_MAX
  return (
    <div className={classes('pet-attr-note', active && 'is-on')}>
      <div className="row spread">
        <b>
          {PET_ATTRIBUTE_LABELS[k]} {petAttributeValue({ [k]: value }, k)}
        </b>
        <Chip tone={supplyHref ? 'warn' : active ? 'ok' : 'plain'}>{isFull ? '已满' : tag}</Chip>
      </div>
      <p>{now}</p>
      {points > 0 && !isFull && (
        <Button small disabled={busy} onClick={onAllocate}>
          {busy ? '正在加…' : `＋1 点到这里 · 还剩 ${points} 点`}
        </Button>
      )}
      {isFull && <p className="small">这一项已经满 100 了</p>}
      {supplyHref && <Link to={supplyHref}>去补给 →</Link>}
    </div>
  )
}
