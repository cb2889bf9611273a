import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { feedbackApi } from '#service/api/feedbackApi.ts'
import { readable } from '#service/unreadable.ts'
import { ConsoleFrame } from '../../shared/ConsoleFrame.tsx'
import { countOpen, RecordList, STATUS_FILTERS, StatusFilter } from '../pieces.tsx'
import { FEEDBACK_WORDING } from '../rewards.ts'
import { useInbox } from '../useInbox.ts'
import { FeedbackCard } from './FeedbackCard.tsx'
import { ImageLightbox } from './ImageLightbox.tsx'
import { withAddresses } from './pictures.ts'

export { ImageLightbox }

const EMPTY_TEXTS = { open: '暂无待处理反馈', handled: '暂无已处理反馈' }

export function FeedbackAdminPage() {
  const [status, setStatus] = usePersistentState('admin.feedback.status', 'open')
  const list = useAsyncData(
    async () => (await feedbackApi.list(status ? { status } : {}).then(readable))?.map(withAddresses) ?? null,
    [status],
  )
  const inbox = useInbox(list, feedbackApi, FEEDBACK_WORDING)
  const [viewed, setViewed] = useState<{ id: string; index: number } | null>(null)
  const images = inbox.records.find(({ _id }) => _id === viewed?.id)?.images ?? []
  const badge =
    status === 'handled'
      ? '用户提交的应用问题/建议 · 已处理记录'
      : `用户提交的应用问题/建议 · 待处理 ${countOpen(inbox.records)} 条`

  return (
    <ConsoleFrame title="问题反馈" badge={badge} notices={inbox.action}>
      <StatusFilter inbox={inbox} options={STATUS_FILTERS} value={status} onChange={setStatus} />
      <RecordList inbox={inbox} empty={entryOf(EMPTY_TEXTS, status) ?? '暂无反馈记录'}>
        {(record) => (
          <FeedbackCard record={record} inbox={inbox} onView={(index) => setViewed({ id: record._id, index })} />
        )}
      </RecordList>
      {viewed && images.length > 0 && (
        <ImageLightbox
          images={images}
          index={Math.min(viewed.index, images.length - 1)}
          onIndex={(index) => setViewed({ ...viewed, index })}
          onClose={() => setViewed(null)}
        />
      )}
    </ConsoleFrame>
  )
}
