import { dataUrlToFile } from '#kit/images/cropImage.ts'
import type { FeedbackImage, FeedbackRecord } from '#service/api/feedbackApi.ts'

/** Users wrote these records: whatever one claims, it is never shown or opened as anything but a PNG or a JPEG. */
const isPng = ({ data, mimeType }: FeedbackImage): boolean =>
  mimeType === 'image/png' || /^data:image\/png[;,]/.test(data.slice(0, 16))

export function pictureAddress(image: FeedbackImage): string {
  const { data } = image
  const head = `data:${isPng(image) ? 'image/png' : 'image/jpeg'};base64,`
  if (data.startsWith(head)) return data
  return head + (data.startsWith('data:') ? data.slice(data.indexOf(',') + 1) : data)
}

export const downloadName = (image: FeedbackImage, index: number): string =>
  `反馈附件-${index + 1}.${isPng(image) ? 'png' : 'jpg'}`

/** With addresses in place of the bare contents, each picture lies in memory once and not twice. */
export const withAddresses = (record: FeedbackRecord): FeedbackRecord => ({
  ...record,
  images: record.images?.map((image) => ({ ...image, data: pictureAddress({ ...image, data: image.data ?? '' }) })),
})

/** By way of a temporary address, since browsers open no data URL in a window of its own. */
export function openInNewTab(image: FeedbackImage, index: number, onBlocked: () => void): void {
  try {
    const address = URL.createObjectURL(dataUrlToFile(pictureAddress(image), downloadName(image, index)))
    const opened = window.open(address, '_blank')
    setTimeout(() => URL.revokeObjectURL(address), opened ? 60_000 : 1000)
    if (!opened) onBlocked()
  } catch {
    // The content is no Base64, of which the viewer tells already.
  }
}
