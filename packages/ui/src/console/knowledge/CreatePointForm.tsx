import { type FormEvent, memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Select } from '#kit/controls/Field.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import { bind } from '../shared/EditForm.tsx'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { fullName, ofType, type PlacedNode } from './knowledgePoints.ts'

export const NEW_POINT = { name: '', parentId: '', first: '', last: '' }

interface CreatePointFormProps {
  form: Draft<typeof NEW_POINT>
  placed: PlacedNode[]
  busy: boolean
  onCreate: () => void
}

const ModuleOptions = memo(function ModuleOptions({ placed }: { placed: PlacedNode[] }) {
  const modules = ofType(placed, 'module')
  return ofType(placed, 'subject').map(({ node: { _id, name } }) => (
    <optgroup key={_id} label={name}>
      {modules
        .filter(({ subject }) => subject === name)
        .map((module) => (
          <option key={module.node._id} value={module.node._id}>
            {`${fullName(module)} (${module.active ? '启用' : '停用'})`}
          </option>
        ))}
    </optgroup>
  ))
})

export function CreatePointForm({ form, placed, busy, onCreate }: CreatePointFormProps) {
  const { name, parentId } = form.draft
  const ready = !busy && name.trim() !== '' && parentId !== ''
  const submit = (event: FormEvent) => {
    event.preventDefault()
    if (ready) onCreate()
  }
  return (
    <Card title="新建考点">
      <form onSubmit={submit}>
        <FilterBar>
          <FilterInput placeholder="考点名称(如:垂直与平行)" width={240} {...bind(form, 'name')} />
          <Select
            data-no-remember=""
            aria-label="所属模块"
            value={parentId}
            onChange={({ target }) => form.patch({ parentId: target.value })}
          >
            <option value="">选择所属模块</option>
            <ModuleOptions placed={placed} />
          </Select>
          <FilterInput placeholder="起(年级)" width={92} {...bind(form, 'first')} />
          <FilterInput placeholder="止(年级)" width={92} {...bind(form, 'last')} />
          <Button type="submit" tone="primary" disabled={!ready}>
            新建
          </Button>
        </FilterBar>
      </form>
      <p className="small">
        ⚠️ 适用年级(grade_range)务必填写:留空 = 该学段内<b>所有年级</b>
        {'可见,低年级学生的能力树里会冒出高阶考点。区间写法如 4 4 = 仅四年级。'}
      </p>
    </Card>
  )
}
