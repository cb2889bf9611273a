/*
 * Draws the editions of one subject, either as a single locked line or as one radio row for each
 * group of editions. The selection belongs to the caller: a click only reports a row key and an
 * edition through onPick, and the new selection comes back as a prop. The only state held here is
 * whether an open row is expanded.
 */
import { Lock } from 'lucide'
import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { EDITION_PUBLISHERS, editionLabelWithStage, provinceName } from '#domain/textbooks.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { SENIOR_ONLY_STAGE_LABELS } from '#plans/volumeLabels.ts'
import {
  collapsedOptions,
  type EditionSetting,
  isAbsent,
  isLongRow,
  type Selection,
  type SubjectEditions,
} from './editionSelection.ts'
import { CUSTOM_PROVINCE_VALUE } from './provinces.ts'
import styles from './TextbookEditionPanel.module.css'

interface RowProps {
  setting: EditionSetting
  entry: SubjectEditions
  selection: Selection
  /**
   * An empty edition clears the row.
   */
  onPick: (rowKey: string, edition: string) => void
}

/**
 * The empty fallback keeps the word "undefined" out of the tooltip, which is joined from strings.
 */
const publisherOf = (edition: string) => entryOf(EDITION_PUBLISHERS, edition) ?? ''

export function SubjectRows(props: RowProps) {
  const { setting, entry, selection } = props
  const { subject, options, lock, rows } = entry
  if (!lock) return rows.map((row) => <OpenRow key={row.key} row={row} {...props} />)

  // The lock is not null from here on, so the lookup finds an entry for each of the three
  // remaining values.
  const [tag, why] = {
    unified: ['全国统一', '国家统编教材:全国统一编写、统一使用,不存在其他版本'],
    province: ['省定', `按${provinceName(setting.choice) || '该省'}用书目录自动选定（家长无需选择）`],
    only: ['唯一版本', '本学科在现行目录里只有一个版本'],
  }[lock]
  // A locked subject may still have several rows but shows one edition: the first non-empty one in
  // row order, or else its first option.
  const edition = rows.map(({ key }) => selection[key]).find(Boolean) ?? options[0]
  return (
    <li className={styles.row}>
      <b>{subject}</b>
      <span className={styles.locked} title={why}>
        <Icon of={Lock} size={13} />
        {editionLabelWithStage(edition, subject, setting.profile.stage)}
        <small>{tag}</small>
      </span>
    </li>
  )
}

function OpenRow({ setting, entry, row, selection, onPick }: RowProps & { row: SubjectEditions['rows'][number] }) {
  const [isExpanded, setExpanded] = useState(false)
  const { subject } = entry
  const { key, group, options } = row
  const selected = selection[key]
  // Collapsed, a row shows its first six options plus the selected one. Of nine options with the
  // eighth selected, seven are shown and two are hidden.
  const shown = isExpanded ? options : collapsedOptions(options, selected)
  const hidden = options.length - shown.length
  const nothing = setting.choice === CUSTOM_PROVINCE_VALUE ? '未选择' : '按学制默认'

  // Expanding brings the hidden count to 0, so the button also tests for a long row; without that,
  // there would be no way to collapse it again.
  return (
    <li className={classes(styles.row, group && styles.senior)}>
      <b>
        {subject} {group && <Chip tone="violet">{SENIOR_ONLY_STAGE_LABELS[group]}</Chip>}
      </b>
      <div className="row" role="radiogroup" aria-label={`${subject}${group ? '（高中）' : ''} 教材版本（单选）`}>
        {shown.map((edition) => {
          const isSelected = edition === selected
          // False while the catalogue is null, so no edition is marked as missing before the list
          // has arrived.
          const absent = isAbsent(setting.catalogue, subject, edition)
          const warning = absent ? ' · 云端暂无同步目录，选中后教材同步视图会是空的' : ''
          // A checked radio fires no change event, so clearing needs the click handler. On an
          // unselected edition that handler does nothing, as isSelected is still false in this
          // render, and only the change handler picks.
          return (
            <label
              key={edition}
              className={classes(styles.edition, absent && styles.absent)}
              title={publisherOf(edition) + (isSelected ? '' : '（点击选用）') + warning}
            >
              <input
                type="radio"
                name={key}
                checked={isSelected}
                onChange={() => onPick(key, edition)}
                onClick={() => isSelected && onPick(key, '')}
              />
              {editionLabelWithStage(edition, subject, setting.profile.stage)}
            </label>
          )
        })}
        {(hidden > 0 || (isExpanded && isLongRow(options))) && (
          <Button
            small
            tone="quiet"
            title={isExpanded ? undefined : `本行还有 ${hidden} 个版本未显示`}
            onClick={() => setExpanded(!isExpanded)}
          >
            {isExpanded ? '收起' : `展开全部 ${options.length} 个`}
          </Button>
        )}
      </div>
      <span className={classes('small', styles.publisher)}>{selected ? publisherOf(selected) : nothing}</span>
    </li>
  )
}
