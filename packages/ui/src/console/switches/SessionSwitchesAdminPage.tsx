/*
 * Shows the global switches as cards and turns them on or off for all families. readSwitches fills
 * a draft of values, and toggle asks for confirmation where a switch demands it, writes the wanted
 * value and patches the draft with what the write returned. A failed read leaves the cards on
 * INITIAL_VALUES, apart from the two that depend on the capture guard, which are disabled.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { ConsoleFrame, ReadError } from '../shared/ConsoleFrame.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import {
  GLOBAL_SWITCHES,
  type GlobalSwitch,
  INITIAL_VALUES,
  needsGuard,
  readSwitches,
  switchNotice,
} from './globalSwitches.ts'
import styles from './switches.module.css'

export function SessionSwitchesAdminPage() {
  const stored = useAsyncData(readSwitches, [])
  // Apart from what was read, since the cards can be switched after a failed read too.
  const values = useDraft(stored.data?.values ?? INITIAL_VALUES, stored.data)
  const action = useTimedAction(4000)
  const [confirm, confirmation] = useConfirm()

  // The wanted value is the opposite of the draft, not of the last read, so that a second click
  // undoes the first without a reload.
  const toggle = async (entry: GlobalSwitch) => {
    const { key, question, write } = entry
    const wanted = !values.draft[key]
    // Asks in one direction only. With question.to true, as for prefetch, turning on needs a yes,
    // while turning off goes straight to the write.
    if (question?.to === wanted && !(await confirm(question.lines.join('\n')))) return
    action.run(() => write(wanted), {
      id: key,
      done: (on) => switchNotice(entry, on),
      failed: '操作失败: ',
      // Stores the returned value, so a backend that answers off after a request for on leaves the
      // card off, and the notice agrees with it.
      onDone: (on) => values.patch({ [key]: on }),
      onLost: stored.refresh,
    })
  }

  // A card that needs the guard gets null for on unless hasGuard is true. That covers both a read
  // that failed as a whole and one in which just the guard was missing.
  return (
    <ConsoleFrame
      title="会话与调试开关"
      badge="全局开关:一次设置,所有家庭生效(2026-09-07 自家长端迁入;2026-10-21 增防截屏/水印)"
      notices={action}
    >
      {confirmation}
      <ReadError of={stored} />
      {stored.loading ? (
        <LoadingState />
      ) : (
        <div className={styles.cards}>
          {GLOBAL_SWITCHES.map((entry) => (
            <SwitchCard
              key={entry.key}
              entry={entry}
              on={needsGuard(entry.key) && !stored.data?.hasGuard ? null : values.draft[entry.key]}
              isBusy={action.busy(entry.key)}
              onToggle={() => toggle(entry)}
            />
          ))}
        </div>
      )}
      <p className="small">
        {
          '学生端与家长端不再展示这些开关;学生端学习会话仍按此全局开关决定「预生成下一题」「AI 对话调试框」与「答题任务指示灯」的行为(仅读取)。 防截屏与屏幕水印由客户端壳层读取(每分钟同步一次),不依赖具体页面;非桌面端暂无系统级防截屏能力,水印照常生效。'
        }
      </p>
    </ConsoleFrame>
  )
}

interface SwitchCardProps {
  entry: GlobalSwitch
  /** Null when the switch could not be read. */
  on: boolean | null
  isBusy: boolean
  onToggle: () => void
}

function SwitchCard({ entry: { key, icon, name, description, hint }, on, isBusy, onToggle }: SwitchCardProps) {
  // Also serves as the card's accessible name, by which a card can be found: 「屏幕水印」 becomes 屏幕水印.
  const title = name.replace(/[「」]/g, '')
  // Compares with null because false is a valid reading, meaning off; an unread switch has its
  // button disabled.
  const isUnread = on === null
  return (
    <Card aria-label={title} className={styles.card}>
      <div className="row">
        <Icon of={icon} />
        <h2>{title}</h2>
        {isUnread ? <Chip tone="warn">未读取到</Chip> : on ? <Chip tone="ok">全局开启</Chip> : <Chip>全局关闭</Chip>}
      </div>
      <div className={styles.texts}>
        <p>{description}</p>
        <b className={classes('small', (isUnread || key === 'prefetch') && styles.warning)}>
          {isUnread
            ? '读取失败:后端可能还没有这个开关(老版本)。升级后端后点上方「重试」;在此之前这张卡不可操作。'
            : hint}
        </b>
      </div>
      <Button tone={on ? 'soft' : 'plain'} busy={isBusy} disabled={isUnread} onClick={firstClick(onToggle)}>
        {isUnread ? '不可用' : isBusy ? '处理中...' : on ? '已开启(点击关闭)' : '点击开启'}
      </Button>
    </Card>
  )
}
