/*
 * Shows a parent the current top-up offers and, below them, the card for inviting friends. The
 * account's promotions are fetched once and handed down as one object, from which each card takes
 * its own part. The limited offer gives way to a placeholder when it isn't active, while the pet
 * offer simply disappears. Buttons on the offers lead to the credits page; nothing is paid here.
 */
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type FirstTopupPetOffer, type PromotionAccount, promotionsApi } from '#service/api/promotionsApi.ts'
import { formatCountdown, localTime, percentText, trimAmountText } from '../amounts.ts'
import { useNowUntil } from '../useNowUntil.ts'
import styles from './promo.module.css'
import { ShareCard } from './ShareCard.tsx'

const CREDITS = '/parent/credits'

export function PromoActivityPage() {
  const promotions = useAsyncData(() => promotionsApi.account(), [])
  return (
    <div className="page">
      <Loaded of={promotions}>
        {(account) => (
          <>
            <PageHead title="优惠活动" note="限时充值多送积分 · 首充送宠物 · 邀请好友注册得奖励" />
            <div className={styles.offers}>
              {account.limitedActive ? <LimitedOffer account={account} /> : <NoOffer />}
              {account.firstTopupPet?.active && <PetOffer pet={account.firstTopupPet} />}
            </div>
            <ShareCard account={account} />
          </>
        )}
      </Loaded>
    </div>
  )
}

/**
 * Without an end date this yields nothing, so an open-ended offer shows its chip alone.
 */
const End = ({ at }: { at?: string }) => at && <span className="small">截止 {localTime(at)}</span>

const TopUp = () => (
  <ButtonLink tone="primary" to={CREDITS}>
    去充值
  </ButtonLink>
)

function LimitedOffer({ account }: { account: PromotionAccount }) {
  // A fraction, not a percentage: 0.125 makes the factor 1.125. A missing value counts as 0.
  const rate = account.extraPct ?? 0
  // The clock is read in this card rather than in the page, so the redraw each second stays within
  // it. An empty countdown also drops the 剩余 text below.
  const countdown = formatCountdown(account.limitedEndAt, useNowUntil(account.limitedEndAt))
  return (
    <Card className={styles.offer} data-offer="limited">
      <p className="row">
        <Chip tone="warn">进行中</Chip>
        <End at={account.limitedEndAt} />
      </p>
      <h2>
        多送 <b>{percentText(rate)}%</b>
      </h2>
      <p>
        活动期间充值,到账积分 = 套餐积分 × {trimAmountText(1 + rate)}(即在原套餐基础上多送 {percentText(rate)}%)。
      </p>
      <p className={styles.foot}>
        <TopUp />
        {countdown && <span>剩余 {countdown}</span>}
      </p>
    </Card>
  )
}

function NoOffer() {
  return (
    <Card className={styles.offer}>
      <p>
        <Chip>暂无活动</Chip>
      </p>
      <p>当前没有进行中的限时充值优惠,充值入口在「积分与计费」页。</p>
      <p className={styles.foot}>
        <ButtonLink to={CREDITS}>前往积分与计费</ButtonLink>
      </p>
    </Card>
  )
}

function PetOffer({ pet }: { pet: FirstTopupPetOffer }) {
  // A missing or unreadable minimum becomes 0, and the sentence then names no amount.
  const least = Number(pet.minYuan) || 0
  return (
    <Card className={styles.offer} data-offer="pet">
      <p className="row">
        <Chip tone="violet">首充礼</Chip>
        <End at={pet.endAt} />
      </p>
      <h2>
        首充送 <b>{pet.name || '宠物'}</b>
      </h2>
      <p>
        本账户的<b>第一笔</b>充值{least > 0 && `满 ¥${least} `}即赠送宠物「{pet.name || '神秘宠物'}
        」,家里每个孩子各一只;已有宠物的孩子会把新成员收进图鉴。
      </p>
      <p className={styles.foot}>
        <TopUp />
      </p>
    </Card>
  )
}
