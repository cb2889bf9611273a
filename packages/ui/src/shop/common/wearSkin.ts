import { applySkinAttribute, storeSkin } from '#service/skinAttribute.ts'

/** Shows the skin at once, and at the next start. */
export function wearSkin(skinId = 'default'): void {
  storeSkin(skinId)
  applySkinAttribute(skinId)
}
