import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type QuestRecord, walletApi } from '#service/api/walletApi.ts'
import { Gate, MessageLine, type OfPupil, Progress, PupilColumn } from '../common/pieces.tsx'
import { granted } from '../common/requests.ts'
import styles from './QuestsPage.module.css'

const TITLES = { daily: '今日任务', weekly: '本周任务' }

export const QuestsPage = () => <PupilColumn content={Quests} />

function Quests({ studentId }: OfPupil) {
  const quests = useAsyncData(async () => (await walletApi.quests(studentId)) ?? [], [studentId])
  const action = useAction(studentId)
  const claim = ({ questId, reward }: QuestRecord) =>
    action.run(() => granted(walletApi.claimQuest(studentId, questId), '领取失败'), {
      id: questId,
      done: ({ amount }) => `领取成功 +${amount ?? reward} 糖豆`,
      onDone: quests.reload,
      // The list may be out of date, or the reward claimed without a reply.
      onFailed: quests.reload,
    })

  return (
    <>
      <PageHead title="任务" />
      <MessageLine of={action} />
      <Gate of={[quests]} label="加载任务...">
        {([all]) =>
          Object.entries(TITLES).map(([period, title]) => {
            const list = all.filter((quest) => quest.period === period)
            return (
              <Card key={period} title={title}>
                {list.length === 0 ? (
                  <p className="muted">暂无任务</p>
                ) : (
                  <ul className={styles.list}>
                    {list.map((quest) => (
                      <Quest
                        key={quest.questId}
                        quest={quest}
                        isRunning={action.busy(quest.questId)}
                        onClaim={() => claim(quest)}
                      />
                    ))}
                  </ul>
                )}
              </Card>
            )
          })
        }
      </Gate>
    </>
  )
}

function Quest({ quest, isRunning, onClaim }: { quest: QuestRecord; isRunning: boolean; onClaim: () => void }) {
  return (
    <li className={styles.quest}>
      <span className={styles.icon} aria-hidden>
        {quest.icon}
      </span>
      <div className={styles.words}>
        <h3>{quest.name}</h3>
        <p className="small">{quest.description}</p>
        <Progress label={quest.name} value={quest.progress} target={quest.target} />
      </div>
      <div className={styles.reward}>
        <b>+{quest.reward} 糖豆</b>
        {quest.status === 'claimable' && (
          <Button small tone="primary" disabled={isRunning} onClick={onClaim}>
            领取
          </Button>
        )}
        {quest.status === 'claimed' && <Chip tone="ok">已领取</Chip>}
      </div>
    </li>
  )
}
