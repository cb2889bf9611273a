// Typing in the console's large curriculum lists: 5,000 knowledge points, 5,000 requirements, a catalogue of 3,000 nodes.
import { createElement, type FunctionComponent } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { KnowledgeAdminPage } from '#console/knowledge/KnowledgeAdminPage.tsx'
import { filterPoints, placeNodes } from '#console/knowledge/knowledgePoints.ts'
import { RequirementSearchAdminPage } from '#console/requirements/RequirementSearchAdminPage.tsx'
import { TextbookCatalogAdminPage } from '#console/textbooks/TextbookCatalogAdminPage.tsx'
import { type ContentNode, contentNodesApi } from '#service/api/contentNodesApi.ts'
import { copyrightAdminApi } from '#service/api/copyrightAdminApi.ts'
import { requirementsAdminApi } from '#service/api/requirementsAdminApi.ts'
import { textbookCatalogsApi } from '#service/api/textbookCatalogsApi.ts'
import { growthOf, median, nextFrame, timeOf } from './shared/measuring.ts'

const many = <T>(length: number, make: (at: number) => T) => Array.from({ length }, (_, at) => make(at))
const never = () => new Promise<never>(() => {})

const nodesOf = (count: number): ContentNode[] => [
  { _id: 's', name: '数学', nodeType: 'subject' },
  { _id: 't', name: '初中', nodeType: 'stage', parentId: 's' },
  ...many(50, (at): ContentNode => ({ _id: `m${at}`, name: `模块${at}`, nodeType: 'module', parentId: 't' })),
  ...many(
    count,
    (at): ContentNode => ({ _id: `p${at}`, name: `考点${at}`, nodeType: 'knowledge_point', parentId: `m${at % 50}` }),
  ),
]

const walk = (nodes: ContentNode[]) =>
  filterPoints(placeNodes(nodes), { status: 'active', subject: '数学', stage: '初中', search: '考点' })

function timeToWalk(count: number): number {
  const times = many(21, () => {
    const nodes = nodesOf(count)
    return timeOf(() => walk(nodes))
  })
  return Math.min(...times)
}

/** The slower of typing a letter and taking it back. */
async function keystroke(page: FunctionComponent, field: string, withLayout: boolean): Promise<number> {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(createElement(page))
  while (!place.querySelector(field)) await nextFrame()
  // A new volume has the whole tree drawn, as it is once it has been scrolled through.
  for (const button of place.querySelectorAll('button')) if (button.textContent === '+ 新增册次') button.click()
  const times: number[][] = [[], []]
  for (let round = 0; round < 10; round++) {
    await nextFrame()
    const input = place.querySelector(field)
    const start = performance.now()
    // Past React's own watch on the value, which would take this for no change.
    Reflect.set(HTMLInputElement.prototype, 'value', round % 2 ? '' : '7', input)
    flushSync(() => input?.dispatchEvent(new Event('input', { bubbles: true })))
    if (withLayout) place.getBoundingClientRect()
    times[round % 2].push(performance.now() - start)
  }
  root.unmount()
  place.remove()
  return Math.max(...times.map(median))
}

export async function run() {
  const apis = [contentNodesApi, copyrightAdminApi, requirementsAdminApi, textbookCatalogsApi]
  const real = apis.map((api) => ({ ...api }))
  const place = { subject: '数学', domain: '数', stage: '初中', topic: '式', kind: 'content' as const }
  const items = many(5000, (at) => ({
    ...place,
    reqId: `r${at}`,
    shortName: `要求${at}`,
    text: '理解它的意义',
    templateCount: 0,
  }))
  const branch = (id: string, sizes: number[]): object[] =>
    many(sizes[0] ?? 0, (at) => ({ id: `${id}-${at}`, name: '名称', children: branch(`${id}-${at}`, sizes.slice(1)) }))
  const catalog = { id: 'c', version: 'renjiao', subject: '数学', nodes: branch('n', [20, 10, 14]) }
  contentNodesApi.nodesAdmin = async () => nodesOf(5000)
  copyrightAdminApi.statsByKp = async () => ({ byKp: {}, generatedAt: '' })
  Object.assign(requirementsAdminApi, { list: async () => ({ items }), layers: never, templates: never })
  Object.assign(textbookCatalogsApi, { list: async () => [catalog], get: async () => catalog })

  const rows = [
    ['placing and filtering 5,000 knowledge nodes', timeToWalk(5000), 10, 'ms'],
    ['twice the knowledge nodes', growthOf(nodesOf, walk), 2.3, '×'],
    [
      'a keystroke over 5,000 knowledge points',
      await keystroke(KnowledgeAdminPage, '[placeholder^=搜索]', true),
      100,
      'ms',
    ],
    [
      'a keystroke over 5,000 requirements',
      await keystroke(RequirementSearchAdminPage, '[placeholder^=搜索]', true),
      100,
      'ms',
    ],
    [
      'a letter in a catalogue of 3,000 nodes',
      await keystroke(TextbookCatalogAdminPage, '[placeholder=课时名称]', false),
      16,
      'ms',
    ],
  ] as const
  for (const [at, api] of apis.entries()) Object.assign(api, real[at])
  return rows.map(([name, figure, budget, unit]) => ({
    name,
    measured: `${figure.toFixed(1)} ${unit}`,
    budget: `≤ ${budget} ${unit}`,
    ok: figure <= budget,
  }))
}
