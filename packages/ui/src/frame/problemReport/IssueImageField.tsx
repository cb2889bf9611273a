/*
 * Shows the attached pictures with buttons to crop and remove them, and opens the file chooser and
 * the crop dialog. The pictures and the state of adding and cropping belong to the `pictures`
 * object; only the reference to the hidden file input is held here. Chosen files go to
 * `pictures.add`, and a crop runs from `beginCrop` through the dialog to `crop` or `cancelCrop`.
 */
import { ImagePlus, X } from 'lucide'
import { lazy, Suspense, useRef } from 'react'
import { Field } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './feedback.module.css'
import { MAX_ISSUE_IMAGES } from './issueImages.ts'
import type { IssueImages } from './useIssueImages.ts'

/**
 * Loaded when first shown, so the form doesn't wait for the cropping code. `lazy` expects a
 * default export, hence the wrapping of the named one.
 */
const ImageCropDialog = lazy(async () => ({
  default: (await import('#kit/images/ImageCropDialog.tsx')).ImageCropDialog,
}))

/** Thumbnails of the attached pictures, and the button that adds more. */
export function IssueImageField({ pictures }: { pictures: IssueImages }) {
  const { images, adding, cropping } = pictures
  const chooser = useRef<HTMLInputElement>(null)
  // Empty unless a crop is under way and its index points to a picture; the dialog is shown only
  // then.
  const cropped = cropping && images[cropping.index]
  return (
    <Field group label={`图片附件(选填,最多 ${MAX_ISSUE_IMAGES} 张,单张 ≤ 150KB,自动压缩)`}>
      <div className="row">
        {images.map((image, index) => (
          <div key={index} className={styles.thumbnail}>
            <img src={image.dataUrl} alt={`附件 ${index + 1}`} />
            <button
              type="button"
              className={`vl-crop-chip ${styles.crop}`}
              title="裁掉与问题无关的部分"
              disabled={cropping !== null}
              onClick={() => pictures.beginCrop(index)}
            >
              裁
            </button>
            <button
              type="button"
              className={styles.remove}
              aria-label="移除附件"
              onClick={() => pictures.remove(image)}
            >
              <Icon of={X} size={14} />
            </button>
          </div>
        ))}
        {images.length < MAX_ISSUE_IMAGES && (
          <button type="button" className={styles.add} disabled={adding} onClick={() => chooser.current?.click()}>
            {adding ? <span className="spinner" aria-hidden /> : <Icon of={ImagePlus} size={20} />}
            添加图片
          </button>
        )}
        <input
          ref={chooser}
          type="file"
          accept="image/*"
          multiple
          hidden
          onChange={({ currentTarget }) => {
            // The files are copied into an array before the input is cleared, because clearing it
            // empties its file list.
            void pictures.add([...(currentTarget.files ?? [])])
            // The same file can be chosen again.
            currentTarget.value = ''
          }}
        />
      </div>
      {cropped && (
        <Suspense>
          <ImageCropDialog
            src={cropped.dataUrl}
            title={`裁剪附件 ${cropping.index + 1}`}
            hint="拖四个角或四条边，只留下能说明问题的那一块 —— 截图常有半屏无关内容"
            busy={cropping.busy}
            error={cropping.error}
            onCancel={pictures.cancelCrop}
            onConfirm={pictures.crop}
          />
        </Suspense>
      )}
    </Field>
  )
}
