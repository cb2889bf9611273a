import { useRef, useState } from 'react'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { useHandler } from '#kit/useHandler.ts'
import { type ContentNode, contentNodesApi } from '#service/api/contentNodesApi.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { dropLocalMarks } from '../templates/generate/dedupMarks.ts'
import { NEW_POINT } from './CreatePointForm.tsx'
import { changedFields, newGradeRange, type PlacedNode, type PointForm } from './knowledgePoints.ts'
import type { Opened } from './PointRow.tsx'

const failed = '操作失败: '
const PAGE_SIZE = 100

async function activeTemplatesOf(knowledgePointId: string): Promise<string[]> {
  const found: string[] = []
  for (let page = 1; ; page++) {
    const wanted = { knowledgePointId, status: 'active', page, pageSize: PAGE_SIZE }
    const { items, total } = await templatesAdminApi.list(wanted)
    found.push(...items.map(({ _id }) => _id))
    if (items.length === 0 || page * PAGE_SIZE >= total) return found
  }
}

/** What the page changes, one thing at a time, with the form and the dialog that it starts from. */
export function usePointActions({ reload, refresh }: Pick<AsyncData<unknown>, 'reload' | 'refresh'>) {
  const action = useTimedAction(4000)
  const newPoint = useDraft(NEW_POINT)
  const [opened, setOpened] = useState<Opened | null>(null)
  /** What the open dialog has sent: without a reply it may be stored. */
  const sent = useRef<Partial<ContentNode>>({})
  const [lastArchive, setLastArchive] = useState<{ name: string; templateIds: string[] } | null>(null)

  // A dialog shows the page's notice, and must not open with what was said of another point.
  const open = useHandler((dialog: Opened) => {
    action.tell(null)
    sent.current = {}
    setOpened(dialog)
  })
  // A dialog that was opened while the work ran is another one, and stays.
  const close = () => setOpened((now) => (now === opened ? null : now))
  const run = <T>(
    work: () => Promise<T>,
    done: string | ((answer: T) => string),
    then: (answer: T) => void,
    onLost: () => void = refresh,
  ) =>
    action.run(work, {
      done,
      failed,
      onLost,
      onDone: (answer) => {
        then(answer)
        reload()
      },
    })

  function create() {
    const { parentId, first, last } = newPoint.draft
    const name = newPoint.draft.name.trim()
    const point = { nodeType: 'knowledge_point', name, parentId }
    run(
      async () => contentNodesApi.createNode({ ...point, grade_range: newGradeRange(first, last) }),
      `已新建考点「${name}」`,
      // The next point may have been begun meanwhile.
      () => newPoint.markSaved(newPoint.draft, { ...NEW_POINT, parentId }),
    )
  }

  function save({ node }: PlacedNode, form: PointForm) {
    const send = async () => {
      const fields = { ...changedFields({ ...node, ...sent.current }, form), ...changedFields(node, form) }
      const isChanged = Object.keys(fields).length > 0
      sent.current = { ...sent.current, ...fields }
      if (isChanged) await contentNodesApi.updateNode(node._id, fields)
      return isChanged
    }
    action.run(send, {
      failed,
      onLost: refresh,
      done: (isChanged) => (isChanged ? `已保存「${node.name}」` : '没有改动'),
      onDone: (isChanged) => {
        if (!isChanged) return
        close()
        reload()
      },
    })
  }

  const move = ({ node: from }: PlacedNode, { node: to }: PlacedNode) =>
    run(
      () => templatesAdminApi.relocate({ fromKnowledgePointId: from._id, toKnowledgePointId: to._id }),
      `已把「${from.name}」下的模板迁到「${to.name}」`,
      () => {
        dropLocalMarks(from._id, to._id)
        close()
      },
    )

  function archive({ node: { _id, name } }: PlacedNode) {
    // Only the reply names the archived templates, and it may be lost.
    let before: string[] = []
    const send = async () => {
      before = await activeTemplatesOf(_id)
      return templatesAdminApi.archiveByKnowledgePoint(_id)
    }
    const offerUndo = async () => {
      refresh()
      const left = await activeTemplatesOf(_id).catch((): string[] => [])
      const templateIds = before.filter((id) => !left.includes(id))
      if (templateIds.length === 0) return
      setLastArchive({ name, templateIds })
      close()
    }
    run(
      send,
      ({ archived }) => `已归档「${name}」下的 ${archived} 个模板(仅置 offline,未删除)`,
      ({ templateIds }) => {
        setLastArchive({ name, templateIds: templateIds ?? [] })
        close()
      },
      offerUndo,
    )
  }

  const forgetArchive = () => setLastArchive(null)

  function undoArchive() {
    if (!lastArchive?.templateIds.length) return
    const { name, templateIds } = lastArchive
    const done = `已撤销归档,恢复「${name}」的 ${templateIds.length} 个模板为启用`
    run(() => templatesAdminApi.restoreTemplates(templateIds), done, forgetArchive)
  }

  return { action, newPoint, opened, open, close, lastArchive, create, save, move, archive, undoArchive, forgetArchive }
}
