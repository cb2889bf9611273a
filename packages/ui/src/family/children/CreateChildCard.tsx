import { Check, Eye, EyeOff, X } from 'lucide'
import { type SubmitEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Field, Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { announceChildrenChanged } from '#kit/data/pupil.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { AgreementConsent } from '#kit/legal/AgreementConsent.tsx'
import { forgetDraft, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { DEFAULT_HOLIDAY_SUBJECT_MINUTES, DEFAULT_WEEKDAY_SUBJECT_MINUTES } from '#plans/subjectPlan.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import {
  CHILD_SCHOOL_SYSTEM_CHOICES,
  gradeOptions,
  MIN_CHILD_PASSWORD_LENGTH,
  type SystemChoice,
  schoolingOf,
} from '../childProfile.ts'
import { PROVINCE_CHOICES, provinceFieldsOf } from '../editions/provinces.ts'
import styles from './children.module.css'
import { SchoolingPreview } from './SchoolingPreview.tsx'

const RECORD = 'newChild'
const NO_ACCOUNT = { name: '', password: '', confirmation: '', isShown: false }

interface CreateChildCardProps {
  isFull: boolean
  onCreated: () => void
  onLost: () => void
}

export function CreateChildCard({ isFull, onCreated, onLost }: CreateChildCardProps) {
  const [account, setAccount] = useState(NO_ACCOUNT)
  const { name, password, confirmation, isShown } = account
  useUnsaved({
    record: RECORD,
    dirty: name.trim() !== '',
    // A password never waits on this device.
    draft: name,
    restore: (kept) => setAccount((now) => ({ ...now, name: kept })),
  })
  const [system, setSystem] = useState<SystemChoice>('six_three')
  const [grade, setGrade] = useState(3)
  const [province, setProvince] = useState('')
  const [agreed, setAgreed] = useState(false)
  const action = useAction()
  const mismatches = confirmation !== '' && confirmation !== password
  const busy = action.busy()

  const field = (key: 'name' | 'password' | 'confirmation') => ({
    required: true,
    value: account[key],
    onChange: ({ target }: { target: HTMLInputElement }) => setAccount({ ...account, [key]: target.value }),
  })
  const secret = {
    type: isShown ? 'text' : 'password',
    minLength: MIN_CHILD_PASSWORD_LENGTH,
    autoComplete: 'new-password',
  }
  const chooseSystem = (next: SystemChoice) => {
    setSystem(next)
    if (next === 'university') setGrade(1)
  }

  const create = (event: SubmitEvent) => {
    event.preventDefault()
    if (isFull) return
    if (!agreed) return action.tell('请先阅读并同意《用户协议》与《隐私政策》,再为孩子创建账号', 'bad')
    if (password !== confirmation) return action.tell('两次输入的密码不一致,请重新确认', 'bad')
    const send = async () => {
      const created = await studentsApi.createChildAccount({
        name,
        password,
        ...schoolingOf(system, grade),
        ...provinceFieldsOf(province),
        weekdayMinutes: DEFAULT_WEEKDAY_SUBJECT_MINUTES,
        holidayMinutes: DEFAULT_HOLIDAY_SUBJECT_MINUTES,
        guardianAgreement: true,
      })
      // The page may have been left meanwhile: the sidebar has to know the child all the same.
      announceChildrenChanged()
      forgetDraft(RECORD)
      return created
    }
    action.run(send, {
      done: ({ profile, account }) =>
        `「${profile.name}」账号已创建(登录名:${account.name},角色:${(account.roles ?? []).join('/')}),可直接在学生入口登录`,
      failed: '创建失败: ',
      onDone: () => {
        setAccount(NO_ACCOUNT)
        onCreated()
      },
      onLost,
    })
  }

  return (
    <Card
      title="创建孩子账号"
      note="家庭内姓名唯一(重名会提示冲突)· 学科按学段自动预选,创建后可在本页「学科与时间」中调整启用开关与时间"
    >
      {isFull && <b className={styles.full}>一个家庭最多创建 5 个孩子,已达上限,无法再创建。</b>}
      <form className={styles.form} onSubmit={create}>
        <div className={styles.column}>
          <h3>账号信息</h3>
          <Field label="姓名(登录名)">
            <Input {...field('name')} placeholder="如 小明" autoComplete="off" />
          </Field>
          <div className={styles.password}>
            <Field label="登录密码(至少 8 位)" hint="密码至少 8 位,建议包含字母与数字;孩子登录时使用,请妥善告知监护人">
              <Input {...field('password')} {...secret} placeholder="至少 8 位" />
            </Field>
            <Button
              small
              tone="quiet"
              icon={isShown ? EyeOff : Eye}
              onClick={() => setAccount({ ...account, isShown: !isShown })}
            >
              {isShown ? '隐藏' : '显示'}
            </Button>
          </div>
          <Field
            label="确认密码"
            hint="两次输入不一致时会即时提示,避免创建后孩子无法登录"
            error={mismatches && '两次输入的密码不一致'}
          >
            <Input {...field('confirmation')} {...secret} placeholder="再次输入密码" />
          </Field>
        </div>

        <div className={styles.column}>
          <h3>学段设置</h3>
          <div className={styles.pair}>
            <Field label="学制">
              <ChoiceSelect options={CHILD_SCHOOL_SYSTEM_CHOICES} value={system} onChange={chooseSystem} />
            </Field>
            <Field label="年级">
              <ChoiceSelect options={gradeOptions(system)} value={grade} onChange={setGrade} />
            </Field>
          </div>
          <Field label="省份">
            <ChoiceSelect options={PROVINCE_CHOICES} value={province} onChange={setProvince} />
          </Field>
          <SchoolingPreview system={system} grade={grade} province={province} />
        </div>

        <footer className={styles.formFoot}>
          <div>
            <AgreementConsent agreed={agreed} onChange={setAgreed} />
            <p className="small">您为孩子创建账号时,作为其监护人确认已阅读并同意上述协议。</p>
          </div>
          <div className="row">
            <Button type="submit" tone="primary" busy={busy} disabled={mismatches || isFull}>
              {busy ? '创建中...' : isFull ? '已达孩子数量上限' : '创建孩子账号'}
            </Button>
            <span className="small">创建后孩子即可凭「姓名 + 密码」在学生入口登录</span>
          </div>
          {action.notice && (
            <Notice key={action.notice.text} tone={action.notice.tone} reveal>
              <Icon of={action.notice.tone === 'ok' ? Check : X} size={15} /> {action.notice.text}
            </Notice>
          )}
        </footer>
      </form>
    </Card>
  )
}
