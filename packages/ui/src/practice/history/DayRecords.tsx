import { useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { buildRequirementSessionUrl, type RequirementContext } from '#kit/sessionLinks.ts'
import type { AttemptCurriculum, AttemptHistoryItem } from '#service/api/attemptsApi.ts'
import { classicsApi } from '#service/api/classicsApi.ts'
import { sentenceApi } from '#service/api/sentenceApi.ts'
import { useAuth } from '#service/session.tsx'
import { DefectProbeCard } from '../feedback/next/DefectProbeCard.tsx'
import { AttemptRow } from './AttemptRow.tsx'
import { ATTEMPT_SOURCES, type HistoryMode } from './attemptSources.ts'
import { subjectOf } from './attemptTexts.ts'
import { DaySummaryCard } from './DaySummaryCard.tsx'
import { emptyDayText, subjectCounts } from './daySummary.ts'
import { AttemptDetailPanel } from './detail/AttemptDetailPanel.tsx'
import { ClassicsActivitySection } from './english/ClassicsActivitySection.tsx'
import { SentenceActivitySection } from './english/SentenceActivitySection.tsx'
import styles from './history.module.css'

interface Whose {
  mode: HistoryMode
  studentId: string
}

const NOTES = [
  '状态点：绿 = 答对 · 琥珀 = 差一点 / 部分正确 · 红 = 答错 · 灰空心 = 未记录（仅历史数据）\u3000|\u3000本题用时优先取「真实作答时长」 （题目展示 → 提交）',
  '琥珀档 = 本题**判定为错但已拿到部分分**（ADR-067 题型给分口径：按空数比例 / 选对项数 / 关键点命中率算分）。答对率仍按判定口径统计，与能力树一致 —— 两件事不混为一谈。',
  '仅当旧数据缺失真实作答时长时，才回退服务端耗时（题目生成 → 提交，预生成题可能跨天虚高）。',
  '「未审题」指本题未做审题标注，其证据调节系数取最低档（M16 / ADR-006 / ADR-025）——这是行为信号，不是错误判定。',
  '标「逐句精读」的记录：题干本身就是原文那句，**结构上没有审题环节**（M51 / ADR-070 §7.3）， 既不计入「未审题」，其审题调节系数取中性档（不奖不罚）。',
]

const readOf = <T,>({ current, loading, error, reload }: AsyncData<T>) => ({
  data: current,
  loading,
  error,
  onRetry: reload,
})

/** All that one pupil did on one day. */
export function DayRecords({ mode, studentId, day }: Whose & { day: string }) {
  const isOwn = mode === 'user'
  const history = useAsyncData(
    async () => (await ATTEMPT_SOURCES[mode].attempts(studentId, day)) ?? [],
    [mode, studentId, day],
  )
  const classics = useAsyncData(
    async () => (isOwn ? classicsApi.activity(studentId, day) : null),
    [isOwn, studentId, day],
  )
  const sentences = useAsyncData(
    async () => (isOwn ? sentenceApi.activity(studentId, day) : null),
    [isOwn, studentId, day],
  )
  const [subject, setSubject] = usePersistentState('attemptHistory.subject', 'all')
  useResetInvalidChoice(subject, setSubject, history.current && ['all', ...history.current.map(subjectOf)], 'all')

  const attempts = history.data ?? []
  const shown = attempts.filter((attempt) => subject === 'all' || subjectOf(attempt) === subject)
  const emptyText = emptyDayText({
    isToday: day === todayKey(),
    hasClassics: Boolean(classics.current?.items?.length),
    hasSentences: Boolean(sentences.current?.items?.length),
  })

  return (
    <>
      {attempts.length > 0 && (
        <div className={styles.day} data-stale={history.stale || undefined}>
          <div className="row">
            <ChipButton on={subject === 'all'} onClick={() => setSubject('all')}>
              全部 {attempts.length}
            </ChipButton>
            {subjectCounts(attempts).map(([name, count]) => (
              <ChipButton key={name} on={subject === name} onClick={() => setSubject(name)}>
                {name} {count}
              </ChipButton>
            ))}
            <span className="small">切换学科后，下方统计与列表同步按该学科重新计算</span>
          </div>
          <DaySummaryCard attempts={shown} scope={subject === 'all' ? '全部学科' : subject} />
        </div>
      )}
      {history.loading && <LoadingState label="加载答题记录..." />}
      {history.error && <LoadErrorState message={history.error} onRetry={history.reload} />}
      {!history.loading && !history.error && shown.length === 0 && (
        <Card>
          {attempts.length === 0 ? (
            <EmptyState title={`${day} 暂无作答记录`} description={emptyText} />
          ) : (
            <EmptyState title={`${subject} · 当日暂无作答记录`} description="可切换其他学科或「全部」查看。" />
          )}
        </Card>
      )}
      {shown.length > 0 && (
        <div className={styles.day} data-stale={history.stale || undefined}>
          <AttemptList key={day} attempts={shown} mode={mode} studentId={studentId} onSettled={history.refresh} />
        </div>
      )}
      {isOwn && <ClassicsActivitySection {...readOf(classics)} />}
      {isOwn && <SentenceActivitySection {...readOf(sentences)} />}
      {shown.length > 0 && (
        <div className={styles.notes}>
          {NOTES.map((note) => (
            <p key={note}>{note}</p>
          ))}
        </div>
      )}
    </>
  )
}

interface Settling {
  /** A follow-up has decided how an answer counts. */
  onSettled: () => void
}

function AttemptList({ attempts, ...whose }: Whose & Settling & { attempts: AttemptHistoryItem[] }) {
  const [openId, setOpenId] = useState<string | null>(null)
  return (
    <Card title="作答明细" note={`共 ${attempts.length} 题 · 按提交时间倒序 · 用时为真实作答时长（题目展示 → 提交）`}>
      <ul className={styles.records}>
        {attempts.map((attempt) => (
          <AttemptRow
            key={attempt.id}
            attempt={attempt}
            open={attempt.id === openId}
            onToggle={() => setOpenId(attempt.id === openId ? null : attempt.id)}
          >
            <OpenAttempt {...whose} attemptId={attempt.id} />
          </AttemptRow>
        ))}
      </ul>
    </Card>
  )
}

const contextOf = ({ reqId, shortName }: AttemptCurriculum): RequirementContext => ({
  scope: { scopeType: 'req', reqId },
  label: shortName,
})

function OpenAttempt({ mode, studentId, attemptId, onSettled }: Whose & Settling & { attemptId: string }) {
  const { isStudent } = useAuth()
  const detail = useAsyncData(
    () => ATTEMPT_SOURCES[mode].attemptDetail(studentId, attemptId),
    [mode, studentId, attemptId],
  )
  const [isAnswering, setAnswering] = useState(false)
  const context = detail.data?.curriculum && contextOf(detail.data.curriculum)
  const again = isStudent && buildRequirementSessionUrl(context)
  const settle = () => {
    detail.refresh()
    onSettled()
  }
  return (
    <>
      {isAnswering ? (
        <DefectProbeCard attemptId={attemptId} onEnd={settle} requirementContext={context} />
      ) : (
        isStudent &&
        detail.data?.evidenceStatus === 'pending' && (
          <Notice tone="warn">
            <span className="row spread">
              这道题还没有计分：回答几个追问，说清你的想法，就能定下来。
              <Button small onClick={() => setAnswering(true)}>
                去回答追问
              </Button>
            </span>
          </Notice>
        )
      )}
      <AttemptDetailPanel {...readOf(detail)} reportStudentId={studentId} canReport={mode === 'user'} />
      {/* The mistake book sends here whoever wants to do a question again. */}
      {again && (
        <p>
          <ButtonLink small to={again}>
            再练这一项
          </ButtonLink>
        </p>
      )}
    </>
  )
}
