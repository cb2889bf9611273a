import { Notice } from '#kit/controls/Notice.tsx'
import type { AttemptResult } from '#service/api/attemptsApi.ts'
import styles from './next.module.css'

/** How the promotion exam went, or that the next question will be one. */
export function PromotionNotice({ result: { promotionResult, promotionReady } }: { result: AttemptResult }) {
  if (promotionResult) {
    const { passed, fromLevel, toLevel } = promotionResult
    return (
      <div data-promo-notice="result" data-promo-passed={passed === true ? 'true' : 'false'}>
        {passed === true ? (
          <Notice tone="ok" className={styles.promotion}>
            <h2>升级考已通过！</h2>
            <p>
              本题是<b>升级考</b>，你已完美通过 ⇒ 难度档位从 <b>{fromLevel}</b> 提升到 <b>{toLevel}</b>
              ，并发放升级考糖豆奖励（实际到账见上方「获得糖豆」）。
            </p>
          </Notice>
        ) : (
          <Notice tone="warn" className={styles.promotion}>
            <h2>升级考未通过</h2>
            <p>
              本题是<b>升级考</b>，本次未通过 ⇒ 难度档位保持 <b>{fromLevel}</b> 不变， 将退回随机考查点重新攒资格（不发
              50 颗）。
            </p>
          </Notice>
        )}
      </div>
    )
  }
  if (promotionReady !== true) return null
  return (
    <div data-promo-notice="ready">
      <Notice tone="warn" className={styles.promotion}>
        <h2>已满足升级条件</h2>
        <p>
          本学习项在当前难度档位已<b>全部答到完美</b> ⇒ <b>下一题是升级考</b>。 完美通过后难度档位提升 1
          级，并有糖豆奖励（实际到账见上方「获得糖豆」）。
        </p>
      </Notice>
    </div>
  )
}
