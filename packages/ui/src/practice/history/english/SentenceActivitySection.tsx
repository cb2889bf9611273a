import { useState } from 'react'
import { entryOf, type Table } from '#domain/lookup.ts'
import { grammarFeatureOf } from '#english/grammarFeatures.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { SentenceActivity, SentenceVerdict } from '#service/api/sentenceApi.ts'
import { joined, labelOf } from '../attemptTexts.ts'
import { Block, RecordRow } from '../RecordRow.tsx'
import type { Read } from '../read.ts'
import { ActivitySection } from './ActivitySection.tsx'

const SENTENCE_VERDICT_LABELS: Table<SentenceVerdict, string> = { pass: '过了', fail: '没过', unjudged: '没判成' }
const VERDICT_TONES = { pass: 'ok', fail: 'bad', unjudged: 'plain' } as const

const SENTENCE_FAULT_LABELS = {
  verb: '谓语没用上',
  subject: '没写主语',
  req: '没做到新抽的那条要求',
  reqMod: '没做到修饰要求',
  'not-sentence': '这句本身不成立',
}

const TEXTS = {
  title: '句子补全',
  aside: '造句不是做题：这里的句子不进上面的答对率与掌握度',
  loading: '正在读句子补全记录…',
  failed: '句子补全记录没读出来：',
  foot: '按时间倒序 · 「过了」= 这一句同时做到了这一步的全部要求；「没过」= 整串归零（押着的糖豆全没了）； 「没判成」= 判题服务没回结果，**既不算对也不算错**（那一轮不算用掉） · 糖豆要在一串结束时点「收下」才到手',
}

const totalsText = ({ rounds, pass, fail, unjudged, passRate, banked, paid }: SentenceActivity['totals']) =>
  joined([
    `写 ${rounds} 句 · 过 ${pass} 句`,
    fail > 0 && `没过 ${fail} 句`,
    unjudged > 0 && `没判成 ${unjudged} 句`,
    `通过率 ${rounds > unjudged ? formatPercent(passRate) : '—'}`,
    banked > 0 && `账上押着 ${banked} 颗`,
    paid > 0 && `已到手 ${paid} 颗`,
  ])

export function SentenceActivitySection(read: Read<SentenceActivity>) {
  const totals = read.data?.totals
  return (
    <ActivitySection {...read} texts={TEXTS} totals={totals && totals.rounds > 0 && totalsText(totals)}>
      {(read.data?.items ?? []).map((item) => (
        <SentenceActivityRow key={`${item.runNo}/${item.stepNo}/${item.at}`} item={item} />
      ))}
    </ActivitySection>
  )
}

function SentenceActivityRow({ item }: { item: SentenceActivity['items'][number] }) {
  const { verdict, req, text } = item
  const [open, setOpen] = useState(false)
  const [requirements, reasons, faults] = [item.requirements ?? [], item.reasons ?? [], item.faults ?? []]
  const hasFailed = verdict === 'fail'
  const staked = item.nominalBeans ?? 0
  const lost = hasFailed ? Math.max(0, -(item.runDelta ?? 0)) : 0
  const lossText = lost ? `这一串押着的 ${lost} 颗全没了（没过就一分不退）` : '这一串没有押着的糖豆，没过也不会扣。'
  const stakeText = `这一步押上 ${staked} 颗 · 这一串此刻账上 ${item.bankedAfter ?? 0} 颗（还没到手，要「收下」才算）`

  return (
    <RecordRow
      at={item.at}
      text={text ?? ''}
      tone={hasFailed ? 'failed' : undefined}
      open={open}
      onToggle={() => setOpen(!open)}
      tags={
        <>
          <Chip>第 {item.stepNo} 步</Chip>
          <Chip tone={entryOf(VERDICT_TONES, verdict)}>{labelOf(SENTENCE_VERDICT_LABELS, verdict)}</Chip>
          {req && <Chip tone="violet">＋{grammarFeatureOf(req)?.label ?? req}</Chip>}
          {verdict === 'pass' && staked > 0 && <Chip tone="warn">押上 {staked} 颗</Chip>}
          {lost > 0 && <Chip tone="bad">全没 {lost} 颗</Chip>}
          <span>
            谓语 {item.verb} · 第 {item.runNo} 串
          </span>
        </>
      }
    >
      <Block title="我写的句子">
        <p lang="en">{text}</p>
      </Block>
      <Block title={`这一步的要求${requirements.length > 0 ? `（累积 ${requirements.length} 条）` : ''}`}>
        <Lines
          of={requirements.map((key) => grammarFeatureOf(key)?.full ?? key)}
          none="热身步：这一步没有语法要求，只判谓语 / 主语 / 句子通不通。"
        />
      </Block>
      <Block title="判题">
        {verdict === 'unjudged' ? (
          <p className="muted">判题服务没回结果 —— 这一轮不算用掉，可以原样再交一次。</p>
        ) : (
          <Lines of={reasons} none="模型没给理由（判成时理由必填，空则是历史数据）。" />
        )}
        {faults.length > 0 && <p>归因：{faults.map((fault) => labelOf(SENTENCE_FAULT_LABELS, fault)).join('、')}</p>}
      </Block>
      <Block title="糖豆">{hasFailed ? lossText : stakeText}</Block>
    </RecordRow>
  )
}

function Lines({ of: lines, none }: { of: string[]; none: string }) {
  if (lines.length === 0) return <p className="muted">{none}</p>
  return (
    <ul>
      {lines.map((line, index) => (
        <li key={index}>{line}</li>
      ))}
    </ul>
  )
}
