/*
 * Shows one composition in the list with its badge, mark, progress and the actions that fit its
 * state. The texts and links are worked out by the helpers of cardView.ts; what is decided here is
 * which of them appear. Grading, viewing and deleting are handed to the parent through callbacks,
 * while the title and the links navigate by themselves.
 */
import { CircleCheck, Clock, Pencil } from 'lucide'
import { useNavigate } from 'react-router'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import type { WritingWorkspaceSummary } from '#service/api/writingApi.ts'
import { workspaceDisplayTitle, writingPaperPath, writingWorkshopPath } from '../cards.ts'
import type { WritingGenre } from '../genres.ts'
import { GRADE_MAX_TOTAL, shownBand } from '../grades.ts'
import { cardBadge, cardLink, cardProgress, scoreHint, updatedText } from './cardView.ts'
import styles from './home.module.css'

/**
 * Keyed by the look that cardBadge returns, so a new look needs an entry here too. The constant
 * type keeps the tones as exact words instead of plain strings.
 */
const LOOKS = {
  draft: { tone: 'on', icon: Pencil },
  submitted: { tone: 'warn', icon: Clock },
  reviewed: { tone: 'ok', icon: CircleCheck },
} as const

interface ItemProps {
  card: WritingWorkspaceSummary
  pageGenre: WritingGenre
  /**
   * Turns the grading button busy. That button exists only while the card is marked as finished
   * and has no grade.
   */
  grading: boolean
  onGrade: () => void
  /**
   * Offered once the card has text, that is, when chars is above 0.
   */
  onView: () => void
  /** Left out for those who may not delete. */
  onDelete?: () => void
}

export function WorkspaceListItem({ card, pageGenre, grading, onGrade, onView, onDelete }: ItemProps) {
  const navigate = useNavigate()
  // A grade with readerFirst keeps its total and band out of the row, though the badge and the
  // link to the evaluation still follow from the grade.
  const { grade, chars, endingMarked } = card
  const title = workspaceDisplayTitle(card)
  const badge = cardBadge(card)
  const { tone, icon } = LOOKS[badge.look]
  const { done, total, meta } = cardProgress(card, pageGenre)
  // Serves the title and, except where the grading button takes its place, the first action. A
  // finished card of 600 characters without a grade thus offers 评分, while its title opens the
  // paper; once graded, both lead to the evaluation.
  const link = cardLink(card)
  return (
    <li className={classes('card', styles.item)}>
      <span className={styles.icon} data-look={badge.look}>
        <Icon of={icon} size={20} />
      </span>
      <div className={styles.about}>
        <div className="row">
          <button
            type="button"
            className={classes(styles.title, title.empty && styles.untitled)}
            title={title.empty ? '这张卡还没写题目' : '打开这篇'}
            onClick={() => navigate(link.path)}
          >
            {title.text}
          </button>
          <Chip tone={tone}>{badge.text}</Chip>
          {grade && !grade.readerFirst && (
            <span className={styles.score} title={scoreHint(grade)}>
              <b>{grade.total}</b>/{GRADE_MAX_TOTAL} {shownBand(grade)}{' '}
              {grade.stale && <Chip tone="violet">已过期</Chip>}
            </span>
          )}
        </div>
        <p className={styles.meta}>{meta}</p>
        <div className={classes('row small', styles.progress)}>
          <Bar
            label={`构思进度 ${done} / ${total} 步`}
            value={done}
            max={total}
            tone={done === total ? 'ok' : 'primary'}
          />
          <span>{`${done} / ${total} 步${chars > 0 ? ` · 正文 ${chars} 字` : ''}`}</span>
          <span>{updatedText(card.updatedAt)}</span>
        </div>
      </div>
      <div className={classes('row', styles.actions)}>
        {endingMarked && !grade ? (
          <Button small tone="soft" busy={grading} onClick={firstClick(onGrade)}>
            {grading ? '评分中…' : '评分'}
          </Button>
        ) : (
          <ButtonLink small tone="soft" to={link.path}>
            {link.label}
          </ButtonLink>
        )}
        <ButtonLink small to={grade || endingMarked ? writingPaperPath(card) : writingWorkshopPath(card)}>
          {grade || endingMarked ? '打开稿纸' : '构思'}
        </ButtonLink>
        {chars > 0 && (
          <Button small tone="quiet" title="在作文纸上查看这篇的完整正文（只读，不改一个字）" onClick={onView}>
            查看完整文章
          </Button>
        )}
        {onDelete && (
          <Button small tone="quiet" title="删除这篇作文（不可恢复，会先弹框确认）" onClick={firstClick(onDelete)}>
            删除
          </Button>
        )}
      </div>
    </li>
  )
}
