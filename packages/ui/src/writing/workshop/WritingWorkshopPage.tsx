import { useRef } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type ConceptionContent, type WritingWorkspace, writingApi } from '#service/api/writingApi.ts'
import { knownStepState } from '../badges.ts'
import { WRITING_HOME_PATH, writingPaperPath } from '../cards.ts'
import { findGenre, findStep, isClosingStep, LIVE_WRITING_GENRES, stepName, type WritingGenre } from '../genres.ts'
import { GUIDE_LINES } from '../guideLines.ts'
import { inTurn } from '../inTurn.ts'
import { checkGenreContracts } from '../rules/contracts.ts'
import { evaluationGate } from '../rules/evaluationGate.ts'
import { STEP_VALIDATORS } from '../rules/validators.ts'
import { WRITING_CANVASES } from './canvases.ts'
import { CheckStep, EvaluateStep } from './closingSteps.tsx'
import { useStepDirections } from './directions/useStepDirections.ts'
import { mergeStep } from './mergeStep.ts'
import { StepRail } from './StepRail.tsx'
import { useWorkingCopy } from './useWorkingCopy.ts'
import { WorkshopStepEditor } from './WorkshopStepEditor.tsx'
import styles from './workshop.module.css'

// A genre that was made live too early stops this module, and no other writing page.
checkGenreContracts(LIVE_WRITING_GENRES, {
  canvasIds: WRITING_CANVASES.map(({ id }) => id),
  validatorIds: Object.keys(STEP_VALIDATORS),
  guideKeys: Object.keys(GUIDE_LINES),
})

export function WritingWorkshopPage() {
  const studentId = useCurrentStudentId()
  const { workspaceId } = useParams()
  return (
    <div className="page">
      {!studentId && (
        <Card>
          <EmptyState title="先选择孩子" description="写作要记到具体的人名下，才能留着改的过程。" />
        </Card>
      )}
      {studentId && !workspaceId && <LoadErrorState message="缺少构思卡编号，请从写作首页进入。" />}
      {studentId && workspaceId && (
        <CardGate key={`${studentId}/${workspaceId}`} studentId={studentId} workspaceId={workspaceId} />
      )}
    </div>
  )
}

interface Ids {
  studentId: string
  workspaceId: string
}

function CardGate({ studentId, workspaceId }: Ids) {
  const loaded = useAsyncData(() => writingApi.detail(studentId, workspaceId), [studentId, workspaceId])
  const { data: card, error, reload } = loaded
  if (loaded.initialLoading) return <LoadingState label="正在打开构思卡..." />
  if (!card) return <LoadErrorState message={error ?? '构思卡不存在或不属于这个孩子。'} onRetry={reload} />
  const genre = findGenre(card.genreId)
  if (!genre) return <LoadErrorState message={`认不出文体「${card.genreId}」，这一页打不开。`} />

  // Whoever comes back to the step before the reload ends must not write on in its older words.
  function onSaved(stepKey: string, content: object) {
    loaded.setData((held) => ({ ...held, steps: { ...held.steps, [stepKey]: content } }))
    reload()
  }

  const onCallPaid = () => loaded.setData((held) => ({ ...held, callsUsed: held.callsUsed + 1 }))

  return (
    <>
      {error && <LoadErrorState message={error} onRetry={reload} />}
      {/* Only hidden while a reload has failed, so that the retry brings unsaved words back too. */}
      <div className={styles.workshop} hidden={Boolean(error)}>
        <Workshop
          studentId={studentId}
          workspaceId={workspaceId}
          card={card}
          genre={genre}
          reload={reload}
          onSaved={onSaved}
          onCallPaid={onCallPaid}
        />
      </div>
    </>
  )
}

const MERGE_QUESTION = {
  title: '这一步在别处也改过',
  body: '另一个窗口或设备上给这一步存过新的内容，和这里的不一样。\n要把那边新写的也放进来吗？两边写的都会留着，多出来的再由你删。',
  confirmText: '两边都留下',
  cancelText: '先不保存',
}

const STATUS_LABELS: Record<string, string> = { draft: '构思中', submitted: '已提交' }

interface WorkshopProps extends Ids {
  card: WritingWorkspace
  genre: WritingGenre
  reload: () => void
  onSaved: (stepKey: string, content: object) => void
  onCallPaid: () => void
}

