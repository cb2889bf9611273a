import type { CSSProperties } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import type { HomeworkOutcome, HomeworkPhotoItem, HomeworkPhotoVerdict } from '#service/api/homeworkPhotosApi.ts'
import { isAllRightOnPaper } from '../proofreading.ts'
import {
  basisLabel,
  effectiveOutcome,
  HW_IMPROVEMENT_LABELS,
  HW_JUDGE_LEVEL_LABELS,
  HW_NOT_ATTEMPTED_LABELS,
  HW_OUTCOME_COLOURS,
  HW_UNDECIDABLE_REASON_LABELS,
  isAutoConfirmed,
  outcomeLabel,
} from '../vocabulary.ts'
import styles from './Item.module.css'

type OfItem = { item: HomeworkPhotoItem }

function Outcome({ of }: { of: HomeworkOutcome }) {
  return (
    <b className={styles.outcome} style={{ '--colour': HW_OUTCOME_COLOURS[of] } as CSSProperties}>
      {outcomeLabel(of)}
    </b>
  )
}

/** Where the item stands, for its head line. */
export function StateBadges({ item }: OfItem) {
  const { verdict, textConfirmedBy } = item
  const { outcome, preliminary } = effectiveOutcome(item)
  const isAuto = isAutoConfirmed(textConfirmedBy)
  const isProofread = textConfirmedBy === 'user'
  return (
    <>
      <Chip
        tone={verdict || isAuto ? 'ok' : isProofread ? 'plain' : 'warn'}
        title={
          isAuto
            ? '题干与作答的识别置信度都 ≥ 90%，由系统自动确认，不需要人工校对。订正块与其它块不参与这个门槛 —— 它们读错只影响「订正是否改对」的结论，不影响「这题算不算错题」。'
            : undefined
        }
      >
        {verdict ? '已判定' : isAuto ? '已自动确认' : isProofread ? '已校对' : '待校对'}
      </Chip>
      {preliminary && (
        <Chip
          className={styles.preliminary}
          title={`初步判断：依据是「${basisLabel(item)}」，只看 OCR 识别结果，总共 0 次 AI 调用。点「开始判定」后会按判定结果自动更新，也可以直接人工改判。`}
        >
          初步 · {outcomeLabel(outcome)}
        </Chip>
      )}
      {!preliminary && (verdict || item.userOutcome) && (
        <Chip>
          <Outcome of={outcome} />
        </Chip>
      )}
      {verdict && textConfirmedBy === 'auto_unconfirmed' && (
        <Chip tone="bad" title="本次判定用的是没有校对过的识别文本；若结果可疑，回看原文后点「重新判定」。">
          跳过校对 · 结果可能不准
        </Chip>
      )}
    </>
  )
}

/** What is known of the item besides its text, above the blocks. */
export function Findings({ item }: OfItem) {
  const { verdict, answerSource, attribution } = item
  const { outcome, preliminary } = effectiveOutcome(item)
  return (
    <>
      <div className={styles.badges}>
        {!verdict && isAllRightOnPaper(item.blocks) && <Chip tone="ok">卷面全对</Chip>}
        {verdict && item.preOutcomeOverturned && (
          <Chip
            tone="warn"
            title="卷面批改痕迹与判定结论**方向相反**。建议对照原图看一眼 —— 也可能说明这页的批改痕迹没识别准。"
          >
            初判被推翻：{outcomeLabel(item.preOutcome)} → {outcomeLabel(outcome)}
          </Chip>
        )}
        {item.userOutcome && (
          <Chip
            tone="warn"
            title={`你把这题改判过。原判定：${outcomeLabel(verdict?.responseCorrect)} —— 原判定仍留在历史里，没有被改写。`}
          >
            已人工改判
          </Chip>
        )}
        {verdict?.improvement && <Chip>{labelIn(HW_IMPROVEMENT_LABELS, verdict.improvement)}</Chip>}
        {answerSource?.level && (
          <Chip className={styles.far} title={answerSource.level === 'L1' ? '卷面老师批改' : 'AI 现解，仅供参考'}>
            答案来源：{labelIn(HW_JUDGE_LEVEL_LABELS, answerSource.level)}
          </Chip>
        )}
      </div>
      {attribution && <p title={`依据：${attribution.evidence || '未给出'}`}>错因：{attribution.reason}</p>}
      {preliminary && (
        <p className="small">
          初步判断：<b>{outcomeLabel(outcome)}</b> —— 依据是「{basisLabel(item)}」（只看 OCR 识别结果，
          <b>没有调用 AI</b>
          {
            '）。校对并保存文本后点「开始判定」，这里会按判定结果自动更新； 若你觉得不对，也可以直接用上面的「移到…」人工改判。'
          }
        </p>
      )}
    </>
  )
}

export function VerdictSection({ item, verdict }: OfItem & { verdict: HomeworkPhotoVerdict }) {
  const { improvement, notAttempted, undecidableReason, derivedAnswer } = verdict
  const { outcome } = effectiveOutcome(item)
  return (
    <div className={styles.verdict}>
      <div className="row">
        <span className="muted">判定结果</span>
        <Outcome of={outcome} />
        {improvement && <span className={`small ${styles.far}`}>{labelIn(HW_IMPROVEMENT_LABELS, improvement)}</span>}
      </div>
      {item.preOutcomeOverturned && (
        <p>
          初步判断与判定结论<b>相反</b>
          {`：按卷面批改痕迹看是「${outcomeLabel(item.preOutcome)}」，判定给的是「${outcomeLabel(outcome)}」。建议对照右侧原图确认一下 —— 若卷面确实有老师批改，多半是这页的痕迹没识别准。`}
        </p>
      )}
      {notAttempted && (
        <div>
          <b>{labelIn(HW_NOT_ATTEMPTED_LABELS, notAttempted)} · 已按做错计入错题本</b>
          <p>
            {notAttempted === 'missing'
              ? '这一题没有识别到作答区 —— 可能是孩子真的没写，也可能是照片没拍全 / 识别漏了。若是漏了，请重拍一次。'
              : '孩子没有作答。按「没做＝没掌握」计入错题本，方便之后回看补练。'}
          </p>
          <p>本功能不提供未作答题目的答案 —— 这题不会有参考答案，也不需要你判对错。</p>
        </div>
      )}
      {undecidableReason && <p>原因：{labelIn(HW_UNDECIDABLE_REASON_LABELS, undecidableReason)}</p>}
      {verdict.keyPoints?.map(({ hit, text, reason, slot }) => (
        <p key={`${slot} ${text}`}>
          <span className={hit ? styles.hit : 'muted'}>{hit ? '✓' : '○'}</span> {text}
          {reason && `（${reason}）`}
          {slot === 'correction' && ' · 订正'}
        </p>
      ))}
      {item.answerSource?.derivedByAi && derivedAnswer && <p>AI 现解（仅供参考）：{derivedAnswer}</p>}
    </div>
  )
}
