/*
 * Checks the parts of a card that surround the chain: the task, the theme sentence, materials,
 * details, opening and ending. Each check ends early with a single failure when its part is
 * missing, except details, which are optional, and otherwise collects all breaches together.
 * Several rules look across to the narrative step, so editing the chain can change the result of a
 * part that wasn't touched. Questions of quality are handed to the evaluation as notes, which
 * don't affect ok.
 */
import { mainIndexOf, mainNodes } from '../chain.ts'
import { type ConceptionSnapshot, ENDING_TECHNIQUES, OPENING_TECHNIQUES } from '../genres.ts'
import { WRITING_LIMITS as LIMITS } from '../limits.ts'
import { countHanzi, hasConcreteThing, hasRealisation, isCliche, visibleLength } from '../measures.ts'
import { indexOfRole, isGone, nodesOf } from './chainRules.ts'
import { breaches, onlyFailure, passResult, type StepCheckResult, stepResult } from './result.ts'

/**
 * Inclusive, as is the upper limit: 300 passes and 299 fails.
 */
const TARGET_WORDS_MIN = 300
const MATERIALS_MAX = 4
const DETAILS_MAX = 3
/**
 * The opening types allowed once the narrative order is flashback.
 */
const FLASHBACK_OPENINGS = ['倒叙切入', '悬念切入']

export function promptBasic({ genreId, steps: { prompt } }: ConceptionSnapshot): StepCheckResult {
  if (!prompt) return onlyFailure('prompt-missing', '先写这次要写的是哪件事。')
  const { promptMinChars, targetWordsMax } = LIMITS
  // A missing count becomes NaN and fails the finite test in the same row as a number out of
  // range; a string such as '600' fails there too.
  const words = prompt.targetWords ?? Number.NaN
  return stepResult(
    breaches(
      [countHanzi(prompt.promptText) < promptMinChars, 'prompt-too-short', `题目/任务至少写 ${promptMinChars} 个字。`],
      [prompt.genreId !== genreId, 'prompt-genre', '这一步记的文体和这张卡的文体不一致 —— 重新新建一张卡再填。'],
      [
        !Number.isFinite(words) || words < TARGET_WORDS_MIN || words > targetWordsMax,
        'prompt-words',
        `目标字数要在 ${TARGET_WORDS_MIN}—${targetWordsMax} 之间。`,
      ],
    ),
  )
}

export function themeNotVague({ steps }: ConceptionSnapshot): StepCheckResult {
  // Trimmed first, so a sentence of only spaces is missing rather than too short.
  const sentence = steps.theme?.sentence?.trim()
  if (!sentence) return onlyFailure('theme-missing', '写一句「这件事让你改变了什么看法」。')
  const { themeMinChars, themeMaxChars } = LIMITS
  const count = countHanzi(sentence)
  // The rows are independent, so one sentence can break several: 我要好好学习 is too short, a slogan and
  // without a change of view.
  return stepResult(
    breaches(
      [count < themeMinChars, 'theme-too-short', `主题句至少 ${themeMinChars} 个字，现在 ${count} 个字。`],
      [count > themeMaxChars, 'theme-too-long', `主题句控制在 ${themeMaxChars} 个字以内（一句就够）。`],
      [isCliche(sentence), 'theme-slogan', '这句是口号/套话，换个说法：说出这件事里的那个人、那个东西。'],
      [
        !hasRealisation(sentence),
        'theme-no-change',
        '没有写出「改变了什么看法」：加上「原来/才明白/不再/第一次」这类词，说明前后的不同。',
      ],
      [
        !hasConcreteThing(sentence),
        'theme-no-concrete',
        '主题句里要有一个具体的东西（人、物件、地点或动作），不能只有形容词。',
      ],
    ),
    ['立意是否真诚、是否与素材对得上，由评估看。'],
  )
}

/**
 * Materials may be chosen before the chain is written. Until a main line exists, an unplaced item
 * is only noted; afterwards the same item is a failure.
 */
