/*
 * Lets the writer choose among the rewrites offered for one passage. It changes nothing itself:
 * `onPick` hands over the option, and the mask and the footer button both close through `onClose`.
 */
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import type { FixIssueResult, FixOption } from '#service/api/writingApi.ts'
import styles from './check.module.css'

interface FixOptionPickerProps {
  /**
   * `cost` is what this request took, so 0 selects the wording for a passage paid for earlier.
   * With a cost of 10 the introduction names the 10 and the balance left.
   */
  fix: FixIssueResult & { quote: string; problem?: string }
  onPick: (option: FixOption) => void
  onClose: () => void
}

export function FixOptionPicker({
  fix: { quote, problem, options, cost, balance },
  onPick,
  onClose,
}: FixOptionPickerProps) {
  // Closing drops only the picker: the paid options stay with the sheet, and asking for the same
  // passage opens them again at no cost.
  return (
    <Modal label="选一个改法" width={600} onMask={onClose}>
      <h2>选一个改法</h2>
      <div className="modal-body">
        <p className="small">
          {options.length > 1
            ? `同一处给了 ${options.length} 种改法，意思都是你自己的，挑一个读着最顺的。`
            : '这一处只有一种改法。'}
          选中就写进稿纸， 之后可以再点「检查这一段」看新结论。
          {cost > 0 ? `（本次已扣 ${cost} 个糖豆，剩 ${balance} 个。）` : '（这一处之前付过，没重复扣。）'}
        </p>
        <div>
          <p>
            要改的地方：<mark className={styles.must}>{quote}</mark>
          </p>
          {problem && <p className="muted">问题：{problem}</p>}
        </div>
        {options.map((option, at) => (
          <button key={at} type="button" className={styles.option} onClick={firstClick(() => onPick(option))}>
            <span className="small">
              方案 {at + 1}
              {option.note && ` · ${option.note}`}
            </span>
            <span>
              <s className="muted">{quote}</s> → <b>{option.replacement}</b>
            </span>
          </button>
        ))}
      </div>
      <footer className="modal-foot">
        <Button onClick={firstClick(onClose)}>
          {cost > 0 ? '先不改（糖豆已扣，稍后还能选）' : '先不改（这一处没扣糖豆）'}
        </Button>
      </footer>
    </Modal>
  )
}
