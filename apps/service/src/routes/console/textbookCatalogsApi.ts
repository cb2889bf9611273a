import { randomUUID } from 'node:crypto'
import type { TextbookCatalog, textbookCatalogsApi } from '#api/textbookCatalogsApi.ts'
import { catalogues, type StoredCatalogue, treeOf } from '#model/school/catalogues.ts'
import { countCatalogNodes, countScheduledVolumes, firstUnnamedNode } from '#page/console/textbooks/catalogTree.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound, ServiceError } from '#server/errors.ts'

const PATH = '/admin/textbook-catalogs'

function find(id: string | undefined): StoredCatalogue {
  const catalogue = catalogues().find((one) => one.id === id)
  if (!catalogue) throw notFound('教材目录')
  return catalogue
}

function viewOf(catalogue: StoredCatalogue): TextbookCatalog {
  const { tree, ...head } = catalogue
  return { ...head, ...treeOf(catalogue) }
}

function refuseTwin({ id, version, subject, edition = '' }: StoredCatalogue): void {
  const isTwin = (other: StoredCatalogue) =>
    other.id !== id && other.version === version && other.subject === subject && (other.edition ?? '') === edition
  if (catalogues().some(isTwin)) throw new ServiceError(409, 'CONFLICT', '同版本、同学科、同版次的目录已经存在')
}

answer<typeof textbookCatalogsApi.list>(`GET ${PATH}`, () =>
  catalogues()
    .map(viewOf)
    .map(({ nodes, schedules, note, ...head }) => {
      const { volumes: volumeCount, units: unitCount, lessons: lessonCount } = countCatalogNodes(nodes)
      const scheduledVolumeCount = countScheduledVolumes(nodes, schedules)
      return { ...head, volumeCount, unitCount, lessonCount, scheduledVolumeCount }
    }),
)

answer<typeof textbookCatalogsApi.get>(`GET ${PATH}/:id`, ({ params }) => viewOf(find(params.id)))

answer<typeof textbookCatalogsApi.create, Partial<TextbookCatalog>>(
  `POST ${PATH}`,
  { version: 'text', subject: 'text', edition: 'text', schedules: [{ 'grade?': 'number' }] },
  ({ body }) => {
    const [version, subject, edition] = [body.version, body.subject, body.edition].map((text) => text?.trim() ?? '')
    if (!version || !subject) throw badRequest('请填写教材版本和学科')
    const catalogue = { id: randomUUID(), version, subject, edition, tree: { nodes: [], schedules: [] } }
    refuseTwin(catalogue)
    catalogues().push(catalogue)
    return viewOf(catalogue)
  },
)

answer<typeof textbookCatalogsApi.save, Partial<TextbookCatalog>>(
  `PUT ${PATH}/:id`,
  {
    edition: 'text',
    nodes: [{ name: 'text', children: [{ name: 'text', children: [{}] }] }],
    schedules: [{ 'grade?': 'number' }],
  },
  ({ params, body }) => {
    const catalogue = find(params.id)
    const { nodes = [], schedules = [], edition = '', note } = body
    if (firstUnnamedNode(nodes)) throw badRequest('每个节点都要有名称')
    const saved = { ...catalogue, edition: edition.trim(), note, tree: { nodes, schedules } }
    refuseTwin(saved)
    return viewOf(Object.assign(catalogue, saved))
  },
)

answer<typeof textbookCatalogsApi.remove>(`DELETE ${PATH}/:id`, ({ params }) => {
  catalogues().splice(catalogues().indexOf(find(params.id)), 1)
})
