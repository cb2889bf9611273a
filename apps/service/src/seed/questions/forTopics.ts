import type { ForTopic } from './written.ts'

export type Stage = 'primary' | 'junior' | 'senior'

export const TOPIC_LISTS: { subject: string; stage: Stage; questions: ForTopic[] }[] = []

/** Enters written questions for the requirements of a stage; each names its own. */
export function forTopics(subject: string, stage: Stage, questions: ForTopic[]): void {
  TOPIC_LISTS.push({ subject, stage, questions })
}
