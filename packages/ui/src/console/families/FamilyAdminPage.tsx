import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { formatLocalTime } from '#kit/localTime.ts'
import { type FamilyAdminEntry, familiesAdminApi } from '#service/api/familiesAdminApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { useGrowingList } from '../shared/useGrowingList.ts'
import { AdminRoleDialog, DeactivateDialog } from './FamilyDialogs.tsx'
import styles from './families.module.css'
import { adminButton, deactivateButton } from './familyRules.ts'

const DIALOGS = { admin: AdminRoleDialog, deactivate: DeactivateDialog }
type Change = keyof typeof DIALOGS

export function FamilyAdminPage() {
  const [keyword, setKeyword] = useState('')
  const notices = useAction()
  const list = useGrowingList(
    async (wanted) => {
      const { items, total } = await familiesAdminApi.list({ keyword: keyword.trim() || undefined, ...wanted })
      return { rows: items ?? [], total }
    },
    keyword,
    { notices, idOf: ({ _id }) => _id },
  )
  const total = list.last?.total ?? 0
  const [asked, setAsked] = useState<{ change: Change; family: FamilyAdminEntry } | null>(null)
  const Dialog = asked && DIALOGS[asked.change]

  const finish = async (notice: string) => {
    setAsked(null)
    // A load clears the notice line.
    await list.reload()
    notices.tell(notice)
  }
  const badges = (
    <span className={styles.badges}>
      <span>注销家庭后,家庭下所有学生账户同时注销 · 不可恢复</span>
      <span>管理员 = 户主账号可登录后台管理器(可取消)</span>
    </span>
  )

  return (
    <ConsoleFrame title="家庭管理" badge={badges} notices={notices}>
      <FilterBar end={<span className="small">共 {total} 个家庭</span>}>
        <FilterInput
          placeholder="家庭名 / 户主名"
          width={220}
          value={keyword}
          onChange={setKeyword}
          onEnter={list.reload}
        />
        <Button tone="soft" onClick={list.reload}>
          查询
        </Button>
        <Button onClick={list.reload}>刷新</Button>
      </FilterBar>
      {list.loading ? (
        <SkeletonBox />
      ) : list.rows.length === 0 ? (
        <Card>
          <EmptyState title={keyword.trim() ? '当前筛选条件下暂无家庭' : '暂无家庭'} />
        </Card>
      ) : (
        <div className={styles.families}>
          {list.rows.map((family) => (
            <FamilyCard key={family._id} family={family} onAsk={(change) => setAsked({ change, family })} />
          ))}
          {list.received < total && (
            <Button className={styles.more} disabled={list.loadingMore} onClick={list.loadMore}>
              {list.loadingMore ? '加载中…' : `加载更多(已显示 ${list.rows.length} 条)`}
            </Button>
          )}
        </div>
      )}
      {Dialog && (
        <Dialog
          family={asked.family}
          onCancel={() => setAsked(null)}
          onStart={() => notices.tell(null)}
          onLost={list.reload}
          onDone={finish}
        />
      )}
    </ConsoleFrame>
  )
}

function FamilyCard({ family, onAsk }: { family: FamilyAdminEntry; onAsk: (change: Change) => void }) {
  const { parentCount, studentCount, profileCount, memberCount } = family
  return (
    <Card className={classes(styles.family, family.allDisabled && 'dimmed')}>
      <div className="row">
        <b>{family.name}</b>
        {family.allDisabled && <Chip tone="warn">已停用</Chip>}
        {family.hasAdmin && (
          <Chip tone="on" title="成员含 admin 角色(系统租户):户主可登录后台管理器">
            管理员
          </Chip>
        )}
        <span className="small">
          创建于 {formatLocalTime(family.createdAt, 'YYYY-MM-DD HH:mm', { unreadable: '' })}
        </span>
      </div>
      <p className="row small">
        <span>户主:{family.ownerName || '—'}</span>
        {family.ownerPhoneMasked && <span className="mono">{family.ownerPhoneMasked}</span>}
        <span>{`家长 ${parentCount} · 学生账号 ${studentCount} · 学生档案 ${profileCount} · 成员 ${memberCount}`}</span>
      </p>
      <div className={classes('row', styles.actions)}>
        <Button small {...adminButton(family)} onClick={() => onAsk('admin')}>
          {family.ownerIsAdmin ? '取消管理员' : '设为管理员'}
        </Button>
        <Button small tone="danger" {...deactivateButton(family)} onClick={() => onAsk('deactivate')}>
          注销
        </Button>
      </div>
    </Card>
  )
}
