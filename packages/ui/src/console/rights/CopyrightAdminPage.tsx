/*
 * Loads the statistics, the gate's state and one page of questions in one go, and lets an operator
 * filter the questions, tag them, undo the last batch and save the gate's policy. Filters drive
 * the paged list, while the selection is kept apart from it by id and so reaches across pages. Two
 * drafts hold what is typed, one for the gate and one for the tag. Each change runs through one
 * shared action, whose notices the frame shows, and afterwards the whole load is read anew.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { useHandler } from '#kit/useHandler.ts'
import { copyrightAdminApi, type RightsBatchResult, type RightsTier } from '#service/api/copyrightAdminApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { bind } from '../shared/EditForm.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { Pager } from '../shared/Pager.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { usePagedList } from '../shared/usePagedList.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { gateFormOf, gateSavedText, policyOf } from './gateForm.ts'
import { GateCard, TierCard } from './RightsCards.tsx'
import { RightsQuestionEntry } from './RightsQuestionEntry.tsx'
import { RIGHTS_ORIGIN_KINDS, RIGHTS_TIER_LABELS, RIGHTS_TIERS, tagRefusal } from './rightsTiers.ts'

const SOURCES = [{ value: '', label: '全来源' }, 'ai_generated', 'exam_import']
const STATUSES = [
  { value: '', label: '全状态' },
  ...'cached reused backup pending_backup answered expired disabled'.split(' '),
]
const TIERS = RIGHTS_TIERS.map((value) => ({ value, label: RIGHTS_TIER_LABELS[value] }))
/**
 * R3 needs both basis and evidence, which start out blank, so the untouched form is refused by
 * tagRefusal until they are filled in.
 */
const FIRST_TAG = { tier: 'R3' as RightsTier, originKind: 'manual', reviewedBy: 'admin', basis: '', evidence: '' }

