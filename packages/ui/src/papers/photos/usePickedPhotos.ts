import { useRef, useState } from 'react'
import { rotatePage } from '#domain/examPapers.ts'
import { createStore, useStore } from '#service/store.ts'
import type { TurnDirection } from '../pageImages.ts'
import type { PageVerdict } from './pageVerdicts.ts'
import { addPickedPhotos, type PickedPhoto } from './pickedPhotos.ts'

/** The photos of one upload, at most `limit` of them, with the service's verdicts for as long as they apply. */
export function usePickedPhotos(limit: number, setError: (message: string | null) => void) {
  const [photos] = useState(() => createStore<PickedPhoto[]>([]))
  const picked = useStore(photos)
  const [verdicts, setVerdicts] = useState<PageVerdict[] | null>(null)
  const [picksUnderWay, setPicksUnderWay] = useState(0)
  const lastPick = useRef(Promise.resolve())

  /** Picks take turns, or two of them would each fill the same room. */
  const pick = (files: File[]) => {
    setError(null)
    setPicksUnderWay((count) => count + 1)
    lastPick.current = lastPick.current.then(async () => {
      const { next, error } = await addPickedPhotos(files, limit - photos.get().length, photos.get())
      setPicksUnderWay((count) => count - 1)
      if (error) setError(error)
      if (next.length === 0) return
      setVerdicts(null)
      photos.set((before) => [...before, ...next])
    })
  }

  const change = (next: (before: PickedPhoto[]) => PickedPhoto[]) => {
    photos.set(next)
    setVerdicts(null)
    setError(null)
  }
  const edit = (id: string, changes: (photo: PickedPhoto) => Partial<PickedPhoto>) =>
    change((all) =>
      all.map((photo) => (photo.id === id ? { ...photo, ...changes(photo), revision: photo.revision + 1 } : photo)),
    )

  return {
    picked,
    /** Files are still being prepared: an upload now would leave them out. */
    preparing: picksUnderWay > 0,
    verdicts,
    setVerdicts,
    pick,
    clear: () => change(() => []),
    /** For `PickedPhotoStrip`. */
    strip: {
      picked,
      onRotate: (id: string, direction: TurnDirection) =>
        edit(id, ({ rotation }) => ({ rotation: rotatePage(rotation, direction) })),
      onReset: (id: string) => edit(id, () => ({ rotation: 0 })),
      onRemove: (id: string) => change((all) => all.filter((photo) => photo.id !== id)),
      onPatch: (id: string, changes: Partial<PickedPhoto>) => edit(id, () => changes),
      onWarn: setError,
      verdictOf: (index: number) => verdicts?.find((verdict) => verdict.index === index),
    },
  }
}
