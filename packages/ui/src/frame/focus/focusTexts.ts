/*
 * Builds the Chinese texts a pupil reads about focus points: a warning after a deduction, and a
 * hint about how much training is left. The warning takes its scene name from SCENE_LABELS and
 * ends with the note on unfinished work.
 */
import type { SceneKind } from '#kit/attention/learningScenes.ts'
import { TRAINING_GOAL_SECONDS } from './trainingTimer.ts'

export const SCENE_LABELS: Record<SceneKind, string> = { session: '学习会话', training: '专项训练' }

export const GOAL_TEXT = '✅ 本次专项训练已学满 30 分钟，离开不扣专注力分'

export function unfinishedNote(seconds: number): string {
  if (seconds <= 0) return ''
  // Rounds to the nearest minute: 89 seconds read as about 1 minute, 90 as about 2.
  const time = seconds < 60 ? '不足 1 分钟' : `约 ${Math.round(seconds / 60)} 分钟`
  return `；当前题目未完成，${time}学习时长将被扣除`
}

/** What a deduction of one point (a switch to another window) or two (a confirmed exit) tells the pupil. */
export const penaltyText = (scene: SceneKind, points: 1 | 2, unfinishedSeconds: number): string =>
  (points === 1
    ? `⚠️ 专注力能力 -1 分:${SCENE_LABELS[scene]}中切出窗口一次,请保持专注`
    : `⚠️ 专注力能力 -2 分:离开${SCENE_LABELS[scene]}一次,请保持专注`) + unfinishedNote(unfinishedSeconds)

export function trainingHint(trainedSeconds: number): string {
  if (trainedSeconds < 60) return '本次专项训练学满 30 分钟后再离开，不扣这 2 分。'
  const trained = Math.floor(trainedSeconds / 60)
  // At 100 seconds, 1 minute is done and 1700 / 60 rounds up to 29 left.
  const left = Math.max(1, Math.ceil((TRAINING_GOAL_SECONDS - trainedSeconds) / 60))
  return `本次专项训练已练 ${trained} 分钟，再练约 ${left} 分钟即学满 30 分钟 —— 学满后离开不扣这 2 分。`
}
