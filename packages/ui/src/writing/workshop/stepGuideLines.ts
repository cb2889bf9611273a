import type { WritingStepDef } from '../genres.ts'
import { guideLine } from '../guideLines.ts'

const keyEnding = ({ guideKeys }: WritingStepDef, ending: string) => guideKeys.find((key) => key.endsWith(ending))

/** Two lines of the prompt step stand at their fields. */
export function promptFieldLine(step: WritingStepDef, field: 'audience' | 'words'): string | undefined {
  const key = keyEnding(step, `.prompt.${field}`)
  return key && guideLine(key)
}

/** The lines above the form: all but those that the form tells itself. */
export function stepGuideLines(step: WritingStepDef): string[] {
  const atFields = step.key === 'prompt' ? [keyEnding(step, '.prompt.audience'), keyEnding(step, '.prompt.words')] : []
  const lines = step.guideKeys
    .filter((key) => !atFields.includes(key) && !(step.key === 'theme' && key.endsWith('.theme.concrete')))
    .map(guideLine)
  return lines.length > 0 ? lines : ['这一步是纯提交，没有要填的内容。']
}
