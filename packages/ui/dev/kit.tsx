// Every control of the kit in any skin: #kit, or #kit?skin=ocean.
import { BookOpen, Camera, Flame, Plus, RefreshCw, Search, Sparkles, Star, Target, Trophy } from 'lucide'
import { useEffect, useState } from 'react'
import { MemoryRouter } from 'react-router'
import { copyText } from '#kit/clipboard.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { Checkbox, Field, Input, Select, TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Switch } from '#kit/controls/Switch.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDebounced } from '#kit/forms/useDebounced.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { SKINS } from '#kit/skins/skins.ts'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import { CountUp } from '#kit/widgets/CountUp.tsx'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import { ConfidenceDots, FloatDelta } from '#kit/widgets/ScoreWidgets.tsx'
import { applySkinAttribute, normalizeSkinId } from '#service/skinAttribute.ts'

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms))

export default function KitPage() {
  return (
    <MemoryRouter>
      <main className="page">
        <SkinChooser />
        <Practice />
        <Figures />
        <Templates />
        <Settings />
        <Limits />
        <States />
      </main>
    </MemoryRouter>
  )
}

function SkinChooser() {
  const [skin, setSkin] = useState(() => normalizeSkinId(location.hash.split('skin=')[1]))
  useEffect(() => applySkinAttribute(skin), [skin])
  const chosen = SKINS.find(({ id }) => id === skin)
  return (
    <Card title="控件与皮肤" note={chosen && `${chosen.emoji} ${chosen.name} · ${chosen.desc}`}>
      <div className="row">
        {SKINS.map(({ id, name, emoji }) => (
          <ChipButton key={id} on={id === skin} onClick={() => setSkin(id)}>
            {emoji} {name}
          </ChipButton>
        ))}
      </div>
    </Card>
  )
}

function Practice() {
  const [answer, setAnswer] = useState('B')
  const [score, setScore] = useState(62)
  const options = { A: '12', B: '15', C: '18', D: '21' }
  return (
    <>
      <PageHead title="二次函数的最值" note="数学 · 八年级 · 第 3 题">
        <Chip tone="on">
          <Icon of={Target} size={14} /> 掌握 <CountUp value={score} />
        </Chip>
        <Chip>今日 18 / 40 分钟</Chip>
        <Button tone="quiet">结束学习</Button>
      </PageHead>
      <Card>
        <div className="row spread">
          <div className="row">
            <Chip>选择题</Chip>
            <Chip>难度 6</Chip>
            <AiGeneratedBadge />
          </div>
          <Button tone="quiet" small>
            报告问题
          </Button>
        </div>
        <p style={{ fontSize: 17, lineHeight: 1.85 }}>
          已知二次函数 y = x² − 4x + 7，当 0 ≤ x ≤ 5 时，函数的最大值与最小值之和是
        </p>
        <div role="radiogroup" aria-label="答案" style={{ display: 'grid', gap: 10 }}>
          {Object.entries(options).map(([key, text]) => (
            // biome-ignore lint/a11y/useSemanticElements: the look of an answer option, whose rules belong to the question card
            <button
              key={key}
              type="button"
              role="radio"
              className="option"
              aria-checked={answer === key}
              onClick={() => setAnswer(key)}
            >
              <i>{key}</i>
              {text}
            </button>
          ))}
        </div>
        <Field label="写下你的思路" hint="写清楚每一步，老师能看到你是怎么想的。">
          <TextArea placeholder="先配方，再看对称轴在不在区间里…" />
        </Field>
        <div className="row spread">
          <Button tone="soft" icon={Camera}>
            拍照上传思路
          </Button>
          <ResultButton
            onRun={() => wait(600).then(() => (answer === 'B' ? true : 'wrong'))}
            onDone={() => setScore((now) => now + 4.5)}
          >
            提交答案
          </ResultButton>
        </div>
      </Card>
    </>
  )
}

function Figures() {
  return (
    <div className="grid">
      <Card>
        <Stat label="今日学习" value="42" unit="分钟" hint="比昨天多 12 分钟">
          <Bar label="今日学习" value={68} />
        </Stat>
      </Card>
      <Card>
        <Stat
          label="正确率"
          value="81"
          unit="%"
          hint={
            <>
              近 7 天 63 题 <FloatDelta delta={2.5} />
            </>
          }
        >
          <Bar label="正确率" value={81} tone="ok" />
        </Stat>
      </Card>
      <Card>
        <Stat
          label="掌握的知识点"
          value="128"
          hint={
            <>
              置信度 <ConfidenceDots value={0.6} />
            </>
          }
        >
          <div className="row">
            <Chip tone="ok">优秀 54</Chip>
            <Chip tone="on">良好 41</Chip>
            <Chip tone="warn">待巩固 33</Chip>
          </div>
        </Stat>
      </Card>
    </div>
  )
}

const TEMPLATES = [
  { id: '1', name: '二次函数的最值', kind: '选择题', live: true, questions: 126, reports: 2 },
  { id: '2', name: '一元二次方程根的判别式', kind: '解答题', live: false, questions: 38, reports: 0 },
  { id: '3', name: '相似三角形的判定', kind: '证明题', live: true, questions: 87, reports: 1 },
]

