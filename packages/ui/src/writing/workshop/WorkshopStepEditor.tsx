import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import type { WritingStepState } from '#service/api/writingApi.ts'
import {
  type ConceptionSnapshot,
  STEP_SUGGEST_KEYS,
  stepName,
  type WritingGenre,
  type WritingStepDef,
} from '../genres.ts'
import { GuideButton } from '../guides/GuideButton.tsx'
import { stepGuideFor } from '../guides/stepGuides.ts'
import { GuideLines, HintNote, StaleBox } from '../pieces.tsx'
import type { StepCheckResult, StepFailure } from '../rules/result.ts'
import { runStepValidators } from '../rules/validators.ts'
import { canvasForStep } from './canvases.ts'
import { DirectionsOffer } from './directions/DirectionsOffer.tsx'
import type { StepDirections } from './directions/useStepDirections.ts'
import { WorkshopStepForm } from './forms/WorkshopStepForm.tsx'
import { buildStepNodeOptions } from './nodeOptions.ts'
import { StepHead } from './StepHead.tsx'
import { stepGuideLines } from './stepGuideLines.ts'
import type { WorkingCopy } from './useWorkingCopy.ts'
import styles from './workshop.module.css'

interface EditorProps {
  genre: WritingGenre
  step: WritingStepDef
  /** What is saved. */
  snapshot: ConceptionSnapshot
  /** As the backend judged the step. */
  failures: StepFailure[]
  state: WritingStepState
  staleBy: Record<string, string>
  saving: boolean
  /** These two are the page's: it saves before leaving, and paid directions outlast a look at the closing steps. */
  copy: WorkingCopy
  directions: StepDirections
  onGoToStep: (key: string) => void
}

export function WorkshopStepEditor(props: EditorProps) {
  const { genre, step, snapshot, failures, state, staleBy, saving, copy, directions, onGoToStep } = props
  const { content, edit } = copy
  const working = { ...snapshot, steps: { ...snapshot.steps, [step.key]: content } }
  const check = step.validators.length > 0 ? runStepValidators(genre, step.key, working) : null
  const nodeOptions = buildStepNodeOptions(snapshot.steps.narrative?.nodes)
  const canvas = canvasForStep(genre.canvas, step.key)
  const guide = stepGuideFor(step.key, genre.id)
  const staleSource = staleBy[step.key]
  const at = genre.steps.indexOf(step)
  const gotoStepSavingFirst = (key: string) => copy.saveFirst(() => onGoToStep(key))
  const stepButton = (
    target: WritingStepDef | undefined,
    tone: 'plain' | 'soft',
    label: (name: string) => ReactNode,
  ) =>
    target ? (
      <Button tone={tone} disabled={saving} onClick={firstClick(() => gotoStepSavingFirst(target.key))}>
        {label(target.name)}
      </Button>
    ) : (
      <span />
    )

  return (
    <Card className={styles.panel}>
      <StepHead genre={genre} step={step}>
        {copy.dirty && <span className={styles.unsaved}>有改动没保存</span>}
        {guide && <GuideButton key={copy.version} guide={guide} />}
        <SaveButton state={state} saving={saving} copy={copy} />
      </StepHead>
      {directions.applied && (
        <Notice>
          <span className="row spread">
            {`已填入「${directions.applied}」—— 改成你自己的话（人名、地点、细节换成真的），再点「保存并校验」。`}
            <span className="row">
              <Button small onClick={directions.unpick}>
                不用这个方向
              </Button>
              <Button small onClick={directions.forgetApplied}>
                知道了
              </Button>
            </span>
          </span>
        </Notice>
      )}
      {state === 'stale' && <StaleStepNotice source={staleSource && stepName(genre, staleSource)} check={check} />}
      <GuideLines key={step.key} lines={stepGuideLines(step)} />
      {STEP_SUGGEST_KEYS.includes(step.key) && (
        <DirectionsOffer
          step={step}
          content={content}
          nodeOptions={nodeOptions}
          directions={directions}
          disabled={saving}
        />
      )}
      {canvas ? (
        <canvas.Component snapshot={working} onPatch={edit} editable={!saving} failures={check?.failed ?? failures} />
      ) : (
        <WorkshopStepForm
          genre={genre}
          step={step}
          content={content}
          edit={edit}
          nodeOptions={nodeOptions}
          gotoStepSavingFirst={gotoStepSavingFirst}
          stage={snapshot.stage}
          locked={saving}
        />
      )}
      {check && <StructureCheck check={check} />}
      <footer className={styles.foot}>
        <details className={styles.fold}>
          <summary>为什么这里只判「过 / 不过」，不给分</summary>
          <HintNote>
            {`文体是${genre.name} —— 一期只开这一种，换文体要新建一份构思卡。 上面那套检查只看得懂结构（有没有节点、有没有转折、句子够不够具体）， 「写得好不好」它判不了，所以留给最后的构思评价：它只给修改方向和问句，不代写、不给分。`}
          </HintNote>
        </details>
        <div className="row spread">
          {stepButton(genre.steps[at - 1], 'plain', (name) => `← 上一步 · ${name}`)}
          {stepButton(genre.steps[at + 1], 'soft', (name) => `下一步 · ${name} →`)}
        </div>
      </footer>
    </Card>
  )
}

function SaveButton({ state, saving, copy: { dirty, save } }: Pick<EditorProps, 'state' | 'saving' | 'copy'>) {
  if (saving || dirty || state === 'stale') {
    return (
      <Button tone="primary" busy={saving} onClick={save}>
        {saving ? '保存中…' : dirty ? '保存并校验' : '重新确认'}
      </Button>
    )
  }
  if (state === 'passed') return <span className={styles.ok}>✓ 已保存 · 通过</span>
  return <span className="small">改一处内容，就能重新校验</span>
}

function StaleStepNotice({ source, check }: { source: string | undefined; check: StepCheckResult | null }) {
  return (
    <StaleBox title="这一步需要重看">
      <p>
        {source
          ? `因为你在「${source}」改过内容 —— 那之后，这一步的通过判断就作废了（数据都留着，作废的只是判断）。`
          : '前面某一步改过内容，这一步的通过判断作废了（数据都留着，作废的只是判断）。'}
      </p>
      <p>
        {!check && '看一遍内容，点「重新确认」即可。'}
        {check?.ok && '现在的内容其实还是满足的 —— 点「重新确认」，它就会变回已通过。'}
        {check?.ok === false && `现在有 ${check.failed.length} 项新的问题，下面已逐条列出。`}
      </p>
    </StaleBox>
  )
}

function StructureCheck({ check: { ok, failed, notCovered } }: { check: StepCheckResult }) {
  return (
    <section className={classes(styles.check, ok && styles.met)} aria-label="结构检查">
      <header className="row spread">
        <h3 title="只用固定规则检查结构，不调用模型：这一行不花糖豆，也不判断写得好不好">结构检查</h3>
        <b>{ok ? '全部满足' : `还差 ${failed.length} 项`}</b>
      </header>
      <ul>
        {ok && <li>结构上可以往下走了 —— 写得怎么样，不在这里判。</li>}
        {failed.map(({ message }, at) => (
          <li key={at}>{message}</li>
        ))}
      </ul>
      {notCovered.length > 0 && <p className="small">{`不算通过、也不算失败的部分：${notCovered.join('；')}`}</p>}
    </section>
  )
}
