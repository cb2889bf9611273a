// Candidates from three windows of an outside chat site, which only the desktop shell can open.
import type { ChatAnswer } from '@vellora/bridge'
import { copyText } from '#kit/clipboard.ts'
import { failureMessage } from '#kit/data/errorText.ts'
import { CHAT_SITE_URLS } from '#service/config.ts'
import { desktopBridge } from '#service/identity.ts'
import { webStorage } from '#service/store.ts'
import { type PointChoice, subjectOfNode } from '../nodeWalks.ts'
import { cleared, type Desk, laidOut, precheckCandidates, put } from './desk.ts'
import { buildTemplatePrompt, parseTemplateReply } from './templateReply.ts'

const SITE_KEY = 'vellora_ds_url'

/**
 * A stored address counts only while CHAT_SITE_URLS still lists it; otherwise the first entry is
 * taken.
 */
export const lastChatSite = (): string =>
  CHAT_SITE_URLS.find((url) => url === webStorage.get(SITE_KEY)) ?? CHAT_SITE_URLS[0]

const fail = (desk: Desk, message: string) => put(desk, { web: 'error', message })

/** Candidates that came from elsewhere stay in view: the windows may give up minutes later, or not be there at all. */
const failBeside = (desk: Desk, message: string) =>
  desk.get().candidates.length > 0 ? put(desk, { message }) : fail(desk, message)

/** Repeats stay: whether two windows wrote the same is for the backend to judge. */
export async function acceptChatReplies(desk: Desk, texts: string[], { pointId, nodes }: PointChoice): Promise<void> {
  // One bad window does not spoil the others: its error is noted under a number counted from one,
  // so a blank second text gives '窗口2 回复为空'.
  const problems: string[] = []
  const candidates = texts.flatMap((text, place) => {
    const { items = [], error } = parseTemplateReply(text, subjectOfNode(pointId, nodes))
    if (error) problems.push(text?.trim() ? `窗口${place + 1}: ${error}` : `窗口${place + 1} 回复为空`)
    return items
  })
  const reasons = problems.join('; ')
  // The raw text is put before the outcome is known, because the failure message below refers the
  // user to it.
  put(desk, { raw: texts.join('\n\n') })
  if (candidates.length === 0)
    return failBeside(
      desk,
      `回复不是有效的模板 JSON(已展示原文,可复制到「成品题反推」处理)。原因:${reasons || '回复为空'}`,
    )
  // The candidates go on view before the pre-check starts, so rows appear while their verdicts are
  // pending.
  put(desk, { ...laidOut(candidates), web: 'done', message: reasons && `部分窗口解析失败已跳过: ${reasons}` })
  await precheckCandidates(desk, candidates, pointId)
}

async function askWindows(
  desk: Desk,
  choice: PointChoice,
  ask: () => Promise<ChatAnswer>,
  texts: { refused: string; thrown: string },
): Promise<void> {
  // Accepting the replies happens inside the try as well, so a pre-check that throws is reported
  // like a failed bridge call.
  try {
    const answer = await ask()
    if (answer.ok) await acceptChatReplies(desk, answer.texts ?? [], choice)
    else failBeside(desk, answer.message || texts.refused)
  } catch (failure) {
    failBeside(desk, texts.thrown + failureMessage(failure, String(failure)))
  }
}

export async function runChatWindowGeneration(desk: Desk, choice: PointChoice, url: string): Promise<void> {
  webStorage.set(SITE_KEY, url)
  const prompt = buildTemplatePrompt(choice)
  desk.set(cleared('running'))
  const run = desktopBridge()?.runWindowsDeepSeek
  // The desk is already at 'running' here, so this exit has to set 'error', or the panel would go
  // on waiting for windows that cannot open.
  if (!run) {
    copyText(prompt)
    return fail(
      desk,
      '「网页生成」只能在桌面管理端使用(网页端浏览器无法打开 AI 窗口)。提示词已复制到剪贴板,可自行粘贴使用。',
    )
  }
  const texts = { refused: '网页操作失败', thrown: '网页生成失败: ' }
  await askWindows(desk, choice, () => run([prompt, prompt, prompt], url), texts)
}

export async function rereadChatReplies(desk: Desk, choice: PointChoice): Promise<void> {
  const reread = desktopBridge()?.rereadWindowsDeepSeek
  // The bridge is checked before desk.set replaces the state, so without the desktop shell
  // existing candidates stay and just get a message beside them.
  if (!reread) return failBeside(desk, '只有桌面管理端才能重读 AI 网页的现有回复;也可点击「网页生成」重新生成。')
  desk.set(cleared('rereading'))
  await askWindows(desk, choice, reread, { refused: '重读失败', thrown: '重读失败: ' })
}
