import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type GiftRecord, walletApi } from '#service/api/walletApi.ts'
import { granted, reloadAll } from '../common/requests.ts'
import { PrizeGotModal } from '../PrizeGotModal.tsx'
import { type PrizeGot, withQuantity } from '../prizeUseHint.ts'
import { creditPackAmount } from '../shopItem.ts'
import styles from './shelf.module.css'
import { claimText } from './shelfTexts.ts'
import type { Shop } from './useShop.ts'

export function PrizeBanner({ shop: { studentId, action, prizes, backpack, pet } }: { shop: Shop }) {
  const [got, setGot] = useState<PrizeGot | null>(null)
  const pending = (prizes.data?.items ?? []).filter(({ status }) => status === 'pending')

  function claimPendingGift({ giftId, qty, snapshot }: GiftRecord) {
    const nameIn = (answer: { name?: string }) => answer.name || snapshot?.name || '奖品'
    action.run(() => granted(walletApi.claimGift(studentId, giftId), '领取失败，请稍后再试'), {
      id: giftId,
      done: (answer) => claimText(nameIn(answer), answer),
      onDone(answer) {
        const creditPack = snapshot && creditPackAmount(snapshot)
        if (answer.petSpeciesId) pet.reload()
        else setGot({ name: nameIn(answer), icon: snapshot?.icon, qty, itemType: snapshot?.type, creditPack })
        reloadAll(prizes, backpack)
      },
      // It may be claimed already, or taken back.
      onFailed: () => reloadAll(prizes, backpack, pet),
    })
  }

  return (
    <>
      {pending.length > 0 && (
        <section className={`card ${styles.prizes}`}>
          <header className="row spread">
            <p>
              🎁 你有 <b>{pending.length}</b> 份奖品还没领
            </p>
            <span className="small">点「领取」就能收进背包</span>
          </header>
          {pending.map((prize) => (
            <div key={prize.giftId} className={styles.prize}>
              <span aria-hidden>{prize.snapshot?.icon || '🎁'}</span>
              <div>
                <b>{withQuantity(prize.snapshot?.name || prize.itemId, prize.qty)}</b>
                {prize.note && <p className="small">老师留言：{prize.note}</p>}
              </div>
              <Button
                tone="primary"
                disabled={action.busy(prize.giftId)}
                onClick={firstClick(() => claimPendingGift(prize))}
              >
                {action.busy(prize.giftId) ? '领取中…' : '领取'}
              </Button>
            </div>
          ))}
        </section>
      )}
      <PrizeGotModal got={got} onClose={() => setGot(null)} />
    </>
  )
}
