import { type CSSProperties, useState } from 'react'
import { Link } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { petApi } from '#service/api/petApi.ts'
import type { HouseTheme } from '#service/api/publishedContentApi.ts'
import { PetHouseView } from '../../PetHouseView.tsx'
import { houseTheme, usePetHouseCatalogVersion } from '../../petHouseCatalog.ts'
import { useWindowEvent } from '../useWindowEvent.ts'
import { itemName, shelf } from './care.ts'
import { Section, Tile } from './pieces.tsx'
import type { TabProps } from './tabProps.ts'

const roomWidth = () => Math.min(380, innerWidth - 40)

const swatch = ({ wallpaper, floor }: HouseTheme) => ({ '--sw-wall': wallpaper, '--sw-floor': floor }) as CSSProperties

export function PetHouseTab({ studentId, state: { house }, pet, belongings, run, busy }: TabProps) {
  usePetHouseCatalogVersion()
  const [width, setWidth] = useState(roomWidth)
  useWindowEvent('resize', () => setWidth(roomWidth()))
  const { houses, furniture } = belongings.goods
  const themeId = house?.themeId
  const placed = house?.furniture ?? []
  const [current, plain] = [houseTheme(themeId), houseTheme('')]
  const disabled = busy !== null
  const toShop = (
    <ButtonLink tone="quiet" small to={shelf('pet_house')}>
      去商城看看
    </ButtonLink>
  )
  const count = (
    <span className="small">
      摆出 {placed.length}/{furniture.length}
    </span>
  )
  return (
    <>
      <div className="pet-house-stage">
        <PetHouseView house={house} itemById={belongings.itemById} petState={pet} size={width} />
        <p className="row spread">
          <b>{themeId ? `${current.icon} ${current.name}` : '🏠 默认小屋'}</b>
          <span className="small">
            {placed.length > 0 ? `摆了 ${placed.length} 件家具` : '还空着 · 添一件会热闹些'}
          </span>
        </p>
      </div>
      <Section title="小屋主题" aside={toShop}>
        <div className="pet-tiles">
          <Tile
            className="pet-theme-card"
            style={swatch(plain)}
            icon={plain.icon}
            name="默认小屋"
            on={!themeId}
            disabled={disabled}
            onClick={() => run('theme:default', () => petApi.setHouseTheme(studentId), '回到了默认小屋')}
          />
          {houses.map(({ itemId, item }) => {
            const theme = houseTheme(item.payload?.themeId)
            const isOn = Boolean(themeId) && item.payload?.themeId === themeId
            const done = isOn ? undefined : '小屋换好啦'
            return (
              <Tile
                key={itemId}
                className="pet-theme-card"
                style={swatch(theme)}
                icon={item.icon || theme.icon}
                name={item.name || theme.name}
                on={isOn}
                disabled={disabled}
                onClick={() => run(`theme:${itemId}`, () => petApi.setHouseTheme(studentId, itemId), done)}
              />
            )
          })}
        </div>
      </Section>
      <Section title="家具" aside={furniture.length > 0 && count}>
        <div className="pet-tiles pet-of-backpack">
          {furniture.length === 0 && (
            <Link className="pet-tile is-empty is-wide" to={shelf('pet_furniture')}>
              🛋️ 背包里还没有家具 · 去商城添一件
            </Link>
          )}
          {furniture.map((row) => {
            const { itemId } = row
            const isPlaced = placed.includes(itemId)
            return (
              <Tile
                key={itemId}
                icon={row.item.icon || '🪑'}
                name={itemName(row)}
                note={isPlaced ? '已摆上' : '收着'}
                on={isPlaced}
                disabled={disabled}
                onClick={() => run(`furn:${itemId}`, () => petApi.toggleHouseFurniture(studentId, itemId, !isPlaced))}
              />
            )
          })}
        </div>
      </Section>
    </>
  )
}
