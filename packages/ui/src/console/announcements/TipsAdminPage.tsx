import { type FormEvent, useState } from 'react'
import { TIP_MAX_LENGTH } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { type Tip, tipsApi } from '#service/api/tipsApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import styles from './announcements.module.css'

export function TipsAdminPage() {
  const list = useAsyncData(() => tipsApi.list(), [])
  const action = useTimedAction(3000)
  const [fresh, setFresh] = useState('')
  const [edited, setEdited] = useState<{ id: string; content: string } | null>(null)
  const [doomed, setDoomed] = useState<Tip | null>(null)
  const isBusy = action.busy()

  const act = (work: () => Promise<unknown>, done: string, after?: () => void) =>
    action.run(work, {
      done,
      failed: '操作失败: ',
      onLost: list.refresh,
      onDone: () => {
        after?.()
        list.reload()
      },
    })

  const add = (event: FormEvent) => {
    event.preventDefault()
    const content = fresh.trim()
    if (content)
      act(
        () => tipsApi.create({ content }),
        '已添加小贴士',
        // The next tip may have been begun meanwhile.
        () => setFresh((now) => (now === fresh ? '' : now)),
      )
  }
  const saveEdit = (event: FormEvent) => {
    event.preventDefault()
    const content = edited?.content.trim()
    if (edited && content)
      act(
        () => tipsApi.update(edited.id, { content }),
        '已保存修改',
        () => setEdited((now) => (now === edited ? null : now)),
      )
  }
  const toggle = ({ id, status }: Tip) =>
    status === 'active'
      ? act(() => tipsApi.update(id, { status: 'disabled' }), '已停用')
      : act(() => tipsApi.update(id, { status: 'active' }), '已启用')
  const askToRemove = (tip: Tip) => {
    action.tell(null)
    setDoomed(tip)
  }
  const remove = ({ id }: Tip) =>
    act(
      () => tipsApi.remove(id),
      '已删除',
      () => setDoomed(null),
    )

  if (list.initialLoading) return <LoadingState />
  if (list.error) return <LoadErrorState message={list.error} onRetry={list.reload} />
  const tips = list.data ?? []

  return (
    <ConsoleFrame
      title="学习小贴士"
      badge="展示于学生「学习会话」顶部,学生每动作随机更换一条"
      notices={doomed ? undefined : action}
    >
      <Card title="新建小贴士">
        <form className={styles.entry} onSubmit={add}>
          <Input
            aria-label="新贴士内容"
            placeholder={`输入贴士内容(如:做题前先审清题目要求,圈出关键词;≤ ${TIP_MAX_LENGTH} 字)`}
            maxLength={TIP_MAX_LENGTH}
            value={fresh}
            onChange={({ target }) => setFresh(target.value)}
          />
          <Button type="submit" tone="primary" disabled={isBusy || !fresh.trim()}>
            添加
          </Button>
        </form>
        <p className="small">
          💡
          学习会话顶部将展示贴士;学生每完成一个学习动作(答题/输入思路/切换页面等)随机更换一条,起到鼓励与学习方法提示作用。
        </p>
      </Card>
      <Card
        title={
          <>
            贴士列表 <Chip>{tips.length}</Chip>
          </>
        }
      >
        {tips.length === 0 ? (
          <EmptyState title="暂无小贴士" description="添加第一条小贴士后,学生进入学习会话即可看到" />
        ) : (
          <ul className={styles.tips}>
            {tips.map((tip) => (
              <li key={tip.id} className={classes(tip.status !== 'active' && 'dimmed')}>
                <span aria-hidden>{tip.status === 'active' ? '💡' : '🚫'}</span>
                {edited?.id === tip.id ? (
                  <form className={styles.entry} onSubmit={saveEdit}>
                    <Input
                      aria-label="贴士内容"
                      autoFocus
                      maxLength={TIP_MAX_LENGTH}
                      value={edited.content}
                      onChange={({ target }) => setEdited({ id: tip.id, content: target.value })}
                    />
                    <Button type="submit" small tone="soft" disabled={isBusy || !edited.content.trim()}>
                      保存
                    </Button>
                    <Button small tone="quiet" onClick={() => setEdited(null)}>
                      取消
                    </Button>
                  </form>
                ) : (
                  <TipLine
                    tip={tip}
                    isBusy={isBusy}
                    onEdit={() => setEdited(tip)}
                    onToggle={() => toggle(tip)}
                    onRemove={() => askToRemove(tip)}
                  />
                )}
              </li>
            ))}
          </ul>
        )}
      </Card>
      {doomed && (
        <ConfirmModal
          open
          title="删除小贴士"
          confirmText="删除"
          busy={isBusy}
          onConfirm={() => remove(doomed)}
          onCancel={() => setDoomed(null)}
        >
          {`确定删除「${doomed.content}」吗?删除后学生将不再看到该贴士。`}
          {/* The page's notice line lies under the mask. */}
          <ActionNotice of={action} />
        </ConfirmModal>
      )}
    </ConsoleFrame>
  )
}

interface TipLineProps {
  tip: Tip
  isBusy: boolean
  onEdit: () => void
  onToggle: () => void
  onRemove: () => void
}

function TipLine({ tip, isBusy, onEdit, onToggle, onRemove }: TipLineProps) {
  const isActive = tip.status === 'active'
  return (
    <>
      <p>{tip.content}</p>
      <div className="row">
        {isActive ? <Chip tone="ok">展示中</Chip> : <Chip>已停用</Chip>}
        <Button small disabled={isBusy} onClick={onEdit}>
          编辑
        </Button>
        <Button small disabled={isBusy} onClick={firstClick(onToggle)}>
          {isActive ? '停用' : '启用'}
        </Button>
        <Button small tone="danger" disabled={isBusy} onClick={onRemove}>
          删除
        </Button>
      </div>
    </>
  )
}
