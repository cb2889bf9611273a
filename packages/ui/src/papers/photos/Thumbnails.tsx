/*
 * Building blocks for a row of small photos: the row itself, a photo with its crop and remove
 * buttons, a button for adding more, and the file input behind it. They hold no state; the parent
 * passes pictures and texts in and gets clicks and chosen files back.
 */
import type { ComponentProps, ReactNode } from 'react'
import { firstClick } from '#kit/controls/firstClick.ts'
import styles from './Thumbnails.module.css'

export function Thumbnails({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>
}

interface ThumbnailProps {
  src: string
  alt: string
  crop: { text: string; title: string }
  removeLabel: string
  disabled: boolean
  onCrop: () => void
  onRemove: () => void
  /** Stands below the picture. */
  children?: ReactNode
}

/** A homework photo that waits to be sent. */
export function Thumbnail({ src, alt, crop, removeLabel, disabled, onCrop, onRemove, children }: ThumbnailProps) {
  return (
    <div className={styles.thumbnail}>
      <div className={styles.picture}>
        <img src={src} alt={alt} />
        <button type="button" className="vl-crop-chip" title={crop.title} disabled={disabled} onClick={onCrop}>
          {crop.text}
        </button>
        <button
          type="button"
          title={removeLabel}
          aria-label={removeLabel}
          disabled={disabled}
          onClick={firstClick(onRemove)}
        >
          ×
        </button>
      </div>
      {children}
    </div>
  )
}

/**
 * The button's own props are spread last, so a `className` from the caller replaces the default
 * one. The sign is hidden from screen readers, which leaves `children` to name the button.
 */
export function AddThumbnail({ sign, children, ...button }: ComponentProps<'button'> & { sign: string }) {
  return (
    <button type="button" className={styles.add} {...button}>
      <b aria-hidden>{sign}</b>
      {children}
    </button>
  )
}

interface PhotoChooserProps {
  ref: ComponentProps<'input'>['ref']
  onFiles: (files: File[]) => void
}

/** The hidden file input; emptied each time, so that the same file can be chosen again. */
export function PhotoChooser({ ref, onFiles }: PhotoChooserProps) {
  return (
    <input
      ref={ref}
      type="file"
      accept="image/*"
      multiple
      hidden
      onChange={({ target }) => {
        // Copied into an array first, because resetting the input's value empties its file list.
        const files = [...(target.files ?? [])]
        target.value = ''
        // An empty choice is not reported, so `onFiles` can count on at least one file.
        if (files.length > 0) onFiles(files)
      }}
    />
  )
}
