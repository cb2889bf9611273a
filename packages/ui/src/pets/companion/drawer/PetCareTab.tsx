import { Button } from '#kit/controls/Button.tsx'
import { petApi } from '#service/api/petApi.ts'
import { listPetActions, usePetActionsVersion } from '../../petActionCatalog.ts'
import { emitPetEvent } from '../../petNews.ts'
import { type OwnedRow, petGiftThreshold } from '../../petState.ts'
import { itemName } from './care.ts'
import { PetAttributes } from './PetAttributes.tsx'
import { PetCareCards } from './PetCareCards.tsx'
import { PetGrowth } from './PetGrowth.tsx'
import { PetStatRing } from './PetStatRing.tsx'
import { Section, Tile } from './pieces.tsx'
import type { TabProps } from './tabProps.ts'

const NEEDY_BELOW = 40
const ACTS_AT_FIRST = 4

export function PetCareTab(props: TabProps) {
  return (
    <>
      <PetGrowth {...props} />
      <Wellbeing {...props} />
      <PetAttributes {...props} />
      <PetCareCards {...props} />
      <Performances {...props} />
      <Clothes {...props} />
    </>
  )
}

function Wellbeing({ pet, belongings: { gifts }, change }: TabProps) {
  const threshold = petGiftThreshold(gifts)
  const isGiftReady = gifts !== null && pet.intimacy >= threshold
  const isNeedy = Math.min(pet.satiety, pet.cleanliness) < NEEDY_BELOW
  return (
    <div className="pet-wellbeing">
      <p>
        {pet.moodEmoji} <b>{pet.moodLabel}</b> · {pet.moodHint}
      </p>
      <div className="pet-dials">
        <PetStatRing label="饱食" value={pet.satiety} tone="hunger" />
        <PetStatRing label="清洁" value={pet.cleanliness} tone="clean" />
        <PetStatRing
          label="亲密"
          value={pet.intimacy}
          tone="love"
          gift={gifts !== null}
          giftReady={isGiftReady}
          onActivate={gifts ? () => change({ showsGifts: true }) : undefined}
        />
      </div>
      {gifts && (
        <p className="small">
          {isGiftReady ? '可以抽礼物啦 · 点亲密环打开' : `亲密度攒满 ${threshold} 可抽 1 份礼物 · 点环查看`}
        </p>
      )}
      <p className="pet-chance">
        ⭐ 完美回答经验概率 <b>{Math.round((pet.perfectExpChance ?? 0) * 100)}%</b>
        <span className="small">{isNeedy ? '喂饱、洗干净会更高' : '它被照顾得很好，答对更容易涨经验'}</span>
      </p>
    </div>
  )
}

function Performances({ view: { showsAllActs }, change }: TabProps) {
  usePetActionsVersion()
  const acts = listPetActions().filter(({ loop }) => loop === 'once')
  if (acts.length === 0) return null
  const toggle = (
    <Button tone="quiet" small onClick={() => change({ showsAllActs: !showsAllActs })}>
      {showsAllActs ? '收起' : `全部 ${acts.length} 个`}
    </Button>
  )
  return (
    <Section title="让它表演" aside={acts.length > ACTS_AT_FIRST && toggle}>
      <div className="pet-acts">
        {(showsAllActs ? acts : acts.slice(0, ACTS_AT_FIRST)).map(({ actionKey, name, desc }) => (
          <Button key={actionKey} small title={desc || name} onClick={() => emitPetEvent(actionKey)}>
            {name}
          </Button>
        ))}
      </div>
    </Section>
  )
}

function Clothes({ studentId, pet, belongings: { goods }, run, busy }: TabProps) {
  if (goods.outfits.length + goods.accessories.length === 0) return null
  const card = (row: OwnedRow, icon: string, isWorn: boolean, [on, off]: [string, string]) => (
    <Tile
      key={row.itemId}
      className="pet-outfit-card"
      icon={row.item.icon || icon}
      name={itemName(row)}
      note={isWorn ? on : off}
      on={isWorn}
      disabled={busy !== null}
      onClick={() => run(`dress:${row.itemId}`, () => petApi.dress(studentId, row.itemId, !isWorn))}
    />
  )
  return (
    <Section title="换装与配饰">
      <div className="pet-tiles">
        {goods.outfits.map((row) => card(row, '👕', pet.outfit === row.itemId, ['穿着中', '未穿']))}
        {goods.accessories.map((row) =>
          card(row, '🎀', (pet.accessories ?? []).includes(row.itemId), ['戴着', '未戴']),
        )}
      </div>
    </Section>
  )
}
