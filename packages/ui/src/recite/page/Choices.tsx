import type { ReactNode } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { revealInRow } from '#kit/controls/reveal.ts'
import { itemCountOfVolume, RECITE_VOLUMES, unitsOfVolume } from '../content/reciteUnits.ts'
import { type KindFilter, RECITE_KIND_LABELS } from '../model/recite.ts'
import type { tallyOf } from '../model/reciteSchedule.ts'
import styles from './ReciteTrainingPage.module.css'
import type { Selection } from './useSelection.ts'

export type ReciteMode = 'card' | 'test'

// Buttons, not radios: a radio that keeps the focus would take Space and the arrows away from the cards.
function Group({ label, className, children }: { label: string; className: string; children: ReactNode }) {
  return (
    <fieldset aria-label={label} className={classes(styles.group, className)}>
      {children}
    </fieldset>
  )
}

export function UnitChoice({ of: { volume, unit, chooseVolume, chooseUnit } }: { of: Selection }) {
  return (
    <>
      <Group label="选择册次" className={styles.volumes}>
        {RECITE_VOLUMES.map(({ id, name }) => (
          <button
            key={id}
            ref={id === volume.id ? revealInRow : undefined}
            type="button"
            aria-pressed={id === volume.id}
            onClick={() => chooseVolume(id)}
          >
            {name} <small>{itemCountOfVolume(id)} 条</small>
          </button>
        ))}
      </Group>
      <Group label="选择单元" className="row">
        {unitsOfVolume(volume.id).map((other) => (
          <ChipButton key={other.id} on={other === unit} onClick={() => chooseUnit(other)}>
            <b>{other.label}</b> {other.name}
          </ChipButton>
        ))}
      </Group>
    </>
  )
}

export function UnitTally({ total, passed, failed, due }: ReturnType<typeof tallyOf>) {
  return (
    <Group
      label={`本单元共 ${total} 条，已通过 ${passed} 条，未通过 ${failed} 条，今天该复习 ${due} 条`}
      className={styles.tally}
    >
      <span title="同一单元里跨分卷重复的条目只算一次；记录存在本机浏览器里，换设备 / 清缓存不同步">
        本单元 {total} 条
      </span>
      <Bar label="本单元通过进度" tone="ok" value={passed} max={total} />
      <b>已通过 {passed}</b>
      <span title="含还没练过的条目">未通过 {failed}</span>
    </Group>
  )
}

export function SetChoice({ of: { unit, set, chooseSet } }: { of: Selection }) {
  return (
    <Group label="选择分卷" className={styles.sets}>
      {unit.sets.map(({ id, name, items }) => (
        <button key={id} type="button" aria-pressed={id === set.id} onClick={() => chooseSet(id)}>
          {name} <small>{items.length}</small>
        </button>
      ))}
    </Group>
  )
}

interface ToolbarProps {
  of: Selection
  mode: ReciteMode
  onMode: (mode: ReciteMode) => void
}

export function Toolbar({ of: { set, kind, chooseKind }, mode, onMode }: ToolbarProps) {
  return (
    <div className={`row spread ${styles.toolbar}`}>
      <Group label="练习方式" className={styles.modes}>
        <button type="button" aria-pressed={mode === 'card'} onClick={() => onMode('card')}>
          翻转卡片
        </button>
        <button type="button" aria-pressed={mode === 'test'} onClick={() => onMode('test')}>
          打字默写
        </button>
      </Group>
      <Group label="内容类型" className="row">
        {(Object.keys(RECITE_KIND_LABELS) as KindFilter[]).map((other) => (
          <ChipButton
            key={other}
            on={other === kind}
            disabled={other !== 'all' && !set.items.some((item) => item.kind === other)}
            onClick={() => chooseKind(other)}
          >
            {RECITE_KIND_LABELS[other]}
          </ChipButton>
        ))}
      </Group>
    </div>
  )
}
