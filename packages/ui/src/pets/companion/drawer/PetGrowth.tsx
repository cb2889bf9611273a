import type { FormEvent } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { type PetLevelUpResult, petApi } from '#service/api/petApi.ts'
import { PetFigure } from '../../PetFigure.tsx'
import { PET_NAME_MAX_LENGTH } from '../../petDefaults.ts'
import { LEVEL_UP_CANDY_NAME, petLevelProgress } from '../../petLevel.ts'
import { petLevelState } from '../../petState.ts'
import { shelf } from './care.ts'
import type { TabProps } from './tabProps.ts'

/** The pet with its name, its level, and the candy that raises it. */
export function PetGrowth(props: TabProps) {
  const { pet, belongings } = props
  const { pct, inLevel, need } = petLevelProgress(pet.level, pet.exp)
  const { pending, maxed, canLevelUp } = petLevelState(pet)
  const earned = canLevelUp ? `可升级${pending > 1 ? ` ×${pending}` : ''}` : `${inLevel}/${need}`
  return (
    <>
      <div className="pet-stage">
        <PetFigure state={pet} itemById={belongings.itemById} size={120} motion="full" />
        <div className="pet-stage-facts">
          <PetName {...props} />
          <div className="row">
            <Chip>{pet.speciesName}</Chip>
            <Chip tone="violet">Lv.{pet.level}</Chip>
          </div>
          <div className="pet-exp">
            <Bar label="经验" value={maxed ? 100 : pct} />
            <span className="small">{maxed ? `${pet.exp} · 已满级` : earned}</span>
          </div>
        </div>
      </div>
      {canLevelUp && <LevelUpOffer {...props} pending={pending} />}
    </>
  )
}

function PetName({ studentId, pet, view: { typedName }, change, run, busy }: TabProps) {
  if (typedName === undefined)
    return (
      <div className="row">
        <h3>{pet.name}</h3>
        <Button tone="quiet" small onClick={() => change({ typedName: pet.name })}>
          改名
        </Button>
      </div>
    )
  const stop = () => change({ typedName: undefined })
  const save = async (event: FormEvent) => {
    event.preventDefault()
    if (await run('rename', () => petApi.rename(studentId, typedName), '名字改好了')) stop()
  }
  return (
    <form className="row" onSubmit={save}>
      <Input
        aria-label="宠物昵称"
        autoFocus
        maxLength={PET_NAME_MAX_LENGTH}
        value={typedName}
        onChange={(event) => change({ typedName: event.target.value })}
      />
      <Button type="submit" small disabled={busy !== null}>
        保存
      </Button>
      <Button tone="quiet" small onClick={stop}>
        取消
      </Button>
    </form>
  )
}

function levelUpText({ evolved, itemName, level, pendingLevels }: PetLevelUpResult): string {
  if (evolved) return `${itemName}吃下去，它进阶啦！`
  return pendingLevels > 0 ? `升到 Lv.${level}，还能再升 ${pendingLevels} 级` : `升到 Lv.${level} 啦`
}

function LevelUpOffer({ studentId, pet, belongings, run, busy, pending }: TabProps & { pending: number }) {
  const [candy] = belongings.goods.candies
  const levelUpWithCandy = (itemId: string) =>
    run(`levelup:${itemId}`, () => petApi.levelUp(studentId, itemId), levelUpText)
  return (
    <div className="pet-offer">
      {pending > 1
        ? `经验攒够 ${pending} 级啦，喂 1 颗${LEVEL_UP_CANDY_NAME}升 1 级`
        : `经验攒够啦，喂 1 颗${LEVEL_UP_CANDY_NAME}升到 Lv.${pet.level + 1}`}
      {candy ? (
        <Button
          tone="primary"
          small
          disabled={busy !== null}
          onClick={firstClick(() => levelUpWithCandy(candy.itemId))}
        >
          {busy?.startsWith('levelup:') ? '...' : `喂 1 颗${candy.item.name || LEVEL_UP_CANDY_NAME}`}
        </Button>
      ) : (
        <ButtonLink small className="pet-of-backpack" to={shelf('pet_supply')}>
          去商城买元气VC糖
        </ButtonLink>
      )}
    </div>
  )
}
