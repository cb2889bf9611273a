/*
 * Draws the credit ledger as a card whose lines are either single entries or groups that open.
 * Entries pass through the remembered filter first and are grouped afterwards, so a group's count
 * and total cover the chosen type alone. The open groups are kept by key in LedgerCard, and Group
 * only draws the flag it is handed and reports clicks. Display settings reach the titles, while
 * the token options travel down to the small print of single entries.
 */
import { ChevronRight } from 'lucide'
import { useState } from 'react'
import { toggled } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import { dotted } from '#domain/texts.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { formatAmount } from '#kit/format.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import type { CreditLedgerEntry, LedgerDisplaySettings } from '#service/api/creditsApi.ts'
import { REASONING_EFFORT_LABELS } from '#service/api/reasoningEfforts.ts'
import { localTime } from '../amounts.ts'
import lines from '../lines.module.css'
import styles from './LedgerCard.module.css'
import { durationText, entriesOfType, type LedgerGroup, ledgerEntryTitle, ledgerList, signedAmount } from './ledger.ts'

const FILTERS = { all: '全部', consume: '消耗', recharge: '充值', reward: '赠送', adjust: '调整' }
const INCOME_WORDS = { recharge: '入账', reward: '赠送' }

interface Tokens {
  showsTokens: boolean
  /**
   * Scales the recorded token counts for display; the credit amounts are not touched by it.
   */
  tokenFactor: number
}

interface LedgerCardProps extends Tokens {
  /** The visible ones, newest first. */
  entries: readonly CreditLedgerEntry[]
  display: LedgerDisplaySettings
  /** The entries are still on their way. */
  isLoading?: boolean
}

export function LedgerCard({ entries, display, isLoading, ...tokens }: LedgerCardProps) {
  // The choice outlives the page, so it may name a type that has no entries and no tab now. The
  // list stays filtered all the same, and the tab for everything leads out of it.
  const [filter, setFilter] = usePersistentState('credits.filter', 'all')
  // A key stays here while the filter hides its group, so the group comes back open. Opening or
  // closing all groups replaces the whole list.
  const [openKeys, setOpenKeys] = useState<string[]>([])
  const list = ledgerList(entriesOfType(entries, filter), display)
  const groupKeys = list.filter(({ kind }) => kind === 'group').map(({ key }) => key)
  // This is true for an empty list as well, but the button that reads it is drawn only when there
  // are groups.
  const areAllOpen = groupKeys.every((key) => openKeys.includes(key))
  const toggle = (key: string) => setOpenKeys(toggled(openKeys, key))

  const tabs = Object.entries(FILTERS).map(([type, label]) => {
    // Counted from all entries handed in, not from the filtered list, so each tab tells how many
    // entries it would show. A count of 0 removes the tab, except for the one that shows
    // everything.
    const count = entriesOfType(entries, type).length
    return (
      (count > 0 || type === 'all') && (
        <ChipButton key={type} on={type === filter} onClick={() => setFilter(type)}>
          {label} {count}
        </ChipButton>
      )
    )
  })
  // Used only if no entries were handed in at all; a filter that matches none of them has its own
  // text.
  const nothing = isLoading ? '加载中…' : '暂无流水(学生开始答题后,每次 AI 请求的积分消耗会出现在这里)'
  const actions = (
    <>
      {tabs}
      {groupKeys.length > 0 && (
        <Button tone="quiet" small onClick={() => setOpenKeys(areAllOpen ? [] : groupKeys)}>
          {areAllOpen ? '全部收起' : '全部展开'}
        </Button>
      )}
    </>
  )

  return (
    <Card title="积分流水" note={`最近 ${entries.length} 条 · 已按类别折叠,组头是合计`} actions={actions}>
      {list.length === 0 ? (
        <p className={lines.empty}>{entries.length ? '当前筛选下没有流水' : nothing}</p>
      ) : (
        <ul className={lines.list}>
          {list.map((item) =>
            item.kind === 'group' ? (
              <Group
                key={item.key}
                group={item}
                isOpen={openKeys.includes(item.key)}
                onToggle={() => toggle(item.key)}
              />
            ) : (
              <Item key={item.key} entry={item.entry} display={display} {...tokens} />
            ),
          )}
        </ul>
      )}
    </Card>
  )
}

