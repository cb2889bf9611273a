/*
 * Puts together the operator's page for the partner programme: key figures, four tabs, and either
 * a list or the settings form. The summary and the configuration load once for the whole page,
 * while the list follows the tab and its status filter. Reviews and the settings editor share one
 * `action`, whose notices the frame shows, and one `refresh`, which reads the figures and the list
 * again. Both live here and not in the cards, so an unsaved draft survives a change of tab.
 */
import { isOneOf } from '#domain/lookup.ts'
import { dotted } from '#domain/texts.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type PartnerSummary, partnerAdminApi } from '#service/api/partnerAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { KpiTile, Tiles } from '../shared/Tiles.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { ConfigCard } from './ConfigCard.tsx'
import { ListCard, loadList } from './ListCard.tsx'
import styles from './partners.module.css'
import { yuan } from './partnerTexts.ts'
import { useConfigEditor } from './useConfigEditor.ts'
import { useReviews } from './useReviews.ts'

const TABS = ['profiles', 'withdrawals', 'earnings', 'config'] as const

export function PartnerAdminPage() {
  const action = useTimedAction(4000)
  const summary = useAsyncData<Partial<PartnerSummary>>(() => partnerAdminApi.summary(), [])
  const config = useAsyncData(() => partnerAdminApi.config(), [])

  const [keptTab, setTab] = usePersistentState('admin.partner.tab', 'profiles')
  // The kept value comes from storage and may not be a tab of this page; an unknown one falls back
  // to the applications.
  const tab = isOneOf(TABS, keptTab) ? keptTab : 'profiles'
  // All three states are created on each render, whichever tab is open, because hooks must not be
  // called conditionally. Each list thus remembers its own filter.
  const filters = {
    profiles: usePersistentState('admin.partner.profile', 'pending'),
    withdrawals: usePersistentState('admin.partner.withdraw', 'pending'),
    earnings: usePersistentState('admin.partner.earning', ''),
  }
  const status = tab === 'config' ? '' : filters[tab][0]
  // The settings tab has no list and yields null without a request. The empty filter becomes
  // undefined, so that no status is asked for.
  const list = useAsyncData(async () => (tab === 'config' ? null : loadList(tab, status || undefined)), [tab, status])
  useFailureNotice(list, action, '')

  // The list is read only after the summary's refresh has finished.
  const refresh = () => summary.refresh().then(list.refresh)
  const reviews = useReviews(action, refresh)
  const editor = useConfigEditor(config, action, refresh)

  // Both are needed before anything can be drawn. This early return has to stay below all the
  // hooks, or their number would differ between renders.
  if (!summary.data || !config.data) {
    const error = summary.error ?? config.error
    // Reloads both, even if only one of them failed.
    const retry = () => {
      summary.reload()
      config.reload()
    }
    return error ? <LoadErrorState message={`合伙人数据加载失败:${error}`} onRetry={retry} /> : <LoadingState />
  }
  // The summary is typed as partial, so counts that are added up or compared need a default of 0.
  const { pendingProfiles = 0, approvedProfiles = 0, suspendedProfiles } = summary.data
  const { pendingWithdrawals = 0, approvedWithdrawals = 0, reversedCommissionYuan } = summary.data

  return (
    <ConsoleFrame
      title="推广合伙人"
      badge={dotted(
        `人民币独立台账 · 单层返佣 · 已通过 ${approvedProfiles} 位`,
        suspendedProfiles ? `已暂停 ${suspendedProfiles}` : '',
      )}
      notices={action}
    >
      <Tiles>
        <KpiTile
          warn
          label="待审申请"
          value={pendingProfiles}
          hint={pendingProfiles ? '需核验实名与收款账户' : '暂无待办'}
        />
        <KpiTile
          warn
          label="待审提现"
          value={pendingWithdrawals}
          hint={`${yuan(summary.data.pendingWithdrawAmountYuan)} 待核对金额`}
        />
        <KpiTile
          warn
          label="待打款"
          value={approvedWithdrawals}
          hint={`${yuan(summary.data.approvedWithdrawAmountYuan)} 已通过待线下打款`}
        />
        <KpiTile
          label="累计有效佣金"
          value={yuan(summary.data.settledCommissionYuan)}
          hint={reversedCommissionYuan ? `另已扣回 ${yuan(reversedCommissionYuan)}` : '全部已入账佣金'}
        />
      </Tiles>
      <Tabs
        label="推广合伙人"
        tabs={[
          { value: 'profiles', label: withTodo('申请审核', pendingProfiles) },
          { value: 'withdrawals', label: withTodo('提现审核', pendingWithdrawals + approvedWithdrawals) },
          { value: 'earnings', label: '佣金台账' },
          { value: 'config', label: '项目配置' },
        ]}
        value={tab}
        onChange={(chosen) => {
          setTab(chosen)
          // Closes what is open in the reviews of the tab being left; the settings draft is not
          // touched.
          reviews.close()
        }}
      />
      {tab === 'config' ? (
        <ConfigCard stored={config.data} editor={editor} />
      ) : (
        <ListCard tab={tab} list={list} filter={filters[tab]} reviews={reviews} />
      )}
    </ConsoleFrame>
  )
}

/**
 * A count of 0 shows no chip. Approved withdrawals are counted by the caller as well, since they
 * still await their payout.
 */
const withTodo = (label: string, count: number) => (
  <>
    {label}
    {count > 0 && (
      <Chip tone="bad" className={styles.todo}>
        {count}
      </Chip>
    )}
  </>
)
