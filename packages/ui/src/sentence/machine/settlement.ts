// What the result dialog says of a submission and of a cash-in.
import type {
  SentenceBonus,
  SentenceCashResult,
  SentenceSubmitResult,
  SentenceVerdict,
} from '#service/api/sentenceApi.ts'

/**
 * A submit result with its gaps filled, so the dialog can read each field but skip without asking
 * whether it is there.
 */
export interface SentenceSettlement {
  verdict: SentenceVerdict
  reasons: string[]
  note: string
  stepNo: number
  value: number
  /**
   * Below zero when a failure cost beans: -3 is shown as 3 lost, and 0 leaves that line out.
   */
  delta: number
  banked: number
  paid: number
  autoCash: boolean
  bonus: SentenceBonus | null
  /** The sentence as submitted. */
  text: string
  /** Why it was not judged. */
  skip?: string
}

/**
 * A verdict other than 'pass' or 'fail', a missing one included, becomes 'unjudged'. An empty
 * result therefore gives step 1, no beans and no reasons, and does not count as a failure.
 */
export function settlementOf(result: SentenceSubmitResult, text: string): SentenceSettlement {
  const { verdict, reasons, settle, judgeSkipped } = result
  return {
    verdict: verdict === 'pass' || verdict === 'fail' ? verdict : 'unjudged',
    reasons: reasons ?? [],
    note: settle?.note ?? '',
    stepNo: settle?.stepNo ?? 1,
    value: settle?.value ?? 0,
    delta: settle?.delta ?? 0,
    banked: settle?.banked ?? 0,
    paid: settle?.paid ?? 0,
    autoCash: settle?.autoCash === true,
    bonus: settle?.bonus ?? null,
    text,
    skip: judgeSkipped,
  }
}

/**
 * For an unjudged sentence a skip other than 'off', such as 'timeout', reads as a judge that did
 * not answer; without one the title only says that it was not judged.
 */
export function settlementTitle({ verdict, autoCash, stepNo, skip }: SentenceSettlement): string {
  if (verdict === 'pass') return autoCash ? '到顶了 · 已经结算' : `这一句过了 · 第 ${stepNo} 步`
  if (verdict === 'fail') return '这一句没过 · 这一串结束了'
  if (skip === 'off') return '这一轮当时没有判题'
  return skip ? '判题服务没回结果' : '这次没判成'
}

/**
 * The note that came with the result is used for judged sentences only; an unjudged one gets its
 * advice from here.
 */
export function settlementNote({ verdict, note, skip }: SentenceSettlement): string {
  if (verdict !== 'unjudged') return note
  return skip === 'off'
    ? '这一轮是早先记下的，那会儿判题还没开。现在每一句都会判，可以再写一轮试试。'
    : '不是你的问题 —— 句子已经记下了，这一轮不算用掉，再按一次「提交」就行。'
}

/**
 * Doubling is told first and already includes the extra: base 10 and extra 1 make the 11 on the
 * left of the arrow. A bonus that added nothing gives null, which leaves the explaining to the
 * caller.
 */
export function bonusText(bonus: SentenceBonus | null | undefined): string | null {
  if (!bonus) return null
  const extra = bonus.extra ?? 0
  const total = bonus.base + extra
  if (bonus.doubled) return `⚡ ${bonus.dailyFirst ? '每日首笔翻倍' : '双倍糖豆触发'} · ${total} → ${bonus.amount} 颗`
  return extra > 0 ? `⚡ 技能加成 · 多给 ${extra} 颗（账上 ${total} 颗）` : null
}

/** Why the wallet got another sum than was staked. */
export function payoutNote({ amount, paid, bonus }: SentenceCashResult): string | null {
  // The bonus has the first word, so a difference between paid and amount is not mentioned beside
  // it. Equal sums without a bonus text need no note.
  const text = bonusText(bonus)
  if (text) return text
  if (paid > amount) return `（账上 ${amount} 颗，多出来的来自技能加成）`
  return paid < amount ? `（账上 ${amount} 颗，今日封顶少给 ${amount - paid} 颗）` : null
}
