import { entryOf } from '#domain/lookup.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { formatAmount } from '#kit/format.ts'
import type { FeedbackRecord } from '#service/api/feedbackApi.ts'
import { formatMinuteTime } from '../../shared/times.ts'
import styles from '../feedback.module.css'
import { MarkHandledButton, StatusChip } from '../pieces.tsx'
import { RewardGrantRow } from '../RewardGrantRow.tsx'
import type { Inbox } from '../useInbox.ts'
import { pictureAddress } from './pictures.ts'
import { Thumbnail } from './Thumbnail.tsx'

export const FEEDBACK_CATEGORY_BADGES = {
  bug: '🐞 问题',
  suggestion: '💡 建议',
  rights: '⚖️ 权利申诉',
  complaint: '🛡 投诉举报',
  other: '📝 其他',
}

interface FeedbackCardProps {
  record: FeedbackRecord
  inbox: Inbox
  onView: (index: number) => void
}

export function FeedbackCard({ record, inbox, onView }: FeedbackCardProps) {
  const { _id: id, category, submitCharge = 0, rightsType, contact } = record
  const [roles, images] = [record.roles ?? [], record.images ?? []]
  const isOpen = record.status === 'open'
  const role = roles.includes('parent') ? '家长' : roles.includes('student') && '学生'
  return (
    <Card className={classes(styles.record, isOpen && styles.open)}>
      <div className="row">
        <span className="small">{formatMinuteTime(record.createdAt)}</span>
        <Chip tone={isOpen ? 'warn' : 'plain'}>{entryOf(FEEDBACK_CATEGORY_BADGES, category) ?? category}</Chip>
        <Chip>{record.userName || record.userId}</Chip>
        {role && <span className="small">{role}</span>}
        {submitCharge > 0 && (
          <Chip title="提交这条反馈时从家庭账户扣除的积分">提交扣 {formatAmount(submitCharge)} 积分</Chip>
        )}
        <span className={styles.end}>
          <StatusChip status={record.status} handledAt={record.handledAt} />
        </span>
      </div>
      <p className={styles.words}>{record.content}</p>
      {category === 'rights' && (
        <div className={styles.box}>
          <p>
            <b>权利人:</b> {record.claimant || '未填写'}
            {rightsType && (
              <>
                {' '}
                <b>权利类别:</b> {rightsType}
              </>
            )}
          </p>
        </div>
      )}
      {images.length > 0 && (
        <div className="row">
          {images.map((image, index) => (
            <Thumbnail
              key={index}
              address={pictureAddress(image)}
              alt={`附件 ${index + 1}`}
              onClick={() => onView(index)}
            />
          ))}
        </div>
      )}
      {contact && <p className="small">📞 联系方式: {contact}</p>}
      <div className={classes('row', styles.foot)}>
        <RewardGrantRow inbox={inbox} id={id} reward={record.reward} offersBeans={roles.includes('student')} />
        <span className={styles.end}>
          {isOpen ? <MarkHandledButton inbox={inbox} id={id} /> : <span className="small">已处理完毕</span>}
        </span>
      </div>
    </Card>
  )
}