export function materialsPurpose(snapshot: ConceptionSnapshot): StepCheckResult {
  const items = snapshot.steps.materials?.items ?? []
  if (items.length === 0) return onlyFailure('materials-empty', '至少选 1 个素材。')
  const { materialPurposeMinChars, materialsPerNodeMax } = LIMITS
  const nodes = nodesOf(snapshot)
  const mainCount = mainNodes(nodes).length
  // Holds the 1-based places of unplaced items, and is filled only while the main line is empty.
  // An item therefore never appears both here and as a material-node failure.
  const pending = mainCount > 0 ? [] : items.flatMap(({ nodeRef }, at) => (nodeRef ? [] : [at + 1]))

  const ofItems = items.flatMap(({ purpose, nodeRef }, at) => {
    const isLost = nodeRef && isGone(nodes, nodeRef)
    // Counts only earlier items on the same node, so just the items beyond the limit are reported.
    // With a limit of 2, three items on n1 give 0, 1 and 2, and only the third fails. Items on a
    // vanished node skip this rule, as they already have their own failure.
    const before = items.slice(0, at).filter((other) => other.nodeRef === nodeRef).length
    return breaches(
      [
        countHanzi(purpose) < materialPurposeMinChars,
        'material-purpose',
        `第 ${at + 1} 个素材没写清「这个素材能替你说明什么」（至少 ${materialPurposeMinChars} 字）。`,
      ],
      [isLost, 'material-node-missing', `第 ${at + 1} 个素材指向的节点不存在了（可能那一步被删了）。`],
      [
        nodeRef && !isLost && before >= materialsPerNodeMax,
        'material-node-crowded',
        `一个节点最多放 ${materialsPerNodeMax} 个素材。`,
      ],
      [!nodeRef && mainCount > 0, 'material-node', `第 ${at + 1} 个素材还没选放在哪一步。`],
    )
  })
  // The comparison with the number of steps waits for a main line; otherwise any material would
  // exceed 0 steps.
  const ofList = breaches(
    [items.length > MATERIALS_MAX, 'materials-too-many', `素材最多 ${MATERIALS_MAX} 个，多了会堆砌。`],
    [
      mainCount > 0 && items.length > mainCount,
      'materials-over-nodes',
      `素材数（${items.length}）不能超过节点数（${mainCount}）。`,
    ],
  )
  const notCovered = ['素材好不好用，由评估看；这里只查「用途写了没、放在哪」。']
  if (pending.length > 0) {
    notCovered.push(
      `第 ${pending.join('、')} 个素材还没定放在哪一步 —— 叙事线还没理，先记着，理完线回来挑（总检查时会拦住）`,
    )
  }
  // Failures of the whole list go before those of single items, and the rule tests rely on that
  // order.
  return stepResult([...ofList, ...ofItems], notCovered)
}

export function detailsBound(snapshot: ConceptionSnapshot): StepCheckResult {
  const items = snapshot.steps.details?.items ?? []
  // An empty list passes, but the note tells the evaluation to look for details in the text
  // itself.
  if (items.length === 0) return passResult(['没有细节卡：细节可由评估在段落里看。'])
  const nodes = nodesOf(snapshot)
  // The last rule compares with >=, so a detail on the turn itself is enough. Without a turn this
  // is -1 and that rule is skipped.
  const turn = indexOfRole(nodes, 'turn')
  return stepResult([
    ...breaches([items.length > DETAILS_MAX, 'detail-too-many', `细节最多 ${DETAILS_MAX} 条，多了会散。`]),
    ...items.flatMap(({ nodeRef, kind, text }, at) =>
      breaches(
        [nodeRef && isGone(nodes, nodeRef), 'detail-node-missing', `第 ${at + 1} 条细节挂的节点不存在了。`],
        [!nodeRef, 'detail-node', `第 ${at + 1} 条细节没挂节点。`],
        [!kind, 'detail-kind', `第 ${at + 1} 条细节没选类型（动作/语言/环境/物件/五感）。`],
        [
          countHanzi(text) < LIMITS.detailTextMinChars,
          'detail-text-short',
          `第 ${at + 1} 条细节至少 ${LIMITS.detailTextMinChars} 个字。`,
        ],
      ),
    ),
    ...breaches([
      turn >= 0 && !items.some(({ nodeRef }) => mainIndexOf(nodes, nodeRef) >= turn),
      'detail-after-turn',
      '细节要有一条挂在转折之后 —— 情感变化要有东西撑着。',
    ]),
  ])
}

