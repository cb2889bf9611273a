import { createHash } from 'node:crypto'
import type {
  fetchPetActionsContent,
  fetchPetGearContent,
  fetchPetHouseContent,
  fetchPetSpeciesContent,
  fetchSkinContent,
} from '#api/publishedContentApi.ts'
import { petLibrary } from '#model/petContent.ts'
import { answer } from '#server/answer.ts'

/** Pages draw again only for a new version, so it follows from the content. */
const versioned = <Content extends object>(content: Content) => ({
  version: createHash('sha256').update(JSON.stringify(content)).digest('hex').slice(0, 12),
  ...content,
})

const active = <Record extends { status: string }>(records: Record[]) =>
  records.filter(({ status }) => status === 'active')

answer<typeof fetchSkinContent>('GET /content/skins', () => versioned({ deltas: petLibrary().skins }))

answer<typeof fetchPetSpeciesContent>('GET /content/pet-species', () =>
  // Those switched off too: pupils who own one keep it as it was drawn.
  versioned({ species: petLibrary().species }),
)

answer<typeof fetchPetGearContent>('GET /content/pet-gear', () =>
  versioned({ styles: active(petLibrary().gearStyles) }),
)

answer<typeof fetchPetHouseContent>('GET /content/pet-house', () =>
  versioned({ themes: active(petLibrary().themes), furniture: active(petLibrary().furniture) }),
)

// What the editor calls `pivot` is the pupils' `origin`.
answer<typeof fetchPetActionsContent>('GET /content/pet-actions', () =>
  versioned({ actions: active(petLibrary().actions).map(({ pivot, ...action }) => ({ ...action, origin: pivot })) }),
)
