import type { ActionKeyframe, DesignerPetAction, DesignerPetActionRecord } from '#service/api/designerPetApi.ts'
import { isIdleTrigger, normalizePetAction, PET_ACTION_KEY_PATTERN } from '../../petActions.ts'
import { blankError, idError } from '../kit/checks.ts'

export type FullKeyframe = Required<ActionKeyframe>

export type ActionDraft = Omit<DesignerPetAction, 'frames'> & {
  actionKey: string
  frames: FullKeyframe[]
  /** The library holds no document of it; a preset that was never saved is new too. */
  isNew: boolean
}

export const fillKeyframe = ({ at, x, y, scale, rotate, opacity }: ActionKeyframe): FullKeyframe => ({
  at,
  x: x ?? 0,
  y: y ?? 0,
  scale: scale ?? 1,
  rotate: rotate ?? 0,
  opacity: opacity ?? 1,
})

export const compactKeyframes = (frames: readonly FullKeyframe[]): ActionKeyframe[] =>
  frames.map(({ at, x, y, scale, rotate, opacity }) => ({
    at,
    ...(x !== 0 && { x }),
    ...(y !== 0 && { y }),
    ...(scale !== 1 && { scale }),
    ...(rotate !== 0 && { rotate }),
    ...(opacity !== 1 && { opacity }),
  }))

/** A neutral frame in front of the last one. */
export function withAddedFrame(frames: readonly FullKeyframe[]) {
  const before = frames.at(-2)
  const at = before ? Math.min(99, Math.round(before.at + 10)) : 50
  return frames.toSpliced(Math.max(1, frames.length - 1), 0, fillKeyframe({ at }))
}

export const NEW_ACTION: ActionDraft = {
  actionKey: '',
  name: '',
  desc: '',
  bindings: ['tap'],
  frames: [{ at: 0 }, { at: 50, y: -8, scale: 1.04 }, { at: 100 }].map(fillKeyframe),
  durationMs: 600,
  easing: 'ease-out',
  loop: 'once',
  amplitude: 1,
  moveUnit: '%',
  pivot: 'feet',
  status: 'active',
  isNew: true,
}

export const actionDraftOf = (record: DesignerPetActionRecord): ActionDraft => ({
  actionKey: record.actionKey,
  name: record.name,
  desc: record.desc ?? '',
  bindings: record.bindings ?? [],
  frames: (record.frames ?? []).map(fillKeyframe),
  durationMs: record.durationMs,
  easing: record.easing,
  loop: record.loop,
  amplitude: record.amplitude,
  moveUnit: record.moveUnit,
  pivot: record.pivot,
  status: record.status,
  isNew: !record.hasDoc,
})

export const actionBody = ({ actionKey: _, isNew: __, ...draft }: ActionDraft): DesignerPetAction => ({
  ...draft,
  name: draft.name.trim(),
  frames: compactKeyframes(draft.frames),
})

function bindingError({ bindings, loop }: ActionDraft) {
  if (bindings.length === 0) return '至少要绑一个触发点,否则该动作永远播不到'
  if (loop === 'infinite') {
    return bindings.every(isIdleTrigger) ? null : '常驻循环动作只能绑 `idle:*` 触发点(否则会卡住点击 / 事件反馈)'
  }
  return bindings.some(isIdleTrigger) ? '一次性动作不能绑 `idle:*`(待机会反复触发它,一播完又重来)' : null
}

/** What is wrong with a draft, and the action that pupils would be played. */
export function checkAction(draft: ActionDraft, records: readonly DesignerPetActionRecord[]) {
  const { actionKey, isNew, pivot } = draft
  const takenKeys = records.flatMap((record) => (isNew && record.hasDoc ? [record.actionKey] : []))
  const errors = {
    key: idError(actionKey, PET_ACTION_KEY_PATTERN, '动作键须匹配 ^[a-z][a-z0-9_-]{1,31}$', takenKeys),
    name: blankError(draft.name, '动作名不能为空'),
    bindings: bindingError(draft),
  }
  const normalized =
    errors.key || errors.name ? null : normalizePetAction({ ...actionBody(draft), actionKey, origin: pivot })
  return { errors, normalized }
}
