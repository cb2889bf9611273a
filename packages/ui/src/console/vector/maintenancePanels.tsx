import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { type SimilarStudent, vectorApi } from '#service/api/vectorApi.ts'
import { type IndexRebuild, type IndexWrite, vectorMaintenanceApi } from '#service/api/vectorMaintenanceApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { idCell, Outcome, optional, SIMILARITY_COLUMN, TenantField } from './pieces.tsx'
import { type Answering, useAnswer } from './useAnswer.ts'
import styles from './vector.module.css'

export type JobReport = IndexRebuild | Awaited<ReturnType<typeof vectorMaintenanceApi.reembedQuestions>>

const failedPart = ({ failed }: IndexWrite) => (failed > 0 ? ` (失败 ${failed})` : '')
const countText = (count: IndexWrite) => `${count.written}/${count.total}${failedPart(count)}`

const STUDENT_COLUMNS: Column<SimilarStudent>[] = [
  SIMILARITY_COLUMN,
  { title: '学生 ID', cell: ({ studentId }) => idCell(studentId), nowrap: true },
  { title: '学段', cell: ({ stage }) => stage ?? '-' },
  { title: '年级', cell: ({ grade }) => grade ?? '-' },
]

export function StudentVectorPanel() {
  const [tenant, setTenant] = useState('')
  const [student, setStudent] = useState('')
  const backfill = useAnswer<IndexWrite>()
  const search = useAnswer<SimilarStudent[]>({ reads: true })
  const [confirm, confirmation] = useConfirm()

  async function startBackfill() {
    if (await confirm('将按当前 embedding 模型全量回填学生画像向量(幂等,可重复)。确定执行?'))
      backfill.ask(() => vectorMaintenanceApi.backfillStudents(optional(tenant)))
  }
  const startSearch = () =>
    search.ask(async () => (await vectorApi.similarStudents(student.trim(), tenant.trim(), 10)) ?? [])

  return (
    <>
      {confirmation}
      <p className={styles.explanation}>
        F31.6 学生画像协同:将学生画像(学段年级/学科/能力维度分/薄弱考点/易错点)向量化写入<b> student_emb</b>
        {' 集合;家长端据此匹配画像相近的「同类学生」,推荐其已克服的易错点(有效干预) 与提升最大的知识点(学习路径)。'}
      </p>
      <Card title="学生画像向量回填">
        <FilterBar>
          <TenantField value={tenant} onChange={setTenant} />
          <Button tone="soft" busy={backfill.action.busy()} onClick={startBackfill}>
            {backfill.action.busy() ? '回填中...' : '回填学生画像'}
          </Button>
          {backfill.answer && (
            <p role="status">
              已回填 <b>{backfill.answer.written}</b>/{backfill.answer.total}
              {failedPart(backfill.answer)}
            </p>
          )}
        </FilterBar>
        <ActionNotice of={backfill.action} />
      </Card>
      <Card title="相似画像学生检索验证">
        <FilterBar>
          <FilterInput placeholder="学生ID" value={student} onChange={setStudent} />
          <Button
            tone="primary"
            busy={search.action.busy()}
            disabled={!student.trim() || !tenant.trim()}
            onClick={startSearch}
          >
            {search.action.busy() ? '检索中...' : '检索相似学生'}
          </Button>
        </FilterBar>
        <Outcome
          of={search}
          hint="输入学生 ID 与租户 ID 后点「检索相似学生」(需先回填学生画像)。"
          none="无相似学生(该生无画像、未回填,或库内仅自身)。"
        >
          {(found) => <Table columns={STUDENT_COLUMNS} rows={found} rowKey={(_, at) => at} />}
        </Outcome>
      </Card>
    </>
  )
}

const JOBS = [
  {
    id: 'rebuild',
    tone: 'danger',
    label: '重建向量库',
    running: '重建中(耗时较长)...',
    question:
      '重建将 drop 两个向量集合并按当前模型重新回填/重嵌入、重算语义关联边。期间语义去重/相似检索/搜索会短暂空窗。确定执行?',
    request: () => vectorMaintenanceApi.rebuild(),
  },
  {
    id: 'reembed',
    tone: 'plain',
    label: '仅重嵌入题目',
    running: '重嵌入中...',
    question: '仅对历史题目全量重嵌入 question_emb(幂等,不重建集合)。确定执行?',
    request: () => vectorMaintenanceApi.reembedQuestions(),
  },
] as const

interface RebuildProps {
  onChanged?: () => void
  /** Belongs to the page: a rebuild lasts minutes, and no second one may start because a tab was changed. */
  job?: Answering<JobReport>
}

export function VectorRebuildPanel({ onChanged, job: given }: RebuildProps) {
  const own = useAnswer<JobReport>({ onDone: onChanged })
  const job = given ?? own
  const [confirm, confirmation] = useConfirm()
  return (
    <Card>
      {confirmation}
      <p className={styles.explanation}>
        切换 embedding 模型后,旧模型生成的向量与相似度阈值均不适用,需<b>一键重建向量库</b>
        {
          ': drop 集合 → 以新模型重建 → 清理旧 derived 关联边 → 回填知识点 → 重嵌入全部题目 → 重算语义关联边。 全程幂等可重复;若仅部分题目需恢复(如只想补相似检索数据),可单独「重嵌入题目」。'
        }
      </p>
      <div className="row">
        {JOBS.map(({ id, tone, label, running, question, request }) => (
          <Button
            key={id}
            tone={tone}
            busy={job.action.busy(id)}
            disabled={job.action.busy()}
            onClick={async () => (await confirm(question)) && job.ask(request, id)}
          >
            {job.action.busy(id) ? running : label}
          </Button>
        ))}
      </div>
      <ActionNotice of={job.action} />
      {job.answer && (
        <div className={classes(styles.lines, styles.report)} role="status">
          <VectorRebuildResult report={job.answer} />
        </div>
      )}
    </Card>
  )
}

function VectorRebuildResult({ report }: { report: JobReport }) {
  if ('collections' in report) {
    const { collections, knowledge, questions, students, linksRemoved, links } = report
    return (
      <>
        <h2>重建完成</h2>
        <p>
          集合行数: question_emb = <b>{collections.question_emb}</b> · knowledge_emb ={' '}
          <b>{collections.knowledge_emb}</b> · student_emb = <b>{collections.student_emb}</b>
        </p>
        <p>知识点回填: {countText(knowledge)}</p>
        <p>题目重嵌入: {countText(questions)}</p>
        <p>学生画像回填: {countText(students)}</p>
        <p>
          语义关联边: 清理旧边 <b>{linksRemoved}</b> 条 · 新增 <b>{links.created}</b>
          {` 条 (扫描 ${links.scanned},跳过 ${links.skipped})`}
        </p>
      </>
    )
  }
  const { excluded = 0, purged = 0 } = report
  return (
    <>
      <h2>重嵌入完成</h2>
      <p>题目向量: {countText(report)}</p>
      {excluded > 0 && (
        <p className="muted">
          已排除出池/过期/待终审 <b>{excluded}</b> 题（不嵌入，避免召回废题）
        </p>
      )}
      {purged > 0 && (
        <p className="muted">
          已清理这些题的残留向量 <b>{purged}</b> 条
        </p>
      )}
    </>
  )
}
