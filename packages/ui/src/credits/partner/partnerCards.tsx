import { Handshake } from 'lucide'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { CHIP_TONES, Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import type { PartnerOverview } from '#service/api/partnerApi.ts'
import { formatYuan } from '../amounts.ts'
import { type Fold, FoldCard } from '../FoldCard.tsx'
import lines from '../lines.module.css'
import styles from './partner.module.css'
import { minuteText, PARTNER_STATUS_INFO, PAYOUT_CHANNELS, rateText } from './partner.ts'

export function PartnerHead({ overview: { config, weekly } }: { overview: PartnerOverview }) {
  const facts = [
    [rateText(config.commissionPct), '当前佣金比例'],
    [formatYuan(config.minWithdrawYuan), '最低提现金额'],
    [`每周 ${weekly.limit} 次`, '提现申请频次'],
    ['独立台账', '人民币佣金，不占积分'],
  ]
  const note = (
    <>
      分享专属邀请链接，按直接邀请家庭的<b>实际付款金额</b>获得人民币佣金，通过审核后可申请提现。
    </>
  )
  return (
    <>
      <PageHead title="推广合伙人" note={note} />
      <Card>
        <ul className={styles.facts}>
          {facts.map(([value, caption]) => (
            <li key={caption}>
              <b>{value}</b>
              <span className="small">{caption}</span>
            </li>
          ))}
        </ul>
      </Card>
    </>
  )
}

export function StatusCard({ overview, invitedCount }: { overview: PartnerOverview; invitedCount: number }) {
  const { status, profile } = overview
  const { label, tone, description } = PARTNER_STATUS_INFO[status] ?? PARTNER_STATUS_INFO.none
  if (status === 'none') {
    return (
      <p className={styles.bar}>
        <Icon of={Handshake} size={20} />
        <span>
          <b>尚未申请合伙人</b> {description}
        </span>
      </p>
    )
  }
  const channel = PAYOUT_CHANNELS.find(({ id }) => id === profile?.payoutChannel)?.label ?? profile?.payoutChannel
  return (
    <Card title="合伙人身份" note={description} actions={<Chip tone={CHIP_TONES[tone]}>{label}</Chip>}>
      {profile && (
        <dl className={lines.pairs}>
          <dt>实名</dt>
          <dd>{profile.realName}</dd>
          <dt>手机号</dt>
          <dd>{profile.phone}</dd>
          <dt>收款方式</dt>
          <dd>
            {channel} · {profile.payoutAccount}
          </dd>
          <dt>协议版本</dt>
          <dd>
            v{profile.agreementVersion} · {minuteText(profile.agreementAcceptedAt)}
          </dd>
          {profile.reviewedAt && (
            <>
              <dt>审核时间</dt>
              <dd>{minuteText(profile.reviewedAt)}</dd>
            </>
          )}
        </dl>
      )}
      {status === 'rejected' && profile?.rejectReason && <Notice tone="bad">未通过原因：{profile.rejectReason}</Notice>}
      {status === 'suspended' && profile?.suspendReason && (
        <Notice tone="bad">暂停原因：{profile.suspendReason}</Notice>
      )}
      {status === 'pending' && <Notice tone="warn">审核期间不影响您继续分享推广。</Notice>}
      {(status === 'approved' || status === 'pending') && (
        <p className="muted">
          已邀请 {invitedCount} 位家长。
          {status === 'pending' ? '佣金自审核通过后的订单开始计算。' : '被邀请家长完成充值后即产生佣金。'}
        </p>
      )}
      <p className="small">收款账户信息如需变更，请联系客服处理（不支持在线自助修改，避免账号被盗后佣金被改向）。</p>
    </Card>
  )
}

export function HowToPromoteCard({ isApproved }: { isApproved: boolean }) {
  return (
    <Card title="怎么推广">
      <p>
        合伙人的推广方式与「分享奖励」完全相同：分享专属邀请链接或二维码，引导其他家长注册并自行决定是否购买。
        {isApproved ? '已通过审核，佣金按人民币计入上方台账。' : '通过审核后，佣金按人民币计入独立台账。'}
      </p>
      <div className="row">
        <ButtonLink tone="soft" to="/parent/promo">
          去分享邀请
        </ButtonLink>
        <span className="small">邀请码与二维码在「优惠活动」页</span>
      </div>
    </Card>
  )
}

const COMPLIANCE_NOTES = [
  ['与积分的关系', '：佣金是人民币，走独立台账，不进入家庭积分账户；平台积分仍不可提现、不可转让（《用户协议》6.3）。'],
  ['计佣基数', '：仅按您直接邀请家庭的实际付款金额计算，套餐赠送与限时加赠不计入。'],
  ['单层返佣', '：不设层级、不按团队规模或人数计酬；不得发展下级，不得向下级收费或抽成。'],
  ['零费用', '：平台不收取加盟费、保证金、培训费等任何费用；任何以平台名义收费的均为诈骗，请勿支付并举报。'],
  ['禁止行为', '：自我邀请、虚假/批量注册、承诺收益或提分、以「投资/理财/稳赚」宣传，一经发现将冻结并扣回佣金。'],
  ['税务', '：佣金属个人应税所得，平台依法代扣代缴个人所得税或要求提供合规发票。'],
  ['数据合规', '：不得索取、留存或转卖平台用户个人信息；不得向未成年人收集信息。'],
]

export function ComplianceCard({ fold }: { fold: Fold }) {
  return (
    <FoldCard title="佣金口径与合规说明" fold={fold}>
      <ul className={styles.points}>
        {COMPLIANCE_NOTES.map(([term, text]) => (
          <li key={term}>
            <b>{term}</b>
            {text}
          </li>
        ))}
      </ul>
    </FoldCard>
  )
}
