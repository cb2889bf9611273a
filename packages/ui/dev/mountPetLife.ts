// The living pet's page by itself, for its journey, and its calls as samples.
import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import '#kit/look/look.css'
import { planPetCall } from '#pets/voice/planCall.ts'
import { renderPetCall } from '#pets/voice/renderCall.ts'
import PetLife from './petLife.tsx'
import { render } from './renderSound.ts'

export { BEHAVIOR_VOICES } from '#pets/voice/behaviours.ts'
export { SPECIES_VOICES } from '#pets/voice/voices.ts'

export function renderCall(species: string, behaviour: string, stage: string) {
  const plan = planPetCall(species, behaviour, stage)!
  return render((at) => renderPetCall({ ...plan, delay: plan.delay + at }), plan.total + 0.1)
}

createRoot(document.getElementById('root')!).render(createElement(PetLife))
