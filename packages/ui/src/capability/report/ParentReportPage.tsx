/*
 * Shows the report for the child that ChildView hands over.
 */
import { ChildView } from '#kit/data/ChildView.tsx'
import { ReportPage } from './ReportPage.tsx'

export function ParentReportPage() {
  return <ChildView>{(kid) => <ReportPage studentId={kid._id} />}</ChildView>
}
