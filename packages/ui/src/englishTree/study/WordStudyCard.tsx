import type { ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useLayer } from '#kit/dialogs/layers.ts'
import { englishTreeApi, type WordStudyRecord } from '#service/api/englishTreeApi.ts'
import { useEscapeFirst } from '../useEscapeFirst.ts'
import { ExamPoints } from './ExamPoints.tsx'
import { attemptOutcome, canDoLines, examRows, studyErrorText } from './wordStudy.ts'
import './wordStudy.css'

const ORIGIN_NOTE =
  '这个词不在课标原文里 —— 它的用法是从英语知识大树的根茎词整理来的：怎么写、什么词性， 以及下面这几个义项。'
const FOOTNOTE =
  '说明：进度按「这一档要考的考点」算，全部考到完美就能升级；义项只表示出题方向， 不单独算掌握度（一道题通常只考其中一个义项）。每种考法的「做过 / 完美」是答过的次数 和其中完美的次数。'

/** How far a pupil has got with one root word. */
export function WordStudyCard({ studentId, word, onClose }: { studentId: string; word: string; onClose: () => void }) {
  const study = useAsyncData(() => englishTreeApi.wordStudy(studentId, word), [studentId, word])
  const record = study.current
  const card = useLayer<HTMLDivElement>()
  useEscapeFirst(onClose)

  return createPortal(
    <>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has Escape */}
      <div className="etree-ws-scrim" onClick={firstClick(onClose)} />
      <div
        ref={card}
        className="etree-ws-card"
        role="dialog"
        aria-modal
        aria-label={`${word} 的学习情况`}
        tabIndex={-1}
      >
        <header className="etree-ws-head">
          <h2 lang="en">{word}</h2>
          <span className="muted">学习情况 · 查看</span>
          <Button small tone="quiet" aria-label="关闭" onClick={onClose}>
            ✕
          </Button>
        </header>
        {study.loading && <p className="muted">正在读取…</p>}
        {study.error && <Notice tone="bad">{studyErrorText(study.error)}</Notice>}
        {record && !record.enabled && <Notice>英语树当前未启用，进度与记录暂不可看。</Notice>}
        {record?.enabled && (
          <>
            <Demands record={record} word={word} />
            <Standing record={record} />
            <p className="etree-ws-foot">{FOOTNOTE}</p>
          </>
        )}
      </div>
    </>,
    document.body,
  )
}

function Demands({ record, word }: { record: WordStudyRecord; word: string }) {
  const { contract, item, directions } = record
  const top = record.bandMax ?? record.levelCap ?? 0
  const notYet = contract?.notYet ?? []
  return (
    <>
      <div className="etree-ws-sum">
        <b className="etree-ws-lv">{contract?.level || '—'}</b>
        <span>{`难度档 ${record.baseLevel ?? '—'} / ${top}`}</span>
        <span>{`能 ${(contract?.canDo ?? directions ?? []).length} · 不要求 ${notYet.length}`}</span>
      </div>
      <Section title="学习内容" hint="这个词要学的东西">
        <div className="etree-ws-box">
          <b>{item?.text || item?.shortName || word}</b>
          <p className="small">{ORIGIN_NOTE}</p>
        </div>
      </Section>
      <Section title="学完能做到" hint="照这个词的水平定，不超纲">
        <p className="muted">
          下面这些是按这个词的用法整理的<b>学习要求</b>（<b>不是课标原文</b>
          {'）—— 学完应该能做到这些；每个义项也就是一个'}
          <b>考查方向</b>。
        </p>
        <h4>能做什么</h4>
        <Lines of={canDoLines(record)} />
        {notYet.length > 0 && (
          <details>
            <summary>
              不要求（超纲红线）<span className="small">{notYet.length} 条 · 默认收起</span>
            </summary>
            <Lines of={notYet} />
          </details>
        )}
      </Section>
      <Section title="考查要点" hint="每个单词都一样；点开看每一档难在哪">
        <ExamPoints rows={examRows(record)} top={top} />
      </Section>
    </>
  )
}

function Standing({ record }: { record: WordStudyRecord }) {
  const { score, numerator = 0, denominator = 0 } = record.band ?? {}
  const attempts = record.attempts ?? []
  return (
    <>
      <Section title="进度">
        <StudyInfoRow label="难度档">
          <b>{`${record.baseLevel ?? '—'} / ${record.levelCap ?? '—'}`}</b>
          <span className="small">（升级考过关升一档；连错两次降一档）</span>
        </StudyInfoRow>
        <StudyInfoRow label="本档掌握">
          <b>{denominator > 0 ? `${score}%` : '未评估（这一档还没考过）'}</b>
          <span className="small">{`这一档共 ${denominator} 个考点，${numerator} 个最近一次完美`}</span>
        </StudyInfoRow>
        <Bar
          className="etree-ws-bar"
          label="本档掌握"
          tone="ok"
          value={denominator && Math.round((100 * numerator) / denominator)}
        />
      </Section>
      <Section title="答题">
        <StudyInfoRow label="题库">
          {record.bankCount ? `这个词下已有 ${record.bankCount} 道题` : '这个词还没有出过题（练一题就会加上来）'}
        </StudyInfoRow>
        {attempts.length === 0 && <p className="muted">还没有作答记录。</p>}
        {attempts.map((attempt, place) => {
          const { tone, text } = attemptOutcome(attempt)
          return (
            <p key={place} className="etree-ws-att">
              <span>{attempt.stem || '（题面摘要缺失）'}</span>
              <span data-tone={tone}>{text}</span>
            </p>
          )
        })}
      </Section>
    </>
  )
}

function Section({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) {
  return (
    <section>
      <h3 className="etree-ws-h">
        {title}
        {hint && <span className="small">{hint}</span>}
      </h3>
      {children}
    </section>
  )
}

function Lines({ of }: { of: string[] }) {
  return (
    <ul>
      {of.map((line) => (
        <li key={line}>{line}</li>
      ))}
    </ul>
  )
}

function StudyInfoRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className="etree-ws-row">
      <span className="muted">{label}</span>
      <div>{children}</div>
    </div>
  )
}