/**
 * Reads the narrative order as well: switching the chain to flashback can fail an opening that
 * passed before. An empty type or draft is reported once, because the rows about an unknown type
 * or a missing concrete image need a value first.
 */
export function openingRequired(snapshot: ConceptionSnapshot): StepCheckResult {
  const { opening, narrative } = snapshot.steps
  if (!opening) return onlyFailure('opening-missing', '先选一种开头类型。')
  const { openingDraftMinChars, openingPurposeMinChars } = LIMITS
  const { type, draft, purpose, echoNodeId } = opening
  // The draft is measured with visibleLength but the purpose with countHanzi, so the two minimums
  // aren't on the same scale.
  const length = visibleLength(draft)
  return stepResult(
    breaches(
      [!type, 'opening-type', '还没选开头类型。'],
      [type && !OPENING_TECHNIQUES.includes(type), 'opening-type-unknown', '开头类型不在可选项里。'],
      [
        narrative?.order === 'flashback' && type && !FLASHBACK_OPENINGS.includes(type),
        'opening-flashback',
        '叙事线用了倒叙，开头只能是「倒叙切入」或「悬念切入」。',
      ],
      [
        length < openingDraftMinChars,
        'opening-draft-short',
        `开头草稿至少 ${openingDraftMinChars} 个字，现在 ${length} 个字。`,
      ],
      [
        countHanzi(purpose) < openingPurposeMinChars,
        'opening-purpose',
        `「开头的作用」至少 ${openingPurposeMinChars} 个字。`,
      ],
      [!echoNodeId, 'opening-echo', '还没说这个开头跟后面哪一步有关。'],
      [echoNodeId && isGone(nodesOf(snapshot), echoNodeId), 'opening-echo-missing', '开头呼应的节点不存在了。'],
      [draft && !hasConcreteThing(draft), 'opening-concrete', '开头还没有一个具体的画面/动作：让读者看到点什么。'],
    ),
    ['开头吸不吸引人，由评估看。'],
  )
}

export function endingEcho(snapshot: ConceptionSnapshot): StepCheckResult {
  const { ending } = snapshot.steps
  if (!ending) return onlyFailure('ending-missing', '先选一种结尾类型。')
  const { endingDraftMinChars } = LIMITS
  const { type, draft, echoTarget } = ending
  const length = visibleLength(draft)
  const nodes = nodesOf(snapshot)
  // -1 without a climax, and then no setup node can be called late.
  const climax = indexOfRole(nodes, 'climax')
  const needsSetup = type === '主题升华'
  // Stays empty for other ending types, so setup ids left over from an earlier choice are ignored
  // instead of reported.
  const setups = needsSetup ? (ending.setupNodeIds ?? []).map((id) => mainIndexOf(nodes, id)) : []
  // With the climax at 2, setups n3, n9 and n2 become 2, -1 and 1: n9 is missing, n3 is late and
  // n2 is fine. Two separate passes put all missing setups before the late ones.
  return stepResult(
    [
      ...breaches(
        [!type, 'ending-type', '还没选结尾类型。'],
        [type && !ENDING_TECHNIQUES.includes(type), 'ending-type-unknown', '结尾类型不在可选项里。'],
        [
          length < endingDraftMinChars,
          'ending-draft-short',
          `结尾草稿至少 ${endingDraftMinChars} 个字，现在 ${length} 个字。`,
        ],
        [!echoTarget, 'ending-echo', '还没选结尾呼应的是开头还是主题。'],
        [needsSetup && setups.length === 0, 'ending-setup', '选了「升华」就要写出前面哪几步在铺垫。'],
      ),
      ...setups.flatMap((at) => breaches([at < 0, 'ending-setup-missing', '铺垫节点不在主线上。'])),
      ...setups.flatMap((at) =>
        breaches([climax >= 0 && at >= climax, 'ending-setup-late', '铺垫要在高潮之前，不能拿高潮本身当铺垫。']),
      ),
    ],
    ['呼应是否成立（不是只声明），由 L6 与评估看。'],
  )
}
