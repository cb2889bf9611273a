// Checks that several editors make of their drafts.
import type { Question } from '#kit/dialogs/useConfirm.tsx'
import type { RemovalOutcome } from '#service/api/designerPetApi.ts'

/** Saving is an upsert: a new record under an id in use would replace what pupils already have. */
export const ID_TAKEN = '该 ID 已被占用,请换一个;要修改已有内容,请从列表中打开'

export function idError(id: string, pattern: RegExp, malformed: string, takenIds: readonly string[]) {
  if (!pattern.test(id)) return malformed
  return takenIds.includes(id) ? ID_TAKEN : null
}

export const blankError = (text: string, message: string) => (text.trim() ? null : message)

export const hasNoError = (errors: Record<string, string | null>) => Object.values(errors).every((error) => !error)

/** The number that a text field gives; `otherwise` for 0 and for what is no number. */
export function typedNumber(text: string, otherwise = 0) {
  const number = Number(text)
  return (Number.isFinite(number) && number) || otherwise
}

/** Asked before a record goes that has no built-in version to fall back to. */
export const onlyCopyQuestion = (what: string): Question => ({
  title: '删除后无法恢复',
  body: `${what}没有内置版本,库里的是唯一一份。删除后,所有学生都将看不到它。`,
  confirmText: '删除',
})

/** The same for what pupils can buy. */
export const onlyGoodsQuestion = (what: string): Question => ({
  title: '没有内置版本',
  body: `${what}在库里的是唯一一份。有学生拥有它时只会停用,他们照常使用;否则会彻底删除,无法恢复。`,
  confirmText: '删除',
})

export const removalText = (deleted: string) => (outcome?: RemovalOutcome) =>
  outcome?.withdrawn ? '有学生拥有它,已改为停用,他们照常使用' : deleted
