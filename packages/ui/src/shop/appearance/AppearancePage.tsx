/*
 * Lists the skins a pupil owns, with the classic skin in front, and switches between them. The
 * backpack is the source of truth: owned skins and the current one are derived from it on each
 * render, and it is reloaded after a switch. A click goes from the card to `switchSkin`, which
 * changes the look and then sends whatever requests the change needs.
 */
import { Link } from 'react-router'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import type { SkinDef } from '#kit/skins/skins.ts'
import { SKIN_TOKENS } from '#kit/skins/skinTokens.ts'
import { authApi } from '#service/api/authApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { Gate, MessageLine, type OfPupil, PupilColumn, WalletPill } from '../common/pieces.tsx'
import { wearSkin } from '../common/wearSkin.ts'
import { SkinSwatch } from '../ShopItemSwatch.tsx'
import { skinOf } from '../shopItem.ts'
import styles from './AppearancePage.module.css'

interface OwnedSkin {
  itemId: string
  equipped: boolean
  skin: SkinDef
}

export const AppearancePage = () => <PupilColumn content={Appearance} />

function Appearance({ studentId }: OfPupil) {
  const wallet = useAsyncData(() => walletApi.wallet(studentId), [studentId])
  const backpack = useAsyncData(() => walletApi.inventory(studentId), [studentId])
  const action = useAction(studentId)
  // Rows without an item, or whose item yields no skin, drop out, because `flatMap` flattens their
  // empty arrays away.
  const owned = (backpack.data ?? []).flatMap(({ itemId, equipped, item }): OwnedSkin[] => {
    const skin = item && skinOf(item)
    return skin ? [{ itemId, equipped, skin }] : []
  })
  // Undefined means that no owned skin is equipped, which counts as wearing the classic one.
  const current = owned.find(({ equipped }) => equipped)

  /** Without a target, back to the classic skin. */
  function switchSkin(target?: OwnedSkin) {
    // A card is disabled only under its own key, so the other cards still take clicks during a
    // switch; this turns them away.
    if (action.busy()) return
    const change = async () => {
      wearSkin(target?.skin.id)
      // The old skin is taken off before the new one goes on. From A to B this sends unequip A,
      // then equip B; clicking A while it is worn sends neither. The comparison is by reference,
      // which works because both objects come from the same `owned` array.
      if (current && current !== target) await walletApi.equip(studentId, current.itemId, false)
      // The classic skin is no backpack item, so it can't be equipped and is written to the
      // profile instead.
      if (!target) await authApi.updateProfile({ skin: 'default' })
      else if (!target.equipped) await walletApi.equip(studentId, target.itemId, true)
    }
    // The id equals the card's `key` in `cardOf`, which is how the clicked card finds itself busy.
    action.run(change, {
      id: target?.itemId ?? 'default',
      done: target ? `已切换为「${target.skin.name}」` : '已恢复经典皮肤',
      failed: '切换失败: ',
      onSettled: backpack.reload,
    })
  }

  // Called without a skin for the first entry of the list below, the classic one.
  const cardOf = (own?: OwnedSkin) => {
    const { id, emoji, name } = own?.skin ?? SKIN_TOKENS.default
    const key = own?.itemId ?? 'default'
    const isCurrent = own ? own.equipped : !current
    return (
      <button
        key={key}
        type="button"
        className={`card ${styles.skin}`}
        aria-pressed={isCurrent}
        disabled={action.busy(key)}
        onClick={() => switchSkin(own)}
      >
        <SkinSwatch skinId={id} />
        <span className="row spread">
          <b>
            {emoji} {name}
          </b>
          {isCurrent && <Chip tone="on">使用中</Chip>}
        </span>
      </button>
    )
  }
  const shopLink = <Link to="/shop">商城</Link>

  return (
    <>
      <PageHead title="我的皮肤" note={<>仅展示已拥有的皮肤；想要新皮肤去{shopLink}购买。</>}>
        <WalletPill wallet={wallet.data} />
      </PageHead>
      <MessageLine of={action} />
      <Gate of={[backpack]} label="加载皮肤...">
        {() => (
          <>
            <div className={styles.skins}>{[undefined, ...owned].map(cardOf)}</div>
            {owned.length === 0 && <p className="muted">还没有皮肤 —— 去{shopLink}用糖豆兑换一款吧 🍬</p>}
          </>
        )}
      </Gate>
    </>
  )
}
