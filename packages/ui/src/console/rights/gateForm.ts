import type { RightsGateState, RightsPolicy } from '#service/api/copyrightAdminApi.ts'
import { typedNumber } from '../shared/typedNumber.ts'

export const GATE_FIELDS = {
  r1: 'R1 门槛',
  r2: 'R2 门槛',
  r3: 'R3 门槛',
  r4: 'R4 门槛',
  quota3: 'R3 日配额',
  quota4: 'R4 日配额',
}

export type GateField = keyof typeof GATE_FIELDS
export type GateForm = Record<GateField, string> & { enabled: boolean }

const PLACEHOLDERS: RightsPolicy = {
  thresholds: { R1: 10000, R2: 30000, R3: 60000, R4: 100000 },
  quotas: { R3: 50, R4: 20 },
}

/** While the deployment's switch is off no answer tells the operators' own: `ticked` is how it was set in this visit. */
export function gateFormOf(gate: RightsGateState | undefined, ticked = false): GateForm {
  const { thresholds, quotas } = gate?.effectivePolicy ?? PLACEHOLDERS
  return {
    enabled: gate?.deployEnabled ? gate.effectiveEnabled : ticked,
    r1: String(thresholds.R1),
    r2: String(thresholds.R2),
    r3: String(thresholds.R3),
    r4: String(thresholds.R4),
    quota3: String(quotas.R3),
    quota4: String(quotas.R4),
  }
}

/** An empty field is 0; throws for a text that is no number. */
export function policyOf(form: GateForm): RightsPolicy {
  const read = (field: GateField) => typedNumber(form[field].trim() || '0', GATE_FIELDS[field])
  return {
    thresholds: { R1: read('r1'), R2: read('r2'), R3: read('r3'), R4: read('r4') },
    quotas: { R3: read('quota3'), R4: read('quota4') },
  }
}

export const gateSavedText = ({ deployEnabled, effectiveEnabled }: RightsGateState): string =>
  `闸门配置已保存(部署闸 ${deployEnabled ? '开' : '关'} → ${effectiveEnabled ? '执法中' : '影子模式'};生效最长延迟 60s)`
