import { Card } from '#kit/controls/Card.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { QuestionDraftList } from './QuestionDraftList.tsx'
import { TemplateDraftList } from './TemplateDraftList.tsx'

const QUEUES = [
  { value: 'question', label: '题目草稿' },
  { value: 'template', label: '模板草稿' },
]

export function ContributionDraftsTab() {
  const [queue, setQueue] = usePersistentState<string>('admin.contributionDrafts.sub', 'question')
  return (
    <Card>
      <div className="row">
        <Segmented label="草稿种类" options={QUEUES} value={queue} onChange={setQueue} />
      </div>
      {queue === 'template' ? <TemplateDraftList /> : <QuestionDraftList />}
    </Card>
  )
}
