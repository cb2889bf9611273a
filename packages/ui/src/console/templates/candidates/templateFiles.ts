// Candidates from text files, each file's for the knowledge point that its name names.

import { listUnder } from '#domain/lists.ts'
import { failureMessage } from '#kit/data/errorText.ts'
import type { TemplateCandidate } from '#service/api/templatesAdminApi.ts'
import { offeredName, type PointChoice, subjectOfNode } from '../nodeWalks.ts'
import { cleared, type Desk, type DeskState, isShown, laidOut, put, verdictsOn } from './desk.ts'
import { matchFileToKnowledgePoint, partsOfFileName, TEXT_FILE_ENDING } from './fileNames.ts'
import { type ParsedReply, parseTemplateReply } from './templateReply.ts'

const FILE_LIMIT = 10 * 1024 * 1024
const SLICE = 50

type PickedFile = Pick<File, 'name' | 'size' | 'text'>
export type UnmatchedFile = { name: string; count: number; note?: string }

/** What the picker shows of a pick: the progress line while it is read, the rest afterwards. */
export interface FileReading {
  progress?: string
  report?: string[]
  unmatched?: UnmatchedFile[]
}

/** What a pick has brought so far. */
const emptyHarvest = () => ({
  candidates: [] as TemplateCandidate[],
  points: [] as (string | undefined)[],
  seen: new Set<string>(),
  report: [] as string[],
  unmatched: [] as UnmatchedFile[],
  parsedFiles: 0,
  unmatchedFiles: 0,
  repeats: 0,
})
type Harvest = ReturnType<typeof emptyHarvest>

async function readOne(file: PickedFile, choice: PointChoice, harvest: Harvest): Promise<void> {
  const { name } = file
  if (file.size > FILE_LIMIT) {
    harvest.report.push(`✗ ${name}: 超过 10MB 已跳过`)
    harvest.unmatched.push({ name, count: 0, note: '超过 10MB 跳过' })
    return
  }
  const match = matchFileToKnowledgePoint(name, choice)
  const pointId = match?._id ?? (choice.pointId || undefined)
  const subject = partsOfFileName(name)?.subject ?? subjectOfNode(choice.pointId, choice.nodes)
  const { items = [], error } = await file.text().then(
    (text) => parseTemplateReply(text, subject),
    (failure): ParsedReply => ({ error: `读取失败 ${failureMessage(failure, String(failure))}` }),
  )

  let count = 0
  for (const candidate of items) {
    const text = JSON.stringify(candidate)
    if (harvest.seen.has(text)) continue
    harvest.seen.add(text)
    harvest.candidates.push(candidate)
    harvest.points.push(pointId)
    count++
  }
  const repeats = items.length - count
  const target = match ? `→ ${match.name}` : pointId ? '→(文件名未匹配,归入选中考点)' : '→(未匹配考点,不入库)'
  harvest.report.push(
    error ? `✗ ${name}: ${error}` : `✓ ${name} ${target}: ${count} 个模板${repeats ? `(本地去重 ${repeats})` : ''}`,
  )
  harvest.repeats += repeats
  if (!error) harvest.parsedFiles++
  if (match) return
  harvest.unmatchedFiles++
  harvest.unmatched.push({ name, count, note: error })
}

/** The positions of each point's candidates, in the order of the points' first ones. */
function placesByPoint(points: Harvest['points']): [pointId: string, places: number[]][] {
  const groups = new Map<string, number[]>()
  for (const [place, pointId] of points.entries()) {
    if (pointId) listUnder(groups, pointId, place)
  }
  return [...groups]
}

function summaryOf(harvest: Harvest, textFiles: number, ignored: number, choice: PointChoice): string {
  const { candidates, points, parsedFiles, unmatchedFiles, repeats } = harvest
  const notes = [
    repeats && `本地去重 ${repeats}`,
    ignored && `忽略非文本文件 ${ignored} 个`,
    unmatchedFiles &&
      `未匹配文件 ${unmatchedFiles} 个${choice.pointId ? '(归入选中考点)' : '(无考点,对应候选不会入库)'}`,
  ]
    .filter(Boolean)
    .join(', ')
  const distribution = placesByPoint(points)
    .map(([id, { length }]) => `${offeredName(choice, id) ?? id}×${length}`)
    .join('、')
  return `已从 ${parsedFiles}/${textFiles} 个文件解析出 ${candidates.length} 个模板${notes && `(${notes})`}${distribution && `;入库分布: ${distribution}`},请预览确认后入库。`
}

/** One call at a time; the verdicts appear together at the end. */
async function precheckInSlices(desk: Desk, { candidates, points }: Harvest): Promise<void> {
  const verdicts: DeskState['verdicts'] = points.map((pointId) => (pointId ? undefined : { isDuplicate: false }))
  const total = points.filter(Boolean).length
  let done = 0
  for (const [pointId, places] of placesByPoint(points))
    for (let start = 0; start < places.length; start += SLICE) {
      put(desk, { progress: { done, total } })
      const slice = places.slice(start, start + SLICE)
      const items = slice.map((place) => candidates[place])
      for (const row of await verdictsOn(pointId, items, 'fast')) verdicts[slice[row.index]] = row
      if (!isShown(desk, candidates)) return
      done += slice.length
    }
  put(desk, { verdicts, progress: null })
}

const screenUpdate = () => new Promise((resolve) => setTimeout(resolve))

/** Ends when the files are read; their pre-check goes on by itself. */
export async function readTemplateFiles(
  desk: Desk,
  picked: PickedFile[],
  choice: PointChoice,
  show: (reading: FileReading) => void,
): Promise<void> {
  if (picked.length === 0) return
  const files = picked.filter(({ name }) => TEXT_FILE_ENDING.test(name))
  if (files.length === 0)
    return put(desk, { message: '所选文件中没有 .json / .txt / .md 文本文件(模板 JSON 需保存为这三类扩展名之一)。' })

  desk.set(cleared('idle'))
  const harvest = emptyHarvest()
  for (const [place, file] of files.entries()) {
    show({ progress: `正在读取 ${place + 1}/${files.length}: ${file.name}` })
    await screenUpdate()
    await readOne(file, choice, harvest)
  }
  show({ report: harvest.report, unmatched: harvest.unmatched })

  const ignored = picked.length - files.length
  if (harvest.candidates.length === 0) {
    const message = `所选文件均未解析出模板${ignored ? `(另有 ${ignored} 个非文本文件已忽略)` : ''},明细见下方文件报告。`
    return put(desk, { web: 'error', message })
  }
  const message = summaryOf(harvest, files.length, ignored, choice)
  put(desk, { ...laidOut(harvest.candidates, harvest.points), web: 'done', raw: '', message })
  precheckInSlices(desk, harvest)
}
