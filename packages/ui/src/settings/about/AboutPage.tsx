import { Star } from 'lucide'
import { useState } from 'react'
import { PRODUCT_NAME_ZH } from '#domain/limits.ts'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { usePartnerEnabled } from '#kit/data/usePartnerEnabled.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { LICENCE_LINKS, SITE_RECORD_LINK, SITE_RECORD_TEXT } from '#service/config.ts'
import { API_BASE, CLIENT_VERSION, currentPoolSlot } from '#service/identity.ts'
import { useAuth } from '#service/session.tsx'
import { OutsideLink } from '../OutsideLink.tsx'
import styles from './AboutPage.module.css'
import { aboutTitleTap, NO_TAPS } from './aboutTitleTap.ts'

export const ABOUT_CAPABILITIES = [
  { title: 'AI 智能出题', description: '按知识点与能力档实时生成试炼题,语义缓存加速出题。' },
  { title: '知识与能力 / 学习计划', description: '以能力维度组织知识点,AI 排定每日学习顺序与时长。' },
  { title: '答题记录与追溯', description: '每道题作答全程留痕,支持错因回溯。' },
  { title: '家长报告与监控', description: '多维度学习报告、行为监控与孩子管理。' },
  { title: '词汇 / 词语积累', description: '英语单词、语文词句专项积累。' },
  { title: '积分体系', description: '积分计费与兑换,支撑长期学习激励。' },
]

const SLOT_POLL_MS = 700

export function AboutPage() {
  const { isParent } = useAuth()
  const hasPartners = usePartnerEnabled(isParent)
  const [taps, setTaps] = useState(NO_TAPS)
  const [slot, setSlot] = useState(currentPoolSlot)
  usePoll(() => setSlot(currentPoolSlot()), slot === null ? SLOT_POLL_MS : null)

  const title = (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: a hidden gesture, for support staff
    <span className={styles.title} onClick={() => setTaps(aboutTitleTap(taps, Date.now()))}>
      关于
    </span>
  )
  return (
    <div className={`page narrow ${styles.page}`}>
      <PageHead title={title} note="产品定位 · 核心能力 · 版本信息">
        <Chip tone="on">当前版本 v{CLIENT_VERSION}</Chip>
      </PageHead>

      <Card className={styles.brand}>
        <span className={styles.star}>
          <Icon of={Star} size={26} />
        </span>
        <div>
          <b>{PRODUCT_NAME_ZH}</b>
          <p className="muted">
            是一款面向学生的 AI
            个性化学习与测评平台。系统基于每个孩子的学科知识图谱与能力画像，用大模型实时生成个性化题目，并提供完整的学习闭环：
          </p>
        </div>
      </Card>

      <Card title="核心能力">
        <ul className={styles.capabilities}>
          {ABOUT_CAPABILITIES.map(({ title: name, description }) => (
            <li key={name}>
              <b>{name}</b>
              <p className="small">{description}</p>
            </li>
          ))}
        </ul>
      </Card>

      {isParent && hasPartners && <PartnerBox />}
      {taps.revealed && <Diagnostics slot={slot} />}

      <footer className={`small ${styles.foot}`}>
        <p>
          数据来源与开源许可：英语固定搭配数据部分来源于 Word Atlas（
          <OutsideLink href={LICENCE_LINKS.attribution}>CC BY 4.0</OutsideLink>）与 english-phrases（
          <OutsideLink href={LICENCE_LINKS.shareAlike}>CC BY-SA 4.0 / BY-SA</OutsideLink>
          ）。原始作者与出处链接将随授权台账补齐后补充标注。
        </p>
        <p>
          <OutsideLink href={SITE_RECORD_LINK}>{SITE_RECORD_TEXT}</OutsideLink>
        </p>
      </footer>
    </div>
  )
}

function PartnerBox() {
  return (
    <Card>
      <b>成为推广合伙人</b>
      <p className="muted">
        向其他家长分享{PRODUCT_NAME_ZH}，按直接邀请家庭的实际付款金额获得<b>人民币佣金</b>；
        通过审核后可按周申请提现（佣金为独立台账，与平台积分互不影响）。
      </p>
      <div className="row">
        <ButtonLink tone="primary" to="/parent/partner">
          我要成为合伙人
        </ButtonLink>
      </div>
    </Card>
  )
}

function Diagnostics({ slot }: { slot: number | null }) {
  return (
    <Card>
      <p className="row spread">
        服务器地址<code className={styles.address}>{API_BASE}</code>
      </p>
      <p className="row spread">
        客户端连接的服务槽位<b>{slot === null ? '未就绪' : `槽 ${slot}`}</b>
      </p>
      <p className="small">
        服务槽位 = 本次请求由网关(X-Pool-Queue)回源到的版本池物理槽号；实现按客户端版本自动路由，详见版本池总览。
      </p>
    </Card>
  )
}