function Templates() {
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
            onClick={() => action.run(() => wait(1500), { id: row.id })}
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

function Settings() {
  const [tab, setTab] = useState('profile')
  const [name, setName] = useState('小禾')
  const [dialog, setDialog] = useState<'form' | 'confirm' | 'info' | null>(null)
  const [notice, flash] = useFlash()
  const close = () => setDialog(null)
  return (
    <Card title="账号设置">
      <Tabs
        label="设置"
        value={tab}
        onChange={setTab}
        tabs={[
          { value: 'profile', label: '个人资料' },
          { value: 'plan', label: '学习时间' },
          { value: 'sound', label: '声音' },
          { value: 'more', label: '更多', disabled: true },
        ]}
      />
      <div className="grid">
        <Field label="昵称" error={name ? undefined : '昵称不能为空'}>
          <Input value={name} onChange={(event) => setName(event.target.value)} />
        </Field>
        <Field label="年级">
          <Select defaultValue="8">
            <option value="7">七年级</option>
            <option value="8">八年级</option>
            <option value="9">九年级</option>
          </Select>
        </Field>
        <Field label="提醒" group>
          <div className="row">
            <Checkbox defaultChecked>每天提醒</Checkbox>
            <Checkbox>周末也提醒</Checkbox>
          </div>
        </Field>
      </div>
      <div className="row">
        <Button tone="primary" onClick={() => flash('已保存')}>
          保存
        </Button>
        <Button onClick={() => setDialog('form')}>编辑资料</Button>
        <Button tone="soft" icon={Sparkles} onClick={() => setDialog('info')}>
          新功能
        </Button>
        <ButtonLink to="/" tone="quiet" icon={BookOpen}>
          错题本
        </ButtonLink>
        <Button tone="danger" onClick={() => setDialog('confirm')}>
          删除账号
        </Button>
        <Button busy>生成中</Button>
        <Button disabled>不可用</Button>
        <Button tone="quiet" onClick={async () => flash((await copyText('VELLORA')) ? '已复制' : '复制失败')}>
          复制邀请码
        </Button>
      </div>
      {notice && <Notice tone="ok">{notice}</Notice>}
      <div className="row muted">
        {[Flame, Star, Trophy, Search, RefreshCw].map((icon, index) => (
          <Icon key={index} of={icon} size={22} />
        ))}
      </div>
      <Dialog
        open={dialog === 'form'}
        title="编辑资料"
        note="同学们会看到你的昵称。"
        onClose={close}
        footer={
          <>
            <Button onClick={close}>取消</Button>
            <Button tone="primary" onClick={close}>
              保存
            </Button>
          </>
        }
      >
        <Field label="昵称">
          <Input autoFocus defaultValue={name} />
        </Field>
        <Field label="介绍">
          <TextArea />
        </Field>
      </Dialog>
      <ConfirmModal open={dialog === 'confirm'} title="删除账号？" onCancel={close} onConfirm={close}>
        学习记录会一起删除，无法恢复。
      </ConfirmModal>
      <InfoModal open={dialog === 'info'} title="新功能" onClose={close}>
        现在可以拍照上传解题思路了。
      </InfoModal>
    </Card>
  )
}

type Limit = { minutes: number | null; isOn: boolean }
const storedLimits: Record<string, Limit> = { 小禾: { minutes: 90, isOn: true }, 小苗: { minutes: 30, isOn: false } }
const CHILDREN = Object.keys(storedLimits).map((name) => ({ value: name, label: name }))
const line = { isCut: false }

async function slowly<T>(work: () => T): Promise<T> {
  await wait(900)
  if (line.isCut) throw new TypeError('Failed to fetch')
  return work()
}

/** A whole page in small: loading, editing, acting and polling over a slow line that can be cut. */
function Limits() {
  const [child, setChild] = useState('小禾')
  const limit = useAsyncData(() => slowly(() => storedLimits[child]), [child])
  const { draft, patch, dirty, reset, markSaved } = useDraft(limit.current ?? { minutes: null, isOn: false }, child)
  const settledMinutes = useDebounced(draft.minutes, 400)
  const action = useAction(child)
  const [confirm, confirmation] = useConfirm(child)
  usePoll(limit.refresh, 5000)

  const save = () =>
    action.run(() => slowly(() => Object.assign(storedLimits, { [child]: draft })), {
      done: '已保存',
      doneMs: 3000,
      failed: '保存失败: ',
      onDone: () => {
        markSaved(draft)
        limit.reload()
      },
    })

  return (
    <Card title="每日时长" actions={<Segmented label="孩子" options={CHILDREN} value={child} onChange={setChild} />}>
      <Loaded of={limit} label="加载设置...">
        {() => (
          <div className="grid">
            <Field label="每天最多(分钟)" hint={`每周 ${7 * (settledMinutes ?? 0)} 分钟`}>
              <NumberInput min={0} value={draft.minutes} onChange={(minutes) => patch({ minutes })} />
            </Field>
            <Switch checked={draft.isOn} onChange={(isOn) => patch({ isOn })}>
              到时提醒
            </Switch>
          </div>
        )}
      </Loaded>
      <ActionNotice of={action} />
      <div className="row">
        <Button tone="primary" busy={action.busy()} disabled={!dirty} onClick={save}>
          保存
        </Button>
        <Button disabled={!dirty} onClick={async () => (await confirm('放弃未保存的改动?')) && reset()}>
          放弃改动
        </Button>
        <Button onClick={limit.reload}>重新加载</Button>
        <Checkbox onChange={({ target }) => Object.assign(line, { isCut: target.checked })}>断开网络</Checkbox>
      </div>
      {confirmation}
    </Card>
  )
}

function States() {
  return (
    <div className="grid">
      <Card>
        <LoadingState label="加载商品..." />
      </Card>
      <Card>
        <EmptyState
          title="还没有错题"
          description="答错的题会自动收进来，方便之后再练。"
          action={<Button tone="soft">去练习</Button>}
        />
      </Card>
      <Card>
        <LoadErrorState message="服务暂时无法处理（500）" onRetry={() => {}} />
      </Card>
    </div>
  )
}
