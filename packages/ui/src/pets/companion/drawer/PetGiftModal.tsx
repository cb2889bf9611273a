import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import type { PetGift, PetGiftDraw } from '#service/api/petGiftsApi.ts'

export type DrawnGift = PetGiftDraw['gift'] & Pick<PetGiftDraw, 'target'>

interface PetGiftModalProps {
  threshold: number
  gifts: readonly PetGift[]
  intimacy: number
  /** The key of the drawer's running action. */
  busy: string | null
  result: DrawnGift | null
  onDraw: () => void
  onClose: () => void
}

function whereItWent({ target, beans, qty }: DrawnGift): string {
  if (target === 'beans') return ` ×${beans ?? 0} 颗糖豆，已到账`
  if (target === 'pet') return '，已经住进你的宠物图鉴'
  return `${qty && qty > 1 ? ` ×${qty}` : ''}，已放进背包`
}

export function PetGiftModal({ threshold, gifts, intimacy, busy, result, onDraw, onClose }: PetGiftModalProps) {
  const gap = threshold - intimacy
  const isReady = gap <= 0 && gifts.length > 0
  const standing = `亲密度 ${intimacy}/${threshold}`
  const [hint, offer] =
    gifts.length === 0
      ? ['礼物还在准备中，过几天再来看看', '礼物还在准备中…']
      : isReady
        ? [`${standing} · 现在可以抽一份`, '抽一份礼物']
        : [`${standing} · 再陪它玩一会儿，还差 ${gap} 点`, `还差 ${gap} 点亲密度`]
  return (
    <Dialog
      open
      title="🎁 亲密礼物"
      label="亲密礼物"
      note="亲密度攒满就能抽一份礼物，抽完清零重新攒"
      width={400}
      escapes={false}
      onClose={onClose}
    >
      <Bar label="亲密度" value={intimacy} max={threshold} />
      <p>{hint}</p>
      {gifts.length > 0 && (
        <div className="row">
          {gifts.map(({ giftId, icon, name }) => (
            <Chip key={giftId}>
              {icon} {name}
            </Chip>
          ))}
        </div>
      )}
      <Button tone="primary" disabled={!isReady || busy !== null} onClick={firstClick(onDraw)}>
        {busy === 'gift' && gifts.length > 0 ? '抽取中...' : offer}
      </Button>
      {result && (
        <Notice tone="ok">
          🎉 抽到 {result.icon} <b>{result.name}</b>
          {whereItWent(result)}
        </Notice>
      )}
    </Dialog>
  )
}
