/*
 * Checks the shape of the narrative chain, its turn and climax, and the emotion line drawn over
 * it. Each exported check takes the whole snapshot and returns every breach it finds, in a fixed
 * order, together with a note on what is left to the evaluation. Positions are indexes on the main
 * line, counted from 0, and messages add 1. The small lookups at the top are shared with the
 * content rules, so both judge a missing node in the same way.
 */
import type { NarrativeNode } from '#service/api/writingApi.ts'
import { hasNode, insertNodes, mainIndexOf, mainNodes } from '../chain.ts'
import type { ConceptionSnapshot } from '../genres.ts'
import { WRITING_LIMITS as LIMITS } from '../limits.ts'
import { countHanzi } from '../measures.ts'
import { breaches, onlyFailure, type StepCheckResult, type StepFailure, stepResult } from './result.ts'

/**
 * A card without a narrative step counts as an empty chain, so callers need no null check.
 */
export const nodesOf = ({ steps }: ConceptionSnapshot): NarrativeNode[] => steps.narrative?.nodes ?? []

/** While there is no chain yet, no reference to it can be called broken. */
export const isGone = (nodes: NarrativeNode[], id: string | null | undefined): boolean =>
  nodes.length > 0 && !hasNode(nodes, id)

/** The place on the main line of the first node with that role, or -1. */
export const indexOfRole = (nodes: NarrativeNode[], role: 'turn' | 'climax'): number =>
  mainNodes(nodes).findIndex((node) => node.role === role)

function textFailures({ event, cause }: NarrativeNode, at: number): StepFailure[] {
  // A blank event is reported only as too short; two blank texts don't count as the same sentence.
  const told = event?.trim()
  return breaches(
    [
      countHanzi(event) < LIMITS.nodeTextMinChars,
      'node-event-short',
      `第 ${at + 1} 步「发生了什么」至少 ${LIMITS.nodeTextMinChars} 个字。`,
    ],
    [told && told === cause?.trim(), 'node-cause-same', `第 ${at + 1} 步的「原因」和「事件」写成了同一句。`],
  )
}

/**
 * Called through flatMap, which supplies the index and the whole main line. After the first step
 * at most one row applies: no parent, a parent at or after the step itself, or a parent that isn't
 * on the main line.
 */
function linkFailures({ fromNodeId }: NarrativeNode, at: number, main: NarrativeNode[]): StepFailure[] {
  if (at === 0) return breaches([fromNodeId, 'chain-first-has-parent', '主线第 1 步不该接了「前一步」—— 它是开端。'])
  // For the third step (at 2), parent n3 gives 2, a cycle; parent n1 gives 0, which is fine here
  // but may be a fork; an id off the main line gives -1.
  const from = mainIndexOf(main, fromNodeId)
  return breaches(
    [!fromNodeId, 'chain-orphan', `第 ${at + 1} 步没接上任何前事 —— 删掉它，再点「＋ 加一步」重加，会自动接上一步。`],
    [from >= at, 'chain-cycle', `第 ${at + 1} 步接到了它后面（或它自己）的那一步 —— 删掉它重新加一次。`],
    [fromNodeId && from < 0, 'chain-dangling', `第 ${at + 1} 步接的那一步不在主线上了 —— 删掉它重新加一次。`],
  )
}

/**
 * Reports each parent once, however many steps follow it. If n2 and n3 both follow n1, followed is
 * [0, 0] and the single message says step 1 has 2 followers.
 */
function forkFailures(main: NarrativeNode[]): StepFailure[] {
  // Steps with no parent on the main line give -1 and are dropped here; linkFailures deals with
  // those.
  const followed = main.map(({ fromNodeId }) => mainIndexOf(main, fromNodeId)).filter((at) => at >= 0)
  return [...new Set(followed)].flatMap((at) => {
    const count = followed.filter((other) => other === at).length
    const message = `第 ${at + 1} 步被 ${count} 步同时接上（分叉了）—— 主线要单链，并列的事用插叙。`
    return breaches([count > 1, 'chain-fork', message])
  })
}

export function chainConnected(snapshot: ConceptionSnapshot): StepCheckResult {
  const main = mainNodes(nodesOf(snapshot))
  const inserts = insertNodes(nodesOf(snapshot))
  // Only main-line steps count; an insert marked 详 doesn't help to reach the minimum.
  const detailed = main.filter(({ detail }) => detail === '详').length
  const { mainChainMin, mainChainMax, insertMax, detailNodesMin } = LIMITS
  return stepResult(
    [
      ...breaches(
        [main.length < mainChainMin, 'chain-too-short', `主线上至少 ${mainChainMin} 步，现在 ${main.length} 步。`],
        [
          main.length > mainChainMax,
          'chain-too-long',
          `主线上最多 ${mainChainMax} 步，现在 ${main.length} 步 —— 多了讲不完。`,
        ],
        [
          inserts.length > insertMax,
          'chain-insert-too-many',
          `插叙/回忆最多 ${insertMax} 条，现在 ${inserts.length} 条 —— 再多故事的重心就散了。`,
        ],
      ),
      ...main.flatMap(textFailures),
      ...main.flatMap(linkFailures),
      ...forkFailures(main),
      ...inserts.flatMap(({ attachTo }) =>
        breaches(
          [!attachTo, 'insert-no-attach', '插叙/回忆要选一个挂靠的节点。'],
          [attachTo && !hasNode(main, attachTo), 'insert-attach-missing', '插叙挂靠的节点不在主线上。'],
        ),
      ),
      ...breaches([
        detailed < detailNodesMin,
        'detail-too-few',
        `至少 ${detailNodesMin} 步要详写，现在 ${detailed} 步。`,
      ]),
    ],
    ['这一步之间的因果说不说得通，由评估从事件本身看 —— 结构上只保证「连成一条、不分支、能倒着讲清楚」。'],
  )
}

