import { TRANSLATION_GOOD_SCORE } from '#domain/books.ts'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import type { ClassicsReviewMark, ClassicsSentence } from '#service/api/classicsApi.ts'
import { Quote } from '../Quote.tsx'
import { ClassicsClickableText } from '../words/ClassicsClickableText.tsx'
import { AnswerArea } from './AnswerArea.tsx'
import { RevealConfirmation } from './RevealConfirmation.tsx'
import type { ChapterVisit } from './useChapterVisit.ts'
import { useMarkedWords, type WordsProps } from './useMarkedWords.ts'

interface SentencePaneProps extends WordsProps {
  visit: ChapterVisit
  sentence: ClassicsSentence
  bookRoute: string
}

export function ClassicsSentencePane({ visit, sentence, bookRoute, ...words }: SentencePaneProps) {
  const { sentences, reviews, keeper } = visit
  const { index } = sentence
  const previous = visit.sentenceAt(index - 1)
  const text = previous ? `${previous.en} ${sentence.en}` : sentence.en
  const { textProps, boxProps, sheet } = useMarkedWords(text, sentences, words)
  const isLast = index >= sentences.length
  const mark = reviews.marks.get(index)
  const mine = keeper.textOf(index).trim()

  const back = (
    <Button disabled={index <= 1} onClick={() => visit.moveTo(index - 1)}>
      上一句
    </Button>
  )
  const exit = (label: string) => (
    <ButtonLink to={bookRoute} data-scene-exit="1">
      {label}
    </ButtonLink>
  )
  const missingReference = reviews.isFetchingReference(index) ? '正在取参考译文…' : '这一句的参考译文还在整理中。'

  return (
    <section className="card cl-pane">
      <div className="row">
        <span className="muted">
          第 <b>{index}</b> / {sentences.length} 句 · 第 {sentence.paragraphIndex} 段
        </span>
        {mark && <MarkBadge mark={mark} />}
        <JumpField count={sentences.length} onJump={visit.moveTo} />
      </div>
      <div className="cl-sentences" {...boxProps}>
        {previous && (
          <p className="cl-previous" data-si={previous.index}>
            <span lang="zh-CN">上一句 · </span>
            <ClassicsClickableText text={previous.en} {...textProps} />
          </p>
        )}
        <div className="cl-current">
          <span className="cl-current-no">{index}</span>
          <p data-si={index}>
            <ClassicsClickableText text={sentence.en} {...textProps} />
          </p>
        </div>
      </div>
      {reviews.revealed.has(index) ? (
        <div className="cl-answer">
          <div className="cl-title">
            <h2>参考译文</h2>
            <span className="small">看过参考，这一句就不再评判 · 对照着看：意思到没到、语气像不像、有没有漏译</span>
          </div>
          <p className="cl-quote is-reference">{sentence.zh || missingReference}</p>
          <Quote label="我的译文">{mine || '这一句你当时没有写译文。'}</Quote>
          <div className="row">
            {back}
            {isLast ? (
              exit('本章已到最后一句 · 回书目')
            ) : (
              <Button tone="primary" onClick={visit.finish}>
                看完，下一句
              </Button>
            )}
            <span className="small cl-closed">这一句已关闭，不再评判</span>
          </div>
        </div>
      ) : (
        <AnswerArea visit={visit} sentence={sentence} isLast={isLast} back={back} exit={exit('回书目')} />
      )}
      {visit.isAskingReveal && (
        <RevealConfirmation
          sentence={sentence}
          mark={mark}
          mine={mine}
          onCancel={() => visit.setAskingReveal(false)}
          onReveal={visit.reveal}
        />
      )}
      {sheet}
    </section>
  )
}

function MarkBadge({ mark: { accuracy, rewarded, beansEarned = 0, referenceUnlocked } }: { mark: ClassicsReviewMark }) {
  if (rewarded) {
    return (
      <Chip tone="ok" className="is-rewarded" title={`这句已经拿过 ${beansEarned} 颗糖豆`}>
        已评 {accuracy} 分 · 已得 {beansEarned} 颗糖豆
      </Chip>
    )
  }
  const tip = referenceUnlocked ? '这句评过分（没有糖豆）' : `还没到 ${TRANSLATION_GOOD_SCORE} 分 · 还留着一次修改机会`
  return <Chip title={tip}>已评 {accuracy} 分</Chip>
}

function JumpField({ count, onJump }: { count: number; onJump: (index: number) => void }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the input is inside
    <label className="cl-jump small">
      跳到第
      <Input
        type="number"
        min={1}
        max={count}
        onKeyDown={({ key, currentTarget }) => {
          const index = Number(currentTarget.value)
          if (key === 'Enter' && Number.isInteger(index) && index >= 1) onJump(index)
        }}
      />
      句
    </label>
  )
}
