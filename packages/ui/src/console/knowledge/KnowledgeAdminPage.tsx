import { useMemo, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { contentNodesApi } from '#service/api/contentNodesApi.ts'
import { copyrightAdminApi } from '#service/api/copyrightAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { useRowsAsScrolled } from '../shared/useRowsAsScrolled.ts'
import { CreatePointForm } from './CreatePointForm.tsx'
import { RightsLegend } from './KpRightsBar.tsx'
import {
  filterPoints,
  hasDanglingTemplates,
  isEmptyPoint,
  moveTargets,
  ofType,
  type PlacedNode,
  placeNodes,
} from './knowledgePoints.ts'
import { ArchiveTemplatesDialog, EditPointDialog, MoveTemplatesDialog } from './PointDialogs.tsx'
import { PointRow } from './PointRow.tsx'
import { usePointActions } from './usePointActions.ts'

const MOST_ROWS = 300
const STATE_FILTERS = optionsOf({ all: '全部状态', active: '仅启用', offline: '仅停用' })

const namesOf = (placed: PlacedNode[]) => [...new Set(placed.map(({ node }) => node.name))]

export function KnowledgeAdminPage() {
  const nodes = useAsyncData(() => contentNodesApi.nodesAdmin())
  const rights = useAsyncData(() => copyrightAdminApi.statsByKp())
  const [status, setStatus] = usePersistentState('admin.knowledge.statusFilter', 'all')
  const [subject, setSubject] = usePersistentState('admin.knowledge.subject', '')
  const [stage, setStage] = usePersistentState('admin.knowledge.stage', '')
  const [search, setSearch] = useState('')
  const acts = usePointActions(nodes)

  const { placed, points, subjects, stages } = useMemo(() => {
    const placed = placeNodes(nodes.data ?? [])
    const [subjects, stages] = [namesOf(ofType(placed, 'subject')), namesOf(ofType(placed, 'stage'))]
    return { placed, points: ofType(placed, 'knowledge_point'), subjects, stages }
  }, [nodes.data])
  const matches = useMemo(
    () => filterPoints(points, { status, subject, stage, search }),
    [points, status, subject, stage, search],
  )
  const { drawn, endRef } = useRowsAsScrolled(matches.slice(0, MOST_ROWS), 15)
  useResetInvalidChoice(subject, setSubject, nodes.data && ['', ...subjects], '')
  useResetInvalidChoice(stage, setStage, nodes.data && ['', ...stages], '')

  if (nodes.error) return <LoadErrorState message={nodes.error} onRetry={nodes.reload} />
  if (!nodes.loaded) return <LoadingState />

  const { action, opened, lastArchive } = acts
  const busy = action.busy()
  const asking = opened && { point: opened.point, action, onCancel: acts.close }
  return (
    <ConsoleFrame title="知识结构维护" badge={<Guide matches={matches} />} notices={opened ? undefined : action}>
      {lastArchive && (
        <Notice tone="warn" reveal>
          <span className="row">
            {`上次归档:「${lastArchive.name}」的 ${lastArchive.templateIds.length} 个模板已置为停用(记录未删除)。`}
            <Button small className={entries.end} disabled={busy} onClick={acts.undoArchive}>
              撤销归档
            </Button>
            <Button small tone="quiet" onClick={acts.forgetArchive}>
              知道了
            </Button>
          </span>
        </Notice>
      )}
      <CreatePointForm form={acts.newPoint} placed={placed} busy={busy} onCreate={acts.create} />
      <Card
        title={
          <>
            考点 <Chip tone="on">{matches.length}</Chip> <span className="small">/ 共 {points.length}</span>
          </>
        }
      >
        <FilterBar>
          <FilterInput placeholder="搜索考点名 / 路径" width={240} value={search} onChange={setSearch} />
          <FilterSelect
            bare
            caption="学科"
            value={subject}
            onChange={setSubject}
            options={[{ value: '', label: '全部学科' }, ...subjects]}
          />
          <FilterSelect
            bare
            caption="学段"
            value={stage}
            onChange={setStage}
            options={[{ value: '', label: '全部学段' }, ...stages]}
          />
          <FilterSelect bare caption="状态" value={status} onChange={setStatus} options={STATE_FILTERS} />
        </FilterBar>
        <RightsLegend rights={rights} />
        {matches.length === 0 && <EmptyState title="没有匹配的考点" description="调整筛选条件,或在上方新建考点" />}
        <ul className={entries.list}>
          {drawn.map((point) => (
            <PointRow
              key={point.node._id}
              point={point}
              busy={busy}
              byKp={rights.error ? undefined : rights.data?.byKp}
              rightsFailed={rights.error !== null}
              onOpen={acts.open}
            />
          ))}
        </ul>
        {endRef && <div ref={endRef} />}
        {matches.length > MOST_ROWS && <p className="small">仅显示前 300 条,请用筛选条件缩小范围。</p>}
      </Card>
      {asking && opened.dialog === 'edit' && (
        <EditPointDialog
          {...asking}
          modules={ofType(placed, 'module')}
          onSave={(form) => acts.save(asking.point, form)}
        />
      )}
      {asking && opened.dialog === 'move' && (
        <MoveTemplatesDialog
          {...asking}
          targets={moveTargets(points, asking.point)}
          onMove={(target) => acts.move(asking.point, target)}
        />
      )}
      {asking && opened.dialog === 'archive' && (
        <ArchiveTemplatesDialog {...asking} onArchive={() => acts.archive(asking.point)} />
      )}
    </ConsoleFrame>
  )
}

const Guide = ({ matches }: { matches: PlacedNode[] }) => (
  <>
    全量节点(含停用)。<b>停止使用请用「停用」而非删除</b>
    {'—— 停用节点不进任何下拉与能力树,但历史题目/作答/掌握度/计划的引用仍可解析; 物理删除会造成存量记录悬空。'}
    <br />
    <b>空壳考点</b>
    {`:${matches.filter(isEmptyPoint).length} 个(启用但 0 个 active 模板,出题走 AI 直接描述生成);`}
    <b>悬空模板</b>
    {`:${matches.filter(hasDanglingTemplates).length} 个停用考点下仍挂着 active 模板(取样取不到,应迁移或归档)。`}
  </>
)
