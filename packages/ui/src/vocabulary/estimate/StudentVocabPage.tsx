import { useEffect, useState } from 'react'
import { MorphemePool } from '#english/MorphemeCard.tsx'
import { MorphemeLegend } from '#english/MorphemeText.tsx'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatInteger, grouped } from '#kit/format.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import type { VocabLevel } from '#service/api/vocabularyApi.ts'
import { useAuth } from '#service/session.tsx'
import { MarkedWord } from '../MarkedWord.tsx'
import { CheckPanel } from '../probes/CheckPanel.tsx'
import styles from './estimate.module.css'
import { type Figures, figuresOf, finePercent, noDueWordsText, noWeakWordsText, pupilConclusion } from './figures.ts'
import { Overview } from './Overview.tsx'
import { useLevelDetails, useVocabularyReport } from './useEstimates.ts'
import { VocabLevelCard } from './VocabLevelCard.tsx'
import { WordPanels } from './WordPanels.tsx'

export function StudentVocabPage() {
  const { studentId } = useAuth()
  if (!studentId) return <EmptyState title="暂无可查看的学生档案" description="请先完成学生档案初始化。" />
  return <Vocabulary key={studentId} studentId={studentId} />
}

function Vocabulary({ studentId }: { studentId: string }) {
  const { baselines, trends, refresh } = useLevelDetails(studentId)
  const { report, recomputing } = useVocabularyReport(studentId, refresh)
  const [checked, setChecked] = useState<VocabLevel | null>(null)

  useEffect(() => {
    for (const { level, estimate } of report.data?.levels ?? []) if (estimate) void refresh(level)
  }, [report.data, refresh])

  /** Words that are judged already are not dropped unasked. */
  const check = async (level: VocabLevel | null) => {
    if (await settleUnsaved()) setChecked(level)
  }
  const toggleCheck = (level: VocabLevel) => {
    void check(checked === level ? null : level)
    void refresh(level)
  }

  const page = (figures: Figures) => (
    <>
      <Summary figures={figures} />
      <div className={styles.levels}>
        {figures.levels.map((entry) => (
          <VocabLevelCard
            key={entry.level}
            entry={entry}
            trend={trends[entry.level] ?? []}
            isChecking={checked === entry.level}
            onCheck={() => toggleCheck(entry.level)}
            {...recomputing(entry.level)}
          />
        ))}
      </div>
      {checked && (
        <CheckPanel
          key={checked}
          studentId={studentId}
          level={checked}
          baseline={baselines[checked]}
          onDone={() => {
            void refresh(checked)
            // The check has written a new estimate, which the cards above show.
            void report.refresh()
          }}
          onClose={() => check(null)}
        />
      )}
      <Words studentId={studentId} figures={figures} />
    </>
  )

  return (
    <div className="page">
      {/* A reload takes the page away, but never the words that are being answered. */}
      <Loaded of={report} label="正在统计词汇量..." blank={!checked}>
        {(data) =>
          data ? (
            page(figuresOf(data))
          ) : (
            <>
              <PageHead title="单词积累" />
              <EmptyState
                title="暂无词汇数据"
                description="尚未进行英语词汇相关学习,做题后可积累词级证据。"
                action={<Button onClick={report.reload}>刷新</Button>}
              />
            </>
          )
        }
      </Loaded>
    </div>
  )
}

function Summary({ figures }: { figures: Figures }) {
  const { N, everSeenCount, everSeenProportion, examSeenCount } = figures.overall
  const met = typeof everSeenCount === 'number' ? ` · 累计接触 ${everSeenCount} 词` : ''
  return (
    <>
      <div>
        <PageHead title="单词积累" note={`英语词汇掌握量评估 · 数据来自你的作答与练习${met}`} />
        <p className="small">提示:做题量越大,以下评估越接近你的真实水平。</p>
      </div>
      <Overview
        figures={figures}
        format={grouped}
        contact={!figures.measured && everSeenCount ? ` · 接触覆盖率 ${finePercent(everSeenProportion)}` : ''}
        conclusion={pupilConclusion(figures)}
      >
        <Stat label="词库总量" value={grouped(N)} />
        <Stat label="已测得" value={figures.measured} />
        <Stat label="已掌握(≥70)" value={figures.mastered} />
        <Stat
          label="累计接触"
          value={grouped(everSeenCount ?? 0)}
          hint={examSeenCount ? `含手写卷 ${grouped(examSeenCount)}` : undefined}
        />
      </Overview>
    </>
  )
}

function Words({ studentId, figures }: { studentId: string; figures: Figures }) {
  const isMarking = useMorphemeMarking()
  const text = [...figures.weakWords, ...figures.atRiskWords].map(({ word }) => word).join(' ')
  const { morphemes, roots } = useTextMorphemes(isMarking ? text : '', studentId)
  const { onHitRoot, sheet } = useRootTreeSheet(studentId)
  const legend = (morphemes.size > 0 || roots.size > 0) && <MorphemeLegend />
  return (
    <>
      {legend}
      <WordPanels
        figures={figures}
        noWeak={noWeakWordsText(figures)}
        noDue={noDueWordsText(figures)}
        formatScore={formatInteger}
        drawWord={(word) => (
          <MarkedWord
            word={word}
            segments={morphemes.get(word.toLowerCase())}
            rootMark={roots.get(word.toLowerCase())}
            onRootClick={onHitRoot}
          />
        )}
      />
      <Card title="构词法 · 词根词缀" note="选一个词素:看它的含义、变体、语源,以及词库里同族的词。" actions={legend}>
        <MorphemePool studentId={studentId} />
      </Card>
      {sheet}
    </>
  )
}
