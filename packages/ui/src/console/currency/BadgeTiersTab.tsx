import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { type BadgeTierAmounts, type BadgeTiersOverview, currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { NoticeLine } from '../shared/ConsoleFrame.tsx'
import { StatTile, Tiles } from '../shared/Tiles.tsx'
import { beforeSending, isSentOtherwise, saveEdits, withEditedFields } from '../shared/withEdits.ts'
import styles from './currency.module.css'
import { Reloaded } from './pieces.tsx'

const TIER_TONES = { easy: 'ok', medium: 'on', hard: 'violet', legend: 'warn' } as const

const amountsText = ({ easy, medium, hard, legend }: BadgeTierAmounts) =>
  `轻松 ${easy} · 进阶 ${medium} · 挑战 ${hard} · 传说 ${legend}`

const amountsOf = (tiers: BadgeTiersOverview['tiers']): Partial<BadgeTierAmounts> =>
  Object.fromEntries(tiers.map(({ difficulty, reward }) => [difficulty, reward]))

export function BadgeTiersTab() {
  const overview = useAsyncData(() => currencyAdminApi.badges(), [])
  const action = useAction()
  return (
    <>
      <NoticeLine of={action} />
      <Reloaded of={overview} label="加载成就...">
        {({ tiers, summary, defs }) => (
          <>
            <TiersCard
              tiers={tiers ?? []}
              overridden={summary.tiersOverridden}
              action={action}
              onSaved={overview.reload}
              onLost={overview.refresh}
            />
            <Tiles>
              <StatTile label="成就总数" value={summary.badgeCount} />
              <StatTile label="已解锁人次" value={summary.totalUnlocked} />
              <StatTile label="进行中人次" value={summary.totalInProgress} />
              <StatTile label="累计发出糖豆" value={summary.totalIssued} />
              <StatTile label="全墙可得" value={summary.totalRewardAll} />
              <StatTile label="已有钱包的学生" value={summary.walletCount} />
            </Tiles>
            <Card title={`成就清单（${defs?.length ?? 0}）`}>
              <ul className={styles.lines}>
                {defs?.map((badge) => (
                  <BadgeLine key={badge.badgeId} badge={badge} />
                ))}
              </ul>
              <p className="small">
                「累计发出」来自糖豆流水（scene=badge）的真实聚合，调档位不会回溯改变它；「全墙可得」按当前生效档位计算。
              </p>
            </Card>
          </>
        )}
      </Reloaded>
    </>
  )
}

interface TiersCardProps {
  tiers: BadgeTiersOverview['tiers']
  overridden: number
  action: Action
  onSaved: () => void
  onLost: () => void
}

function TiersCard({ tiers, overridden, action, onSaved, onLost }: TiersCardProps) {
  const form = useDraft(amountsOf(tiers))
  const isEdited = form.dirty || isSentOtherwise(form)
  const onDone = (amounts: BadgeTierAmounts) => {
    form.markSaved(form.draft, amounts)
    onSaved()
  }
  const save = () => {
    if (!isEdited) return action.tell('没有改动', 'info')
    const send = async () => {
      const stored = amountsOf((await beforeSending(currencyAdminApi.badges)).tiers ?? [])
      const isChanged = ([tier, amount]: [string, unknown]) => amount !== stored[tier as keyof BadgeTierAmounts]
      const sendChanged = (wanted: typeof stored) =>
        currencyAdminApi.setBadgeTiers(Object.fromEntries(Object.entries(wanted).filter(isChanged)))
      return saveEdits(form, async () => stored, sendChanged, withEditedFields)
    }
    action.run(send, {
      done: (amounts) => `已保存：${amountsText(amounts)}（仅影响此后新解锁的成就）`,
      failed: '保存失败：',
      onDone,
      onLost,
    })
  }
  const restore = () => {
    const defaults = Object.fromEntries(tiers.map((tier) => [tier.difficulty, tier.defaultReward]))
    action.run(() => currencyAdminApi.setBadgeTiers(defaults), {
      done: (amounts) => `已恢复默认：${amountsText(amounts)}`,
      failed: '恢复默认失败：',
      onDone,
      onLost,
    })
  }
  return (
    <Card
      title="难度档位糖豆"
      note="改完立即对新解锁的成就生效（已发出的流水不回改）；填 0 = 该档不发糖豆，徽章照常点亮"
    >
      <div className={styles.tiers}>
        {tiers.map(({ difficulty, label, reward, defaultReward, overridden, hint }) => (
          <div key={difficulty}>
            <div className="row">
              <Chip tone={TIER_TONES[difficulty]}>{label}</Chip>
              <span className={overridden ? styles.amber : 'small'}>
                {overridden ? `已改（默认 ${defaultReward}）` : `默认 ${defaultReward}`}
              </span>
            </div>
            <NumberInput
              aria-label={label}
              min={0}
              max={1000}
              value={form.draft[difficulty] ?? reward}
              onChange={(amount) => form.patch({ [difficulty]: amount ?? 0 })}
            />
            <span className="small">{hint}</span>
          </div>
        ))}
      </div>
      <div className="row">
        <Button tone="primary" busy={action.busy()} disabled={!isEdited} onClick={save}>
          {action.busy() ? '保存中...' : '保存档位'}
        </Button>
        <Button
          disabled={action.busy() || overridden === 0}
          title={overridden === 0 ? '当前已是默认值' : `把 ${overridden} 个被改过的档位恢复为默认`}
          onClick={restore}
        >
          恢复默认
        </Button>
        {isEdited && <span className={styles.amber}>有未保存的改动</span>}
      </div>
    </Card>
  )
}

function BadgeLine({ badge }: { badge: BadgeTiersOverview['defs'][number] }) {
  const { reward, defaultReward, rewardEquipSlots = 0, unlockedCount, inProgressCount } = badge
  const differs = reward !== defaultReward
  return (
    <li className={styles.pictured}>
      <span className={styles.emoji}>{badge.icon}</span>
      <div>
        <div className="row">
          <b>{badge.name}</b>
          <code className="muted">{badge.badgeId}</code>
          <Chip tone={TIER_TONES[badge.difficulty]}>{badge.difficultyLabel}</Chip>
          <Chip title={differs ? `默认 ${defaultReward}` : '与代码默认一致'}>
            {`🍬 ${reward}${differs ? `（默认 ${defaultReward}）` : ''}`}
          </Chip>
          {rewardEquipSlots > 0 && (
            <Chip title="解锁时另发技能装备栏格数（见 shared BadgeDef.rewardEquipSlots）">{`🧩 +${rewardEquipSlots} 格`}</Chip>
          )}
          {unlockedCount === 0 && inProgressCount === 0 && (
            <Chip tone="warn" title="还没有任何学生解锁或推进过这张卡：新上线属正常，长期为 0 要查推进落点">
              暂无人推进
            </Chip>
          )}
          <span className={`small ${styles.end}`}>
            {`已解锁 ${unlockedCount} · 进行中 ${inProgressCount} · 累计发出 ${badge.issuedAmount} 糖豆（${badge.issuedCount} 次）`}
          </span>
        </div>
        <p className={`small ${styles.facts}`}>
          <span>达成：{badge.description}</span>
          <span>
            判定：<code>{badge.metric}</code> · {badge.metricKindLabel}
          </span>
          <span>推进落点：{badge.metricSource || '（未登记，请补 shared BADGE_METRIC_SOURCE）'}</span>
        </p>
      </div>
    </li>
  )
}
