import { Tabs } from '#kit/controls/Tabs.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { BadgeTiersTab } from './BadgeTiersTab.tsx'
import { DashboardTab } from './DashboardTab.tsx'
import { PrizeGiftsTab } from './prizes/PrizeGiftsTab.tsx'
import { RewardRulesTab } from './rewards/RewardRulesTab.tsx'
import { SettingsTab } from './SettingsTab.tsx'
import { ShopItemsTab } from './shop/ShopItemsTab.tsx'

const TABS = [
  { value: 'dashboard', label: '经济仪表盘', Content: DashboardTab },
  { value: 'shop', label: '商城管理', Content: ShopItemsTab },
  { value: 'gift', label: '奖品发放', Content: PrizeGiftsTab },
  { value: 'rewards', label: '奖励规则', Content: RewardRulesTab },
  { value: 'badges', label: '成就管理', Content: BadgeTiersTab },
  { value: 'config', label: '货币设置', Content: SettingsTab },
]

export function CurrencyAdminPage() {
  const [tab, setTab] = usePersistentState('admin.currency.tab', 'dashboard')
  const choose = async (other: string) => {
    if (await settleUnsaved()) setTab(other)
  }
  const Content = TABS.find(({ value }) => value === tab)?.Content
  return (
    <ConsoleFrame title="学生货币与商城（糖豆）">
      <Tabs label="货币与商城" tabs={TABS} value={tab} onChange={choose} />
      {Content && <Content />}
    </ConsoleFrame>
  )
}
