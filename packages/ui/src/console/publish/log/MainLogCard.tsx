/*
 * Shows the state of the log that backend deploys and mobile builds share, with a button that
 * opens it. `mainLogOf` chooses the task, and title, state text and button label all follow that
 * choice.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { type CardProps, LogRow } from '../cards/pieces.tsx'
import { mainLogOf, taskStateText } from './taskLog.ts'

const ENV_LABELS = new Map([
  ['cloud', '云端'],
  ['prod', '本地'],
  ['test', '测试'],
])

export function MainLogCard({ publisher: { trackers, setOpenLog } }: CardProps) {
  const { task, isBuild, name } = mainLogOf(trackers.deploy.task, trackers.mobile.task)
  // No task, a task without an environment and an unknown environment all end up as a dash.
  const where = ENV_LABELS.get(task?.env ?? '') ?? '—'
  const state = taskStateText(task, `🔄 ${isBuild ? '出包中(约 2-4 分钟)' : '部署中(约 30-60s)'}...`)
  return (
    <Card
      title={`${isBuild ? '出包日志' : '部署日志'}(${where}${task?.version ? ` v${task.version}` : ''})`}
      actions={<Chip>{state ?? (isBuild ? '暂无任务' : '暂无部署任务')}</Chip>}
    >
      <LogRow
        label={`📄 查看${name}日志`}
        task={task}
        empty="尚未产生日志,触发任务后自动弹出"
        onOpen={() => setOpenLog('deploy')}
      />
    </Card>
  )
}
