/*
 * Lets the user pick a photo, frame it in a dialog and upload it, or remove the current one. A
 * picked file that passes the first check is held with an object URL, and holding it is what opens
 * the crop dialog. Confirming runs crop, preparation and upload as one action, whose busy state
 * and notice are shared by the row, the dialog and the removal.
 */
import { ImageUp } from 'lucide'
import { type ChangeEvent, useEffect, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { type CropRect, cropImageFile, isFullCropRect } from '#kit/images/cropImage.ts'
import { ImageCropDialog } from '#kit/images/ImageCropDialog.tsx'
import { useAuth } from '#service/session.tsx'
import { StatusLine } from '../pieces.tsx'
import { AVATAR_PHOTO_TYPES, AvatarImageError, pickedPhotoProblem, prepareAvatarPhoto } from './avatarPhoto.ts'

/** A photo as avatar: picked, framed and uploaded at once, or removed. */
export function AvatarPhotoRow({ hasPhoto, onUploaded }: { hasPhoto: boolean; onUploaded: () => void }) {
  const { uploadAvatarImage, removeAvatarImage } = useAuth()
  const picker = useRef<HTMLInputElement>(null)
  const [picked, setPicked] = useState<{ file: File; url: string } | null>(null)
  const action = useAction()
  const busy = action.busy()
  // Frees the object URL when another file replaces it, when the dialog closes and when the row
  // unmounts. No other code here needs to revoke it.
  useEffect(() => (picked ? () => URL.revokeObjectURL(picked.url) : undefined), [picked])

  const pick = ({ target }: ChangeEvent<HTMLInputElement>) => {
    const file = target.files?.[0]
    // Closing the file chooser without a choice leaves everything as it was.
    if (!file) return
    // So that the same file can be picked again.
    target.value = ''
    const problem = pickedPhotoProblem(file)
    action.tell(problem, 'bad')
    if (!problem) setPicked({ file, url: URL.createObjectURL(file) })
  }

  const upload = (file: File, rect: CropRect) => {
    const send = async () => {
      // An untouched frame skips cropping, so the picture isn't encoded an extra time. A real crop
      // is limited to a 1024 edge here, and prepareAvatarPhoto then brings it down to at most 512.
      const framed = isFullCropRect(rect)
        ? file
        : (await cropImageFile(file, rect, { maxEdge: 1024, quality: 0.92 })).file
      await uploadAvatarImage((await prepareAvatarPhoto(framed)).dataUrl)
    }
    action.run(send, {
      done: '照片头像已更新',
      // Picture problems already read as full sentences, so they get no "upload failed" prefix.
      failed: (reason, failure) => (failure instanceof AvatarImageError ? failure.message : `上传失败: ${reason}`),
      onDone: () => {
        onUploaded()
        // The dialog closes on success alone. After a failure it stays open with the error, and
        // the same file can be framed and sent again.
        setPicked(null)
      },
    })
  }

  return (
    <>
      <div className="row">
        <input
          ref={picker}
          type="file"
          hidden
          accept={AVATAR_PHOTO_TYPES.join()}
          aria-label="选择头像图片"
          onChange={pick}
        />
        <Button small icon={ImageUp} busy={busy} onClick={() => picker.current?.click()}>
          {busy ? '处理中…' : hasPhoto ? '更换照片' : '上传照片'}
        </Button>
        {hasPhoto && (
          <Button
            small
            tone="quiet"
            disabled={busy}
            onClick={() => action.run(removeAvatarImage, { done: '已移除照片头像', failed: '移除失败: ' })}
          >
            移除照片
          </Button>
        )}
        <span className="small">JPG / PNG，不超过 2MB，自动裁成方图（可自己框选要留的部分）</span>
      </div>
      <StatusLine of={action} />
      {picked && (
        <ImageCropDialog
          src={picked.url}
          title="裁剪头像"
          hint="拖动方框，把脸放在框中间 —— 头像最终是正方形，框外的部分会被裁掉"
          aspectRatio={1}
          busy={busy}
          error={action.notice?.text}
          onCancel={() => busy || setPicked(null)}
          onConfirm={(rect) => upload(picked.file, rect)}
        />
      )}
    </>
  )
}
