/*
 * Shows what a submission led to and offers the ways on from there. The settlement holds the
 * verdict, while cashResult arrives later in the machine with the same dialog still open: a passed
 * sentence first shows the beans at stake and, once they are taken, the sum that was paid. The
 * text blocks and the buttons read these values separately, so a change to the outcomes has to be
 * made in both places.
 */
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { formatPercentPrecise } from '#kit/format.ts'
import { bonusText, payoutNote, type SentenceSettlement, settlementNote, settlementTitle } from './settlement.ts'
import type { SentenceMachine } from './useSentenceMachine.ts'

interface ResultProps {
  machine: SentenceMachine
  settlement: SentenceSettlement
}

/** The verdict, and the choice between taking the beans and staking them again. */
export function ResultDialog({ machine, settlement, doubleChance }: ResultProps & { doubleChance: number }) {
  const { verdict, autoCash, text, reasons, delta } = settlement
  const { cashResult } = machine
  const title = settlementTitle(settlement)
  // A pass that reached the top is paid already, and so is one that was cashed in; neither may
  // promise beans that are still to be taken.
  const isAtStake = verdict === 'pass' && !autoCash && !cashResult
  // After a cash-in the note gives way to payoutNote, which explains the sum that was paid.
  const note = !cashResult && settlementNote(settlement)
  return (
    <Modal label={title} width={480} className="sqm-result" data-verdict={verdict}>
      <h2>{title}</h2>
      <div className="modal-body">
        {text && <blockquote lang="en">{text}</blockquote>}
        {reasons.length > 0 && (
          <ul className="sqm-list">
            {reasons.map((reason, at) => (
              <li key={at}>{reason}</li>
            ))}
          </ul>
        )}
        {isAtStake && (
          <p className="sqm-beans">
            这一步值 <b>{settlement.value}</b> 颗 · 账上 <b>{settlement.banked}</b> 颗<br />
            <small>还没到手 —— 要「收下」才算你的；没过就全没了</small>
          </p>
        )}
        {verdict === 'pass' && autoCash && (
          <p className="sqm-beans paid">
            这一串到顶了 · 已自动结算 <b>{settlement.paid}</b> 颗<small>{bonusText(settlement.bonus)}</small>
          </p>
        )}
        {verdict === 'fail' && delta < 0 && (
          <p className="sqm-beans lost">
            这一串攒的 <b>{-delta}</b> 颗全没了
          </p>
        )}
        {note && <p className="muted">{note}</p>}
        {isAtStake && doubleChance > 0 && (
          <p className="small">
            ⚡ 装备的技能有 <b>{formatPercentPrecise(doubleChance)}</b> 概率让这一笔翻倍 ——「收下」那一刻才摇
          </p>
        )}
        {cashResult && (
          <p className="sqm-beans paid" role="status">
            ✓ 已到账 <b>{cashResult.paid}</b> 颗<small>{payoutNote(cashResult)}</small>
          </p>
        )}
      </div>
      <footer className="modal-foot">
        <Choices machine={machine} settlement={settlement} />
      </footer>
    </Modal>
  )
}

/**
 * The order of the tests matters. A cashed-in pass still has the verdict 'pass', so cashResult
 * must come first, or the same beans would be offered again. What falls through to the end is a
 * pass with its beans at stake, the one case with two ways on.
 */
function Choices({ machine, settlement: { verdict, autoCash, banked } }: ResultProps) {
  const { busy, cashResult, run, nextToken } = machine
  const only = (label: string, act: () => void) => (
    <Button tone="primary" onClick={firstClick(act)}>
      {label}
    </Button>
  )
  if (cashResult) return only('再开一串', machine.startRun)
  // Clearing the settlement closes the dialog without starting a run, so the same sentence can be
  // submitted again.
  if (verdict === 'unjudged') return only('回去再交一次', () => machine.change({ settlement: null }))
  if (verdict === 'fail') return only('重新开始一串', machine.startRun)
  if (autoCash) return only('再开一串', machine.startRun)
  // The two sums have different sources: the beans to take come from the settlement, the price of
  // the next step from the run.
  return (
    <>
      <Button tone="primary" busy={busy} onClick={firstClick(machine.cashRun)}>
        {busy ? '收下中…' : `收下 ${banked} 颗`}
      </Button>
      <Button tone="soft" onClick={firstClick(() => machine.continueRun(nextToken))}>
        {`继续加练（下一步 ${run?.stepValue ?? 0} 颗）`}
      </Button>
    </>
  )
}
