import { useState } from 'react'
import { FEEDBACK_POLICY_DEFAULTS, FEEDBACK_SUBMIT_COST_MAX } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { creditsApi, type FeedbackPolicy } from '#service/api/creditsApi.ts'
import { ConsoleFrame, SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import { bind, EditForm, FormGrid, NumberField } from '../../shared/EditForm.tsx'
import { useFailureNotice } from '../../shared/useFailureNotice.ts'
import { isSentOtherwise, saveEdits, sendable } from '../../shared/withEdits.ts'
import styles from '../feedback.module.css'
import { policyRefusal } from './policyRules.ts'

const REWARD_SPIN = { min: 0, max: 100_000, step: 1 }

const fieldsOf = ({ submitCost, rewardMin, rewardMax }: FeedbackPolicy) => ({ submitCost, rewardMin, rewardMax })

export function FeedbackPolicyAdminPage() {
  /** Counts the loads that the operator asked for: each that succeeds refills the fields, also over what was typed. */
  const [round, setRound] = useState(0)
  // The defaults stand in until a load or a save brings a policy.
  const [stored, setStored] = useState({ round, policy: FEEDBACK_POLICY_DEFAULTS as FeedbackPolicy })
  const load = useAsyncData(async () => setStored({ round, policy: await creditsApi.feedbackPolicy() }), [round])
  const { updatedAt, updatedBy } = stored.policy
  const form = useDraft(fieldsOf(stored.policy), stored.round)
  const isEdited = form.dirty || isSentOtherwise(form)
  const action = useAction()
  useFailureNotice(load, action)

  const save = () => {
    const refusal = policyRefusal(form.draft)
    if (refusal) return action.tell(refusal, 'bad')
    const read = async () => fieldsOf(await creditsApi.feedbackPolicy())
    const send = async (wanted: typeof form.draft) =>
      creditsApi.setFeedbackPolicy(sendable(policyRefusal(wanted) ?? wanted))
    action.run(() => saveEdits(form, read, send), {
      done: '已保存,立即对新的提交生效',
      failed: '保存失败: ',
      onDone(policy) {
        form.markSaved(form.draft, fieldsOf(policy))
        setStored({ round: stored.round, policy })
      },
      onLost: load.refresh,
    })
  }
  const reload = () => {
    action.tell(null)
    setRound(round + 1)
  }
  const beside = (
    <>
      <Button disabled={action.busy()} onClick={reload}>
        重新加载
      </Button>
      {!isEdited && updatedAt && (
        <span className="small">{`最后修改 ${updatedAt}${updatedBy ? ` · ${updatedBy}` : ''}`}</span>
      )}
    </>
  )

  return (
    <ConsoleFrame
      narrow
      title="反馈激励配置"
      badge="题目报错 / 问题反馈的提交扣费与核实奖励 · 全局生效"
      notices={action}
    >
      {load.loading ? (
        <SkeletonBox />
      ) : (
        <EditForm onSave={save} saving={action.busy()} disabled={!isEdited} beside={beside}>
          {stored.policy === FEEDBACK_POLICY_DEFAULTS && (
            <Notice tone="warn">还没有读到现有设置,下面显示的是默认值;保存时只会改动你改过的项。</Notice>
          )}
          <Card title="提交扣费">
            <NumberField
              label="提交一条报错/反馈扣除积分"
              className={styles.costField}
              hint={
                <>
                  题目报错与问题反馈<b>共用</b>这个数字;填 0 = 不扣费
                </>
              }
              min={0}
              max={FEEDBACK_SUBMIT_COST_MAX}
              step={1}
              {...bind(form, 'submitCost')}
            />
            <p className={styles.rule}>
              提交时立即扣除 <b>{form.draft.submitCost}</b> 积分,记入家庭账户流水(场景「报错/反馈提交」)。 余额不足时
              <b>仍允许提交</b>,余额会扣成负数 —— 报错/反馈是质量控制通道,不因余额被卡住。
              只有孩子提交的例外:最多扣到余额为 0、当日消费上限用完为止。
            </p>
          </Card>
          <Card title="核实奖励区间">
            <FormGrid>
              <NumberField label="奖励下限" {...REWARD_SPIN} {...bind(form, 'rewardMin')} />
              <NumberField label="奖励上限" {...REWARD_SPIN} {...bind(form, 'rewardMax')} />
            </FormGrid>
            <p className={styles.rule}>
              管理端在「题目报错 / 问题反馈」页核实<b>问题确实存在</b>后,手动填一个金额发放; 金额必须落在{' '}
              <b>{`${form.draft.rewardMin} ~ ${form.draft.rewardMax}`}</b>
              {
                ' 之间 (超出会被后端拒绝,不会静默改成边界值)。奖励以场景「报错/反馈核实奖励」入账,家长端可查。 同一份提交只能发放一次。 2026-09-13 起,问题反馈发放奖励后系统向'
              }
              <b>发起人</b>
              {
                '发站内到账通知(学生提交则同时抄送其绑定家长), 通知含反馈摘要,家长消息附「积分」页落地链接。 2026-09-25 起,'
              }
              <b>题目报错</b>发奖也发同类站内通知(学生本人 + 绑定家长); 两类通知都会<b>分别写明积分与糖豆各发了多少</b>
              (积分入家庭账户、糖豆入学生个人钱包, 去处不同,故分别列出)。
            </p>
          </Card>
        </EditForm>
      )}
    </ConsoleFrame>
  )
}
