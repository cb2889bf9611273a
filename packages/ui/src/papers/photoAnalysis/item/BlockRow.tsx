import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Select, TextArea } from '#kit/controls/Field.tsx'
import type { HomeworkBlockType, HomeworkPhotoBlock, TeacherMark } from '#service/api/homeworkPhotosApi.ts'
import type { BlockPatch, ItemIssue } from '../proofreading.ts'
import { displayText, HW_AI_FIX_KIND_LABELS, HW_BLOCK_TYPE_LABELS, HW_BLOCK_TYPES } from '../vocabulary.ts'
import styles from './Item.module.css'

const TEACHER_MARKS: Record<TeacherMark, string> = { none: '无批改', right: '✓ 对', wrong: '✗ 错', partial: '半对' }

const NEED_TAGS: Partial<Record<ItemIssue['code'], string>> = {
  below_confidence: '未达 90%，请核对',
  empty_text: '未识别到文字',
}

interface BlockRowProps {
  /** 第 3 题 */
  itemName: string
  block: HomeworkPhotoBlock
  /** The item's most serious issue, which may be another block's. */
  issue: ItemIssue | undefined
  disabled: boolean
  onPatch: (patch: BlockPatch) => void
}

export function BlockRow({ itemName, block, issue, disabled, onPatch }: BlockRowProps) {
  const { type, aiFix } = block
  const confidence = block.confidence ?? 0
  const teacherMark = block.teacherMark ?? 'none'
  const finding = aiFix ?? block.aiIssue
  const needTag = issue?.blockId === block.blockId && NEED_TAGS[issue.code]
  return (
    <div className={styles.block} data-type={type}>
      <div className="row">
        <Select
          aria-label="区块类型"
          title="这块在卷面上是题干 / 作答 / 订正？"
          value={type}
          disabled={disabled}
          onChange={({ target }) => onPatch({ type: target.value as HomeworkBlockType })}
        >
          {HW_BLOCK_TYPES.map((value) => (
            <option key={value} value={value}>
              {HW_BLOCK_TYPE_LABELS[value]}
            </option>
          ))}
        </Select>
        <span className={classes('small', confidence < 0.6 && styles.low)} title="识别置信度">
          识别置信度 {Math.round(confidence * 100)}%
        </span>
        {needTag && (
          <Chip tone="warn" title={issue.text}>
            {needTag}
          </Chip>
        )}
        {block.formula && <Chip>含公式 · 不判定</Chip>}
        {block.legible !== true && <Chip tone="bad">字迹无法辨认</Chip>}
        {block.uncertain && <Chip tone="warn">类型待确认</Chip>}
        {type === 'response' && (
          <Select
            aria-label="老师批改"
            title="卷面老师批改痕迹（有则以它为判定依据）"
            value={teacherMark}
            disabled={disabled}
            onChange={({ target }) => onPatch({ teacherMark: target.value as TeacherMark })}
          >
            {Object.entries(TEACHER_MARKS).map(([value, label]) => (
              <option key={value} value={value}>
                {label}
              </option>
            ))}
          </Select>
        )}
        {type === 'response' && teacherMark === 'none' && (
          <span className="small">卷面若有红勾、红叉，请在这里改（以它为准）</span>
        )}
      </div>
      {finding && (
        <div className="row">
          <Chip tone={aiFix ? 'violet' : 'warn'}>
            {aiFix ? '已智能修正' : '疑似有问题'} · {labelIn(HW_AI_FIX_KIND_LABELS, finding.kind)}
          </Chip>
          <span className="small">{aiFix?.reason ?? block.aiIssue?.reason}</span>
          {aiFix?.text && (
            <Button
              small
              disabled={disabled}
              title="改回识别原文；保存后这一块就不会再被自动回填"
              onClick={() => onPatch({ textFinal: block.text ?? '' })}
            >
              用识别原文
            </Button>
          )}
        </div>
      )}
      <TextArea
        aria-label={`${itemName} ${HW_BLOCK_TYPE_LABELS[type]} 文本`}
        rows={2}
        spellCheck={false}
        value={displayText(block)}
        disabled={disabled}
        onChange={({ target }) => onPatch({ textFinal: target.value })}
      />
    </div>
  )
}
