/*
 * Shows the template library: filters, two maintenance commands and the list with its row actions.
 * The filters are serialised into `query`, which is both the key and the input of the load, so a
 * changed filter starts a new one. Commands and question loads have an action state each, so
 * loading questions does not mark a command as busy. The tab holds which row is open and whose
 * questions are loaded, and hands each row just its own share.
 */
import { memo, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useHandler } from '#kit/useHandler.ts'
import { type TemplateClusterResult, type TemplateRecord, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { NoticeLine } from '../../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput, FilterSelect } from '../../shared/FilterBar.tsx'
import { Fold, StatusChip } from '../pieces.tsx'
import styles from '../templates.module.css'
import { DEFAULT_TEMPLATE_SORT, TEMPLATE_SORT_OPTIONS, TEMPLATE_SOURCE_LABELS } from '../templateTables.ts'
import { useOfferedPoints } from '../usePointChoice.ts'
import { TemplateDetails, TemplateEntry, TemplateQuestions, type TemplateQuestionsAnswer } from './TemplateEntry.tsx'

type Filters = Partial<Record<'knowledgePointId' | 'status' | 'source' | 'keyword' | 'sort', string>>

const STATUSES = optionsOf({ active: '启用', offline: '下线' }, '全部状态')

/**
 * Deletes an emptied key instead of keeping an empty string, so a key that is present stands for a
 * filter in use: { status: 'active' } with status set to '' becomes {}. It works on a copy,
 * because the object passed in is live state.
 */
function withFilter(filters: Filters, key: keyof Filters, value: string): Filters {
  const next = { ...filters, [key]: value }
  if (!value) delete next[key]
  return next
}

/**
 * Missing `clusters` read as none found.
 */
const clusteredText = ({ total, clusters }: TemplateClusterResult): string =>
  clusters?.length
    ? `低质聚类完成:${total} 个低分/下线模板 → ${clusters.length} 个语义同款簇(建议保留 1 个或整体下线重生成)`
    : `低质聚类完成:扫描 ${total} 个低分/下线模板,未发现语义同款集群`

export function TemplateListTab() {
  const [filters, setFilters] = usePersistentState<Filters>('admin.templates.list.filters', {}, (live) =>
    withFilter(live, 'keyword', ''),
  )
  // Gives the value and handler that a control takes by spreading. An absent key reads as an empty
  // string, and writing an empty string removes the key again.
  const filter = (key: keyof Filters) => ({
    value: filters[key] ?? '',
    // Builds on the filters that the updater receives, not on those of this render, so two changes
    // in a row do not overwrite each other.
    onChange: (value: string) => setFilters((before) => withFilter(before, key, value)),
  })
  const point = filter('knowledgePointId')
  // The point choice works through the same `knowledgePointId` filter, so a change it makes
  // reaches the query like any other.
  const choice = useOfferedPoints('list', point.value, point.onChange)
  // A string compares by value, so a render with the same filters does not start a load, as a
  // fresh object would. Parsing it back in the loader makes sure that the request matches its key.
  const query = JSON.stringify(filters)
  // At most 50 templates are asked for, while the card's title shows the answer's total, so the
  // title may name more than the list holds.
  const list = useAsyncData(() => templatesAdminApi.list({ ...JSON.parse(query), pageSize: 50 }), [query])

  // One id for the whole list, so opening the details of one row closes those of another.
  const [openId, setOpenId] = useState<string | null>(null)
  // The answer is kept with the `_id` of its row, so it is drawn under that row alone.
  const [questions, setQuestions] = useState<{ of: string; answer: TemplateQuestionsAnswer } | null>(null)
  const [clustered, setClustered] = useState<TemplateClusterResult | null>(null)
  // Shared by all commands. Each run carries an id, which for a row is the template's `_id`, so
  // `busy(_id)` marks the buttons of that row and not those of its neighbours.
  const action = useAction()
  const questionLoad = useAction()

  const govern = () =>
    action.run(() => templatesAdminApi.refreshQuality(), {
      id: 'govern',
      done: ({ refreshed, offline }) => `质量治理完成:刷新 ${refreshed} 条,自动下线 ${offline} 条`,
      failed: '质量治理失败: ',
      onLost: list.refresh,
      onDone: list.reload,
    })
  const cluster = () =>
    action.run(() => templatesAdminApi.clusters(), {
      id: 'cluster',
      reads: true,
      done: clusteredText,
      failed: '低质聚类失败: ',
      // The notice has just a one-line summary, so the clusters themselves are kept for the folds
      // under the filters.
      onDone: (result) => {
        setClustered(result)
        list.reload()
      },
    })
  // Goes through `useHandler` because it is a prop of a memoised row: a function made anew on each
  // render would make every row render again. The same holds for the two handlers below.
  const remove = useHandler(({ _id }: TemplateRecord) =>
    action.run(() => templatesAdminApi.remove(_id), {
      id: _id,
      // A delete may just take the template offline, as the hint under the list says, so a reason
      // in the reply replaces the general text.
      done: (result) => result?.reason || '操作成功',
      failed: '操作失败: ',
      onFailed: list.refresh,
      onDone: list.reload,
    }),
  )
  const restore = useHandler(({ _id }: TemplateRecord) =>
    action.run(() => templatesAdminApi.restoreTemplates([_id]), {
      id: _id,
      done: '已恢复启用',
      failed: '操作失败: ',
      onFailed: list.refresh,
      onDone: list.reload,
    }),
  )
  // Closes the questions of this row if they are open, otherwise loads them. The old notice is
  // cleared first, so a past failure disappears on either path.
  const toggleQuestions = useHandler(({ _id, template_id }: TemplateRecord) => {
    questionLoad.tell(null)
    // Closing needs no request, so it returns before the load.
    if (questions?.of === _id) return setQuestions(null)
    // The service is asked by `template_id`, while the state and the row keys use `_id`. Another
    // row's questions stay on screen until the answer replaces them.
    questionLoad.run(() => templatesAdminApi.templateQuestions(template_id, { pageSize: 20 }), {
      reads: true,
      failed: '题目列表加载失败: ',
      onDone: (answer) => setQuestions({ of: _id, answer }),
    })
  })

  // These returns must stay below all hooks, since React needs the same hooks in the same order on
  // each render. The open row, the questions and the clusters are state of this component, so they
  // outlast a loading box shown in place of the list.
  if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />
  if (!list.loaded) return <LoadingState />
  const items = list.data?.items ?? []
  // An order does not hide templates, so { sort: 'created_asc' } alone is not narrowed, while
  // adding a status makes it so. Testing for keys is enough because `withFilter` removes emptied
  // ones.
  const isNarrowed = Object.keys(filters).some((key) => key !== 'sort')
  const allPoints = `全部知识点${choice.subject || choice.stage ? `(${choice.points.length})` : ''}`

  // Picking the default order writes an empty string, which removes `sort`, so the query is again
  // the one of a list that was never sorted.
  return (
    <>
      <Card title="筛选">
        <FilterBar>
          <FilterSelect bare caption="学科" {...choice.subjects} />
          <FilterSelect bare caption="学段" {...choice.stages} />
          <FilterSelect bare caption="知识点" {...choice.pointSelect(allPoints)} />
          <FilterSelect bare caption="状态" options={STATUSES} {...filter('status')} />
          <FilterSelect
            bare
            caption="来源"
            options={optionsOf(TEMPLATE_SOURCE_LABELS, '全部来源')}
            {...filter('source')}
          />
          <FilterInput placeholder="关键字(考点/题型/思想链)" {...filter('keyword')} />
          <FilterSelect<string>
            caption="排序"
            title="模板列表排序方式"
            options={TEMPLATE_SORT_OPTIONS}
            value={filters.sort ?? DEFAULT_TEMPLATE_SORT}
            onChange={(sort) => filter('sort').onChange(sort === DEFAULT_TEMPLATE_SORT ? '' : sort)}
          />
          <div className="row">
            <Button tone="soft" onClick={firstClick(govern)}>
              质量治理(低分下线)
            </Button>
            <Button tone="soft" busy={action.busy('cluster')} onClick={cluster}>
              {action.busy('cluster') ? '聚类中(向量检索)...' : '低质聚类(同款检测)'}
            </Button>
          </div>
        </FilterBar>
        {clustered && <Clusters of={clustered} />}
      </Card>
      <NoticeLine of={action} />
      <Card title={`模板列表(${list.data?.total ?? 0})`}>
        {items.length === 0 && (
          <EmptyState
            title={`${isNarrowed ? '当前筛选条件下' : ''}暂无模板。可在「批量生成」按考点生成,或「成品题反推」从成品题沉淀。`}
          />
        )}
        <ul className={styles.entries}>
          {items.map((template) => (
            <TemplateRow
              key={template._id}
              template={template}
              isOpen={openId === template._id}
              questions={questions?.of === template._id ? questions.answer : undefined}
              questionFailure={questionLoad.notice?.text}
              areQuestionsBusy={questionLoad.busy()}
              isBusy={action.busy(template._id)}
              onOpen={setOpenId}
              onQuestions={toggleQuestions}
              onRemove={remove}
              onRestore={restore}
              onApplied={list.refresh}
            />
          ))}
        </ul>
      </Card>
      <p className="small">提示:已产生作答/题目的模板删除时仅可下线(ADR-020 保护历史追溯)。</p>
    </>
  )
}

/**
 * Rows get ready-made values such as `isOpen` instead of the shared ids, so opening another row
 * changes this prop for the two rows concerned and memo can skip the rest.
 */
interface TemplateRowProps {
  template: TemplateRecord
  isOpen: boolean
  questions?: TemplateQuestionsAnswer
  questionFailure?: string
  /**
   * True in every row while one row's questions load, which keeps a second load from starting
   * elsewhere.
   */
  areQuestionsBusy: boolean
  isBusy: boolean
  onOpen: (id: string | null) => void
  onQuestions: (template: TemplateRecord) => void
  onRemove: (template: TemplateRecord) => void
  onRestore: (template: TemplateRecord) => void
  onApplied: () => void
}

/** Rests while the filter above the list is typed into. */
const TemplateRow = memo(({ template, isOpen, questions, questionFailure, ...row }: TemplateRowProps) => {
  const buttons = (
    <>
      <Button small onClick={() => row.onOpen(isOpen ? null : template._id)}>
        {isOpen ? '收起详情' : '详情'}
      </Button>
      <Button small disabled={row.areQuestionsBusy} onClick={() => row.onQuestions(template)}>
        {questions ? '收起题目' : '查看题目'}
      </Button>
      {template.status === 'offline' && (
        <Button small busy={row.isBusy} onClick={firstClick(() => row.onRestore(template))}>
          恢复启用
        </Button>
      )}
      <Button small tone="quiet" busy={row.isBusy} onClick={firstClick(() => row.onRemove(template))}>
        删除/下线
      </Button>
    </>
  )
  // The details are mounted just while open, so closing them drops the feedback and result held in
  // the review panel. Loaded questions survive that, since the tab holds them.
  return (
    <TemplateEntry template={template} buttons={buttons}>
      {isOpen && <TemplateDetails template={template} onApplied={row.onApplied} />}
      {questionFailure && <p className={styles.bad}>{questionFailure}</p>}
      {questions && <TemplateQuestions of={questions} />}
    </TemplateEntry>
  )
})

/**
 * Without clusters nothing is drawn and the notice alone tells the result. Folds are keyed by
 * position and numbered from 1. The title takes its knowledge point from the first template, and a
 * cluster without templates leaves that part blank.
 */
function Clusters({ of: { total, clusters } }: { of: TemplateClusterResult }) {
  if (!clusters?.length) return null
  return (
    <div className={styles.inset}>
      <h3>{`低质同款簇(共 ${clusters.length} 簇,模板 ${total} 个):`}</h3>
      {clusters.map(({ templates, reason }, index) => (
        <Fold key={index} title={`簇 #${index + 1}(${templates.length} 个) — ${templates[0]?.knowledge_point ?? ''}`}>
          {templates.map(({ template_id, type, status, quality_score }) => (
            <p key={template_id} className="row">
              <code>{template_id}</code>
              {type}
              <StatusChip status={status} />
              <span className="muted">{`质量 ${quality_score ?? '—'}`}</span>
            </p>
          ))}
          <p className="small">{reason}</p>
        </Fold>
      ))}
    </div>
  )
}
