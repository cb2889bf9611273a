import { entryOf } from '#domain/lookup.ts'
import { isNumber } from '#domain/values.ts'
import { errorText, failureMessage } from '#kit/data/errorText.ts'
import { PROMPT_SCENE_LABELS, PROMPT_TEMPLATE_LABELS } from './labels.ts'

type Key = string | null | undefined

export function promptRequestLabel(scene: Key, templateKey?: Key): string {
  const scenePart = entryOf(PROMPT_SCENE_LABELS, scene) ?? scene
  const keyPart = entryOf(PROMPT_TEMPLATE_LABELS, templateKey) ?? (templateKey === scene ? '' : templateKey)
  return [scenePart, keyPart].filter(Boolean).join(' · ') || '其他调用'
}

export const promptRawTitle = (scene: Key, templateKey?: Key): string =>
  `scene=${scene || '-'}  templateKey=${templateKey || '-'}`

export const formatHitRate = (ratio: number | null | undefined): string =>
  isNumber(ratio) ? `${(100 * ratio).toFixed(1)}%` : '—'

export function formatTokenCount(count: number | null | undefined): string {
  if (!isNumber(count)) return '—'
  if (count >= 1_000_000) return `${(count / 1_000_000).toFixed(2)}M`
  return count >= 1000 ? `${(count / 1000).toFixed(1)}k` : String(count)
}

/** An older backend has no route for the calls without a question. */
export const sceneFailureText = (failure: unknown): string =>
  /404|Cannot GET/i.test(failureMessage(failure, ''))
    ? '这一栏的后端接口不存在（404）—— 当前连接的后端还没有这个功能，需要先部署后端。'
    : `这一栏没取到：${errorText(failure, '未知错误')}`
