import type { partnerApi } from '#api/partnerApi.ts'
import { answer } from '#server/answer.ts'

answer<typeof partnerApi.switch>('GET /partner/switch', () => ({ enabled: true }))
