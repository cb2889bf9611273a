import type { ReactNode } from 'react'
import { SCHOOL_SYSTEM_LABELS } from '#domain/school.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { childGradeText, highestGrade, stageName, systemChoiceOf } from '../childProfile.ts'
import { NO_TEXTBOOKS, textbookSummary } from '../editions/provinces.ts'
import styles from './children.module.css'

export type ChildTask = 'system' | 'advance' | 'limits' | 'time' | 'textbooks' | 'password' | 'remove'

interface ChildRowProps {
  child: StudentProfile
  isCurrent: boolean
  /** The dialog waits for the newest list. */
  isOpening: (task: ChildTask) => boolean
  onOpen: (task: ChildTask) => void
}

export function ChildRow({ child, isCurrent, isOpening, onOpen }: ChildRowProps) {
  const system = systemChoiceOf(child)
  const isAtTop = child.grade >= highestGrade(system)
  const subjects = child.subjects ?? []
  const textbooks = textbookSummary(child)
  const opens = (task: ChildTask) => ({ small: true, 'aria-busy': isOpening(task), onClick: () => onOpen(task) })

  return (
    <li className={styles.child} aria-label={child.name}>
      <div className={styles.who}>
        <FramedAvatar className={styles.avatar} frame={child.avatarFrame} avatar={child.avatar} name={child.name} />
        <div>
          <div className="row">
            <h3>{child.name}</h3>
            {isCurrent && <Chip tone="on">当前</Chip>}
            {system !== 'university' && <Chip>{SCHOOL_SYSTEM_LABELS[system]}</Chip>}
          </div>
          <p className="small">
            {stageName(child.stage)} · {childGradeText(child)}
          </p>
        </div>
      </div>

      <dl className={styles.status}>
        <Cell label="每日时长" usual="未设置">
          {child.dailyLimitEnabled && `${child.dailyLimitMinutes ?? 0} 分钟`}
        </Cell>
        <Cell label="每日消费" usual="未设置">
          {child.dailySpendLimitEnabled && `${child.dailySpendLimitCredits ?? 0} 积分`}
        </Cell>
        <Cell label="学科启用">
          <i className={styles.dot} data-ready={subjects.length > 0} />
          {subjects.length > 0 ? `${subjects.filter(({ enabled }) => enabled).length} 个已启用` : '待配置'}
        </Cell>
        <Cell label="宠物" usual="开启">
          {child.petEnabled === false && '已关闭'}
        </Cell>
      </dl>

      <div className={styles.tasks}>
        <Button {...opens('system')}>学制</Button>
        <Button
          {...opens('advance')}
          disabled={isAtTop}
          title={isAtTop ? '已到最高学年' : '学年 +1;11 项能力将按系数衰减,为新学年腾出成长空间'}
        >
          {isAtTop ? '已至最高学年' : '升学年'}
        </Button>
        <Button {...opens('limits')}>使用限制</Button>
        <Button {...opens('time')}>学科与时间</Button>
        <Button
          {...opens('textbooks')}
          className={textbooks === NO_TEXTBOOKS ? styles.wanting : undefined}
          title={`当前:${textbooks} —— 逐学科选择孩子实际使用的教材版本`}
        >
          学科教材
        </Button>
        <Button {...opens('password')} title="重设孩子的登录密码(孩子账号没有手机号,无法用短信找回)">
          重置密码
        </Button>
        <Button {...opens('remove')} tone="danger">
          删除
        </Button>
      </div>
    </li>
  )
}

/** Without a value of its own it shows the usual state, dimmed. */
function Cell({ label, usual, children }: { label: string; usual?: string; children: ReactNode }) {
  return (
    <div>
      <dt className="small">{label}</dt>
      <dd>{children ? <b>{children}</b> : <span className="muted">{usual}</span>}</dd>
    </div>
  )
}
