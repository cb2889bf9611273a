import type { fetchPetGearContent, fetchPetSpeciesContent, fetchSkinContent } from '#api/publishedContentApi.ts'
import { answer } from '#server/answer.ts'

const SKINS = {
  version: '3',
  deltas: {
    ocean: { bg: '#e3f4f4', cardRadius: '18px', deco: 'linear-gradient(90deg, #0369a1, #0f766e)' },
  },
}

const STRAW_HAT = `<svg viewBox="0 0 120 120" fill="none">
  <path d="M43 44q1-21 17-21t17 21Z" fill="#f4d58d" stroke="#b7791f" stroke-width="2.4"/>
  <path d="M46 32q14 4 28 0l2.4 9h-32.8Z" fill="#e0655f"/>
  <ellipse cx="60" cy="45" rx="31" ry="5.6" fill="#f4d58d" stroke="#b7791f" stroke-width="2.4"/>
</svg>`

const GEAR = {
  version: '1',
  styles: [
    {
      slot: 'hat',
      key: 'strawhat',
      name: '小草帽',
      svgSource: STRAW_HAT,
      anchor: { x: 60, y: 52 },
      scale: 1,
      fit: 'host',
    },
  ],
}

answer<typeof fetchSkinContent>('GET /content/skins', () => SKINS)
answer<typeof fetchPetSpeciesContent>('GET /content/pet-species', () => ({ version: '0', species: [] }))
answer<typeof fetchPetGearContent>('GET /content/pet-gear', () => GEAR)
