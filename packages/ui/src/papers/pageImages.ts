import { isReplyLost } from '#kit/data/errorText.ts'
import { releaseAuthedImages } from '#kit/images/authedImage.ts'
import { examPapersApi, type PageRect, type PaperPage } from '#service/api/examPapersApi.ts'
import { createStore, useStore } from '#service/store.ts'

export type TurnDirection = 'left' | 'right' | '180'

/** Images are cached by address, so each crop of a page gives all its images new addresses. */
const revisions = createStore<Readonly<Record<string, number>>>({})

type Page = Pick<PaperPage, 'pageId' | 'rotation'>

/** Gives the present address of a page's stored image, or of the one that the recognition model receives. */
export function usePageImagePath(studentId: string): (page: Page, image?: 'stored' | 'model') => string {
  const revisionOf = useStore(revisions)
  return ({ pageId, rotation }, image = 'stored') => {
    const path = image === 'model' ? examPapersApi.modelImagePath : examPapersApi.imagePath
    return `${path(studentId, pageId)}?r=${rotation ?? 0}&c=${revisionOf[pageId] ?? 0}`
  }
}

/** For pictures that are no pages of a paper: the number to put into every address of this id. */
export const useImageRevision = (id: string): number => useStore(revisions)[id] ?? 0

/** After a crop. `paths` are the picture's addresses without their queries. */
export function raiseImageRevision(id: string, ...paths: string[]): void {
  for (const path of paths) releaseAuthedImages(path)
  revisions.set((all) => ({ ...all, [id]: (all[id] ?? 0) + 1 }))
}

/** The one way to crop a stored page. It may be cropped although no reply came, so its picture is always fetched anew. */
export function cropStoredPage(studentId: string, pageId: string, rect: PageRect) {
  const paths = [examPapersApi.imagePath(studentId, pageId), examPapersApi.modelImagePath(studentId, pageId)]
  const raise = () => raiseImageRevision(pageId, ...paths)
  return examPapersApi.cropPage(studentId, pageId, rect).then(
    (size) => {
      raise()
      return size
    },
    (failure) => {
      if (isReplyLost(failure)) raise()
      throw failure
    },
  )
}

export async function rotatePageWithNote(
  studentId: string,
  { pageId, pageIndex }: Pick<PaperPage, 'pageId' | 'pageIndex'>,
  direction: TurnDirection,
): Promise<string> {
  const { rotation } = await examPapersApi.rotatePage(studentId, pageId, direction)
  return `第 ${pageIndex + 1} 页已摆正（当前 ${rotation}°）。点「重新分析」才会按新方向重新做所有处理。`
}
