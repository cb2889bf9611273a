import { useState } from 'react'
import { isGoodTranslationScore, TRANSLATION_GRADE_LABELS } from '#domain/books.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import type { ClassicsActivity } from '#service/api/classicsApi.ts'
import { joined, labelOf } from '../attemptTexts.ts'
import { Block, RecordRow } from '../RecordRow.tsx'
import type { Read } from '../read.ts'
import { ActivitySection } from './ActivitySection.tsx'

type Translation = ClassicsActivity['items'][number]

const TEXTS = {
  title: '名著翻译',
  aside: '只译不考：这里的句子不计入上面的答对率',
  loading: '正在读翻译记录…',
  failed: '翻译记录没读出来：',
  foot: '按最后动作时间倒序 · 「翻译」= 存了这一句的译文；「N 分」= 当天 AI 评判的意思准确率 （≥ 80 分得 1—2 颗糖豆，首次就译到 100 分给 5 颗，每句只发一次）· 点开一行看原文、 参考译文与不足',
}

const totalsText = ({ translated, reviewed, avgAccuracy, beans }: ClassicsActivity['totals']) =>
  joined([
    `译 ${translated} 句 · 评 ${reviewed} 句`,
    typeof avgAccuracy === 'number' && `平均 ${avgAccuracy} 分`,
    beans > 0 && `糖豆 +${beans}`,
  ])

export function ClassicsActivitySection(read: Read<ClassicsActivity>) {
  const items = read.data?.items ?? []
  const totals = read.data?.totals
  return (
    <ActivitySection {...read} texts={TEXTS} totals={totals && items.length > 0 && totalsText(totals)}>
      {items.map((item) => (
        <ClassicsActivityRow key={`${item.bookId}/${item.chapterIndex}/${item.sentenceIndex}`} item={item} />
      ))}
    </ActivitySection>
  )
}

function ClassicsActivityRow({ item }: { item: Translation }) {
  const { accuracy, mine, zh, bookTitleZh, chapterIndex, chapterTitleZh, sentenceIndex } = item
  const [open, setOpen] = useState(false)
  const isJudged = typeof accuracy === 'number'
  const isGood = isGoodTranslationScore(accuracy)
  const awarded = item.awardedToday ?? 0
  return (
    <RecordRow
      at={item.lastAt}
      text={mine || '(未写译文)'}
      tone={isGood ? 'good' : undefined}
      open={open}
      onToggle={() => setOpen(!open)}
      tags={
        <>
          {item.kinds?.includes('translate') && <Chip tone="on">翻译</Chip>}
          <Chip tone={isGood ? 'ok' : 'plain'}>{isJudged ? `${accuracy} 分` : '未评'}</Chip>
          {awarded > 0 && <Chip tone="warn">糖豆 +{awarded}</Chip>}
          {item.rewarded && !awarded && <Chip title="同一句只发一次糖豆">本句已领过</Chip>}
          <span>{joined([bookTitleZh, `第 ${chapterIndex} 章`, chapterTitleZh, `第 ${sentenceIndex} 句`])}</span>
        </>
      }
    >
      <Block title="原文">{item.en ? <p lang="en">{item.en}</p> : <p>(内容缺失)</p>}</Block>
      {mine && <Block title="我的译文">{mine}</Block>}
      {zh && <Block title="参考译文">{zh}</Block>}
      {isJudged ? (
        <Judgement item={item} isPaid={isGood && awarded > 0} />
      ) : (
        <p className="muted">这句今天只保存了译文，没有评判。回到阅读器点「下一句」就会自动帮你评一次。</p>
      )}
    </RecordRow>
  )
}

function Judgement({ item, isPaid }: { item: Translation; isPaid: boolean }) {
  const issues = item.issues ?? []
  return (
    <>
      <Block title="评判">
        <p className="row">
          <span>
            <b>{item.accuracy}</b> 分 · {labelOf(TRANSLATION_GRADE_LABELS, item.verdict)}
          </span>
          {isPaid && <Chip tone="warn">糖豆已发</Chip>}
        </p>
        {item.summary && <p>{item.summary}</p>}
      </Block>
      {issues.length > 0 && (
        <Block title="不足的地方">
          <ul>
            {issues.map(({ quote, problem, better }, index) => (
              <li key={index}>
                {quote ? <code>{quote}</code> : <b>整句</b>} {problem}
                {better && <p className="muted">可以这样译：{better}</p>}
              </li>
            ))}
          </ul>
        </Block>
      )}
      <RichHtml html={item.knowledgeHtml} noSelect />
    </>
  )
}
