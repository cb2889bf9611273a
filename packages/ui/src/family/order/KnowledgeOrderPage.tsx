/*
 * Lets a parent arrange the order in which a child practises a subject's learning items. The
 * signed-in state names the child, the child's profile gives the subjects, and the chosen subject
 * loads both the library of items and the saved order. The draft from useOrderDraft is the shared
 * state: both panels edit it, the status line and the save button read it. Editing stays locked
 * until the saved order is there, and changing the subject first settles unsaved edits.
 */
import { useEffect, useEffectEvent, useMemo, useRef } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox, Field } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { RetryNotice } from '#kit/data/RetryNotice.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { leavingQuestion, settleUnsaved, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import { useAuth } from '#service/session.tsx'
import { enabledSubjectsOf } from '../childProfile.ts'
import { ArrangedPanel } from './ArrangedPanel.tsx'
import { CandidatePanel } from './CandidatePanel.tsx'
import styles from './KnowledgeOrderPage.module.css'
import {
  ALL_STAGES,
  type Library,
  libraryOf,
  orderCounts,
  rowsInScope,
  type StageFilter,
  withStageToggled,
} from './knowledgeOrder.ts'
import { OrderOverview } from './OrderOverview.tsx'
import { type OrderDraft, useOrderDraft } from './useOrderDraft.ts'

/**
 * One shared empty library, so its identity stays the same between renders and memoized work on it
 * is not repeated.
 */
const NO_LIBRARY = libraryOf([])

/** Subject and stages outlast a visit, but not a change of child. */
function useChoices(kidId: string | null, subjects: readonly string[] | null) {
  const [subject, setSubject] = usePersistentState('parent.knowledgeOrder.subject', '')
  const [all, setAll] = usePersistentState('parent.knowledgeOrder.stageAll', true)
  const [chosen, setChosen] = usePersistentState<readonly string[]>('parent.knowledgeOrder.stageSel', [])
  // Keeps its identity while neither part changes; the rows in scope are memoized on it.
  const filter = useMemo(() => ({ all, chosen }), [all, chosen])
  const setFilter = (next: StageFilter) => {
    setAll(next.all)
    setChosen(next.chosen)
  }
  // Stages belong to a subject, so a new subject starts with all of them; a former selection might
  // name stages it does not have.
  const chooseSubject = (next: string) => {
    setSubject(next)
    setFilter(ALL_STAGES)
  }

  useResetInvalidChoice(subject, setSubject, subjects, '')
  // Starts with the present child, so the first run of the effect forgets nothing and the stored
  // subject outlasts the visit. From then on a different id clears the choices.
  const shownKid = useRef(kidId)
  // An effect event sees the latest chooseSubject without being a dependency, so the effect runs
  // for a change of child and not for every render.
  const forget = useEffectEvent(() => chooseSubject(''))
  useEffect(() => {
    if (shownKid.current !== kidId) forget()
    shownKid.current = kidId
  }, [kidId])

  return { subject, chooseSubject, filter, setFilter }
}

export function KnowledgeOrderPage() {
  const { kidId } = useAuth()
  const children = useAsyncData(async () => (await studentsApi.bound()) ?? [], [])
  // Undefined while the children load and when the id belongs to none of them; the subject field
  // is then disabled.
  const kid = children.data?.find(({ _id }) => _id === kidId)
  const subjects = kid ? enabledSubjectsOf(kid) : []
  // Passes null until the children have loaded, since an empty list would mean that the child has
  // no subjects and that the stored one is invalid.
  const { subject, chooseSubject, filter, setFilter } = useChoices(kidId, children.loaded ? subjects : null)
  // Without a subject there is nothing to ask for, and a subject without groups gives an empty
  // library.
  const requirements = useAsyncData(
    async () => (subject ? libraryOf((await textbookSyncApi.subjectRequirements(subject))?.groups ?? []) : NO_LIBRARY),
    [subject],
  )
  const draft = useOrderDraft(kidId, subject)
  const isChosen = Boolean(kid && subject)
  // The choice is tested first, since the draft says nothing useful without a child and a subject.
  // While a chosen subject's order is locked the line is hidden, so it does not claim to match an
  // order that has not loaded.
  const status = !isChosen ? '请先选择孩子与学科' : draft.isDirty ? '有未保存改动' : '已与保存顺序一致'

  // A function of the library, because the page is drawn both with a loaded library and with the
  // empty one.
  const screen = (library: Library) => (
    <>
      <PageHead
        title="学习顺序"
        note={<Stressed text="为孩子指定该学科**学习项**的练习先后 · 自动调整计划时优先按此顺序安排" />}
      />
      <Card>
        <div className={styles.bar}>
          <Field label="学科">
            <ChoiceSelect
              options={['', ...subjects].map((value) => ({ value, label: value || '选择学科' }))}
              value={subject}
              disabled={!kid}
              onChange={async (next) => (await settleUnsaved()) && chooseSubject(next)}
            />
          </Field>
          <Field label="学段" group>
            <StageBoxes stages={library.stages} filter={filter} onChange={setFilter} />
          </Field>
          {!(isChosen && draft.isLocked) && (
            <p className={styles.status} role="status" data-dirty={isChosen ? draft.isDirty : undefined}>
              {status}
            </p>
          )}
        </div>
      </Card>
      {draft.hasFailed && (
        <RetryNotice tone="bad" onRetry={draft.retry}>
          加载已保存顺序失败
        </RetryNotice>
      )}
      <ActionNotice of={draft.action} />
      {isChosen && library.rows.length > 0 ? (
        <OrderEditor key={draft.key} subject={subject} library={library} filter={filter} draft={draft} />
      ) : (
        <Card>
          <NothingToArrange hasKid={Boolean(kid)} subject={subject} />
        </Card>
      )}
    </>
  )

  // The subject field is part of the screen, so without a subject the screen is drawn at once with
  // the empty library; waiting for items would leave nothing to choose with.
  return (
    <div className="page">
      <Loaded of={children}>
        {() => (subject ? <Loaded of={requirements}>{screen}</Loaded> : screen(NO_LIBRARY))}
      </Loaded>
    </div>
  )
}

