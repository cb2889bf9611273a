import { type ReactNode, useContext } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { KnowledgeExplain, KnowledgeGap, PaperRemediationLoop } from '#service/api/examPapersApi.ts'
import { monthDayLabel } from '../../paperDates.ts'
import { ANSWER_LOCK_TEXT, isGapLocked, LockedQuestions } from '../answerLock.ts'
import { Fold, Message } from '../pieces.tsx'
import { type RequirementStart, TrainingStatusChip } from './CurriculumMatchCard.tsx'
import styles from './requirements.module.css'
import { useKnowledgeExplain } from './useKnowledgeExplain.ts'

const CLUSTER_PARTS = [
  ['what', '是什么：'],
  ['why', '为什么会错：'],
  ['how', '怎么做：'],
  ['example', '拿这道题看：'],
  ['drill', '怎么练：'],
] as const

interface RequirementCardProps extends RequirementStart {
  studentId: string
  paperId: string
  gaps: KnowledgeGap[]
  explain?: KnowledgeExplain
  loop?: PaperRemediationLoop
}

function summaryOf(gaps: KnowledgeGap[], knowledge: PaperRemediationLoop['knowledge']): string {
  const line = `逐题定位到「具体哪个动作」，共涉及 ${gaps.reduce((sum, gap) => sum + gap.wrongCount, 0)} 道错题`
  if (!knowledge?.total) return line
  const { done, total, pending } = knowledge
  return `${line} · 已通过升级考 ${done}/${total}${pending > 0 ? `（还差 ${pending} 项）` : ''}`
}

/** The knowledge that the paper showed to be missing, and how to learn it. */
export function RequirementCard({ studentId, paperId, gaps, explain, loop, ...start }: RequirementCardProps) {
  const locked = useContext(LockedQuestions)
  const { clusters, isOldScope, openKeys, setOpenKeys, explaining, error, explainKnowledgeGaps } = useKnowledgeExplain(
    studentId,
    paperId,
    gaps,
    explain,
  )
  if (gaps.length === 0) return null
  const knowledge = loop?.knowledge
  const hasClusters = clusters.length > 0
  const isAllOpen = clusters.every(({ key }) => openKeys.includes(key))
  const isExplained = (gap: KnowledgeGap) => !isGapLocked(gap, locked) && clusters.some(({ key }) => key === gap.key)

  function explanationOf(gap: KnowledgeGap) {
    const cluster = clusters.find(({ key }) => key === gap.key)
    if (!cluster && explaining) return <p className="small">正在讲这一条…</p>
    if (!cluster) return hasClusters && <p className="small">这一处的讲解没生成出来，点「重新讲一遍」会把缺的补上。</p>
    return (
      <Fold
        className={styles.explanation}
        summary={cluster.title ? `怎么学这一条 · ${cluster.title}` : '怎么学这一条'}
        open={openKeys.includes(gap.key)}
        onToggle={({ currentTarget: { open } }) =>
          setOpenKeys((keys) => [...keys.filter((key) => key !== gap.key), ...(open ? [gap.key] : [])])
        }
      >
        {CLUSTER_PARTS.filter(([part]) => cluster[part]).map(([part, label]) => (
          <p key={part} className="keep-lines">
            <b>{label}</b>
            {cluster[part]}
          </p>
        ))}
      </Fold>
    )
  }

  const actions = (
    <>
      {gaps.some(isExplained) && (
        <Button small onClick={() => setOpenKeys(() => (isAllOpen ? [] : clusters.map(({ key }) => key)))}>
          {isAllOpen ? '收起全部讲解' : '展开全部讲解'}
        </Button>
      )}
      <Button small disabled={explaining} onClick={() => explainKnowledgeGaps(hasClusters)}>
        {explaining ? '正在讲…' : '重新讲一遍'}
      </Button>
    </>
  )

  return (
    <Card title={`知识没掌握 · ${gaps.length} 处`} note={summaryOf(gaps, knowledge)} actions={actions}>
      {knowledge && knowledge.total > 0 && knowledge.promotionEnabled !== true && (
        <p className="small">
          当前没有开启难度基数（`base_level_enabled` 关着）⇒ 升级考不会触发，这一栏只能停在「未通过」。
        </p>
      )}
      {explaining && (
        <Notice>{`正在逐处生成 ${gaps.length} 处讲解（每 4 处一批，同时跑 3 批），全部讲完再一起显示，稍等一会儿。`}</Notice>
      )}
      {!explaining && isOldScope && (
        <Notice>这份讲解是按旧口径生成的（只讲了前几处），已自动补讲其余的；没补齐就点「重新讲一遍」。</Notice>
      )}
      <Message of={error} />
      {gaps.map((gap) => (
        <Gap key={gap.key} gap={gap} row={loop?.knowledgeRows?.find(({ reqId }) => reqId === gap.reqId)} {...start}>
          {isGapLocked(gap, locked) ? (
            <p className="muted">🔒 {ANSWER_LOCK_TEXT}</p>
          ) : (
            <>
              <Evidence texts={gap.evidence ?? []} />
              {explanationOf(gap)}
            </>
          )}
        </Gap>
      ))}
      <p className="small">
        只列「知识/方法不会」的题；审题看错、抄错数、最后一步算错的题不在这里（它们在「错因」里）。
        {gaps.every(isExplained) && (
          <>
            {' '}
            每一处都已有讲解（自动生成、只用这份卷子的错题举例），默认收起 —— 点标题看这一条，或「展开全部讲解」
            {start.canPractice && '；点「学这一条」直接进这条课标的练习'}。
          </>
        )}
      </p>
    </Card>
  )
}

interface GapProps extends RequirementStart {
  gap: KnowledgeGap
  /** The requirement's place in the practice loop. */
  row?: { status: string; passedAt?: string }
  children: ReactNode
}

function Gap({ gap, row, canPractice, onStart, children }: GapProps) {
  const { reqId, shortName, point, elementText } = gap
  const isPassed = row?.status === 'done'
  const furtherPoints = (gap.points ?? []).slice(1)
  return (
    <div className={styles.entry}>
      <div className="row spread">
        <div className="row">
          <h3>{elementText || point}</h3>
          <TrainingStatusChip status={gap.trainingStatus} />
          {gap.questionNos?.length ? <span className="small">第 {gap.questionNos.join('、')} 题</span> : null}
          {isPassed && <Chip tone="ok">✓ 已通过升级考{row.passedAt && ` · ${monthDayLabel(row.passedAt)}`}</Chip>}
          {row && !isPassed && <Chip>未通过升级考</Chip>}
        </div>
        <div className="row">
          <span className="small">涉及 {gap.wrongCount} 题</span>
          {canPractice && !isPassed && (
            <Button
              tone="soft"
              small
              title={`进入「${shortName}」的课标项练习；把基数练到门槛后会触发升级考，通过即完成`}
              onClick={() => onStart(reqId, shortName)}
            >
              {row ? '去练这一条 →' : '学这一条 →'}
            </Button>
          )}
        </div>
      </div>
      <p>
        缺的是：<b>{point}</b>
        {elementText && <span className="muted">（课标条目：{shortName}）</span>}
      </p>
      {furtherPoints.length > 0 && <p className="muted">同一条要素下还出现过：{furtherPoints.join('；')}</p>}
      {children}
    </div>
  )
}

function Evidence({ texts }: { texts: string[] }) {
  if (texts.length === 0) return null
  return (
    <Fold summary={`学生实际错法（${texts.length} 条）`}>
      {texts.map((text, place) => (
        <p key={place}>{text}</p>
      ))}
    </Fold>
  )
}
