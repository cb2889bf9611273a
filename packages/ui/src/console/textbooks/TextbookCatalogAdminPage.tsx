/*
 * Shows the textbook catalogues beside an editor for the chosen one, and creates, saves and
 * deletes them. The list and the selected id drive everything: a change of the id starts a read,
 * the read gives the stored state, and the form holds an edited copy of it. Whether there is
 * something to save comes from comparing the two. Before another catalogue is opened or created,
 * unsaved edits have to be settled. Create, save and delete all run through one timed action,
 * whose busy state goes to both panes.
 */
import { useMemo, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, settleUnsaved, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { useHandler } from '#kit/useHandler.ts'
import { type TextbookCatalog, textbookCatalogsApi } from '#service/api/textbookCatalogsApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { isSentOtherwise, saveEdits } from '../shared/withEdits.ts'
import { CatalogEditor } from './CatalogEditor.tsx'
import { CatalogList, type NewCatalog } from './CatalogList.tsx'
import { catalogLabel, editingOf, hasChanges, withCatalogEdits } from './catalogEditing.ts'
import { countScheduledVolumes, countsText, firstUnnamedNode } from './catalogTree.ts'
import styles from './textbooks.module.css'

const RECORDS = 'console.catalogue'

/**
 * Counts what the server answered and not what was sent, so the notice tells what is stored, such
 * as one volume with one marked.
 */
function savedText(catalog: TextbookCatalog): string {
  const { nodes, schedules } = editingOf(catalog)
  return `已保存:${countsText(nodes)} · 已标学年 ${countScheduledVolumes(nodes, schedules)} 册`
}

export function TextbookCatalogAdminPage() {
  const list = useAsyncData(() => textbookCatalogsApi.list())
  const [selectedId, select] = useState<string | null>(null)
  // Keeps the default choice below from taking the deleted id again out of a list that was read
  // before the delete.
  const [deletedId, setDeletedId] = useState<string | null>(null)
  // Without a selection this gives null and sends no request.
  const read = useAsyncData(async () => (selectedId ? textbookCatalogsApi.get(selectedId) : null), [selectedId])
  const catalog = read.current
  // Each call of editingOf builds new objects, so the memo keeps one stored state for as long as
  // the catalogue object is the same.
  const loaded = useMemo(() => editingOf(catalog), [catalog])
  const form = useDraft(loaded, catalog?.id)
  const action = useTimedAction(4000)
  const [confirm, confirmation] = useConfirm()
  useFailureNotice(read, action, '读取目录失败: ')

  // A list that still holds the deleted catalogue is the old one.
  if (!selectedId && list.data?.length && list.data.every(({ id }) => id !== deletedId)) select(list.data[0].id)

  const busy = action.busy()
  // Goes by content and not by whether a field was touched: a note that is typed and erased again
  // leaves nothing to save.
  const changed = hasChanges(loaded, form.draft) || isSentOtherwise(form)
  // The record name carries the catalogue's id behind the common prefix, and the prefix alone is
  // what gets settled before the selection changes. Until a catalogue is read there is no record.
  useUnsaved({
    record: catalog && `${RECORDS}.${catalog.id}`,
    dirty: changed,
    draft: form.draft,
    stored: loaded,
    restore: form.set,
    question: leavingQuestion('目录'),
  })

  // A click on the catalogue that is already open does nothing. If the unsaved edits are not
  // settled, the selection stays and the other catalogue is not read.
  const choose = useHandler(async (id: string) => {
    if (id !== selectedId && (await settleUnsaved(RECORDS))) select(id)
  })

  // A falsy answer about the unsaved edits ends here, before any request is sent.
  const create = useHandler(
    async (wanted: NewCatalog) =>
      (await settleUnsaved(RECORDS)) &&
      action.run(() => textbookCatalogsApi.create(wanted), {
        done: (created) => `已新建目录:${catalogLabel(created)}`,
        failed: '新建失败: ',
        onLost: list.refresh,
        // Selecting the new id starts its read. The default choice of the first entry stays out of
        // it, since that needs an empty selection.
        onDone: ({ id }) => {
          list.reload()
          select(id)
        },
      }),
  )

  function saveCatalog({ id }: TextbookCatalog) {
    // Nothing is sent while a name is blank; the notice gives the place of the first such node.
    const unnamed = firstUnnamedNode(form.draft.nodes)
    if (unnamed) return action.tell(`还有没填名称的节点:${unnamed} —— 请先给它起名,或把它删掉`, 'bad')
    // Reads the catalogue afresh at the time of saving, because another operator may have stored
    // something since it was opened. withCatalogEdits then joins that with the edits made here.
    const stored = async () => editingOf(await textbookCatalogsApi.get(id))
    const send = (wanted: typeof form.draft) => textbookCatalogsApi.save(id, wanted)
    action.run(() => saveEdits(form, stored, send, withCatalogEdits), {
      done: savedText,
      failed: '保存失败: ',
      // The answer becomes the new stored state for both the read and the form. The server may
      // have altered a text, as when "2024 " comes back as "2024", and this must not count as an
      // unsaved change.
      onDone: (saved) => {
        read.setData(saved)
        form.markSaved(form.draft, editingOf(saved))
        list.reload()
      },
      onLost: read.refresh,
    })
  }

  async function deleteCatalog(doomed: TextbookCatalog) {
    const label = catalogLabel(doomed)
    // The counts are those of the stored tree, without edits that are still unsaved.
    const question = `确定删除「${label}」的整棵目录吗?\n\n当前内容:${countsText(loaded.nodes)}。\n🔴 删除不可撤销(不会进回收站)。`
    if (!(await confirm(question))) return
    action.run(() => textbookCatalogsApi.remove(doomed.id), {
      done: `已删除「${label}」的目录`,
      failed: '删除失败: ',
      onLost: list.refresh,
      // The deleted id is noted along with clearing the selection. Clearing alone would let the
      // old list offer the same catalogue as the default, and it would be read again.
      onDone: () => {
        setDeletedId(doomed.id)
        select(null)
        list.reload()
      },
    })
  }

  return (
    <ConsoleFrame title="教材目录" badge="版本 × 学科 → 册次 → 单元 → 课时 · 全局内容资产,不参与出题" notices={action}>
      {confirmation}
      <Loaded of={list}>
        {(catalogs) => (
          <div className={classes(entries.panes, styles.panes)} data-no-remember="">
            <CatalogList
              catalogs={catalogs ?? []}
              selectedId={selectedId}
              busy={busy}
              onSelect={choose}
              onCreate={create}
            />
            {catalog ? (
              <CatalogEditor
                catalog={catalog}
                form={form}
                changed={changed}
                busy={busy}
                onSave={() => saveCatalog(catalog)}
                onDelete={() => deleteCatalog(catalog)}
              />
            ) : (
              <Card>
                {selectedId && read.loading && read.data ? (
                  <LoadingState />
                ) : (
                  <EmptyState title="未选择目录" description="从左侧选一条目录来查看和编辑" />
                )}
              </Card>
            )}
          </div>
        )}
      </Loaded>
    </ConsoleFrame>
  )
}
