import { type ReactNode, useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { ADMIN_TARGET } from '#service/identity.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'

/** What a statistics board is given: `goTo` opens the list with nothing but this patch. */
export type BoardProps<Query> = { goTo: (patch: Partial<Query>) => void }

interface BankFrameProps<Query> {
  title: string
  intro: ReactNode
  browseLabel: string
  browse: ReactNode
  Board: (props: BoardProps<Query>) => ReactNode
  onGoTo: (patch: Partial<Query>) => void
}

export function BankFrame<Query>({ title, intro, browseLabel, browse, Board, onGoTo }: BankFrameProps<Query>) {
  const [tab, setTab] = useState<'browse' | 'stats'>('browse')
  const choose = async (other: typeof tab) => {
    if (await settleUnsaved()) setTab(other)
  }
  function goTo(patch: Partial<Query>) {
    onGoTo(patch)
    setTab('browse')
  }
  const tabs = [
    { value: 'browse', label: browseLabel },
    { value: 'stats', label: '统计看板' },
  ] as const
  const head = (
    <span className="row">
      {title}
      <Chip tone="on" title="跟随管理器顶部「接口目标」：本地库与云端生产是两套独立数据">
        {ADMIN_TARGET === 'cloud' ? '云端生产' : '本地库'}
      </Chip>
    </span>
  )
  return (
    <ConsoleFrame title={head} badge={intro}>
      <Tabs label={title} tabs={tabs} value={tab} onChange={choose} />
      {tab === 'browse' ? browse : <Board goTo={goTo} />}
    </ConsoleFrame>
  )
}
