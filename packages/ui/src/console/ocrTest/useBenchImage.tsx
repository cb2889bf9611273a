import { useEffect, useEffectEvent, useState } from 'react'
import { failureMessage } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type CropRect, cropImageFile, isFullCropRect } from '#kit/images/cropImage.ts'
import { ImageCropDialog } from '#kit/images/ImageCropDialog.tsx'
import { type PreparedOcrImage, prepareOcrImage } from './prepareOcrImage.ts'

/** A failure is an outcome too: it takes the place of the image before it. */
type Preparation = { file: File; image?: PreparedOcrImage; failure?: string }

const prepare = (file: File, longEdge: number): Promise<Preparation> =>
  prepareOcrImage(file, longEdge).then(
    (image) => ({ file, image }),
    (failure) => ({ file, failure: failureMessage(failure, '读取文件失败') }),
  )

interface Listeners {
  /** Fills the page's error box; null empties it. */
  showError: (text: string | null) => void
  /** The source file was replaced, cropped or taken away. */
  onChanged: () => void
}

/** The bench's image on its way from a picked, dropped or pasted file, through the crop dialog, to what is sent. */
export function useBenchImage(longEdge: number, { showError, onChanged }: Listeners) {
  const [source, setSource] = useState<File | null>(null)
  const preparation = useAsyncData(async () => source && prepare(source, longEdge), [source, longEdge])
  const prepared = source && preparation.data
  const [framed, setFramed] = useState<Preparation | null>(null)
  const cropping = useAction(source)

  function changeSource(file: File | null) {
    setSource(file)
    setFramed(null)
    showError(null)
    onChanged()
  }

  function take(file: File | null | undefined) {
    if (!file) return
    if (file.type.startsWith('image/')) changeSource(file)
    else showError('只支持图片文件（jpg / png）')
  }

  const tellFailure = useEffectEvent(showError)
  useEffect(() => {
    if (prepared?.failure && prepared.file === source) tellFailure(prepared.failure)
  }, [prepared, source])

  const takePasted = useEffectEvent((event: ClipboardEvent) => {
    const file = [...(event.clipboardData?.items ?? [])].find(({ type }) => type.startsWith('image/'))?.getAsFile()
    if (!file) return
    event.preventDefault()
    take(file)
  })
  useEffect(() => {
    const listener = (event: ClipboardEvent) => takePasted(event)
    document.addEventListener('paste', listener)
    return () => document.removeEventListener('paste', listener)
  }, [])

  function closeCrop() {
    setFramed(null)
    cropping.tell(null)
  }

  function crop(file: File, rect: CropRect) {
    if (isFullCropRect(rect)) return closeCrop()
    showError(null)
    cropping.run(() => cropImageFile(file, rect, { quality: 0.95 }), {
      reads: true,
      fallback: '裁剪失败，请重试',
      failed: (reason) => {
        showError(reason)
        return reason
      },
      onDone: (cropped) => changeSource(cropped.file),
    })
  }

  // A frame is only ever applied to the file on which it was drawn.
  const cropDialog = framed?.image && framed.file === source && (
    <ImageCropDialog
      src={framed.image.dataUrl}
      title="裁剪待识别图片"
      hint="拖四个角或四条边，只留下要识别的那块卷面 —— 裁小了也更快更省钱"
      busy={cropping.busy()}
      error={cropping.notice?.text}
      onCancel={closeCrop}
      onConfirm={(rect) => crop(framed.file, rect)}
    />
  )

  return {
    image: prepared?.image ?? null,
    isPreparing: source !== null && preparation.loading,
    isCropping: cropping.busy(),
    take,
    clear: () => changeSource(null),
    openCrop: () => setFramed(prepared),
    cropDialog,
  }
}

export type BenchImage = ReturnType<typeof useBenchImage>