function Workshop({ studentId, workspaceId, card, genre, reload, onSaved, onCallPaid }: WorkshopProps) {
  const navigate = useNavigate()
  const [query, setQuery] = useSearchParams()
  const action = useAction()
  const [confirm, confirmation] = useConfirm()
  const step = findStep(genre, query.get('step') ?? 'prompt') ?? genre.steps[0]
  const record = `writing.step.${studentId}.${workspaceId}`
  const stepKey = step.key as keyof ConceptionContent
  /** By step what was sent without a reply, and the edits it was made from: it may be stored all the same. */
  const sent = useRef<Partial<Record<string, { content: string; edited: object }>>>({})

  /** A save replaces the whole step, so that what another window has written joins it first. */
  async function withForeignWords(content: object, base: object): Promise<object> {
    const stored = (await writingApi.detail(studentId, workspaceId))?.steps[stepKey] ?? {}
    const last = sent.current[stepKey]
    const merged = mergeStep(last?.content === JSON.stringify(stored) ? last.edited : base, content, stored)
    if (merged !== content && !(await confirm(MERGE_QUESTION))) throw new Error('这一步在别处也改过，先没有保存。')
    return merged
  }

  async function saveStep(edited: object, base: object): Promise<object | null> {
    let content = edited
    const isStored = await action.run(
      async () => {
        content = await withForeignWords(edited, base)
        sent.current[stepKey] = { content: JSON.stringify(content), edited }
        await inTurn(`${record}.${stepKey}`, () => writingApi.patchStep(studentId, workspaceId, stepKey, content))
        delete sent.current[stepKey]
      },
      { id: 'save', onDone: () => onSaved(stepKey, content) },
    )
    return isStored ? content : null
  }

  const copy = useWorkingCopy(record, stepKey, card.steps[stepKey], saveStep)
  const directions = useStepDirections(copy, async () => {
    const result = await writingApi.suggestStep(studentId, workspaceId, step.key)
    if (result.cost) onCallPaid()
    return result
  })
  const stepFailures = card.stepFailures ?? []
  const unpassed = stepFailures.map(({ stepKey }) => stepName(genre, stepKey))
  const gate = evaluationGate(card.stepsPassed, unpassed, [], { requireSegments: false })
  const evaluating = action.busy('evaluate')

  /** What is evaluated is the stored card, and its last step is where the evaluation appears. */
  const evaluate = () =>
    copy.saveFirst(() => {
      onGoToStep('evaluate')
      void action.run(() => writingApi.evaluate(studentId, workspaceId, {}), { id: 'evaluate', onDone: reload })
    })
  const leaveFor = (path: string) => copy.saveFirst(() => navigate(path))
  function onGoToStep(key: string) {
    const next = new URLSearchParams(query)
    next.set('step', key)
    setQuery(next, { replace: true })
  }

  return (
    <>
      <PageHead
        title={
          <span className="row">
            {`写作 · ${card.genreName}`}
            <Chip tone={card.status === 'draft' ? 'on' : 'ok'}>{STATUS_LABELS[card.status] ?? '已出总评'}</Chip>
          </span>
        }
        note="不是教你写作文，是帮你先想清楚再写 —— 不打分、不代写、不生成范文。"
      >
        <Chip title="AI 建议、构思评价这类调用模型的次数。结构检查不占次数。">
          {`AI 调用 ${card.callsUsed} / ${card.callsMax}`}
        </Chip>
        <Button onClick={() => leaveFor(WRITING_HOME_PATH)}>我的构思卡</Button>
        <Button onClick={() => leaveFor(writingPaperPath({ workspaceId }))}>开始写文章</Button>
        <Button
          tone="primary"
          busy={evaluating}
          disabled={gate.length > 0}
          title={
            gate.map(({ message }) => message).join(' ') || '让 AI 读一遍这份构思，给出可改进点与追问（不给分、不代写）'
          }
          onClick={firstClick(evaluate)}
        >
          {evaluating ? '生成中…' : '生成构思评价'}
        </Button>
      </PageHead>
      <ActionNotice of={action} />
      {confirmation}
      <div className={styles.columns}>
        <StepRail
          genre={genre}
          card={card}
          current={step}
          onGoToStep={(key) => copy.saveFirst(() => onGoToStep(key))}
        />
        {step.key === 'check' && <CheckStep genre={genre} step={step} card={card} onGoToStep={onGoToStep} />}
        {step.key === 'evaluate' && (
          <EvaluateStep
            workspaceId={workspaceId}
            genre={genre}
            step={step}
            card={card}
            gate={gate}
            onGoToStep={onGoToStep}
          />
        )}
        {!isClosingStep(step) && (
          <WorkshopStepEditor
            genre={genre}
            step={step}
            copy={copy}
            directions={directions}
            onGoToStep={onGoToStep}
            snapshot={{ genreId: genre.id, stage: card.stage, steps: card.steps }}
            failures={stepFailures.find(({ stepKey }) => stepKey === step.key)?.failed ?? []}
            state={knownStepState(card.stepStates[step.key])}
            staleBy={card.staleBy}
            saving={action.busy('save')}
          />
        )}
      </div>
    </>
  )
}
