import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { type QuestionReport, questionReportsApi } from '#service/api/questionReportsApi.ts'
import { ConsoleFrame } from '../../shared/ConsoleFrame.tsx'
import { countOpen, RecordList, STATUS_FILTERS, StatusFilter } from '../pieces.tsx'
import { REPORT_WORDING } from '../rewards.ts'
import { useInbox } from '../useInbox.ts'
import { ArbitrationForm } from './ArbitrationForm.tsx'
import { ReportCard } from './ReportCard.tsx'
import { type ArbitrationDraft, deletionQuestion, readDecision } from './reportRules.ts'
import { TemplateView } from './TemplateView.tsx'

const FILTERS = [...STATUS_FILTERS, { value: 'arbitrated', label: '已仲裁' }]
const CLOSED_LABELS = { handled: '已处理', arbitrated: '已仲裁' }
const EMPTY_TEXTS = { open: '暂无待处理报错', handled: '暂无已处理报错', arbitrated: '暂无已仲裁报错' }
const VIEWS = [
  { value: 'list', label: '报错明细' },
  {
    value: 'byTemplate',
    label: <span title="按模板统计报错数:报错多的模板说明其思想链或答案口径有问题">按模板</span>,
  },
]

export function QuestionReportsAdminPage() {
  const [status, setStatus] = usePersistentState('admin.questionReports.status', 'open')
  const [view, setView] = usePersistentState('admin.questionReports.view', 'list')
  const byTemplate = view === 'byTemplate'
  const [templateVisits, setTemplateVisits] = useState(byTemplate ? 1 : 0)
  const [templateId, setTemplateId] = useState('')
  const list = useAsyncData(
    () => questionReportsApi.list({ status: status || undefined, templateId: templateId || undefined }),
    [status, templateId],
  )
  const inbox = useInbox(list, questionReportsApi, REPORT_WORDING)
  const { action } = inbox
  const [draft, setDraft] = useState<ArbitrationDraft | null>(null)
  const [confirm, confirmation] = useConfirm()

  const chooseView = (next: string) => {
    setView(next)
    if (next !== 'byTemplate' || byTemplate) return
    action.tell(null)
    setTemplateVisits(templateVisits + 1)
  }
  const filterByTemplate = (id: string) => {
    action.tell(null)
    setTemplateId(id)
  }
  const drillDown = (id: string) => {
    filterByTemplate(id)
    setStatus('')
    setView('list')
    inbox.refresh()
  }
  const toggleForm = (reportId: string) =>
    setDraft(draft?.reportId === reportId ? null : { reportId, verdict: null, answer: '', note: '' })

  const arbitrate = (filled: ArbitrationDraft) => {
    const { reportId } = filled
    const decision = readDecision(filled)
    if (typeof decision === 'string') return action.tell(decision, 'bad')
    action.run(
      inbox.andRead(() => questionReportsApi.arbitrate(reportId, decision)),
      {
        id: `a:${reportId}`,
        done: ({ verdict, scoreCorrectedAttempts = 0 }) =>
          verdict === 'student_correct'
            ? `仲裁完成 ✓ 已回溯修正该生评判与分数(修正 ${scoreCorrectedAttempts} 条作答)`
            : '仲裁完成 ✓',
        failed: '仲裁失败: ',
        onFailed: inbox.onFailed,
        // Another report's form may have been opened meanwhile.
        onDone: () => setDraft((open) => (open?.reportId === reportId ? null : open)),
      },
    )
  }
  const deleteQuestion = async (report: QuestionReport) => {
    if (!(await confirm(deletionQuestion(report)))) return
    action.run(
      inbox.andRead(() => questionReportsApi.deleteQuestion(report._id)),
      {
        id: `d:${report._id}`,
        done: ({ deleted }) =>
          deleted ? '已删除该题 ✓ 题目已从题库移除,报错记录保留留痕' : '该题已不在题库中(可能此前已被删除)',
        failed: '删除失败: ',
        onFailed: inbox.onFailed,
      },
    )
  }

  const closed = entryOf(CLOSED_LABELS, status)
  const badge = closed
    ? `学生提交的题目问题反馈 · ${closed}记录`
    : `学生提交的题目问题反馈 · 待处理 ${countOpen(inbox.records)} 条`

  return (
    <ConsoleFrame title="题目报错" badge={badge} notices={action}>
      <Tabs label="视图" tabs={VIEWS} value={byTemplate ? view : 'list'} onChange={chooseView} />
      <TemplateView shown={byTemplate} visit={templateVisits} notices={action} onOpen={drillDown} />
      {!byTemplate && (
        <>
          {templateId && (
            <Notice>
              <span className="row spread">
                <span>
                  🔗 仅显示模板 <code>{templateId}</code> 的报错
                </span>
                <Button small onClick={() => filterByTemplate('')}>
                  清除筛选 ✕
                </Button>
              </span>
            </Notice>
          )}
          <StatusFilter inbox={inbox} options={FILTERS} value={status} onChange={setStatus} />
          <RecordList inbox={inbox} empty={entryOf(EMPTY_TEXTS, status) ?? '暂无报错记录'}>
            {(report) => (
              <ReportCard
                report={report}
                inbox={inbox}
                form={
                  draft?.reportId === report._id &&
                  report.status === 'open' && (
                    <ArbitrationForm
                      draft={draft}
                      busy={action.busy(`a:${report._id}`)}
                      onChange={setDraft}
                      onConfirm={() => arbitrate(draft)}
                    />
                  )
                }
                onToggleForm={() => toggleForm(report._id)}
                onDelete={() => deleteQuestion(report)}
              />
            )}
          </RecordList>
        </>
      )}
      {confirmation}
    </ConsoleFrame>
  )
}
