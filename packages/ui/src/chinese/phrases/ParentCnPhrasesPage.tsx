/*
 * Shows a parent the phrase report of the chosen child; since no review callback is passed on, the
 * report comes without buttons.
 */
import { ChildView } from '#kit/data/ChildView.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { formatOneDecimal } from '#kit/format.ts'
import { cnPhrasesApi } from '#service/api/cnPhrasesApi.ts'
import { PhrasesReport, type ReportWording } from './PhrasesReport.tsx'

/**
 * Speaks of the child in the third person and shows scores to one decimal, so 65.25 reads 65.3.
 */
const WORDING: ReportWording = {
  nothingYet: '孩子尚未进行语文词语/成语相关学习,做题后可积累词级证据。',
  hint: '提示:做题量越大,以下评估的参考意义越大。',
  goOn: '继续完成语文阅读与基础练习,可覆盖更多词条。',
  noWeak: '孩子词语积累良好,或尚未积累足够的评估数据。',
  formatScore: formatOneDecimal,
}

export function ParentCnPhrasesPage() {
  return <ChildView>{(kid) => <ChildPhrases studentId={kid._id} />}</ChildView>
}

function ChildPhrases({ studentId }: { studentId: string }) {
  // The id is a dependency, so choosing another child loads that child's report.
  const report = useAsyncData(() => cnPhrasesApi.report(studentId), [studentId])
  return (
    <div className="page">
      <Loaded of={report} label="正在统计词语掌握..." blank>
        {(data) => <PhrasesReport report={data} wording={WORDING} />}
      </Loaded>
    </div>
  )
}
