/*
 * Shows the parent's share code, link and QR code, the reward figures and the list of invited
 * families. Copying and sharing meet in one path: the share button opens the system's sheet where
 * there is one and otherwise copies the link. A successful copy marks its button for a moment, a
 * failed one raises an alert. `shareEnabled` changes the chip, the first figure's look and its
 * hint, but not whether the buttons work.
 */
import { Share2 } from 'lucide'
import { PRODUCT_NAME_ZH } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Stat } from '#kit/controls/Stat.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import type { PromotionAccount } from '#service/api/promotionsApi.ts'
import { formatCredits, percentText } from '../amounts.ts'
import lines from '../lines.module.css'
import { QrCodeSvg } from '../QrCodeSvg.tsx'
import styles from './promo.module.css'

/**
 * Each text names what to select by hand, so the keys have to match the kinds that `copy` takes.
 */
const COPY_FAILURES = { code: '复制失败,请手动选中分享码复制', link: '复制失败,请手动选中链接复制' }

export function ShareCard({ account }: { account: PromotionAccount }) {
  const { shareEnabled, shareCode, shareLink } = account
  const referrals = account.referrals ?? []
  // One value serves both buttons, so they can't both read 已复制: copying the link takes the mark
  // from the code.
  const [copied, markCopied] = useFlash<'code' | 'link'>(1500)

  const copy = async (what: 'code' | 'link') => {
    try {
      // The await keeps a refused write inside this `try` and holds the mark back until the text
      // is on the clipboard.
      await navigator.clipboard.writeText((what === 'code' ? shareCode : shareLink) ?? '')
      markCopied(what)
    } catch {
      // Reached too where `navigator.clipboard` is undefined, as on a page outside a secure
      // context: the access itself then throws.
      alert(COPY_FAILURES[what])
    }
  }
  const share = () => {
    // Without a link there is nothing to send, so the click has no effect.
    if (!shareLink) return
    // `copy` catches its own failures, so the promise returned here needs no handler.
    if (!navigator.share) return copy('link')
    const text = `一起用${PRODUCT_NAME_ZH}陪孩子练习,注册后我们都能获得积分奖励。`
    // Dismissing the sheet counts as a failure, and is none.
    navigator.share({ title: `${PRODUCT_NAME_ZH} · 陪孩子练习`, text, url: shareLink }).catch(() => {})
  }

  // The QR code holds the link but is drawn only when there is a share code. Absent figures fall
  // back to 0, the reward share to 0.1, shown as 10%. The records are keyed by their position in
  // the list, and one without a date gets a dash.
  return (
    <Card
      title="分享奖励"
      actions={<Chip tone={shareEnabled ? 'ok' : 'plain'}>{shareEnabled ? '已开启' : '未开启'}</Chip>}
    >
      <Stat
        className={classes(!shareEnabled && styles.off)}
        label="奖励份额"
        value={`${percentText(account.shareRewardPct ?? 0.1)}%`}
        hint={
          shareEnabled
            ? '好友通过你的链接或二维码注册并充值后,你按上述份额获得积分奖励。'
            : '分享奖励当前未开启。开启后,好友通过你的链接注册并充值,你按上述份额获得积分奖励。'
        }
      />
      <div className={styles.share}>
        <div className={styles.qr}>
          <div>{shareCode && <QrCodeSvg text={shareLink} size={156} label="分享二维码" />}</div>
          <p className="small">微信 / 浏览器扫一扫注册</p>
        </div>
        <div className={styles.details}>
          <div className={styles.copyLine}>
            <span className="muted">我的分享码</span>
            <b className={styles.code}>{shareCode || '—'}</b>
            <Button small onClick={() => copy('code')}>
              {copied === 'code' ? '已复制' : '复制'}
            </Button>
          </div>
          <div className={styles.copyLine}>
            <span className="muted">分享链接</span>
            <span title={shareLink}>{shareLink || '—'}</span>
            <Button small onClick={() => copy('link')}>
              {copied === 'link' ? '已复制' : '复制链接'}
            </Button>
          </div>
          <div className={classes(lines.figures, styles.two)}>
            <Stat label="已邀请注册" value={account.invitedCount ?? 0} unit="户家庭" />
            <Stat label="累计奖励" value={formatCredits(account.totalReward ?? 0)} unit="积分" />
          </div>
        </div>
      </div>
      <div className="row">
        <Button tone="primary" icon={Share2} onClick={share}>
          分享给好友
        </Button>
      </div>
      <h3 className={styles.records}>邀请记录</h3>
      {referrals.length === 0 ? (
        <p className={lines.empty}>
          还没有邀请记录。把链接或二维码分享给朋友,对方注册并充值后,记录和奖励会出现在这里。
        </p>
      ) : (
        <ul className={lines.list}>
          {referrals.map(({ refereeName, createdAt }, at) => (
            <li key={at} className={lines.line}>
              <span className={lines.main}>{refereeName}</span>
              <span className="small">{createdAt ? new Date(createdAt).toLocaleDateString('zh-CN') : '—'}</span>
            </li>
          ))}
        </ul>
      )}
      <p className="small">
        说明:奖励按被邀请家庭充值的「正常换算积分」(金额 × 1 元兑换积分数)计算;赠送积分与限时加赠积分不计入奖励范围。
      </p>
    </Card>
  )
}
