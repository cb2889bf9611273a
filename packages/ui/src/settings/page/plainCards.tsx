// The cards that only tell something or lead elsewhere.
import { type MouseEvent, useState } from 'react'
import { FEEDBACK_ISSUE_ROUTE, SUPPORT_EMAIL } from '#domain/limits.ts'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { SKINS } from '#kit/skins/skins.ts'
import { SubjectPlanPanel } from '#plans/SubjectPlanPanel.tsx'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { readStoredSkin } from '#service/skinAttribute.ts'
import { profileLine } from '../labels.ts'
import { Cells, SettingRow } from '../pieces.tsx'
import styles from './SettingsPage.module.css'

/**
 * Sets one link in a row of its own. `children` is typed as a single string, so a label with a
 * computed part has to be put together as a template before it is passed in.
 */
function LeadsTo({ to, children }: { to: string; children: string }) {
  return (
    <div className="row">
      <ButtonLink to={to}>{children}</ButtonLink>
    </div>
  )
}

export function AppearanceCard() {
  // The stored id is read anew on each render, and no hook here watches it for changes. An id that
  // matches no entry of `SKINS` leaves `skin` undefined, and the link then shows just its fixed
  // text.
  const skin = SKINS.find(({ id }) => id === readStoredSkin())?.name
  return (
    <Card title="外观" note="皮肤在「我的皮肤」中查看与切换">
      <LeadsTo to="/appearance">{`前往我的皮肤${skin ? ` · 当前「${skin}」` : ''}`}</LeadsTo>
    </Card>
  )
}

/**
 * Parents get the names with a link to where children are managed; others get the same rows with a
 * note that a parent maintains them. An empty list gives a hint that is worded for each of the
 * two.
 */
export function ProfilesCard({ profiles, current }: { profiles: StudentProfile[]; current?: StudentProfile }) {
  const { isParent } = useAuth()
  // The chip goes by object identity, so `current` must be the very element of `profiles`; an
  // equal copy would mark nothing. With a single profile there is nothing to tell apart and the
  // chip is left out.
  const nameOf = (profile: StudentProfile) => (
    <span className="row">
      {profile.name}
      {isParent && profiles.length > 1 && profile === current && <Chip tone="on">当前</Chip>}
    </span>
  )
  return (
    <Card
      title={isParent ? '孩子档案' : '我的档案'}
      note={isParent ? '孩子在「孩子管理」中创建与切换' : '档案信息由家长在孩子管理中维护'}
    >
      {profiles.map((profile) => (
        <SettingRow key={profile._id} name={nameOf(profile)} about={profileLine(profile)} />
      ))}
      {profiles.length === 0 && (
        <p className="muted">
          {isParent ? '尚未创建学生档案，请前往「孩子管理」创建。' : '暂无关联档案，请联系家长在「孩子管理」中创建。'}
        </p>
      )}
      {isParent && <LeadsTo to="/parent/children">前往孩子管理</LeadsTo>}
    </Card>
  )
}

/**
 * A parent gets just the pointer to the page where each child is configured. Anyone else sees the
 * plan itself, read-only, and an empty card body as long as there is no profile.
 */
export function SubjectTimeCard({ profile }: { profile?: StudentProfile }) {
  if (!useAuth().isParent) {
    return (
      <Card title="科目时间分配" note="学习计划按此分配各科目时间">
        {profile && <SubjectPlanPanel profile={profile} readOnly />}
      </Card>
    )
  }
  return (
    <Card title="科目时间分配" note="在每个孩子的「学科与时间」中配置">
      <p>
        各科目的启用开关、每天各科时长、开始学习时间已收纳进「孩子管理 · 学科与时间」，
        且工作日与节假日分开配置，按每一个孩子单独设置。
      </p>
      <LeadsTo to="/parent/children">前往孩子管理</LeadsTo>
    </Card>
  )
}

/**
 * `Cells` uses the labels as React keys, so they must differ from each other.
 */
const PARTNER_TERMS = [
  { label: '计佣基数', value: '被邀家庭实付金额' },
  { label: '佣金形式', value: '人民币，可提现' },
  { label: '提现节奏', value: '审核通过后按周' },
]

export function PartnerCard() {
  return (
    <Card id="st-partner" title="推广合伙人" note="佣金为独立台账，与平台积分互不影响">
      <p>
        向其他家长分享专属邀请链接，你<b>直接邀请</b>的家庭完成实际付款后，即可获得<b>人民币佣金</b>
        ；通过审核后可按周申请提现（合作不收费、不承诺收益、不设层级）。
      </p>
      <Cells cells={PARTNER_TERMS} />
      <LeadsTo to="/parent/partner">我要成为合伙人</LeadsTo>
    </Card>
  )
}

/**
 * Offers the feedback route with the category preset in the query, and mail beside it. The query
 * is joined on with a plain `?`, so the route constant must not carry a query itself.
 */
export function ComplaintCard() {
  return (
    <Card id="st-complaint" title="投诉与举报" note="涉未成年人事项优先办理">
      <p>
        受理违法违规或不适龄内容（含 AI 生成不当内容）、未成年人个人信息权益受损、网络欺凌等事项；
        涉未成年人事项优先办理（一般不超过 3 个工作日），紧急风险 24 小时内先行止损。
      </p>
      <div className="row">
        <ButtonLink to={`${FEEDBACK_ISSUE_ROUTE}?category=complaint`}>我要投诉或举报</ButtonLink>
        <a className="btn btn-quiet" href={`mailto:${SUPPORT_EMAIL}`} title={SUPPORT_EMAIL}>
          发送邮件举报
        </a>
      </div>
    </Card>
  )
}

export function SignOutCard() {
  const { logout } = useAuth()
  const [isAsking, setAsking] = useState(false)
  // One button that changes, so that it keeps the focus; the second half of a double click is no answer.
  const press = ({ detail }: MouseEvent) => {
    // `detail` counts clicks in quick succession. A double click sends 1 and then 2: the 1 opens
    // the question and the 2 is dropped here. A later single click sends 1 and signs out, and so
    // does a key press, which sends 0.
    if (!isAsking) setAsking(true)
    else if (detail < 2) logout()
  }
  // The cancel button is added after the changing one, so that one keeps its place in the fragment
  // and React updates it instead of making another.
  const actions = (
    <>
      <Button tone={isAsking ? 'danger' : 'plain'} onClick={press}>
        {isAsking ? '确认退出' : '退出登录'}
      </Button>
      {isAsking && <Button onClick={() => setAsking(false)}>取消</Button>}
    </>
  )
  return (
    <Card
      className={styles.signOut}
      title="退出登录"
      note="退出后需重新输入账号密码。学习数据保存在云端，重新登录即可恢复，不会丢失。"
      actions={actions}
    />
  )
}
