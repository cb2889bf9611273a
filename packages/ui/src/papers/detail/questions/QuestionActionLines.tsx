import { Button } from '#kit/controls/Button.tsx'
import type { PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { ANSWER_LOCK_TEXT } from '../answerLock.ts'
import { Message } from '../pieces.tsx'
import type { QuestionState } from './questionState.ts'
import styles from './questions.module.css'
import type { QuestionActions } from './useQuestionActions.ts'

interface RejudgeLineProps {
  q: PaperQuestionRow
  state: QuestionState
  actions: QuestionActions
  isExplained: boolean
  onExplain: () => void
}

function rejudgeHint({ answersLocked, explainBlocked, explainable }: QuestionState): string {
  if (answersLocked) return ANSWER_LOCK_TEXT
  if (explainBlocked) return '讲解要先练这道错题的相似题，再打开。'
  return explainable
    ? '两颗都只作用于这一题（约 10–30 秒）：不重传照片，也不动别的题。'
    : '只重判这一题（约 10–30 秒）：不重传照片，也不动别的题。'
}

/** Has a wrong question judged again, or explained. */
export function RejudgeLine({ q, state, actions, isExplained, onExplain }: RejudgeLineProps) {
  const { main, reanalysis } = actions
  const { answersLocked, explainBlocked } = state
  const explainHint = isExplained
    ? '按你这次的错因，把这一道题讲清楚（已生成过，点开直接回看）'
    : '按你这次的错因，把这一道题讲清楚（首次点击生成，约 10–30 秒）'
  return (
    <>
      <div className={styles.offer}>
        <Button
          small
          disabled={reanalysis.busy() || main.busy() || answersLocked}
          title={
            answersLocked
              ? '先把这道错题的相似题练一遍：练完这里会显示判题结果，也才能重新分析'
              : '只把这一题重新判一次：不重传照片、不重新识别、不动同一份卷子的其它题'
          }
          onClick={actions.reanalyzeOneQuestion}
        >
          {reanalysis.busy() ? '正在重新分析…' : '重新分析这一题'}
        </Button>
        {state.explainable && (
          <Button
            tone="soft"
            small
            className="exam-explain-go"
            disabled={main.busy() || explainBlocked}
            title={explainBlocked ? q.gate?.explainBlockText || '先练一道这道错题的相似题，再听讲解' : explainHint}
            onClick={onExplain}
          >
            讲讲这道题
          </Button>
        )}
        <span className="small">{rejudgeHint(state)}</span>
      </div>
      <Message of={reanalysis.notice} />
    </>
  )
}

const PARENTS_CHOICES = [
  ['correct', '这题做对了'],
  ['wrong', '这题做错了'],
  ['blank', '其实没作答'],
] as const

const PUPILS_CHOICES = [['wrong', '这题其实做错了']] as const

interface ReviseLineProps {
  actions: QuestionActions
  canRevise: boolean
  canLower: boolean
}

/** A parent sets any verdict; the pupil can only lower one. */
export function ReviseLine({ actions: { main, reviseQuestionOutcome }, canRevise, canLower }: ReviseLineProps) {
  if (!canRevise && !canLower) {
    return (
      <p className="small">
        「错」改成「对」由家长确认。如果觉得 AI 判错了，先点上面的「这题做对了」通知家长；
        拿不准是识别错还是判分错，也可以先用「重新识别」/「重新分析这一题」让 AI 再看一遍。
      </p>
    )
  }
  return (
    <div className={styles.section}>
      <div className="row">
        <span>判错了？改一下：</span>
        {(canRevise ? PARENTS_CHOICES : PUPILS_CHOICES).map(([outcome, label]) => (
          <Button key={outcome} small disabled={main.busy()} onClick={() => reviseQuestionOutcome(outcome)}>
            {label}
          </Button>
        ))}
        <Message of={main.notice} />
      </div>
      <p className="small">
        {canRevise
          ? '改判只改变「对/错」与整卷统计；错因仍是分析产物，不会跟着改。 只有「原来是做对、现在改成做错」且这道题还没有课标归属时，会顺手补一次课标归属 （补不上就按「题目本身」练，不硬凑一条）。'
          : '标成做错之后，这道题会进错题集与错题练习。改成「对」要由家长确认。'}
      </p>
    </div>
  )
}
