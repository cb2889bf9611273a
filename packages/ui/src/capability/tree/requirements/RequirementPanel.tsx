/*
 * Shows the card of the chosen lesson: buttons to practise by scope, and below them its
 * requirements, a waiting line or a failure notice. The scope buttons and the buttons inside the
 * clauses share one practise function, which asks for confirmation before it leaves the page. A
 * read-only panel offers neither. With no lesson chosen there is only a hint to pick one.
 */
import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import type { RequirementScope } from '#service/api/practiceApi.ts'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { type ActiveLesson, editionLabel, isMultiBook } from '../sync/catalogue.ts'
import type { RequirementEntry } from '../sync/useActiveLesson.ts'
import { practiceScopes } from './practiceScopes.ts'
import { type LessonSearch, RequirementDocument } from './RequirementDocument.tsx'
import styles from './requirements.module.css'

interface RequirementPanelProps {
  view: TextbookSyncView
  lesson: ActiveLesson | null
  /**
   * Undefined counts as loading, through the default value in the parameters.
   */
  entry: RequirementEntry | undefined
  search: LessonSearch
  readonly: boolean
}

/** What the curriculum asks of one lesson, and the ways into practice from there. */
export function RequirementPanel({
  view,
  lesson,
  entry = { status: 'loading' },
  search,
  readonly,
}: RequirementPanelProps) {
  // Called before the return for a missing lesson, since hooks must run in the same order on every
  // render.
  const [practise, confirmation] = usePracticeStart(view.subject)
  if (!lesson) {
    return (
      <Card>
        <p className={styles.waiting}>点左侧目录里的课时名,这里显示它在课程标准里对应的学习要求。</p>
      </Card>
    )
  }
  const { lessonName, volumeName, unitName, version } = lesson
  // Null both while loading and after a failure. The scope buttons show all the same, only without
  // the unit, whose id comes from the requirement.
  const requirement = entry.status === 'ok' ? entry.data : null
  // Parts that are false or empty drop out, so a view with a single book gives "上册 · 第二章" with no
  // edition in front.
  const place = [isMultiBook(view) && editionLabel(view, version), volumeName, unitName].filter(Boolean).join(' · ')

  return (
    <Card className={styles.panel} aria-label={`${lessonName} 的课程学习要求`} title={lessonName} note={place}>
      {!readonly && (
        <div className={styles.scopes}>
          <span className="small">按范围开始学习</span>
          {practiceScopes(view, lesson, requirement?.unitId).map(({ label, scope }) => {
            // The lesson scope is the main button, and its question names the lesson itself
            // instead of the button's general label.
            const isLesson = scope.scopeType === 'lesson'
            return (
              <Button
                key={scope.scopeType}
                small
                tone={isLesson ? 'primary' : 'plain'}
                title={isLesson ? '只练这一课上挂的课标项' : `按「${label}」范围出题`}
                onClick={() => practise(scope, isLesson ? lessonName : label)}
              >
                {label}
              </Button>
            )
          })}
        </div>
      )}
      {requirement ? (
        <RequirementDocument requirement={requirement} search={search} onPractise={readonly ? undefined : practise} />
      ) : entry.status === 'loading' ? (
        <p className={styles.waiting}>正在读取课标要求…</p>
      ) : (
        <Notice tone="bad">课标要求读取失败:{(entry.status === 'error' && entry.message) || '请稍后再点一次'}</Notice>
      )}
      {confirmation}
    </Card>
  )
}

/** Practice costs credits, so it is asked for first. */
function usePracticeStart(subject: string) {
  const navigate = useNavigate()
  const [confirm, confirmation] = useConfirm()
  async function practise(scope: RequirementScope, label: string) {
    const body = (
      <>
        <p>
          即将按「<b>{label}</b>」的范围出题。
        </p>
        <p className="small">题目由 AI 实时生成,练习过程会消耗积分。确定现在开始吗?</p>
      </>
    )
    // The subject is added here, so callers pass their scopes without it; coming last, it would
    // also win over one already in the scope.
    const url = buildRequirementSessionUrl({ scope: { ...scope, subject }, label })
    // The order matters: with no URL the pupil is not asked at all, and navigation happens only
    // after a yes.
    if (url && (await confirm({ title: '开始专项练习', body, confirmText: '开始练习', cancelText: '先不练' })))
      navigate(url)
  }
  // The const assertion keeps this a pair with two distinct types; a plain array would mix them.
  return [practise, confirmation] as const
}
