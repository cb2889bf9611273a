/*
 * Draws the home page's cards that send the pupil onward: the suggested next step, alerts about
 * handwritten material, and today's list of tasks. The choices are made in nextSteps, which
 * supplies the stage, turns papers into alerts and gives each task its route. The components here
 * hold no state; they lay out what they are given and pass a retry back to the page.
 */
import { ChevronRight, CircleAlert, Files } from 'lucide'
import { Link } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import type { DayPlan } from '#service/api/plansApi.ts'
import { MoreLink } from '../MoreLink.tsx'
import { type MaterialAlert, materialAlertsOf, planTaskRoute, type Stage, type UndoneTask } from './nextSteps.ts'
import styles from './StudentHomePage.module.css'

/**
 * Pairs of label and path. The path is also the React key, so it must not occur twice.
 */
const DASHBOARD_EXITS = [
  ['我的手写题', '/exam-papers'],
  ['错题本', '/mistake-book'],
  ['专项训练', '/training'],
  ['词汇积累', '/vocab'],
]

export function StageCard({ stage: { chip, title, description, button, to } }: { stage: Stage }) {
  return (
    <Card>
      <div className="row spread">
        <div className={styles.stage}>
          <Chip tone="on">{chip}</Chip>
          <h2>{title}</h2>
          <p className="muted">{description}</p>
        </div>
        <ButtonLink tone="primary" to={to}>
          {button}
        </ButtonLink>
      </div>
    </Card>
  )
}

interface AlertsProps {
  papers: readonly ExamPaper[]
  failed: boolean
  onRetry: () => void
}

export function MaterialAlerts({ papers, failed, onRetry }: AlertsProps) {
  const alerts = materialAlertsOf(papers)
  // A failed load has to be tested as well: the page then passes an empty list, and without this
  // test the card with its retry button would vanish.
  if (!failed && alerts.length === 0) return null
  return (
    <Card>
      {failed ? (
        <button type="button" className={styles.line} onClick={onRetry}>
          <AlertText tone="warn" title="手写题材料清单暂时读不到" sub="这不代表你已经处理完了" action="重试" />
        </button>
      ) : (
        alerts.map((alert) => (
          <Link key={alert.title} to="/exam-papers" className={styles.line}>
            <AlertText {...alert} />
          </Link>
        ))
      )}
    </Card>
  )
}

function AlertText({ tone, title, sub, action }: MaterialAlert) {
  return (
    <>
      <span className={styles.sign} data-tone={tone}>
        <Icon of={tone === 'warn' ? CircleAlert : Files} />
      </span>
      <span className={styles.lineText}>
        <b>{title}</b>
        <span className="small">{sub}</span>
      </span>
      <span className={styles.action}>
        {action}
        <Icon of={ChevronRight} size={14} />
      </span>
    </>
  )
}

export function TodayListCard({ plan, undone }: { plan: DayPlan | null; undone: readonly UndoneTask[] }) {
  // The text matters only when nothing is undone. This default then means that the plan has tasks
  // and their time is met; the two cases below cover a missing plan and a plan without tasks.
  let emptyLine = '今天各科的时长都达标了'
  if (!plan) emptyLine = '今日计划生成中 · 登录后系统自动生成(ADR-016)'
  else if (!plan.tasks?.length) emptyLine = '今天还没有计划任务 · 去计划页看看'
  return (
    <Card title="今天的清单" actions={<MoreLink to="/plans">查看本周计划</MoreLink>}>
      {undone.length === 0 && <p className="muted">{emptyLine}</p>}
      {undone.slice(0, 2).map((task, index) => {
        // The first undone task is set in bold and marked as coming next, the second is plain.
        // Further ones are only counted: with five undone, the line below the list says 3.
        const Text = index === 0 ? 'b' : 'span'
        return (
          <Link key={index} to={planTaskRoute(task)} className={styles.line}>
            <span className="muted">{task.start}</span>
            <span className={`row ${styles.task}`}>
              {index === 0 && <Chip tone="on">接下来</Chip>}
              <Text>
                {task.subject} · {task.content}
              </Text>
            </span>
            <span className="small">{task.durationMinutes} 分钟</span>
          </Link>
        )
      })}
      {undone.length > 2 && <p className="small">还有 {undone.length - 2} 个任务</p>}
      <nav className={`row ${styles.exits}`} aria-label="更多学习入口">
        {DASHBOARD_EXITS.map(([label, to]) => (
          <ButtonLink key={to} to={to} small>
            {label}
          </ButtonLink>
        ))}
      </nav>
    </Card>
  )
}
