import { useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { type CropRect, isFullCropRect } from '#kit/images/cropImage.ts'
import { compressImageTo150k, cropIssueImage, type IssueImage, MAX_ISSUE_IMAGES } from './issueImages.ts'

interface Cropping {
  index: number
  busy: boolean
  error: string | null
}

export type IssueImages = ReturnType<typeof useIssueImages>

/** The pictures of a report. What fails with them is told through `tell`. */
export function useIssueImages(tell: (problem: string | null) => void) {
  const [images, setImages] = useState<IssueImage[]>([])
  const [adding, setAdding] = useState(false)
  const [cropping, setCropping] = useState<Cropping | null>(null)

  const add = async (files: File[]) => {
    const room = MAX_ISSUE_IMAGES - images.length
    tell(files.length > room ? `图片附件最多 ${MAX_ISSUE_IMAGES} 张` : null)
    setAdding(true)
    for (const file of files.slice(0, room)) {
      try {
        const image = await compressImageTo150k(file)
        setImages((present) => [...present, image])
      } catch (failure) {
        tell(`图片处理失败: ${errorText(failure, '')}`)
      }
    }
    setAdding(false)
  }

  const crop = async (rect: CropRect) => {
    const image = cropping && images[cropping.index]
    if (!image) return
    if (isFullCropRect(rect)) return setCropping(null)
    tell(null)
    setCropping({ ...cropping, busy: true, error: null })
    try {
      const cropped = await cropIssueImage(image, rect)
      setImages((present) => present.map((other) => (other === image ? cropped : other)))
      setCropping(null)
    } catch (failure) {
      const problem = errorText(failure, '裁剪失败，请重试')
      tell(problem)
      setCropping({ ...cropping, busy: false, error: problem })
    }
  }

  return {
    images,
    adding,
    cropping,
    add,
    remove: (image: IssueImage) => setImages((present) => present.filter((other) => other !== image)),
    clear: () => setImages([]),
    restore: setImages,
    beginCrop: (index: number) => setCropping({ index, busy: false, error: null }),
    cancelCrop: () => setCropping(null),
    crop,
  }
}
