/*
 * Translates between the stored province and textbook mode of a profile and the single value that
 * a select can hold. The custom mode gets a value of its own, which is turned back into an empty
 * province on saving.
 */
import { PROVINCE_EDITIONS, provinceName } from '#domain/textbooks.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'

/** Never stored: it stands for no province and the custom mode. */
export const CUSTOM_PROVINCE_VALUE = '__custom__'

export const PROVINCE_CHOICES = [
  { value: '', label: '未设置(按全国默认)' },
  { value: CUSTOM_PROVINCE_VALUE, label: '自定义（自行选择教材版本）' },
  ...PROVINCE_EDITIONS.map(({ province, name }) => ({ value: province, label: name })),
]

/**
 * A stored province wins over the custom mode; one made of blanks counts as none.
 */
export const provinceChoiceOf = ({ province, textbookMode }: StudentProfile): string =>
  province?.trim() || (textbookMode === 'custom' ? CUSTOM_PROVINCE_VALUE : '')

/** What a choice is stored as. */
export const provinceFieldsOf = (choice: string): { province: string; textbookMode: 'auto' | 'custom' } =>
  choice === CUSTOM_PROVINCE_VALUE
    ? { province: '', textbookMode: 'custom' }
    : { province: choice.trim(), textbookMode: 'auto' }

export const NO_TEXTBOOKS = '未选择'

export function textbookSummary({ subjects, textbooks, province, textbookMode }: StudentProfile): string {
  const all = subjects?.length ?? 0
  // Counts distinct subjects, not textbooks, and skips blank names.
  const chosen = new Set((textbooks ?? []).map(({ subject }) => subject?.trim()).filter(Boolean)).size
  const count = all === 0 ? '未启用科目' : chosen === 0 ? NO_TEXTBOOKS : `${chosen}/${all} 科`
  const source = provinceName(province) || (textbookMode === 'custom' ? '自定义' : '')
  return source ? `${source} · ${count}` : count
}
