/*
 * Draws the open entry of the mistake book: its material, the fields that have content, a line on
 * where it came from, and what can be done next. The entry comes in whole and is only read here;
 * the single state is whether long material is unfolded. Closing and withdrawing are handed back
 * to the page through callbacks, and `busy` comes from there too.
 */
import { type ReactNode, type Ref, useState } from 'react'
import { CONTRIBUTION_STATE_LABELS } from '#domain/contributionLabels.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { missingMaterialCheck } from '#kit/text/stemMaterial.ts'
import type { MistakeFeedEntry } from '#service/api/mistakeFeedApi.ts'
import { joined, labelOf } from '../history/attemptTexts.ts'
import { QuestionText } from '../QuestionText.tsx'
import { OutcomeChip } from './MistakeLists.tsx'
import {
  isLongMaterial,
  MATERIAL_FROM_LABELS,
  MISTAKE_SOURCE_LABELS,
  MISTAKE_SOURCE_TONES,
  mistakeSubjectLabel,
  occurredText,
} from './mistakeBook.ts'
import styles from './mistakes.module.css'

interface EntryProps {
  entry: MistakeFeedEntry
  busy: boolean
  onWithdraw: (photoEntryId: string) => void
}

/**
 * `ref` and `onClose` are for the card itself; what remains in `props` is just what `Onward`
 * needs.
 */
export function MistakeEntryDetail({
  ref,
  onClose,
  ...props
}: EntryProps & { ref: Ref<HTMLElement>; onClose: () => void }) {
  const { entry } = props
  const { contributionState, answerHint, wrongCount = 0 } = entry
  const subject = mistakeSubjectLabel(entry.subject)
  const source = labelOf(MISTAKE_SOURCE_LABELS, entry.source)
  // Material of nothing but spaces becomes an empty string and gets no block. `Onward` trims in
  // the same way, so its warning about missing material never stands beside a block.
  const material = entry.material?.trim()
  const options = entry.options?.join('  /  ')
  // Rows without content are left out below, so only the stem and the pupil's answer, which have a
  // substitute text, are certain to appear. Strings are drawn through `renderMathText`, elements
  // as they are. The captions serve as keys and must stay distinct.
  const fields: [caption: string, content: ReactNode][] = [
    ['题干', entry.questionText?.trim() || '(未识别到题干)'],
    ['选项', options && <QuestionText html={options} />],
    ['孩子的作答', entry.myAnswer?.trim() || '(无)'],
    [answerHint ? `参考答案（${answerHint}）` : '参考答案', entry.correctAnswer?.trim()],
    ['错因', entry.wrongCause],
    ['对应课标 / 考点', entry.curriculumNames?.join('、')],
    ['解析 / 订正', entry.analysis],
  ]

  // `tabIndex={-1}` lets the page focus the card when it opens without making it a stop for the
  // Tab key.
  return (
    <Card ref={ref} className={styles.detail} aria-label="条目详情" tabIndex={-1}>
      <div className={styles.detailHead}>
        <div className="row">
          <h2>条目详情</h2>
          <Chip>{subject}</Chip>
          <Chip tone={entryOf(MISTAKE_SOURCE_TONES, entry.source)}>{source}</Chip>
          <OutcomeChip of={entry} />
          {contributionState && <Chip>{labelOf(CONTRIBUTION_STATE_LABELS, contributionState)}</Chip>}
        </div>
        <Button small onClick={onClose}>
          收起
        </Button>
      </div>
      {material && <MaterialBlock material={material} from={entry.materialFrom} />}
      <dl className={styles.fields}>
        {fields.map(
          ([caption, content]) =>
            content && (
              <div key={caption}>
                <dt className="small">{caption}</dt>
                <dd>{typeof content === 'string' ? renderMathText(content) : content}</dd>
              </div>
            ),
        )}
      </dl>
      <p className="small">
        {joined([
          subject,
          source,
          occurredText(entry),
          entry.contextLabel,
          wrongCount > 1 && `这道题错过 ${wrongCount} 次`,
        ])}
      </p>
      <div className={styles.onward}>
        <Onward {...props} />
      </div>
    </Card>
  )
}

function MaterialBlock({ material, from }: { material: string; from?: string }) {
  // The page keys the detail by entry id, so each newly opened entry starts folded.
  const [whole, setWhole] = useState(false)
  const isLong = isLongMaterial(material)
  return (
    <div className={styles.material}>
      <span className="small">材料 · {from ? labelOf(MATERIAL_FROM_LABELS, from) : '原文'}</span>
      <p className={classes('keep-lines', isLong && !whole && styles.clamped)}>{renderMathText(material)}</p>
      {isLong && (
        <Button small aria-expanded={whole} onClick={() => setWhole(!whole)}>
          {whole ? '收起' : '展开全文'}
        </Button>
      )}
    </div>
  )
}

/** What can be done about the entry, which depends on where it came from. */
function Onward({ entry, busy, onWithdraw }: EntryProps) {
  // The order matters: practice and paper entries return before `contributionState` is looked at,
  // so that state only decides for the other sources.
  const { source, photoEntryId, contributionState } = entry
  if (source === 'practice') return <p>这道题来自学习练习。想再做一次，回到「答题记录」找到这次作答（可按日期翻）。</p>
  if (source === 'paper') {
    return (
      <>
        {!entry.material?.trim() && missingMaterialCheck(entry.questionText) && (
          <Notice tone="warn">
            {
              '⚠️ 这道题的题干指向题面以外的材料（原文 / 图 / 表），但原卷识别结果里没有归属得上的那一份 —— 所以这里只显示题干。可以到那份卷子的详情页核对或补全材料。'
            }
          </Notice>
        )}
        <p>这道题来自「我的手写题」。想练同类题，到那份卷子的详情页点这一行的「练类似题」。</p>
      </>
    )
  }
  // The withdrawal is sent with `photoEntryId`, not with the entry's own id. Without it there is
  // nothing to withdraw by, and the general hint at the end is shown.
  if (contributionState === 'contribution_started' && photoEntryId) {
    return (
      <p className="row">
        <Button tone="danger" small busy={busy} onClick={() => onWithdraw(photoEntryId)}>
          撤回沉淀
        </Button>
        撤回后该题不再进入题库审核队列（不影响错题本回看）。
      </p>
    )
  }
  if (contributionState === 'promoted') return <p>✓ 该题已转正为正式题，可供其他学生练习。</p>
  // Reached by what is neither started nor promoted, for example an entry that is 已存档 after its
  // withdrawal.
  return (
    <p>
      🔴 「收进题库」在<b>拍照分析结果页</b>逐题勾选（默认不勾）；本页只做回看与撤回。
    </p>
  )
}
