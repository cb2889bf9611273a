import { forgetOldEvents } from '#model/family/studyTime.ts'
import { forgetOldChats } from '#model/purse/petChat.ts'
import { forgetOldPhotos } from '#model/work/papers/homeworkPhotos.ts'
import { dropUnusedPhotos } from '#model/work/papers/unusedPhotos.ts'
import { onStart } from '#server/answer.ts'

const HOUR_MS = 3_600_000

/** What is kept for so many days only goes by itself, whether or not somebody looks. */
onStart(({ inWorld }) => {
  const tidyUp = () =>
    inWorld(() => {
      forgetOldPhotos()
      dropUnusedPhotos()
      forgetOldChats()
      forgetOldEvents()
    })
  tidyUp()
  const timer = setInterval(tidyUp, HOUR_MS)
  return () => clearInterval(timer)
})
