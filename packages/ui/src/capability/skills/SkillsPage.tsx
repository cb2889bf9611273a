import { useState } from 'react'
import { SKILL_CATEGORIES } from '#domain/skills.ts'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import type { StudentSkillItem } from '#service/api/skillsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { useAuth } from '#service/session.tsx'
import { SkillDetailModal } from '../SkillDetailModal.tsx'
import { Showcase } from './Showcase.tsx'
import { SkillCard } from './SkillCard.tsx'
import { SkillRing } from './SkillRing.tsx'
import styles from './SkillsPage.module.css'
import { domainGroupsOf, skillCountsOf } from './skillViews.ts'
import { type ToggleEquip, useSkillList } from './useSkillList.ts'

/** Every life skill with the pupil's standing in it, and the slots to equip the owned ones. */
export function SkillsPage() {
  const { studentId } = useAuth()
  if (!studentId) return <EmptyState title="尚未关联学生档案" description="请先在「设置」中创建或绑定学生档案" />
  return <Skills key={studentId} studentId={studentId} />
}

function Skills({ studentId }: { studentId: string }) {
  const { list, action, items, equippedItems, slots, busyId, toggleEquip } = useSkillList(studentId)
  const setting = useAsyncData(() => userSettingsApi.getSkillsShowUnowned(), [])
  const showsUnowned = !setting.loaded || setting.data?.enabled === true
  const [openId, setOpenId] = useState<string | null>(null)
  const opened = items.find(({ skill }) => skill.id === openId)
  const handlers = { busyId, onOpen: ({ skill }: StudentSkillItem) => setOpenId(skill.id), onToggleEquip: toggleEquip }
  return (
    <div className="page">
      <PageHead title="我的技能" note="每做完一道正式题，能力达标即有机会获得或升级技能" />
      <div className={styles.notice}>
        <ActionNotice of={action} />
      </div>
      <Loaded of={list}>
        {() => (
          <>
            <Overview items={items} showsUnowned={showsUnowned} />
            <Showcase items={equippedItems} slots={slots} {...handlers} />
            <Catalogue items={items} showsUnowned={showsUnowned} {...handlers} />
            <p className="small">
              {
                '技能分由维度能力换算得出;等级为全局 1-10,首次获得即 L1,满级为 L10。稀有度只按难度分层,不影响获得与判定。'
              }
            </p>
          </>
        )}
      </Loaded>
      {opened && (
        <SkillDetailModal
          item={opened}
          equipBusy={busyId === openId}
          equipSlots={slots}
          onClose={() => setOpenId(null)}
          onToggleEquip={opened.owned ? toggleEquip : undefined}
        />
      )}
    </div>
  )
}

interface ListProps {
  items: readonly StudentSkillItem[]
  showsUnowned: boolean
}

function Overview({ items, showsUnowned }: ListProps) {
  const { total, owned, unowned, unlockable, locked } = skillCountsOf(items)
  return (
    <Card>
      <div className={styles.overview}>
        <div className={styles.collected}>
          <SkillRing pct={Math.round((owned / total) * 100)} />
          <Stat
            label="已获得技能"
            value={owned}
            unit={`/ ${total}`}
            hint={showsUnowned ? `距收集全部还差 ${unowned} 个` : '更多技能正在陆续开放'}
          />
        </div>
        {showsUnowned ? (
          <>
            <Stat label="能力已达 · 待获得" value={unlockable} className={styles.ready} />
            <Stat label="尚未解锁" value={locked} />
          </>
        ) : (
          <Stat label="暂未开放" value={unowned} />
        )}
      </div>
    </Card>
  )
}

interface CatalogueProps extends ListProps {
  busyId: string | null
  onOpen: (item: StudentSkillItem) => void
  onToggleEquip: ToggleEquip
}

function Catalogue({ items, showsUnowned, busyId, ...handlers }: CatalogueProps) {
  const [view, setView] = usePersistentState('skills.view', 'all')
  const [activeDomain, setActiveDomain] = usePersistentState('skills.activeDomain', 'all')
  const { total, owned, unowned } = skillCountsOf(items)
  const groups = domainGroupsOf(items, view, showsUnowned).filter(({ domain }) =>
    ['all', domain].includes(activeDomain),
  )
  const views = [
    { value: 'all', label: `全部 ${showsUnowned ? total : owned}` },
    { value: 'owned', label: `已获得 ${owned}` },
    ...(showsUnowned ? [{ value: 'unowned', label: `未解锁 ${unowned}` }] : []),
  ]
  return (
    <>
      <div className="row spread">
        <Segmented label="技能视图" options={views} value={view} onChange={setView} />
        <div className="row">
          {['all', ...SKILL_CATEGORIES].map((domain) => (
            <ChipButton key={domain} on={domain === activeDomain} onClick={() => setActiveDomain(domain)}>
              {domain === 'all' ? '全领域' : domain}
            </ChipButton>
          ))}
        </div>
      </div>
      {groups.map(({ domain, items: shown, ownedInDomain, totalInDomain }) => (
        <section key={domain} className={styles.group}>
          <header className="row">
            <SkillRing pct={(ownedInDomain / totalInDomain) * 100} size={30} stroke={4} />
            <h2>{domain}</h2>
            <span className="small">
              {ownedInDomain} / {totalInDomain}
            </span>
          </header>
          <div className={styles.cards}>
            {shown.map((item) => (
              <SkillCard
                key={item.skill.id}
                item={item}
                equipped={item.equipped === true}
                busy={busyId === item.skill.id}
                {...handlers}
              />
            ))}
          </div>
        </section>
      ))}
      {groups.length === 0 &&
        (total === 0 ? (
          <EmptyState title="暂无技能" description="多完成正式题练习,能力达标后即有机会获得技能" />
        ) : (
          <EmptyState title="这个筛选下没有技能" description="换个视图或领域看看" />
        ))}
    </>
  )
}
