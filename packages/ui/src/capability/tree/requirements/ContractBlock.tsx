/*
 * Draws the folding contract of one requirement: what the pupil should be able to do, with the
 * elements of each direction, and then what is not asked. Each sentence and element is looked up
 * among the exam mode groups, and becomes a button only where a group is found. The lookup happens
 * while drawing and nothing here listens for a later load, so the parent has to draw the block
 * again once the modes are there.
 */
import type { ExamModeGroup } from '#domain/examModes.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import type { LessonRequirement } from '#service/api/textbookSyncApi.ts'
import { examModeGroupLookup } from '../../examModeIndex.ts'
import { highlightKeyword } from '../../highlightKeyword.tsx'
import { directionsOf, masteryTone, stripBold } from './clauses.ts'
import styles from './requirements.module.css'

interface ContractBlockProps {
  requirement: LessonRequirement
  reqId: string
  /**
   * React writes the open attribute again only when this value changes, so a block the reader has
   * folded or opened by hand stays so through other renders.
   */
  startsOpen: boolean
  words: string
  onShowModes: (group: ExamModeGroup) => void
}

/** What a requirement asks in detail, and where it ends. */
export function ContractBlock({ requirement, reqId, startsOpen, words, onShowModes }: ContractBlockProps) {
  // A clause may have no contract, or an empty reqId; the whole block is then left out.
  const contract = requirement.contracts?.[reqId]
  if (!contract) return null
  // A direction has its own mastery only when the detail comes from a band, so its figure can be
  // missing although the requirement has a score.
  const directions = directionsOf(requirement, reqId)
  const notYet = contract.notYet ?? []

  // Bold marks are stripped for display only. The callers look the group up by the raw sentence,
  // since a stripped one could fail to match its key. The small figure is the number of exam modes
  // in the group.
  const withModes = (text: string, group: ExamModeGroup | null, title: string) => {
    const shown = <span>{highlightKeyword(stripBold(text), words)}</span>
    if (!group) return shown
    return (
      <button type="button" className={styles.modeLink} title={title} onClick={() => onShowModes(group)}>
        {shown}
        <small>{group.rows.length}</small>
      </button>
    )
  }

  return (
    <details className={styles.contract} open={startsOpen}>
      <summary>
        {contract.level && <Chip tone="violet">{contract.level}</Chip>}
        <span>难度上限 {stripBold(contract.gradeCap)}</span>
        <span>能 {directions.length}</span>
        <span>不要求 {notYet.length}</span>
      </summary>
      <div className={styles.contractBody}>
        <p className="small">
          以下是依课标口径为你生成的<b>条目级学业要求</b>（用于约束出题难度、判断是否超纲），<b>不是课标原文</b>。
        </p>
        <h4>能做什么</h4>
        <ul className={styles.directions}>
          {directions.map(({ canDo, elements, mastery }, at) => (
            <li key={at}>
              <p className={styles.canDo}>
                {withModes(canDo, examModeGroupLookup('dir', reqId, canDo), '查看这一考查方向的考查方式')}
                {typeof mastery?.score === 'number' && (
                  <small className={styles[masteryTone(mastery.level)]} title={`掌握度 ${mastery.score}/100`}>
                    掌握度 {mastery.score}%
                  </small>
                )}
              </p>
              <ul className={styles.elements}>
                {elements.map((element, place) => (
                  <li key={place}>
                    {withModes(element, examModeGroupLookup('pt', reqId, canDo, element), '查看这一考查要素的考查方式')}
                  </li>
                ))}
              </ul>
            </li>
          ))}
        </ul>
        <details>
          <summary>
            <b>不要求（超纲红线）</b>
            <span>{notYet.length} 条</span>
          </summary>
          <ul className={styles.bullets}>
            {notYet.map((text, at) => (
              <li key={at}>{stripBold(text)}</li>
            ))}
          </ul>
        </details>
        {contract.basis && <p className="small">依据：{stripBold(contract.basis)}</p>}
      </div>
    </details>
  )
}
