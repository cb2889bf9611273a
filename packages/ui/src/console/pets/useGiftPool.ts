import { useRef, useState } from 'react'
import { NotSentError } from '#kit/data/errorText.ts'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { PET_GIFT_KIND_LABELS } from '#pets/petState.ts'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { type AdminPetGift, petAdminApi } from '#service/api/petAdminApi.ts'
import { beforeSending, saveEdits, withEditedFields } from '../shared/withEdits.ts'
import type { GiftEditorProps } from './GiftEditorDrawer.tsx'
import {
  applyGiftPatch,
  blankGiftDraft,
  type GiftAutoFill,
  giftDraftProblem,
  giftDraftToBody,
  giftItemChoices,
  giftToDraft,
  NO_AUTO_FILL,
  nextGiftId,
  type PetGiftDraft,
} from './giftDraft.ts'

interface Editing {
  /** The gift as it was opened. */
  base: PetGiftDraft
  draft: PetGiftDraft
  isNew: boolean
  /** As a new gift was sent without getting a reply: one of these may be stored. */
  sent?: PetGiftDraft[]
  auto: GiftAutoFill
}

const isSameGift = (one: PetGiftDraft, other: PetGiftDraft) =>
  one.giftId === other.giftId && JSON.stringify(giftDraftToBody(one)) === JSON.stringify(giftDraftToBody(other))

export type GiftPool = ReturnType<typeof useGiftPool>

export function useGiftPool(notices: Action) {
  const list = useAsyncData(() => petAdminApi.listGifts(), [])
  const shop = useAsyncData(() => currencyAdminApi.shopItems(), [])
  const draws = useAsyncData(() => petAdminApi.listGiftDraws(), [])
  const action = useAction()
  const [editing, setEditing] = useState<Editing | null>(null)
  /** Counts openings and closings: a save may outlast its editor. */
  const editorTurn = useRef(0)
  const gifts = list.data?.gifts ?? []
  const ids = gifts.map(({ giftId }) => giftId)
  const items = (shop.data ?? []).filter(({ type }) => type !== 'donation')

  const open = (next: Editing | null) => {
    editorTurn.current++
    action.tell(null)
    setEditing(next)
  }
  const save = ({ base, draft, isNew, sent = [] }: Editing) => {
    const problem = giftDraftProblem(draft)
    if (problem) return action.tell(problem, 'bad')
    const read = async () => {
      const stored = (await petAdminApi.listGifts()).gifts?.find(({ giftId }) => giftId === draft.giftId)
      return stored && giftToDraft(stored)
    }
    const upsert = (wanted: typeof draft) => petAdminApi.upsertGift(draft.giftId, giftDraftToBody(wanted))
    const add = async () => {
      // Not only on this page: two operators are offered the same id, and the later gift would replace the other.
      const stored = await beforeSending(read)
      if (!stored || sent.some((own) => isSameGift(own, stored))) return upsert(draft)
      if (isStillOpen()) setEditing((now) => now && { ...now, isNew: true })
      throw new NotSentError(`礼物 ID「${draft.giftId}」已存在，请换一个`)
    }
    const isAdded = isNew || sent.length > 0
    const send = () => (isAdded ? add() : saveEdits({ base, draft }, read, upsert, withEditedFields))
    const began = editorTurn.current
    const isStillOpen = () => editorTurn.current === began
    action.run(send, {
      failed: (reason) => {
        if (isStillOpen()) return reason
        notices.tell(reason, 'bad')
        return null
      },
      onDone: () => {
        // What was typed meanwhile is an edit of the stored gift.
        const goOn = (now: Editing) => (now.draft === draft ? null : { ...now, base: draft, isNew: false, sent: [] })
        if (isStillOpen()) setEditing((now) => now && goOn(now))
        notices.tell(`礼物「${draft.name.trim()}」已保存`)
        list.reload()
      },
      // Its id may be taken by now, by itself: saved again it is the same gift, and the next new one gets another id.
      onLost: () => {
        if (isAdded && isStillOpen()) setEditing((now) => now && { ...now, isNew: false, sent: [...sent, draft] })
      },
      onFailed: list.reload,
    })
  }
  const editorOf = (opened: Editing): GiftEditorProps => {
    const { draft, auto, ...kept } = opened
    const used = gifts.flatMap((gift) => (gift.kind === 'item' ? gift.itemId : []))
    const { choices, hidden } = giftItemChoices(items, used, draft.itemId)
    return {
      draft,
      isNew: kept.isNew,
      items: choices,
      hiddenItemCount: hidden,
      busy: action.busy(),
      error: action.notice?.text,
      onChange: (patch) => setEditing({ ...kept, ...applyGiftPatch(draft, patch, items, auto) }),
      onSave: () => save(opened),
      onClose: () => open(null),
    }
  }

  return {
    list,
    gifts,
    draws: draws.error ? [] : (draws.data ?? []),
    reloadShop: shop.reload,
    editor: editing && editorOf(editing),
    /** A new gift's id is only known to be free while the list is up to date. */
    canAdd: !list.loading && !list.error && !action.busy(),
    add() {
      const name = PET_GIFT_KIND_LABELS.beans
      const draft = { ...blankGiftDraft(nextGiftId(ids)), name }
      open({ base: draft, draft, isNew: true, auto: { name, icon: null } })
    },
    edit(gift: AdminPetGift) {
      const draft = giftToDraft(gift)
      open({ base: draft, draft, isNew: false, auto: NO_AUTO_FILL })
    },
  }
}
