import { createHash } from 'node:crypto'
import type {
  fetchPetActionsContent,
  fetchPetGearContent,
  fetchPetHouseContent,
  fetchPetSpeciesContent,
  fetchSkinContent,
} from '#api/publishedContentApi.ts'
import { FURNITURE, GEAR, petLibrary, published, THEMES } from '#model/purse/petContent.ts'
import { answer } from '#server/answer.ts'

/** Pages draw again only for a new version, so it follows from the content. */
const versioned = <Content extends object>(content: Content) => ({
  version: createHash('sha256').update(JSON.stringify(content)).digest('hex').slice(0, 12),
  ...content,
})

answer<typeof fetchSkinContent>('GET /content/skins', () => versioned({ deltas: petLibrary().skins }))

answer<typeof fetchPetSpeciesContent>('GET /content/pet-species', () =>
  // Those switched off too: pupils who own one keep it as it was drawn.
  versioned({ species: petLibrary().species }),
)

answer<typeof fetchPetGearContent>('GET /content/pet-gear', () => versioned({ styles: published(GEAR) }))

answer<typeof fetchPetHouseContent>('GET /content/pet-house', () =>
  versioned({ themes: published(THEMES), furniture: published(FURNITURE) }),
)

answer<typeof fetchPetActionsContent>('GET /content/pet-actions', () => {
  const active = petLibrary().actions.filter(({ status }) => status === 'active')
  // What the editor calls `pivot` is the pupils' `origin`.
  return versioned({ actions: active.map(({ pivot, ...action }) => ({ ...action, origin: pivot })) })
})
