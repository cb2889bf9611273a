import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { drawPetGift } from '#service/api/petGiftsApi.ts'
import { petGiftThreshold } from '../../petState.ts'
import { speakPetThrottled } from '../../petVoice.ts'
import { shelf } from './care.ts'
import { PetCareTab } from './PetCareTab.tsx'
import { PetDexTab } from './PetDexTab.tsx'
import { type DrawnGift, PetGiftModal } from './PetGiftModal.tsx'
import { PetHouseTab } from './PetHouseTab.tsx'
import type { DrawerView, TabProps } from './tabProps.ts'
import { usePetActions } from './usePetActions.ts'
import './petDrawer.css'

const TABS = {
  care: { label: '养成', Content: PetCareTab },
  house: { label: '小屋', Content: PetHouseTab },
  dex: { label: '图鉴', Content: PetDexTab },
}
export type DrawerTab = keyof typeof TABS
export const DRAWER_TABS = Object.keys(TABS) as DrawerTab[]

interface PetDrawerProps extends Pick<TabProps, 'studentId' | 'state' | 'pet' | 'belongings'> {
  open: boolean
  tab: DrawerTab
  onTab: (tab: DrawerTab) => void
  onClose: () => void
  reloadPet: () => void
}

export function PetDrawer({ open, tab, onTab, onClose, reloadPet, ...shown }: PetDrawerProps) {
  const { studentId, pet, belongings } = shown
  const [view, setView] = useState<DrawerView>({})
  const [drawn, setDrawn] = useState<DrawnGift | null>(null)
  const change = (next: DrawerView) => setView((before) => ({ ...before, ...next }))
  const { run, busy, toast } = usePetActions(studentId, () => {
    reloadPet()
    belongings.reload()
  })
  if (!open && view.showsGifts) change({ showsGifts: false })

  const lastTab = useRef(tab)
  const greet = useEffectEvent(() => open && speakPetThrottled('greet', pet.speciesId, pet.stage))
  useEffect(() => {
    if (tab === 'house' && lastTab.current !== tab) greet()
    lastTab.current = tab
  }, [tab])

  async function draw() {
    const { gift, target } = await drawPetGift(studentId)
    setDrawn({ ...gift, target })
  }

  const { Content } = TABS[tab]
  const { gifts } = belongings
  return (
    <>
      <Drawer
        open={open}
        title={`我的宠物 · ${pet.name}`}
        width={420}
        onClose={onClose}
        footer={
          toast && (
            <div className="toast pet-toast">
              <Notice tone={toast.tone}>{toast.text}</Notice>
            </div>
          )
        }
      >
        <Tabs
          label="宠物面板"
          className="pet-tabs"
          tabs={DRAWER_TABS.map((value) => ({ value, label: TABS[value].label }))}
          value={tab}
          onChange={onTab}
        />
        <div className="pet-panel" role="tabpanel" aria-label={TABS[tab].label} aria-busy={belongings.isAwaited}>
          <Content {...shown} view={view} change={change} run={run} busy={busy} />
        </div>
        <div className="pet-drawer-end">
          <ButtonLink to={shelf('pet_species')}>去商城逛逛(宠物/小屋/家具/用品)</ButtonLink>
          <p className="small">获得人生技能,它也会跟着变强</p>
        </div>
      </Drawer>
      {view.showsGifts && gifts && (
        <PetGiftModal
          threshold={petGiftThreshold(gifts)}
          gifts={gifts.gifts ?? []}
          intimacy={pet.intimacy}
          busy={busy}
          result={drawn}
          onDraw={() => run('gift', draw, '礼物已经到手，亲密度重新开始攒')}
          onClose={() => change({ showsGifts: false })}
        />
      )}
    </>
  )
}
