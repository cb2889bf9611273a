import { useEffect, useEffectEvent, useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { examPapersApi, type KnowledgeExplain, type KnowledgeGap } from '#service/api/examPapersApi.ts'
import { windowStorage } from '#service/store.ts'

/** Explanations before this version covered only the first few gaps. */
const FULL_SCOPE = 2

const identityOf = (explain?: KnowledgeExplain) => `${explain?.gapsHash ?? ''}:${explain?.scopeVersion ?? 0}`

function shownOf(explain?: KnowledgeExplain) {
  const clusters = explain?.clusters ?? []
  const isOldScope = clusters.length > 0 && (explain?.scopeVersion ?? 0) < FULL_SCOPE
  return { clusters, isOldScope, openKeys: [] as string[] }
}

/** The explanations of a paper's gaps: the stored ones, or newer ones that were asked for here. */
export function useKnowledgeExplain(
  studentId: string,
  paperId: string,
  gaps: KnowledgeGap[],
  stored?: KnowledgeExplain,
) {
  const [shown, setShown] = useState(() => shownOf(stored))
  const [taken, setTaken] = useState(identityOf(stored))
  const action = useAction(paperId)
  const gapKeys = gaps.map(({ key }) => key).join('|')

  if (taken !== identityOf(stored)) {
    setTaken(identityOf(stored))
    if (stored?.clusters?.length) setShown(shownOf(stored))
  }

  const explainKnowledgeGaps = (force: boolean) =>
    action.run(() => examPapersApi.explainKnowledge(studentId, paperId, force), {
      id: gapKeys,
      fallback: '讲解生成失败',
      onDone(explain) {
        setShown({ ...shownOf(explain), isOldScope: false })
        if (explain?.clusters?.length) return
        action.tell('这次没生成出讲解（模型调用失败或没有可用缺口），可以点「重新讲一遍」再试。', 'bad')
      },
    })

  // An explanation costs credits, so the mark that it was asked for outlives this card.
  const explainOnce = useEffectEvent((mark: string) => {
    const isComplete = gaps.every((gap) => shown.clusters.some(({ key }) => key === gap.key))
    if (isComplete || windowStorage.get(mark)) return
    windowStorage.set(mark, '1')
    explainKnowledgeGaps(false)
  })
  useEffect(() => explainOnce(`exam-explain-auto:${paperId}:${gapKeys}`), [paperId, gapKeys])

  const setOpenKeys = (next: (keys: string[]) => string[]) =>
    setShown((before) => ({ ...before, openKeys: next(before.openKeys) }))

  return { ...shown, setOpenKeys, explaining: action.busy(), error: action.notice, explainKnowledgeGaps }
}
