/*
 * Chooses a picture for a shop item by its type and payload. `ShopItemSwatch` tries the kinds in
 * turn, from skin through effect, avatar frame and pet goods down to a plain icon, and the first
 * match wins. `SkinSwatch` and `AvatarFrameSwatch` can also be used alone, by callers that have
 * only a skin id or a frame to show.
 */
import { entryOf, isOneOf } from '#domain/lookup.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { SKIN_TOKENS } from '#kit/skins/skinTokens.ts'
import { PetSvg } from '#pets/PetSvg.tsx'
import { gearFromShopItem, outfitFromShopItem } from '#pets/petGear.ts'
import type { ShopItem } from '#service/api/walletApi.ts'
import { avatarFrameIdOf, PET_SWATCH_TYPES, shopItemEmoji, shopItemName } from './shopItem.ts'
import {
  FilterEffectSwatch,
  IconSwatch,
  LoadEffectSwatch,
  MenuEffectSwatch,
  Swatch,
} from './swatches/effectSwatches.tsx'
import styles from './swatches/swatches.module.css'

export function SkinSwatch({ skinId }: { skinId: string }) {
  const skin = entryOf(SKIN_TOKENS, skinId)
  // An id without tokens still gets a picture, so the destructuring below can rely on a skin.
  if (!skin) return <Swatch className={`${styles.icon} ${styles.unknownSkin}`}>🎨</Swatch>
  const { bg, card, cardBorderColor = 'transparent', emoji, primary, primarySoft } = skin
  return (
    <span className={styles.swatch} style={{ background: bg }} aria-hidden>
      <span className={styles.skinCard} style={{ background: card, borderColor: cardBorderColor }}>
        {emoji}
        <i style={{ background: primary }} />
        <i style={{ background: primarySoft }} />
      </span>
    </span>
  )
}

interface SwatchProps {
  item: ShopItem
  avatar?: string
  /** Who wears the clothes. */
  petSpeciesId?: string
  /** Of a pet's picture. */
  size?: number
}

export function AvatarFrameSwatch({ item, avatar }: Pick<SwatchProps, 'item' | 'avatar'>) {
  return (
    <Swatch>
      <FramedAvatar frame={avatarFrameIdOf(item)} avatar={avatar || '😊'} fallback="学" className={styles.avatar} />
    </Swatch>
  )
}

/**
 * Draws two cases with one picture: a `pet_species` item is the pet itself, while other goods are
 * shown on the wearer's species. Gear and outfit are therefore null for a species.
 */
function PetSwatch({ item, petSpeciesId = '', size = 84 }: SwatchProps) {
  // The payload may be missing, hence the empty object; `tone` is passed on only if it is a
  // string.
  const { speciesId, tone } = item.payload ?? {}
  const isPet = item.type === 'pet_species'
  const gear = isPet ? null : gearFromShopItem(item)
  return (
    <span className={styles.swatch}>
      <PetSvg
        speciesId={isPet ? speciesId : petSpeciesId}
        accessories={gear && [gear]}
        outfit={isPet ? null : outfitFromShopItem(item)}
        tone={typeof tone === 'string' ? tone : null}
        size={size}
        title={shopItemName(item)}
      />
    </span>
  )
}

/**
 * Keyed by item type. A new effect type needs an entry here, or it falls through to the later
 * checks and may end as an icon.
 */
const EFFECT_SWATCHES = {
  menu_effect: MenuEffectSwatch,
  filter_effect: FilterEffectSwatch,
  load_effect: LoadEffectSwatch,
}

/** What an item looks like. */
export function ShopItemSwatch(props: SwatchProps) {
  const { item, avatar } = props
  if (item.type === 'skin') return <SkinSwatch skinId={String(item.payload?.skinId ?? '')} />
  const EffectSwatch = entryOf(EFFECT_SWATCHES, item.type)
  if (EffectSwatch) return <EffectSwatch effectId={String(item.payload?.effectId ?? '')} />
  // The frame is recognised by its id and not by the item type, so an item without one goes on to
  // the pet check.
  if (avatarFrameIdOf(item)) return <AvatarFrameSwatch item={item} avatar={avatar} />
  if (isOneOf(PET_SWATCH_TYPES, item.type)) return <PetSwatch {...props} />
  return <IconSwatch icon={shopItemEmoji(item)} />
}
