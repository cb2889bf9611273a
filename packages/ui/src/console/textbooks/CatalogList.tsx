import { memo, useId, useState } from 'react'
import { SUBJECTS } from '#domain/subjects.ts'
import { SUBJECT_DEFAULT_EDITIONS, TEXTBOOK_EDITIONS } from '#domain/textbooks.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import type { TextbookCatalogSummary } from '#service/api/textbookCatalogsApi.ts'
import { bind, SelectField, TextField } from '../shared/EditForm.tsx'
import entries from '../shared/entries.module.css'
import { catalogTitle } from './catalogEditing.ts'

const EDITIONS = TEXTBOOK_EDITIONS.map(({ code, name }) => ({ value: code, label: name }))
const SUGGESTED_SUBJECTS = [...new Set([...SUBJECTS, ...Object.keys(SUBJECT_DEFAULT_EDITIONS)])]
const FIRST_FORM = { version: TEXTBOOK_EDITIONS[0].code, subject: '数学', edition: '' }

export type NewCatalog = typeof FIRST_FORM

function summaryLine({ volumeCount, unitCount, lessonCount, scheduledVolumeCount, status }: TextbookCatalogSummary) {
  const scheduled = volumeCount > 0 ? ` · 已标学年 ${scheduledVolumeCount}/${volumeCount}` : ''
  return `${volumeCount} 册次 · ${unitCount} 单元 · ${lessonCount} 课时${scheduled}${status === 'inactive' ? ' · 已停用' : ''}`
}

interface CatalogListProps {
  catalogs: TextbookCatalogSummary[]
  selectedId: string | null
  busy: boolean
  onSelect: (id: string) => void
  /** Tells whether it was created. */
  onCreate: (catalog: NewCatalog) => Promise<boolean>
}

export const CatalogList = memo(function CatalogList(props: CatalogListProps) {
  const { catalogs, selectedId, busy, onSelect, onCreate } = props
  const [creating, setCreating] = useState(false)
  const form = useDraft(FIRST_FORM)
  const suggestions = useId()

  async function create() {
    if (!(await onCreate(form.draft))) return
    setCreating(false)
    form.patch({ edition: '' })
  }

  return (
    <Card
      title={`目录清单 ${catalogs.length}`}
      actions={
        !creating && (
          <Button small tone="soft" onClick={() => setCreating(true)}>
            + 新建目录
          </Button>
        )
      }
    >
      {creating && (
        <div className={entries.inset}>
          <SelectField label="教材版本" options={EDITIONS} {...bind(form, 'version')} />
          <TextField label="学科" placeholder="如 数学" list={suggestions} {...bind(form, 'subject')} />
          <datalist id={suggestions}>
            {SUGGESTED_SUBJECTS.map((subject) => (
              <option key={subject} value={subject} />
            ))}
          </datalist>
          <TextField label="版次(可选)" placeholder="如 2024" {...bind(form, 'edition')} />
          <div className="row">
            <Button tone="primary" disabled={busy || !form.draft.subject.trim()} onClick={create}>
              创建
            </Button>
            <Button disabled={busy} onClick={() => setCreating(false)}>
              取消
            </Button>
          </div>
          <p className="small">
            {
              '同一版本同一学科若有两个版次(如2024 新教材版与二期课改版)同时流通,请把版次填上 —— 留空表示「不区分版次」,与填了版次的是两条目录。'
            }
          </p>
        </div>
      )}
      {catalogs.length === 0 && !creating && (
        <EmptyState title="还没有任何教材目录" description="点上面的「新建目录」选一个版本与学科,再逐册录单元与课时" />
      )}
      <ul className={entries.choices}>
        {catalogs.map((catalog) => (
          <li key={catalog.id} ref={catalog.id === selectedId ? reveal : undefined}>
            <button
              type="button"
              className={entries.choice}
              aria-current={catalog.id === selectedId}
              onClick={() => onSelect(catalog.id)}
            >
              <span>
                <b>{catalogTitle(catalog)}</b> {catalog.edition && <Chip>{catalog.edition}</Chip>}
              </span>
              <span className="small">{summaryLine(catalog)}</span>
            </button>
          </li>
        ))}
      </ul>
      <p className="small">
        {'这里维护的是「课本怎么编排」。孩子用的是哪一版教材属于档案属性,在家长端「孩子管理 → 学科教材」里选。'}
      </p>
    </Card>
  )
})
