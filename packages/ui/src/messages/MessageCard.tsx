/*
 * Shows one notification as a card that acts on a click: a prize that can still be claimed is
 * claimed, and any other message goes to `onOpen`. The title is a real button without a handler;
 * its click bubbles up to the card, which gives the keyboard the same way in. `usePrize` keeps the
 * state of the claim, and its notice replaces the usual line in the prize block. Once a claim has
 * succeeded the card is no longer claimable, so the next click opens the message.
 */
import { ArrowRight, Link2 } from 'lucide'
import { useState } from 'react'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import type { NotificationRecord } from '#service/api/notificationsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { useAuth } from '#service/session.tsx'
import { PrizeGotModal } from '#shop/PrizeGotModal.tsx'
import { type PrizeGot, withQuantity } from '#shop/prizeUseHint.ts'
import styles from './MessageCard.module.css'
import { cleanNotificationText, cleanNotificationTitle, linkLabel } from './messageText.ts'
import { messageTime } from './messageTime.ts'
import { actionLabelOf, messageLookOf, notificationLink } from './messageTypes.ts'
import { claimedTip, type Prize, prizeLine, prizeOf } from './prizeTexts.ts'

const CHIP_TONES = { info: 'on', alert: 'warn', system: 'plain' } as const

interface MessageCardProps {
  message: NotificationRecord
  onOpen: (message: NotificationRecord) => void
  onClaimed: (message: NotificationRecord) => void
}

export function MessageCard({ message, onOpen, onClaimed }: MessageCardProps) {
  const { isParent } = useAuth()
  const { prize, claim, claiming, got, dismiss } = usePrize(message, onClaimed)
  // A parent is never offered the claim, so a parent's click opens the message even while the
  // prize is waiting.
  const isClaimable = prize !== null && !prize.claimed && !prize.revoked && !isParent
  const isUnread = message.status === 'unread'
  const look = messageLookOf(message.type)
  const time = messageTime(message.createdAt)
  // The links are taken out of the text and drawn as anchors of their own. These stop their click
  // from reaching the card, or following one would also claim the prize or open the message.
  const { text, links } = cleanNotificationText(message.content ?? '')

  return (
    <>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the title is the keyboard's button, and its click arrives here */}
      <article
        className={classes('card', styles.card, isUnread && styles.unread)}
        onClick={firstClick(() => (isClaimable ? claim(prize) : onOpen(message)))}
      >
        <header className="row">
          {isUnread && <span className={styles.dot} role="img" aria-label="未读" />}
          <Chip tone={CHIP_TONES[look.tone]}>
            <Icon of={look.icon} size={14} />
            {look.label}
          </Chip>
          <time className={classes('small', styles.time)} dateTime={message.createdAt} title={time?.full}>
            {time?.short}
          </time>
        </header>
        <h3>
          <button type="button" className={styles.title}>
            {cleanNotificationTitle(message.title ?? '')}
          </button>
        </h3>
        {text && <p className="muted">{text}</p>}
        {prize && <PrizeBlock prize={prize} isParent={isParent} claiming={claiming} />}
        {links.length > 0 && (
          <div className="row">
            {links.map((address, at) => (
              <a
                key={at}
                className="btn btn-soft btn-sm"
                href={address}
                target="_blank"
                rel="noopener noreferrer"
                onClick={(event) => event.stopPropagation()}
              >
                <Icon of={Link2} size={15} />
                {linkLabel(address)}
              </a>
            ))}
          </div>
        )}
        {notificationLink(message, isParent) && (
          <p className={styles.action}>
            {isClaimable ? '点这条消息领取奖品' : actionLabelOf(message)}
            <Icon of={ArrowRight} size={15} />
          </p>
        )}
      </article>
      <PrizeGotModal got={got} onClose={dismiss} />
    </>
  )
}

/**
 * Derives the prize from the message at each render and adds what happened on this card, so that
 * it settles at once without a reloaded message.
 */
function usePrize(message: NotificationRecord, onClaimed: MessageCardProps['onClaimed']) {
  const { studentId } = useAuth()
  const claiming = useAction()
  const [claimedHere, setClaimedHere] = useState(false)
  // The prize that the dialog announces; null keeps it closed.
  const [got, setGot] = useState<PrizeGot | null>(null)
  const sent = prizeOf(message)

  const claim = (prize: Prize) => {
    // Without a student there is no wallet to claim for, so the reader gets a notice and no
    // request is sent.
    if (!studentId) return claiming.tell('未找到学生档案，请重新登录后再试', 'bad')
    const work = async () => {
      const answer = await walletApi.claimGift(studentId, prize.giftId ?? '')
      // Told from within the work, so the parent component hears of the claim before `onDone`
      // handles the answer. A refused claim isn't announced.
      if (answer.ok) onClaimed(message)
      return answer
    }
    claiming.run(work, {
      onDone: (answer) => {
        // A refusal comes as an answer with `ok: false` and not as a throw, so it has to be told
        // here. `claimedHere` stays false, and the card can be pressed again.
        if (!answer.ok) return claiming.tell(answer.reason || '领取失败，请稍后再试', 'bad')
        claiming.tell(claimedTip(answer, prize))
        setClaimedHere(true)
        setGot(prize)
      },
    })
  }

  // Claimed counts if either the message or this card says so: a message loaded as unclaimed turns
  // claimed as soon as `claimedHere` is set. A message without a prize stays without one.
  const prize = sent && { ...sent, claimed: sent.claimed || claimedHere }
  return { prize, claim, claiming, got, dismiss: () => setGot(null) }
}

/**
 * What looks like a claim button here is a plain `span`: the click goes on to the card, whose
 * handler does the claiming.
 */
function PrizeBlock({ prize, isParent, claiming }: { prize: Prize; isParent: boolean; claiming: Action }) {
  // Withdrawn comes first, so a prize that was claimed and then revoked reads as revoked. With
  // neither, the tag is false and a pupil sees the claim label.
  const tag = (prize.revoked && '已撤回') || (prize.claimed && '已领取')
  const tip = claiming.notice
  return (
    <div className={classes(styles.prize, tag && styles.settled)}>
      <span className={styles.prizeIcon} aria-hidden>
        {prize.icon || '🎁'}
      </span>
      <div>
        <b>{withQuantity(prize.name, prize.qty)}</b>
        <p className={classes('small', styles.line)} data-tone={tip?.tone} aria-live="polite">
          {tip?.text ?? prizeLine(prize, isParent)}
        </p>
      </div>
      {tag && <Chip className={styles.tag}>{tag}</Chip>}
      {!tag && !isParent && <span className="btn btn-primary btn-sm">{claiming.busy() ? '领取中…' : '领取'}</span>}
    </div>
  )
}
