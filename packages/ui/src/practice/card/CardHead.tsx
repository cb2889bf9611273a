import { Gauge, Pin, TriangleAlert } from 'lucide'
import { type ReactNode, useState } from 'react'
import { PROMOTION_EXAM_KIND, QUESTION_DIFFICULTY_LEVELS } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import styles from './CardHead.module.css'
import { TYPE_LABELS } from './typeLabels.ts'

const LEVEL_LABELS = ['难度', ...Array.from({ length: QUESTION_DIFFICULTY_LEVELS }, (_, index) => String(index + 1))]
const EXAM_MODE_TIER_LABELS: Record<string, string> = {
  pt: '要素级',
  dir: '方向级',
  item: '学习项级',
  topic: '主题级',
}
/** Questions that people wrote. */
const HUMAN_SOURCES = new Set(['exam_import', 'user_contribution'])

interface CardHeadProps {
  question: PracticeQuestion
  knowledgeNodeName?: string
  /** What the stem's review has to say, at the right. */
  review: ReactNode
  onReport?: () => void
  reportDisabled?: boolean
  floating: boolean
  onFloat: (floating: boolean) => void
}

/** What kind of question it is, and the tools that concern the whole of it. */
export function CardHead(props: CardHeadProps) {
  const { question, knowledgeNodeName, review, onReport, reportDisabled, floating, onFloat } = props
  return (
    <header className={styles.head}>
      <div className={styles.badges}>
        <Chip tone="on">{TYPE_LABELS[question.type ?? ''] ?? '解答题'}</Chip>
        {!HUMAN_SOURCES.has(question.source ?? '') && <AiGeneratedBadge />}
        {question.questionKind === PROMOTION_EXAM_KIND && (
          <>
            <Chip
              tone="warn"
              title="升级考：本学习项当前难度档位已全部答到完美。完美通过 ⇒ 难度档位 +1 并得 50 颗糖豆；未通过 ⇒ 退回随机考查点重新攒资格"
            >
              升级考
            </Chip>
            <span className="small">通过后难度 +1、可得 50 颗糖豆</span>
          </>
        )}
        <Difficulty question={question} />
        <span className="muted">{[question.subject, knowledgeNodeName].filter(Boolean).join('-')}</span>
      </div>
      <div className={styles.tools}>
        {review}
        {onReport && (
          <Button
            small
            tone="quiet"
            icon={TriangleAlert}
            disabled={reportDisabled}
            title={reportDisabled ? '未关联学生档案' : '发现这道题有问题?提交报错反馈'}
            onClick={onReport}
          >
            <span className={styles.report}>题目有问题?报错</span>
          </Button>
        )}
        <button
          type="button"
          className={classes('btn btn-quiet btn-sm btn-icon', styles.pin, floating && styles.pinned)}
          aria-pressed={floating}
          aria-label={floating ? '关闭题干悬浮' : '开启题干悬浮'}
          title={
            floating ? '题干悬浮中(滚动时题干吸顶常驻)· 点击关闭' : '题干悬浮已关闭(滚动时题干随页面上移)· 点击开启'
          }
          onClick={() => onFloat(!floating)}
        >
          <Icon of={Pin} size={16} />
        </button>
      </div>
    </header>
  )
}

/** What the question was made for, as far as that is known. */
function questionOrigin({ examMode, modeId, templateInfo, templateId }: PracticeQuestion): string {
  if (examMode?.elementText) return `考查要素:${examMode.elementText}`
  const tier = examMode?.tier && EXAM_MODE_TIER_LABELS[examMode.tier]
  if (tier) return `考查方式:${tier}`
  if (modeId) return '考查方式:要素级'
  return `模板:${templateInfo?.template_id || templateId || '(未使用模板)'}`
}

function Difficulty({ question }: { question: PracticeQuestion }) {
  const [open, setOpen] = useState(false)
  const { difficulty } = question
  if (difficulty === undefined || difficulty === null) return null
  return (
    <span className={styles.difficulty}>
      <button type="button" className={styles.level} title="难度" aria-expanded={open} onClick={() => setOpen(!open)}>
        <Icon of={Gauge} size={14} />
        {LEVEL_LABELS[difficulty] ?? difficulty}
      </button>
      {open && (
        <span className={styles.popover} role="status">
          {questionOrigin(question)}
        </span>
      )}
    </span>
  )
}
