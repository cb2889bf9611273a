/*
 * Asks for a second press before the machine acts, in one dialog with two faces: the terms of the
 * first spin or those of a submission, picked by the value of machine.confirmation. Cancelling
 * sets that value back to null, and the page then drops the dialog; agreeing hands over to
 * machine.confirm. Step, price and beans at stake are read from the run, with fallbacks for the
 * time before there is one.
 */
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import type { SentenceMachine } from './useSentenceMachine.ts'

/** Tells what is at stake before a spin or a submission; only its buttons close it. */
export function Confirmation({ machine }: { machine: SentenceMachine }) {
  const { confirmation, round, run } = machine
  const isStart = confirmation === 'start'
  // Without a round the list is empty, and a submission is then worded like one that has no
  // grammar requirements.
  const names = round?.requirements.map(({ label, full }) => full ?? label) ?? []
  const title = isStart ? '开始这一轮？' : names.length > 0 ? '判定这一句？' : '提交这一句？'
  const banked = run?.banked ?? 0
  return (
    <Modal label={title} width={480}>
      <h2>{title}</h2>
      <div className="modal-body">
        {isStart ? <StartTerms /> : <SubmitTerms names={names} stepValue={run?.stepValue ?? 1} banked={banked} />}
        <p className="small">{`第 ${run?.stepNo ?? 1} 步 · 账上 ${banked} 颗（押着，收下才到手）`}</p>
      </div>
      <footer className="modal-foot">
        <Button onClick={firstClick(() => machine.change({ confirmation: null }))}>取消</Button>
        <Button tone="primary" onClick={firstClick(machine.confirm)}>
          {isStart ? '转内圈' : '提交'}
        </Button>
      </footer>
    </Modal>
  )
}

function StartTerms() {
  return (
    <ul className="sqm-list">
      <li>
        只转<b>内圈</b>，转出<b>一个谓语</b>；外圈这一步还是灰的
      </li>
      <li>
        谓语定了就<b>不能换</b>（变形算用上）
      </li>
      <li>
        <b>主语不给</b>，要自己写
      </li>
      <li>
        第 1 步<b>没有语法要求</b>；过了之后每步会<b>再抽一条</b>，越来越难
      </li>
    </ul>
  )
}

/**
 * stepValue is the gain of this step alone, not the new total: with 2 and 3 banked, the list
 * promises +2 for a pass and the loss of all 3 for a failure.
 */
function SubmitTerms({ names, stepValue, banked }: { names: string[]; stepValue: number; banked: number }) {
  return (
    <ul className="sqm-list">
      {names.length > 0 ? (
        <li>{`交给模型判这一次，要同时做到 ${names.length} 条：${names.join('、')}`}</li>
      ) : (
        <li>
          这一步<b>没有语法要求</b> ⇒ 只判：谓语用上了 ＋ 主语自己写 ＋ 句子通顺
        </li>
      )}
      <li>
        过了 ⇒ 账上 +<b>{stepValue}</b> 颗，<b>但还没到手</b>
      </li>
      <li>
        没过 ⇒ 账上 <b>{banked}</b> 颗<b>全没</b>
      </li>
    </ul>
  )
}
