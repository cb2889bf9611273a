/*
 * Runs a practice round from the mode and family in the address. `useWordformRound` holds the
 * round and talks to the service, and this page turns its state into one of several views: choose
 * a child, failure, loading, summary, missing data or the current item. Answers pass from
 * `ItemCard` to `submitWordformAnswer`; the verdict comes back in `round.result`, and `goOn` then
 * moves to the next item or the summary.
 */
import { useSearchParams } from 'react-router'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { CentredCard } from '../CentredCard.tsx'
import { WORDFORM_HOME, WORDFORM_STATS } from '../paths.ts'
import { useMarkedWords } from '../useMarkedWords.ts'
import { BeanBadge } from './Feedback.tsx'
import { ItemCard } from './ItemCard.tsx'
import { subLineOf, titleOf } from './itemRules.ts'
import { useWordformRound } from './useWordformRound.ts'

export function WordformPlayPage() {
  const studentId = useCurrentStudentId()
  const [query] = useSearchParams()
  const { round, failure, busy, startWordformRound, submitWordformAnswer, goOn } = useWordformRound(studentId, {
    mode: query.get('mode') ?? 'mix',
    familyId: query.get('familyId') ?? undefined,
  })
  const item = round?.item
  // Forms without a word drop out through the empty array, but duplicates stay: a source word that
  // is also in the family is listed twice.
  const words = [item?.from, ...(item?.family?.forms ?? [])].flatMap((form) => form?.word ?? [])
  const { marked, sheet } = useMarkedWords(words, studentId)
  // Called without an id, so both retry and another round start fresh. The wrapper also keeps an
  // event argument from being taken for a session id.
  const startAnew = () => startWordformRound()

  // The order of these checks matters. Without a student no round is ever requested, and after a
  // failure `round` is null as well, so either case would otherwise look like endless loading.
  if (!studentId) return <CentredCard title="先选择孩子" />
  if (failure) return <LoadErrorState message={failure} onRetry={startAnew} />
  if (!round) return <LoadingState label="正在出题..." />

  // A loaded round with no item has ended, or had nothing to ask from the start.
  if (!item) {
    return (
      <CentredCard title="这一轮结束了">
        <p>
          {`答了 ${round.answered} 题，其中 ${round.correct} 题一次就对。`}
          {round.planDegraded && '（今天到期的词不多，题目按实得给。）'}
        </p>
        {round.beans > 0 && <BeanBadge>{`本轮共得 ${round.beans} 颗糖豆`}</BeanBadge>}
        <div className="row">
          <Button tone="primary" onClick={firstClick(startAnew)}>
            再来一轮
          </Button>
          <ButtonLink to={WORDFORM_HOME}>回到词族</ButtonLink>
          <ButtonLink to={WORDFORM_STATS}>看数据</ButtonLink>
        </div>
      </CentredCard>
    )
  }

  // There is nothing to answer here, so the way out is the link. A stored id stays, and on the
  // next opening `openRound` replaces a session that still stands on such an item.
  if (item.missing) {
    return (
      <CentredCard title="这道题的数据缺失">
        <p className="muted">词条没查到（可能词库更新过）。跳过它不影响本轮其余题目。</p>
        <ButtonLink tone="primary" to={WORDFORM_HOME}>
          返回词族列表
        </ButtonLink>
      </CentredCard>
    )
  }

  return (
    <div className="page narrow">
      <PageHead title={titleOf(item)} note={subLineOf(item)}>
        <ButtonLink to={WORDFORM_HOME}>退出</ButtonLink>
      </PageHead>
      <ItemCard
        key={item.idx}
        item={item}
        record={`wordform.${round.sessionId}.${item.idx}`}
        answering={{ result: round.result, busy, submit: submitWordformAnswer }}
        marked={marked}
        onNext={goOn}
      />
      <p className="small">
        {
          '答对的题按难度给 1—5 颗糖豆，答错或点「不会」也有 1 颗保底。答错的词会自动收进生词本； 拼写错只标「拼写待纠」，不重置这个词的复习计划。'
        }
      </p>
      {sheet}
    </div>
  )
}
