import { pupils } from '#model/family/pupils.ts'
import { rewardBadges } from '#model/work/goals/badges.ts'
import { slice } from '#server/store.ts'
import { otherFamilies } from './families.ts'
import { inboxes } from './inboxes.ts'

/** What the seeded answers have won, once all of them are there. */
slice('pastBadges', 2, () => {
  otherFamilies()
  inboxes()
  for (const { _id } of pupils()) rewardBadges(_id)
  return {}
})
