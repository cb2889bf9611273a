/*
 * Renders the form for the partner programme's settings, headed by a note on which database a save
 * will reach. The card keeps no state: `editor` supplies the draft, the flags and the actions,
 * while `stored` is the configuration in force, used for comparison. Edits go into the editor's
 * draft, and nothing is saved until the save button calls `editor.save`. An agreement version that
 * differs from the one built into the client brings up a warning and takes a second, deliberate
 * press.
 */
import { PARTNER_AGREEMENT_VERSION } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import type { PartnerConfig } from '#service/api/partnerAdminApi.ts'
import { ADMIN_TARGET } from '#service/identity.ts'
import { bind, FormGrid, TextField } from '../shared/EditForm.tsx'
import { ToggleField } from '../shared/ToggleField.tsx'
import styles from './partners.module.css'
import { percent } from './partnerTexts.ts'
import type { ConfigEditor } from './useConfigEditor.ts'

/**
 * Keep `stored` and the draft apart: the commission hint and the unsaved-version line quote
 * `stored`, so they go on showing what is in force while the operator types.
 */
export function ConfigCard({ stored, editor }: { stored: PartnerConfig; editor: ConfigEditor }) {
  const { form, wanted, isEdited, isBusy } = editor
  // The button changes its text only after a press has raised the warning and while the mismatch
  // lasts. The new text tells the operator that the next press really saves.
  const saveText = editor.isMismatch && editor.isWarned ? '仍要保存(客户端更新前申请会失败)' : '保存配置'
  // The version field is the one text field not tied by `bind`: its edits go through
  // `editor.setVersion`. The two messages below it are independent. The first concerns the
  // client's built-in version, the second the stored one, so a stored version that is already out
  // of step shows the warning without any edit.
  return (
    <Card className={styles.config}>
      <Scope />
      <ToggleField
        label="项目总开关"
        hint={
          <>
            {'关闭即「申请 / 计佣 / 提现」全部停止，'}
            <b>且家长端所有入口一并隐藏</b>
            {
              '（我的页「推广合伙人」、家长中心页头「合伙人」、设置页合伙人卡片、关于页「成为推广合伙人」）。 已有档案、佣金与提现记录一律保留，仍可在本管理台查询、审核与登记打款；家长用直达链接'
            }
            <code>/parent/partner</code>
            {'仍可看到「当前未开放」页（不让已通过合伙人的佣金与提现记录凭空消失）。'}
          </>
        }
        {...bind(form, 'enabled')}
      />
      <FormGrid>
        <TextField
          label="计佣比例(%)"
          type="number"
          min={0}
          max={100}
          step={0.5}
          hint={`基数 = 被邀请家庭「实际支付金额(元)」。当前生效 ${percent(stored.commissionPct)}。`}
          {...bind(form, 'percentage')}
        />
        <TextField
          label="单笔最低提现(元)"
          type="number"
          min={0}
          step={1}
          hint="低于此金额的提现申请会被后端拒绝。"
          {...bind(form, 'minWithdrawYuan')}
        />
        <TextField
          label="每周提现次数上限"
          type="number"
          min={1}
          step={1}
          hint="按 Asia/Shanghai 的 ISO 周判定;被驳回的申请不占次数。"
          {...bind(form, 'weeklyLimit')}
        />
      </FormGrid>
      <ToggleField
        label="取代积分分享奖励"
        texts={['已取代(推荐)', '两者都给']}
        hint="开启后,已通过合伙人的邀请只记人民币佣金,不再重复发积分分享奖励(防同一笔充值奖励两次)。"
        {...bind(form, 'replaceShareReward')}
      />
      <div className={styles.version}>
        <TextField
          label="协议版本(服务端生效值)"
          maxLength={20}
          hint={
            <>
              客户端内置版本 <b>v{PARTNER_AGREEMENT_VERSION}</b>。家长申请时必须回传此值,不一致会被后端直接拒绝。
            </>
          }
          value={form.draft.agreementVersion}
          onChange={editor.setVersion}
        />
        {editor.isMismatch && (
          <Notice tone="warn">
            {`⚠️ 与客户端内置版本不一致:保存后,在客户端更新到 v${wanted.agreementVersion || '—'} 之前,所有家长提交的申请都会失败。`}
          </Notice>
        )}
        {wanted.agreementVersion !== stored.agreementVersion && (
          <p className="small">{`已修改未保存(线上当前为 v${stored.agreementVersion})`}</p>
        )}
      </div>
      <p className="small">
        {
          '计佣口径:仅对「直接邀请」且「实际付款成功」的订单单层计佣,不设层级、不按团队规模或人数计酬(反传销边界)。 佣金为人民币独立台账,与积分账户完全隔离(《用户协议》6.3 积分仍不可提现);打款由人工线下完成、平台只留痕, 收款账户须与实名一致。调整比例不影响已产生的佣金 —— 佣金记录里保存了计佣时的比例快照。'
        }
      </p>
      <div className="row">
        {/* A double click is one press: it must not wave the warning through. */}
        <Button tone="primary" busy={isBusy} disabled={!isEdited} onClick={firstClick(editor.save)}>
          {isBusy ? '保存中…' : saveText}
        </Button>
        <Button disabled={isBusy || !isEdited} onClick={editor.discard}>
          放弃修改
        </Button>
        {!isEdited && <span className="small">当前无未保存的修改</span>}
      </div>
    </Card>
  )
}

/** Which database a save reaches. */
function Scope() {
  // Whatever is not `cloud` counts as local. This one flag picks the chip's tone, the database
  // name and the closing advice, so the three can't contradict each other.
  const isCloud = ADMIN_TARGET === 'cloud'
  return (
    <p className={styles.scope}>
      <Chip tone={isCloud ? 'on' : 'warn'}>生效范围</Chip>
      <span>
        当前管理接口目标 = <b>{isCloud ? '云端 ECS(生产库)' : '本地(测试库)'}</b>
        {'。保存后只写入该数据库; 桌面端正式包的家长端恒连'}
        <b>云端生产</b>
        {isCloud
          ? ',改这里即可见效(家长端刷新页面)。'
          : ';要让线上家长端生效,请切到「云端」再保存一次,留在本地只影响测试环境。'}
      </span>
    </p>
  )
}
