// The actions in force: what designers published, over the built-in ones. Their keyframes stand in one style sheet.
import { useSyncExternalStore } from 'react'
import { fieldsOf } from '#domain/values.ts'
import { createStore, webStorage } from '#service/store.ts'
import { buildActionKeyframes } from './actions/keyframes.ts'
import { normalizePetAction } from './actions/normalize.ts'
import { PET_ACTION_PRESETS } from './actions/presets.ts'
import { normalizeTrigger, type PetAction } from './actions/vocabulary.ts'
import { readList, versionOf } from './data/fields.ts'

export const PET_ACTION_STYLE_ID = 'vellora-pet-actions'
const CACHE_KEY = 'vellora_pet_action_content'

function readUsable(raw: unknown) {
  const action = normalizePetAction(raw)
  return action?.status === 'active' && action.bindings.length > 0 ? action : null
}

function readAnswer(answer: unknown) {
  const fields = fieldsOf(answer)
  return { version: versionOf(fields), actions: readList(fields.actions, readUsable, ({ actionKey }) => actionKey) }
}

const petActionCatalog = createStore(readAnswer(null), { key: CACHE_KEY, restore: readAnswer })

export const setPetActionCatalog = (actions: unknown, version?: unknown) =>
  petActionCatalog.set(readAnswer({ actions, version }))

/** Takes up what is kept from an earlier start, which the catalogue does by itself as it loads. */
export const restorePetActionCatalog = () =>
  petActionCatalog.set(readAnswer(webStorage.getJson(CACHE_KEY) ?? petActionCatalog.get()))

/** Also forgets what is kept for the next start. */
export function clearPetActionCatalog() {
  setPetActionCatalog([])
  webStorage.remove(CACHE_KEY)
}

export const subscribePetActionCatalog = petActionCatalog.subscribe

/** Draws the caller again when new actions are published. */
export const usePetActionsVersion = () =>
  useSyncExternalStore(subscribePetActionCatalog, () => petActionCatalog.get().version)

export const isPublishedAction = ({ actionKey }: PetAction): boolean =>
  petActionCatalog.get().actions.some((action) => action.actionKey === actionKey)

export function listPetActions(): PetAction[] {
  const all = [...PET_ACTION_PRESETS, ...petActionCatalog.get().actions]
  return [...new Map(all.map((action) => [action.actionKey, action])).values()].sort(
    (a, b) => a.sortOrder - b.sortOrder || a.actionKey.localeCompare(b.actionKey),
  )
}

/** The presets are asked only when no published action serves the trigger. */
export function actionForBinding(name: unknown): PetAction | null {
  const trigger = normalizeTrigger(name)
  if (!trigger) return null
  const serves = ({ bindings }: PetAction) => bindings.includes(trigger)
  const [published] = petActionCatalog
    .get()
    .actions.filter(serves)
    .sort((a, b) => a.sortOrder - b.sortOrder)
  return published ?? PET_ACTION_PRESETS.find(serves) ?? null
}

/** What an event plays, named by its trigger or by an action's key. Always once: a loop would never give way again. */
export function actionForEvent(name: string): PetAction | null {
  const action = normalizeTrigger(name)
    ? actionForBinding(name)
    : listPetActions().find(({ actionKey }) => actionKey === name)
  return action ? { ...action, loop: 'once' } : null
}

export function injectPetActionStyles() {
  if (typeof document === 'undefined') return
  const text = listPetActions().map(buildActionKeyframes).join('\n')
  const style =
    document.getElementById(PET_ACTION_STYLE_ID) ??
    document.head.appendChild(Object.assign(document.createElement('style'), { id: PET_ACTION_STYLE_ID }))
  if (style.textContent !== text) style.textContent = text
}

// Whoever can name an action finds its keyframes in the page: the sheet is written at once, and before others listen.
injectPetActionStyles()
subscribePetActionCatalog(injectPetActionStyles)
