import type { ReciteUnit, ReciteVolume } from '../model/recite.ts'
import { parseVolume } from './parseVolume.ts'

export const RECITE_VOLUMES: readonly ReciteVolume[] = [
  { id: '6a', name: '六年级上册', edition: '2024 · 2024 秋' },
  { id: '6b', name: '六年级下册', edition: '2024 · 2025 春' },
  { id: '7a', name: '七年级上册', edition: '2024 · 2024 秋' },
  { id: '7b', name: '七年级下册', edition: '2024 · 2025 春' },
  { id: '8a', name: '八年级上册', edition: '2024 · 2025 秋' },
  { id: '8b', name: '八年级下册', edition: '2024 · 2026 春' },
  { id: '9a', name: '九年级上册', edition: '2026 · 2026 秋' },
  { id: '9b', name: '九年级下册', edition: '2027 · 2027 春' },
]

// Progress belongs to a row's Chinese within its unit: rewording that makes it a new item for every pupil.
const files = import.meta.glob<string>('./*.txt', { query: '?raw', import: 'default', eager: true })

export const RECITE_UNITS: readonly ReciteUnit[] = RECITE_VOLUMES.flatMap(({ id }) =>
  parseVolume(id, files[`./${id}.txt`] ?? ''),
)

export const unitsOfVolume = (volumeId: string): ReciteUnit[] =>
  RECITE_UNITS.filter(({ volume }) => volume === volumeId)

/** An item that stands in two sets counts twice. */
export const itemCountOfVolume = (volumeId: string): number =>
  unitsOfVolume(volumeId)
    .flatMap(({ sets }) => sets)
    .reduce((count, { items }) => count + items.length, 0)

export const volumeCaption = ({ edition, name }: ReciteVolume): string => `沪教版（五四学制）${edition} · ${name}`
