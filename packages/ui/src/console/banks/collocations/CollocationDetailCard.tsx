import type { ReactNode, Ref } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { CHIP_TONES, Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import type { CollocationBankDetail } from '#service/api/collocationsAdminApi.ts'
import styles from '../banks.module.css'
import { Empty, Section } from '../pieces.tsx'
import { sourceKindLabel } from './collocationQuery.ts'

export const ToneTag = ({
  tone = 'info',
  ...rest
}: {
  tone?: keyof typeof CHIP_TONES
  title?: string
  children: ReactNode
}) => <Chip tone={CHIP_TONES[tone] ?? CHIP_TONES.info} {...rest} />

interface DetailCardProps {
  ref: Ref<HTMLElement>
  phrase: string
  detail: AsyncData<CollocationBankDetail | null>
  onOpen: (phrase: string) => void
  onClose: () => void
}

export function CollocationDetailCard({
  ref,
  phrase,
  detail: { current, loading, error },
  onOpen,
  onClose,
}: DetailCardProps) {
  return (
    <Card
      ref={ref}
      title={<span className={styles.phrase}>{phrase}</span>}
      note="搭配详情"
      actions={
        <Button small onClick={onClose}>
          收起
        </Button>
      }
    >
      {loading && <LoadingState label="正在读这一条…" />}
      {error && <Notice tone="bad">{inPlainWords(error)}</Notice>}
      {current && !loading && <Facts {...current} onOpen={onOpen} />}
    </Card>
  )
}

const NO_SENSE =
  '这一条没有中文释义。学生在阅读里收进本子后，复习卡只剩「首词 + 空格数」， 没有中文可对照 —— 属于库侧待补（补法是改建库脚本，不是在这页改）。'

function Facts({ item, usage, family, onOpen }: CollocationBankDetail & Pick<DetailCardProps, 'onOpen'>) {
  const senses = item.senses ?? []
  const figures = {
    收录学生: grouped(usage.students),
    收录行数: grouped(usage.rows),
    平均掌握分: usage.avgScore ?? '—',
    已复习过: grouped(usage.reviewedRows),
  }
  const sources = usage.bySourceKind?.map(({ kind, count }) => `${sourceKindLabel(kind)} ${count}`).join(' · ')
  return (
    <>
      <div className="row">
        <ToneTag>n = {item.n}</ToneTag>
        <ToneTag>中心词 {item.head || '—'}</ToneTag>
        {item.cefr && <ToneTag>CEFR {item.cefr}</ToneTag>}
        {item.hasSense ? (
          <ToneTag tone="ok">释义 {senses.length} 条</ToneTag>
        ) : (
          <ToneTag tone="warn">无中文释义</ToneTag>
        )}
        {item.collectable ? (
          <ToneTag tone="ok">扫文本/搜词库可见</ToneTag>
        ) : (
          <ToneTag tone="danger">扫不到（不入标注池）</ToneTag>
        )}
        <ToneTag>频次 {grouped(item.freq)}</ToneTag>
        <ToneTag>PMI {item.pmi?.toFixed(2) ?? '—'}</ToneTag>
        {item.rewritten && <ToneTag>v3 已改写</ToneTag>}
      </div>
      <Section caption="中文义项（就是学生复习卡上看到的那几行）">
        {senses.length > 0 ? (
          <ol>
            {senses.map((sense) => (
              <li key={sense}>{sense}</li>
            ))}
          </ol>
        ) : (
          <Empty>{NO_SENSE}</Empty>
        )}
      </Section>
      <Section caption="全站收录（这条被多少学生收进本子、练到什么程度）">
        <p className={`row ${styles.figures}`}>
          {Object.entries(figures).map(([label, value]) => (
            <span key={label}>
              <span className="small">{label}</span> <b>{value}</b>
            </span>
          ))}
        </p>
        {sources && <p className="small">来源：{sources}</p>}
      </Section>
      <Section caption="同中心词的其它搭配（点一下切过去）">
        <div className="row">
          {!family?.length && <Empty>没有同中心词的其它搭配。</Empty>}
          {family?.map(({ phrase, freq, senses }) => (
            <Button key={phrase} small title={senses?.join('；') || '无中文释义'} onClick={() => onOpen(phrase)}>
              {phrase} <span className="small">{grouped(freq)}</span>
            </Button>
          ))}
        </div>
      </Section>
    </>
  )
}
