import type { SheetQuestion, Slip } from './sheets.ts'

export const right = (no: string, point: string, stem: string, key: string, full = 10): SheetQuestion => ({
  no,
  point,
  stem,
  written: key,
  key,
  outcome: 'correct',
  score: [full, full],
})

export const wrong = (
  no: string,
  point: string,
  stem: string,
  [written, key]: [string, string],
  slip: Slip,
): SheetQuestion => ({
  no,
  point,
  stem,
  written,
  key,
  outcome: 'wrong',
  score: [0, 10],
  slip,
})
