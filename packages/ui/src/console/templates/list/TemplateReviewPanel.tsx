/*
 * Asks the service to review one template in one of three ways and shows the report. The same call
 * has two modes: without `apply` it brings suggestions, with it the service is told to apply the
 * outcome and the list hears of it through `onApplied`. The chosen kind is remembered, while the
 * feedback and the last result end with the panel. Both buttons share one action and are disabled
 * while either mode runs.
 */
import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { type TemplateReviewResult, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { FilterBar, FilterInput, FilterSelect } from '../../shared/FilterBar.tsx'
import { Fact } from '../pieces.tsx'
import styles from '../templates.module.css'
import { joinListText } from '../templateTables.ts'

/**
 * The keys are the remembered choice and also the `action` sent to the service, so renaming one
 * changes the request.
 */
const REVIEWS = {
  review: { label: '审查', apply: '应用修正(新版本)', verdict: '[审查结论]:' },
  optimize: { label: '优化', apply: '应用优化(新版本)', verdict: '[优化结论]:' },
  supplement: { label: '补充', apply: '补充入库(考点新模板)', verdict: '[补充结论]:' },
}
type ReviewKind = keyof typeof REVIEWS

/**
 * `Object.keys` is typed as plain strings, hence the cast. The order of `REVIEWS` becomes the
 * order of the choices.
 */
const KINDS = Object.keys(REVIEWS) as ReviewKind[]
const OPTIONS = KINDS.map((value) => ({ value, label: REVIEWS[value].label }))

/**
 * A supplement adds a separate template, so its text names that one, whereas the other kinds
 * report a new version of the same template.
 */
const appliedText = (kind: ReviewKind, { template, version }: TemplateReviewResult): string =>
  kind === 'supplement'
    ? `补充变体已入库: ${template?.template_id ?? '(新模板)'}(考点新增模板,原模板不受影响)`
    : `已应用,新版本 v${version}(旧版本下线保留,可回滚)`

export function TemplateReviewPanel({ templateId, onApplied }: { templateId: string; onApplied: () => void }) {
  const [kind, setKind] = usePersistentState<ReviewKind>('admin.templates.review.action', 'review')
  useResetInvalidChoice(kind, setKind, KINDS, 'review')
  const [feedback, setFeedback] = useState('')
  const [result, setResult] = useState<TemplateReviewResult | null>(null)
  const action = useAction()
  // A remembered kind may be no key of `REVIEWS` until the reset has run, so the lookup needs a
  // fallback.
  const texts = entryOf(REVIEWS, kind) ?? REVIEWS.review

  // The id is 'true' or 'false', so each button shows busy for its own mode, and just the mode
  // without `apply` is marked as a read.
  const send = (apply: boolean) =>
    action.run(
      async () => {
        // There is no `catch`: the `finally` block lets a failure pass on to the action, which can
        // then report it.
        try {
          return await templatesAdminApi.review(templateId, { action: kind, feedback: feedback || undefined, apply })
        } finally {
          // The list may have changed although no reply came, or these details were closed meanwhile.
          if (apply) onApplied()
        }
      },
      {
        id: String(apply),
        reads: !apply,
        // A reply that applied nothing gets no success text; its report is shown below.
        done: (answer) => (answer.applied ? appliedText(kind, answer) : null),
        onDone: setResult,
      },
    )

  return (
    <div className={styles.divided}>
      <FilterBar>
        <FilterSelect bare caption="审查方式" options={OPTIONS} value={kind} onChange={setKind} />
        <FilterInput width={300} placeholder="运营补充说明/审查重点(可选)" value={feedback} onChange={setFeedback} />
        <Button busy={action.busy('false')} disabled={action.busy()} onClick={() => send(false)}>
          生成建议
        </Button>
        <Button
          tone="primary"
          busy={action.busy('true')}
          disabled={action.busy()}
          onClick={firstClick(() => send(true))}
        >
          {texts.apply}
        </Button>
      </FilterBar>
      <ActionNotice of={action} />
      {result && <ReviewResult verdict={texts.verdict} of={result} />}
    </div>
  )
}

/**
 * Quality is tested against undefined and null, so a score of 0 still shows. The `!!` turns a
 * length of 0 into false, because React would draw the number 0. Without a report just the
 * verdict's name remains.
 */
function ReviewResult({ verdict, of: { report, applied } }: { verdict: string; of: TemplateReviewResult }) {
  const { summary, quality, issues, suggestions, corrected } = report ?? {}
  return (
    <div className={styles.lines}>
      <Fact name={verdict}>{summary}</Fact>
      {quality !== undefined && quality !== null && <Fact name="质量分:">{quality}</Fact>}
      {!!issues?.length && <Fact name="问题:">{issues.join('; ')}</Fact>}
      {!!suggestions?.length && <Fact name="建议:">{suggestions.join('; ')}</Fact>}
      {corrected && (
        <Fact name="AI 结果模板:">
          {`${corrected.type} · 难度 ${corrected.difficulty} · 思想链: ${joinListText(corrected.thought?.relation_chain)}`}
          {!applied && <span className="muted">{' (未应用,可点击上方按钮生成新版本)'}</span>}
        </Fact>
      )}
    </div>
  )
}
