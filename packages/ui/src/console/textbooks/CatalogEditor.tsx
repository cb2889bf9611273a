import { useMemo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import { entriesOfVolume } from '#plans/volumeLabels.ts'
import type { TextbookCatalog } from '#service/api/textbookCatalogsApi.ts'
import { bind, TextField } from '../shared/EditForm.tsx'
import entries from '../shared/entries.module.css'
import { useRowsAsScrolled } from '../shared/useRowsAsScrolled.ts'
import { CatalogNodeRow } from './CatalogNodeRow.tsx'
import { catalogTitle, type Editing, treeEdits } from './catalogEditing.ts'
import { countScheduledVolumes, countsText, firstUnnamedNode, type NodePath } from './catalogTree.ts'
import styles from './textbooks.module.css'

const ROOT: NodePath = []

interface CatalogEditorProps {
  catalog: TextbookCatalog
  form: Draft<Editing>
  changed: boolean
  busy: boolean
  onSave: () => void
  onDelete: () => void
}

export function CatalogEditor({ catalog, form, changed, busy, onSave, onDelete }: CatalogEditorProps) {
  const { nodes, schedules, edition } = form.draft
  const edits = useMemo(() => treeEdits(form.set), [form.set])
  const unnamed = firstUnnamedNode(nodes)
  const { drawn, endRef, drawAll } = useRowsAsScrolled(nodes, 3)

  function appendVolume() {
    edits.append(ROOT)
    drawAll()
  }

  return (
    <Card
      title={
        <>
          {catalogTitle(catalog)} {edition && <Chip>{edition}</Chip>}
        </>
      }
      note={
        <>
          {countsText(nodes)}
          {nodes.length > 0 && ` · 已标学年 ${countScheduledVolumes(nodes, schedules)}/${nodes.length} 册`}
          {changed && <b className={entries.doubtful}> · 有未保存的改动</b>}
        </>
      }
      actions={
        <>
          <Button disabled={busy || !changed} onClick={form.reset}>
            放弃改动
          </Button>
          <Button tone="primary" disabled={busy || !changed} onClick={onSave}>
            保存
          </Button>
          <Button tone="danger" disabled={busy} onClick={onDelete}>
            删除目录
          </Button>
        </>
      }
    >
      {/* Locked during a request, whose answer replaces whatever the fields hold. */}
      <fieldset className={styles.fields} disabled={busy}>
        <div className={styles.headFields}>
          <TextField label="版次" placeholder="如 2024;留空 = 不区分版次" {...bind(form, 'edition')} />
          <TextField
            label="目录整体备注"
            placeholder="如 据公开教材目录录入,用前请按手上版本再核"
            {...bind(form, 'note')}
          />
        </div>
        {unnamed && <Notice tone="warn">{`⚠️ 还有没填名称的节点:${unnamed} —— 补上名称或把它删掉才能保存。`}</Notice>}
        {nodes.length === 0 ? (
          <EmptyState
            title="这一册体系还是空的"
            description="先「+ 新增册次」(如 一年级上册),再在册次下面加单元和课时"
          />
        ) : (
          <ol className={styles.tree}>
            {drawn.map((node, at) => (
              <CatalogNodeRow
                key={node.id}
                node={node}
                parent={ROOT}
                index={at}
                isLast={at === nodes.length - 1}
                schedule={entriesOfVolume(schedules, node.id)[0]}
                edits={edits}
              />
            ))}
            {endRef && <li ref={endRef} aria-hidden />}
          </ol>
        )}
        <div>
          <Button tone="soft" onClick={appendVolume}>
            + 新增册次
          </Button>
        </div>
      </fieldset>
      <p className="small">
        {
          '层级固定三层:册次 → 单元 → 课时(课时下面不再有子项)。顺序就是上下的排列顺序,用 ↑ ↓ 调整。 更改版次会与「同版本 + 同学科 + 同版次」的另一条目录冲突并报错。'
        }
      </p>
      <p className="small">
        {
          '册次行尾的学年学期是「这一册在几年级哪个学期学」—— 教材本身不写这个 (高中只印「必修 第一册」),所以由这里人工标。留(未标注)表示没有固定学期(如数学建模册:出版社口径是「可灵活选用」,官方用书目录两季标注还互相矛盾)。'
        }
        <br />
        {
          '标了它,「按孩子年级定位当前册次」才有依据 —— 这是「教材同步视图」的前置数据。 ⚠️ 各校进度可能提前或穿插(如部分学校高二上就开始学选择性必修一),所以它只能当基准,不是排期表。'
        }
      </p>
    </Card>
  )
}
