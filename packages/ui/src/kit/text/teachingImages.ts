import { fetchAuthedImage, holdImage } from '../images/authedImage.ts'

/** Names an image of the service on an element that has no address yet. */
export const IMAGE_MARK = 'data-teaching-image'

const FAILED = '教学图片加载失败,请参考文字内容。'

/** Loads the marked images inside an element; the returned function lets go of them. */
export function showTeachingImages(block: HTMLElement): () => void {
  let wanted = true
  const releases = [...block.querySelectorAll<HTMLImageElement>(`img[${IMAGE_MARK}]`)].map((image) => {
    const reference = image.getAttribute(IMAGE_MARK) ?? ''
    const release = holdImage(reference)
    fetchAuthedImage(reference).then(
      (url) => {
        if (wanted) image.src = url
      },
      () => {
        if (!wanted) return
        const note = document.createElement('span')
        note.dataset.missingImage = ''
        note.textContent = image.alt ? `${image.alt}：${FAILED}` : FAILED
        image.replaceWith(note)
      },
    )
    return release
  })
  return () => {
    wanted = false
    for (const release of releases) release()
  }
}
