import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { grouped } from '#kit/format.ts'
import type { VocabBankStats } from '#service/api/vocabularyAdminApi.ts'
import { KpiTile, Tiles } from '../../shared/Tiles.tsx'
import styles from '../banks.module.css'
import { Empty, Opener, Section } from '../pieces.tsx'
import { DistributionRows } from './DistributionRows.tsx'
import { MasteryBandBars } from './MasteryBandBars.tsx'
import { stageLabel } from './wordBank.ts'

type OnWord = { onWord: (word: string) => void }

export function MasteryCard({ mastery, onWord }: OnWord & { mastery: VocabBankStats['mastery'] }) {
  const title = (
    <>
      学生掌握概览<span className="small">（全站 `vocab_mastery`）</span>
    </>
  )
  if (mastery.rows === 0) {
    return (
      <Card title={title}>
        <Empty>还没有任何学生词级画像：需要学生做过含词题目、词卡或名著查词后才会有数据。</Empty>
      </Card>
    )
  }
  const levels = mastery.byLevel?.map(({ level, rows, seen, mastered }) => ({
    label: stageLabel(level),
    value: rows,
    note: `接触 ${grouped(seen)} · 掌握 ${grouped(mastered)}`,
  }))
  return (
    <Card title={title}>
      <Tiles>
        <KpiTile label="学生数" value={mastery.students} hint={`${grouped(mastery.rows)} 条学生×词 画像`} />
        <KpiTile label="累计接触词" value={mastery.seenWords} hint="命中过即计（含顺带）" />
        <KpiTile label="已测词" value={mastery.assessedWords} hint={`抽查过 ${grouped(mastery.probedWords)}`} />
        <KpiTile label="已掌握" value={mastery.masteredWords} hint={`≥70 分 · 平均 ${mastery.avgScore ?? '—'} 分`} />
        <KpiTile label="阅读查词" value={mastery.readingWords} hint="名著精读点词/收词" />
      </Tiles>
      <div className={styles.cards}>
        <Section caption="掌握档位分布">
          <MasteryBandBars bands={mastery.radar} total={mastery.rows} />
        </Section>
        <Section caption="各学段画像">
          <DistributionRows shares={levels} />
        </Section>
      </div>
      <div className={styles.cards}>
        <Section
          caption={
            <>
              <b>最常被查的词 TOP 20</b>（查词＝学生自陈不会，M51-h-b）
            </>
          }
        >
          <WordRanking
            rows={mastery.topLookups}
            empty="暂无查词记录。"
            onWord={onWord}
            figure={({ learners }) => `${grouped(learners)} 人`}
          />
        </Section>
        <Section
          caption={
            <>
              <b>最薄弱词 TOP 20</b>（已测且 ≥2 名学习者，按平均分升序）
            </>
          }
        >
          <WordRanking
            rows={mastery.weakest}
            empty="暂无可比样本（需要 ≥2 名学生测过同一个词）。"
            onWord={onWord}
            figure={({ avgScore, learners }) => (
              <>
                <span className={avgScore < 60 ? styles.bad : undefined}>{avgScore}</span>
                <span className="muted"> · {grouped(learners)} 人</span>
              </>
            )}
          />
        </Section>
      </div>
    </Card>
  )
}

type RankingProps<Row> = OnWord & { rows: Row[] | null; empty: string; figure: (row: Row) => ReactNode }

function WordRanking<Row extends { word: string; level: string }>({ rows, empty, figure, onWord }: RankingProps<Row>) {
  if (!rows?.length) return <Empty>{empty}</Empty>
  const columns: Column<Row>[] = [
    { title: '单词', cell: ({ word }) => <Opener onClick={() => onWord(word)}>{word}</Opener> },
    { title: '学段', cell: ({ level }) => <span className="muted">{stageLabel(level)}</span> },
    { title: '学生', right: true, cell: figure },
  ]
  return (
    <Table
      className={styles.list}
      columns={columns}
      rows={rows}
      rowKey={(_, at) => at}
      onRowClick={({ word }) => onWord(word)}
    />
  )
}
