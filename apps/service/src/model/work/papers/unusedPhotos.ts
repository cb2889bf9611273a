import { allPhotoTasks } from './homeworkPhotos.ts'
import { allPaperPages } from './papers.ts'
import { dropPhotosExcept } from './pictures.ts'

/** For whoever has deleted a picture, or what holds one: the same photo may be in use elsewhere. */
export const dropUnusedPhotos = (): void =>
  dropPhotosExcept([...allPaperPages(), ...allPhotoTasks().flatMap(({ pages }) => pages)].map(({ picture }) => picture))
