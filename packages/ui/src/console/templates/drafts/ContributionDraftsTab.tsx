import { Card } from '#kit/controls/Card.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { QuestionDraftList } from './QuestionDraftList.tsx'
import { TemplateDraftList } from './TemplateDraftList.tsx'

const QUEUES = [
  { value: 'question', label: '题目草稿' },
  { value: 'template', label: '模板草稿' },
]

export function ContributionDraftsTab() {
  const [queue, setQueue] = usePersistentState<string>('admin.contributionDrafts.sub', 'question')
  const choose = async (other: string) => {
    if (await settleUnsaved()) setQueue(other)
  }
  return (
    <Card>
      <div className="row">
        <Segmented label="草稿种类" options={QUEUES} value={queue} onChange={choose} />
      </div>
      {queue === 'template' ? <TemplateDraftList /> : <QuestionDraftList />}
    </Card>
  )
}
