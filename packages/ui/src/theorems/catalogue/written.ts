import type { TheoremLevel } from '#domain/theorems.ts'

export interface TheoremProofStep {
  step: string
  why: string
}

export interface TheoremDrill {
  tier: 'A' | 'B'
  text: string
  hint: string
  checkpoints: string[]
}

/** Level C has only a note and triggers; proof, example and counterexample belong to level A. */
export interface TheoremDef {
  id: string
  name: string
  level: TheoremLevel
  stage: '初中' | '高中' | '初高中'
  conditions?: string[]
  conclusion?: string
  proof?: TheoremProofStep[]
  triggers: string[]
  pitfalls?: string[]
  example?: string
  counterexample?: string
  note?: string
  drills?: TheoremDrill[]
}

export interface TheoremModule {
  id: string
  name: string
  brief: string
  theorems: TheoremDef[]
}

export const proof = (...steps: [step: string, why: string][]): TheoremProofStep[] =>
  steps.map(([step, why]) => ({ step, why }))

/** Every drill is a claim to judge, and its first checkpoint the verdict. */
export const VERDICTS = { sound: '说法正确', flawed: '说法错误' }

const claim =
  (verdict: string) =>
  (text: string, hint: string, reason: string): Omit<TheoremDrill, 'tier'> => ({
    text,
    hint,
    checkpoints: [verdict, reason],
  })
export const sound = claim(VERDICTS.sound)
export const flawed = claim(VERDICTS.flawed)

/** The first asks whether the theorem applies, the second takes a calculation. */
export const drills = (...claims: Omit<TheoremDrill, 'tier'>[]): TheoremDrill[] =>
  claims.map((drill, place) => ({ tier: place === 0 ? 'A' : 'B', ...drill }))
