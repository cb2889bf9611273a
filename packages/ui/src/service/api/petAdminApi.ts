/*
 * Reads and changes the operators' pet settings, species and gifts under `/admin/pet`. A call
 * builds its address with `path`, hands it to a helper from `http.ts` and returns what that gives
 * back; no state is held here between calls. The type arguments describe the answers for the
 * compiler only. Species and gifts are saved under an id that the caller supplies in the address,
 * while the body carries the other fields.
 */
import { get, getList, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

/** Fractions run from 0 to 1. */
export type PetConfig = {
  enabled: boolean
  decay: {
    satietyPerHour: number
    cleanlinessPerHour: number
    nightQuietEnabled?: boolean
    nightStartHour?: number
    nightEndHour?: number
    nightFactor?: number
  }
  cooldown: { feed: number; clean: number; play: number }
  interact: { feedSatiety: number; cleanCleanliness: number; playIntimacy: number; playCapPerDay: number }
  attribute: { levelWeight: boolean }
  unlock: { firstSkill: boolean; evolutionByAttribute: boolean }
  gift?: { enabled?: boolean; threshold?: number }
  exp?: { perfectChanceMax?: number }
  autoCare?: { enabled?: boolean }
}

export type PetSpecies = {
  speciesId: string
  name: string
  defaultColor: string
  unlockRule: string
  status: 'active' | 'disabled'
}

export type PetSpeciesOption = { speciesId: string; name: string; source?: string; status?: string }

/**
 * `kind` decides which further fields exist: `beans` brings an amount, `item` brings `itemId` and
 * `qty`. Check `kind` before reading them, on `AdminPetGift` as well, since it extends this type.
 */
type GiftForm = {
  name: string
  icon: string
  weight: number
  status: 'active' | 'disabled'
  sortOrder: number
} & ({ kind: 'beans'; beans: number } | { kind: 'item'; itemId: string; qty: number })

export type AdminPetGift = GiftForm & {
  giftId: string
  /** Chance of a draw, in percent. */
  percent?: number
  /** Missing once the shop item no longer exists. */
  item?: { icon?: string; name: string; type: string }
}

export type PetGiftDrawRecord = {
  _id: string
  createdAt: string
  studentId: string
  giftIcon: string
  giftName: string
  weightAtDraw: number
  intimacyBefore: number
}

export const petAdminApi = {
  // Start an edit from this answer, because `patchConfig` wants every group back and not just the
  // changed one.
  getConfig: () => get<PetConfig>(path`/admin/pet/config`),
  /** Takes the whole configuration. */
  patchConfig: (config: PetConfig) => put(path`/admin/pet/config`, config),
  listSpecies: () => getList<PetSpecies>(path`/admin/pet/species`),
  speciesOptions: () => getList<PetSpeciesOption>(path`/admin/pet/species-options`),
  upsertSpecies: (speciesId: string, species: Partial<Omit<PetSpecies, 'speciesId'>>) =>
    put(path`/admin/pet/species/${speciesId}`, species),
  /** Adds the built-in pet goods that the shop lacks. */
  seed: () => post<{ created: number }>(path`/admin/pet/seed`),
  listGifts: () => get<{ gifts: AdminPetGift[]; totalWeight: number }>(path`/admin/pet/gifts`),
  upsertGift: (giftId: string, gift: GiftForm) => put(path`/admin/pet/gifts/${giftId}`, gift),
  // Without a student id, or with an empty one, `joinQuery` adds nothing and the address ends in
  // `draws`; with `s1` it ends in `draws?studentId=s1`.
  listGiftDraws: (studentId?: string) =>
    getList<PetGiftDrawRecord>(path`/admin/pet/gifts/draws${joinQuery(studentId && param`studentId=${studentId}`)}`),
}
