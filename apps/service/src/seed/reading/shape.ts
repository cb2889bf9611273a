import type { PassageStatus } from '#api/readingAdminApi.ts'

export interface PassageQuestion {
  sentenceIndex: number
  question: string
  /** Of a sentence to translate; for modern Chinese it is the reference. */
  answer?: string
  /** The translation, or for modern Chinese the answer to the question. */
  reference: string
  /** `words` are patterns, of which an answer has to match one. */
  keyPoints: { text: string; words: string[] }[]
}

export interface Passage {
  id: string
  title: string
  author: string
  subject: string
  genre: string
  stage: string
  gradeRange: number[]
  status: PassageStatus
  sourceRef: string
  copyright: string
  sentences: { index: number; text: string; paragraphIndex: number }[]
  questions: PassageQuestion[]
}

/**
 * The sentence (¶ begins a paragraph), what is asked about it (`question → answer`), the reference answer, and its key points. A key point
 * is `what it is=pattern/pattern`: an answer that matches one of them has it.
 */
type Line = [text: string, question: string, reference: string, ...keyPoints: string[]]

type Head = Pick<Passage, 'id' | 'title' | 'author' | 'gradeRange' | 'sourceRef'> & Partial<Pick<Passage, 'copyright'>>

export const passagesOfKind =
  (subject: string, genre: string) =>
  (head: Head, lines: Line[]): Passage => {
    const [first] = head.gradeRange
    let paragraphIndex = 1
    return {
      copyright: '公有领域',
      ...head,
      subject,
      genre,
      stage: first <= 6 ? 'primary' : first <= 9 ? 'junior' : 'senior',
      status: 'active',
      sentences: lines.map(([text], at) => {
        if (text.startsWith('¶')) paragraphIndex++
        return { index: at + 1, text: text.replace('¶', ''), paragraphIndex }
      }),
      questions: lines.map(([, asked, reference, ...points], at) => ({
        sentenceIndex: at + 1,
        question: asked.split(' → ')[0],
        answer: asked.split(' → ')[1],
        reference,
        keyPoints: points.map((point) => ({ text: point.split('=')[0], words: point.split('=').at(-1)!.split('/') })),
      })),
    }
  }

/** Where texts written for this program come from. */
export const OWN = { author: '', sourceRef: '自编', copyright: '自有版权' }
export const RETOLD = { sourceRef: '据传统故事改写', copyright: '自有版权' }
