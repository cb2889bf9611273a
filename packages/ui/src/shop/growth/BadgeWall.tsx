/*
 * Shows the achievements with the reward already earned and the total that can be had. Locked
 * badges hide their name and icon but keep description, difficulty and reward visible, so a pupil
 * knows what to work for. The wallet serves only for the currency's icon and name.
 */
import { entryOf } from '#domain/lookup.ts'
import { badgeTierLabel } from '#domain/shopItems.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { BadgeRecord, Wallet } from '#service/api/walletApi.ts'
import { Progress } from '../common/pieces.tsx'
import styles from './growth.module.css'
import { rewardOf } from './growthRules.ts'

const TIER_TONES = { easy: 'ok', medium: 'on', hard: 'violet', legend: 'warn' } as const

export function BadgeWall({ badges, wallet }: { badges: readonly BadgeRecord[]; wallet: Wallet }) {
  // `rewardOf` is applied to the unlocked badges here and to the whole list in the note, so both
  // figures follow the same rule.
  const earned = rewardOf(badges.filter(({ unlocked }) => unlocked))
  return (
    <Card title="成就墙" note={`${wallet.currencyIcon} 已得 ${earned} / 可得 ${rewardOf(badges)}（越难越多）`}>
      <ul className={styles.wall}>
        {badges.map((badge) => (
          <Badge key={badge.badgeId} badge={badge} wallet={wallet} />
        ))}
      </ul>
    </Card>
  )
}

function Badge({ badge, wallet: { currencyIcon, currencyName } }: { badge: BadgeRecord; wallet: Wallet }) {
  // A missing reward shows as +0, while missing slots hide their line. The progress bar appears
  // only on a locked badge that has been started: 3 of 10 gives a bar at 30, and 0 gives none.
  const { unlocked, difficulty, description, reward = 0, rewardEquipSlots: slots = 0, progress } = badge
  return (
    <li className={styles.badge} data-unlocked={unlocked}>
      <span className={styles.medal} aria-hidden>
        {unlocked ? badge.icon : '🔒'}
      </span>
      <b>{unlocked ? badge.name : '？？？'}</b>
      <div className={styles.rewards}>
        <Chip tone={entryOf(TIER_TONES, difficulty)}>{badgeTierLabel(difficulty)}</Chip>
        <span title={`${unlocked ? '已获得' : '解锁可得'} ${reward} ${currencyName}`}>
          {currencyIcon} +{reward}
        </span>
        {slots > 0 && <span title={`解锁可得技能装备栏 +${slots} 格`}>🧩 +{slots} 格</span>}
      </div>
      <p className="small">{description}</p>
      {!unlocked && progress > 0 && <Progress label={description} value={progress} target={badge.target} />}
    </li>
  )
}
