import { MorphemePool } from '#english/MorphemeCard.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { ChildView } from '#kit/data/ChildView.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatOneDecimal } from '#kit/format.ts'
import { monthDayClock } from '../dates.ts'
import { levelLabel } from '../levels.ts'
import styles from './estimate.module.css'
import { type Figures, figuresOf, parentConclusion } from './figures.ts'
import { LevelCard } from './LevelCard.tsx'
import { Overview } from './Overview.tsx'
import { useVocabularyReport } from './useEstimates.ts'
import { WordPanels } from './WordPanels.tsx'

export function ParentVocabPage() {
  return <ChildView>{(kid) => <ChildVocabulary key={kid._id} studentId={kid._id} />}</ChildView>
}

function ChildVocabulary({ studentId }: { studentId: string }) {
  const { report, recomputing } = useVocabularyReport(studentId)

  const page = (figures: Figures) => (
    <>
      <div>
        <PageHead
          title="单词积累"
          note={`英语词汇掌握量评估${figures.estimatedAt ? ` · 估计更新于 ${monthDayClock(figures.estimatedAt)}` : ''}`}
        />
        <p className="small">提示:做题量越大,以下评估的参考意义越大。</p>
      </div>
      <Overview figures={figures} format={String} conclusion={parentConclusion(figures)}>
        <Stat label="词库总量" value={figures.overall.N} />
        <Stat label="已测得(有证据)" value={figures.measured} />
        <Stat label="已掌握(≥70)" value={figures.mastered} />
      </Overview>
      <div className={styles.levels}>
        {figures.levels.map((entry) => (
          <LevelCard
            key={entry.level}
            entry={entry}
            unestimated={`尚未估算。进入学习后可对${levelLabel(entry.level)}词汇做分层抽样估计。`}
            basis={({ measuredCount }) => ` · 实测 ${measuredCount ?? 0} 词`}
            {...recomputing(entry.level)}
          />
        ))}
      </div>
      <WordPanels
        figures={figures}
        noWeak={{ title: '暂无薄弱词', description: '孩子英语词汇掌握良好,或尚未积累足够的评估数据。' }}
        noDue={{ title: '暂无到期复习', description: '当前没有需要紧急复习的已到期单词。' }}
        formatScore={formatOneDecimal}
      />
      <Card
        title="构词法 · 词根词缀"
        note="课标要求「通过识别词根、词缀理解生词」。这里选一个词素,看它的含义、变体与同族词。"
      >
        <MorphemePool studentId={studentId} />
      </Card>
    </>
  )

  return (
    <div className="page">
      <Loaded of={report} label="正在统计词汇量..." blank>
        {(data) =>
          data ? (
            page(figuresOf(data))
          ) : (
            <>
              <PageHead title="单词积累" />
              <EmptyState title="孩子尚未进行英语词汇相关学习,暂无评估数据。" />
            </>
          )
        }
      </Loaded>
    </div>
  )
}
