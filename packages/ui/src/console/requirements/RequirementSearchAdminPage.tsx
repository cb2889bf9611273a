/*
 * Lets an operator search the learning items, read one in detail and drill down to its questions.
 * One read of the list feeds everything on the page: the filters, the lookup by id and the
 * statistics are derived from it. The page owns the state its two panes share, which is the
 * selected id, the number of recounts and the drill scope. Either pane can set the scope, and
 * setting it starts the read of questions for the window. Selection is kept by id, so it survives
 * a reload that brings new item objects.
 */
import { useCallback, useMemo, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { requirementsAdminApi } from '#service/api/requirementsAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { QuestionDrillModal } from './QuestionDrillModal.tsx'
import { RequirementDetail } from './RequirementDetail.tsx'
import { RequirementList } from './RequirementListItem.tsx'
import { type DrillScope, statisticsOf } from './requirementList.ts'
import styles from './requirements.module.css'
import { useRequirementFilters } from './useRequirementFilters.ts'

/**
 * The keys are the values `filterItems` compares with: these against the item's kind, the next
 * ones against its question count.
 */
const KINDS = optionsOf({ content: '仅内容要求', academic: '仅学业要求' }, '内容 + 学业')
const QUESTION_COUNTS = optionsOf({ has: '有题(>0)', none: '无题(=0)' }, '全部题量')

/**
 * The blank value stands for no filter, as `filterItems` skips a blank key.
 */
const after = (label: string, values: string[]) => [{ value: '', label }, ...values]

export function RequirementSearchAdminPage() {
  const list = useAsyncData(() => requirementsAdminApi.list())
  // Stays without a list until the answer is there, so the filters can tell not loaded from empty.
  // An answer that has no `items` counts as empty.
  const items = useMemo(() => list.data && (list.data.items ?? []), [list.data])
  // A Map made from undefined is an empty one, so lookups work before the list is loaded.
  const itemsById = useMemo(() => new Map(items?.map((item) => [item.reqId, item])), [items])
  const statistics = useMemo(() => statisticsOf(items ?? []), [items])
  const filters = useRequirementFilters(items)
  // Null just until the first item found is selected below.
  const [selectedId, select] = useState<string | null>(null)
  // False while the selection is the page's own default, so opening the page does not scroll to
  // the detail.
  const [isPicked, setPicked] = useState(false)
  // The identity has to stay the same between renders, or the memoized rows would all render
  // again.
  const pick = useCallback((reqId: string) => {
    select(reqId)
    setPicked(true)
  }, [])
  const [recounts, setRecounts] = useState(0)
  const [scope, setScope] = useState<DrillScope | null>(null)
  // Without a scope this resolves to null and sends no request. Each click builds a new scope
  // object, so opening the same item twice reads its questions twice. A whole item has a null
  // `modeId`, which is sent as undefined.
  const drill = useAsyncData(
    async () => scope && requirementsAdminApi.questions({ reqId: scope.reqId, modeId: scope.modeId ?? undefined }),
    [scope],
  )

  const { options, found } = filters
  const [first] = found
  // Sets state during render, which React allows for a component's own state: it renders again at
  // once, before the children. The test for null ends the loop, and it also means that a later
  // filter does not move the selection.
  if (selectedId === null && first) select(first.reqId)

  // The hooks all stand above these returns, since React needs the same hooks to run in every
  // render.
  if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />
  if (!list.loaded) return <LoadingState />

  // Looked up among all items and not among those found: a filter that hides the selected item
  // from the list leaves its detail open.
  const selected = itemsById.get(selectedId ?? '')
  // Built in the render, unlike the constants above, because a label carries the number of special
  // items.
  const scopes = optionsOf({ curriculum: '仅课标要求', special: `仅专项训练(${statistics.special})` }, '课标 + 专项')

  // Both steps are needed. The reload brings new counts for the list, while the higher number
  // makes the open detail read its layers again, as that read does not depend on the list.
  function recount() {
    list.reload()
    setRecounts(recounts + 1)
  }

  // Two keys decide what is thrown away. A changed filter remounts the list, so its scrolling
  // starts over, and another item remounts the detail with its reads. A recount changes neither
  // key, so both stay in place and just get new numbers.
  return (
    <ConsoleFrame
      title="学习项检索"
      badge="学习项(课标 + 专项)· L2/L3/L4 分支 + 模板覆盖 + 题库题量 · 只读 · 仅本机管理端口"
    >
      <StatisticsNote source={list.data?.source} statistics={statistics} />
      {statistics.countingFailed && (
        <Notice tone="warn">⚠️ 题量统计失败(questions 聚合出错)—— 下方题量一律显示「未知」而非 0,请查后端日志。</Notice>
      )}
      <FilterBar>
        <FilterInput placeholder="搜索简称 / 原文 / 主题" aria-label="搜索学习项" {...filters.search} />
        <FilterSelect bare caption="按学科筛选" options={after('全部学科', options.subjects)} {...filters.subject} />
        <FilterSelect
          bare
          caption="按领域筛选"
          className={styles.domains}
          options={after('全部领域', options.domains)}
          {...filters.domain}
        />
        <FilterSelect bare caption="按学段筛选" options={after('全部学段', options.stages)} {...filters.stage} />
        <FilterSelect bare caption="按要求类型筛选" options={KINDS} {...filters.kind} />
        <FilterSelect bare caption="按范围筛选" options={scopes} {...filters.scope} />
        <FilterSelect bare caption="按题量筛选" options={QUESTION_COUNTS} {...filters.questions} />
        <Checkbox checked={filters.onlyGaps} onChange={({ target }) => filters.setOnlyGaps(target.checked)}>
          只看无模板(0 个蓝本 · ⚠️ 不代表出不了题,看 L4)
        </Checkbox>
        <Button title="重新统计:左栏每条题量/覆盖数 + 右栏每个 L2/L3/L4 分支的题量" onClick={recount}>
          刷新
        </Button>
      </FilterBar>
      <div className={classes(entries.panes, styles.panes)}>
        <Card title={`学习项 ${found.length}`} className={styles.listPane}>
          {found.length === 0 ? (
            <EmptyState title="没有匹配的学习项" description="放宽筛选条件,或关掉「只看缺口」/「题量」筛选" />
          ) : (
            <RequirementList key={filters.key} items={found} selected={selected} onSelect={pick} onDrill={setScope} />
          )}
        </Card>
        {selected ? (
          <RequirementDetail
            key={selected.reqId}
            item={selected}
            itemsById={itemsById}
            recounts={recounts}
            isPicked={isPicked}
            onDrill={setScope}
          />
        ) : (
          <Card>
            <EmptyState title="未选择学习项" description="从左侧点一条学习项,看它的模板覆盖与题库题量" />
          </Card>
        )}
      </div>
      <QuestionDrillModal
        scope={scope}
        answer={drill.current}
        loading={drill.loading}
        error={drill.error}
        onClose={() => setScope(null)}
        onRetry={drill.reload}
      />
    </ConsoleFrame>
  )
}

/**
 * The numbers cover the whole loaded list and not the filtered one, so they stay the same while
 * the operator filters.
 */
function StatisticsNote({ source, statistics }: { source?: string; statistics: ReturnType<typeof statisticsOf> }) {
  // Covered and gaps add up to the total: of 10 items with 3 gaps, 7 are covered. An item with
  // questions may still be a gap, since the two are counted apart.
  const { total, special, covered, gaps, withQuestions } = statistics
  return (
    <Card className={styles.note}>
      <p>
        {`数据源:${source || '(课标库未标出处)'} · 共 ${total} 条学习项(其中专项训练 ${special} 条),${covered} 条已有 active 模板覆盖、`}
        <b className={gaps > 0 ? entries.doubtful : undefined}>{gaps}</b>
        {` 条仍是缺口;${withQuestions} 条题库里已有题。`}
      </p>
      <p className="small">
        {
          '模板覆盖只说明有没有蓝本,不说明这条要求有没有内容:教材驱动出题(M93/ADR-097)走「L2 考查方向 → L3 考查要素 → L4 考查方式」,用不到模板。「模板 0」的学习项照样可能 L4 齐全、出得了题,所以列表把 L2、L3、L4 和模板并排放。'
        }
      </p>
      <p className="small">
        {'模板出的题自报考到了某条要求,这条要求才记入它的覆盖(ADR-086 决策 3),所以覆盖随着出题增长。'}
      </p>
      <p className="small">
        {
          '「题量」数的是题库里自报 testedReqIds 含这条、或题锚 modeId 属于这条的题,不论状态;一题可以归几条,各条题量互有重叠。右栏把落在 L4 分支下的题与只靠自报命中的题分开列。'
        }
      </p>
    </Card>
  )
}
