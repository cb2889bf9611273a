/*
 * Draws the list of learning items, and the count chips that the detail shares with it. The list
 * takes the filtered items, draws part of them as the reader scrolls, and passes the same two
 * callbacks down to each row. A row then leads two ways: its button selects the item, and the
 * count lying over it opens the questions.
 */
import { memo } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import type { RequirementItem } from '#service/api/requirementsAdminApi.ts'
import entries from '../shared/entries.module.css'
import { useRowsAsScrolled } from '../shared/useRowsAsScrolled.ts'
import { QuestionCount } from './LayerTree.tsx'
import {
  type DrillScope,
  kindLabelOf,
  layerCountsOf,
  questionCountOf,
  shortNameOf,
  wholeItemScope,
} from './requirementList.ts'
import styles from './requirements.module.css'

/**
 * A negative count is worded as not built, so it can't be read as 0. Both have the plain tone: −1
 * gives the label with 未建, 0 gives the label with 0 and its unit.
 */
const LayerChip = ({ label, count, unit }: { label: string; count: number; unit: string }) => (
  <Chip tone={count > 0 ? 'ok' : 'plain'}>{count < 0 ? `${label} 未建` : `${label} ${count} ${unit}`}</Chip>
)

export function LayerChips({ item }: { item: RequirementItem }) {
  // Layers the item lacks come out as −1 here, which the chip understands.
  const { l2Count, l3Count, l4Count } = layerCountsOf(item)
  return (
    <>
      <LayerChip label="L2 方向" count={l2Count} unit="条" />
      <LayerChip label="L3 要素" count={l3Count} unit="条" />
      <LayerChip label="L4 方式" count={l4Count} unit="种" />
    </>
  )
}

/**
 * Zero templates is a warning, since the statistics count the same case as a gap.
 */
export const TemplateChip = ({ item: { templateCount } }: { item: RequirementItem }) => (
  <Chip tone={templateCount === 0 ? 'warn' : 'on'}>{`模板 ${templateCount}`}</Chip>
)

/**
 * Declared once for the list and its rows, so the list can spread the callbacks on without naming
 * them.
 */
interface Picks {
  onSelect: (reqId: string) => void
  onDrill: (scope: DrillScope) => void
}

type RequirementListProps = Picks & { items: RequirementItem[]; selected: RequirementItem | undefined }

export function RequirementList({ items, selected, ...picks }: RequirementListProps) {
  // The rows in `drawn` are all that is rendered. The empty last entry carries `endRef` and is
  // left out when there is none.
  const { drawn, endRef } = useRowsAsScrolled(items, 12)
  return (
    <ul className={entries.choices}>
      {drawn.map((item) => (
        <RequirementListItem key={item.reqId} item={item} selected={item === selected} {...picks} />
      ))}
      {endRef && <li ref={endRef} aria-hidden />}
    </ul>
  )
}

/**
 * `selected` is a boolean here and an item in the list. With stable callbacks, a new selection
 * therefore re-renders just the rows whose flag changed. The list compares by identity, so the
 * selected item must come from the same loaded array as the rows.
 */
type RequirementListItemProps = Picks & { item: RequirementItem; selected: boolean }

/** The count lies over the item's button, since a button can't hold another. */
const RequirementListItem = memo(function RequirementListItem(props: RequirementListItemProps) {
  const { item, selected, onSelect, onDrill } = props
  const { reqId, text, subject, domain, stage, topic, grades } = item
  // Unknown stays −1 on its way to `QuestionCount`, which gets the number itself and not a text.
  const count = questionCountOf(item)
  return (
    <li className={styles.item}>
      <button
        type="button"
        className={entries.choice}
        title={text}
        aria-current={selected}
        onClick={() => onSelect(reqId)}
      >
        <span className={styles.name}>
          <Chip>{kindLabelOf(item)}</Chip>
          {item.isSpecial && <Chip tone="violet">专项</Chip>}
          <b>{shortNameOf(item)}</b>
        </span>
        <span className={styles.chips}>
          <LayerChips item={item} />
          <TemplateChip item={item} />
        </span>
        <span className="small">{`${subject} · ${domain} · ${stage} · ${topic}${grades ? ` · ${grades}` : ''}`}</span>
        <span className={styles.wording}>{text}</span>
      </button>
      <QuestionCount count={count} title={`点击查看这 ${count} 道题`} onOpen={() => onDrill(wholeItemScope(item))} />
    </li>
  )
})
