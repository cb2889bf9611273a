import { useCallback, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { currencyAdminApi, type GrantedGift } from '#service/api/currencyAdminApi.ts'
import { NoticeLine } from '../../shared/ConsoleFrame.tsx'
import { TextField } from '../../shared/EditForm.tsx'
import { useSendOnce } from '../../shared/useSendOnce.ts'
import styles from '../currency.module.css'
import { Reloaded } from '../pieces.tsx'
import { GiftRecordCard } from './GiftRecordCard.tsx'
import { PrizeItemsCard } from './PrizeItemsCard.tsx'
import { PupilPicker } from './PupilPicker.tsx'
import { grantedText } from './prizeRules.ts'

const GONE_OUT = '奖品已发出：没有收到服务器的答复，但发放记录里已有这一次'

export function PrizeGiftsTab() {
  const items = useAsyncData(() => currencyAdminApi.giftItems(), [])
  const pupils = useAsyncData(() => currencyAdminApi.giftStudents(''), [])
  const record = useAsyncData(() => currencyAdminApi.gifts({ limit: 100 }), [])
  const action = useAction()
  const [itemId, setItemId] = useState<string | null>(null)
  const [typedQty, setQty] = useState(1)
  const [studentIds, setStudentIds] = useState<string[]>([])
  const [note, setNote] = useState('')
  useUnsavedForm(
    { dirty: note.trim() !== '' || studentIds.length > 0, draft: [note, studentIds] },
    leavingQuestion('奖品发放'),
  )
  const [skipped, setSkipped] = useState<{ name: string; reason: string }[]>([])
  const item = items.data?.find((entry) => entry.itemId === itemId)
  const qty = item?.ownedOnly ? 1 : typedQty
  const isGranting = action.busy('grant')

  const choose = useCallback((id: string | null) => {
    setItemId(id)
    setQty(1)
  }, [])
  const sendOnce = useSendOnce(
    () => currencyAdminApi.gifts({ limit: 100 }),
    ({ giftId }) => giftId,
  )
  const grant = () => {
    if (!item) return action.tell('请先在上方选择一个要发放的物品', 'bad')
    if (studentIds.length === 0) return action.tell('请至少勾选一位接收奖品的学生', 'bad')
    setSkipped([])
    const request = { itemId: item.itemId, studentIds, qty, note: note.trim() || undefined }
    const isOfIt = (gift: GrantedGift) => gift.itemId === item.itemId && studentIds.includes(gift.studentId)
    action.run(() => sendOnce(request, currencyAdminApi.grantGift, isOfIt), {
      id: 'grant',
      failed: '发放失败：',
      onDone: (answer) => {
        const skipped = answer?.skipped ?? []
        setSkipped(skipped)
        record.reload()
        if (answer && !(answer.sent > 0)) return action.tell('没有成功发出任何奖品，请查看下方跳过原因', 'bad')
        action.tell(answer ? grantedText(answer.sent, skipped.length) : GONE_OUT)
        setStudentIds([])
        setNote('')
      },
      onLost: record.reload,
    })
  }

  return (
    <>
      <NoticeLine of={action} />
      <Reloaded of={items} waits={pupils.loading} label="加载奖品与名单...">
        {(all) => (
          <>
            <PrizeItemsCard items={all ?? []} chosen={item} onChoose={choose} qty={qty} onQty={setQty} />
            <Card
              title={`② 选择接收的学生（已选 ${studentIds.length} 人）`}
              note="奖品进入该学生的背包；未绑定登录账号的档案不在列表内（收不到消息）"
            >
              <PupilPicker pupils={pupils} chosen={studentIds} onChange={setStudentIds} />
              <TextField
                label="老师留言（选填，会显示在奖品消息里）"
                placeholder="如：这次月考进步很大，奖励一个想要很久的头像框～"
                maxLength={200}
                value={note}
                onChange={setNote}
              />
              <Button tone="primary" className={styles.grant} busy={isGranting} onClick={firstClick(grant)}>
                {isGranting
                  ? '发放中...'
                  : item
                    ? `发放「${item.name}」给 ${studentIds.length} 位学生`
                    : '请先选择奖品'}
              </Button>
              {skipped.length > 0 && (
                <p className={styles.amber}>
                  已跳过 {skipped.length} 人：{skipped.map(({ name, reason }) => `${name}（${reason}）`).join('、')}
                </p>
              )}
            </Card>
            <GiftRecordCard record={record} action={action} />
          </>
        )}
      </Reloaded>
    </>
  )
}