/**
 * Inserts are ignored, so a turn or climax marked on one counts as not marked.
 */
export function hasTurnClimax(snapshot: ConceptionSnapshot): StepCheckResult {
  const main = mainNodes(nodesOf(snapshot))
  const turns = main.filter(({ role }) => role === 'turn').length
  const climaxes = main.filter(({ role }) => role === 'climax')
  // Undefined when no climax is marked, which is why the later rows test it first. With several,
  // only the first is examined further.
  const [climax] = climaxes
  return stepResult(
    breaches(
      [turns === 0, 'turn-count', '还没标转折：哪一步开始，事情朝反方向走了？'],
      [turns > 1, 'turn-count', `转折标了 ${turns} 个，只能 1 个。`],
      [!climax, 'climax-count', '还没标高潮：哪一步最揪心？'],
      [climaxes.length > 1, 'climax-count', `高潮标了 ${climaxes.length} 个，只能 1 个。`],
      [climax && climax === main[0], 'climax-first', '第一步不能是高潮：高潮要被前几件事推出来。'],
      [climax && climax.detail !== '详', 'climax-not-detailed', '高潮这一步必须详写。'],
      [
        climax && climax.edgeKind !== 'causal',
        'climax-edge',
        '高潮前的一步要写成「因果」（是被推出来的），不能只写「先后」。',
      ],
    ),
    ['转折/高潮标得对不对（够不够分量），由评估看。'],
  )
}

/** Whether the line both rises and falls; level stretches don't count. */
function hasReversal(intensities: number[]): boolean {
  // Slicing off the first value makes at point to the one before: 2, 2, 4, 1 gives 0, 2, -3, which
  // both rises and falls. Fewer than two values give no changes, hence no reversal.
  const changes = intensities.slice(1).map((value, at) => value - intensities[at])
  return changes.some((change) => change > 0) && changes.some((change) => change < 0)
}

/**
 * Too few covered nodes ends the check early, so a line barely begun isn't also called flat or
 * one-sided.
 */
export function emotionNotFlat(snapshot: ConceptionSnapshot): StepCheckResult {
  const { emotionPointsMin, emotionRangeMin, emotionEndWindow } = LIMITS
  const points = snapshot.steps.emotion?.points ?? []
  if (points.length === 0) return onlyFailure('emotion-too-few', `至少标 ${emotionPointsMin} 个节点的情感，现在 0 个。`)
  // Counts distinct nodes, not points: three points on two nodes cover 2. Whether a node still
  // exists is checked per point further down.
  const covered = new Set(points.map(({ nodeId }) => nodeId).filter(Boolean)).size
  if (covered < emotionPointsMin) {
    return onlyFailure(
      'emotion-too-few',
      `至少标 ${emotionPointsMin} 个节点的情感（同一步可以标多个情绪），现在覆盖 ${covered} 个节点、${points.length} 个点。`,
    )
  }

  const nodes = nodesOf(snapshot)
  const main = mainNodes(nodes)
  // Number.isFinite doesn't convert, so a string such as '3' is left out of the range and reported
  // as a bad intensity.
  const finite = points.map(({ intensity }) => intensity).filter(Number.isFinite)
  // Math.min and Math.max of nothing would give infinities; [0, 0] keeps the message readable and
  // the spread at 0.
  const [least, most] = finite.length ? [Math.min(...finite), Math.max(...finite)] : [0, 0]
  // Orders the points by the chain, not by how they were entered: 3 on n3, 1 on n1 and 2 on n2
  // become 1, 2, 3, which has no reversal. Points on the same step keep their own order, and
  // points off the main line drop out.
  const line = main.flatMap(({ id }, at) =>
    points.filter(({ nodeId }) => nodeId === id).map(({ intensity }) => ({ at, intensity })),
  )
  // With no turn this is -1 and the emotion-turn row stays silent; hasTurnClimax reports the
  // missing turn.
  const turn = indexOfRole(nodes, 'turn')
  // Undefined when no point lies on the main line. Otherwise, with five steps and a window of 2,
  // it must sit at index 3 or 4.
  const last = line.at(-1)
  return stepResult(
    [
      ...points.flatMap(({ nodeId, intensity, label }) =>
        breaches(
          [isGone(nodes, nodeId), 'emotion-node-missing', '有一个情感点绑的节点不存在了。'],
          [
            !Number.isFinite(intensity) || intensity < 1 || intensity > 5,
            'emotion-intensity',
            '情感强度要在 1—5 之间。',
          ],
          [!label?.trim(), 'emotion-label', '有一个情感点还没选是什么心情。'],
        ),
      ),
      ...breaches(
        [
          most - least < emotionRangeMin,
          'emotion-flat',
          `情感一路都在 ${least}—${most} 分，看不出变化 —— 至少要有 ${emotionRangeMin} 分的起伏。`,
        ],
        [
          !hasReversal(line.map(({ intensity }) => intensity)),
          'emotion-no-reverse',
          '情感只有单向变化：要有一处「翻面」（比如紧张→松下来→又沉下去）。',
        ],
        [
          turn >= 0 && !line.some(({ at }) => at === turn),
          'emotion-turn',
          '转折那一步没标情感 —— 转折是情感最该变的地方。',
        ],
        [
          last && last.at < main.length - emotionEndWindow,
          'emotion-end',
          '情感的落点要放在最后两步之内，不能中途就断了。',
        ],
      ),
    ],
    ['情感真不真实判不了，由评估看。'],
  )
}
