import { Link } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { petApi } from '#service/api/petApi.ts'
import type { OwnedRow } from '../../petState.ts'
import { CARE_KINDS, careHindrance, itemName, type PetCareKind } from './care.ts'
import { Section, Tile, TileFace } from './pieces.tsx'
import type { TabProps } from './tabProps.ts'

export function PetCareCards({ studentId, pet, belongings: { goods }, view, change, run, busy }: TabProps) {
  const picked = CARE_KINDS.find(({ kind }) => kind === view.picker)
  const give = (kind: PetCareKind, row: OwnedRow) =>
    run<unknown>(`${kind}:${row.itemId}`, () => petApi[kind](studentId, row.itemId), `${itemName(row)}用掉 1 件`)
  const fold = (
    <Button tone="quiet" small onClick={() => change({ picker: undefined })}>
      收起
    </Button>
  )
  return (
    <Section title="照顾它" aside={picked && fold}>
      <div className="pet-tiles pet-of-backpack">
        {CARE_KINDS.map((care) => (
          <PetCareCard
            key={care.kind}
            care={care}
            rows={goods[care.group]}
            hindrance={careHindrance(care.kind, pet)}
            isOpen={care === picked}
            isBusy={busy !== null}
            onUse={(row) => give(care.kind, row)}
            onToggle={() => change({ picker: care === picked ? undefined : care.kind })}
          />
        ))}
      </div>
      {picked && (
        <div className="row">
          {goods[picked.group].map((row) => (
            <Button
              key={row.itemId}
              tone="soft"
              small
              disabled={busy !== null}
              onClick={firstClick(() => give(picked.kind, row))}
            >
              {row.item.icon || '🎁'} {itemName(row)} ×{row.qty}
            </Button>
          ))}
        </div>
      )}
    </Section>
  )
}

interface PetCareCardProps {
  care: (typeof CARE_KINDS)[number]
  rows: readonly OwnedRow[]
  hindrance: string | null
  isOpen: boolean
  isBusy: boolean
  onUse: (row: OwnedRow) => void
  onToggle: () => void
}

function PetCareCard({ care, rows, hindrance, isOpen, isBusy, onUse, onToggle }: PetCareCardProps) {
  if (rows.length === 0)
    return (
      <Link className="pet-tile pet-care-card is-empty" to={care.supply}>
        <TileFace icon={care.icon} name={care.label} note="没库存 · 去补给" />
      </Link>
    )
  const only = rows.length === 1 ? rows[0] : undefined
  return (
    <Tile
      className={classes('pet-care-card', hindrance && 'is-off', isOpen && 'is-open')}
      icon={care.icon}
      name={care.label}
      note={hindrance ?? (only ? `${itemName(only)} ×${only.qty}` : `选 1 件 · ${rows.length} 种`)}
      aria-expanded={only ? undefined : isOpen}
      disabled={isBusy || hindrance !== null}
      onClick={() => (only ? onUse(only) : onToggle())}
    />
  )
}
