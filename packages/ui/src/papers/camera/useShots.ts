import { useEffect, useRef, useState } from 'react'

export interface Shot {
  file: File
  /** Where the page shows the picture from, until it is released. */
  address: string
}

/** The photos taken so far. Their addresses are released with them, at the latest with the component. */
export function useShots() {
  const [shots, setShots] = useState<Shot[]>([])
  const kept = useRef<Shot[]>([])
  const keep = (next: Shot[]) => {
    kept.current = next
    setShots(next)
  }
  useEffect(
    () => () => {
      for (const { address } of kept.current) URL.revokeObjectURL(address)
      kept.current = []
    },
    [],
  )
  return {
    shots,
    /** The newest list, for work that outlives a render. */
    kept,
    add: (file: File) => keep([...kept.current, { file, address: URL.createObjectURL(file) }]),
    remove(shot: Shot) {
      URL.revokeObjectURL(shot.address)
      keep(kept.current.filter((other) => other !== shot))
    },
  }
}
