import { Card } from '#kit/controls/Card.tsx'
import { Switch } from '#kit/controls/Switch.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { type ChildPetView, petApi } from '#service/api/petApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import styles from './ParentHomePage.module.css'

/** The child's pet and the family's switch for it. */
export function PetCard({ kid: { _id, name }, onSwitched }: { kid: StudentProfile; onSwitched: () => void }) {
  const status = useAsyncData(() => petApi.childPet(_id), [_id])
  useReturn(status.refresh)
  const action = useAction(_id)
  const view = status.current
  if (!view) return null

  const renew = () => {
    onSwitched()
    status.reload()
  }
  const setEnabled = (enabled: boolean) =>
    action.run(() => petApi.setChildEnabled(_id, enabled), { onDone: renew, onLost: renew })

  return (
    <Card
      title="孩子的宠物"
      actions={
        <Switch
          checked={view.petEnabled}
          disabled={action.busy() || status.loading || view.globalEnabled === false}
          onChange={setEnabled}
        >
          宠物系统 <span className="small">{view.petEnabled ? '已开启' : '已关闭'}</span>
        </Switch>
      }
    >
      <PetBody view={view} childName={name} />
      <ActionNotice of={action} />
    </Card>
  )
}

function PetBody({
  view: { globalEnabled, petEnabled, hasPet, pet },
  childName,
}: {
  view: ChildPetView
  childName: string
}) {
  if (globalEnabled === false) return <p className="muted">平台宠物功能当前未开放(运营总闸关闭)。</p>
  if (!hasPet || !pet) {
    return (
      <p className="muted">还没有宠物 —— {childName} 获得第一个人生技能后,系统会免费赠送一只(宠物不能用钱购买)。</p>
    )
  }
  return (
    <>
      <div className={styles.pet}>
        <span aria-hidden>{pet.moodEmoji}</span>
        <div>
          <b>
            {pet.name} · {pet.speciesName} · Lv{pet.level}
          </b>
          <p className="small">
            心情:{pet.moodLabel} · 饱食度 {pet.satiety} · 清洁度 {pet.cleanliness} · 亲密度 {pet.intimacy}
          </p>
        </div>
      </div>
      {!petEnabled && <p className="small">已关闭:主页不再显示宠物;时间冻结、糖豆已购装扮全部保留,重开即恢复。</p>}
    </>
  )
}
