import { Button } from '#kit/controls/Button.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { ConsoleFrame, NoticeLine } from '../shared/ConsoleFrame.tsx'
import { CloudEnvironmentCard } from './cards/CloudEnvironmentCard.tsx'
import { DesktopBuildCard } from './cards/DesktopBuildCard.tsx'
import { HarmonyBuildCard } from './cards/HarmonyBuildCard.tsx'
import { LocalEnvironmentCard } from './cards/LocalEnvironmentCard.tsx'
import { ServiceCards } from './cards/ServiceCards.tsx'
import { VersionPoolCard } from './cards/VersionPoolCard.tsx'
import { MainLogCard } from './log/MainLogCard.tsx'
import { TaskLogWindow } from './log/TaskLogWindow.tsx'
import { ALL_READS } from './publishState.ts'
import { usePublisher } from './usePublisher.ts'

/** The deploy state has its own timer, and a typed desktop version stays. */
const REFRESHED = ALL_READS.filter((name) => name !== 'deployState' && name !== 'desktopInput')

/** The question itself, and under it what will happen. */
const QuestionLines = ({ lines }: { lines: string[] }) =>
  lines.map((line, at) => <p key={line}>{at === 0 ? <b>{line}</b> : line}</p>)

export function PublishAdminPage() {
  const [confirm, confirmation] = useConfirm()
  const publisher = usePublisher((...lines) => confirm({ body: <QuestionLines lines={lines} /> }))
  return (
    <ConsoleFrame title="环境发布" actions={<Button onClick={() => publisher.reread(...REFRESHED)}>刷新</Button>}>
      <ServiceCards publisher={publisher} />
      <NoticeLine of={publisher.action} />
      <LocalEnvironmentCard publisher={publisher} />
      <HarmonyBuildCard publisher={publisher} />
      <DesktopBuildCard publisher={publisher} />
      <CloudEnvironmentCard publisher={publisher} />
      <MainLogCard publisher={publisher} />
      <VersionPoolCard publisher={publisher} />
      <TaskLogWindow publisher={publisher} />
      {confirmation}
    </ConsoleFrame>
  )
}
