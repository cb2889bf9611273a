import { useEffect, useState } from 'react'
import { webStorage } from '#service/store.ts'
import { clampGrowth } from '../model/growthCut.ts'

export const GROWTH_OVERRIDE_KEY = 'vellora.english-tree.growth.v2'
const WRITE_AFTER_MS = 250

export const GROWTH_PRESETS = [
  { label: '幼苗', value: 0.2 },
  { label: '小树', value: 0.4 },
  { label: '半树', value: 0.6 },
  { label: '近满', value: 0.85 },
  { label: '全量', value: 1 },
]

function storedOverride(): number | null {
  const text = webStorage.get(GROWTH_OVERRIDE_KEY)?.trim()
  return text && Number.isFinite(Number(text)) ? clampGrowth(text) : null
}

/** A growth value to try out, remembered on this machine. It changes the picture and nothing else. */
export function useGrowthOverride() {
  const [override, setOverride] = useState(storedOverride)
  useEffect(() => {
    const timer = setTimeout(() => {
      if (override === null) webStorage.remove(GROWTH_OVERRIDE_KEY)
      else webStorage.set(GROWTH_OVERRIDE_KEY, String(clampGrowth(override)))
    }, WRITE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [override])
  return [override, setOverride] as const
}
