import { Plus } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field, TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { pause } from '#kit/pause.ts'

const TEMPLATES = [
  { id: '1', name: '二次函数的最值', kind: '选择题', live: true, questions: 126, reports: 2 },
  { id: '2', name: '一元二次方程根的判别式', kind: '解答题', live: false, questions: 38, reports: 0 },
  { id: '3', name: '相似三角形的判定', kind: '证明题', live: true, questions: 87, reports: 1 },
]

export function Templates() {
  const [state, setState] = useState('all')
  const [opened, setOpened] = useState<(typeof TEMPLATES)[number] | null>(null)
  const action = useAction()
  const columns: Column<(typeof TEMPLATES)[number]>[] = [
    { title: '知识点', cell: (row) => row.name },
    { title: '题型', cell: (row) => row.kind },
    {
      title: '状态',
      cell: (row) => <Chip tone={row.live ? 'ok' : 'warn'}>{row.live ? '已上线' : '待审核'}</Chip>,
    },
    { title: '题目数', right: true, cell: (row) => row.questions },
    { title: '反馈', right: true, cell: (row) => row.reports },
    {
      title: '',
      right: true,
      cell: (row) => (
        <>
          <Button
            tone="quiet"
            small
            busy={action.busy(row.id)}
            onClick={() => action.run(() => pause(1500), { id: row.id })}
          >
            重算
          </Button>
          <Button tone="quiet" small onClick={() => setOpened(row)}>
            详情
          </Button>
        </>
      ),
    },
  ]
  const rows = TEMPLATES.filter((row) => state === 'all' || row.live === (state === 'live'))
  return (
    <Card
      title="题目模板"
      actions={
        <>
          <Segmented
            label="状态"
            value={state}
            onChange={setState}
            options={[
              { value: 'all', label: '全部' },
              { value: 'live', label: '已上线' },
              { value: 'draft', label: '草稿' },
            ]}
          />
          <Button tone="primary" icon={Plus}>
            新建
          </Button>
        </>
      }
    >
      <Notice tone="warn">有 3 个模板近 7 天被多次反馈，请先核对。</Notice>
      <Table columns={columns} rows={rows} rowKey={(row) => row.id} empty="没有符合条件的模板" />
      <Drawer
        open={opened !== null}
        title={opened?.name ?? ''}
        subtitle="最近 7 天"
        footer={<Button tone="primary">保存</Button>}
        onClose={() => setOpened(null)}
      >
        <Stat label="题目数" value={opened?.questions} />
        <Field label="备注">
          <TextArea />
        </Field>
      </Drawer>
    </Card>
  )
}
