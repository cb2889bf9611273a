import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { formatPercent } from '#kit/format.ts'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { type PracticeQuestion, practiceApi, type SimilarQuestion } from '#service/api/practiceApi.ts'
import { letteredOptions } from '../../card/answer/ChoiceOptions.tsx'
import { QuestionText } from '../../QuestionText.tsx'
import { Fold } from '../Fold.tsx'
import styles from './SimilarQuestionsCard.module.css'

const MOST_VARIANTS = 5

interface SimilarQuestionsCardProps {
  question: PracticeQuestion
  studentId?: string
}

/** Questions of old that are like this one, to try whether it was understood. */
export function SimilarQuestionsCard({ question, studentId }: SimilarQuestionsCardProps) {
  const [isOpen, setOpen] = useState(false)
  const [solved, setSolved] = useState<string | null>(null)
  const [variants, setVariants] = useState<SimilarQuestion[] | null>(null)
  const search = useAction()
  const loading = search.busy()
  const toggle = () => {
    setOpen(!isOpen)
    if (isOpen || variants || !studentId) return
    search.run(() => practiceApi.similar(studentId, question._id, MOST_VARIANTS), {
      reads: true,
      onDone: (found) => setVariants(found ?? []),
    })
  }
  return (
    <section className="card">
      <header className="card-head">
        <h2>举一反三:再做一道类似的</h2>
        <Button tone="soft" busy={loading} aria-expanded={isOpen} onClick={toggle}>
          {loading ? '查找中...' : isOpen ? '收起' : '找一道类似的'}
        </Button>
      </header>
      <p className="muted">
        按本题语义推荐<b>历史相似题</b>作为变式(不重新生成、不耗积分)。先尝试解答,再看答案与解析,检验是否真正掌握。
      </p>
      <ActionNotice of={search} />
      {isOpen && variants?.length === 0 && <p className="muted">暂无相似题(学习数据较少,或暂不可用)。</p>}
      {isOpen &&
        variants?.map((variant, index) => (
          <Variant
            key={variant._id}
            of={variant}
            number={index + 1}
            isSolved={variant._id === solved}
            onSolve={() => setSolved(variant._id === solved ? null : variant._id)}
          />
        ))}
    </section>
  )
}

interface VariantProps {
  of: SimilarQuestion
  number: number
  isSolved: boolean
  onSolve: () => void
}

function Variant({ of: variant, number, isSolved, onSolve }: VariantProps) {
  return (
    <article className={styles.variant}>
      <p className="row">
        <b>变式 {number}</b>
        <Chip>相似度 {formatPercent(variant.distance)}</Chip>
      </p>
      <QuestionText html={variant.content} />
      {letteredOptions(variant.options ?? []).map(({ letter, html }) => (
        <div key={letter} className={styles.option}>
          {letter}.<QuestionText html={html} />
        </div>
      ))}
      <Button small aria-expanded={isSolved} className={styles.solve} onClick={onSolve}>
        {isSolved ? '收起答案与解析' : '查看答案与解析'}
      </Button>
      {isSolved && (
        <>
          <p>
            <b>答案:</b> {variant.answer}
          </p>
          {variant.analysis && (
            <Fold open title="解析">
              <RichHtml html={variant.analysis} noSelect />
            </Fold>
          )}
        </>
      )}
    </article>
  )
}
