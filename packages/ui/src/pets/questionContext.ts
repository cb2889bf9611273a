import { TAG } from '#domain/texts.ts'
import { createChannel } from './petNews.ts'

/** The question on the screen, as the pet may talk about it. */
export interface PetQuestionContext {
  /** Outside a practice nothing else is told. */
  scene: 'practice' | 'other'
  subject?: string
  questionType?: string
  difficulty?: number
  topic?: string
  /** Markup when it is published, plain text from then on; so are the options. */
  stem?: string
  options?: readonly string[]
  phase?: 'answering' | 'submitting'
}

const MAX_SUBJECT = 20
const MAX_TOPIC = 40
const MAX_STEM = 4500
const MAX_OPTIONS = 50
const MAX_OPTION = 800

let current: PetQuestionContext | null = null
let currentId: string | null = null
const changes = createChannel<void>()

const ENTITIES: Readonly<Record<string, string>> = {
  '&nbsp;': ' ',
  '&lt;': '<',
  '&gt;': '>',
  '&amp;': '&',
  '&quot;': '"',
  '&#39;': "'",
}

/** The words of a piece of markup on one line, as somebody would read them aloud. */
export const htmlToPlainText = (html: string | null | undefined): string =>
  (html ?? '')
    .replace(/<br\s*\/?>|<\/(?:p|div|li|tr)\s*>/gi, ' ')
    .replace(TAG, '')
    .replace(/&(?:nbsp|lt|gt|amp|quot|#39);/gi, (entity) => ENTITIES[entity.toLowerCase()])
    .replace(/\s+/g, ' ')
    .trim()

/** Fields without a value are left out. */
function storedForm({ scene, ...question }: PetQuestionContext): PetQuestionContext {
  if (scene === 'other') return { scene }
  const { subject, questionType, difficulty, topic, stem, options = [], phase } = question
  const texts = options
    .slice(0, MAX_OPTIONS)
    .map((option) => htmlToPlainText(option).slice(0, MAX_OPTION))
    .filter(Boolean)
  const plainStem = htmlToPlainText(stem).slice(0, MAX_STEM)
  return {
    scene,
    ...(subject && { subject: subject.slice(0, MAX_SUBJECT) }),
    ...(questionType && { questionType }),
    ...(difficulty && { difficulty }),
    ...(topic && { topic: topic.slice(0, MAX_TOPIC) }),
    ...(plainStem && { stem: plainStem }),
    ...(texts.length > 0 && { options: texts }),
    ...(phase && { phase }),
  }
}

/** Publishes the question on the screen, or with null that there is none. Another id alone is no news. */
export function setPetQuestionContext(context: PetQuestionContext | null, questionId?: string | null): void {
  const next = context && storedForm(context)
  currentId = (context && questionId?.trim()) || null
  if (JSON.stringify(next) === JSON.stringify(current)) return
  current = next
  changes.tell()
}

export const getPetQuestionContext = (): PetQuestionContext | null => current
export const getPetQuestionId = (): string | null => currentId

export const subscribePetQuestionContext = changes.listen