/**
 * Zero counts as income, in step with the plus sign that signedAmount puts before it.
 */
const toneOf = (amount: number): string => (amount >= 0 ? lines.income : lines.spending)

function Figure({ amount, balanceAfter }: { amount: number; balanceAfter: number }) {
  return (
    <span className={lines.figure}>
      <b className={toneOf(amount)}>{signedAmount(amount)} 积分</b>
      <span className="small">结余 {formatAmount(balanceAfter)}</span>
    </span>
  )
}

/**
 * Entries that are no charge stop at time, model and note. Only charges go on to tokens, duration
 * and reasoning effort.
 */
function detailsOf(entry: CreditLedgerEntry, { showsTokens, tokenFactor }: Tokens): string {
  const { createdAt, model, note, reasoningEffort: effort } = entry
  if (entry.type !== 'consume') return dotted(localTime(createdAt), model, note)
  // Missing counts are taken as 0. If both are 0, or tokens are not to be shown, the note takes
  // their place.
  const [input, output] = [entry.promptTokens ?? 0, entry.completionTokens ?? 0]
  // Each side is rounded by itself: with a factor of 1.5, 101 tokens are 151.5 and show as 152.
  const shown = (tokens: number) => Math.round(tokens * tokenFactor)
  const duration = durationText(entry.durationMs)
  return dotted(
    localTime(createdAt),
    model,
    showsTokens && input + output > 0 ? `输入 ${shown(input)} / 输出 ${shown(output)} token` : note,
    duration && `耗时 ${duration}`,
    effort && `深度 ${entryOf(REASONING_EFFORT_LABELS, effort) ?? effort}`,
  )
}

function Item({ entry, display, ...tokens }: { entry: CreditLedgerEntry; display: LedgerDisplaySettings } & Tokens) {
  const title = ledgerEntryTitle(entry, display.sceneLabels, display.subLabels)
  const isCharge = entry.type === 'consume'
  const incomeWord = entryOf(INCOME_WORDS, entry.type)
  // A type without a word of its own is told as a correction. The chip with the word appears only
  // if the title does not contain it already, so no line says it twice.
  const word = incomeWord ?? '调账'
  return (
    <li className={classes(lines.line, styles.item)}>
      <span className={lines.main}>
        <span className="row">
          <b>{title}</b>
          {isCharge && entry.questionId && <Chip>题 {entry.questionId.slice(-6)}</Chip>}
          {!isCharge && !title.includes(word) && <Chip tone={incomeWord ? 'ok' : 'plain'}>{word}</Chip>}
        </span>
        <span className="small">{detailsOf(entry, tokens)}</span>
      </span>
      <Figure amount={entry.amount} balanceAfter={entry.balanceAfter} />
    </li>
  )
}

/**
 * The count in the head is that of the entries, while the rows may be fewer, since charges with
 * the same label share one. A row has a time only if it stands for a single entry; a merged row
 * covers several moments.
 */
function Group({ group, isOpen, onToggle }: { group: LedgerGroup; isOpen: boolean; onToggle: () => void }) {
  const { rows } = group
  // False for a single row, where the number of parts would tell nothing.
  const parts = rows.length > 1 && (group.scope === 'paper' ? `${rows.length} 个环节` : `${rows.length} 项`)
  return (
    <li>
      <button type="button" className={classes(lines.line, lines.toggle)} aria-expanded={isOpen} onClick={onToggle}>
        <Icon of={ChevronRight} size={16} className={lines.chevron} />
        <span className={lines.main}>
          <span className="row">
            <b>{group.title}</b>
            <Chip>{group.count} 笔</Chip>
          </span>
          <span className="small">
            {dotted(localTime(group.latestAt), group.subject, parts, !isOpen && '点开看明细')}
          </span>
        </span>
        <Figure amount={group.total} balanceAfter={group.balanceAfter} />
      </button>
      {isOpen && (
        <ul className={styles.rows}>
          {rows.map((row) => (
            <li key={row.key}>
              <span className="row">
                {row.label}
                {row.count > 1 && <span className="small">×{row.count}</span>}
                {row.entry && <span className="small">{localTime(row.at)}</span>}
              </span>
              <span className={toneOf(row.amount)}>{signedAmount(row.amount)}</span>
            </li>
          ))}
        </ul>
      )}
    </li>
  )
}
