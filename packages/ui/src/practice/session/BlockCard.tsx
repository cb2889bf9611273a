import { type ReactNode, useState } from 'react'
import { useNavigate } from 'react-router'
import { openTreeAtTextbook } from '#capability/MoreLink.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { writeErrorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { NO_ANCHOR, type PracticeBlock } from './practiceBlock.ts'
import styles from './SupplyState.module.css'

const TOMORROW = '明天会自动恢复;上限由家长在「家长端 - 孩子管理」设定。'

const LOOKS: Record<PracticeBlock['kind'], { icon: string; hint: string }> = {
  balance: { icon: '💳', hint: '家长在「家长端 - 积分」充值后,点下方按钮即可继续,无需重新登录。' },
  study_time: { icon: '⏰', hint: TOMORROW },
  spend: { icon: '🧾', hint: TOMORROW },
  anchor_required: {
    icon: '📚',
    hint: '「教材同步视图」按孩子的教材目录列出每个课时与课标项,点一下就按那一项开始练;练过的项会显示掌握度与还差哪些练习。',
  },
  remediation_done: { icon: '🎯', hint: '错题重练是一题一练:同一道变式题不重复做,换一道新的才算真练会。' },
  remediation_locked: {
    icon: '⏳',
    hint: '相似题按自然日安排:当天上传的卷子当天不练,每道题每天一次机会。今天可以先回卷子看错题分析。',
  },
}

interface BlockCardProps {
  studentId: string
  block: PracticeBlock
  /** The paper that the visit belongs to. */
  paperPath: string
  onRetry: () => void
}

/** Why there is no question now, and what can be done about it. */
export function BlockCard({ studentId, block, paperPath, onRetry }: BlockCardProps) {
  const { kind, title, next } = block
  const [text, setText] = useState(block.text)
  const navigate = useNavigate()
  const leave = (path: string) => firstClick(() => navigate(path))
  const goToTextbook = () => {
    openTreeAtTextbook()
    navigate('/capability-tree')
  }
  const actions: Partial<Record<PracticeBlock['kind'], ReactNode>> = {
    balance: (
      <Button tone="primary" onClick={onRetry}>
        已充值,重新检测
      </Button>
    ),
    anchor_required: (
      <>
        {block === NO_ANCHOR && (
          <Button tone="primary" onClick={leave('/plans')}>
            去学习计划
          </Button>
        )}
        <Button tone={block === NO_ANCHOR ? undefined : 'primary'} onClick={firstClick(goToTextbook)}>
          去教材同步视图选题
        </Button>
      </>
    ),
    remediation_done: <NextVariant studentId={studentId} next={next} onText={setText} onMade={onRetry} />,
    remediation_locked: (
      <Button tone="primary" onClick={leave(paperPath)}>
        回试卷看错题分析
      </Button>
    ),
  }
  return (
    <section className={`card ${styles.state}`} role="status">
      <span className={styles.icon} aria-hidden>
        {LOOKS[kind].icon}
      </span>
      <h2>{title}</h2>
      <p>{text}</p>
      <p className="small">{LOOKS[kind].hint}</p>
      <div className={styles.actions}>
        {actions[kind]}
        <Button onClick={leave('/')}>返回首页</Button>
      </div>
    </section>
  )
}

interface NextVariantProps {
  studentId: string
  next: PracticeBlock['next']
  onText: (text: string) => void
  onMade: () => void
}

function NextVariant({ studentId, next, onText, onMade }: NextVariantProps) {
  const action = useAction()
  const making = action.busy()
  const make = ({ rowId, paperId }: NonNullable<PracticeBlock['next']>) =>
    action.run(() => examPapersApi.generateRemediation(studentId, paperId, { questionIds: [rowId] }), {
      onDone: ({ generated, skipped }) => {
        if (generated !== false) return onMade()
        const reason = skipped?.[0]?.reason?.trim()
        onText(reason ? `这次没出成：${reason}` : '这次没出成，过一会儿再试一次。')
      },
      onFailed: (failure) => {
        const message = writeErrorText(failure, '')
        onText(message ? `再出一道失败：${message}` : '再出一道失败，过一会儿再试一次。')
      },
    })
  return (
    <Button
      tone="primary"
      busy={making}
      disabled={!next?.rowId || !next.paperId}
      onClick={firstClick(() => next && make(next))}
    >
      {making ? '正在出题…' : '再出一道类似题'}
    </Button>
  )
}
