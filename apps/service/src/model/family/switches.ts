import { forbidden } from '#server/errors.ts'
import { slice } from '#server/store.ts'

/** What operators switch for everybody. */
export const switches = slice('switches', 5, () => ({
  aiChat: true,
  aiDebug: false,
  taskLights: true,
  prefetch: true,
  pets: true,
  creditsShowTokenStats: true,
  semanticQuery: true,
  skillsShowUnowned: true,
  englishTree: true,
}))

/** For every route in which a pupil asks the tutor. */
export function requireAiChat(): void {
  if (!switches().aiChat) throw forbidden('AI 对话功能已关闭')
}
