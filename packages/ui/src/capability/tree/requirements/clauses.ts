// A lesson's requirements as numbered clauses, and the search through them.
import type { LessonRequirement } from '#service/api/textbookSyncApi.ts'

export const REQUIREMENT_BASIS_LABELS = { lesson: '课标点名', unit: '继承本单元主题', none: '课标未挂' }

export const EXAMPLE_REF_PATTERN = /(\((?:例|图|表|附录)\d+\))/

export interface Clause {
  /** Its place among all clauses of the document. */
  id: number
  text: string
  /** The whole requirement that it is cut from. */
  itemText: string
  reqId: string
  shortName: string
  isContinuation: boolean
  /** The last of its requirement: it carries the name, the contract and the buttons. */
  isTail: boolean
  /** Found by the search in its contract or exam modes only. */
  isContractHit?: boolean
}

export const stripBold = (text: string | null | undefined): string => String(text ?? '').replaceAll('**', '')

export const splitSentences = (text: string): string[] => text.split(/(?<=[；。])/)

/** Whether the nearest bracket before the position is an opening one. */
export function insideBrackets(text: string, position: number): boolean {
  const nearest = (...marks: string[]) => Math.max(...marks.map((mark) => text.lastIndexOf(mark, position)))
  return nearest('（', '(') > nearest('）', ')')
}

function splitClauses(text: string): string[] {
  const ends = [...text.matchAll(/[；;]/g)].flatMap(({ index }) => (insideBrackets(text, index) ? [] : index + 1))
  if (ends.at(-1) !== text.length) ends.push(text.length)
  return ends.map((end, at) => text.slice(ends[at - 1] ?? 0, end))
}

const withoutNumber = (text: string, childNo: string | undefined) =>
  childNo && text.startsWith(childNo) ? text.slice(childNo.length) : text.replace(/^\(\d+\)/, '')

export function clausesOf({ content }: LessonRequirement): Clause[] {
  return (content ?? [])
    .filter(({ role }) => role !== 'heading')
    .flatMap(({ text, childNo, reqId = '', shortName }) => {
      const item = { itemText: stripBold(text), reqId, shortName: stripBold(shortName) }
      const texts = splitClauses(withoutNumber(item.itemText, childNo).trim())
      return texts.map((text, at) => ({ ...item, text, isContinuation: at > 0, isTail: at === texts.length - 1 }))
    })
    .map((clause, id) => ({ ...clause, id }))
}

/** What the pupil should be able to do. Elements and mastery count only where place and sentence both agree. */
export function directionsOf(requirement: LessonRequirement, reqId: string) {
  const detail = requirement.mastery?.[reqId]?.masteryDetail
  return (requirement.contracts?.[reqId]?.canDo ?? []).map((canDo, at) => {
    const isThis = ({ i, canDoText }: { i: number; canDoText: string }) => i === at && canDoText === canDo
    return {
      canDo,
      elements: requirement.elements?.[reqId]?.directions?.find(isThis)?.elements ?? [],
      mastery: detail?.source === 'band' ? detail.directions?.find(isThis) : undefined,
    }
  })
}

export function filterClauses(
  clauses: Clause[],
  requirement: LessonRequirement,
  words: string,
  modesMention: (reqId: string, words: string) => boolean,
): Clause[] {
  if (!words) return clauses
  const holdsWords = (text: string) => text.toLowerCase().includes(words)
  return clauses.flatMap((clause) => {
    if (holdsWords(clause.itemText) || holdsWords(clause.shortName)) return clause
    const contractTexts = directionsOf(requirement, clause.reqId).flatMap(({ canDo, elements }) => [canDo, ...elements])
    const isHit = contractTexts.map(stripBold).some(holdsWords) || modesMention(clause.reqId, words)
    return isHit ? { ...clause, isContractHit: true } : []
  })
}

/** Every requirement whose exam modes the document may show. */
export function examModeIdsOf({ reqIds, content, academic, contracts }: LessonRequirement): string[] {
  const ofItems = [...(content ?? []), ...(academic ?? [])].flatMap(({ reqId }) => reqId || [])
  return [...new Set([...(reqIds ?? []), ...ofItems, ...Object.keys(contracts ?? {})])]
}

export function masteryTone(level: string | null | undefined): 'high' | 'low' | 'none' {
  if (!level) return 'none'
  return level === 'excellent' || level === 'good' ? 'high' : 'low'
}
