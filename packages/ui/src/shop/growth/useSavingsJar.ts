import { useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import { tellPetChanged } from '#pets/petNews.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { granted } from '../common/requests.ts'
import type { NamedGoal } from '../common/savingsGoal.ts'
import { claimText } from '../shelf/shelfTexts.ts'

const KINDS = ['deposit', 'redeem', 'cancel'] as const

interface JarOptions {
  studentId: string
  action: Action
  goal: NamedGoal | null
  currency: string
  onChanged: () => void
}

/** The jar's input, its open question and its three actions, of which one runs at a time. */
export function useSavingsJar({ studentId, action, goal, currency, onChanged }: JarOptions) {
  const [input, setInput] = useState('')
  const [question, ask] = useState<'redeem' | 'cancel' | null>(null)
  const running = KINDS.find(action.busy)

  function runSavingsAction(kind: (typeof KINDS)[number], amount = 0) {
    if (!goal || running) return
    const isPet = goal.item?.type === 'pet_species'
    const { send, done } = {
      deposit: {
        send: () => walletApi.depositSavings(studentId, amount),
        done: `已存入 ${amount} ${currency}，离「${goal.name}」又近一步！`,
      },
      redeem: {
        send: () => walletApi.redeemSavings(studentId),
        // A pet goes into no backpack.
        done: `🎉 兑换成功！${isPet ? claimText(goal.name, { petSpeciesId: goal.targetItemId }) : `「${goal.name}」已放进背包，去「我的背包」装备吧`}`,
      },
      cancel: {
        send: () => walletApi.cancelSavings(studentId),
        done: goal.saved > 0 ? `已放弃目标，${goal.saved} ${currency} 已全额退回余额` : '已取消存钱罐目标',
      },
    }[kind]
    action.run(() => granted(send(), '操作失败'), {
      id: kind,
      done,
      onDone() {
        if (kind === 'deposit') setInput('')
        if (kind === 'redeem' && isPet) tellPetChanged()
        onChanged()
      },
      onFailed: onChanged,
      onSettled: () => ask(null),
    })
  }

  return { goal, currency, input, setInput, question, ask, running, runSavingsAction }
}

export type Jar = ReturnType<typeof useSavingsJar>
