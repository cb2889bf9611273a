/*
 * Supplies the click handlers for backpack rows and the state of the credits notice. `actionsOn`
 * builds one handler for each kind of button, and all of them go through the shared `action.run`
 * under the item's id. They differ in what is reloaded afterwards: the backpack, the pet, the
 * profile or the signed-in account, depending on what the request changes. Only `use` fills
 * `used`, which opens the notice.
 */
import { useState } from 'react'
import type { RunOptions } from '#kit/data/useAction.tsx'
import { petApi } from '#service/api/petApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { useAuth } from '#service/session.tsx'
import { granted, reloadAll } from '../common/requests.ts'
import { wearSkin } from '../common/wearSkin.ts'
import type { Shop } from '../shelf/useShop.ts'
import { creditPackAmount, shopItemName, skinOf } from '../shopItem.ts'
import { type Belonging, equipText, levelUpText, type RowButton } from './backpackRules.ts'

interface UsedPack {
  name: string
  credits: number | null
}

export function useBackpackActions({ studentId, action, backpack, profile, pet }: Shop) {
  const { refreshStudent, reloadProfile } = useAuth()
  const [used, setUsed] = useState<UsedPack | null>(null)

  /** What was sent may be done: a seed planted, a skin put on. */
  function onLost() {
    // It isn't known which action was lost, so everything that one of them could have changed is
    // read again.
    reloadAll(backpack, pet, profile)
    void refreshStudent()
    void reloadProfile()
  }

  function actionsOn(belonging: Belonging): Record<RowButton['does'], () => void> {
    const { item, itemId, isOn } = belonging
    // Returns a handler and starts nothing yet. `options` is spread last, so an action may
    // override the id or `onLost`.
    const running =
      <T>(work: () => Promise<T>, options: RunOptions<T>) =>
      () =>
        action.run(work, { id: itemId, onLost, ...options })
    // For the pet requests that share one signature. The answer is worded by `done`, and both
    // loads are renewed because the item is used up on the pet.
    const care = <T>(send: (studentId: string, itemId: string) => Promise<T>, done: (answer: T) => string) =>
      running(() => send(studentId, itemId), { done, onDone: () => reloadAll(backpack, pet) })

    // Shared by `use` and `plant`. A refusal is thrown by `granted`, so the code after it runs
    // only for an item that was really used.
    async function consume() {
      // biome-ignore lint/correctness/useHookAtTopLevel: a request, not a hook
      const answer = await granted(walletApi.useItem(studentId, itemId), '使用失败，请稍后再试')
      // An empty name falls back to the item's own, but credits only if missing: an answer of 0 is
      // kept.
      return { name: answer.name || shopItemName(item), credits: answer.credits ?? creditPackAmount(item) }
    }
    async function plant() {
      // The name for the message comes from the answer, so the item is consumed before anything is
      // told. `plant` has no `done` text for that reason.
      action.tell(`「${(await consume()).name}」已经种下，左侧菜单多了「英语树」，去看看`)
      await refreshStudent()
    }
    async function equip() {
      // `isOn` is the state at the time of rendering; its opposite is sent, so one handler serves
      // both directions.
      await walletApi.equip(studentId, itemId, !isOn)
      // Skin and picture hang on the account, which `refreshStudent` doesn't read.
      if (item.type === 'skin') wearSkin(isOn ? undefined : skinOf(item)?.id)
      // Other item types don't touch the account, so they skip this request.
      if (item.type === 'skin' || item.type === 'avatar') await reloadProfile()
      reloadAll(backpack, profile)
      await refreshStudent()
    }

    return {
      use: running(consume, {
        // The notice is opened with the answer's values, so it stays correct when the reload
        // removes the used-up row.
        onDone(pack) {
          setUsed(pack)
          backpack.reload()
        },
      }),
      plant: running(plant, { onDone: backpack.reload }),
      equip: running(equip, { keepsNotice: true, done: () => equipText(belonging, backpack.data ?? []) }),
      feed: care(petApi.feed, ({ satiety }) => `喂过啦，饱食度到 ${satiety}`),
      clean: care(petApi.clean, ({ cleanliness }) => `清洁完成，清洁度到 ${cleanliness}`),
      play: care(petApi.play, ({ intimacy }) => `陪它玩了一会儿，亲密度到 ${intimacy}`),
      levelUp: running(() => petApi.levelUp(studentId, itemId), {
        done: levelUpText,
        // Reloads after a failure too, unlike the neighbouring actions, which reload when done.
        onSettled: () => reloadAll(backpack, pet),
      }),
      dress: running(() => petApi.dress(studentId, itemId, !isOn), { onDone: () => reloadAll(backpack, pet) }),
      house: running(() => petApi.setHouseTheme(studentId, itemId), {
        done: '小屋换好啦，去首页宠物面板看看',
        onDone: pet.reload,
      }),
      furniture: running(() => petApi.toggleHouseFurniture(studentId, itemId, !isOn), {
        done: isOn ? '收起来了' : '摆好啦',
        onDone: pet.reload,
      }),
    }
  }

  // `creditsNotice` has exactly the props of `CreditsNotice`.
  return { actionsOn, creditsNotice: { used, onClose: () => setUsed(null) } }
}

export type BackpackActions = ReturnType<typeof useBackpackActions>
