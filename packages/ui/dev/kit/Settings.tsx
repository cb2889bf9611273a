import { BookOpen, Flame, RefreshCw, Search, Sparkles, Star, Trophy } from 'lucide'
import { useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox, Field, Input, Select, TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'

export function Settings() {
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
