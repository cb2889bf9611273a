import { CREDIT_SCENE_LABELS } from '#api/creditScenes.ts'
import type { creditsApi, LedgerDisplaySettings } from '#api/creditsApi.ts'
import { ledgerDisplay } from '#model/family/billing.ts'
import { answer } from '#server/answer.ts'

/** As a backend of another version would: one scene of the page's is missing, and one is new to the page. */
const SCENES = [...Object.keys(CREDIT_SCENE_LABELS).filter((scene) => scene !== 'contribution_derive'), 'writing_grade']

answer.operator<typeof creditsApi.ledgerScenes>('GET /credits/ledger-scenes', () => ({ scenes: SCENES }))

answer.operator<typeof creditsApi.setLedgerDisplay, LedgerDisplaySettings>(
  'PUT /credits/ledger-display',
  ({ body: { hiddenScenes = [], sceneLabels = {}, subLabels = {} } }) => {
    Object.assign(ledgerDisplay(), { hiddenScenes, sceneLabels, subLabels })
  },
)
