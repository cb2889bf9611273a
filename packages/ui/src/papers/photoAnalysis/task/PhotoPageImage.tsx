import type { CSSProperties, ReactNode } from 'react'
import type { PageRect } from '#service/api/examPapersApi.ts'
import { percent } from '../taskFigures.ts'
import styles from './Rail.module.css'

export interface NaturalSize {
  width: number
  height: number
}

export interface PagePicture {
  url: string | null
  error: boolean
  /** Of the image at this `url`, once it has loaded. */
  natural: NaturalSize | null
  onNatural: (size: NaturalSize) => void
}

type PhotoPageImageProps = PagePicture & { frame: PageRect; alt: string; children?: ReactNode }

/** A page seen through a frame; the children are laid over it. */
export function PhotoPageImage({ url, error, natural, onNatural, frame, alt, children }: PhotoPageImageProps) {
  const shape = natural ? { '--ratio': (frame.w * natural.width) / (frame.h * natural.height) } : { minHeight: 140 }
  const shift = natural && {
    width: percent(1 / frame.w),
    left: percent(-frame.x / frame.w),
    top: percent(-frame.y / frame.h),
  }
  return (
    <div className={natural ? styles.framed : styles.unframed} style={shape as CSSProperties}>
      {url ? (
        <img
          src={url}
          alt={alt}
          style={shift ?? undefined}
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => {
            if (width > 0) onNatural({ width, height })
          }}
        />
      ) : (
        <p className="small">{error ? '图片不可用或已过期（文本结论仍保留在错题本）' : '图片加载中…'}</p>
      )}
      {url && natural && children}
    </div>
  )
}
