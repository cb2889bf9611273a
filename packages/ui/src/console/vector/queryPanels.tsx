import { type ReactNode, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { TextArea } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { formatPercent } from '#kit/format.ts'
import { type SimilarAnswer, vectorApi } from '#service/api/vectorApi.ts'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { idCell, KnowledgeHitCard, Outcome, optional, SIMILARITY_COLUMN, TenantField } from './pieces.tsx'
import { useQuestionPreview } from './QuestionPreview.tsx'
import { useAnswer } from './useAnswer.ts'
import styles from './vector.module.css'

const DEFAULT_HITS = 10
const MOST_HITS = 20

/** A query by a main text, which may not be blank. */
function useTextQuery<T>(request: (text: string) => Promise<T>, idleText: string, runningText: string) {
  const [text, setText] = useState('')
  const query = useAnswer<T>({ reads: true })
  const isRunning = query.action.busy()
  const run = () => {
    if (text.trim()) query.ask(() => request(text.trim()))
  }
  const button = (
    <Button tone="primary" busy={isRunning} disabled={!text.trim()} onClick={run}>
      {isRunning ? runningText : idleText}
    </Button>
  )
  return { ...query, text, setText, run, button }
}

export function SimilarQuestionsPanel() {
  const [tenant, setTenant] = useState('')
  const [count, setCount] = useState(DEFAULT_HITS)
  const query = useTextQuery(
    async (text) => (await vectorApi.similar(text, optional(tenant), count)) ?? [],
    '相似题检索',
    '检索中...',
  )
  const { preview, buttonFor } = useQuestionPreview('查看题目')
  const columns: Column<SimilarAnswer>[] = [
    SIMILARITY_COLUMN,
    { title: '题目 ID', cell: (hit) => idCell(hit.questionId), nowrap: true },
    { title: '作答', cell: ({ correct }) => (correct == null ? '-' : correct === 1 ? '✓ 对' : '✗ 错'), nowrap: true },
    { title: '考点 ID', cell: (hit) => idCell(hit.knowledgeNodeId), nowrap: true },
    { title: '学生 ID', cell: (hit) => idCell(hit.studentId), nowrap: true },
    {
      title: <span className="sr-only">操作</span>,
      cell: (hit) => buttonFor(hit.questionId),
      right: true,
      nowrap: true,
    },
  ]
  return (
    <>
      <Card>
        <TextArea
          rows={2}
          aria-label="题干/题意"
          placeholder="输入题干/题意,如:小明看一本故事书,第一天看了全书的2/5,第二天看了全书的1/3,两天共看了几分之几?"
          value={query.text}
          onChange={({ target }) => query.setText(target.value)}
        />
        <FilterBar>
          <TenantField value={tenant} onChange={setTenant} />
          <NumberInput
            title="返回条数"
            aria-label="返回条数"
            min={1}
            max={MOST_HITS}
            value={count}
            onChange={(typed) => setCount(Math.trunc(clamp(typed || DEFAULT_HITS, 1, MOST_HITS)))}
          />
          {query.button}
        </FilterBar>
        <Outcome
          of={query}
          hint="输入题意后点「相似题检索」,按语义召回历史相似题。"
          none="无命中(向量库数据为空,或 Milvus/Embedding 不可用而降级)。"
        >
          {(hits) => <Table className={styles.hitTable} columns={columns} rows={hits} rowKey={(_, at) => at} />}
        </Outcome>
      </Card>
      {preview}
    </>
  )
}

export function SemanticSearchPanel() {
  const [tenant, setTenant] = useState('')
  const query = useTextQuery((text) => vectorApi.search(text, optional(tenant)), '语义搜索', '搜索中...')
  const { preview, buttonFor } = useQuestionPreview('查看')
  return (
    <>
      <Card>
        <FilterBar>
          <FilterInput
            placeholder="自然语言查询,如:一元二次方程 或 分数加法"
            width={330}
            value={query.text}
            onChange={query.setText}
            onEnter={query.run}
          />
          <TenantField value={tenant} onChange={setTenant} />
          {query.button}
        </FilterBar>
        <Outcome of={query} hint="输入关键词后点「语义搜索」,返回匹配的知识点与题目。">
          {({ knowledge, questions }) => (
            <div className={styles.columns}>
              <HitColumn name="知识点">
                {(knowledge ?? []).map((hit, at) => (
                  <KnowledgeHitCard key={at} hit={hit} />
                ))}
              </HitColumn>
              <HitColumn name="题目">
                {(questions ?? []).map(({ distance, questionId, correct }, at) => (
                  <div key={at} className={classes(styles.hit, 'row spread')}>
                    <p>
                      <b>{formatPercent(distance)}</b> · {idCell(questionId)}
                      {correct != null && ` · ${correct === 1 ? '✓对' : '✗错'}`}
                    </p>
                    {buttonFor(questionId)}
                  </div>
                ))}
              </HitColumn>
            </div>
          )}
        </Outcome>
      </Card>
      {preview}
    </>
  )
}

function HitColumn({ name, children }: { name: string; children: ReactNode[] }) {
  return (
    <div className={styles.lines}>
      <h2>{`${name}(${children.length})`}</h2>
      {children.length > 0 ? children : <p className="muted">无</p>}
    </div>
  )
}

export function RagRecallPanel() {
  const [graph, setGraph] = useState('')
  const query = useTextQuery(
    async (text) => (await vectorApi.recall(text, optional(graph), DEFAULT_HITS)) ?? [],
    'RAG 召回',
    '召回中...',
  )
  return (
    <Card>
      <FilterBar>
        <FilterInput
          placeholder="考点/概念,如:一元二次方程"
          width={330}
          value={query.text}
          onChange={query.setText}
          onEnter={query.run}
        />
        <FilterInput placeholder="图谱ID(留空=全部学科)" value={graph} onChange={setGraph} />
        {query.button}
      </FilterBar>
      <Outcome
        of={query}
        hint="输入考点后点「RAG 召回」,返回注入出题 prompt 的相关知识点。"
        none="无命中(知识图谱向量未回填,或 Milvus/Embedding 不可用)。"
      >
        {(hits) => (
          <div className={styles.lines}>
            {hits.map((hit, at) => (
              <KnowledgeHitCard key={at} hit={hit} />
            ))}
          </div>
        )}
      </Outcome>
    </Card>
  )
}
