import { useEffect, useRef } from 'react'

export interface PhotoPickerProps {
  /** The most photos it may hand over. */
  remaining: number
  hint: string
  onClose: () => void
  onShoot: (photos: File[]) => void
}

/** Takes the photo with the system's own dialog, which offers the camera where there is one. */
export function PhotoPicker({ remaining, hint, onClose, onShoot }: PhotoPickerProps) {
  const input = useRef<HTMLInputElement>(null)
  useEffect(() => {
    const element = input.current
    if (!element) return
    element.addEventListener('cancel', onClose)
    element.click()
    return () => element.removeEventListener('cancel', onClose)
  }, [])
  return (
    <input
      ref={input}
      hidden
      type="file"
      accept="image/*"
      multiple={remaining > 1}
      aria-label={hint}
      onChange={(event) => {
        const photos = [...(event.target.files ?? [])].slice(0, remaining)
        if (photos.length) onShoot(photos)
        else onClose()
      }}
    />
  )
}