export function CopyrightAdminPage() {
  const [tier, setTier] = usePersistentState('admin.copyright.tier', '')
  const [source, setSource] = usePersistentState('admin.copyright.source', '')
  const [status, setStatus] = usePersistentState('admin.copyright.status', '')
  const texts = useDraft({ batch: '', sourceBook: '', passageId: '' })
  const filters = { tier, source, status, ...texts.draft }
  // The filters go into the request and are also handed to the hook beside it. Typing one letter
  // into 批次 brings a second request, and a late answer to the first one is dropped.
  const list = usePagedList(
    async ({ page, pageSize }) => {
      // If one of the three reads fails, the whole load fails and none of its answers is kept. On
      // a first load the gate then stays undefined, which keeps its save button disabled.
      const [stats, gate, questions] = await Promise.all([
        copyrightAdminApi.stats(),
        copyrightAdminApi.getGate(),
        copyrightAdminApi.listQuestions({ ...filters, page, pageSize }),
      ])
      return { stats, gate, questions: questions.items ?? [], total: questions.total }
    },
    filters,
    { pageSize: 50, stepsBack: false },
  )
  const { stats, gate, questions = [] } = list.data ?? {}
  // Has three states: undefined means that the operator hasn't touched the switch in this visit,
  // which saveGate must tell apart from a deliberate false.
  const [ticked, setTicked] = useState<boolean>()
  /** Only a load that the operator asks for takes back what is typed for the gate; turning a page doesn't. */
  const [round, setRound] = useState(0)
  // The second argument is undefined until the gate has arrived and then the round, 0 at first.
  // That step replaces the placeholders with stored values, and each 刷新 raises the number so that
  // typed text gives way again. Turning a page changes neither.
  const gateForm = useDraft(gateFormOf(gate, ticked), gate && round)
  const tag = useDraft(FIRST_TAG)
  // Ids may belong to pages that are no longer shown: a and b ticked on page 1 and c on page 2 are
  // tagged together as three.
  const [selected, setSelected] = useState<string[]>([])
  const [lastBatch, setLastBatch] = useState<RightsBatchResult | null>(null)
  const action = useAction()
  useFailureNotice(list, action)

  /** After a change: the rows stay meanwhile, so that the operator's place in them isn't lost. */
  const readAnew = useHandler(async () => (!list.loading && (await list.refresh())) || list.reload())

  const busy = action.busy()
  // Shared by both kinds of change. Tagging refuses a blank name, whereas saving the gate falls
  // back to admin.
  const reviewedBy = tag.draft.reviewedBy.trim()
  const before = lastBatch?.before ?? []
  // Made into strings because the selection holds strings, and the rows report their ids in that
  // form too.
  const pageIds = questions.map(({ _id }) => String(_id))

  // The rows are memoized and get this as a prop, so a plain function made on each render would
  // redraw them all. From a and b, switching c on gives a, b, c; switching a off then leaves b, c.
  const select = useHandler((id: string, on: boolean) =>
    setSelected(on ? [...selected, id] : selected.filter((other) => other !== id)),
  )

  // Serves the batch button with the whole selection and a row's own button with just that row's
  // id; both use the same form and the same checks.
  const tagQuestions = useHandler((questionIds: string[]) => {
    // Judged before the action starts, so a refused tag sends nothing and leaves the selection as
    // it was.
    const refusal = tagRefusal(tag.draft)
    if (refusal) return action.tell(refusal, 'bad')
    // This tier is the one to be set and hides the outer one, which only filters the list. The
    // success text below must name this one.
    const { tier, originKind } = tag.draft
    // Blank or all-space grounds are passed as undefined, not as an empty text. For a tier that
    // needs grounds tagRefusal has already ruled that out.
    const grounds = { basis: tag.draft.basis.trim() || undefined, evidence: tag.draft.evidence.trim() || undefined }
    action.run(() => copyrightAdminApi.batchTag({ tier, originKind, reviewedBy, ...grounds, questionIds }), {
      done: ({ tagged }) => `已置档 ${tagged} 题 → ${tier}(locked)。如需反悔点「撤销本批」`,
      failed: '打档失败: ',
      onDone: (batch) => {
        // Replaces the batch kept before, so only the latest one can be undone.
        setLastBatch(batch)
        setSelected([])
        readAnew()
      },
      onLost: readAnew,
    })
  })

  function undo() {
    // The button only asks whether there is a batch; one whose snapshot is empty is stopped here
    // without a request.
    if (!before.length) return
    action.run(() => copyrightAdminApi.undo(before), {
      keepsNotice: true,
      // Both numbers come from the answer, so an undo that reached only some of the questions
      // shows as such, for example 2/3.
      done: ({ reverted, requested }) => `已撤销 ${reverted}/${requested} 题(回到打档前状态,原本未打标的恢复为无标记)`,
      failed: '撤销失败: ',
      onDone: () => {
        // Dropping the batch disables the button, so the same snapshot can't be sent a second
        // time.
        setLastBatch(null)
        readAnew()
      },
      onLost: readAnew,
    })
  }

  function saveGate() {
    // Taken at the click and used again once the answer is there, so markSaved learns what was
    // saved and not what may have been typed since.
    const { draft } = gateForm
    // Reads the gate afresh in the form's shape, because the copy loaded with the page may be out
    // of date by the time of the save.
    const stored = async () => gateFormOf(await copyrightAdminApi.getGate(), ticked)
    const send = async (wanted: typeof draft) => {
      // Unknown and untouched, the operators' switch is left out and so stays as it is.
      const enabled = gate?.deployEnabled || ticked !== undefined ? wanted.enabled : undefined
      // policyOf runs while the argument is being built and throws for a text such as 1o, so
      // setGate isn't called and the reason appears after 保存失败.
      return copyrightAdminApi.setGate({ enabled, ...policyOf(wanted), updatedBy: reviewedBy || 'admin' })
    }
    action.run(() => saveEdits(gateForm, stored, send), {
      done: gateSavedText,
      failed: '保存失败: ',
      onDone: (saved) => {
        gateForm.markSaved(draft, gateFormOf(saved, ticked))
        // Shows the saved gate at once and keeps the statistics and rows beside it, without
        // waiting for the new read that follows.
        list.setData((shown) => ({ ...shown, gate: saved }))
        readAnew()
      },
      onLost: readAnew,
    })
  }

  return (
    <ConsoleFrame
      title="版权分级治理"
      badge={
        stats
          ? `全库 ${stats.total} 题 · 投放池 ${stats.supplyTotal} · unknown 残留 ${stats.unknownGoverned}(字面 ${stats.unknownLiteral}+缺字段 ${stats.missingField})`
          : '加载中...'
      }
      notices={action}
    >
      <TierCard stats={stats} tier={tier} onChoose={setTier} />
      <GateCard gate={gate} form={gateForm} busy={busy} onTick={setTicked} onSave={saveGate} />
      <Card>
        <FilterBar end={<Pager of={list} label={`共 ${list.total} 题 · 第 ${list.page}/${list.pages} 页`} />}>
          <FilterSelect bare caption="来源" value={source} onChange={setSource} options={SOURCES} />
          <FilterSelect bare caption="状态" value={status} onChange={setStatus} options={STATUSES} />
          <FilterInput placeholder="批次 batch" width={100} {...bind(texts, 'batch')} />
          <FilterInput placeholder="原书 sourceBook" width={136} {...bind(texts, 'sourceBook')} />
          <FilterInput placeholder="选文 passageId" width={126} {...bind(texts, 'passageId')} />
          <Button
            onClick={() => {
              // Reloading alone would keep what is typed for the gate; the raised round is what
              // makes the gate's form give it up.
              setRound(round + 1)
              list.reload()
            }}
          >
            刷新
          </Button>
        </FilterBar>
        <div className={entries.inset} data-no-remember="">
          <FilterBar>
            <b>批量置档 →</b>
            <FilterSelect bare caption="档位" options={TIERS} {...bind(tag, 'tier')} />
            <FilterSelect
              bare
              caption="来源类型"
              options={optionsOf(RIGHTS_ORIGIN_KINDS)}
              {...bind(tag, 'originKind')}
            />
            <FilterInput placeholder="定档人*" width={110} {...bind(tag, 'reviewedBy')} />
          </FilterBar>
          <FilterBar>
            <FilterInput
              placeholder="判定依据 basis(R1/R2/R3 必填,如「作者卒于1936,公版」)"
              width={420}
              {...bind(tag, 'basis')}
            />
            <FilterInput
              placeholder="事实依据 evidence(R3 降档须含比对原文定位,§3.3)"
              width={420}
              {...bind(tag, 'evidence')}
            />
          </FilterBar>
          <FilterBar>
            <Button tone="primary" busy={busy} disabled={!selected.length} onClick={() => tagQuestions(selected)}>
              {busy ? '提交中...' : `给所选打档(${selected.length})`}
            </Button>
            <Button
              disabled={busy || !lastBatch}
              title="回滚上一次 batch-tag 的 before 快照(只动那批题)"
              onClick={undo}
            >
              撤销本批({before.length})
            </Button>
          </FilterBar>
          <p className="small">
            {
              '打档即 `locked:true`(预分类脚本不再覆盖);R4→R3 降档须满足 §3.3 四判据并填 evidence,只允许在这里人工操作。'
            }
          </p>
        </div>
        {list.loading ? (
          <SkeletonBox />
        ) : questions.length === 0 ? (
          list.loaded && <EmptyState title="没有符合条件的题目" />
        ) : (
          <>
            <Checkbox
              checked={pageIds.every((id) => selected.includes(id))}
              onChange={({ target }) => setSelected(target.checked ? pageIds : [])}
            >
              全选本页({questions.length})
            </Checkbox>
            <ul className={entries.list}>
              {pageIds.map((id, at) => (
                <RightsQuestionEntry
                  key={id}
                  question={questions[at]}
                  selected={selected.includes(id)}
                  busy={busy}
                  onSelect={select}
                  onTag={tagQuestions}
                />
              ))}
            </ul>
          </>
        )}
      </Card>
    </ConsoleFrame>
  )
}