interface StageBoxesProps {
  stages: readonly string[]
  filter: StageFilter
  onChange: (filter: StageFilter) => void
}

/**
 * While all stages are on, the single boxes show as ticked and cannot be changed. Turning that off
 * hands over every stage as chosen, so the parent narrows down from the full set instead of
 * starting with none.
 */
function StageBoxes({ stages, filter, onChange }: StageBoxesProps) {
  if (stages.length === 0) return <p className={styles.noStages}>选择学科后可筛选学段</p>
  return (
    <fieldset className={styles.stages} aria-label="学段筛选">
      <Checkbox
        checked={filter.all}
        onChange={() => onChange(filter.all ? { all: false, chosen: stages } : ALL_STAGES)}
      >
        全部学段
      </Checkbox>
      <i className={styles.divider} />
      {stages.map((stage) => (
        <Checkbox
          key={stage}
          checked={filter.all || filter.chosen.includes(stage)}
          disabled={filter.all}
          onChange={() => onChange(withStageToggled(filter, stage, stages))}
        >
          {stage}
        </Checkbox>
      ))}
    </fieldset>
  )
}

/**
 * Names the first thing that is lacking: a child, then a subject. The last case is reached with
 * both chosen, when the library has no rows.
 */
function NothingToArrange({ hasKid, subject }: { hasKid: boolean; subject: string }) {
  if (!hasKid) return <EmptyState title="请先选择孩子" description="选择孩子与学科后，可安排该学科学习项的练习先后。" />
  if (!subject) return <EmptyState title="请选择学科" description="上方「学科」下拉中列出该孩子已启用的学科。" />
  return (
    <EmptyState
      title={`「${subject}」还没有课标学习项`}
      description="该学科在课标库里没有可练习的条目，因此无法安排学习顺序。可到「学科教材」确认该科是否已配置，或联系管理员补充课标条目。"
    />
  )
}

interface OrderEditorProps {
  subject: string
  library: Library
  filter: StageFilter
  draft: OrderDraft
}

/**
 * The page gives this the draft's key, so a different key mounts it anew and the search text and
 * opened domains are gone.
 */
function OrderEditor({ subject, library, filter, draft }: OrderEditorProps) {
  // The stages narrow just the candidates. The arranged list and the counts use the whole library,
  // so an item outside the chosen stages stays arranged and is not taken for stale.
  const inScope = useMemo(() => rowsInScope(library, filter), [library, filter])
  const counts = orderCounts(draft.order, library)
  // Nothing is saved unasked: a reload is the way back to the saved order.
  useUnsavedForm({ dirty: draft.isDirty, draft: draft.order }, leavingQuestion('学习顺序'), {
    record: draft.isLocked ? null : `knowledge-order.${draft.key}`,
    restore: draft.set,
  })
  // The fieldset locks both panels until the saved order has loaded; otherwise a parent could
  // build on an empty list and save it over the stored one.
  return (
    <>
      {draft.nodeCount > 0 && (
        <Notice>
          <Stressed
            text={`该学科还留有一份旧的 **考点顺序**（${draft.nodeCount} 条）。计划换锚到学习项后它**已不参与选点**，仅作存档；本页保存时会**原样保留**，不会清空。`}
          />
        </Notice>
      )}
      <OrderOverview
        counts={counts}
        inScope={inScope}
        isDirty={draft.isDirty}
        saving={draft.action.busy()}
        onSave={() => draft.save(library)}
      />
      <fieldset className={styles.panels} disabled={draft.isLocked}>
        <ArrangedPanel subject={subject} library={library} draft={draft} stale={counts.stale} />
        <CandidatePanel inScope={inScope} filter={filter} draft={draft} />
      </fieldset>
      <p className="small">
        {
          '说明：仅在「自动调整计划」时按此顺序优先选学习项；未安排的学习项按「先补没练过的、再练久没练的」排序，手动排课不受影响。 候选是该学科课标的「全部」条目 —— 其中尚未挂到教材课时的条目，系统在本次计划里排不到时会被跳过（不影响其余顺序）。'
        }
        {counts.stale > 0 && ' 「已失效」的学习项不在当前课标库中，保存时会一并移除。'}
      </p>
    </>
  )
}
