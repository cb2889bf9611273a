import type {
  ConfirmedBlocks,
  HomeworkBlockType,
  HomeworkPhotoBlock,
  HomeworkPhotoItem,
} from '#service/api/homeworkPhotosApi.ts'
import {
  displayText,
  HW_BLOCK_TYPE_LABELS,
  HW_CONFIDENCE_GATE_PCT,
  HW_GATED_BLOCK_TYPES,
  HW_ISSUE_ORDER,
  isGatedBlockType,
} from './vocabulary.ts'

type Blocks = readonly HomeworkPhotoBlock[]

export interface ItemIssue {
  /** Empty for a missing block. */
  blockId: string
  type: HomeworkBlockType
  code: keyof typeof HW_ISSUE_ORDER
  confidencePct?: number
  text: string
}

function issuesOfBlock({ blockId, type, text, legible, uncertain, confidence }: HomeworkPhotoBlock): ItemIssue[] {
  const confidencePct = typeof confidence === 'number' ? Math.round(confidence * 100) : undefined
  const issue = (code: ItemIssue['code'], what: string) => [
    { blockId, type, code, confidencePct, text: `${HW_BLOCK_TYPE_LABELS[type]} ${what}` },
  ]
  if (!text?.trim()) return issue('empty_text', '没有识别到文字')
  if (legible === false) return issue('illegible', '字迹无法辨认')
  if (uncertain) return issue('uncertain', '的区块类型待确认')
  if (typeof confidence === 'number' && confidence >= HW_CONFIDENCE_GATE_PCT / 100) return []
  return issue('below_confidence', `识别置信度 ${confidencePct === undefined ? '未知' : `${confidencePct}%`}，低于 90%`)
}

/** Why a person has to read this item, the most serious reason first. */
export function listItemIssues(blocks: Blocks): ItemIssue[] {
  const missing = HW_GATED_BLOCK_TYPES.filter((type) => !blocks.some((block) => block.type === type)).map(
    (type): ItemIssue => ({
      blockId: '',
      type,
      code: 'missing_block',
      text: `没识别到${HW_BLOCK_TYPE_LABELS[type]}，这道题没法自动确认`,
    }),
  )
  return [...missing, ...blocks.filter(({ type }) => isGatedBlockType(type)).flatMap(issuesOfBlock)].sort(
    (one, other) =>
      HW_ISSUE_ORDER[one.code] - HW_ISSUE_ORDER[other.code] || (one.confidencePct ?? -1) - (other.confidencePct ?? -1),
  )
}

export function isAllRightOnPaper(blocks: Blocks): boolean {
  const responses = blocks.filter(({ type }) => type === 'response')
  return (
    responses.length > 0 &&
    responses.every(({ teacherMark }) => teacherMark === 'right') &&
    !blocks.some(
      ({ type, teacherMark }) => type === 'correction' || teacherMark === 'wrong' || teacherMark === 'partial',
    )
  )
}

export type BlockPatch = Partial<Pick<HomeworkPhotoBlock, 'type' | 'teacherMark' | 'textFinal'>>

/** What the user has changed of one item and not yet saved, by block id. */
export type ItemEdits = Readonly<Record<string, BlockPatch>>

/** The stored blocks with the user's changes laid over them, so that a reload can't take these away. */
export const draftsOf = (blocks: Blocks, edits: ItemEdits | undefined): Blocks =>
  edits ? blocks.map((block) => ({ ...block, ...edits[block.blockId] })) : blocks

/** The stored blocks by item id, to be changed at will. */
export const cloneItemBlocks = (items: readonly HomeworkPhotoItem[]): Record<string, HomeworkPhotoBlock[]> =>
  Object.fromEntries(items.map(({ id, blocks }) => [id, blocks.map((block) => ({ ...block }))]))

/** The user confirms what the boxes show, so that is what is sent. */
export const blocksToSave = (drafts: Blocks): ConfirmedBlocks['blocks'] =>
  drafts.map((block) => ({
    blockId: block.blockId,
    type: block.type,
    textFinal: displayText(block),
    teacherMark: block.teacherMark,
    uncertain: block.uncertain,
  }))
